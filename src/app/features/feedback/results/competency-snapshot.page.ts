import { Component, inject, input } from '@angular/core';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import type { Competency360, ResultCategory } from '@core/records/feedback';
import { Session } from '@core/server/session';
import { pageParts } from '@ui/page/page-parts';
import { CategoryScores } from '@ui/results-360/category-scores';
import { ResultHead } from '@ui/results-360/result-head';
import { fullScoreOf, hasFullScore } from '@ui/results-360/results.rules';

/** The published results of one program, category by category. */
@Component({
  selector: 'competency-snapshot-page',
  imports: [pageParts, CategoryScores, ResultHead],
  template: `
    <page-header [title]="'publishedScorecardReview' | tv" />
    <ion-content>
      <div class="page">
        <list-state text="noFeedbackResults" [state]="scorecard.state()" (retry)="scorecard.reload()" />
        @if (scorecard.value(); as result) {
          <section class="card flush">
            <result-head [result]="result" [formats]="['PDF']" />
            <category-scores [result]="result" [canOpen]="hasFullScore(result)" (open)="open(result, $event.category)" />
          </section>
        }
      </div>
    </ion-content>
  `,
})
export class CompetencySnapshotPage {
  readonly params = input.required<{ scorecard: Competency360; empId?: number } | { isPush: boolean; threadId: number }>();

  private readonly competencyProvider = inject(CompetencyProvider);
  private readonly navigator = inject(Navigator);
  private readonly session = inject(Session);

  protected readonly hasFullScore = hasFullScore;
  protected readonly scorecard = latest(this.params, async params =>
    'scorecard' in params
      ? params.scorecard
      : this.competencyProvider.ask('getCompetencySnapshotView', { text: '', isPush: true, threadId: params.threadId }),
  );

  protected open(result: Competency360, category: ResultCategory) {
    const params = this.params();
    const empId = 'scorecard' in params ? params.empId : this.session.employee()?.employeeId;
    void this.navigator.push('CompetencyInfoScorecardGraphMain', fullScoreOf(result, category, empId));
  }
}
