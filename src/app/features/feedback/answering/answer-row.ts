import { Component, computed, input, output } from '@angular/core';
import { edition } from '@core/config/build-config';
import { plainText } from '@core/display/display.rules';
import type { FeedbackAnswer, FeedbackQuestion } from '@core/records/feedback';
import type { Person } from '@core/records/people';
import { ColonPipe, TextPipe } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import { StepScale } from '@ui/forms/step-scale';
import { TextInput } from '@ui/forms/text-input';
import { StarBar } from '@ui/lists/star-bar';
import { FigurePipe } from '@ui/text/figure';
import {
  type AnswerChange,
  bandOf,
  hasBadScore,
  lacksOption,
  lacksReason,
  markedNotApplicable,
  notApplicableOf,
  scored,
  stepsOf,
  written,
} from './answers.rules';
import { RangeScore } from './range-score';

/** The answer to one question about one colleague. */
@Component({
  selector: 'answer-row',
  imports: [ColonPipe, FigurePipe, RangeScore, StarBar, StepScale, TextInput, TextPipe],
  host: { class: 'stack', role: 'group', '[attr.aria-label]': 'name()' },
  templateUrl: './answer-row.html',
  styleUrl: './answer-row.css',
})
export class AnswerRow {
  readonly question = input.required<FeedbackQuestion>();
  readonly answer = input.required<FeedbackAnswer>();
  readonly colleague = input.required<Person>();
  readonly readOnly = input(false);
  /** The user has tried to go on. */
  readonly showsGaps = input(false);
  readonly answerChange = output<AnswerChange>();

  protected readonly hasSecondLine = !edition('PYLON', 'PYLON_UAE');
  protected readonly name = computed(() => plainText(this.colleague().displayName));
  protected readonly type = computed(() => this.question().type);
  protected readonly options = computed(() => stepsOf(this.question()));
  protected readonly steps = computed(() => this.options().map(({ option }) => ({ label: option })));
  protected readonly notApplicable = computed(() => notApplicableOf(this.question()));
  protected readonly place = computed(() => this.options().findIndex(({ id }) => isSame(id, this.answer().questionOptionId)));
  protected readonly band = computed(() => bandOf(this.question(), this.answer().marks));
  protected readonly lacksOption = computed(
    () => this.showsGaps() && lacksOption(this.answer(), this.question()) && !hasBadScore(this.answer(), this.question()),
  );
  protected readonly lacksReason = computed(() => this.showsGaps() && lacksReason(this.answer()));
  /** A reason that has to be given needs a field, with a label or without. */
  protected readonly textLabel = computed(() => {
    const needsText = this.type() === 'OPEN_ENDED_QUESTION' || this.answer().reasonLabel;
    return plainText(this.question().reasonLabel) || (needsText ? 'giveYourFeedback' : '');
  });

  protected choose(place: number) {
    this.answerChange.emit({ questionOptionId: this.options()[place].id });
  }

  protected score(marks: string | number) {
    this.answerChange.emit(scored(this.question(), marks));
  }

  protected setNAAsAnswer(isNA: boolean) {
    this.answerChange.emit(markedNotApplicable(this.question(), isNA));
  }

  protected write(text: string) {
    this.answerChange.emit(written(this.question(), text));
  }
}
