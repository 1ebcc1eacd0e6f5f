import { Component, computed, input } from '@angular/core';
import { escapeTyped } from '@core/display/escape';
import { closer } from '@core/navigation/navigator';
import { unlessArrived } from '@core/server/failure';
import { CommentForm } from '@ui/forms/comment-form';
import type { CommentQuestion } from '@ui/forms/comment-question';
import { decider } from '../kit/decide';
import type { PerformanceReviewInfo, ReviewDecision } from '../review.records';

const roles = [
  ['USER', 'employee'],
  ['PRIMARY_SUPERVISOR', 'primarySupervisor'],
  ['SECONDARY_SUPERVISOR', 'secondarySupervisor'],
] as const;

/** How each decision is named, and what is said afterwards. */
const decisions = {
  verify: { heading: 'verifyComments', submit: 'verify', toast: 'reviewOfVerified' },
  publish: { heading: 'publishReview', submit: 'publish_to_employee', toast: 'reviewPublishedTo' },
  sendBack: { heading: 'sendBack', submit: 'sendBack', toast: 'reviewSentBackTo' },
};

interface DecisionParams {
  /** Verifies or publishes, or else sends back. */
  state: boolean;
  payload: ReviewDecision;
  scorecard: PerformanceReviewInfo;
  /** Whether it was taken although no answer came. */
  hasMovedOn(): Promise<boolean>;
  /** The employee gets the result with it. */
  publishes?: boolean;
  /** Whose review it is. */
  name?: string;
}

/** Takes the comment for verifying, publishing or sending back, and sends the decision. */
@Component({
  selector: 'performance-verify-comment',
  imports: [CommentForm],
  template: `<comment-form [question]="question()" (done)="closeWith('done')" (cancelled)="closeWith(false)" />`,
})
export class PerformanceVerifyComment {
  readonly params = input.required<DecisionParams>();
  readonly closeWith = closer<'done' | false>();

  private readonly decide = decider();

  protected readonly question = computed((): CommentQuestion => {
    const { state, scorecard, publishes, name } = this.params();
    const to = roles.flatMap(([key, role]) => (scorecard.reportingHierarchy?.[key] ?? []).map(person => ({ ...person, role })));
    const decision = !state ? 'sendBack' : publishes ? 'publish' : 'verify';
    return {
      ...decisions[decision],
      ...{ name, to: state ? undefined : to },
      placeholder: 'reviewComments',
      keptAs: `${decision} review ${scorecard.snapshotId}`,
      send: (text, rejectTo) => this.verifyOrReject(escapeTyped(text.trim()), rejectTo),
    };
  });

  private verifyOrReject(comments: string, rejectTo?: number) {
    const { state, payload, hasMovedOn } = this.params();
    const decision = { ...payload, comments, rejectTo };
    return this.decide(state, decision, { needsAnswer: true }).catch(unlessArrived(hasMovedOn));
  }
}
