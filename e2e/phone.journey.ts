import { readFileSync } from 'node:fs';
import { linkSignOn } from '../sample-server/account/authorisation.routes';
import { signIns } from '../sample-server/account/sign-in.state';
import { analytics } from '../sample-server/analytics/analytics.state';
import { businessReview, orderBook } from '../sample-server/analytics/widgets.seed';
import { expect, test } from './app';
import { card, openDashboard, tapCard } from './support/analytics';
import { pdfFile, pickFiles, pngFile, savedWorkbook } from './support/files';
import { sheetOf } from './support/goal-sheets';
import { heicHead } from './phone/facilities';
import { answerAlert, arrive, button, followLink, tap, toast } from './support/steps';

const picture = readFileSync('docs/screens.png');

for (const platform of ['android', 'ios'] as const)
  test.describe(platform, () => {
    test.use({ platform });

    test('a sign-in on the page of the company', async ({ app }) => {
      const { page, server } = app;
      signIns(server.world).ways = [linkSignOn(server.address)];
      const opened = page.waitForEvent('popup');
      await app.open('/about-me');
      const company = await opened;
      const back = company.waitForRequest(/signOn\?code=/);
      await company.getByRole('link', { name: 'Maren Oduya' }).click();
      // A browser does not follow the server into an app.
      const answer = await page.request.get((await back).url(), { maxRedirects: 0 });
      await app.phone!.tapLink(answer.headers()['location']);
      await expect(page.locator('about-you-page')).toBeVisible();
      // Android has closed it by then, and would open it anew.
      const closes = app.phone!.calls.some(({ pluginId, methodName }) => `${pluginId}.${methodName}` === 'Browser.close');
      expect(closes).toBe(platform === 'ios');
    });

    test('a working day', async ({ app }) => {
      const { page, server } = app;
      const phone = app.phone!;
      const video = businessReview.widgets.find(({ name }) => name === 'The quarter in three minutes')!;
      const table = orderBook.widgets.find(({ name }) => name === 'The last 1,000 orders')!;
      analytics(server.world).publish({ ...orderBook, id: 1, name: 'Sales', widgets: [table, video] });
      await page.context().route('https://i.ytimg.com/**', route => route.fulfill({ body: picture }));
      await page.context().route('https://www.youtube.com/**', route => route.fulfill({ body: 'Player' }));
      await app.signIn('manager');
      await expect(page.locator('page-home thread-card').first()).toBeVisible();
      expect(phone.requests.findLast(({ url }) => url.includes('allInfos'))?.headers['referer']).toBe(server.address);

      await test.step('a form takes pictures and a document', async () => {
        await app.openMoreMenu();
        await page.locator('#moreMenuSupportBtn').click();
        const message = page.locator('#message');
        await message.fill('See for yourselves:\n\nthe hub,\na desk\nand an overview.');
        const hidden = () => message.evaluate(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight);
        await expect.poll(hidden).toBe(0);
        const grow = (size: string) => page.evaluate(to => void (document.documentElement.style.fontSize = to), size);
        await grow('200%');
        await page.locator('#subject').fill('Three files');
        await expect.poll(hidden).toBe(0);
        await grow('');
        const attach = async (from: string, file: Parameters<typeof pickFiles>[1]) => {
          await button(app, 'Attach file').click();
          await pickFiles(button(app, from, page.locator('ion-action-sheet')), file);
        };
        for (const [from, file] of [
          ['Choose photos', pngFile('hub.png', picture)],
          ['Take a photo', pngFile('desk.png', picture)],
          ['Choose a document', pdfFile('Übersicht #3.pdf')],
        ] as const)
          await attach(from, file);
        await expect(app.front.locator('attachment-rows li')).toHaveCount(3);
        await attach('Choose a document', pdfFile('Nothing.pdf', Buffer.alloc(0)));
        await button(app, 'OK', toast(app, 'This file is empty')).click();
        await attach('Choose photos', [
          pngFile('broken.png', Buffer.from('Not a picture')),
          pngFile('pier.heic', Buffer.concat([heicHead, readFileSync('sample-server/kudos/kudos.png')])),
        ]);
        await expect(app.front.locator('attachment-rows li')).toHaveCount(4);
        await expect(toast(app, 'Picture 1 cannot be read.')).toBeVisible();
        await app.look('picture-not-read');
        await button(app, 'OK', toast(app, 'Picture 1')).click();
        await tap(app, 'Send');
        await expect(page.locator('contact-support')).toHaveCount(0);
      });

      await test.step('a file of a deck opens under its title', async () => {
        await page.locator('#moreTab').click();
        await tap(app, 'Decks');
        await app.front.locator('deck-item .main', { hasText: 'Handbook' }).click();
        await tap(app, /^Download Code of conduct/);
        await answerAlert(app, 'Yes');
        const opened = () => phone.calls.findLast(({ pluginId }) => pluginId === 'FileViewer')?.options['path'];
        await expect.poll(opened).toBe('/CACHE/Code of conduct.pdf');
        await tap(app, 'Back');
        await app.front.locator('deck-item .main', { hasText: 'Handbook' }).click();
        await expect(button(app, /^Open Code of conduct/)).toBeVisible();
        await expect(toast(app, 'No app on this phone')).toHaveCount(0);
        await tap(app, 'Back');
        await tap(app, 'Back');
      });

      await test.step('a workbook from the server opens', async () => {
        await openDashboard(app, 'Sales');
        await card(app, table.name).getByRole('button', { name: 'Export or annotate' }).click();
        const { rows } = await savedWorkbook(app, () =>
          page.locator('ion-popover').getByRole('button', { name: 'Export' }).click(),
        );
        expect(rows).toHaveLength(1001);
        await answerAlert(app, 'OK');
      });

      await test.step('a video plays, on an iPhone outside the app', async () => {
        await tapCard(app, video.name);
        const frame = app.front.locator('video-frame');
        if (platform === 'ios') {
          await app.look('video-outside');
          const opened = page.waitForEvent('popup');
          await button(app, 'Video', frame).click();
          const player = await opened;
          await expect(player.getByText('Player')).toBeVisible();
          await player.close();
        } else await expect(frame.locator('iframe').contentFrame().getByText('Player')).toBeVisible();
        await tap(app, 'Back');
      });

      await test.step('a report keeps its name in every language', async () => {
        sheetOf(app, 'Maren Oduya', 0).program.programName = 'Überblick 成長';
        await app.open();
        await page.locator('#profileTab').click();
        await button(app, 'Download').first().click();
        const download = page.waitForEvent('download');
        await page.locator('ion-action-sheet').getByRole('button', { name: /PDF/ }).click();
        expect((await download).suggestedFilename()).toBe('Überblick 成長.pdf');
      });

      await test.step('a link and a notification open their pages once', async () => {
        await phone.tapLink('pelnar://my-jobs');
        await arrive(app, 'Jobs');
        await phone.close();
        await phone.tapNotification({ pushType: 'MISSION_KUDOS', referenceId: '7' });
        await phone.start();
        await page.locator('page-home').waitFor({ state: 'attached' });
        await expect.poll(() => app.opened()).toMatchObject({ id: 7, threadType: 'MISSION_KUDOS' });
      });

      await test.step('the way back leads out of the app', async () => {
        if (platform === 'ios') return tap(app, 'Back');
        await phone.goBack();
        await expect.poll(() => app.opened()).toBeUndefined();
        expect(phone.calls.some(({ methodName }) => methodName === 'minimizeApp')).toBe(false);
        await phone.goBack();
        await expect.poll(() => phone.calls.some(({ methodName }) => methodName === 'minimizeApp')).toBe(true);
      });

      await test.step('the hub is there without a connection', async () => {
        await page.context().setOffline(true);
        await phone.close();
        await phone.start();
        await expect(page.locator('page-home thread-card').first()).toBeVisible();
        await page.context().setOffline(false);
      });

      await test.step('nothing is left behind', async () => {
        // As without a connection.
        phone.native['FCM.unsubscribeFrom'] = () => new Promise(() => undefined);
        const filesOfDecks = () => [...phone.files.keys()].filter(path => /BRIMVEL|Code of conduct/.test(path));
        expect(filesOfDecks()).toHaveLength(2);
        await app.signOut();
        await expect.poll(() => [...phone.preferences]).toEqual([]);
        expect(filesOfDecks()).toEqual([]);
      });

      await test.step('the next one gets a notification token of their own', async () => {
        await app.fillIn('employee');
        const steps = ['removeAllDeliveredNotifications', 'unregister', 'register'];
        const taken = () => phone.calls.map(({ methodName }) => methodName).filter(name => steps.includes(name));
        await expect.poll(() => taken().slice(-3)).toEqual(steps);
      });
    });

    test('the page of another service opens, and has no way to the phone', async ({ app }) => {
      const { page, phone, server } = app;
      const call = { type: 'message', callbackId: '1', pluginId: 'Preferences', methodName: 'clear', options: {} };
      const body = `Question 1 <script>
        window.webkit?.messageHandlers.bridge.postMessage(${JSON.stringify(call)});
        window.androidBridge?.postMessage('${JSON.stringify(call)}');
      </script>`;
      await page
        .context()
        .route(`${server.address}/assessments/**`, route => route.fulfill({ contentType: 'text/html', body }));
      await followLink(app, '/my-assessments');
      await app.front.getByRole('button', { name: /Reading data/ }).click();
      await tap(app, 'Invite Assessment');
      const opened = platform === 'ios' && page.waitForEvent('popup');
      await tap(app, 'Take Assessment');
      const test = (await opened) || page.frameLocator('page-assessments-embed iframe');
      await expect(test.getByText('Question 1')).toBeVisible();
      await app.look(`test-on-${platform}`);
      expect(phone!.calls.filter(({ methodName }) => methodName === 'clear')).toEqual([]);
      await tap(app, 'Back');
      await expect(button(app, 'Take Assessment')).toBeVisible();
    });

    test('hears what concerns its owner, and nothing of those for whom they act', async ({ app }) => {
      const { page } = app;
      const settings = async () => {
        await app.openMoreMenu();
        await page.locator('#moreMenuSettingsBtn').click();
      };
      const tokens = async () => (await app.received()).filter(call => call.endsWith('/firebase')).length;
      // Whose phone it is, is not known at once.
      await app.fault({ path: '/epms/v1/mobileApp/employeeInfo', status: 500, times: 1 });
      await app.signIn('hr');
      await settings();
      await expect.poll(tokens).toBe(1);
      await page.locator('#switchUserEntry').click();
      await page.getByRole('radio').nth(2).check();
      await tap(app, /Continue as/);
      await expect(page.locator('page-home thread-card').first()).toBeVisible();
      await app.open();
      await settings();
      await expect(page.locator('#deleteAccountEntry')).toHaveCount(0);
      expect(await tokens()).toBe(1);
      await page.locator('#backToMeEntry').click();
      await expect.poll(tokens).toBe(2);
    });

    test('stays signed in without what the web view stored, until the sign-out', async ({ app }) => {
      await app.signIn();
      const firstCard = app.page.locator('page-home thread-card').first();
      await expect(firstCard).toBeVisible();
      const isKnown = async () => Buffer.from((await app.phone!.sqlite).read('app')).includes(app.server.address);
      expect(await isKnown()).toBe(true);
      expect([...app.phone!.backedUp]).toEqual([]);
      await app.clearBrowser();
      await app.open();
      await expect(firstCard).toBeVisible();
      await app.signOut();
      expect(await isKnown()).toBe(false);
    });
  });
