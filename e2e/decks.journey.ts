/*
 * Takes the deck library through browsing, downloading, editing, moving, copying and deleting, as
 * an employee and as an administrator. The tests work the screens through a few small helpers and
 * look into the sample server's own deck state where the screen alone can't prove the result. Some
 * change that state behind the app's back, fake an answer or lose one, to see that list and form
 * still end up right. Faults and lost answers have to be set up before the tap that sends the
 * request.
 */
import { readFileSync } from 'node:fs';
import { decks } from '../sample-server/analytics/decks.state';
import { deckPaths } from '../src/app/features/analytics/decks/deck.paths';
import { expect, test, type TestApp } from './app';
import { pickFiles } from './support/files';
import { typeInto } from './support/keys';
import { answerAlert, arrive, button, loseAnswer, tap, toast } from './support/steps';

// Each test here walks through many screens, so it gets two minutes instead of Playwright's usual
// thirty seconds.
test.describe.configure({ timeout: 120_000 });

/**
 * A locator is looked up anew at each use, so the same call serves before and after the list
 * changes.
 */
const shownDecks = (app: TestApp) => app.front.locator('deck-item .strong');

async function openDecks(app: TestApp) {
  await app.page.locator('#moreTab').click();
  await tap(app, 'Decks');
  await arrive(app, 'Decks');
}

/**
 * The text matches any part of an entry, so the name must fit a single deck in the list: "Pay"
 * would also find "Payroll". The same name is then awaited as the page's title.
 */
async function openDeck(app: TestApp, name: string) {
  await app.front.locator('deck-item .main', { hasText: name }).click();
  await arrive(app, name);
}

/**
 * The menu is looked for in the whole page, as the popover is not taken to be inside the front
 * page.
 */
async function act(app: TestApp, name: string, entry: string) {
  await tap(app, `Edit or delete ${name}`);
  await app.page.locator('ion-popover').getByRole('button', { name: entry }).click();
}

/**
 * Every file is given the same general type, so the type can't be what tells a refused run.exe
 * from an accepted days.txt.
 */
async function pick(app: TestApp, opener: string | RegExp, name: string, buffer: Buffer) {
  await pickFiles(button(app, opener), { name, buffer, mimeType: 'application/octet-stream' });
}

test('an employee finds a deck, downloads a file once and is counted as its reader', async ({ app }) => {
  await app.signIn();
  await openDecks(app);
  await expect(shownDecks(app)).toHaveText(['Handbook', 'All-hands meetings']);
  await expect(app.front.getByRole('button', { name: 'Add', exact: true })).toHaveCount(0);
  // Travel is not in the top list checked above, so the search has to reach into nested decks as
  // well.
  await app.front.getByRole('searchbox').fill('trav');
  await expect(shownDecks(app)).toHaveText(['Travel']);
  await openDeck(app, 'Travel');
  await app.look('decks-list');
  await tap(app, 'Show as a grid');

  // A phone gets it with the tap, a browser with the answer.
  const download = app.page.waitForEvent('download');
  await tap(app, /^Download Travel policy/);
  await answerAlert(app, 'Yes');
  // Latin-1 turns each byte into one character, so a binary file can be searched for plain text
  // without decoding trouble.
  expect(readFileSync(await (await download).path(), 'latin1')).toContain('Travel policy');
  await expect(button(app, 'Open Travel policy 6')).toBeVisible();
  await tap(app, 'Travel policy');
  await expect(button(app, 'Who has seen Travel policy 6')).toBeVisible();
  await app.page.bringToFront();
  await app.look('decks-grid');
  await tap(app, /^Who has seen Travel policy/);
  // The reader list must name the employee who has just opened the file.
  await expect(app.front).toContainText(app.server.world.signIns.employee.displayName);
});

test('a deck whose picture is gone shows its other cover, and a file without a type answers a tap', async ({ app }) => {
  const cover = 'iVBORw0KGgo=';
  // The deck has two covers: an address that leads nowhere and a picture inside metadata, which is
  // itself JSON in a string and so is encoded twice.
  const deck = { id: 1, name: 'Plans', metadata: JSON.stringify({ thumbnailImage: cover }), thumbnailImageUrl: 'gone.png' };
  const file = { id: 2, name: 'Next year', attachmentType: null, hashKey: 'plans/2', fileUrl: 'https://files.example/2' };
  // The path is appended to the deck address: an empty one fakes the list, "/1" the deck with that
  // id. Either way the object is wrapped in an array of one.
  const answer = (path: string, data: object) =>
    app.fault({ path: `/epms/v1/mobileApp/bi/deck${path}`, status: 200, body: JSON.stringify({ data: [data] }) });
  await answer('', deck);
  await answer('/1', { ...deck, childDecks: [], deckAttachmentDataList: [file] });
  await app.signIn();
  await openDecks(app);
  await expect(app.front.locator('deck-item')).toHaveText('Plans');
  await expect(app.front.locator('deck-item img')).toHaveAttribute('src', `data:image/png;base64,${cover}`);
  await openDeck(app, 'Plans');
  await tap(app, 'Next year');
  await expect(app.page.locator('ion-toast')).toContainText('has no preview');
});

test('a browser keeps no copy of a file after the sign-out', async ({ app }) => {
  app.needsBrowser();
  const folders = () => app.page.evaluate(() => caches.keys());
  await app.signIn();
  await openDecks(app);
  await app.front.getByRole('searchbox').fill('trav');
  await openDeck(app, 'Travel');
  await tap(app, /^Download Travel policy/);
  await answerAlert(app, 'No');
  // Answering No declines the question after the download, yet the file has been stored by then:
  // one cache exists. Without this check the empty list at the end would prove nothing.
  expect(await folders()).toHaveLength(1);

  await app.open();
  await app.signOut();
  // Clearing caches takes time, so the names are read repeatedly until none is left.
  await expect.poll(folders).toEqual([]);
});

test('an administrator makes a deck with a cover and a file for one person', async ({ app }) => {
  const { employee } = app.server.world.signIns;
  await app.signIn('hr');
  await openDecks(app);
  await tap(app, 'Add');
  await app.front.getByLabel('Name').fill('Pay/roll');
  await tap(app, 'Create');
  // The slash is refused with a message and the form stays open, so the name can be corrected in
  // place.
  await expect(app.page.locator('ion-toast')).toContainText('cannot contain');
  await app.front.getByLabel('Name').fill('Payroll');
  // A screenshot serves as the cover because the crop page needs a real picture.
  await pick(app, 'Choose a cover', 'cover.png', await app.page.screenshot());
  await arrive(app, 'Crop cover');
  await app.look('deck-crop');
  await tap(app, 'Done');
  await arrive(app, 'Create deck');
  await tap(app, 'Access');
  await arrive(app, 'Access');
  await app.front.getByRole('searchbox').fill(employee.displayName);
  await app.front.getByRole('checkbox', { name: employee.displayName }).check();
  await app.look('deck-users');
  await tap(app, 'Done');
  // The name was typed before the visits to the crop and access pages and is not typed again. The
  // deck can only be found as Payroll later if the form kept it.
  await arrive(app, 'Create deck');
  await app.look('deck-form');
  await tap(app, 'Create');

  await openDeck(app, 'Payroll');
  await app.look('deck-empty');
  await tap(app, 'Add');
  await app.page.getByRole('radio', { name: 'Add file' }).click();
  await answerAlert(app, 'OK');
  await arrive(app, 'Add file');
  await pick(app, /Attach file/, 'run.exe', Buffer.from('MZ'));
  await expect(app.page.locator('ion-toast', { hasText: 'File type not supported' })).toBeVisible();
  await pick(app, /Attach file/, 'days.txt', Buffer.from('The 25th'));
  await app.front.getByLabel('Name').fill('Pay days & bonus');
  await app.look('deck-file-form');
  await tap(app, 'Add');
  // The ampersand must come back as typed, not as an HTML entity.
  await expect(app.front.locator('deck-file')).toContainText('Pay days & bonus');

  await app.become('employee');
  await openDecks(app);
  await expect(app.front.locator('deck-item', { hasText: 'Payroll' }).locator('img')).toHaveAttribute('src', /^data:image/);
  const library = decks(app.server.world);
  // Access was given to the employee alone, so the manager's decks are read from the server to
  // show that others don't get it.
  expect(library.childrenOf(app.server.world.signIns.manager).map(({ name }) => name)).not.toContain('Payroll');
});

test('an administrator renames, moves and deletes decks', async ({ app }) => {
  await app.signIn('hr');
  await openDecks(app);
  await act(app, 'Leadership', 'Edit');
  await app.front.getByLabel('Name', { exact: true }).fill('Board');
  await tap(app, 'Update');
  await expect(shownDecks(app)).toHaveText(['Handbook', 'All-hands meetings', 'Board']);
  // Changing the name must not cost the deck its readers: the manager still has three decks.
  expect(decks(app.server.world).childrenOf(app.server.world.signIns.manager)).toHaveLength(3);

  await tap(app, 'Move or copy');
  await app.front.getByRole('checkbox', { name: 'All-hands meetings' }).check();
  await app.look('decks-select');
  await tap(app, 'Next');
  await arrive(app, 'Choose a deck');
  // A deck can't be moved into itself, so the chosen one is disabled as a target.
  await expect(app.front.getByRole('button', { name: 'All-hands meetings' })).toBeDisabled();
  await app.look('decks-move');
  await tap(app, 'Handbook');
  await tap(app, 'Move');
  await expect(shownDecks(app)).toHaveText(['Handbook', 'Board']);

  await act(app, 'Board', 'Delete');
  await answerAlert(app, 'Yes');
  await expect(shownDecks(app)).toHaveText(['Handbook']);
  await openDeck(app, 'Handbook');
  // The moved deck lands after the one already there.
  await expect(shownDecks(app)).toHaveText(['Travel', 'All-hands meetings']);
});

test('two administrators change a deck at once', async ({ app }) => {
  await app.signIn('hr');
  await openDecks(app);
  // The list has to be loaded with the old name before the server's deck is renamed, or there
  // would be no outdated entry to edit.
  await expect(shownDecks(app)).toContainText(['Leadership']);
  const deck = decks(app.server.world).all.find(({ name }) => name === 'Leadership')!;
  // The found deck is the server's own object, so assigning to it acts as the other
  // administrator's change.
  deck.name = 'Board';
  await act(app, 'Leadership', 'Edit');
  await expect(app.front.getByLabel('Name', { exact: true }), 'The list is older').toHaveValue('Board');
  await typeInto(app.front.getByLabel('Description'), 'Minutes');
  deck.name = 'The board';
  await tap(app, 'Update');
  await arrive(app, 'Decks');
  // The form still held "Board" when the name changed again. Only the description was edited here,
  // so it is saved while the newer name survives.
  expect(deck).toMatchObject({ name: 'The board', description: 'Minutes' });
});

test('what another administrator has deleted goes from the list, also for whoever wants to delete it', async ({ app }) => {
  const library = decks(app.server.world);
  // The name must exist in the library, as the result of the search is not checked.
  const remove = (name: string) => library.remove(library.all.find(deck => deck.name === name)!);
  await app.signIn('hr');
  await openDecks(app);
  await expect(shownDecks(app)).toHaveText(['Handbook', 'All-hands meetings', 'Leadership']);
  remove('Leadership');
  await act(app, 'Leadership', 'Edit');
  await expect(toast(app, 'no longer there')).toBeVisible();
  await tap(app, 'Cancel');
  await expect(shownDecks(app)).toHaveText(['Handbook', 'All-hands meetings']);
  remove('Handbook');
  await act(app, 'Handbook', 'Delete');
  await answerAlert(app, 'Yes');
  // Deleting what is already gone ends like a deletion that worked: the entry leaves the list and
  // the usual message appears.
  await expect(shownDecks(app)).toHaveText(['All-hands meetings']);
  await expect(toast(app, 'has been deleted')).toBeVisible();
});

test('a file is copied into another deck, and an upload that is not confirmed keeps its form', async ({ app }) => {
  await app.signIn('hr');
  await openDecks(app);
  await openDeck(app, 'Handbook');
  await tap(app, 'Move or copy');
  await app.front.getByRole('checkbox', { name: 'Code of conduct' }).check();
  await tap(app, 'Next');
  await arrive(app, 'Choose a deck');
  await tap(app, 'Leadership');
  await tap(app, 'Copy');
  await arrive(app, 'Handbook');
  const holders = decks(app.server.world).all.filter(({ files }) => files.some(({ name }) => name === 'Code of conduct'));
  // Copying leaves the file in its old deck, so two decks hold it.
  expect(holders.map(({ name }) => name)).toEqual(['Handbook', 'Leadership']);

  await tap(app, 'Add');
  await app.page.getByRole('radio', { name: 'Add file' }).click();
  await answerAlert(app, 'OK');
  await arrive(app, 'Add file');
  await pick(app, /Attach file/, 'days.txt', Buffer.from('The 25th'));
  await app.front.getByLabel('Name').fill('Pay days');
  // The status says success but the body confirms nothing, so the app must not treat the file as
  // saved.
  await app.fault({ path: '/epms/v1/mobileApp/bi/deckAdmin/addAttachment', status: 200, body: '{}' });
  await tap(app, 'Add');
  // The message about the earlier copy may still be showing, so it is left out of the match.
  await expect(app.page.locator('ion-toast', { hasNotText: /copied/i })).toBeVisible();
  await expect(app.front.getByLabel('Name')).toHaveValue('Pay days');
});

test('a deck and its file are made, changed and deleted once, although the answers get lost', async ({ app }) => {
  app.needsBrowser();
  const library = decks(app.server.world);
  await app.signIn('hr');
  await openDecks(app);
  await loseAnswer(app, deckPaths.create);
  await tap(app, 'Add');
  await app.front.getByLabel('Name').fill('Payroll');
  await tap(app, 'Create');
  await openDeck(app, 'Payroll');

  // The asterisk lets the address match with anything after it, such as a query.
  await loseAnswer(app, `${deckPaths.addAttachment}*`);
  await tap(app, 'Add');
  await app.page.getByRole('radio', { name: 'Add file' }).click();
  await answerAlert(app, 'OK');
  await pick(app, /Attach file/, 'days.txt', Buffer.from('The 25th'));
  await app.front.getByLabel('Name').fill('Pay days');
  await tap(app, 'Add');
  await expect(app.front.locator('deck-file .strong')).toHaveText(['Pay days']);
  await loseAnswer(app, deckPaths.updateAttachment);
  await act(app, 'Pay days', 'Edit');
  await app.front.getByLabel('Name').fill('Days of pay');
  await tap(app, 'Update');
  await expect(app.front.locator('deck-file .strong')).toHaveText(['Days of pay']);
  await tap(app, 'Back');

  await loseAnswer(app, deckPaths.update);
  await act(app, 'Payroll', 'Edit');
  await app.front.getByLabel('Name', { exact: true }).fill('Pay');
  await tap(app, 'Update');
  // The anchors keep "Payroll" from counting as "Pay".
  await expect(shownDecks(app).filter({ hasText: /^Pay$/ })).toHaveCount(1);
  // A create sent twice would leave a second deck, such as Payroll with 0 files, and a repeated
  // upload would make the count 2.
  expect(library.all.filter(({ name }) => name.startsWith('Pay')).map(({ name, files }) => [name, files.length])).toEqual([
    ['Pay', 1],
  ]);
  await expect(toast(app, 'may have been saved already')).toHaveCount(0);

  // It goes at once, however long the list takes.
  await app.page.route(`**${deckPaths.decks}`, () => undefined);
  await loseAnswer(app, deckPaths.delete);
  await act(app, 'Pay', 'Delete');
  await answerAlert(app, 'Yes');
  // The list request hangs, as its handler neither answers nor passes it on, so the entry has to
  // go without a reload.
  await expect(shownDecks(app).filter({ hasText: /^Pay$/ })).toHaveCount(0);
  expect(library.all.map(({ name }) => name)).not.toContain('Pay');
});
