import { Component, inject, input, output } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import { PeopleCard } from '@ui/people/people-card';
import type { ProgramMember } from '../program.records';
import { type Group, Groups } from './groups';

/** The first three of a group, or all of them, with the ways to change it. */
@Component({
  selector: 'group-card',
  imports: [PeopleCard],
  template: `
    <people-card
      [heading]="showsAll() ? undefined : group().type"
      [people]="people()"
      [max]="showsAll() ? people().length : 3"
      [canAdd]="canAdd() && !showsAll()"
      [canRemove]="canRemove()"
      (add)="add()"
      (remove)="remove($event)"
      (all)="viewAllMembers()"
    />
  `,
})
export class GroupCard {
  readonly group = input.required<Group>();
  readonly people = input.required<ProgramMember[]>();
  readonly showsAll = input(false);
  readonly canAdd = input(false);
  readonly canRemove = input(false);
  readonly changed = output();

  private readonly groups = inject(Groups);
  private readonly navigator = inject(Navigator);

  add() {
    return this.groups.add(this.group(), () => this.changed.emit());
  }

  protected remove(employee: ProgramMember) {
    return this.groups.remove(this.group(), employee, () => this.changed.emit());
  }

  protected viewAllMembers() {
    const rights = { canAddMembers: this.canAdd(), canRemoveMembers: this.canRemove() };
    return this.navigator.push('ViewAllProgramMembersPage', { payload: this.group(), ...rights });
  }
}
