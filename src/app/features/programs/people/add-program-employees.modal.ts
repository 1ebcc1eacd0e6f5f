import { Component, computed, inject, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import type { PeopleQuestion } from '@ui/people/people';
import { PeopleChoice } from '@ui/people/people-choice';
import { nobody, type PeopleSource, type Selection } from '@ui/people/selection.rules';
import { ProgramProvider } from '../program.provider';
import type { EmployeeSelection, GroupType, ProgramMember } from '../program.records';

interface Params {
  type: GroupType;
  /** In the group already: ticked for good. */
  present?: ProgramMember[];
  /** Chosen in a form, and can be taken out again. */
  chosen?: ProgramMember[];
}

@Component({
  selector: 'add-program-employees-page',
  imports: [PeopleChoice],
  template: '<people-choice [question]="question()" (done)="done($event)" />',
})
export class AddProgramEmployeesPage {
  readonly params = input.required<Params>();
  readonly closeWith = closer<EmployeeSelection>();

  private readonly programProvider = inject(ProgramProvider);

  private readonly employees: PeopleSource = {
    key: 'seeAll',
    label: 'seeAll',
    load: (searchKey, page) => this.programProvider.searchEmployee(searchKey, page),
  };

  protected readonly question = computed((): PeopleQuestion => {
    const { type, present = [], chosen } = this.params();
    const selection = { ...nobody, people: chosen ?? [] };
    return {
      title: type,
      sources: [this.employees],
      fixed: present.map(({ id }) => id),
      selection,
      optional: !!chosen?.length,
    };
  });

  protected done({ people }: Selection) {
    return this.closeWith({ selectedEmployees: people as ProgramMember[] });
  }
}
