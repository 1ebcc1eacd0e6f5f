/*
 * Drives the profile in a browser, the user's own and those of team members, against a sample
 * server whose state the tests can read and change. Tests sign in as a chosen user, walk through
 * the pages, and compare what is shown with that state or with the requests the server received.
 * Several set a fault, which makes the server fail, wait or answer oddly on one path; it has to be
 * in place before the step that sends the request.
 */
import axe from 'axe-core';
import { hub, onProfiles } from '../sample-server/hub/hub.state';
import { thisYear } from '../sample-server/shared/programs';
import { profilePaths } from '../src/app/core/clients/profile.paths';
import { expect, test } from './app';
import { sheetOf } from './support/goal-sheets';
import { answerAlert, button } from './support/steps';

test('the hub shows the own score and that of the team', async ({ app }) => {
  await app.signIn('manager');
  // The own score has to come before that of the team. Either "My score" or "My rating" will do,
  // in capitals or not, with a digit in front of it.
  await expect(app.front.locator('scores-component')).toHaveText(/\d\s*My (score|rating).*\d\s*Team score/i);
  await app.look('hub-scores');
});

test('looks through the own profile year by year', async ({ app }) => {
  const { page } = app;
  const year = thisYear(app.server.world);
  const scorecard = app.front.locator('active-scorecard-profile');
  const chooseYear = async (wanted: number) => {
    await button(app, 'Select Year').click();
    await page.getByRole('radio', { name: String(wanted) }).click();
    await answerAlert(app, 'Apply');
  };
  await app.signIn();
  await page.locator('#profileTab').click();
  await expect(scorecard.first()).toContainText(`Growth ${year}`);
  await expect(app.front.locator('#empDetailsGradeVal')).toBeVisible();
  await expect(app.front.locator('team-card')).toHaveCount(0);
  await app.look('profile-own');
  await scorecard.last().scrollIntoViewIfNeeded();
  await app.look('profile-scorecards');

  await chooseYear(year - 1);
  // Given a list, this also checks the number of scorecards: exactly one may be left, that of the
  // year before.
  await expect(scorecard).toContainText([`Growth ${year - 1}`]);
  const results = app.front.locator('competency-program-info').first();
  await results.getByRole('button', { name: 'Show more' }).click();
  await app.look('profile-results');
  await results.locator('category-scores button').nth(2).click();
  await expect(app.front.locator('chart-view')).toBeVisible();
  await button(app, 'Back').click();

  await expect(app.front.locator('h1').first()).toHaveText('Jonas Felber');
  await page.locator('#profileTab').click();
  await expect(page.locator('#profileHeading')).toHaveText('Profile');

  // Fails one request only, so "Try again" reaches the real answer. Five years back there are no
  // scorecards, which is why that answer is the empty page and not a list.
  await app.fault({ path: `/epms${profilePaths.scorecards}`, times: 1, status: 500 });
  await chooseYear(year - 5);
  await expect(button(app, 'Try again')).toBeVisible();
  await expect(scorecard).toHaveCount(0);
  await app.look('profile-failed');
  await button(app, 'Try again').click();
  await expect(app.front.getByText('no information available yet')).toBeVisible();
  await app.look('profile-empty');

  await button(app, 'Settings').click();
  await expect(app.front.locator('h1')).toHaveText('Settings');
});

test('leads from a scorecard to its figures, its competencies and its report', async ({ app }) => {
  const { page } = app;
  const back = async () => {
    await button(app, 'Back').click();
    await expect(app.front.locator('picture-card')).toBeVisible();
  };
  await app.signIn();
  await app.open('/');
  await button(app, 'Scorecard in figures').first().click();
  await expect(app.front.locator('tbody tr')).toHaveCount(3);
  await app.look('profile-figures');
  const asked = async (path: string) => (await app.received()).filter(request => request.endsWith(`/epms${path}`)).length;
  // Counted before going back, so that the comparison covers just what the return causes: the
  // employee record is read once more, the scorecards are not.
  const [records, sheets] = [await asked(profilePaths.employee), await asked(profilePaths.scorecards)];
  await back();
  // Polled, as the card can be visible before the request has reached the server.
  await expect.poll(() => asked(profilePaths.employee)).toBe(records + 1);
  expect(await asked(profilePaths.scorecards)).toBe(sheets);

  await button(app, 'More about this scorecard').first().click();
  await button(app, 'Competency').click();
  await expect(app.front.locator('scorecard-competency-toKnow, star-bar').first()).toBeVisible();
  await app.look('profile-competencies');
  await back();

  await button(app, 'Download').first().click();
  // "Download" only opens a sheet of choices here; the file comes after the PDF choice, so
  // listening may start between the two clicks.
  const download = page.waitForEvent('download');
  await page.locator('ion-action-sheet').getByRole('button', { name: /PDF/ }).click();
  expect((await download).suggestedFilename()).toBe(`Growth ${thisYear(app.server.world)}.pdf`);

  await app.front.locator('employee-card').click();
  await expect(app.front.locator('h1')).toHaveText('Employment details');
  await expect(app.front).toContainText(/Department\s*Product/);
});

test('takes a published scorecard back to edit it', async ({ app }) => {
  await app.signIn();
  await app.page.locator('#profileTab').click();
  await button(app, 'Edit scorecard').first().click();
  await answerAlert(app, 'Yes');
  await expect(button(app, 'New KPI')).toBeVisible();
  expect(sheetOf(app, 'Jonas Felber', 0)!.stage).toBe('setting');
  await button(app, 'Back').click();
  await expect(app.front.locator('active-scorecard-profile').first()).toContainText('Created');
  // No alert this time: the scorecard is already back in 'setting', so the editor opens at once.
  await button(app, 'Edit scorecard').first().click();
  await expect(button(app, 'New KPI')).toBeVisible();
});

test('goes from the team to a member and on to theirs', async ({ app }) => {
  const { page } = app;
  const name = app.front.locator('picture-card h2');
  const member = (text: string) => app.front.locator('member-rows').getByRole('button', { name: text });
  await app.signIn('astrid.nakamura');
  await page.locator('#moreTab').click();
  await app.front.getByRole('button', { name: 'My team' }).click();
  await expect(app.front.locator('[id^=teamlistScore_]')).toHaveCount(4);
  await app.look('my-team');

  await page.locator('#myTeamSrchBtn').click();
  await app.front.getByRole('searchbox').fill('nobody');
  await expect(app.front.locator('#noEmployees')).toBeVisible();
  // Part of a name is enough and capitals do not matter: "ODU" finds "Oduya".
  await app.front.getByRole('searchbox').fill('ODU');
  await member('Maren Oduya').click();
  await expect(app.front.locator('active-scorecard-profile').first()).toContainText('Maren Oduya');
  await expect(button(app, 'Edit scorecard')).toHaveCount(0);
  await expect(button(app, 'Settings')).toHaveCount(0);
  await expect(app.front.locator('scores-component')).toContainText('Overall score');
  await expect(app.front.locator('team-card li')).toHaveCount(3);
  await app.look('profile-member');

  await button(app, 'View all').click();
  await expect(app.front.locator('member-rows li')).toHaveCount(9);
  // Holds the next employee record back for 1.5 seconds, which leaves time to see the page with
  // the name already there and the rest still on its way.
  await app.fault({ path: `/epms${profilePaths.employee}`, times: 1, delay: 1500 });
  await member('Kofi Mensah').click();
  await expect(name).toHaveText('Kofi Mensah');
  // Read just once, while the record is still on its way: a retrying check would wait until text
  // left over from the profile before had gone, and pass.
  expect(await app.front.innerText()).not.toContain('Head of Product');
  await expect(app.front.locator('active-scorecard-profile').first()).toContainText('Kofi Mensah');

  // Each Back undoes one step: from the member to the list of nine, to the first member, to the
  // team of four.
  await button(app, 'Back').click();
  await expect(app.front.locator('h1')).toHaveText('Members');
  await button(app, 'Back').click();
  await expect(name).toHaveText('Maren Oduya');
  await button(app, 'Back').click();
  await expect(app.front.locator('member-rows li')).toHaveCount(4);
});

test('shows gauges and the scores of the team on a tablet', async ({ app }) => {
  await app.page.setViewportSize({ width: 800, height: 1100 });
  await app.signIn('manager');
  await app.page.locator('#profileTab').click();
  await expect(app.front.locator('my-team-scores [id^=teamlistScore_]')).toHaveCount(9);
  await expect(app.front.locator('score-gauges chart-view')).toHaveCount(2);
  await app.look('profile-tablet');
  // The nine scores came without a request to this path. An entry has to equal the whole string,
  // method included, to count as a match.
  expect(await app.received()).not.toContain(`GET /epms${profilePaths.team}`);
});

test('adds each page of what is published about a member to those before', async ({ app }) => {
  const { world } = app.server;
  const jonas = world.signIns.employee;
  const before = hub(world).historyOf(jonas);
  const thread = hub(world).thread(jonas, before.find(({ type }) => type === 'PUBLISHED_COMPETENCY')!.id);
  // Seven copies of one published thread, each with an id of its own so that none passes for
  // another, and with the present time so that they fall into this year.
  for (let count = 0; count < 7; count++) hub(world).tell([jonas], { ...thread, id: world.newId(), createdOn: world.now() });
  const all = hub(world)
    .historyOf(jonas)
    .filter(({ type, createdOn }) => onProfiles.includes(type) && new Date(createdOn).getFullYear() === thisYear(world));
  // Makes sure the premise holds: with a short list the test could pass without a second page ever
  // being loaded.
  expect(all.length).toBeGreaterThan(6);

  await app.signIn('manager');
  await app.open('/profile');
  await app.front.locator('team-card').getByRole('button', { name: 'Jonas Felber' }).click();
  await expect(app.page.locator('#profileHeadingNotTab')).toBeVisible();
  // Counting starts at 0, so of 7 cards the last is number 6. It can only be there if the earlier
  // pages stayed when the later ones came.
  await app.scrollTo(app.front.locator('thread-card').nth(all.length - 1));
  await expect(app.front.locator('thread-card')).toHaveCount(all.length);
});

test('shows what it knows of the user when the server has nothing to say', async ({ app }) => {
  await app.signIn('manager');
  // The name has to be there before the faults are set, since from then on the profile requests
  // bring nothing to greet the user with.
  await expect(app.page.locator('profile-details')).toContainText('Maren Oduya');
  for (const path of Object.values(profilePaths)) await app.fault({ path: `/epms${path}`, body: 'null' });
  await app.fault({ path: `/epms${profilePaths.scorecards}`, body: '{"data":[]}' });
  // Both scores are present, so it is showScore that keeps them off the page.
  await app.fault({ path: `/epms${profilePaths.overallScore}`, body: '{"showScore":false,"myScore":81,"teamScore":72}' });
  await app.page.locator('#profileTab').click();
  await expect(app.front.getByText('Hi, Maren Oduya!')).toBeVisible();
  await expect(app.front.locator('scores-component')).toHaveText('');
  await app.look('profile-preparing');
  await app.page.locator('#moreTab').click();
  await app.front.getByRole('button', { name: 'My team' }).click();
  await expect(app.front.locator('#noEmployees')).toBeVisible();
  await expect(app.page.locator('#myTeamSrchBtn')).toHaveCount(0);
  await expect(app.front.locator('progress-bar')).toHaveCount(0);
});

test('shows a rating by its initials, and follows the edition', async ({ app }) => {
  const { page } = app;
  const { id: employeeId, displayName } = app.server.world.signIns.employee;
  // Some values are escaped for HTML: '&#35;40C956' stands for #40C956 and 'Ada &amp; Bo' for "Ada
  // & Bo". The last entry also covers an id of 0, which must not count as missing, and a score in
  // words that comes without a colour.
  const team = [
    { employeeId, displayName, score: 81, scoreColor: '&#35;40C956' },
    { employeeId: 1, displayName: 'Cem', score: 64, scoreColor: '#F5A623' },
    { employeeId: 2, displayName: 'Dee', score: 32, scoreColor: '#F22B43' },
    { employeeId: 0, displayName: 'Ada &amp; Bo', score: 'Meets Expectations', ratingLabel: 'yes' },
  ];
  // An init script runs ahead of the page's own scripts, so it has to be added before the page
  // that needs these settings is loaded.
  await page.addInitScript(() => Object.assign(globalThis, { buildSettings: { appName: 'PYLON', translation: 'KVT' } }));
  await app.fault({ path: `/epms${profilePaths.scoredTeam}`, body: JSON.stringify(team) });
  await app.signIn('manager');
  await page.locator('#moreTab').click();
  await app.front.getByRole('button', { name: 'My team' }).click();
  await expect(app.front.getByText('each member’s active scorecard')).toBeVisible();
  await expect(page.locator('#teamlistDisplayName_0')).toHaveText('Ada & Bo');
  await expect(page.locator('#teamlistScore_0')).toHaveText('ME');
  // Bright colours, which nobody could read as they are
  const scores = page.locator('[id^=teamlistScore_]');
  const inks = await scores.evaluateAll(all => all.map(score => getComputedStyle(score).color));
  expect(new Set(inks).size).toBe(4);
  await page.evaluate(axe.source);
  const { passes, violations } = await page.evaluate(() =>
    (window as unknown as { axe: typeof axe }).axe.run('member-rows', { runOnly: 'color-contrast' }),
  );
  expect(violations).toEqual([]);
  // No violations would also be the result if nothing had been judged, so the scores that passed
  // are counted too.
  const read = passes.flatMap(({ nodes }) => nodes).filter(({ html }) => html.includes('teamlistScore_'));
  expect(read).toHaveLength(3);
  await app.look('my-team-ratings');
  await page.locator('#teamlistScore_0').click();
  await page.locator('ion-popover').getByText('Meets Expectations').click();
  await expect(page.locator('ion-popover')).toHaveCount(0);

  const row = page.locator(`#teamlist_${employeeId}`);
  // Clicks 24 pixels in from the right edge, at x = 336 for a row 360 wide, and not in the middle,
  // where a click lands by default.
  await row.click({ position: { x: (await row.boundingBox())!.width - 24, y: 24 } });
  await expect(app.front.locator('#empDetailsGradeVal')).toBeVisible();
  await expect(app.front.locator('employee-card button')).toBeDisabled();
  await expect(app.front.locator('#empDetailsSupNameVal')).toHaveCount(0);
});
