import { hub } from '../sample-server/hub/hub.state';
import { expect, test, TestApp } from './app';
import { answerAlert, back, button, toast } from './support/steps';

test('asks for a new sign-in each time the server refuses to renew it', async ({ app }) => {
  const { page } = app;
  for (const round of [1, 2]) {
    if (round === 1) await app.signIn();
    else await app.fillIn('employee');
    await expect(page.locator('thread-card').first()).toBeVisible();
    // Nothing of this visit is to ask for the renewal.
    await page.goto('about:blank');
    await app.control('expire/refresh');
    await app.control('expire/access');
    await app.open();
    await expect(page.locator('#username')).toBeVisible();
    await button(app, 'OK', toast(app, 'Your sign-in has ended')).click();
  }
});

test('renews an ended access token without the user noticing', async ({ app }) => {
  await app.signIn();
  // What the first visit still asks for would renew the token, too.
  await app.page.goto('about:blank');
  await app.control('expire/access');
  await app.open();
  await expect(app.page.locator('thread-card').first()).toBeVisible();
  const renewals = async () => (await app.received()).filter(call => call === 'GET /epms/refresh').length;
  await expect.poll(renewals).toBe(1);
});

test('keeps the sign-in and what was stored while the server is away', async ({ app }) => {
  const { page } = app;
  await app.signIn();
  await expect(page.locator('thread-card').first()).toBeVisible();
  await app.control('expire/access');
  await app.fault({ path: '/epms', status: 503, body: '<html>Bad gateway</html>' });
  await page.reload();
  await expect(page.locator('thread-card').first()).toBeVisible();
  await app.look('server-away');
  await app.control('faults/clear');
  await page.reload();
  await expect(page.locator('thread-card').first()).toBeVisible();
});

test('shows nothing of one person to the next', async ({ app }) => {
  const { page, server } = app;
  const secret = 'Between us';
  const manager = server.world.byUsername('manager')!;
  hub(server.world).tell([manager], { type: 'ANNOUNCEMENT_NOTIFICATION', description: secret, isPinned: true });
  await app.signIn('manager');
  await expect(page.locator('thread-card').first()).toContainText(secret);
  await app.signOut();
  // Whatever flashes up is caught too.
  await page.evaluate(() => {
    const seen = ((globalThis as { seen?: string[] }).seen = [] as string[]);
    new MutationObserver(() => seen.push(document.body.innerText)).observe(document, {
      subtree: true,
      childList: true,
      characterData: true,
    });
  });
  await app.fault({ path: '/epms/v1/mobileApp/allInfos', delay: 1500 });
  await app.fillIn('employee');
  await expect(page.locator('thread-card').first()).toBeVisible();
  const seen = await page.evaluate(() => (globalThis as { seen?: string[] }).seen!.join(' '));
  expect(seen).not.toContain(secret);
});

test('the pages of whoever signs out ask for nothing more, and complain of nothing', async ({ app }) => {
  const { page } = app;
  await app.signIn();
  await page.locator('#profileTab').click();
  await expect(app.front).toContainText('Jonas Felber');
  await page.evaluate(() => {
    const complaints = ((globalThis as { complaints?: string[] }).complaints = [] as string[]);
    new MutationObserver(() => {
      for (const toast of document.querySelectorAll<HTMLIonToastElement>('ion-toast')) complaints.push(String(toast.message));
    }).observe(document.body, { subtree: true, childList: true });
  });
  await app.signOut();
  await app.fillIn('employee');
  await expect(page.locator('thread-card').first()).toBeVisible();
  expect(await page.evaluate(() => (globalThis as { complaints?: string[] }).complaints)).toEqual([]);
});

// A file has a head of 4 kB, then a page of 8 kB that lists the tables.
for (const [where, position] of Object.entries({ throughout: 4096, 'in its rows only': 4096 + 8192 }))
  test(`starts anew when what it had stored is damaged ${where}`, async ({ app }) => {
    app.needsBrowser();
    const { page } = app;
    await app.signIn();
    await expect(page.locator('thread-card').first()).toBeVisible();
    await page.goto(`${app.server.address}/privacy.html`);
    const damageAll = async (position: number) => {
      const damage = async (folder: FileSystemDirectoryHandle) => {
        for await (const entry of (folder as unknown as { values(): AsyncIterable<FileSystemHandle> }).values()) {
          if (entry.kind === 'directory') await damage(entry as FileSystemDirectoryHandle);
          else {
            const file = entry as FileSystemFileHandle;
            const { size } = await file.getFile();
            const stream = await file.createWritable({ keepExistingData: true });
            await stream.write({ type: 'write', position, data: new Uint8Array(Math.max(0, size - position)).fill(7) });
            await stream.close();
          }
        }
      };
      await damage(await navigator.storage.getDirectory());
    };
    // The app may still be closing its files.
    await expect(() => page.evaluate(damageAll, position)).toPass();
    await app.open();
    await expect(page.getByText('could not be read and was removed')).toBeVisible();
    await app.look('damaged');
  });

test('starts without its database, and says so', async ({ app }) => {
  app.needsBrowser();
  await app.page.route('**/worker-*.js', route => route.abort());
  // The words may come last.
  await app.page.route('**/i18n/*.json', route => setTimeout(() => void route.continue(), 1000));
  await app.open();
  await expect(app.page.getByText('no room to store data')).toBeVisible();
  await expect(app.page.getByRole('button', { name: 'Get started' })).toBeVisible();
});

test('waits for its database when the page before still holds it', async ({ app }) => {
  app.needsBrowser();
  const { page } = app;
  await app.signIn();
  await page.goto(`${app.server.address}/privacy.html`);
  const hold = () => {
    const work = async () => {
      const holdAll = async (folder: FileSystemDirectoryHandle): Promise<void> => {
        for await (const entry of (folder as unknown as { values(): AsyncIterable<FileSystemHandle> }).values())
          if (entry.kind === 'directory') await holdAll(entry as FileSystemDirectoryHandle);
          else await (entry as unknown as { createSyncAccessHandle(): Promise<unknown> }).createSyncAccessHandle();
      };
      await holdAll(await navigator.storage.getDirectory());
      postMessage('held');
    };
    const worker = new Worker(URL.createObjectURL(new Blob([`(${work})()`])));
    Object.assign(globalThis, { worker });
    return new Promise((resolve, reject) => {
      worker.onmessage = resolve;
      worker.onerror = reject;
      setTimeout(reject, 1000);
    });
  };
  const before = await page.context().newPage();
  await before.goto(`${app.server.address}/privacy.html`);
  await expect(() => before.evaluate(hold)).toPass();
  await app.open();
  await page.waitForTimeout(3000);
  await before.close();
  await expect(page.locator('#homeTab')).toBeVisible();
});

test('stays signed in while the page before holds the files, also in the words of WebKit', async ({ app }) => {
  app.needsBrowser();
  await app.signIn();
  await app.page.route(/worker-\w+\.js/, async route => {
    const response = await route.fetch();
    await route.fulfill({ response, body: `(${holdFiles})();${await response.text()}` });
  });
  await app.page.reload();
  await expect(app.page.locator('page-home thread-card').first()).toBeVisible();
});

/** Runs in the worker of the database. */
function holdFiles() {
  const { prototype } = FileSystemFileHandle as { prototype: { createSyncAccessHandle?(): unknown } };
  const open = prototype.createSyncAccessHandle!;
  const start = Date.now();
  prototype.createSyncAccessHandle = function () {
    if (Date.now() - start < 500) throw new DOMException('The file is locked', 'InvalidStateError');
    return open.call(this);
  };
}

test('a browser that had no room for a while keeps the next sign-in', async ({ app }) => {
  app.needsBrowser();
  const { page } = app;
  await page.route(/worker-\w+\.js/, async route => {
    const response = await route.fetch();
    await route.fulfill({ response, body: `(${fillUp})();${await response.text()}` });
  });
  const setRoom = (hasRoom: boolean) => page.evaluate(room => new BroadcastChannel('room').postMessage(room), hasRoom);
  await app.open();
  await button(app, 'Get started').click();
  await setRoom(false);
  await app.fillIn('employee');
  await button(app, 'OK', toast(app, 'no room to store data')).click();
  await setRoom(true);
  await app.signOut();
  await app.fillIn('employee');
  await expect(page.locator('page-home thread-card').first()).toBeVisible();
  await app.open();
  await expect(page.locator('page-home thread-card').first()).toBeVisible();
});

/** Runs in the worker of the database. */
function fillUp() {
  const { prototype } = (globalThis as unknown as Record<string, { prototype: { write(...content: unknown[]): number } }>)[
    'FileSystemSyncAccessHandle'
  ];
  const { write } = prototype;
  let hasRoom = true;
  new BroadcastChannel('room').onmessage = ({ data }) => (hasRoom = data);
  prototype.write = function (...content) {
    if (!hasRoom) throw new DOMException('There is no space left', 'QuotaExceededError');
    return write.apply(this, content);
  };
}

test('two people each have a window of their own, and the first keeps its data', async ({ app }) => {
  app.needsBrowser();
  const write = async ({ page }: TestApp, text: string) => {
    await page.locator('#subject').fill(text);
    // What is typed is stored once the fingers rest.
    await page.waitForTimeout(1500);
  };
  const openSupport = async (one: TestApp) => {
    await one.openMoreMenu();
    await one.page.locator('#moreMenuSupportBtn').click();
  };
  await app.signIn();
  await openSupport(app);
  await write(app, 'My own letter');

  const second = new TestApp(await app.page.context().newPage(), app.server);
  await second.open();
  await expect(second.page.getByText('open in another window')).toBeVisible();
  await second.page.getByRole('button', { name: 'OK' }).click();
  await second.page.getByRole('button', { name: 'Get started' }).click();
  await second.fillIn('manager');
  await openSupport(second);
  await write(second, 'Between us');

  await app.page.reload();
  await openSupport(app);
  await expect(app.page.locator('#subject')).toHaveValue('My own letter');
  await back(second);
  await answerAlert(second, 'OK', 'Leave without saving');
  await second.signOut();
  await app.page.reload();
  await expect(app.page.locator('thread-card').first()).toBeVisible();
});
