import { Component, computed, inject, input } from '@angular/core';
import { KudosProvider } from '@core/clients/kudos.provider';
import { onlyPage } from '@core/lists/page';
import { closer } from '@core/navigation/navigator';
import type { Group } from '@core/records/groups';
import type { Person } from '@core/records/people';
import { MyPeople } from '@ui/people/my-people';
import type { PeopleQuestion } from '@ui/people/people';
import { PeopleChoice } from '@ui/people/people-choice';
import { nobody, type PeopleSource } from '@ui/people/selection.rules';

export interface ChosenEmployees {
  selectedEmployees: Person[];
  selectedGroups: Group[];
}

interface AddEmployeesParams extends Partial<ChosenEmployees> {
  header?: string;
  /** They are in the mission already: ticked for good, and no part of the result. */
  members?: Person[];
}

const rows: Partial<PeopleSource> = {
  selectAll: undefined,
  ids: (_, index) => ({ name: `shareModalEmpName_${index}`, tick: `shareModalEmpCheck_${index}` }),
};

/** The people and groups that a mission is to get. */
@Component({
  selector: 'mission-add-employees-page',
  imports: [PeopleChoice],
  template: `
    <people-choice
      [question]="question()"
      (done)="closeWith({ selectedEmployees: $event.people, selectedGroups: $event.groups })"
    />
  `,
})
export class MissionAddEmployeesPage {
  readonly params = input<AddEmployeesParams>({});

  readonly closeWith = closer<ChosenEmployees>();
  private readonly kudosProvider = inject(KudosProvider);
  private readonly myPeople = inject(MyPeople);

  private readonly everybody: PeopleSource = {
    key: 'seeAll',
    label: 'seeAll',
    load: async search => onlyPage((await this.kudosProvider.searchEmployee(search))?.content),
    whenCleared: ({ people }) => (people.length ? people : undefined),
  };

  protected readonly question = computed((): PeopleQuestion => {
    const { header, selectedEmployees = [], selectedGroups = [], members = [] } = this.params();
    return {
      title: header || 'addMembers',
      done: 'add',
      sources: [this.everybody, this.myPeople.myTeam, this.myPeople.group].map(source => ({ ...source, ...rows })),
      selection: { ...nobody, people: selectedEmployees, groups: selectedGroups },
      fixed: members.map(({ id }) => id),
    };
  });
}
