import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, input, output, TemplateRef } from '@angular/core';
import { chevronForward } from 'ionicons/icons';
import { addIcons, IonIcon } from '@core/ionic';
import type { TeamMember } from '@core/records/scores';
import { MixpanelListener } from '../analytics/mixpanel-listener';
import { InReach } from '../lists/in-reach';
import { PersonRow } from './person-row';

addIcons({ chevronForward });

/** The members of a team as rows of a card. A template inside stands at the end of each, beside what opens the member. */
@Component({
  selector: 'member-rows',
  imports: [InReach, IonIcon, MixpanelListener, NgTemplateOutlet, PersonRow],
  template: `
    <ul #near="inReach" [inReach]="members()">
      @for (member of near.rows(); track $index) {
        @let id = member.employeeId;
        <li mixpanellistener [id]="'teamlist_' + id" [attr.name]="report()">
          <div class="row">
            <button class="grow" type="button" (click)="open.emit(member)">
              <person-row
                [person]="member"
                [ids]="{ picture: 'teamlistImg_' + id, initials: initialsId() + id, name: nameId() + id }"
              />
            </button>
            <ng-container *ngTemplateOutlet="rowEnd() ?? null; context: { $implicit: member }" />
            <ion-icon class="soft" name="chevron-forward" aria-hidden="true" />
          </div>
        </li>
      }
    </ul>
  `,
  styles: `
    :host {
      display: block;
    }
    div.row {
      position: relative;
      padding-block: 0;
    }
    /* The whole row opens the member, except for a button at its end. */
    button::after {
      content: '';
      position: absolute;
      inset: 0;
    }
    ion-icon {
      pointer-events: none;
    }
    person-row {
      padding-inline: 0;
    }
  `,
})
export class MemberRows {
  readonly members = input.required<TeamMember[]>();
  /** What the ids of name and initials begin with. */
  readonly nameId = input('teamlistDisplayName_');
  readonly initialsId = input('teamlistTwoLetterName_');
  /** What the analytics call a tap on a row. */
  readonly report = input<string>();
  readonly open = output<TeamMember>();

  protected readonly rowEnd = contentChild(TemplateRef);
}
