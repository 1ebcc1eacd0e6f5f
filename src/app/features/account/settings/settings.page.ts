import { Component, inject } from '@angular/core';
import { IonContent } from '@core/ionic';
import type { PlainPage } from '@core/navigation/page-register';
import { Navigator } from '@core/navigation/navigator';
import { Network } from '@core/server/network';
import { Session } from '@core/server/session';
import { PageHeader } from '@ui/page/page-header';
import { SettingsList } from './settings-list';
import type { SettingsScreen } from './settings.rules';

const pages: Record<Exclude<SettingsScreen, 'employmentDetails'>, PlainPage> = {
  aboutYou: 'AboutYouPage',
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
  private readonly navigator = inject(Navigator);
  private readonly network = inject(Network);
  private readonly session = inject(Session);

  protected async openPage(screen: SettingsScreen) {
    if (screen === 'notificationSettings' && !this.network.checkInternetConnection()) return;
    if (screen === 'employmentDetails')
      await this.navigator.push('EmploymentDetailsPage', { employee: this.session.employee() });
    else await this.navigator.push(pages[screen]);
  }
}
