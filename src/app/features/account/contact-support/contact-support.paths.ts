import type { Attachment } from '@core/records/attachment';

export const contactSupportPath = '/v1/mobileApp/contactSupport';

export interface SupportRequest {
  email: string;
  subject: string;
  message: string;
  attachments?: Attachment[];
  deviceModel?: string;
  appVersion?: string;
}
