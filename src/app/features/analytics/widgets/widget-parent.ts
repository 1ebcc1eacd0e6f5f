import { computed, DestroyRef, Directive, ElementRef, inject, input, linkedSignal, type Signal, signal } from '@angular/core';
import { MixPanelService } from '@core/analytics/mix-panel.service';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { aside } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { inARow } from '@core/texts/language';
import type { HubThread } from '@core/records/hub';
import { Catalogue } from '../data/catalogue';
import {
  createDrilldownOrder,
  createOneRDrilldownOrder,
  drilledDimensions,
  drillRequest,
  findNextLevel,
  type NextLevel,
} from '../data/drill.rules';
import type { DashboardRequest, DrillFilter, DrillRequest, filterConfig, LevelEntry } from '../data/filter.records';
import { createSentFilterConfig, createWidgetFilterConfig } from '../data/filter.rules';
import { FiltersService } from '../data/filters.service';
import { addFilter, createDashboardRequest } from '../data/request.rules';
import type { pageSection } from '../data/section.records';
import { execHeader, hasLinkedAnalysis, isLocked, readConfig, withMeasures } from '../data/section.rules';
import { WidgetDataService } from '../data/widget-data.service';
import { WidgetLangUtils } from '../data/widget-labels';
import type { WidgetKind } from './widget-kind';
import { customDateSummary, encodedOnce, withMap } from './widget.rules';
import type { IGridColumn, MeasureRow } from '../thumbnails/grid.records';

/** 1: card of a dashboard, 2: a page of its own or of an analysis, 3: card of the hub. */
type RenderType = 1 | 2 | 3;

export type AxisScale = Record<'xAxis' | 'yAxis', 'linear' | 'logarithmic'>;

/**
 * One placed widget: its section, the filter in force, its requests and the pages that it leads to. What the pages below
 * have narrowed it to comes in as inputs, so nothing is shared between pages and nothing has to be reset.
 */
@Directive()
export abstract class WidgetParent {
  readonly metadata = input.required<pageSection>();
  readonly renderType = input<RenderType>(1);
  readonly linkedAnalysis = input<boolean | undefined>(false);
  readonly hideHeader = input<boolean | undefined>(false);
  readonly hideShareIcon = input<boolean | undefined>(false);
  readonly isInsight = input<boolean | undefined>(false);
  readonly isSharedCard = input<boolean | undefined>(false);
  readonly threadId = input<number>();
  readonly threadData = input<HubThread>();
  /** The filter with which the section was fetched, when that is not the dashboard's. */
  readonly baseFilter = input<filterConfig>();
  /** What was tapped on the way here. */
  readonly parentClickedFilter = input<DrillFilter[]>();
  /** The widget was opened from the linked analysis of another. */
  readonly isFromAnalysis = input<boolean>();
  /** The level whose members it shows instead of its own. */
  readonly drilledTo = input<number>();
  /** Titles of the drill levels that led here, this one last. */
  readonly drillDownList = input<string[]>();

  private readonly catalogue = inject(Catalogue);
  private readonly destroyRef = inject(DestroyRef);
  private readonly filtersService = inject(FiltersService);
  private readonly mixPanelService = inject(MixPanelService);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly widgetDataService = inject(WidgetDataService);
  private lastReload?: object;

  readonly element: HTMLElement = inject(ElementRef).nativeElement;
  /** A widget whose rows the user opens and sorts tells here how they stand, for the export. */
  shownTable?: () => { columns?: IGridColumn[]; rows: MeasureRow[] };

  readonly labels = inject(WidgetLangUtils).labels;
  private readonly dashboardFilter = computed(() => (this.isInsight() ? undefined : this.filtersService.globalFilter()));
  private readonly ownFilter = computed(() =>
    this.isInsight()
      ? createSentFilterConfig(this.metadata())
      : createWidgetFilterConfig(this.metadata(), this.dashboardFilter()),
  );
  readonly firstFilter = computed(() => this.baseFilter() ?? this.ownFilter());

  /** As it came. Another one has other data; `section` is another one, too, when the list of measures brings names. */
  readonly fetched = linkedSignal(() => this.metadata());
  readonly section = computed(() => withMeasures(this.fetched(), this.catalogue.measureMap()));
  readonly filter = linkedSignal(() => this.firstFilter());
  readonly isReloading = signal(false);
  /** Its picture is being taken, to be drawn on. */
  readonly isAnnotateActive = signal(false);
  /** The user's choice, until other data come. */
  readonly scale = linkedSignal<pageSection, AxisScale | undefined>({ source: this.section, computation: () => undefined });

  abstract readonly kind: Signal<WidgetKind>;
  readonly config = computed(() => readConfig(this.section()));
  readonly header = computed(() => execHeader(this.section(), this.section().name ?? ''));
  readonly dateSummary = computed(() => customDateSummary(this.section(), this.labels(), this.filter()));
  readonly isLocked = computed(() => isLocked(this.section()));
  readonly isPage = computed(() => this.renderType() === 2);
  readonly isCard = computed(() => !this.isPage());
  /** Has the screen to itself. The widgets of an analysis share theirs. */
  readonly isAlone = computed(() => this.isPage() && !this.linkedAnalysis());
  readonly hasLinkedAnalysis = computed(() => hasLinkedAnalysis(this.section()));
  readonly drillOrder = computed(() => createDrilldownOrder(this.section()));
  readonly hasDrilldown = computed(() => this.drillOrder().length > 1);

  private readonly dimensions = aside(
    () => (this.isPage() && !this.isLocked() ? drilledDimensions(this.metadata()) : []),
    ids => this.widgetDataService.dimension(ids),
  );

  getDimensionName({ dimHierarchyLevelId, name }: LevelEntry): string {
    const levels = (this.dimensions.value() ?? []).flatMap(dimension => dimension.levels ?? []);
    return (
      name ?? levels.find(({ id }) => id === dimHierarchyLevelId)?.name ?? this.catalogue.levelName(dimHierarchyLevelId) ?? ''
    );
  }

  /** The name of a control: beside those of other widgets it says whose it is. */
  named(control: string): string {
    return this.isAlone() ? control : inARow([control, this.header()].filter(Boolean));
  }

  /** The levels that a row of a one-row widget goes through. */
  async rowLevels(measureId: number): Promise<LevelEntry[]> {
    if (!this.config().drillDownArray?.length && !this.dimensions.value()) await this.dimensions.reload();
    return createOneRDrilldownOrder(this.section(), measureId, this.dimensions.value() ?? []);
  }

  /** Reloads with another filter. Section and filter change together, or not at all: false. */
  async updateFilters(filter: filterConfig, extra: DashboardRequest = {}): Promise<boolean> {
    const reload = (this.lastReload = {});
    this.isReloading.set(true);
    const section = await this.fetch(extra, filter);
    if (reload !== this.lastReload) return false;
    this.isReloading.set(false);
    if (!section) return false;
    this.filter.set(filter);
    this.fetched.set(withMap(section, this.config().mapCode));
    return true;
  }

  /** The section once more, as for its next page. Nothing after a failure, of which the user has been told. */
  fetch(extra: DashboardRequest, filter = this.filter()): Promise<pageSection | undefined> {
    const request = { ...this.createRequest(filter), ...(this.drilledTo() && { switchAxis: this.drilledTo() }), ...extra };
    return this.ask(() => this.widgetDataService.widget(this.section(), request));
  }

  /** The parts of what was tapped, for a row that opens in its place. */
  drilldown(clicked: DrillFilter[], next: NextLevel, extra?: Partial<DrillRequest>): Promise<pageSection | undefined> {
    return this.ask(() => this.drill(clicked, next, extra));
  }

  /** Drills down on a page of its own. */
  async drillToPage(
    clicked: DrillFilter[],
    title: string,
    { mapCode, isLandscape }: { mapCode?: string; isLandscape?: boolean } = {},
  ) {
    const next = findNextLevel(this.drillOrder(), clicked[0]?.dimension?.d_l_id);
    if (!next || this.isCard()) return;
    await this.reusableUtils.during(async () => {
      const section = await this.drill(clicked, next);
      if (this.destroyRef.destroyed) return;
      await this.navigator.push('widget-page', {
        ...this.pageParams(),
        metadata: withMap(section, mapCode),
        drilledTo: next.level.dimHierarchyLevelId,
        parentClickedFilter: [...(this.parentClickedFilter() ?? []), ...clicked],
        drillDownList: [...(this.drillDownList() ?? [this.header()]), title],
        isLandscape,
      });
    });
  }

  openWidgetPage(isLandscape = false) {
    if (this.isLocked() || this.isAlone()) return;
    void this.navigator.push('widget-page', { ...this.pageParams(), metadata: this.section(), isLandscape });
    this.mixPanelService.logEvent('View_Widget');
  }

  /** `triggered`: by a row of a one-row widget. */
  openLinkedAnalysis(filters: DrillFilter[], title: string, triggered?: boolean) {
    if (!this.hasLinkedAnalysis() || this.isCard()) return;
    const parentWidget = { filter: this.filter(), clicked: this.parentClickedFilter() ?? [] };
    const params = { metadata: this.section(), header: this.header(), title, filters, parentWidget, triggered };
    void this.navigator.push('widget_linked_analysis_page', params);
  }

  /** Whoever sent an insight learns which of its links were followed. */
  trackTxnWidgetClick(address: string, additionalLogField?: string) {
    const thread = this.threadData();
    const { snapshotId = 0, insightBatchId: batchId } = (thread?.reference ?? {}) as Record<string, number | undefined>;
    if (thread?.type !== 'BI_INSIGHT' || !batchId) return;
    const click = { snapshotId, pageSectionId: this.section().id, batchId, url: encodedOnce(address), additionalLogField };
    this.widgetDataService.logUrlClickTrackData({ eventType: 'LINK_CLICK', eventSource: 'MOBILE', ...click });
  }

  /** The section with everything that it is narrowed to, so that its parts add up where it is sent to. */
  toShare(): pageSection {
    const { startdate = this.dashboardFilter()?.startdate, ...filter } = this.filter();
    const { dimensionFilter } = this.createRequest(this.filter()).filter!;
    const narrowed = {
      ...filter,
      startdate,
      dimensionFilter,
      dimensions: [],
      staticFilters: [],
      isClear: false,
      applied: true,
    };
    return { ...this.fetched(), _filter: narrowed };
  }

  createRequest(filter: filterConfig): DashboardRequest {
    return addFilter(this.parentClickedFilter() ?? [], createDashboardRequest(this.dashboardFilter(), filter));
  }

  private drill(clicked: DrillFilter[], next: NextLevel, extra?: Partial<DrillRequest>) {
    const request = drillRequest(this.section(), this.createRequest(this.filter()), clicked, next);
    return this.widgetDataService.drilldown({ ...request, ...extra }, this.isSharedCard() ? this.threadId() : undefined);
  }

  /** Several rows may be opening at once, so no request counts as the repetition of another. */
  private ask(request: () => Promise<pageSection>) {
    return this.reusableUtils.during(request, { indicator: false, one: request }).catch(() => undefined);
  }

  private pageParams() {
    return {
      baseFilter: this.filter(),
      parentClickedFilter: this.parentClickedFilter(),
      isFromAnalysis: this.isFromAnalysis() || (this.isPage() && this.linkedAnalysis()),
      hideShareIcon: this.hideShareIcon(),
      isInsight: this.isInsight(),
      isSharedCard: this.isSharedCard(),
      threadId: this.threadId(),
      threadData: this.threadData(),
    };
  }
}
