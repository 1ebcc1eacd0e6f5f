export const peoplePaths = {
  coachInOfThread: '/v1/mobileApp/coachIn/loadCoachIn/:threadId',
  kudosOfThread: '/v1/mobileApp/kudos/loadKudosByThreadId/:threadId',
  kudosRecipients: '/v1/mobileApp/kudos/kudosEmployees/:kudosId',
  kudosPicture: '/v1/mobileApp/kudos/downloadReportByThreadId/threadId/:threadId',
  reviewDocument: '/v1/hub/reviewDocument/threadId/:threadId',
  job: '/career/api/v1/op/getAJobDeatailsForComponent',
} as const;
