import { InjectionToken } from '@angular/core';
import type { SqlDatabase } from './database';

export const SQL_DATABASE = new InjectionToken<SqlDatabase>('SQL_DATABASE');
