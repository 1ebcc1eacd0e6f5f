/*
 * Drives programs with their initiatives and milestones through the app, as the user 'hr' who sets
 * them up and as an employee who works on some and may only look at others. The records that kept
 * and keptPrograms return are the sample server's live ones: what the app saves appears on them,
 * and what a test writes on them reaches the app with its next read. So a test can fetch a record
 * at the start and still check it at the end. Faults and lost answers have to be set before the
 * tap that sends the request.
 */
import { keptPrograms } from '../sample-server/programs/plans.state';
import { programPaths } from '../src/app/features/programs/program.paths';
import { expect, test, type TestApp } from './app';
import { api, card, fill, kept, now, open, openPrograms, tapInHeader, unanswered } from './support/programs';
import { answerAlert, arrive, button, loseAnswer, tab, tap, toast } from './support/steps';

/**
 * Dates in the form that the fields take and the server keeps, counted from now: day(0) is today,
 * day(12) a year ahead.
 */
const day = (months: number) => now.add(months, 'month').format('YYYY-MM-DD');

async function choosePeople(app: TestApp, opener: string, names: string[]) {
  await tap(app, opener);
  const picker = app.page.locator('add-program-employees-page');
  // A search narrows the list to one name at a time, so a tick has to outlast the next search,
  // when its row may be gone.
  for (const name of names) {
    await picker.getByRole('searchbox').fill(name);
    await picker.getByRole('checkbox', { name }).check();
  }
  await app.look('programs-picker');
  await picker.getByRole('button', { name: 'Select', exact: true }).click();
  await expect(picker).toHaveCount(0);
}

test('an administrator sets up a program, publishes it and starts its first milestone', async ({ app }) => {
  test.slow();
  await openPrograms(app, 'hr');
  await tap(app, 'New program');
  await expect(button(app, 'Next')).toBeDisabled();
  await fill(app, { 'Program name': 'Green office', Description: 'Less waste.', 'Strategic objective': 'Neutral by 2030' });
  await tap(app, 'Add budget');
  await app.front.locator('period-fields input').first().fill('5000');
  await app.front.getByLabel('Planned end').fill(day(12));
  await tap(app, 'Next');
  await expect(toast(app, 'everything that is required')).toBeVisible();
  await fill(app, { 'Budget name': 'Solar panels' });
  await expect(app.front.getByRole('region', { name: 'CAPEX' })).toContainText('5,000');
  await app.look('programs-step-one');
  await tap(app, 'Next');

  // Nothing is filled in yet on this step. The two alerts stand in the way until a deliverable and
  // owners are there.
  await tap(app, 'Create program');
  await expect(app.front.getByRole('alert')).toHaveCount(2);
  await tap(app, 'Deliverable');
  await fill(app, { 'Deliverable 1': 'Own power' });
  await choosePeople(app, 'Owners', ['Ingrid Solheim', 'Bruno Keller', 'Elif Demir']);
  await expect(app.front.locator('#CMAddOwnerMore')).toContainText('2 more');
  await app.look('programs-step-two');
  await tap(app, 'Risk');
  await fill(app, { 'What could happen': 'The roof is too weak' });
  // Only the impact is chosen. The probability keeps its preset, which the record shows further
  // down as 'MEDIUM'.
  await app.front.getByRole('radiogroup', { name: 'Impact' }).getByLabel('High').check();
  await app.look('programs-risk');
  await tap(app, 'Create program');

  await expect(card(app, 'Green office')).toContainText('Draft');
  await open(app, 'Green office');
  await expect(app.front).toContainText('no initiatives yet');
  await app.look('programs-empty');
  // Without an initiative the weights add up to 0, not 100, so publishing is refused. The single
  // initiative below takes the full 100.
  await tap(app, 'Publish');
  await expect(toast(app, 'must add up to 100')).toBeVisible();
  await tap(app, 'New initiative');
  await expect(app.front.getByText('Budget', { exact: true })).not.toHaveClass(/mandatory/);
  await fill(app, { 'Initiative name': 'Roof', Description: 'Panels.', 'Strategic objective': 'Own power', Weightage: '100' });
  // The program ends 12 months ahead, so an initiative that ends after 13 is refused, and one that
  // ends after 6 is accepted.
  await app.front.getByLabel('Planned end').fill(day(13));
  await tap(app, 'Next');
  await expect(toast(app, 'within those of its program')).toBeVisible();
  await app.front.getByLabel('Planned end').fill(day(6));
  await tap(app, 'Next');
  await tap(app, 'Deliverable');
  await fill(app, { 'Deliverable 1': 'Forty panels' });
  await choosePeople(app, 'Owners', ['Bruno Keller']);
  await choosePeople(app, 'Members', ['Jonas Felber']);
  await tap(app, 'Create initiative');
  await expect(card(app, 'Roof')).toContainText('Draft');
  await tap(app, 'Publish');
  await expect(toast(app, 'Program Published Successfully!')).toBeVisible();

  await open(app, 'Roof');
  await tap(app, 'New milestone');
  await fill(app, { 'Milestone name': 'Panels ordered', Description: 'Three offers.', Weightage: '50' });
  // The field is labelled with the short name of the current month. Here 90 falls short of the 100
  // that has to be reached; the milestone's own weight of 50 is no obstacle.
  await fill(app, { [now.format('MMM')]: '90' });
  await tap(app, 'Create milestone');
  await expect(toast(app, 'has to reach 100')).toBeVisible();
  await fill(app, { [now.format('MMM')]: '100' });
  await app.look('programs-new-milestone');
  await tap(app, 'Create milestone');
  await answerAlert(app, 'OK', 'has been added');
  await open(app, 'Panels ordered');
  await tap(app, 'Start');
  await expect(app.front).toContainText('Start milestone');
  await app.look('programs-start');
  await tap(app, 'Start');
  await expect(app.page.getByRole('button', { name: 'Start', exact: true })).toHaveCount(0);

  const program = kept(app, 'Green office');
  // One amount was typed; the periods left blank are kept as 0, not left out.
  expect(program.budgets[0].budgetPeriods.map(period => period.budgetedAmount)).toEqual([5000, 0, 0, 0, 0]);
  expect(program.risks).toMatchObject([{ description: 'The roof is too weak', probability: 'MEDIUM', impact: 'HIGH' }]);
  expect(program.initiatives[0].milestones[0].startedOn).toBe(day(0));
  await app.become('employee');
  await app.page.locator('#moreTab').click();
  await tap(app, 'Programs');
  await open(app, 'Green office', 'Roof');
  await expect(card(app, 'Panels ordered')).toContainText('In progress');
});

test('amounts outlast the dates that typing passes through, and go with those that are left', async ({ app }) => {
  const end = () => app.front.getByLabel('Planned end');
  const last = () => app.front.locator('period-fields input').last();
  await openPrograms(app, 'hr');
  await tap(app, 'New program');
  await fill(app, { 'Program name': 'Green office', Description: 'Less waste.', 'Strategic objective': 'Neutral by 2030' });
  await tap(app, 'Add budget');
  await end().fill(day(24));
  await app.front.locator('year-bar button').last().click();
  await last().fill('700.5');
  await app.front.locator('year-bar button').first().click();
  await expect(last()).toHaveValue('700.5');
  await last().fill('700');
  // The end moves to one month ahead and back without the field being left, as happens while a
  // date is typed. The amount in the later year must survive that.
  await end().fill(day(1));
  await end().fill(day(24));
  await app.front.locator('year-bar button').last().click();
  await expect(last()).toHaveValue('700');
  await end().fill(day(1));
  // Leaving the field settles the shorter end. The amount beyond it goes for good, so a longer end
  // brings back an empty field.
  await end().blur();
  await end().fill(day(24));
  await app.front.locator('year-bar button').last().click();
  await expect(last()).toHaveValue('');
  await tap(app, 'Remove budget');
  // With the budget gone, its required name no longer stands in the way: a program can do without
  // a budget.
  await tap(app, 'Next');
  await expect(button(app, 'Create program')).toBeVisible();
});

test('details are edited, people come and go, and a refusal costs nothing', async ({ app }) => {
  const program = kept(app, 'Customer self-service');
  await openPrograms(app, 'hr');
  await open(app, program.name, 'Help centre');
  await tap(app, 'Initiative details');
  await expect(app.front).toContainText('Initiative ID');
  await app.look('programs-details');
  await tap(app, 'Edit');
  // One more than there is room for: 41 is refused as 40 is left, and 40 then goes through. The
  // form stays open in between and keeps the new name.
  await fill(app, { 'Initiative name': 'Help and answers', Weightage: '41' });
  await app.look('programs-edit');
  await tap(app, 'Update');
  // Clicks in the corner, since the middle of the backdrop lies under the alert. Closing it this
  // way is no "Yes", so Update has to ask again.
  await app.page.locator('ion-alert ion-backdrop').click({ position: { x: 5, y: 5 } });
  await expect(app.page.locator('ion-alert')).toHaveCount(0);
  await tap(app, 'Update');
  await answerAlert(app, 'Yes', 'Are you sure?');
  await expect(toast(app, '40 is left')).toBeVisible();
  await fill(app, { Weightage: '40' });
  await tap(app, 'Update');
  await answerAlert(app, 'Yes', 'Are you sure?');
  await expect(app.front.getByRole('heading', { name: 'Help and answers' })).toBeVisible();
  await tap(app, 'Remove Aiko Morita');
  await answerAlert(app, 'Yes', 'Are you sure?');
  await expect(app.front).not.toContainText('Aiko Morita');
  await app.look('programs-people');
  await tap(app, 'Delete initiative');
  await answerAlert(app, 'Yes', 'Are you sure?');
  await arrive(app, program.name);
  await expect(app.front.locator('button.card')).toHaveCount(1);

  await tap(app, 'Back to draft');
  await answerAlert(app, 'Yes', 'cannot open it');
  await answerAlert(app, 'OK', 'publish the program again');
  await expect(button(app, 'Publish')).toBeVisible();
  await tapInHeader(app, 'Program details');
  await tap(app, 'Edit');
  // A single blank counts as empty, so Update stays disabled until the deliverable is removed.
  await fill(app, { 'Program name': 'Self-service', 'Deliverable 2': ' ' });
  await expect(button(app, 'Update')).toBeDisabled();
  await tap(app, 'Remove Deliverable 2');
  await tap(app, 'Update');
  await answerAlert(app, 'Yes', 'Are you sure?');
  await expect(app.front.getByRole('heading', { name: 'Self-service', exact: true })).toBeVisible();
  // The program went back to draft before; a status sent along with the details could undo that.
  expect((await app.bodies('updateProgram'))[0]).not.toHaveProperty('status');

  await tap(app, /^View all$/i);
  await arrive(app, 'Program owners');
  await choosePeople(app, 'Add', ['Wei Zhang', 'Omar Khalil']);
  await expect(app.front.locator('person-row')).toHaveCount(6);
  await app.look('programs-owners');
  // Four owners were there before, so the new ones start at index 4, in the order they were
  // chosen: 4 + 2 = 6 rows.
  expect(program.owners.slice(4).map(owner => owner.displayName)).toEqual(['Wei Zhang', 'Omar Khalil']);
  await tapInHeader(app, 'Back');
  await tap(app, 'Delete program');
  await answerAlert(app, 'Yes', 'Are you sure?');
  await expect(card(app, 'Partner network')).toBeVisible();
  await expect(card(app, 'Self-service')).toHaveCount(0);
});

test('what two people change in a program and its initiative stays', async ({ app }) => {
  const program = kept(app, 'Customer self-service');
  const initiative = program.initiatives.find(({ name }) => name === 'Help centre')!;
  const deliverables = program.keyDeliverables.map(({ keyDeliverable }) => keyDeliverable);
  await openPrograms(app, 'hr');
  await open(app, program.name);
  // Changed after the program was opened, so the details show it only if they are read anew.
  program.description = 'Answers at night.';
  await tapInHeader(app, 'Program details');
  await expect(app.front).toContainText('Answers at night.');
  await tap(app, 'Edit');
  // A second person's change arrives while the form is open and still holds the older description
  // and list.
  Object.assign(program, {
    description: 'Answers at any time.',
    keyDeliverables: [...program.keyDeliverables, { keyDeliverable: 'Chat' }],
  });
  await tap(app, 'Deliverable');
  // The new field is numbered after those already in the form: with two there, it is "Deliverable
  // 3". "Chat" is not among them, as the form was opened earlier.
  await fill(app, { 'Program name': 'Self-service', [`Deliverable ${deliverables.length + 1}`]: 'Videos' });
  // Update reads the program before it saves, and here that read fails. Nothing typed may be lost:
  // the form keeps the new name, and a second Update goes through.
  await app.fault({ path: `${api}/getProgramById`, status: 500, times: 1 });
  await tap(app, 'Update');
  await answerAlert(app, 'Yes', 'Are you sure?');
  await expect(app.page.locator('.toast-error')).toBeVisible();
  await expect(app.front.getByRole('textbox', { name: 'Program name' })).toHaveValue('Self-service');
  await tap(app, 'Update');
  await answerAlert(app, 'Yes', 'Are you sure?');
  await expect(app.front.getByRole('heading', { name: 'Self-service', exact: true })).toBeVisible();
  expect(program).toMatchObject({ name: 'Self-service', description: 'Answers at any time.' });
  // Both additions are kept: the one from the form follows the old ones, the other person's comes
  // last.
  expect(program.keyDeliverables.map(one => one.keyDeliverable)).toEqual([...deliverables, 'Videos', 'Chat']);

  await tapInHeader(app, 'Back');
  await open(app, initiative.name);
  await tap(app, 'Initiative details');
  await tap(app, 'Edit');
  // The form is open and still has the old objective. Only the name is edited, so the save must
  // leave the newer objective alone.
  initiative.strategicObjective = 'Nobody waits';
  await fill(app, { 'Initiative name': 'Help and answers' });
  await tap(app, 'Update');
  await answerAlert(app, 'Yes', 'Are you sure?');
  await expect(app.front.getByRole('heading', { name: 'Help and answers' })).toBeVisible();
  expect(initiative).toMatchObject({ name: 'Help and answers', strategicObjective: 'Nobody waits' });
});

test('what was done although its answer got lost shows as it is, and can be asked for again', async ({ app }) => {
  app.needsBrowser();
  const program = kept(app, 'Customer self-service');
  const sure = async (name: string) => {
    await tap(app, name);
    await answerAlert(app, 'Yes', 'Are you sure?');
  };
  await openPrograms(app, 'hr');
  await open(app, program.name, 'Help centre');
  await tap(app, 'Initiative details');
  // The server removes the person, but its answer never arrives. The page has to show how things
  // stand on the server, not treat the removal as failed.
  await loseAnswer(app, programPaths.removeInitiativeMember);
  await sure('Remove Aiko Morita');
  await expect(app.front).not.toContainText('Aiko Morita');
  await loseAnswer(app, programPaths.deleteInitiative);
  await sure('Delete initiative');
  await arrive(app, program.name);
  await expect(app.front.locator('button.card')).toHaveCount(1);
  await unanswered(app, 'moveProgramToDraft', async () => {
    await tap(app, 'Back to draft');
    await answerAlert(app, 'Yes', 'cannot open it');
    await answerAlert(app, 'OK', 'publish the program again');
  });
  await expect(button(app, 'Publish')).toBeVisible();
});

test('a program opens only for its people, the history only for reading, and a failed list can be asked for again', async ({
  app,
}) => {
  await app.fault({ path: `${api}/getAllPrograms`, status: 500, times: 1 });
  await openPrograms(app, 'employee');
  await expect(app.front.getByRole('alert')).toBeVisible();
  await app.look('programs-failed');
  await app.front.getByRole('alert').getByRole('button').click();
  await card(app, 'Partner network').click();
  await answerAlert(app, 'OK', 'Only the people who work on this program');
  await card(app, 'Accessible by default').click();
  await answerAlert(app, 'OK', 'being reworked');
  await expect(card(app, 'Leadership academy')).toHaveCount(0);
  await expect(button(app, 'New program')).toHaveCount(0);

  await tapInHeader(app, 'Completed programs');
  await expect(card(app, 'Move to Pier Street')).toContainText('100%');
  await app.look('programs-history');
  await open(app, 'Move to Pier Street', 'Fit-out and move', 'Everybody moved');
  await tab(app, 'Details').click();
  await app.look('programs-milestone-details');
  await tapInHeader(app, 'Comments and files');
  await expect(app.front).toContainText('Everything planned for this month is done.');
  await expect(button(app, /Reply|Post a comment/)).toHaveCount(0);
});

test('a long list comes in pages, and each program once after coming back', async ({ app }) => {
  const [sample] = keptPrograms(app.server.world);
  // Copies under ids 1 to 22. The full stop ends the name, so that "Plan 2." is not found within
  // "Plan 22."
  for (let number = 1; number <= 22; number++)
    keptPrograms(app.server.world).push({ ...sample, id: number, name: `Plan ${number}.` });
  await openPrograms(app, 'hr');
  await app.scrollTo(card(app, 'Plan 22.'));
  await open(app, 'Plan 22.');
  await tap(app, 'Back');
  await arrive(app, 'Programs');
  // The list is read anew on coming back, and shows its old rows until then.
  await expect(async () => {
    await app.scrollTo(card(app, 'Plan 22.'));
    await expect(app.front.locator('button.card')).toHaveCount(26, { timeout: 1000 });
  }).toPass();
});

test('records with next to nothing in them show what there is', async ({ app }) => {
  // Null takes the place of single values, of whole lists and of entries within lists, since code
  // that reads a property of any of them would throw.
  const bare = (name: string) => ({
    id: 1,
    name,
    status: null,
    plannedStartDate: null,
    budgetBreakdown: { budgets: [null, { budgetPeriods: null }] },
    programProgress: [null],
    owners: null,
  });
  const lists = { getAllPrograms: 'Program', getAllInitiativesOfProgram: 'Initiative', getAllMilestones: 'Milestone' };
  // No limit on the times is given, so these answers hold for later reads too. `last` ends the
  // paging after one page, and the null beside the record must be passed over.
  for (const [operation, name] of Object.entries(lists))
    await app.fault({
      path: `${api}/${operation}`,
      status: 200,
      body: JSON.stringify({ content: [bare(name), null], last: true }),
    });
  await openPrograms(app, 'hr');
  // Goes down level by level: opening a card leads to the page that lists the next one, so the
  // order counts.
  for (const [name, segments] of [
    ['Program', ['Budget', 'Progress', 'Initiatives']],
    ['Initiative', ['Budget', 'Progress', 'Milestones']],
    ['Milestone', ['Update actuals', 'Details']],
  ] as const) {
    await expect(card(app, name)).not.toContainText(/undefined|null|NaN/);
    await open(app, name);
    for (const segment of segments) {
      await tab(app, segment).click();
      await expect(app.front).not.toContainText(/undefined|null|NaN/);
    }
  }
  await tapInHeader(app, 'Comments and files');
  await expect(app.front).toContainText('No Comments');
  await expect(button(app, 'Post a comment')).toHaveCount(0);
});
