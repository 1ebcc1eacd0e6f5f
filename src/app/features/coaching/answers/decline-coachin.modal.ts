/*
 * Asks for a reason in a comment form and closes with what the form reports, or with nothing when
 * it is cancelled. How the reason is sent is up to the opener, who passes send and keptAs in the
 * params.
 */
import { Component, computed, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { CommentForm } from '@ui/forms/comment-form';
import type { CommentQuestion } from '@ui/forms/comment-question';

/** Why somebody will not come. It stays open, with the reason, until that has been sent. */
@Component({
  selector: 'page-decline-coachin-modal',
  imports: [CommentForm],
  template: '<comment-form [question]="question()" (done)="closeWith($event)" (cancelled)="closeWith()" />',
})
export class DeclineCoachinModalPage {
  readonly params = input.required<Pick<CommentQuestion, 'send' | 'keptAs'>>();

  readonly closeWith = closer<string>();

  protected readonly question = computed((): CommentQuestion => ({
    heading: 'DECLINED',
    note: 'coachInDeclineNote',
    most: 350,
    // Gives a key for an empty reason only.
    check: reason => (reason ? undefined : 'reason'),
    ...this.params(),
  }));
}
