import type { CapacitorSQLitePlugin } from '@capacitor-community/sqlite';
import { registerPlugin } from '@capacitor/core';
import type { DatabaseAnswer, SqlDatabase } from './database';
import { patiently } from './patiently';
import { overwrite, tables, type Row, type SqlValue, type Statement } from './tables';

/** The package's own entry would bring its part for browsers. */
const plugin = registerPlugin<CapacitorSQLitePlugin>('CapacitorSQLite');

const database = 'app';
const connection = { database, readonly: false };
const fullConnection = { ...connection, version: 1, encrypted: false, mode: 'no-encryption' };

/** In the words of SQLite. Whatever else goes wrong may pass. */
const isDamaged = (error: unknown) => /malformed|not a database|is damaged/.test(String(error));
/** An iPhone says no more, be the file damaged or only locked. */
const isUnexplained = (error: unknown) => String(error).includes('Cannot open the DB');

/** The phone's own SQLite. What a web view stores itself, the system may close in the background or clear away. */
export class PhoneDatabase implements SqlDatabase {
  private opened: Promise<NonNullable<DatabaseAnswer['keeps']>>;

  constructor(private readonly sqlite: CapacitorSQLitePlugin = plugin) {
    this.opened = this.start();
  }

  /** Tries once more where that has failed: a phone that was locked by then may be open now. */
  open() {
    return (this.opened = this.opened.catch(() => this.start()));
  }

  async run(...statements: Statement[]): Promise<Row[]> {
    await this.opened;
    const [sql, values] = statements.at(-1)!;
    const reads = /^\s*SELECT/i.test(sql);
    const set = statements.slice(0, reads ? -1 : undefined).map(([statement, values = []]) => ({ statement, values }));
    // The phone takes them in this order, and nothing between them.
    const [, rows] = await Promise.all([
      set.length && this.sqlite.executeSet({ ...connection, set, transaction: true }),
      reads ? this.query(sql, values) : [],
    ]);
    return rows;
  }

  async startOver(): Promise<void> {
    this.opened = this.opened.catch(() => undefined).then(() => this.renew());
    await this.opened;
  }

  private async start() {
    const { result: isKnown } = await this.sqlite.isDatabase({ database });
    try {
      return (await patiently(() => this.connect(), isDamaged)) || !isKnown ? 'all' : 'fresh';
    } catch (error) {
      if (isDamaged(error) || (isUnexplained(error) && (await this.isReadable()))) return this.renew();
      throw error;
    }
  }

  /** Until an iPhone has been unlocked for the first time, it gives no file away. */
  private async isReadable(): Promise<boolean> {
    const { files, path } = await this.file();
    return files.readFile({ path, offset: 0, length: 1 }).then(
      () => true,
      () => false,
    );
  }

  private async renew() {
    const { files, path } = await this.file();
    await this.sqlite.closeConnection(connection).catch(() => undefined);
    // The plug-in deletes only what it can open.
    await files.deleteFile({ path }).catch(async error => {
      if ((await this.sqlite.isDatabase({ database })).result) throw error;
    });
    await this.connect();
    return 'fresh' as const;
  }

  private async file() {
    // Of what is not connected the phone tells no place.
    await this.sqlite.createConnection(fullConnection).catch(() => undefined);
    const { url } = await this.sqlite.getUrl(connection);
    const { Filesystem: files } = await import('@capacitor/filesystem');
    return { files, path: url! };
  }

  /** Opens the file and tells whether it had the tables: Android may put a new file in the place of a damaged one. */
  private async connect(): Promise<boolean> {
    // The system may have loaded the page anew: then the connection of the one before is still there.
    await this.sqlite.closeConnection(connection).catch(() => undefined);
    await this.sqlite.createConnection(fullConnection);
    await this.sqlite.open(connection);
    const [check] = await this.query('PRAGMA quick_check(1)');
    if (check['quick_check'] !== 'ok') throw new Error('The database is damaged');
    const known = await this.query("SELECT name FROM sqlite_master WHERE name = 'login'");
    await this.query('PRAGMA journal_mode = TRUNCATE');
    await this.query(overwrite);
    await this.sqlite.execute({ ...connection, statements: tables, transaction: true });
    return known.length > 0;
  }

  private async query(statement: string, values: SqlValue[] = []): Promise<Row[]> {
    const { values: rows = [] } = await this.sqlite.query({ ...connection, statement, values });
    // An iPhone names the columns first.
    return rows[0]?.ios_columns ? rows.slice(1) : rows;
  }
}
