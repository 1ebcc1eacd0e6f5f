import { expect, test } from './app';
import { openMission } from './support/missions';
import { box, button, hubCard, toast } from './support/steps';

test('kudos given in a mission are in its feed, and in the hub of the one who gets them', async ({ app }) => {
  await app.signIn('manager');
  await openMission(app);
  await button(app, 'Give kudos').click();
  await expect(app.front).toContainText('Mission members');
  await box(app, 'Jonas Felber').check();
  await expect(box(app, 'Rafael Costa')).toHaveCount(0);
  await app.look('mission-kudos-recipients');
  await button(app, 'Next').click();
  await expect(box(app, 'Select all')).toBeVisible();
  await button(app, 'Next').click();
  await app.front.getByRole('radio', { name: 'The extra mile' }).check();
  await button(app, 'Next').click();
  await app.front.getByLabel('Message').fill('The expense form is a joy');
  await button(app, 'Post').click();
  await expect(app.front.locator('feed-card').first()).toContainText('You gave kudos to Jonas Felber');

  await app.become('employee');
  await expect(await hubCard(app, 'The expense form is a joy')).toContainText('Paperless office');
});

test('an announcement in a mission needs no audience, from the composer or from the preview', async ({ app }) => {
  const compose = async (title: string) => {
    await button(app, 'Announcement').click();
    await app.front.getByLabel('Title').fill(title);
    await app.front.getByRole('textbox', { name: 'Description' }).fill('On every floor');
    await expect(app.front.getByRole('switch')).toHaveCount(0);
  };
  await app.signIn('hr');
  await openMission(app);

  await compose('Printers go on Friday');
  await button(app, 'Post').click();
  await expect(toast(app, 'Your announcement has been posted')).toBeVisible();
  await expect(app.front.locator('feed-card').first()).toContainText('Printers go on Friday');

  await compose('Scanners come on Monday');
  await app.front.getByLabel('Video link').fill('https://youtu.be/abcdefghijk?t=5');
  await button(app, 'Preview').click();
  await expect(app.front.locator('iframe')).toHaveAttribute('src', /\/embed\/abcdefghijk$/);
  await button(app, 'Post').click();
  await expect(app.front.locator('feed-card').first()).toContainText('Scanners come on Monday');
});
