import { ending, safeFileName } from '@core/server/file-name';

const documentEndings = ['xlsx', 'xls', 'doc', 'docx', 'ppt', 'pptx', 'txt', 'pdf', 'csv', 'zip', 'rar', 'msg'];

/** Name of the file at an address, whatever that carries behind it. */
export const nameAt = (address: string, fallback?: string) => safeFileName(address.split(/[?#]/)[0], fallback);

/** Documents are offered, everything else is shown: the address of a picture may end in anything. */
export function splitFiles(addresses: string[]): { pictures: string[]; files: string[] } {
  const isPicture = (address: string) => !documentEndings.includes(ending(nameAt(address)));
  return { pictures: addresses.filter(isPicture), files: addresses.filter(address => !isPicture(address)) };
}

/** Name under which a picture is kept: that in its address, with the ending of its type when it has none. */
export function pictureName(address: string, type: string): string {
  const name = nameAt(address.startsWith('data:') ? '' : address, 'picture');
  return ending(name) ? name : `${name}.${/^image\/(\w+)/.exec(type)?.[1] ?? 'jpg'}`;
}
