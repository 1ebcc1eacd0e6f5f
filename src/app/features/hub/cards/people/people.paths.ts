import { kudosPaths } from '@core/clients/kudos.paths';

export const peoplePaths = {
  coachInOfThread: '/v1/mobileApp/coachIn/loadCoachIn/:threadId',
  kudosOfThread: kudosPaths.ofThread,
  kudosRecipients: kudosPaths.recipients,
  kudosPicture: '/v1/mobileApp/kudos/downloadReportByThreadId/threadId/:threadId',
  reviewDocument: '/v1/hub/reviewDocument/threadId/:threadId',
  job: '/career/api/v1/op/getAJobDeatailsForComponent',
} as const;
