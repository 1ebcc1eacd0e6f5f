import sqlite3InitModule from '@sqlite.org/sqlite-wasm';
import { createTables, runAll } from './tables';

it('leaves no trace of a deleted row in the file', async () => {
  const sqlite = await sqlite3InitModule();
  const db = new sqlite.oo1.DB(':memory:');
  const file = () => new TextDecoder().decode(sqlite.capi.sqlite3_js_db_export(db));
  createTables(db);
  runAll(db, [['INSERT INTO dataCache (key, jsonData) VALUES (?, ?)', ['/me', 'jonas@harbour.example '.repeat(500)]]]);
  expect(file()).toContain('jonas@');
  runAll(db, [['DELETE FROM dataCache']]);
  expect(file().includes('jonas@')).toBe(false);
});
