import { Component, inject, input, model } from '@angular/core';
import { IonIcon } from '@core/ionic';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import { Navigator } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import { TextPipe } from '@core/texts/texts';
import { PlainPipe } from '../display';
import type { GroupType, ProgramMember } from '../program.records';
import { ListHead } from './list-head';

addIcons({ closeOutline });

/** Owners or members in a form: the first by name, the others by their number. */
@Component({
  selector: 'people-pills',
  imports: [IonIcon, ListHead, PlainPipe, TextPipe],
  host: { class: 'card stack tight' },
  template: `
    @let areOwners = type() !== 'initiativeMembers';
    <list-head [field]="field()" [button]="areOwners ? 'owners' : 'members'" (add)="select()" />
    @if (people().at(0); as first) {
      @let name = first.displayName | plain;
      <div class="pills">
        <span class="chip" [attr.id]="areOwners ? 'CMAddOwner' : null">
          {{ name }}
          <button
            class="icon-button"
            type="button"
            [attr.aria-label]="'removeNamed' | t: { name }"
            (click)="people.set(people().slice(1))"
          >
            <ion-icon name="close-outline" aria-hidden="true" />
          </button>
        </span>
        @if (people().length > 1) {
          <button class="chip" type="button" [attr.id]="areOwners ? 'CMAddOwnerMore' : null" (click)="select()">
            {{ people().length - 1 }} {{ 'more...' | t }}
          </button>
        }
      </div>
    }
  `,
  styles: `
    .pills {
      display: flex;
      flex-wrap: wrap;
      gap: calc(2 * var(--step));
    }
    .chip {
      min-height: var(--target);
      padding-block: 0;
    }
    span.chip {
      padding-inline-end: 0;
    }
  `,
})
export class PeoplePills {
  readonly field = input.required<FormField>();
  readonly type = input.required<GroupType>();
  readonly people = model.required<ProgramMember[]>();

  private readonly navigator = inject(Navigator);

  protected async select() {
    const selection = await this.navigator.openModal('AddProgramEmployeesPage', { type: this.type(), chosen: this.people() });
    if (selection) this.people.set(selection.selectedEmployees);
  }
}
