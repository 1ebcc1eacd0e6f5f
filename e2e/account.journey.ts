/*
 * Plays three visits to a person's own account against the sample server: a message to support
 * with files, and two changes of the profile. Each test signs in, works through the page as a
 * person would, and then compares what the app shows or what `app.server.world` holds. Failures
 * are set up with `app.fault` for a single request, so the same button pressed again shows that
 * nothing typed was lost.
 */
import { profileFormPath } from '../src/app/features/account/edit-profile/edit-profile.paths';
import { expect, test } from './app';
import { pickFiles } from './support/files';

const file = (name: string, mimeType: string, text = name) => ({ name, mimeType, buffer: Buffer.from(text) });
const dot = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

test('writes to support, with files', async ({ app }) => {
  const { page } = app;
  await app.signIn();
  await page.locator('#moreTab').click();
  await page.locator('#moreMenuBtn').click();
  await page.locator('#moreMenuSupportBtn').click();
  await expect(page.locator('#email')).toHaveValue('jonas.felber@harbourvale.example');
  await page.locator('#subject').fill('The hub');
  await page.locator('#message').fill('It is empty.\nSince Monday.');

  // The button opens a choice of sources, and `from` names the one to take. A file can be picked
  // only after both steps.
  const attach = async (from: string, chosen: { name: string; mimeType: string; buffer: Buffer }) => {
    await page.getByRole('button', { name: 'Attach file' }).click();
    await pickFiles(page.getByRole('button', { name: from }), chosen);
  };
  const files = page.locator('attachment-field li');
  await attach('Choose a document', file('What I did.PDF', 'application/pdf'));
  await expect(files).toHaveText(['What I did.PDF']);
  await attach('Choose a document', file('notes.txt', 'text/plain'));
  await expect(page.locator('ion-toast')).toContainText('Supported formats: doc, docx, pdf, xls, xlsx');
  await attach('Choose photos', { name: 'screen.png', mimeType: 'image/png', buffer: dot });
  await expect(files).toHaveCount(2);
  await app.look('contact-support');
  await page.getByRole('button', { name: 'Remove What I did.PDF' }).click();
  // The document is gone and the photo is left. It is listed under a name that ends in a digit and
  // `_0`, not as `screen.png`.
  await expect(files).toHaveText([/\d_0$/]);

  // Only the first sending fails. The page must stay open with its text and photo, for the second
  // press sends them without anything being filled in again.
  await app.fault({ path: '/epms/v1/mobileApp/contactSupport', times: 1, status: 500 });
  const send = page.locator('contact-support').getByRole('button', { name: 'Send' });
  await send.click();
  await expect(page.locator('ion-toast').last()).toContainText('went wrong');
  await send.click();
  await expect(page.locator('contact-support')).toHaveCount(0);
  expect(app.server.world.mails).toMatchObject([{ subject: 'The hub', text: expect.stringMatching(/\[\d+_0\]/) }]);
});

test('corrects what the company knows of somebody', async ({ app }) => {
  const { page } = app;
  await app.signIn();
  await app.open('/about-me');
  await page.getByRole('button', { name: 'Edit profile' }).click();
  await expect(page.locator('#mailId')).toBeDisabled();
  await page.locator('#UserName').fill('');
  await page.locator('#birthday').fill('1990-02-05');
  await app.look('edit-profile');
  const save = page.locator('edit-profile-page').getByRole('button', { name: 'Save' });
  await save.click();
  await expect(page.locator('#UserName')).toBeFocused();
  await page.locator('#UserName').fill('Jonas F. Felber');
  // The refusal comes with status 200, so the app has to read `success` in the body. Going by the
  // status alone, it would close the page as if the profile had been saved.
  await app.fault({
    path: `/epms${profileFormPath}`,
    status: 200,
    times: 1,
    body: '{"success":false,"message":"Not today"}',
  });
  await save.click();
  await expect(page.locator('ion-toast')).toContainText('Not today');
  await save.click();
  await expect(page.locator('edit-profile-page')).toHaveCount(0);
  await page.getByRole('button', { name: 'Edit profile' }).click();
  await expect(page.locator('#UserName')).toHaveValue('Jonas F. Felber');
  // The field takes 1990-02-05, year first, and the page shows the same day as 05-02-1990, day
  // first.
  await expect(page.locator('[data-field=birthday]')).toContainText('05-02-1990');
});

test('a name that HR corrects meanwhile stays when somebody corrects their birthday', async ({ app }) => {
  const { employee } = app.server.world.signIns;
  await app.signIn();
  await app.open('/about-me');
  await app.page.getByRole('button', { name: 'Edit profile' }).click();
  await app.page.locator('#birthday').fill('1990-02-05');
  // The name changes on the server after the form was filled from it. Saving the birthday must not
  // write back the old name that the form still holds.
  employee.displayName = 'Jonas Berg';
  await app.page.locator('edit-profile-page').getByRole('button', { name: 'Save' }).click();
  await expect(app.page.locator('edit-profile-page')).toHaveCount(0);
  expect(employee.displayName).toBe('Jonas Berg');
});
