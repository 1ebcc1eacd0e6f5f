import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import type { FilesystemPlugin } from '@capacitor/filesystem';
import { BuildConfig } from '@core/config/build-config';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { safeFileName } from '@core/server/file-name';
import { type FilePlace, KeptFiles } from '@core/storage/kept-files';
import { webStorage } from '@core/storage/web-storage';
import { base64 } from '@core/values/base64';
import { FileService, open, whereFilesAre } from './file-service';

/** Keys of a server may have folders in them, which still tell two files apart. */
const fileName = (key: string) => safeFileName(key.replace(/[\\/%]/g, '_'));
const inBrowser = (key: string) => encodeURIComponent(fileName(key));
const onPhone = (key: string) => `${BuildConfig.folderName}/${fileName(key)}`;

/** Files that are fetched once, kept by the server's key for them, and opened many times. */
@Injectable({ providedIn: 'root' })
export class DownloadFolder {
  private readonly fileService = inject(FileService);
  private readonly keptFiles = inject(KeptFiles);
  private readonly reusableUtils = inject(ReusableUtils);

  /** Tells of a key whether its file is here. */
  async kept(): Promise<(key: string) => boolean> {
    const names = new Set(await this.names());
    return key => names.has(fileName(key));
  }

  async keep(key: string, content: Blob): Promise<void> {
    if (!Capacitor.isNativePlatform()) return (await webStorage.downloads()).put(inBrowser(key), new Response(content));
    const data = await base64(content);
    await this.keptFiles.add(
      await whereFilesAre(onPhone(key), async (files, place) => {
        await files.writeFile({ ...place, data, recursive: true });
        return place;
      }),
    );
  }

  /** With another app. `title` has the file's ending: a phone knows the kind of a file by nothing else. */
  async open(key: string, title: string): Promise<void> {
    if (Capacitor.isNativePlatform()) {
      const copying = whereFilesAre(onPhone(key), (files, place) => this.copyToOpen(files, place, safeFileName(title)));
      const copy = await copying.catch(() => undefined);
      if (!copy || !(await open(copy.uri))) this.reusableUtils.showToast('noAppForFile');
      return;
    }
    const data = await (await (await webStorage.downloads()).match(inBrowser(key)))?.blob();
    if (data) await this.fileService.save({ name: title, type: data.type, data }, 'quiet');
  }

  private async names(): Promise<string[]> {
    if (!Capacitor.isNativePlatform()) return (await (await webStorage.downloads()).keys()).map(({ url }) => safeFileName(url));
    const { files } = await whereFilesAre(BuildConfig.folderName, (phone, place) => phone.readdir(place));
    return files.map(({ name }) => name);
  }

  /** The phone throws it away itself when it needs the room. */
  private async copyToOpen(files: FilesystemPlugin, { path, directory }: FilePlace, name: string) {
    const { Directory } = await import('@capacitor/filesystem');
    const copy = { path: name, directory: Directory.Cache };
    // An older one may be in the way.
    await files.deleteFile(copy).catch(() => undefined);
    const copied = await files.copy({ from: path, directory, to: copy.path, toDirectory: copy.directory });
    await this.keptFiles.add(copy);
    return copied;
  }
}
