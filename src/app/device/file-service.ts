import { Injectable } from '@angular/core';

export interface PickedFile {
  /** With its extension. */
  name: string;
  type: string;
  /** Base64, without the "data:" in front. */
  document: string;
  size: number;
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
  /** One document of these extensions; nothing when the user changes their mind. */
  async pick(types: string[]): Promise<PickedFile | undefined> {
    const [file] = await chooseFiles(types.map(type => `.${type}`).join(','), false);
    return file && { name: file.name, type: file.type, size: file.size, document: await base64(file) };
  }

  /** True once the file lies where the user finds it. */
  async save({ name, type, data }: FileToSave): Promise<boolean> {
    const blob = typeof data === 'string' ? await (await fetch(`data:${type};base64,${data}`)).blob() : data;
    const link = document.createElement('a');
    link.href = URL.createObjectURL(blob);
    link.download = name;
    link.click();
    setTimeout(() => URL.revokeObjectURL(link.href), 10_000);
    return true;
  }
}

/** The browser's own file dialogue. */
export function chooseFiles(accept: string, multiple: boolean, capture?: string): Promise<File[]> {
  return new Promise(resolve => {
    const field = document.createElement('input');
    Object.assign(field, { type: 'file', accept, multiple });
    if (capture) field.setAttribute('capture', capture);
    field.addEventListener('change', () => resolve([...(field.files ?? [])]));
    field.addEventListener('cancel', () => resolve([]));
    field.click();
  });
}

export const base64 = (blob: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve((reader.result as string).split(',')[1] ?? '');
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
