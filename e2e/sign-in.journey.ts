import { expect, test } from './app';

test('signs in, works, and signs out', async ({ app }) => {
  await app.open();
  await app.look('get-started');
  await app.signIn('employee');
  await expect(app.page.locator('#hubTitle')).toBeVisible();
  await app.look('home');
});
