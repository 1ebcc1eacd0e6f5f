import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { chooseFiles } from './file-service';

type PictureType = 'jpeg' | 'png';

const side = 512;
const asWanted = { quality: 100, targetWidth: side, targetHeight: side, correctOrientation: true };

/** Pictures from the phone's library and camera: JPEG, 512 points at the most, as Base64. A photo can be a PNG. */
@Injectable({ providedIn: 'root' })
export class CameraProvider {
  private readonly reusableUtils = inject(ReusableUtils);

  async chooseImage(max: number): Promise<string[]> {
    if (Capacitor.isNativePlatform()) return (await this.ofPhone(max)).slice(0, max).map(picture => small(picture));
    return smallFiles((await chooseFiles('image/*', max > 1)).slice(0, max));
  }

  async captureImage(type: PictureType = 'jpeg'): Promise<string | undefined> {
    if (Capacitor.isNativePlatform()) return (await this.ofPhone()).map(picture => small(picture, type))[0];
    return (await smallFiles(await chooseFiles('image/*', false, 'environment'), type))[0];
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
    return photo && small(await loaded(photo), type);
  }

  /** From the library when a number is given, else a new one. None when the user changes their mind. */
  private async ofPhone(limit?: number): Promise<HTMLImageElement[]> {
    const { CameraErrorCode } = await import('@capacitor/camera');
    const { CameraPermissionDenied, GalleryPermissionDenied, TakePhotoCancelled, ChooseMediaCancelled } = CameraErrorCode;
    const [denied, cancelled] = ['User denied access to camera', 'User cancelled photos app'];
    try {
      const addresses = limit === undefined ? [await newPhoto()] : await fromGallery(limit);
      return await Promise.all(addresses.map(loaded));
    } catch (error) {
      const { code, message } = error as { code?: string; message?: string };
      const reason = code || message || '';
      if ([TakePhotoCancelled, ChooseMediaCancelled, cancelled].includes(reason)) return [];
      if (![CameraPermissionDenied, GalleryPermissionDenied, denied].includes(reason)) throw error;
      this.reusableUtils.showToastWithOk('picturesNotAllowed');
      return [];
    }
  }
}

async function fromGallery(limit: number): Promise<string[]> {
  const { Camera, MediaTypeSelection } = await import('@capacitor/camera');
  const choice = { ...asWanted, mediaType: MediaTypeSelection.Photo, allowMultipleSelection: limit !== 1, limit };
  return (await Camera.chooseFromGallery(choice)).results.map(({ webPath }) => webPath!);
}

async function newPhoto(): Promise<string> {
  const { Camera, CameraResultType, CameraSource } = await import('@capacitor/camera');
  if (Capacitor.getPlatform() !== 'android') return (await Camera.takePhoto(asWanted)).webPath!;
  // Android may end the app behind the camera. Only what was asked for in this older way reaches the next start.
  const wanted = { quality: 100, width: side, height: side, source: CameraSource.Camera, resultType: CameraResultType.DataUrl };
  return (await Camera.getPhoto(wanted)).dataUrl!;
}

/** A picture element reads whatever the phone's camera writes. */
async function loaded(address: string): Promise<HTMLImageElement> {
  const picture = new Image();
  picture.src = address;
  await picture.decode();
  return picture;
}

const smallFiles = (files: Blob[], type?: PictureType) =>
  Promise.all(files.map(async file => small(await createImageBitmap(file), type)));

function small(picture: HTMLImageElement | ImageBitmap, type: PictureType = 'jpeg'): string {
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
  return canvas.toDataURL(`image/${type}`, 0.85).split(',')[1];
}
