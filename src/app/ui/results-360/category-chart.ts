import { Component, computed, inject, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import type { ResultCategory } from '@core/records/feedback';
import { Texts, TextPipe } from '@core/texts/texts';
import { ChartView } from '../chart/chart-view';
import { getPolarGraphData } from '../chart/graph-config';

/** How colleagues of the own division and of others see somebody in one category. */
@Component({
  selector: 'category-chart',
  imports: [ChartView, TextPipe],
  host: { class: 'stack' },
  template: `
    <p class="halves small soft centred" dir="ltr">
      <span>{{ 'withinDivision' | t }}</span>
      <span>{{ 'externalDivision' | t }}</span>
    </p>
    <chart-view [description]="chartOptions()" [height]="height()" />
  `,
  styles: `
    .halves {
      display: grid;
      grid-template-columns: 1fr 1fr;
    }
    .halves :last-child {
      border-inline-start: 1px solid var(--line);
    }
  `,
})
export class CategoryChart {
  readonly category = input.required<ResultCategory>();
  readonly height = input<number>();

  private readonly texts = inject(Texts);

  protected readonly chartOptions = computed(() => {
    const { chartData, selfScore, selfScoreColor, categoryName, titles, maxScore } = this.category();
    const title = plainText(categoryName);
    const chart = getPolarGraphData('polar', chartData ?? [], selfScore, selfScoreColor, title, titles ?? [], maxScore);
    const [scores, ...own] = chart.series;
    // Clockwise from the top: the first half of them stands on the right, under the other divisions.
    const data = scores.data.map((point, index) => ({
      ...point,
      meaning: this.texts.t(2 * index + 1 < scores.data.length ? 'externalDivision' : 'withinDivision'),
    }));
    const name = this.texts.t('scorecardScore');
    const middle = own.map(series => ({
      ...series,
      data: series.data.map(point => ({ ...point, name: this.texts.t('epmRating') })),
    }));
    return { ...chart, series: [{ ...scores, data }, ...middle].map(series => ({ ...series, name })) };
  });
}
