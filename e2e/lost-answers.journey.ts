import { applicationOf } from '../sample-server/jobs/jobs.state';
import { apply } from '../sample-server/jobs/jobs.steps';
import { sendBackToOwner } from '../sample-server/goals/steps';
import { Conversation } from '../sample-server/hub/comments.state';
import { hub } from '../sample-server/hub/hub.state';
import { keyOf } from '../sample-server/shared/career/career.state';
import { askColleagues } from '../sample-server/reviews/kpi-feedback';
import { tasksWhere } from '../sample-server/tasks/tasks.state';
import { checkInPaths } from '../src/app/features/check-ins/check-in.paths';
import { goalSettingPaths } from '../src/app/features/goals/goal-setting.paths';
import { kudosPaths } from '../src/app/core/clients/kudos.paths';
import { hubPaths } from '../src/app/core/clients/hub.paths';
import { announcementPaths } from '../src/app/features/announcements/announcement.paths';
import { logPaths } from '../src/app/features/coaching/logs/logs.paths';
import { commentsPaths } from '../src/app/features/hub/comments/comments.paths';
import { jobPaths } from '../src/app/features/jobs/jobs.paths';
import { missionPaths } from '../src/app/features/missions/mission.paths';
import { performancePaths } from '../src/app/features/reviews/performance.paths';
import { surveyPaths } from '../src/app/features/surveys/survey.paths';
import { taskPaths } from '../src/app/features/tasks/task.paths';
import { expect, test, type TestApp } from './app';
import { pdfFile, pickFiles, source } from './support/files';
import { decide, sheetOf } from './support/goal-sheets';
import { thank } from './support/kudos';
import { answerTheLeast, openOwn, question, rate } from './support/check-ins';
import { createKpi } from './support/kpi-form';
import { allJobs, open, openJobs, openOnes, rename } from './support/jobs';
import { field, openBoard, openMission } from './support/missions';
import { handovers, ideas, kpiOf, openReviewOf, reviewOf } from './support/reviews';
import { answerAlert, box, button, careerPath, create, loseAnswer, tab, toast } from './support/steps';

interface Case {
  path: string;
  /** Ends with the tap that sends. */
  send(app: TestApp): Promise<unknown>;
  /** What is true by then, on the page and on the server. */
  shows(app: TestApp): Promise<unknown>;
}

const customerDay = 'Prepare the customer day';

async function openTask(app: TestApp) {
  await app.page.locator('#tasksTab').click();
  await tab(app, 'By me').click();
  await app.front.locator('task-list li', { hasText: customerDay }).locator('.row').click();
  await expect(button(app, 'Task options')).toBeVisible();
}

const announcement = (app: TestApp, ...comments: string[]) => {
  const { world } = app.server;
  const jonas = world.who('Jonas Felber');
  const thread = hub(world).tell([jonas], {
    type: 'ANNOUNCEMENT_NOTIFICATION',
    reference: { contentData: { text: 'We move on Friday' } },
    actionList: ['COMMENT'],
    canComment: true,
    isRemovable: true,
  });
  new Conversation(hub(world), world, thread).add(
    ...comments.map(comment => ({ author: jonas, comment, commentedOn: world.now() })),
  );
  return thread;
};
const moving = (app: TestApp) => app.page.locator('thread-card article', { hasText: 'We move on Friday' });

const openOwnJob = async (app: TestApp, status: string, title: string) => {
  await openJobs(app, 'manager');
  await tab(app, 'My posted jobs').click();
  await tab(app, status).click();
  await open(app, title);
};

const cases: Record<string, Case> = {
  'goals are submitted': {
    path: goalSettingPaths.submit,
    async send(app) {
      const { world } = app.server;
      const sheet = sheetOf(app, 'Tomasz Wilk');
      for (const kpi of sheet.kpis) kpi.decision = undefined;
      sendBackToOwner(world, sheet, world.who('Maren Oduya'), 'Once more');
      await app.signIn('tomasz.wilk');
      await app.openTodo('UPDATE_REJECTED_SCORECARD');
      await button(app, 'Next').click();
      await button(app, 'Submit scorecard').click();
      await app.page.locator('confirm-submit').getByRole('button', { name: 'Send' }).click();
    },
    async shows(app) {
      await expect(toast(app, 'have been sent')).toBeVisible();
      await expect(app.page.locator('page-home')).toBeVisible();
      expect(sheetOf(app, 'Tomasz Wilk').stage).toBe('submitted');
    },
  },
  'goals are approved': {
    path: goalSettingPaths.approve,
    async send(app) {
      for (const kpi of sheetOf(app, 'Tomasz Wilk').kpis) kpi.decision = undefined;
      await app.signIn('manager');
      await app.openTodo('APPROVE_SCORECARD');
      await app.front.locator('subordinate-list').getByRole('button', { name: 'Tomasz Wilk' }).click();
      await button(app, 'Next').click();
      await decide(app, 'Approve all', 'Good plan');
    },
    shows: app => expect(toast(app, 'You have approved the goals of Tomasz Wilk.')).toBeVisible(),
  },
  'a KPI is created': {
    path: goalSettingPaths.createKpi,
    async send(app) {
      await app.signIn();
      await app.openTodo('UPDATE_SCORECARD');
      await createKpi(app, { name: 'Prototypes tested', weightage: 60, target: 18 });
    },
    async shows(app) {
      await expect(app.front.locator('own-kpis li')).toHaveCount(1);
      expect(sheetOf(app, 'Jonas Felber').kpis).toHaveLength(1);
    },
  },
  'a check-in is sent': {
    path: `${checkInPaths.submit}*`,
    async send(app) {
      await app.signIn();
      await openOwn(app);
      await answerTheLeast(app, 'The launch went smoothly.');
      await rate(app, 'Rate your progress', 4);
      await rate(app, 'How useful', 3);
      await button(app, 'Send check-in').click();
    },
    shows: app => expect(toast(app, 'Your check-in has been sent')).toBeVisible(),
  },
  'a check-in is accepted': {
    path: `${checkInPaths.review}*`,
    async send(app) {
      await app.signIn('manager');
      await app.openTodo('CHECKINS_REVIEW', 'Your team rates itself 4');
      await expect(app.front.locator('person-row')).toHaveCount(3);
      await app.front.getByRole('button', { name: 'Tomasz Wilk' }).click();
      await question(app, 'Your comment').fill('Noted');
      await button(app, 'Accept').click();
    },
    shows: app => expect(app.front.locator('person-row .name')).toHaveText(['Priya Raman', 'Aiko Morita']),
  },
  'an application is withdrawn': {
    path: careerPath('withdrawConfirmation'),
    async send(app) {
      const { world } = app.server;
      apply(world, world.who('Jonas Felber'), rename(openOnes(app)[0], 'Harbour designer'));
      await openJobs(app, 'employee');
      await tab(app, 'Applied').click();
      await open(app, 'Harbour designer');
      await button(app, 'Withdraw').click();
      await answerAlert(app, 'Confirm');
    },
    shows: app => expect(toast(app, 'Withdrawn')).toBeVisible(),
  },
  'a job is posted once, and its owner hears of it': {
    path: careerPath('postingJob'),
    async send(app) {
      await openJobs(app, 'manager');
      await tab(app, 'My posted jobs').click();
      await button(app, 'Create job').click();
      await app.front.locator('#jobDescription').fill('Ships, by day and by night.');
      await app.front.locator('#jobTitle').fill('Harbour pilot');
      await app.front.locator('#companyName').fill('Harbour');
      await app.front.getByLabel('Job type').selectOption('Gig');
      await app.front.locator('#location').fill('Oslo');
      await button(app, 'Post').click();
    },
    async shows(app) {
      await answerAlert(app, 'Okay', 'Job Posted');
      expect(allJobs(app).filter(({ jobTitle }) => jobTitle === 'Harbour pilot')).toMatchObject([{ status: 'Active' }]);
      await expect
        .poll(() => app.server.world.mails.map(({ subject }) => subject))
        .toContainEqual(expect.stringMatching('pilot'));
    },
  },
  'a draft of a job is deleted': {
    path: careerPath('deleteDraftJob'),
    async send(app) {
      await openOwnJob(app, 'Saved', 'UX Writer');
      await button(app, 'Delete').click();
      await answerAlert(app, 'Yes');
    },
    shows: app => expect(toast(app, 'Deleted Successfully.')).toBeVisible(),
  },
  'a posted job is taken down': {
    path: jobPaths.jobStatus,
    async send(app) {
      const { world } = app.server;
      rename(
        allJobs(app).find(({ status, userID }) => status === 'Active' && userID === keyOf(world.who('Maren Oduya')))!,
        'Deckhand',
      );
      await openOwnJob(app, 'Active', 'Deckhand');
      await button(app, /Applicants/).click();
      await button(app, 'Deactivate').click();
    },
    shows: app => expect(toast(app, 'updated successfully')).toBeVisible(),
  },
  'somebody is put forward for a job, and hears of it': {
    path: careerPath('inviteOrApplyUsers'),
    async send(app) {
      rename(openOnes(app)[0], 'Harbour designer');
      await openJobs(app, 'hr');
      await tab(app, 'All posted').click();
      await open(app, 'Harbour designer');
      await box(app, 'Jonas Felber').check();
      await button(app, 'Apply').click();
      await answerAlert(app, 'Yes');
    },
    async shows(app) {
      const { world } = app.server;
      const jonas = world.who('Jonas Felber');
      await expect(toast(app, 'The application has been sent')).toBeVisible();
      expect(
        applicationOf(
          allJobs(app).find(({ jobTitle }) => jobTitle === 'Harbour designer')!,
          keyOf(jonas),
        ),
      ).toBeDefined();
      await expect
        .poll(() =>
          hub(world)
            .threadsOf(jonas)
            .filter(
              ({ type, description }) => type === 'CAREER_MATCHMAKER_APPLIED_INFO' && description?.includes('Harbour designer'),
            ),
        )
        .toHaveLength(1);
    },
  },
  'a task is deleted': {
    path: taskPaths.deleteTask,
    async send(app) {
      await app.signIn('manager');
      await openTask(app);
      await button(app, 'Task options').click();
      await app.page.locator('ion-popover').getByRole('button', { name: 'Delete' }).click();
      await answerAlert(app, 'Delete');
    },
    async shows(app) {
      await expect(button(app, 'Task options')).toHaveCount(0);
      expect(tasksWhere(app.server.world, ({ title }) => title === customerDay)).toEqual([]);
    },
  },
  'a comment is deleted': {
    path: commentsPaths.deleteComment,
    async send(app) {
      const thread = announcement(app, 'At last');
      await app.signIn();
      await app.page.locator(`#commentBttn_${thread}`).click();
      await app.page.getByLabel('Write a comment').fill('Half a thought');
      await app.page.locator('#deleteCommentButton').click();
    },
    async shows(app) {
      await expect(app.page.getByText('The comment has been deleted')).toBeVisible();
      await expect(app.page.locator('#commentsMsg_0')).toHaveCount(0);
      await expect(app.page.getByLabel('Write a comment')).toHaveValue('Half a thought');
    },
  },
  'a card is deleted': {
    path: hubPaths.closeThread,
    async send(app) {
      announcement(app);
      await app.signIn();
      await moving(app).getByRole('button', { name: 'More about this card' }).click();
      await app.page.locator('card-menu').getByRole('button', { name: 'Delete' }).click();
      await answerAlert(app, 'Delete');
    },
    shows: app => expect(moving(app)).toHaveCount(0),
  },
  'kudos are given': {
    path: kudosPaths.post,
    async send(app) {
      await app.signIn('manager');
      await thank(app, 'Jonas Felber');
      await app.front.getByLabel('Message').fill('Two languages\nin a month!');
      await button(app, 'Post').click();
    },
    shows: app => expect(toast(app, 'Your kudos have been posted')).toBeVisible(),
  },
  'a call is logged': {
    path: logPaths.call,
    async send(app) {
      await app.signIn();
      await create(app, 'Log a call');
      await field(app, 'Contact').fill('Viktor Hahn & Sons');
      await field(app, 'Phone number').fill('030 555-0121');
      await field(app, 'Purpose of the call').selectOption('Offer');
      await button(app, 'Send').click();
    },
    shows: app => expect(app.front.locator('thread-card', { hasText: 'Viktor Hahn & Sons' })).toHaveCount(1),
  },
  'an announcement is made': {
    path: announcementPaths.post,
    async send(app) {
      await app.signIn('hr');
      await create(app, 'Make an announcement');
      await field(app, 'Title').fill('Lunch & cake');
      await field(app, 'Video link').fill('https://youtu.be/M7lc1UVf-VE');
      await button(app, 'Post').click();
      await button(app, 'Select all').click();
      await button(app, 'Announce now').click();
    },
    shows: app => expect(app.front.locator('thread-card', { hasText: 'Lunch & cake' })).toHaveCount(1),
  },
  'a comment is written': {
    path: commentsPaths.postComment,
    async send(app) {
      const thread = announcement(app, 'At last');
      await app.signIn();
      await app.page.locator(`#commentBttn_${thread}`).click();
      await app.page.getByLabel('Write a comment').fill('At last');
      await app.page.locator('#commentsSendIcon').click();
    },
    async shows(app) {
      await expect(app.page.getByLabel('Write a comment')).toHaveValue('');
      await expect(app.page.locator('[id^=commentsMsg_]')).toHaveText(['At last', 'At last']);
    },
  },
  'a word is said in a mission': {
    path: missionPaths.comment,
    async send(app) {
      await app.signIn('manager');
      await openMission(app);
      await tab(app, 'Discussion').click();
      await app.front.getByRole('textbox').fill('Who has the keys?');
      await button(app, 'Send').click();
    },
    async shows(app) {
      await expect(app.front.getByRole('textbox')).toHaveValue('');
      await expect(app.front.getByText('Who has the keys?')).toHaveCount(1);
    },
  },
  'a mission is published': {
    path: missionPaths.publish,
    async send(app) {
      await app.signIn('employee');
      await openBoard(app);
      await button(app, 'Create mission').click();
      await field(app, 'Mission name').fill('Cycle to work');
      await field(app, 'What it is about').fill('A dry place for every bicycle.');
      await button(app, 'Next').click();
      await button(app, 'Choose owners').click();
      await app.front.getByRole('checkbox', { name: 'Wei Zhang' }).check();
      await button(app, 'Add').click();
      await button(app, 'Publish').click();
    },
    async shows(app) {
      await answerAlert(app, 'OK');
      await expect(app.front.locator('button.card', { hasText: 'Cycle to work' })).toHaveCount(1);
    },
  },
  'a queue of reviews is sent on': {
    path: performancePaths.bulkSubmission,
    async send(app) {
      await app.signIn('hr');
      await openReviewOf(app, 'HR_VERIFY_SCORECARD_REVIEW', 'Arjun Mehta');
      await button(app, 'Send to next level').click();
      await box(app, 'Select all').check();
      await button(app, /^Send/).click();
    },
    shows: app => expect(toast(app, 'The reviews have been sent on.')).toBeVisible(),
  },
  'a colleague is heard on a KPI': {
    path: performancePaths.saveKpiFeedback,
    async send(app) {
      const { world } = app.server;
      const review = reviewOf(app, 'Priya Raman');
      const [maren, kofi] = [world.who('Maren Oduya'), world.who('Kofi Mensah')];
      askColleagues(world, review, maren, [kpiOf(review, ideas), kpiOf(review, handovers)], [kofi]);
      await app.signIn(kofi.username);
      await app.openTodo('KPI_REVIEW_FEEDBACK');
      await app.front.locator('subordinate-list').getByRole('button', { name: 'Priya Raman' }).click();
      await button(app, new RegExp(ideas)).click();
      await app.front.locator('#starBar_3').click();
      await button(app, 'Send').click();
    },
    async shows(app) {
      await expect(toast(app, 'Your feedback has been sent.')).toBeVisible();
      await expect(app.front.locator('kpi-list li')).toHaveText([new RegExp(handovers)]);
    },
  },
  'a poll is answered': {
    path: surveyPaths.submit,
    async send(app) {
      await app.signIn();
      await app.openTodo('POLL_FEEDBACK');
      await app.front.getByRole('radio', { name: 'On the boat' }).check();
      await button(app, 'Send').click();
      await answerAlert(app, 'Send');
    },
    shows: app => expect(app.page.locator('task-card[data-type="POLL_FEEDBACK"]')).toHaveCount(0),
  },
  'the stages of a mission are planned': {
    path: missionPaths.createStages,
    async send(app) {
      await app.signIn('manager');
      await openMission(app, 'Spring release party');
      await tab(app, 'Stages').click();
      await app.front.locator('stage-list').getByRole('button', { name: 'Create stages' }).click();
      await field(app, 'Stage name').fill('Find a boat');
      await field(app, 'Description').fill('For thirty people.');
      await button(app, 'Add stage').click();
      await button(app, 'Save').click();
    },
    shows: app => expect(app.front.locator('stage-list .title')).toHaveText(['Find a boat']),
  },
};

for (const [what, { path, send, shows }] of Object.entries(cases))
  test(`${what}, although the answer got lost`, async ({ app }) => {
    app.needsBrowser();
    await loseAnswer(app, path);
    await send(app);
    await shows(app);
    await expect(toast(app, 'may have been saved already')).toHaveCount(0);
  });

test('a file of a task comes and goes, although the answers got lost', async ({ app }) => {
  app.needsBrowser();
  const files = app.front.locator('attachment-rows li');
  await app.signIn('manager');
  await openTask(app);
  const before = await files.count();
  await loseAnswer(app, taskPaths.sendAttachedFiles);
  await button(app, 'Add').click();
  await pickFiles(source(app, 'documents'), pdfFile('rooms.pdf'));
  await expect(files).toHaveCount(before + 1);
  await loseAnswer(app, taskPaths.removeAttachment);
  await files
    .filter({ hasText: 'rooms' })
    .getByRole('button', { name: /Remove/ })
    .click();
  await answerAlert(app, 'Remove');
  await expect(files).toHaveCount(before);
});

const conversations: Record<string, { read: string; write: string; open(app: TestApp): Promise<unknown> }> = {
  'a comment': {
    read: commentsPaths.getAllComments,
    write: commentsPaths.postComment,
    async open(app) {
      const thread = announcement(app, 'Who comes?');
      await app.signIn();
      await app.page.locator(`#commentBttn_${thread}`).click();
      await expect(app.page.locator('#commentsMsg_0')).toHaveText('Who comes?');
    },
  },
  'a message on a task': {
    read: taskPaths.getAllConversations,
    write: taskPaths.postNewConversation,
    async open(app) {
      await app.signIn('manager');
      await openTask(app);
      await button(app, 'Conversation').click();
      await expect(app.front.locator('li').first()).toBeVisible();
    },
  },
  'a word in a mission': {
    read: missionPaths.discussions,
    write: missionPaths.comment,
    async open(app) {
      await app.signIn('manager');
      await openMission(app);
      await tab(app, 'Discussion').click();
      await expect(app.front.locator('mission-discussion li').first()).toBeVisible();
    },
  },
};

async function sayInVain(app: TestApp, path: string) {
  const field = app.front.getByRole('textbox');
  await app.page.route(`**${path.replace(/:\w+/g, '*')}`, route => route.abort('connectionreset'));
  await field.fill('Yes');
  await app.front.getByRole('button', { name: 'Send' }).click();
  await expect(toast(app, 'may have been saved already')).toBeVisible();
  await expect(field).toHaveValue('Yes');
}

for (const [what, { read, write, open }] of Object.entries(conversations))
  test(`${what} that never arrives is not taken for the same one just before`, async ({ app }) => {
    app.needsBrowser();
    await open(app);
    // The first one is there before the page has read of it.
    await app.fault({ path: `/epms${read.split(':')[0]}`, delay: 1500 });
    const field = app.front.getByRole('textbox');
    await field.fill('Yes');
    await app.front.getByRole('button', { name: 'Send' }).click();
    await expect(field).toHaveValue('');
    await sayInVain(app, write);
  });

test('a comment that never arrives is not taken for an old one that has moved up', async ({ app }) => {
  app.needsBrowser();
  const { world } = app.server;
  const thread = announcement(app, 'Yes', ...Array<string>(10).fill('No'));
  await app.signIn();
  await app.page.locator(`#commentBttn_${thread}`).click();
  await expect(app.page.locator('comments li')).toHaveCount(10);
  const conversation = new Conversation(hub(world), world, thread);
  conversation.remove(conversation.comments[0]);
  await sayInVain(app, commentsPaths.postComment);
});
