import type { FileContent } from '@core/records/attachment';
import { type Done, path } from '@core/server/path';
import type {
  ActiveOpenCheckIn,
  CheckInHistoryPage,
  CheckInOptions,
  CheckInReviewInfo,
  CheckInReviewOwner,
  CheckInReviewSubmission,
  CheckInReviewSummary,
  CheckInSubmission,
  PublishedCheckIn,
} from './check-in.records';

const base = '/v1/mobileApp/checkIn';

export const checkInPaths = {
  activeOpen: path<ActiveOpenCheckIn | null>(`${base}/activeOpen`),
  open: path<CheckInOptions>(`${base}/open`),
  todo: path<CheckInOptions>(`${base}/todo/:threadGroupId`),
  save: path<Done | null, CheckInSubmission>(`${base}/:checkinsId/save`, 'verdict'),
  submit: path<Done | null, CheckInSubmission>(`${base}/:checkinsId/submit`, 'verdict'),
  history: path<CheckInHistoryPage | null>(`${base}/history`),
  reviews: path<CheckInReviewOwner[] | null>(`${base}/reviews/:threadGroupId`),
  summary: path<CheckInReviewSummary | null>(`${base}/reviewSummary/:threadGroupId`),
  reviewInfo: path<CheckInReviewInfo | null>(`${base}/reviewInfo/:threadId`),
  review: path<unknown, CheckInReviewSubmission>(`${base}/review`),
  published: path<PublishedCheckIn>(`${base}/published/:checkinsId`),
  attachment: path<FileContent>(`${base}/attachment/:id`),
} as const;
