import { expect, test } from './app';

for (const platform of ['android', 'ios'] as const)
  test.describe(platform, () => {
    test.use({ platform });

    test('signs in and shows the hub', async ({ app }) => {
      await app.signIn();
      await expect(app.page.locator('page-home thread-card').first()).toBeVisible();
    });
  });
