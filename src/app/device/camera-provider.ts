import { Injectable } from '@angular/core';
import { chooseFiles } from './file-service';

const side = 512;

/** Pictures from the phone's library and camera: JPEG, 512 points at the most, as Base64. */
@Injectable({ providedIn: 'root' })
export class CameraProvider {
  async chooseImage(max: number): Promise<string[]> {
    const files = await chooseFiles('image/*', max > 1);
    return Promise.all(files.slice(0, max).map(small));
  }

  async captureImage(): Promise<string | undefined> {
    const [file] = await chooseFiles('image/*', false, 'environment');
    return file && small(file);
  }
}

async function small(file: Blob): Promise<string> {
  const picture = await createImageBitmap(file);
  const scale = Math.min(1, side / Math.max(picture.width, picture.height));
  const canvas = document.createElement('canvas');
  [canvas.width, canvas.height] = [picture.width * scale, picture.height * scale];
  canvas.getContext('2d')!.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL('image/jpeg', 0.85).split(',')[1];
}
