import { Component, inject, input } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer } from '@core/navigation/navigator';
import { CommentForm } from '@ui/forms/comment-form';
import type { CommentQuestion } from '@ui/forms/comment-question';

/** Why somebody will not come. It stays open, with the reason, until that has been sent. */
@Component({
  selector: 'page-decline-coachin-modal',
  imports: [CommentForm],
  template: '<comment-form [question]="question" (done)="closeWith($event)" (cancelled)="closeWith()" />',
})
export class DeclineCoachinModalPage {
  readonly params = input.required<{ send(reason: string): Promise<unknown> }>();

  readonly closeWith = closer<string>();
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly question: CommentQuestion = {
    heading: 'DECLINED',
    note: 'coachInDeclineNote',
    most: 350,
    optional: true,
    send: async reason => {
      if (reason) return this.params().send(reason);
      this.reusableUtils.showToastWithOk('reason');
      return false;
    },
  };
}
