import {
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  model,
  output,
  runInInjectionContext,
  signal,
  untracked,
} from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { peopleOutline } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { pagedList, type PagedList } from '@core/lists/paged-list';
import type { Person } from '@core/records/people';
import { TextPipe } from '@core/texts/texts';
import { sameAsAny } from '@core/values/likeness';
import { InReach } from '../lists/in-reach';
import { ListState } from '../lists/list-state';
import { LoadMore } from '../lists/load-more';
import { SearchField } from '../lists/search-field';
import { PersonRow } from './person-row';
import { choose, chooseAll, idOf, isChosen, nobody, type PeopleSource } from './selection.rules';

addIcons({ peopleOutline });

/** People and groups to choose from, by source, with search. */
@Component({
  selector: 'people-list',
  imports: [InReach, IonIcon, ListState, LoadMore, PersonRow, SearchField, TextPipe],
  host: { class: 'stack' },
  templateUrl: './people-list.html',
  styleUrl: './people-list.css',
})
export class PeopleList {
  readonly sources = input.required<PeopleSource[]>();
  /** A tap is the choice, and `picked` tells it. */
  readonly one = input(false);
  /** Ids of people who are not offered. A group may have the same. */
  readonly hidden = input<unknown[]>([]);
  /** Ids of people who belong already: ticked for good, and no part of the selection. */
  readonly fixed = input<unknown[]>([]);
  /** Off where the page has buttons of its own for choosing all. */
  readonly wholeRow = input(true);
  /** Each source keeps what was searched for in it. */
  readonly keepsSearch = input(false);
  readonly ids = input<Partial<Record<'search' | 'more', string>>>({});
  readonly selection = model(nobody);
  readonly picked = output<Person>();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly lists = new Map<string, PagedList<Person>>();
  private readonly searches = new Map<string, string>();
  private readonly key = signal('');
  private readonly cleared = signal<Person[] | undefined>(undefined);

  protected readonly idOf = idOf;
  readonly text = signal('');
  readonly source = computed(() => this.sources().find(({ key }) => key === this.key()) ?? this.sources()[0]);
  protected readonly list = computed(() => this.listOf(this.source()));
  /** While a search has no answer, what was found before is none. */
  protected readonly state = computed(() => {
    const list = this.list();
    if (this.cleared()) return this.listed().length ? 'ready' : 'empty';
    if (list.stalled() && this.text()) return 'failed';
    return list.state() === 'ready' && !this.listed().length && !list.more() ? 'empty' : list.state();
  });
  private readonly isHidden = computed(() => sameAsAny(this.source().groups ? [] : this.hidden()));
  private readonly belongs = computed(() => sameAsAny(this.fixed()));
  private readonly rows = computed(() => this.offered(this.cleared() ?? this.list().items()));
  private readonly listed = computed(() => {
    const { hides } = this.source();
    return hides ? this.rows().filter(row => !hides(row)) : this.rows();
  });
  readonly shown = computed(() => (this.state() === 'ready' ? this.listed() : []));
  /** What is shown fits what is searched for. */
  protected readonly isFound = computed(() => this.list().shownSearch() === this.text().trim());
  protected readonly hasMore = computed(
    () => this.state() === 'ready' && !this.cleared() && (this.list().more() || this.list().stalled()),
  );
  /** Of the rows that are shown, and those without one. */
  protected readonly howMany = computed(() => {
    const [source, selection] = [this.source(), this.selection()];
    const hidden = source.hides ? this.rows().filter(source.hides) : [];
    const free = [...this.shown(), ...hidden].filter(row => !this.isFixed(row));
    const chosen = free.filter(row => isChosen(selection, source, row)).length;
    return chosen === free.length ? 'all' : chosen ? 'some' : 'none';
  });

  private readonly isComplete = () => !this.source().everyone || !this.list().more();

  constructor() {
    effect(() => {
      const list = this.list();
      untracked(() => void list.reload());
    });
  }

  protected open(source: PeopleSource) {
    if (this.keepsSearch()) {
      this.searches.set(this.source().key, this.text());
      this.text.set(this.searches.get(source.key) ?? '');
      return this.key.set(source.key);
    }
    const hasSearched = !!(this.text() || this.cleared());
    this.cleared.set(undefined);
    if (source === this.source()) this.list().search('');
    else if (hasSearched) this.lists.delete(this.source().key);
    this.text.set('');
    this.key.set(source.key);
  }

  protected search(text: string) {
    this.text.set(text);
    // What is found is read from its beginning, though the field can be reached from anywhere.
    if (this.element.getBoundingClientRect().top < 0) this.element.scrollIntoView();
    this.cleared.set(text.trim() ? undefined : this.source().whenCleared?.(this.selection()));
    if (!this.cleared()) this.list().search(text.trim());
  }

  protected readonly more = () => (this.list().more() ? this.list().next() : this.list().reload());

  protected isFixed(row: Person) {
    return !this.source().groups && this.belongs()(idOf(row));
  }

  protected isLocked(row: Person) {
    const { key, noExceptions } = this.source();
    return this.isFixed(row) || (!!noExceptions && key in this.selection().all);
  }

  protected isChosen(row: Person) {
    return isChosen(this.selection(), this.source(), row);
  }

  protected choose(row: Person, on: boolean) {
    this.selection.update(selection => choose(selection, this.source(), [row], on));
  }

  protected tickAll(box: HTMLInputElement) {
    const on = box.checked;
    // Where the server has to be asked first, it changes once it is so.
    if (!this.isComplete() && (on || this.source().selectAll === 'flag')) box.checked = !on;
    return this.chooseAll(on);
  }

  async chooseAll(on: boolean) {
    const source = this.source();
    // Whoever takes all people out by name takes out those of its other pages too, whom only the server knows.
    if (!on && (source.selectAll === 'shown' || (source.selectAll === 'server' && !this.isComplete())))
      return this.selection.set(nobody);
    const rows = this.isComplete() ? this.rows() : this.offered(await this.reusableUtils.during(() => source.everyone!()));
    const free = rows.filter(row => !this.isFixed(row));
    this.selection.update(selection => chooseAll(selection, source, on, free, this.sources()));
  }

  private offered(people: Person[]) {
    // There may be thousands, and each look at a signal takes its time.
    const isHidden = this.isHidden();
    return people.filter(row => !isHidden(idOf(row)));
  }

  private listOf(source: PeopleSource): PagedList<Person> {
    let list = this.lists.get(source.key);
    if (!list) {
      const load = (page: number, search: string) => source.load(search, page);
      list = runInInjectionContext(this.injector, () => pagedList(load, { first: source.first, id: idOf }));
      this.lists.set(source.key, list);
    }
    return list;
  }
}
