import { inject, Injectable } from '@angular/core';
import { BuildConfig, edition } from '@core/config/build-config';
import { address } from '@core/server/address';
import type { EmployeeInfo } from '@core/records/employee';
import type { FormField } from '@core/records/form-field';
import { Connection } from '@core/server/connection';
import { accepted, isGone, unlessEmpty, unlessRefused } from '@core/server/failure';
import { Http, type HttpAnswer, type HttpRequest } from '@core/server/http';
import { sessionPaths } from '@core/server/session.paths';
import type { TokenHeaders } from '@core/server/tokens.rules';
import { registrationFields } from '../sign-up/sign-up.rules';
import { loginPaths as paths } from './login.paths';
import { type AuthConfigEntry, passwordRequest, type Credentials, serverAddress } from './login.rules';

export interface AuthConfig {
  /** Only the text "true" switches the one-time password on. */
  mfaEnabled?: unknown;
  authConfigResponse?: AuthConfigEntry[];
}

const json = { 'Content-Type': 'application/json', Accept: 'application/json' };

const parsed = <T>({ data }: HttpAnswer): T | undefined => (data ? JSON.parse(data) : undefined);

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
    return parsed(await this.send(server, paths.authConfigList));
  }

  sendOtp(server: string, username: string) {
    const headers = edition('TOLVANDI') ? this.headers(BuildConfig.devLink) : undefined;
    return this.send(server, address(paths.otp, { email: username }), { headers });
  }

  /** How often this user has been turned down since the last sign-in. */
  async loginCount(server: string, username: string): Promise<number> {
    const { data } = await this.send(server, paths.loginCount, { body: { emailOrUserName: username } });
    return Number(JSON.parse(data).data);
  }

  async login(server: string, credentials: Credentials, entry?: AuthConfigEntry): Promise<TokenHeaders> {
    const { path, values, form } = passwordRequest(credentials, entry, BuildConfig.loginPath);
    return (await this.send(server, address(path, values), { body: form })).headers;
  }

  /** Exchanges what a Google or Microsoft sign-in gave. */
  async loginWithMSSSO(token: string): Promise<TokenHeaders> {
    return (await this.send(BuildConfig.devLink, paths.atlogin, { body: { token } })).headers;
  }

  /** Exchanges the code that came back from an authorisation page. */
  async ssoLogin(code: string, authConfigId: string): Promise<TokenHeaders> {
    return (await this.send(BuildConfig.devLink, address(paths.sso, { authConfigId, code }), { body: {} })).headers;
  }

  /** Whom these tokens would sign in. */
  async accountOf(tokens: TokenHeaders): Promise<string> {
    const headers = { ...json, 'x-auth-token': tokens['x-auth-token'] ?? '', referer: BuildConfig.devLink };
    const answer = await this.send(BuildConfig.devLink, sessionPaths.employeeInfo, { headers });
    const { displayName, email } = parsed<Partial<EmployeeInfo>>(answer) ?? {};
    return unlessEmpty([displayName, email].filter(Boolean).join(', '));
  }

  /** Nobody learns from it who has an account: for somebody unknown it ends like for everybody else. */
  async resetPassword(emailOrUserName: string): Promise<void> {
    try {
      const server = await this.findServer(emailOrUserName);
      const request = { body: { emailOrUserName }, headers: json };
      unlessRefused((await this.send(server, paths.forgotPassword, request)).data);
    } catch (failure) {
      if (!isGone(failure)) throw failure;
    }
  }

  async getRegistrationTemplate(): Promise<FormField[]> {
    const headers = { ...json, referer: BuildConfig.devLink };
    return registrationFields(parsed(await this.send(BuildConfig.devLink, paths.registrationForm, { headers })));
  }

  /** Is this id still free? */
  async signUpUinqueId(id: string): Promise<boolean> {
    return accepted((await this.send(BuildConfig.devLink, address(paths.checkUniqueId, { id }))).data);
  }

  async signUp(data: object): Promise<void> {
    const request = { body: { data }, headers: this.headers(BuildConfig.referer) };
    unlessRefused((await this.send(BuildConfig.devLink, paths.registerUser, request)).data);
  }

  /** With a body it is a POST. */
  private send(server: string, path: string, request: Pick<HttpRequest, 'body' | 'headers'> = {}): Promise<HttpAnswer> {
    const { body, headers = this.headers(`${server}/home`) } = request;
    return this.http.send({ method: body ? 'POST' : 'GET', url: server + BuildConfig.contextPath + path, body, headers });
  }

  private headers(referer: string) {
    return { ...this.connection.headers(), referer };
  }
}
