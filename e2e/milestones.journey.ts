/*
 * Journeys through programs, initiatives and milestones: reporting an actual, booking spent money,
 * attaching files, commenting, renaming and deleting. The steps go through the page, while `kept`
 * hands out the objects the sample server works on, so a test can check what was stored or change
 * it behind the page's back. `app.fault` and `unanswered` make chosen calls slow, failing or lost.
 * Where a fault has a limited number of uses, its place among the steps decides which call it
 * hits. Months and quarters are worked out from `now`, so the entries to tap and the records to
 * check have to be derived the same way.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from './app';
import { pdfFile, pickFiles, pngFile, source } from './support/files';
import { typeInto } from './support/keys';
import { api, card, fill, kept, now, open, openPrograms, tapInHeader, unanswered } from './support/programs';
import { answerAlert, arrive, button, passMidnight, tab, tap, toast } from './support/steps';

test('an owner reports on a milestone, attaches a file and books what was spent', async ({ app }) => {
  // These references are taken before the page does anything and read again after the upload,
  // which works because the server changes the same objects.
  const [portal] = kept(app, 'Customer self-service').initiatives;
  const beta = portal.milestones[1];
  await openPrograms(app, 'employee');
  await expect(card(app, 'Customer self-service')).toContainText('In progress');
  await app.look('programs-list');
  await open(app, 'Customer self-service');
  await expect(card(app, 'Help centre')).toContainText('Off track 30%');
  await app.look('programs-initiatives');
  await open(app, 'Customer portal');
  await app.look('programs-milestones');
  await open(app, 'Portal in beta');

  // Matches by the beginning, so whatever follows the month in the button's name does not matter.
  await tap(app, new RegExp(`^${now.format('MMMM')}`));
  const actual = app.front.getByLabel('Actual in %');
  await typeInto(actual, '70.5');
  // The field is left before the message is looked for. 70.5 also locks Update, so nothing can be
  // sent until 70 has replaced it.
  await actual.press('Tab');
  await expect(app.front.getByRole('alert')).toHaveText('This has to be a whole number.');
  await expect(button(app, 'Update')).toBeDisabled();
  await app.look('programs-actual');
  await typeInto(actual, '70');
  await tap(app, 'Update');
  await answerAlert(app, 'Yes', 'save this actual');
  // The variance is actual minus planned: 70 - 80 = -10.
  await expect(app.front.locator('dl.figures')).toHaveText(/Planned\s*80%\s*Actual\s*70%\s*Variance\s*-10%/);
  await expect(actual).toHaveCount(0);

  await tapInHeader(app, 'Comments and files');
  await tab(app, 'Files').click();
  await app.front.getByLabel('Month').selectOption(now.format('MMMM'));
  await tap(app, 'Attach files');
  // Uploading with no file picked has to end in a message and leave the form open, because the
  // next steps go on in it.
  await tap(app, 'Upload');
  await expect(toast(app, 'Attachment is mandatory')).toBeVisible();
  await tap(app, 'Attach file');
  await pickFiles(source(app, 'documents'), pdfFile('Beta.PDF', Buffer.from('%PDF-1.4')));
  await expect(app.front).toContainText('Beta.PDF');
  await app.look('programs-attach');
  await tap(app, 'Upload');
  await expect(button(app, 'Download Beta.PDF')).toBeVisible();
  await app.look('programs-files');
  // Months are stored as one running number, the year times twelve plus the zero-based month:
  // March 2025 gives 2025 * 12 + 2 = 24302.
  expect(beta.attachments.at(-1)).toMatchObject({ file: { docName: 'Beta.PDF' }, month: now.year() * 12 + now.month() });

  await tapInHeader(app, 'Back');
  await expect(button(app, 'Comments and files')).toBeVisible();
  await tapInHeader(app, 'Back');
  await expect(card(app, 'Portal in beta')).toContainText('70%');
  await tab(app, 'Budget').click();
  // Quarters count from 1 while months count from 0: May is 4, and floor(4 / 3) + 1 = 2.
  const seqNum = Math.floor(now.month() / 3) + 1;
  const quarter = new RegExp(`^Quarter ${seqNum}`);
  await tap(app, quarter);
  const spent = app.front.getByLabel('Spent of Running costs');
  await typeInto(spent, '3900.50');
  await tap(app, 'Update');
  await expect(app.front.getByRole('alert')).toHaveText('This has to be a whole number.');
  // The thousands comma is accepted where the fraction was not: the text 3,900 ends up in the
  // period as the number 3900.
  await typeInto(spent, '3,900');
  await app.look('programs-spent');
  await tap(app, 'Update');
  // One tap on Update leads to two questions, and they have to be answered in this order.
  await answerAlert(app, 'Yes', 'spent amounts');
  await answerAlert(app, 'Yes', 'Are you sure?');
  // What is left is 4114.29 - 3900 = 214.29; the pattern leaves the fractions open. The `s` flag
  // lets the dot run across line breaks between the two figures.
  await expect(app.front.locator('budget-panel section', { hasText: 'Running costs' })).toContainText(/4,114.*214/s);
  const period = portal.budgets[1].budgetPeriods.find(one => one.year === now.year() && one.seqNum === seqNum);
  expect(period).toMatchObject({ budgetedAmount: 4114.29, spentAmount: 3900 });

  await tapInHeader(app, 'Back');
  await expect(card(app, 'Customer portal')).toContainText(/Actual\s*55%/);
  await tab(app, 'Budget').click();
  // This is the budget one level up, in the program, so the quarter is picked again. The amount
  // booked on the initiative has to be found here too.
  await tap(app, quarter);
  await expect(app.front.locator('budget-panel section', { hasText: 'Running costs' })).toContainText('3,900');
  await app.look('programs-budget');
  await tab(app, 'Progress').click();
  await tap(app, new RegExp(`^${now.format('MMMM')}`));
  await app.look('programs-progress');
});

test('what two people book and write at once stays, also when nothing can be read after it', async ({ app }) => {
  const [portal] = kept(app, 'Customer self-service').initiatives;
  const beta = portal.milestones[1];
  const seqNum = Math.floor(now.month() / 3) + 1;
  // The first budget plays the part of the other person's, the second is the one this test books
  // on. Both periods are the server's own objects, so they can be changed and compared directly.
  const [theirs, own] = portal.budgets.map(({ budgetPeriods }) =>
    budgetPeriods.find(period => period.year === now.year() && period.seqNum === seqNum)!,
  );
  // Counts the requests for the initiative received so far; the difference between two counts
  // tells when the page has read it again.
  const reads = async () => (await app.received()).filter(call => call.includes('getInitiativeById')).length;
  await openPrograms(app, 'hr');
  await open(app, 'Customer self-service', portal.name);
  await tab(app, 'Budget').click();
  await tap(app, new RegExp(`^Quarter ${seqNum}`));
  const amount = app.front.getByLabel('Spent of Running costs');
  await amount.fill('3900');
  // Somebody else's booking, made after the page has loaded the budgets. If the page sent back the
  // amounts it had loaded, this 777 would be lost.
  theirs.spentAmount = 777;
  const readsBefore = await reads();
  // Holding the update back for 1.5 seconds opens a gap between the read before the save and the
  // read after it. The next fault has to be set within that gap.
  await app.fault({ path: `${api}/updateBudgetOfInitiative`, delay: 1500, times: 1 });
  await tap(app, 'Update');
  await answerAlert(app, 'Yes', 'spent amounts');
  await answerAlert(app, 'Yes', 'Are you sure?');
  // The page reads the initiative once more before it saves. Waiting for that read keeps the
  // failure below from hitting it; set earlier, the fault would be used up before the save.
  await expect.poll(reads).toBe(readsBefore + 1);
  await app.fault({ path: `${api}/getInitiativeById`, status: 500, times: 1 });
  await expect(app.page.locator('.toast-error')).toBeVisible();
  // The save went through and only the reading after it failed, so the amount typed has to stay on
  // show.
  await expect(amount).toHaveValue('3900');
  // Both bookings survive: the other budget keeps its 777 and this one takes the 3900.
  expect([theirs.spentAmount, own.spentAmount]).toEqual([777, 3900]);

  await tab(app, 'Milestones').click();
  await open(app, beta.name);
  await tap(app, new RegExp(`^${now.format('MMMM')}`));
  await typeInto(app.front.getByLabel('Actual in %'), '75');
  // Set after the milestone has been opened, since opening it could otherwise use up the single
  // failure.
  await app.fault({ path: `${api}/getMilestoneById`, status: 500, times: 1 });
  await tap(app, 'Update');
  await answerAlert(app, 'Yes', 'save this actual');
  await expect(app.page.locator('.toast-error')).toBeVisible();
  // The new figure has to show although the milestone could not be read again, so it cannot depend
  // on that answer.
  await expect(app.front.locator('dl.figures')).toContainText(/Actual\s*75%/);

  await tab(app, 'Details').click();
  await tap(app, 'Edit');
  // Changed on the server while the edit form is already open. Saving a new name must not write
  // the form's older description over it.
  beta.description = 'Fifty customers.';
  await fill(app, { 'Milestone name': 'Closed beta' });
  await tap(app, 'Update');
  await answerAlert(app, 'Yes', 'Are you sure?');
  await arrive(app, 'Closed beta');
  expect(beta).toMatchObject({ name: 'Closed beta', description: 'Fifty customers.' });
});

test('an actual, a comment and a reply whose answers got lost show where they were written', async ({ app }) => {
  app.needsBrowser();
  const month = now.format('MMMM');
  await openPrograms(app, 'employee');
  await open(app, 'Customer self-service', 'Customer portal', 'Portal in beta');
  await tap(app, new RegExp(`^${month}`));
  await fill(app, { 'Actual in %': '70' });
  // The callback holds the steps that send the actual, so that the loss applies to the call they
  // cause. The figure expected afterwards proves that the value is shown despite it.
  await unanswered(app, 'updateMilestoneActual', async () => {
    await tap(app, 'Update');
    await answerAlert(app, 'Yes', 'save this actual');
  });
  await expect(app.front.locator('dl.figures')).toContainText(/Actual\s*70%/);

  await tapInHeader(app, 'Comments and files');
  await app.front.getByLabel('Month').selectOption(month);
  await tap(app, 'Post a comment');
  await fill(app, { 'Write a comment': 'Ready' });
  await unanswered(app, 'postMilestoneComment', () => tap(app, 'Post'));
  // The comment form is left by hand, as no answer has closed it.
  await tap(app, 'Cancel');
  const rows = app.front.locator('remark-row p');
  // A list of texts has to match in number and order, so a comment that was posted or shown twice
  // would fail here.
  await expect(rows).toHaveText(['Ready']);
  await tap(app, 'Reply');
  await fill(app, { 'Write a comment': 'Good' });
  await unanswered(app, 'replyMilestoneComment', () => tap(app, 'Send'));
  await expect(rows).toHaveText(['Ready', 'Good']);
  // The reply is shown in the list, yet its text also stays in the field, because the page got no
  // answer to its sending.
  await expect(app.front.getByRole('textbox', { name: 'Write a comment' })).toHaveValue('Good');
});

test('a half-written milestone outlasts midnight', async ({ app }) => {
  await openPrograms(app, 'hr');
  await open(app, 'Customer self-service', 'Customer portal');
  await tap(app, 'New milestone');
  await fill(app, { 'Milestone name': 'Open to all', Description: 'Everybody has an account.' });
  await passMidnight(app);
  // Typing goes on after the change of day, to show that the form still takes input and has not
  // been built anew with empty fields.
  await fill(app, { Weightage: '10' });
  await expect(app.front.getByRole('textbox', { name: 'Milestone name' })).toHaveValue('Open to all');
});

test('a member starts a milestone, ahead of its plan', async ({ app }) => {
  await openPrograms(app, 'manager');
  await open(app, 'Partner network', 'First ten partners');
  await expect(card(app, 'Partners trained')).toContainText('Not started');
  await open(app, 'Partners trained');
  // The first Start brings up the form and the second one sends it. The date in between is locked,
  // so the day stored is today's whatever the plan says.
  await tap(app, 'Start');
  await expect(app.front.getByLabel('Actual start')).toBeDisabled();
  await tap(app, 'Start');
  await expect(button(app, 'Start')).toHaveCount(0);
  await tap(app, 'Back');
  await expect(card(app, 'Partners trained')).toContainText('In progress');
  expect(kept(app, 'Partner network').initiatives[0].milestones[1].startedOn).toBe(now.format('YYYY-MM-DD'));
});

test('comments are posted, answered, corrected and taken back', async ({ app }) => {
  await openPrograms(app, 'employee');
  await open(app, 'Customer self-service', 'Customer portal', 'Portal in beta');
  await tap(app, 'Comments and files');
  await app.front.getByLabel('Month').selectOption(now.format('MMMM'));
  await expect(app.front).toContainText('No Comments');
  await tap(app, 'Post a comment');
  await tap(app, 'Post');
  await expect(toast(app, 'Comment is mandatory')).toBeVisible();
  // Markup serves as the comment on purpose. Were it rendered as HTML, the row's text would shrink
  // to "is ready" and the check below would fail.
  await fill(app, { 'Write a comment': '<img src=x onerror=alert(1)> is ready' });
  await app.look('programs-post');
  await tap(app, 'Post');
  const rows = app.front.locator('remark-row p');
  await expect(rows).toHaveText(['<img src=x onerror=alert(1)> is ready']);

  // Fails once, with a message of its own that the page has to pass on. The second Send then goes
  // through without retyping, which shows that the draft was kept.
  await app.fault({ path: `${api}/replyMilestoneComment`, status: 500, times: 1, body: '{"message":"Not now"}' });
  await tap(app, 'Reply');
  await fill(app, { 'Write a comment': 'Tomorow' });
  await tap(app, 'Send');
  await expect(toast(app, 'Not now')).toBeVisible();
  await tap(app, 'Send');
  await expect(rows).toHaveCount(2);
  // The reply stands below its comment, so the last Edit belongs to the reply and the first Remove
  // to the comment.
  await button(app, 'Edit').last().click();
  await fill(app, { 'Write a comment': 'Tomorrow' });
  await app.look('programs-comments');
  await tap(app, 'Send');
  await expect(rows.last()).toHaveText('Tomorrow');
  await button(app, 'Remove').first().click();
  // Taking back the comment leaves its reply in place.
  await expect(rows).toHaveText(['Tomorrow']);
});

test('a milestone gets a photo, is renamed and deleted; a month that was closed meanwhile takes no actual', async ({ app }) => {
  const [portal] = kept(app, 'Customer self-service').initiatives;
  const beta = portal.milestones[1];
  await openPrograms(app, 'hr');
  await open(app, 'Customer self-service', 'Customer portal', 'Portal in beta');
  await tap(app, new RegExp(`^${now.format('MMMM')}`));
  await fill(app, { 'Actual in %': '60' });
  // Fills the same month on the server while the form holds 60. The save is then refused as
  // closed, and the 60 must still be in the field.
  beta.actuals.set(now.year() * 12 + now.month(), 55);
  await tap(app, 'Update');
  await answerAlert(app, 'Yes', 'save this actual');
  await expect(toast(app, 'This month is closed')).toBeVisible();
  await expect(app.front.getByLabel('Actual in %')).toHaveValue('60');

  await tab(app, 'Details').click();
  await tap(app, 'Add photo');
  const buffer = readFileSync(new URL('../sample-server/kudos/kudos.png', import.meta.url));
  await pickFiles(source(app, 'photos'), pngFile('site.png', buffer));
  await expect(button(app, 'Remove 1')).toBeVisible();
  // A PNG's fixed signature gives these first letters in base64, so this also shows that the
  // content is sent without a data URL prefix.
  const document = expect.stringMatching(/^iVBOR/);
  // One call with one attachment. The photo goes out under the number 1 and not as site.png, which
  // is why the buttons and the download below speak of 1.
  expect(await app.bodies('addMilestoneAttachment')).toEqual([[{ docName: 1, docType: 'png', document }]]);
  await app.look('programs-photo');
  // The wait is started before the tap and awaited later; started after it, it could miss the
  // download.
  const saved = app.page.waitForEvent('download');
  await tap(app, 'Download 1');
  await app.page.locator('ion-alert button').last().click();
  expect((await saved).suggestedFilename()).toBe('1.png');
  // It would take the next tap.
  await toast(app, 'downloaded').locator('.toast-wrapper').click();
  await tap(app, 'Remove 1');
  await expect(app.front.locator('attachment-rows li')).toHaveCount(0);

  await tap(app, 'Edit');
  await fill(app, { 'Milestone name': 'Closed beta' });
  await tap(app, 'Update');
  await answerAlert(app, 'Yes', 'Are you sure?');
  await arrive(app, 'Closed beta');
  await tap(app, 'Delete milestone');
  await answerAlert(app, 'Yes', 'Are you sure?');
  await expect(app.front.locator('button.card')).toHaveCount(2);
  // `toContain` compares by identity. The renaming changed this very object, so the reference from
  // the start still finds it if it was not deleted.
  expect(portal.milestones).not.toContain(beta);
});

test('holes among comments and files hide none of the others', async ({ app }) => {
  // Holes at three depths: an entry that is null, a comment without its author, and a null among
  // the replies. The one readable comment has to show all the same.
  const content = [null, { id: 1, comments: 'Ready', commentedBy: null, replayData: [null] }];
  await app.fault({ path: `${api}/getMilestoneComments`, status: 200, body: JSON.stringify({ content }) });
  await app.fault({ path: `${api}/getAllMilestoneAttachments`, status: 200, body: '[null,{"id":1,"docName":"Plan.pdf"}]' });
  await openPrograms(app, 'employee');
  await open(app, 'Customer self-service', 'Customer portal', 'Portal in beta');
  await tab(app, 'Details').click();
  await expect(button(app, 'Download Plan.pdf')).toBeVisible();
  await tap(app, 'Comments and files');
  await expect(app.front.locator('remark-row p')).toHaveText(['Ready']);
});
