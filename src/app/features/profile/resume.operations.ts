import type { NoFields } from '@core/clients/profileinfo.operations';
import type { CareerProfile } from '@core/records/career';
import { path } from '@core/server/path';

export interface ProfileStrength {
  totalPercentage: number | string;
  missingSections: string[];
}

export interface ResumeOperations {
  getProfileStrength: [NoFields, ProfileStrength];
  /** It may come as the text of that list. */
  getAllPositions: [NoFields, { role: string }[] | string];
  getSuggestedUniversities: [{ searchText: string }, string[]];
}

/** Their answer says that it was done. */
export interface UploadOperations {
  /** The service reads the document, in Base64, into the profile. */
  uploadResume: [{ fileName: string; document: string }, CareerProfile];
}

/** Takes `userID` and `tenantUniqueKey`, and answers with the resume as a document. */
export const downloadProfilePath = path<Blob, { userID: string; tenantUniqueKey: string }>('/career/api/v1/op/downloadProfile');

export const resumeTypes = ['pdf', 'doc', 'docx', 'txt'];
