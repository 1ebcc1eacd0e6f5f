/*
 * Splits a section into single values and gives each to a widget-summary, with a tiny chart where
 * one applies. For a section of kind 'period' one computed result feeds both lists: its summary
 * the upper cards, its ranges the lower ones. Other sections get their cards from summary() and
 * have no ranges.
 */
import { Component, computed, inject } from '@angular/core';
import { tinyChart } from '../../charts/tiny-chart';
import { kindOf } from '../../data/section.rules';
import { renderPeriodWidget, summary } from '../../thumbnails/summary.rules';
import { WidgetParent } from '../widget-parent';
import { WidgetSummary } from './widget-summary';

/** A section of single values: a card for each measure and, for a period widget away from its dashboard, one for each range. */
@Component({
  selector: 'widget-summaries',
  imports: [WidgetSummary],
  template: `
    @if (hasSummary()) {
      @for (item of items(); track $index) {
        <widget-summary
          [class.period_Textwidget]="ranges().length"
          [data]="item.datum"
          [chart]="item.chart"
          [isNamed]="$count > 1"
        />
      } @empty {
        <widget-summary [data]="undefined" />
      }
    }
    @for (range of ranges(); track $index) {
      <widget-summary [data]="range.datum" [chart]="range.chart" [rangeName]="range.name" />
    }
  `,
})
export class WidgetSummaries {
  private readonly widget = inject(WidgetParent);

  /**
   * Undefined for every other kind, which items and ranges take as the sign that this is no period
   * widget. It depends on the filter's range too, so a change there renews both lists.
   */
  private readonly period = computed(() => {
    const section = this.widget.section();
    return kindOf(section) === 'period' ? renderPeriodWidget(section, this.widget.filter().range) : undefined;
  });

  protected readonly items = computed(() => {
    const [section, period, labels] = [this.widget.section(), this.period(), this.widget.labels()];
    const isText = !!period || section.chartType === 'text';
    // A period widget or a text section gets no chart here, whatever its cell holds.
    return (period?.summary ?? summary(section)).map(datum => ({
      datum,
      chart: isText ? undefined : tinyChart(section, datum.cell, { labels }),
    }));
  });

  protected readonly ranges = computed(() => {
    const period = this.period();
    // An empty list also makes hasSummary true, so the upper cards show whenever there are no
    // ranges.
    if (!period || this.widget.renderType() === 1) return [];
    const options = { labels: this.widget.labels(), type: 'column', max: period.max, range: period.range };
    // The ranges share one set of options and differ only in `compare`. A range without a datum
    // still gets its card, but no chart.
    return period.ranges.map(({ name, datum, compare }) => ({
      name,
      datum,
      chart: datum && tinyChart(this.widget.section(), datum.cell, { ...options, compare }),
    }));
  });

  /** In an analysis or an insight, a period widget that is set up as cards shows its ranges only. */
  protected readonly hasSummary = computed(
    () => !(this.ranges().length && !this.widget.isAlone() && this.widget.config().cardType),
  );
}
