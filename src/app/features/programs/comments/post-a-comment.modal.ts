import { Component, inject, input, linkedSignal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import { Drafts } from '@ui/forms/drafts';
import { FormFieldControl } from '@ui/forms/form-field';
import { pageParts } from '@ui/page/page-parts';
import { ProgramProvider } from '../program.provider';
import type { Milestone, YearMonth } from '../program.records';
import { chosenMonth, MonthChoice } from './month-choice';
import { longestComment } from './remark-box';

@Component({
  selector: 'post-a-comment-page',
  imports: [pageParts, FormFieldControl, MonthChoice],
  template: `
    <page-header title="postAComment"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <div class="card stack">
          <month-choice [milestone]="params().milestone" [value]="draft().month" (valueChange)="change({ month: $event })" />
          <form-field [field]="field" [value]="draft().text" (valueChange)="change({ text: $event })" />
        </div>
      </div>
    </ion-content>
    <page-footer>
      <div class="line">
        <button class="button outline grow" type="button" (click)="closeWith()">{{ 'cancel' | t }}</button>
        <button class="button grow" type="button" (click)="postComment()">{{ 'post' | t }}</button>
      </div>
    </page-footer>
  `,
})
export class PostACommentPage {
  readonly params = input.required<{ milestone: Milestone; month?: YearMonth }>();
  readonly closeWith = closer<YearMonth>();

  private readonly programProvider = inject(ProgramProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly field: FormField = { fieldName: 'writeComments', fieldType: 'textarea', maxLength: longestComment };
  private readonly month = chosenMonth(this.params);
  protected readonly draft = linkedSignal(() => ({ text: '', month: this.month() }));

  constructor() {
    inject(Drafts).keep(() => `comment on milestone ${this.params().milestone.id}`, this.draft);
  }

  protected change(change: Partial<ReturnType<typeof this.draft>>) {
    this.draft.update(draft => ({ ...draft, ...change }));
  }

  protected async postComment() {
    const { text, month } = this.draft();
    if (!month || !text.trim()) return this.reusableUtils.showToast('milestoneCommentMissing');
    const post = () => this.programProvider.postMilestoneComment(this.params().milestone.id, month, text);
    await this.closeWith.after(post, { indicator: false }, month);
  }
}
