/*
 * Follows announcements from the composer through the choice of people to the hub of those who
 * receive them. The tests work in the app as the sender, then look at the last request with
 * `lastPost` and at the sample server's hub with `has`, which answers for a person without signing
 * in as them. Two tests also change to a recipient and look at the card itself. The rest deals
 * with schedules, refusals and the ways to leave people out.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { scheduled } from '../sample-server/announcements/announcements.state';
import { hub } from '../sample-server/hub/hub.state';
import { pdf } from '../sample-server/shared/pdf';
import type { AnnouncementData } from '../src/app/features/announcements/announcement.records';
import { expect, test, type TestApp } from './app';
import { pdfFile, pickFiles, pngFile } from './support/files';
import { typeInto } from './support/keys';
import { box, button, create, hubCard, toast } from './support/steps';

const editor = (app: TestApp) => app.front.getByRole('textbox', { name: 'Description' });
const document = (name: string, buffer = pdf([name])) => pdfFile(name, buffer);
const lastPost = async (app: TestApp) => (await app.bodies('/mobileApp/announcement')).at(-1) as AnnouncementData;
/**
 * Goes by the title alone, so each test uses a title of its own.
 */
const has = ({ server: { world } }: TestApp, name: string, title: string) =>
  hub(world)
    .threadsOf(world.who(name))
    .some(({ description }) => description === title);

async function compose(app: TestApp, username: string, title: string) {
  await app.signIn(username);
  await create(app, 'Make an announcement');
  await app.front.getByLabel('Title').fill(title);
}

test('an announcement reaches everybody but two, and looks there as it did in the preview', async ({ app }) => {
  const { page, server } = app;
  await compose(app, 'manager', '');
  await button(app, 'Post').click();
  await app.look('announcement-untitled');
  await expect(app.front.getByLabel('Title')).toBeFocused();
  // Types to the page and not to a field. The words reach the title only if the refusal really put
  // the focus there.
  await app.page.keyboard.type('We move in May');
  await editor(app).click();
  await app.front.getByTitle('Bold').click();
  await page.keyboard.type('Third floor');
  await app.front.getByTitle('Bold').click();
  await page.keyboard.type(' with a view: ');
  await app.front.getByTitle('formula').click();
  await app.front.getByPlaceholder('e=mc^2').fill('40m^2');
  await page.keyboard.press('Enter');
  // Tab has to leave the editor and not write into the text, or somebody without a mouse could not
  // get out of it.
  await editor(app).press('Tab');
  await expect(app.front.getByLabel('Video link')).toBeFocused();
  await expect(app.front.getByRole('switch')).toHaveCount(0);
  await app.look('announcement-composer');

  // Two screenshots serve as pictures, so they are real images that differ from each other.
  const pictures = [await editor(app).screenshot(), await page.screenshot()];
  await button(app, 'Add pictures').click();
  await pickFiles(
    page.getByRole('button', { name: 'Choose photos' }),
    pictures.map(buffer => pngFile('view.png', buffer)),
  );
  await expect(app.front.getByRole('img', { name: 'picture 2' })).toBeVisible();
  await pickFiles(button(app, 'Attach file'), document('floor plan.pdf'));
  await expect(app.front).toContainText('floor plan.pdf');
  await app.look('announcement-attached');

  await button(app, 'Preview').click();
  await expect(app.front.locator('.written strong')).toHaveText('Third floor');
  await expect(app.front.locator('.written msup')).toBeVisible();
  // Kept to be compared with the recipient's card further down, which must hold exactly the same
  // markup.
  const written = await app.front.locator('.written').innerHTML();
  await app.look('announcement-preview');
  await button(app, 'Post').click();

  await expect(page.locator('#makeAnnouncementPost')).toBeDisabled();
  await page.locator('#selectAllBtn').click();
  await box(app, 'Aiko Morita').uncheck();
  await box(app, 'Arjun Mehta').uncheck();
  await app.look('announcement-audience');
  // The second tap of an impatient person must not post again. The count of requests below has to
  // be one.
  await page.locator('#makeAnnouncementPost').dblclick();
  await hubCard(app, 'We move in May');

  const sent = await lastPost(app);
  const excludeEmpIds = ['Aiko Morita', 'Arjun Mehta'].map(name => server.world.who(name).id);
  // With everybody chosen, the request names only the two who are left out. `employeeIds` stays
  // empty, so the audience does not depend on a list of all people.
  expect(sent).toMatchObject({
    selectAll: true,
    selectAllFromTeam: true,
    employeeIds: [],
    excludeEmpIds,
    announcementStatus: 'POSTED',
  });
  // The pictures were picked as PNG and are sent as JPEG, so the app converts them on the way. The
  // document keeps its type.
  expect(sent.attachmentList.map(({ docType }) => docType)).toEqual(['jpeg', 'jpeg', 'pdf']);
  expect((await app.received()).filter(call => call.endsWith('/mobileApp/announcement'))).toHaveLength(1);
  expect(has(app, 'Aiko Morita', 'We move in May')).toBe(false);

  await app.become('employee');
  const card = await hubCard(app, 'We move in May');
  expect(await card.locator('.written').innerHTML()).toBe(written);
  await expect(card.locator('picture-grid img')).toHaveCount(2);
  await card.scrollIntoViewIfNeeded();
  await app.look('announcement-card');
  await card.getByRole('button', { name: '1 attachment' }).click();
  await box(app, 'floor plan.pdf').check();
  await button(app, 'Remove all').click();
  await expect(button(app, 'Download')).toBeDisabled();
  await button(app, 'Select all').click();
  await app.look('announcement-files');
  const download = page.waitForEvent('download');
  await button(app, 'Download').click();
  expect((await download).suggestedFilename()).toBe('floor plan.pdf');
});

test('a scheduled announcement reaches its audience when its time has come', async ({ app }) => {
  await compose(app, 'hr', 'Stand-up');
  await editor(app).fill('In the kitchen');
  // The composer shows this switch to hr. The manager in the test above has none.
  await app.front.getByRole('switch').click();
  await button(app, 'Post').click();
  await button(app, 'Schedule').click();
  await expect(toast(app, 'Please choose at least one person')).toBeVisible();
  await app.front.getByRole('tab', { name: 'Groups' }).click();
  await box(app, 'Fire Wardens').check();
  await button(app, 'Schedule').click();

  await app.front.getByRole('tab', { name: 'Monthly' }).click();
  await app.front.getByRole('radio', { name: 'Custom' }).check();
  await button(app, 'Schedule').click();
  await expect(toast(app, 'Please provide mandatory fields')).toBeVisible();
  await app.look('schedule-monthly');

  const every = app.front.getByLabel('Repeat every');
  // A number of months has to be whole and no more than 12, so 2.5 and 13 each bring their own
  // hint.
  for (const [typed, problem] of [
    ['2.5', 'whole number'],
    ['13', '12'],
  ]) {
    await typeInto(every, typed);
    await button(app, 'Schedule').click();
    await expect(app.front.locator('repeat-choice .hint')).toContainText(problem);
  }
  await app.look('schedule-interval');
  // An Arabic three is understood as well, and becomes 3 when the field is left.
  await typeInto(every, '٣');
  await every.press('Tab');
  await expect(every).toHaveValue('3');

  // Next year, so that the dates lie ahead on whatever day the test runs.
  const year = new Date().getFullYear() + 1;
  await app.front.getByRole('tab', { name: 'Daily' }).click();
  await app.front.getByRole('radio', { name: 'Monday to Friday' }).check();
  await app.page.locator('#publishingScheduleDate').fill(`${year}-03-05`);
  await app.page.locator('#publishingScheduleTime').fill('09:15');
  await expect(app.front).toContainText(`every Monday to Friday starting from 5-03-${year}.`);
  // Turns on an end for the series. Until a date is chosen for it below, the end lies before the
  // start in March and is refused.
  await app.front.getByRole('switch').click();
  await button(app, 'Schedule').click();
  await expect(toast(app, 'The end cannot be before the start.')).toBeVisible();
  await app.page.locator('#publishingScheduleDate1').fill(`${year}-06-30`);
  await app.look('schedule-daily');
  await button(app, 'Schedule').click();
  await expect(toast(app, 'has been scheduled')).toBeVisible();

  const [waiting, ...others] = scheduled(app.server.world).values();
  expect(others).toEqual([]);
  // The fields of the expression are second, minute, hour, day, month and weekday, so this one
  // means 09:15 from Monday to Friday.
  expect(waiting).toMatchObject({ isPinned: true, when: { cronExpression: '0 15 09 * * 1-5', endDate: `${year}-06-30` } });
  // The sender is among the recipients too, so somebody else has to be found to show that nothing
  // has arrived yet.
  const warden = waiting.to.find(person => person !== waiting.by)!;
  expect(has(app, warden.displayName, 'Stand-up')).toBe(false);

  // Any seven days have five working days.
  await app.control('clock', { at: new Date(year, 2, 12).getTime() });
  await app.become(warden.username);
  await expect(await hubCard(app, 'Stand-up')).toContainText('In the kitchen');
  const posted = hub(app.server.world).threadsOf(warden);
  expect(posted.filter(({ description }) => description === 'Stand-up')).toHaveLength(5);
});

test('the composer refuses what cannot be posted, and lets nothing pasted run', async ({ app }) => {
  const refused = async (text: string) => {
    await toast(app, text).getByRole('button').click();
    await expect(toast(app, text)).toHaveCount(0);
  };
  await compose(app, 'manager', 'Only a title');
  await button(app, 'Post').click();
  await expect(toast(app, 'Please fill in everything')).toBeVisible();
  // The link to the video stands only in the query of another site's address. Finding it somewhere
  // in the text is not enough; the address itself has to lead to a video.
  await app.front.getByLabel('Video link').fill('https://films.example/?https://youtu.be/abcdefghijk');
  await button(app, 'Preview').click();
  await expect(toast(app, 'not a link to a video')).toBeVisible();
  await app.front.getByLabel('Video link').clear();

  await editor(app).click();
  // Pastes markup whose script and picture handler would set `window.ran`. The words have to
  // arrive without them, and the end of the test looks for that mark in the page.
  await editor(app).evaluate(paper => {
    const clipboardData = new DataTransfer();
    clipboardData.setData(
      'text/html',
      '<p>Hello<img src=x onerror="window.ran=1"><script>window.ran=1</script> <a href="javascript:ran=1">you</a></p>',
    );
    paper.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }));
  });
  await expect(editor(app)).toHaveText('Hello you');

  const heavy = test.info().outputPath('heavy.pdf');
  // Half a megabyte more than all attachments may have together, so this one file is refused by
  // itself.
  writeFileSync(heavy, Buffer.alloc(10.5 * 1024 ** 2));
  await pickFiles(button(app, 'Attach file'), heavy);
  await refused('10 MB in all');
  // One after the other, waiting for each to appear, so that the number of attachments is certain
  // before the pictures come.
  for (let number = 1; number <= 8; number++) {
    await pickFiles(button(app, 'Attach file'), document(`${number}.pdf`));
    await expect(app.front.locator('figure')).toHaveCount(number);
  }
  // Eight files and three pictures would be eleven. Two pictures are taken and the third is
  // refused, which makes the ten that are sent in the end.
  await button(app, 'Add pictures').click();
  await pickFiles(
    app.page.getByRole('button', { name: 'Choose photos' }),
    ['docs/screens.png', 'sample-server/kudos/kudos.png', 'docs/screens.png'].map(file =>
      pngFile('view.png', readFileSync(file)),
    ),
  );
  await refused('up to 10 pictures and files');
  // With ten attached, the tap alone brings the refusal, and no file has to be picked first.
  await button(app, 'Attach file').click();
  await refused('up to 10 pictures and files');

  await button(app, 'Post').click();
  await app.page.locator('#selectAllBtn').click();
  await app.fault({ path: '/epms/v1/mobileApp/announcement', times: 1, status: 500 });
  await app.page.locator('#makeAnnouncementPost').click();
  await expect(toast(app, 'Please try again later')).toBeVisible();
  // After the failed sending the choice of people is still open. It can be changed, and the second
  // attempt reaches Arjun Mehta alone.
  await app.page.locator('#removeAllBtn').click();
  await box(app, 'Arjun Mehta').check();
  await app.page.locator('#makeAnnouncementPost').click();
  await hubCard(app, 'Only a title');

  const sent = await lastPost(app);
  expect(sent.attachmentList).toHaveLength(10);
  expect(sent.videoURL).toEqual([]);
  expect(sent.textContent).not.toMatch(/script|onerror/);
  expect(await app.page.evaluate(() => 'ran' in window)).toBe(false);
  expect(['Arjun Mehta', 'Jonas Felber'].map(name => has(app, name, 'Only a title'))).toEqual([true, false]);
});

test('with everybody chosen, the own team can be left out', async ({ app }) => {
  await compose(app, 'manager', 'A surprise for Product');
  await editor(app).fill('Do not tell them');
  await button(app, 'Post').click();
  await app.page.locator('#selectAllBtn').click();
  await app.front.getByRole('tab', { name: 'My team' }).click();
  // On this tab the button takes out the own team only. The others stay chosen, as the two names
  // at the end show.
  await app.page.locator('#removeAllBtn').click();
  await expect(box(app, 'Jonas Felber')).not.toBeChecked();
  await app.page.locator('#makeAnnouncementPost').click();
  await hubCard(app, 'A surprise for Product');

  // The flag is left out of the request and not sent as false. In the first test, where the team
  // was not taken out as a whole, it is true.
  expect((await lastPost(app)).selectAllFromTeam).toBeUndefined();
  expect(['Rafael Costa', 'Jonas Felber'].map(name => has(app, name, 'A surprise for Product'))).toEqual([true, false]);
});
