import { inject, Injectable } from '@angular/core';
import { BuildConfig, edition } from '@core/config/build-config';
import { address, type Values } from '@core/server/address';
import type { FormField } from '@core/records/form-field';
import { Connection } from '@core/server/connection';
import { accepted, isGone, unlessEmpty, unlessRefused } from '@core/server/failure';
import { Http, type HttpAnswer } from '@core/server/http';
import type { Path } from '@core/server/path';
import { sessionPaths } from '@core/server/session.paths';
import type { TokenHeaders } from '@core/server/tokens.rules';
import { registrationFields } from '../sign-up/sign-up.rules';
import { type AuthConfig, loginPaths as paths } from './login.paths';
import { type AuthConfigEntry, passwordRequest, type Credentials, serverAddress } from './login.rules';

interface Asked<Body = unknown> {
  /** With one it is a POST. */
  body?: Body;
  values?: Values;
  headers?: Record<string, string>;
}

const json = { 'Content-Type': 'application/json', Accept: 'application/json' };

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
    return this.read(server, paths.authConfigList);
  }

  sendOtp(server: string, username: string) {
    const headers = edition('TOLVANDI') ? this.headers(BuildConfig.devLink) : undefined;
    return this.send(server, paths.otp, { values: { email: username }, headers });
  }

  /** How often this user has been turned down since the last sign-in. */
  async loginCount(server: string, username: string): Promise<number> {
    return Number((await this.read(server, paths.loginCount, { body: { emailOrUserName: username } }))?.data);
  }

  async login(server: string, credentials: Credentials, entry?: AuthConfigEntry): Promise<TokenHeaders> {
    const { path, values, form } = passwordRequest(credentials, entry, BuildConfig.loginPath);
    return (await this.send(server, path, { values, body: form })).headers;
  }

  /** Exchanges what a Google or Microsoft sign-in gave. */
  async loginWithMSSSO(token: string): Promise<TokenHeaders> {
    return (await this.send(BuildConfig.devLink, paths.atlogin, { body: { token } })).headers;
  }

  /** Exchanges the code that came back from an authorisation page. */
  async ssoLogin(code: string, authConfigId: string): Promise<TokenHeaders> {
    return (await this.send(BuildConfig.devLink, paths.sso, { values: { authConfigId, code }, body: {} })).headers;
  }

  /** Whom these tokens would sign in. */
  async accountOf(tokens: TokenHeaders): Promise<string> {
    const headers = { ...json, 'x-auth-token': tokens['x-auth-token'] ?? '', referer: BuildConfig.devLink };
    const answer = await this.read(BuildConfig.devLink, sessionPaths.employeeInfo, { headers });
    return unlessEmpty([answer?.displayName, answer?.email].filter(Boolean).join(', '));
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
    return registrationFields(await this.read(BuildConfig.devLink, paths.registrationForm, { headers }));
  }

  /** Is this id still free? */
  async signUpUinqueId(id: string): Promise<boolean> {
    return accepted((await this.send(BuildConfig.devLink, paths.checkUniqueId, { values: { id } })).data);
  }

  async signUp(data: object): Promise<void> {
    const request = { body: { data }, headers: this.headers(BuildConfig.referer) };
    unlessRefused((await this.send(BuildConfig.devLink, paths.registerUser, request)).data);
  }

  private async read<T, Body>(server: string, path: Path<T, Body>, asked?: Asked<NoInfer<Body>>): Promise<T | undefined> {
    const { data } = await this.send(server, path, asked);
    return data ? JSON.parse(data) : undefined;
  }

  private send<T, Body>(server: string, path: Path<T, Body>, asked: Asked<NoInfer<Body>> = {}): Promise<HttpAnswer> {
    const { body, values, headers = this.headers(`${server}/home`) } = asked;
    const url = server + BuildConfig.contextPath + address(path, values);
    return this.http.send({ method: body ? 'POST' : 'GET', url, body, headers });
  }

  private headers(referer: string) {
    return { ...this.connection.headers(), referer };
  }
}
