export const exportPaths = {
  report: '/v1/mobileApp/bi/report/transaction',
  bulkReport: '/v1/mobileApp/bi/report/bulk',
  image: '/v1/mobileApp/bi/image',
} as const;
