import { Component, computed, inject, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { escapeTyped } from '@core/display/escape';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer } from '@core/navigation/navigator';
import { unlessArrived } from '@core/server/failure';
import { Texts } from '@core/texts/texts';
import { CommentForm } from '@ui/forms/comment-form';
import type { CommentQuestion } from '@ui/forms/comment-question';
import { nameOf } from '../kit/review.rules';
import { PerformanceProvider } from '../performance.provider';
import type { PerformanceReviewInfo } from '../review.records';

const missing = 'Please enter comments';

interface ClosingParams {
  scorecard: PerformanceReviewInfo;
  /** Sends what the review still waits for: nothing of it goes out before the employee submits. */
  first(): Promise<void>;
  /** Whether it was submitted although no answer came. */
  hasMovedOn(): Promise<boolean>;
}

/** The last word of a self-review, which submits it. */
@Component({
  selector: 'submit-scorecard-review-comments',
  imports: [CommentForm],
  template: `<comment-form [question]="question()" (done)="closeWith('done')" (cancelled)="closeWith()" />`,
})
export class SubmitScorecardReviewComments {
  readonly params = input.required<ClosingParams>();
  readonly closeWith = closer<'done'>();

  private readonly performanceProvider = inject(PerformanceProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);

  protected readonly question = computed((): CommentQuestion => {
    const { scorecard } = this.params();
    const name = nameOf(scorecard, 'PRIMARY_SUPERVISOR');
    return {
      heading: scorecard.isFinal ? 'performanceReviewFinal' : 'submitReviews',
      note: 'submitReviewsDesc',
      placeholder: 'reviewComments',
      keptAs: `last word of review ${scorecard.snapshotId}`,
      check: text => (plainText(text) ? undefined : missing),
      send: text => this.submitReview(text),
      toast: name ? 'reviewSentTo' : 'selfReviewSubmitted',
      name,
      ids: { heading: 'submitReviewCommntHeader' },
    };
  });

  private async submitReview(comment: string): Promise<boolean> {
    const { scorecard, first, hasMovedOn } = this.params();
    await first();
    const comments = escapeTyped(comment.trim());
    const { scorecardId, snapshotId } = scorecard;
    const outcome = await this.performanceProvider
      .submitReviewComments(scorecardId, snapshotId, comments)
      .catch(unlessArrived(hasMovedOn));
    if (outcome === true || outcome?.success) return true;
    const refusal = outcome?.message ? 'KPI_COMMENTS_MANDATORY' : 'couldNotSaveChanges';
    this.reusableUtils.showToastWithOk(this.texts.tv(refusal));
    return false;
  }
}
