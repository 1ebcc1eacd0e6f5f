export const logPaths = {
  meeting: '/v1/mobileApp/logs/saveMeetingLogs',
  call: '/v1/mobileApp/logs/saveCallLogs',
} as const;
