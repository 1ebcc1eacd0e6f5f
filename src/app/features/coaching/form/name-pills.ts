import { Component, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { plainText } from '@core/display/display.rules';
import { IonIcon } from '@core/ionic';
import type { Person } from '@core/records/people';
import { TextPipe } from '@core/texts/texts';

addIcons({ close });

@Component({
  selector: 'name-pills',
  imports: [IonIcon, TextPipe],
  template: `
    @for (person of people(); track person.id) {
      @let name = plainText(person.displayName);
      @if (canRemove()) {
        <button
          type="button"
          [id]="'coachinEditDetailsSelectEmp_' + $index"
          [attr.aria-label]="'removeNamed' | t: { name }"
          (click)="remove.emit(person)"
        >
          <span class="chip">{{ name }}<ion-icon name="close" aria-hidden="true" /></span>
        </button>
      } @else {
        <span class="chip">{{ name }}</span>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--step) calc(2 * var(--step));
    }
    button {
      min-height: var(--target);
    }
  `,
})
export class NamePills {
  readonly people = input.required<Person[]>();
  readonly canRemove = input(false);
  readonly remove = output<Person>();

  protected readonly plainText = plainText;
}
