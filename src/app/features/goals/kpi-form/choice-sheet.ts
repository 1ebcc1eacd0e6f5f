import { Component, input, model, output } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import type { Choice } from './kpi-select';

/** The inside of a small modal that asks for one of a few. The names are text keys; what explains them goes inside. */
@Component({
  selector: 'choice-sheet',
  imports: [TextPipe],
  host: { class: 'page' },
  template: `
    @let chosen = value();
    <h2 id="choiceHeading">{{ heading() }}</h2>
    <ng-content />
    <div class="card flush" role="radiogroup" aria-labelledby="choiceHeading">
      @for (choice of choices(); track $index) {
        <label class="row">
          <span class="grow">{{ choice.name | t }}</span>
          <input
            type="radio"
            name="choice"
            [value]="choice.value"
            [checked]="choice.value === chosen"
            (change)="value.set(choice.value)"
          />
        </label>
      }
    </div>
    <div class="line">
      <button class="button outline grow" type="button" (click)="close()">{{ 'cancel' | t }}</button>
      <button class="button grow" type="button" [disabled]="!chosen" (click)="done.emit(chosen!)">{{ submit() | t }}</button>
    </div>
  `,
})
export class ChoiceSheet<V extends string> {
  readonly heading = input.required<string>();
  readonly choices = input.required<Choice<V>[]>();
  readonly value = model.required<V | undefined>();
  /** Text key of the main button. */
  readonly submit = input.required<string>();
  readonly done = output<V>();

  protected readonly close = closer();
}
