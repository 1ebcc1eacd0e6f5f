import { Component, computed, effect, type ElementRef, inject, input, type OnInit, signal, viewChild } from '@angular/core';
import { IonContent } from '@core/ionic';
import { BuildConfig, edition } from '@core/config/build-config';
import { PlainPipe } from '@core/display/plain-pipe';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { StorageAccess } from '@core/storage/storage-access';
import { TextPipe, Texts, VariantTextPipe } from '@core/texts/texts';
import { PageHeader } from '@ui/page/page-header';
import { TextInput } from '@ui/forms/text-input';
import { PasswordInput } from '@ui/forms/password-input';
import { SignOn } from '../sign-on/sign-on';
import { hasPage } from '../sign-on/sign-on.rules';
import { LoginProvider } from './login.provider';
import { type AuthConfigEntry, generateCaptcha } from './login.rules';
import { type Outcome, SignIn } from './sign-in';

@Component({
  selector: 'login-page',
  imports: [IonContent, PageHeader, PasswordInput, PlainPipe, TextInput, TextPipe, VariantTextPipe],
  host: { '(ionViewWillEnter)': 'forgetSecrets()' },
  templateUrl: './login.page.html',
  styleUrl: './login.page.css',
})
export class LoginPage implements OnInit {
  readonly params = input<{ from?: string; isQAV?: boolean; isStudent?: unknown; route?: string }>({});

  protected readonly navigator = inject(Navigator);
  private readonly loginProvider = inject(LoginProvider);
  private readonly signIn = inject(SignIn);
  private readonly signOn = inject(SignOn);
  private readonly storageAccess = inject(StorageAccess);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);

  protected readonly config = BuildConfig;
  protected readonly hidesForgotten = edition('PYLON', 'PYLON_UAE', 'VERDO', 'SSOLogin');
  protected readonly hasPassword = computed(() => !this.params().isQAV && !BuildConfig.SSOLogin);
  private readonly individualUser = computed(() => (this.params().from ?? 'Indivuals') === 'Indivuals');
  /** The server's ways to sign in that have a page of their own. */
  private readonly pages = signal<AuthConfigEntry[]>([]);
  protected readonly linkSignOns = computed(() => (this.individualUser() && edition('DEV_UPDATE') ? this.pages() : []));

  protected readonly username = signal('');
  protected readonly password = signal('');
  protected readonly answer = signal('');
  /** Six symbols to copy, once the password was wrong too often. */
  protected readonly captcha = signal('');
  private readonly captchaField = viewChild<ElementRef<HTMLInputElement>>('captchaField');
  protected readonly loginDisabled = signal(false);

  constructor() {
    effect(() => this.captchaField()?.nativeElement.focus());
  }

  async ngOnInit() {
    const { from, isStudent, route } = this.params();
    if (isStudent !== undefined) void this.storageAccess.setValue('isStudent', isStudent);
    void this.offerPages(route);
    const back = from || route ? undefined : await this.signOn.takeCode();
    if (back) await this.attempt(() => this.signIn.withCode(back));
  }

  private async offerPages(route?: string) {
    const authConfig = await this.loginProvider.getAuthConfig(BuildConfig.devLink).catch(() => undefined);
    this.pages.set(authConfig?.authConfigResponse?.filter(hasPage) ?? []);
    if (route && this.pages().length) await this.loginMeWithSSO(this.pages()[0]);
  }

  protected async loginMe() {
    if (this.loginDisabled()) return;
    if (this.captcha() && this.answer() !== this.captcha()) return this.showAlert('invalidCaptcha');
    const credentials = { username: this.username().trim(), password: this.password() };
    const options = { captchaSolved: !!this.captcha(), route: this.params().route };
    await this.attempt(() => this.signIn.withPassword(credentials, options));
  }

  protected async loginWithSSO() {
    const isGoogle = BuildConfig.SSOClient.toLowerCase() === 'google';
    const token = await (isGoogle ? this.signOn.loginWithGoogle() : this.signOn.loginWithMicrosoft());
    if (token) await this.attempt(() => this.signIn.withToken(token, this.params().route));
  }

  protected loginMeWithSSO(entry: AuthConfigEntry) {
    return this.signOn.loginMeWithSSO(entry, this.params().route);
  }

  /** Whoever comes back to the page finds their name, but types the password again. */
  protected forgetSecrets() {
    this.password.set('');
    this.answer.set('');
  }

  private async attempt(work: () => Promise<Outcome>) {
    this.loginDisabled.set(true);
    try {
      const outcome = await this.reusableUtils.during(work, { online: false });
      if (outcome.is === 'captcha') this.captcha.set(generateCaptcha());
      if (outcome.is === 'refused') await this.showAlert(outcome.message);
      if (outcome.is === 'unsure' && (await this.isOwn(outcome.account))) await this.attempt(outcome.proceed);
      if (outcome.is === 'otp') await this.navigator.push('RegistrationPage', outcome.step);
    } finally {
      this.loginDisabled.set(false);
    }
  }

  private isOwn(account: string) {
    return this.reusableUtils.yesOrNo(this.texts.t('isYourAccount', { account }), 'login');
  }

  private showAlert(message: string) {
    return this.reusableUtils.alert('login', this.texts.tv(message));
  }
}
