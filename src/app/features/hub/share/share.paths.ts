export const sharePaths = {
  employees: '/v1/hub/scd/employeeList',
  shareThread: '/v1/mobileApp/scd/shareWidget',
  shareWidget: '/v1/mobileApp/thumbnail/shareWidget',
} as const;
