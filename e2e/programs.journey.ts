import { readFileSync } from 'node:fs';
import dayjs from 'dayjs';
import { keptPrograms } from '../sample-server/programs/plans.state';
import { expect, test, type TestApp } from './app';

const api = '/epms/v1/mobileApp/programManagement';
const now = dayjs();
const day = (months: number) => now.add(months, 'month').format('YYYY-MM-DD');

const button = (app: TestApp, name: string | RegExp) => app.front.getByRole('button', { name, exact: true });
const tap = (app: TestApp, name: string | RegExp) => button(app, name).click();
const tab = (app: TestApp, name: string) => app.front.getByRole('tab', { name, exact: true }).click();
const card = (app: TestApp, name: string) => app.front.locator('button.card', { hasText: name });
const toast = (app: TestApp, text: string) => expect(app.page.locator('ion-toast', { hasText: text })).toBeVisible();
const kept = (app: TestApp, name: string) => keptPrograms(app.server.world).find(program => program.name === name)!;

async function answer(app: TestApp, question: string, name = 'Yes') {
  const alert = app.page.locator('ion-alert', { hasText: question });
  await alert.getByRole('button', { name }).click();
  await expect(alert).toHaveCount(0);
}

/** Toasts lie over the title bar. */
const tapInHeader = (app: TestApp, name: string) => button(app, name).dispatchEvent('click');

async function arriveAt(app: TestApp, title: string) {
  await expect(app.front.getByRole('heading', { level: 1 })).toHaveText(title);
}

async function open(app: TestApp, ...names: string[]) {
  for (const name of names) {
    await card(app, name).click();
    await arriveAt(app, name);
  }
}

async function openPrograms(app: TestApp, username: string) {
  await app.signIn(username);
  await app.page.locator('#moreTab').click();
  await tap(app, 'Programs');
  await arriveAt(app, 'Programs');
}

async function fill(app: TestApp, values: Record<string, string>) {
  for (const [label, value] of Object.entries(values)) await app.front.getByRole('textbox', { name: label }).fill(value);
}

async function choosePeople(app: TestApp, opener: string, names: string[]) {
  await tap(app, opener);
  const picker = app.page.locator('add-program-employees-page');
  for (const name of names) {
    await picker.getByRole('searchbox').fill(name);
    await picker.getByRole('checkbox', { name }).check();
  }
  await app.look('programs-picker');
  await picker.getByRole('button', { name: 'Select', exact: true }).click();
  await expect(picker).toHaveCount(0);
}

test('an owner reports on a milestone, attaches a file and books what was spent', async ({ app }) => {
  const [portal] = kept(app, 'Customer self-service').initiatives;
  const beta = portal.milestones[1];
  await openPrograms(app, 'employee');
  await expect(card(app, 'Customer self-service')).toContainText('In progress');
  await app.look('programs-list');
  await open(app, 'Customer self-service');
  await expect(card(app, 'Help centre')).toContainText('Off track 30%');
  await app.look('programs-initiatives');
  await open(app, 'Customer portal');
  await app.look('programs-milestones');
  await open(app, 'Portal in beta');

  await tap(app, new RegExp(`^${now.format('MMMM')}`));
  const actual = app.front.getByLabel('Actual in %');
  await actual.pressSequentially('7a05');
  await expect(actual).toHaveValue('70');
  await app.look('programs-actual');
  await tap(app, 'Update');
  await answer(app, 'save this actual');
  await expect(app.front.locator('dl.figures')).toHaveText(/Planned\s*80%\s*Actual\s*70%\s*Variance\s*-10%/);
  await expect(actual).toHaveCount(0);

  await tapInHeader(app, 'Comments and files');
  await tab(app, 'Files');
  await app.front.getByLabel('Month').selectOption(now.format('MMMM'));
  await tap(app, 'Attach files');
  await tap(app, 'Upload');
  await toast(app, 'Attachment is mandatory');
  await tap(app, 'Attach a file');
  const chooser = app.page.waitForEvent('filechooser');
  await app.page.locator('ion-action-sheet button').nth(2).click();
  await (await chooser).setFiles({ name: 'Beta.PDF', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
  await expect(app.front).toContainText('Beta.PDF');
  await app.look('programs-attach');
  await tap(app, 'Upload');
  await expect(button(app, 'Download Beta.PDF')).toBeVisible();
  await app.look('programs-files');
  expect(beta.attachments.at(-1)).toMatchObject({ file: { docName: 'Beta.PDF' }, month: now.year() * 12 + now.month() });

  await tapInHeader(app, 'Back');
  await expect(button(app, 'Comments and files')).toBeVisible();
  await tapInHeader(app, 'Back');
  await expect(card(app, 'Portal in beta')).toContainText('70%');
  await tab(app, 'Budget');
  const seqNum = Math.floor(now.month() / 3) + 1;
  const quarter = new RegExp(`^Quarter ${seqNum}`);
  await tap(app, quarter);
  await app.front.getByLabel('Spent of Running costs').pressSequentially('3,9x00');
  await app.look('programs-spent');
  await tap(app, 'Update');
  await answer(app, 'spent amounts');
  await answer(app, 'Are you sure?');
  await expect(app.front.locator('budget-panel section', { hasText: 'Running costs' })).toContainText(/4,114.*214/s);
  const period = portal.budgets[1].budgetPeriods.find(one => one.year === now.year() && one.seqNum === seqNum);
  expect(period).toMatchObject({ budgetedAmount: 4114.29, spentAmount: 3900 });

  await tapInHeader(app, 'Back');
  await expect(card(app, 'Customer portal')).toContainText(/Actual\s*55%/);
  await tab(app, 'Budget');
  await tap(app, quarter);
  await expect(app.front.locator('budget-panel section', { hasText: 'Running costs' })).toContainText('3,900');
  await app.look('programs-budget');
  await tab(app, 'Progress');
  await tap(app, new RegExp(`^${now.format('MMMM')}`));
  await app.look('programs-progress');
});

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
  await toast(app, 'everything that is required');
  await fill(app, { 'Budget name': 'Solar panels' });
  await expect(app.front.getByRole('region', { name: 'CAPEX' })).toContainText('5,000');
  await app.look('programs-step-one');
  await tap(app, 'Next');

  await tap(app, 'Create program');
  await expect(app.front.getByRole('alert')).toHaveCount(2);
  await tap(app, 'Deliverable');
  await fill(app, { 'Deliverable 1': 'Own power' });
  await choosePeople(app, 'Owners', ['Ingrid Solheim', 'Bruno Keller', 'Elif Demir']);
  await expect(app.front.locator('#CMAddOwnerMore')).toContainText('2 more');
  await app.look('programs-step-two');
  await tap(app, 'Risk');
  await fill(app, { 'What could happen': 'The roof is too weak' });
  await app.front.getByRole('radiogroup', { name: 'Impact' }).getByLabel('High').check();
  await app.look('programs-risk');
  await tap(app, 'Create program');

  await expect(card(app, 'Green office')).toContainText('Draft');
  await open(app, 'Green office');
  await expect(app.front).toContainText('no initiatives yet');
  await app.look('programs-empty');
  await tap(app, 'Publish');
  await toast(app, 'must add up to 100');
  await tap(app, 'New initiative');
  await fill(app, { 'Initiative name': 'Roof', Description: 'Panels.', 'Strategic objective': 'Own power', Weightage: '100' });
  await app.front.getByLabel('Planned end').fill(day(13));
  await tap(app, 'Next');
  await toast(app, 'within those of its program');
  await app.front.getByLabel('Planned end').fill(day(6));
  await tap(app, 'Next');
  await tap(app, 'Deliverable');
  await fill(app, { 'Deliverable 1': 'Forty panels' });
  await choosePeople(app, 'Owners', ['Bruno Keller']);
  await choosePeople(app, 'Members', ['Jonas Felber']);
  await tap(app, 'Create initiative');
  await expect(card(app, 'Roof')).toContainText('Draft');
  await tap(app, 'Publish');
  await toast(app, 'Program Published Successfully!');

  await open(app, 'Roof');
  await tap(app, 'New milestone');
  await fill(app, { 'Milestone name': 'Panels ordered', Description: 'Three offers.', Weightage: '50' });
  await fill(app, { [now.format('MMM')]: '90' });
  await tap(app, 'Create milestone');
  await toast(app, 'has to reach 100');
  await fill(app, { [now.format('MMM')]: '100' });
  await app.look('programs-new-milestone');
  await tap(app, 'Create milestone');
  await answer(app, 'has been added', 'OK');
  await open(app, 'Panels ordered');
  await tap(app, 'Start');
  await expect(app.front).toContainText('Start the milestone');
  await app.look('programs-start');
  await tap(app, 'Start');
  await expect(app.page.getByRole('button', { name: 'Start', exact: true })).toHaveCount(0);

  const program = kept(app, 'Green office');
  expect(program.budgets[0].budgetPeriods.map(period => period.budgetedAmount)).toEqual([5000, 0, 0, 0, 0]);
  expect(program.risks).toMatchObject([{ description: 'The roof is too weak', probability: 'MEDIUM', impact: 'HIGH' }]);
  expect(program.initiatives[0].milestones[0].startedOn).toBe(day(0));
  await app.become('employee');
  await app.page.locator('#moreTab').click();
  await tap(app, 'Programs');
  await open(app, 'Green office', 'Roof');
  await expect(card(app, 'Panels ordered')).toContainText('In progress');
});

test('details are edited, people come and go, and a refusal costs nothing', async ({ app }) => {
  const program = kept(app, 'Customer self-service');
  await openPrograms(app, 'hr');
  await open(app, program.name, 'Help centre');
  await tap(app, 'Initiative details');
  await expect(app.front).toContainText('Initiative ID');
  await app.look('programs-details');
  await tap(app, 'Edit');
  await fill(app, { 'Initiative name': 'Help and answers', Weightage: '41' });
  await app.look('programs-edit');
  await tap(app, 'Update');
  await answer(app, 'Are you sure?');
  await toast(app, '40 is left');
  await fill(app, { Weightage: '40' });
  await tap(app, 'Update');
  await answer(app, 'Are you sure?');
  await expect(app.front.getByRole('heading', { name: 'Help and answers' })).toBeVisible();
  await tap(app, 'Remove Aiko Morita');
  await answer(app, 'Are you sure?');
  await expect(app.front).not.toContainText('Aiko Morita');
  await app.look('programs-people');
  await tap(app, 'Delete initiative');
  await answer(app, 'Are you sure?');
  await arriveAt(app, program.name);
  await expect(app.front.locator('button.card')).toHaveCount(1);

  await tap(app, 'Back to draft');
  await answer(app, 'cannot open it');
  await answer(app, 'publish the program again', 'OK');
  await expect(button(app, 'Publish')).toBeVisible();
  await tapInHeader(app, 'Program details');
  await tap(app, 'Edit');
  await fill(app, { 'Program name': 'Self-service', 'Deliverable 2': ' ' });
  await expect(button(app, 'Update')).toBeDisabled();
  await tap(app, 'Remove Deliverable 2');
  await tap(app, 'Update');
  await answer(app, 'Are you sure?');
  await expect(app.front.getByRole('heading', { name: 'Self-service', exact: true })).toBeVisible();
  expect((await app.bodies('updateProgram'))[0]).not.toHaveProperty('status');

  await tap(app, /^View all$/i);
  await arriveAt(app, 'Program owners');
  await choosePeople(app, 'Add', ['Wei Zhang', 'Omar Khalil']);
  await expect(app.front.locator('person-row')).toHaveCount(6);
  await app.look('programs-owners');
  expect(program.owners.slice(4).map(owner => owner.displayName)).toEqual(['Wei Zhang', 'Omar Khalil']);
  await tapInHeader(app, 'Back');
  await tap(app, 'Delete program');
  await answer(app, 'Are you sure?');
  await expect(card(app, 'Partner network')).toBeVisible();
  await expect(card(app, 'Self-service')).toHaveCount(0);
});

test('comments are posted, answered, corrected and taken back', async ({ app }) => {
  await openPrograms(app, 'employee');
  await open(app, 'Customer self-service', 'Customer portal', 'Portal in beta');
  await tap(app, 'Comments and files');
  await app.front.getByLabel('Month').selectOption(now.format('MMMM'));
  await expect(app.front).toContainText('No Comments');
  await tap(app, 'Post a comment');
  await tap(app, 'Post');
  await toast(app, 'Comment is mandatory');
  await fill(app, { 'Write a comment': '<img src=x onerror=alert(1)> is ready' });
  await app.look('programs-post');
  await tap(app, 'Post');
  const rows = app.front.locator('remark-row p');
  await expect(rows).toHaveText(['<img src=x onerror=alert(1)> is ready']);

  await app.fault({ path: `${api}/replyMilestoneComment`, status: 500, times: 1, body: '{"message":"Not now"}' });
  await tap(app, 'Reply');
  await fill(app, { 'Write a comment': 'Tomorow' });
  await tap(app, 'Send');
  await toast(app, 'Not now');
  await tap(app, 'Send');
  await expect(rows).toHaveCount(2);
  await button(app, 'Edit').last().click();
  await fill(app, { 'Write a comment': 'Tomorrow' });
  await app.look('programs-comments');
  await tap(app, 'Send');
  await expect(rows.last()).toHaveText('Tomorrow');
  await button(app, 'Remove').first().click();
  await expect(rows).toHaveText(['Tomorrow']);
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
  await answer(app, 'Only the people who work on this program', 'OK');
  await card(app, 'Accessible by default').click();
  await answer(app, 'being reworked', 'OK');
  await expect(card(app, 'Leadership academy')).toHaveCount(0);
  await expect(button(app, 'New program')).toHaveCount(0);

  await tapInHeader(app, 'Completed programs');
  await expect(card(app, 'Move to Pier Street')).toContainText('100%');
  await app.look('programs-history');
  await open(app, 'Move to Pier Street', 'Fit-out and move', 'Everybody moved');
  await tab(app, 'Details');
  await app.look('programs-milestone-details');
  await tapInHeader(app, 'Comments and files');
  await expect(app.front).toContainText('Everything planned for this month is done.');
  await expect(button(app, /Reply|Post a comment/)).toHaveCount(0);
});

test('a milestone gets a photo, is renamed and deleted; a month that was closed meanwhile takes no actual', async ({ app }) => {
  const [portal] = kept(app, 'Customer self-service').initiatives;
  const beta = portal.milestones[1];
  await openPrograms(app, 'hr');
  await open(app, 'Customer self-service', 'Customer portal', 'Portal in beta');
  await tap(app, new RegExp(`^${now.format('MMMM')}`));
  await fill(app, { 'Actual in %': '60' });
  beta.actuals.set(now.year() * 12 + now.month(), 55);
  await tap(app, 'Update');
  await answer(app, 'save this actual');
  await toast(app, 'This month is closed');
  await expect(app.front.getByLabel('Actual in %')).toHaveValue('60');

  await tab(app, 'Details');
  await tap(app, 'Add a photo');
  const chooser = app.page.waitForEvent('filechooser');
  await app.page.locator('ion-action-sheet button').nth(1).click();
  const buffer = readFileSync(new URL('../sample-server/kudos/kudos.png', import.meta.url));
  await (await chooser).setFiles({ name: 'site.png', mimeType: 'image/png', buffer });
  await expect(button(app, 'Remove 1')).toBeVisible();
  const document = expect.stringMatching(/^iVBOR/);
  expect(await app.bodies('addMilestoneAttachment')).toEqual([[{ docName: '1', docType: 'png', document }]]);
  await app.look('programs-photo');
  const saved = app.page.waitForEvent('download');
  await tap(app, 'Download 1');
  await app.page.locator('ion-alert button').last().click();
  expect((await saved).suggestedFilename()).toBe('1.png');
  await tap(app, 'Remove 1');
  await expect(app.front.locator('attachment-rows li')).toHaveCount(0);

  await tap(app, 'Edit');
  await fill(app, { 'Milestone name': 'Closed beta' });
  await tap(app, 'Update');
  await answer(app, 'Are you sure?');
  await arriveAt(app, 'Closed beta');
  await tap(app, 'Delete milestone');
  await answer(app, 'Are you sure?');
  await expect(app.front.locator('button.card')).toHaveCount(2);
  expect(portal.milestones).not.toContain(beta);
});

test('holes among comments and files hide none of the others', async ({ app }) => {
  const content = [null, { id: 1, comments: 'Ready', commentedBy: null, replayData: [null] }];
  await app.fault({ path: `${api}/getMilestoneComments`, status: 200, body: JSON.stringify({ content }) });
  await app.fault({ path: `${api}/getAllMilestoneAttachments`, status: 200, body: '[null,{"id":1,"docName":"Plan.pdf"}]' });
  await openPrograms(app, 'employee');
  await open(app, 'Customer self-service', 'Customer portal', 'Portal in beta');
  await tab(app, 'Details');
  await expect(button(app, 'Download Plan.pdf')).toBeVisible();
  await tap(app, 'Comments and files');
  await expect(app.front.locator('remark-row p')).toHaveText(['Ready']);
});

test('a long list comes in pages, and each program once after coming back', async ({ app }) => {
  const [sample] = keptPrograms(app.server.world);
  for (let number = 1; number <= 22; number++)
    keptPrograms(app.server.world).push({ ...sample, id: number, name: `Plan ${number}.` });
  await openPrograms(app, 'hr');
  await app.scrollTo(card(app, 'Plan 22.'));
  await open(app, 'Plan 22.');
  await tap(app, 'Back');
  await arriveAt(app, 'Programs');
  await app.scrollTo(card(app, 'Plan 22.'));
  await expect(app.front.locator('button.card')).toHaveCount(26);
});

test('records with next to nothing in them show what there is', async ({ app }) => {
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
  for (const [operation, name] of Object.entries(lists))
    await app.fault({
      path: `${api}/${operation}`,
      status: 200,
      body: JSON.stringify({ content: [bare(name), null], last: true }),
    });
  await openPrograms(app, 'hr');
  for (const [name, segments] of [
    ['Program', ['Budget', 'Progress', 'Initiatives']],
    ['Initiative', ['Budget', 'Progress', 'Milestones']],
    ['Milestone', ['Update actuals', 'Details']],
  ] as const) {
    await expect(card(app, name)).not.toContainText(/undefined|null|NaN/);
    await open(app, name);
    for (const segment of segments) {
      await tab(app, segment);
      await expect(app.front).not.toContainText(/undefined|null|NaN/);
    }
  }
  await tapInHeader(app, 'Comments and files');
  await expect(app.front).toContainText('No Comments');
  await expect(button(app, 'Post a comment')).toHaveCount(0);
});
