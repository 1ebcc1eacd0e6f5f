import { Component, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@core/ionic';
import { today } from '@core/dates/days';
import { ReusableUtils } from '@core/feedback/reusable-utils';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { TemplateForm } from '@ui/forms/template-form';
import { ListState } from '@ui/lists/list-state';
import { PageHeader } from '@ui/page/page-header';
import { LoginProvider } from '../login/login.provider';
import { type Registration, registrationProblems, uniqueField } from './sign-up.rules';

/** Registers somebody who has no account yet. The server says what it wants to know. */
@Component({
  selector: 'sign-up-page',
  imports: [IonContent, ListState, PageHeader, TemplateForm, TextPipe],
  templateUrl: './sign-up.page.html',
})
export class SignUpPage {
  protected readonly navigator = inject(Navigator);
  private readonly loginProvider = inject(LoginProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  private readonly form = viewChild(TemplateForm);
  protected readonly template = latest(
    () => undefined,
    () => this.loginProvider.getRegistrationTemplate(),
  );
  protected readonly data = signal<Registration>({});
  protected readonly maxDate = today();
  private readonly takenId = signal<string | undefined>(undefined);
  protected readonly check = (data: Registration) => registrationProblems(this.template.value() ?? [], data, this.takenId());

  protected async signUp() {
    if (!this.form()?.isComplete()) return;
    const data = this.data();
    const id = data[uniqueField] as string | undefined;
    await this.reusableUtils.during(async () => {
      const isFree = !id || (await this.loginProvider.signUpUinqueId(id));
      this.takenId.set(isFree ? undefined : id);
      if (isFree) await this.loginProvider.signUp(data);
    });
    if (!this.form()?.isComplete()) return;
    await this.navigator.pop();
    await this.reusableUtils.alert('signUp', 'signUpDone');
  }
}
