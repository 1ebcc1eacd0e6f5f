import { inject, Injectable } from '@angular/core';
import { Failure } from '@core/server/failure';
import { Session } from '@core/server/session';
import type { TokenHeaders } from '@core/server/tokens.rules';
import { DeviceInfo } from '@device/device-info';
import { LoginProvider, type AuthConfig } from './login.provider';
import { captchaAfter, type Credentials } from './login.rules';

/** What an attempt to sign in led to. After `done` the app already shows its first page. */
export type Outcome =
  | { is: 'done' }
  | { is: 'captcha' }
  | { is: 'otp'; server: string; authConfig: AuthConfig }
  | { is: 'refused'; message: string };

const refused = (message: string): Outcome => ({ is: 'refused', message });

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
      return { is: 'otp', server, authConfig };
    }
    if (!options.captchaSolved && (await this.loginProvider.loginCount(server, username)) >= captchaAfter)
      return { is: 'captcha' };
    try {
      const tokens = await this.loginProvider.login(server, credentials, authConfig?.authConfigResponse?.[0]);
      return await this.complete(tokens, { username, server, route: options.route });
    } catch (failure) {
      return refused(failure instanceof Failure && !failure.status ? 'networkError' : 'invalidUsernameOrPassword');
    }
  }

  /** The same end for all: the server has said who it is. */
  async complete(tokens: TokenHeaders, user: { username: string; server: string; route?: string }): Promise<Outcome> {
    const device = await this.deviceInfo.details().catch(() => undefined);
    if (!device) return refused('permissionPopUp');
    try {
      await this.session.adopt(tokens, { ...user, device });
      return { is: 'done' };
    } catch (error) {
      return refused((error as Error).message);
    }
  }
}
