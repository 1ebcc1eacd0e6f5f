import { path, type Something } from '@core/server/path';
import type { InsightSnapshot, PollResponse } from './insight.records';

export const insightPaths = {
  widget: path<InsightSnapshot | null>('/v1/mobileApp/widget/:snapshotId'),
  insight: path<InsightSnapshot | null>('/v1/mobileApp/insight/:threadId/:snapshotId'),
  insightWithPoll: path<InsightSnapshot | null>('/v1/mobileApp/insight/:threadId/:snapshotId/:invitationId'),
  poll: path<Something, PollResponse>('/v1/mobileApp/insight/submitPollResponse', 'answer'),
};
