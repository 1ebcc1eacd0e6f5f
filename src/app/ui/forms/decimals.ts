import { Directive, effect, ElementRef, inject, input, model } from '@angular/core';
import { goodNumber, type NumberLimits } from './decimals.rules';

/** `<input [(decimals)]="target" [places]="2">`: a number as text. Whatever is no number does not stay in the field. */
@Directive({
  selector: 'input[decimals]',
  host: { autocomplete: 'off', '[attr.inputmode]': "signed() || dna() ? 'text' : 'decimal'", '(input)': 'take()' },
})
export class Decimals {
  readonly decimals = model.required<string | undefined>();
  readonly places = input(0);
  readonly max = input<number>();
  readonly signed = input(false);
  readonly dna = input(false);

  private readonly field: HTMLInputElement = inject(ElementRef).nativeElement;

  constructor() {
    effect(() => {
      const text = this.decimals() ?? '';
      if (this.field.value !== text) this.field.value = text;
    });
  }

  protected take() {
    const { value, selectionEnd } = this.field;
    const limits: NumberLimits = { places: this.places(), max: this.max(), signed: this.signed(), dna: this.dna() };
    const text = goodNumber(value, this.decimals() ?? '', limits);
    this.decimals.set(text);
    if (value === text) return;
    this.field.value = text;
    // The cursor stays where the person is writing.
    const cursor = Math.max(0, (selectionEnd ?? value.length) + text.length - value.length);
    this.field.setSelectionRange(cursor, cursor);
  }
}
