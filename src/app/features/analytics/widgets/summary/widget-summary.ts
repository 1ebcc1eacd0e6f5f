/*
 * Prepares the figure, unit, colours, trend and summary text of one measure for its card. The
 * values come from the datum passed in, while the switches for trend and summary text come from
 * the config of the surrounding WidgetParent. The methods take the datum as an argument because
 * `data` may be undefined and they cannot work without one.
 */
import { Component, computed, inject, input } from '@angular/core';
import { trendForeColor } from '@core/display/colors';
import { Texts } from '@core/texts/texts';
import type { ChartDescription } from '@ui/chart/chart-description';
import { ChartView } from '@ui/chart/chart-view';
import { autoFormat, getActualsWithUomPos, isUomApart, toNumber } from '../../numbers.rules';
import { getGridColorInfo } from '../../thumbnails/measures.rules';
import { fillIn, type SummaryDatum, summaryLine } from '../../thumbnails/summary.rules';
import { WidgetFrame } from '../frame/widget-frame';
import { TrendArrow } from '../table/trend-arrow';
import { WidgetParent } from '../widget-parent';

/** One measure on a card of its own: as a large figure with its trend, or as a small chart. */
@Component({
  selector: 'widget-summary',
  imports: [ChartView, TrendArrow, WidgetFrame],
  templateUrl: './widget-summary.html',
  styleUrl: './widget-summary.css',
})
export class WidgetSummary {
  readonly data = input.required<SummaryDatum | undefined>();
  readonly chart = input<ChartDescription>();
  /** Of a range of a period widget. */
  readonly rangeName = input<string>();
  /** One of several, which the title alone does not tell apart. */
  readonly isNamed = input(false);

  protected readonly widget = inject(WidgetParent);
  private readonly texts = inject(Texts);

  /**
   * Colours belong to the figure, so a card with a chart gets none. A style without a forecolor is
   * dropped whole, and its other members then have no effect.
   */
  protected readonly colors = computed(() => {
    const datum = this.data();
    const style = datum && !this.chart() ? getGridColorInfo(datum.measure.settings, datum.value) : undefined;
    return style?.forecolor ? style : undefined;
  });
  protected readonly isLandscape = computed(() => !!this.widget.config().isTimeSeries);

  protected readonly trendForeColor = trendForeColor;

  protected figure(datum: SummaryDatum): string {
    const { formatString, uomConfig, uom } = datum.measure;
    // A ready text wins; the actual is formatted only when that text is empty.
    const text = datum.value.text || autoFormat(datum.value.actual, formatString);
    // When unit() gives a unit to stand apart, the text goes out without it, as it would otherwise
    // appear twice. In the other cases getActualsWithUomPos gets the text together with the unit
    // and its settings.
    return this.unit(datum) ? text : getActualsWithUomPos(text, uomConfig, uom);
  }

  protected unit({ measure: { uomConfig, uom } }: SummaryDatum): string | undefined {
    // Only an explicit false switches the unit off; a missing `enable` counts as on.
    return isUomApart(uomConfig) && uomConfig?.enable !== false ? uom : undefined;
  }

  protected hasTrend({ value }: SummaryDatum): boolean {
    // Here a missing setting counts as off, and a trend that is no number gives no arrow either.
    return !!this.widget.config().trend?.enable && toNumber(value.trend) !== undefined;
  }

  protected getSummary(datum: SummaryDatum): string[] {
    const { summary } = this.widget.config().chart_summary ?? {};
    // A summary text from the config is filled in and stands as the only line. If it is empty or
    // missing, the lines are made from the datum, with their words looked up through the callback.
    return summary ? [fillIn(summary, datum.value, datum.measure)] : summaryLine(datum, key => this.texts.t(key));
  }
}
