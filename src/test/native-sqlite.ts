import sqlite3InitModule, { type Database, type Sqlite3Static, type SqlValue } from '@sqlite.org/sqlite-wasm';

export interface DatabaseOptions {
  database: string;
  statement: string;
  statements: string;
  values: SqlValue[];
  set: { statement: string; values: SqlValue[] }[];
}

/** The native half of the phone's SQLite plug-in, after its sources, on the engine that the app brings for browsers. */
export class NativeSqlite {
  private readonly connections = new Map<string, Database | undefined>();
  private readonly files = new Set<string>();
  /** So many times the file is locked by somebody else when it is to be opened. */
  locked = 0;
  /** `full`: there is no room for a journal, so nothing can be written; `fullForGood`: nor when a file has gone. */
  disk: 'free' | 'full' | 'fullForGood' = 'free';

  private constructor(
    private readonly sqlite: Sqlite3Static,
    private readonly platform: 'android' | 'ios',
  ) {}

  static async on(platform: 'android' | 'ios') {
    return new NativeSqlite(await sqlite3InitModule(), platform);
  }

  async createConnection({ database }: DatabaseOptions) {
    if (this.connections.has(database)) throw new Error(`Connection ${database} already exists`);
    this.connections.set(database, undefined);
  }

  async closeConnection({ database }: DatabaseOptions) {
    if (!this.connections.has(database)) throw new Error(`No available connection for database ${database}`);
    this.connections.get(database)?.close();
    this.connections.delete(database);
  }

  async open({ database }: DatabaseOptions) {
    if (!this.connections.has(database)) throw new Error(`No available connection for database ${database}`);
    try {
      if (this.locked-- > 0) throw new Error('database is locked (code 5 SQLITE_BUSY)');
      if (this.disk !== 'free' && !this.files.has(fileOf(database))) throw new Error(full);
      const db = new this.sqlite.oo1.DB(fileOf(database), 'c');
      this.files.add(fileOf(database));
      db.exec('SELECT count(*) FROM sqlite_master; PRAGMA foreign_keys = ON');
      this.connections.set(database, db);
    } catch (error) {
      // `checkDB` keeps the reason to itself.
      throw this.platform === 'ios' ? new Error('Failed in openOrCreateDatabase Cannot open the DB') : error;
    }
  }

  async isDatabase({ database }: DatabaseOptions) {
    return { result: this.files.has(fileOf(database)) };
  }

  async getUrl({ database }: DatabaseOptions) {
    if (!this.connections.has(database)) throw new Error(`No available connection for database ${database}`);
    return { url: `file://${fileOf(database)}` };
  }

  async query({ database, statement, values }: DatabaseOptions) {
    const rows = this.run(this.opened(database), statement, values);
    const columns = this.platform === 'ios' && rows.length ? [{ ios_columns: Object.keys(rows[0]) }] : [];
    return { values: [...columns, ...rows] };
  }

  async execute({ database, statements }: DatabaseOptions) {
    const db = this.opened(database);
    // Tables that are there already need no room.
    db.transaction(() => db.exec(statements));
    return { changes: { changes: 0 } };
  }

  async executeSet({ database, set }: DatabaseOptions) {
    if (!set.length) throw new Error('ExecuteSet: Must provide a non-empty set of SQL statements');
    const db = this.opened(database);
    if (this.disk !== 'free') throw new Error(full);
    db.transaction(() => {
      for (const { statement, values } of set)
        if (this.run(db, statement, values).length) throw new Error(`ExecuteSet: ${statement} gives rows`);
    });
    return { changes: { changes: set.length, values: [] } };
  }

  /** What lies in the file now. */
  read(database: string): Uint8Array {
    return this.sqlite.capi.sqlite3_js_db_export(this.opened(database));
  }

  /** Puts something else in the file, as a failing phone may, while the app is closed. */
  async write(database: string, content: Uint8Array) {
    await this.closeConnection({ database } as DatabaseOptions).catch(() => undefined);
    this.sqlite.capi.sqlite3_js_posix_create_file(fileOf(database), content);
  }

  /** `Filesystem.deleteFile` */
  deleteFile(path: string) {
    const file = path.replace('file://', '');
    if (!this.files.delete(file)) throw new Error('File does not exist');
    this.sqlite.capi.sqlite3_js_posix_create_file(file, new Uint8Array());
    if (this.disk === 'full') this.disk = 'free';
  }

  /** `Filesystem.readFile`, of the first byte. */
  readFile(path: string): string {
    if (!this.files.has(path.replace('file://', ''))) throw new Error('File does not exist');
    if (this.locked > 0) throw new Error('Operation not permitted');
    return btoa('S');
  }

  private opened(database: string): Database {
    const db = this.connections.get(database);
    if (!db) throw new Error(`database ${database} not opened`);
    return db;
  }

  private run(db: Database, sql: string, values: SqlValue[]): Record<string, SqlValue>[] {
    const statement = db.prepare(sql);
    try {
      values.forEach((value, at) => {
        // `value as? Double` comes first, and takes every number.
        if (this.platform === 'ios' && typeof value === 'number')
          this.sqlite.capi.sqlite3_bind_double(statement.pointer!, at + 1, value);
        else statement.bind(at + 1, value);
      });
      const rows = [];
      while (statement.step()) rows.push(statement.get({}) as Record<string, SqlValue>);
      return rows;
    } finally {
      statement.finalize();
    }
  }
}

const full = 'database or disk is full (code 13 SQLITE_FULL)';

const fileOf = (database: string) => `/${database}SQLite.db`;
