import { missionFeed } from '../sample-server/missions/feed';
import { taskFor } from '../sample-server/missions/views';
import { dayIn } from '../sample-server/shared/time';
import { missionPaths } from '../src/app/features/missions/mission.paths';
import { expect, test } from './app';
import { attach, card, field, item, missionOf, openDetails, openMission, people } from './support/missions';
import { answerAlert, arrive, button, loseAnswer, passMidnight, tab, toast } from './support/steps';

test('a member follows the feed, likes kudos and reports a risk', async ({ app }) => {
  const { world } = app.server;
  const feedOf = (username: 'employee' | 'manager') => missionFeed(world).of(world.signIns[username], missionOf(app));
  await app.signIn();
  await openMission(app);
  await expect(item(app, 'KUDOS')).toContainText('Maren Oduya gave kudos to you and 1 more for the new leave request');
  await expect(item(app, 'ANNOUNCEMENT')).toContainText(/1 attachment\b/);
  await app.look('mission-feed');
  await item(app, 'KUDOS')
    .getByRole('button', { name: /^Like Maren Oduya gave kudos/ })
    .click();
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
  await item(app, 'REPORTED_RISK')
    .getByRole('button', { name: /^Jonas Felber reported a risk/ })
    .click();
  await expect(app.front).toContainText('Impact: High');
  await expect(app.front).toContainText('Scanners <3 dust');
  expect(await app.bodies('/risk')).toEqual([
    { description: 'Scanners <3 dust', generalComments: '', probability: 'LOW', impact: 'HIGH' },
  ]);
  expect(feedOf('manager').slice(0, 2)).toMatchObject([{ type: 'MISSION_REPORTED_RISK', isUnread: true }, { likeCount: 1 }]);
});

test('a reply with a tag, a link and a file outlasts a failure', async ({ app }) => {
  const { world } = app.server;
  const kofi = world.who('Kofi Mensah');
  kofi.displayName = 'Kofi M&#39;Ensah';
  const comments = () => app.front.locator('mission-discussion ul.stack > li');
  await app.signIn('manager');
  await openMission(app);
  await expect(tab(app, 'Discussion')).toContainText('1');
  await tab(app, 'Discussion').click();
  await expect(comments().last()).toBeInViewport();
  await expect(tab(app, 'Discussion')).toHaveText('Discussion');
  await button(app, 'Show earlier comments').click();
  await expect(comments()).toHaveCount(13);

  await button(app, 'Reply to Jonas Felber').last().click();
  const text = app.front.getByRole('textbox');
  await text.pressSequentially('Good. @Ko');
  await expect(app.front.locator('#commentsTagEmpName_0')).toHaveText("Kofi M'Ensah");
  await app.front.locator('#commentsTagEmpName_0').click();
  await text.pressSequentially('see https://forms.example/taxi <b>now');
  await expect(app.front.locator('tag-composer link-preview')).toContainText('forms.example');
  await attach(app, 'Notes.pdf');
  await tab(app, 'Stages').click();
  await tab(app, 'Discussion').click();
  await expect(app.front.locator('tag-composer link-preview')).toBeVisible();
  await app.look('mission-composer');

  await app.fault({ path: `/epms/v1/mission/${missionOf(app).id}/discussions`, status: 500, times: 1 });
  await button(app, 'Send').click();
  await expect(app.page.locator('.toast-error')).toBeVisible();
  await button(app, 'Send').click();
  await expect(text).toHaveValue('');
  await expect(comments().last()).toContainText("Kofi M'Ensah see https://forms.example/taxi <b>now");
  await expect(comments().last().getByRole('link')).toHaveAttribute('href', 'https://forms.example/taxi');
  await expect(comments().last().locator('.quoted')).toContainText('Three screens');
  await expect(comments().last().getByRole('button', { name: 'Download Notes.pdf' })).toBeInViewport();
  await app.look('mission-discussion');
  expect(world.mails.at(-1)?.to).toBe(kofi.email);

  const download = app.page.waitForEvent('download');
  await button(app, 'Download Notes.pdf').click();
  await answerAlert(app, 'OK');
  expect((await download).suggestedFilename()).toBe('Notes.pdf');
});

test('a comment whose answer got lost is there once, and the next one can be begun meanwhile', async ({ app }) => {
  app.needsBrowser();
  const said = () => missionOf(app).discussion.map(({ text }) => text);
  const before = said();
  await app.signIn('manager');
  await openMission(app);
  await tab(app, 'Discussion').click();
  const text = app.front.getByRole('textbox');
  await text.fill('On it.');
  await loseAnswer(app, missionPaths.comment);
  await button(app, 'Send').evaluate((send: HTMLElement) => {
    send.click();
    const field = document.querySelector<HTMLTextAreaElement>('discussion-composer textarea')!;
    field.value += ' Tomorrow';
    field.dispatchEvent(new Event('input', { bubbles: true }));
  });
  await expect(text).toHaveValue('Tomorrow');
  await expect(app.front.locator('mission-discussion ul.stack > li').last()).toContainText('On it.');
  expect(said()).toEqual([...before, 'On it.']);
});

test('stages are planned together, changed and deleted', async ({ app }) => {
  const { world } = app.server;
  await app.signIn('manager');
  await openMission(app, 'Spring release party');
  await tab(app, 'Stages').click();
  await app.front.locator('stage-list').getByRole('button', { name: 'Create stages' }).click();
  await expect(button(app, 'Save')).toBeDisabled();
  await field(app, 'Stage name').fill('Find a place');
  await field(app, 'Description').fill('For thirty people.');
  await field(app, 'End date').fill(dayIn(world, 400));
  await button(app, 'Add stage').click();
  await expect(app.front.locator('.wrong')).toHaveCount(1);
  await field(app, 'End date').fill(dayIn(world, 7));
  await button(app, 'Add stage').click();
  await button(app, 'Edit stage').click();
  await app.front.locator('#editing_name').fill('Find a boat');
  await button(app, 'Done').click();
  await expect(app.front.locator('#editing_name')).toHaveCount(0);
  await field(app, 'Stage name').fill('Celebrate');
  await button(app, 'Save').click();
  await expect(app.front.locator('.wrong')).toHaveCount(1);
  await expect(toast(app, 'This one still lacks something')).toBeVisible();
  expect(missionOf(app, 'Spring release party').stages.map(({ name }) => name)).toEqual(['Find a boat']);
  await expect(field(app, 'Stage name')).toHaveValue('Celebrate');
  await field(app, 'Description').fill('Until the last ferry.');
  await button(app, 'Add stage').click();
  await app.look('mission-create-stage');
  await button(app, 'Save').click();
  await expect(app.front.locator('stage-list .title')).toHaveText(['Find a boat', 'Celebrate']);

  await card(app, 'Celebrate').click();
  await arrive(app, 'Stage 2');
  await app.look('mission-stage-empty');
  await button(app, 'Edit stage').click();
  await field(app, 'Completed').check();
  await button(app, 'Save').click();
  await expect(app.front.locator('status-chip')).toHaveText('Completed');
  await expect(button(app, 'Create task')).toHaveCount(0);
  await button(app, 'Delete stage').click();
  await answerAlert(app, 'Yes');
  await expect(app.front.locator('stage-list .title')).toHaveText(['Find a boat']);
  await tab(app, 'Activity').click();
  await expect(item(app, 'STAGE_DELETED')).toContainText('Maren Oduya deleted the stage Celebrate');
});

test('a task is given, edited, completed and rated', async ({ app }) => {
  const task = () => missionOf(app).stages[1].tasks.at(-1)!;
  async function openStage() {
    await openMission(app);
    await tab(app, 'Stages').click();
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

  await button(app, 'Filter tasks').click();
  await field(app, 'In progress').check();
  await app.look('mission-stage-filter');
  await button(app, 'Apply').click();
  await expect(app.front.locator('button.card')).toHaveCount(3);
  await card(app, 'Travel form').click();
  await app.front.locator('#taskEditClickBtn').click();
  await field(app, 'Title').fill(' ');
  await expect(button(app, 'Save')).toBeDisabled();
  await field(app, 'Title').fill('Move the travel form');
  await field(app, 'Due date').fill('');
  await button(app, 'Save').click();
  await expect(app.front.locator('.wrong')).toContainText('Please fill this in.');
  await field(app, 'Due date').fill(task().dueDate);
  await attach(app, 'Rules.pdf');
  await button(app, 'Remove Old form').click();
  await answerAlert(app, 'Remove');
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
  await answerAlert(app, 'Yes');
  await expect(app.front.locator('status-chip')).toHaveText('Completed');

  await app.become('manager');
  await openStage();
  await card(app, 'Move the travel form').click();
  await app.front.locator('#starBar_3').click();
  await app.look('mission-rating');
  await button(app, 'Send rating').click();
  await expect.poll(() => task().starRating).toBe(4);
});

test('what another owner changes meanwhile stays: a stage and its tasks', async ({ app }) => {
  const stage = missionOf(app).stages[1];
  const task = stage.tasks[1];
  const [wei, kofi] = ['Wei Zhang', 'Kofi Mensah'].map(name => app.server.world.who(name));
  missionOf(app).members.push(wei);
  await app.signIn('manager');
  await openMission(app);
  await tab(app, 'Stages').click();
  await card(app, stage.name).click();

  await card(app, task.title).click();
  await expect(app.front.locator('#taskEditClickBtn')).toBeVisible();
  task.description = 'In a tram, too.';
  await app.front.locator('#taskEditClickBtn').click();
  await expect(field(app, 'Description')).toHaveValue('In a tram, too.');
  task.owners = [wei];
  await field(app, 'Title').fill('Design the travel form');
  await app.fault({ path: `/epms/v1/missionTask/${task.id}`, status: 500, times: 1 });
  await button(app, 'Save').click();
  await expect(app.page.locator('.toast-error')).toBeVisible();
  await expect(field(app, 'Title')).toHaveValue('Design the travel form');
  await button(app, 'Save').click();
  await expect(app.front.getByRole('heading', { name: 'Design the travel form' })).toBeVisible();
  expect(task).toMatchObject({ title: 'Design the travel form', description: 'In a tram, too.', owners: [wei] });

  Object.assign(task, { title: 'Travel', owners: [kofi] });
  await button(app, 'Complete').click();
  await answerAlert(app, 'Yes');
  await expect(app.front.getByRole('heading', { name: 'Travel', exact: true })).toBeVisible();
  expect(task).toMatchObject({ title: 'Travel', owners: [kofi], status: 'COMPLETED' });

  await button(app, 'Back').click();
  await button(app, 'Edit stage').click();
  await expect(field(app, 'Description')).toHaveValue(stage.description);
  Object.assign(stage, { description: 'All twelve.', status: 'COMPLETED' });
  await field(app, 'Stage name').fill('Rebuild them');
  await button(app, 'Save').click();
  await expect(app.front.locator('status-chip').first()).toHaveText('Completed');
  expect(stage).toMatchObject({ name: 'Rebuild them', description: 'All twelve.', status: 'COMPLETED' });
});

test('a task without a day, with a picture named 1, is changed as it reads', async ({ app }) => {
  const { manager } = app.server.world.signIns;
  const task = missionOf(app).stages[1].tasks[0];
  const sent = { ...taskFor(manager, task), dueDate: undefined };
  const taskAttachments = [{ id: 1, docId: 1, attachment: { docName: 1 } }];
  const own = {
    ...sent.task,
    title: 'Trains &amp; taxis',
    creator: { id: String(manager.id) },
    status: 'INPROGRESS',
    taskAttachments,
  };
  const body = JSON.stringify({ ...sent, task: own, canEdit: true });
  await app.signIn('manager');
  await openMission(app);
  await tab(app, 'Stages').click();
  await card(app, 'Rebuild the forms').click();
  // Read by its page, by the form and before saving.
  await app.fault({ path: `/epms/v1/missionTask/${task.id}`, body, times: 3 });
  await card(app, task.title).click();
  await expect(app.front.getByRole('heading', { name: 'Trains & taxis' })).toBeVisible();
  await expect(app.front.locator('attachment-rows li')).toHaveCount(1);
  await app.front.locator('#taskEditClickBtn').click();
  await expect(field(app, 'Title')).toHaveValue('Trains & taxis');
  for (const day of [task.dueDate, '']) await field(app, 'Due date').fill(day);
  await button(app, 'Save').click();
  await expect
    .poll(() => app.bodies(`/missionTask/${task.id}/update`))
    .toEqual([
      {
        title: 'Trains & taxis',
        description: task.description,
        owners: task.owners.map(owner => owner.id),
        status: 'INPROGRESS',
      },
    ]);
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

  await tab(app, 'Stages').click();
  await card(app, 'Rebuild the forms').click();
  await card(app, 'Design the expense form').click();
  await button(app, 'Delete task').click();
  await answerAlert(app, 'Yes');
  await arrive(app, 'Stage 2');
  await expect(card(app, 'Design the expense form')).toHaveCount(0);
  await button(app, 'Back').click();
  await tab(app, 'Activity').click();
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

test('numbers in a feed count also where they come as texts', async ({ app }) => {
  const { manager } = app.server.world.signIns;
  const { id } = missionFeed(app.server.world)
    .of(manager, missionOf(app))
    .find(({ type }) => type === 'MISSION_REPORTED_RISK')!;
  const risk = { id, type: 'MISSION_REPORTED_RISK', actionList: ['LIKE', 'COMMENT'], likeCount: '1', commentsCount: '0' };
  const body = JSON.stringify({ tasks: [risk], totalCount: '1', unreadInfoCount: '0' });
  await app.signIn('manager');
  await app.fault({ path: `/epms/v1/mission/${missionOf(app).id}/hub`, status: 200, body });
  await openMission(app);
  await expect(item(app, 'REPORTED_RISK')).toContainText('1 like');
  await expect(item(app, 'REPORTED_RISK')).not.toContainText('0');
  await expect(tab(app, 'Activity')).toHaveText('Activity');
  await item(app, 'REPORTED_RISK').getByRole('button', { name: 'Like' }).click();
  await expect(item(app, 'REPORTED_RISK')).toContainText('2 likes');
});

test('what is written in a mission outlasts midnight, and the app when the system ends it', async ({ app }) => {
  await app.signIn('manager');
  const openStage = async () => {
    await openMission(app);
    await tab(app, 'Stages').click();
    await card(app, 'Rebuild the forms').click();
  };
  await openMission(app);
  await tab(app, 'Discussion').click();
  await app.front.getByRole('textbox').fill('Here is the first draft');
  await app.endInBackground();
  await openMission(app);
  await tab(app, 'Discussion').click();
  await expect(app.front.getByRole('textbox')).toHaveValue('Here is the first draft');
  await button(app, 'Back').click();
  await button(app, 'Back').click();
  await openStage();
  await button(app, 'Create task').click();
  await field(app, 'Title').fill('Travel form');
  await passMidnight(app);
  await app.endInBackground();
  await openStage();
  await button(app, 'Create task').click();
  await expect(field(app, 'Title')).toHaveValue('Travel form');

  // Whoever goes back gives it up.
  await button(app, 'Cancel').click();
  await button(app, 'Create task').click();
  await expect(field(app, 'Title')).toHaveValue('');
});
