import { Directive, model } from '@angular/core';

/** `<input [(text)]="name">`: what stands in the field, and nothing else. */
@Directive({
  selector: 'input[text], textarea[text]',
  host: { '[value]': 'text()', '(input)': 'text.set($any($event.target).value)' },
})
export class TextInput {
  readonly text = model('');
}
