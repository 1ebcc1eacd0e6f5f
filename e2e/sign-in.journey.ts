/*
 * Signs people in by password, one-time password, link and popup, and also covers registration, a
 * forgotten password and the messages after a refusal. The helpers bring the app to a form or
 * close an alert, and logins() reduces the calls the server received to those that matter here.
 * The functions in roads each sign in and hand back the secrets they used; a loop turns each into
 * a test that searches for those secrets in what the app left behind. Faults, settings and sign-on
 * ways are put in place before the step that meets them.
 */
import type { Page } from '@playwright/test';
import { linkSignOn } from '../sample-server/account/authorisation.routes';
import { newCode, signIns } from '../sample-server/account/sign-in.state';
import { expect, test, type TestApp } from './app';
import { paste, typeInto } from './support/keys';
import { button } from './support/steps';

/**
 * Stops at the form without filling it in, for tests that begin with a wrong password or another
 * way in. Init scripts must be added before this call, because they run when a page loads.
 */
const openSignIn = async (app: TestApp) => {
  await app.open();
  await app.page.getByRole('button', { name: 'Get started' }).click();
};

/**
 * The status is 200 and the refusal stands in the body, so the page must read "success" and not
 * the status alone. It applies once, and the next try gets through.
 */
const refusal = { status: 200, body: '{"success":false,"message":"Not today"}', times: 1 };

const openSignUp = async (app: TestApp) => {
  // Runs before the page's own scripts on each load, so the setting is there when the app starts.
  await app.page.addInitScript(() => Object.assign(globalThis, { buildSettings: { signUpPage: true } }));
  await openSignIn(app);
  await app.page.getByRole('button', { name: 'Sign up' }).click();
};

/**
 * Suits alerts with a single button, since the click fails when several match. Waiting until the
 * alert is gone keeps it from covering what the test does next.
 */
const closeAlert = async (page: Page, text: string) => {
  await expect(page.locator('ion-alert')).toContainText(text);
  await page.locator('ion-alert button').click();
  await expect(page.locator('ion-alert')).toHaveCount(0);
};

/**
 * Keeps the order of arrival. The pattern also matches loginCount and the registration of a
 * device, but not the exchange of a code at /sso.
 */
const logins = async (app: TestApp) => (await app.received()).filter(call => /login|register/.test(call));

test('signs in with a password', async ({ app }) => {
  await app.open();
  await expect(app.page.getByRole('button', { name: 'Get started' })).toBeVisible();
  await app.look('get-started');
  await app.signIn('employee');
  await expect(app.page.locator('#hubTitle')).toBeVisible();
  await expect(app.page.locator('login-page')).toHaveCount(0);
  expect(await logins(app)).toEqual(['POST /epms/loginCount', 'POST /epms/login', 'POST /epms/v1/mobileApp/device/register']);
});

// One wrong password is typed here, and the captcha appears at the next try.
test('asks for a captcha after nine refused passwords', async ({ app }) => {
  const { page } = app;
  await openSignIn(app);
  await app.fillIn('priya.raman', 'guess');
  await closeAlert(page, 'incorrect');
  await app.fillIn('priya.raman');
  const symbols = await page.locator('output.captcha').textContent();
  await app.look('captcha');
  // The second try stops after asking for the count: no second login is listed, so the password
  // waits for the captcha.
  expect(await logins(app)).toEqual(['POST /epms/loginCount', 'POST /epms/login', 'POST /epms/loginCount']);

  await page.locator('#captcha').fill('wrong!');
  await app.fillIn('priya.raman');
  await closeAlert(page, 'not the characters');
  await page.locator('#captcha').fill(symbols!);
  await app.fillIn('priya.raman');
  await expect(page.locator('#homeTab')).toBeVisible();
  // Leaves out the three calls checked above. Two tries have followed, but just one login, so the
  // wrong characters were turned down without sending the password.
  expect((await logins(app)).slice(3)).toEqual(['POST /epms/login', 'POST /epms/v1/mobileApp/device/register']);
});

test('takes a pasted one-time password at once', async ({ app }) => {
  const { page } = app;
  // Must come before the page opens, so that the countdown runs on the clock the test can move.
  await page.clock.install();
  await openSignIn(app);
  const code = page.locator('#oneTimePassword');
  // A wrong password is not refused at this point: the code is asked for all the same, and the
  // refusal comes once both have been sent.
  await app.fillIn('arjun.mehta', 'guess');
  // Six pasted digits are sent at once, with no press of a button.
  await paste(code, '123456');
  await closeAlert(page, 'incorrect');
  await expect(page.locator('registration-page')).toHaveCount(0);
  await expect(page.locator('#username')).toHaveValue('arjun.mehta');
  await expect(page.locator('input#password')).toHaveValue('');
  await app.fillIn('arjun.mehta');
  await expect(page.locator('#presentTime')).toContainText('5m 00s');
  // From 5m 00s, 2m 55s later leaves 2m 05s; ten more minutes go past the end.
  await page.clock.fastForward('02:55');
  await expect(page.locator('#presentTime')).toContainText('2m 05s');
  await page.clock.fastForward('10:00');
  await expect(page.locator('#presentTime')).toContainText('has expired');
  await app.look('one-time-password-over');
  await page.getByRole('button', { name: 'Send a new code' }).click();
  // The clock still runs after a jump, so the new countdown may already have gone from 5m 00s to
  // 4m 59s.
  await expect(page.locator('#presentTime')).toContainText(/[45]m/);

  await typeInto(code, '12 45');
  // Typed after "12", the Arabic digit gives six characters but just five digits, as one of them
  // is a space. Nothing is sent by itself, and pressing the button empties the field.
  await typeInto(code, '٣', { at: 2 });
  await expect(code).toHaveValue('12٣ 45');
  await page.locator('registration-page').getByRole('button', { name: 'Sign in' }).click();
  await expect(code).toHaveValue('');
  // This one login is the earlier paste with the wrong password. Neither the form filled in again
  // nor the incomplete code has added another.
  expect(await logins(app)).toEqual(['POST /epms/login']);

  // The space does not count: these are six digits, so they are sent at once.
  await paste(code, '999 999');
  await closeAlert(page, 'not right');
  await app.fault({ path: '/epms/noAuth/otp', delay: 600, times: 1 });
  await page.getByRole('button', { name: 'Send a new code' }).click();
  await expect(code).toHaveValue('');
  await expect(code).toBeFocused();
  await expect(page.locator('ion-toast', { hasText: 'not right' })).toHaveCount(0);
  await app.look('one-time-password');
  // A mark in the list, so that the last check sees nothing but the calls made from here on.
  const before = (await logins(app)).length;
  // Holds the login for 600 ms, so the click after the paste lands while the first attempt is
  // still under way. The list below must show one login, not two.
  await app.fault({ path: '/epms/login', delay: 600, times: 1 });
  // The last mail holds the newest code, since a new one was asked for twice.
  await paste(code, /\d{6}/.exec(app.server.world.mails.at(-1)!.text)![0]);
  // Quicker than the indicator.
  await button(app, 'Sign in').dispatchEvent('click');
  await expect(page.locator('#homeTab')).toBeVisible();
  expect((await logins(app)).slice(before)).toEqual(['POST /epms/login', 'POST /epms/v1/mobileApp/device/register']);
  await expect(page.locator('login-page, registration-page')).toHaveCount(0);
});

test('comes back from an authorisation page, to the page that a link asked for', async ({ app }) => {
  app.needsBrowser();
  const { page } = app;
  // Set before the app opens, which then leads to the authorisation page without a press on the
  // sign-in form.
  signIns(app.server.world).ways = [linkSignOn(app.server.address)];
  await app.open('/about-me');
  await page.getByRole('link', { name: 'Maren Oduya' }).click();
  await expect(page.locator('#homeTab')).toBeVisible();
  await expect(page.locator('about-you-page')).toBeVisible();
  await expect(page.locator('login-page')).toHaveCount(0);

  // The way back leads nowhere when nobody has set out on it.
  await page.goto(`${app.server.address}/?link=/ssoRedirect&code=somebody-elses`);
  await expect(page.locator('#homeTab')).toBeVisible();
  // The one exchange belongs to the real sign-in. Opening the way back with a foreign code has not
  // caused a second.
  expect((await app.received()).filter(call => call.endsWith('/sso'))).toHaveLength(1);
});

test('asks whose account it is when the way back is not the one that was set out on', async ({ app }) => {
  app.needsBrowser();
  const { page } = app;
  const { world, address } = app.server;
  signIns(world).ways = [linkSignOn(address)];
  const comeBackWith = async (query: string) => {
    // Whoever follows such a link finds the page of their company first, and goes no further.
    await app.open('/about-me');
    await expect(page.getByRole('link', { name: 'Maren Oduya' })).toBeVisible();
    // The code is newly made for an existing account, so what differs between the visits is the
    // nonce alone.
    await page.goto(`${address}/?link=/ssoRedirect&code=${newCode(world, world.byUsername('hr')!)}${query}`);
  };
  await comeBackWith('&nonce=guessed');
  await expect(page.locator('#username')).toBeVisible();
  // With a wrong nonce the code is not even exchanged, and the ordinary form appears.
  expect((await app.received()).filter(call => call.endsWith('/sso'))).toEqual([]);

  // With no nonce at all, the app names the owner of the account and leaves the decision to the
  // person at the screen.
  await comeBackWith('');
  await expect(page.locator('ion-alert')).toContainText('Helena Brandt');
  await app.look('sign-on-whose');
  await page.locator('ion-alert').getByRole('button', { name: 'No' }).click();
  await expect(page.locator('ion-alert')).toHaveCount(0);
  // Shows that "No" has left nobody signed in: a reload leads to the start page, not into the app.
  await page.reload();
  await expect(page.locator('get-started-page')).toBeVisible();

  await comeBackWith('');
  await page.locator('ion-alert').getByRole('button', { name: 'Yes' }).click();
  await expect(page.locator('#homeTab')).toBeVisible();
});

test('offers the other ways again when the code of one was refused', async ({ app }) => {
  app.needsBrowser();
  const { page } = app;
  signIns(app.server.world).ways = [linkSignOn(app.server.address)];
  await page.addInitScript(() => Object.assign(globalThis, { buildSettings: { appName: 'DEV_UPDATE' } }));
  await openSignIn(app);
  const way = page.getByRole('button', { name: 'Sign in with Harbour & Vale' });
  await way.click();
  // Set while the authorisation page is open, because following its link brings the app back with
  // a code to exchange. The refusal applies once.
  await app.fault({ path: '/epms/sso', status: 401, body: '{"message":"Please start again."}', times: 1 });
  await page.getByRole('link', { name: 'Maren Oduya' }).click();
  await closeAlert(page, 'start again');
  await expect(way).toBeVisible();
});

test.describe('with somebody else to say who it is', () => {
  for (const client of ['Microsoft', 'Google'])
    test(`signs in with ${client}`, async ({ app }) => {
      app.needsBrowser();
      const { page } = app;
      // The function runs inside the page and cannot see the loop variable, so the client is
      // handed over as an argument.
      await page.addInitScript(
        SSOClient => Object.assign(globalThis, { buildSettings: { SSOLogin: true, SSOClient } }),
        client,
      );
      await openSignIn(app);
      await expect(page.locator('#username')).toHaveCount(0);
      await app.look('single-sign-on');
      const button = page.locator('login-page').getByRole('button', { name: 'Sign in' });
      // Listening starts together with the click; a popup that opened before anyone listened would
      // be missed.
      const [first] = await Promise.all([page.waitForEvent('popup'), button.click()]);
      await first.close();
      // Closing the window must end the attempt and free the button, because the second popup
      // comes from the same one.
      await expect(page.locator('ion-toast')).toContainText('The window was closed');
      const [second] = await Promise.all([page.waitForEvent('popup'), button.click()]);
      await second.getByRole('link', { name: 'Maren Oduya' }).click();
      await expect(page.locator('#homeTab')).toBeVisible();
    });
});

/**
 * An unusual word, so that finding it in storage or logs means it was kept and did not turn up by
 * chance.
 */
const password = 'Tide-table-7';
/**
 * Changes the account on the sample server and yields the new password, since an assignment has
 * the value assigned. It can therefore be passed straight on to the form. The username must exist,
 * or the assignment throws.
 */
const setPassword = (app: TestApp, username: string) => (app.server.world.byUsername(username)!.password = password);

/** Each leaves the app signed in, and tells what was secret about it. */
const roads: Record<string, (app: TestApp) => Promise<string[]>> = {
  password: async app => {
    await app.signIn('employee', setPassword(app, 'employee'));
    return [password];
  },
  'one-time password': async app => {
    await openSignIn(app);
    await app.fillIn('arjun.mehta', setPassword(app, 'arjun.mehta'));
    await paste(app.page.locator('#oneTimePassword'), '123456');
    return [password, '123456'];
  },
  link: async app => {
    signIns(app.server.world).ways = [linkSignOn(app.server.address)];
    await app.page.addInitScript(() => Object.assign(globalThis, { buildSettings: { appName: 'DEV_UPDATE' } }));
    await openSignIn(app);
    await app.page.getByRole('button', { name: 'Sign in with Harbour & Vale' }).click();
    // Not awaited yet: the wait has to begin before the link is followed, or the return could be
    // over first. The code is taken from the address of that request.
    const back = app.page.waitForRequest(/[?&]code=/);
    await app.page.getByRole('link', { name: 'Maren Oduya' }).click();
    return [new URL((await back).url()).searchParams.get('code')!];
  },
  token: async app => {
    await app.page.addInitScript(() => Object.assign(globalThis, { buildSettings: { SSOLogin: true } }));
    await openSignIn(app);
    // The token travels in the body of this post. Both waits are started before the click that
    // sets the popup and the exchange in motion.
    const exchange = app.page.waitForRequest('**/epms/atlogin');
    const popup = app.page.waitForEvent('popup');
    await app.page.locator('login-page').getByRole('button', { name: 'Sign in' }).click();
    await (await popup).getByRole('link', { name: 'Maren Oduya' }).click();
    return [(await exchange).postDataJSON().token];
  },
};

for (const [road, follow] of Object.entries(roads))
  test(`leaves no secret behind: ${road}`, async ({ app }) => {
    app.needsBrowser();
    const { page } = app;
    const logs: string[] = [];
    // A set, because several responses may carry the same token.
    const tokens = new Set<string>();
    page.on('console', message => logs.push(message.text()));
    // Attached before the road is followed, so that the tokens of the first responses are caught
    // as well.
    page.on('response', async response => {
      // Reading the headers can fail when the page has moved on. An empty record then stands in,
      // and no unhandled rejection ends the test.
      const headers = await response.allHeaders().catch(() => ({}) as Record<string, string>);
      for (const name of ['x-auth-token', 'x-refresh-token']) if (headers[name]) tokens.add(headers[name]);
    });
    const secrets = await follow(app);
    await expect(page.locator('#homeTab')).toBeVisible();
    await expect(page.locator('thread-card').first()).toBeVisible();
    // Read before the next navigation, which would replace the address the app ended on.
    const address = page.url();

    // Another page of the same origin can read what the app has stored.
    await page.goto(`${app.server.address}/privacy.html`);
    // This function is sent to the page as text, so it can use nothing from the test around it.
    // That is why read() is defined inside.
    const readAll = async () => {
      // Walks the private file system of the origin and joins the text of its files, going down
      // into each folder it meets.
      const read = async (folder: FileSystemDirectoryHandle): Promise<string> => {
        let text = '';
        for await (const entry of (folder as unknown as { values(): AsyncIterable<FileSystemHandle> }).values())
          text +=
            entry.kind === 'directory'
              ? await read(entry as FileSystemDirectoryHandle)
              : await (await (entry as FileSystemFileHandle).getFile()).text();
        return text;
      };
      return (
        JSON.stringify(localStorage) + JSON.stringify(sessionStorage) + (await read(await navigator.storage.getDirectory()))
      );
    };
    let stored = '';
    // The app may still be closing its files.
    await expect(async () => void (stored = await page.evaluate(readAll))).toPass();
    // Proves that the reading worked. With an empty text, the search below would find no secret
    // and pass without having looked at anything.
    expect(stored).toContain('CREATE TABLE login');
    // At least two different tokens must have been seen, or the loop would check less than it
    // seems to.
    expect(tokens.size).toBeGreaterThan(1);
    // Looks for each secret in all three places. The message names both, so a failure tells what
    // was kept and where.
    for (const secret of [...secrets, ...tokens])
      for (const [place, text] of Object.entries({ stored, address, logs: logs.join() }))
        expect(text.includes(secret), `${secret} in ${place}`).toBe(false);
  });

test('says why nobody is signed in, and keeps the name', async ({ app }) => {
  app.needsBrowser();
  const { page } = app;
  // HTML where the app expects JSON, as a network with its own login page gives in place of the
  // real answer.
  const hotelPage = '<html><form action="/hotel">Room number</form></html>';
  await openSignIn(app);

  await app.fillIn('noah.bennett');
  await closeAlert(page, 'on two phones');
  await app.fillIn('bruno.keller');
  await closeAlert(page, 'went wrong');
  await app.fillIn('nobody');
  await closeAlert(page, 'incorrect');

  await app.fault({ path: '/prod_mr/v1/users', times: 1, body: hotelPage });
  const before = (await app.received()).length;
  await app.fillIn('employee');
  await closeAlert(page, 'no connection to the server');
  // Nothing is recorded after the foreign page, so the name and password were not passed on.
  expect((await app.received()).slice(before)).toEqual([]);

  // Two faults for one attempt, which ends in a toast and not an alert, so there is nothing to
  // close before the next try.
  await app.fault({ path: '/epms/noAuth/authConfigList', times: 1, body: hotelPage });
  await app.fault({ path: '/epms/loginCount', times: 1, body: hotelPage });
  await app.fillIn('employee');
  await expect(page.locator('ion-toast')).toContainText('went wrong');
  // Answered inside the browser, so this login does not reach the sample server.
  await page.route('**/epms/login', route => route.fulfill({ body: hotelPage }), { times: 1 });
  await app.fillIn('employee');
  await closeAlert(page, 'went wrong');
  // With this lifetime the sign-in ends in an alert. It is raised again before the last attempt,
  // which then succeeds with the same name and password.
  await app.control('lifetimes', { refresh: 30 });
  await app.fillIn('employee');
  await closeAlert(page, 'went wrong');
  await expect(page.locator('#username')).toHaveValue('employee');
  await app.control('lifetimes', { refresh: 3600 });
  await app.fillIn('employee');
  await expect(page.locator('#homeTab')).toBeVisible();
});

test('signs up, forgets the password, and chooses another', async ({ app }) => {
  app.needsBrowser();
  const { page } = app;
  await openSignUp(app);
  const signUp = page.locator('sign-up-page').getByRole('button', { name: 'Sign up' });
  await expect(page.locator('#mailId')).toBeVisible();
  await app.look('sign-up');
  // Ten characters with the space, so 190 of 200 are left.
  await page.locator('#aboutYourself').pressSequentially('ten letter');
  await expect(page.locator('[data-field=aboutYourself]')).toContainText('190/200');
  await page.locator('#mailId').fill('ada@nowhere');
  await signUp.click();
  // Focus goes to the empty name, not to the mail address that was typed wrongly further on.
  await expect(page.locator('#UserName')).toBeFocused();
  await app.look('sign-up-wrong');

  const fillIn = async (membershipId: string) => {
    await page.locator('#UserName').fill('Ada Winter');
    await page.locator('#mailId').fill('ada@harbour.com');
    await page.locator('#membershipId').fill(membershipId);
    // The "3" goes in at position 11, between the dash and the 4, which makes "+49 170 12-34".
    // Leaving the field drops the country code, the spaces and the dash: 1701234.
    await typeInto(page.locator('#number'), '+49 170 12-4');
    await typeInto(page.locator('#number'), '3', { at: 11 });
    await page.locator('#number').press('Tab');
    await expect(page.locator('#number')).toHaveValue('1701234');
    await page.locator('#department').selectOption('Sales');
    await page.locator('#birthday').fill('1990-02-05');
    await page.locator('#enterPassword').fill('first');
    await page.locator('#confirmPassword').fill('first');
  };
  // This membership number is already taken, so the refusal must appear at its own field.
  await fillIn('HV1002');
  await page.getByRole('button', { name: 'Show password' }).click();
  await expect(page.locator('input#enterPassword')).toHaveAttribute('type', 'text');
  await signUp.click();
  await expect(page.locator('[data-field=membershipId]')).toContainText('already');
  // Leaves the form and returns, to show that neither the name nor the password is still filled
  // in.
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.locator('login-page').getByRole('button', { name: 'Sign up' }).click();
  for (const field of ['#UserName', 'input#enterPassword'])
    await expect(page.locator(field), 'Nothing waits for the next person').toHaveValue('');
  await fillIn('HV2001');
  await app.fault({ path: '/epms/noAuth/userRegistration/registerUser', ...refusal });
  await signUp.click();
  await expect(page.locator('ion-toast')).toContainText('Not today');
  // Pressed again with nothing retyped: the form has kept its values, and the refusal applied
  // once.
  await signUp.click();
  await closeAlert(page, 'Your account is ready');

  await page.locator('#username').fill('ada@harbour.com');
  await page.getByRole('button', { name: 'Forgot password' }).click();
  await expect(page.locator('#emailOrUserName')).toHaveValue('ada@harbour.com');
  await app.look('forgot-password');
  // The later body replaces the one spread from refusal; the status and the single use stay.
  await app.fault({ path: '/epms/noAuth/forgotPassword', ...refusal, body: '{"success":false,"message":"No mail today"}' });
  await page.getByRole('button', { name: 'Send instructions' }).click();
  await expect(page.getByText('No mail today')).toBeVisible();
  await page.getByRole('button', { name: 'Send instructions' }).click();
  await expect(page.getByText('Instructions sent')).toBeVisible();
  await app.look('forgot-password-sent');
  await page.getByRole('button', { name: 'Done' }).click();

  // Follows the mail in a page of its own, so the app stays at the sign-in form, where the new
  // password is tried afterwards.
  const mail = await page.context().newPage();
  await mail.goto(/http\S+/.exec(app.server.world.mails.at(-1)!.text)![0]);
  await mail.getByLabel('New password').fill('second');
  await mail.getByRole('button', { name: 'Save' }).click();
  await expect(mail.getByText('You can sign in')).toBeVisible();
  await mail.close();
  await app.fillIn('ada@harbour.com', 'second');
  await expect(page.locator('#homeTab')).toBeVisible();
});

test('shows the registration in another language, and its terms', async ({ app }) => {
  app.needsBrowser();
  const { page } = app;
  await openSignUp(app);
  await expect(page.locator('#mailId')).toBeVisible();
  // Finds the header button and the confirming button by position, because their names change with
  // the language. The languages themselves are matched by the names given in the calls.
  const speak = async (language: string) => {
    await page.locator('sign-up-page page-header button').last().click();
    await page.getByRole('radio', { name: language }).click();
    await page.locator('ion-alert button').last().click();
  };
  await speak('العربية');
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
  await app.look('sign-up-arabic');
  // The texts of this language fail to load. A toast must say so, and the choice must still work,
  // for the next call goes back to English.
  await app.fault({ path: '/assets/i18n/ja_JP.json', status: 500 });
  await speak('日本語');
  await expect(page.locator('ion-toast')).toBeVisible();
  await speak('English');
  await expect(page.locator('html')).toHaveAttribute('dir', 'ltr');
  // Found by its English name, so the language has to be switched back first.
  await page.getByRole('button', { name: 'Terms' }).click();
  await expect(page.locator('terms-and-conditions-modal')).toContainText('Your account');
  await app.look('terms');
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.locator('terms-and-conditions-modal')).toHaveCount(0);
});
