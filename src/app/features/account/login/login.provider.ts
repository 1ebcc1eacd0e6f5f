import { inject, Injectable } from '@angular/core';
import { BuildConfig } from '@core/config/build-config';
import { address, type Values } from '@core/server/address';
import type { FormField } from '@core/records/form-field';
import { Connection } from '@core/server/connection';
import { accepted, unlessRefused } from '@core/server/failure';
import { Http, type HttpAnswer } from '@core/server/http';
import type { TokenHeaders } from '@core/server/tokens.rules';
import { inOrder } from '@ui/forms/form.rules';
import { loginPaths as paths } from './login.paths';
import { type AuthConfigEntry, passwordRequest, type Credentials, serverAddress } from './login.rules';

export interface AuthConfig {
  /** Only the text "true" switches the one-time password on. */
  mfaEnabled?: unknown;
  authConfigResponse?: AuthConfigEntry[];
}

/** Speaks to a server on which nobody is signed in yet. */
@Injectable({ providedIn: 'root' })
export class LoginProvider {
  private readonly http = inject(Http);
  private readonly connection = inject(Connection);

  /** The server of this user, from the directory of all of them. Fails with 404 for somebody unknown. */
  async findServer(username: string): Promise<string> {
    if (BuildConfig.environment !== 'live') return BuildConfig.devLink;
    const { data } = await this.http.send({ method: 'GET', url: BuildConfig.prodLink + encodeURIComponent(username) });
    return serverAddress(data);
  }

  async getAuthConfig(server: string): Promise<AuthConfig | undefined> {
    const { data } = await this.send(server, 'GET', paths.authConfigList);
    return data ? JSON.parse(data) : undefined;
  }

  sendOtp(server: string, username: string) {
    return this.send(server, 'GET', paths.otp, undefined, { email: username });
  }

  /** How often this user has been turned down since the last sign-in. */
  async loginCount(server: string, username: string): Promise<number> {
    const { data } = await this.send(server, 'POST', paths.loginCount, { emailOrUserName: username });
    return Number(JSON.parse(data).data);
  }

  async login(server: string, credentials: Credentials, entry?: AuthConfigEntry): Promise<TokenHeaders> {
    const { path, values, form } = passwordRequest(credentials, entry, BuildConfig.loginPath);
    return (await this.send(server, 'POST', path, form, values)).headers;
  }

  /** Exchanges what a Google or Microsoft sign-in gave. */
  async loginWithMSSSO(token: string): Promise<TokenHeaders> {
    return (await this.send(BuildConfig.devLink, 'POST', paths.atlogin, { token })).headers;
  }

  /** Exchanges the code that came back from an authorisation page. */
  async ssoLogin(code: string, authConfigId: string): Promise<TokenHeaders> {
    return (await this.send(BuildConfig.devLink, 'POST', paths.sso, {}, { authConfigId, code })).headers;
  }

  async resetPassword(emailOrUserName: string): Promise<void> {
    unlessRefused(await this.ask('POST', paths.forgotPassword, { emailOrUserName }));
  }

  async getRegistrationTemplate(): Promise<FormField[]> {
    return inOrder((await this.ask<FormField[]>('GET', paths.registrationForm)) ?? []);
  }

  /** Is this id still free? */
  async signUpUinqueId(id: string): Promise<boolean> {
    return accepted(await this.ask('GET', paths.checkUniqueId, undefined, { id }));
  }

  async signUp(data: object): Promise<void> {
    const answer = await this.send(BuildConfig.devLink, 'POST', paths.registerUser, { data }, {}, BuildConfig.referer);
    unlessRefused(answer.data);
  }

  /** Asks the server that this build names. */
  private async ask<T>(method: 'GET' | 'POST', path: string, body?: unknown, values?: Values): Promise<T | undefined> {
    const { data } = await this.send(BuildConfig.devLink, method, path, body, values);
    return data ? JSON.parse(data) : undefined;
  }

  private send(
    server: string,
    method: 'GET' | 'POST',
    path: string,
    body?: unknown,
    values?: Values,
    referer = `${server}/home`,
  ): Promise<HttpAnswer> {
    const url = server + BuildConfig.contextPath + address(path, values);
    return this.http.send({ method, url, body, headers: { ...this.connection.headers(), referer } });
  }
}
