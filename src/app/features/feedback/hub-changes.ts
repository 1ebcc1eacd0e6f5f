import { inject } from '@angular/core';
import { AppEvents } from '@core/events/app-events';
import { StorageAccess } from '@core/storage/storage-access';

/** Gives what to call once the hub has something less to do. */
export function hubChanges(): () => Promise<void> {
  const [events, storageAccess] = [inject(AppEvents), inject(StorageAccess)];
  return async () => {
    await storageAccess.setValue('isDirty', true);
    events.publish('refreshHomePage');
  };
}
