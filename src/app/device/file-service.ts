import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import type { FilesystemPlugin } from '@capacitor/filesystem';
import { BuildConfig } from '@core/config/build-config';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { ending, safeFileName } from '@core/server/file-name';
import type { FilePlace } from '@core/storage/kept-files';
import { base64 } from '@core/values/base64';

interface PickedFile {
  /** With its extension. */
  name: string;
  /** Base64, without the "data:" in front. */
  document: string;
}

export interface FileToSave {
  name: string;
  type: string;
  /** Base64 or bytes. */
  data: string | Blob;
}

/** Documents in and out of the app. */
@Injectable({ providedIn: 'root' })
export class FileService {
  private readonly reusableUtils = inject(ReusableUtils);

  /** One document of these extensions; nothing when the user changes their mind or has been told why not. */
  async pick(types = this.reusableUtils.filesExtensionAllowed): Promise<PickedFile | undefined> {
    const [file] = await chooseFiles(types.map(type => `.${type}`).join(','), false);
    if (!file) return undefined;
    if (!types.some(type => type.toLowerCase() === ending(file.name))) {
      this.reusableUtils.showToast('fileFormatNotSupported', { types: types.join(', ') });
      return undefined;
    }
    const document = await this.read(file);
    return document ? { name: file.name, document } : undefined;
  }

  /** Its content in Base64, or nothing after the user has been told that there is none. */
  async read(file: File): Promise<string> {
    const document = await base64(file).catch(() => undefined);
    if (!document) this.reusableUtils.showToastWithOk(document === undefined ? 'attachFileError' : 'emptyFile');
    return document ?? '';
  }

  /**
   * Puts a file where the user finds it, then opens it or tells that it is there. False when it could not be written,
   * which the user has been told too. "quiet" leaves the good news to the caller.
   */
  async save(file: FileToSave, then: 'open' | 'tell' | 'quiet' = 'tell'): Promise<boolean> {
    const name = safeFileName(typeof file.data === 'string' ? file.name.replaceAll(' ', '_') : file.name);
    return this.tellOutcome(async () => {
      const saved = Capacitor.isNativePlatform() ? await writeToPhone(name, file.data) : await download({ ...file, name });
      return then === 'quiet' || (then === 'open' && !!saved && open(saved));
    });
  }

  /** As `save`, but among the user's pictures: the photo album of an iPhone, the app's own folder on Android. */
  savePicture(picture: FileToSave & { data: Blob }): Promise<boolean> {
    if (!Capacitor.isNativePlatform()) return this.save(picture);
    return this.tellOutcome(async () => {
      if (Capacitor.getPlatform() === 'ios') await writeToAlbum(picture.data);
      else await writeToPhone(`${BuildConfig.folderName}/${safeFileName(picture.name)}`, picture.data);
    });
  }

  /** A file that has been opened needs no word. */
  private async tellOutcome(write: () => Promise<boolean | void>): Promise<boolean> {
    try {
      const isOpen = await write();
      if (!isOpen) this.reusableUtils.showToast('downloadedSuccessfully');
      return true;
    } catch (error) {
      console.error('Unable to save', error);
      this.reusableUtils.showResponseErrorToast('fileNotSaved');
      return false;
    }
  }
}

/**
 * Does something where users look for their files. Android has a folder for downloads, but not every version lets apps
 * use it: what fails there is done among the documents.
 */
export async function whereFilesAre<T>(
  path: string,
  work: (files: FilesystemPlugin, place: FilePlace) => Promise<T>,
): Promise<T> {
  const { Filesystem, Directory } = await import('@capacitor/filesystem');
  const inDocuments = () => work(Filesystem, { path, directory: Directory.Documents });
  if (Capacitor.getPlatform() !== 'android') return inDocuments();
  return work(Filesystem, { path: `Download/${path}`, directory: Directory.ExternalStorage }).catch(inDocuments);
}

/** Gives the address of the file. */
async function writeToPhone(path: string, content: string | Blob): Promise<string> {
  const data = typeof content === 'string' ? content : await base64(content);
  return (await whereFilesAre(path, (files, place) => files.writeFile({ ...place, data, recursive: true }))).uri;
}

async function writeToAlbum(picture: Blob) {
  const { Media } = await import('@capacitor-community/media');
  await Media.savePhoto({ path: `data:${picture.type};base64,${await base64(picture)}` });
}

/** False when the phone has no app for such a file. */
export async function open(address: string): Promise<boolean> {
  const { FileViewer } = await import('@capacitor/file-viewer');
  const path = decodeURIComponent(address.replace('file://', ''));
  return FileViewer.openDocumentFromLocalPath({ path }).then(
    () => true,
    () => false,
  );
}

/** A browser opens its downloads itself. */
async function download({ name, type, data }: FileToSave): Promise<undefined> {
  const blob = typeof data === 'string' ? await (await fetch(`data:${type};base64,${data}`)).blob() : data;
  const link = document.createElement('a');
  link.href = URL.createObjectURL(blob);
  link.download = name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 10_000);
}

/** The browser's own file dialogue; in the web view of a phone it is the phone's. An iPhone may open it without an answer. */
export function chooseFiles(accept: string, multiple: boolean, capture?: string): Promise<File[]> {
  return new Promise(resolve => {
    const field = document.createElement('input');
    Object.assign(field, { type: 'file', accept, multiple, hidden: true });
    if (capture) field.setAttribute('capture', capture);
    const answer = () => {
      field.remove();
      resolve([...(field.files ?? [])]);
    };
    field.addEventListener('change', answer);
    field.addEventListener('cancel', answer);
    // What lies nowhere may be swept away while the dialogue is still open.
    document.body.append(field);
    field.click();
  });
}
