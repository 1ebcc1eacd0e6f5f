import { Component, input, model } from '@angular/core';
import { TextPipe } from '@core/texts/texts';

/** A short comment on a skill, in a box that grows with it. Blanks alone are none. */
@Component({
  selector: 'skill-comment',
  imports: [TextPipe],
  host: { class: 'field' },
  template: `
    <textarea
      #box
      class="control"
      rows="1"
      [attr.maxlength]="most()"
      [attr.aria-label]="of() ? ('labelled' | t: { label: of(), text: 'comment' | t }) : ('comment' | t)"
      [placeholder]="'comment' | t"
      [value]="comment() ?? ''"
      (input)="type(box)"
    ></textarea>
  `,
})
export class SkillComment {
  /** The skill's name. */
  readonly of = input.required<string>();
  readonly comment = model.required<string | undefined>();
  readonly most = input<number | null>(100);

  protected type(box: HTMLTextAreaElement) {
    if (!box.value.trim()) box.value = '';
    this.comment.set(box.value);
  }
}
