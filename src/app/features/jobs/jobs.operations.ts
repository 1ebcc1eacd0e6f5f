import type { NoFields } from '@core/clients/profileinfo.operations';
import type { LearningSkill, ToDoCard } from '@core/records/career';
import type { Something } from '@core/server/path';
import type { ApplicationState, JobApplication, JobAssessment, JobCandidate, JobDetails, JobStatus } from '@core/records/jobs';

export interface JobOperations {
  getJobDeatails: [{ jobId: string }, JobDetails | ''];
  getAJobDeatailsForComponent: [{ job_id: string }, JobDetails | ''];
  getAJobAndUserDeatails: [{ jobId: string }, JobDetails & { allUsersData?: JobCandidate[] }];
  getAssessmentsList: [NoFields, JobAssessment[]];
  getRoleBasedCourses: [{ jobTitle: string }, LearningSkill[]];
  getSkillBasedCourses: [{ skills: { skillName: string }[] }, LearningSkill[]];
}

/** Has a path of its own, which says that it removes something. */
export interface JobRemovals {
  deleteDraftJob: [{ jobId: string }, unknown];
}

export interface JobChanges {
  saveJob: [{ jobId: string }, unknown];
  applyToJob: [{ jobId: string; application: JobApplication }, unknown];
  applyOutsideJob: [OutsideApplication, unknown];
  updateApplicationStatus: [{ jobId: string; userID: string; profileStatus: ApplicationState }, unknown];
  sendEmail: [{ body: string; from: string; id: string; subject: string; bcc: string[] }, unknown];
  createToDoThread: [ToDoCard, unknown];
}

/** They carry a whole job. Only an answer says that it was stored. */
export interface JobWrites {
  /** Gives the jobs as they were stored, which is one. */
  postingJob: [JobBody, StoredJob[]];
  inviteOrApplyUsers: [{ jobId: string; jobDetails: JobDetails }, Something];
}

export interface ParserOperations {
  getJDParser: [{ JobOrderFormat: 'TEXT'; JobDescription: string }, ParsedJob];
}

/** Their bodies are told whole, as are those of the next. */
export interface ApplicantOperations {
  /** A list, or the JSON text of one. */
  checkIfPreferenceInUse: [Rank, { jobTitle: string }[] | string];
  getMyPostedJobsSourceTypes: [{ tenantUniqueKey: string }, { result: string[] }];
}

export interface ApplicantChanges {
  withdrawConfirmation: [{ jobId: string; userID: string; status: 'withdrawn' }, { status: string; jobDetails: JobDetails }];
  setjobpreferences: [Rank, unknown];
  updateJobPreference: [Rank & { changeupto: number }, unknown];
}

export interface Rank {
  tenantUniqueKey: string;
  userID: string;
  preferences: number;
  jobId: string;
}

/** A job as it is sent. With an `ID` it changes the one that is there. */
export type JobBody = Omit<JobDetails, '_id'> & { ID?: string; jobDescription: ''; applicants: 0 };

export type StoredJob = Pick<JobDetails, '_id' | 'jobTitle'> & { ID?: string };

/** Notes that somebody went to apply on a portal. */
interface OutsideApplication {
  empUserID: string;
  recommendedJobStatus: 'Applied';
  createdOn: string;
  updatedOn: string;
  emailId: string;
  jobID: string;
  isExternalJob: true;
}

/** A document or the address of a web page, with all that the parser wants to find beside it. */
export type JdParseRequest = { JobDescription: string; JobOrderID: ''; Payload: Record<string, never> } & (
  | { JobOrderFormat: 'FILE'; JobOrderBase64Format: string; JobOrderFileName: string }
  | {
      JobOrderFormat: 'JOBURL';
      JobOrderBase64Format: '';
      JobOrderFileName: '';
      jobURL: string;
      JobDescriptionJson: Record<string, never>;
    }
);

/** What could be read out of a job description. */
export interface ParsedJob {
  job_titles?: string;
  jobDescription?: string;
  location?: string | { city: string }[];
  requiredSkills?: { skillName: string }[];
  expectedSkills?: { skill: string }[];
}

export interface JobStatusChange {
  postedJob: boolean;
  status: JobStatus;
}

export const jobStatusChanges = {
  postJob: { postedJob: true, status: 'Active' },
  deleteJob: { postedJob: false, status: 'Archived' },
  deactivateJob: { postedJob: false, status: 'InActive' },
} satisfies Record<string, JobStatusChange>;

export type StatusAction = keyof typeof jobStatusChanges;
