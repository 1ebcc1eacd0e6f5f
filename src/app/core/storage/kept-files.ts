import { inject, Injectable } from '@angular/core';
import type { Directory } from '@capacitor/filesystem';
import { StorageAccess } from './storage-access';

export interface FilePlace {
  path: string;
  directory: Directory;
}

/** Files of the user that others could find on the phone: they go together with the user. */
@Injectable({ providedIn: 'root' })
export class KeptFiles {
  private readonly storageAccess = inject(StorageAccess);
  private lastAdded: Promise<void> = Promise.resolve();

  /** One after the other: of two at once, the list would forget the first. */
  add(file: FilePlace): Promise<void> {
    const added = this.lastAdded.then(async () => {
      const others = (await this.places()).filter(({ path, directory }) => path !== file.path || directory !== file.directory);
      await this.storageAccess.setValue('keptFiles', [...others, file]);
    });
    this.lastAdded = added.catch(() => undefined);
    return added;
  }

  async deleteAll(): Promise<void> {
    const places = await this.places();
    if (!places.length) return;
    const { Filesystem } = await import('@capacitor/filesystem');
    for (const { path, directory } of places)
      await Filesystem.deleteFile({ path, directory }).catch(error => console.error('Unable to delete a file:', error));
  }

  private async places() {
    return (await this.storageAccess.getValue('keptFiles').catch(() => undefined)) ?? [];
  }
}
