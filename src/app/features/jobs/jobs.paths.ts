export const jobPaths = {
  allPostedJobs: '/career/api/v1/postedJobs/getAllPostedJobs',
  jobStatus: '/career/api/v1/postedJobs/updateJobStatus',
  jobParser: '/career/api/v1/postedJobs/getJDLinkParser',
} as const;
