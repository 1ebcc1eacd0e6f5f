export const settingsPaths = {
  myDetails: '/v1/mobileApp/employeeDetails',
  details: '/v1/mobileApp/employeeDetails/:id',
  aboutYou: '/v1/mobileApp/aboutYou',
  notifications: '/v1/mobileApp/notificationSettings',
  passwordPolicy: '/v1/mobileApp/passwordPolicy',
  changePassword: '/v1/mobileApp/changePassword',
  searchUsers: '/v1/switch/view',
} as const;
