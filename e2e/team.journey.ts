/*
 * Plays a manager's succession and team work against the sample server: nominating a successor,
 * filtering nominees, and looking into roles, skills and one person's fit. The steps drive the
 * screens through app, while app.server.world is the server's own state, reachable from the test
 * itself. It is read to check what was stored and, in one test, changed while a form is open.
 * Those reads happen once and don't retry, so a retrying check on the page has to come first to
 * show that the request is done.
 */
import { nominate, positions } from '../sample-server/team/succession.state';
import { yearsOf } from '../sample-server/team/succession.views';
import { nineBoxLabel } from '../src/app/features/team/succession/succession.rules';
import { expect, test } from './app';
import { typeInto } from './support/keys';
import { answerAlert, button } from './support/steps';

test('nominates a successor and finds them in the history', async ({ app }) => {
  const { page } = app;
  const { world } = app.server;
  // A locator is looked up afresh at each use, so this one serves the funnel first and the history
  // later. The :visible part keeps rows of a hidden list out of the counts.
  const rows = app.front.locator('nominee-list:visible nominee-row');
  const row = (name: string) => rows.filter({ hasText: name });
  await app.signIn('manager');
  await app.openTodo('SP_INVITE');
  await expect(app.front.getByText('Nomination Closed')).toHaveCount(1);
  await app.look('positions');
  await app.front.getByRole('button', { name: 'Head of Product' }).click();
  await expect(row('Sanna Virtanen')).toContainText('Aspirational Role');
  await app.look('funnel');

  await row('Sanna Virtanen').click();
  await expect(app.front.locator('#flightRisk')).toBeDisabled();
  // With the readiness still empty, this press must send nothing and put the focus on the missing
  // field. The same button submits further down, once the form is filled.
  await button(app, 'Nominate').click();
  await expect(app.front.locator('#readiness')).toBeFocused();
  await app.front.locator('#readiness').fill('18');
  await app.front.locator('#period').selectOption('Month(s)');
  await app.front.locator('#comments').fill('Already stands in for me.');
  await app.look('nominee');
  for (const name of ['Potential', 'Performance', '360 feedback']) await app.front.getByRole('button', { name }).click();
  await expect(app.front.locator('#chartContainer360')).toBeVisible();
  await app.look('nominee-history');
  await button(app, 'Nominate').click();
  // Seeing the list again shows that the nomination went through. Without this wait the two plain
  // checks below could read the server too early.
  await expect(rows).toHaveCount(8);
  expect(positions(world)[0].nominations.get(world.who('Sanna Virtanen'))).toMatchObject({ readiness: 18, period: 'Month(s)' });
  expect(app.todosOf('manager').map(({ type }) => type)).not.toContain('SP_INVITE');

  await button(app, 'Nomination History').click();
  await expect(rows).toHaveCount(1);
  await row('Sanna Virtanen').click();
  await expect(app.front.locator('#comments')).toHaveValue('Already stands in for me.');
  await expect(app.front.locator('#comments')).toBeDisabled();
  await expect(button(app, 'Save')).toBeDisabled();
  await page.locator('#homeTab').click();
  // A count of zero also holds on a page that has not been drawn yet, so the tab must be visible
  // before the missing card means anything.
  await expect(page.locator('#hubTodoTab')).toBeVisible();
  await expect(page.locator('task-card[data-type=SP_INVITE]')).toHaveCount(0);
});

test('a nomination keeps what was said on another device, and what was typed', async ({ app }) => {
  const { world } = app.server;
  const [position] = positions(world);
  const sanna = world.who('Sanna Virtanen');
  await app.signIn('manager');
  await app.openTodo('SP_INVITE');
  await app.front.getByRole('button', { name: 'Head of Product' }).click();
  await app.front.locator('nominee-list:visible nominee-row', { hasText: 'Sanna Virtanen' }).click();
  await typeInto(app.front.locator('#readiness'), '12');
  // The keys go in front of what is there: 12 with a 3 at position 0 becomes 312. Without a
  // position typeInto replaces the content, which is why the readiness stored at the end is 2 and
  // not 3122.
  await typeInto(app.front.locator('#readiness'), '3', { at: 0 });
  await expect(app.front.locator('#readiness')).toHaveValue('312');
  await typeInto(app.front.locator('#readiness'), '2');

  // Writes straight to the server's state while the form is open, standing in for the other
  // device. The page has loaded its values by then and is not told of the change.
  nominate(world, position, sanna, { readiness: 6, period: 'Month(s)', comments: 'Leads the study' });
  await button(app, 'Nominate').click();
  await expect(app.front.locator('nominee-list:visible nominee-row').first()).toBeVisible();
  // The result is a mix: readiness 2 was typed here, and the comment, untouched here, survives
  // from the other device. The period is Year(s) and not the other device's Month(s), so the typed
  // number is not paired with a unit from elsewhere. toEqual also rules out further fields with a
  // value.
  expect(position.nominations.get(sanna)).toEqual({ readiness: 2, period: 'Year(s)', comments: 'Leads the study' });
});

test('searches and filters the nominees', async ({ app }) => {
  const { page } = app;
  const { world } = app.server;
  const rows = app.front.locator('nominee-list:visible nominee-row');
  const filter = app.front.getByRole('button', { name: 'Filter by the nine-box grid' });
  // Takes the grid position from the first of the person's years on the server, so the filter
  // labels follow the sample data.
  const boxOf = (name: string) => yearsOf(world, world.who(name))[0].gridPosition;
  await app.signIn('manager');
  await page.locator('#moreTab').click();
  await app.front.getByRole('button', { name: 'Succession planning' }).click();
  await button(app, 'My nominees').click();
  await expect(rows).toHaveCount(5);
  await button(app, 'Back').click();
  await app.front.getByRole('button', { name: 'Nomination Closed' }).click();
  await app.front.getByRole('tab', { name: 'Talent funnel' }).click();
  await expect(app.front.getByText('Nominations not in progress.')).toBeVisible();
  await button(app, 'Nomination History').click();
  await expect(rows).toHaveCount(3);

  // The two people must sit in different boxes: a second click on the same checkbox would clear
  // it, and the badge below expects 2.
  const boxes = [boxOf('Mateo Ruiz'), boxOf('Aiko Morita')];
  await filter.click();
  // Names match by substring unless exact is set, so one label contained in another would
  // otherwise find two checkboxes.
  for (const box of boxes) await page.getByRole('checkbox', { name: nineBoxLabel(box), exact: true }).click();
  await answerAlert(app, 'Apply');
  await expect(filter.locator('.badge')).toHaveText('2');
  await expect(rows).toHaveCount(2);
  await app.look('nominees-filtered');
  await filter.click();
  // A click lands in the middle by default, where the alert itself lies, so the corner is used.
  // Leaving this way applies nothing and the badge stays at 2.
  await page.locator('ion-alert ion-backdrop').click({ position: { x: 8, y: 8 } });
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await expect(filter.locator('.badge')).toHaveText('2');

  await app.front.getByRole('searchbox').fill('jon');
  await expect(rows).toContainText(['Jonas Felber']);
  // Searching drops the box filter. That is why the blank search below brings back all 3 rows and
  // not the 2 filtered ones.
  await expect(filter.locator('.badge')).toHaveCount(0);
  await app.front.getByRole('searchbox').fill('   ');
  await expect(rows).toHaveCount(3);
});

test('sees the health of roles and skills, and who is behind it', async ({ app }) => {
  await app.signIn('manager');
  await app.page.locator('#moreTab').click();
  await app.front.getByRole('button', { name: 'My team' }).click();
  // Only one call fails, so the first visit shows the error and Try again gets the real answer.
  await app.fault({ path: '/career/api/v1/op/getTalentTeamSkillList', times: 1, status: 500 });
  await button(app, 'Roles and skills').click();
  await button(app, 'Try again').click();
  await expect(app.front.locator('health-cards .card')).toHaveCount(8);
  await app.look('talent');

  await app.front.getByRole('button', { name: 'Product Manager' }).click();
  await expect(app.front.getByRole('heading', { name: 'Product Manager (2 Employees)' })).toBeVisible();
  // Given a list, toContainText wants these texts in this order but lets further rows pass. Each
  // pattern also asks for a percentage after the name.
  await expect(app.front.locator('person-row')).toContainText([/Priya Raman.*\d+%/, /Mateo Ruiz.*\d+%/]);
  await button(app, 'Back').click();
  await app.front.getByRole('button', { name: 'Prototyping' }).click();
  await expect(app.front.locator('person-row')).toContainText(['Jonas Felber', 'Kofi Mensah']);
  await app.look('skill-index');
  await button(app, 'Back').click();

  // Where the chart could not tell the roles of its people, their own page asks for them.
  await app.fault({ path: '/career/api/v1/op/getTeamRoleDetails', body: '[]' });
  await button(app, 'Team chart').click();
  await app.front.getByRole('button', { name: 'Sanna Virtanen' }).click();
  await app.front.getByLabel('Fit for a role').selectOption('Head of Product');
  const { employeeCode } = app.server.world.who('Sanna Virtanen');
  // An array in toMatchObject must agree in length, so this also proves that exactly one such
  // request was sent.
  expect(await app.bodies('getUsersPost')).toMatchObject([{ fullName: 'Sanna Virtanen', employeeCode, email: '' }]);
  await expect(app.front.locator('level-bar', { hasText: 'Leadership' })).toBeVisible();
  // Waits until the title starts with a digit, so a title without its score does not pass.
  await expect(app.front.locator('category-scores .title').first()).toHaveText(/^\d/);
  await app.front.locator('#chartContainer360').scrollIntoViewIfNeeded();
  await expect(app.front.locator('#chartContainer360').locator('svg, canvas').first()).toBeVisible();
  await app.look('talent-profile');
});
