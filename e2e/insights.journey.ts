/*
 * Runs insight cards and shared analytics widgets through the app's own pages against the sample
 * server, whose state is read directly where the screen can't prove what was stored. Most tests
 * find a card by its text with `cardWith` and then work inside it. The sharing tests begin as one
 * user, send through the share dialog and go on as the receiver after `become`, so what the second
 * user sees has passed through the server. `expectPartsToAddUp` needs the chart it checks to be in
 * front, and leaves the page of its parts there.
 */
import { invitations } from '../sample-server/analytics/insights.state';
import { insightPaths } from '../src/app/features/analytics/insights/insight.paths';
import { expect, test, type TestApp } from './app';
import { card, figures, openDashboard, total } from './support/analytics';
import { answerAlert, loseAnswer } from './support/steps';

// This holds for each test here on its own: one may take two minutes, since several of them sign
// in as two users one after the other.
test.describe.configure({ timeout: 120_000 });

/**
 * The locator that comes back is looked up anew at each use. That lets a caller wait for the card
 * to vanish, but a card whose text changes is no longer found by it.
 */
async function cardWith(app: TestApp, text: string) {
  const found = app.page.locator('thread-card', { hasText: text });
  await app.scrollTo(found);
  await found.locator('bi-insight-base').scrollIntoViewIfNeeded();
  return found;
}

/** Opens one column of the chart in front. Its parts are rounded one by one. */
async function expectPartsToAddUp(app: TestApp, name: string) {
  // Read before the click, because the same `chart-view` locator finds the chart of the parts
  // afterwards.
  const whole = (await figures(app.front.locator('chart-view')))[name];
  // A dispatched event needs no free spot under the pointer, so a low or partly covered column is
  // opened too.
  await app.front.locator('chart-view').getByRole('button', { name }).dispatchEvent('click');
  // The name in the navigation tells that the parts are in front. Without this wait the next line
  // could read the columns of the whole again.
  await expect(app.front.getByRole('navigation')).toContainText(name);
  const parts = await figures(app.front.locator('chart-view'));
  expect(whole).toBeGreaterThan(0);
  // With a single part the sum below would agree trivially and prove nothing about the split.
  expect(Object.keys(parts).length).toBeGreaterThan(1);
  // Each rounded part may be off a little, so one unit is allowed per part. Three parts of 33
  // under a whole of 100 give 99: the difference of 1 is within 3.
  expect(Math.abs(total(parts) - whole)).toBeLessThanOrEqual(Object.keys(parts).length);
}

/** Sends what is about to be shared. */
async function shareWithEmployee(app: TestApp) {
  await app.front.getByRole('checkbox', { name: app.server.world.signIns.employee.displayName }).first().click();
  await app.front.getByRole('button', { name: 'Next' }).click();
  const preview = app.front.locator('share-preview');
  await expect(preview.locator('svg, tbody').first()).toBeVisible();
  // `boundingBox` gives null for something that isn't visible. The wait above for a drawing or
  // table body is what makes the `!` hold.
  const { width } = (await preview.boundingBox())!;
  // Charts must be narrower than the preview around them. A shared table without any svg passes
  // through this loop unchecked.
  for (const chart of await preview.locator('svg').all()) expect((await chart.boundingBox())!.width).toBeLessThan(width);
  await app.front.getByRole('button', { name: 'Share', exact: true }).click();
  // Callers change the user right after this, so the dialog has to be gone first; leaving earlier
  // could cut the sending short.
  await expect(app.page.locator('share-modal')).toHaveCount(0);
}

/** Sends it to the employee, and opens it there. */
async function openAsEmployee(app: TestApp, name: string) {
  await shareWithEmployee(app);
  await app.become('employee');
  // Found by its structure and not by its text: a card that carries an insight inside its
  // `.source`. Exactly one such card may be in the hub, or the steps below fail as ambiguous.
  const shared = app.page.locator('thread-card', { has: app.page.locator('.source bi-insight-base') });
  await app.scrollTo(shared);
  await shared.scrollIntoViewIfNeeded();
  await expect(shared.locator('chart-view')).toBeVisible();
  await app.look('shared-widget');
  await shared.getByRole('button', { name }).click();
  await expect(app.front.locator('h1')).toHaveText(name);
}

/**
 * Invitations without an answer add nothing, so the length is the number of answers given: three
 * invitations with one answered give 1.
 */
const answers = (app: TestApp) => [...invitations(app.server.world).values()].flatMap(({ answer }) => answer ?? []);

test('an insight shows its chart, takes an answer with a comment and leads to kudos', async ({ app }) => {
  await app.signIn();
  const insight = await cardWith(app, 'Twelve months of sales');
  await expect(insight.locator('chart-view')).toBeVisible();
  await expect(insight).toContainText('Last 12 months');
  await app.look('insight');
  await insight.getByRole('radio', { name: 'Product training' }).check();
  await app.look('insight-poll');
  await insight.getByRole('button', { name: 'Add a comment' }).click();
  const send = () => app.front.getByRole('button', { name: 'Send answer' }).click();
  // One character above the limit of 200. The dialog has to stay open after the refusal, as the
  // next lines replace the text in it and send again.
  await app.front.getByRole('textbox').fill('x'.repeat(201));
  await send();
  await expect(app.page.locator('ion-toast')).toContainText('200 characters');
  await app.front.getByRole('textbox').fill('For the new line');
  await send();
  await expect(insight.getByRole('status')).toHaveText('Thank you, your answer is in.');
  // A list is matched with its length, so this also proves that the refused comment left no answer
  // behind.
  expect(answers(app)).toMatchObject([{ comment: 'For the new line' }]);

  await insight.getByRole('button', { name: 'Give kudos' }).click();
  await expect(app.page.locator('kudos-select-type-page')).toBeVisible();
});

test('an insight that did not come is asked for again, and a failed answer can be sent again', async ({ app }) => {
  // Set before signing in, so that the first request for the insight already meets it. It fails
  // once, and the button in the card then gets the real insight.
  await app.fault({ path: '/epms/v1/mobileApp/insight/', status: 500, times: 1 });
  await app.signIn();
  await (await cardWith(app, 'could not be loaded')).locator('bi-insight-base').getByRole('button').click();
  const insight = await cardWith(app, 'Twelve months of sales');
  await insight.getByRole('radio', { name: 'More leads' }).check();
  // Set only now, when the insight has loaded, so that the one failure falls on the answer.
  await app.fault({ path: '/epms/v1/mobileApp/insight/submitPollResponse', status: 500, times: 1 });
  await insight.getByRole('button', { name: 'Send answer' }).click();
  await expect(app.page.locator('ion-toast')).toBeVisible();
  await insight.getByRole('button', { name: 'Send answer' }).click();
  await expect(insight.getByRole('status')).toBeVisible();
  // The first attempt failed and the second went through, which must leave one answer and not two.
  expect(answers(app)).toHaveLength(1);
});

test('an answer to a poll counts once, although nothing came back', async ({ app }) => {
  app.needsBrowser();
  await app.signIn();
  const insight = await cardWith(app, 'Twelve months of sales');
  await insight.getByRole('radio', { name: 'More leads' }).check();
  // Arranged after the option is chosen and just before sending, so it is the reply to the answer
  // that gets lost.
  await loseAnswer(app, insightPaths.poll);
  await insight.getByRole('button', { name: 'Send answer' }).click();
  // The button was clicked once, so the app has to reach the thanks without further help from the
  // user.
  await expect(insight.getByRole('status')).toHaveText('Thank you, your answer is in.');
  // Checked after the thanks have appeared; earlier, the absence of a toast would say nothing yet.
  await expect(app.page.locator('ion-toast')).toHaveCount(0);
  expect(answers(app)).toHaveLength(1);
});

test('a shared widget can be drilled by somebody who does not have its dashboard', async ({ app }) => {
  await app.signIn('manager');
  await openDashboard(app, 'Sales');
  await expect(card(app, 'Revenue by region')).toBeVisible();
  await app.front.getByRole('button', { name: 'Filters' }).click();
  await app.front.getByRole('button', { name: /^Channel/ }).click();
  await app.front.getByRole('radio', { name: 'Online' }).check();
  await app.front.getByRole('button', { name: 'Back', exact: true }).click();
  await app.front.getByRole('button', { name: 'Apply' }).click();
  // The filter must be in force before the widget is shared. If the drill lost it later on, the
  // unfiltered parts would add up to more than the filtered column.
  await expect(app.front.locator('dashboard-filter-summary')).toContainText('Online');
  await card(app, 'Revenue by region').getByRole('button', { name: 'Share' }).click();
  await openAsEmployee(app, 'Revenue by region');
  await expectPartsToAddUp(app, 'Central');
});

test('a shared table keeps to the frame around it, and its rows can be opened', async ({ app }) => {
  await app.signIn('manager');
  await openDashboard(app, 'Sales');
  await app.scrollTo(card(app, 'Countries'));
  await card(app, 'Countries').getByRole('button', { name: 'Share' }).click();
  // `openAsEmployee` can't be used here, because it waits for a `chart-view` and this widget is a
  // `data-table`.
  await shareWithEmployee(app);
  await app.become('employee');
  const shared = await cardWith(app, 'Countries');
  const table = shared.locator('data-table');
  await table.scrollIntoViewIfNeeded();
  await app.look('shared-table');
  // Both boxes are measured after the scrolling and compared exactly. Only the left edge and the
  // width count; the height is left free.
  const [frame, own] = [await shared.locator('bi-insight-base').boundingBox(), await table.boundingBox()];
  expect([own!.x, own!.width]).toEqual([frame!.x, frame!.width]);

  await shared.getByRole('button', { name: 'Countries' }).click();
  await app.front.locator('row-arrow button').first().click();
  await expect(app.front.locator('tr.bg-light').first()).toBeVisible();
});

test('a page of parts can be shared, and stays within what was tapped', async ({ app }) => {
  await app.signIn('manager');
  await openDashboard(app, 'People');
  await card(app, 'Applicants by team').getByRole('button', { name: 'Applicants by team', exact: true }).click();
  // Moves the page down to the parts of Sales, and the share starts from there. The receiver
  // therefore gets those parts, and opening North goes one level deeper.
  await expectPartsToAddUp(app, 'Sales');
  await app.front.getByRole('button', { name: 'Share' }).click();
  await openAsEmployee(app, 'Applicants by team');
  await expectPartsToAddUp(app, 'North');
});

test('the chart of an insight opens into its parts', async ({ app }) => {
  await app.signIn();
  const insight = await cardWith(app, 'Twelve months of sales');
  await insight.getByRole('button', { name: 'Revenue by region' }).click();
  await expect(app.front.locator('h1')).toHaveText('Revenue by region');
  await expectPartsToAddUp(app, 'Central');
});

test('an insight can be taken out of the hub', async ({ app }) => {
  await app.signIn();
  const insight = await cardWith(app, 'Twelve months of sales');
  await insight.getByRole('button', { name: 'More about this card' }).click();
  await app.page.locator('delete-post-popover').getByText('Delete').click();
  await answerAlert(app, 'Delete');
  // Works because the locator searches again by its text: once the card is gone, it finds none.
  await expect(insight).toHaveCount(0);
});

test('an insight is passed on without its poll', async ({ app }) => {
  await app.signIn();
  await (await cardWith(app, 'Twelve months of sales')).getByRole('button', { name: /^Share/ }).click();
  await app.front.getByRole('checkbox', { name: app.server.world.signIns.hr.displayName }).first().click();
  await app.front.getByRole('button', { name: 'Next' }).click();
  // This is one of the poll's options, so its absence shows that the poll is dropped before
  // anything is sent.
  await expect(app.front.locator('share-preview')).not.toContainText('More leads');
  await app.front.getByRole('button', { name: 'Share', exact: true }).click();
  await expect(app.page.locator('share-modal')).toHaveCount(0);

  await app.become('hr');
  const shared = await cardWith(app, 'Twelve months of sales');
  await expect(shared.locator('chart-view')).toBeVisible();
  // Counted after the chart is visible. In a card that is still loading there would be no options
  // either way.
  await expect(shared.getByRole('radio')).toHaveCount(0);
  await app.look('shared-insight');
});

test('an insight shows a period widget with its ranges, and leads to an announcement and a task', async ({ app }) => {
  await app.signIn('hr');
  const insight = await cardWith(app, 'in the last twelve months');
  // A list of texts fixes number and order: two widgets, Hires first. One figure and one chart are
  // expected between them.
  await expect(insight.locator('widget h2')).toHaveText(['Hires', 'This quarter']);
  await expect(insight.locator('.figure')).toHaveText(/\d/);
  await expect(insight.locator('chart-view')).toBeVisible();
  await insight.scrollIntoViewIfNeeded();
  await app.look('insight-period');
  for (const [button, title] of [
    [/^Announce/, /announcement/i],
    [/task$/i, /task/i],
  ]) {
    await insight.getByRole('button', { name: button }).click();
    await expect(app.front.locator('h1')).toHaveText(title);
    // The next round looks for its button in the same card, so the hub has to be in front again.
    await app.front.getByRole('button', { name: 'Back', exact: true }).click();
  }
});
