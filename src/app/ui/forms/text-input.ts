import { Directive, effect, ElementRef, inject, model } from '@angular/core';

/** `<input [(text)]="name">`: what stands in the field, and nothing else. */
@Directive({
  selector: 'input[text], textarea[text]',
  host: { '(input)': 'text.set($any($event.target).value)' },
})
export class TextInput {
  readonly text = model('');

  constructor() {
    const field: HTMLInputElement = inject(ElementRef).nativeElement;
    // Half typed, a day or a time is empty. Writing that back would wipe its other parts.
    effect(() => {
      if (field.value !== this.text()) field.value = this.text();
    });
  }
}
