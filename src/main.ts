import { WorkerDatabase } from './app/core/storage/database';

// The database opens in its worker while the framework is still on its way.
const database = new WorkerDatabase();

void import('./app/start').then(({ start }) => start(database));
