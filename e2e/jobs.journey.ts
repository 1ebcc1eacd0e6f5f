/*
 * Follows the employee's side of the job pages: searching, ranking, saving, applying and
 * withdrawing, and what is left of the pages when the server answers badly. Jobs are picked from
 * the server's own state and given a telling title or place, so that a search finds just them. The
 * same objects are read after the clicks to see what was stored. Requests are compared where the
 * screen can't show what was asked for.
 */
import { rankOf } from '../sample-server/jobs/jobs.state';
import { setRank } from '../sample-server/jobs/jobs.steps';
import { careers, keyOf } from '../sample-server/shared/career/career.state';
import { pdf } from '../sample-server/shared/pdf';
import { expect, test } from './app';
import { pdfFile, pickFiles } from './support/files';
import { allJobs, cards, open, openCard, openJobs, openOnes, rename } from './support/jobs';
import { answerAlert, box, button, careerPath, tab, toast } from './support/steps';

test('an employee finds a job, learns for it, applies and withdraws', async ({ app }) => {
  const { world } = app.server;
  // `Object.assign` returns the server's own job, so later applications show up in it. The place
  // is set so that a search for Jurong finds this one alone.
  const job = Object.assign(
    openOnes(app).find(({ jobType }) => jobType === 'Remote')!,
    { location: 'Singapore, Jurong' },
  );
  await openJobs(app, 'employee');
  await app.look('jobs');
  await tab(app, 'All').click();
  await expect(cards(app)).toHaveCount(25);
  await cards(app).last().scrollIntoViewIfNeeded();
  // Cards come 25 at a time. Scrolling to the last one must fetch the next 25, which makes index
  // 49 the fiftieth card.
  await expect(cards(app).nth(49)).toBeAttached();

  await button(app, 'Filter').click();
  await box(app, 'Remote').check();
  await box(app, 'Internal').check();
  await app.look('jobs-filter');
  await button(app, 'Apply').click();
  // The button shows how many filters are set: one job type and one source make 2.
  await expect(button(app, 'Filter')).toHaveText('2');
  await app.front.getByRole('searchbox').fill('Jurong');
  await expect(cards(app)).toHaveCount(1);
  // Only the last request matters. The second page was loaded before, so `pageIndex` 1 shows that
  // a new search starts from the beginning.
  expect((await app.bodies('getJobsForUser')).at(-1)).toMatchObject({
    restrictions: ['Remote'],
    sourceType: ['Internal'],
    pageIndex: 1,
  });

  await open(app, 'Jurong');
  await expect(app.front.locator('section', { hasText: 'Skill gap' }).locator('pill-list')).toHaveText(/\w/);
  await app.look('job');
  await button(app, /^Add to my learning plan/)
    .first()
    .click();
  await expect(toast(app, 'Added to Learning Plan')).toBeVisible();
  await app.look('job-learnings');
  // The first of the buttons was clicked, so it is the job's first skill that has to be in the
  // plan.
  expect([...careers(world).plans.get(world.signIns.employee.id)!]).toContain(job.skills[0].skillName);

  await button(app, 'Apply').click();
  await app.front.getByRole('textbox', { name: 'Cover letter' }).fill('I would love to.');
  await pickFiles(button(app, 'Attach'), pdfFile('cv.pdf', pdf(['Jonas'])));
  await expect(app.front.getByText('cv.pdf')).toBeVisible();
  await expect(button(app, 'Accept')).toBeDisabled();
  await box(app, 'I agree').check();
  await box(app, 'citizen').check();
  await app.look('job-consent');
  // The app ends with the form filled in but not sent. The letter and the attached file have to be
  // there when the same job is opened again.
  await app.endInBackground();
  await app.open('/my-jobs');
  await tab(app, 'All').click();
  await app.front.getByRole('searchbox').fill('Jurong');
  await open(app, 'Jurong');
  await button(app, 'Apply').click();
  await expect(app.front.getByRole('textbox', { name: 'Cover letter' })).toHaveText('I would love to.');
  await expect(app.front.getByText('cv.pdf')).toBeVisible();
  // The agreement is ticked anew after the restart, before anything is accepted.
  await box(app, 'I agree').check();
  await app.fault({ path: careerPath('applyToJob'), status: 500, times: 1 });
  await button(app, 'Accept').click();
  await expect(app.page.locator('ion-toast.toast-error')).toBeVisible();
  // The form stays open with its contents after the failure, so a second click is enough. The
  // check on `usersApplied` below then finds one application.
  await button(app, 'Accept').click();

  await tab(app, 'Applied').click();
  await expect(cards(app, 'Jurong')).toContainText('Applied');
  expect(job.usersApplied).toMatchObject([
    { firstName: 'Jonas', consentText: expect.stringContaining('love'), resumeAttached: [{ fileName: 'cv.pdf' }] },
  ]);
  await open(app, 'Jurong');
  await button(app, 'Withdraw').click();
  await answerAlert(app, 'Confirm');
  await tab(app, 'Applied').click();
  // A withdrawn application stays in this list under its new state, while the job itself can be
  // applied for again.
  await expect(cards(app, 'Withdrawn')).toHaveCount(1);
  await app.look('jobs-applied');
  await tab(app, 'All').click();
  await app.front.getByRole('searchbox').fill('Jurong');
  await open(app, 'Jurong');
  await expect(button(app, 'Apply'), 'whoever has withdrawn can apply again').toBeVisible();
});

test('a preference that is taken pushes the other job down, and sorting shows the ranked ones alone', async ({ app }) => {
  const key = keyOf(app.server.world.signIns.employee);
  const first = allJobs(app).find(job => rankOf(job, key) === 1)!;
  // Has to be another job than the one ranked first, or there would be nothing to push down.
  const featured = rename(
    openOnes(app).find(job => job.featured && job !== first)!,
    'Harbour pilot',
  );
  await openJobs(app, 'employee');
  await tab(app, 'Featured').click();
  const select = app.front.getByRole('combobox', { name: 'Harbour pilot: Preference' });
  await select.selectOption('Preference 1');
  await expect(app.page.locator('ion-alert')).toContainText(`Preference 1 is marked to job ${first.jobTitle}.`);
  await answerAlert(app, 'No');
  // Answering No puts the select back, so it doesn't show a preference that was never stored.
  await expect(select).toHaveValue('Select Preference');
  await select.selectOption('Preference 1');
  await answerAlert(app, 'Yes');
  await expect(toast(app, 'updated successfully')).toBeVisible();
  // The chosen job takes rank 1 and the one that held it moves to 2.
  expect([rankOf(featured, key), rankOf(first, key)]).toEqual([1, 2]);
  const rank = { tenantUniqueKey: featured.tenantUniqueKey, userID: key, preferences: 1, jobId: featured._id };
  // Asked twice, once per choice, but updated only once: the choice answered with No must not
  // write anything.
  expect(await app.bodies('checkIfPreferenceInUse')).toEqual([rank, rank]);
  expect(await app.bodies('updateJobPreference')).toEqual([{ ...rank, changeupto: 10 }]);

  // Ranked directly on the server, so that three jobs have a preference. Sorted from high to low
  // they stand as 1, 2, 3, and the unranked ones drop out.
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
  // Listens before the alert is answered, because that answer opens the new page and the event
  // would be missed afterwards.
  const portal = app.page.context().waitForEvent('page');
  await answerAlert(app, 'Apply');
  await expect(await portal).toHaveTitle('Job portal');
  await expect(button(app, 'Apply')).toHaveCount(0);
  // Applying at the portal is recorded here too, which is why Apply is no longer offered.
  expect(job.usersApplied).toHaveLength(1);
});

test('the seeded cards open their jobs', async ({ app }) => {
  await app.signIn();
  // This card belongs to an application that was already made, so the job offers Withdraw.
  await openCard(app, 'on your behalf');
  await expect(app.front.locator('job-view')).toContainText('Under Review');
  await expect(button(app, 'Withdraw')).toBeVisible();
  await button(app, 'Back').click();
  await openCard(app, 'invited to apply');
  await expect(app.front.getByRole('heading', { name: 'Senior Product Designer' })).toBeVisible();
});

test('a bad server leaves the pages usable', async ({ app }) => {
  // The image can't load, and its handler would set the page title to 1 if the markup were run.
  // The last line of the test looks for that title.
  const script = '<img src=x onerror="document.title=1">';
  const bare = { _id: 'bare', jobTitle: `Porter${script}`, JobDescription: `<b>Bold</b>${script}`, skills: null, salary: null };
  await openJobs(app, 'employee');
  await app.fault({ path: '/career/api/v1/jobs/', status: 500, times: 1 });
  await tab(app, 'Featured').click();
  await expect(app.front.getByRole('alert')).toBeVisible();
  await expect(cards(app)).toHaveCount(0);
  await app.look('jobs-failed');
  // Without a list in the answer the page shows its text for no jobs and not an error.
  await app.fault({ path: '/career/api/v1/jobs/', body: '{"docs":null}', times: 1 });
  await button(app, /again/).click();
  await expect(app.front.getByText('No featured jobs available')).toBeVisible();
  await app.look('jobs-empty');

  // No `times` here, so these answers hold for the rest of the test. The null beside the job must
  // not keep the job from being listed.
  await app.fault({ path: '/career/api/v1/jobs/', body: JSON.stringify({ docs: [bare, null] }) });
  await app.fault({ path: careerPath('getJobDeatails'), body: JSON.stringify(bare) });
  await tab(app, 'All').click();
  await open(app, 'Porter');
  // Simple formatting in the description is kept, while the handler beside it must not run.
  await expect(app.front.locator('.written b')).toHaveText('Bold');
  // Skills and salary are null and other fields are missing; none of that may be printed as a
  // word.
  await expect(app.front).not.toContainText(/undefined|NaN|null/);
  await expect(app.page).not.toHaveTitle('1');
});
