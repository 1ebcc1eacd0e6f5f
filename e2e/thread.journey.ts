import type { Page } from '@playwright/test';
import { expect, test } from './app';

const entry = (page: Page, name: string) => page.locator('post-menu').getByRole('button', { name, exact: true });

test('the create menu offers what an employee may start', async ({ app }) => {
  const { page } = app;
  await app.signIn();
  const create = page.locator('#createTab');
  await create.click();
  await expect(page.locator('post-menu .row')).toHaveText([
    'Give kudos',
    'Check in',
    'Record a coaching talk',
    'Log a meeting',
    'Log a call',
    'Join a mission',
    'Flexible pay',
  ]);
  await app.look('create-employee');

  await app.fault({ path: '/epms/v1/mobileApp/template/callLog', status: 500, times: 1 });
  await entry(page, 'Log a call').click();
  await expect(page.locator('ion-toast')).toBeVisible();
  await entry(page, 'Log a call').dblclick();
  await expect.poll(() => app.opened()).toHaveProperty('callLogData');
  await expect(page.locator('post-menu')).toHaveCount(0);
  // One page, however often the row was tapped.
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect.poll(() => app.opened()).toBeUndefined();

  for (const [name, params] of [
    ['Give kudos', { kudosType: 'BOTH', competencyFlag: true, reasonFlag: true }],
    ['Record a coaching talk', { selectedDetails: { selectedCCDetails: [], selectedEmployeeDetails: [] } }],
    ['Check in', { openCheckin: true }],
  ] as const) {
    await create.click();
    await entry(page, name).click();
    await expect.poll(() => app.opened(), name).toMatchObject(params);
    await page.getByRole('button', { name: 'Back', exact: true }).click();
    await expect.poll(() => app.opened()).toBeUndefined();
  }
});

test('the create menu lets HR make announcements', async ({ app }) => {
  await app.signIn('hr');
  await app.page.locator('#createTab').click();
  await expect(entry(app.page, 'Make an announcement')).toBeVisible();
  await app.look('create-hr');
});
