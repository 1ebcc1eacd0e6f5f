import { Conversation } from '../sample-server/hub/comments.state';
import { hub } from '../sample-server/hub/hub.state';
import { card } from '../sample-server/shared/people';
import { expect, TestApp } from './app';
import { test } from './support/every-card';

/** A review that Jonas shared with Maren. */
function sharedReview({ server: { world } }: TestApp, comments: string[] = []) {
  const [jonas, maren] = ['employee', 'manager'].map(name => world.byUsername(name)!);
  const thread = hub(world).tell([jonas, maren], {
    type: 'PUBLISHED_SCORECARD_REVIEW_SHARE',
    employee: card(jonas),
    subEmployee: card(maren),
    participantsCount: 2,
    actionList: ['LIKE', 'COMMENT', 'SHARE'],
    canComment: true,
    reference: { programName: 'Growth 2026', createdBy: 'Maren Oduya' },
  });
  const said = comments.map(comment => ({ author: maren, comment, commentedOn: world.now() }));
  new Conversation(hub(world), world, thread).add(...said);
  return thread;
}

async function openComments(app: TestApp, comments?: string[]) {
  const thread = sharedReview(app, comments);
  await app.signIn('employee');
  await app.page.locator(`#commentBttn_${thread}`).click();
  return { thread, field: app.page.getByLabel('Write a comment'), send: app.page.locator('#commentsSendIcon') };
}

test('a comment names a colleague, who reads it', async ({ app, browser }) => {
  test.slow();
  const { page } = app;
  const { thread, field, send } = await openComments(app);
  await expect(page.getByText('Nobody has commented yet')).toBeVisible();
  await app.look('comments-empty');

  await field.pressSequentially('Thank you @mar');
  await expect(page.locator('#commentsTagEmpName_0')).toHaveText('Maren Oduya');
  await app.look('comments-tag');
  await page.locator('#commentsTagEmpName_0').click();
  await expect(field).toHaveValue('Thank you @Maren Oduya ');
  await expect(field).toBeFocused();
  await page.keyboard.type('for <b>1 < 2</b>');
  await send.click();
  const said = 'Thank you Maren Oduya for <b>1 < 2</b>';
  await expect(page.locator('#commentsMsg_0')).toHaveText(said);
  await expect(field).toHaveValue('');
  await app.look('comments-sent');
  expect(await app.bodies('/scd/comment/')).toMatchObject([{ taggedUsersList: [app.server.world.byUsername('manager')!.id] }]);

  const other = new TestApp(await (await browser.newContext()).newPage(), app.server);
  await other.signIn('manager');
  await expect(other.page.locator(`[id="${thread}"]`)).toContainText('Jonas Felber commented on this');
  await other.page.locator(`#commentBttn_${thread}`).click();
  await expect(other.page.locator('#commentsMsg_0')).toHaveText(said);
  await expect(other.page.locator('#deleteCommentButton')).toHaveCount(0);

  await page.locator('#deleteCommentButton').click();
  await expect(page.getByText('Nobody has commented yet')).toBeVisible();
});

test('a comment that could not be sent keeps its words and whom it names', async ({ app, context }) => {
  const { page } = app;
  const { field, send } = await openComments(app);
  await field.pressSequentially('Hello @mar');
  await page.locator('#commentsTagEmpName_0').click();

  await app.fault({ path: '/epms/v1/mobileApp/scd/comment', times: 1, status: 500, body: '{"message":"Not now"}' });
  await send.click();
  await expect(page.getByText('Not now')).toBeVisible();
  await expect(field).toHaveValue('Hello @Maren Oduya ');
  await app.look('comments-failed');

  await context.setOffline(true);
  await send.click();
  await expect(page.getByText('Internet connection is now offline')).toBeVisible();
  await expect(field).toHaveValue('Hello @Maren Oduya ');

  await context.setOffline(false);
  await expect(async () => {
    await send.click();
    await expect(page.locator('#commentsMsg_0 a')).toHaveText('Maren Oduya', { timeout: 1000 });
  }).toPass();
  await expect(field).toHaveValue('');
});

test('whoever goes on typing while a comment is sent keeps those words', async ({ app }) => {
  const { page } = app;
  const { field, send } = await openComments(app);
  await field.fill('Hi.');
  await app.fault({ path: '/epms/v1/mobileApp/scd/comment', times: 1, delay: 1000 });
  await send.click();
  await field.fill('Hi. Two');
  await expect(page.locator('#commentsMsg_0')).toHaveText('Hi.');
  await expect(field).toHaveValue('Two');
  expect(await app.bodies('/scd/comment/')).toMatchObject([{ comment: 'Hi.' }]);
});

test('comments that were sent stay on the screen when the list cannot be read again', async ({ app }) => {
  const { page } = app;
  const { field, send } = await openComments(app, ['First']);
  await expect(page.locator('#commentsMsg_0')).toHaveText('First');
  await app.fault({ path: '/epms/v1/hub/scd/getAllComments', status: 500, body: '{"message":"Not now"}' });
  for (const words of ['Second', 'Third']) {
    await field.fill(words);
    await send.click();
    await expect(field).toHaveValue('');
    await expect(page.getByText('Not now')).toBeVisible();
  }
  await expect(page.locator('comments li')).toHaveText([/First/, /Second/, /Third/]);
});

test('comments that were sent one after the other stay on the screen while the list is being read', async ({ app }) => {
  const { page } = app;
  const { field, send } = await openComments(app, ['First']);
  await expect(page.locator('#commentsMsg_0')).toHaveText('First');
  await app.fault({ path: '/epms/v1/hub/scd/getAllComments', hang: true });
  for (const words of ['Second', 'Third']) {
    await field.fill(words);
    await send.click();
    await expect(field).toHaveValue('');
  }
  await expect(page.locator('comments li')).toHaveText([/First/, /Second/, /Third/]);
});

test('older comments come page by page, and nothing in them runs', async ({ app }) => {
  const { page } = app;
  const harmful = `<script>document.title = 'hacked'</script><img src="/nowhere" onerror="document.title = 'hacked'">
    <a href="javascript:document.title = 'hacked'">Click</a> <b onclick="document.title = 'hacked'">me</b>`;
  await openComments(app, [...Array.from({ length: 24 }, (_, index) => `Comment ${index + 1}`), harmful]);
  const shown = page.locator('comments li');
  await expect(shown).toHaveCount(10);
  await expect(page.locator('#commentsMsg_9')).toBeInViewport();
  await page.locator('#commentsMsg_9').getByText('Click').click();
  await page.locator('#commentsMsg_9').getByText('me').click();
  await expect(page).toHaveTitle('Talent');

  const older = page.getByRole('button', { name: 'Show earlier comments' });
  await older.click();
  await expect(shown).toHaveCount(20);
  await expect(page.locator('#commentsMsg_10')).toHaveText('Comment 16');
  await expect(page.locator('#commentsMsg_10'), 'The reader keeps their place').toBeInViewport();
  await older.click();
  await expect(shown).toHaveCount(25);
  await expect(page.locator('#commentsMsg_0')).toHaveText('Comment 1');
  await expect(older).toHaveCount(0);
});

test('a like counts for everybody, a deleted card is gone for one', async ({ app }) => {
  const { page } = app;
  const { world } = app.server;
  const thread = sharedReview(app);
  await app.signIn('employee');
  const card = page.locator(`[id="${thread}"]`);
  await card.getByRole('button', { name: 'Like' }).click();
  await expect(card).toContainText(/1\s+like/);
  const ofMaren = () =>
    hub(world)
      .threadsOf(world.byUsername('manager')!)
      .find(({ id }) => id === thread);
  expect(ofMaren()).toMatchObject({ likeCount: 1 });
  expect(ofMaren()!.isLiked).toBeFalsy();

  const remove = async (answer: string) => {
    await card.getByRole('button', { name: 'More about this card' }).click();
    await page.locator('card-menu').getByRole('button', { name: 'Delete' }).click();
    await app.look('card-delete');
    await page.getByRole('alertdialog').getByRole('button', { name: answer }).click();
  };
  await remove('Cancel');
  await expect(card).toBeVisible();
  await remove('Delete');
  await expect(card).toHaveCount(0);
  expect(ofMaren()).toBeDefined();
});
