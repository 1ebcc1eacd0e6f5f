import { Component, computed, input, model } from '@angular/core';
import { PlainPipe } from '@core/display/plain-pipe';
import { variant } from '@core/config/build-config';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import { FigurePipe } from '@ui/text/figure';
import { Markup } from '@ui/text/markup';
import type { ReviewQuestion, ReviewQuestionSet } from '../../review.records';
import type { Lacks } from '../obstacles.rules';
import type { Review } from '../review.rules';
import {
  type Answer,
  answerTo,
  isMandatory,
  noOption,
  type Place,
  questionElement,
  questionRows,
  type Typed,
} from './questions.rules';

/** One person's questions, a card for each category. Without `typed` the answers are only read. */
@Component({
  selector: 'question-set',
  imports: [FigurePipe, Markup, PlainPipe, TextPipe, VariantTextPipe],
  host: { class: 'stack' },
  templateUrl: './question-set.html',
})
export class QuestionSet {
  readonly set = input.required<ReviewQuestionSet>();
  readonly review = input.required<Review>();
  readonly place = input.required<Place>();
  readonly typed = model<Typed>();
  readonly lacks = input<Lacks>({});

  protected readonly noOption = noOption;
  protected readonly categories = computed(() =>
    questionRows(this.set(), this.review(), this.place()).filter(rows => rows.length),
  );

  protected shown(question: ReviewQuestion) {
    const [typed, place] = [this.typed(), this.place()];
    const { comments, optionId } = answerTo(question, typed ?? {});
    const options = question.questionOptionCat?.questionOption ?? [];
    return {
      id: questionElement(question),
      isMarked: !!typed && isMandatory(question, this.review(), place) && !(place === 'employee' && variant('KVT')),
      comments: comments ?? '',
      options,
      chosen: options.find(({ id }) => isSame(id, optionId)),
      scores: Object.entries(question.normalisedScore ?? {}),
    };
  }

  protected answer(question: ReviewQuestion, change: Answer) {
    this.typed.update(typed => ({ ...typed, [question.id]: { ...answerTo(question, typed), ...change } }));
  }

  /** The first entry of the list is "Select". */
  protected choose(question: ReviewQuestion, index: number) {
    this.answer(question, { optionId: question.questionOptionCat?.questionOption?.[index - 1]?.id ?? noOption });
  }
}
