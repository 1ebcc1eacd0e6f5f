import { inject, Injectable } from '@angular/core';
import { tap } from 'rxjs';
import type { EmployeeDetails } from '@core/records/employee';
import { DataAccess } from '@core/server/data-access';
import { StorageAccess } from '@core/storage/storage-access';
import type { PasswordRule } from '../change-password/password.rules';
import { settingsPaths as paths } from './settings.paths';

interface PasswordPolicy {
  enableChangePassword: boolean;
  rules?: PasswordRule[];
}

/** One kind of notification, and whether the user wants it. */
export interface NotificationField {
  /** Text key. */
  name: string;
  value: string;
  checked: boolean;
}

/** Somebody for whom the user may act. */
export interface SwitchCandidate {
  username: string;
  displayName: string;
  empCode?: string;
  imageUrl?: string | null;
}

/** What people change about themselves. */
@Injectable({ providedIn: 'root' })
export class SettingsProvider {
  private readonly dataAccess = inject(DataAccess);
  private readonly storageAccess = inject(StorageAccess);

  getSettingUserDetails() {
    return this.dataAccess
      .get<EmployeeDetails>(paths.myDetails)
      .pipe(tap(({ data }) => void this.storageAccess.setValue('empAllInfo', JSON.stringify(data))));
  }

  getUserDetails(id: number) {
    return this.dataAccess.get<EmployeeDetails>(paths.details, { id });
  }

  /** Each of the two can be changed alone. The picture is Base64; an empty one takes it away. */
  saveAboutYou(change: { displayName?: string; image?: string }) {
    return this.save(paths.aboutYou, change);
  }

  getNotificationSettings() {
    return this.dataAccess.noOfflineGet<{ fields: NotificationField[] }>(paths.notifications);
  }

  saveNotificationSettings(fields: NotificationField[]) {
    return this.save(paths.notifications, { fields });
  }

  passwordPolicy() {
    return this.dataAccess.get<{ data: PasswordPolicy }>(paths.passwordPolicy);
  }

  changePassword(oldPassword: string, newPassword: string) {
    return this.save(paths.changePassword, { oldPassword, newPassword });
  }

  searchEmployee(searchTerm: string) {
    return this.dataAccess.post<{ data: SwitchCandidate[] }>(paths.searchUsers, {}, { searchTerm });
  }

  private async save(path: string, body: object): Promise<void> {
    await this.dataAccess.post(path, body);
  }
}
