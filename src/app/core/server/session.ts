import { inject, Injectable, signal } from '@angular/core';
import { MixPanelService } from '../analytics/mix-panel.service';
import { AppEvents } from '../events/app-events';
import { Indicator } from '../messages/indicator';
import { ReusableUtils } from '../messages/reusable-utils';
import { Navigator } from '../navigation/navigator';
import type { EmployeeInfo } from '../records/employee';
import type { MenuEntry } from '../records/menu';
import { DBAccess } from '../storage/db-access';
import { KeptFiles } from '../storage/kept-files';
import { StorageAccess } from '../storage/storage-access';
import { webStorage } from '../storage/web-storage';
import { isSame, readTheSame } from '../values/likeness';
import { listOf } from '../values/lists';
import { Connection, type TokenState } from './connection';
import { DataAccess } from './data-access';
import { Dropped, Failure, serverMessage } from './failure';
import { Network } from './network';
import type { Path } from './path';
import { sessionPaths as paths } from './session.paths';
import type { SignedIn, SignOutOptions } from './session.records';
import { byOurClock, type TokenHeaders } from './tokens.rules';

/** What is chosen before anybody signs in. */
const ofNobody = ['currentLang', 'ssoConfig', 'deeplinkRoute', 'isStudent'] as const;

/** Longer than this no page waits for the record of its user. */
const patience = 5000;

/** Nor the first one for newer tokens: what is stored can be shown without. */
const patienceForTokens = 1000;

/** Who is signed in, from the moment the server says so until nothing of them is left on the phone. */
@Injectable({ providedIn: 'root' })
export class Session {
  private readonly analytics = inject(MixPanelService);
  private readonly connection = inject(Connection);
  private readonly dataAccess = inject(DataAccess);
  private readonly dbAccess = inject(DBAccess);
  private readonly keptFiles = inject(KeptFiles);
  private readonly storageAccess = inject(StorageAccess);
  private readonly events = inject(AppEvents);
  private readonly indicator = inject(Indicator);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly network = inject(Network);
  private wiping?: Promise<void>;
  private signingIn = false;
  private reading?: Promise<EmployeeInfo>;
  /** Who has signed in since the app was started. */
  private ownId?: number;

  readonly employee = signal<EmployeeInfo | undefined>(undefined, { equal: readTheSame });
  readonly menu = signal<MenuEntry[]>([], { equal: readTheSame });

  constructor() {
    this.connection.onRefused = () => this.signingIn || void this.wipe('ended');
    this.navigator.beforeOpening = () => this.awaitUser();
  }

  /** May the user do this? The career pages also count the modules that the tenant has assigned. */
  can(operation: string, { withModules = false } = {}): boolean {
    const modules = withModules ? (this.employee()?.tenantModules ?? []).filter(({ assigned }) => assigned) : [];
    return [...this.menu(), ...modules].some(entry => entry.operation === operation);
  }

  /** Takes up the saved sign-in. `none`: there is none. */
  async restore(): Promise<TokenState | 'none'> {
    // On the return to the app: what is in memory is never older than what is stored.
    if (this.connection.isSignedIn()) return this.connection.check();
    const [row, employee, menu = []] = await Promise.all([
      this.dbAccess.getLogin(),
      this.storageAccess.getValue('employeeInfo'),
      this.storageAccess.getValue('profileMenuList'),
    ]);
    if (!row) return 'none';
    webStorage.set('previousLogin', 'true');
    await this.connection.getDeviceId().catch(() => undefined);
    this.connection.setServer(row.epmsPath);
    this.employee.set(employee);
    this.menu.set(menu);
    const state = this.connection.adopt({
      'x-auth-token': row.xauth,
      'x-auth-token-expiry': row.xauth_expiry,
      'x-refresh-token': row.refresh,
      'x-refresh-token-expiry': row.refresh_expiry,
    });
    const enough = new Promise<TokenState>(resolve => setTimeout(() => resolve('unreached'), patienceForTokens));
    return Promise.race([state, enough]);
  }

  /** Nobody is signed in: what a sign-out that broke off has left goes now. A sign-in that is under way keeps its own. */
  async sweep(): Promise<void> {
    this.forgetEmployee();
    await Promise.all([this.dbAccess.deleteRecords(), this.clearStorage(...ofNobody)]);
  }

  /** The end of every way to sign in. Rejects with the text to show; nobody is signed in then. */
  async adopt(headers: TokenHeaders, user: SignedIn): Promise<void> {
    const tokens = byOurClock(headers, Date.now());
    const { username, server, device, route } = user;
    this.signingIn = true;
    try {
      // Something in between can answer in the server's place.
      if (!tokens['x-auth-token']) throw new Failure(200);
      webStorage.set('firstTimeLogin', 'true');
      await this.connection.getDeviceId();
      this.connection.setServer(server);
      if ((await this.connection.adopt(tokens)) === 'refused') throw new Failure(401);
      const { authToken, employeeId } = await this.dataAccess.post(paths.registerDevice, device);
      if (!authToken || authToken === 'null' || authToken === 'undefined') throw new Failure(200);
      this.ownId = employeeId;
      // Where the phone could not read who was signed in before, their things are still there.
      await this.clearStorage(...ofNobody, 'DEEPLINK_VIEW', 'DEEPLINK_PARAMS');
      const login = {
        username,
        auth: `${device.deviceId}:${authToken}`,
        epmsPath: server,
        empId: employeeId,
        xauth: tokens['x-auth-token'] ?? '',
        xauth_expiry: tokens['x-auth-token-expiry'] ?? '',
        refresh: tokens['x-refresh-token'] ?? '',
        refresh_expiry: tokens['x-refresh-token-expiry'] ?? '',
      };
      const isKept = await this.isKept(this.dbAccess.saveLogin(login));
      await this.storageAccess.setValue('username', username);
      await this.storageAccess.setValue('isLoggedIn', true);
      await this.navigator.setRoot('TabsPage', { empId: employeeId, route });
      if (!isKept) this.tellNothingIsKept();
    } catch (failure) {
      this.connection.forget();
      await this.dbAccess.deleteRecords().catch(() => undefined);
      throw new Error(serverMessage(failure) ?? 'pleaseTryAfterSometime');
    } finally {
      this.signingIn = false;
    }
  }

  /** The record of whoever is signed in: asked for again where it could not be had. */
  async user(): Promise<EmployeeInfo> {
    return this.employee() ?? this.reading ?? this.loadEmployee();
  }

  /** Reads the signed-in employee afresh and keeps the record for the whole app. */
  loadEmployee(): Promise<EmployeeInfo> {
    const reading = this.readEmployee().finally(() => {
      if (this.reading === reading) this.reading = undefined;
    });
    return (this.reading = reading);
  }

  /** Not while the user acts for somebody else: the stored sign-in is still their own. */
  async isOneself(): Promise<boolean> {
    const row = await this.dbAccess.getLogin().catch(() => undefined);
    return isSame(this.employee()?.employeeId, row?.empId ?? this.ownId);
  }

  /** On a full phone one can work, and has to sign in again after the next start. */
  private isKept(writing: Promise<void>): Promise<boolean> {
    return writing.then(
      () => true,
      error => {
        console.error('Unable to store the sign-in:', error);
        return false;
      },
    );
  }

  private tellNothingIsKept() {
    this.reusableUtils.showToastWithOk('nothingIsKept', { outlivesPage: true });
  }

  /** Nearly every page goes by its user, and would be of no use without. */
  private async awaitUser(): Promise<void> {
    if (!this.connection.isSignedIn() || this.employee()) return;
    const { userGone } = this.connection;
    const close = this.indicator.share();
    const enough = new Promise(resolve => setTimeout(resolve, patience));
    await Promise.race([this.user().catch(() => undefined), enough]).finally(close);
    if (userGone.aborted) throw new Dropped();
  }

  private async readEmployee(): Promise<EmployeeInfo> {
    const employee = await this.dataAccess.getRecord(paths.employeeInfo);
    this.employee.set(employee);
    webStorage.set('KPIEmpId', String(employee.employeeId));
    // All at once: whatever removes them afterwards then removes every one.
    await Promise.all([
      this.storageAccess.setValue('employeeInfo', employee),
      this.storageAccess.setValue('empInfo', JSON.stringify(employee)),
      this.storageAccess.setValue('empId', employee.employeeId),
    ]);
    return employee;
  }

  async loadMenu(): Promise<MenuEntry[]> {
    const menu = listOf(await this.dataAccess.noOfflineGet(paths.menuList));
    this.menu.set(menu);
    await this.storageAccess.setValue('profileMenuList', menu);
    return menu;
  }

  /** Employee and menu are there, or are not to be had. The page of a link waits for that: it reads both at once. */
  async known(): Promise<void> {
    await Promise.allSettled([this.user(), this.menu().length || this.loadMenu()]);
  }

  /**
   * Acts for somebody else from now on. Nothing of the user before is shown or kept, their language included: the new
   * tokens are stored last, so that not even a restart halfway brings the two together. Once the server has agreed, there is
   * no way back, whatever the phone can store.
   */
  async changeUser<Body>(path: Path<unknown, Body>, body?: NoInfer<Body>): Promise<void> {
    const tokens = await this.dataAccess.postForTokens(path, body);
    this.connection.takeOver(tokens);
    this.forgetEmployee();
    await this.clearStorage('isLoggedIn', 'username');
    await this.storageAccess.setValue('switchUser', true);
    const isKept = await this.isKept(this.dbAccess.changeUser(tokens));
    await this.navigator.setRoot('TabsPage');
    if (!isKept) this.tellNothingIsKept();
  }

  /** Signs out. False: the user is still signed in. */
  async end({ ask = true, tellServer = true, refused = 'wipe' }: SignOutOptions = {}): Promise<boolean> {
    if (ask) {
      if (!this.network.checkInternetConnection()) return false;
      const question = { title: 'logout', message: 'LogoutConfirmation', yes: 'logout' };
      if (!(await this.reusableUtils.confirm(question)) || !this.network.checkInternetConnection()) return false;
      this.reportSignOut();
    }
    if (tellServer) {
      const signOut = async () => {
        const deviceId = await this.connection.getDeviceId().catch(() => '');
        await this.dataAccess.post(paths.logout, { deviceId });
      };
      try {
        await this.reusableUtils.during(signOut, { online: false, one: this, quiet: refused === 'wipe' });
      } catch {
        if (refused === 'stay') return false;
      }
    }
    await this.wipe();
    return true;
  }

  private reportSignOut() {
    const user = this.employee();
    if (!user?.analyticsEnabled) return;
    const code = `${user.tenantName}_${user.employeeCode}`;
    this.analytics.init(user.analyticsToken ?? '');
    this.analytics.identify(code);
    this.analytics.track('Submit_Logout', { code, firstLogin: user.firstLogin, platform: 'Mobile' });
  }

  /** Every step runs, whatever becomes of the others; the sign-in page comes last, and once. */
  private wipe(why?: 'ended'): Promise<void> {
    this.wiping ??= (async () => {
      this.connection.forget();
      this.forgetEmployee();
      const steps = await Promise.allSettled([this.dbAccess.deleteRecords(), this.clearStorage()]);
      steps.filter(step => step.status === 'rejected').forEach(step => console.error('Sign-out:', step.reason));
      this.events.publish('forceLogout', why);
    })().finally(() => (this.wiping = undefined));
    return this.wiping;
  }

  /** The list of the files goes last. */
  private async clearStorage(...kept: Parameters<StorageAccess['keepOnly']>) {
    await this.keptFiles.deleteAll();
    await (kept.length ? this.storageAccess.keepOnly(...kept) : this.storageAccess.clearAll());
  }

  private forgetEmployee() {
    this.reading = undefined;
    this.employee.set(undefined);
    this.menu.set([]);
    webStorage.forgetUser();
  }
}
