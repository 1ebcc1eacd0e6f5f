import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@core/ionic';
import { asRecord } from '@core/records/as-record';
import type { EmployeeDetails } from '@core/records/employee';
import { Session } from '@core/server/session';
import { TextPipe } from '@core/texts/texts';
import { askToLeave } from '@ui/forms/ask-to-leave';
import { PageHeader } from '@ui/page/page-header';
import { AboutYou } from '../about-you/about-you';
import { ChangeLanguage } from '../change-language/change-language';
import { ChangePassword } from '../change-password/change-password';
import { ContactSupport } from '../contact-support/contact-support';
import { LoadedEmployment } from '../employment-details/loaded-employment';
import { NotificationSettings } from '../notification-settings/notification-settings';
import { SettingsList } from '../settings/settings-list';
import type { SettingsScreen } from '../settings/settings.rules';

/** The settings on a wide screen: the list, and beside it what was chosen. */
@Component({
  selector: 'settings-menu-page',
  imports: [
    AboutYou,
    ChangeLanguage,
    ChangePassword,
    ContactSupport,
    IonContent,
    LoadedEmployment,
    NotificationSettings,
    PageHeader,
    SettingsList,
    TextPipe,
  ],
  templateUrl: './settings-menu.page.html',
  styleUrl: './settings-menu.page.css',
})
export class SettingsMenuPage {
  readonly params = input<{ employee?: Partial<EmployeeDetails> | string }>({});

  private readonly session = inject(Session);

  protected readonly employee = computed(() => asRecord(this.params().employee) ?? this.session.employee());
  protected readonly menuItem = signal<SettingsScreen>('aboutYou');
  private readonly mayLeave = askToLeave();

  protected async changeMenuDetails(item: SettingsScreen) {
    if (item !== this.menuItem() && (await this.mayLeave())) this.menuItem.set(item);
  }
}
