import { Component, computed, input, linkedSignal } from '@angular/core';
import { PlainPipe } from '@core/display/plain-pipe';
import { ColonPipe, TextPipe, VariantTextPipe } from '@core/texts/texts';
import { ListState } from '@ui/lists/list-state';
import { PersonAvatar } from '@ui/people/person-avatar';
import type { ReviewQuestionSet } from '../../review.records';
import { isTemplate, readsAnswers } from '../review.rules';
import type { ReviewStore } from '../review.store';
import { QuestionSet } from './question-set';

/** The user's own questions and the answers of the others, one person at a time. */
@Component({
  selector: 'review-questions',
  imports: [ColonPipe, ListState, PersonAvatar, PlainPipe, QuestionSet, TextPipe, VariantTextPipe],
  host: { class: 'stack' },
  templateUrl: './review-questions.html',
  styles: `
    .strip {
      overflow-x: auto;
      scrollbar-width: none;
    }
    .strip button {
      flex: none;
      gap: calc(2 * var(--step));
      padding: var(--step) calc(3 * var(--step));
      padding-inline-start: var(--step);
      border: 1px solid var(--line);
      border-radius: 24px;
      background: var(--surface);
      color: var(--text-soft);
    }
    .strip [aria-selected='true'] {
      border-color: var(--accent);
      color: var(--accent-strong);
      font-weight: 700;
    }
  `,
})
export class ReviewQuestions {
  readonly store = input.required<ReviewStore>();

  /** By place. A missing answer brings the user's own questions back, which are the first. */
  protected readonly chosen = linkedSignal({ source: () => this.store().obstacle(), computation: () => 0 });
  protected readonly isReading = computed(() => readsAnswers(this.store().role()));
  protected readonly isShort = computed(() => isTemplate(this.store().shown(), 'KVT_PARENT'));

  /** The user's own, and behind them what was answered before: supervisors read that in one template only. */
  protected readonly sets = computed(() => {
    const store = this.store();
    const others = store.answers.reviewerSets.value() ?? [];
    if (this.isReading()) return others;
    const own = store.answers.ownSet.value();
    const seesOthers = store.role() !== 'employee' && isTemplate(store.shown(), 'VESMONT_REVIEW_TEMPLATE');
    return own ? [own, ...(seesOthers ? others.filter(set => !set.isCommentEditable) : [])] : [];
  });
  protected readonly set = computed(() => this.sets().at(this.chosen()));

  protected personOf({ reviewerName, reviewerImageUrl }: ReviewQuestionSet) {
    return { displayName: reviewerName, imageUrl: reviewerImageUrl };
  }
}
