import { Component, computed, inject, input, signal } from '@angular/core';
import { formatDay } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { leaver } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { HubTask } from '@core/records/hub';
import { todoTypes } from '@core/records/type-codes';
import { Session } from '@core/server/session';
import { inARow } from '@core/texts/language';
import { Drafts } from '@ui/forms/drafts';
import { pageParts } from '@ui/page/page-parts';
import { PersonAvatar } from '@ui/people/person-avatar';
import { PersonRow } from '@ui/people/person-row';
import { AnswerCards } from '../answers/answer-cards';
import { CommentCard, FilesCard, RatingCard } from '../answers/answer-parts';
import { cardsToReview, fieldsOf, needsRating } from '../answers/answers.rules';
import { CheckInProvider } from '../check-in.provider';
import type { CheckInReviewOwner } from '../check-in.records';
import { CommentBox } from '../comment-box';
import { UsefulnessCard } from '../usefulness/usefulness-card';
import { notRated } from '../usefulness/usefulness.rules';
import { askedInReview, missingInReview, periodOf, type Review, reviewSubmission } from './review.rules';

/** One check-in to read, and to accept or send back. A page, whatever its name says. */
@Component({
  selector: 'team-check-in-modal',
  imports: [pageParts, AnswerCards, CommentBox, CommentCard, FilesCard, PersonAvatar, PersonRow, RatingCard, UsefulnessCard],
  templateUrl: './team-check-in.page.html',
  styles: '.own-words { align-items: flex-start; }',
})
export class TeamcheckInModal {
  readonly params = input.required<{ owner: CheckInReviewOwner; checkInDetails: CheckInReviewOwner[]; task?: HubTask }>();

  private readonly checkInProvider = inject(CheckInProvider);
  private readonly leave = leaver();
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly inARow = inARow;
  protected readonly needsRating = needsRating;
  protected readonly user = inject(Session).employee;
  protected readonly owner = computed(() => this.params().owner);
  protected readonly byEmployee = computed(() => this.params().task?.type === todoTypes.CHECKINS_REVIEW_BY_EMP);
  protected readonly asks = computed(() => askedInReview(this.owner(), this.byEmployee()));
  protected readonly cards = computed(() =>
    cardsToReview(this.owner().customFormDataWithDetails, this.owner().checkInDetailsData),
  );
  protected readonly questionCount = computed(() => fieldsOf(this.owner().customFormData).length);
  protected readonly day = computed(() => formatDay(this.owner().responseDate, 'MMM DD YYYY'));
  protected readonly locationName = computed(() => this.owner().location?.split('|')[0] || 'NIL');

  protected readonly checkInsReviews = latest(
    this.owner,
    async ({ threadId }) => (threadId ? this.reusableUtils.told(this.checkInProvider.getReviewComments(threadId)) : null),
    returns(),
  );
  protected readonly period = computed(() => periodOf(this.checkInsReviews.value() ?? undefined));

  protected readonly review = signal<Review>({ comments: '', ratings: null, usefulness: notRated });

  /** Gaps show from the first try to send on. */
  private readonly tried = signal(false);
  private readonly missing = computed(() => missingInReview(this.owner(), this.review(), this.byEmployee()));
  protected readonly problems = computed(() => (this.tried() ? this.missing() : {}));

  constructor() {
    inject(Drafts).keep(() => `check-in review ${this.owner().checkinsId}`, this.review);
  }

  protected change(change: Partial<Review>) {
    this.review.update(review => ({ ...review, ...change }));
  }

  protected async provideFeedback(reject: boolean) {
    const { checkInDetails, task } = this.params();
    this.tried.set(true);
    const [gap] = Object.values(this.missing());
    if (gap) return this.reusableUtils.showToastWithOk(gap.text);

    const submission = reviewSubmission(this.owner(), this.review(), { byEmployee: this.byEmployee(), reject });
    const send = () => this.checkInProvider.submitReview(submission, task?.threadGroupId);
    const refused = () => void this.reusableUtils.alert('error!', 'serverError');
    const way = checkInDetails.length === 1 ? ({ to: 'first' } as const) : {};
    await this.leave.after(send, { tellHub: true, refused }, way);
  }
}
