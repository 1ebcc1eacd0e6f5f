import { Component, computed, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { CommentForm } from '@ui/forms/comment-form';
import { type CommentQuestion, unlessBlank } from '@ui/forms/comment-question';

/** Asks why an invitation is declined. It stays, with the reason, until that has arrived. */
@Component({
  selector: 'reject-invitees-commentmodal',
  imports: [CommentForm],
  template: '<comment-form [question]="question()" (done)="closeWith($event)" (cancelled)="closeWith(false)" />',
})
export class RejectInviteesCommentModal {
  readonly params = input.required<Pick<CommentQuestion, 'send' | 'keptAs'>>();
  readonly closeWith = closer<string | false>();

  protected readonly question = computed((): CommentQuestion => ({
    heading: 'declineInvitation',
    note: 'declineInvitationWhy',
    submit: 'declineInvitation',
    check: unlessBlank('please enter the comment'),
    ...this.params(),
  }));
}
