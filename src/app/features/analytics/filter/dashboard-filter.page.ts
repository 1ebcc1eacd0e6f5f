import { Component, computed, inject, input, linkedSignal, signal, viewChild } from '@angular/core';
import { addIcons, IonContent } from '@core/ionic';
import { chevronForward, informationCircleOutline } from 'ionicons/icons';
import { MixPanelService } from '@core/analytics/mix-panel.service';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver, Navigator } from '@core/navigation/navigator';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { pageParts } from '@ui/page/page-parts';
import type { filterConfig } from '../data/filter.records';
import { levelsOf } from '../data/filter.rules';
import type { pageSection } from '../data/section.records';
import { type LevelPlace, problemOf } from './choices.rules';
import { LevelValues } from './level-values';
import { PeriodChoice } from './period-choice';

addIcons({ chevronForward, informationCircleOutline });

interface DashboardFilterParams {
  filter: filterConfig;
  /** What clearing returns to. */
  baseFilter: filterConfig;
  /** The widget, when the filter is its own. */
  metadata?: pageSection;
  apply(filter: filterConfig): void;
}

/** Edits a copy of the filter of a dashboard or a widget. Nothing changes until it is applied. */
@Component({
  selector: 'page-dashboard-filter',
  imports: [pageParts, LevelValues, MixpanelListener, PeriodChoice],
  templateUrl: './dashboard-filter.page.html',
  styles: `
    .row {
      row-gap: var(--step);
    }
    .row ion-icon {
      font-size: 1rem;
    }
    .pills {
      display: flex;
      flex-basis: 100%;
      flex-wrap: wrap;
      gap: var(--step);
      padding-bottom: var(--step);
    }
  `,
})
export class DashboardFilterPage {
  readonly params = input.required<DashboardFilterParams>();

  private readonly leave = leaver();
  private readonly mixPanelService = inject(MixPanelService);
  protected readonly reusableUtils = inject(ReusableUtils);
  private readonly content = viewChild.required(IonContent);
  private isApplied = false;

  protected readonly filter = linkedSignal(() => this.params().filter);
  /** The lists of values that are open, each below the one before. None: the overview. */
  protected readonly openLevels = signal<LevelPlace[]>([]);
  protected readonly dimensions = computed(() =>
    (this.filter().dimensions ?? []).map(levelsOf).map(chain => ({
      label: chain[0].level.all_label,
      chosen: chain.flatMap(({ chosen }) => chosen),
    })),
  );
  protected readonly relatedMeasures = computed(() => [
    ...new Set(this.params().metadata?.pageSectionComponentData?.map(({ measureId }) => measureId)),
  ]);

  constructor() {
    inject(Navigator).onBack(() => this.goBack());
  }

  protected open(place: LevelPlace) {
    this.openLevels.update(open => [...open.slice(0, place.depth), place]);
    void this.content().scrollToTop();
  }

  protected clearFilter() {
    this.filter.set(this.params().baseFilter);
  }

  protected async applyFilters() {
    if (this.isApplied) return;
    const { baseFilter, metadata, apply } = this.params();
    const filter = this.filter();
    const problem = problemOf(filter);
    if (problem) {
      this.openLevels.set([]);
      return this.reusableUtils.showToastWithOk(problem);
    }
    this.isApplied = true;
    this.mixPanelService.logEvent('Click_Apply');
    // A widget's own filter takes the place of what it had from the dashboard, unless it was cleared.
    apply(filter === baseFilter ? filter : { ...filter, applied: true, ...(metadata && { dimensionFilter: [] }) });
    await this.leave();
  }

  private goBack() {
    if (this.openLevels().length) this.openLevels.update(open => open.slice(0, -1));
    else void this.leave();
  }
}
