import { Component, inject, input, signal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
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
          <month-choice [milestone]="params().milestone" [(value)]="month" />
          <form-field [field]="field" [(value)]="comment" />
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
  protected readonly month = chosenMonth(this.params);
  protected readonly comment = signal('');

  protected async postComment() {
    const month = this.month();
    if (!month || !this.comment().trim()) return this.reusableUtils.showToast('milestoneCommentMissing');
    const post = () => this.programProvider.postMilestoneComment(this.params().milestone.id, month, this.comment());
    await this.closeWith.after(post, { indicator: false }, month);
  }
}
