import { inject } from '@angular/core';
import { AppEvents } from '@core/events/app-events';
import { Navigator } from '@core/navigation/navigator';
import { StorageAccess } from '@core/storage/storage-access';

/** A review that has been passed on is no longer the user's: back to the hub, which has one thing less to do. */
export function backToHub(): () => Promise<void> {
  const [events, navigator, storageAccess] = [inject(AppEvents), inject(Navigator), inject(StorageAccess)];
  return async () => {
    await storageAccess.setValue('isDirty', true);
    events.publish('refreshHomePage');
    await navigator.popToRoot();
  };
}
