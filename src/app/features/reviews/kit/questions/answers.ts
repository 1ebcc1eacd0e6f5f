import { computed, inject, signal } from '@angular/core';
import { today, utcMidnight } from '@core/dates/days';
import { ReusableUtils, Told } from '@core/messages/reusable-utils';
import { Session } from '@core/server/session';
import { isSame } from '@core/values/likeness';
import { PerformanceProvider } from '../../performance.provider';
import type { PerformanceReviewInfo, ReviewAnswers, ReviewQuestionSet } from '../../review.records';
import { partOf, readAgain } from '../review-parts';
import { readsAnswers, type Review, type Role } from '../review.rules';
import { answersOf, missingAnswer, noOption, savedAnswers, type Typed } from './questions.rules';

/** The review that they belong to. */
interface Whole {
  review(): PerformanceReviewInfo | undefined;
  /** As the questions ask about it: with the chosen period. */
  shown(): Review;
  role(): Role;
  isWanted(): boolean;
}

/** The questions of a review: what others have answered, and what the user does. */
export class Answers {
  private readonly performanceProvider = inject(PerformanceProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);

  readonly ownSet = partOf(
    () => this.of.review(),
    // A supervisor's decision names their answers, also where there was nothing to answer.
    () => this.of.role() === 'reviewer' || (this.of.isWanted() && !readsAnswers(this.of.role())),
    async review => {
      const set = await this.performanceProvider.getPerformanceReviewCommentsInfo(review);
      return set?.feedbackId || set?.questionsList?.length ? set : undefined;
    },
  );
  readonly reviewerSets = partOf(
    () => this.of.review(),
    () => this.of.isWanted() && this.of.role() !== 'employee',
    async review => (await this.performanceProvider.getPerformanceVerifyCommentsInfo(review)) || undefined,
  );

  /** Where the questions on this page come from. */
  readonly source = computed(() => (readsAnswers(this.of.role()) ? this.reviewerSets : this.ownSet));

  readonly typed = signal<Typed>({});
  /** The questions that the user answers. A verifier has some only where the server keeps a set open for them. */
  readonly mine = computed(() => {
    if (this.of.role() !== 'verifier') return this.ownSet.value();
    return this.reviewerSets
      .value()
      ?.find(set => set.isCommentEditable && isSame(set.reviewerId, this.session.employee()?.employeeId));
  });
  /** The user's answers as they are stored. */
  readonly saved = computed(() => this.mine() && savedAnswers(this.mine()!));

  constructor(private readonly of: Whole) {}

  reload() {
    for (const sets of [this.ownSet, this.reviewerSets]) void sets.reload();
  }

  missing() {
    return this.of.isWanted() ? missingAnswer(this.mine(), this.of.shown(), this.typed(), this.of.role()) : undefined;
  }

  /**
   * Gives the id of the stored answers, `null` where there are none to store, and fails when they were not stored. They go
   * out all at once, so what the user has typed is laid over what is stored now.
   */
  async save(isDraft = false): Promise<number | null> {
    if (!this.mine()) return null;
    await readAgain(this.source());
    const { reviewHistoryId } = this.of.review()!;
    // The questions can have gone meanwhile: then what was typed is not stored, and the user has to know.
    const set = this.mine();
    const id =
      set &&
      (await this.performanceProvider.submitPerformanceReviewComments(
        reviewHistoryId,
        set.feedbackId,
        this.answersTo(set, isDraft),
      ));
    if (id) return id;
    this.reusableUtils.showToastWithOk('couldNotSaveChanges');
    throw new Told('The answers were not stored');
  }

  async saveAsDraft() {
    const typed = this.typed();
    if (!(await this.save(true))) return;
    const { reload, failure } = this.source();
    await reload();
    // From now on it is the server's to say, unless somebody types on.
    if (!failure() && this.typed() === typed) this.typed.set({});
  }

  /** The user's answers as they are sent. */
  private answersTo(set: ReviewQuestionSet, isDraft: boolean): ReviewAnswers {
    const isOwnReview = this.of.role() === 'employee';
    // Left out, the option that was stored before would stand.
    const none = isDraft || isOwnReview ? null : noOption;
    return {
      responseAnswer: answersOf(set, this.of.shown(), this.typed(), none),
      subjectId: this.session.employee()?.employeeId,
      meetingDate: utcMidnight(today()),
      scorecardId: this.of.review()!.scorecardId,
      ...(isDraft && !isOwnReview && { overAllScoreStatus: 'Select' }),
      ...(!isDraft && isOwnReview && { feedbackId: set.feedbackId }),
    };
  }
}
