export const sessionPaths = {
  refresh: '/refresh',
  registerDevice: '/v1/mobileApp/device/register',
  logout: '/v1/mobileApp/device/logout',
  pushToken: '/v1/mobileApp/firebase',
  employeeInfo: '/v1/mobileApp/employeeInfo/',
  menuList: '/v1/mobileApp/menuList',
  switchUser: '/v1/switch/change',
  switchBack: '/v1/switch/back',
} as const;
