import { inject, Injectable } from '@angular/core';
import type { Attachment } from '@core/records/attachment';
import { DataAccess } from '@core/server/data-access';
import { contactSupportPath } from './contact-support.paths';

export interface SupportRequest {
  email: string;
  subject: string;
  message: string;
  attachments?: Attachment[];
  deviceModel?: string;
  appVersion?: string;
}

@Injectable({ providedIn: 'root' })
export class ContactSupportProvider {
  private readonly dataAccess = inject(DataAccess);

  async send(request: SupportRequest) {
    await this.dataAccess.post(contactSupportPath, request);
  }
}
