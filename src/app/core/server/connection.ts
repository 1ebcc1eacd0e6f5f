import { inject, Injectable } from '@angular/core';
import { Device } from '@capacitor/device';
import { BuildConfig } from '../config/build-config';
import { DBAccess } from '../storage/db-access';
import { Failure } from './failure';
import { Http } from './http';
import { Network } from './network';
import { sessionPaths } from './session.paths';
import { byOurClock, decide, isRefusal, refreshWindow, type TokenHeaders } from './tokens.rules';

type Tokens = Required<Omit<TokenHeaders, 'date'>>;

/** How a check of the tokens ended. `unreached`: nobody said no, so the user stays signed in. */
export type TokenState = 'usable' | 'refused' | 'unreached';

/** Which server the app talks to, and with which tokens. Renews the access token before it expires. */
@Injectable({ providedIn: 'root' })
export class Connection {
  private readonly http = inject(Http);
  private readonly network = inject(Network);
  private readonly dbAccess = inject(DBAccess);

  private server = '';
  private tokens = noTokens;
  private deviceId = '';
  private timer?: ReturnType<typeof setTimeout>;
  private lastRefresh?: { past: () => number; state: Promise<TokenState> };
  private user = new AbortController();

  /** Set by the session: the server wants this user to sign in again. */
  onRefused: () => void = () => undefined;

  constructor() {
    this.network.onBack(() => this.isSignedIn() && void this.check());
  }

  /** Scheme and host, without a path. */
  get domain() {
    return this.server;
  }

  get baseUrl() {
    return this.server && this.server + BuildConfig.contextPath;
  }

  /** Ends when the app stops acting for the present user. */
  get userGone(): AbortSignal {
    return this.user.signal;
  }

  get xAuthToken() {
    return this.tokens['x-auth-token'];
  }

  get refreshToken() {
    return this.tokens['x-refresh-token'];
  }

  /** What to wait for before anything is sent: the present token has run out, and a better one is on its way. */
  get renewal(): Promise<TokenState> | undefined {
    const hasRunOut = Date.now() > Date.parse(this.tokens['x-auth-token-expiry']);
    return hasRunOut ? this.lastRefresh?.state : undefined;
  }

  isSignedIn() {
    return !!this.xAuthToken;
  }

  setServer(address: string) {
    this.server = address;
  }

  async getDeviceId(): Promise<string> {
    return (this.deviceId ||= (await Device.getId()).identifier);
  }

  /** What every ordinary request carries. */
  headers(): Record<string, string> {
    return {
      'Content-Type': 'application/json',
      Accept: 'application/json',
      ...(this.xAuthToken && { 'x-auth-token': this.xAuthToken, referer: BuildConfig.devLink }),
      ...(this.deviceId && { 'BRIMVEL-DEVICE-ID': this.deviceId }),
    };
  }

  /** Takes over the tokens that an answer brings; what it leaves out stays. */
  adopt(headers: TokenHeaders): Promise<TokenState> {
    const known = Object.keys(noTokens) as (keyof Tokens)[];
    const fresh = Object.fromEntries(known.filter(name => headers[name]).map(name => [name, headers[name]]));
    this.tokens = { ...this.tokens, ...fresh };
    return this.check();
  }

  /** The server now takes us for somebody else: no request goes out for the user before any more. */
  takeOver(headers: TokenHeaders) {
    this.dropUser();
    void this.adopt(headers);
  }

  /** Token refresh: makes sure that the access token is usable, now and later. */
  async check(): Promise<TokenState> {
    clearTimeout(this.timer);
    const decision = decide(Date.now(), this.tokens['x-auth-token-expiry'], this.tokens['x-refresh-token-expiry']);
    if (decision.is === 'signOut' || !this.refreshToken) return this.refuse();
    if (decision.is === 'refresh') return this.refresh();
    this.checkIn(decision.ms);
    return 'usable';
  }

  /** The token that a request was sent with has been turned down. Is there a better one? Nothing when nobody can tell. */
  async renew(spent: string): Promise<boolean | undefined> {
    if (spent === this.xAuthToken && (await this.refresh()) === 'unreached') return undefined;
    return this.isSignedIn() && spent !== this.xAuthToken;
  }

  /** Stops acting for the present user: what is still under way for them ends without a result. */
  dropUser() {
    this.user.abort();
    this.user = new AbortController();
    this.lastRefresh = undefined;
  }

  forget() {
    clearTimeout(this.timer);
    this.dropUser();
    this.tokens = noTokens;
    this.server = '';
  }

  /** One renewal in a minute, whoever asks: the others get the result of the running or the last one. */
  private refresh(): Promise<TokenState> {
    if (!this.network.isOnline()) return Promise.resolve('unreached');
    const rest = refreshWindow - (this.lastRefresh?.past() ?? Infinity);
    if (this.lastRefresh && rest > 0) {
      this.checkIn(rest);
      return this.lastRefresh.state;
    }
    const state = this.sendRefresh();
    this.lastRefresh = { past: stopwatch(), state };
    return state;
  }

  private async sendRefresh(): Promise<TokenState> {
    const user = this.userGone;
    try {
      const answer = await this.http.send({
        method: 'GET',
        url: this.baseUrl + sessionPaths.refresh,
        headers: {
          'Content-Type': 'application/json',
          Accept: 'application/json',
          referer: `${this.server}/home`,
          'x-refresh-token': this.refreshToken,
          'x-auth-token': this.xAuthToken,
        },
        signal: user,
      });
      const headers = byOurClock(answer.headers, Date.now());
      if (!headers['x-auth-token']) throw new Failure(0);
      void this.dbAccess.updateXAuth(headers).catch(error => console.error('Unable to store the new tokens:', error));
      void this.adopt(headers);
      return 'usable';
    } catch (failure) {
      if (user.aborted) return 'unreached';
      if (isRefusal(failure)) return this.refuse();
      // Whoever needs the tokens next need not wait for that.
      this.lastRefresh = undefined;
      this.checkIn(refreshWindow);
      return 'unreached';
    }
  }

  private refuse(): TokenState {
    this.onRefused();
    return 'refused';
  }

  private checkIn(ms: number) {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => void this.check(), ms);
  }
}

/** The time since now, in ms. One clock can be set back, the other stands still while the phone sleeps. */
function stopwatch(): () => number {
  const [date, awake] = [Date.now(), performance.now()];
  return () => Math.max(Date.now() - date, performance.now() - awake);
}

const noTokens: Tokens = {
  'x-auth-token': '',
  'x-auth-token-expiry': '',
  'x-refresh-token': '',
  'x-refresh-token-expiry': '',
};
