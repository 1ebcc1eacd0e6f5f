import { Component, computed, inject, input } from '@angular/core';
import { hubChanges } from '@core/navigation/hub-changes';
import { leaver } from '@core/navigation/navigator';
import { CommentForm } from '@ui/forms/comment-form';
import type { CommentQuestion } from '@ui/forms/comment-question';
import { MissionBoardProvider } from '../mission-board.provider';

/** Declines an application, with some words for the applicant. */
@Component({
  selector: 'send-feedback-page',
  imports: [CommentForm],
  template: '<comment-form [question]="question()" [hasClose]="false" (done)="sent()" />',
})
export class SendFeedbackPage {
  /** The id of the application. */
  readonly params = input.required<{ data: number }>();

  private readonly tellHub = hubChanges();
  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly leave = leaver();

  protected readonly question = computed((): CommentQuestion => ({
    heading: 'declineMissionApplication',
    note: 'declineMissionApplicationNote',
    keptAs: `answer to application ${this.params().data}`,
    check: message => (message ? undefined : 'pleaseEnterMessage'),
    send: message => this.missionBoardProvider.declineAppliedMember(this.params().data, message),
  }));

  protected sent() {
    this.tellHub();
    return this.leave();
  }
}
