import { inject } from '@angular/core';
import { AppEvents } from '../events/app-events';
import { Navigator } from './navigator';
import { StorageAccess } from '../storage/storage-access';

/** What has been decided or passed on is no longer the user's: back to the hub, which has one thing less to do. */
export function backToHub(): () => Promise<void> {
  const [events, navigator, storageAccess] = [inject(AppEvents), inject(Navigator), inject(StorageAccess)];
  return async () => {
    await storageAccess.setValue('isDirty', true);
    events.publish('refreshHomePage');
    await navigator.popToRoot();
  };
}
