import './app/core/icon-element';
import { WorkerDatabase, type SqlDatabase } from './app/core/storage/database';

// The database opens while the framework is still on its way: a browser's in a worker, a phone has one of its own.
const { Capacitor: phone } = globalThis as { Capacitor?: { isNativePlatform(): boolean } };
const database: SqlDatabase | Promise<SqlDatabase> = phone?.isNativePlatform()
  ? import('./app/core/storage/phone-database').then(({ PhoneDatabase }) => new PhoneDatabase())
  : new WorkerDatabase();

void import('./app/start').then(async ({ start }) => start(await database));
