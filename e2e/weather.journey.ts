import { hub } from '../sample-server/hub/hub.state';
import { Refusal } from './phone/bridge';
import { expect, test, type TestApp } from './app';
import { button, create, tap, toast } from './support/steps';

const firstCard = ({ page }: TestApp) => page.locator('page-home thread-card').first();

for (const [name, answer] of Object.entries({
  'swallows the renewal of the sign-in': { hang: true },
  'answers it with a page of its own': { status: 403, body: '<!doctype html><p>Please accept our terms' },
}))
  test(`the stored hub is there while the network ${name}`, async ({ app }) => {
    // Every start has to renew them.
    await app.control('lifetimes', { access: 30 });
    await app.signIn();
    await expect(firstCard(app)).toBeVisible();
    await app.page.goto('about:blank');
    await app.control('expire/access');
    await app.fault({ path: '/epms/refresh', ...answer });
    await app.open();
    await expect(firstCard(app)).toBeVisible();
    await expect(app.page.locator('#username')).toHaveCount(0);
  });

test('a window from before an update is loaded anew, with what was typed', async ({ app }) => {
  app.needsBrowser();
  const { page, server } = app;
  await app.signIn();
  await expect(firstCard(app)).toBeVisible();
  await app.openMoreMenu();
  await page.locator('#moreMenuSupportBtn').click();
  await page.locator('#subject').fill('The new version');

  // Until the window is loaded anew, the server has only the scripts of the next version.
  const next = (await (await page.request.get(server.address)).text()).replace(/main-\w+/g, 'main-next');
  let isOld = true;
  await page.route(/^\w+:\/\/[^/]+\/(chunk-[^/]*\.js)?$/, route => {
    const kind = route.request().resourceType();
    isOld &&= kind !== 'document';
    if (!isOld) return route.continue();
    return route.fulfill(kind === 'fetch' ? { body: next } : { status: 404 });
  });
  await create(app, 'Give kudos');
  await expect.poll(() => isOld).toBe(false);
  await expect(firstCard(app)).toBeVisible();
  await app.openMoreMenu();
  await page.locator('#moreMenuSupportBtn').click();
  await expect(page.locator('#subject')).toHaveValue('The new version');
});

for (const platform of ['android', 'ios'] as const)
  test.describe(platform, () => {
    test.use({ platform });

    const secret = 'Between us';
    const holds = async ({ phone }: TestApp, text: string) => Buffer.from((await phone!.sqlite).read('app')).includes(text);

    test('a full phone keeps nothing of one person for the next', async ({ app }) => {
      const { page, server } = app;
      hub(server.world).tell([server.world.byUsername('hr')!], {
        type: 'ANNOUNCEMENT_NOTIFICATION',
        description: secret,
        isPinned: true,
      });
      const signInAsHr = async () => {
        await expect(firstCard(app)).toContainText(secret);
        await expect.poll(() => holds(app, secret)).toBe(true);
        (await app.phone!.sqlite).disk = 'full';
      };
      await app.signIn('hr');
      await signInAsHr();
      await app.openMoreMenu();
      await page.locator('#moreMenuSettingsBtn').click();
      await page.locator('#switchUserEntry').click();
      await page.getByRole('radio').nth(2).check();
      await tap(app, /Continue as/);
      await expect(firstCard(app)).toBeVisible();
      await expect(page.locator('ion-toast')).toHaveCount(0);
      expect(await holds(app, secret)).toBe(false);
      await app.open();
      await app.openMoreMenu();
      await page.locator('#moreMenuSettingsBtn').click();
      await page.locator('#backToMeEntry').click();
      await signInAsHr();

      await app.signOut();
      expect(await holds(app, secret)).toBe(false);
      await app.fillIn('employee');
      await expect(firstCard(app)).toBeVisible();
      await expect(page.locator('page-home')).not.toContainText(secret);
      await app.open();
      await expect(firstCard(app)).toBeVisible();
    });

    test('one can work on a phone without any room, and is told what that means', async ({ app }) => {
      const { page } = app;
      const phone = app.phone!;
      (await phone.sqlite).disk = 'fullForGood';
      phone.native['Filesystem.writeFile'] = () => {
        throw new Refusal('OS-PLUG-FILE-0013', 'No space left on device');
      };
      await app.open();
      await button(app, 'OK', toast(app, 'no room to store data')).click();
      await page.getByRole('button', { name: 'Get started' }).click();
      await app.fillIn('employee');
      await expect(firstCard(app)).toBeVisible();
      await expect(toast(app, 'no room to store data')).toBeVisible();
      await app.look(`no-room-${platform}`);
      await button(app, 'OK', toast(app, 'no room to store data')).click();
      await page.locator('#profileTab').click();
      await expect(app.front).toContainText('Jonas Felber');
      await app.open();
      await expect(page.getByRole('button', { name: 'Get started' })).toBeVisible();
    });

    test('stays signed in when database and key are out of reach for a moment', async ({ app }) => {
      await app.signIn();
      await expect(firstCard(app)).toBeVisible();
      await app.phone!.close();
      (await app.phone!.sqlite).locked = 2;
      const read = app.phone!.native['Filesystem.readFile'];
      let isLocked = true;
      app.phone!.native['Filesystem.readFile'] = (...call) => {
        if (!isLocked) return read(...call);
        isLocked = false;
        throw new Refusal('OS-PLUG-FILE-0013');
      };
      await app.open();
      await expect(firstCard(app)).toBeVisible();
    });

    test('is signed in as soon as database and key come into reach', async ({ app }) => {
      const phone = app.phone!;
      await app.signIn();
      await phone.close();
      (await phone.sqlite).locked = Infinity;
      const read = phone.native['Filesystem.readFile'];
      phone.native['Filesystem.readFile'] = () => {
        throw new Refusal('OS-PLUG-FILE-0013');
      };
      await app.open();
      await expect(button(app, 'Get started')).toBeVisible();
      (await phone.sqlite).locked = 0;
      phone.native['Filesystem.readFile'] = read;
      await expect(toast(app, 'no room to store data')).toBeVisible();
      await phone.tell('App.resume');
      await phone.tapLink('pelnar://my-jobs');
      await expect(firstCard(app)).toBeVisible();
      await expect(button(app, 'Get started')).toHaveCount(0);
      await expect(toast(app, 'no room to store data')).toHaveCount(0);
      await expect(app.page.locator('page-jobs')).toBeVisible();
    });
  });
