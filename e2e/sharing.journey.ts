/*
 * Drives the sharing of a hub card through the app's page, then checks the outcome in what the
 * page shows and in the state of the sample server behind it. A Sharing object holds the locators
 * for one card and for the dialog. A test signs in, opens the dialog from the card, ticks people,
 * a team or groups, goes on to the message and sends. Locators are resolved anew at each use, so
 * one object still works after a reload, a second opening or a change of user.
 */
import type { Locator } from '@playwright/test';
import { hub } from '../sample-server/hub/hub.state';
import { groups } from '../sample-server/shared/groups';
import { expect, TestApp } from './app';
import { test } from './support/every-card';

// The minute covers a whole test, including the sign-in of a second person.
test.describe.configure({ timeout: 60_000 });

/** The steps of sharing, as a thumb does them. */
class Sharing {
  /** The card that is shared. */
  readonly card: Locator;
  /**
   * The locators below start from this one, so equal names or buttons on the hub behind the dialog
   * cannot match.
   */
  readonly modal: Locator;
  readonly people: Locator;
  /**
   * The summary in the footer, which counts exceptions, as in "My whole team except 1".
   */
  readonly chosen: Locator;
  readonly message: Locator;

  constructor(
    private readonly app: TestApp,
    text = 'published the results of your review',
  ) {
    // The text matches as a part of the card, whatever its case. Without first(), two cards with
    // the same text would make each action fail as ambiguous.
    this.card = app.page.locator('thread-card').filter({ hasText: text }).first();
    this.modal = app.page.locator('share-modal');
    this.people = this.modal.locator('people-list');
    this.chosen = this.modal.locator('page-footer chosen-people');
    this.message = this.modal.getByRole('textbox', { name: 'Say something' });
  }

  /**
   * Waits for a known row as the sign that the list has loaded. That person must therefore be on
   * the tab that opens first, for whoever is signed in.
   */
  async open() {
    await this.card.getByRole('button', { name: /^Share/ }).click();
    await expect(this.person('Aiko Morita')).toBeVisible();
  }

  /**
   * Gives back the locator, not an action, so a test can tick, untick or assert. Groups and rows
   * such as "My whole team" are checkboxes too and are found the same way.
   */
  person(name: string) {
    return this.people.getByRole('checkbox', { name });
  }

  tab(name: string) {
    return this.people.getByRole('tab', { name }).click();
  }

  next() {
    return this.modal.getByRole('button', { name: 'Next' }).click();
  }

  /**
   * Without exact, the name would also match any button that merely contains "Share".
   */
  send() {
    return this.modal.getByRole('button', { name: 'Share', exact: true }).click();
  }

  /** Everybody who has got the card. */
  async reached() {
    const { world } = this.app.server;
    // A shared copy carries the number of the original thread as its rootParentId. The number is
    // read from the page, so the original card must be visible to whoever is signed in at the time
    // of the call.
    const id = Number(await this.card.getAttribute('id'));
    // The names keep the order of world.people, which the exact lists in the tests depend on.
    // Somebody with several copies is listed once, because some() asks whether there is at least
    // one.
    return world.people
      .filter(person =>
        hub(world)
          .threadsOf(person)
          .some(({ rootParentId }) => rootParentId === id),
      )
      .map(({ displayName }) => displayName);
  }
}

test('what one person shares is in the hub of the other', async ({ app, browser }) => {
  await app.signIn('employee');
  const sharing = new Sharing(app);
  await sharing.open();
  await app.look('share-people');
  // Nobody is ticked yet, so a toast answers and the list stays open for the ticks that follow.
  await sharing.next();
  await expect(app.page.locator('ion-toast')).toContainText('Please choose');
  await sharing.person('Maren Oduya').check();
  await sharing.person('Aiko Morita').check();
  await sharing.next();
  await expect(sharing.modal).toContainText('Jonas Felber shared this post with Maren Oduya and 1 more');
  await expect(sharing.modal.locator('share-preview .tile')).toBeVisible();
  // Outer spaces, a line break and angle brackets test the message as plain text: the recipient
  // must see the characters of the tag, not italics.
  await sharing.message.fill('  I made it <i>:-)</i>\nThank you! ');
  await app.look('share-message');
  await sharing.send();
  await expect(app.page.getByText('The post has been shared.')).toBeVisible();
  await expect(sharing.modal).toHaveCount(0);

  await app.page.reload();
  // After a reload, a count held merely in the memory of the page would be gone.
  await expect(sharing.card).toContainText(/1\s+share/);

  // A context of its own has separate storage, so a second person can sign in on the same server
  // while the first page stays as it is.
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const manager = new TestApp(await context.newPage(), app.server);
  await manager.signIn('manager');
  const card = manager.page.locator('thread-card', { hasText: 'Jonas Felber shared this with Maren Oduya and' }).first();
  await expect(card).toContainText('I made it <i>:-)</i>Thank you!');
  await expect(card.locator('.source')).toContainText('Maren Oduya published the results');
  await manager.look('share-received');
  await card.locator('card-head .link').click();
  await expect(manager.page.locator('employee-list, shared-list-modal-page').locator('person-row')).toHaveCount(3);
  await manager.look('share-participants');
  await context.close();
});

test('an announcement that is shared keeps its title and its sender', async ({ app }) => {
  const { page } = app;
  const { world } = app.server;
  const kofi = world.people.find(({ displayName }) => displayName === 'Kofi Mensah')!;
  await app.signIn('employee');
  const sharing = new Sharing(app, 'Holidays: what is new');
  // An unread card puts "Unread" before this line. It is cut off because the copy is later
  // compared with the whole text, not a part of it.
  const sender = (await sharing.card.locator('card-head .message').innerText()).replace(/^Unread\s+/, '');
  const threadId = Number(await sharing.card.getAttribute('id'));
  await sharing.open();
  await page.getByRole('searchbox').fill('kofi');
  await expect(sharing.people.locator('person-row')).toHaveCount(1);
  await sharing.person('Kofi Mensah').check();
  // Clearing the search and changing the tab must not lose the tick. The posted body shows that,
  // with one employee id and one group id together.
  await page.getByRole('searchbox').fill('');
  await sharing.tab('Groups');
  await sharing.person('Board').check();
  await sharing.next();
  await sharing.message.fill('Ten <more> days!');
  await sharing.send();
  await expect(sharing.modal).toHaveCount(0);
  const board = groups(world).find(({ name }) => name === 'Board')!;
  // Comparing the whole list also proves that exactly one post was made.
  expect(await app.bodies('/scd/shareWidget')).toEqual([
    {
      ...{ threadId, comment: 'Ten <more> days!', employeeIds: [kofi.id], groupIds: [board.id] },
      ...{ excludeEmployeeIds: [], excludeGroupIds: [], selectAll: false, selectAllFromTeam: false, selectAllGroups: false },
    },
  ]);
  expect(await sharing.reached()).toEqual(expect.arrayContaining([kofi, ...board.members].map(one => one.displayName)));

  await app.signOut();
  await app.fillIn(kofi.username);
  const source = page.locator('thread-card', { hasText: 'Ten <more> days!' }).locator('.source');
  await expect(source).toContainText('Holidays: what is new');
  await expect(source.locator('card-head .message')).toHaveText(sender);
});

test('news of a kind that has no shares arrives as it is', async ({ app }) => {
  const { world } = app.server;
  const reference = { missionId: 7, missionName: 'Bees on the roof' };
  // Told before the sign-in, so the card is there when the hub first loads.
  hub(world).tell([world.byUsername('employee')!], { type: 'MISSION_GLOBAL_INFO', actionList: ['SHARE'], reference });
  await app.signIn('employee');
  const sharing = new Sharing(app, 'Bees on the roof');
  await sharing.open();
  await sharing.person('Maren Oduya').check();
  await sharing.next();
  await sharing.send();
  await expect(sharing.modal).toHaveCount(0);
  await app.signOut();
  await app.fillIn('manager');
  await expect(sharing.card).toBeVisible();
});

test('shares with everybody, or the team, but for a few', async ({ app }) => {
  await app.signIn('manager');
  const sharing = new Sharing(app);
  await sharing.open();
  await sharing.tab('My team');
  await sharing.person('My whole team').check();
  // Ticking the team shows its members as ticked, on the other tab as well; somebody outside the
  // team stays unticked there.
  await expect(sharing.person('Priya Raman')).toBeChecked();
  await sharing.tab('Everybody');
  await expect(sharing.person('Priya Raman')).toBeChecked();
  await expect(sharing.person('Arjun Mehta')).not.toBeChecked();
  // Unticking one member keeps the choice of the team and records an exception to it.
  await sharing.person('Priya Raman').uncheck();
  await expect(sharing.chosen).toContainText('My whole team except 1');
  await app.look('share-team');
  await sharing.next();
  await sharing.send();
  await expect(sharing.modal).toHaveCount(0);
  const team = ['Jonas Felber', 'Tomasz Wilk', 'Aiko Morita', 'Lena Okafor', 'Mateo Ruiz', 'Sanna Virtanen', 'Kofi Mensah'];
  expect(await sharing.reached()).toEqual([...team, 'Nurul Hassan']);

  // Shares the same card again. reached() then covers both rounds, so the final list leaves out
  // the sharer and the two people unticked here, neither of whom got a copy in the first round.
  await sharing.open();
  await sharing.person('The whole company').check();
  await sharing.person('Arjun Mehta').uncheck();
  await sharing.tab('My team');
  await expect(sharing.person('Priya Raman')).toBeChecked();
  await sharing.person('Priya Raman').uncheck();
  await expect(sharing.chosen).toContainText('The whole company except 2');
  await sharing.next();
  await sharing.send();
  await expect(sharing.modal).toHaveCount(0);
  const everybody = app.server.world.people.map(({ displayName }) => displayName);
  expect(await sharing.reached()).toEqual(
    everybody.filter(name => !['Maren Oduya', 'Arjun Mehta', 'Priya Raman'].includes(name)),
  );
});

test('offers the team and groups where not everybody may be seen', async ({ app }) => {
  await app.fault({ path: '/epms/v1/hub/scd/employeeList', status: 403 });
  await app.signIn('manager');
  const sharing = new Sharing(app);
  await sharing.open();
  // An array checks the number and order of the tabs too, so "Everybody" must be absent.
  await expect(sharing.people.getByRole('tab')).toHaveText(['My team', 'Groups']);
  await sharing.tab('Groups');
  await sharing.person('All groups').check();
  await sharing.person('Board').uncheck();
  await expect(sharing.chosen).toContainText('All groups except 1');
  await app.page.getByRole('searchbox').fill('sales');
  await expect(sharing.people.locator('person-row')).toHaveCount(1);
  await expect(sharing.person('Sales')).toBeChecked();
});

test('a late answer never takes the place of a newer search', async ({ app }) => {
  app.needsBrowser();
  await app.signIn('manager');
  const sharing = new Sharing(app);
  await sharing.open();
  await sharing.tab('My team');
  await sharing.person('Aiko Morita').check();
  // Set once the team has loaded, so that its single delay falls on the next request, the search
  // for the first name.
  await app.fault({ path: '/epms/v1/mobileApp/mySubordinates', times: 1, delay: 1500 });
  const search = app.page.getByRole('searchbox');
  // Both waits start before the typing, so neither event can be missed. Awaiting the request makes
  // sure the delay is spent on the old search before the newer one goes out; awaiting the response
  // makes sure the old answer has arrived before the list is checked again.
  const [asked, late] = [app.page.waitForRequest(/searchKey=Priya/), app.page.waitForResponse(/searchKey=Priya/)];
  await search.fill('Priya');
  await asked;
  await search.fill('morita');
  await expect(sharing.people.locator('person-row')).toHaveCount(1);
  await expect(sharing.person('Aiko Morita')).toBeChecked();
  await late;
  await app.look('share-search');
  await expect(sharing.person('Aiko Morita')).toBeVisible();
  await search.fill('nobody at all');
  await expect(sharing.people).toContainText('Nobody found');
  await app.look('share-nobody');
});

test('keeps everything when the post fails, or there is no connection', async ({ app, context }) => {
  await app.signIn('employee');
  const sharing = new Sharing(app);
  await sharing.open();
  await sharing.person('Maren Oduya').check();
  await sharing.next();
  await sharing.message.fill('Look at this');
  await app.fault({ path: '/epms/v1/mobileApp/scd/shareWidget', times: 1, status: 500, body: '{"message":"The hub is full"}' });
  await sharing.send();
  await expect(app.page.locator('ion-toast')).toContainText('The hub is full');
  await app.look('share-failed');

  await context.setOffline(true);
  await sharing.send();
  await expect(app.page.getByText('Internet connection is now offline')).toBeVisible();
  await sharing.modal.getByRole('button', { name: 'Back' }).click();
  await expect(sharing.person('Maren Oduya')).toBeChecked();
  // One key, one search: none is left to come when the phone is online again.
  await app.page.getByRole('searchbox').fill('A');
  await expect(sharing.people.getByRole('button', { name: 'Try again' })).toBeVisible();
  await app.look('share-offline');
  await context.setOffline(false);
  await sharing.people.getByRole('button', { name: 'Try again' }).click();
  await sharing.person('Aiko Morita').check();
  await sharing.next();
  // The text has outlasted a failed post, an offline attempt, the step back and a reloaded list.
  await expect(sharing.message).toHaveValue('Look at this');
  // Neither failed attempt has left a copy with anybody.
  expect(await sharing.reached()).toEqual([]);
  await sharing.send();
  await expect(sharing.modal).toHaveCount(0);
  expect(await sharing.reached()).toEqual(['Maren Oduya', 'Aiko Morita']);
});
