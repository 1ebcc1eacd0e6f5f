import type { Person } from '@core/records/people';

/** A folder of documents. */
export interface Deck {
  id: number;
  name: string;
  description?: string;
  /** JSON with the cover in `thumbnailImage`; in older decks the cover itself. */
  metadata?: string;
  thumbnailImageUrl?: string;
  parentDeckId?: number | null;
  includeAllUsers?: boolean;
  /** The user's own, which the server fills with large reports. */
  isMyDownloads?: boolean;
  /** The two lists come only with the answer for one deck. */
  childDecks?: Deck[];
  deckAttachmentDataList?: DeckAttachment[];
}

export interface DeckAttachment {
  id: number;
  name: string;
  attachmentType?: string | null;
  /** Its key on the server, and its name in the download folder. It may have no ending, and folders in it. */
  hashKey: string;
  fileUrl: string;
  deckId?: number;
  downloadCount?: number;
  pushNotification?: boolean;
  /** One for each time that somebody viewed it. */
  deckActivityDataList?: { employee?: Person }[];
}

export interface DeckUserAuth {
  /** Null until it has been saved. */
  id: number | null;
  userId: number;
  deleted: boolean;
  deckId?: number;
  roleId: number | null;
  userName: string;
}

/** Who may see a deck. */
export interface DeckUsers {
  users: DeckUserAuth[];
  includeAllUsers?: boolean;
}

/** Entries that are not sent stay as they are, and so does a flag that is not sent. */
export type DeckToSave = Partial<Deck> & { name: string; deckAuthorization: DeckUserAuth[] };

export interface DeckUser {
  id: number;
  displayName?: string;
  email?: string;
  imageUrl?: string | null;
}

export interface AttachmentUpload {
  fileName: string;
  fileExtension: string;
  /** Base64. */
  data: string;
}

export interface DeckMove {
  deckIds: number[];
  attachmentIds: number[];
  /** Null: the top level. */
  targetDeckId: number | null;
  copy: boolean;
}
