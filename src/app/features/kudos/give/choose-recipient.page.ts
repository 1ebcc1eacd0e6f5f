import { Component, computed, inject, input, signal } from '@angular/core';
import { KudosProvider } from '@core/clients/kudos.provider';
import { latest } from '@core/lists/latest';
import { onlyPage } from '@core/lists/page';
import { leaver, Navigator } from '@core/navigation/navigator';
import type { Person } from '@core/records/people';
import { Session } from '@core/server/session';
import { pageParts } from '@ui/page/page-parts';
import { ChosenPeople } from '@ui/people/chosen-people';
import { PeopleList } from '@ui/people/people-list';
import { nobody, type PeopleSource } from '@ui/people/selection.rules';
import { type KudosStart, noWords, outOfKudos, rowIds } from './kudos-steps';

/** These searches have one page: who is not on it is found by name. */
const source = (key: string, label: string, find: (search: string) => Promise<Person[] | undefined>): PeopleSource => ({
  key,
  label,
  ids: rowIds,
  load: async search => onlyPage(await find(search)),
});

@Component({
  selector: 'choose-recipient-page',
  imports: [pageParts, ChosenPeople, PeopleList],
  templateUrl: './choose-recipient.page.html',
})
export class ChooseRecipientPage {
  readonly params = input.required<KudosStart & { pageInfo?: string }>();

  private readonly kudosProvider = inject(KudosProvider);
  private readonly navigator = inject(Navigator);
  protected readonly session = inject(Session);

  protected readonly leave = leaver();
  protected readonly outOfKudos = outOfKudos;
  protected readonly selection = signal(nobody);
  protected readonly teamHasMore = signal(false);
  protected readonly missionId = computed(() =>
    this.params().pageInfo === 'missionHub' ? this.params().missionId : undefined,
  );

  private readonly words = signal(noWords);

  private readonly everybody = source(
    'seeAll',
    'seeAll',
    async search => (await this.kudosProvider.searchEmployee(search))?.content,
  );
  private readonly myTeam = source('myTeam', 'myTeam', search => this.searchMyTeam(search));
  private readonly group = {
    ...source('group', 'userGroup', search => this.kudosProvider.searchMyGroup(search)),
    groups: true,
  };
  private readonly members: PeopleSource = {
    ...source('seeAll', 'missionMembers', search => this.searchMembers(search)),
    whenCleared: ({ people }) => (people.length ? people : undefined),
  };

  private readonly team = latest(this.missionId, async id => (id ? [] : this.searchMyTeam('')));
  private readonly groups = latest(this.missionId, async id => (id ? [] : this.kudosProvider.searchMyGroup('')));
  /** A tab with nobody behind it is not offered. One that did not load is, with another try. */
  protected readonly sources = computed(() => {
    if (this.missionId()) return [this.members];
    const isOffered = (state: string) => state === 'ready' || state === 'failed';
    return [
      this.everybody,
      ...(isOffered(this.team.state()) ? [this.myTeam] : []),
      ...(isOffered(this.groups.state()) ? [this.group] : []),
    ];
  });

  protected next() {
    const { kudosType, competencyFlag, reasonFlag } = this.params();
    const { people: selectedEmployees, groups: selectedGroups } = this.selection();
    const missionId = this.missionId();
    return this.navigator.push('ChooseAudiencePage', {
      selectedEmployees,
      selectedGroups,
      words: this.words,
      kudosType,
      missionId,
      competencyFlag,
      reasonFlag,
    });
  }

  private async searchMyTeam(search: string) {
    const answer = await this.kudosProvider.searchMyTeam(search);
    this.teamHasMore.set(answer?.last !== true);
    return answer?.content;
  }

  private async searchMembers(search: string) {
    return (await this.kudosProvider.getAllMissionEmployees(this.missionId()!, search))?.content;
  }
}
