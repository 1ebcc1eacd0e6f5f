import { named } from '../sample-server/shared/people';
import { outsideTeamOf, tasksWhere } from '../sample-server/tasks/tasks.state';
import { taskPaths } from '../src/app/features/tasks/task.paths';
import { expect, test, type TestApp } from './app';
import { pdfFile, pickFiles, pngFile, source } from './support/files';
import { typeInto } from './support/keys';
import { answerAlert, back, button, loseAnswer, tab, toast } from './support/steps';

const row = (app: TestApp, title: string) => app.front.locator('task-list li', { hasText: title });
const openRow = (app: TestApp, title: string) => row(app, title).locator('.row').click();
const picture = (app: TestApp) => app.front.locator('.line:has([id^=taskViewName_]) person-avatar');
const stored = (app: TestApp, title: string) => tasksWhere(app.server.world, task => task.title === title);

async function openTab(app: TestApp) {
  await app.page.locator('#tasksTab').click();
  await expect(app.front.locator('due-buckets')).toBeVisible();
}

async function startTask(app: TestApp, title: string) {
  await button(app, 'New task').click();
  await button(app, 'Normal task').click();
  await app.page.locator('#taskTitle').fill(title);
}

async function choose(app: TestApp, option: string) {
  await button(app, 'Task options').click();
  await app.page.locator('ion-popover').getByRole('button', { name: option }).click();
}

async function complete(app: TestApp, comment: string) {
  await app.front.getByRole('switch').click();
  await app.page.locator('task-completion textarea').fill(comment);
  await app.look('tasks-completion');
  await button(app, 'Complete task').click();
  await expect(app.front.locator('[id^=taskViewRemarks_]')).toHaveText(comment);
}

test('a task is given, completed from its card and rated', async ({ app }) => {
  const title = 'Order badges & lanyards';
  await app.signIn('manager');
  await openTab(app);
  await startTask(app, title);
  await button(app, 'Create task').click();
  await expect(toast(app, 'Please check the marked fields')).toBeVisible();
  await button(app, 'Add employee').click();
  await app.front.getByRole('checkbox', { name: 'Jonas Felber' }).check();
  await button(app, 'Add').click();
  await app.fault({ path: `/epms${taskPaths.submitTaskDetails}`, status: 500, times: 1 });
  await button(app, 'Create task').click();
  await expect(app.page.locator('ion-toast.toast-error')).toBeVisible();
  await expect(app.page.locator('#taskTitle')).toHaveValue(title);
  await app.look('tasks-create');
  await button(app, 'Create task').dblclick();
  await expect(toast(app, 'Task Created Successfully')).toBeVisible();
  expect(stored(app, title)).toHaveLength(1);

  await app.become('employee');
  await app.openTodo('TASK_ASSIGNED', title);
  await complete(app, 'They arrive on Monday');
  expect(app.todosOf('employee').filter(({ taskName }) => taskName === title)).toEqual([]);

  await app.become('manager');
  await openTab(app);
  await button(app, /^Notifications/).click();
  await expect(button(app, /Jonas Felber completed “Order badges & lanyards”/)).toBeVisible();
  await app.look('tasks-notifications');
  await button(app, /Jonas Felber completed “Order/).click();
  await expect(picture(app).locator('img')).toBeVisible();
  await app.front.locator('#starBar_3').click();
  await expect.poll(() => stored(app, title)[0].starRating).toBe(4);
  await app.look('tasks-rated');
});

test('a task is discussed, followed by one more, and done from the tab', async ({ app }) => {
  const title = 'Prepare the customer day';
  await app.signIn();
  await openTab(app);
  await app.look('tasks-tab');
  await openRow(app, title);
  await expect(app.front.getByText('Draft agenda.pdf')).toBeVisible();
  await app.look('tasks-view');
  await button(app, 'Add viewers').click();
  await app.front.getByRole('checkbox', { name: 'Aiko Morita' }).check();
  await button(app, 'Add').click();
  await expect(app.front.locator('name-tags')).toContainText('Aiko Morita');
  await button(app, 'Conversation').click();
  await app.front.getByRole('textbox').fill('Room <b>4</b> is booked');
  await button(app, 'Send').click();
  await expect(app.front.locator('li.own').last()).toContainText('Room <b>4</b> is booked');
  await app.look('tasks-conversation');
  await button(app, 'Back').click();
  await button(app, /^Sub-tasks/).click();
  await expect(row(app, 'Write the invitation')).toContainText('Provide Rating');
  await app.look('tasks-sub');
  await button(app, 'Back').click();
  await complete(app, 'All set');
  await button(app, 'Back').click();
  await expect(row(app, 'Review the onboarding screens')).toBeVisible();
  await expect(row(app, title)).toBeHidden();
});

test('a whole pool gets a task, but for one who is unticked on a later page', async ({ app }) => {
  const { world } = app.server;
  const pool = named(outsideTeamOf(world, world.signIns.manager));
  const spared = pool[12];
  await app.signIn('manager');
  await openTab(app);
  await startTask(app, 'Read the new travel policy');
  await button(app, 'Add employee').click();
  await tab(app, 'Other teams').click();
  await button(app, 'Select all').click();
  await expect(button(app, 'Remove all')).toBeVisible();
  const tick = app.front.getByRole('checkbox', { name: spared.displayName });
  await app.scrollTo(tick);
  await tick.uncheck();
  await app.look('tasks-pool');
  await button(app, 'Add').click();
  await expect(app.front.locator('name-tags')).toContainText('Astrid Nakamura');
  await button(app, 'Create task').click();
  await expect(toast(app, 'Task Created Successfully')).toBeVisible();
  await tab(app, 'By me').click();
  await expect(app.front.getByRole('region', { name: 'Due today' })).toContainText('Read the new travel policy');
  const owners = stored(app, 'Read the new travel policy').map(({ owner }) => owner.id);
  expect(owners.sort()).toEqual(
    pool
      .filter(one => one !== spared)
      .map(({ id }) => id)
      .sort(),
  );
});

test('a task for the whole team names everybody, keeps its photo without a connection, and is not left by mistake', async ({
  app,
}) => {
  const { world } = app.server;
  const title = 'Check that a<b holds';
  await app.signIn('manager');
  await openTab(app);
  await startTask(app, title);
  await button(app, 'Add employee').click();
  await button(app, 'Select all').click();
  await expect(button(app, 'Remove all')).toBeVisible();
  await button(app, 'Add').click();

  const buffer = await app.page.screenshot({ clip: { x: 0, y: 0, width: 40, height: 40 } });
  await button(app, 'Add').click();
  await expect(source(app, 'photos')).toBeVisible();
  await app.page.context().setOffline(true);
  await pickFiles(source(app, 'photos'), pngFile('room.png', buffer));
  await expect(app.front.locator('attachment-rows li')).toHaveCount(1);
  await app.page.context().setOffline(false);
  await button(app, 'Back').click();
  await answerAlert(app, 'Cancel');
  await button(app, 'Create task').click();
  await expect(toast(app, 'Task Created Successfully')).toBeVisible();
  const [body] = await app.bodies(taskPaths.submitTaskDetails);
  const team = world.teamOf(world.signIns.manager).map(({ id }) => id);
  expect(body).toMatchObject({ title, ownerIds: expect.arrayContaining(team), selectAllForTeam: true });

  await tab(app, 'By me').click();
  await openRow(app, title);
  await choose(app, 'Edit');
  await button(app, 'Save').click();
  await expect(app.front.locator('[id^=taskViewTitle_]')).toHaveText(title);
  expect(stored(app, title)).toHaveLength(team.length);
});

test('an approval holds, and one that is refused gives its button back', async ({ app }) => {
  app.needsBrowser();
  await app.signIn('manager');
  await openTab(app);
  await button(app, 'More for tasks').click();
  await expect(button(app, /^Approvals/)).toContainText('2');
  await app.look('tasks-actions');
  await button(app, /^Approvals/).click();
  await expect(row(app, 'Draft the release notes')).toBeVisible();
  await app.look('tasks-approvals');
  await button(app, 'Back').click();
  await button(app, 'Task history').click();
  await tab(app, 'Approvals').click();
  await row(app, 'Draft the release notes').getByRole('button', { name: 'Approve', exact: true }).click();
  await expect.poll(() => stored(app, 'Draft the release notes')[0].isApproved).toBe(true);
  await expect(tab(app, 'Approvals')).toContainText('1');
  const held = row(app, 'Interview five new customers').getByRole('button', { name: 'Approve', exact: true });
  await held.click();
  await expect(toast(app, 'This task still has open sub-tasks')).toBeVisible();
  await expect(held).toBeVisible();
  await app.look('tasks-menu');

  await tab(app, 'By me').click();
  await button(app, 'View all').click();
  await app.page.locator('#taskHistoryClickBtn').click();
  await app.page.locator('ion-alert').getByRole('checkbox', { name: 'In progress' }).click();
  await answerAlert(app, 'Apply');
  await expect(app.front.locator('task-list li')).toHaveText([/Prepare the customer day/]);

  // The list is read again behind the filter that is chosen meanwhile.
  await app.fault({ path: `/epms${taskPaths.historyTaskAssignedToMe}`, delay: 2000, times: 1 });
  const answer = app.page.waitForResponse(new RegExp(taskPaths.historyTaskAssignedToMe));
  await back(app);
  await button(app, 'Filter tasks').click();
  await app.page.locator('ion-alert').getByRole('checkbox', { name: 'In progress' }).click();
  await answerAlert(app, 'Apply');
  await answer;
  await app.page.waitForTimeout(300);
  await expect(app.front.locator('task-list li')).toHaveText([/Prepare the customer day/]);
});

test('a message stays that is sent while the conversation is still being read', async ({ app }) => {
  await app.signIn();
  await openTab(app);
  await openRow(app, 'Prepare the customer day');
  const before = JSON.stringify({ Monday: [{ employeeId: 1, displayName: 'Maren Oduya', comments: 'Is it booked?' }] });
  await app.fault({ path: `/epms${taskPaths.getAllConversations.split(':')[0]}`, delay: 1500, times: 1, body: before });
  await button(app, 'Conversation').click();
  await app.front.getByRole('textbox').fill('The room is booked');
  await button(app, 'Send').click();
  const own = app.front.locator('li.own').last();
  await expect(own).toContainText('The room is booked');
  await app.page.waitForTimeout(2000);
  await expect(own).toContainText('The room is booked');
});

test('a message, a completion and a rating show on their task, although the answers got lost', async ({ app }) => {
  app.needsBrowser();
  const title = 'Prepare the customer day';
  await app.signIn();
  await app.openTodo('TASK_ASSIGNED', title);
  await button(app, 'Conversation').click();
  await typeInto(app.front.getByRole('textbox'), 'The room is booked');
  await app.endInBackground();
  await app.openTodo('TASK_ASSIGNED', title);
  await button(app, 'Conversation').click();
  await expect(app.front.getByRole('textbox')).toHaveValue('The room is booked');
  await loseAnswer(app, taskPaths.postNewConversation);
  await button(app, 'Send').click();
  await expect(app.front.locator('li.own').last()).toContainText('The room is booked');

  await back(app);
  await app.front.getByRole('switch').click();
  await app.page.locator('task-completion textarea').fill('All set');
  await loseAnswer(app, taskPaths.taskComplete);
  await button(app, 'Complete task').click();
  await expect(toast(app, 'may have been saved already').last()).toBeVisible();
  await button(app, 'Close').click();
  await expect(app.front.locator('[id^=taskViewRemarks_]')).toHaveText('All set');
  await back(app);
  await expect(app.page.locator('task-card').first()).toBeVisible();
  await expect(app.page.locator('task-card', { hasText: title })).toHaveCount(0);

  await app.become('manager');
  await openTab(app);
  await tab(app, 'By me').click();
  await openRow(app, title);
  await loseAnswer(app, taskPaths.rateTask);
  await app.front.locator('#starBar_3').click();
  await expect(app.front.locator('[id^=taskRateStarMoreThanZero_]')).toBeVisible();
});

test('a task is edited, cloned with its file and deleted', async ({ app }) => {
  await app.signIn('manager');
  await openTab(app);
  await tab(app, 'By me').click();
  await app.front.getByRole('region', { name: 'Upcoming' }).getByRole('button', { name: 'View all' }).click();
  await expect(app.front.getByRole('heading', { name: 'All tasks' })).toBeVisible();
  await openRow(app, 'Prepare the customer day');
  await expect(picture(app).locator('img')).toBeVisible();
  await choose(app, 'Edit');
  await app.page.locator('textarea[id^=editTaskTitleTxt_]').fill('Host the customer day');
  await button(app, 'Choose assignee').click();
  await button(app, /Kofi Mensah/).click();
  await app.look('tasks-edit');
  await button(app, 'Save').click();
  await expect(app.front.locator('[id^=taskViewName_]')).toHaveText('Kofi Mensah');
  await expect(picture(app)).toHaveText('KM');
  expect(app.todosOf('employee').filter(({ taskName }) => String(taskName).includes('customer day'))).toEqual([]);

  await choose(app, 'Clone');
  await app.front.getByRole('checkbox', { name: 'Assign to me' }).check();
  await button(app, 'Create task').click();
  await expect(app.front.getByRole('heading', { name: 'All tasks' })).toBeVisible();
  expect(stored(app, 'Host the customer day').map(({ files }) => files.length)).toEqual([1, 1]);

  await openRow(app, 'Prepare the customer day');
  await choose(app, 'Delete');
  await answerAlert(app, 'Delete');
  await expect(app.front.getByRole('heading', { name: 'All tasks' })).toBeVisible();
  await expect(row(app, 'Prepare the customer day')).toBeHidden();
  expect(stored(app, 'Host the customer day')).toHaveLength(1);
});

test('a task takes what is changed elsewhere while its form is open, and its viewers stay as others have left them', async ({
  app,
}) => {
  const { world } = app.server;
  const [task] = stored(app, 'Prepare the customer day');
  const viewer = (id: number, name: string) => ({ id, person: world.who(name), addedBy: task.creator });
  task.viewers = [viewer(801, 'Arjun Mehta'), viewer(802, 'Kofi Mensah')];
  await app.signIn('manager');
  await openTab(app);
  await tab(app, 'By me').click();
  await openRow(app, task.title);
  await choose(app, 'Edit');
  await typeInto(app.page.locator('textarea[id^=editTaskDescriptionTxt_]'), 'Two rooms.');
  task.title = 'Host the customer day';
  await button(app, 'Save').click();
  await expect(app.front.locator('[id^=taskViewDescription_]')).toHaveText('Two rooms.');
  expect(task).toMatchObject({ title: 'Host the customer day', description: 'Two rooms.' });

  // The page is slow, and still shows the task as it was.
  task.description = 'Three rooms.';
  await app.fault({ path: `/epms${taskPaths.getTaskData.split(':')[0]}`, delay: 1000, times: 1 });
  await choose(app, 'Edit');
  const title = app.page.locator('textarea[id^=editTaskTitleTxt_]');
  await typeInto(title, ' in May', { at: 'end' });
  await expect(app.page.locator('textarea[id^=editTaskDescriptionTxt_]')).toHaveValue('Three rooms.');
  await button(app, 'Save').click();
  await expect(app.front.locator('[id^=taskViewTitle_]')).toHaveText('Host the customer day in May');
  expect(task.description).toBe('Three rooms.');

  task.viewers = [viewer(802, 'Kofi Mensah')];
  await button(app, 'Add viewers').click();
  await app.front.getByRole('checkbox', { name: 'Aiko Morita' }).check();
  await button(app, 'Add').click();
  await expect(app.front.locator('task-viewers')).toContainText('Aiko Morita');
  await app.look('task-viewers');
  expect(task.viewers.map(({ person }) => person.displayName)).toEqual(['Kofi Mensah', 'Aiko Morita']);
});

test('a task without a photo or a form of its own has those of its row and of the company', async ({ app }) => {
  const person = { ownerId: 2, displayName: 'Jonas Felber', imageUrl: null };
  const data = { id: 1, title: 'Plan', ...person, dueDate: '05-03-2031', canEditTask: true };
  await app.fault({ path: `/epms${taskPaths.getTaskData.split(':')[0]}`, body: JSON.stringify({ success: true, data }) });
  await app.signIn('manager');
  await openTab(app);
  await tab(app, 'By me').click();
  await openRow(app, 'Prepare the customer day');
  await expect(picture(app).locator('img')).toBeVisible();
  await choose(app, 'Edit');
  await expect(app.front.getByLabel('Title')).toHaveValue('Plan');
});

test('a sub-task begins with what only this company asks for', async ({ app }) => {
  const fieldList = [
    { fieldName: 'title', fieldType: 'textarea', isMandatory: true },
    { fieldName: 'costCentre', fieldType: 'text', title: 'Cost centre', isMandatory: true },
    { fieldName: 'ownerId', fieldType: 'text' },
  ];
  const data = { id: 1, title: 'Plan', ownerId: 2, displayName: 'Jonas Felber', canAddSubTask: true, costCentre: 'R&amp;D' };
  await app.fault({ path: `/epms${taskPaths.initializeTaskData}`, body: JSON.stringify({ fieldList }) });
  await app.fault({ path: `/epms${taskPaths.getTaskData.split(':')[0]}`, body: JSON.stringify({ success: true, data }) });
  await app.signIn('manager');
  await openTab(app);
  await app.look('tasks');
  await tab(app, 'By me').click();
  await openRow(app, 'Check the contrast');
  await button(app, 'Create sub-task').click();
  await expect(app.front.getByLabel('Cost centre')).toHaveValue('R&D');
  await button(app, 'Create task').click();
  await expect.poll(() => app.bodies(taskPaths.submitTaskDetails)).toMatchObject([{ title: 'Plan', costCentre: 'R&D' }]);
});

test('a failed figure is told, "null" is a message, and a second tap on the tab leads to its top', async ({ app }) => {
  await app.signIn();
  await app.fault({ path: `/epms${taskPaths.taskToMe}`, status: 500, times: 1 });
  await openTab(app);
  await expect(app.page.locator('ion-toast.toast-error')).toBeVisible();
  await app.page.setViewportSize({ width: 390, height: 500 });
  const list = app.front.locator('ion-content .inner-scroll').first();
  await list.evaluate(element => (element.scrollTop = 300));
  await app.page.locator('#tasksTab').click();
  await expect.poll(() => list.evaluate(element => element.scrollTop)).toBe(0);

  await openRow(app, 'Prepare the customer day');
  await button(app, 'Conversation').click();
  await app.front.getByRole('textbox').fill('null');
  await button(app, 'Send').click();
  await expect(app.front.locator('li.own').last()).toContainText('null');
});

test('notifications can do without ids and titles', async ({ app }) => {
  const activity = { displayName: 'Maren Oduya', type: 'COMPLETED', createdOn: '3 March', isRead: 0 };
  const activityList = [7, { title: 'x' }, 'Plan &lt;B'].map((reference, activityId) => ({
    ...activity,
    activityId,
    reference,
  }));
  await app.fault({ path: `/epms${taskPaths.getTaskNotifications}`, body: JSON.stringify({ activityList }) });
  await app.signIn();
  await openTab(app);
  await button(app, /^Notifications/).click();
  await expect(app.front.locator('li button:disabled')).toContainText(['“Task”', '“Task”', '“Plan <B”']);
  await app.look('tasks-notifications-bare');
});

test('a list that fails leaves the others, and a viewer only looks', async ({ app }) => {
  await app.signIn();
  await app.fault({ path: `/epms${taskPaths.assignToMe}`, status: 500 });
  await app.page.locator('#tasksTab').click();
  await expect(app.front.locator('list-state [role=alert]')).toBeVisible();
  await app.look('tasks-failed');
  await tab(app, 'Approvals').click();
  await expect(row(app, 'Write the invitation')).toBeVisible();
  await button(app, 'More for tasks').click();
  await button(app, /^Tasks I follow/).click();
  await expect(app.front.locator('task-figures .large')).toHaveText(['2', '1', '1']);
  await app.look('tasks-view-only');
  await openRow(app, 'Check the contrast');
  await expect(app.front.locator('[id^=taskViewCreatedDate_]')).toBeVisible();
  await expect(app.front.locator('attachment-field, [role=switch]')).toHaveCount(0);
});

test('a sub-task goes to somebody from the directory with a document, and gets another one later', async ({ app }) => {
  async function attach(name: string) {
    await button(app, 'Add').click();
    await pickFiles(source(app, 'documents'), pdfFile(name, Buffer.from(name)));
    await expect(app.front.getByText(name)).toBeVisible();
    await expect(app.page.locator('ion-action-sheet')).toBeHidden();
  }

  await app.signIn();
  await app.openTodo('TASK_ASSIGNED', 'Prepare the customer day');
  await button(app, 'Create sub-task').click();
  await app.page.locator('#taskTitle').fill('Print the agenda');
  await button(app, 'Add employee').click();
  await app.front.getByRole('checkbox', { name: 'Aiko Morita' }).check();
  await button(app, 'Add').click();
  await attach('Agenda.pdf');
  await button(app, 'Create task').click();
  await expect(app.front.locator('[id^=taskViewSubtaskCount_]')).toHaveText('3');
  await button(app, /^Sub-tasks/).click();
  await openRow(app, 'Print the agenda');
  await attach('Agenda.docx');

  const made = stored(app, 'Print the agenda').map(({ owner, files }) => [
    owner.displayName,
    files.map(({ file }) => file.docName),
  ]);
  expect(made).toEqual([['Aiko Morita', ['Agenda.pdf', 'Agenda.docx']]]);
});

test('an approval in the tab is counted at once, and shows in the whole list', async ({ app }) => {
  await app.signIn();
  await openTab(app);
  await tab(app, 'Approvals').click();
  await button(app, 'Approve').click();
  await expect(app.front.locator('task-figures .large').last()).toHaveText('0');
  await button(app, 'View all').click();
  await expect(app.page.locator('task-view-all li')).toContainText('Approved');
});

test('a photo waits for the saving, also through a lost connection, and a file is downloaded', async ({ app }) => {
  const title = 'Prepare the customer day';
  await app.signIn('manager');
  await openTab(app);
  await tab(app, 'By me').click();
  await openRow(app, title);
  await choose(app, 'Edit');
  await app.page.locator('#taskeditAttachmentClick').click();
  const buffer = await app.page.screenshot({ clip: { x: 0, y: 0, width: 40, height: 40 } });
  await pickFiles(source(app, 'photos'), pngFile('room.png', buffer));
  await expect(app.front.locator('attachment-rows li')).toHaveCount(2);
  expect(stored(app, title)[0].files).toHaveLength(1);

  await app.page.context().setOffline(true);
  await button(app, 'Save').click();
  await expect(app.page.locator('ion-toast')).toBeVisible();
  await app.page.context().setOffline(false);
  await button(app, 'Save').click();
  await expect.poll(() => stored(app, title)[0].files.length).toBe(2);

  const download = app.page.waitForEvent('download');
  await app.page.locator('[id^=taskViewDownloadFileConfrim_]').first().click();
  await app.page.locator('ion-alert button').last().click();
  expect((await download).suggestedFilename()).toMatch(/^Draft.agenda\.pdf$/);
});

test('where the company says so, a task for oneself is given by the supervisor; everybody can follow it', async ({ app }) => {
  const { world } = app.server;
  const config = { taskAccessSet: ['GLOBAL'], addSupAsAssignee: true, taskViewerType: 'ADD_VIEWER_MANUALLY' };
  await app.fault({ path: `/epms${taskPaths.getTaskConfig}`, body: JSON.stringify(config) });
  await app.signIn();
  await openTab(app);
  await startTask(app, 'Tidy the style guide');
  await app.front.getByRole('checkbox', { name: 'Assign to me' }).check();
  await expect(app.page.locator('[id^=createTaskNameNotEditableTxt_]')).toHaveValue(world.signIns.manager.displayName);
  await button(app, 'Add viewers').click();
  await app.front.getByRole('checkbox', { name: 'Select all' }).click();
  await button(app, 'Add').click();
  await button(app, 'Create task').click();
  await expect(toast(app, 'Task Created Successfully')).toBeVisible();
  expect(stored(app, 'Tidy the style guide')[0].viewers).toHaveLength(world.people.length);
});
