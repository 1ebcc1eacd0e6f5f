import { Component, computed, input, output } from '@angular/core';
import { chevronForward } from 'ionicons/icons';
import { edition } from '@core/config/build-config';
import { plainText } from '@core/display/display.rules';
import { addIcons, IonIcon } from '@core/ionic';
import type { Person } from '@core/records/people';
import { PersonAvatar } from '@ui/people/person-avatar';
import { MailText } from '@ui/text/mail-text';

addIcons({ chevronForward });

/** Whose profile this is. A tap leads on to the details of their employment, in the editions that show those. */
@Component({
  selector: 'employee-card',
  imports: [IonIcon, MailText, PersonAvatar],
  template: `
    @let id = employee().employeeId ?? '';
    <button class="card line" type="button" [disabled]="!leadsOn()" (click)="open.emit()">
      <person-avatar [id]="'teamlistImg_' + id" [person]="employee()" [size]="64" />
      <span class="grow">
        <span class="title" [id]="'teamlistDispName_' + id">{{ name() }}</span>
        <span [id]="'teamlistDesg_' + id">{{ designation() }}</span>
        <span class="small soft" [id]="'teamlistEmail_' + id"><mail-text [text]="employee().email" /></span>
      </span>
      @if (leadsOn()) {
        <ion-icon class="soft" name="chevron-forward" aria-hidden="true" />
      }
    </button>
  `,
  styles: '.grow > span { display: block; overflow-wrap: anywhere; }',
})
export class EmployeeCard {
  readonly employee = input.required<Person & { email?: string }>();
  readonly designation = input<string>();
  readonly canOpen = input(true);
  readonly open = output();

  protected readonly name = computed(() => plainText(this.employee().displayName));
  protected readonly leadsOn = computed(() => this.canOpen() && !edition('PYLON', 'PYLON_UAE'));
}
