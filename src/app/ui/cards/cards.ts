import { computed, inject, Injectable, signal } from '@angular/core';
import {
  BehaviorSubject,
  catchError,
  concat,
  defer,
  EMPTY,
  type Observable,
  type ObservableInput,
  of,
  retry,
  Subject,
  switchMap,
  tap,
  throwError,
} from 'rxjs';
import { escapeValues } from '@core/display/escape';
import { UserUtils } from '@core/display/user-utils';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { HubTask, HubThread } from '@core/records/hub';
import { DataAccess } from '@core/server/data-access';
import { isWithdrawn } from '@core/server/failure';
import { Network } from '@core/server/network';
import { Session } from '@core/server/session';
import { Texts } from '@core/texts/texts';
import { CARDS, type CardTables, type CardTools, type KnowRow, type Opened, type Target, type TodoRow } from './card-rows';

/** Finds the row for a type code, and gives the rows what they need. */
@Injectable({ providedIn: 'root' })
export class Cards {
  private readonly texts = inject(Texts);
  private readonly session = inject(Session);
  private readonly userUtils = inject(UserUtils);
  private readonly dataAccess = inject(DataAccess);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly navigator = inject(Navigator);
  private readonly network = inject(Network);

  private readonly tables = signal<CardTables>({ know: [], todo: [] });
  private readonly knowRows = computed(() => {
    const rows = this.tables().know.flatMap(row => [...row.codes, ...(row.shared ?? [])].map(code => [code, row] as const));
    return new Map<string, KnowRow>(rows);
  });
  private readonly todoRows = computed(
    () => new Map<string, TodoRow>(this.tables().todo.flatMap(row => row.codes.map(code => [code, row] as const))),
  );

  /** The tables are there. */
  readonly ready = inject(CARDS)().then(tables => this.tables.set(tables));
  private readonly loaded = new WeakMap<object, { value: unknown; round: number }>();
  private readonly round = new BehaviorSubject(0);
  private readonly retries = new Subject<void>();
  private opening = false;

  know(code: string): KnowRow | undefined {
    return this.knowRows().get(code);
  }

  todo(code: string): TodoRow | undefined {
    return this.todoRows().get(code);
  }

  /** Follows the language and the signed-in employee when it is read while a card is drawn. */
  tools(): CardTools {
    return {
      text: (key, values = {}) => this.texts.t(key, escapeValues(values)),
      variantText: (key, values = {}) => this.texts.tv(key, escapeValues(values)),
      user: this.session.employee() ?? {},
      sender: (isHRCreated, otherwise) => {
        if (!isHRCreated) return otherwise ?? { displayName: 'HR', imageUrl: 'HR' };
        const { tenantHRName, tenantHRImage } = this.userUtils.getHRInfo();
        return { displayName: tenantHRName || 'HR', imageUrl: tenantHRImage || 'HR' };
      },
      ask: (path, values) => this.dataAccess.noOfflineGet(path, values),
      askWith: (path, body, values) => this.dataAccess.postToRead(path, body, values),
      read: (path, values) => this.dataAccess.show(path, values),
    };
  }

  /**
   * Cache with retry: reads what a card shows besides its item, once for each owner: a card that is made anew has it at
   * once. Nobody is told of a failure, which waits for `loadMissing`; what the user may not see any more goes from the card.
   */
  load<T>(owner: object, read: () => ObservableInput<T>): Observable<T> {
    return this.round.pipe(
      switchMap(round => {
        const known = this.loaded.get(owner);
        const fresh = defer(read).pipe(
          tap(value => this.loaded.set(owner, { value, round })),
          catchError(failure => {
            const fails = throwError(() => failure);
            return isWithdrawn(failure) && this.loaded.delete(owner) ? concat(of({} as T), fails) : fails;
          }),
          retry({ delay: () => this.retries }),
        );
        return concat(known ? of(known.value as T) : EMPTY, known?.round === round ? EMPTY : fresh);
      }),
    );
  }

  loadMissing() {
    this.retries.next();
  }

  /** Every card reads again, and shows what it has until then. */
  loadAgain() {
    this.round.next(this.round.value + 1);
  }

  /** Where a tap on the card of a thread leads. Nothing: all there is to see stands on the card. */
  threadTarget(thread: HubThread): Opened {
    const [row, tools] = [this.know(thread.type), this.tools()];
    return row?.tile?.(thread, tools) && row.open?.(thread, tools, 'hub');
  }

  async taskTarget(task: HubTask): Promise<Target | undefined> {
    const [row, tools] = [this.todo(task.type), this.tools()];
    return row?.open(task, tools, (await row.load?.(task, tools).catch(() => undefined)) ?? {});
  }

  /** Opens the page of a card, also when the server has to be asked first. A second tap meanwhile opens nothing. */
  async open(target: () => Opened, online: boolean): Promise<void> {
    if (this.opening || (online && !this.network.checkInternetConnection())) return;
    this.opening = true;
    try {
      const found = target();
      const opened = found instanceof Promise ? await this.reusableUtils.during(() => found) : found;
      if (opened) await this.navigator.open(opened);
    } finally {
      this.opening = false;
    }
  }
}
