import type { CountedPage } from '../lists/page';
import type { Attachment } from '../records/attachment';
import type { LearningSkill, RoleTitle, SkillToLearn, StoredFile } from '../records/career';
import type { JobPage, JobSearch } from '../records/jobs';
import { path } from '../server/path';
import type { Colleague } from './profileinfo.operations';
import type { Identity } from './profileinfo.rules';

type NewFile = Pick<Attachment, 'docName' | 'docType' | 'document'> & { docId: 0 };

/** The career service. The last two belong to the ordinary server. */
export const careerPaths = {
  operation: '/career/api/v1/op/:operation',
  recommendedRoles: path<{ recommendedTitles: RoleTitle[] } | null, Pick<Identity, 'tenantName' | 'tenantType'>>(
    '/career/api/v1/futureRoleWF/getFutureRoleTenantType/:userKey/8',
  ),
  learningRecommendations: path<LearningSkill[] | null, Partial<Identity> & { recommendations: string[] }>(
    '/career/api/v1/learningRecommendations/getCoursesDetailsTenantType/:userKey',
  ),
  saveCourse: path<unknown, Partial<Identity> & { courseDetails: SkillToLearn }>('/career/api/v1/myLearnings/saveCourse'),
  jobs: path<JobPage | null, JobSearch>('/career/api/v1/jobs/getJobsForUser'),
  myPostedJobs: path<JobPage | null, JobSearch>('/career/api/v1/postedJobs/getMyPostedJobs'),
  directory: path<CountedPage<Colleague> | null, { nameOrCodeOrEmail: string; page: number; pageSize: number }>(
    '/v1/webAdmin/employee',
  ),
  saveFiles: path<{ data?: StoredFile[] } | null, NewFile[]>('/v1/hub/saveFiles'),
} as const;
