import { Component, inject, input } from '@angular/core';
import { IonContent } from '@core/ionic';
import type { PageName } from '@core/navigation/page-register';
import { Navigator } from '@core/navigation/navigator';
import { Network } from '@core/server/network';
import { Session } from '@core/server/session';
import { PageHeader } from '@ui/page/page-header';
import { SettingsList } from './settings-list';
import type { SettingsScreen } from './settings.rules';

const pages: Record<SettingsScreen, PageName> = {
  aboutYou: 'AboutYouPage',
  employmentDetails: 'EmploymentDetailsPage',
  notificationSettings: 'NotificationSettingsPage',
  changeLanguage: 'ChangeLanguagePage',
  changePassword: 'ChangePasswordPage',
  contactSupport: 'ContactSupportPage',
};

@Component({
  selector: 'settings-page',
  imports: [IonContent, PageHeader, SettingsList],
  template: `
    <page-header title="settings" />
    <ion-content>
      <div class="page">
        <settings-list (open)="openPage($event)" />
      </div>
    </ion-content>
  `,
})
export class SettingsPage {
  readonly params = input<object>();

  private readonly navigator = inject(Navigator);
  private readonly network = inject(Network);
  private readonly session = inject(Session);

  protected async openPage(screen: SettingsScreen) {
    if (screen === 'notificationSettings' && !this.network.checkInternetConnection()) return;
    await this.navigator.push(pages[screen], { employee: this.session.employee() });
  }
}
