/*
 * Leaves just the 'COACHIN_NOTIFICATION' threads open in the employee's hub, turns over the four
 * pictures of the first grid in the viewer, and checks the file name that each of two downloads
 * suggests.
 */
import { hub } from '../sample-server/hub/hub.state';
import { expect } from './app';
import { test } from './support/every-card';

test('pictures of a card are turned over and kept', async ({ app }) => {
  test.skip(process.env['PHONE'] === 'ios', 'An iPhone puts pictures into its album, without a name.');
  const { page, server } = app;
  const jonas = server.world.byUsername('employee')!;
  for (const { id, type } of hub(server.world).threadsOf(jonas))
    if (type !== 'COACHIN_NOTIFICATION') hub(server.world).close(jonas, id);
  await app.signIn();
  const tiles = page.locator('picture-grid').first().getByRole('button');
  await expect(tiles.last()).toContainText('+1');
  await tiles.nth(1).click();
  const viewer = page.locator('enlarge-and-save');
  await expect(viewer.getByRole('status')).toHaveText('2 / 4');
  await app.look('pictures');

  const keep = async () => {
    // Listening starts before the click, or a quick download could be over before anyone waits for
    // it.
    const download = page.waitForEvent('download');
    await viewer.getByRole('button', { name: 'Download' }).click();
    return (await download).suggestedFilename();
  };
  expect(await keep()).toBe('team.svg');
  await expect(viewer).toHaveCount(0);

  // The tile that counts the rest starts with the first.
  await tiles.last().click();
  await expect(viewer.getByRole('status')).toHaveText('1 / 4');
  // Two widths of the deck bring the third picture into view, so the count goes from 1 to 3.
  await viewer.locator('.deck').evaluate(deck => deck.scrollTo({ left: deck.clientWidth * 2 }));
  await expect(viewer.getByRole('status')).toHaveText('3 / 4');
  expect(await keep()).toBe('harbour.svg');
});
