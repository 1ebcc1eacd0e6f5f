import { hub } from '../sample-server/hub/hub.state';
import { expect, test, type TestApp } from './app';
import { pickFiles, pngFile } from './support/files';
import { typeInto } from './support/keys';
import { answerAlert, create, loseAnswer, tab, tap } from './support/steps';

test.use({ permissions: ['geolocation'], geolocation: { latitude: 53.5503, longitude: 9.9936 } });

const card = (app: TestApp, hasText: string) => app.page.locator('thread-card', { hasText }).first();
const hasHeardOf = ({ server: { world } }: TestApp, name: string, text: string) =>
  JSON.stringify(hub(world).threadsOf(world.who(name))).includes(text);

async function addPerson(app: TestApp, name: string) {
  await tap(app, 'Add person');
  await app.front.getByRole('searchbox').fill(name);
  await app.front.getByRole('button', { name }).click();
  await expect(app.front.locator('chosen-rows')).toContainText(name);
}

async function attachPhoto(app: TestApp) {
  const buffer = await app.page.screenshot();
  await tap(app, 'Attach');
  await pickFiles(
    app.page.locator('ion-action-sheet').getByRole('button', { name: 'Choose photos' }),
    pngFile('board.png', buffer),
  );
  await expect(app.front.locator('attachment-rows img')).toHaveCount(1);
}

async function writeTalk(app: TestApp, title: string, day: string) {
  await tap(app, 'Next');
  await app.front.getByLabel('Subject').fill(title);
  await app.front.getByLabel('What it is about').fill('Two cases\nif a<b & c');
  await app.front.getByLabel('Date').fill(day);
  await app.front.getByLabel('Start').fill('09:00');
  await app.front.getByLabel('End').fill('10:00');
}

const inDays = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString().slice(0, 10);

test('a recorded coach-in reaches whoever was coached and whoever gets a copy, and earns points', async ({ app }) => {
  await app.signIn('manager');
  await create(app, /coach/i);
  await app.look('coach-in-nobody');
  await addPerson(app, 'Jonas Felber');
  await app.look('coach-in-people');
  await writeTalk(app, 'Leading a workshop', inDays(-2));
  await attachPhoto(app);
  await expect(app.front.locator('place-field')).toContainText('Library');

  await tap(app, 'Add');
  await tap(app, 'Add person');
  await expect(app.front.locator('person-row').first()).toBeVisible();
  await expect(app.front).not.toContainText('Jonas Felber');
  await app.look('coach-in-search');
  await tap(app, 'Close');
  await addPerson(app, 'Helena Brandt');
  await addPerson(app, 'Aiko Morita');
  await app.look('coach-in-copies');
  await tap(app, 'Done');
  await tap(app, 'Remove Aiko Morita');
  await answerAlert(app, 'OK', 'Are you sure?');
  await app.page.locator('#moreTab').click();
  await app.page.locator('#homeTab').click();
  await expect(app.front.locator('#coachinEditDetailsSelectEmp_0')).toContainText('Helena Brandt');
  await expect(app.front.getByLabel('Date')).toHaveValue(inDays(-2));
  await app.look('coach-in-form-end');
  await tap(app, 'Send');
  await expect(card(app, 'Leading a workshop')).toBeVisible();
  expect(await app.bodies('triggerCoachin')).toMatchObject([
    { coachInConductedAs: 'COACH', data: { location: 'Library', lattitude: 53.5503 }, attachmentList: [{ docType: 'jpeg' }] },
  ]);
  expect(await app.bodies('triggerCoachin')).toMatchObject([{ ccEmployeeIds: [app.server.world.signIns.hr.id] }]);

  await app.page.locator('#moreTab').click();
  await tap(app, 'Point history');
  await expect(app.front.locator('article').first()).toContainText(/You coached\s*Jonas Felber\s*\+10/);
  await app.look('points');
  await app.scrollTo(app.front.getByText('half of your team'));

  for (const username of ['employee', 'hr']) {
    await app.become(username);
    const picture = card(app, 'Leading a workshop').locator('picture-grid img');
    await expect(card(app, 'Leading a workshop')).toContainText(/Two cases\nif a<b & c/, { useInnerText: true });
    await expect(picture).not.toHaveJSProperty('naturalWidth', 0);
  }
});

test('a coach-in that cannot be sent stays as it was, and goes out once', async ({ app }) => {
  await app.signIn();
  await create(app, /coach/i);
  await addPerson(app, 'Maren Oduya');
  await writeTalk(app, '', inDays(-2));
  await tap(app, 'Send');
  await answerAlert(app, 'OK', 'Something is missing');
  await app.look('coach-in-form-wrong');
  await app.front.getByLabel('Subject').fill('Saying less');
  await app.front.getByLabel('End').fill('09:00');
  await tap(app, 'Send');
  await expect(app.page.locator('ion-toast')).toContainText('The end has to be after the start');
  await app.page.locator('ion-toast').getByRole('button').click();
  await app.front.getByLabel('End').fill('09:30');
  await tap(app, 'Back');
  await answerAlert(app, 'No', 'Do you want to go back?');
  expect(await app.bodies('triggerCoachin')).toEqual([]);

  const path = '/epms/v1/mobileApp/coachIn/triggerCoachin';
  await app.fault({ path, times: 1, body: '{"success":false,"message":"Coaching is closed"}' });
  await tap(app, 'Send');
  await expect(app.page.locator('ion-toast', { hasText: 'Coaching is closed' })).toBeVisible();
  await app.fault({ path, times: 1, delay: 200 });
  await app.front.getByRole('button', { name: 'Send' }).dblclick();
  await expect(card(app, 'Saying less')).toBeVisible();
  expect(await app.bodies('triggerCoachin')).toHaveLength(1);
});

test('a coach-in of which no answer came is found in the history, and not sent again', async ({ app }) => {
  app.needsBrowser();
  await app.signIn('manager');
  await create(app, /coach/i);
  await app.fault({ path: '/epms/v1/mobileApp/coachIn/employeeList', times: 1, body: '[]' });
  await tap(app, 'Add person');
  await expect(app.front).toContainText('Search by name to find somebody.');
  await app.front.getByRole('searchbox').fill('Jonas Felber');
  await app.front.getByRole('button', { name: 'Jonas Felber' }).click();
  await writeTalk(app, 'Saying it twice', inDays(-1));
  await loseAnswer(app, '/epms/v1/mobileApp/coachIn/triggerCoachin');
  await tap(app, 'Send');
  await expect(card(app, 'Saying it twice')).toBeVisible();
  expect(await app.bodies('triggerCoachin')).toHaveLength(1);
});

test('a coach-in comes back with its own times when the system has ended the app, and in no other', async ({ app }) => {
  await app.signIn();
  await create(app, /coach/i);
  await addPerson(app, 'Maren Oduya');
  await writeTalk(app, 'Saying no', inDays(-2));
  await app.endInBackground();
  await create(app, /coach/i);
  await addPerson(app, 'Helena Brandt');
  await tap(app, 'Next');
  await expect(app.front.locator('place-field')).toContainText('Library');
  await expect(app.front.getByLabel('Subject')).toHaveValue('');
  await app.endInBackground();
  await create(app, /coach/i);
  await addPerson(app, 'Helena Brandt');
  await tap(app, 'Next');
  await expect(app.front.getByLabel('Subject')).toHaveValue('');
  await expect(app.front, 'Where the phone is, nobody has typed').not.toContainText('has not been sent');
  await tap(app, 'Back');
  await tap(app, 'Remove Helena Brandt');
  await addPerson(app, 'Maren Oduya');
  await tab(app, 'I am coached').click();
  await tap(app, 'Next');
  await expect(app.front.getByLabel('Subject')).toHaveValue('');
  await tap(app, 'Back');
  await tab(app, 'I coach').click();
  await tap(app, 'Next');
  await expect(app.front.getByLabel('Subject')).toHaveValue('Saying no');
  await expect(app.front.getByLabel('Date')).toHaveValue(inDays(-2));
  await expect(app.front.getByLabel('Start')).toHaveValue('09:00');
  await expect(app.front.getByLabel('End')).toHaveValue('10:00');
});

test('whoever asks for a coach-in reads why it was declined', async ({ app }) => {
  await app.signIn();
  await create(app, /coach/i);
  await app.front.getByRole('tab', { name: 'I am coached' }).click();
  await addPerson(app, 'Maren Oduya');
  await writeTalk(app, 'Pricing my time', inDays(4));
  await tap(app, 'Send');
  await expect(app.page.locator('#hubTodoTab')).toBeVisible();

  await app.become('manager');
  await app.openTodo('COACH_IN_TODO', 'Jonas Felber');
  await expect(app.front).toContainText('9:00 AM – 10:00 AM');
  await tap(app, 'Decline');
  await app.look('coach-in-answer');
  await tap(app, 'Send');
  await app.front.getByRole('textbox').fill('I am at the fair');
  await app.fault({ path: '/epms/v1/mobileApp/coachIn/saveInviteeResponse', times: 1, status: 500 });
  await tap(app, 'Send');
  await expect(app.page.locator('ion-toast')).toBeVisible();
  await app.look('coach-in-decline');
  await tap(app, 'Send');
  await expect(app.front.locator('#hubTodoTab')).toBeVisible();
  await expect(app.page.locator('task-card[data-type=COACH_IN_TODO]', { hasText: 'Jonas Felber' })).toHaveCount(0);

  await app.become('employee');
  await card(app, 'Maren Oduya was asked to coach Jonas Felber').getByRole('button', { name: 'See the coach-in' }).click();
  await expect(app.front).toContainText('Pricing my time');
  await tap(app, 'Answers');
  await expect(app.front).toContainText('Nobody yet.');
  await app.front.getByRole('tab', { name: 'Declined' }).click();
  await tap(app, 'Comments');
  await expect(app.front.getByRole('listitem')).toContainText(/Maren Oduya.*I am at the fair/);
  await app.look('coach-in-answers');
});

test('an invitation that did not load can be tried again, and accepted', async ({ app }) => {
  await app.signIn();
  await app.fault({ path: '/epms/v1/mobileApp/coachIn/loadCoachInById', status: 403 });
  await app.openTodo('COACH_IN_TODO');
  await expect(app.front.getByRole('alert')).toBeVisible();
  await app.control('faults/clear');
  await tap(app, 'Try again');
  await tap(app, 'Accept');
  await tap(app, 'Send');
  await expect.poll(() => app.todosOf('employee').map(({ type }) => type)).not.toContain('COACH_IN_TODO');
  expect(await app.bodies('/ACCEPT/COACH_IN_REQUEST')).toEqual([{ id: null }]);
  await tab(app, 'To know').click();
  await card(app, 'Jonas Felber was asked to coach Aiko Morita').getByRole('button', { name: 'See the coach-in' }).click();
  await expect(app.front).toContainText('Planning a quarter');
});

test('the history has the talks with the people chosen', async ({ app }) => {
  await app.signIn('manager');
  await create(app, /coach/i);
  await addPerson(app, 'Jonas Felber');
  await tap(app, 'See earlier coach-ins');
  const talks = app.front.locator('thread-card');
  await expect(talks.first()).toContainText('Showing work early');
  await expect(talks.filter({ hasNotText: 'Jonas Felber' })).toHaveCount(0);
  await expect(app.front.getByRole('button', { name: 'Share' })).toHaveCount(0);
  await app.look('coach-in-history');
});

test('a meeting log with a contact, a place and a photo reaches the supervisor and nobody else', async ({ app }) => {
  await app.signIn();
  await create(app, /meeting/i);
  await tap(app, 'Take from my contacts');
  await tap(app, /Beatriz Nunes/);
  await tap(app, 'Send');
  await answerAlert(app, 'OK', 'Please check the marked fields');
  await app.front.getByLabel('Purpose of the meeting').selectOption('Demo');
  await app.look('meeting-log');
  await app.front.locator('#meetInLocation').click();
  await app.front.getByRole('searchbox').fill('town h');
  await tap(app, /Town Hall/);
  await app.front.locator('page-footer button').click();
  await attachPhoto(app);
  await app.look('meeting-log-end');
  await app.fault({ path: '/epms/v1/mobileApp/logs', times: 1, body: '{"success":false}' });
  await tap(app, 'Send');
  await answerAlert(app, 'OK', 'Please try again in a while');
  await tap(app, 'Send');
  await expect(card(app, 'Beatriz Nunes')).toBeVisible();

  await app.become('manager');
  await expect(card(app, 'Jonas Felber met Beatriz Nunes')).toContainText(/Town Hall.*\+351 21 555 0148.*Demo/);
  await expect(card(app, 'Beatriz Nunes').locator('picture-grid img')).not.toHaveJSProperty('naturalWidth', 0);
  expect(hasHeardOf(app, 'Aiko Morita', 'Beatriz Nunes')).toBe(false);
});

test('a call log begins empty after a step back, and reaches the supervisor', async ({ app }) => {
  await app.signIn();
  await create(app, /call/i);
  await app.front.locator('#contactName').fill('Eva Lund');
  await tap(app, 'Back');
  await create(app, /call/i);
  await expect(app.front.locator('#contactName')).toHaveValue('');
  await app.front.locator('#contactName').fill('Viktor Hahn');
  const number = app.front.locator('#contactNumber');
  await typeInto(number, '٠30 55-0121');
  await typeInto(number, '5', { at: 5 });
  await expect(number).toHaveValue('٠30 555-0121');
  await app.front.getByLabel('Purpose of the call').selectOption('Offer');
  await app.front.locator('#description').fill('He wants a price for forty');
  await app.look('call-log');
  await tap(app, 'Send');
  await expect(card(app, 'Viktor Hahn')).toBeVisible();

  await app.become('manager');
  await expect(card(app, 'Jonas Felber called Viktor Hahn')).toContainText(/0305550121.*Offer.*price for forty/);
});
