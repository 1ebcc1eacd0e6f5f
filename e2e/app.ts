import { mkdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { test as base, expect, type Locator, type Page } from '@playwright/test';
import type { Fault } from '../sample-server/shared/controls';
import { hub } from '../sample-server/hub/hub.state';
import { startSampleServer, type SampleServer } from '../sample-server/server';
import { Phone } from './phone/phone';
import type { Platform } from './phone/plugins';
import { origin } from './phone/web-view';
import { answerForSpecimens } from './specimens/specimens';
import { fillWithKeys } from './support/keys';

const folder = (name: string) => fileURLToPath(new URL(`../${name}`, import.meta.url));

/** The app in a browser or on a phone, with a sample server of its own behind it. */
export class TestApp {
  constructor(
    readonly page: Page,
    readonly server: SampleServer,
    readonly phone?: Phone,
  ) {}

  /**
   * What the user has before them: the topmost modal or popover, else the page on top of the chosen tab. None while a page
   * comes up: what was found on the one before would be tapped in vain.
   */
  get front() {
    const behind = '.ion-page-hidden, .overlay-hidden, .behind';
    const settled = 'body:not(:has(.ion-page-invisible))';
    return this.page.locator(`${settled} :is(.ion-page, .popover-viewport):not(${behind}, :is(${behind}) *)`).last();
  }

  /** Opens the app; a link leads to a page in it, as one from a mail would. */
  async open(link?: string) {
    if (this.phone) {
      await this.phone.close();
      if (link) await this.phone.tapLink(`pelnar:/${link}`);
      return this.phone.start();
    }
    await this.page.goto(this.server.address + (link ? `/?link=${encodeURIComponent(link)}` : ''));
  }

  /** The system ends the app, which has been in the background for a moment, and the user opens it again. */
  async endInBackground() {
    await this.page.evaluate(() => {
      Object.defineProperty(document, 'hidden', { value: true });
      document.dispatchEvent(new Event('visibilitychange'));
    });
    await this.page.waitForTimeout(500);
    await this.open();
  }

  /** For a journey that answers requests of the page or opens another: a phone has them outside its web view. */
  needsBrowser() {
    test.skip(!!this.phone, 'Needs a browser');
  }

  async signIn(username = 'employee', password = 'secret') {
    await this.open();
    await this.page.getByRole('button', { name: 'Get started' }).click();
    await this.fillIn(username, password);
    await expect(this.page.locator('#homeTab')).toBeVisible();
  }

  async fillIn(username: string, password = 'secret') {
    await this.page.locator('#username').fill(username);
    await this.page.locator('input#password').fill(password);
    await this.page.locator('login-page').getByRole('button', { name: 'Sign in', exact: true }).click();
  }

  async openMoreMenu() {
    await this.page.locator('#moreTab').click();
    await this.page.locator('#moreMenuBtn').click();
  }

  async signOut() {
    await this.openMoreMenu();
    await this.page.locator('#moreMenuLogBtn').click();
    await this.page.locator('ion-alert').getByRole('button', { name: 'Sign out' }).click();
    await expect(this.page.locator('#username')).toBeVisible();
  }

  /** Hands the phone to somebody else, from whatever is on the screen. */
  async become(username: string) {
    await this.clearBrowser();
    this.phone?.forget();
    await this.signIn(username);
  }

  /** Closes the app; nothing that it stored in the browser stays. */
  async clearBrowser() {
    await this.page.goto('about:blank');
    const browser = await this.page.context().newCDPSession(this.page);
    await browser.send('Storage.clearDataForOrigin', {
      origin: this.phone ? origin : this.server.address,
      storageTypes: 'all',
    });
    await browser.detach();
  }

  /** From the hub, taps the first to-do of this type; among several, the first that holds this text. */
  async openTodo(type: string, text?: string | RegExp) {
    await this.page.locator('#hubTodoTab').click();
    const card = this.page.locator(`task-card[data-type="${type}"]`, { hasText: text }).first();
    await this.scrollTo(card);
    await card.locator('.tile').click();
  }

  /** Scrolls the page in front until its list, which draws only what is near, has this row. */
  async scrollTo(row: Locator) {
    const content = this.front.locator('ion-content .inner-scroll').first();
    await expect(async () => {
      if (await row.isVisible()) return;
      await content.evaluate(list => {
        const wasAtEnd = list.scrollTop > 0 && list.dataset['before'] === String(list.scrollTop);
        list.dataset['before'] = String(list.scrollTop);
        list.scrollTop = wasAtEnd ? 0 : list.scrollTop + list.clientHeight;
      });
      await expect(row).toBeVisible({ timeout: 250 });
    }).toPass({ intervals: [0], timeout: 30_000 });
  }

  /** What somebody has to do, as the server knows it. */
  todosOf(username: string) {
    const { world } = this.server;
    return hub(world).tasksOf(world.byUsername(username)!);
  }

  /** A screen so long that every row of a list is on it: a list draws only what is near. */
  async unroll() {
    await this.page.setViewportSize({ width: 390, height: 40_000 });
  }

  /** What happens to the next calls of a path. */
  async fault(fault: Fault) {
    await this.control('fault', fault);
  }

  async control(name: string, body: object = {}) {
    await this.page.request.post(`${this.server.address}/control/${name}`, { data: body });
  }

  /** Calls that the server has received so far, as "GET /epms/..." without the query. */
  async received(): Promise<string[]> {
    return (await this.calls()).map(({ method, url }) => `${method} ${url.split('?')[0]}`);
  }

  /** Bodies of the calls that the server has received, of those whose path holds this. */
  async bodies(path: string): Promise<unknown[]> {
    return (await this.calls()).filter(({ url }) => url.includes(path)).map(({ body }) => body);
  }

  private async calls(): Promise<{ method: string; url: string; body: unknown }[]> {
    return (await this.page.request.get(`${this.server.address}/control/requests`)).json();
  }

  /** Parameters of the page that has been opened above the first one of its tab; nothing while that one is in front. */
  opened(): Promise<object | undefined> {
    return this.page.evaluate(async () => {
      type Stack = Element & { getLength(): Promise<number>; getActive(): Promise<{ params?: { params?: object } }> };
      const stack = document.querySelector<Stack>('ion-nav ion-nav')!;
      if ((await stack.getLength()) < 2) return undefined;
      // Some pages are handed a whole object of their opener's, which cannot come out here.
      const isPlain = (value: unknown) =>
        typeof value !== 'object' || !value || Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype;
      const params = (await stack.getActive()).params?.params ?? {};
      return JSON.parse(JSON.stringify(params, (_, value) => (isPlain(value) ? value : undefined))) as object;
    });
  }

  /** Keeps a picture of the screen under `screens/` when they are asked for: `LOOK=1 npm run e2e`. */
  async look(name: string) {
    if (!process.env['LOOK']) return;
    mkdirSync(folder('screens'), { recursive: true });
    await this.page.waitForTimeout(400);
    await this.page.screenshot({ path: `${folder('screens')}/${name}.png` });
  }
}

export const test = base.extend<{ platform: Platform | undefined; app: TestApp }>({
  /** `PHONE=android npm run e2e` runs all journeys as on a phone; so does `ios`. */
  platform: [process.env['PHONE'] as Platform | undefined, { option: true }],
  app: async ({ page, platform }, use) => {
    const built = process.env['APPDIR'] ?? folder('dist/app');
    const server = await startSampleServer({
      port: 0,
      app: built,
      withControls: true,
      beforeRoutes: answerForSpecimens,
    });
    // `KEYS=1 npm run e2e` types all texts, as people do.
    if (process.env['KEYS']) fillWithKeys(page);
    const errors: string[] = [];
    page.on('pageerror', error => errors.push(String(error)));
    await use(new TestApp(page, server, platform && (await Phone.of(page, platform, server.address, built))));
    await page.close();
    await server.close();
    expect(errors, 'Errors that nobody caught').toEqual([]);
  },
});

export { expect };
