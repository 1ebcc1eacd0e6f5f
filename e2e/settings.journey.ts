import type { Page } from '@playwright/test';
import { hub } from '../sample-server/hub/hub.state';
import { expect, test, type TestApp } from './app';
import { pickFiles, pngFile } from './support/files';
import { typeInto } from './support/keys';
import { answerAlert, tap, tapNotification, toast } from './support/steps';

const wide = { width: 1024, height: 768 };

/** Signs in and opens the settings: the list alone, or on a wide screen the one with everything beside it. */
async function openSettings(app: TestApp, username = 'employee') {
  await app.signIn(username);
  await goToSettings(app);
}

async function goToSettings(app: TestApp) {
  await app.openMoreMenu();
  await app.page.locator('#moreMenuSettingsBtn').click();
  await expect(app.page.locator('#changeLanguageEntry')).toBeVisible();
}

const entry = (page: Page, name: string) => page.locator(`#${name}Entry`);

/** Looks for a text on every picture that the screen shows, until it is asked whether there was one with it. */
async function watchFor(page: Page, text: string) {
  await page.evaluate(text => {
    let seen = false;
    const watch = () => {
      seen ||= document.body.innerText.includes(text);
      handle = requestAnimationFrame(watch);
    };
    let handle = requestAnimationFrame(watch);
    Object.assign(window, { stopWatching: () => (cancelAnimationFrame(handle), seen) });
  }, text);
  return () => page.evaluate(() => (window as unknown as { stopWatching(): boolean }).stopWatching());
}

/** Puts something into the feed of one person that nobody else has. */
function tell({ server: { world } }: TestApp, username: string, programName: string) {
  const reference = { programName, startDate: '01-Jan-2026', endDate: '30-Jun-2026' };
  hub(world).tell([world.byUsername(username)!], { type: 'PUBLISHED_SCORECARD_REVIEW', reference });
}

test('acts for somebody else, and comes back', async ({ app }) => {
  const { page } = app;
  tell(app, 'hr', "Helena's own");
  tell(app, 'employee', "Jonas's own");
  await openSettings(app, 'hr');
  await entry(page, 'switchUser').click();
  await page.getByRole('searchbox').fill(' jonas');
  await expect(page.getByRole('radio')).toHaveCount(1);
  await page.getByRole('radio').check();
  await app.look('settings-switch-user');

  // The hub takes its time, so that whatever was stored of the first user would show.
  await app.fault({ path: '/epms/v1/mobileApp/all', delay: 1000, times: 2 });
  const seenOfHelena = await watchFor(page, "Helena's own");
  await page.getByRole('button', { name: 'Continue as Jonas Felber' }).click();
  await expect(page.getByText("Jonas's own")).toBeVisible();
  expect(await seenOfHelena()).toBe(false);
  await tapNotification(app, 'TASK_ASSIGNED', 1);
  await expect(toast(app, 'This notification is for you yourself')).toBeVisible();

  await goToSettings(app);
  await expect(entry(page, 'aboutYou')).toContainText('Jonas Felber');
  await expect(entry(page, 'switchUser')).toBeHidden();
  await app.look('settings-switched');

  await app.fault({ path: '/epms/v1/mobileApp/all', delay: 1000, times: 2 });
  const seenOfJonas = await watchFor(page, "Jonas's own");
  await entry(page, 'backToMe').click();
  await expect(page.getByText("Helena's own")).toBeVisible();
  expect(await seenOfJonas()).toBe(false);
});

test('has nothing of the first user when the server is gone after a switch', async ({ app }) => {
  const { page } = app;
  await openSettings(app, 'hr');
  await entry(page, 'switchUser').click();
  await page.getByRole('radio').nth(2).check();
  await app.fault({ path: '/epms/v1/mobileApp', status: 500 });
  await page.getByRole('button', { name: 'Continue as' }).click();
  await expect(page.locator('page-home').last()).toContainText('could not be loaded');
  await page.reload();
  await expect(page.locator('page-home')).toContainText('could not be loaded');
  await app.openMoreMenu();
  await page.locator('#moreMenuSettingsBtn').click();
  await expect(entry(page, 'employmentDetails')).toBeVisible();
  await expect(page.locator('body')).not.toContainText('Helena Brandt');
});

test('goes on where the record and the menu of the next user did not come at first', async ({ app }) => {
  const { page } = app;
  await openSettings(app, 'hr');
  await entry(page, 'switchUser').click();
  await page.getByRole('radio', { name: 'Jonas Felber' }).check();
  for (const path of ['employeeInfo', 'menuList'])
    await app.fault({ path: `/epms/v1/mobileApp/${path}`, status: 500, times: 1 });
  await page.getByRole('button', { name: 'Continue as Jonas Felber' }).click();
  await expect(page.locator('page-home thread-card').first()).toBeVisible();
  await page.locator('#tasksTab').click();
  await tap(app, 'New task');
  await tap(app, 'Normal task');
  await page.locator('#taskTitle').fill('Order badges');
  await page.getByLabel('Assign to me').check();
  await tap(app, 'Create task');
  await expect(toast(app, 'Task Created Successfully')).toBeVisible();
  await goToSettings(app);
  await expect(entry(page, 'backToMe')).toBeVisible();
  await expect(entry(page, 'deleteAccount')).toHaveCount(0);
});

test('speaks Arabic from right to left, also after a reload, until somebody else signs in', async ({ app }) => {
  const { page } = app;
  await openSettings(app);
  await entry(page, 'changeLanguage').click();
  await page.getByRole('radio', { name: 'العربية' }).check();
  await page.locator('change-language').getByRole('button').click();
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
  await expect(page.locator('#hubTitle')).toBeVisible();
  await page.reload();
  await expect(page.locator('#hubTitle')).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');

  await goToSettings(app);
  await app.look('settings-arabic');
  await entry(page, 'logout').click();
  await page.locator('ion-alert button').last().click();
  await expect(page.locator('#username')).toBeVisible();
  await page.reload();
  await expect(page.locator('get-started-page')).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('dir', 'ltr');
});

test('shows each setting the same, alone and beside the list', async ({ app }) => {
  test.slow();
  const { page } = app;
  const screens = {
    aboutYou: 'about-you',
    employmentDetails: 'loaded-employment',
    notificationSettings: 'notification-settings',
    changePassword: 'change-password',
    contactSupport: 'contact-support',
    changeLanguage: 'change-language',
  };
  // These show what is known at once, and the rest when the server has answered.
  const late: Record<string, RegExp> = {
    aboutYou: /Verifier/,
    employmentDetails: /Verifier/,
    changePassword: /\d/,
    contactSupport: /version: \d/,
  };
  await openSettings(app);
  const alone: Record<string, string> = {};
  for (const [name, component] of Object.entries(screens)) {
    await entry(page, name).click();
    await expect(page.locator(component)).toContainText(late[name] ?? /\w/);
    await expect(page.locator(component).getByRole('status', { name: 'Loading' })).toHaveCount(0);
    alone[name] = await page.locator(component).innerText();
    await app.look(`settings-${name}`);
    await app.front.getByRole('button', { name: 'Back' }).click();
    await expect(page.locator(component)).toHaveCount(0);
  }

  await page.setViewportSize(wide);
  await goToSettings(app);
  for (const [name, component] of Object.entries(screens)) {
    await entry(page, name).click();
    await expect.poll(() => page.locator(component).innerText(), name).toBe(alone[name]);
    await app.look(`settings-wide-${name}`);
  }
});

test.describe('when the server does not sign the device out', () => {
  test.beforeEach(({ app }) => app.fault({ path: '/epms/v1/mobileApp/device/logout', status: 500 }));

  test('the settings keep the user and say why', async ({ app }) => {
    await openSettings(app);
    await entry(app.page, 'logout').click();
    await answerAlert(app, 'Sign out');
    await expect(app.page.locator('ion-toast')).toBeVisible();
    await expect(entry(app.page, 'logout')).toBeVisible();
  });

  test('the more menu lets the user go', async ({ app }) => {
    await app.signIn();
    await app.signOut();
  });

  test('the settings of a wide screen let the user go and say why', async ({ app }) => {
    await app.page.setViewportSize(wide);
    await openSettings(app);
    await entry(app.page, 'logout').click();
    await answerAlert(app, 'Sign out');
    await expect(app.page.locator('#username')).toBeVisible();
    await expect(app.page.locator('ion-toast')).toBeVisible();
    await app.page.reload();
    await expect(app.page.locator('get-started-page')).toBeVisible();
  });
});

test('whoever only looks at their name sends nothing, and undoes no correction', async ({ app }) => {
  const { employee } = app.server.world.signIns;
  const name = app.page.locator('#displayName');
  await openSettings(app);
  await entry(app.page, 'aboutYou').click();
  await expect(name).toHaveValue('Jonas Felber');
  employee.displayName = 'Jonas Berg';
  await name.focus();
  await name.blur();
  await app.front.locator('page-header .back').click();
  await expect(name).toHaveCount(0);
  await app.page.waitForTimeout(300);
  expect(employee.displayName).toBe('Jonas Berg');
});

test('what has changed meanwhile is there when somebody comes back to what others see of them', async ({ app }) => {
  const facts = app.page.locator('about-you employment-details');
  await openSettings(app);
  await entry(app.page, 'aboutYou').click();
  await tap(app, 'Edit profile');
  await expect(app.front.locator('template-form')).toBeVisible();
  app.server.world.signIns.employee.employeeCode = 'HV-2027';
  await tap(app, 'Back');
  await expect(facts).toContainText('HV-2027');
});

test('changes name and picture for everybody', async ({ app }) => {
  const { page } = app;
  await openSettings(app);
  await entry(page, 'aboutYou').click();
  await typeInto(page.locator('#displayName'), 'ヨナス', { composed: true });
  await expect(page.locator('#displayName'), 'The Enter that confirms a word does not leave the field').toBeFocused();
  await page.locator('#displayName').fill('Jonas  Felber-Lind ');
  await page.locator('#displayName').press('Enter');
  await expect(page.locator('#displayNameHint')).toHaveText('Saved');
  await expect(page.locator('#displayName')).toHaveValue('Jonas Felber-Lind');

  const portrait = page.locator('about-you person-avatar img');
  await expect(portrait).toHaveAttribute('src', /./);
  const before = await portrait.getAttribute('src');
  // Nothing is drawn on its ground.
  const emblem = await page.evaluate(() => {
    const canvas = document.createElement('canvas');
    const context = canvas.getContext('2d')!;
    context.fillStyle = 'orange';
    context.fillRect(100, 50, 100, 50);
    return canvas.toDataURL().split(',')[1];
  });
  await page.getByRole('button', { name: 'Change your picture' }).click();
  await pickFiles(page.getByRole('button', { name: 'Choose a picture' }), pngFile('me.png', Buffer.from(emblem, 'base64')));
  await expect(portrait).not.toHaveAttribute('src', before!);
  await expect(portrait).toHaveAttribute('src', /./);
  const ground = await portrait.evaluate(async (picture: HTMLImageElement) => {
    await picture.decode();
    const context = document.createElement('canvas').getContext('2d')!;
    context.drawImage(picture, 0, 0);
    return [...context.getImageData(5, 5, 1, 1).data];
  });
  expect(ground).toEqual([255, 255, 255, 255]);
  await app.look('settings-new-picture');
  const mine = await portrait.getAttribute('src');

  await app.signOut();
  await app.fillIn('hr');
  await goToSettings(app);
  await entry(page, 'switchUser').click();
  await page.getByRole('searchbox').fill('felber');
  await expect(page.locator('switch-user-page label')).toHaveCount(1);
  await expect(page.locator('switch-user-page label')).toContainText('Jonas Felber-Lind');
  await expect(page.locator('switch-user-page img')).toHaveAttribute('src', mine!);
});

test('changes the password under the rules', async ({ app }) => {
  const { page } = app;
  await openSettings(app);
  await entry(page, 'changePassword').click();
  const fill = async (old: string, fresh: string, again = fresh) => {
    await page.locator('input#oldPassword').fill(old);
    await page.locator('input#newPassword').fill(fresh);
    await page.locator('input#againPassword').fill(again);
    await page.locator('change-password').getByRole('button', { name: 'Change password' }).click();
  };
  await fill('secret', 'short');
  await expect(page.getByRole('alert')).toContainText('rules');
  await app.look('settings-password-rules');
  await fill('wrong', 'Harbour2026');
  await expect(page.locator('ion-toast')).toContainText('current password');
  await expect(page.locator('input#newPassword')).toHaveValue('Harbour2026');
  await fill('secret', 'Harbour2026');
  await expect(app.front.locator('#hubTitle')).toBeVisible();

  await app.signOut();
  await app.fillIn('employee', 'secret');
  await page.locator('ion-alert').getByRole('button').click();
  await app.fillIn('employee', 'Harbour2026');
  await expect(app.front.locator('#hubTitle')).toBeVisible();
});

test.describe('what the server refuses is not called done:', () => {
  const refuse = (app: TestApp, path: string, status = 500) =>
    app.fault({ path: `/epms/v1/${path}`, status, body: '{"success":false,"message":"Not today"}' });
  const told = (page: Page) => expect(page.locator('ion-toast')).toContainText('Not today');

  test('the end of an account', async ({ app }) => {
    const { page } = app;
    await openSettings(app);
    await refuse(app, 'mobileApp/contactSupport', 200);
    await entry(page, 'deleteAccount').click();
    await answerAlert(app, 'Confirm');
    await told(page);
    await expect(page.locator('ion-alert')).toHaveCount(0);
  });

  test('a new name, which stays in its field', async ({ app }) => {
    const { page } = app;
    await openSettings(app);
    await refuse(app, 'mobileApp/aboutYou');
    await entry(page, 'aboutYou').click();
    await page.locator('#displayName').fill('Jonas the Great');
    await page.locator('#displayName').press('Enter');
    await told(page);
    await expect(page.locator('#displayNameHint')).toHaveText('This name is not saved yet.');
    await expect(page.locator('#displayName')).toHaveValue('Jonas the Great');
    await app.front.getByRole('button', { name: 'Back' }).click();
    await expect(entry(page, 'aboutYou')).toContainText('Jonas Felber');
  });

  test('a switch of user', async ({ app }) => {
    const { page } = app;
    await openSettings(app, 'hr');
    await refuse(app, 'switch/change');
    await entry(page, 'switchUser').click();
    await page.getByRole('radio').first().check();
    await page.getByRole('button', { name: 'Continue as' }).click();
    await told(page);
    await expect(page.getByRole('radio').first()).toBeChecked();
    await app.front.getByRole('button', { name: 'Back' }).click();
    await expect(entry(page, 'aboutYou')).toContainText('Helena Brandt');
  });

  test('another language, which does not outlive a restart', async ({ app }) => {
    const { page } = app;
    await openSettings(app);
    await refuse(app, 'mobileApp/language');
    await entry(page, 'changeLanguage').click();
    await page.getByRole('radio', { name: 'Bahasa Indonesia' }).check();
    await page.locator('change-language').getByRole('button').click();
    await expect(page.locator('ion-toast')).toBeVisible();
    await expect(page.locator('change-language')).toBeVisible();
    await expect(page.locator('html')).toHaveAttribute('lang', 'id-ID');
    await page.reload();
    await expect(page.locator('html')).toHaveAttribute('lang', 'en-US');
  });
});

test('the chosen notifications are saved together, and stay as chosen when that fails', async ({ app }) => {
  const { page } = app;
  await openSettings(app);
  await entry(page, 'notificationSettings').click();
  const change = (name: string) => page.getByRole('switch', { name }).click();
  const save = () => page.locator('notification-settings').getByRole('button', { name: 'Save' }).click();
  const isOn = (name: string) => expect(page.getByRole('switch', { name })).toHaveAttribute('aria-checked', 'true');
  const isOff = (name: string) => expect(page.getByRole('switch', { name })).toHaveAttribute('aria-checked', 'false');
  await app.look('notification-settings');
  await isOn('Kudos');
  await change('Kudos');
  await change('Tasks');
  await app.fault({ path: '/epms/v1/mobileApp/notificationSettings', status: 500, times: 1 });
  await save();
  await expect(page.locator('ion-toast')).toBeVisible();
  await isOff('Kudos');
  await save();
  await expect(page.locator('ion-toast').getByText('has been saved')).toBeVisible();

  await app.front.getByRole('button', { name: 'Back' }).click();
  await entry(page, 'notificationSettings').click();
  await isOff('Kudos');
  await isOff('Tasks');
});

for (const [screen, size] of Object.entries({ alone: undefined, 'beside the list': wide }))
  test(`settings ${screen}: what was changed and not sent is left with a question only`, async ({ app }) => {
    const { page } = app;
    const answer = (name: string) => answerAlert(app, name, 'Leave without saving');
    const goElsewhere = () => (size ? entry(page, 'aboutYou').click() : tap(app, 'Back'));
    const kudos = page.getByRole('switch', { name: 'Kudos' });
    const message = page.locator('#message');
    if (size) await page.setViewportSize(size);
    await openSettings(app);

    await entry(page, 'contactSupport').click();
    await message.fill('The hub is empty.');
    await goElsewhere();
    await answer('Cancel');
    await expect(message).toHaveValue('The hub is empty.');
    await goElsewhere();
    await answer('OK');
    await entry(page, 'contactSupport').click();
    await expect(message).toHaveValue('');
    await goElsewhere();

    await entry(page, 'notificationSettings').click();
    await kudos.click();
    await kudos.click();
    await goElsewhere();
    await entry(page, 'notificationSettings').click();
    await kudos.click();
    await tap(app, 'Back');
    await answer('Cancel');
    await tap(app, 'Save');
    await expect(toast(app, 'has been saved')).toBeVisible();
    await tap(app, 'Back');
    await expect(kudos).toHaveCount(0);
  });

test('a kind of notification that another device has switched off stays off', async ({ app }) => {
  const { page } = app;
  const path = '/epms/v1/mobileApp/notificationSettings';
  const before = ['Kudos', 'Missions'].map(value => ({ name: `notifications${value}`, value, checked: true }));
  await openSettings(app);
  await app.fault({ path, times: 1, body: JSON.stringify({ fields: before }) });
  await entry(page, 'notificationSettings').click();
  await expect(page.getByRole('switch')).toHaveText(['Kudos', 'New missions']);
  await page.getByRole('switch', { name: 'Kudos' }).click();
  await page.locator('notification-settings').getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('switch', { checked: false })).toHaveText(['Kudos', 'New missions']);
  await expect(page.getByRole('switch', { checked: true })).toHaveCount(5);
});

test('asks support to delete the account, once it is confirmed', async ({ app }) => {
  const { page } = app;
  await openSettings(app);
  await entry(page, 'deleteAccount').click();
  await app.look('settings-delete');
  await answerAlert(app, 'Cancel');
  await expect(page.locator('ion-alert')).toHaveCount(0);
  expect(app.server.world.mails).toEqual([]);
  await entry(page, 'deleteAccount').click();
  await answerAlert(app, 'Confirm');
  await expect(page.locator('ion-alert')).toContainText('Account deletion request sent');
  expect(app.server.world.mails).toMatchObject([
    { subject: 'Account Deletion', text: expect.stringContaining('for mail id jonas.felber@harbourvale.example') },
  ]);
});

test('one edition has nothing but the way out in its more menu', async ({ app }) => {
  const { page } = app;
  await page.addInitScript(() => Object.assign(globalThis, { buildSettings: { appName: 'Fennimor' } }));
  await app.signIn();
  await page.locator('#moreTab').click();
  await expect(page.locator('more-menu-page button')).toHaveText(['Sign out']);
});
