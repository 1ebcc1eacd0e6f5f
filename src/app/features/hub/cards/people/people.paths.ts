export const peoplePaths = {
  kudosPicture: '/v1/mobileApp/kudos/downloadReportByThreadId/threadId/:threadId',
  reviewDocument: '/v1/hub/reviewDocument/threadId/:threadId',
  job: '/career/api/v1/op/getAJobDeatailsForComponent',
} as const;
