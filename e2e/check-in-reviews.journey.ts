import { hub } from '../sample-server/hub/hub.state';
import { expect, test } from './app';
import { answerTheLeast, lastOf, openOwn, question, rate, refused, server } from './support/check-ins';
import { answerAlert, button, tapNotification, toast } from './support/steps';

test('a weekly check-in is sent back, mended, accepted and published', async ({ app }) => {
  const review = async () => {
    await app.become('manager');
    const { threadGroupId } = app.todosOf('manager').find(task => task.userInfoList?.[0].id === employee.id && task.endDate)!;
    await tapNotification(app, 'CHECKINS_REVIEW', threadGroupId);
    await expect(app.front.locator('#hubTodoTab')).toHaveCount(0);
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
  await expect(app.front.locator('.note')).toHaveText('Comment: And your goals?');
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
  await question(app, 'Your comment').fill('Revenue<plan means no bonus for June');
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
    await expect(app.front.locator('#checkInInfoComments')).toHaveText('Revenue<plan means no bonus for June');
    await expect(app.front.locator('usefulness-card .chip')).toHaveCount(reasons);
  }
});

test('a list of several check-ins stays until the last is reviewed', async ({ app }) => {
  app.needsBrowser();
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
