import { Component, input, model, output } from '@angular/core';
import { add, close } from 'ionicons/icons';
import { PlainPipe } from '@core/display/plain-pipe';
import { addIcons, IonIcon } from '@core/ionic';
import type { Person } from '@core/records/people';
import { TextPipe } from '@core/texts/texts';
import { withoutRow } from '@core/values/rows';
import { InReach } from '@ui/lists/in-reach';
import { PersonRow } from '@ui/people/person-row';

addIcons({ add, close });

/** The people chosen so far, and the way to one more. */
@Component({
  selector: 'chosen-rows',
  imports: [InReach, IonIcon, PersonRow, PlainPipe, TextPipe],
  template: `
    <ul #near="inReach" class="card flush" [inReach]="people()">
      @for (person of near.rows(); track person.id) {
        <li>
          <person-row
            [person]="person"
            [ids]="{ picture: 'coachinSelEmpImgIcon_' + $index, name: 'coachinSelEmpName_' + $index }"
          >
            <button
              class="icon-button"
              type="button"
              [id]="'coachinSelEmpDeleteIcon_' + $index"
              [attr.aria-label]="'removeNamed' | t: { name: (person.displayName | plain) }"
              (click)="people.set(withoutRow(people(), person))"
            >
              <ion-icon name="close" aria-hidden="true" />
            </button>
          </person-row>
        </li>
      }
      <li>
        <button class="button clear full" type="button" (click)="add.emit()">
          <ion-icon name="add" aria-hidden="true" />
          {{ addLabel() | t }}
        </button>
      </li>
    </ul>
  `,
})
export class ChosenRows {
  readonly people = model.required<Person[]>();
  /** Text key. */
  readonly addLabel = input.required<string>();
  readonly add = output();

  protected readonly withoutRow = withoutRow;
}
