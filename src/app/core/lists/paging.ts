import { computed, signal } from '@angular/core';
import { defer, type Observable, Subscription } from 'rxjs';
import { Dropped, isWithdrawn } from '../server/failure';
import { readTheSame } from '../values/likeness';
import { uniqueBy } from '../values/lists';
import type { Page } from './page';

export type ListState = 'loading' | 'ready' | 'empty' | 'failed';

export interface PagedListOptions<T> {
  /** Number of the first page. */
  first?: 0 | 1;
  /** Rows of one id are shown once, also when the server moves them to another page meanwhile. */
  id?: (row: T) => unknown;
  /** Later pages hold what is older, and come before what is shown. */
  olderInFront?: boolean;
  /** Rows leave the server's list by being read, so what follows may have moved up as far as the first page. */
  shrinks?: () => boolean;
}

/** Infinite scroll: one page after the other, each behind those that are shown. Pages are counted from 0 here. */
export class Paging<T> {
  private readonly pages = signal<T[][]>([]);
  readonly items = computed(() => {
    const { id, olderInFront } = this.options;
    const all = (olderInFront ? [...this.pages()].reverse() : this.pages()).flat();
    return id ? uniqueBy(all, id) : all;
  });
  readonly state = signal<ListState>('loading');
  readonly more = signal(true);
  readonly stalled = signal(false);
  readonly failure = signal<unknown>(undefined);

  search = '';
  /** The search that the rows on screen belong to. */
  readonly shownSearch = signal('');
  /** The page to ask the server for next. */
  following = 0;
  /** Rows have gone, so it may begin with some that were on the page before. */
  private movedUp = false;
  /** Against races: goes up when the list starts again, as what was under way is of no use then. */
  round = 0;
  private running = Subscription.EMPTY;

  constructor(
    private readonly load: (page: number, search: string) => Promise<Page<T>> | Observable<Page<T>>,
    private readonly options: PagedListOptions<T>,
  ) {}

  isLoading() {
    return !this.running.closed;
  }

  /** Resolves when the page that is being loaded is there, or is not to be had. */
  loaded() {
    return new Promise<void>(resolve => this.running.add(resolve));
  }

  read(page: number): Observable<Page<T>> {
    return defer(() => this.load((this.options.first ?? 0) + page, this.search));
  }

  restart(): Promise<void> {
    this.round++;
    return this.loadAt(0, 0);
  }

  stop() {
    this.round++;
    this.running.unsubscribe();
  }

  /**
   * When others came in front, a page may bring only what is known. Then the one behind it is read too, unless the server
   * knows no pages and sends the same again.
   */
  async next(): Promise<void> {
    if (this.isLoading()) return this.loaded();
    const { round } = this;
    let page = this.options.shrinks?.() ? 0 : Math.max(0, this.following - Number(this.movedUp));
    let known: T[] = [];
    for (; this.more() && !this.isLoading() && round === this.round; page++) {
      const before = this.items().length;
      await this.loadAt(this.pages().length, page);
      if (this.failure() || this.items().length > before) return;
      const brought = this.pages().at(-1) ?? [];
      if (brought.length && readTheSame(brought, known)) return this.more.set(false);
      known = brought;
    }
  }

  change(row: (item: T) => T | undefined) {
    const before = this.items().length;
    this.pages.update(all => all.map(page => page.map(row).filter(item => item !== undefined) as T[]));
    this.movedUp ||= this.items().length < before;
    if (!this.items().length) this.state.set('empty');
  }

  /** Puts a beginning that was read anew before the rest of what is shown. */
  renew(beginning: T[], rest: T[]) {
    const before = this.items().length;
    this.stalled.set(false);
    this.pages.set([this.asShown(beginning), rest]);
    this.movedUp ||= this.items().length < before;
    this.settle();
  }

  /** Loads a page and puts it at this place of the list, instead of what was there and behind it. */
  private loadAt(place: number, page: number): Promise<void> {
    this.running.unsubscribe();
    this.stalled.set(false);
    this.failure.set(undefined);
    if (!this.items().length) this.state.set('loading');
    let hasCome = false;
    this.running = this.read(page).subscribe({
      next: answer => {
        hasCome = true;
        this.shownSearch.set(this.search);
        this.pages.update(before => [...before.slice(0, place), this.asShown(answer.items)]);
        this.following = page + 1;
        this.movedUp = false;
        this.more.set(answer.more);
        this.settle();
      },
      error: reason => {
        // Whoever walks on to the next page would walk for ever.
        if (reason instanceof Dropped) return void this.round++;
        this.failure.set(reason);
        const isWhole = place === 0 && isWithdrawn(reason);
        if (isWhole || this.shownSearch() !== this.search) this.pages.set([]);
        this.stalled.set(!hasCome && place > 0);
        if (!this.items().length) this.state.set('failed');
      },
      complete: () => this.state() === 'loading' && this.settle(),
    });
    return this.loaded();
  }

  private settle() {
    this.state.set(this.items().length ? 'ready' : 'empty');
  }

  /** Rows about which nothing has changed stay the objects that they are, and so are not drawn again. */
  private asShown(rows: T[]): T[] {
    const { id } = this.options;
    if (!id) return rows;
    const shown = new Map(this.items().map(row => [id(row), row]));
    return rows.map(row => {
      const old = shown.get(id(row));
      return old && readTheSame(old, row) ? old : row;
    });
  }
}
