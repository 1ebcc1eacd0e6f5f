import { inject, Injectable } from '@angular/core';
import { HubProvider } from '@core/clients/hub.provider';
import { plainText } from '@core/display/display.rules';
import type { HubThread } from '@core/records/hub';
import { knowTypes } from '@core/records/type-codes';
import { DataAccess } from '@core/server/data-access';
import { announcementPaths as paths } from './announcement.paths';
import type { AnnouncementData, PostAnswer } from './announcement.records';

@Injectable({ providedIn: 'root' })
export class AnnouncementProvider {
  private readonly dataAccess = inject(DataAccess);
  private readonly hubProvider = inject(HubProvider);

  searchEmployee(searchKey: string, page: number) {
    return this.dataAccess.noOfflineGet(paths.employees, { searchKey, page });
  }

  validateIsAdmin() {
    return this.dataAccess.noOfflineGet(paths.permissions);
  }

  /** Posts at once, whatever its name suggests. */
  postAnnouncementTrigger(data: AnnouncementData): Promise<PostAnswer | null> {
    const isIt = ({ description }: HubThread) => plainText(description) === data.title?.trim();
    const arrived = this.hubProvider.unlessInHub(knowTypes.ANNOUNCEMENT_NOTIFICATION, isIt);
    return this.dataAccess.post(paths.post, data).catch(async failure => ({ pushEnabled: await arrived(failure) }));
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
