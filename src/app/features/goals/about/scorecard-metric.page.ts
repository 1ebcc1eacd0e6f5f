import { Component, computed, inject, input } from '@angular/core';
import { latest } from '@core/lists/latest';
import { Texts } from '@core/texts/texts';
import type { ChartDescription } from '@ui/chart/chart-description';
import { ChartView } from '@ui/chart/chart-view';
import { pageParts } from '@ui/page/page-parts';
import { FigurePipe } from '@ui/text/figure';
import { GoalSettingProvider } from '../goal-setting.provider';

/** How many KPIs each perspective of a scorecard has, and how it scores. */
@Component({
  selector: 'ScorecardMetric',
  imports: [pageParts, ChartView, FigurePipe],
  templateUrl: './scorecard-metric.page.html',
  styles: `
    table {
      width: 100%;
      border-collapse: collapse;
    }
    th,
    td {
      padding: calc(3 * var(--step)) calc(4 * var(--step));
      text-align: var(--end);
    }
    tr > :first-child {
      text-align: var(--start);
    }
    td {
      border-top: 1px solid var(--line);
    }
  `,
})
export class ScorecardMetricPage {
  readonly params = input.required<{ scorecardId: number }>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly texts = inject(Texts);

  protected readonly metric = latest(
    this.params,
    async ({ scorecardId }) => (await this.goalSettingProvider.getScorecardMetric(scorecardId))?.data,
  );

  protected readonly chart = computed((): ChartDescription => {
    const entries = this.metric.value() ?? [];
    return {
      chart: { type: 'column', height: 300 },
      xAxis: { categories: entries.map(({ name }) => name), line: { color: '#ccc', width: 2 } },
      yAxis: [{ title: this.texts.t('chartValues'), min: 0 }],
      series: [
        { name: this.texts.tv('noOfKPI'), data: entries.map(({ noOfKpis: y }) => ({ y, label: String(y ?? '') })) },
        {
          name: this.texts.t('scorecardScore'),
          type: 'spline',
          color: '#252525',
          data: entries.map(({ score: y }) => ({ y })),
        },
      ],
    };
  });
}
