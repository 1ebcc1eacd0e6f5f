import { Component, computed, inject, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { escapeTyped } from '@core/display/escape';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer } from '@core/navigation/navigator';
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
  verify: { heading: 'verifyComments', submit: 'verify', outcome: 'reviewOfVerified' },
  publish: { heading: 'publishReview', submit: 'publish_to_employee', outcome: 'reviewPublishedTo' },
  sendBack: { heading: 'sendBack', submit: 'sendBack', outcome: 'reviewSentBackTo' },
};

interface DecisionParams {
  /** Verifies or publishes, or else sends back. */
  state: boolean;
  payload: ReviewDecision;
  scorecard: PerformanceReviewInfo;
  /** The employee gets the result with it. */
  publishes?: boolean;
  /** Whose review it is. */
  name?: string;
}

/** Takes the comment for verifying, publishing or sending back, and sends the decision. */
@Component({
  selector: 'performance-verify-comment',
  imports: [CommentForm],
  template: `<comment-form [question]="question()" (done)="finish($event.to)" (cancelled)="closeWith(false)" />`,
})
export class PerformanceVerifyComment {
  readonly params = input.required<DecisionParams>();
  readonly closeWith = closer<'done' | false>();

  private readonly reusableUtils = inject(ReusableUtils);
  private readonly decide = decider();

  private readonly decision = computed(() => {
    const { state, publishes } = this.params();
    return decisions[!state ? 'sendBack' : publishes ? 'publish' : 'verify'];
  });

  protected readonly question = computed((): CommentQuestion => {
    const { state, scorecard } = this.params();
    const { heading, submit } = this.decision();
    const to = roles.flatMap(([key, role]) => (scorecard.reportingHierarchy?.[key] ?? []).map(person => ({ ...person, role })));
    return {
      ...{ heading, submit, to: state ? undefined : to },
      placeholder: 'reviewComments',
      send: (text, rejectTo) => this.verifyOrReject(escapeTyped(text.trim()), rejectTo),
    };
  });

  protected finish(to?: number) {
    const recipient = this.question().to?.find(({ id }) => id === to);
    const name = plainText(recipient?.displayName) || this.params().name;
    this.reusableUtils.showToast(this.decision().outcome, { name });
    return this.closeWith('done');
  }

  private verifyOrReject(comments: string, rejectTo?: number) {
    const { state, payload } = this.params();
    return this.decide(state, { ...payload, comments, rejectTo }, { needsAnswer: true });
  }
}
