import { Component, computed, inject, input, signal } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { latest } from '@core/lists/latest';
import { backToHub } from '@core/navigation/back-to-hub';
import { Navigator } from '@core/navigation/navigator';
import { todoTypes } from '@core/records/type-codes';
import { unlessArrived } from '@core/server/failure';
import type { KpiRow } from '@ui/kpi/kpi-list';
import { ScorecardOptions } from '@ui/kpi/scorecard-options';
import { pageParts } from '@ui/page/page-parts';
import type { ActionName } from '../kit/actions.rules';
import { decider } from '../kit/decide';
import { missingVerifierComments } from '../kit/obstacles.rules';
import { doneWith, programOf, type QueueParams, threadOf } from '../kit/queue.rules';
import { ReviewFrame } from '../kit/review-frame';
import { ReviewStore } from '../kit/review.store';
import { PerformanceProvider } from '../performance.provider';
import type { ReviewKpi } from '../review.records';

/** A review behind the supervisor: to be verified, published, or acknowledged by the employee. */
@Component({
  selector: 'performance-verify-page',
  imports: [pageParts, ReviewFrame, ScorecardOptions],
  template: `
    @let review = store.review();
    <page-header [title]="'verifyReviewCardHeadingTitle' | tv">
      @if (review && params().subordinateInfo) {
        <scorecard-options [scorecardId]="review.scorecardId" [program]="program()" />
      }
    </page-header>
    <review-frame
      [store]="store"
      [whose]="params().emp?.displayName"
      [situation]="situation()"
      (openKpi)="showKpi($event)"
      (act)="act($event)"
    />
  `,
})
export class PerformanceVerifyPage {
  readonly params = input.required<QueueParams>();

  private readonly navigator = inject(Navigator);
  private readonly performanceProvider = inject(PerformanceProvider);
  private readonly decide = decider();
  private readonly leave = backToHub(() => doneWith(this.params()));

  protected readonly store = new ReviewStore(
    signal('verifier'),
    this.params,
    params => this.performanceProvider.getPerformanceReviewInformation(threadOf(params)),
    { employeeId: () => this.params().emp?.employeeId },
  );
  private readonly satisfaction = latest(
    () => this.store.review()?.scorecardId,
    async id => (id ? this.performanceProvider.getAppraisalSatisfactionFeedbackInfo(id) : undefined),
  );
  protected readonly program = computed(() => programOf(this.params(), this.store.shown(), () => this.store.keepTyped()));
  protected readonly situation = computed(() => {
    const { comment, satisfactionRating } = this.satisfaction.value() ?? {};
    return { type: this.params().threadGroupType, hasSatisfaction: !!comment && !!satisfactionRating };
  });

  protected act(action: ActionName) {
    const actions: Partial<Record<ActionName, () => unknown>> = {
      next: () => this.nextTab(),
      approve: () => this.moveNext(true),
      sendBack: () => this.moveNext(false),
      acknowledge: () => this.leave.after(() => this.acknowledge(), { toast: 'ownReviewAcknowledged' }),
      satisfaction: () =>
        this.navigator.openModal('AppraisalSatisfactionModal', { appraisalSatisfactionData: this.satisfaction.value()! }),
    };
    return actions[action]?.();
  }

  protected async showKpi({ kpi, perspective: group }: KpiRow<ReviewKpi>) {
    const place = { scorecard: this.store.review()!, periodKey: this.store.period.key() };
    const params = { kpi, group, ...place, threadGroupType: this.params().threadGroupType };
    const saved = await this.navigator.openModal('PerformanceVerifyKPIModal', params);
    if (saved) await this.store.reload(saved);
  }

  private hasComments() {
    return this.store.passes(() => [missingVerifierComments(this.store.shown(), this.params().threadGroupType)]);
  }

  private nextTab() {
    const isChecked = this.store.segment() === 'scorecard' && this.store.segments().includes('competency');
    if (!isChecked || this.hasComments()) this.store.step(1);
  }

  private async moveNext(state: boolean) {
    if (this.store.segment() !== 'scorecard' && !this.hasComments()) return;
    // A draft that fails has been told of, and does not hold the decision up.
    if (state && this.store.answers.mine()) await this.store.saveAsDraft().catch(() => undefined);
    const { emp, threadGroupType } = this.params();
    const params = {
      ...{ state, payload: this.decision(), scorecard: this.store.review()!, hasMovedOn: this.store.hasMovedOn },
      publishes: threadGroupType === todoTypes.THIRD_LEVEL_APPROVAL_SCORECARD_REVIEW,
      name: plainText(emp?.displayName),
    };
    if ((await this.navigator.openModal('PerformanceVerifyComment', params)) === 'done') await this.leave();
  }

  private acknowledge() {
    return this.decide(true, this.decision()).catch(unlessArrived(this.store.hasMovedOn));
  }

  private decision() {
    const { snapshotId, scorecardId, reviewHistoryId } = this.store.review()!;
    return { snapshotId, scorecardId, reviewHistoryId, scorecardReviewId: null };
  }
}
