import type { JobPage, JobSearch } from '@core/records/jobs';
import { path } from '@core/server/path';

export const jobPaths = {
  allPostedJobs: path<JobPage | null, JobSearch>('/career/api/v1/postedJobs/getAllPostedJobs'),
  jobStatus: '/career/api/v1/postedJobs/updateJobStatus',
  jobParser: '/career/api/v1/postedJobs/getJDLinkParser',
  /** For the hub's cards, which ask without the feature's provider. */
  job: '/career/api/v1/op/getAJobDeatailsForComponent',
} as const;
