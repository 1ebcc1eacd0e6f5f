import { jobs } from '../sample-server/jobs/jobs.state';
import { createCard } from '../sample-server/shared/career/cards';
import { careerOf, keyOf } from '../sample-server/shared/career/career.state';
import type { SamplePerson } from '../sample-server/shared/people';
import { toDoCard } from '../src/app/core/career/career.rules';
import { expect, test, type TestApp } from './app';
import { openCard } from './support/jobs';
import { answerAlert, back, box, button, followLink, hubCard, tab } from './support/steps';

const arrive = (app: TestApp, page: string) => expect(app.page.locator(`page-${page}`)).toBeVisible({ timeout: 20_000 });

/** Goes through a door, sees the page behind it, and comes back. */
async function peek(app: TestApp, door: string | RegExp, page: string, text: string | RegExp, way = 'Back') {
  await button(app, door).first().click();
  await expect(app.page.locator(`page-${page}`)).toContainText(text);
  await app.look(`door-${page}`);
  await button(app, way).click();
  await expect(app.page.locator(`page-${page}`)).toHaveCount(0);
}

test('the overview leads to the profile, the roles, the jobs and the plan', async ({ app }) => {
  await app.signIn();
  await app.page.locator('#moreTab').click();
  await app.front.getByRole('button', { name: 'Explore your career' }).click();
  await peek(app, 'Open jobs', 'jobs', 'Posted on');
  await peek(app, 'Learning', 'learning-plan', 'Prototyping');
  await button(app, 'Open your career profile').click();
  await peek(app, /levels/i, 'skill-trend-info', 'Master', 'Close');
  await button(app, 'Back').click();

  await app.front.getByRole('heading', { name: 'Future role' }).click();
  await tab(app, 'Moonshot').click();
  await peek(app, /^Head Of Product/, 'moonshot-role', 'Road Mapping');
});

test('the current role leads to the work experience, to its skills and from there to an assessment', async ({ app }) => {
  await followLink(app, '/my-current-role');
  await arrive(app, 'current-role');
  await peek(app, 'Edit your work experience', 'work-experience', 'Harbour & Vale');
  await peek(app, 'Self-assess', 'skills-assess', 'Prototyping');
  await peek(app, 'Add skill', 'add-skill', 'Proficiency level', 'Close');
  await button(app, /^Show more/i).click();
  await arrive(app, 'skills');
  await app.look('door-role-skills');
  await button(app, /^User research/).click();
  await expect(app.page.locator('page-skill-description')).toContainText('by asking and by watching');
  await app.look('door-skill-described');
  await button(app, 'View assessment details').click();
  await arrive(app, 'assessments');
});

test('a draft leads to skills and learning, is filled from its description, and is deleted', async ({ app }) => {
  await followLink(app, '/my-jobs', 'manager');
  await arrive(app, 'jobs');
  const openDraft = async () => {
    await tab(app, 'My posted jobs').click();
    await tab(app, 'Saved').click();
    await button(app, /^UX Writer/).click();
  };
  await openDraft();
  await peek(app, 'Skills of my role', 'skills', 'Open one of your roles');
  await peek(app, 'What the skill levels mean', 'skill-description', 'Each skill has a level', 'Close');
  await peek(app, 'Learn a skill', 'learn-skill', 'no courses');
  await peek(app, 'My learning plan', 'learning-plan', 'Road Mapping');
  await button(app, 'Edit').click();
  await app.front.locator('textarea').fill('A Data Analyst in Lisbon');
  await button(app, 'Fill in from the description').click();
  await expect(app.front.locator('#location')).toHaveValue('Lisbon');
  await button(app, 'Cancel').click();

  await openDraft();
  await button(app, 'Delete').click();
  await app.page.locator('ion-alert').getByRole('button', { name: 'Yes' }).click();
  await expect(tab(app, 'My jobs')).toBeVisible();
  const { world } = app.server;
  expect(jobs(world).filter(({ userID, status }) => userID === keyOf(world.signIns.manager) && status === 'Saved')).toEqual([]);
});

test("a job's owner narrows the candidates, and reads the skills of one without changing them", async ({ app }) => {
  await app.signIn('manager');
  await (await hubCard(app, 'added as an owner')).locator('card-tile button').click();
  const { world } = app.server;
  const { skills } = careerOf(world, world.signIns.employee).professionalQualification;
  skills.push(...['Payroll', 'Logistics', 'Networking'].map(text => ({ text, score: 2 })));
  const owned = jobs(world).find(({ selectedOwners }) => selectedOwners?.length)!;
  await app.front
    .locator('job-card', { hasText: owned.jobTitle })
    .filter({ hasText: owned.location })
    .getByRole('button')
    .click();
  await expect(box(app, 'Select all')).toBeVisible();
  await button(app, 'Filter').click();
  await app.page.locator('ion-alert').getByRole('radio', { name: 'Aspired' }).click();
  await app.page.locator('ion-alert').getByRole('button', { name: 'OK' }).click();
  await box(app, 'Select all').check();
  await expect(box(app, 'Jonas Felber')).toBeChecked();
  const candidates = await app.front.getByRole('checkbox').count();
  await button(app, /Jonas Felber/).click();
  await expect(app.page.locator('page-profile-home')).toContainText('Prototyping');
  await app.look('door-candidate');
  await app.front.locator('profile-section', { hasText: 'Prototyping' }).getByRole('button', { name: 'Show more' }).click();
  await expect(app.front.locator('own-skill')).toHaveCount(skills.length);
  await expect(button(app, /Edit skills|Add skill|Submit/)).toHaveCount(0);
  await app.look('door-candidate-skills');
  await back(app);
  await back(app);
  await expect(box(app, 'Jonas Felber')).toBeVisible();
  await expect(app.front.getByRole('checkbox')).toHaveCount(candidates);

  await button(app, 'Invite').click();
  await answerAlert(app, 'Yes');
  await expect.poll(() => app.front.getByRole('checkbox').count()).toBeGreaterThan(candidates);
  await expect(box(app, 'Select all')).not.toBeChecked();
  await button(app, 'Filter').click();
  await expect(app.page.locator('ion-alert').getByRole('radio', { name: 'All' })).toBeChecked();
});

test('the news of an approval leads to the approved skill', async ({ app }) => {
  await app.signIn();
  await (await hubCard(app, 'Prototyping')).locator('card-tile button').click();
  await expect(app.front.locator('own-skill', { hasText: 'Prototyping' })).toContainText('Approved');
});

test('a card goes only to whom it concerns, as what it is, and with the face of one of the two', ({ app }) => {
  const { world } = app.server;
  const { employee, manager, hr } = world.signIns;
  const job = jobs(world).find(({ invitedUsers }) => invitedUsers.includes(keyOf(employee)))!;
  const send =
    (from: SamplePerson, type: string, to: SamplePerson, about = from, actionType: 'INFO' | 'TASK' = 'INFO') =>
    () =>
      createCard(world, from, toDoCard({ type, actionType, description: `Hello||${job._id}` }, [keyOf(to)], keyOf(about)));

  expect(send(hr, 'CAREER_MATCHMAKER_INFO', employee)).not.toThrow();
  const refused = [
    send(employee, 'CAREER_MATCHMAKER_INFO', employee),
    send(hr, 'CAREER_MATCHMAKER_INFO', manager),
    send(hr, 'CAREER_MATCHMAKER_APPLIED_INFO', employee),
    send(hr, 'CAREER_MATCHMAKER_OWNER_INFO', employee),
    send(hr, 'CAREER_MATCHMAKER_INFO', employee, manager),
    send(hr, 'CAREER_MATCHMAKER_INFO', employee, hr, 'TASK'),
    send(employee, 'CAREER_SKILLS_INFO', manager),
    send(employee, 'CAREER_SKILLS_TODO', hr, employee, 'TASK'),
  ];
  for (const attempt of refused) expect(attempt).toThrow();
});

test('a career page asks again for the record of its user, which did not come at first', async ({ app }) => {
  await app.fault({ path: '/epms/v1/mobileApp/employeeInfo', status: 500 });
  await app.signIn();
  await openCard(app, 'apply to the role of');
  await expect(button(app, 'Try again')).toBeVisible();
  await app.control('faults/clear');
  await button(app, 'Try again').click();
  await expect(button(app, 'Apply')).toBeVisible();
});
