import { seedHub } from './hub.state';

seedHub(() => undefined);
