import sqlite3InitModule, { type Database } from '@sqlite.org/sqlite-wasm';
import type { SqlDatabase } from '../app/core/storage/database';
import { createTables, runAll } from '../app/core/storage/tables';

/** The app's own engine and tables, in memory. */
export async function memoryDatabase(): Promise<SqlDatabase> {
  const sqlite = await sqlite3InitModule();
  let db: Database;
  const startOver = async () => {
    db = new sqlite.oo1.DB(':memory:');
    createTables(db);
  };
  await startOver();
  return { open: async () => 'all', run: async (...statements) => runAll(db, statements), startOver };
}
