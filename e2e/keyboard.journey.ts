import { decks } from '../sample-server/analytics/decks.state';
import { scheduled } from '../sample-server/announcements/announcements.state';
import { careerOf } from '../sample-server/shared/career/career.state';
import { invitations } from '../sample-server/surveys/surveys.state';
import { expect, test, type TestApp } from './app';
import { lastOf, question } from './support/check-ins';
import { pdfFile, pngFile, source } from './support/files';
import { press, tabTo, type } from './support/keys';
import { arrive, box, button, followLink, tab, toast } from './support/steps';

test.describe.configure({ timeout: 180_000 });
const enter = (app: TestApp, name: string | RegExp) => press(button(app, name), 'Enter');
const radio = (app: TestApp, name: string) => app.front.getByRole('radio', { name });

/** The page of this title is in front, and has the focus. */
async function arriveAt(app: TestApp, title: string) {
  await arrive(app, title);
  await expect(app.front.locator(':focus')).toHaveCount(1);
}

async function create(app: TestApp, entry: string) {
  await tabTo(app.page.locator('#createTab'), 'Shift+Tab');
  await app.page.keyboard.press('Enter');
  await press(app.page.locator('post-menu').getByRole('button', { name: entry }), 'Enter');
  await expect(app.page.locator('ion-nav h1:focus')).toHaveCount(1);
}

test('a check-in: choices, a day, stars, reasons, a place and a file', async ({ app }) => {
  const { page } = app;
  const stars = (question: string) => app.front.getByRole('slider', { name: question });
  await app.signIn();
  await create(app, 'Check in');
  await expect(question(app, 'What went well?')).toBeVisible();

  const message = toast(app, 'every question marked');
  for (const close of [() => press(message.getByRole('button'), 'Enter'), () => page.keyboard.press('Escape')]) {
    await enter(app, 'Send check-in');
    await expect(question(app, 'What went well?')).toBeFocused();
    await expect(message).toBeVisible();
    await close();
    await expect(message).toHaveCount(0);
    await expect(app.front.locator(':focus')).toHaveCount(1);
  }
  await page.keyboard.type('The launch went smoothly.');
  await press(app.front.getByRole('radio').first(), 'ArrowDown');
  await expect(question(app, 'About right')).toBeChecked();
  await type(question(app, 'Where do your goals stand?'), 'Behind');
  await press(radio(app, 'Time'), 'ArrowUp');
  await type(question(app, 'When shall we talk next?'), '03052031');
  await app.look('keyboard-day');
  await press(stars('Rate your progress'), 'ArrowRight', 'ArrowRight', 'ArrowUp', 'ArrowUp', 'ArrowLeft');
  await press(stars('How useful'), 'ArrowRight');

  await enter(app, 'Choose reasons');
  await press(question(app, 'Time not sufficient'), 'Space');
  await enter(app, 'Save');
  await expect(page.locator('ion-modal')).toHaveCount(0);

  await enter(app, 'Locate me');
  await expect(page.getByRole('dialog', { name: 'Choose a place' })).toBeVisible();
  await type(app.front.getByRole('searchbox'), 'Library');
  await enter(app, /^Library/);
  await enter(app, 'Use this place');
  await expect(button(app, 'Locate me')).toBeFocused();

  await enter(app, 'Attach file');
  const chooser = page.waitForEvent('filechooser');
  await press(source(app, 'documents'), 'Enter');
  await (await chooser).setFiles(pdfFile('plan.pdf'));
  await expect(app.front.locator('attachment-rows li')).toHaveCount(1);

  await enter(app, 'Send check-in');
  await expect(toast(app, 'has been sent')).toBeVisible();
  const sent = lastOf(app, 'Jonas Felber');
  expect(sent).toMatchObject({ rating: 3, location: 'Library|53.5503|9.9936', files: [{ docName: 'plan.pdf' }] });
  const answers = ['The launch went smoothly.', 'About right', 'Behind', '2031-03-05', 'Tools'];
  expect(sent.answers.map(({ empValue }) => empValue)).toEqual(answers);
});

test('an announcement: formatted text, switches, segments, people, a day and a time', async ({ app }) => {
  const { page } = app;
  const year = new Date().getFullYear() + 1;
  await app.signIn('hr');
  await create(app, 'Make an announcement');
  await type(app.front.getByLabel('Title'), 'Stand-up');
  await press(app.front.getByTitle('Bold'), 'Enter');
  await page.keyboard.type('In the kitchen');
  await press(app.front.getByRole('switch'), 'Space');
  await enter(app, 'Post');

  await press(tab(app, 'Groups'), 'Enter');
  await press(box(app, 'Fire Wardens'), 'Space');
  await enter(app, 'Schedule');

  await press(tab(app, 'Daily'), 'Space');
  await press(app.front.getByRole('radio', { checked: true }), 'ArrowDown');
  await type(page.locator('#publishingScheduleDate'), `0305${year}`);
  await type(page.locator('#publishingScheduleTime'), '1015A');
  // Its first digit leaves the hour incomplete, which must not cost the minutes.
  await page.keyboard.press('ArrowLeft');
  await page.keyboard.press('ArrowLeft');
  await page.keyboard.type('09');
  await expect(app.front).toContainText(`every Monday to Friday starting from 5-03-${year}.`);
  await enter(app, 'Schedule');

  await expect(toast(app, 'has been scheduled')).toBeVisible();
  const [waiting] = scheduled(app.server.world).values();
  expect(waiting).toMatchObject({ isPinned: true, when: { cronExpression: '0 15 09 * * 1-5' } });
  expect(JSON.stringify(await app.bodies('nnouncement'))).toContain('<strong>In the kitchen</strong>');
});

test('a survey by names and keys alone: from its card in the hub, past two dialogs, to the answers', async ({ app }) => {
  const { page } = app;
  const card = page.getByRole('button', { name: /Start the survey/ });
  await app.signIn();
  await press(page.getByRole('tab', { name: /To do/ }), 'Enter');
  // The list grows as the focus walks down it.
  await expect(async () => {
    await page.keyboard.press('Tab');
    await expect(card).toBeFocused({ timeout: 100 });
  }).toPass({ intervals: [0], timeout: 60_000 });
  await page.keyboard.press('Enter');
  await arriveAt(app, 'Survey');
  await tabTo(button(app, 'Back'), 'Shift+Tab');
  await page.keyboard.press('Enter');
  await expect(card).toBeFocused();
  await page.keyboard.press('Enter');
  await arriveAt(app, 'Survey');

  await press(radio(app, 'Never'), 'ArrowRight', 'ArrowRight', 'ArrowRight');
  await expect(radio(app, 'Mostly')).toBeChecked();
  await press(radio(app, 'In the office'), 'Space');
  await press(box(app, 'The hub'), 'Space');
  await press(page.getByRole('combobox'), 'ArrowDown');
  await enter(app, /Choose employee/i);
  await expect(page.getByRole('dialog', { name: 'Choose employee' })).toBeVisible();
  await type(page.getByRole('searchbox'), 'Priya');
  await expect(page.getByRole('button', { name: 'Tomasz Wilk' })).toHaveCount(0);
  await press(page.getByRole('button', { name: 'Priya Raman' }), 'Enter');
  await expect(button(app, 'Priya Raman')).toBeFocused();
  await type(page.getByRole('textbox', { name: 'one thing' }), 'Fewer tools');
  await enter(app, 'Send');
  await expect(page.getByRole('heading', { name: 'Survey' }), 'Behind a question nothing can be read').toHaveCount(0);
  await press(page.getByRole('alertdialog').getByRole('button', { name: 'Send' }), 'Enter');

  await expect(page.getByRole('heading', { level: 1, name: 'Hub' })).toBeFocused();
  await expect(card).toHaveCount(0);
  const [{ answers }] = invitations(app.server.world).filter(({ isSubmitted }) => isSubmitted);
  expect(answers[0].ratingNum).toBe(4);
  expect(JSON.stringify(answers)).toMatch(/The hub.*Priya Raman.*Fewer tools/);
});

test('a skill: a suggestion and a slider', async ({ app }) => {
  const { world } = app.server;
  const name = app.page.locator('#skillName');
  await followLink(app, '/my-skills', 'ines.moreau');
  await enter(app, 'Add skill');
  await type(name, 'coa');
  await expect(button(app, 'Coaching')).toBeVisible();
  await app.page.keyboard.press('Escape');
  await expect(button(app, 'Coaching')).toBeHidden();
  await app.page.keyboard.type('ch');
  await enter(app, 'Coaching');
  await expect(name).toBeFocused();
  await press(app.front.getByRole('slider'), 'End');
  await enter(app, 'Add');
  await expect(app.front.locator('own-skill', { hasText: 'Coaching' })).toContainText('Master');
  expect(JSON.stringify(careerOf(world, world.who('Ines Moreau')))).toContain('Coaching');
});

test('a comment that names a colleague', async ({ app }) => {
  const { page } = app;
  const field = page.getByLabel('Write a comment');
  await app.signIn();
  await press(page.locator('[id^=commentBttn_]').first(), 'Enter');
  await type(field, 'Thank you @maren');
  await expect(page.locator('#commentsTagEmpName_0')).toHaveText('Maren Oduya');
  await tabTo(page.locator('tag-composer').getByRole('button', { name: 'Maren Oduya' }));
  await page.keyboard.press('Enter');
  await page.keyboard.type('for this');
  await enter(app, 'Send');
  await expect(app.front.getByText('Thank you Maren Oduya for this')).toBeVisible();
  await expect(app.front.getByRole('status').filter({ hasText: 'Your comment has been sent' })).toHaveCount(1);
  expect(await app.bodies('/scd/comment/')).toMatchObject([{ taggedUsersList: [app.server.world.signIns.manager.id] }]);
});

test('a deck: a cover that is moved into place, and a menu', async ({ app }) => {
  const { page } = app;
  const cover = () => app.front.locator('canvas').evaluate((canvas: HTMLCanvasElement) => canvas.toDataURL());
  await app.signIn('hr');
  await tabTo(page.locator('#moreTab'), 'Shift+Tab');
  await page.keyboard.press('Enter');
  await enter(app, 'Decks');
  await arriveAt(app, 'Decks');
  await enter(app, 'Add');
  await type(app.front.getByLabel('Name'), 'Payroll');
  const picture = pngFile('cover.png', await page.screenshot());
  const chooser = page.waitForEvent('filechooser');
  await enter(app, 'Choose a cover');
  await (await chooser).setFiles(picture);

  await expect(button(app, 'Done')).toBeEnabled();
  const before = await cover();
  await press(app.front.getByLabel('Move with the arrow keys'), ...Array<string>(20).fill('ArrowDown'));
  await expect.poll(cover).not.toBe(before);
  await enter(app, 'Done');
  await arrive(app, 'Create deck');
  await enter(app, 'Create');
  await expect(app.front.locator('deck-item', { hasText: 'Payroll' }).locator('img')).toHaveAttribute('src', /^data:image/);
  expect(decks(app.server.world).childrenOf(app.server.world.signIns.hr)).toContainEqual(
    expect.objectContaining({ name: 'Payroll' }),
  );

  await enter(app, 'Edit or delete Payroll');
  await expect(page.getByRole('dialog', { name: 'Edit or delete Payroll' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(button(app, 'Edit or delete Payroll')).toBeFocused();
  await page.keyboard.press('Enter');
  await enter(app, 'Edit');
  await expect(app.front.getByLabel('Name', { exact: true })).toHaveValue('Payroll');
});

test('the focus stays in the page, and returns to a button that was disabled for a moment', async ({ app }) => {
  const { page } = app;
  const title = (name: string) => app.front.getByRole('heading', { level: 1, name });
  await app.open();
  await enter(app, 'Get started');
  await type(page.locator('#username'), 'employee');
  await type(page.locator('input#password'), 'guess');
  await enter(app, 'Sign in');
  await press(page.locator('ion-alert').getByRole('button'), 'Enter');
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await expect(button(app, 'Sign in'), 'It was disabled only while it worked').toBeFocused();

  await app.fillIn('employee');
  await press(page.locator('[id^=commentBttn_]').first(), 'Enter');
  await type(page.getByLabel('Write a comment'), 'Thank you');
  await enter(app, 'Send');
  await enter(app, 'Delete comment');
  await expect(title('Comments')).toBeFocused();

  await app.open();
  await expect(title('Hub')).toBeFocused();
  await tabTo(page.locator('#createTab'), 'Shift+Tab');
  await page.keyboard.press('Enter');
  await tabTo(button(app, 'Close'));
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Shift+Tab');
  await expect(page.locator('page-stack :focus'), 'Nothing is reached behind a sheet').toHaveCount(0);
});
