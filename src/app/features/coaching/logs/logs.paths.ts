import type { Attachment } from '@core/records/attachment';
import { type Done, path } from '@core/server/path';

/** The fields of the template, each under its name. */
export interface SentLog {
  attachmentList?: Attachment[];
  [field: string]: unknown;
}

export const logPaths = {
  meeting: path<Done, SentLog>('/v1/mobileApp/logs/saveMeetingLogs', 'record'),
  call: path<Done, SentLog>('/v1/mobileApp/logs/saveCallLogs', 'record'),
} as const;
