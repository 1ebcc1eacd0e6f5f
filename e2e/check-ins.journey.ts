import { checkIns } from '../sample-server/check-ins/check-ins.state';
import { hub } from '../sample-server/hub/hub.state';
import { expect, test, type TestApp } from './app';
import { answerAlert, button, toast } from './goal-sheets';

const server = '/epms/v1/mobileApp/checkIn';

const question = (app: TestApp, title: string) => app.front.getByLabel(title);
const stars = (app: TestApp, heading: string) => app.front.locator('rating-card', { hasText: heading });
const rate = (app: TestApp, heading: string, count: number) =>
  stars(app, heading)
    .locator(`#starBar_${count - 1}`)
    .click();
const lastOf = (app: TestApp, name: string) =>
  checkIns(app.server.world).findLast(({ owner, state }) => owner.displayName === name && state !== 'DRAFT')!;

async function openOwn(app: TestApp) {
  await app.page.locator('#createTab').click();
  await app.page.getByRole('button', { name: 'Check in' }).click();
  await expect(app.front.locator('#checkInToDoDetailsTitle')).toBeVisible();
}

/** Taps a button that has to be refused, in these words. */
async function refused(app: TestApp, name: string, words: string) {
  await button(app, name).click();
  await toast(app, words).getByRole('button', { name: 'OK' }).click();
  await expect(toast(app, words)).toHaveCount(0);
}

async function answerTheLeast(app: TestApp, wentWell: string) {
  await question(app, 'What went well?').fill(wentWell);
  await question(app, 'About right').check();
}

async function attach(app: TestApp, name: string, buffer: Buffer) {
  await button(app, 'Choose a file').click();
  const chooser = app.page.waitForEvent('filechooser');
  await app.page.locator('ion-action-sheet button').nth(2).click();
  await (await chooser).setFiles({ name, mimeType: 'application/pdf', buffer });
  await expect(app.page.locator('ion-action-sheet')).toHaveCount(0);
}

const tapNotification = (app: TestApp, pushType: string, id: number) =>
  app.page.evaluate(detail => dispatchEvent(new CustomEvent('push', { detail })), {
    pushType,
    referenceId: String(id),
    wasTapped: true,
  });

test.use({ permissions: ['geolocation'], geolocation: { latitude: 53.5441, longitude: 9.9689 } });

test('an open check-in is drafted, comes back whole, and is sent once a day', async ({ app }) => {
  await app.signIn();
  await openOwn(app);
  await expect(question(app, 'What went well?')).toBeVisible();
  await app.look('check-in-empty');
  await question(app, 'When shall we talk next?').fill('2031-03-05');
  await refused(app, 'Save as draft', 'every question marked');
  await expect(question(app, 'What went well?')).toBeInViewport();
  await question(app, 'What went well?').fill('Fine');
  await question(app, 'Too much').check();
  await refused(app, 'Save as draft', 'at least 10 characters');
  await question(app, 'What went well?').fill('The launch went smoothly.');
  await refused(app, 'Save as draft', 'answer the follow-up');
  await app.look('check-in-follow-up');
  await question(app, '2.3. What could wait?').fill('The icons');
  await question(app, 'Time, without meetings').check();
  await question(app, 'Training').check();
  await question(app, 'By when do you need it?').fill('2031-04-07');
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
  await expect(toast(app, 'Your draft is saved')).toBeVisible();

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

test('a weekly check-in is sent back, mended, accepted and published', async ({ app }) => {
  const review = async () => {
    await app.become('manager');
    const { threadGroupId } = app.todosOf('manager').find(task => task.userInfoList?.[0].id === employee.id && task.endDate)!;
    await tapNotification(app, 'CHECKINS_REVIEW', threadGroupId);
    await app.front.getByRole('button', { name: 'Jonas Felber' }).click();
  };
  const { employee } = app.server.world.signIns;
  await app.signIn();
  await app.openTodo('CHECKINS_REQUEST');
  await expect(app.front.getByText(/Weekly, \d\d \w{3} - \d\d \w{3}/)).toBeVisible();
  await answerTheLeast(app, 'Shipped the <b>new</b> search.');
  await rate(app, 'Rate your progress', 5);
  await button(app, 'Send check-in').click();
  await expect(toast(app, 'has been sent')).toBeVisible();

  await review();
  await expect(app.front.getByText('Shipped the <b>new</b> search.')).toBeVisible();
  await app.front.getByText('Other options').click();
  await expect(app.front.locator('details li')).toHaveText(['Room for more', 'Too much']);
  await app.look('check-in-review');
  await refused(app, 'Send back', 'write a comment');
  await question(app, 'Your comment').fill('And your goals?');
  await app.fault({ path: `${server}/review`, status: 500, times: 1 });
  await button(app, 'Send back').click();
  await answerAlert(app, 'OK');
  await button(app, 'Send back').click();
  await expect(app.front.locator('#hubTodoTab')).toBeVisible();

  await app.become('employee');
  await app.openTodo('CHECKINS_REVERTED');
  await expect(app.front.locator('.note')).toHaveText('Comments: And your goals?');
  await app.look('check-in-sent-back');
  await question(app, 'Where do your goals stand?').selectOption('On track');
  await button(app, 'Send check-in').click();
  await expect(toast(app, 'has been sent')).toBeVisible();

  await review();
  await question(app, 'Your comment').fill('Thank you!');
  await button(app, 'Accept').click();
  await expect(app.front.locator('#hubTodoTab')).toBeVisible();

  await app.become('employee');
  await app.page.locator('thread-card', { hasText: 'weekly check-in' }).first().locator('.tile').click();
  await expect(app.front.locator('answer-cards')).toContainText('On track');
  await expect(app.front.locator('#checkInInfoComments')).toHaveText('Thank you!');
  await expect(app.front.locator('#checkInInfoProgressRating .filled')).toHaveCount(5);
});

test('a supervisor writes a check-in, and the employee rates it', async ({ app }) => {
  await app.signIn('manager');
  await openOwn(app);
  await question(app, 'Room for more').check();
  await button(app, 'Team check-ins').click();
  await expect(app.front.locator('#checkInReviewOwnerDesg_0')).toHaveText('Product Designer');
  await app.look('check-in-team');
  await app.front.getByRole('button', { name: 'Aiko Morita' }).click();
  await expect(app.front.getByText('Check-in for Aiko Morita')).toBeVisible();
  await answerTheLeast(app, 'Her texts halved the questions.');
  await expect(app.front.locator('star-bar')).toHaveCount(0);
  await app.front.getByRole('tab', { name: 'History' }).click();
  await expect(app.front.getByText('There are no earlier check-ins')).toBeVisible();
  await app.look('check-in-no-history');
  await app.front.getByRole('tab', { name: 'Open check-in' }).click();
  await question(app, 'Your comment').fill('Keep going');
  await button(app, 'Send').click();
  await expect(toast(app, 'sent to Aiko Morita')).toBeVisible();
  await expect(app.front.locator('#checkInReviewDetailsHeader')).toBeVisible();
  await button(app, 'Back').click();
  await expect(question(app, 'Room for more')).toBeChecked();

  await app.become('aiko.morita');
  await app.openTodo('CHECKINS_REVIEW_BY_EMP');
  await app.front.getByRole('button', { name: 'Maren Oduya' }).click();
  await refused(app, 'Accept', 'how useful');
  await rate(app, '6. How useful', 1);
  await button(app, 'Choose reasons').click();
  await question(app, 'Select all').check();
  await question(app, 'Other').uncheck();
  await button(app, 'Save').click();
  await refused(app, 'Accept', 'rate your progress');
  await rate(app, 'Progress', 4);
  await refused(app, 'Accept', 'write a comment');
  await question(app, 'Your comment').fill('Agreed');
  await app.look('check-in-rate');
  await button(app, 'Accept').click();
  await expect(app.front.locator('#hubTodoTab')).toBeVisible();
  expect(lastOf(app, 'Aiko Morita')).toMatchObject({ state: 'PUBLISHED', rating: 4, usefulness: { feedbackStarRating: 1 } });

  // She sees her reasons; the one whom they are about does not.
  for (const [username, reasons] of [
    ['aiko.morita', 5],
    ['manager', 0],
  ] as const) {
    await app.become(username);
    await app.page.locator('thread-card', { hasText: 'Aiko Morita published' }).locator('.tile').click();
    await expect(app.front.locator('#checkInInfoComments')).toHaveText('Keep going');
    await expect(app.front.locator('usefulness-card .chip')).toHaveCount(reasons);
  }
});

test('a list of several check-ins stays until the last is reviewed', async ({ app }) => {
  await app.signIn('manager');
  await app.openTodo('CHECKINS_REVIEW', 'Your team rates itself 4');
  await expect(app.front.locator('person-row')).toHaveCount(3);
  await app.front.getByRole('button', { name: 'Tomasz Wilk' }).click();
  await expect(app.front.locator('answer-cards')).toContainText('2.1. What could wait?');
  await question(app, 'Your comment').fill('Noted');
  const file = app.page.waitForResponse(/checkIn\/attachment/);
  await button(app, 'Open Notes.pdf').click();
  expect(await (await file).json()).toMatchObject({ docName: 'Notes.pdf' });
  await app.look('check-in-review-foot');
  await button(app, 'Accept').click();
  await expect(app.front.locator('person-row .name')).toHaveText(['Priya Raman', 'Aiko Morita']);
});

test('every card opens its check-in from a notification', async ({ app }) => {
  await app.signIn('hr');
  const cards = app.todosOf('hr').filter(({ type }) => /^CHECK_?IN/.test(type));
  expect(new Set(cards.map(({ type }) => type)).size).toBe(6);
  for (const { type, threadGroupId } of cards) {
    await tapNotification(app, type, threadGroupId);
    await expect(app.front.locator('check-in-question, #checkInReviewOwnerInfoBtn_0').first(), type).toBeVisible();
    if (type === 'CHECK_IN_REJECTED_BY_USER_EVENT') {
      await expect(app.front.locator('.note')).toContainText('I am not behind');
      await expect(question(app, 'Your comment')).toHaveValue(/Leave the reports/);
    }
    await button(app, 'Back').click();
    await expect(app.front.locator('#hubTodoTab')).toBeVisible();
  }

  const { world } = app.server;
  const published = hub(world)
    .historyOf(world.signIns.hr)
    .find(({ type, reference }) => type === 'CHECKINS_REVIEW_PUBLISHED' && !reference?.['endDate'])!;
  await tapNotification(app, published.type, published.id);
  await expect(app.front.getByText('We were interrupted twice.')).toBeVisible();
  await app.look('check-in-published');
  await app.front.locator('comment-card').scrollIntoViewIfNeeded();
  await app.look('check-in-published-foot');
});

test('without an open check-in, or an answer, the page says so', async ({ app }) => {
  await app.signIn('elif.demir');
  await app.fault({ path: `${server}/activeOpen`, status: 500, times: 1 });
  await openOwn(app);
  await expect(button(app, 'Try again')).toBeVisible();
  await app.look('check-in-failed');
  await button(app, 'Try again').click();
  await expect(app.front.getByText('No open check-in is running')).toBeVisible();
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
  await app.front.getByRole('searchbox').fill('Library');
  await app.front.getByRole('button', { name: /Old Market/ }).click();
  await button(app, 'Use this place').click();
  await expect(app.front.locator('place-field')).toContainText('Library');

  const buffer = await app.page.screenshot();
  const chooser = app.page.waitForEvent('filechooser');
  await button(app, 'Choose a file').click();
  await app.page.locator('ion-action-sheet').getByRole('button', { name: 'Choose photos' }).click();
  await (await chooser).setFiles({ name: 'board.png', mimeType: 'image/png', buffer });
  await expect(app.front.locator('attachment-rows li')).toHaveCount(1);

  await button(app, 'Send check-in').click();
  await expect(toast(app, 'has been sent')).toBeVisible();
  expect(lastOf(app, 'Jonas Felber')).toMatchObject({ location: 'Library|53.5503|9.9936', files: [{ docType: 'jpeg' }] });
});

test('without a supervisor the history can still be read, year by year', async ({ app }) => {
  await app.signIn();
  await app.fault({ path: `${server}/activeOpen`, status: 400, body: JSON.stringify({ message: 'NO_SUPERVISOR_ASSIGNED' }) });
  await openOwn(app);
  await expect(app.front.getByText('You have no manager yet')).toBeVisible();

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
    await answerAlert(app, 'OK');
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
    await answerAlert(app, 'OK');
    await context.grantPermissions(['geolocation']);
    await app.page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    await expect(app.front.locator('place-field')).toContainText('Café Anker');
  });
});
