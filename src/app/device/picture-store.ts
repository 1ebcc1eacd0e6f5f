import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Http } from '@core/server/http';
import { base64 } from '@core/values/base64';

const unsafe = /[[\]()&/\\#,+$~%'":*?<>{}]/g;

/** Named like the picture, in a folder for where it comes from. What changes behind a "?" is no other picture. */
export function copyPath(address: string): string {
  const parts = address.split('?')[0].split('/');
  const [name, source] = [parts.pop()!, parts.join('/')].map(part => part.replace(unsafe, '_'));
  return `pictures/${source.slice(-120)}/${name}`;
}

/** Copies of remote pictures on the phone. It throws them away itself when it needs the room. */
@Injectable({ providedIn: 'root' })
export class PictureStore {
  private readonly http = inject(Http);
  private readonly copies = new Map<string, Promise<string>>();

  /** An address that shows the copy; it is made when there is none. */
  copyOf(address: string): Promise<string> {
    const path = copyPath(address);
    const copy = this.copies.get(path) ?? this.find(address, path);
    this.copies.set(path, copy);
    copy.catch(() => this.copies.delete(path));
    return copy;
  }

  private async find(url: string, path: string): Promise<string> {
    const { Filesystem, Directory } = await import('@capacitor/filesystem');
    const place = (ending = '') => ({ path: path + ending, directory: Directory.Cache });
    const { uri } = await Filesystem.stat(place())
      .catch(() => Filesystem.stat(place('.svg')))
      .catch(async () => {
        const { data } = await this.http.sendForBytes({ method: 'GET', url });
        // A phone knows a drawing only by its ending, and shows any other picture without one.
        const isDrawing = data.type.startsWith('image/svg') && !path.endsWith('.svg');
        return Filesystem.writeFile({ ...place(isDrawing ? '.svg' : ''), data: await base64(data), recursive: true });
      });
    return Capacitor.convertFileSrc(uri);
  }
}
