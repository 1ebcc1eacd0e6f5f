import { hub } from '../sample-server/hub/hub.state';
import { card } from '../sample-server/people';
import { expect, test, TestApp } from './app';

/** A review that Jonas shared with Maren. */
function sharedThread({ server: { world } }: TestApp) {
  const [jonas, maren] = ['employee', 'manager'].map(name => world.byUsername(name)!);
  return hub(world).tell([jonas, maren], {
    type: 'PUBLISHED_SCORECARD_REVIEW_SHARE',
    employee: card(jonas),
    subEmployee: card(maren),
    participantsCount: 2,
    actionList: ['LIKE', 'COMMENT', 'SHARE'],
    canComment: true,
    reference: { programName: 'Growth 2026', createdBy: 'Maren Oduya' },
  });
}

test('a comment names a colleague, who answers', async ({ app, browser }) => {
  const thread = sharedThread(app);
  await app.signIn('employee');
  const { page } = app;
  await page.locator(`#commentBttn_${thread}`).click();
  await expect(page.getByText('Nobody has commented yet')).toBeVisible();
  await app.look('comments-empty');

  const field = page.getByLabel('Write a comment');
  await field.pressSequentially('Thank you @mar');
  await expect(page.locator('#commentsTagEmpName_0')).toHaveText('Maren Oduya');
  await app.look('comments-tag');
  await page.locator('#commentsTagEmpName_0').click();
  await expect(field).toHaveValue('Thank you @Maren Oduya ');
  await expect(field).toBeFocused();
  await page.keyboard.type('for <b>1 < 2</b>');
  await page.locator('#commentsSendIcon').click();
  await expect(page.locator('#commentsMsg_0')).toHaveText('Thank you Maren Oduya for <b>1 < 2</b>');
  await expect(page.locator('#commentsMsg_0 a')).toHaveText('Maren Oduya');
  await expect(field).toHaveValue('');
  await app.look('comments-sent');

  const other = new TestApp(await (await browser.newContext()).newPage(), app.server);
  await other.signIn('manager');
  await expect(other.page.locator(`[id="${thread}"]`)).toContainText('Jonas Felber commented on this');
  await other.page.locator(`#commentBttn_${thread}`).click();
  await expect(other.page.locator('#commentsMsg_0')).toHaveText('Thank you Maren Oduya for <b>1 < 2</b>');
  await expect(other.page.locator('#deleteCommentButton')).toHaveCount(0);
  await other.look('comments-other');
});
