import { careers, keyOf } from '../sample-server/shared/career/career.state';
import { type Job, jobs, rankOf } from '../sample-server/jobs/jobs.state';
import { apply, setRank } from '../sample-server/jobs/jobs.steps';
import { pdf } from '../sample-server/shared/pdf';
import { expect, test, type TestApp } from './app';
import { box, button, hubCard, toast } from './posts';

const operation = (name: string) => `/career/api/v1/op/${name}`;
const tab = (app: TestApp, name: string | RegExp) => app.front.getByRole('tab', { name, exact: true });
const cards = (app: TestApp, text?: string) => app.front.locator('job-card', { hasText: text });
const open = (app: TestApp, text: string) => cards(app, text).first().getByRole('button').click();
const allJobs = (app: TestApp) => jobs(app.server.world);
const openOnes = (app: TestApp) => allJobs(app).filter(({ status }) => status === 'Active');

async function answer(app: TestApp, name: string) {
  await app.page.locator('ion-alert').getByRole('button', { name, exact: true }).click();
  await expect(app.page.locator('ion-alert')).toHaveCount(0);
}

/** By the link of a mail, with nobody signed in. */
async function openJobs(app: TestApp, username: string) {
  await app.open('/my-jobs');
  await app.fillIn(username);
  await expect(cards(app).first()).toBeVisible({ timeout: 20_000 });
}

async function openCard(app: TestApp, text: string) {
  await (await hubCard(app, text)).locator('card-tile button').click();
}

async function upload(app: TestApp, buttonName: string, name: string, buffer: Buffer) {
  const chooser = app.page.waitForEvent('filechooser');
  await button(app, buttonName).click();
  await (await chooser).setFiles({ name, mimeType: 'application/pdf', buffer });
}

/** Gives a job a title that no other has. */
function rename(job: Job, jobTitle: string) {
  return Object.assign(job, { jobTitle });
}

test('an employee finds a job, learns for it, applies and withdraws', async ({ app }) => {
  const { world } = app.server;
  const job = Object.assign(
    openOnes(app).find(({ jobType }) => jobType === 'Remote')!,
    { location: 'Singapore, Jurong' },
  );
  await openJobs(app, 'employee');
  await app.look('jobs');
  await tab(app, 'All').click();
  await expect(cards(app)).toHaveCount(25);
  await cards(app).last().scrollIntoViewIfNeeded();
  await expect(cards(app).nth(49)).toBeAttached();

  await button(app, 'Filter').click();
  await box(app, 'Remote').check();
  await box(app, 'Internal').check();
  await app.look('jobs-filter');
  await button(app, 'Apply').click();
  await expect(button(app, 'Filter')).toHaveText('2');
  await app.front.getByRole('searchbox').fill('Jurong');
  await expect(cards(app)).toHaveCount(1);
  expect((await app.bodies('getJobsForUser')).at(-1)).toMatchObject({
    restrictions: ['Remote'],
    sourceType: ['Internal'],
    pageIndex: 1,
  });

  await open(app, 'Jurong');
  await expect(app.front.getByText('Skill gap')).toBeVisible();
  await app.look('job');
  await button(app, 'Add to my learning plan').first().click();
  await expect(toast(app, 'Added to Learning Plan')).toBeVisible();
  await app.look('job-learnings');
  expect([...careers(world).plans.get(world.signIns.employee.id)!]).toContain(job.skills[0].skillName);

  await button(app, 'Apply').click();
  await app.front.getByRole('textbox', { name: 'Cover letter' }).fill('I would love to.');
  await upload(app, 'Attach', 'cv.pdf', pdf(['Jonas']));
  await expect(app.front.getByText('cv.pdf')).toBeVisible();
  await expect(button(app, 'Accept')).toBeDisabled();
  await box(app, 'I agree').check();
  await box(app, 'citizen').check();
  await app.look('job-consent');
  await app.fault({ path: operation('applyToJob'), status: 500, times: 1 });
  await button(app, 'Accept').click();
  await expect(app.page.locator('ion-toast.toast-error')).toBeVisible();
  await button(app, 'Accept').click();

  await tab(app, 'Applied').click();
  await expect(cards(app, 'Jurong')).toContainText('Applied');
  expect(job.usersApplied).toMatchObject([
    { firstName: 'Jonas', consentText: expect.stringContaining('love'), resumeAttached: [{ fileName: 'cv.pdf' }] },
  ]);
  await open(app, 'Jurong');
  await button(app, 'Withdraw').click();
  await answer(app, 'Confirm');
  await tab(app, 'Applied').click();
  await expect(cards(app, 'Withdrawn')).toHaveCount(1);
  await app.look('jobs-applied');
});

test('a preference that is taken pushes the other job down, and sorting shows the ranked ones alone', async ({ app }) => {
  const key = keyOf(app.server.world.signIns.employee);
  const first = allJobs(app).find(job => rankOf(job, key) === 1)!;
  const featured = rename(
    openOnes(app).find(job => job.featured && job !== first)!,
    'Harbour pilot',
  );
  await openJobs(app, 'employee');
  await tab(app, 'Featured').click();
  const select = cards(app, 'Harbour pilot').getByRole('combobox');
  await select.selectOption('Preference 1');
  await expect(app.page.locator('ion-alert')).toContainText(`Preference 1 is marked to job ${first.jobTitle}.`);
  await answer(app, 'No');
  await expect(select).toHaveValue('Select Preference');
  await select.selectOption('Preference 1');
  await answer(app, 'Yes');
  await expect(toast(app, 'updated successfully')).toBeVisible();
  expect([rankOf(featured, key), rankOf(first, key)]).toEqual([1, 2]);

  setRank(rename(allJobs(app).at(-1)!, 'Lighthouse keeper'), key, 3);
  await tab(app, 'All').click();
  await expect(cards(app)).toHaveCount(25);
  await button(app, 'Sort by').click();
  await app.page.getByRole('group', { name: 'Preference' }).getByLabel('High to Low').check();
  await app.look('jobs-sort');
  await button(app, 'Apply').click();
  await expect(cards(app).locator('.title')).toHaveText(['Harbour pilot', first.jobTitle, 'Lighthouse keeper']);
});

test('a job of a portal is saved, and applied for there', async ({ app }) => {
  const job = rename(
    allJobs(app).find(({ sourceType }) => sourceType === 'MCF')!,
    'Ferry captain',
  );
  await openJobs(app, 'employee');
  await tab(app, 'All').click();
  await open(app, 'Ferry captain');
  await button(app, 'Save job').click();
  await expect(toast(app, 'Job Saved')).toBeVisible();
  await button(app, 'Back').click();
  await tab(app, 'Saved').click();
  await open(app, 'Ferry captain');
  await button(app, 'Apply').click();
  await expect(button(app, 'Save job')).toHaveCount(0);
  const portal = app.page.context().waitForEvent('page');
  await answer(app, 'Apply');
  await expect(await portal).toHaveTitle('Job portal');
  await expect(button(app, 'Apply')).toHaveCount(0);
  expect(job.usersApplied).toHaveLength(1);
});

test('a job is read from a document and posted, its owner hears of it, and it is deleted', async ({ app }) => {
  const { world } = app.server;
  await openJobs(app, 'hr');
  await tab(app, 'My posted jobs').click();
  await app.look('jobs-posted');
  await button(app, 'Create a job').click();
  await button(app, 'Post').click();
  await expect(app.front.locator('.wrong .hint').filter({ hasText: /\w/ })).toHaveCount(5);
  await app.look('job-form-empty');
  await upload(app, 'Upload a document', 'scan.pdf', Buffer.from('no text'));
  await expect(toast(app, 'No job description could be read')).toBeVisible();
  await upload(app, 'Upload a document', 'pilot.pdf', pdf(['Harbour pilot', 'Logistics in Oslo']));
  await expect(app.front.locator('#jobTitle')).toHaveValue('Harbour pilot');
  await expect(app.front.locator('#location')).toHaveValue('Oslo');
  await app.front.locator('#companyName').fill('Harb');
  await button(app, 'Harbour & Vale').click();
  await app.front.getByLabel('Job type').selectOption('Gig');
  await app.front.locator('#emailId').fill('crew@');
  await button(app, 'Add the address').click();
  await expect(toast(app, 'not a valid mail address')).toBeVisible();
  await app.front.locator('#emailId').fill('crew@harbour.io');
  await button(app, 'Add the address').click();
  await app.front.getByLabel('Salary from').fill('900');

  await button(app, 'Add owners').click();
  await app.front.getByRole('searchbox').fill('Jonas');
  await box(app, 'Jonas Felber').check();
  await button(app, /^Add/).click();
  await button(app, 'Add Teamwork').click();
  await button(app, 'Add skills').click();
  await button(app, 'Networking').click();
  await answer(app, 'Add');
  await app.look('job-skills');
  await button(app, 'Done').click();
  await button(app, 'Add assessments').click();
  await box(app, 'Reading data').check();
  await app.look('job-assessments');
  await app.front.getByRole('searchbox').fill('writing');
  await button(app, 'Done').click();
  await button(app, 'Post').click();
  await expect(toast(app, 'must not be below')).toBeVisible();
  await app.look('job-form');
  await app.front.getByLabel('Salary up to').fill('1000');

  await app.fault({ path: operation('postingJob'), body: '[]', times: 1 });
  await button(app, 'Post').click();
  await expect(toast(app, 'try')).toBeVisible();
  expect(await app.bodies('createToDoCard')).toEqual([]);
  await button(app, 'Post').dblclick();
  await expect(app.page.locator('ion-alert')).toContainText('Job Posted');
  await answer(app, 'Okay');
  const [job, ...twins] = allJobs(app).filter(({ jobTitle }) => jobTitle === 'Harbour pilot');
  expect(twins).toEqual([]);
  expect(job).toMatchObject({
    status: 'Active',
    skills: ['Logistics', 'Teamwork', 'Networking'].map(skillName => ({ skillName })),
    assessments: [{ slug: 'reading-data' }],
  });
  await expect
    .poll(() => world.mails.filter(({ subject }) => subject.endsWith('Harbour pilot')).map(({ to }) => to))
    .toEqual([world.signIns.hr.email, 'crew@harbour.io']);

  await app.become('employee');
  await openCard(app, 'added as an owner');
  await expect(cards(app).locator('.title')).toHaveText(['Harbour pilot']);

  await app.become('hr');
  await app.open('/my-jobs');
  await tab(app, 'My posted jobs').click();
  await open(app, 'Harbour pilot');
  await app.look('job-posted');
  await button(app, 'Options').click();
  await button(app, 'Delete').click();
  await answer(app, 'Yes');
  await expect(tab(app, 'My jobs')).toBeVisible();
  expect(job).toMatchObject({ status: 'Archived', postedJob: false });
});

test('a draft is edited from a link, posted and deactivated', async ({ app }) => {
  await openJobs(app, 'manager');
  const openOwn = async (status: string, title: string) => {
    await tab(app, 'My posted jobs').click();
    await tab(app, status).click();
    await open(app, title);
  };
  await openOwn('Saved', 'UX Writer');
  await app.look('job-draft');
  await button(app, 'Edit').click();
  await expect(app.front.locator('#jobTitle')).toHaveValue('UX Writer');
  await expect(box(app, 'Featured')).toHaveCount(0);
  await app.front.locator('#jobPostLink').fill('https://evil.example/?jobs.example');
  await button(app, 'Fill in from the link').click();
  await expect(app.front.getByText('The link has to begin')).toBeVisible();
  await app.front.locator('#jobPostLink').fill('https://jobs.example/Deckhand');
  await button(app, 'Fill in from the link').click();
  await expect(app.front.locator('#jobTitle')).toHaveValue('Deckhand');
  await button(app, 'Save as draft').click();
  await answer(app, 'Okay');

  await openOwn('Saved', 'Deckhand');
  await button(app, 'Post').click();
  await openOwn('Active', 'Deckhand');
  await button(app, /Applicants/).click();
  await button(app, 'Add skills').click();
  await button(app, 'Logistics').click();
  await answer(app, 'Add');
  await button(app, 'Done').click();
  await app.look('job-with-applications');
  await button(app, 'Save skills').click();
  await expect(button(app, 'Save skills')).toHaveCount(0);
  await button(app, 'Deactivate').click();
  await openOwn('Deactivated', 'Deckhand');
  await expect(button(app, 'Active')).toBeEnabled();
  expect(allJobs(app).filter(({ jobTitle }) => jobTitle === 'Deckhand')).toMatchObject([
    { status: 'InActive', salary: { currency: 'EUR' }, skills: [{ skillName: 'Logistics' }] },
  ]);
});

test('candidates are invited and applied for, and find the job from their hub', async ({ app }) => {
  const { world } = app.server;
  const job = rename(openOnes(app)[0], 'Harbour designer');
  await openJobs(app, 'hr');
  await tab(app, 'All posted').click();
  await open(app, 'Harbour designer');
  await expect(button(app, 'Invite')).toBeDisabled();
  await app.front.getByRole('searchbox').fill('interaction');
  await box(app, 'Jonas Felber').check();
  await box(app, 'Sanna Virtanen').check();
  await button(app, 'Invite').click();
  await answer(app, 'Yes');
  await expect(app.front.getByText('Invited', { exact: true })).toHaveCount(2);
  await expect(button(app, 'Invite')).toBeDisabled();
  await app.look('job-candidates');

  await app.front.getByRole('button', { name: 'Kofi Mensah' }).click();
  await expect(app.front.locator('entry-row').first()).toContainText('Prototype Engineer');
  await expect(button(app, 'Upload your résumé')).toBeDisabled();
  await expect(app.front.getByRole('button', { name: /^Edit / })).toHaveCount(0);
  await app.look('career-of-candidate');
  await button(app, 'Back').click();

  await box(app, 'Kofi Mensah').check();
  await box(app, 'Sanna Virtanen').check();
  apply(world, world.who('Sanna Virtanen'), job, { consentText: 'In my own words' });
  await button(app, 'Apply').click();
  await answer(app, 'Yes');
  await tab(app, /Applications/).click();
  await expect(app.front.locator('application-list .name')).toHaveText(['Sanna Virtanen', 'Kofi Mensah']);
  expect(job.usersApplied[0].consentText).toBe('In my own words');

  await app.become('employee');
  await openCard(app, 'apply to the role of Harbour designer');
  await expect(button(app, 'Apply')).toBeVisible();
  await button(app, /Structured Thinking/).click();
  await expect(app.front.locator('job-view')).toHaveCount(0);
  await expect(app.front.getByText(/Structured thinking/i).first()).toBeVisible();
});

test('an owner reads an application and selects it, and the applicant is told', async ({ app }) => {
  rename(
    openOnes(app).find(job => job.selectedOwners?.length)!,
    'Harbour designer',
  );
  await app.signIn('manager');
  await openCard(app, 'added as an owner');
  await open(app, 'Harbour designer');
  await tab(app, /Applications/).click();
  await button(app, /Sanna Virtanen/).click();
  await expect(app.front.locator('.written b')).toHaveText('Service Designer');
  const download = app.page.waitForEvent('download');
  await button(app, /^Open CV/).click();
  expect((await download).suggestedFilename()).toContain('Sanna');
  await app.front.getByLabel('Selected').check();
  await app.look('job-application');
  await button(app, 'Save status').click();
  await expect(app.front.locator('application-list').getByRole('button', { name: 'Sanna' })).toContainText('Selected');
  await app.look('job-applications');

  await app.become(app.server.world.who('Sanna Virtanen').username);
  await expect(await hubCard(app, 'Harbour designer: Selected')).toBeVisible();
});

test('the seeded cards open their jobs', async ({ app }) => {
  await app.signIn();
  await openCard(app, 'on your behalf');
  await expect(app.front.locator('job-view')).toContainText('Under Review');
  await expect(button(app, 'Withdraw')).toBeVisible();
  await button(app, 'Back').click();
  await openCard(app, 'invited to apply');
  await expect(app.front.getByRole('heading', { name: 'Senior Product Designer' })).toBeVisible();
});

test('a bad server leaves the pages usable', async ({ app }) => {
  const script = '<img src=x onerror="document.title=1">';
  const bare = { _id: 'bare', jobTitle: script, JobDescription: `<b>Bold</b>${script}`, skills: null, salary: null };
  await openJobs(app, 'employee');
  await app.fault({ path: '/career/api/v1/jobs/', status: 500, times: 1 });
  await tab(app, 'Featured').click();
  await expect(app.front.getByRole('alert')).toBeVisible();
  await expect(cards(app)).toHaveCount(0);
  await app.look('jobs-failed');
  await app.fault({ path: '/career/api/v1/jobs/', body: '{"docs":null}', times: 1 });
  await button(app, /again/).click();
  await expect(app.front.getByText('No featured jobs available')).toBeVisible();
  await app.look('jobs-empty');

  await app.fault({ path: '/career/api/v1/jobs/', body: JSON.stringify({ docs: [bare, null] }) });
  await app.fault({ path: operation('getJobDeatails'), body: JSON.stringify(bare) });
  await tab(app, 'All').click();
  await open(app, script);
  await expect(app.front.locator('.written b')).toHaveText('Bold');
  await expect(app.front).not.toContainText(/undefined|NaN|null/);
  await expect(app.page).not.toHaveTitle('1');
});
