import type { Nothing } from '@core/clients/profileinfo.operations';

export interface ResumeOperations {
  getProfileStrength: [Nothing, { totalPercentage: number; missingSections: string[] }];
}

/** Takes `userID` and `tenantUniqueKey`, and answers with the resume as a document. */
export const downloadProfilePath = '/career/api/v1/op/downloadProfile';
