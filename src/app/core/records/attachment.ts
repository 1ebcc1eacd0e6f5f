/** A file that goes along with something. Only files that the server does not have yet carry their content. */
export interface Attachment {
  id?: number;
  /** Full name, with its extension. */
  docName: string;
  /** Extension in lower case. */
  docType: string;
  /** Base64. */
  document?: string;
}
