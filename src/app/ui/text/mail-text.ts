import { Component, computed, input } from '@angular/core';

/** A text that may be a mail address: one that is too long for a line breaks behind its signs, not inside its last word. */
@Component({
  selector: 'mail-text',
  template: `
    <bdi>
      @for (part of parts(); track $index) {
        <span [textContent]="part"></span><wbr />
      }
    </bdi>
  `,
})
export class MailText {
  readonly text = input.required<string | undefined>();

  protected readonly parts = computed(() => {
    const text = this.text() ?? '';
    return text.includes('@') ? text.match(/[^@.]*[@.]?/g)! : [text];
  });
}
