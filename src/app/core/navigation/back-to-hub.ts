import { hubChanges } from './hub-changes';
import { leaver } from './navigator';
import { sendingFirst } from './sending';

/** What has been decided or passed on is no longer the user's: back to the hub, which hears of it. */
export function backToHub() {
  const [tellHub, leave] = [hubChanges(), leaver()];
  return sendingFirst(async () => {
    tellHub();
    await leave({ to: 'first' });
  });
}
