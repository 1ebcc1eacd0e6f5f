import { expect, test } from './app';

test('shows what to know and what to do', async ({ app }) => {
  await app.signIn();
  const { page } = app;
  await expect(page.locator('thread-card').first()).toContainText('Holidays: what is new');
  await app.look('hub-know');
  await page.locator('#hubTodoTab').click();
  await expect(page.locator('task-card').first()).toContainText('Write your self-review');
  await app.look('hub-do');
});
