import { inject } from '@angular/core';
import { AppEvents } from '../events/app-events';
import { StorageAccess } from '../storage/storage-access';
import { Navigator } from './navigator';

/** Gives what to call once an item of the hub was made or finished. Call it before leaving: the hub reads as it comes back. */
export function hubChanges(): () => void {
  const [events, storageAccess] = [inject(AppEvents), inject(StorageAccess)];
  return () => {
    void storageAccess.setValue('isDirty', true);
    events.publish('refreshHomePage');
  };
}

/** What has been decided or passed on is no longer the user's: back to the hub, which hears of it. */
export function backToHub(): () => Promise<void> {
  const [tellHub, navigator] = [hubChanges(), inject(Navigator)];
  return async () => {
    tellHub();
    await navigator.popToRoot();
  };
}
