const base = '/v1/mobileApp/checkIn';

export const checkInPaths = {
  activeOpen: `${base}/activeOpen`,
  open: `${base}/open`,
  todo: `${base}/todo/:threadGroupId`,
  save: `${base}/:checkinsId/save`,
  submit: `${base}/:checkinsId/submit`,
  history: `${base}/history`,
  reviews: `${base}/reviews/:threadGroupId`,
  summary: `${base}/reviewSummary/:threadGroupId`,
  reviewInfo: `${base}/reviewInfo/:threadId`,
  review: `${base}/review`,
  published: `${base}/published/:checkinsId`,
  attachment: `${base}/attachment/:id`,
} as const;
