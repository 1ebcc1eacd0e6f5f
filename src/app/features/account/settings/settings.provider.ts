import { inject, Injectable } from '@angular/core';
import { tap } from 'rxjs';
import { changeStored } from '@core/records/stored-record';
import { DataAccess } from '@core/server/data-access';
import { StorageAccess } from '@core/storage/storage-access';
import { settingsPaths as paths } from './settings.paths';
import type { NotificationField } from './settings.records';

/** What people change about themselves. */
@Injectable({ providedIn: 'root' })
export class SettingsProvider {
  private readonly dataAccess = inject(DataAccess);
  private readonly storageAccess = inject(StorageAccess);

  getSettingUserDetails() {
    return this.dataAccess
      .get(paths.myDetails)
      .pipe(tap(({ data }) => void this.storageAccess.setValue('empAllInfo', JSON.stringify(data))));
  }

  getUserDetails(id: number) {
    return this.dataAccess.get(paths.details, { id });
  }

  /** Each of the two can be changed alone. The picture is Base64; an empty one takes it away. */
  saveAboutYou(change: { displayName?: string; image?: string }) {
    return this.dataAccess.post(paths.aboutYou, change);
  }

  async getNotificationSettings(): Promise<NotificationField[]> {
    return (await this.dataAccess.getRecord(paths.notifications)).fields?.filter(Boolean) ?? [];
  }

  saveNotificationSettings(change: (stored: NotificationField[]) => NotificationField[]) {
    return changeStored(this.getNotificationSettings(), change, fields =>
      this.dataAccess.post(paths.saveNotifications, { fields }),
    );
  }

  passwordPolicy() {
    return this.dataAccess.get(paths.passwordPolicy);
  }

  changePassword(oldPassword: string, newPassword: string) {
    return this.dataAccess.post(paths.changePassword, { oldPassword, newPassword });
  }

  searchEmployee(searchTerm: string) {
    return this.dataAccess.postToRead(paths.searchUsers, {}, { searchTerm });
  }
}
