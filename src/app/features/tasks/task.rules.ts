import type { Attachment } from '@core/records/attachment';
import { bareName } from '@ui/forms/attachments.rules';
import type { TaskAttachment, TaskBuckets, TaskConfig, TaskRow, TaskStatus } from './task.records';

const tones = { TODO: '', INPROGRESS: 'warning', INCOMPLETE: 'bad', COMPLETED: 'good' };
export const toneOf = (status?: TaskStatus) => (status && tones[status]) ?? '';

export const joined = (buckets?: TaskBuckets | null): TaskRow[] =>
  [buckets?.DUE_TODAY, buckets?.PAST_DUE, buckets?.UPCOMING].flatMap(rows => rows ?? []);

const filterOrder: TaskStatus[] = ['COMPLETED', 'INCOMPLETE', 'INPROGRESS'];

/** Status by status; without any the whole list. */
export function withStatus(rows: TaskRow[], wanted: TaskStatus[]): TaskRow[] {
  if (!wanted.length) return rows;
  return filterOrder
    .filter(status => wanted.includes(status))
    .flatMap(status => rows.filter(row => row.status?.toUpperCase().includes(status)));
}

/** 0 means that there is none, also where it comes as a text. */
export const figureOf = (figure: number | string | boolean | null | undefined) => Number(figure ?? 0);

export const awaitsRating = ({ canRateTask, starRating, status }: TaskRow) =>
  !!canRateTask && !figureOf(starRating) && status === 'COMPLETED';

export type Reader = 'party' | 'viewer';
export const isUnread = ({ unRead, viewerUnRead }: TaskRow, reader?: Reader) =>
  reader === 'viewer' ? !viewerUnRead : reader === 'party' && !!unRead;

export const hasViewers = (config?: TaskConfig) => !!config && config.taskViewerType !== 'NO_VIEWER';
export const hasDefaultViewers = (config: TaskConfig) => hasViewers(config) && config.taskViewerType !== 'ADD_VIEWER_MANUALLY';
export const mayCreate = (config?: TaskConfig) => !config || !!config.taskAccessSet?.length;

/** A closing comment or a message that says something. */
export const isWritten = (text: string) => !['', 'undefined'].includes(text.trim());

/** Stored names come with their extension and without. */
export function shownFile({ docId, docName, docType }: TaskAttachment): Attachment {
  const [name, ending] = [String(docName ?? ''), docType ? `.${docType}` : ''];
  return { id: docId, docName: name.toLowerCase().endsWith(ending.toLowerCase()) ? name : name + ending, docType };
}

export const sentFile = ({ docName, docType, document }: Attachment): TaskAttachment => ({
  docName: bareName(docName),
  docType,
  document,
});
