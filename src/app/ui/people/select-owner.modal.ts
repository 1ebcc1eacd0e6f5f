import { Component, computed, inject, input } from '@angular/core';
import { KudosProvider } from '@core/clients/kudos.provider';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { onlyPage } from '@core/lists/page';
import { closer } from '@core/navigation/navigator';
import type { Person } from '@core/records/people';
import type { PeopleQuestion } from './people';
import { PeopleChoice } from './people-choice';
import { nobody, type PeopleSource } from './selection.rules';

/** Those from the directory, which a job's owners are, bring their key. */
type Owner = Person & { employeeUniqueKey?: string };

interface SelectOwnerParams {
  selectedEmployees: Owner[];
  /** For a job: the key of its poster, who has no row. */
  presentEmpID?: string;
}

/** Who owns a mission or a job: one person at least. */
@Component({
  selector: 'select-owner-page',
  imports: [PeopleChoice],
  template: '<people-choice [question]="question()" (done)="closeWith({ selectedEmployees: $event.people })" />',
})
export class SelectOwnerPage {
  readonly params = input.required<SelectOwnerParams>();

  readonly closeWith = closer<{ selectedEmployees: Owner[] }>();
  private readonly kudosProvider = inject(KudosProvider);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);

  private readonly employees: PeopleSource = {
    key: 'seeAll',
    label: 'seeAll',
    selectAll: 'shown',
    load: async search => onlyPage(await this.getAllEmployees(search)),
    hides: ({ employeeUniqueKey }: Owner) => !!employeeUniqueKey && employeeUniqueKey === this.params().presentEmpID,
    ids: (_, index) => ({ name: `employee_${index}`, tick: `CMAddOwner_${index}` }),
  };

  protected readonly question = computed((): PeopleQuestion => {
    const selection = { ...nobody, people: this.params().selectedEmployees };
    return { title: 'selectOwner', done: 'add', sources: [this.employees], selection };
  });

  private async getAllEmployees(search: string): Promise<Owner[]> {
    const directory = this.params().presentEmpID
      ? this.profileinfoProvider.searchEmployees(search)
      : this.kudosProvider.searchEmployee(search);
    return (await directory)?.content ?? [];
  }
}
