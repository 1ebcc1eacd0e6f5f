import { inject, Injectable } from '@angular/core';
import type { TokenHeaders } from '../server/tokens.rules';
import { SQL_DATABASE } from './database-token';
import { Seal } from './seal';
import type { Row, SqlValue, Statement } from './tables';

/** The signed-in user. The table holds one row at most, and its id is 1. */
export interface LoginRow {
  username: string;
  auth: string;
  epmsPath: string;
  empId: number;
  xauth: string;
  xauth_expiry: string;
  refresh: string;
  refresh_expiry: string;
}

const answerTables = ['dataCache', 'hubCache', 'dashboardData', 'sectionData'];

const sealedColumns = ['auth', 'xauth', 'refresh'] as const;

/** The phone's SQL database. Every value is bound, never written into a statement. */
@Injectable({ providedIn: 'root' })
export class DBAccess {
  private readonly database = inject(SQL_DATABASE);
  private readonly seal = inject(Seal);
  private lastTokens: Promise<void> = Promise.resolve();
  private lastAnswer: Promise<void> = Promise.resolve();
  /** Grows when the answers are deleted: those that still wait to be stored belong to them. */
  private deletions = 0;

  initDB() {
    return this.database.open();
  }

  getRecords<T = Row>(statement: string, args: SqlValue[] = []): Promise<T[]> {
    return this.database.run([statement, args]) as Promise<T[]>;
  }

  async addRecord(statement: string, args: SqlValue[] = []): Promise<void> {
    await this.database.run([statement, args]);
  }

  /** Several statements as one step. */
  async change(...statements: Statement[]): Promise<void> {
    if (statements.length) await this.database.run(...statements);
  }

  /** Stores what came from the server. These wait for each other here, so that whoever reads waits for one at most. */
  storeAnswer(...statements: Statement[]): Promise<void> {
    const { deletions } = this;
    const written = this.lastAnswer.then(() => (deletions === this.deletions ? this.change(...statements) : undefined));
    this.lastAnswer = written.catch(() => undefined);
    return written;
  }

  async getLogin(): Promise<LoginRow | undefined> {
    this.seal.prepare();
    const [row] = await this.getRecords<LoginRow>('SELECT * FROM login');
    if (!row) return undefined;
    const [auth, xauth, refresh] = await Promise.all(
      sealedColumns.map(async column => (await this.seal.open(row[column])) ?? ''),
    );
    return { ...row, auth, xauth, refresh };
  }

  /** Takes the place of whoever was signed in before, of whom nothing stays even where this fails. */
  saveLogin(row: LoginRow): Promise<void> {
    return this.inTurn(async () => {
      const sealing = this.insertion(row);
      const insertion = await sealing.catch(() => undefined);
      await this.empty(['login', ...answerTables], ...(insertion ? [insertion] : []));
      await sealing;
    });
  }

  /** Acts for somebody else from now on: the tokens change together with what is stored, or neither is stored any more. */
  async changeUser(headers: TokenHeaders): Promise<void> {
    const row = await this.getLogin().catch(() => undefined);
    if (!row) return this.deleteRecords();
    await this.saveLogin({
      ...row,
      xauth: headers['x-auth-token'] ?? row.xauth,
      xauth_expiry: headers['x-auth-token-expiry'] ?? row.xauth_expiry,
      refresh: headers['x-refresh-token'] ?? row.refresh,
      refresh_expiry: headers['x-refresh-token-expiry'] ?? row.refresh_expiry,
    });
  }

  /**
   * Keeps the tokens of an answer. Without a refresh token only the access token changes. Against a race,
   * the answers wait for each other, as sealing takes its time: the latest one has to win.
   */
  updateXAuth(headers: TokenHeaders): Promise<void> {
    return this.inTurn(() => this.writeTokens(headers));
  }

  /** Nothing of the signed-in user stays. */
  deleteRecords(): Promise<void> {
    return this.empty(['login', 'clients', ...answerTables]);
  }

  private inTurn(write: () => Promise<void>): Promise<void> {
    const written = this.lastTokens.then(write);
    this.lastTokens = written.catch(() => undefined);
    return written;
  }

  private async insertion(row: LoginRow): Promise<Statement> {
    // Stands where a row once held something; nobody reads it.
    const filler = 'ABCD';
    const sealed = { ...row };
    for (const column of sealedColumns) sealed[column] = await this.seal.close(row[column]);
    return [
      `INSERT INTO login(username,auth,epms_ns,epmsPath,variantId,secret,projectNumber,empId,pushServer,
        xauth,xauth_expiry,refresh,refresh_expiry) VALUES (?,?,?,?,?,?,?,?,?,?,?,?,?)`,
      [
        row.username,
        sealed.auth,
        row.epmsPath,
        row.epmsPath,
        filler,
        filler,
        filler,
        row.empId,
        filler,
        sealed.xauth,
        row.xauth_expiry,
        sealed.refresh,
        row.refresh_expiry,
      ],
    ];
  }

  private async writeTokens(headers: TokenHeaders): Promise<void> {
    const [access, refresh] = [headers['x-auth-token'], headers['x-refresh-token']];
    const xauth = access ? await this.seal.close(access) : null;
    if (!refresh) return this.addRecord('UPDATE login SET xauth = ? WHERE id = 1', [xauth]);
    await this.addRecord('UPDATE login SET xauth = ?, xauth_expiry = ?, refresh = ?, refresh_expiry = ? WHERE id = 1', [
      xauth,
      headers['x-auth-token-expiry'] ?? null,
      await this.seal.close(refresh),
      headers['x-refresh-token-expiry'] ?? null,
    ]);
  }

  /**
   * Empties tables and writes what follows, as one step. Even to delete rows SQLite needs some room: where a full phone has
   * none, the whole file goes.
   */
  private async empty(tables: string[], ...statements: Statement[]) {
    this.deletions++;
    try {
      await this.change(...tables.map((table): Statement => [`DELETE FROM ${table}`]), ...statements);
    } catch (error) {
      console.error('Unable to empty the database:', error);
      await this.database.startOver();
      await this.change(...statements);
    }
  }
}
