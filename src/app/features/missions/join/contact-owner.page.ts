import { Component, computed, inject, input } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver } from '@core/navigation/navigator';
import { CommentForm } from '@ui/forms/comment-form';
import type { CommentQuestion } from '@ui/forms/comment-question';
import { MissionBoardProvider } from '../mission-board.provider';

@Component({
  selector: 'contact-owner-page',
  imports: [CommentForm],
  template: '<comment-form [question]="question()" [hasClose]="false" (done)="sent()" />',
})
export class ContactOwnerPage {
  readonly params = input.required<{ missionId: number }>();

  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly leave = leaver();
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly question = computed((): CommentQuestion => ({
    heading: 'contactMissionOwners',
    note: 'contactMissionOwnersNote',
    keptAs: `message to mission ${this.params().missionId}`,
    check: message => (message ? undefined : 'pleaseEnterMessage'),
    send: message => this.missionBoardProvider.contactOwner({ message }, this.params().missionId),
  }));

  protected async sent() {
    await this.reusableUtils.alert('', 'messageSentSuccessfully');
    await this.leave();
  }
}
