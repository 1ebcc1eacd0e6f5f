import { ending } from '@core/server/file-name';
import { fullName } from '@ui/files/downloads.rules';
import { nameAt } from '@ui/media/files.rules';
import type { Deck, DeckAttachment, DeckToSave, DeckUser, DeckUserAuth, DeckUsers } from './deck.records';

export const largestFile = 20 * 1024 * 1024;
/** In kB. */
export const largestCover = 1200;

export const acceptedTypes = [
  'application/pdf',
  'application/msword',
  'application/vnd.ms-excel',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  'application/vnd.ms-powerpoint',
  'application/vnd.openxmlformats-officedocument.presentationml.presentation',
  'text/*',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  'image/*',
].join();

const viewable = ['pdf', 'txt', 'png', 'jpg', 'jpeg', 'gif'];

export const validType = (extension: string) =>
  [...viewable, 'doc', 'docx', 'xls', 'xlsx', 'ppt', 'pptx', 'csv'].includes(extension.toLowerCase());

/** Not every file is told with its type. */
export const typeOf = ({ attachmentType, fileUrl }: DeckAttachment) =>
  attachmentType ? attachmentType.toLowerCase() : ending(nameAt(fileUrl));

/** Where a file is shown: a browser can show some by itself, for the rest it takes an online viewer. */
export function viewAddress(file: DeckAttachment, viewer: string): string | undefined {
  if (viewable.includes(typeOf(file))) return file.fileUrl;
  return viewer ? viewer + encodeURIComponent(file.fileUrl) : undefined;
}

/** Under this name other apps get a file. What has no type is taken for a PDF. */
export const titleOf = (file: DeckAttachment) =>
  fullName({ docName: file.name.replace(/[\\/]/g, '-'), docType: typeOf(file) || 'pdf' });

export function deckNameProblem(name: string): string | undefined {
  if (!name.trim()) return 'DeckNameEmptyError';
  if (/[\\/:*?"<>|]/.test(name)) return 'invalidDeckName';
  return name.length > 50 ? 'deckNameCharLimit' : undefined;
}

export function fileNameProblem(name: string): string | undefined {
  if (!name.trim()) return 'attachmentNameEmpty';
  return name.length > 100 ? 'attachmentCharLimitError' : undefined;
}

/** What people edit of a deck. */
export interface DeckDraft {
  name: string;
  description: string;
  thumbnailImage?: string;
}

function readMetadata({ metadata }: Partial<Deck>): { record: { thumbnailImage?: string }; isBare: boolean } {
  try {
    return { record: { ...JSON.parse(metadata || '{}') }, isBare: false };
  } catch {
    return { record: { thumbnailImage: metadata }, isBare: true };
  }
}

export const backToimg = (image: string) => (/^(https?:|data:image\/)/.test(image) ? image : `data:image/png;base64,${image}`);

export const draftOf = (deck: Deck): DeckDraft => ({
  name: deck.name,
  description: deck.description ?? '',
  thumbnailImage: readMetadata(deck).record.thumbnailImage,
});

/** `thumbnail`: full address of its picture on the server, when that can be had. `noImage`: it does not fill its box. */
export function coverOf(deck: Deck, thumbnail: string): { imgSrc: string; noImage: boolean } {
  const { record, isBare } = readMetadata(deck);
  const address = deck.metadata && !isBare && thumbnail;
  const imgSrc = address || (record.thumbnailImage && backToimg(record.thumbnailImage));
  return imgSrc ? { imgSrc, noImage: isBare } : { imgSrc: 'assets/img/NoImages.svg', noImage: true };
}

export const shortCount = (count = 0) => (count > 999 ? `${String(count).slice(0, 2)}...` : String(count));

export function deckToSave(
  before: Partial<Deck>,
  { name, description, thumbnailImage }: DeckDraft,
  { users, includeAllUsers }: DeckUsers,
): DeckToSave {
  return {
    ...before,
    name: name.trim(),
    description: description.trim(),
    metadata: JSON.stringify({ ...readMetadata(before).record, thumbnailImage }),
    deckAuthorization: users,
    includeAllUsers,
  };
}

/** Is this the deck that was sent? */
export const isStored = (stored: Deck | undefined, sent: DeckToSave) =>
  stored?.name === sent.name &&
  (stored.description ?? '') === (sent.description ?? '') &&
  stored.metadata === sent.metadata &&
  (sent.includeAllUsers ?? stored.includeAllUsers) === stored.includeAllUsers;

/** Somebody whose saved entry was removed gets that one back. */
export function withUser(users: DeckUserAuth[], { id, displayName = '' }: DeckUser, deckId?: number): DeckUserAuth[] {
  if (users.some(({ userId }) => userId === id))
    return users.map(one => (one.userId === id ? { ...one, deleted: false } : one));
  return [...users, { id: null, userId: id, deleted: false, deckId, roleId: null, userName: displayName }];
}

/** A saved entry stays, so that the server learns that it is gone. */
export const withoutUser = (users: DeckUserAuth[], userId: number): DeckUserAuth[] =>
  users.flatMap(one => (one.userId !== userId ? one : one.id ? { ...one, deleted: true } : []));

/** The part of a picture that a cover of 3 to 2 shows. `x` and `y` go from 0 to 1, `zoom` from 1 up. */
export function cropOf(picture: { width: number; height: number }, { x, y, zoom }: { x: number; y: number; zoom: number }) {
  const width = Math.min(picture.width, picture.height * 1.5) / zoom;
  const height = width / 1.5;
  return { left: x * (picture.width - width), top: y * (picture.height - height), width, height };
}

export function getImageFromType(type: string): string {
  const hasOwn = ['pdf', 'doc', 'docx', 'xls', 'xlsx', 'ppt', 'pptx', 'csv', 'txt'].includes(type);
  return `assets/imgs/${hasOwn ? type : 'file-export'}.svg`;
}
