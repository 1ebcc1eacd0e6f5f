import type { Segment } from '@ui/page/segment-bar';
import type { TaskConfig, TaskSummary, TaskTab } from '../task.records';
import { figureOf } from '../task.rules';

const segments: Segment<TaskTab>[] = [
  { value: 'to_me', label: 'taskAssignedToMe' },
  { value: 'by_me', label: 'taskAssignedByMe' },
  { value: 'approvalTask', label: 'taskApprovals' },
];

export const segmentsFor = (config?: TaskConfig) =>
  segments.filter(({ value }) => value !== 'approvalTask' || config?.enableApprovalTaskTab);

export function figuresOf(tab: TaskTab, summary?: TaskSummary) {
  const rating = { label: 'rating', value: figureOf(summary?.starRating) || null };
  return tab === 'approvalTask' ? [rating, { label: 'nonApprovedTask', value: summary?.nonApprovedTaskCount }] : [rating];
}
