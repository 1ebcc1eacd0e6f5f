import type { Row, Statement } from './tables';

export interface DatabaseRequest {
  id: number;
  statements?: Statement[];
  startOver?: boolean;
}

export interface DatabaseAnswer {
  id: number;
  rows?: Row[];
  /**
   * `fresh`: what was stored was damaged and is gone. `nothing`: rows last until the app closes. `elsewhere`: so they do,
   * while another window has what is stored.
   */
  keeps?: 'all' | 'fresh' | 'nothing' | 'elsewhere';
  error?: string;
}

export interface SqlDatabase {
  open(): Promise<NonNullable<DatabaseAnswer['keeps']>>;
  run(...statements: Statement[]): Promise<Row[]>;
  /** Puts a new, empty file in the place of the old one. That goes in any case: a full phone can delete, too. */
  startOver(): Promise<void>;
}

/** The database in its worker. Created before the framework, so that it opens while the rest still loads. */
export class WorkerDatabase implements SqlDatabase {
  private readonly worker = new Worker(new URL('./database.worker', import.meta.url), { type: 'module' });
  private readonly waiting = new Map<number, (answer: DatabaseAnswer) => void>();
  private lastId = 0;
  /** Why the worker did not start. That may be known before anybody asks. */
  private error?: string;

  constructor() {
    // Firefox keeps a page that was left, in case somebody goes back to it, and the database's files with it: the app would
    // get none when it is opened anew. It keeps no page that holds a lock.
    void navigator.locks?.request('page', { mode: 'shared' }, () => new Promise(() => undefined));
    this.worker.onmessage = ({ data }: MessageEvent<DatabaseAnswer>) => {
      this.waiting.get(data.id)?.(data);
      this.waiting.delete(data.id);
    };
    this.worker.onerror = event => {
      this.error = event.message || 'The database does not start';
      this.waiting.forEach((answer, id) => answer({ id, error: this.error }));
      this.waiting.clear();
    };
  }

  async open() {
    return (await this.ask({})).keeps!;
  }

  async run(...statements: Statement[]) {
    return (await this.ask({ statements })).rows!;
  }

  async startOver() {
    await this.ask({ startOver: true });
  }

  private ask(request: Omit<DatabaseRequest, 'id'>): Promise<DatabaseAnswer> {
    if (this.error) return Promise.reject(new Error(this.error));
    const id = ++this.lastId;
    return new Promise((resolve, reject) => {
      this.waiting.set(id, answer => (answer.error ? reject(new Error(answer.error)) : resolve(answer)));
      this.worker.postMessage({ id, ...request });
    });
  }
}
