import { inject, Injectable } from '@angular/core';
import { careerOperations, ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { DataAccess } from '@core/server/data-access';
import { unlessWords } from '@core/server/failure';
import { downloadProfilePath, type ResumeOperations, type UploadOperations } from './resume.operations';

/** What the career profile wants of the career service, besides the record itself. */
@Injectable({ providedIn: 'root' })
export class ResumeProvider {
  private readonly dataAccess = inject(DataAccess);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);

  readonly ask = careerOperations<ResumeOperations>('postToRead');
  readonly send = careerOperations<UploadOperations>('post', unlessWords);

  async downloadProfile(employeeKey?: string) {
    const { userID, tenantUniqueKey } = await this.profileinfoProvider.user();
    return this.dataAccess.postBlob(downloadProfilePath, { userID: employeeKey || userID, tenantUniqueKey });
  }
}
