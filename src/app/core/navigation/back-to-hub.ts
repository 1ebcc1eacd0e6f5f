import { inject } from '@angular/core';
import { AppEvents } from '../events/app-events';
import { StorageAccess } from '../storage/storage-access';
import { Navigator } from './navigator';

/** Gives what to call once the hub has something less to do. */
export function hubChanges(): () => Promise<void> {
  const [events, storageAccess] = [inject(AppEvents), inject(StorageAccess)];
  return async () => {
    await storageAccess.setValue('isDirty', true);
    events.publish('refreshHomePage');
  };
}

/** What has been decided or passed on is no longer the user's: back to the hub, which hears of it. */
export function backToHub(): () => Promise<void> {
  const [tellHub, navigator] = [hubChanges(), inject(Navigator)];
  return async () => {
    await tellHub();
    await navigator.popToRoot();
  };
}
