import { inject, Injectable } from '@angular/core';
import { BuildConfig } from '@core/config/build-config';
import { Failure, serverMessage } from '@core/server/failure';
import { Session } from '@core/server/session';
import type { TokenHeaders } from '@core/server/tokens.rules';
import { DeviceInfo } from '@device/device-info';
import type { SignOnCode } from '../sign-on/sign-on';
import type { AuthConfig } from './login.paths';
import { LoginProvider } from './login.provider';
import { captchaAfter, type Credentials } from './login.rules';

/** What the second step of a sign-in with a one-time password needs to know. */
export interface OneTimePasswordStep extends Credentials {
  /** The user's server. */
  url: string;
  authConfig: AuthConfig;
}

/** What an attempt to sign in led to. After `done` the app already shows its first page. */
export type Outcome =
  | { is: 'done' }
  | { is: 'captcha' }
  | { is: 'otp'; step: OneTimePasswordStep }
  /** Is this the user's own account? Only they know. */
  | { is: 'unsure'; account: string; proceed: () => Promise<Outcome> }
  | { is: 'refused'; message: string };

interface User {
  username: string;
  server: string;
  route?: string;
}

const refused = (message: string): Outcome => ({ is: 'refused', message });

const isUnreached = (failure: unknown) => failure instanceof Failure && !failure.status;
const reason = (failure: unknown) =>
  serverMessage(failure) ?? (isUnreached(failure) ? 'networkError' : 'pleaseTryAfterSometime');
const passwordReason = (failure: unknown) => (isUnreached(failure) ? 'networkError' : 'invalidUsernameOrPassword');

/** Every way to sign in, from the first question to the app's first page. */
@Injectable({ providedIn: 'root' })
export class SignIn {
  private readonly loginProvider = inject(LoginProvider);
  private readonly session = inject(Session);
  private readonly deviceInfo = inject(DeviceInfo);

  /** With `captchaSolved` the server is not asked how often the password was wrong. */
  async withPassword(credentials: Credentials, options: { captchaSolved: boolean; route?: string }): Promise<Outcome> {
    const { username, password } = credentials;
    if (!username || !password) return refused('invalidUsernameOrPassword');
    let server: string;
    try {
      server = await this.loginProvider.findServer(username);
    } catch (failure) {
      const unknown = failure instanceof Failure && failure.status === 404;
      return refused(unknown ? 'invalidUsernameOrPassword' : 'networkError');
    }

    const authConfig = await this.loginProvider.getAuthConfig(server).catch(() => undefined);
    if (authConfig?.mfaEnabled === 'true') {
      await this.loginProvider.sendOtp(server, username);
      return { is: 'otp', step: { ...credentials, url: server, authConfig } };
    }
    if (!options.captchaSolved && (await this.loginProvider.loginCount(server, username)) >= captchaAfter)
      return { is: 'captcha' };
    const login = () => this.loginProvider.login(server, credentials, authConfig?.authConfigResponse?.[0]);
    return this.complete({ username, server, route: options.route }, login, passwordReason);
  }

  /** The second step, where the server wants one. */
  withOneTimePassword({ url, authConfig, ...credentials }: OneTimePasswordStep, otp: string): Promise<Outcome> {
    const entry = authConfig.authConfigResponse?.[0];
    const login = () => this.loginProvider.login(url, { ...credentials, otp }, entry);
    return this.complete({ username: credentials.username, server: url }, login);
  }

  /** With the token that a Google or Microsoft sign-in gave. */
  withToken(token: string, route?: string): Promise<Outcome> {
    const user = { username: 'SSO', server: BuildConfig.devLink, route };
    return this.complete(user, () => this.loginProvider.loginWithMSSSO(token));
  }

  /** With the code that an authorisation page sent back. */
  async withCode({ code, identifier, route, isOurs }: SignOnCode): Promise<Outcome> {
    const user = { username: '', server: BuildConfig.devLink, route };
    const exchange = () => this.loginProvider.ssoLogin(code, identifier);
    if (isOurs) return this.complete(user, exchange);
    try {
      const tokens = await exchange();
      const account = await this.loginProvider.accountOf(tokens);
      return { is: 'unsure', account, proceed: () => this.complete(user, async () => tokens) };
    } catch (failure) {
      return refused(reason(failure));
    }
  }

  /** Every way of signing in ends here: the server says who it is, and the phone becomes theirs. */
  private async complete(user: User, ask: () => Promise<TokenHeaders>, why = reason): Promise<Outcome> {
    const device = await this.deviceInfo.details().catch(() => undefined);
    if (!device) return refused('permissionPopUp');
    let tokens: TokenHeaders;
    try {
      tokens = await ask();
    } catch (failure) {
      return refused(why(failure));
    }
    try {
      await this.session.adopt(tokens, { ...user, device });
      return { is: 'done' };
    } catch (error) {
      return refused((error as Error).message);
    }
  }
}
