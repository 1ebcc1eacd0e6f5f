import { Component, computed, input, model } from '@angular/core';
import type { FormField } from '@core/records/form-field';
import { TextPipe } from '@core/texts/texts';

/** The control of a field that is answered by choosing: a list, radio buttons, or one or several boxes to tick. */
@Component({
  selector: 'choice-control',
  imports: [TextPipe],
  templateUrl: './choice-control.html',
  styleUrl: './choice-control.css',
})
export class ChoiceControl {
  readonly field = input.required<FormField>();
  readonly value = model.required<unknown>();
  readonly controlId = input.required<string>();
  /** Of the label above several choices. */
  readonly labelId = input<string>();

  protected readonly text = computed(() => String(this.value() ?? ''));
  /** Choices are told apart by their value as text, and that is what the draft gets. */
  protected readonly options = computed(() =>
    (this.field().menu ?? []).map(({ name, value }) => ({ name, value: String(value) })),
  );

  protected isTicked(option: string) {
    return ((this.value() ?? []) as string[]).includes(option);
  }

  protected tick(option: string, isTicked: boolean) {
    const ticked = this.options().filter(({ value }) => (value === option ? isTicked : this.isTicked(value)));
    this.value.set(ticked.map(({ value }) => value));
  }
}
