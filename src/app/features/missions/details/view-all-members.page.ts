import { Component, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add } from 'ionicons/icons';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { type MemberType, MissionPeople } from './mission-people';

addIcons({ add });

@Component({
  selector: 'view-all-mission-members-page',
  imports: [pageParts, MissionPeople],
  template: `
    @let it = params();
    <page-header [title]="it.memberType | tv">
      @if (it.canEditMembers && it.memberType === 'missionMembers') {
        <button class="icon-button" type="button" [attr.aria-label]="'addMembers' | t" (click)="people.addMembers()">
          <ion-icon name="add" aria-hidden="true" />
        </button>
      }
    </page-header>
    <ion-content>
      <div class="page">
        <mission-people
          #people
          [isWhole]="true"
          [missionId]="it.missionId"
          [memberType]="it.memberType"
          [canEditMembers]="it.canEditMembers"
          [again]="round()"
          (changed)="round.again()"
        />
      </div>
    </ion-content>
  `,
})
export class ViewAllMissionMembersPage {
  readonly params = input.required<{ missionId: number; memberType: MemberType; canEditMembers: boolean }>();

  protected readonly round = returns();
}
