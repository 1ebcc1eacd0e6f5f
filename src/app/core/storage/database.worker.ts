/// <reference lib="webworker" />
import sqlite3InitModule, { type Database, type Sqlite3Static } from '@sqlite.org/sqlite-wasm';
import type { DatabaseAnswer, DatabaseRequest } from './database';
import { createTables, runAll } from './tables';

const fileName = '/app.db';

const opened = open();

addEventListener('message', async ({ data }: MessageEvent<DatabaseRequest>) => {
  let answer: DatabaseAnswer;
  try {
    const { db, keeps } = await opened;
    answer = data.statements ? { id: data.id, rows: runAll(db, data.statements) } : { id: data.id, keeps };
  } catch (error) {
    answer = { id: data.id, error: String(error) };
  }
  postMessage(answer);
});

async function open(): Promise<{ db: Database; keeps: DatabaseAnswer['keeps'] }> {
  const init = sqlite3InitModule as (options: object) => Promise<Sqlite3Static>;
  const sqlite = await init({ locateFile: () => '/assets/sqlite3.wasm', print() {}, printErr() {} });
  try {
    const pool = await openFiles(sqlite);
    try {
      return { db: prepared(new pool.OpfsSAHPoolDb(fileName)), keeps: 'all' };
    } catch {
      // What is there cannot be read as a database: start a new one rather than leave the app without any.
      pool.unlink(fileName);
      return { db: prepared(new pool.OpfsSAHPoolDb(fileName)), keeps: 'fresh' };
    }
  } catch {
    // No private files in this web view, or another window holds them.
    return { db: prepared(new sqlite.oo1.DB(':memory:')), keeps: 'nothing' };
  }
}

/** After a reload, the page before may hold the files a moment longer. Whoever cannot have them leaves them as they are. */
async function openFiles(sqlite: Sqlite3Static) {
  const options = { name: 'app', preserveOnInitFailure: true, forceReinitIfPreviouslyFailed: true };
  for (let attempt = 1; ; attempt++) {
    try {
      return await sqlite.installOpfsSAHPoolVfs(options);
    } catch (error) {
      if (attempt === 10 || (error as Error).name !== 'NoModificationAllowedError') throw error;
      await new Promise(done => setTimeout(done, 100));
    }
  }
}

function prepared(db: Database) {
  try {
    db.exec('PRAGMA journal_mode = TRUNCATE');
    if (db.selectValue('PRAGMA quick_check(1)') !== 'ok') throw new Error('The database is damaged');
    createTables(db);
    return db;
  } catch (error) {
    db.close();
    throw error;
  }
}
