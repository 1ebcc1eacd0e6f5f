import { Component, inject, signal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { onlyPage } from '@core/lists/page';
import { pagedList } from '@core/lists/paged-list';
import { Navigator } from '@core/navigation/navigator';
import { Session } from '@core/server/session';
import { sessionPaths } from '@core/server/session.paths';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { InReach } from '@ui/lists/in-reach';
import { SearchField } from '@ui/lists/search-field';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import { SettingsProvider } from '../settings/settings.provider';
import type { SwitchCandidate } from '../settings/settings.records';

/** Chooses the person for whom the user acts from then on. */
@Component({
  selector: 'switch-user-page',
  imports: [InReach, MixpanelListener, pageParts, PersonRow, SearchField],
  templateUrl: './switch-user.page.html',
  styleUrl: './switch-user.page.css',
})
export class SwitchUserPage {
  protected readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly settingsProvider = inject(SettingsProvider);

  /** All matches come at once. */
  protected readonly employees = pagedList(async (_, text) =>
    onlyPage((await this.settingsProvider.searchEmployee(text))?.data),
  );
  protected readonly search = signal('');
  protected readonly selectedEmployee = signal<SwitchCandidate | undefined>(undefined);

  /** Not everybody has a code. */
  protected readonly identity = ({ empCode, username }: SwitchCandidate) => [empCode, username].filter(Boolean).join(' · ');

  constructor() {
    void this.employees.next();
  }

  protected searchFor(text: string) {
    this.search.set(text);
    this.employees.search(text.trim());
  }

  protected async switchUser(userName: string) {
    await this.reusableUtils.during(() => this.session.changeUser(sessionPaths.switchUser, { userName }));
  }
}
