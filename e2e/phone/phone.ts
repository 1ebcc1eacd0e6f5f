import type { Page } from '@playwright/test';
import { NativeSqlite } from '../../src/test/native-sqlite';
import { type Call, type NativeSide, Refusal } from './bridge';
import { facilities } from './facilities';
import type { Platform } from './plugins';
import { requests, type SentRequest } from './requests';
import { asWebView, origin } from './web-view';

/** The app on a phone: its web view is the browser, the native side is played here after the plug-ins' own sources. */
export class Phone {
  readonly preferences = new Map<string, string>();
  /** By path, without the "file://" in front. */
  readonly files = new Map<string, Buffer>();
  sqlite: Promise<NativeSqlite>;
  /** Folders that an iPhone would back up, though they are not meant to be. */
  readonly backedUp = new Set<string>();
  readonly calls: Call[] = [];
  readonly requests: SentRequest[] = [];
  /** A journey may put answers of its own in their place. */
  readonly native: NativeSide;

  private readonly listeners = new Map<string, Set<string>>();
  /** Events that wait for their first listener. */
  private readonly retained = new Map<string, object[]>();

  private constructor(
    readonly page: Page,
    readonly platform: Platform,
  ) {
    this.native = { ...facilities(this), ...requests(this) };
    this.sqlite = NativeSqlite.on(platform);
  }

  /** From now on the page is the web view of a phone, with an app that was built for this server. */
  static async of(page: Page, platform: Platform, server: string, app: string): Promise<Phone> {
    const phone = new Phone(page, platform);
    await asWebView(page, phone, server, app);
    return phone;
  }

  /** Starts the app. What has been tapped since it was closed waits for it. */
  async start() {
    await this.page.goto(`${origin}/`);
  }

  async close() {
    await this.page.goto('about:blank');
    this.listeners.clear();
  }

  /** As a new installation, together with the web view's own storage. */
  forget() {
    this.preferences.clear();
    this.files.clear();
    this.sqlite = NativeSqlite.on(this.platform);
  }

  tapLink(url: string) {
    // The phone never forgets it.
    this.native['App.getLaunchUrl'] = () => ({ url });
    return this.tell('App.appUrlOpen', { url }, true);
  }

  /** The back key of Android. */
  async goBack() {
    await this.tell('App.backButton', { canGoBack: false }, true);
    await this.page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  }

  /** What the server sends along is all text, and a tap on Android brings nothing else. */
  tapNotification(data: object, body = '') {
    const notification = this.platform === 'android' ? { id: '1', data } : { id: '1', title: '', body, badge: 1, data };
    return this.tell('PushNotifications.pushNotificationActionPerformed', { actionId: 'tap', notification }, true);
  }

  /** Tells an event, as "Plugin.event". `retain`: the first listener hears it even when it comes later. */
  async tell(event: string, data: object = {}, retain = false) {
    const listeners = this.listeners.get(event);
    if (!listeners?.size && retain) this.retained.set(event, [...(this.retained.get(event) ?? []), data]);
    for (const callbackId of listeners ?? []) await this.answer({ callbackId, success: true, save: true, data });
  }

  async handle(call: Call) {
    const { callbackId, pluginId, methodName, options } = call;
    if (!pluginId || pluginId === 'Console') return;
    this.calls.push(call);
    const event = `${pluginId}.${options['eventName']}`;
    if (methodName === 'addListener') return this.listen(event, callbackId);
    if (methodName === 'removeListener') return void this.listeners.get(event)?.delete(options['callbackId']);
    const work = this.native[`${pluginId}.${methodName}`];
    try {
      if (!work) throw new Refusal('UNIMPLEMENTED', `${pluginId}.${methodName} is not played yet`);
      await this.answer({ callbackId, success: true, data: await work(options, call) });
    } catch (error) {
      const { message, code } = error as Refusal;
      await this.answer({ callbackId, success: false, error: { message, code } });
    }
  }

  private async listen(event: string, callbackId: string) {
    this.listeners.set(event, (this.listeners.get(event) ?? new Set()).add(callbackId));
    const waiting = this.retained.get(event) ?? [];
    this.retained.delete(event);
    for (const data of waiting) await this.tell(event, data);
  }

  private async answer(answer: object) {
    // The page may have gone in the meantime.
    await this.page.evaluate(tellPage, JSON.stringify(answer)).catch(() => undefined);
  }
}

/** Runs in the page. */
function tellPage(answer: string) {
  const { Capacitor } = window as { Capacitor?: { fromNative?(answer: object): void } };
  Capacitor?.fromNative?.(JSON.parse(answer));
}
