import { Component, inject, input, model } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import { withoutRow } from '@core/values/rows';
import { FirstAndMore } from '@ui/people/first-and-more';
import type { GroupType, ProgramMember } from '../program.records';
import { ListHead } from './list-head';

/** Owners or members in a form: the first by name, the others by their number. */
@Component({
  selector: 'people-pills',
  imports: [FirstAndMore, ListHead],
  host: { class: 'card stack tight' },
  template: `
    @let areOwners = type() !== 'initiativeMembers';
    <list-head [field]="field()" [button]="areOwners ? 'owners' : 'members'" (add)="select()" />
    <first-and-more
      [chosen]="people()"
      [pillId]="areOwners ? 'CMAddOwner' : undefined"
      (removeFirst)="people.set(withoutRow(people(), $event))"
      (more)="select()"
    />
  `,
})
export class PeoplePills {
  readonly field = input.required<FormField>();
  readonly type = input.required<GroupType>();
  readonly people = model.required<ProgramMember[]>();

  protected readonly withoutRow = withoutRow;
  private readonly navigator = inject(Navigator);

  protected async select() {
    const selection = await this.navigator.openModal('AddProgramEmployeesPage', { type: this.type(), chosen: this.people() });
    if (selection) this.people.set(selection.selectedEmployees);
  }
}
