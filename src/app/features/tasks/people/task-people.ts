import { inject, Injectable } from '@angular/core';
import { toPage } from '@core/lists/paged-list';
import type { PeopleSource } from '@ui/people/selection.rules';
import { TaskManagementProvider } from '../task-management.provider';

/** Where the people for a task come from. */
@Injectable({ providedIn: 'root' })
export class TaskPeople {
  private readonly provider = inject(TaskManagementProvider);

  readonly myTeam: PeopleSource = {
    key: 'myTeam',
    label: 'myTeam',
    searchLabel: 'Search employees',
    selectAll: 'flag',
    load: async (search, page) => {
      const items = (await this.provider.getResourcePoolMyTeam(search, page)) ?? [];
      return { items, more: items.length > 0 };
    },
  };

  readonly extTeam: PeopleSource = {
    key: 'extTeam',
    label: 'externalTeam',
    searchLabel: 'Search employees',
    selectAll: 'flag',
    load: async (search, page) => toPage(await this.provider.getResourcePoolExternalTeam(search, page), page),
  };

  readonly directory: PeopleSource = {
    key: 'directory',
    label: 'taskEverybody',
    selectAll: 'flag',
    load: async (search, page) => toPage(await this.provider.searchEmployee(search, page), page),
  };

  readonly all = [this.myTeam, this.extTeam, this.directory];
}
