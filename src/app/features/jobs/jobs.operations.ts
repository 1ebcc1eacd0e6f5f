import type { Nothing } from '@core/clients/profileinfo.operations';
import type { LearningSkill, ToDoCard } from '@core/records/career';
import type { JobDetails, JobStatus } from '@core/records/jobs';

export interface JobOperations {
  getJobDeatails: [{ jobId: string }, JobDetails];
  getAJobDeatailsForComponent: [{ job_id: string }, JobDetails | ''];
  getAJobAndUserDeatails: [{ jobId: string }, JobDetails & { allUsersData: unknown[] }];
  postingJob: [Partial<JobDetails> & { ID?: string }, JobDetails[]];
  deleteDraftJob: [{ jobId: string }, unknown];
  inviteOrApplyUsers: [{ jobId: string; jobDetails: JobDetails }, unknown];
  withdrawConfirmation: [{ jobId: string; status: 'withdrawn' }, { status: string; jobDetails: JobDetails }];
  setjobpreferences: [{ jobId: string; preferences: number }, unknown];
  checkIfPreferenceInUse: [{ jobId: string; preferences: number }, { jobTitle: string }[]];
  getMyPostedJobsSourceTypes: [Nothing, { result: string[] }];
  getJDParser: [{ JobOrderFormat: 'TEXT'; JobDescription: string }, ParsedJob];
  sendEmail: [{ body: string; subject?: string; bcc?: string[] }, unknown];
  createToDoThread: [ToDoCard, unknown];
  getAssessmentsList: [Nothing, { name: string; slug: string; duration: number }[]];
  getRoleBasedCourses: [{ jobTitle: string }, LearningSkill[]];
  getSkillBasedCourses: [{ skills: unknown[] }, LearningSkill[]];
}

/** What could be read out of a job description. */
export interface ParsedJob {
  job_titles?: string[];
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
