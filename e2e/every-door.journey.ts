import type { Locator } from '@playwright/test';
import axe from 'axe-core';
import { hub } from '../sample-server/hub/hub.state';
import { expect, test, type TestApp } from './app';

/** Controls that nobody can reach once letters are twice as large: beyond the edge of the screen, and nothing scrolls there. */
function cutByLargeText(shown: Element) {
  const scrollsSideways = (element: Element | null): boolean =>
    !!element &&
    ((element.scrollWidth > element.clientWidth && /auto|scroll/.test(getComputedStyle(element).overflowX)) ||
      scrollsSideways(element.parentElement));
  const isBeyond = ({ left, right }: DOMRect) => left < -1 || right > innerWidth + 1;
  const root = document.documentElement;
  root.style.fontSize = '200%';
  const cut = [...shown.querySelectorAll<HTMLElement>('button, a, input, select, textarea')].filter(
    control => control.checkVisibility() && isBeyond(control.getBoundingClientRect()) && !scrollsSideways(control),
  );
  root.style.fontSize = '';
  return cut.map(control => control.innerText || control.getAttribute('aria-label'));
}

/** A new user who taps whatever is offered, looks at what comes, and goes back. */
class Visitor {
  /** By the door behind which they were met. */
  readonly complaints: string[] = [];
  visits = 0;
  private door = 'start';
  /** Pages and cards of one kind are built alike, and axe is slow. */
  private readonly audited = new Set<string>();

  constructor(private readonly app: TestApp) {
    app.page.on('response', response => {
      if (response.status() >= 400) this.complain(`${response.status()} from ${new URL(response.url()).pathname}`);
    });
  }

  /** A door may lie in a menu, which closes behind whoever goes through. */
  async visit(name: string, door: Locator, menu?: Locator) {
    const { app } = this;
    this.door = name;
    this.visits++;
    const inFront = () => app.front.evaluate(page => page.localName);
    const home = await inFront();
    const isHome = async () => (await inFront()) === home;
    await menu?.click();
    await door.click();
    if (menu) await expect(door, name).toHaveCount(0);
    await expect.poll(isHome, name).toBe(false);
    await this.look();
    await expect.poll(() => this.content(), `${name} opens an empty page`).not.toBe('');
    await expect(async () => {
      await app.front
        .getByRole('button', { name: /^(Back|Close)$/ })
        .click({ timeout: 1000 })
        .catch(() => undefined);
      expect(await isHome(), name).toBe(true);
    }).toPass();
  }

  async read(name: string, card: Locator, kind: string) {
    this.door = name;
    await this.look(card, kind);
  }

  async look(front = this.app.front, kind?: string) {
    await expect(front.getByRole('status', { name: 'Loading' }), this.door).toHaveCount(0);
    const [leftOver] = /undefined|NaN|\bnull\b|\{\{|\[object/.exec(await front.innerText()) ?? [];
    if (leftOver) this.complain(`shows "${leftOver}"`);
    if (await front.locator('list-state [role=alert]').count()) this.complain('could not be loaded');
    await this.audit(front, kind ?? (await front.evaluate(page => page.localName)));
  }

  /** What the page says between its header and its footer, but for the notice of an empty list. */
  private content() {
    return this.app.front.evaluate(page => {
      const [content, notice] = ['ion-content', 'list-state'].map(part => page.querySelector<HTMLElement>(part)?.innerText);
      return (content ?? (page as HTMLElement).innerText).replace(notice ?? '', '').trim();
    });
  }

  private async audit(front: Locator, kind: string) {
    if (this.audited.has(kind)) return;
    this.audited.add(kind);
    const { page } = this.app;
    if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(axe.source);
    const { violations } = await front.evaluate(shown =>
      (window as unknown as { axe: typeof axe }).axe.run(shown, { resultTypes: ['violations'] }),
    );
    for (const { id, impact, nodes } of violations)
      if (impact === 'serious' || impact === 'critical') this.complain(`${id}: ${nodes[0].html.slice(0, 160)}`);
    for (const control of await front.evaluate(cutByLargeText)) this.complain(`cuts off "${control}" at 200 %`);
  }

  private complain(text: string) {
    this.complaints.push(`${this.door}: ${text}`);
  }
}

// Each of them opens up to eighty cards.
test.describe.configure({ timeout: 600_000 });

for (const username of ['employee', 'manager', 'hr']) {
  test(`every to-do of ${username} opens a whole page that everybody can use`, async ({ app }) => {
    await app.signIn(username);
    const visitor = new Visitor(app);
    await app.page.locator('#hubTodoTab').click();
    const texts: string[] = [];
    for (const { type, threadGroupId } of app.todosOf(username)) {
      const card = app.page.locator(`task-card[data-id="${threadGroupId}"]`);
      await app.scrollTo(card);
      const text = await card.innerText();
      expect(texts, 'Two to-dos read alike').not.toContain(text);
      texts.push(text);
      await visitor.read(text, card, type);
      await visitor.visit(text, card.locator('.tile'));
    }
    expect(visitor.visits).toBeGreaterThan(8);
    expect(visitor.complaints).toEqual([]);
  });

  test(`so does all the news for ${username}`, async ({ app }) => {
    const { world } = app.server;
    const threads = hub(world).threadsOf(world.byUsername(username)!);
    await app.signIn(username);
    const visitor = new Visitor(app);
    for (const { type, id } of threads) {
      const card = app.page.locator(`page-home thread-card[id="${id}"]`);
      await app.scrollTo(card);
      const text = await card.innerText();
      await visitor.read(text, card, type);
      // A tile further inside hands out a file.
      const door = card.locator('.content > card-tile .tile:enabled');
      if (await door.count()) await visitor.visit(text, door);
    }
    expect(visitor.visits).toBeGreaterThan(8);
    expect(visitor.complaints).toEqual([]);
  });

  test(`so does everything that ${username} may create`, async ({ app }) => {
    await app.signIn(username);
    const visitor = new Visitor(app);
    const menu = app.page.locator('#createTab');
    const entries = app.page.locator('post-menu .row');
    await menu.click();
    await expect(entries.last()).toHaveText('Give kudos');
    await visitor.look();
    const names = await entries.allInnerTexts();
    await app.front.getByRole('button', { name: 'Close' }).click();
    await expect(entries).toHaveCount(0);
    for (const name of names) await visitor.visit(name, entries.filter({ hasText: name }), menu);
    expect(visitor.complaints).toEqual([]);
  });

  test(`so does every tab of ${username}, and every entry of the more tab`, async ({ app }) => {
    await app.signIn(username);
    const visitor = new Visitor(app);
    for (const tab of await app.page.locator('nav button[id$=Tab]:not(#createTab)').all()) {
      await tab.click();
      await expect(tab).toHaveAttribute('aria-current', 'page');
      await visitor.look();
    }
    const entries = app.front.locator('ion-content button').filter({ hasNotText: 'Tasks' });
    await expect(entries.filter({ hasText: 'Dashboard' })).toBeVisible();
    for (const entry of await entries.all()) await visitor.visit(await entry.innerText(), entry);
    expect(visitor.complaints).toEqual([]);
  });
}
