import { Component, computed, inject, input, output } from '@angular/core';
import { PlainPipe } from '@core/display/plain-pipe';
import { addIcons, IonIcon } from '@core/ionic';
import {
  arrowUndoOutline,
  briefcaseOutline,
  chevronForward,
  helpBuoyOutline,
  keyOutline,
  languageOutline,
  logOutOutline,
  notificationsOutline,
  peopleOutline,
  shieldCheckmarkOutline,
  trashOutline,
} from 'ionicons/icons';
import { map } from 'rxjs';
import { CommonProvider } from '@core/clients/common.provider';
import { BuildConfig } from '@core/config/build-config';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { always, aside, latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { Session } from '@core/server/session';
import { sessionPaths } from '@core/server/session.paths';
import type { SignOutOptions } from '@core/server/session.records';
import { TextPipe, Texts } from '@core/texts/texts';
import { openOutside } from '@device/open-outside';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { PersonAvatar } from '@ui/people/person-avatar';
import { ContactSupportProvider } from '../contact-support/contact-support.provider';
import { SettingsProvider } from './settings.provider';
import { type SettingsEntry, settingsEntries, type SettingsScreen } from './settings.rules';

addIcons({
  arrowUndoOutline,
  briefcaseOutline,
  chevronForward,
  helpBuoyOutline,
  keyOutline,
  languageOutline,
  logOutOutline,
  notificationsOutline,
  peopleOutline,
  shieldCheckmarkOutline,
  trashOutline,
});

/** All that people can set. What has a screen is left to the page around it, everything else happens here. */
@Component({
  selector: 'settings-list',
  imports: [IonIcon, MixpanelListener, PersonAvatar, PlainPipe, TextPipe],
  host: { class: 'stack' },
  templateUrl: './settings-list.html',
  styleUrl: './settings-list.css',
})
export class SettingsList {
  /** The entry whose screen is beside the list. */
  readonly selected = input<SettingsScreen>();
  /** What becomes of a sign-out that the server refuses. */
  readonly refused = input<SignOutOptions['refused']>('stay');
  readonly open = output<SettingsScreen>();

  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly settingsProvider = inject(SettingsProvider);
  private readonly commonProvider = inject(CommonProvider);
  private readonly contactSupport = inject(ContactSupportProvider);
  private readonly texts = inject(Texts);

  private readonly policy = latest(always, () => this.settingsProvider.passwordPolicy().pipe(map(({ data }) => data.data)));
  private readonly languages = latest(always, () => this.commonProvider.getLanguage().pipe(map(({ data }) => data)));

  private readonly menu = aside(always, () => this.session.loadMenu(), returns());
  private readonly can = computed(() =>
    this.session.menu().length || ['ready', 'empty'].includes(this.menu.state())
      ? (operation: string) => this.session.can(operation)
      : undefined,
  );

  protected readonly employee = this.session.employee;
  protected readonly language = computed(
    () => this.languages.value()?.languagesList?.find(({ locale }) => locale === this.texts.locale())?.name,
  );
  protected readonly groups = computed(() =>
    settingsEntries({
      can: this.can(),
      contactSupport: this.employee()?.contactSupport,
      changeLanguage: this.languages.value()?.showLanguage,
      changePassword: this.policy.value()?.enableChangePassword === true,
    }),
  );

  protected readonly icons: Partial<Record<SettingsEntry, string>> = {
    backToMe: 'arrow-undo-outline',
    employmentDetails: 'briefcase-outline',
    notificationSettings: 'notifications-outline',
    changeLanguage: 'language-outline',
    changePassword: 'key-outline',
    switchUser: 'people-outline',
    contactSupport: 'help-buoy-outline',
    privacyPolicy: 'shield-checkmark-outline',
    logout: 'log-out-outline',
    deleteAccount: 'trash-outline',
  };
  /** What the analytics call a tap. */
  protected readonly reports: Partial<Record<SettingsEntry, string>> = {
    aboutYou: 'Tap_About_You',
    changeLanguage: 'Tap_Change_Language',
    changePassword: 'Tap_Change_Password',
    switchUser: 'Tap_Switch_User',
    contactSupport: 'Tap_Contact_Support',
  };
  protected readonly doneAtOnce: SettingsEntry[] = ['backToMe', 'logout', 'deleteAccount'];

  protected async choose(entry: SettingsEntry) {
    switch (entry) {
      case 'switchUser':
        return this.navigator.push('SwitchUserPage');
      case 'backToMe':
        return this.reusableUtils.during(() => this.session.changeUser(sessionPaths.switchBack));
      case 'privacyPolicy':
        return openOutside(BuildConfig.privacyPolicy);
      case 'logout':
        return this.session.end({ refused: this.refused() });
      case 'deleteAccount':
        return this.accountDelete();
      default:
        return this.open.emit(entry);
    }
  }

  private async accountDelete() {
    const question = 'Are you sure you want to delete your account?';
    if (!(await this.reusableUtils.confirm({ title: 'Delete Account', message: question, yes: 'Confirm', no: 'Cancel' })))
      return;
    await this.reusableUtils.during(async () => {
      const { email } = this.employee() ?? (await this.session.loadEmployee());
      const message = `Requesting to delete my account for mail id ${email}`;
      await this.contactSupport.send({ email, subject: 'Account Deletion', message });
    });
    const answer = 'Our support team will contact you within 3-4 business days.';
    await this.reusableUtils.alert('Account deletion request sent', answer, 'Okay');
  }
}
