import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { chooseFiles } from './file-service';

type PictureType = 'jpeg' | 'png';

const side = 512;
const asWanted = { quality: 100, targetWidth: side, targetHeight: side, correctOrientation: true };

interface Picked {
  /** By which the user knows it: a phone tells none, so there it is its place. */
  name: string | number;
  load: () => Promise<HTMLImageElement | ImageBitmap>;
}

/** Pictures from the phone's library and camera: JPEG, 512 points at the most, as Base64. A photo can be a PNG. */
@Injectable({ providedIn: 'root' })
export class CameraProvider {
  private readonly reusableUtils = inject(ReusableUtils);

  /** Of more than `max` one too many comes along, so that whoever asks for them can tell. */
  async chooseImage(max: number): Promise<string[]> {
    return this.small(await this.pick(max), 'jpeg', max + 1);
  }

  async captureImage(type: PictureType = 'jpeg'): Promise<string | undefined> {
    return (await this.small(await this.pick(), type))[0];
  }

  /** The photo behind which Android ended the app; mostly there is none. For the form that wanted it: it comes only once. */
  async restoredPhoto(type: PictureType = 'jpeg'): Promise<string | undefined> {
    if (Capacitor.getPlatform() !== 'android') return undefined;
    const { App } = await import('@capacitor/app');
    let photo: string | undefined;
    const listener = await App.addListener('appRestoredResult', ({ data }) => (photo = data?.dataUrl));
    // What has waited for a listener comes before the next answer.
    await App.getInfo();
    await listener.remove();
    return photo && (await this.small([{ name: 1, load: () => loaded(photo!) }], type))[0];
  }

  /** From the library when a number is given, else a new one. None when the user changes their mind. */
  private async pick(limit?: number): Promise<Picked[]> {
    if (!Capacitor.isNativePlatform()) {
      const files = await chooseFiles('image/*', !!limit && limit > 1, limit === undefined ? 'environment' : undefined);
      return files.map(file => ({ name: file.name, load: () => createImageBitmap(file) }));
    }
    const { CameraErrorCode } = await import('@capacitor/camera');
    const { CameraPermissionDenied, GalleryPermissionDenied, TakePhotoCancelled, ChooseMediaCancelled } = CameraErrorCode;
    const [denied, cancelled] = ['User denied access to camera', 'User cancelled photos app'];
    try {
      return limit === undefined ? [await newPhoto()] : await fromGallery(limit);
    } catch (error) {
      const { code, message } = error as { code?: string; message?: string };
      const reason = code || message || '';
      if ([TakePhotoCancelled, ChooseMediaCancelled, cancelled].includes(reason)) return [];
      if (![CameraPermissionDenied, GalleryPermissionDenied, denied].includes(reason)) throw error;
      this.reusableUtils.showToastWithOk('picturesNotAllowed');
      return [];
    }
  }

  /** One after the other, since photos fill the memory. Without those that cannot be read, of which the user is told. */
  private async small(pictures: Picked[], type: PictureType, most = 1): Promise<string[]> {
    const done: string[] = [];
    const unreadable: Picked['name'][] = [];
    for (const { name, load } of pictures) {
      if (done.length === most) break;
      try {
        done.push(shrunk(await load(), type));
      } catch {
        unreadable.push(name);
      }
    }
    const values = { count: unreadable.length, names: unreadable.join(', ') };
    if (unreadable.length) this.reusableUtils.showToastWithOk('picturesNotRead', { values });
    return done;
  }
}

async function fromGallery(limit: number): Promise<Picked[]> {
  const { Camera, MediaTypeSelection } = await import('@capacitor/camera');
  const choice = { ...asWanted, mediaType: MediaTypeSelection.Photo, allowMultipleSelection: limit !== 1, limit };
  return (await Camera.chooseFromGallery(choice)).results.map(({ webPath, thumbnail }, index) => ({
    name: index + 1,
    // Android hands over HEIC as it is, which its web view cannot read.
    load: () => loaded(webPath!).catch(() => loaded(`data:image/jpeg;base64,${thumbnail}`)),
  }));
}

async function newPhoto(): Promise<Picked> {
  const { Camera, CameraResultType, CameraSource } = await import('@capacitor/camera');
  const picked = (address: string): Picked => ({ name: 1, load: () => loaded(address) });
  if (Capacitor.getPlatform() !== 'android') return picked((await Camera.takePhoto(asWanted)).webPath!);
  // Android may end the app behind the camera. Only what was asked for in this older way reaches the next start.
  const wanted = { quality: 100, width: side, height: side, source: CameraSource.Camera, resultType: CameraResultType.DataUrl };
  return picked((await Camera.getPhoto(wanted)).dataUrl!);
}

/** A picture element reads whatever the phone's camera writes. */
async function loaded(address: string): Promise<HTMLImageElement> {
  const picture = new Image();
  picture.src = address;
  await picture.decode();
  return picture;
}

function shrunk(picture: HTMLImageElement | ImageBitmap, type: PictureType): string {
  const scale = Math.min(1, side / Math.max(picture.width, picture.height));
  const canvas = document.createElement('canvas');
  [canvas.width, canvas.height] = [picture.width * scale, picture.height * scale];
  const context = canvas.getContext('2d')!;
  if (type === 'jpeg') {
    // It has no see-through parts: they would be black.
    context.fillStyle = 'white';
    context.fillRect(0, 0, canvas.width, canvas.height);
  }
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  if ('close' in picture) picture.close();
  return canvas.toDataURL(`image/${type}`, 0.85).split(',')[1];
}
