import { Component, computed, inject, input } from '@angular/core';
import { formatDay } from '@core/dates/days';
import { latest } from '@core/lists/latest';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import { AnswerCards } from '../answers/answer-cards';
import { CommentCard, FilesCard, RatingCard } from '../answers/answer-parts';
import { fieldsOf, publishedCards } from '../answers/answers.rules';
import { CheckInProvider } from '../check-in.provider';
import { UsefulnessCard } from '../usefulness/usefulness-card';
import { readUsefulness } from '../usefulness/usefulness.rules';

/** A published check-in. */
@Component({
  selector: 'check-in-info-details',
  imports: [pageParts, AnswerCards, CommentCard, FilesCard, PersonRow, RatingCard, UsefulnessCard],
  templateUrl: './check-in-info-details.page.html',
})
export class CheckInInfoDetails {
  readonly params = input.required<{ checkinsId?: number }>();

  private readonly checkInProvider = inject(CheckInProvider);

  protected readonly checkInDetails = latest(this.params, ({ checkinsId }) => this.checkInProvider.getPublished(checkinsId));
  private readonly template = computed(() => this.checkInDetails.value()?.customFormDataWithDetails);
  protected readonly cards = computed(() => publishedCards(this.template()));
  protected readonly questionCount = computed(() => fieldsOf(this.template()).length);
  protected readonly day = computed(() => formatDay(this.checkInDetails.value()?.responseDate));
  protected readonly usefulness = computed(() => {
    const checkIn = this.checkInDetails.value();
    const isShown = checkIn?.isFeedbackQstForSubEnabled && checkIn.canViewFeedbackRatingAndResponse;
    return isShown && (checkIn.feedbackStarRating ?? null) !== null ? readUsefulness(checkIn) : undefined;
  });
}
