import { inject, Injectable } from '@angular/core';
import { DataAccess } from '@core/server/data-access';
import { contactSupportPath, type SupportRequest } from './contact-support.paths';

@Injectable({ providedIn: 'root' })
export class ContactSupportProvider {
  private readonly dataAccess = inject(DataAccess);

  send(request: SupportRequest) {
    return this.dataAccess.post(contactSupportPath, request);
  }
}
