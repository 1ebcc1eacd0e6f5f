/** The career service. The last one belongs to the ordinary server. */
export const careerPaths = {
  operation: '/career/api/v1/op/:operation',
  downloadProfile: '/career/api/v1/op/downloadProfile',
  recommendedRoles: '/career/api/v1/futureRoleWF/getFutureRoleTenantType/:userKey/8',
  learnings: '/career/api/v1/myLearnings/getCoursesDetailsTenantType/:userKey',
  learningRecommendations: '/career/api/v1/learningRecommendations/getCoursesDetailsTenantType/:userKey',
  saveCourse: '/career/api/v1/myLearnings/saveCourse',
  jobs: '/career/api/v1/jobs/getJobsForUser',
  myPostedJobs: '/career/api/v1/postedJobs/getMyPostedJobs',
  allPostedJobs: '/career/api/v1/postedJobs/getAllPostedJobs',
  jobStatus: '/career/api/v1/postedJobs/updateJobStatus',
  jobParser: '/career/api/v1/postedJobs/getJDLinkParser',
  skillApproval: '/career/api/v1/approvals/sendUserRequestSkillBySkill/:userKey',
  directory: '/v1/webAdmin/employee',
} as const;
