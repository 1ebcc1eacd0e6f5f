import { hub } from '../sample-server/hub/hub.state';
import { missions, teamOf } from '../sample-server/missions/missions.state';
import { addMembers, apply, removeMember } from '../sample-server/missions/team';
import { groups } from '../sample-server/shared/groups';
import { dayIn } from '../sample-server/shared/time';
import { missionPaths as paths } from '../src/app/features/missions/mission.paths';
import { expect, test } from './app';
import { typeInto } from './support/keys';
import { card, field, item, missionOf, openBoard, openDetails, openMission, people } from './support/missions';
import { answerAlert, arrive, back, button, loseAnswer, tab, tap, toast, todosOfType } from './support/steps';

test('an administrator publishes a mission and invites a whole department', async ({ app }) => {
  const { world } = app.server;
  const { hr } = world.signIns;
  hr.operations = hr.operations.filter(operation => operation !== 'MISSION_USER');
  await app.signIn('hr');
  await openBoard(app);
  await expect(card(app, 'Paperless office')).toContainText('Stages: 3 | Tasks: 5');
  await app.look('mission-board');
  await button(app, 'Create mission').click();
  await field(app, 'Mission name').fill('Cycle to work');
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
  await tab(app, 'Groups').click();
  await app.front.getByRole('searchbox').fill('Product');
  await app.front.getByRole('checkbox', { name: 'Product' }).check();
  await button(app, 'Add').click();
  await button(app, 'Add criterion').click();
  await field(app, 'Skill').fill('Mending punctures');
  await back(app);
  await button(app, 'Next').click();
  await expect(app.front.locator('#CMAddOwnerMore')).toHaveText('1 more…');
  await button(app, 'Add reward').click();
  await app.front.getByRole('textbox', { name: 'Reward' }).fill('Points');
  await typeInto(field(app, 'Min'), '12');
  await typeInto(field(app, 'Max'), '10005');
  await button(app, 'Publish').click();
  await expect(app.front.getByRole('alert')).toHaveText('This can be 10000 at most.');
  await app.look('mission-step-two');
  await typeInto(field(app, 'Max'), '1,000');

  await app.fault({ path: '/epms/v1/missions', status: 500, times: 1 });
  await button(app, 'Publish').click();
  await expect(app.page.locator('.toast-error')).toBeVisible();
  await button(app, 'Publish').click();
  await answerAlert(app, 'OK');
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
  expect(todosOfType(app, 'employee', 'JOIN_A_MISSION')[0].missionName).toBe('Cycle to work');
});

test('an employee starts a private mission, completes it and deletes it', async ({ app }) => {
  await app.signIn();
  await openBoard(app);
  await button(app, 'Create mission').click();
  await field(app, 'Mission name').fill('Sketch club');
  await expect(app.front.getByRole('switch')).toBeDisabled();
  await field(app, 'What it is about').fill('Ten minutes a day.');
  await button(app, 'Next').click();
  await button(app, 'Choose owners').click();
  await app.front.getByRole('checkbox', { name: 'Jonas Felber' }).check();
  await button(app, 'Add').click();
  await button(app, 'Publish').click();
  await answerAlert(app, 'OK');
  expect((await app.bodies('/v1/missions')).find(Boolean)).not.toHaveProperty('applicationDueDate');

  await card(app, 'Sketch club').click();
  await expect(app.front).toContainText('Nothing has happened here yet');
  await app.look('mission-empty');
  await openDetails(app);
  await button(app, 'Remove Jonas Felber').click();
  await answerAlert(app, 'Yes');
  await expect(toast(app, 'A mission needs an owner')).toBeVisible();
  await button(app, 'Add').click();
  await expect(app.front.getByRole('checkbox', { name: 'Jonas Felber' })).toBeDisabled();
  await app.front.getByRole('checkbox', { name: 'Aiko Morita' }).check();
  await button(app, 'Add').click();
  await expect(button(app, 'Remove Aiko Morita')).toBeVisible();

  await button(app, 'Edit mission').click();
  await field(app, 'Completed').check();
  await app.look('mission-edit');
  await button(app, 'Save').click();
  await expect(app.front.locator('status-chip')).toHaveText('Completed');
  await expect(button(app, 'Remove Aiko Morita')).toHaveCount(0);
  await expect(app.front.locator('people-card:visible')).toHaveCount(1);
  await app.look('mission-completed');
  const { id } = missionOf(app, 'Sketch club');
  for (const list of ['applications', 'invitations'])
    expect(await app.received()).toContain(`GET /epms/v1/mission/${id}/${list}`);

  await button(app, 'Back').click();
  await tab(app, 'Discussion').click();
  await app.front.getByRole('textbox').fill('Thank you all');
  await button(app, 'Send').click();
  await expect.poll(() => missionOf(app, 'Sketch club').discussion.length).toBe(1);
  await openDetails(app);
  await button(app, 'Delete mission').click();
  await answerAlert(app, 'Yes');
  await tab(app, 'History').click();
  await expect(card(app, 'Sketch club')).toBeDisabled();
  await expect(card(app, 'A better first day')).toContainText('100% done, 0% open');
  await app.look('mission-history');
  await card(app, 'A better first day').click();
  await expect(item(app, 'STAGE_CREATED')).toBeVisible();
  await expect(button(app, 'Report a risk')).toHaveCount(0);
});

test('a mission takes what two owners change at once', async ({ app }) => {
  const mission = missionOf(app);
  await app.signIn('manager');
  await openBoard(app);
  await card(app, mission.name).click();
  await openDetails(app);
  await expect(button(app, 'Edit mission')).toBeVisible();
  mission.description = 'Twelve forms.';
  // The form is there before the fresh record is, and has been typed into by then.
  await app.fault({ path: `/epms/v1/mission/${mission.id}`, delay: 1500, times: 1 });
  await button(app, 'Edit mission').click();
  await field(app, 'Mission name').fill('No paper');
  await expect(field(app, 'Description')).toHaveValue('Twelve forms.');
  await expect(field(app, 'Mission name')).toHaveValue('No paper');
  mission.status = 'COMPLETED';
  await button(app, 'Save').click();
  await expect(app.front.locator('status-chip')).toHaveText('Completed');
  expect(mission).toMatchObject({ name: 'No paper', description: 'Twelve forms.', status: 'COMPLETED' });
});

test('a mission left open overnight is read again in the morning', async ({ app }) => {
  app.needsBrowser();
  const mission = missionOf(app);
  await app.signIn('manager');
  await openBoard(app);
  await card(app, mission.name).click();
  await openDetails(app);
  await expect(button(app, 'Edit mission')).toBeVisible();
  mission.description = 'Twelve forms.';
  await app.page.evaluate(() => {
    const turn = (hidden: boolean) => {
      Object.defineProperty(document, 'hidden', { configurable: true, value: hidden });
      document.dispatchEvent(new Event('visibilitychange'));
    };
    const { now } = Date;
    Date.now = () => now() - 12 * 60 * 60_000;
    turn(true);
    Date.now = now;
    turn(false);
  });
  await expect(app.front).toContainText('Twelve forms.');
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
  await answerAlert(app, 'OK');
  expect(world.mails.at(-1)).toMatchObject({ to: world.signIns.hr.email, text: 'How many hours a week?' });
  await app.look('mission-join');
  await button(app, 'Apply').click();
  await answerAlert(app, 'OK');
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
  expect(todosOfType(app, 'hr', 'ACCEPT_MISSION_APPLICATIONS').map(({ programName }) => programName)).toEqual([
    'Paperless office',
  ]);
  expect(
    hub(world)
      .threadsOf(world.signIns.employee)
      .find(({ type }) => type === 'MISSION_MEMBERS_INFO'),
  ).toMatchObject({
    reference: { missionName: 'Mentors for newcomers' },
  });
});

test('a private mission stays private, and its team complete, when the app was ended', async ({ app }) => {
  const create = async () => {
    await openBoard(app);
    await button(app, 'Create mission').click();
  };
  const isPrivate = () => app.front.getByRole('switch');
  await app.signIn('hr');
  await create();
  await isPrivate().click();
  await field(app, 'Mission name').fill('A farewell');
  await field(app, 'What it is about').fill('Not a word to anybody.');
  await button(app, 'Next').click();
  await button(app, 'Choose owners').click();
  await app.front.getByRole('checkbox', { name: 'Wei Zhang' }).check();
  await button(app, 'Add').click();
  await expect(button(app, 'Remove Wei Zhang')).toBeVisible();
  await app.endInBackground();
  await create();
  await expect(field(app, 'Mission name')).toHaveValue('A farewell');
  await expect(isPrivate()).toBeChecked();
  await button(app, 'Next').click();
  await button(app, 'Publish').click();
  await answerAlert(app, 'OK');
  expect(missionOf(app, 'A farewell')).toMatchObject({ missionType: 'PRIVATE', owners: [{ displayName: 'Wei Zhang' }] });
});

test('a group brings those who are not in the mission yet', async ({ app }) => {
  const { world } = app.server;
  const mission = missionOf(app);
  const { members } = groups(world).find(({ name }) => name === 'Product')!;
  const others = members.filter(person => !teamOf(mission).includes(person));
  world.who('Aiko Morita').displayName = 'Aiko O&#39;Morita';
  await app.signIn('manager');
  await openMission(app);
  await openDetails(app);
  await expect(button(app, "Accept Aiko O'Morita")).toBeVisible();
  const addProduct = async () => {
    await people(app, 'Mission members').getByRole('button', { name: 'Add' }).click();
    await tab(app, 'Groups').click();
    await app.front.getByRole('searchbox').fill('Product');
    await app.front.getByRole('checkbox', { name: 'Product' }).check();
    await button(app, 'Add').click();
  };
  await addProduct();
  await expect(button(app, "Accept Aiko O'Morita")).toHaveCount(0);
  await addProduct();
  await expect(toast(app, 'in the mission already')).toBeVisible();
  const sent = (await app.bodies(`/mission/${mission.id}/members`)).filter(Boolean);
  expect(sent).toEqual([others.map(({ id }) => id)]);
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
  expect(todosOfType(app, 'employee', 'JOIN_A_MISSION')).toEqual([]);
});

test('what is stored although its answer got lost shows, and blocks nobody', async ({ app }) => {
  app.needsBrowser();
  const [, stage] = missionOf(app).stages;
  const [, task] = stage.tasks;
  await app.signIn('manager');
  await openMission(app);
  await openDetails(app);
  await loseAnswer(app, paths.accept);
  await button(app, 'Accept Aiko Morita').click();
  await expect(people(app, 'Applications')).not.toContainText('Aiko Morita');
  await button(app, 'Back').click();

  await tab(app, 'Stages').click();
  await card(app, stage.name).click();
  await card(app, task.title).click();
  await loseAnswer(app, paths.updateTask);
  await button(app, 'Complete').click();
  await answerAlert(app, 'Yes');
  await expect(app.front.locator('status-chip')).toHaveText('Completed');
  await loseAnswer(app, paths.rateTask);
  await app.front.locator('#starBar_3').click();
  await button(app, 'Send rating').click();
  await expect(app.front.locator('[id^=taskRateStarMoreThanZero_]')).toBeVisible();
  await loseAnswer(app, paths.deleteTask);
  await button(app, 'Delete task').click();
  await answerAlert(app, 'Yes');
  await arrive(app, 'Stage 2');
  await expect(card(app, task.title)).toHaveCount(0);

  await app.become('employee');
  await app.openTodo('JOIN_A_MISSION');
  await loseAnswer(app, paths.apply);
  await button(app, 'Apply').click();
  await expect(app.front).toContainText('Applied on');
  await expect(button(app, 'Apply')).toHaveCount(0);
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
  await answerAlert(app, 'Yes');
  await expect(people(app, 'Invitations').locator('person-row')).toHaveText([/Ines Moreau/, /Noah Bennett/]);
  await app.look('mission-people');
  expect(todosOfType(app, 'daniel.kim', 'JOIN_A_MISSION')).toEqual([]);

  await people(app, 'Applications').getByRole('button', { name: 'View all' }).click();
  await button(app, 'Decline Mateo Ruiz').click();
  await answerAlert(app, 'Yes');
  await app.front.getByRole('textbox').fill('The team is full.');
  await button(app, 'Send').click();
  await expect(app.front.locator('person-row')).toHaveCount(3);
  expect(todosOfType(app, 'manager', 'ACCEPT_MISSION_APPLICATIONS')).toMatchObject([{ totalUserCount: 3 }]);
  expect(
    hub(world)
      .threadsOf(world.who('Mateo Ruiz'))
      .map(({ type }) => type),
  ).toContain('MISSION_APPLICATION_DECLINED');

  await button(app, 'Back').click();
  await button(app, 'Delete mission').click();
  await answerAlert(app, 'Yes');
  await expect(app.front.locator('mission-facts status-chip')).toHaveText('Deleted');
  await expect(button(app, 'Delete mission')).toHaveCount(0);
});

test('a large team is listed whole, also when its second page fails at first', async ({ app }) => {
  app.needsBrowser();
  const { world } = app.server;
  const mission = missionOf(app);
  addMembers(world, mission, world.people.slice(0, 30));
  const team = teamOf(mission).length;
  expect(team).toBeGreaterThan(20);
  await app.signIn('manager');
  await openBoard(app);
  await card(app, mission.name).click();
  await openDetails(app);
  const last = teamOf(mission).at(-1)!.displayName;
  await people(app, 'Mission members').getByRole('button', { name: 'Add' }).click();
  await app.front.getByRole('searchbox').fill(last);
  await expect(app.front.getByRole('checkbox', { name: last }), 'Nobody is added twice').toBeDisabled();
  await tap(app, 'Close');
  const secondPage = /\/members\?.*page=2/;
  let asked = 0;
  await app.page.route(secondPage, route => {
    asked++;
    return route.fulfill({ status: 500 });
  });
  await people(app, 'Mission members').getByRole('button', { name: 'View all' }).click();
  await expect(app.front.getByRole('alert')).toBeVisible();
  await app.look('mission-team-stalled');
  const before = asked;
  await app.page.waitForTimeout(500);
  expect(asked, 'Only the user asks again').toBe(before);

  await app.page.unroute(secondPage);
  await tap(app, 'Try again');
  await expect(app.front.locator('person-row')).toHaveCount(team);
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
