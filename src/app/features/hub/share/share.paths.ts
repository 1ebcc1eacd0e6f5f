export const sharePaths = {
  employees: '/v1/hub/scd/employeeList',
  recentEmployees: '/v1/hub/scd/recentEmployees',
  groups: '/v1/mobileApp/scd/groups',
  shareThread: '/v1/mobileApp/scd/shareWidget',
  shareWidget: '/v1/mobileApp/thumbnail/shareWidget',
} as const;
