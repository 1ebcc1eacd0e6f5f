import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { downloadOutline } from 'ionicons/icons';
import { variant } from '@core/config/build-config';
import { plainText } from '@core/display/display.rules';
import { escapeTyped } from '@core/display/escape';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { backToHub } from '@core/navigation/back-to-hub';
import { Navigator } from '@core/navigation/navigator';
import { todoTypes } from '@core/records/type-codes';
import { unlessArrived } from '@core/server/failure';
import type { KpiRow } from '@ui/kpi/kpi-list';
import { ScorecardOptions } from '@ui/kpi/scorecard-options';
import { SentBackNotice } from '@ui/kpi/sent-back-notice';
import { pageParts } from '@ui/page/page-parts';
import { Markup } from '@ui/text/markup';
import type { ActionName } from '../kit/actions.rules';
import { decider } from '../kit/decide';
import { missingCompetencyComment, missingSupComments } from '../kit/obstacles.rules';
import { countsOf, doneWith, programOf, type QueueParams, threadOf } from '../kit/queue.rules';
import { ReviewFrame } from '../kit/review-frame';
import { nameOf } from '../kit/review.rules';
import { ReviewStore } from '../kit/review.store';
import { PerformanceProvider } from '../performance.provider';
import type { ReviewKpi } from '../review.records';

addIcons({ downloadOutline });

/** Where a supervisor works through somebody's review and decides on it, and where HR looks it over. */
@Component({
  selector: 'performance-review-page',
  imports: [pageParts, Markup, ReviewFrame, ScorecardOptions, SentBackNotice],
  templateUrl: './performance-review.page.html',
})
export class PerformanceReviewPage {
  readonly params = input.required<QueueParams>();

  private readonly navigator = inject(Navigator);
  private readonly performanceProvider = inject(PerformanceProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly decide = decider();
  private readonly leave = backToHub(() => doneWith(this.params()));

  protected readonly store = new ReviewStore(
    computed(() => (this.params().threadGroupType === todoTypes.HR_VERIFY_SCORECARD_REVIEW ? 'hr' : 'reviewer')),
    this.params,
    params => this.performanceProvider.getPerformanceReviewInformation(threadOf(params)),
    { employeeId: () => this.params().emp?.employeeId },
  );
  protected readonly program = computed(() => programOf(this.params(), this.store.shown(), () => this.store.keepTyped()));
  /** The KPIs on which colleagues are to be asked, while they are being chosen. */
  protected readonly kpiIds = signal<number[] | undefined>(undefined);

  protected act(action: ActionName) {
    const actions: Partial<Record<ActionName, () => unknown>> = {
      next: () => this.store.passes(() => this.missingComments()) && this.store.step(1),
      save: () => this.store.saveAsDraft(),
      approve: () => this.moveNext(true),
      sendBack: () => this.moveNext(false),
      askReview: () => this.askReview(),
      cancel: () => this.kpiIds.set(undefined),
      chooseReviewer: () => this.selectReviewers(),
      pushToL1: () => this.pushToL1(),
    };
    return actions[action]?.();
  }

  protected async showKpi({ kpi, perspective: group }: KpiRow<ReviewKpi>) {
    const place = { scorecard: this.store.review()!, periodKey: this.store.period.key() };
    const params = { kpi, group, ...place, threadGroupType: this.params().threadGroupType };
    const saved = await this.navigator.openModal('performanceReviewKPIModal', params);
    if (saved) await this.store.reload(saved);
  }

  private missingComments() {
    return missingSupComments(this.store.shown(), variant('KVT'));
  }

  private missingForApproval() {
    const { store } = this;
    const { written, commentField } = store.competencies;
    return [
      ...this.missingComments(),
      missingCompetencyComment(store.shown(), written(), commentField()),
      store.answers.missing(),
    ];
  }

  private async moveNext(state: boolean) {
    const { store } = this;
    await store.complete(state && !!store.shown().isCommentsMandatoryForCompetency && !!store.competencies.commentField());
    const isAsked = store.segment() === 'comments';
    const isReady = store.passes(() => (state ? this.missingForApproval() : isAsked ? [store.answers.missing()] : []));
    if (!isReady) return;
    const scorecard = store.review()!;
    const name = plainText(this.params().emp?.displayName) || nameOf(scorecard, 'USER');
    const params = { state, scorecard, name, send: (comment: string) => this.submitReview(state, comment) };
    if (await this.navigator.openModal('PerformanceReviewDecisionModal', params)) await this.leave();
  }

  /** The answers first: the decision names them. */
  private async submitReview(state: boolean, comment: string): Promise<boolean> {
    const { snapshotId, scorecardId, reviewHistoryId } = this.store.review()!;
    await this.store.competencies.sendComments();
    const scorecardReviewId = await this.store.answers.save();
    const decision = {
      snapshotId,
      scorecardId,
      reviewHistoryId,
      threadId: threadOf(this.params()),
      scorecardReviewId,
      comments: escapeTyped(comment.trim()),
    };
    return this.decide(state, decision).catch(unlessArrived(this.store.hasMovedOn));
  }

  private askReview() {
    this.store.show('scorecard');
    this.kpiIds.set([]);
  }

  private async selectReviewers() {
    const kpiIds = this.kpiIds() ?? [];
    if (!kpiIds.length) return this.reusableUtils.showToast('chooseKpisForFeedback');
    await this.store.keepTyped();
    await this.navigator.push('SelectReviewers', { kpiIds, reviewHistoryId: this.store.review()!.reviewHistoryId });
  }

  private async pushToL1() {
    const { groupThId, subordinateInfo = [] } = this.params();
    await this.store.keepTyped();
    const params = { ...countsOf(subordinateInfo), groupThId: groupThId! };
    if (await this.navigator.openModal('PushToL1ReviewModal', params)) await this.leave();
  }
}
