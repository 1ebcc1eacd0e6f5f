import { expect, test } from './app';

test('signs up', async ({ app }) => {
  await app.open();
  const { page } = app;
  await page.getByRole('button', { name: 'Get started' }).click();
  await page.getByRole('button', { name: 'Sign up' }).click();
  await expect(page.locator('#mailId')).toBeVisible();
  await app.look('sign-up-empty');
  await page.locator('#aboutYourself').pressSequentially('ten letter');
  await expect(page.locator('form-field', { has: page.locator('#aboutYourself') })).toContainText('190/200');
  await page.locator('#mailId').fill('ada@nowhere');
  await page.locator('#firstDay').fill('2024-02-05');
  await page.locator('sign-up-page').getByRole('button', { name: 'Sign up' }).click();
  await app.look('sign-up-wrong');
  await page.locator('#UserName').fill('ada');
  await page.locator('#number').fill('+49 170 1234 x');
  await expect(page.locator('#number')).toHaveValue('491701234');
  await page.locator('sign-up-page').getByRole('button', { name: 'Sign up' }).scrollIntoViewIfNeeded();
  await app.look('sign-up-wrong-below');
});
