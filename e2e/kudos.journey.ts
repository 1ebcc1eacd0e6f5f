import { hub } from '../sample-server/hub/hub.state';
import { expect, test, type TestApp } from './app';
import { box, button, create, hubCard, toast } from './support/steps';

const newestOf = ({ server: { world } }: TestApp, name: string) => hub(world).historyOf(world.who(name))[0];

test('kudos reach the one who gets them and their audience, and nobody else', async ({ app }) => {
  const { world } = app.server;
  await app.signIn('manager');
  await create(app, 'Give kudos');
  await expect(app.front).toContainText('Thank a colleague');
  await app.look('kudos-type');
  await button(app, 'Next').click();

  await box(app, 'Aiko Morita').waitFor();
  await expect(box(app, 'Maren Oduya')).toHaveCount(0);
  await expect(button(app, 'Next')).toBeDisabled();
  await app.front.getByRole('searchbox').fill('Jonas');
  await box(app, 'Jonas Felber').check();
  await app.front.getByRole('tab', { name: 'My team' }).click();
  await expect(box(app, 'Jonas Felber')).toBeChecked();
  await app.look('kudos-recipients');
  await button(app, 'Next').click();

  const all = box(app, 'Select all');
  await all.click();
  await expect(all).toBeChecked();
  await app.fault({ path: '/epms/v1/mobileApp/kudos/allOrganisation', status: 500, times: 1 });
  await all.click();
  await expect(box(app, 'Aiko Morita'), 'nobody has to be asked for that').not.toBeChecked();
  await all.click();
  await expect(app.page.locator('ion-toast.toast-error')).toBeVisible();
  await all.click();
  await box(app, 'Aiko Morita').uncheck();
  await app.look('kudos-audience');
  await app.scrollTo(box(app, 'Zanele Dube'));
  await expect(box(app, 'Zanele Dube')).toBeChecked();
  await button(app, 'Next').click();

  await app.front.getByRole('radio', { name: 'Fast learner' }).check();
  await app.look('kudos-badge');
  await app.front.getByRole('radio', { name: 'Background 3' }).check();
  await app.front.getByLabel('Select Competency').selectOption('Thinking ahead');
  await button(app, 'Next').click();

  await expect(button(app, 'Save')).toBeDisabled();
  await button(app, 'Post').click();
  await expect(toast(app, 'Please write a message')).toBeVisible();
  const words = 'Two <b>languages</b> in a month & no fuss';
  await app.front.getByLabel('Message').fill(words);
  await app.front.getByLabel('Why are you sending').fill('The launch');
  await app.look('kudos-post');
  await button(app, 'Save').click();
  await expect(app.front.locator('kudos-panel')).toContainText(words);

  await app.fault({ path: '/epms/v1/mobileApp/kudos', times: 1, status: 400, body: '{"message":"Not just now"}' });
  await button(app, 'Post').click();
  await expect(toast(app, 'Not just now')).toBeVisible();
  await button(app, 'Post').dblclick();
  await hubCard(app, words);

  const posted = (await app.bodies('/kudos')).filter(body => (body as { badgeId?: number } | null)?.badgeId);
  expect(posted).toHaveLength(1);
  expect(posted[0]).toMatchObject({ type: 'INDIVIDUAL', reason: 'The launch', employeeIds: [world.signIns.employee.id] });
  const { id } = newestOf(app, 'Jonas Felber');
  expect(newestOf(app, 'Zanele Dube').id).toBe(id);
  expect(newestOf(app, 'Aiko Morita').id).not.toBe(id);

  await app.become('employee');
  const card = await hubCard(app, words);
  await expect(card).toContainText('Fast learner');
  await expect(card).toContainText('Thinking ahead');
  await expect(card.locator('kudos-panel')).toHaveClass(/banner3/);
});

test('team kudos go to the members of a group, and bad answers on the way cost nothing', async ({ app }) => {
  await app.signIn();
  await create(app, 'Give kudos');
  await app.front.getByRole('tab', { name: 'Team' }).click();
  await button(app, 'Next').click();
  await app.front.getByRole('tab', { name: 'Groups' }).click();
  // Until the groups have come, people who work in sales answer to that name too.
  await expect(box(app, 'Sales')).toHaveCount(1);
  await box(app, 'Sales').check();
  await button(app, 'Next').click();

  await app.fault({ path: '/epms/v1/mobileApp/kudos/allOrganisation', status: 500 });
  await box(app, 'Select all').click();
  await expect(app.page.locator('ion-toast')).toBeVisible();
  await expect(box(app, 'Select all')).not.toBeChecked();
  await app.fault({ path: '/epms/v1/mobileApp/kudos/kudosCompetency', status: 500 });
  await app.fault({ path: '/epms/v1/mobileApp/kudos/banners', times: 1, status: 500 });
  await button(app, 'Next').click();
  await app.front.getByRole('alert').getByRole('button').click();
  await app.front.getByRole('radio', { name: 'Customer heroes' }).check();
  await button(app, 'Next').click();
  await app.front.getByLabel('Message').fill('Northwind stays');
  await button(app, 'Post').click();
  await expect(toast(app, 'Your kudos have been posted')).toBeVisible();

  const { id } = newestOf(app, 'Jonas Felber');
  expect(newestOf(app, 'Rafael Costa').id).toBe(id);
  expect(newestOf(app, 'Maren Oduya').id).not.toBe(id);
});

test('the pages of the rewards lead to one another', async ({ app }) => {
  await app.signIn();
  await app.page.locator('#moreTab').click();
  await button(app, 'Rewards').click();
  await expect(app.front).toContainText('1250 points');
  await app.look('rewards');
  for (const name of [
    'History',
    'Filter rewards',
    'What colleagues say',
    'Our values',
    'Highlights',
    'Card colour',
    'Redeem points',
  ]) {
    await button(app, name).click();
    await expect(app.front.locator('h1')).toHaveText(name);
    await app.look(`rewards-${name.split(' ')[0]}`);
    await app.front.locator('page-header .back').click();
    await expect(app.front.locator('h1')).toHaveText('Rewards');
  }
});
