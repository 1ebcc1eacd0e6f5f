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
  salary?: Range & { currency: string };
  yearsOfExperience?: Range;
  emailIds?: string[];
  emailId?: string;
  selectedOwners?: (Person & { employeeUniqueKey?: string })[];
  skills?: { skillName: string }[];
  /** What the one who asks still lacks. */
  expectedSkills?: NamedSkill[];
  assessments?: JobAssessment[];
  assessmentMandatory?: string;
  status: JobStatus;
  postedJob: boolean;
  postedOn: string;
  closedOn?: string;
  sourceType?: string;
  externalJobUrl?: string;
  usersApplied?: JobApplication[];
  invitedUsers?: string[];
  /** Each employee's own ranking; 0 is none. */
  userPreferences?: { userID: string; jobpreferences: number }[];
}

/** The service writes a skill in one of three ways. */
export type NamedSkill = string | { skillName?: string; skill?: string } | null;

/** An end that was left open is an empty text. */
interface Range {
  min: number | '';
  max: number | '';
}

export interface JobAssessment {
  name: string;
  slug: string;
  duration: number;
  /** Marks of the picker: the name as it lists it, and its tick. */
  val?: string;
  isChecked?: boolean;
}

/** Somebody who is considered for a job. */
export interface JobCandidate {
  userID: string;
  emailId?: string;
  tenantUniqueKey?: string;
  firstName: string;
  lastName?: string;
  fullName?: string;
  imageUrl?: string | null;
  currentRole?: string;
  /** From 0 to 1. */
  jobMatchPercentage?: number;
  /** Has this job among their aspired roles. */
  isAspired?: boolean;
  skills?: { text: string }[];
}

export type ApplicationState = '' | 'underReview' | 'select' | 'reject' | 'withdrawn';

export interface JobApplication extends JobCandidate {
  profileStatus: ApplicationState;
  /** The rank that the applicant has given the job. */
  userPreferences?: number;
  /** The cover letter, as markup. */
  consentText?: string;
  acceptCitizenship?: boolean;
  resumeAttached?: StoredFile[];
}

/** What a page of jobs is asked for with. */
export interface JobSearch {
  userID: string;
  tenantUniqueKey: string;
  status: string;
  /** From 1. */
  pageIndex: number;
  limit: number;
  /** Job types. */
  restrictions: string[];
  sourceType: string[];
  searchText: string;
  sortBy: string;
  sortOrder: 'ascending' | 'descending';
}

export interface JobPage {
  docs: JobDetails[];
  hasNextPage: boolean;
  totalDocs: number;
}
