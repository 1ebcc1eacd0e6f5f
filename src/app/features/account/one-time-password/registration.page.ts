import { afterNextRender, Component, type ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { IonContent } from '@core/ionic';
import { leaver } from '@core/navigation/navigator';
import { TextPipe, Texts, VariantTextPipe } from '@core/texts/texts';
import { DigitsInput } from '@ui/forms/digits-input';
import { PageHeader } from '@ui/page/page-header';
import { LoginProvider } from '../login/login.provider';
import { type OneTimePasswordStep, SignIn } from '../login/sign-in';
import { countdown } from './countdown';

const digits = 6;

/** The second step of a sign-in: the code that the server has just sent. */
@Component({
  selector: 'registration-page',
  imports: [DigitsInput, IonContent, PageHeader, TextPipe, VariantTextPipe],
  templateUrl: './registration.page.html',
  styleUrl: './registration.page.css',
})
export class RegistrationPage {
  readonly params = input.required<OneTimePasswordStep>();

  private readonly loginProvider = inject(LoginProvider);
  private readonly leave = leaver();
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly signIn = inject(SignIn);
  private readonly texts = inject(Texts);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('code');

  protected readonly oneTimePassword = signal('');
  protected readonly left = countdown(5 * 60_000);

  constructor() {
    afterNextRender(() => this.field().nativeElement.focus());
  }

  /** A code that comes in one piece, pasted or from the keyboard's suggestion, is sent at once. */
  protected take(code: string) {
    const before = this.oneTimePassword().length;
    this.oneTimePassword.set(code);
    if (code.length === digits && before < digits - 1) void this.submit();
  }

  protected async submit() {
    if (this.oneTimePassword().length !== digits) {
      this.reusableUtils.showToastWithOk('invalidOtp');
      return this.oneTimePassword.set('');
    }
    const send = () => this.signIn.withOneTimePassword(this.params(), this.oneTimePassword());
    const outcome = await this.reusableUtils.during(send, { online: false, one: this });
    if (outcome.is !== 'refused') return;
    await this.reusableUtils.alert('login', this.texts.tv(outcome.message));
    if (outcome.message === 'BAD_CREDENTIALS') await this.leave();
  }

  protected async resendOtp() {
    const { url, username } = this.params();
    // Before the indicator, which gives the focus back: an iPhone opens the keyboard only within the tap.
    this.field().nativeElement.focus();
    await this.reusableUtils.during(() => this.loginProvider.sendOtp(url, username));
    this.left.restart();
    this.oneTimePassword.set('');
    this.reusableUtils.showToast('otpSent', { email: username });
  }
}
