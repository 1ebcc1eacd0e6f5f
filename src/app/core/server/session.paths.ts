import type { EmployeeInfo } from '../records/employee';
import type { MenuEntry } from '../records/menu';
import { path } from './path';
import type { DeviceDetails } from './session.records';

export const sessionPaths = {
  refresh: path('/refresh'),
  registerDevice: path<{ authToken?: string; employeeId: number }, DeviceDetails>('/v1/mobileApp/device/register', 'record'),
  logout: path<unknown, { deviceId: string }>('/v1/mobileApp/device/logout'),
  pushToken: path<unknown, { firebaseToken: string; deviceId: string }>('/v1/mobileApp/firebase'),
  employeeInfo: path<EmployeeInfo>('/v1/mobileApp/employeeInfo/'),
  menuList: path<MenuEntry[] | null>('/v1/mobileApp/menuList'),
  switchUser: path<unknown, { userName: string }>('/v1/switch/change'),
  switchBack: path('/v1/switch/back'),
} as const;
