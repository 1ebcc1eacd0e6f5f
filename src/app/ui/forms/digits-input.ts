import { Directive, effect, ElementRef, inject, input, output } from '@angular/core';
import { digitsOf } from '@core/values/typed-numbers';

/**
 * `<input [(digits)]="code">`: the digits of what is typed, in any script. The field keeps its blanks and hyphens until it is
 * left.
 */
@Directive({ selector: 'input[digits]', host: { '(input)': 'take()', '(change)': 'leave()' } })
export class DigitsInput {
  readonly digits = input.required<string>();
  readonly digitsChange = output<string>();
  /** Where more than the digits counts. */
  readonly read = input(digitsOf);

  private readonly field: HTMLInputElement = inject(ElementRef).nativeElement;

  constructor() {
    effect(() => {
      if (this.read()(this.field.value) !== this.digits()) this.field.value = this.digits();
    });
  }

  protected take() {
    this.digitsChange.emit(this.read()(this.field.value));
  }

  protected leave() {
    this.field.value = this.read()(this.field.value);
  }
}
