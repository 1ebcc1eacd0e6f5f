import { Component, computed, inject, input, output } from '@angular/core';
import { Timer } from '@core/dates/timer';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { FeedbackAnswer, FeedbackQuestion } from '@core/records/feedback';
import { TextPipe } from '@core/texts/texts';
import { NumberInput } from '@ui/forms/number-input';
import { StepScale } from '@ui/forms/step-scale';
import { FigurePipe } from '@ui/text/figure';
import { bandOf, hasBadScore, isOutOfRange, rangeOf, stepsOf } from './answers.rules';

const typingPause = 1000;
const timeToRead = 2000;

/** A score within coloured bands: typed, or the lowest of a band that is tapped. */
@Component({
  selector: 'range-score',
  imports: [FigurePipe, NumberInput, StepScale, TextPipe],
  host: { class: 'stack', '(focusout)': 'isTyping = false' },
  template: `
    <p class="legend small strong centred">
      @for (band of bands(); track band.id) {
        <span class="status" [style.--status]="band.scaleColor">
          <bdi>{{ band.marks | figure }}-{{ band.toPoint | figure }}</bdi>
          <br />{{ band.option }}
        </span>
      }
    </p>
    <step-scale
      [attr.aria-label]="label()"
      [isNamed]="true"
      [steps]="steps()"
      [value]="place()"
      [disabled]="readOnly()"
      (valueChange)="take(bands()[$event!].marks)"
    />
    <label class="field" [class.wrong]="isWrong()">
      <span class="label">{{ 'enterActualScore' | t }}</span>
      <input
        class="control"
        [places]="2"
        [signed]="range().min < 0"
        [isWrong]="isWrong()"
        [readOnly]="readOnly()"
        [number]="answer().marks"
        (numberChange)="take($event)"
      />
      @if (isWrong()) {
        <span class="hint" role="alert">{{ 'scoreBetween' | t: range() }}</span>
      }
    </label>
  `,
  styles: `
    /* Each above its step. With large text, they go on in a second line: their colours lead to the steps. */
    .legend {
      display: flex;
      flex-wrap: wrap;
    }
    .legend span {
      flex: 1 1 0;
      min-width: min-content;
      max-width: 100%;
      padding-inline: 2px;
      overflow-wrap: break-word;
      hyphens: auto;
    }
  `,
})
export class RangeScore {
  readonly question = input.required<FeedbackQuestion>();
  readonly answer = input.required<FeedbackAnswer>();
  readonly label = input<string>();
  readonly readOnly = input(false);
  readonly score = output<string | number>();

  private readonly reusableUtils = inject(ReusableUtils);
  private readonly timer = new Timer();
  /** The score from before the user began to type. */
  private before?: string | number;
  /** Until the field is left, it keeps what stands there. */
  protected isTyping = false;

  protected readonly bands = computed(() => stepsOf(this.question()));
  protected readonly steps = computed(() =>
    this.bands().map(({ option, scaleColor }) => ({ label: option, color: scaleColor })),
  );
  protected readonly range = computed(() => rangeOf(this.question()));
  protected readonly isWrong = computed(() => hasBadScore(this.answer(), this.question()));
  protected readonly place = computed(() => {
    const band = bandOf(this.question(), this.answer().marks);
    return band && this.bands().indexOf(band);
  });

  protected take(marks: string | number) {
    this.before ??= this.answer().marks ?? '';
    this.isTyping = true;
    this.score.emit(marks);
    this.timer.start(typingPause, () => this.check());
  }

  private check() {
    const { marks, isNA } = this.answer();
    if (!isNA && isOutOfRange(this.question(), marks)) {
      this.reusableUtils.showToast('Score not in the Range');
      this.timer.start(timeToRead, () => this.restore());
    } else this.before = undefined;
  }

  private restore() {
    if (this.isTyping) return this.timer.start(timeToRead, () => this.restore());
    this.score.emit(this.before ?? '');
    this.before = undefined;
  }
}
