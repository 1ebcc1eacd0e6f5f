import { expect, test } from './app';

for (const who of ['employee', 'manager', 'hr'])
test(`look ${who}`, async ({ app }) => {
  test.setTimeout(120_000);
  const { page } = app;
  page.on('console', m => m.type() === 'error' && console.log(m.text().slice(0, 300)));
  await page.setViewportSize({ width: 390, height: 16000 });
  await page.route('**/allInfos*', route => route.continue({ url: route.request().url().replace('pageSize=10', 'pageSize=500') }));
  await app.signIn(who);
  await page.waitForLoadState("networkidle"); const t0 = Date.now(); await page.waitForTimeout(1000); await expect.poll(async () => (await app.received()).filter(r => r.includes("loadKudos")).length).toBeGreaterThan(14); console.log(Date.now() - t0); await page.waitForTimeout(500);
  console.log(who, await page.locator('thread-card').count());
  await app.look('people-feed-' + who);
  await expect(page.locator('thread-card').first()).toBeVisible();
});
