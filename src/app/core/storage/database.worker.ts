/// <reference lib="webworker" />
import sqlite3InitModule, { type Database, type Sqlite3Static } from '@sqlite.org/sqlite-wasm';
import type { DatabaseAnswer, DatabaseRequest } from './database';
import { createTables, runAll } from './tables';

const fileName = '/app.db';

/** Other windows of the app hear here that somebody asks for the files. The one that has them says so. */
const windows = new BroadcastChannel('database');

const opened = open();

addEventListener('message', async ({ data }: MessageEvent<DatabaseRequest>) => {
  let answer: DatabaseAnswer;
  try {
    const file = await opened;
    if (data.startOver) startOver(file);
    answer = data.statements ? { id: data.id, rows: runAll(file.db, data.statements) } : { id: data.id, keeps: file.keeps };
  } catch (error) {
    answer = { id: data.id, error: String(error) };
  }
  postMessage(answer);
});

interface Opened {
  db: Database;
  keeps: DatabaseAnswer['keeps'];
  /** Deletes the file and opens a new one. */
  anew(): Database;
}

async function open(): Promise<Opened> {
  const init = sqlite3InitModule as (options: object) => Promise<Sqlite3Static>;
  const sqlite = await init({ locateFile: () => '/assets/sqlite3.wasm', print() {}, printErr() {} });
  try {
    const pool = await openFiles(sqlite);
    const anew = () => {
      pool.unlink(fileName);
      return prepared(new pool.OpfsSAHPoolDb(fileName));
    };
    try {
      return { db: prepared(new pool.OpfsSAHPoolDb(fileName)), keeps: 'all', anew };
    } catch {
      // What is there cannot be read as a database: start a new one rather than leave the app without any.
      return { db: anew(), keeps: 'fresh', anew };
    }
  } catch (error) {
    // No private files in this web view, or another window holds them.
    const anew = () => prepared(new sqlite.oo1.DB(':memory:'));
    return { db: anew(), keeps: isLocked(error) ? 'elsewhere' : 'nothing', anew };
  }
}

/** Where that fails, for want of room perhaps, the next one tries again. */
function startOver(file: Opened) {
  file.db.close();
  file.db = file.anew();
}

/** What Chromium and WebKit call files that somebody else holds. */
const isLocked = (error: unknown) => ['NoModificationAllowedError', 'InvalidStateError'].includes((error as Error).name);

/**
 * After a reload, the page before may hold the files a good while longer on a slow machine. Only a window that is there to
 * stay still answers after a second. Whoever cannot have the files leaves them as they are.
 */
async function openFiles(sqlite: Sqlite3Static) {
  const options = { name: 'app', preserveOnInitFailure: true, forceReinitIfPreviouslyFailed: true };
  const start = Date.now();
  for (;;) {
    try {
      const pool = await sqlite.installOpfsSAHPoolVfs(options);
      windows.onmessage = ({ data }) => data === 'whose' && windows.postMessage('mine');
      return pool;
    } catch (error) {
      if (!isLocked(error)) throw error;
      const isTaken = await hasOwner();
      const waited = Date.now() - start;
      if (waited > 10_000 || (isTaken && waited > 1000)) throw error;
    }
  }
}

/** Is there a window that has the files? One that is just closing does not answer. */
async function hasOwner(): Promise<boolean> {
  let isTaken = false;
  windows.onmessage = ({ data }) => void (isTaken ||= data === 'mine');
  windows.postMessage('whose');
  await new Promise(done => setTimeout(done, 100));
  return isTaken;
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
