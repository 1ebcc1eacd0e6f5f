import type { FileContent } from '@core/records/attachment';
import { ending } from '@core/server/file-name';
import type { FileToSave } from '@device/file-service';

export interface NamedFile {
  docName?: string | number | null;
  docType?: string | null;
}

/** Some records have the ending in the name, others beside it. */
export function fullName({ docName, docType }: NamedFile): string {
  const name = String(docName || 'file');
  const ending = `.${docType}`.toLowerCase();
  return /^\.\w+$/.test(ending) && docType && !name.toLowerCase().endsWith(ending) ? name + ending : name;
}

/** What the server has sent, under its own name or else the one it was listed by. Nothing when it sent no content. */
export function fileToSave(content: FileContent | null | undefined, listed: NamedFile): FileToSave | undefined {
  if (!content) return undefined;
  if ('data' in content) {
    const { data, fileName } = content;
    return data.size ? { name: ending(fileName) ? fileName : fullName(listed), type: data.type, data } : undefined;
  }
  const name = fullName({ docName: content.docName || listed.docName, docType: content.docType || listed.docType });
  return content.document ? { name, type: 'application/octet-stream', data: content.document } : undefined;
}
