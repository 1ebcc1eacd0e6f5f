import type { StoredFile } from './career';
import type { Person } from './people';

export type JobStatus = 'Saved' | 'Active' | 'InActive' | 'Archived';

/** A job offered inside the company or taken over from a portal. Field names as the service spells them. */
export interface JobDetails {
  _id: string;
  /** `employeeUniqueKey` of whoever made it. */
  userID: string;
  tenantUniqueKey: string;
  tenantName: string;
  jobTitle: string;
  companyName: string;
  companyURL?: string;
  location: string;
  /** May hold markup. */
  JobDescription: string;
  jobType: string;
  featured?: boolean;
  salary?: { min: number; max: number; currency: string };
  yearsOfExperience?: { min: number; max: number };
  emailIds?: string[];
  emailId?: string;
  selectedOwners?: Person[];
  skills: { skillName: string }[];
  /** What the one who asks still lacks. */
  expectedSkills?: { skillName: string }[];
  assessments?: { name: string; slug: string; duration: number }[];
  assessmentMandatory?: string;
  status: JobStatus;
  postedJob: boolean;
  postedOn: string;
  closedOn?: string;
  sourceType?: string;
  externalJobUrl?: string;
  usersApplied: JobApplication[];
  invitedUsers: string[];
  /** Each employee's own ranking; 0 is none. */
  userPreferences: { userID: string; jobpreferences: number }[];
}

export interface JobApplication {
  userID: string;
  emailId: string;
  firstName: string;
  lastName: string;
  fullName?: string;
  imageUrl?: string | null;
  currentRole?: string;
  profileStatus: '' | 'underReview' | 'select' | 'reject' | 'withdrawn';
  /** From 0 to 1. */
  jobMatchPercentage?: number;
  consentText?: string;
  resumeAttached?: StoredFile[];
}

export interface JobPage {
  docs: JobDetails[];
  hasNextPage: boolean;
  totalDocs: number;
}
