import type { Identity } from '@core/clients/profileinfo.rules';
import type { JobDetails, JobPage, JobSearch } from '@core/records/jobs';
import { path } from '@core/server/path';
import type { JdParseRequest, JobStatusChange, ParsedJob } from './jobs.operations';

export const jobPaths = {
  allPostedJobs: path<JobPage | null, JobSearch>('/career/api/v1/postedJobs/getAllPostedJobs'),
  jobStatus: path<unknown, JobStatusChange & { ID: string }>('/career/api/v1/postedJobs/updateJobStatus'),
  deleteDraftJob: path<unknown, Identity & { jobId: string }>('/career/api/v1/op/deleteDraftJob', 'removal'),
  jobParser: path<ParsedJob, JdParseRequest>('/career/api/v1/postedJobs/getJDLinkParser'),
  /** For the hub's cards, which ask without the feature's provider. */
  job: path<JobDetails | null, { job_id: string }>('/career/api/v1/op/getAJobDeatailsForComponent'),
} as const;
