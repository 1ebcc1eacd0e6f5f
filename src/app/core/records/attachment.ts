/** A file that goes along with something. Only files that the server does not have yet carry their content. */
export interface Attachment {
  id?: number;
  /** A document has its full name, a photo its number. */
  docName: string | number;
  /** Extension in lower case. */
  docType: string;
  /** Base64. */
  document?: string;
  /** Bytes, of a file that comes without its content. */
  size?: number;
}

/** A file as the server hands it out: as Base64 in a record, or as bytes. */
export type FileContent =
  { document?: string | null; docName?: string | number | null; docType?: string | null } | { data: Blob; fileName: string };

export type Source = 'library' | 'camera' | 'document';

/** Element ids in the row of a file. */
export type FileRowIds = Partial<Record<'icon' | 'name' | 'open' | 'download' | 'remove', string>>;

export interface AttachmentOptions {
  from: Source[];
  /** So many files at the most, those that are there included. */
  most: number;
  /** Endings of documents, in lower case. */
  types?: string[];
  eachMb?: number;
  totalMb?: number;
  /**
   * When two documents count as the same; a bare name has no ending. Pictures from the library are always told apart by
   * their content.
   */
  same?: 'name' | 'bareName' | 'content';
  /** Offers no documents without a connection. */
  documentsNeedNetwork?: boolean;
  /** What the camera makes. Usually a PNG. */
  photoType?: 'jpg' | 'png';
  /** Names a picture, where that is neither the number of a photo nor the moment of its choice. */
  pictureName?(): string;

  /** The button that attaches: a text key, element ids, and what the analytics call it. */
  button?: { label?: string; id?: string; iconId?: string; name?: string };
  /** The button of a full list goes, is disabled, or says so at a tap: with a title in an alert, else in a toast. */
  whenFull?: 'hidden' | 'disabled' | { title?: string; text: string };
  /** Text keys in place of the usual ones: for the sheet of sources, a removal and a file that is too large. */
  texts?: { sheet?: string; remove?: string; tooLarge?: string };
  rowIds?(file: Attachment, index: number): FileRowIds;

  canRemove?(file: Attachment): boolean;
  /** Which files are removed only after a question. Usually the saved ones. */
  asksToRemove?: 'all' | 'saved' | 'none';
  /** Fetches a file that the server has. With it, those can be opened and downloaded. */
  load?(file: Attachment): Promise<FileContent>;
  /** Sends each file at once. The page then keeps the list itself, since the server gives each file its id. */
  now?: { add(files: Attachment[], source: Source): Promise<void>; remove(file: Attachment): Promise<void> };
}
