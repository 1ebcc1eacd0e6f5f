import type { Nothing } from '@core/clients/profileinfo.operations';
import type { LearningSkill, ToDoCard } from '@core/records/career';
import type { ApplicationState, JobApplication, JobAssessment, JobCandidate, JobDetails, JobStatus } from '@core/records/jobs';

export interface JobOperations {
  getJobDeatails: [{ jobId: string }, JobDetails | ''];
  getAJobDeatailsForComponent: [{ job_id: string }, JobDetails | ''];
  getAJobAndUserDeatails: [{ jobId: string }, JobDetails & { allUsersData?: JobCandidate[] }];
  postingJob: [JobBody, (JobDetails & { ID?: string })[]];
  deleteDraftJob: [{ jobId: string }, unknown];
  inviteOrApplyUsers: [{ jobId: string; jobDetails: JobDetails }, unknown];
  saveJob: [{ jobId: string }, unknown];
  applyToJob: [{ jobId: string; application: JobApplication }, unknown];
  applyOutsideJob: [OutsideApplication, unknown];
  updateApplicationStatus: [{ jobId: string; userID: string; profileStatus: ApplicationState }, unknown];
  getJDParser: [{ JobOrderFormat: 'TEXT'; JobDescription: string }, ParsedJob];
  sendEmail: [{ body: string; from: string; id: string; subject: string; bcc: string[] }, unknown];
  createToDoThread: [ToDoCard, unknown];
  getAssessmentsList: [Nothing, JobAssessment[]];
  getRoleBasedCourses: [{ jobTitle: string }, LearningSkill[]];
  getSkillBasedCourses: [{ skills: { skillName: string }[] }, LearningSkill[]];
}

/** Their bodies are told whole. */
export interface ApplicantOperations {
  withdrawConfirmation: [{ jobId: string; userID: string; status: 'withdrawn' }, { status: string; jobDetails: JobDetails }];
  setjobpreferences: [Rank, unknown];
  /** A list, or the JSON text of one. */
  checkIfPreferenceInUse: [Rank, { jobTitle: string }[] | string];
  updateJobPreference: [Rank & { changeupto: number }, unknown];
  getMyPostedJobsSourceTypes: [{ tenantUniqueKey: string }, { result: string[] }];
}

export interface Rank {
  tenantUniqueKey: string;
  userID: string;
  preferences: number;
  jobId: string;
}

/** A job as it is sent. With an `ID` it changes the one that is there. */
export type JobBody = Omit<JobDetails, '_id'> & { ID?: string; jobDescription: ''; applicants: 0 };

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

/** What could be read out of a job description. */
export interface ParsedJob {
  job_titles?: string;
  jobDescription?: string;
  location?: string | { city: string }[];
  requiredSkills?: { skillName: string }[];
  expectedSkills?: { skill: string }[];
}

export const jobStatusChanges = {
  postJob: { postedJob: true, status: 'Active' },
  deleteJob: { postedJob: false, status: 'Archived' },
  deactivateJob: { postedJob: false, status: 'InActive' },
} satisfies Record<string, { postedJob: boolean; status: JobStatus }>;

export type StatusAction = keyof typeof jobStatusChanges;
