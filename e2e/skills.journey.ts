import { hub } from '../sample-server/hub/hub.state';
import { careerOf, preference, skillOf } from '../sample-server/shared/career/career.state';
import { invitationOf } from '../sample-server/skills/assessments.state';
import { careerPaths } from '../src/app/core/clients/profileinfo.paths';
import { skillPaths } from '../src/app/features/skills/skills.operations';
import { expect, test, type TestApp } from './app';
import { pdfFile, pickFiles } from './support/files';
import { button, careerPath, followLink, loseAnswer, toast, todosOfType } from './support/steps';

const skillCard = (app: TestApp, name: string) =>
  app.front.locator('own-skill, reviewed-skill').filter({ has: app.page.getByRole('heading', { name, exact: true }) });
const career = ({ server: { world } }: TestApp, username: string) => careerOf(world, world.byUsername(username)!);

const failOnce = (app: TestApp, operation: string) => app.fault({ path: careerPath(operation), status: 500, times: 1 });

const approvalFields = ['userID', 'tenantName', 'tenantType', 'tabName', 'employeeCode', 'skillsList'];
const fieldsOf = async (app: TestApp, operation: string) => Object.keys((await app.bodies(operation))[0] as object).sort();

async function pickSkill(app: TestApp, typed: string, name: string) {
  await button(app, 'Add skill').click();
  await app.page.locator('#skillName').fill(typed);
  await button(app, name).click();
}

async function giveReason(app: TestApp) {
  await app.page.locator('#reason').fill('Too high');
  await expect(button(app, 'Save')).toBeDisabled();
  await app.page.locator('#comment').fill('Let us talk about it');
  await app.look('skills-refer-back');
  await button(app, 'Save').click();
}

async function openExplore(app: TestApp) {
  await app.page.locator('#moreTab').click();
  await app.front.getByRole('button', { name: 'Explore your career' }).click();
}

test('skills go to the supervisor, come back decided, and go again', async ({ app }) => {
  const [ines, rafael] = ['ines.moreau', 'rafael.costa'];
  await followLink(app, '/my-skills', ines);
  await pickSkill(app, 'coach', 'Coaching');
  await app.front.getByRole('slider').fill('5');
  await app.front.getByLabel('Comment').fill('I coach two juniors');
  await app.look('skills-add');
  await app.fault({ path: careerPath('profileSkillsDuplication'), body: 'null', times: 1 });
  await button(app, 'Add').click();
  await expect(skillCard(app, 'Coaching')).toContainText('Expert');
  await button(app, 'Submit all for approval').click();
  await expect(toast(app, 'have been submitted')).toBeVisible();
  await expect(skillCard(app, 'Coaching')).toContainText('Pending');

  await app.become(rafael);
  await app.openTodo('CAREER_SKILLS_TODO', 'Ines Moreau');
  await app.front.getByRole('button', { name: /Ines Moreau/ }).click();
  await expect(skillCard(app, 'Coaching')).toContainText("Ines Moreau's Comment");
  await skillCard(app, 'Negotiation').getByRole('button', { name: 'Approve' }).click();
  // A decision that is taken back is none.
  await skillCard(app, 'Communication').getByRole('button', { name: 'Approve' }).click();
  await skillCard(app, 'Communication').getByRole('button', { name: 'Approve' }).click();
  await skillCard(app, 'Coaching').getByRole('button', { name: 'Change level' }).click();
  await app.front.getByRole('slider').fill('3');
  await app.look('skills-edit-level');
  await button(app, 'Save').click();
  await skillCard(app, 'Coaching').getByRole('button', { name: 'Send back' }).click();
  await giveReason(app);
  await expect(skillCard(app, 'Coaching')).toContainText('Too high');
  await app.look('skills-review');

  await failOnce(app, 'managerSubmitSkills');
  await button(app, 'Submit decisions').click();
  await expect(app.page.locator('.toast-error')).toBeVisible();
  expect(todosOfType(app, ines, 'CAREER_SKILLS_REFER_BACK')).toEqual([]);
  await button(app, 'Submit decisions').click();
  await expect(app.front.locator('reviewed-skill h2')).toHaveText(['Communication']);
  await button(app, 'Approve all').click();
  await expect(app.front).toContainText('No requests are waiting for you');
  await app.look('skills-no-requests');
  expect(todosOfType(app, rafael, 'CAREER_SKILLS_TODO')).toEqual([]);
  const { world } = app.server;
  const news = hub(world)
    .threadsOf(world.byUsername(ines)!)
    .filter(({ type }) => type === 'CAREER_SKILLS_INFO');
  expect(news.map(({ description }) => description).sort()).toEqual(['Communication', 'Negotiation']);

  await app.become(ines);
  await app.openTodo('CAREER_SKILLS_REFER_BACK');
  await skillCard(app, 'Coaching').getByRole('button', { name: 'Suggested Skill Level' }).click();
  await expect(app.page.locator('page-info-message')).toContainText('Intermediate');
  await app.look('skills-info');
  await button(app, 'Close').click();
  await button(app, 'Edit skills').click();
  await skillCard(app, 'Coaching').getByRole('slider').fill('3');
  await skillCard(app, 'Negotiation').getByRole('slider').fill('2');
  await app.fault({ path: skillPaths.resend.replace(':userKey', ''), status: 500, times: 1 });
  await button(app, 'Save').click();
  await expect(app.page.locator('.toast-error')).toBeVisible();
  await expect(skillCard(app, 'Negotiation'), 'nobody has approved that level').not.toContainText('Approved');
  await button(app, 'Edit skills').click();
  await button(app, 'Save').click();
  await expect(toast(app, 'have been saved')).toBeVisible();
  const both = { skillsList: expect.arrayContaining([{ text: 'Coaching' }, { text: 'Negotiation' }]) };
  expect(await app.bodies('sendUserRequestSkillBySkill')).toMatchObject([both]);
  expect(skillOf(career(app, ines), 'Coaching')).toMatchObject({ score: 3, userReviewStatus: 'Pending' });
  expect(todosOfType(app, ines, 'CAREER_SKILLS_REFER_BACK')).toEqual([]);
  expect(todosOfType(app, rafael, 'CAREER_SKILLS_TODO')).toHaveLength(1);
});

test('a level corrected after its submission is sent again, and skills stay when the answer brings none', async ({ app }) => {
  await followLink(app, '/my-skills', 'ines.moreau');
  await pickSkill(app, 'coach', 'Coaching');
  await button(app, 'Add').click();
  await button(app, 'Submit all for approval').click();
  await expect(skillCard(app, 'Coaching')).toContainText('Pending');
  Object.assign(skillOf(career(app, 'ines.moreau'), 'Coaching')!, { userReviewStatus: 'Approved', managerStatus: 'Approved' });

  const rate = async (level: string) => {
    await button(app, 'Edit skills').click();
    await skillCard(app, 'Coaching').getByRole('slider', { name: 'Coaching: Proficiency level' }).fill(level);
    await button(app, 'Save').click();
  };
  await rate('4');
  await expect
    .poll(() => skillOf(career(app, 'ines.moreau'), 'Coaching'))
    .toMatchObject({ score: 4, userReviewStatus: 'Pending' });

  await app.fault({ path: skillPaths.resend.replace(':userKey', ''), body: '{"success":true}', times: 1 });
  await rate('5');
  await expect(skillCard(app, 'Coaching')).toContainText('Expert');
  await expect(app.front.locator('own-skill')).toHaveCount(4);
});

test('evidence is attached, outlives a failed save, and reaches the supervisor', async ({ app }) => {
  const [role] = career(app, 'employee').currentRoleTitles;
  role.skills = role.skills!.filter(({ skill }) => skill !== 'Communication');
  await app.signIn();
  await app.openTodo('CAREER_SKILLS_REFER_BACK');
  const design = skillCard(app, 'Interaction design');
  await expect(design).toContainText('Sent back');
  await app.look('skills-mine');
  await button(app, 'Edit skills').click();
  await pickFiles(design.getByRole('button', { name: 'Attach File' }), pdfFile('Booking flow.pdf', Buffer.from('%PDF-1.4')));
  await expect(design).toContainText('Booking flow.pdf');
  await button(app, 'Remove User research').click();
  await app.look('skills-edit');

  await failOnce(app, 'getUsers');
  await button(app, 'Save').click();
  await expect(app.page.locator('.toast-error')).toBeVisible();
  expect(await app.bodies('updateResume')).toEqual([]);
  await button(app, 'Save').click();
  await expect(toast(app, 'have been deleted')).toBeVisible();
  expect(skillOf(career(app, 'employee'), 'User research')).toBeUndefined();
  expect(todosOfType(app, 'employee', 'CAREER_SKILLS_REFER_BACK'), 'nothing was sent yet').toHaveLength(1);
  const renewed = () => career(app, 'employee').currentRoleTitles[0];
  await expect.poll(renewed).not.toBe(role);
  expect(renewed().skills!.map(({ skill }) => skill)).toEqual(role.skills.map(({ skill }) => skill));

  await design.getByRole('button', { name: 'Submit for approval' }).click();
  await expect(toast(app, 'Submitted successfully')).toBeVisible();
  expect(await fieldsOf(app, 'submitForApproval')).toEqual([...approvalFields, 'primarySupervisor'].sort());
  expect(todosOfType(app, 'employee', 'CAREER_SKILLS_REFER_BACK')).toEqual([]);
  const waiting = todosOfType(app, 'manager', 'CAREER_SKILLS_TODO').map(({ description }) => description);
  expect(waiting.sort()).toEqual(['Aiko Morita', 'Jonas Felber', 'Kofi Mensah']);

  await app.become('manager');
  await failOnce(app, 'getManagerReviews');
  await app.openTodo('CAREER_SKILLS_TODO');
  await app.front.getByRole('tab', { name: 'Approved' }).click();
  await expect(app.front.getByRole('button', { name: /Jonas Felber/ })).toBeVisible();
  await app.front.getByRole('tab', { name: 'Pending' }).click();
  await button(app, 'Try again').click();
  await expect(app.front).toContainText('Requested on');
  await app.look('skills-requests');
  await app.front.getByRole('button', { name: /Jonas Felber/ }).click();
  await button(app, 'Booking flow.pdf').click();
  const download = app.page.waitForEvent('download');
  await app.page.locator('ion-alert').getByRole('button', { name: 'OK' }).click();
  expect((await download).suggestedFilename()).toBe('Booking flow.pdf');
  await failOnce(app, 'sendBackAllSkills');
  await button(app, 'Send back all').click();
  await giveReason(app);
  await expect(app.page.locator('.toast-error')).toBeVisible();
  await button(app, 'Send back all').click();
  await expect(app.page.locator('#comment')).toHaveValue('Let us talk about it');
  await button(app, 'Save').click();
  await expect(toast(app, 'Sent back all')).toBeVisible();
  expect(await fieldsOf(app, 'sendBackAllSkills')).toEqual([...approvalFields, 'tenantUniqueKey'].sort());
  expect(todosOfType(app, 'employee', 'CAREER_SKILLS_REFER_BACK')).toMatchObject([{ description: 'Interaction design' }]);

  await app.front.getByRole('tab', { name: 'Approved' }).click();
  await app.front.getByRole('button', { name: /Jonas Felber/ }).click();
  await expect(app.front).toContainText('The booking flow showed it.');
  await app.look('skills-approved');
});

test('decisions count when nothing comes back, and a second try tells the employee nothing new', async ({ app }) => {
  const { world } = app.server;
  skillOf(careerOf(world, world.who('Kofi Mensah')), 'Interaction design')!.text = 'Look &amp; feel';
  await app.signIn('manager');
  await app.openTodo('CAREER_SKILLS_TODO');
  await app.front.getByRole('button', { name: /Kofi Mensah/ }).click();
  await app.fault({ path: careerPath('approveAllSkills'), body: '' });
  for (let round = 0; round < 2; round++) {
    await button(app, 'Approve all').click();
    await expect(toast(app, 'Your decisions are saved')).toBeVisible();
    await expect(toast(app, 'Your decisions are saved')).toHaveCount(0);
  }
  await expect(app.front.locator('reviewed-skill h2')).toHaveText(['Prototyping', 'Look & feel']);
  const news = hub(world).threadsOf(world.who('Kofi Mensah'));
  expect(news.filter(({ type }) => type === 'CAREER_SKILLS_INFO')).toMatchObject([
    { description: 'Prototyping,Look &amp; feel' },
  ]);
  expect(await app.bodies('managerSubmitSkills')).toEqual([]);

  await app.fault({ path: careerPath('managerSubmitSkills'), body: '' });
  await skillCard(app, 'Prototyping').getByRole('button', { name: 'Approve' }).click();
  await button(app, 'Submit decisions').click();
  await expect(button(app, 'Submit decisions'), 'a second tap would tell the employee again').toBeDisabled();
});

test('a supervisor decides on skills as the employee has them by now', async ({ app }) => {
  const { world } = app.server;
  const [design, prototyping] = ['Interaction design', 'Prototyping'].map(name =>
    skillOf(careerOf(world, world.who('Kofi Mensah')), name)!,
  );
  await app.signIn('manager');
  await app.openTodo('CAREER_SKILLS_TODO');
  await app.front.getByRole('button', { name: /Kofi Mensah/ }).click();
  await expect.poll(async () => (await app.bodies('getManagerReviews')).length).toBe(3);
  await skillCard(app, design.text).getByRole('button', { name: 'Change level' }).click();
  await app.front.getByRole('slider').fill('5');
  await button(app, 'Save').click();
  await expect(skillCard(app, design.text)).toContainText('Expert');
  for (const name of [design.text, prototyping.text])
    await skillCard(app, name).getByRole('button', { name: 'Approve' }).click();

  prototyping.userComments = 'With the new tool';
  const changeLevel = () => (design.score = design.score === 3 ? 4 : 3);
  changeLevel();
  await failOnce(app, 'getManagerReviews');
  await button(app, 'Submit decisions').click();
  await expect(app.page.locator('.toast-error')).toBeVisible();
  expect(await app.bodies('managerSubmitSkills')).toEqual([]);
  await button(app, 'Submit decisions').click();
  await expect(app.front.locator('reviewed-skill h2'), 'nobody has seen that level').toHaveText([design.text]);
  await expect(skillCard(app, design.text), 'what was said of another level covers it no more').not.toContainText('Expert');
  const sent = { skillsList: [{ text: prototyping.text, userComments: 'With the new tool', managerReview: 'Approved' }] };
  expect(await app.bodies('managerSubmitSkills')).toMatchObject([sent]);

  changeLevel();
  const { score } = design;
  await button(app, 'Approve all').click();
  await expect(toast(app, 'have changed since you opened them')).toBeVisible();
  expect(design.userReviewStatus).toBe('Pending');
  await button(app, 'Approve all').click();
  await expect(app.front).toContainText(/Aiko Morita/);
  expect(design).toMatchObject({ score, userReviewStatus: 'Approved' });
});

test('whoever waits for a new level or a decision hears of it, although the answer to the first try got lost', async ({
  app,
}) => {
  app.needsBrowser();
  const { world } = app.server;
  const lost = app.page.getByText('may have been saved already');
  await followLink(app, '/my-skills', 'ines.moreau');
  await loseAnswer(app, careerPath('submitForApproval'));
  await button(app, 'Submit all for approval').click();
  await expect(toast(app, 'have been submitted')).toBeVisible();
  expect(todosOfType(app, 'rafael.costa', 'CAREER_SKILLS_TODO')).toHaveLength(1);
  await button(app, 'Edit skills').click();
  await skillCard(app, 'Negotiation').getByRole('slider').fill('5');
  await loseAnswer(app, careerPath('updateResume'));
  await button(app, 'Save').click();
  await expect.poll(() => app.bodies('sendUserRequestSkillBySkill')).toMatchObject([{ skillsList: [{ text: 'Negotiation' }] }]);

  await app.become('manager');
  await app.openTodo('CAREER_SKILLS_TODO');
  await app.front.getByRole('button', { name: /Kofi Mensah/ }).click();
  await skillCard(app, 'Prototyping').getByRole('button', { name: 'Approve' }).click();
  await loseAnswer(app, careerPath('managerSubmitSkills'));
  await button(app, 'Submit decisions').click();
  await expect(lost).toBeVisible();
  await expect(app.front.locator('reviewed-skill h2')).toHaveText(['Interaction design']);
  await expect
    .poll(() =>
      hub(world)
        .threadsOf(world.who('Kofi Mensah'))
        .filter(({ type }) => type === 'CAREER_SKILLS_INFO'),
    )
    .toMatchObject([{ description: 'Prototyping' }]);
});

test('a skill is added once, although the answer got lost', async ({ app }) => {
  app.needsBrowser();
  await followLink(app, '/my-skills', 'ines.moreau');
  await pickSkill(app, 'data', 'Data analysis');
  await loseAnswer(app, careerPath('updateResume'));
  await button(app, 'Add').click();
  await expect(skillCard(app, 'Data analysis')).toContainText('Beginner');
  const stored = career(app, 'ines.moreau').professionalQualification!.skills!.map(({ text }) => text);
  expect(stored.filter(text => text === 'Data analysis')).toHaveLength(1);
});

test('submitting skills that the service has found settles their to-do', async ({ app }) => {
  await app.signIn('hr');
  await app.openTodo('CAREER_MI_REFRESH_TODO');
  await button(app, 'Submit all for approval').click();
  await expect(toast(app, 'submitted for approval')).toBeVisible();
  expect(todosOfType(app, 'hr', 'CAREER_MI_REFRESH_TODO')).toEqual([]);
});

test('a list that did not come can be asked for again; a duplicate is not added; a lock holds', async ({ app }) => {
  await app.signIn('hr');
  await failOnce(app, 'getUsersPost');
  await app.openTodo('CAREER_MI_REFRESH_TODO');
  await expect(app.front.getByRole('alert')).toBeVisible();
  await expect(button(app, 'Add skill')).toBeHidden();
  await app.look('skills-failed');
  await app.front.getByRole('alert').getByRole('button').click();

  await button(app, 'Filter Skills').click();
  await app.front.getByLabel('Behavioral Skills').check();
  await app.look('skills-filter');
  await button(app, 'Filter').click();
  await expect(app.front.locator('own-skill')).toHaveCount(2);

  await pickSkill(app, 'data', 'Data analysis');
  await button(app, 'Add').click();
  await expect(toast(app, 'Data analysis is already among your skills')).toBeVisible();
  expect(await app.bodies('updateResume')).toEqual([]);

  preference(app.server.world).careerProfileLock = { mySkills: true };
  await app.become('employee');
  await app.openTodo('CAREER_SKILLS_REFER_BACK');
  await expect(app.front).toContainText('has locked the skills');
  for (const name of ['Add skill', 'Edit skills', 'Submit all for approval']) await expect(button(app, name)).toBeDisabled();
});

test('the overview shows role, jobs and waiting requests, and bears a part that fails', async ({ app }) => {
  await app.signIn('manager');
  await app.fault({ path: careerPaths.myPostedJobs, status: 500, times: 1 });
  await openExplore(app);
  const [role, jobs] = ['Current role', 'Open jobs'].map(hasText => app.front.locator('explore-card', { hasText }));
  const strength = Math.round(100 * career(app, 'manager').currentRoleTitles[0].score!);
  await expect(role.locator('share-ring')).toHaveText(`${strength}%`);
  await expect(role).toContainText('Head of Product');
  await app.front.getByRole('alert').getByRole('button').click();
  await expect(jobs.locator('dd').first()).toHaveText(/^[1-9]/);
  await app.look('skills-explore');

  await app.front.getByRole('button', { name: 'Pending 2' }).scrollIntoViewIfNeeded();
  await app.look('skills-explore-end');
  await app.front.getByRole('button', { name: 'Pending 2' }).click();
  await app.front.getByRole('button', { name: /Kofi Mensah/ }).click();
  await button(app, 'Approve all').click();
  await expect(app.front.locator('person-row')).toHaveText([/Aiko Morita/]);

  // Without a stored role, the present job becomes one.
  career(app, 'manager').currentRoleTitles = [];
  await button(app, 'Back').click();
  await expect(app.front.getByRole('button', { name: 'Pending 1' })).toBeVisible();
  await expect(role).toContainText('Add your work experience');
  await role.getByRole('heading').click();
  await expect(app.page.locator('page-explore')).toBeHidden();
  expect(career(app, 'manager').currentRoleTitles).toMatchObject([{ title: 'Head of Product', endDate: 'Present' }]);
});

test('a test is taken at the outside service, and its report read', async ({ app }) => {
  app.needsBrowser();
  const { world } = app.server;
  await followLink(app, '/my-assessments');
  await expect(app.front).toContainText('successfully completed some');
  await app.look('skills-assessments');
  await app.front.getByRole('button', { name: /Reading data/ }).click();
  await expect(app.front).toContainText('Assessment 3');
  await loseAnswer(app, careerPath('getAssesmentInvite'));
  await button(app, 'Invite Assessment').click();
  await button(app, 'Take Assessment').click();
  const frame = app.page.frameLocator('page-assessments-embed iframe');
  await frame.getByRole('link', { name: 'Hand in' }).click();
  await expect(frame.getByText('Your report is ready')).toBeVisible();
  await app.look('skills-test');
  await button(app, 'Back').click();
  const download = app.page.waitForEvent('download');
  await button(app, 'Get Report').click();
  expect((await download).suggestedFilename()).toBe('title.pdf');
  await app.look('skills-assessment');

  await button(app, 'Back').click();
  await app.front.getByRole('button', { name: /under pressure/ }).click();
  await app.fault({ path: careerPath('getAssessmentsBehavioralSave'), body: '{}', times: 1 });
  await button(app, 'Send invitation').click();
  await expect(toast(app, 'We have shared an email')).toBeVisible();
  await button(app, 'Send invitation').click();
  await expect(button(app, 'Take assessment')).toBeVisible();
  await expect(app.front).toContainText(invitationOf(world, world.signIns.employee, 'deciding-under-pressure')!.code);
  await expect(app.front).toContainText('How you decide under pressure');
  await app.look('skills-behavioural');
});
