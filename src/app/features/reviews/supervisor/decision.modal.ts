import { Component, computed, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { CommentForm } from '@ui/forms/comment-form';
import type { CommentQuestion } from '@ui/forms/comment-question';
import type { PerformanceReviewInfo } from '../review.records';

interface DecisionParams {
  /** Approves, or else sends back. */
  state: boolean;
  scorecard: PerformanceReviewInfo;
  /** Whose review it is. */
  name: string;
  /** Gives whether the server has it. Until then the modal stays, with its comment. */
  send(comment: string): Promise<boolean>;
}

/** The comment that goes with a supervisor's decision on a review. */
@Component({
  selector: 'performance-review-decision-modal',
  imports: [CommentForm],
  template: '<comment-form [question]="question()" (done)="closeWith(true)" (cancelled)="closeWith()" />',
})
export class PerformanceReviewDecisionModal {
  readonly params = input.required<DecisionParams>();
  readonly closeWith = closer<true>();

  protected readonly question = computed((): CommentQuestion => {
    const { state, scorecard, name, send } = this.params();
    const approval = scorecard.isFinal ? 'performanceReviewFinalYearTitle' : 'performanceReviewMidYearTitle';
    return {
      heading: state ? approval : 'sendBackReview',
      note: state ? 'approveGoalsDesc' : 'sendBackReviewNote',
      placeholder: 'reviewComments',
      keptAs: `${state ? 'approval' : 'return'} of review ${scorecard.snapshotId}`,
      submit: 'okSubmit',
      send,
      toast: state ? 'reviewOfApproved' : 'reviewSentBackTo',
      name,
      ids: {
        heading: 'perfReviewComentsHeader',
        submit: state ? 'approveScorecardReviewApproveBttn' : 'approveScorecardModalSaveBtn',
      },
    };
  });
}
