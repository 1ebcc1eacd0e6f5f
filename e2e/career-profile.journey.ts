import { careerOf, preference } from '../sample-server/shared/career/career.state';
import { expect, test, type TestApp } from './app';
import { pickFiles } from './support/files';
import { answerAlert, button, careerPath, loseAnswer, toast } from './support/steps';

const stored = ({ server: { world } }: TestApp) => careerOf(world, world.signIns.employee);
const fill = (app: TestApp, id: string, text: string) => app.front.locator(`#${id}`).fill(text);

async function follow(app: TestApp, link: string, title: string) {
  await app.open(link);
  await expect(app.front.locator('h1')).toHaveText(title, { timeout: 15_000 });
}

test('fills the career profile in', async ({ app }) => {
  const strength = app.page.locator('#profileStrength');
  await app.signIn();
  await follow(app, '/my-profile', 'Career profile');
  await expect(strength).toHaveText('50%');
  await app.look('career-home');

  await app.front.getByRole('button', { name: 'Add Languages' }).click();
  await button(app, 'Add language').click();
  await expect(button(app, 'Add')).toBeDisabled();
  await fill(app, 'languageName', 'Danish');
  await fill(app, 'languageLevel', '2');
  await app.look('career-language');
  await button(app, 'Add').click();
  await expect(app.front.locator('entry-row')).toContainText('Fluent');
  expect(stored(app).profile.languagesKnown).toEqual([]);
  await button(app, 'Back').click();
  await answerAlert(app, 'Cancel', 'Leave without saving');
  await app.fault({ path: careerPath('updateResume'), times: 1, status: 500 });
  await button(app, 'Save').click();
  await expect(toast(app, 'went wrong')).toBeVisible();
  await button(app, 'Save').click();
  await expect(strength).toHaveText('67%');
  await expect(app.front.getByRole('button', { name: 'Add Languages' })).toHaveCount(0);
  expect(stored(app).profile.languagesKnown).toEqual([{ text: 'Danish', profeciencyLevel: 'Fluent', color: 'primary' }]);

  await button(app, 'Edit About me').click();
  await fill(app, 'aboutMe', 'I draw what others describe.');
  await app.fault({ path: careerPath('updateResume'), times: 1, status: 400, body: '{"message":"Not now"}' });
  await button(app, 'Save').click();
  await expect(toast(app, 'Not now')).toBeVisible();
  await button(app, 'Save').click();
  await expect(app.front.locator('.about')).toHaveText('I draw what others describe.');

  await button(app, 'About the levels').click();
  await app.look('career-skills');
  await button(app, 'Close').click();
  await button(app, 'Edit Skills').click();
  await expect(app.page.locator('page-skills-assess')).toContainText('Prototyping');
});

test('takes a new job as the current role', async ({ app }) => {
  await app.signIn();
  await follow(app, '/my-profile', 'Career profile');
  await button(app, 'Edit Work experience').click();
  await button(app, 'Add work experience').click();
  await fill(app, 'jobTitle', ' product designer');
  await fill(app, 'companyName', 'blue');
  await button(app, 'Bluefin Studio').click();
  await button(app, 'Add').click();
  await expect(toast(app, 'already exists')).toBeVisible();

  await fill(app, 'jobTitle', 'senior');
  await button(app, 'Senior Product Designer').click();
  await fill(app, 'startDate', '2024-05-01');
  await fill(app, 'endDate', '2024-05-01');
  await button(app, 'Add').click();
  await expect(toast(app, 'End date should be greater than Start date')).toBeVisible();
  await fill(app, 'endDate', '');
  const current = app.front.getByLabel('This is my current role');
  await current.click();
  await answerAlert(app, 'Cancel');
  await expect(current).not.toBeChecked();
  await current.click();
  await answerAlert(app, 'OK');
  await app.look('career-job');
  await button(app, 'Add').click();

  await button(app, 'Edit Product Designer').click();
  await expect(app.front.locator('#companyName')).toHaveValue('Harbour & Vale');
  await expect(current).not.toBeChecked();
  await button(app, 'Cancel').click();
  await expect(app.front.locator('entry-row')).toHaveCount(3);
  await app.look('career-jobs');
  expect(stored(app).currentRoleTitles[0].title).toBe('Product Designer');
  await button(app, 'Save').click();
  await expect(app.front.locator('employee-card')).toContainText('Senior Product Designer');
  expect(stored(app).professionalExperience.map(job => job.currentStatus)).toEqual(['Worked', 'Worked', 'Working']);

  await button(app, 'Edit Work experience').click();
  await button(app, 'Edit Senior Product Designer').click();
  await fill(app, 'jobTitle', 'service');
  await button(app, 'Service Designer').click();
  await button(app, 'Save').click();
  await button(app, 'Save').click();
  await expect(app.front.locator('employee-card')).toContainText('Service Designer');

  await button(app, 'Edit Work experience').click();
  await button(app, 'Edit Service Designer').click();
  await fill(app, 'startDate', '2024-06-01');
  await button(app, 'Save').click();
  await button(app, 'Save').click();
  await expect.poll(() => stored(app).currentRoleTitles[0].startDate).toBe('2024-06-01');

  await button(app, 'Edit Work experience').click();
  await button(app, 'Edit Service Designer').click();
  await fill(app, 'endDate', '2025-06-01');
  await current.click();
  await button(app, 'Save').click();
  await button(app, 'Save').click();
  await expect.poll(() => stored(app).currentRoleTitles[0].endDate).toBe('2025-06-01');
});

test('stores nothing over a list that did not come, and nothing that is locked', async ({ app }) => {
  preference(app.server.world).careerProfileLock = { myCertifications: true };
  await app.signIn();
  await app.fault({ path: careerPath('getUsers'), status: 500 });
  await follow(app, '/my-certification-licence', 'Licences and certificates');
  await expect(button(app, 'Try again')).toBeVisible();
  await expect(app.front.getByRole('button', { name: /Save|Certificate or licence/ })).toHaveCount(0);
  await app.look('career-failed');

  await app.control('faults/clear');
  await button(app, 'Try again').click();
  await button(app, 'Certificate or licence').click();
  await expect(app.front.getByRole('tab')).toHaveText(['Licences']);
  await fill(app, 'licenceName', 'Drone pilot');
  await fill(app, 'licenceType', 'A2');
  await fill(app, 'startDate', '2022-02-01');
  await expect(button(app, 'Add')).toBeDisabled();
  await app.look('career-licence');
  await fill(app, 'licenceType', 'Open A2');
  await button(app, 'Add').click();
  await expect(app.front.locator('entry-row')).toContainText('Feb 2022');
  await button(app, 'Save').click();
  await expect(toast(app, 'The licence has been added.')).toBeVisible();
  expect(await app.bodies('updateResume')).toMatchObject([{ value: [{ text: 'Drone pilot', type: 'Open A2' }] }]);
});

test('changes education and other details from their links', async ({ app }) => {
  await app.signIn();
  await follow(app, '/my-education', 'Education');
  await app.front.getByRole('button', { name: /^Edit / }).click();
  await fill(app, 'university', 'two riv');
  await button(app, 'University of the Two Rivers').click();
  await button(app, 'Save').click();
  await expect(app.front.locator('entry-row')).toContainText('Two Rivers');
  await button(app, 'Save').click();
  await expect(toast(app, 'Your education has been saved.')).toBeVisible();
  expect(stored(app).professionalQualification.education).toMatchObject([
    { university: { text: 'University of the Two Rivers' }, major: [{ text: 'Design' }] },
  ]);

  await follow(app, '/work-experience', 'Work experience');
  await expect(app.front.locator('entry-row')).toHaveCount(2);
  await button(app, 'Save').click();
  await expect(app.page.locator('page-work-experience')).toHaveCount(0);
  const written = (await app.bodies('updateResume')) as { path: string }[];
  expect(written.map(({ path }) => path)).toEqual(['professionalQualification.education', 'professionalExperience']);
  await follow(app, '/my-languages', 'Languages');
  await app.open('/my-skills');
  await expect(app.page.locator('page-skills-assess')).toContainText('Prototyping');
  await app.open('/about-me');
  await expect(app.front.locator('page-header')).toContainText('About');

  stored(app).profile.otherDetails = [{ name: 'Choir', description: 'Bass' }];
  await follow(app, '/profile/others', 'Other details');
  await button(app, 'Edit Choir').click();
  await button(app, 'Delete').click();
  await expect(app.front.getByText('Nothing added yet')).toBeVisible();
  await app.look('career-empty');
  await button(app, 'Save').click();
  await expect(toast(app, 'Deleted Successfully.')).toBeVisible();
  expect(stored(app).profile.otherDetails).toEqual([]);
});

const resume = { name: 'cv.txt', mimeType: 'text/plain', buffer: Buffer.from('I speak Polish.') };

test('reads a résumé in, and hands the profile out', async ({ app }) => {
  const { page } = app;
  await app.signIn();
  await follow(app, '/my-profile', 'Career profile');
  await pickFiles(button(app, 'Upload your résumé'), resume);
  await expect(app.front.locator('entry-row', { hasText: 'Polish' })).toBeVisible();
  await button(app, 'Upload a new résumé').click();
  await answerAlert(app, 'Cancel');

  const download = page.waitForEvent('download');
  await button(app, 'Download').click();
  expect((await download).suggestedFilename()).toBe('Jonas Felber.pdf');
});

test('shows what a résumé has brought, although the answer got lost', async ({ app }) => {
  app.needsBrowser();
  await app.signIn();
  await follow(app, '/my-profile', 'Career profile');
  await loseAnswer(app, careerPath('uploadResume'));
  await pickFiles(button(app, 'Upload your résumé'), resume);
  await expect(app.front.locator('entry-row', { hasText: 'Polish' })).toHaveCount(1);
  await expect(button(app, 'Upload a new résumé')).toBeVisible();
});

test('lists take what was added on another phone', async ({ app }) => {
  const { professionalExperience: jobs, profile } = stored(app);
  await app.signIn();
  await follow(app, '/my-languages', 'Languages');
  await button(app, 'Add language').click();
  await fill(app, 'languageName', 'Danish');
  await app.endInBackground();
  await follow(app, '/my-languages', 'Languages');
  await button(app, 'Add language').click();
  await expect(app.front.locator('#languageName')).toHaveValue('Danish');
  await button(app, 'Add').click();
  await app.endInBackground();
  await follow(app, '/my-languages', 'Languages');
  await expect(app.front.locator('entry-row')).toContainText('Danish');
  profile.languagesKnown = [{ text: 'Polish', profeciencyLevel: 'Native' }];
  await button(app, 'Save').click();
  await expect.poll(() => profile.languagesKnown.map(({ text }) => text)).toEqual(['Danish', 'Polish']);

  await follow(app, '/work-experience', 'Work experience');
  await button(app, 'Add work experience').click();
  await fill(app, 'jobTitle', 'Ferry captain');
  await fill(app, 'companyName', 'Harbour');
  await app.front.getByLabel('This is my current role').click();
  await answerAlert(app, 'OK');
  await button(app, 'Add').click();
  const [current] = jobs.filter(({ currentStatus }) => currentStatus === 'Working');
  current.currentStatus = 'Worked';
  jobs.push({ ...current, jobTitle: { text: 'Diver' }, currentStatus: 'Working' });
  await button(app, 'Save').click();
  await expect(app.page.locator('page-work-experience')).toHaveCount(0);
  const now = stored(app).professionalExperience;
  expect(now).toHaveLength(jobs.length + 1);
  expect(now.filter(({ currentStatus }) => currentStatus === 'Working')).toMatchObject([
    { jobTitle: { text: 'Ferry captain' } },
  ]);
});
