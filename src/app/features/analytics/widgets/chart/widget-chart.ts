import { Component, computed, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { today, utcMidnight } from '@core/dates/days';
import { UserUtils } from '@core/display/user-utils';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { TextPipe } from '@core/texts/texts';
import type { TappedPoint } from '@ui/chart/chart-description';
import { ChartView } from '@ui/chart/chart-view';
import { hasValues } from '@ui/chart/chart.rules';
import type { ChartOptions } from '../../charts/chart-source';
import type { ChartConfig } from '../../charts/chart.records';
import { describeChart, describeMatrix, isMatrix, needsLandscape } from '../../charts/describe';
import { findNextLevel } from '../../data/drill.rules';
import type { ChartFilter } from '../../data/filter.records';
import { kindOf } from '../../data/section.rules';
import { WidgetDataService } from '../../data/widget-data.service';
import { WidgetFrame } from '../frame/widget-frame';
import { WidgetSwitches } from '../frame/widget-switches';
import { WidgetParent } from '../widget-parent';
import { chartAreaHeight, selectionOf, shapesOf } from './chart-widget.rules';
import { MapChart } from './map-chart';

/** The chart of a section. On its page, a tap on a point leads to the linked analysis, or else one level down. */
@Component({
  selector: 'widget-pivot-chart',
  imports: [ChartView, MapChart, TextPipe, WidgetFrame, WidgetSwitches],
  templateUrl: './widget-chart.html',
  styleUrl: './widget-chart.css',
})
export class WidgetChart {
  protected readonly parent = inject(WidgetParent);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly userUtils = inject(UserUtils);
  private readonly widgetDataService = inject(WidgetDataService);

  protected readonly config = computed<ChartConfig>(this.parent.config);
  protected readonly mode = computed(() => (this.parent.isPage() ? 'page' : 'card'));
  protected readonly isLandscape = computed(() => needsLandscape(this.parent.section()));
  protected readonly isMap = computed(() => kindOf(this.parent.section()) === 'map');

  private readonly mapCode = computed(() => (this.isMap() ? this.config().mapCode : undefined));
  protected readonly mapInfo = latest(this.mapCode, code =>
    code ? this.widgetDataService.mapInfo(code) : Promise.resolve(undefined),
  );

  private readonly options = computed<ChartOptions>(() => ({
    labels: this.parent.labels(),
    isPage: this.parent.isPage(),
    scale: this.parent.scale(),
    shapes: this.isMap() ? shapesOf(this.mapInfo.value()) : undefined,
    today: utcMidnight(today()),
    imagePath: address => this.userUtils.getImagePath(address),
  }));

  /** Nothing when the section is in no state to be drawn: the other cards must not suffer from it. */
  protected readonly drawing = computed(() => {
    const section = this.parent.section();
    try {
      if (!isMatrix(section)) return { chart: describeChart(section, this.options()), matrix: [] };
      return { matrix: describeMatrix(section, this.options()) };
    } catch (error) {
      console.error(error);
      return undefined;
    }
  });
  protected readonly chart = computed(() => this.drawing()?.chart);
  protected readonly matrix = computed(() => this.drawing()?.matrix.slice(0, this.parent.isPage() ? undefined : 1) ?? []);
  protected readonly noData = computed(() => {
    const drawing = this.drawing();
    return !!drawing && !(drawing.chart ? hasValues(drawing.chart) : drawing.matrix.length);
  });
  protected readonly height = computed(() =>
    chartAreaHeight(this.parent.section(), this.chart(), this.parent.isPage(), this.parent.hasDrilldown()),
  );
  protected readonly hasMore = computed(
    () => this.parent.isCard() && ((this.drawing()?.matrix.length ?? 0) > 1 || !!this.chart()?.isCut),
  );

  protected onChartClick(tapped: TappedPoint<ChartFilter[]>) {
    const { filters, drillTitle, linkedTitle } = selectionOf(tapped, this.parent.section().id);
    if (!filters.length) return;
    if (this.parent.hasLinkedAnalysis()) return this.parent.openLinkedAnalysis(filters, linkedTitle);

    const level = filters[0].dimension?.d_l_id;
    if (!level || !findNextLevel(this.parent.drillOrder(), level)) return;
    const mapCode = tapped.point['hc-key'];
    const drill = () => this.parent.drillToPage(filters, drillTitle, { mapCode, isLandscape: this.isLandscape() });
    void (mapCode ? this.hasMap(mapCode).then(has => (has ? drill() : undefined)) : drill());
  }

  /** An area without a map of its own leads nowhere. */
  private async hasMap(mapCode: string) {
    const answer = await this.reusableUtils.during(() =>
      firstValueFrom(this.widgetDataService.mapInfo(mapCode), { defaultValue: undefined }),
    );
    return !!shapesOf(answer);
  }
}
