export const insightPaths = {
  widget: '/v1/mobileApp/widget/:snapshotId',
  insight: '/v1/mobileApp/insight/:threadId/:snapshotId',
  insightWithPoll: '/v1/mobileApp/insight/:threadId/:snapshotId/:invitationId',
  poll: '/v1/mobileApp/insight/submitPollResponse',
} as const;
