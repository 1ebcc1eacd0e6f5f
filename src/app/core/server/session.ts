import { inject, Injectable, signal } from '@angular/core';
import { AppEvents } from '../events/app-events';
import { ReusableUtils } from '../feedback/reusable-utils';
import { Navigator } from '../navigation/navigator';
import type { EmployeeInfo } from '../records/employee';
import type { MenuEntry } from '../records/menu';
import { DBAccess } from '../storage/db-access';
import { StorageAccess } from '../storage/storage-access';
import { webStorage } from '../storage/web-storage';
import { Connection, type TokenState } from './connection';
import { DataAccess } from './data-access';
import { Failure, serverMessage } from './failure';
import { Network } from './network';
import { sessionPaths as paths } from './session.paths';
import type { TokenHeaders } from './tokens.rules';

export interface DeviceDetails {
  deviceId: string;
  devicePlatform: string;
  deviceModel: string;
  deviceVersion: string;
  appName: string;
}

export interface SignedIn {
  username: string;
  /** Scheme and host of the user's server. */
  server: string;
  device: DeviceDetails;
  /** Page that a link asked for while nobody was signed in. */
  route?: string;
}

export interface SignOutOptions {
  ask?: boolean;
  tellServer?: boolean;
  /** What happens when the server does not sign the device out. */
  refused?: 'stay' | 'wipe';
}

/** Who is signed in, from the moment the server says so until nothing of them is left on the phone. */
@Injectable({ providedIn: 'root' })
export class Session {
  private readonly connection = inject(Connection);
  private readonly dataAccess = inject(DataAccess);
  private readonly dbAccess = inject(DBAccess);
  private readonly storageAccess = inject(StorageAccess);
  private readonly events = inject(AppEvents);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly network = inject(Network);
  private wiping?: Promise<void>;
  private signingIn = false;

  readonly employee = signal<EmployeeInfo | undefined>(undefined);
  readonly menu = signal<MenuEntry[]>([]);

  constructor() {
    this.connection.onRefused = () => this.signingIn || void this.wipe();
  }

  /** May the user do this? The career pages also count the modules that the tenant has assigned. */
  can(operation: string, { withModules = false } = {}): boolean {
    const modules = withModules ? (this.employee()?.tenantModules ?? []).filter(({ assigned }) => assigned) : [];
    return [...this.menu(), ...modules].some(entry => entry.operation === operation);
  }

  /** Takes up the saved sign-in. `none`: there is none. */
  async restore(): Promise<TokenState | 'none'> {
    const row = await this.dbAccess.getLogin();
    if (!row) return 'none';
    webStorage.set('previousLogin', 'true');
    await this.connection.getDeviceId().catch(() => undefined);
    this.connection.setServer(row.epmsPath);
    if (!this.employee()) {
      this.employee.set(await this.storageAccess.getValue('employeeInfo'));
      this.menu.set((await this.storageAccess.getValue('profileMenuList')) ?? []);
    }
    return this.connection.adopt({
      'x-auth-token': row.xauth,
      'x-auth-token-expiry': row.xauth_expiry,
      'x-refresh-token': row.refresh,
      'x-refresh-token-expiry': row.refresh_expiry,
    });
  }

  /** The end of every way to sign in. Rejects with the text to show; nobody is signed in then. */
  async adopt(tokens: TokenHeaders, user: SignedIn): Promise<void> {
    const { username, server, device, route } = user;
    this.signingIn = true;
    try {
      // Something in between can answer in the server's place.
      if (!tokens['x-auth-token']) throw new Failure(200);
      webStorage.set('firstTimeLogin', 'true');
      await this.connection.getDeviceId();
      this.connection.setServer(server);
      if ((await this.connection.adopt(tokens)) === 'refused') throw new Failure(401);
      const { authToken, employeeId } = await this.dataAccess.post<{ authToken?: string; employeeId: number }>(
        paths.registerDevice,
        device,
      );
      if (!authToken || authToken === 'null' || authToken === 'undefined') throw new Failure(200);
      await this.dbAccess.saveLogin({
        username,
        auth: `${device.deviceId}:${authToken}`,
        epmsPath: server,
        empId: employeeId,
        xauth: tokens['x-auth-token'] ?? '',
        xauth_expiry: tokens['x-auth-token-expiry'] ?? '',
        refresh: tokens['x-refresh-token'] ?? '',
        refresh_expiry: tokens['x-refresh-token-expiry'] ?? '',
      });
      await this.storageAccess.setValue('username', username);
      await this.storageAccess.setValue('authInfo', JSON.stringify(expiryTimes(tokens)));
      await this.storageAccess.setValue('isLoggedIn', true);
      await this.navigator.setRoot('TabsPage', { empId: employeeId, route });
      this.events.publish('signedIn');
    } catch (failure) {
      this.connection.forget();
      await this.dbAccess.deleteRecords().catch(() => undefined);
      throw new Error(serverMessage(failure) ?? 'pleaseTryAfterSometime');
    } finally {
      this.signingIn = false;
    }
  }

  /** Reads the signed-in employee afresh and keeps the record for the whole app. */
  async loadEmployee(): Promise<EmployeeInfo> {
    const employee = await this.dataAccess.noOfflineGet<EmployeeInfo>(paths.employeeInfo);
    this.employee.set(employee);
    webStorage.set('KPIEmpId', String(employee.employeeId));
    await this.storageAccess.setValue('employeeInfo', employee);
    await this.storageAccess.setValue('empInfo', JSON.stringify(employee));
    await this.storageAccess.setValue('empId', employee.employeeId);
    return employee;
  }

  async loadMenu(): Promise<MenuEntry[]> {
    const menu = await this.dataAccess.noOfflineGet<MenuEntry[]>(paths.menuList);
    this.menu.set(menu);
    await this.storageAccess.setValue('profileMenuList', menu);
    await this.storageAccess.setValue('isDashboardConfigured', JSON.stringify(menu));
    return menu;
  }

  /** Acts for somebody else from now on. Nothing of the user before is shown or kept. */
  async changeUser(path: string, body?: unknown): Promise<void> {
    if (!(await this.dataAccess.postForTokens(path, body))) throw new Failure(200);
    this.employee.set(undefined);
    this.menu.set([]);
    webStorage.forgetUser();
    await this.dbAccess.deleteAnswers();
    await this.storageAccess.removeValue('empId', 'employeeInfo', 'empInfo', 'empAllInfo', 'permissionsData');
    await this.storageAccess.removeValue('profileMenuList', 'isDashboardConfigured');
    await this.storageAccess.setValue('switchUser', true);
    await this.loadMenu().catch(failure => this.reusableUtils.showHttpError(failure));
    await this.navigator.setRoot('TabsPage');
  }

  /** Signs out. False: the user is still signed in. */
  async end({ ask = true, tellServer = true, refused = 'wipe' }: SignOutOptions = {}): Promise<boolean> {
    if (ask) {
      if (!this.network.checkInternetConnection()) return false;
      const question = { title: 'logout', message: 'LogoutConfirmation', yes: 'logout' };
      if (!(await this.reusableUtils.confirm(question)) || !this.network.checkInternetConnection()) return false;
    }
    if (tellServer) {
      try {
        const deviceId = await this.connection.getDeviceId().catch(() => '');
        await this.dataAccess.post(paths.logout, { deviceId });
      } catch (failure) {
        if (refused === 'stay') {
          this.reusableUtils.showHttpError(failure);
          return false;
        }
      }
    }
    await this.wipe();
    return true;
  }

  /** Every step runs, whatever becomes of the others; the sign-in page comes last, and once. */
  private wipe(): Promise<void> {
    this.wiping ??= (async () => {
      this.connection.forget();
      this.employee.set(undefined);
      this.menu.set([]);
      webStorage.forgetUser();
      const steps = await Promise.allSettled([this.dbAccess.deleteRecords(), this.storageAccess.clearAll()]);
      steps.filter(step => step.status === 'rejected').forEach(step => console.error('Sign-out:', step.reason));
      this.events.publish('forceLogout');
    })().finally(() => (this.wiping = undefined));
    return this.wiping;
  }
}

const expiryTimes = (tokens: TokenHeaders) => ({
  xauth_expiry: tokens['x-auth-token-expiry'],
  refresh_expiry: tokens['x-refresh-token-expiry'],
});
