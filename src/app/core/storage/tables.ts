import type { Database } from '@sqlite.org/sqlite-wasm';

export type SqlValue = string | number | null;
export type Row = Record<string, SqlValue>;

/** One statement with its bound values. */
export type Statement = [sql: string, args?: SqlValue[]];

/** The phone's plug-in tells these apart by the end of the line. */
export const tables = `
  CREATE TABLE IF NOT EXISTS login (
    id INTEGER PRIMARY KEY, username TEXT, auth TEXT, epms_ns TEXT, epmsPath TEXT, variantId TEXT, secret TEXT,
    projectNumber TEXT, pushServer TEXT, empId, xauth TEXT, xauth_expiry TEXT, refresh TEXT, refresh_expiry TEXT);
  CREATE TABLE IF NOT EXISTS dataCache (key TEXT, payload TEXT, jsonData TEXT, lastUpdated INTEGER, PRIMARY KEY (key, payload));
  CREATE TABLE IF NOT EXISTS dashboardData (id PRIMARY KEY, metadata TEXT);
  CREATE TABLE IF NOT EXISTS sectionData (id, dashboardId, content TEXT, PRIMARY KEY (dashboardId, id));
  CREATE TABLE IF NOT EXISTS hubCache (threadId PRIMARY KEY, jsonData TEXT, lastUpdated INTEGER);
  CREATE TABLE IF NOT EXISTS clients (clientName TEXT, userId);`;

/** What is deleted is overwritten too: after a sign-out the file tells nothing of the user. */
export const overwrite = 'PRAGMA secure_delete = ON';

export const createTables = (db: Database) => db.exec(`${overwrite}; ${tables}`);

/** Runs the statements as one step, all or none, and gives the rows of the last. */
export function runAll(db: Database, statements: Statement[]): Row[] {
  let rows: Row[] = [];
  db.transaction(() => {
    for (const [sql, bind] of statements)
      rows = db.exec({ sql, bind: bind?.length ? bind : undefined, rowMode: 'object', returnValue: 'resultRows' }) as Row[];
  });
  return rows;
}
