/*
 * Shows employees their own review and takes them from entering actuals to handing it in. One
 * `ReviewStore`, made for the role `employee`, loads the review; the template, the computed values
 * and the checks read from it. The frame sends its events back here: `showKpi` opens a KPI and
 * reloads the store afterwards, while `act` steps on, saves a draft or starts `submit`. Stepping
 * on and submitting both have to get past `store.passes`. The page is left once the closing modal
 * answers `done`.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { backToHub } from '@core/navigation/back-to-hub';
import { Navigator } from '@core/navigation/navigator';
import type { HubTask } from '@core/records/hub';
import { isQualitative } from '@core/records/scorecard';
import { Session } from '@core/server/session';
import type { KpiListOptions, KpiRow } from '@ui/kpi/kpi-list';
import { ScorecardOptions } from '@ui/kpi/scorecard-options';
import { SentBackNotice } from '@ui/kpi/sent-back-notice';
import { pageParts } from '@ui/page/page-parts';
import { Markup } from '@ui/text/markup';
import type { ActionName } from '../kit/actions.rules';
import { missingActual, missingCompetencyComment, missingEvidence, missingOwnRating } from '../kit/obstacles.rules';
import { type FrameIds, ReviewFrame } from '../kit/review-frame';
import { ReviewStore } from '../kit/review.store';
import { PerformanceProvider } from '../performance.provider';
import type { ReviewKpi } from '../review.records';

/** Where employees look back on their own goals, before their supervisor does. */
@Component({
  selector: 'submit-scorecard-review-details',
  imports: [pageParts, Markup, ReviewFrame, ScorecardOptions, SentBackNotice],
  template: `
    @let review = store.review();
    <page-header titleId="submitReviewTitleHeader" [title]="'submitReviewTitle' | tv">
      @if (review) {
        <scorecard-options [scorecardId]="review.scorecardId" />
      }
    </page-header>
    <review-frame [store]="store" [listOptions]="listOptions()" [ids]="ids" (openKpi)="showKpi($event)" (act)="act($event)">
      @if (review && params().threadType === 'REJECT_SCORECARD_REVIEW') {
        <sent-back-notice
          heading="reviewNeedsAnotherLook"
          [by]="senderName()"
          [commentsId]="'submitscorecardReviewDetailsScorecardComments_' + review.scorecardId"
          ><span [markup]="review.comments"></span
        ></sent-back-notice>
      }
    </review-frame>
  `,
})
export class SubmitScorecardReviewDetails {
  readonly params = input.required<{ threadGroupId: number; threadType?: string; taskData?: HubTask; isPush?: boolean }>();

  private readonly navigator = inject(Navigator);
  private readonly performanceProvider = inject(PerformanceProvider);
  /**
   * Given as a function, because a required input has no value yet while the fields are set up.
   * The thread type goes along a second time under `type`.
   */
  private readonly leave = backToHub(() => ({ ...this.params(), type: this.params().threadType }));
  private readonly session = inject(Session);

  /**
   * The signal `params` itself is handed over, so it has to be declared above this field. Provider
   * and session are reached inside arrow functions, which read them at the time of the call.
   */
  protected readonly store = new ReviewStore(
    signal('employee'),
    this.params,
    ({ threadGroupId, isPush }) => this.performanceProvider.getSubmitScorecardInfo(threadGroupId, isPush),
    { employeeId: () => this.session.employee()?.employeeId },
  );
  protected readonly ids: FrameIds = {
    periodLabel: 'submitscorecardReviewDetailsLbl',
    period: 'submitscorecardReviewSelect',
    periodOption: ({ key }) => `submitscorecardReviewPeriod_${key}`,
  };
  /**
   * A page opened without `taskData` gives `undefined` here; the `{}` keeps the destructuring from
   * throwing. The display name of `subEmployee` goes before `createdBy`.
   */
  protected readonly senderName = computed(() => {
    const { subEmployee, reference } = this.params().taskData ?? {};
    return subEmployee?.displayName ?? reference?.createdBy;
  });
  /**
   * Qualitative programs switch the theme score off and leave the perspective score undefined; the
   * others ask for `from0` and don't set `themeScore` at all.
   */
  protected readonly listOptions = computed((): KpiListOptions<ReviewKpi> => ({
    ...(isQualitative(this.store.review())
      ? { perspectiveScore: undefined, themeScore: false }
      : { perspectiveScore: 'from0' }),
    headingIds: ({ id }) => ({ name: `submitscorecardReviewDetailsGroupName_${id}`, score: 'approveScoreCardGrpScore_' }),
    // Children get ids of their own kind: KPI 7 has the bar `submitscorecardReviewDetailsPerc_7`,
    // a child with `kpiId` 7 has `submitscorecardReviewDetailsGrpPerc_7`.
    ids: ({ kpi: { kpiId }, isChild }) => ({
      score: `submitscorecardReviewDetails${isChild ? 'Achivement' : 'CurrAvchivement'}_${kpiId}`,
      bar: `submitscorecardReviewDetails${isChild ? 'GrpPerc' : 'Perc'}_${kpiId}`,
    }),
  }));

  /**
   * Whatever is neither `next` nor `save` submits, so a new action needs its own branch before the
   * last line.
   */
  protected act(action: ActionName) {
    if (action === 'next') return this.nextTab();
    return action === 'save' ? this.store.saveAsDraft() : this.submit();
  }

  /**
   * Relies on a loaded review, as the `!` says. The modal is awaited first, so that the reload
   * fetches what was changed in it.
   */
  protected async showKpi({ kpi, perspective: group }: KpiRow<ReviewKpi>) {
    const place = { scorecard: this.store.review()!, periodKey: this.store.period.key() };
    const saved = await this.navigator.openModal('SubmitScorecardReviewDetailsKPIModal', { kpi, group, ...place });
    // Also without a save: the document of a system KPI is sent at once.
    await this.store.reload(saved);
  }

  private nextTab() {
    const { store } = this;
    // Gaps in the competencies hold the user up on the competency tab alone. From the KPI tab,
    // `next` asks for actuals and evidence, not for fields that come on a later tab.
    const hasSeenCompetencies = store.segment() === 'competency';
    const isReady = store.passes(() => [
      missingActual(store.shown()),
      ...(hasSeenCompetencies ? this.missingOnCompetencies() : []),
      ...missingEvidence(store.shown()),
    ]);
    if (isReady) store.step(1);
  }

  /**
   * Reads the store anew at each call. Call it inside the callback of `passes`, as both callers
   * do, or it reports on an older state.
   */
  private missingOnCompetencies() {
    const [review, ratings] = [this.store.shown(), this.store.competencies.written()];
    return [missingOwnRating(review, ratings), missingCompetencyComment(review, ratings, 'userComments')];
  }

  /**
   * The order matters: complete the store, check for gaps, then open the closing modal. A gap ends
   * the method before anything is sent from here.
   */
  private async submit() {
    const { store } = this;
    // Either flag is enough to make the argument of `complete` true; `!!` turns a missing flag
    // into `false`.
    const { isCommentsMandatoryForCompetency, selfReviewRequiredForCompetency } = store.shown();
    await store.complete(!!isCommentsMandatoryForCompetency || !!selfReviewRequiredForCompetency);
    // Stricter than `nextTab`: competencies are checked whichever tab is open, and unanswered
    // questions count as well.
    const isReady = store.passes(() => [
      missingActual(store.shown(), 'MEASURE_SCORE_MANDATARY'),
      ...missingEvidence(store.shown()),
      ...this.missingOnCompetencies(),
      store.answers.missing(),
    ]);
    if (!isReady) return;
    // Not run here but handed to the modal. The comments go out before the answers; if sending
    // them fails, the answers aren't saved.
    const first = async () => {
      await store.competencies.sendComments();
      await store.answers.save();
    };
    const params = { scorecard: store.review()!, first, hasMovedOn: store.hasMovedOn };
    // Any other result, such as a dismissed modal, keeps the user on the page with the review
    // still open.
    if ((await this.navigator.openModal('SubmitScorecardReviewComments', params)) === 'done') await this.leave();
  }
}
