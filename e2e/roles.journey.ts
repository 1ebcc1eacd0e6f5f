/*
 * Walks through the career pages for future role, current role and learning plan, and checks what
 * they show against the career record the sample server keeps. Apart from the last test, which
 * signs in as manager, each one enters by a mail link through `follow`. `career` reads the
 * employee's live record and `chosen` sums up its aspired roles, to be compared with `seeded`, the
 * state they start from. Preferences, records and faults are set before the page that reads them
 * is opened.
 */
import { careerOf, preference, skillOf } from '../sample-server/shared/career/career.state';
import { expect, test, type TestApp } from './app';
import { answerAlert, arrive, button, careerPath, followLink, tab, toast } from './support/steps';

/**
 * The title has to match as a whole, so a row that merely mentions the words within a longer text
 * is not taken.
 */
const roleRow = (app: TestApp, title: string) => app.front.locator('.row', { has: app.page.getByText(title, { exact: true }) });
/**
 * Looks the record up at each call, so a check made after a save sees what the server then holds.
 */
const career = ({ server: { world } }: TestApp) => careerOf(world, world.signIns.employee);
/**
 * The aspired roles in stored order, a moonshot marked by a star: “Head of Product” becomes “Head
 * of Product*”.
 */
const chosen = (app: TestApp) => career(app).aspirationRoleTitles.map(({ title, moonshot }) => title + (moonshot ? '*' : ''));
const seeded = ['Senior Product Designer', 'Service Designer', 'Head of Product*'];

/** Follows a link from a mail without being signed in. */
async function follow(app: TestApp, link: string, title: string) {
  // The link is opened by somebody who is not signed in, so the page comes after the sign-in.
  // Hence the longer wait for its heading.
  await followLink(app, link);
  await expect(app.front.getByRole('heading', { name: title, level: 1 })).toBeVisible({ timeout: 20_000 });
}

/**
 * Goes back one page and waits until the page with this title is there, so that the next click
 * does not hit the one being left.
 */
async function backTo(app: TestApp, title: string) {
  await button(app, 'Back').click();
  await arrive(app, title);
}

test('a role is aspired to, becomes a moonshot and is given up, and the others stay', async ({ app }) => {
  await follow(app, '/my-future-role', 'Future role');
  await expect(app.front.locator('role-row')).toHaveCount(5);
  await app.look('roles-recommended');
  await button(app, 'Filter').click();
  await app.front.getByLabel('Step-up roles').check();
  await app.look('roles-filter');
  await button(app, 'Filter').click();
  await expect(app.front.locator('role-row')).toHaveText([/Senior Product Designer/, /Research Lead/]);
  // Matched by its beginning, so that the name of the button may go on after the word while a
  // filter is set.
  await button(app, /^Filter/).click();
  await app.front.getByLabel('Step-up roles').uncheck();
  await button(app, 'Cancel').click();

  await tab(app, 'Aspired').click();
  await expect(roleRow(app, 'Senior Product Designer')).toContainText(/Interaction Design, \+4.*\d others have marked/);
  await app.look('roles-aspired');
  await button(app, 'Add aspired role').click();
  await app.page.locator('#roleSearch').fill('research');
  // This role is among the recommended ones already, so picking it gives a message instead of
  // adding it.
  await button(app, 'Research Lead').click();
  await expect(toast(app, 'among your recommended roles')).toBeVisible();
  await app.page.locator('#roleSearch').fill('analyst');
  await app.look('roles-adding');
  await button(app, 'Data Analyst').click();
  await answerAlert(app, 'Add');
  await roleRow(app, 'Data Analyst').click();
  // The new role comes last and has no star yet; the three from before are untouched.
  expect(chosen(app)).toEqual([...seeded, 'Data Analyst']);

  await arrive(app, 'Aspired role');
  await expect(button(app, 'Add moonshot')).toBeEnabled();
  await app.look('roles-aspired-role');
  await button(app, 'Add moonshot').click();
  // The role is a moonshot now, so the button has nothing left to offer.
  await expect(button(app, 'Add moonshot')).toBeDisabled();
  await backTo(app, 'Future role');
  await tab(app, 'Moonshot').click();
  await expect(app.front.locator('role-row')).toHaveCount(2);
  await app.look('roles-moonshots');
  // One moonshot from the start and the one just added fill both places, so another is refused.
  await button(app, 'Add moonshot').click();
  await button(app, 'Add').click();
  await expect(toast(app, 'up to 2 moonshot roles')).toBeVisible();
  await button(app, /^Data Analyst/).click();
  await button(app, 'Remove role').click();
  await expect(app.front.locator('role-row')).toHaveText([/Head Of Product/]);
  // Removing the role from here takes it out of the aspired roles as well. Had it merely lost its
  // star, “Data Analyst” would still be at the end.
  expect(chosen(app)).toEqual(seeded);
});

test('a skill that is gained moves the strength of a recommended role, which is then chosen', async ({ app }) => {
  await follow(app, '/my-future-role', 'Future role');
  await roleRow(app, 'Research Lead').click();
  await expect(button(app, 'Add aspired role')).toBeEnabled();
  const ring = app.front.locator('share-ring');
  // `parseInt` stops at the percent sign, which leaves the number to reckon with.
  const before = parseInt(await ring.innerText());
  await app.look('roles-recommended-role');
  await button(app, 'Add Leadership to my skills').click();
  await app.front.getByRole('slider').fill('4');
  await button(app, 'Add').click();
  // Four skills make up the role: three that can be ranked below and one still lacking. Gaining
  // one of them adds a quarter, 25 points, although its level was set to 4 and not to the top.
  await expect(ring).toHaveText(`${before + 25}%`);
  await expect(app.front.locator('.gap')).toHaveText(['Data Analysis']);
  await button(app, 'Rank your skills').click();
  await expect(app.front.getByRole('slider'), 'a skill that is lacking gets no level').toHaveCount(3);
  await button(app, 'Save').click();
  await arrive(app, 'Recommended role');

  await button(app, 'Add aspired role').click();
  await expect(button(app, 'Add moonshot')).toBeDisabled();
  expect(chosen(app)).toEqual([...seeded, 'Research Lead']);

  await backTo(app, 'Future role');
  await button(app, 'Role cards').click();
  await arrive(app, 'Role cards');
  await expect(app.front.locator('role-row')).toHaveCount(2);
  await tab(app, 'Aspired').click();
  // The three roles from the start and the one just added.
  await expect(app.front.locator('role-row')).toHaveCount(4);
  await app.look('roles-cards');
  await roleRow(app, 'Senior Product Designer').click();
  await expect(button(app, /^Coaching/).getByAltText('In your learning plan')).toBeVisible();
  await app.look('roles-details');
  await button(app, 'Remove from my aspired roles').click();
  await answerAlert(app, 'OK');
  await expect(app.front.locator('role-row')).toHaveCount(3);
  // The removed role was the first one, so the rest of the seeded list remains, followed by the
  // addition.
  expect(chosen(app)).toEqual([...seeded.slice(1), 'Research Lead']);
});

test('roles that could not be read are never written over, and a failed save can be tried again', async ({ app }) => {
  // The fault holds for a single request. The first reading of the aspired roles fails, and a
  // later one can succeed.
  await app.fault({ path: careerPath('getAspiredRoles'), status: 500, times: 1 });
  await follow(app, '/my-future-role', 'Future role');
  await expect(app.front.locator('role-row')).toHaveCount(5);
  await tab(app, 'Aspired').click();
  await expect(app.front.getByRole('alert')).toBeVisible();
  await app.look('roles-failed');
  await button(app, 'Add aspired role').click();
  // Three roles are stored already and two more are picked. The message about room for one more
  // shows that the page reckons with the stored roles, although it could not read them at first.
  await roleRow(app, 'Research Lead').click();
  await roleRow(app, 'Prototype Engineer').click();
  await button(app, 'Add').click();
  await expect(toast(app, 'room for only 1 more')).toBeVisible();

  // A second click on the row takes the choice back, which leaves one role to add.
  await roleRow(app, 'Research Lead').click();
  await app.fault({ path: careerPath('updateResume'), status: 500, times: 1 });
  await button(app, 'Add').click();
  await expect(app.page.locator('ion-toast.toast-error')).toBeVisible();
  // The failed save has changed nothing on the server.
  expect(chosen(app)).toEqual(seeded);
  // The choice is still there after the failure, so the same button is enough to try again.
  await button(app, 'Add').click();
  await expect(button(app, /^Prototype Engineer/)).toBeVisible();
  // The three earlier roles are still in front. Saving with the list that had failed to load would
  // have left just the new one.
  expect(chosen(app)).toEqual([...seeded, 'Prototype Engineer']);
});

test('a course is taken to its end, and its skill is rated anew', async ({ app }) => {
  await follow(app, '/my-learning-plan', 'Learning plan');
  await expect(button(app, '3 Active learning')).toBeEnabled();
  await app.look('learning-plan');
  await tab(app, 'Others').click();
  await expect(app.front.getByRole('progressbar', { name: 'First aid at work' })).toHaveAttribute('aria-valuenow', '25');
  await button(app, '3 Active learning').click();
  await arrive(app, 'Active learning');
  await expect(button(app, /^Coaching/)).toBeVisible();
  await app.look('learning-active');
  // More than one button may begin with this word, so the first is taken.
  await button(app, /^Prototyping/)
    .first()
    .click();
  await expect(app.front).toContainText('Remaining - 40.00%');
  await app.look('learning-skill');

  // The course opens in a page of its own. Waiting for it and clicking start together, as a page
  // that opened before the wait began would be missed.
  const [course] = await Promise.all([app.page.context().waitForEvent('page'), button(app, 'Continue learning').click()]);
  // Forty percent remaining of five modules means three are done, so the next two clicks reach 4
  // and 5.
  for (const done of [4, 5]) {
    await course.getByRole('link', { name: 'Do the next module' }).click();
    await expect(course.getByText(`${done} of 5 modules done`)).toBeVisible();
  }
  await course.close();
  await button(app, /^Prototyping In Practice 8 modules/).click();
  await app.look('learning-course');
  // Enrolling opens the course too, and it starts with none of its eight modules done.
  const [another] = await Promise.all([app.page.context().waitForEvent('page'), button(app, 'Enrol').click()]);
  await expect(another.getByText('0 of 8 modules done')).toBeVisible();
  await another.close();
  await backTo(app, 'Learn a skill');
  // Once enrolled in, the course stands on the page twice. The way into its details must then no
  // longer offer to enrol.
  await expect(app.front.getByText('Prototyping In Practice')).toHaveCount(2);
  await button(app, /^Prototyping In Practice 8 modules/).click();
  await arrive(app, 'Course details');
  await expect(button(app, 'Enrol'), 'nobody enrols twice').toHaveCount(0);
  for (const title of ['Learn a skill', 'Active learning', 'Learning plan']) await backTo(app, title);

  await button(app, '4 Learning history').click();
  await arrive(app, 'Learning history');
  await expect(app.front.getByText('Prototyping Step By Step').first()).toBeVisible();
  await app.look('learning-history');
  await button(app, /Self Assess Skills/).click();
  await app.front.locator('.card', { hasText: 'Prototyping' }).getByRole('slider').fill('5');
  await button(app, 'Save').click();
  await expect(toast(app, 'Skills Updated Successfully')).toBeVisible();
  // The course that was finished has to be on record with the skill, next to the new rating.
  const [score, completedCourses] = [5, ['Prototyping step by step']];
  expect(skillOf(career(app), 'Prototyping')).toMatchObject({ score, completedCourses, userReviewStatus: undefined });
  // New skills are appended, so the last one is the one to look at. It must carry level, colour
  // and type besides its score.
  const learned = { score: 2, level: 'Beginner', color: 'danger', skillType: 'Technical' };
  expect(career(app).professionalQualification.skills.at(-1), 'a new skill is as whole as any').toMatchObject(learned);
});

test('a skill joins a plan that goes by skills, after the plan had failed to come', async ({ app }) => {
  // Set before the page is opened, since this decides which kind of learning it asks for.
  preference(app.server.world).learningRecommendation = 'skillBased';
  // Fails once, so that the button in the alert can bring the plan on the second try.
  await app.fault({ path: careerPath('getEnrolledLearningCourses'), status: 500, times: 1 });
  await follow(app, '/my-learning-plan', 'Learning plan');
  await expect(app.front.getByRole('alert')).toBeVisible();
  await app.look('learning-failed');
  await app.front.getByRole('alert').getByRole('button').click();
  await expect(button(app, '3 Active learning')).toBeVisible();
  await button(app, 'Add skills to learn').click();
  await arrive(app, 'My skills');
  await button(app, /User research/i).click();
  await button(app, 'Add to my learning plan').click();
  await button(app, 'Continue learning').click();
  await expect(app.front).toContainText(/User Research In Practice/);
  await app.look('learning-begun');
  await button(app, 'Back').click();
  await backTo(app, 'Learning plan');
  // The plan had three active learnings before the skill was added, so the fourth is the new one.
  await expect(button(app, '4 Active learning')).toBeVisible();
  // With a plan that goes by skills, the learnings by role must not even be requested.
  expect(await app.bodies('getRoleBasedLearnings')).toEqual([]);
});

test('the current role follows the ranking of its skills, and offers no change while they are locked', async ({ app }) => {
  await follow(app, '/my-current-role', 'Current role');
  await expect(app.front.locator('.held')).toHaveCount(4);
  await expect(app.front).toContainText(/Product Designer.* - Present/);
  const ring = app.front.locator('share-ring');
  const before = await ring.innerText();
  await app.look('roles-current');
  await button(app, 'Rank your skills').click();
  // Two steps out of five on the slider are the 40% expected in the row below.
  await app.front.getByRole('slider').first().fill('2');
  await button(app, 'Save').click();
  await expect(app.front.locator('.held').first()).toContainText(/80%.*40%/);
  await expect(ring).not.toHaveText(before);

  await button(app, 'Filter Skills').click();
  await app.front.getByLabel('Behavioral Skills').check();
  await button(app, 'Filter').click();
  await expect(app.front.locator('.held')).toHaveText([/Communication/]);
  await app.look('roles-current-filtered');
  await button(app, /^Take assessment/).click();
  await arrive(app, 'Assessments');
  await backTo(app, 'Current role');

  preference(app.server.world).careerProfileLock = { mySkills: true };
  // The page is opened again to read the lock that has just been set.
  await app.open('/my-current-role');
  // Waits for content first. On a page still loading, the absence of the buttons checked next
  // would prove nothing.
  await expect(app.front.locator('learning-strip')).toBeVisible({ timeout: 20_000 });
  await expect(button(app, /Rank your skills|Add skill|Self-assess/)).toHaveCount(0);
});

test('a skill that is gained enters the role on the page, and the other one stays', async ({ app }) => {
  // Both names point into the server's record, so the changes below are changes to what the page
  // will be given.
  const { currentRoleTitles: roles, professionalQualification: own } = career(app);
  own.skills = own.skills.filter(({ text }) => text !== 'Communication');
  // The skill is gone from the employee's own list above; the role's last skill has to be marked
  // as lacking too, or the two records would disagree. This comes before another role is put in
  // front, while `roles[0]` is still the current one.
  Object.assign(roles[0].skills!.at(-1)!, { availableStatus: 0, rankedScore: 0 });
  const asked = { skill: 'Communication', skillType: '', score: 2, availableStatus: 0 } as const;
  // A second role that asks for the same skill goes to the front, so a save that simply takes the
  // first role would be noticed.
  roles.unshift({ title: 'First aider', skills: [asked] });
  await follow(app, '/my-current-role', 'Current role');
  await expect(app.front).toContainText('Product Designer');
  await button(app, 'Add Communication to my skills').click();
  await button(app, 'Add').click();
  await expect(app.front.locator('.held')).toHaveCount(4);
  // For each role, whether its last skill counts as held. Gaining the skill must change this for
  // the role shown on the page and leave the other alone.
  const held = career(app).currentRoleTitles.map(({ title, skills }) => [title, !!skills!.at(-1)!.availableStatus]);
  expect(held).toEqual([
    ['First aider', false],
    ['Product Designer', true],
  ]);
});

test('bare records show what they can, and a course opens at a web address alone', async ({ app }) => {
  // Replaces an answer for the rest of the test, with a status of 200, so that the page takes the
  // odd content for a regular one.
  const answer = (name: string, body: unknown) =>
    app.fault({ path: careerPath(name), status: 200, body: JSON.stringify(body) });
  // The first course has markup for a name and a link that is no web address; the second has an
  // ordinary link.
  const availableCourses = [
    { course: '<img src=x onerror=alert(1)>', link: 'javascript:alert(1)' },
    { course: 'Go', link: 'http://elsewhere.example/course' },
  ];
  await answer('getCurrentRoleTenantType', { currentRoleTitles: null });
  // An empty entry stands before the real one, so the page has to pass over it and still show what
  // follows.
  await answer('getRoleBasedLearnings', [null, { skillName: 'Go', roleType: 'currentRole', availableCourses }]);
  await answer('getEnrolledLearningCourses', null);
  await follow(app, '/my-current-role', 'Current role');
  await expect(app.front.locator('learning-strip')).toContainText('Enrolled : 0');
  // Gaps in the records must not surface as words of the language.
  await expect(app.front).not.toContainText(/undefined|NaN|null/);
  await app.look('roles-current-empty');
  await button(app, /^Go /).click();
  await button(app, /View details/)
    .first()
    .click();
  await button(app, 'Enrol').click();
  await expect(toast(app, 'not secure')).toBeVisible();
  // The refused course has opened nothing: the page of the test is still the single one.
  expect(app.page.context().pages()).toHaveLength(1);

  await button(app, 'Back').click();
  await button(app, /^Go .*View details/).click();
  // Answers for the outside address, so that no real site is needed. It is set on the context
  // because the course opens in a new page, which a route on the present page would not cover.
  await app.page.context().route('http://elsewhere.example/**', route => route.fulfill({ body: 'Course' }));
  const course = app.page.context().waitForEvent('page');
  await button(app, 'Enrol').click();
  await (await course).waitForURL('http://elsewhere.example/course');
});

test('a supervisor sees the courses that were completed for a skill', async ({ app }) => {
  await app.signIn('manager');
  await app.openTodo('CAREER_SKILLS_TODO');
  await arrive(app, 'Skill approvals');
  await button(app, /Aiko Morita/).click();
  await button(app, 'View Completed Courses').first().click();
  // One pattern in the list means exactly one course is shown. The optional space allows for a
  // line break between its name and its state.
  await expect(app.front.locator('course-progress')).toHaveText([/Technical Writing Step By Step\s*Completed/]);
  await app.look('learning-completed');
});
