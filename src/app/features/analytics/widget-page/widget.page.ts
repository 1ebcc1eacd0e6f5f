import { Component, computed, DestroyRef, inject, input, viewChild } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import type { HubThread } from '@core/records/hub';
import { turnScreen } from '@device/shell';
import { pageParts } from '@ui/page/page-parts';
import type { DrillFilter, filterConfig } from '../data/filter.records';
import type { pageSection } from '../data/section.records';
import { WidgetHost } from '../widgets/widget-host';
import { isLandscapeKind } from '../widgets/widget.rules';

export interface WidgetPageParams {
  metadata: pageSection;
  baseFilter?: filterConfig;
  parentClickedFilter?: DrillFilter[];
  drillDownList?: string[];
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
  imports: [pageParts, WidgetHost],
  templateUrl: './widget.page.html',
  styleUrl: './widget.page.css',
  host: { '(ionViewWillEnter)': 'enter()', '(ionViewWillLeave)': 'leave()' },
})
export class WidgetPage {
  readonly params = input.required<WidgetPageParams>();

  protected readonly navigator = inject(Navigator);
  protected readonly widget = viewChild.required(WidgetHost);

  protected readonly isLandscape = computed(() => !!this.params().isLandscape || isLandscapeKind(this.params().metadata));
  private isInFront = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.leave());
  }

  protected enter() {
    this.isInFront = true;
    if (this.isLandscape()) void turnScreen('landscape');
  }

  protected leave() {
    if (this.isInFront && this.isLandscape()) void turnScreen('portrait');
    this.isInFront = false;
  }
}
