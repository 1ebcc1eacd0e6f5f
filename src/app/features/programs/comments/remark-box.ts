import { afterNextRender, Component, ElementRef, inject, input, linkedSignal, output } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { TextPipe } from '@core/texts/texts';
import { Drafts } from '@ui/forms/drafts';
import { TextInput } from '@ui/forms/text-input';

export const longestComment = 500;

/** A reply or a correction, written in place. It stays, with its text, until the server has it. */
@Component({
  selector: 'remark-box',
  imports: [TextInput, TextPipe],
  host: { class: 'field' },
  template: `
    <textarea
      class="control"
      [attr.aria-label]="'writeComments' | t"
      [attr.maxlength]="longest"
      [text]="draft().text"
      (textChange)="draft.set({ text: $event })"
    ></textarea>
    <div class="line">
      <span class="grow"></span>
      <button class="button clear" type="button" (click)="closed.emit()">{{ 'cancel' | t }}</button>
      <button class="button" type="button" (click)="submit()">{{ 'send' | t }}</button>
    </div>
  `,
  styles: '.line { margin-block-start: var(--step); }',
})
export class RemarkBox {
  readonly before = input('');
  /** Tells what is written here, and of which remark. */
  readonly name = input.required<string>();
  readonly send = input.required<(text: string) => Promise<unknown>>();
  readonly closed = output();
  /** It has arrived, or may have. */
  readonly sent = output();

  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly longest = longestComment;
  protected readonly draft = linkedSignal(() => ({ text: this.before() }));

  constructor() {
    inject(Drafts).keep(this.name, this.draft, () => ({ text: this.before() }));
    const element: Element = inject(ElementRef).nativeElement;
    afterNextRender(() => element.querySelector('textarea')?.focus());
  }

  protected async submit() {
    const { text } = this.draft();
    if (!text.trim()) return this.reusableUtils.showToast('milestoneCommentMissing');
    await this.reusableUtils.during(() => this.send()(text));
    this.sent.emit();
    this.closed.emit();
  }
}
