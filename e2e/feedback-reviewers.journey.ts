import { add } from '../sample-server/feedback/steps';
import { expect, test, type TestApp } from './app';
import { choose, failOnce, networkOf, path, row, statusesOf, told } from './support/feedback';
import { answerAlert, button, loseAnswer, tab, tap, tapNotification } from './support/steps';

const typesToDo = (app: TestApp, username: string) => app.todosOf(username).map(({ type }) => type);

test('an employee chooses reviewers, inside the company and outside, and they are asked', async ({ app }) => {
  await app.signIn();
  await app.openTodo('INVITE_FEEDBACK_SELF');
  await expect(button(app, 'Send invitations')).toBeDisabled();
  await choose(app, 'Invite', 'Maren Oduya');
  await choose(app, 'Invite', 'Ruth Adler');
  await app.look('feedback-recent');
  await tap(app, 'Send invitations');
  await told(app, 'at least 1 senior and 2 peers');

  await tab(app, 'Work circle').click();
  await choose(app, 'Invite', 'Aiko Morita');
  await app.look('feedback-circle');
  await button(app, 'Show more', app.front.locator('peers-team')).click();
  await choose(app, 'Invite', 'Tomasz Wilk');
  await tap(app, 'Remove Tomasz Wilk');
  await expect(button(app, 'Invite Tomasz Wilk')).toBeVisible();

  await tab(app, 'Company').click();
  await app.front.getByRole('searchbox').fill('zanele');
  await expect(app.front.locator('invitee-row')).toHaveCount(1);
  await tap(app, 'Invite Zanele Dube');
  await told(app, 'cannot be invited');
  await app.front.getByRole('searchbox').fill('omar');
  await choose(app, 'Invite', 'Omar Khalil');

  await tab(app, 'External').click();
  await tab(app, 'Add').click();
  await app.front.getByLabel('Name').fill('Theo Marsh');
  await app.front.getByLabel('Type').selectOption({ label: 'Business partner' });
  for (const [address, message] of [
    ['', 'Please fill in'],
    ['theo@oak', 'Invalid email format'],
    ['theo@oaktide.com', 'Invitee added Successfully'],
  ]) {
    await app.front.getByLabel('Email address').fill(address);
    await app.look('feedback-outsider');
    await tap(app, 'Add');
    await told(app, message);
  }
  await expect(app.front.getByLabel('Name')).toHaveValue('');
  await tab(app, 'Recent').click();

  await tap(app, 'Send invitations');
  await expect(row(app, 'Theo Marsh')).toContainText('Invited');
  await expect(button(app, 'Send invitations')).toBeHidden();
  expect(typesToDo(app, 'employee')).not.toContain('INVITE_FEEDBACK_SELF');
  expect(app.server.world.mails.at(-1)?.to).toBe('theo@oaktide.com');

  await app.become('manager');
  await app.openTodo('PROVIDE_FEEDBACK', '360 feedback');
  await expect(button(app, 'Accept Jonas Felber')).toBeVisible();
});

test('suggestions go to the supervisor once, who takes them up, regroups and withdraws', async ({ app }) => {
  await app.signIn();
  await app.openTodo('INVITE_FEEDBACK_PARTIAL');
  for (const name of ['Priya Raman', 'Tomasz Wilk', 'Ruth Adler']) await choose(app, 'Suggest', name);
  await tap(app, 'Send suggestions');
  await answerAlert(app, 'OK');
  await expect(row(app, 'Priya Raman')).toContainText('Under consideration');
  await expect(button(app, 'Send suggestions')).toBeHidden();
  await expect(app.front.locator('invitee-row button')).toHaveCount(0);
  expect(statusesOf(app, 'Jonas Felber', 'Team')['Ruth Adler']).toBe('INVITATION_CONSIDERING');

  await app.become('manager');
  await app.openTodo('INVITE_FEEDBACK');
  await expect(row(app, 'Jonas Felber')).toContainText('Too few invited');
  await expect(row(app, 'Kofi Mensah')).toContainText('In progress');
  await expect(row(app, 'Nurul Hassan')).toContainText('Completed');
  await app.look('feedback-team');
  await app.front.getByRole('searchbox').fill('jon');
  await row(app, 'Jonas Felber').click();
  await expect(row(app, 'Priya Raman')).toContainText('Under consideration');
  await app.look('feedback-considered');
  for (const name of ['Priya Raman', 'Tomasz Wilk', 'Aiko Morita']) await choose(app, 'Invite', name);
  await tab(app, 'Company').click();
  await app.front.getByRole('searchbox').fill('rafael');
  await choose(app, 'Invite', 'Rafael Costa');

  await tap(app, 'Modify');
  await app.front.getByLabel('Group of Rafael Costa').selectOption('SI');
  await app.look('feedback-cohorts');
  await app.front.getByRole('searchbox').fill('priya');
  await expect(app.front.locator('person-row')).toHaveCount(1);
  await failOnce(app, 'saveInviteeCohort');
  await tap(app, 'Save');
  await expect(app.page.locator('ion-toast')).toBeVisible();
  await told(app, '');
  await tap(app, 'Save');
  await tap(app, 'Send invitations');
  await told(app, 'have been sent');

  await tap(app, 'Summary');
  const total = app.front.locator('group-tally', { hasText: 'Total' });
  await expect(total).toHaveText(/\(3 Min - 10 Max\)\s*4/);
  await app.look('feedback-summary');
  await app.fault({ path: path('inviteCountInfo'), times: 1, body: '' });
  await tap(app, 'View details');
  await tap(app, 'Close');
  await expect(total).toHaveText(/\(3 Min - 10 Max\)\s*4/);
  await tap(app, 'View details');
  await expect(row(app, 'Rafael Costa')).toContainText('Invited');
  await app.look('feedback-details');
  await tap(app, 'Remove Aiko Morita');
  await expect(row(app, 'Aiko Morita')).toBeHidden();
  await tap(app, 'Close');
  await expect(button(app, 'View details')).toBeVisible();
  await expect(total).toHaveText(/Max\)\s*3/);
  expect(statusesOf(app, 'Jonas Felber', 'Team')).toEqual({
    'Priya Raman': 'INVITATION_SENT',
    'Tomasz Wilk': 'INVITATION_SENT',
    'Rafael Costa': 'INVITATION_SENT',
    'Aiko Morita': 'INVITATION_CANCELLED',
    'Ruth Adler': 'INVITATION_CONSIDERING',
  });
});

test('what was chosen and sent shows although the answer got lost', async ({ app }) => {
  app.needsBrowser();
  await app.signIn();
  await app.openTodo('INVITE_FEEDBACK_SELF');
  for (const name of ['Priya Raman', 'Tomasz Wilk']) await choose(app, 'Invite', name);
  await loseAnswer(app, path('addInvitee'));
  await choose(app, 'Invite', 'Maren Oduya');
  await loseAnswer(app, path('sendInvitation'));
  await tap(app, 'Send invitations');
  await expect(row(app, 'Maren Oduya')).toContainText('Invited');
  await expect(button(app, 'Send invitations')).toBeHidden();
});

test('whoever was removed is gone without new counts, and what others choose meanwhile is counted on the way back', async ({
  app,
}) => {
  await app.signIn();
  await app.openTodo('INVITE_FEEDBACK_SELF');
  await choose(app, 'Invite', 'Ruth Adler');
  await tab(app, 'External').click();
  await expect(row(app, 'Ruth Adler')).toContainText('Pending');
  await failOnce(app, 'inviteCountInfo');
  await tap(app, 'Remove Ruth Adler');
  await expect(app.front).toContainText('Nobody from outside the company is invited');

  await tap(app, 'Summary');
  const total = app.front.locator('group-tally', { hasText: 'Total' });
  await expect(total).toHaveText(/Max\)\s*0/);
  await tapNotification(app, 'PUBLISHED_COMPETENCY', networkOf(app, 'Jonas Felber', 'Working together').resultsThread);
  await expect(app.front.getByRole('button', { name: /Communication/ })).toBeVisible();
  const network = networkOf(app, 'Jonas Felber', '360');
  add(app.server.world, network, network.owner, app.server.world.who('Aiko Morita'));
  await tap(app, 'Back');
  await expect(total).toHaveText(/Max\)\s*1/);
});
