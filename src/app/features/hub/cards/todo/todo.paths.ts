/** What cards ask the server before their page can open. */
export const todoPaths = {
  checkInSummary: '/v1/mobileApp/checkIn/reviewSummary/:threadGroupId',
  reviewedEmployees: '/v1/mobileApp/performanceReview/getSubordinateInfo/threadGroupId/:threadGroupId',
} as const;
