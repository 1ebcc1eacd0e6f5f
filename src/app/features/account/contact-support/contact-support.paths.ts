import type { Attachment } from '@core/records/attachment';
import { path } from '@core/server/path';

export interface SupportRequest {
  email: string;
  subject: string;
  message: string;
  attachments?: Attachment[];
  deviceModel?: string;
  appVersion?: string;
}

export const contactSupportPath = path<unknown, SupportRequest>('/v1/mobileApp/contactSupport');
