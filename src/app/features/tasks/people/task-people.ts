/*
 * Supplies the lists from which people for a task are picked, each as a source that loads a page
 * for a search text. The server's answers are brought into one page shape here, so the choosers
 * need not know which request lies behind a source. The sources are built once and shared by the
 * form row and the modals. Field order matters: `viewers` copies `directory`, and `all` collects
 * three sources, so those must be set before.
 */
import { inject, Injectable } from '@angular/core';
import { everyPage, toPage } from '@core/lists/page';
import type { Person } from '@core/records/people';
import { idsOf } from '@core/values/lists';
import type { PeopleSource } from '@ui/people/selection.rules';
import { TaskManagementProvider } from '../task-management.provider';
import type { TaskOwners } from '../task.records';

/** Where the people for a task come from. */
@Injectable({ providedIn: 'root' })
export class TaskPeople {
  private readonly provider = inject(TaskManagementProvider);

  readonly myTeam: PeopleSource = {
    key: 'myTeam',
    label: 'myTeam',
    searchLabel: 'Search employees',
    selectAll: 'flag',
    load: (search, page) => this.teamPage(search, page),
    // Walks the pages with an empty search, which the provider replaces by its own text for
    // everybody.
    everyone: () => everyPage(page => this.teamPage('', page)),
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
    label: 'seeAll',
    selectAll: 'flag',
    load: async (search, page) => toPage(await this.provider.searchEmployee(search, page), page),
  };

  /** Viewers are sent one by one, so all of them are fetched by name. */
  readonly viewers: PeopleSource = { ...this.directory, selectAll: 'server', everyone: () => this.everybody() };

  readonly all = [this.myTeam, this.extTeam, this.directory];

  /** Who stands for everybody outside the team: the first page of them, without those who are left out. */
  async firstOfOthers({ selectedAllEmployee, excludedEmpIds }: TaskOwners): Promise<number[]> {
    // Without the flag for the external team there is no request and the result is empty.
    const others = selectedAllEmployee ? await this.provider.getResourcePoolExternalTeam('', 0) : null;
    // The excluded ids are strings, so each id is made a string for the comparison; a number would
    // not match. Ids 4, 7 and 9 with "7" excluded give [4, 9].
    return idsOf(others?.dataList ?? []).filter(id => !excludedEmpIds.includes(`${id}`));
  }

  private async teamPage(search: string, page: number) {
    const content = await this.provider.getResourcePoolMyTeam(search, page);
    // This answer is a bare list without a mark for its end, so an empty or absent page counts as
    // the last. Reading the whole team thus takes one request beyond the last page that has
    // people.
    return toPage({ content, last: !content?.length }, page);
  }

  private everybody() {
    return everyPage(async page => toPage<Person>(await this.provider.searchEmployee('', page), page));
  }
}
