import { inject } from '@angular/core';
import { AppEvents } from '../events/app-events';
import type { HubTask } from '../records/hub';
import { hubChanges } from './hub-changes';
import { leaver } from './navigator';
import { sendingFirst } from './sending';

/**
 * What has been decided or passed on is no longer the user's: back to the hub, which hears of it, and of the to-do that is
 * `done`.
 */
export function backToHub(done?: () => Partial<HubTask> | undefined) {
  const [events, tellHub, leave] = [inject(AppEvents), hubChanges(), leaver()];
  return sendingFirst(async () => {
    const todo = done?.();
    if (todo) events.publish('todoDone', todo);
    tellHub();
    await leave({ to: 'first' });
  });
}
