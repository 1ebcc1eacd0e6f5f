import { Component, computed, inject, input } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import type { HubThread } from '@core/records/hub';
import { CardFooter } from '@ui/cards/card-footer';
import type { Mission } from '../mission.records';
import { isOver } from '../mission.rules';

@Component({
  selector: 'like-comment',
  imports: [CardFooter],
  template: `
    <card-footer [thread]="thread()" [headingId]="headingId()" [isClosed]="disableAction()" (commentMe)="commentOn()" />
  `,
})
export class LikeComment {
  readonly threadInfo = input.required<HubThread>();
  readonly missionInfo = input.required<Mission>();
  readonly headingId = input.required<string>();

  private readonly navigator = inject(Navigator);

  /** In a mission the list of actions alone says who may comment. */
  protected readonly thread = computed(() => ({ ...this.threadInfo(), canComment: true }));
  protected readonly disableAction = computed(() => isOver(this.missionInfo()));

  protected commentOn() {
    return this.navigator.push('Comments', {
      pageInfo: 'missionHub',
      threadId: this.threadInfo().id,
      missionId: this.missionInfo().id,
      disableAction: this.disableAction(),
    });
  }
}
