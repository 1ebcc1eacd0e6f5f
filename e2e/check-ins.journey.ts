import { checkIns, submit } from '../sample-server/check-ins/check-ins.state';
import { expect, test, type TestApp } from './app';
import { answerTheLeast, lastOf, openOwn, question, rate, refused, server } from './support/check-ins';
import { pdfFile, pickFiles, pngFile, source } from './support/files';
import { chooseDay } from './support/keys';
import { answerAlert, back, button, tapNotification, toast, todosOfType } from './support/steps';

const weeklyDraft = ({ server: { world } }: TestApp) =>
  checkIns(world).find(one => one.state === 'DRAFT' && one.plan.frequency && one.owner === world.signIns.employee)!;

async function attach(app: TestApp, name: string, buffer: Buffer) {
  await button(app, 'Attach file').click();
  await pickFiles(source(app, 'documents'), pdfFile(name, buffer));
  await expect(app.page.locator('ion-action-sheet')).toHaveCount(0);
}

test('an open check-in is drafted, comes back whole, and is sent once a day', async ({ app }) => {
  await app.signIn();
  await openOwn(app);
  await expect(question(app, 'What went well?')).toBeVisible();
  await app.look('check-in-empty');
  await chooseDay(question(app, 'When shall we talk next?'), '2031-03-05');
  await refused(app, 'Save as draft', 'every question marked');
  await expect(question(app, 'What went well?')).toBeInViewport();
  await expect(app.front.locator('rating-card').getByRole('alert')).toHaveCount(2);
  await app.look('check-in-gaps');
  await question(app, 'What went well?').fill('Fine');
  await question(app, 'Too much').check();
  await refused(app, 'Save as draft', 'at least 10 characters');
  await question(app, 'What went well?').fill('The launch went smoothly.');
  await refused(app, 'Save as draft', 'answer the follow-up');
  await app.look('check-in-follow-up');
  await question(app, '2.3. What could wait?').fill('The icons');
  await question(app, 'Time, without meetings').check();
  await question(app, 'Training').check();
  await chooseDay(question(app, 'By when do you need it?'), '2031-04-07');
  await question(app, 'Where do your goals stand?').selectOption('Behind');
  await question(app, 'Tools').check();
  await refused(app, 'Save as draft', 'rate your progress');
  await rate(app, 'Rate your progress', 4);
  await refused(app, 'Save as draft', 'how useful');
  await rate(app, 'How useful', 1);
  await refused(app, 'Save as draft', 'choose a reason');
  await button(app, 'Choose reasons').click();
  await question(app, 'Time not sufficient').check();
  await question(app, 'Other').check();
  await app.look('check-in-reasons');
  await button(app, 'Save').click();
  await question(app, 'Other reasons').fill('Too noisy');
  await app.look('check-in-usefulness');
  await question(app, 'Your comment').fill('See you soon');
  await attach(app, 'Huge.pdf', Buffer.alloc(6 * 1024 ** 2));
  await toast(app, '5 MB').getByRole('button').click();
  await attach(app, 'PLAN.PDF', Buffer.from('plan'));
  await attach(app, 'Old.pdf', Buffer.from('old'));
  await expect(app.front.locator('place-field')).toContainText('Café Anker');
  await app.look('check-in-foot');
  await button(app, 'Save as draft').click();
  await expect(toast(app, 'Your draft has been saved.')).toBeVisible();

  await openOwn(app);
  for (const [title, text] of [
    ['What went well?', 'The launch went smoothly.'],
    ['What could wait?', 'The icons'],
    ['By when do you need it?', '2031-04-07'],
    ['Where do your goals stand?', 'Behind'],
    ['When shall we talk next?', '2031-03-05'],
    ['Other reasons', 'Too noisy'],
    ['Your comment', 'See you soon'],
  ])
    await expect(question(app, title)).toHaveValue(text);
  for (const option of ['Too much', 'Time, without meetings', 'Training', 'Tools'])
    await expect(question(app, option)).toBeChecked();
  await expect(app.front.locator('.chip')).toHaveText(['Time not sufficient', 'Other']);
  await button(app, 'Remove Old.pdf').click();
  await answerAlert(app, 'Remove');
  await question(app, 'Where do your goals stand?').selectOption('Ahead');

  await app.fault({ path: server, status: 500, times: 1 });
  await refused(app, 'Send check-in', 'could not be sent');
  await button(app, 'Send check-in').click();
  await expect(toast(app, 'has been sent')).toBeVisible();
  const sent = lastOf(app, 'Jonas Felber');
  expect(sent).toMatchObject({ state: 'PENDING', rating: 4, location: 'Café Anker|53.5441|9.9689' });
  expect(sent.files.map(({ docName }) => docName)).toEqual(['PLAN.PDF']);
  expect(sent.answers.slice(5).map(({ supValue }) => supValue)).toEqual(['The icons', '2031-4-7']);
  expect(sent.usefulness?.feedbackResponse).toContain('{"Other":"Too noisy"}');

  await openOwn(app);
  await answerTheLeast(app, 'One more thing today.');
  await rate(app, 'Rate your progress', 3);
  await rate(app, 'How useful', 3);
  await refused(app, 'Send check-in', 'sent today already');

  await app.front.getByRole('tab', { name: 'History' }).click();
  const rows = app.front.locator('check-in-history li');
  await expect(rows.first()).toContainText('Pending with: Maren Oduya');
  await expect(rows.nth(1)).toContainText('Pending with: Jonas Felber');
  await expect(rows.nth(2)).toContainText('Sent back by: Maren Oduya');
  await expect(button(app, 'Send check-in')).toBeHidden();
  await app.look('check-in-history');
  await app.scrollTo(rows.nth(25));
  await app.front.getByRole('tab', { name: 'Open check-in' }).click();
  await expect(question(app, 'What went well?')).toHaveValue('One more thing today.');
});

test('a check-in that a notification opens again begins anew above, and is sent once', async ({ app }) => {
  await app.signIn();
  await app.openTodo('CHECKINS_REQUEST');
  await question(app, 'What went well?').fill('The launch');
  const [{ type, threadGroupId }] = todosOfType(app, 'employee', 'CHECKINS_REQUEST');
  await tapNotification(app, type, threadGroupId);
  await expect(app.page.locator('.visit')).toBeVisible();
  await expect(question(app, 'What went well?')).toHaveValue('');
  await answerTheLeast(app, 'The launch went smoothly.');
  await rate(app, 'Rate your progress', 4);

  // Meanwhile, on another phone:
  const draft = weeklyDraft(app);
  draft.answers = [{ formId: 4, title: '', empValue: 'Ahead', supValue: 'Ahead' }];
  await button(app, 'Send check-in').click();
  await expect(toast(app, 'has been sent')).toBeVisible();
  expect(draft.answers.map(({ supValue }) => supValue)).toEqual(['The launch went smoothly.', 'About right', 'Ahead']);
  await expect(app.front.locator('#hubTodoTab')).toBeVisible();
});

test('what was written comes back when the phone has ended the app, and goes with Back', async ({ app }) => {
  await app.signIn();
  await openOwn(app);
  await question(app, 'What went well?').fill('The launch went smoothly.');
  await rate(app, 'How useful', 1);
  await button(app, 'Choose reasons').click();
  await question(app, 'Other').check();
  await button(app, 'Save').click();
  await question(app, 'Other reasons').fill('Too noisy');
  await app.endInBackground();
  await openOwn(app);
  await expect(question(app, 'What went well?')).toHaveValue('The launch went smoothly.');
  await expect(question(app, 'Other reasons')).toHaveValue('Too noisy');
  await back(app);
  await openOwn(app);
  await expect(question(app, 'What went well?')).toHaveValue('');
});

test('who comes back to a check-in types on while it is read again', async ({ app }) => {
  app.needsBrowser();
  await app.signIn();
  await openOwn(app);
  await question(app, 'What went well?').click();
  await app.page.keyboard.type('The launch');
  await app.page.locator('#moreTab').click();
  await app.fault({ path: `${server}/activeOpen`, delay: 1000, times: 1 });
  const isRead = app.page.waitForResponse(/activeOpen/);
  await app.page.locator('#homeTab').click();
  await question(app, 'What went well?').press('ControlOrMeta+End');
  await app.page.keyboard.type(' went');
  await isRead;
  await app.page.waitForTimeout(200);
  await app.page.keyboard.type(' well');
  await expect(question(app, 'What went well?')).toHaveValue('The launch went well');
});

test('a check-in that nobody can write any more says so, and keeps what was typed', async ({ app }) => {
  const write = async () => {
    await answerTheLeast(app, 'The launch went smoothly.');
    await rate(app, 'Rate your progress', 4);
  };
  await app.signIn();
  await openOwn(app);
  await write();
  await rate(app, 'How useful', 2);
  const body = JSON.stringify({ message: 'NO_ACTIVE_OPEN_CHECKINS' });
  await app.fault({ path: `${server}/activeOpen`, status: 400, body, times: 1 });
  await refused(app, 'Save as draft', 'You have no open check-in');
  await expect(question(app, 'What went well?')).toHaveValue('The launch went smoothly.');
  await back(app);

  await app.openTodo('CHECKINS_REQUEST');
  await write();
  submit(app.server.world, weeklyDraft(app));
  await refused(app, 'Send check-in', 'no longer in your hub');
  await expect(question(app, 'What went well?')).toHaveValue('The launch went smoothly.');
  await back(app);
  await expect(app.page.locator('task-card[data-type="CHECKINS_REQUEST"]')).toHaveCount(0);
});

test('without an open check-in, or an answer, the page says so', async ({ app }) => {
  await app.signIn('elif.demir');
  await app.fault({ path: `${server}/activeOpen`, status: 500, times: 1 });
  await openOwn(app);
  await expect(button(app, 'Try again')).toBeVisible();
  await app.look('check-in-failed');
  await button(app, 'Try again').click();
  await expect(app.front.getByText('You have no open check-in')).toBeVisible();
  await expect(app.front.locator('page-footer')).toHaveCount(0);
  await app.look('check-in-none');

  const body = JSON.stringify({ message: "Cache 'spc' does not allow 'null' values" });
  await app.fault({ path: `${server}/history`, status: 500, body });
  await app.front.getByRole('tab', { name: 'History' }).click();
  await expect(app.front.getByText('There are no earlier check-ins')).toBeVisible();
  await expect(toast(app, 'Cache')).toHaveCount(0);
});

test('a photo and a place of one’s choice go out with the check-in', async ({ app }) => {
  await app.signIn();
  await openOwn(app);
  await answerTheLeast(app, 'A quiet day of reading.');
  await rate(app, 'Rate your progress', 3);
  await rate(app, 'How useful', 2);

  await button(app, 'Locate me').click();
  await expect.poll(() => app.received()).toContain('GET /epms/v1/mobileApp/places');
  // Its name is asked for below the same path, and would get the answer that is meant for the search.
  await expect(app.front.locator('page-footer')).toContainText('Café Anker');
  await app.fault({ path: '/epms/v1/mobileApp/places', status: 500 });
  await app.front.getByRole('searchbox').fill('Library');
  await expect(app.front.getByRole('alert')).toContainText('could not be loaded');
  await app.look('place-search-failed');
  await app.control('faults/clear');
  await button(app, 'Try again').click();
  await app.front.getByRole('button', { name: /Old Market/ }).click();
  await button(app, 'Use this place').click();
  await expect(app.front.locator('place-field')).toContainText('Library');

  const buffer = await app.page.screenshot();
  await button(app, 'Attach file').click();
  await pickFiles(
    app.page.locator('ion-action-sheet').getByRole('button', { name: 'Choose photos' }),
    pngFile('board.png', buffer),
  );
  await expect(app.front.locator('attachment-rows li')).toHaveCount(1);

  await button(app, 'Send check-in').click();
  await expect(toast(app, 'has been sent')).toBeVisible();
  expect(lastOf(app, 'Jonas Felber')).toMatchObject({ location: 'Library|53.5503|9.9936', files: [{ docType: 'jpeg' }] });
});

test('without a supervisor the history can still be read, year by year', async ({ app }) => {
  await app.signIn();
  await app.fault({ path: `${server}/activeOpen`, status: 400, body: JSON.stringify({ message: 'NO_SUPERVISOR_ASSIGNED' }) });
  await openOwn(app);
  await expect(app.front.getByText('You have no supervisor yet')).toBeVisible();

  await app.front.getByRole('tab', { name: 'History' }).click();
  const published = app.front.locator('check-in-history li', { hasText: 'Published by' });
  await expect(published.first()).toBeVisible();
  const year = app.front.getByLabel('Year');
  await year.selectOption(String(new Date().getFullYear() - 2));
  await expect(app.front.getByText('There are no earlier check-ins')).toBeVisible();
  await year.selectOption('All years');
  await published.first().click();
  await expect(app.front.locator('answer-cards')).toContainText('What went well?');
});

test.describe('on a phone that does not tell where it is', () => {
  test.use({ permissions: [] });

  test('a check-in goes out without a place', async ({ app }) => {
    await app.signIn();
    await openOwn(app);
    await answerAlert(app, app.phone ? 'No' : 'OK');
    await answerTheLeast(app, 'Working from somewhere.');
    await rate(app, 'Rate your progress', 3);
    await rate(app, 'How useful', 2);
    await button(app, 'Send check-in').click();
    await expect(toast(app, 'has been sent')).toBeVisible();
    expect(lastOf(app, 'Jonas Felber').location).toBe('NIL');
  });

  test('the place is filled in when the user comes back from the settings', async ({ app, context }) => {
    await app.signIn();
    await openOwn(app);
    await answerAlert(app, app.phone ? 'No' : 'OK');
    await context.grantPermissions(['geolocation']);
    await app.page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    await expect(app.front.locator('place-field')).toContainText('Café Anker');
  });
});
