import type { Person } from '@core/records/people';
import type { ReviewSubordinate } from '../review.records';
import type { Review } from './review.rules';

/** How a reviewer's or verifier's page is opened. A card of the hub knows of no queue. */
export interface QueueParams {
  emp?: Person & { threadId?: number | string; scorecardName?: string };
  /** Where `emp` has none. */
  threadId?: number | string;
  threadGroupType?: string;
  groupThId?: number;
  subordinateInfo?: ReviewSubordinate[];
}

export const threadOf = ({ emp, threadId }: QueueParams) => emp?.threadId ?? threadId ?? '';

/** The to-do that a decision finishes: the one that waited for nobody else. */
export const doneWith = ({ groupThId, threadGroupType: type, subordinateInfo }: QueueParams) =>
  groupThId && (subordinateInfo?.length ?? 0) < 2 ? { type, threadGroupId: groupThId } : undefined;

export const countsOf = (subordinateInfo: ReviewSubordinate[]) => ({
  subordinateInfo,
  empUpdatedCount: subordinateInfo.filter(({ valueUpdated }) => valueUpdated).length,
  totalEmp: subordinateInfo.length,
});

/** What the page of the program is told. It calls `keepTyped` before it sends the queue on, with this review in it. */
export const programOf = (
  { emp, groupThId, threadGroupType, subordinateInfo = [] }: QueueParams,
  review: Review,
  keepTyped: () => Promise<void>,
) => ({
  ...{ scorecardName: emp?.scorecardName, groupThId, threadGroupType },
  ...{ reviewLabel: review.reviewLabel, programKpiType: review.programKpiType },
  ...countsOf(subordinateInfo),
  keepTyped,
});
