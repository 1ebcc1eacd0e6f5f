import type { JobQuery } from '@core/clients/profileinfo.rules';
import { jobTypes } from '../jobs.rules';

export type JobSegment = 'my_jobs' | 'my_posted_jobs' | 'all_posted_jobs';

const tab = (value: string, label: string, empty: string) => ({ value, label, empty });

/** In the order in which a user's rights choose among them. The first tab of each is where it opens. */
export const segments = [
  {
    value: 'my_jobs' as JobSegment,
    label: 'myJobs',
    operation: 'JOBS_APPLY',
    tabs: [
      tab('Recommended', 'recommendedJobs', 'No recommended jobs available'),
      tab('Featured', 'featured', 'No featured jobs available'),
      tab('All', 'all', 'No jobs are available'),
      tab('Applied', 'appliedJobs', 'No applied jobs available'),
      tab('Saved', 'savedJobs', 'No saved jobs available'),
    ],
  },
  {
    value: 'my_posted_jobs' as JobSegment,
    label: 'MyPostedJobs',
    operation: 'JOBS_POST',
    tabs: [
      tab('Active', 'Active', 'No Active Jobs available'),
      tab('InActive', 'deactivatedJobs', 'No deactivated jobs available'),
      tab('Saved', 'savedJobs', 'No saved jobs available'),
    ],
  },
  {
    value: 'all_posted_jobs' as JobSegment,
    label: 'AllPostedJobs',
    operation: 'JOBS_MATCH',
    tabs: [tab('All', 'all', 'No Posted Jobs')],
  },
];

export const tabsOf = (segment: JobSegment) => segments.find(({ value }) => value === segment)!.tabs;

export const entrySegment = (set: string | undefined, can: (operation: string) => boolean): JobSegment =>
  set ? 'all_posted_jobs' : (segments.find(({ operation }) => can(operation))?.value ?? 'my_jobs');

/** What the list is narrowed to. The order is not part of it: that outlasts it. */
export interface Selection {
  segment: JobSegment;
  status: string;
  searchText: string;
  /** Job types. */
  restrictions: string[];
  sourceType: string[];
}

export const wholeSegment = (segment: JobSegment): Selection => ({
  segment,
  status: tabsOf(segment)[0].value,
  searchText: '',
  restrictions: [],
  sourceType: [],
});

export function orderOf(sortVal: string): Pick<JobQuery, 'sortBy' | 'sortOrder'> {
  const [sortBy, sortOrder] = sortVal.split('_');
  return { sortBy, sortOrder: sortOrder as JobQuery['sortOrder'] };
}

export interface FilterOption {
  val: string;
  isChecked: boolean;
  type: 'jobType' | 'sourceType';
  value?: string;
}

export function filterOptions(sources: string[], { restrictions, sourceType }: Selection): FilterOption[] {
  const offered = [...new Set(sources)].filter(source => source && source.toLowerCase() !== 'others');
  return [
    ...jobTypes.map((val): FilterOption => ({ val, isChecked: restrictions.includes(val), type: 'jobType' })),
    ...offered.map((val): FilterOption => ({ val, isChecked: sourceType.includes(val), type: 'sourceType', value: val })),
  ];
}

export function appliedFilters(options: FilterOption[]): Pick<Selection, 'restrictions' | 'sourceType'> {
  const ticked = (wanted: FilterOption['type']) =>
    options.filter(({ type, isChecked }) => type === wanted && isChecked).map(({ val, value }) => value ?? val);
  return { restrictions: ticked('jobType'), sourceType: ticked('sourceType') };
}

export const lastRank = 10;

/** 0 is no preference. */
export const ranks = Array.from({ length: lastRank + 1 }, (_, rank) => rank);
