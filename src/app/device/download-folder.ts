import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { BuildConfig } from '@core/config/build-config';
import { ReusableUtils } from '@core/feedback/reusable-utils';
import { safeFileName } from '@core/server/file-name';
import { webStorage } from '@core/storage/web-storage';
import { base64 } from '@core/values/base64';
import { FileService, open } from './file-service';

async function onPhone(name = '') {
  const { Filesystem, Directory } = await import('@capacitor/filesystem');
  const path = `${BuildConfig.folderName}/${name && safeFileName(name)}`;
  const place =
    Capacitor.getPlatform() === 'android'
      ? { path: `Download/${path}`, directory: Directory.ExternalStorage }
      : { path, directory: Directory.Documents };
  return { Filesystem, place };
}

/** Files that are fetched once and opened many times. */
@Injectable({ providedIn: 'root' })
export class DownloadFolder {
  private readonly fileService = inject(FileService);
  private readonly reusableUtils = inject(ReusableUtils);

  async names(): Promise<string[]> {
    if (!Capacitor.isNativePlatform()) return (await (await webStorage.downloads()).keys()).map(({ url }) => safeFileName(url));
    const { Filesystem, place } = await onPhone();
    return (await Filesystem.readdir(place)).files.map(({ name }) => name);
  }

  async keep(name: string, content: Blob): Promise<void> {
    if (!Capacitor.isNativePlatform())
      return (await webStorage.downloads()).put(encodeURIComponent(name), new Response(content));
    const { Filesystem, place } = await onPhone(name);
    await Filesystem.writeFile({ ...place, data: await base64(content), recursive: true });
  }

  /** With another app. A browser gets it as a download, called `title`. */
  async open(name: string, title: string): Promise<void> {
    if (Capacitor.isNativePlatform()) {
      const { Filesystem, place } = await onPhone(name);
      if (!(await open((await Filesystem.getUri(place)).uri))) this.reusableUtils.showToast('noAppForFile');
      return;
    }
    const data = await (await (await webStorage.downloads()).match(encodeURIComponent(name)))?.blob();
    if (data) await this.fileService.save({ name: title, type: data.type, data }, 'quiet');
  }
}
