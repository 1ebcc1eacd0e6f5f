/*
 * Takes job postings through their life as seen by those who post them, own them or apply for
 * them. The pages are driven as a user would, while `apply`, `withdraw`, `decide` and plain
 * assignments change the server's jobs in between, as other people do while a page is open. The
 * jobs from `allJobs` and `openOnes` are the server's own objects, so one kept in a variable shows
 * later changes without being fetched again. What the app sent is checked through `app.bodies`,
 * which also proves what it did not send.
 */
import { apply, decide, withdraw } from '../sample-server/jobs/jobs.steps';
import { keyOf } from '../sample-server/shared/career/career.state';
import { pdf } from '../sample-server/shared/pdf';
import { expect, test } from './app';
import { pdfFile, pickFiles } from './support/files';
import { typeInto } from './support/keys';
import { allJobs, cards, open, openCard, openJobs, openOnes, rename } from './support/jobs';
import { answerAlert, back, box, button, careerPath, hubCard, tab, toast } from './support/steps';

test('a job is read from a document and posted, its owner hears of it, and it is deleted', async ({ app }) => {
  const { world } = app.server;
  await openJobs(app, 'hr');
  await tab(app, 'My posted jobs').click();
  await app.look('jobs-posted');
  await button(app, 'Create job').click();
  await button(app, 'Post').click();
  // Only hints that hold some text are counted, so hint elements that are there but empty don't
  // matter. The empty form gives five.
  await expect(app.front.locator('.wrong .hint').filter({ hasText: /\w/ })).toHaveCount(5);
  await app.look('job-form-empty');
  await pickFiles(button(app, 'Upload a document'), pdfFile('scan.pdf', Buffer.from('no text')));
  await expect(toast(app, 'No job description could be read')).toBeVisible();
  // Typed before the document is read, and different from the Oslo in it, so that the two compete
  // for the field. What was typed has to win.
  await app.front.locator('#location').fill('Bergen');
  await pickFiles(button(app, 'Upload a document'), pdfFile('pilot.pdf', pdf(['Harbour pilot', 'Logistics in Oslo'])));
  await expect(app.front.locator('#jobTitle')).toHaveValue('Harbour pilot');
  await expect(app.front.locator('#location'), 'what was typed stays').toHaveValue('Bergen');
  await app.front.locator('#companyName').fill('Harb');
  await button(app, 'Harbour & Vale').click();
  await app.front.getByLabel('Job type').selectOption('Gig');
  // An incomplete address is refused when it is added, and the field can then be corrected.
  await app.front.locator('#emailId').fill('crew@');
  await button(app, 'Add address').click();
  await expect(toast(app, 'not a valid email address')).toBeVisible();
  // `Add address` is not clicked for this one. Posting has to take along what still stands in the
  // field: the mail to it is expected further down.
  await app.front.locator('#emailId').fill('crew@harbour.io');
  await app.front.getByLabel('Salary from').fill('900');

  await button(app, 'Add owners').click();
  await app.front.getByRole('searchbox').fill('Jonas');
  await box(app, 'Jonas Felber').check();
  await button(app, /^Add/).click();
  await button(app, 'Add Teamwork').click();
  await button(app, 'Add skills').click();
  await button(app, 'Networking').click();
  await answerAlert(app, 'Add');
  // Skills come in by several ways: Logistics from the document, Teamwork from a suggestion, and
  // Networking and this one from the picker. The saved job must hold all four in that order.
  await app.front.getByRole('searchbox').fill('Celestial navigation');
  await button(app, 'Celestial navigation').click();
  await answerAlert(app, 'Add');
  await app.look('job-skills');
  await button(app, 'Done').click();
  await button(app, 'Add assessments').click();
  await box(app, 'Reading data').check();
  await app.look('job-assessments');
  // Searching for something else after the tick must not lose the choice; `reading-data` is
  // expected in the saved job.
  await app.front.getByRole('searchbox').fill('writing');
  await button(app, 'Done').click();
  // The lower salary of 900 stands without a fitting upper one, so posting is refused until 1000
  // is filled in.
  await button(app, 'Post').click();
  await expect(toast(app, 'must not be below')).toBeVisible();
  await app.look('job-form');
  await app.front.getByLabel('Salary up to').fill('1000');

  // An answer that holds an empty list and no job. The app has to treat it as a failure although
  // it can be parsed.
  await app.fault({ path: careerPath('postingJob'), body: '[]', times: 1 });
  await button(app, 'Post').click();
  await expect(toast(app, 'try')).toBeVisible();
  // Owners are told only after the job exists, so a failed posting must not have asked for a card.
  expect(await app.bodies('createToDoCard')).toEqual([]);
  // Two quick clicks must still post one job; `twins` below would hold the second.
  await button(app, 'Post').dblclick();
  await expect(app.page.locator('ion-alert')).toContainText('Job Posted');
  await answerAlert(app, 'Okay');
  // The first match is the job and the rest are duplicates, be they from the double click or from
  // the failed attempt before it.
  const [job, ...twins] = allJobs(app).filter(({ jobTitle }) => jobTitle === 'Harbour pilot');
  expect(twins).toEqual([]);
  expect(job).toMatchObject({
    status: 'Active',
    skills: ['Logistics', 'Teamwork', 'Networking', 'Celestial navigation'].map(skillName => ({ skillName })),
    assessments: [{ slug: 'reading-data' }],
  });
  // Polled, since the mails may go out after the alert is shown. The list must match in full, so
  // nobody gets a mail twice.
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
  await answerAlert(app, 'Yes');
  await expect(tab(app, 'My jobs')).toBeVisible();
  // Deleting keeps the job on the server and marks it as archived. `job` is still the object found
  // above, so the change shows in it.
  expect(job).toMatchObject({ status: 'Archived', postedJob: false });
});

test('a draft is edited from a link, posted and deactivated', async ({ app }) => {
  await openJobs(app, 'manager');
  // Goes through the upper tab first, so it can be called again after each step that leads back to
  // the lists.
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
  // The expected address stands only in the query of this link. A check that searched for it
  // anywhere would let the link pass, so the beginning has to be compared.
  await app.front.locator('#jobPostLink').fill('https://evil.example/?jobs.example');
  await button(app, 'Fill in from the link').click();
  await expect(app.front.getByText('The link has to begin')).toBeVisible();
  await app.front.locator('#jobPostLink').fill('https://jobs.example/Deckhand');
  await button(app, 'Fill in from the link').click();
  // The page behind the link replaces the title that the draft had, and the draft is listed under
  // the new one from here on.
  await expect(app.front.locator('#jobTitle')).toHaveValue('Deckhand');
  await button(app, 'Save as draft').click();
  await answerAlert(app, 'Okay');

  await openOwn('Saved', 'Deckhand');
  await button(app, 'Post').click();
  await openOwn('Active', 'Deckhand');
  await button(app, /Applicants/).click();
  await button(app, 'Add skills').click();
  await button(app, 'Logistics').click();
  await answerAlert(app, 'Add');
  await button(app, 'Done').click();
  await app.look('job-with-applications');
  await button(app, 'Save skills').click();
  // The button goes away once nothing is left to save. Deactivating before that could overtake the
  // saving of the skill.
  await expect(button(app, 'Save skills')).toHaveCount(0);
  await button(app, 'Deactivate').click();
  await openOwn('Deactivated', 'Deckhand');
  await expect(button(app, 'Active')).toBeEnabled();
  // One entry in the list proves that editing, posting and deactivating all changed the same job.
  // Other skills may stand beside Logistics.
  expect(allJobs(app).filter(({ jobTitle }) => jobTitle === 'Deckhand')).toMatchObject([
    { status: 'InActive', salary: { currency: 'EUR' }, skills: expect.arrayContaining([{ skillName: 'Logistics' }]) },
  ]);
});

test('a half-written job is there again after the system has ended the app, and gone once it was left', async ({ app }) => {
  const create = async () => {
    await tab(app, 'My posted jobs').click();
    await button(app, 'Create job').click();
  };
  // Looked up at each use, so the same locator serves before and after the restart of the app.
  const title = app.front.locator('#jobTitle');
  await openJobs(app, 'hr');
  await create();
  await title.fill('Harbour pilot');
  await app.endInBackground();
  await app.open('/my-jobs');
  await create();
  await expect(title).toHaveValue('Harbour pilot');
  // Leaving by Cancel is what drops the kept text. The next new form therefore starts empty, while
  // the one after the restart did not.
  await button(app, 'Cancel').click();
  await create();
  await expect(title).toHaveValue('');
});

test('candidates are invited and applied for, and find the job from their hub', async ({ app }) => {
  const { world } = app.server;
  // The new title is unlike the others, so that the lists and the hub card can be searched by it.
  const job = rename(openOnes(app)[0], 'Harbour designer');
  apply(world, world.who('Kofi Mensah'), job);
  // Leaves a withdrawn application behind before the page is opened. It must not keep this
  // candidate from being applied for later.
  withdraw(world.who('Kofi Mensah'), job);
  await openJobs(app, 'hr');
  await tab(app, 'All posted').click();
  await open(app, 'Harbour designer');
  await expect(button(app, 'Invite')).toBeDisabled();
  await app.front.getByRole('searchbox').fill('interaction');
  await box(app, 'Jonas Felber').check();
  await box(app, 'Sanna Virtanen').check();
  await button(app, 'Invite').click();
  await answerAlert(app, 'Yes');
  await expect(app.front.getByText('Invited', { exact: true })).toHaveCount(2);
  // Disabled again, as it was with nobody ticked, so the same people can't be invited twice by
  // another click.
  await expect(button(app, 'Invite')).toBeDisabled();
  await app.look('job-candidates');

  await app.front.getByRole('button', { name: 'Kofi Mensah' }).click();
  await expect(app.front.locator('entry-row').first()).toContainText('Prototype Engineer');
  // The career must be asked for by the candidate's name and company, not by those of the
  // signed-in user.
  expect(await app.bodies('getUsersPostOtherUsers')).toMatchObject([
    { fullName: 'Kofi Mensah', tenantUniqueKey: 'harbour-vale' },
  ]);
  // Somebody else's career can be read only: nothing can be uploaded, and no entry offers editing.
  await expect(button(app, 'Upload your résumé')).toBeDisabled();
  await expect(app.front.getByRole('button', { name: /^Edit / })).toHaveCount(0);
  await app.look('career-of-candidate');
  await button(app, 'Back').click();

  await box(app, 'Kofi Mensah').check();
  await box(app, 'Sanna Virtanen').check();
  // Arrives after the tick and before the click on Apply, so the page doesn't know of it. The
  // candidate's own words must not be overwritten by the application made for them.
  apply(world, world.who('Sanna Virtanen'), job, { consentText: 'In my own words' });
  await button(app, 'Apply').click();
  await answerAlert(app, 'Yes');
  await tab(app, /Applications/).click();
  await expect(app.front.locator('application-list .name')).toHaveText(['Sanna Virtanen', 'Kofi Mensah']);
  // Exactly two entries: the application withdrawn at the start doesn't stand beside the new one.
  expect(job.usersApplied).toMatchObject([{ consentText: 'In my own words' }, { profileStatus: '' }]);
  const told = await app.bodies('createToDoThread');
  // Earlier messages may come from the invitations, so only the last counts. It names one person,
  // the one who had not applied alone.
  expect(told.at(-1), 'nobody has applied for Sanna Virtanen').toMatchObject({
    threadEmpRelationship: [{ employeeUniqueKey: keyOf(world.who('Kofi Mensah')) }],
  });

  // A rejected candidate can be applied for again. The decision is made before the list is opened
  // anew, so the page shows it.
  decide(world, world.signIns.hr, job, world.who('Kofi Mensah'), 'reject');
  await back(app);
  await tab(app, 'All posted').click();
  await open(app, 'Harbour designer');
  await box(app, 'Kofi Mensah').check();
  // Now everybody who is ticked has applied in the meantime. No application is left to make, and
  // the page has to say so.
  apply(world, world.who('Kofi Mensah'), job);
  await button(app, 'Apply').click();
  await answerAlert(app, 'Yes');
  await expect(toast(app, 'have applied for this job already')).toBeVisible();
  // Rejected once more, which opens the way again. Nobody is ticked anew, so the choice has to
  // outlast the refusal.
  decide(world, world.signIns.hr, job, world.who('Kofi Mensah'), 'reject');
  await button(app, 'Apply').click();
  await answerAlert(app, 'Yes');
  await expect(toast(app, 'The application has been sent')).toBeVisible();
  // Still two entries, both without a status: the new application took the place of the rejected
  // one.
  expect(job.usersApplied.map(one => one.profileStatus)).toEqual(['', '']);

  await app.become('employee');
  await openCard(app, 'apply to the role of Harbour designer');
  await expect(button(app, 'Apply')).toBeVisible();
  await button(app, /Structured Thinking/).click();
  await expect(app.front.locator('job-view')).toHaveCount(0);
  await expect(app.front.getByText(/Structured thinking/i).first()).toBeVisible();
});

test('an owner reads an application and selects it, and the applicant is told', async ({ app }) => {
  // Not each job has a list of owners, hence the `?.`. The sample data must hold an open one with
  // owners, and the manager must be among them, or the card below isn't found.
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
  // The wait starts before the click and is awaited after it. Started later, it could miss a
  // download that begins at once.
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

test('a job keeps what a colleague has changed, also that it was taken down', async ({ app }) => {
  // The job must belong to the signed-in user, as `openJob` looks for it among the jobs they have
  // posted.
  const job = rename(
    openOnes(app).find(({ userID }) => userID === keyOf(app.server.world.signIns.hr))!,
    'Harbour pilot',
  );
  const openJob = async () => {
    await openJobs(app, 'hr');
    await tab(app, 'My posted jobs').click();
    await app.front.getByRole('searchbox').fill('Harbour pilot');
    await open(app, 'Harbour pilot');
  };
  await openJob();
  await button(app, /Applicants/).click();
  await button(app, 'Add skills').click();
  await button(app, 'Networking').click();
  await answerAlert(app, 'Add');
  await button(app, 'Done').click();
  // A colleague's change, made while the page holds the older job and a skill that isn't saved
  // yet.
  Object.assign(job, { location: 'Bergen', salary: { min: 7, max: 9, currency: 'NOK' }, status: 'InActive', postedJob: false });
  await app.fault({ path: careerPath('getJobDeatails'), status: 500, times: 1 });
  await button(app, 'Save skills').click();
  await expect(toast(app, 'went wrong')).toBeVisible();
  // Saving reads the job again before writing it. When that read fails nothing may be sent, or the
  // older values on the page would undo the colleague's.
  expect(await app.bodies('postingJob'), 'what could not be read is not written').toEqual([]);
  await button(app, 'Save skills').click();
  await expect(button(app, 'Save skills')).toHaveCount(0);
  // The second attempt adds the skill to the job as it is now: place, currency and status stay as
  // the colleague left them.
  expect(job).toMatchObject({ location: 'Bergen', salary: { currency: 'NOK' }, status: 'InActive', postedJob: false });
  expect(job.skills).toContainEqual({ skillName: 'Networking' });

  // The first skill holds an escaped ampersand and must be shown as a plain one. The angle
  // brackets in the second are text and must not vanish as a tag.
  Object.assign(job, { status: 'Active', postedJob: true, skills: [{ skillName: 'R&amp;D' }, { skillName: 'List<String>' }] });
  await button(app, 'Back').click();
  await button(app, 'Options').click();
  await button(app, 'Edit').click();
  for (const skill of ['R&D', 'List<String>']) await expect(button(app, `Remove ${skill}`)).toBeVisible();
  await expect(app.front.locator('#location')).toHaveValue('Bergen');
  // Commas group thousands and the point marks decimals: 1,250.50 becomes 1250.5, 402,400 becomes
  // 402400, and 1.5 years stay a fraction.
  await typeInto(app.front.getByLabel('Salary from'), '1,250.50');
  await typeInto(app.front.getByLabel('Salary up to'), '402,400');
  await typeInto(app.front.getByLabel('Years of experience, at least'), '1.5');
  // Changed once more while the form still shows Bergen. Only the fields edited here may be
  // written, so Oslo, the new description and the status have to survive.
  Object.assign(job, { location: 'Oslo', JobDescription: 'Small boats.', status: 'InActive', postedJob: false });
  await button(app, 'Post').click();
  // The job was taken down meanwhile, so the message speaks of saving and not of posting, and the
  // job stays inactive.
  await expect(app.page.locator('ion-alert')).toContainText('Job Saved');
  await answerAlert(app, 'Okay');
  expect(job).toMatchObject({
    location: 'Oslo',
    JobDescription: 'Small boats.',
    status: 'InActive',
    salary: { min: 1250.5, max: 402400, currency: 'NOK' },
    yearsOfExperience: { min: 1.5 },
  });
});
