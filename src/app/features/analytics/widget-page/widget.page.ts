import { Component, computed, DestroyRef, inject, input, signal, viewChild } from '@angular/core';
import { leaver } from '@core/navigation/navigator';
import type { HubThread } from '@core/records/hub';
import { Network } from '@core/server/network';
import { turnScreen } from '@device/shell';
import { pageParts } from '@ui/page/page-parts';
import { type DrillFilter, type filterConfig, RequestActionType } from '../data/filter.records';
import type { pageSection } from '../data/section.records';
import { isLandscapeKind } from '../data/section.rules';
import { FilterComponent } from '../filter/filter-component';
import { WidgetMenu } from '../widgets/tools/widget-menu';
import { WidgetHost } from '../widgets/widget-host';
import { widgetKind } from '../widgets/widget-kinds';

interface WidgetPageParams {
  metadata: pageSection;
  baseFilter?: filterConfig;
  parentClickedFilter?: DrillFilter[];
  drilledTo?: number;
  drillDownList?: string[];
  isFromAnalysis?: boolean;
  isLandscape?: boolean;
  hideShareIcon?: boolean;
  isInsight?: boolean;
  isSharedCard?: boolean;
  threadId?: number;
  threadData?: HubThread;
}

/** One widget with the screen to itself. Each step of a drill is another of these on the stack. */
@Component({
  selector: 'widget-page',
  imports: [pageParts, FilterComponent, WidgetHost, WidgetMenu],
  templateUrl: './widget.page.html',
  styleUrl: './widget.page.css',
  host: { '(ionViewWillEnter)': 'enter()', '(ionViewWillLeave)': 'hide()' },
})
export class WidgetPage {
  readonly params = input.required<WidgetPageParams>();

  protected readonly leave = leaver();
  protected readonly network = inject(Network);
  private readonly widget = viewChild.required(WidgetHost);

  protected readonly isLandscape = computed(() => !!this.params().isLandscape || isLandscapeKind(this.params().metadata));
  protected readonly isTable = computed(() => widgetKind(this.params().metadata).isTable);
  protected readonly isLoaded = signal(true);
  /** The filter page is shown the same way up as this one. So is the annotation. */
  protected keepsSide = false;
  private isTurned = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.turnBack());
  }

  /** The measure and the dimension that are shown stay, also when the filter is cleared. */
  protected async updateFilters(applied: filterConfig) {
    const { sup_measures, switchAxis, switchXAxis } = this.widget().filter();
    const filter = { ...applied, sup_measures, switchAxis, switchXAxis };
    this.isLoaded.set(false);
    await this.widget().updateFilters(filter, { actionType: RequestActionType.IS_FILTER_APPLIED });
    this.isLoaded.set(true);
  }

  protected enter() {
    this.keepsSide = false;
    this.isTurned = this.isLandscape();
    if (this.isTurned) void turnScreen('landscape');
  }

  protected hide() {
    if (!this.keepsSide && !this.widget().isAnnotateActive()) this.turnBack();
  }

  private turnBack() {
    if (this.isTurned) void turnScreen('portrait');
    this.isTurned = false;
  }
}
