import { inject, Injectable } from '@angular/core';
import { CommonProvider } from '@core/clients/common.provider';
import { everyPage, type Page, toPage } from '@core/lists/page';
import type { Person } from '@core/records/people';
import type { PeopleSource } from './selection.rules';

/** The sources that most pickers offer beside one of their own: the user's team, and the groups of the company. */
@Injectable({ providedIn: 'root' })
export class MyPeople {
  private readonly commonProvider = inject(CommonProvider);

  readonly myTeam: PeopleSource = {
    key: 'myTeam',
    label: 'myTeam',
    load: async (search, page) => toPage<Person>(await this.commonProvider.getMySubordinates(page, search), page),
    selectAll: 'flag',
    allLabel: 'myWholeTeam',
    everyone: () => everyPage(page => this.myTeam.load('', page) as Promise<Page<Person>>),
  };

  readonly group: PeopleSource = {
    key: 'group',
    label: 'userGroup',
    groups: true,
    load: async (search, page) => toPage<Person>(await this.commonProvider.getAllGroups(search, page), page, 1),
    first: 1,
    selectAll: 'flag',
    allLabel: 'allGroups',
  };
}
