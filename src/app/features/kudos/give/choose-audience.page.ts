import { Component, computed, inject, input, signal } from '@angular/core';
import { KudosProvider } from '@core/clients/kudos.provider';
import { onlyPage, toPage } from '@core/lists/page';
import { leaver, Navigator } from '@core/navigation/navigator';
import { Session } from '@core/server/session';
import { idsOf } from '@core/values/lists';
import { pageParts } from '@ui/page/page-parts';
import { PeopleList } from '@ui/people/people-list';
import { nobody, type PeopleSource } from '@ui/people/selection.rules';
import { outOfKudos, rowIds, type WithRecipients } from './kudos-steps';

/** Who sees the kudos besides those who get them. */
@Component({
  selector: 'choose-audience-page',
  imports: [pageParts, PeopleList],
  template: `
    <page-header title="chooseAudience">
      <button class="button clear" type="button" (click)="leave(outOfKudos())">{{ 'cancel' | t }}</button>
    </page-header>
    <ion-content>
      <div class="page">
        <people-list [sources]="sources" [hidden]="[session.employee()?.employeeId]" [(selection)]="selection" />
      </div>
    </ion-content>
    <page-footer>
      @let count = selection().people.length;
      <p class="small soft centred" role="status">{{ (count ? 'audienceCount' : 'audienceNone') | t: { count } }}</p>
      <button class="button full" type="button" (click)="next()">{{ 'next' | t }}</button>
    </page-footer>
  `,
})
export class ChooseAudiencePage {
  readonly params = input.required<WithRecipients>();

  private readonly kudosProvider = inject(KudosProvider);
  private readonly navigator = inject(Navigator);
  protected readonly session = inject(Session);

  protected readonly leave = leaver();
  protected readonly outOfKudos = outOfKudos;
  private readonly recipients = computed(() => idsOf(this.params().selectedEmployees));
  protected readonly selection = signal(nobody);
  protected readonly sources: PeopleSource[] = [
    {
      key: 'Organisation',
      label: 'Organisation',
      first: 1,
      load: async (search, page) =>
        toPage(await this.kudosProvider.searchOrganisation(page, search, this.recipients()), page, 1),
      selectAll: 'server',
      everyone: async () => (await this.kudosProvider.allOrganisation(this.recipients())) || [],
      emptyPicture: 'assets/imgs/noCards.svg',
      ids: rowIds,
    },
    {
      key: 'myTeam',
      label: 'myTeam',
      load: async search => onlyPage((await this.kudosProvider.searchMyTeamAudience(search, this.recipients())) || []),
      selectAll: 'server',
      ids: rowIds,
    },
  ];

  protected next() {
    return this.navigator.push('ChooseBadgePage', { ...this.params(), audienceIds: idsOf(this.selection().people) });
  }
}
