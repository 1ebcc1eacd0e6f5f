import { computed, DestroyRef, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { readTheSame } from '@core/values/likeness';
import { type filterConfig, RequestActionType } from '../data/filter.records';
import { createFilterConfig } from '../data/filter.rules';
import { FiltersService } from '../data/filters.service';
import { isVisible, sortByProp } from '../data/layout.rules';
import type { pageSection } from '../data/section.records';
import { execHeader } from '../data/section.rules';
import { DashboardSync } from './dashboard-sync';
import { SectionLoads } from './section-loads';
import { sectionIdsOf } from './sync.rules';

interface Card {
  id: number;
  name?: string;
  mobDisplayOrder: number;
  /** Missing while there is nothing true to show. */
  section?: pageSection;
  failed: boolean;
}

/** The dashboard on the screen: its stored sections, or those that were fetched for the user's filter. */
@Injectable()
export class ShownDashboard {
  private readonly sync = inject(DashboardSync);
  private readonly filtersService = inject(FiltersService);
  private readonly chosenId = signal<number | undefined>(undefined);
  private readonly applied = signal<filterConfig | undefined>(undefined);
  /** These are never stored. */
  private readonly filtered = new SectionLoads();

  readonly isAdmin = signal(false);

  readonly dashboard = computed(
    () => {
      const tabs = this.sync.serverDashboardList();
      const listed = tabs.find(({ id }) => id === this.chosenId()) ?? tabs.at(0);
      const copy = this.sync.dashBoardList().find(({ id }) => id === listed?.id);
      // How far its load has come is nothing that the widgets should be drawn anew for.
      const preset_filters = copy?.preset_filters ?? listed?.preset_filters ?? [];
      return listed && { ...listed, preset_filters, missing: undefined, sectionCount: undefined };
    },
    { equal: readTheSame },
  );
  readonly id = computed(() => this.dashboard()?.id);
  readonly baseFilter = computed(() => this.dashboard() && createFilterConfig(this.dashboard()!), { equal: readTheSame });
  readonly filter = computed(() => this.applied() ?? this.baseFilter());

  readonly cards = computed(() => {
    const cards = sectionIdsOf(this.dashboard()).flatMap((id, index): Card[] => {
      const stored = this.sync.sections.of(this.id()!, id);
      const { section, state } = this.applied() ? this.filtered.of(this.id()!, id) : stored;
      // One that joined the dashboard after the filter was applied has not been asked for.
      const failed = state === 'failed' || (!!this.applied() && !state && !section);
      const known = section ?? stored.section;
      if (known && !isVisible(known, this.isAdmin())) return [];
      const name = known && execHeader(known, known.name ?? '');
      return [{ id, name, mobDisplayOrder: known?.mobDisplayOrder ?? index + 1, section, failed }];
    });
    return sortByProp(cards, 'mobDisplayOrder');
  });

  readonly sections = computed(() => this.cards().flatMap(({ section }) => section ?? []));

  constructor() {
    effect(() => {
      this.filtersService.currentDashboard.set(this.dashboard());
      this.filtersService.globalFilter.set(this.filter());
    });
    // Also when the server has taken away the one that was shown.
    effect(() => {
      this.id();
      untracked(() => this.clearFilters());
    });
    inject(DestroyRef).onDestroy(() => {
      this.filtersService.currentDashboard.set(undefined);
      this.filtersService.globalFilter.set(undefined);
    });
  }

  choose(id: number) {
    this.clearFilters();
    this.chosenId.set(id);
  }

  clearFilters() {
    this.applied.set(undefined);
    this.filtered.clear();
  }

  apply(filter: filterConfig) {
    // Cleared, it is the one with which the phone's own sections are fetched and kept up to date.
    if (!filter.applied) return this.clearFilters();
    this.filtered.clear();
    this.applied.set(filter);
    this.fetchMissing();
  }

  retry() {
    if (this.applied()) this.fetchMissing();
    // Only what is missing comes again, unless a load is under way: that one has to begin anew.
    else void this.sync.load(this.id(), this.sync.isLoading() ? this.id() : undefined);
  }

  /** Sends first what a filter still lacks. Once the connection is back, that may be all of it. */
  fetchMissing() {
    const filter = this.applied();
    if (!filter) return;
    const missing = this.cards().filter(({ section }) => !section);
    this.sync.interrupt(() =>
      missing.forEach(({ id }) => this.filtered.fetch(this.id()!, id, filter, RequestActionType.IS_FILTER_APPLIED)),
    );
  }
}
