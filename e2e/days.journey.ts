/*
 * Checks which calendar day the app gives to things that happen shortly before midnight, in two
 * far-apart time zones. Both tests set the server's and the page's clocks before signing in, then
 * compare what is shown or sent with the day in the phone's zone.
 */
import { publish } from '../sample-server/announcements/announcements.state';
import { expect, test, type TestApp } from './app';
import { create, hubCard, tap } from './support/steps';

/** Ten to midnight where the phone is, and the same moment at the server. */
async function lateInTheEvening({ page, server }: TestApp): Promise<Date> {
  // This runs in the page because setHours uses the local zone: in Node, 23:50 would be that of
  // the machine running the test.
  const evening = await page.evaluate(() => new Date().setHours(23, 50, 0, 0));
  server.world.setClock(evening);
  await page.clock.install({ time: evening });
  return new Date(evening);
}

// At 23:50 the UTC date is already tomorrow in Los Angeles but still today in Auckland.
for (const timeZone of ['America/Los_Angeles', 'Pacific/Auckland'])
  test.describe(timeZone, () => {
    test.use({ timezoneId: timeZone });

    test('what was posted late in the evening is of yesterday once midnight has passed', async ({ app }) => {
      const evening = await lateInTheEvening(app);
      const { hr, employee } = app.server.world.signIns;
      publish(app.server.world, hr, [employee], {
        title: 'We move in May',
        contentData: { text: 'Third floor', imageURL: [] },
      });

      await app.signIn();
      const date = (await hubCard(app, 'We move in May')).locator('card-head .small');
      await expect(date).toContainText('23:50');
      // The argument reads as minutes and seconds, so 23:50 becomes 00:02.
      await app.page.clock.fastForward('12:00');
      await expect(date).toContainText(evening.toLocaleDateString('en-GB', { timeZone, day: '2-digit', month: 'short' }));
    });

    test('a call late in the evening was on that day', async ({ app }) => {
      const evening = await lateInTheEvening(app);
      await app.signIn();
      await create(app, /call/i);
      await app.front.locator('#contactName').fill('Viktor Hahn');
      await app.front.locator('#contactNumber').fill('030 5550121');
      await app.front.getByLabel('Purpose of the call').selectOption('Offer');
      await app.front.locator('#description').fill('He wants a price for forty');
      await tap(app, 'Send');
      await hubCard(app, 'Viktor Hahn');
      const [log] = await app.bodies('/mobileApp/logs');
      // The en-CA locale writes year-month-day, such as 2024-03-09.
      expect(log).toMatchObject({ date: evening.toLocaleDateString('en-CA', { timeZone }), time: '23:50' });
    });
  });
