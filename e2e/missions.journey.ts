import { groups } from '../sample-server/shared/groups';
import { hub } from '../sample-server/hub/hub.state';
import { missionFeed } from '../sample-server/missions/feed';
import { dayIn, missions } from '../sample-server/missions/missions.state';
import { apply, removeMember } from '../sample-server/missions/team';
import { expect, test, type TestApp } from './app';
import {
  answer,
  arrive,
  attach,
  button,
  card,
  field,
  missionOf,
  openBoard,
  openDetails,
  openMission,
  segment,
  toast,
} from './missions';

const item = (app: TestApp, type: string) => app.front.locator(`feed-card[data-type="MISSION_${type}"]`);
const people = (app: TestApp, heading: string) =>
  app.front.locator('people-card', { has: app.page.getByRole('heading', { name: heading }) });
const todos = (app: TestApp, username: string, type: string) => app.todosOf(username).filter(todo => todo.type === type);

test('a member follows the feed, likes kudos and reports a risk', async ({ app }) => {
  const { world } = app.server;
  const feedOf = (username: 'employee' | 'manager') => missionFeed(world).of(world.signIns[username], missionOf(app));
  await app.signIn();
  await openMission(app);
  await expect(item(app, 'KUDOS')).toContainText('Maren Oduya gave kudos to you and 1 more for the new leave request');
  await expect(item(app, 'ANNOUNCEMENT')).toContainText(/1 attachment\b/);
  await app.look('mission-feed');
  await item(app, 'KUDOS').getByRole('button', { name: 'Like' }).click();
  await expect(item(app, 'KUDOS')).toContainText('1 like');
  await expect.poll(() => feedOf('employee').some(({ isUnread }) => isUnread)).toBe(false);
  await app.scrollTo(app.front.getByText('added the stage Count the paper'));

  await button(app, 'Report a risk').click();
  await button(app, 'Post').click();
  await expect(toast(app, 'Please write a description')).toBeVisible();
  await app.front.locator('#description').fill('Scanners <3 dust');
  await app.front.getByRole('radiogroup', { name: 'Impact' }).getByLabel('High').check();
  await app.look('mission-risk');
  await button(app, 'Post').click();
  await item(app, 'REPORTED_RISK').getByRole('button', { name: 'Jonas Felber reported a risk' }).click();
  await expect(app.front).toContainText('Impact: High');
  await expect(app.front).toContainText('Scanners <3 dust');
  expect(await app.bodies('/risk')).toEqual([
    { description: 'Scanners <3 dust', generalComments: '', probability: 'LOW', impact: 'HIGH' },
  ]);
  expect(feedOf('manager').slice(0, 2)).toMatchObject([{ type: 'MISSION_REPORTED_RISK', isUnread: true }, { likeCount: 1 }]);
});

test('an administrator publishes a mission and invites a whole department', async ({ app }) => {
  const { world } = app.server;
  await app.signIn('hr');
  await openBoard(app);
  await expect(card(app, 'Paperless office')).toContainText('Stages: 3 | Tasks: 5');
  await app.look('mission-board');
  await button(app, 'Create a mission').click();
  await field(app, 'Name of the mission').fill('Cycle to work');
  await expect(button(app, 'Next')).toBeDisabled();
  await field(app, 'What it is about').fill('A dry place for every bicycle.');
  await field(app, 'Last day to apply').fill(dayIn(world, 10));
  await expect(toast(app, 'cannot be after the end')).toBeVisible();
  await button(app, 'Next').click();
  await expect(toast(app, 'between the start and the end')).toBeVisible();
  await field(app, 'End date').fill(dayIn(world, 30));
  await app.look('mission-step-one');
  await button(app, 'Next').click();

  await expect(button(app, 'Invite')).toBeDisabled();
  await button(app, 'Publish').click();
  await expect(app.front.getByRole('alert')).toHaveText('Please fill this in.');
  await button(app, 'Choose owners').click();
  await app.front.getByRole('checkbox', { name: 'Wei Zhang' }).check();
  await app.front.getByRole('searchbox').fill('Bruno');
  await expect(app.front.locator('person-row')).toHaveCount(1);
  await field(app, 'Select all').check();
  await app.look('mission-owners');
  await button(app, 'Add').click();
  await expect(app.front.locator('#CMAddOwnerMore')).toHaveText('1 more…');
  await button(app, 'Invite').click();
  await segment(app, 'Groups').click();
  await app.front.getByRole('searchbox').fill('Product');
  await app.front.getByRole('checkbox', { name: 'Product' }).check();
  await button(app, 'Add').click();
  await button(app, 'Add a criterion').click();
  await field(app, 'Skill').fill('Mending punctures');
  await button(app, 'Add a reward').click();
  await app.front.getByRole('textbox', { name: 'Reward' }).fill('Points');
  await field(app, 'Min').pressSequentially('12a');
  await field(app, 'Max').pressSequentially('10005');
  await app.look('mission-step-two');

  await app.fault({ path: '/epms/v1/missions', status: 500, times: 1 });
  await button(app, 'Publish').click();
  await expect(app.page.locator('.toast-error')).toBeVisible();
  await button(app, 'Publish').click();
  await answer(app, 'OK');
  await expect(card(app, 'Cycle to work')).toBeVisible();
  const mission = missionOf(app, 'Cycle to work');
  expect(mission).toMatchObject({
    owners: [{ displayName: 'Wei Zhang' }, { displayName: 'Bruno Keller' }],
    qualificationCriteria: [{ key: 'Mending punctures', operator: '>=', value: '3' }],
    rewards: [{ name: 'Points', min: '12', max: '1000' }],
  });
  expect(mission.invitations.map(({ person }) => person)).toEqual(
    groups(world).find(({ name }) => name === 'Product')!.members,
  );
  expect(todos(app, 'employee', 'JOIN_A_MISSION')[0].missionName).toBe('Cycle to work');
});

test('an employee starts a private mission, completes it and deletes it', async ({ app }) => {
  await app.signIn();
  await openBoard(app);
  await button(app, 'Create a mission').click();
  await field(app, 'Name of the mission').fill('Sketch club');
  await expect(app.front.getByRole('switch')).toBeDisabled();
  await field(app, 'What it is about').fill('Ten minutes a day.');
  await button(app, 'Next').click();
  await button(app, 'Choose owners').click();
  await app.front.getByRole('checkbox', { name: 'Jonas Felber' }).check();
  await button(app, 'Add').click();
  await button(app, 'Publish').click();
  await answer(app, 'OK');
  expect((await app.bodies('/v1/missions')).find(Boolean)).not.toHaveProperty('applicationDueDate');

  await card(app, 'Sketch club').click();
  await expect(app.front).toContainText('Nothing has happened here yet');
  await app.look('mission-empty');
  await openDetails(app);
  await button(app, 'Remove Jonas Felber').click();
  await answer(app, 'Yes');
  await expect(toast(app, 'A mission needs an owner')).toBeVisible();
  await button(app, 'Add').click();
  await expect(app.front.getByRole('checkbox', { name: 'Jonas Felber' })).toBeDisabled();
  await app.front.getByRole('checkbox', { name: 'Aiko Morita' }).check();
  await button(app, 'Add').click();
  await expect(button(app, 'Remove Aiko Morita')).toBeVisible();

  await button(app, 'Edit the mission').click();
  await field(app, 'Completed').check();
  await app.look('mission-edit');
  await button(app, 'Save').click();
  await expect(app.front.locator('status-chip')).toHaveText('Completed');
  await expect(button(app, 'Remove Aiko Morita')).toHaveCount(0);
  await button(app, 'Delete the mission').click();
  await answer(app, 'Yes');
  await segment(app, 'History').click();
  await expect(card(app, 'Sketch club')).toBeDisabled();
  await expect(card(app, 'A better first day')).toContainText('67% done, 33% open');
  await app.look('mission-history');
  await card(app, 'A better first day').click();
  await expect(item(app, 'STAGE_CREATED')).toBeVisible();
  await expect(button(app, 'Report a risk')).toHaveCount(0);
});

test('an employee asks, applies and is accepted', async ({ app }) => {
  const { world } = app.server;
  await app.signIn();
  await app.page.locator('#createTab').click();
  await app.front.getByRole('button', { name: 'Join a mission' }).click();
  await expect(card(app, 'Clean harbour day')).toContainText('New');
  await expect(card(app, 'Paperless office')).toHaveCount(0);
  await card(app, 'Mentors for newcomers').click();
  await button(app, 'Write to the owners').click();
  await app.front.getByRole('textbox').fill('How many hours a week?');
  await button(app, 'Send').click();
  await answer(app, 'OK');
  expect(world.mails.at(-1)).toMatchObject({ to: world.signIns.hr.email, text: 'How many hours a week?' });
  await app.look('mission-join');
  await button(app, 'Apply').click();
  await answer(app, 'OK');
  await expect(card(app, 'Mentors for newcomers')).toContainText('Applied');
  await app.look('mission-available');
  await card(app, 'Mentors for newcomers').click();
  await expect(app.front).toContainText('Applied on');
  await expect(button(app, 'Apply')).toHaveCount(0);

  await app.become('hr');
  await app.openTodo('ACCEPT_MISSION_APPLICATIONS', 'Mentors for newcomers');
  await openDetails(app);
  await button(app, 'Accept Jonas Felber').click();
  await expect(people(app, 'Mission members')).toContainText('Jonas Felber');
  expect(todos(app, 'hr', 'ACCEPT_MISSION_APPLICATIONS').map(({ programName }) => programName)).toEqual(['Paperless office']);
  expect(
    hub(world)
      .threadsOf(world.signIns.employee)
      .find(({ type }) => type === 'MISSION_MEMBERS_INFO'),
  ).toMatchObject({
    reference: { missionName: 'Mentors for newcomers' },
  });
});

test('an invitation is answered once, also from two phones', async ({ app }) => {
  const { world } = app.server;
  await app.signIn();
  await app.openTodo('JOIN_A_MISSION');
  await expect(app.front).toContainText('Swimming >= 3');
  apply(world, missionOf(app, 'Clean harbour day'), world.signIns.employee);
  await button(app, 'Apply').click();
  await expect(toast(app, 'You have applied already')).toBeVisible();
  expect(missionOf(app, 'Clean harbour day').applications).toHaveLength(1);
  expect(todos(app, 'employee', 'JOIN_A_MISSION')).toEqual([]);
});

test('an owner declines an application and withdraws an invitation', async ({ app }) => {
  const { world } = app.server;
  await app.signIn('manager');
  await app.openTodo('ACCEPT_MISSION_APPLICATIONS');
  await openDetails(app);
  await app.look('mission-details');
  await button(app, '3 more').click();
  await expect(app.front.locator('person-row')).toHaveCount(5);
  await button(app, 'Close').click();
  await button(app, 'Remove Daniel Kim').click();
  await answer(app, 'Yes');
  await expect(people(app, 'Invitations').locator('person-row')).toHaveText([/Ines Moreau/, /Noah Bennett/]);
  await app.look('mission-people');
  expect(todos(app, 'daniel.kim', 'JOIN_A_MISSION')).toEqual([]);

  await people(app, 'Applications').getByRole('button', { name: 'View all' }).click();
  await button(app, 'Decline Mateo Ruiz').click();
  await answer(app, 'Yes');
  await app.front.getByRole('textbox').fill('The team is full.');
  await button(app, 'Send').click();
  await expect(app.front.locator('person-row')).toHaveCount(3);
  expect(todos(app, 'manager', 'ACCEPT_MISSION_APPLICATIONS')).toMatchObject([{ totalUserCount: 3 }]);
  expect(
    hub(world)
      .threadsOf(world.who('Mateo Ruiz'))
      .map(({ type }) => type),
  ).toContain('MISSION_APPLICATION_DECLINED');
});

test('a reply with a tag, a link and a file outlasts a failure', async ({ app }) => {
  const { world } = app.server;
  const comments = () => app.front.locator('mission-discussion ul.stack > li');
  await app.signIn('manager');
  await openMission(app);
  await expect(segment(app, 'Discussion')).toContainText('1');
  await segment(app, 'Discussion').click();
  await expect(comments().last()).toBeInViewport();
  await expect(segment(app, 'Discussion')).toHaveText('Discussion');
  await button(app, 'Show earlier comments').click();
  await expect(comments()).toHaveCount(13);

  await button(app, 'Reply to Jonas Felber').last().click();
  const text = app.front.getByRole('textbox');
  await text.pressSequentially('Good. @Ko');
  await expect(app.front.locator('#commentsTagEmpName_0')).toHaveText('Kofi Mensah');
  await app.front.locator('#commentsTagEmpName_0').click();
  await text.pressSequentially('see https://forms.example/taxi <b>now');
  await expect(app.front.locator('tag-composer link-preview')).toContainText('forms.example');
  await attach(app, 'Notes.pdf');
  await segment(app, 'Stages').click();
  await segment(app, 'Discussion').click();
  await expect(app.front.locator('tag-composer link-preview')).toBeVisible();
  await app.look('mission-composer');

  await app.fault({ path: `/epms/v1/mission/${missionOf(app).id}/discussions`, status: 500, times: 1 });
  await button(app, 'Send').click();
  await expect(app.page.locator('.toast-error')).toBeVisible();
  await button(app, 'Send').click();
  await expect(text).toHaveValue('');
  await expect(comments().last()).toContainText('Kofi Mensah see https://forms.example/taxi <b>now');
  await expect(comments().last().getByRole('link')).toHaveAttribute('href', 'https://forms.example/taxi');
  await expect(comments().last().locator('.quoted')).toContainText('Three screens');
  await expect(comments().last().getByRole('button', { name: 'Download Notes.pdf' })).toBeInViewport();
  await app.look('mission-discussion');
  expect(world.mails.at(-1)?.to).toBe(world.who('Kofi Mensah').email);

  const download = app.page.waitForEvent('download');
  await button(app, 'Download Notes.pdf').click();
  await answer(app, 'OK');
  expect((await download).suggestedFilename()).toBe('Notes.pdf');
});

test('stages are planned together, changed and deleted', async ({ app }) => {
  const { world } = app.server;
  await app.signIn('manager');
  await openMission(app, 'Spring release party');
  await segment(app, 'Stages').click();
  await app.front.locator('stage-list').getByRole('button', { name: 'Create stages' }).click();
  await expect(button(app, 'Save')).toBeDisabled();
  await field(app, 'Name of the stage').fill('Find a place');
  await field(app, 'Description').fill('For thirty people.');
  await field(app, 'End date').fill(dayIn(world, 400));
  await button(app, 'Add this stage').click();
  await expect(app.front.locator('.wrong')).toHaveCount(1);
  await field(app, 'End date').fill(dayIn(world, 7));
  await button(app, 'Add this stage').click();
  await button(app, 'Edit the stage').click();
  await app.front.locator('#editing_name').fill('Find a boat');
  await button(app, 'Done').click();
  await expect(app.front.locator('#editing_name')).toHaveCount(0);
  await field(app, 'Name of the stage').fill('Celebrate');
  await field(app, 'Description').fill('Until the last ferry.');
  await app.look('mission-create-stage');
  await button(app, 'Save').click();
  await expect(app.front.locator('stage-list .title')).toHaveText(['Find a boat', 'Celebrate']);

  await card(app, 'Celebrate').click();
  await arrive(app, 'Stage 2');
  await app.look('mission-stage-empty');
  await button(app, 'Edit the stage').click();
  await field(app, 'Completed').check();
  await button(app, 'Save').click();
  await expect(app.front.locator('status-chip')).toHaveText('Completed');
  await expect(button(app, 'Create task')).toHaveCount(0);
  await button(app, 'Delete the stage').click();
  await answer(app, 'Yes');
  await expect(app.front.locator('stage-list .title')).toHaveText(['Find a boat']);
  await segment(app, 'Activity').click();
  await expect(item(app, 'STAGE_DELETED')).toContainText('Maren Oduya deleted the stage Celebrate');
});

test('a task is given, edited, completed and rated', async ({ app }) => {
  const task = () => missionOf(app).stages[1].tasks.at(-1)!;
  async function openStage() {
    await openMission(app);
    await segment(app, 'Stages').click();
    await expect(card(app, 'Rebuild the forms')).toBeVisible();
    await app.look('mission-stages');
    await card(app, 'Rebuild the forms').click();
  }
  await app.signIn('manager');
  await openStage();
  await button(app, 'Create task').click();
  await field(app, 'Title').fill('Travel form');
  await field(app, 'Description').fill('Trains first.');
  await button(app, 'Save').click();
  await expect(app.front.getByRole('alert')).toHaveText('Please fill this in.');
  await field(app, 'Assigned to').click();
  await app.front.getByRole('button', { name: 'Jonas Felber' }).click();
  await attach(app, 'Old form.pdf');
  await app.look('mission-create-task');
  await button(app, 'Save').click();
  await expect(card(app, 'Travel form')).toBeVisible();
  await app.look('mission-stage');

  await button(app, 'Filter the tasks').click();
  await field(app, 'In progress').check();
  await button(app, 'Apply').click();
  await expect(app.front.locator('button.card')).toHaveCount(3);
  await card(app, 'Travel form').click();
  await app.front.locator('#taskEditClickBtn').click();
  await field(app, 'Title').fill(' ');
  await expect(button(app, 'Save')).toBeDisabled();
  await field(app, 'Title').fill('Move the travel form');
  await attach(app, 'Rules.pdf');
  await button(app, 'Remove Old form.pdf').click();
  await answer(app, 'Remove');
  await app.look('mission-edit-task');
  await button(app, 'Save').click();
  await expect(app.front.getByRole('heading', { name: 'Move the travel form' })).toBeVisible();
  await app.look('mission-task');
  expect(task().files).toMatchObject([{ docName: 'Rules.pdf' }]);

  await app.become('employee');
  await openStage();
  await card(app, 'Move the travel form').click();
  await expect(button(app, 'Complete')).toBeVisible();
  await expect(app.front.locator('#taskEditClickBtn')).toHaveCount(0);
  await button(app, 'Complete').click();
  await answer(app, 'Yes');
  await expect(app.front.locator('status-chip')).toHaveText('Completed');

  await app.become('manager');
  await openStage();
  await card(app, 'Move the travel form').click();
  await app.front.locator('#starBar_3').click();
  await app.look('mission-rating');
  await button(app, 'Send the rating').click();
  await expect.poll(() => task().starRating).toBe(4);
});

test('a comment on kudos is counted in the feed, and a deleted task is told there', async ({ app }) => {
  await app.signIn('manager');
  await openMission(app);
  await item(app, 'KUDOS').getByRole('button', { name: 'Comments' }).click();
  await field(app, 'Write a comment').pressSequentially('Well earned, @Ko');
  await app.front.locator('#commentsTagEmpName_0').click();
  await button(app, 'Send').click();
  await expect(field(app, 'Write a comment')).toHaveValue('');
  await button(app, 'Back').click();
  await expect(item(app, 'KUDOS')).toContainText('1 comment');

  await segment(app, 'Stages').click();
  await card(app, 'Rebuild the forms').click();
  await card(app, 'Design the expense form').click();
  await button(app, 'Delete the task').click();
  await answer(app, 'Yes');
  await arrive(app, 'Stage 2');
  await expect(card(app, 'Design the expense form')).toHaveCount(0);
  await button(app, 'Back').click();
  await segment(app, 'Activity').click();
  await expect(item(app, 'TASK_DELETED').first()).toContainText('Maren Oduya deleted the task Design the expense form');
});

test('a feed of unknown items is an empty one, and a list of people that fails is named', async ({ app }) => {
  const path = `/epms/v1/mission/${missionOf(app).id}`;
  await app.signIn('manager');
  await app.fault({
    path: `${path}/hub`,
    status: 200,
    body: JSON.stringify({ tasks: [{ id: 1, type: 'NEW' }], totalCount: 1 }),
  });
  await app.fault({ path: `${path}/applications`, status: 500, times: 1 });
  await openMission(app);
  await expect(app.front).toContainText('Nothing has happened here yet');

  await openDetails(app);
  const failed = app.front.getByRole('alert').filter({ hasText: 'Applications' });
  await failed.scrollIntoViewIfNeeded();
  await app.look('mission-people-failed');
  await failed.getByRole('button', { name: 'Try again' }).click();
  await expect(people(app, 'Applications').locator('person-row')).toHaveCount(3);
});

test('a private mission is closed to whoever is not in it', async ({ app }) => {
  const { world } = app.server;
  const party = missionOf(app, 'Spring release party');
  await app.signIn('sanna.virtanen');
  await openBoard(app);
  await expect(card(app, party.name)).toContainText('Private');
  removeMember(world, party, world.who('Sanna Virtanen'));
  await card(app, party.name).click();
  await expect(app.front.getByText('This mission is private')).toBeVisible();
  await expect(app.page.locator('ion-toast')).toHaveCount(0);
  await app.look('mission-private');

  await button(app, 'Back').click();
  await expect(app.front).toContainText('You are not part of a mission yet');
  await app.look('mission-board-empty');
});

test('a mission that does not come can be asked for again, and a bare one is shown', async ({ app }) => {
  const path = `/epms/v1/mission/${missionOf(app).id}`;
  await app.signIn();
  await openBoard(app);
  await app.fault({ path, status: 500, times: 2 });
  await card(app, 'Paperless office').click();
  await expect(app.front.getByRole('alert')).toBeVisible();
  await app.look('mission-failed');
  const bare = {
    id: missionOf(app).id,
    name: '<img src=x onerror=alert(1)>',
    owners: null,
    tasks: [null, { id: 1, type: 'MISSION_TASK_CREATED' }],
  };
  await app.fault({ path, status: 200, body: JSON.stringify(bare) });
  await app.front.getByRole('alert').getByRole('button').click();
  await expect(item(app, 'TASK_CREATED')).toBeVisible();
  await openDetails(app);
  await expect(app.front.getByRole('heading', { name: bare.name })).toBeVisible();
  await expect(app.page.locator('ion-app')).not.toContainText(/undefined|NaN|null/);
});

test('every card about a mission names one that is there', ({ app }) => {
  const { world } = app.server;
  const named = Object.values(world.signIns).flatMap(person => [
    ...hub(world)
      .threadsOf(person)
      .flatMap(({ type, reference }) => (type.startsWith('MISSION_') ? reference?.['missionId'] : [])),
    ...hub(world)
      .tasksOf(person)
      .flatMap(({ missionId }) => missionId ?? []),
  ]);
  expect(named.length).toBeGreaterThan(20);
  expect(named.filter(id => !missions(world).some(mission => mission.id === id && !mission.deleted))).toEqual([]);
});
