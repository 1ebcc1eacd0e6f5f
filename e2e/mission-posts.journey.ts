import { hub } from '../sample-server/hub/hub.state';
import { expect, test } from './app';
import { missionOf, openMission } from './support/missions';
import { box, button, hubCard, toast, videoOf } from './support/steps';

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
  await expect(videoOf(app, 'abcdefghijk')).toBeVisible();
  await button(app, 'Post').click();
  await expect(app.front.locator('feed-card').first()).toContainText('Scanners come on Monday');
});

test('a scheduled announcement is in the feed of its mission when its time has come', async ({ app }) => {
  const { endDate } = missionOf(app);
  await app.signIn('hr');
  await openMission(app);
  await button(app, 'Announcement').click();
  await app.front.getByLabel('Title').fill('The last printer goes');
  await app.front.getByRole('textbox', { name: 'Description' }).fill('Come and wave');
  await app.look('mission-composer');
  await button(app, 'Schedule').click();

  const date = app.page.locator('#publishingScheduleDate');
  await expect(date).toHaveAttribute('max', endDate);
  await date.fill(endDate);
  await app.page.locator('#publishingScheduleTime').fill('09:15');
  await button(app, 'Schedule').click();
  await expect(toast(app, 'has been scheduled')).toBeVisible();
  await expect(app.front.locator('feed-card').first()).toBeVisible();
  await expect(app.front).not.toContainText('The last printer goes');

  await app.control('clock', { at: new Date(`${endDate}T09:16`).getTime() });
  await app.become('manager');
  await openMission(app);
  await expect(app.front.locator('feed-card').first()).toContainText('The last printer goes');
});

test('the news of a mission leads its members on into it', async ({ app }) => {
  await app.signIn('manager');
  const { world } = app.server;
  const { id } = hub(world)
    .threadsOf(world.byUsername('manager')!)
    .find(({ type, reference }) => type === 'MISSION_GLOBAL_INFO' && reference?.missionId === missionOf(app).id)!;
  const news = app.page.locator(`page-home thread-card[id="${id}"]`);
  await app.scrollTo(news);
  await news.locator('.tile').click();
  await expect(button(app, 'Go to the mission')).toBeVisible();
  await app.look('mission-joined');
  await button(app, 'Go to the mission').click();
  await expect(app.front.locator('feed-card').first()).toBeVisible();
});
