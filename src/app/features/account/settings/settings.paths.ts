import type { EmployeeDetails } from '@core/records/employee';
import { type Nothing, path } from '@core/server/path';
import type { PasswordRule } from '../change-password/password.rules';
import type { NotificationField, SwitchCandidate } from './settings.records';

interface PasswordPolicy {
  enableChangePassword: boolean;
  rules?: PasswordRule[];
}

const notifications = '/v1/mobileApp/notificationSettings';

export const settingsPaths = {
  myDetails: path<EmployeeDetails>('/v1/mobileApp/employeeDetails'),
  details: path<EmployeeDetails>('/v1/mobileApp/employeeDetails/:id'),
  aboutYou: path<unknown, { displayName?: string; image?: string }>('/v1/mobileApp/aboutYou'),
  notifications: path<{ fields: NotificationField[] }>(notifications),
  saveNotifications: path<unknown, { fields: NotificationField[] }>(notifications),
  passwordPolicy: path<{ data: PasswordPolicy }>('/v1/mobileApp/passwordPolicy'),
  changePassword: path<unknown, { oldPassword: string; newPassword: string }>('/v1/mobileApp/changePassword'),
  searchUsers: path<{ data: SwitchCandidate[] } | null, Nothing>('/v1/switch/view'),
};
