import { inject, Injectable } from '@angular/core';
import { DataAccess } from '@core/server/data-access';
import { announcementPaths as paths } from './announcement.paths';
import type { AnnouncementData } from './announcement.records';

@Injectable({ providedIn: 'root' })
export class AnnouncementProvider {
  private readonly dataAccess = inject(DataAccess);

  searchEmployee(searchKey: string, page: number) {
    return this.dataAccess.noOfflineGet(paths.employees, { searchKey, page });
  }

  validateIsAdmin() {
    return this.dataAccess.noOfflineGet(paths.permissions);
  }

  /** Posts at once, whatever its name suggests. */
  postAnnouncementTrigger(data: AnnouncementData) {
    return this.dataAccess.post(paths.post, data);
  }

  /** Schedules a new one. */
  postAnnouncement(data: AnnouncementData) {
    return this.dataAccess.post(paths.schedule, data);
  }

  /** Schedules one that the server has already. */
  postAnnouncementStatus(data: AnnouncementData) {
    return this.dataAccess.post(paths.reschedule, data, { id: data.id ?? undefined });
  }
}
