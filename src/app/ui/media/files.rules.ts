import { safeFileName } from '@core/server/file-name';

const pictureEndings = ['', 'jpg', 'jpeg', 'jfif', 'png', 'gif', 'webp', 'avif', 'svg', 'bmp'];

/** Last ending of the path, in lower case, whatever the address carries behind it. */
export const ending = (address: string) => /\.(\w+)$/.exec(address.split(/[?#]/)[0])?.[1].toLowerCase() ?? '';

/** Pictures are shown, other files are offered. What has no ending is a picture. */
export function splitFiles(addresses: string[]): { pictures: string[]; files: string[] } {
  const isPicture = (address: string) => pictureEndings.includes(ending(address));
  return { pictures: addresses.filter(isPicture), files: addresses.filter(address => !isPicture(address)) };
}

/** Name under which a picture is kept: that in its address, with the ending of its type when it has none. */
export function pictureName(address: string, type: string): string {
  const name = safeFileName(address.startsWith('data:') ? '' : address.split(/[?#]/)[0], 'picture');
  return ending(name) ? name : `${name}.${/^image\/(\w+)/.exec(type)?.[1] ?? 'jpg'}`;
}
