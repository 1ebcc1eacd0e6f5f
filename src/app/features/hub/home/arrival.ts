import { inject, Injectable } from '@angular/core';
import { CommonProvider } from '@core/clients/common.provider';
import { HubProvider } from '@core/clients/hub.provider';
import { edition } from '@core/config/build-config';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { takeDeepLink } from '@core/navigation/deep-link';
import { Navigator } from '@core/navigation/navigator';
import type { EmployeeInfo } from '@core/records/employee';
import { Session } from '@core/server/session';
import { StorageAccess } from '@core/storage/storage-access';
import { Texts } from '@core/texts/texts';
import { isMarked } from '@core/values/likeness';
import { languageOf } from './language.rules';

/** What follows from the record of whoever comes to the hub. */
@Injectable({ providedIn: 'root' })
export class Arrival {
  private readonly commonProvider = inject(CommonProvider);
  private readonly hubProvider = inject(HubProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly storageAccess = inject(StorageAccess);
  private readonly texts = inject(Texts);
  private welcomed?: number;

  async enter(): Promise<void> {
    const before = this.session.employee()?.localeName;
    const employee = await this.session.loadEmployee();
    if (employee.accountExpired) {
      this.reusableUtils.showToastWithOk('accountExpired', { outlivesPage: true });
      await this.session.end({ ask: false });
      return;
    }
    await this.useLanguage(before, employee.localeName);
    if (isMarked(employee.firstLogin) && edition('PYLON', 'PYLON_UAE')) await this.showWelcomeMessage(employee.employeeId);
  }

  /** Opens what a link has asked for. A link that led through the sign-in has its page opened by that. */
  async openLink(): Promise<void> {
    if (await this.storageAccess.getValue('deeplinkRoute')) return this.storageAccess.removeValue('deeplinkRoute');
    if ((await this.storageAccess.getValue('DEEPLINK_VIEW')) !== 'insight') return;
    const { params } = await takeDeepLink(this.storageAccess);
    if (params) await this.navigator.push('NewInfoPage', { payload: params });
  }

  private async useLanguage(before: EmployeeInfo['localeName'], now: EmployeeInfo['localeName']) {
    const language = languageOf(await this.storageAccess.getValue('currentLang'), before, now);
    if (!language) return;
    const { locale, tell } = language;
    try {
      if (locale !== this.texts.locale()) await this.texts.use(locale);
      if (tell) await this.commonProvider.changeLanguage(locale);
      await this.storageAccess.setValue('currentLang', locale);
    } catch {
      this.reusableUtils.showToast('changeLanguageError');
    }
  }

  /** Once: the server remembers that it was read. */
  private async showWelcomeMessage(employeeId: number) {
    if (this.welcomed === employeeId) return;
    this.welcomed = employeeId;
    await this.reusableUtils.alert('firstLoginTitle', 'firstLoginText');
    await this.hubProvider.updateFirstLogin(employeeId).catch(() => (this.welcomed = undefined));
  }
}
