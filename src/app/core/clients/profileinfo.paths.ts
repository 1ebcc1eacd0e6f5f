/** The career service. The last two belong to the ordinary server. */
export const careerPaths = {
  operation: '/career/api/v1/op/:operation',
  recommendedRoles: '/career/api/v1/futureRoleWF/getFutureRoleTenantType/:userKey/8',
  learningRecommendations: '/career/api/v1/learningRecommendations/getCoursesDetailsTenantType/:userKey',
  saveCourse: '/career/api/v1/myLearnings/saveCourse',
  jobs: '/career/api/v1/jobs/getJobsForUser',
  myPostedJobs: '/career/api/v1/postedJobs/getMyPostedJobs',
  directory: '/v1/webAdmin/employee',
  saveFiles: '/v1/hub/saveFiles',
} as const;
