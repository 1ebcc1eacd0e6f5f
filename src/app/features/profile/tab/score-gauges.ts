import { Component, computed, inject, input } from '@angular/core';
import { EMPTY } from 'rxjs';
import { ProfileProvider } from '@core/clients/profile.provider';
import { ownGauge, shownScores, teamGauge } from '@core/clients/profile.rules';
import { latest } from '@core/lists/latest';
import { TextPipe } from '@core/texts/texts';
import { ChartView } from '@ui/chart/chart-view';
import { getProgressChart } from '@ui/chart/graph-config';

/** Somebody's score and their team's, as small gauges. */
@Component({
  selector: 'score-gauges',
  imports: [ChartView, TextPipe],
  host: { class: 'card line', '[hidden]': '!gauges().length' },
  template: `
    @for (gauge of gauges(); track gauge.caption) {
      <figure class="grow centred">
        <chart-view [description]="gauge.chart" />
        <figcaption class="small soft">{{ gauge.caption | t }}</figcaption>
      </figure>
    }
  `,
})
export class ScoreGauges {
  readonly empId = input<number>();
  readonly isSubordinate = input(false);
  /** Another value reads the scores again. */
  readonly round = input<unknown>();

  private readonly profileProvider = inject(ProfileProvider);

  private readonly scores = latest(
    this.empId,
    id => (id ? this.profileProvider.getScores(this.isSubordinate() ? id : undefined) : EMPTY),
    this.round,
  );
  protected readonly gauges = computed(() => {
    const scores = shownScores(this.scores.value());
    if (!scores) return [];
    const own = this.isSubordinate() ? 'overallScore' : scores.ratingLabel ? 'myRating' : 'myScore';
    return Object.entries({ [own]: ownGauge(scores), teamScore: teamGauge(scores) }).flatMap(([caption, gauge]) =>
      gauge ? { caption, chart: getProgressChart(gauge) } : [],
    );
  });
}
