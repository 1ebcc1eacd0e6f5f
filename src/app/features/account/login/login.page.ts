import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@core/ionic';
import { BuildConfig, edition } from '@core/config/build-config';
import { ReusableUtils } from '@core/feedback/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { PageHeader } from '@ui/page/page-header';
import { TextInput } from '@ui/forms/text-input';
import { PasswordInput } from '@ui/forms/password-input';
import { generateCaptcha } from './login.rules';
import { SignIn } from './sign-in';

@Component({
  selector: 'login-page',
  imports: [IonContent, PageHeader, PasswordInput, TextInput, TextPipe, VariantTextPipe],
  templateUrl: './login.page.html',
  styleUrl: './login.page.css',
})
export class LoginPage {
  readonly params = input<{ from?: string; isQAV?: boolean; isStudent?: unknown; route?: string }>({});

  protected readonly navigator = inject(Navigator);
  private readonly signIn = inject(SignIn);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly config = BuildConfig;
  protected readonly hidesForgotten = edition('PYLON', 'PYLON_UAE', 'VERDO', 'SSOLogin');

  protected readonly username = signal('');
  protected readonly password = signal('');
  protected readonly answer = signal('');
  /** Six symbols to copy, once the password was wrong too often. */
  protected readonly captcha = signal('');
  protected readonly loginDisabled = signal(false);

  protected async loginMe() {
    if (this.loginDisabled()) return;
    if (this.captcha() && this.answer() !== this.captcha()) return this.showAlert('invalidCaptcha');
    this.loginDisabled.set(true);
    try {
      const credentials = { username: this.username().trim(), password: this.password() };
      const { route } = this.params();
      const outcome = await this.signIn.withPassword(credentials, { captchaSolved: !!this.captcha(), route });
      if (outcome.is === 'captcha') this.captcha.set(generateCaptcha());
      if (outcome.is === 'refused') await this.showAlert(outcome.message);
      if (outcome.is === 'otp') await this.navigator.push('RegistrationPage', { ...outcome, ...credentials });
    } catch (failure) {
      this.reusableUtils.showHttpError(failure);
    } finally {
      this.loginDisabled.set(false);
    }
  }

  private showAlert(message: string) {
    return this.reusableUtils.alert('login', message);
  }
}
