import { Component, computed, inject, input } from '@angular/core';
import { IonRefresher, IonRefresherContent } from '@core/ionic';
import { latest } from '@core/lists/latest';
import { Network } from '@core/server/network';
import { pageParts } from '@ui/page/page-parts';
import { ContestDataService } from '../contests/contest-data.service';
import type { VirtualWidget } from '../contests/contest.records';
import type { DrillFilter, filterConfig } from '../data/filter.records';
import { createWidgetFilterConfig } from '../data/filter.rules';
import { FiltersService } from '../data/filters.service';
import { addFilter, createDashboardRequest, createLinkedAnalysisRequestFilter } from '../data/request.rules';
import type { pageSection } from '../data/section.records';
import { WidgetDataService } from '../data/widget-data.service';
import { WidgetHost } from '../widgets/widget-host';

interface LinkedAnalysisParams {
  /** The widget that was tapped, and its title. */
  metadata: pageSection;
  header?: string;
  /** What was tapped in it, in words and as filters. */
  title?: string;
  filters: DrillFilter[];
  /** What that widget itself was narrowed to. */
  parentWidget: { filter: filterConfig; clicked: DrillFilter[] };
  triggered?: boolean;
  /** In the place of linked widgets, the trend of one measure of a contest. */
  virtualWidget?: VirtualWidget;
}

/** The widgets that a designer linked to another, for the value that was tapped there. */
@Component({
  selector: 'widget-linked-analysis-page',
  imports: [pageParts, IonRefresher, IonRefresherContent, WidgetHost],
  templateUrl: './linked-analysis.page.html',
  host: { '(ionViewWillEnter)': 'enter()', '(ionViewDidLeave)': 'hasLeft = true' },
})
export class WidgetLinkedAnalysisPage {
  readonly params = input.required<LinkedAnalysisParams>();

  protected readonly network = inject(Network);
  private readonly contestDataService = inject(ContestDataService);
  private readonly filtersService = inject(FiltersService);
  private readonly widgetDataService = inject(WidgetDataService);
  protected hasLeft = false;

  protected readonly clicked = computed(() => [...this.params().parentWidget.clicked, ...this.params().filters]);
  protected readonly widgets = latest(this.params, params => this.load(params));

  protected enter() {
    if (this.hasLeft) this.widgets.reload();
  }

  protected refresh(event: Event) {
    this.widgets.reload();
    void (event.target as HTMLIonRefresherElement).complete();
  }

  private async load({ metadata, filters, parentWidget, triggered, virtualWidget }: LinkedAnalysisParams) {
    // The linked widgets have dimensions of their own.
    const filter = { ...parentWidget.filter, switchAxis: undefined, switchXAxis: undefined };
    const base = addFilter(parentWidget.clicked, createDashboardRequest(this.filtersService.globalFilter(), filter));
    const request = createLinkedAnalysisRequestFilter(metadata, filters, base, triggered);
    const sections = await (virtualWidget
      ? this.contestDataService.getVirtualWidget(metadata, virtualWidget)
      : this.widgetDataService.linkedAnalysis(metadata, request));
    return sections.map(section => ({ section, filter: createWidgetFilterConfig(section, filter) }));
  }
}
