import { inject, Injectable } from '@angular/core';
import { Connection } from '../server/connection';
import { Session } from '../server/session';
import { imagePath } from './display.rules';

/** How people are shown, as far as that depends on who is signed in and where. */
@Injectable({ providedIn: 'root' })
export class UserUtils {
  private readonly connection = inject(Connection);
  private readonly session = inject(Session);

  /** An address that a picture element can load. */
  getImagePath(imageUrl: string | null | undefined): string {
    return imagePath(imageUrl, this.connection.domain);
  }

  /** The company's HR, in whose name some hub items are sent. */
  getHRInfo(): { tenantHRName: string; tenantHRImage: string } {
    const { tenantHRName = '', tenantHRImage = '' } = this.session.employee() ?? {};
    return { tenantHRName, tenantHRImage };
  }
}
