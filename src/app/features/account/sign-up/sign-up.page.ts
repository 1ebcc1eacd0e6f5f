import { Component, inject, signal, viewChild } from '@angular/core';
import { languageOutline } from 'ionicons/icons';
import { locales } from '@core/config/locales';
import { today } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { addIcons, IonContent, IonIcon } from '@core/ionic';
import { always, latest } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import { StorageAccess } from '@core/storage/storage-access';
import { TextPipe, Texts } from '@core/texts/texts';
import { TemplateForm } from '@ui/forms/template-form';
import { ListState } from '@ui/lists/list-state';
import { PageHeader } from '@ui/page/page-header';
import { LoginProvider } from '../login/login.provider';
import { type Registration, registrationProblems, uniqueField } from './sign-up.rules';

addIcons({ languageOutline });

/** Each language by the name that its own speakers give it. */
const languages = Object.entries(locales).map(([language, value]) => ({
  text: new Intl.DisplayNames(language, { type: 'language' }).of(language) ?? language,
  value,
}));

/** Registers somebody who has no account yet. The server says what it wants to know. */
@Component({
  selector: 'sign-up-page',
  imports: [IonContent, IonIcon, ListState, PageHeader, TemplateForm, TextPipe],
  templateUrl: './sign-up.page.html',
})
export class SignUpPage {
  protected readonly navigator = inject(Navigator);
  private readonly leave = leaver();
  private readonly loginProvider = inject(LoginProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  private readonly storageAccess = inject(StorageAccess);
  private readonly texts = inject(Texts);
  private language = this.texts.locale();

  private readonly form = viewChild(TemplateForm);
  protected readonly template = latest(always, () => this.loginProvider.getRegistrationTemplate());
  protected readonly data = signal<Registration>({});
  protected readonly maxDate = today();
  private readonly takenId = signal<string | undefined>(undefined);
  protected readonly check = (data: Registration) => registrationProblems(this.template.value() ?? [], data, this.takenId());

  protected async changeLanguage() {
    const locale = await this.reusableUtils.pick('changeLanguage', languages, this.language, 'apply');
    if (!locale) return;
    this.language = locale;
    try {
      await this.texts.use(locale);
      await this.storageAccess.setValue('currentLang', locale);
    } catch {
      this.reusableUtils.showToast('changeLanguageError');
    }
  }

  protected async signUp() {
    if (!this.form()?.isComplete()) return;
    const data = this.data();
    const id = data[uniqueField] as string | undefined;
    const send = async () => {
      const isFree = !id || (await this.loginProvider.signUpUinqueId(id));
      this.takenId.set(isFree ? undefined : id);
      if (!isFree) return false;
      await this.loginProvider.signUp(data);
      return true;
    };
    await this.leave.after(send, { alert: ['signUp', 'signUpDone'] });
    // Leads to an id that somebody else has.
    if (this.takenId()) this.form()?.isComplete();
  }
}
