import { Component, input, model } from '@angular/core';
import { TextPipe } from '@core/texts/texts';

/** A short comment on a skill, in a box that grows with it. Blanks alone are none. */
@Component({
  selector: 'skill-comment',
  imports: [TextPipe],
  host: { class: 'field' },
  template: `
    @if (isLabelled()) {
      <label for="skillComment">{{ 'comment' | t }}</label>
    }
    <textarea
      #box
      class="control"
      [id]="isLabelled() ? 'skillComment' : null"
      rows="1"
      [attr.maxlength]="most()"
      [attr.aria-label]="of() ? ('labelled' | t: { label: of(), text: 'comment' | t }) : ('comment' | t)"
      [placeholder]="isLabelled() ? '' : ('comment' | t)"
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
  /** As in a form, where all else has its label above it. */
  readonly isLabelled = input(false);

  protected type(box: HTMLTextAreaElement) {
    if (!box.value.trim()) box.value = '';
    this.comment.set(box.value);
  }
}
