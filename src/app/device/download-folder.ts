import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { BuildConfig } from '@core/config/build-config';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { safeFileName } from '@core/server/file-name';
import { webStorage } from '@core/storage/web-storage';
import { FileService, open, whereFilesAre, writeToPhone } from './file-service';

const onPhone = (name: string) => `${BuildConfig.folderName}/${safeFileName(name)}`;

/** Files that are fetched once and opened many times. */
@Injectable({ providedIn: 'root' })
export class DownloadFolder {
  private readonly fileService = inject(FileService);
  private readonly reusableUtils = inject(ReusableUtils);

  async names(): Promise<string[]> {
    if (!Capacitor.isNativePlatform()) return (await (await webStorage.downloads()).keys()).map(({ url }) => safeFileName(url));
    const { files } = await whereFilesAre(BuildConfig.folderName, (phone, place) => phone.readdir(place));
    return files.map(({ name }) => name);
  }

  async keep(name: string, content: Blob): Promise<void> {
    if (!Capacitor.isNativePlatform())
      return (await webStorage.downloads()).put(encodeURIComponent(name), new Response(content));
    await writeToPhone(onPhone(name), content);
  }

  /** With another app. A browser gets it as a download, called `title`. */
  async open(name: string, title: string): Promise<void> {
    if (Capacitor.isNativePlatform()) {
      const file = await whereFilesAre(onPhone(name), (phone, place) => phone.stat(place)).catch(() => undefined);
      if (!file || !(await open(file.uri))) this.reusableUtils.showToast('noAppForFile');
      return;
    }
    const data = await (await (await webStorage.downloads()).match(encodeURIComponent(name)))?.blob();
    if (data) await this.fileService.save({ name: title, type: data.type, data }, 'quiet');
  }
}
