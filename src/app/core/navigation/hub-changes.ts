import { inject } from '@angular/core';
import { AppEvents } from '../events/app-events';
import { StorageAccess } from '../storage/storage-access';

/** Gives what to call once an item of the hub was made or finished. Call it before leaving: the hub reads as it comes back. */
export function hubChanges(): () => void {
  const [events, storageAccess] = [inject(AppEvents), inject(StorageAccess)];
  return () => {
    void storageAccess.setValue('isDirty', true);
    events.publish('refreshHomePage');
  };
}
