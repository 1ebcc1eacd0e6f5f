import { path } from '@core/server/path';
import type { Json, pageSection } from '../data/section.records';
import type { ContestEntry, DateLevel, RewardRule, TeamRow } from './contest.records';
import type { trendPreview } from './trend.rules';

export const contestPaths = {
  contest: path<{ data?: Record<string, ContestEntry> } | null, { contestId?: number; date: string }>(
    '/v1/mobileApp/bi/contest/',
  ),
  rules: path<RewardRule[] | null>('/v1/mobileApp/bi/contest/rules/:contestId'),
  team: path<{ content?: TeamRow[]; totalPages?: number } | null>('/v1/mobileApp/bi/contest/reportingUsers/:contestId'),
  teamReport: path<Blob>('/v1/mobileApp/bi/contest/contestTeamReport/:contestId'),
  dateDimension: path<{ data?: DateLevel[] } | null>('/v1/mobileApp/bi/dimension/date/:measureId'),
  /** Some servers send the section as text. */
  preview: path<Json<pageSection> | null, ReturnType<typeof trendPreview>>('/v1/mobileApp/thumbnail/preview'),
};
