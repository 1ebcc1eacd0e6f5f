import type { Attachment, AttachmentOptions, Source } from '@core/records/attachment';
import { sum } from '@core/values/numbers';
import type { Problem } from './form.rules';

export const documentTypes = ['doc', 'docx', 'pdf', 'xls', 'xlsx'];

/** Size of what Base64 text stands for. */
export function megabytes(base64 = ''): number {
  const padding = /=*$/.exec(base64)![0].length;
  return (base64.length * 0.75 - padding) / 1024 ** 2;
}

const weight = ({ document, size }: Attachment) => (document ? megabytes(document) : (size ?? 0) / 1024 ** 2);

/** Without the ending of a document. */
export const bareName = (name: string | number) => (typeof name === 'string' ? name.replace(/\.\w+$/, '') : name);

/** Why a file cannot join those that are there. */
export function refusal(
  file: Attachment,
  present: Attachment[],
  source: Source,
  options: AttachmentOptions,
): Problem | undefined {
  const { most, types = documentTypes, eachMb = Infinity, totalMb = Infinity, same = 'name' } = options;
  if (present.length >= most) return { text: 'maximunAttachmentLength', values: { length: most } };
  if (source === 'document' && !types.includes(file.docType))
    return { text: 'supportedFormats', values: { types: types.join(', ') } };

  const size = megabytes(file.document);
  if (size > eachMb) return { text: options.texts?.tooLarge ?? 'maxFileSize', values: { size: eachMb } };
  const total = size + sum(present.map(weight));
  if (total > totalMb) return { text: 'maxFilesSize', values: { size: totalMb } };

  const nameOf = ({ docName }: Attachment) => (same === 'bareName' ? bareName(docName) : docName);
  const isSame =
    source === 'document' && same !== 'content'
      ? (other: Attachment) => nameOf(other) === nameOf(file)
      : (other: Attachment) => !!file.document && other.document === file.document;
  // What the camera has just taken is new.
  return source !== 'camera' && present.some(isSame) ? { text: 'attErr' } : undefined;
}

/** Adds the files that may be added, and tells once why others may not. */
export function join(files: Attachment[], present: Attachment[], source: Source, options: AttachmentOptions) {
  const added: Attachment[] = [];
  let problem: Problem | undefined;
  for (const file of files) {
    const reason = refusal(file, [...present, ...added], source, options);
    if (reason) problem ??= reason;
    else added.push(file);
  }
  return { added, problem };
}
