const pictureEndings = ['jpg', 'jpeg', 'png', 'gif', 'webp', 'svg', 'bmp'];

/** Last ending of the path, in lower case, whatever the address carries behind it. */
export const ending = (address: string) => /\.(\w+)$/.exec(address.split(/[?#]/)[0])?.[1].toLowerCase() ?? '';

/** Pictures are shown, other files are offered. */
export function splitFiles(addresses: string[]): { pictures: string[]; files: string[] } {
  const isPicture = (address: string) => pictureEndings.includes(ending(address));
  return { pictures: addresses.filter(isPicture), files: addresses.filter(address => !isPicture(address)) };
}
