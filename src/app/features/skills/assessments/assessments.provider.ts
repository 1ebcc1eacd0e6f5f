import { inject, Injectable } from '@angular/core';
import { careerOperations, exactOperations, ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import type { BehaviouralAssessment, TechnicalAssessment } from '@core/records/career';
import { unlessEmpty } from '@core/server/failure';
import { Session } from '@core/server/session';
import { Downloads } from '@ui/files/downloads';
import type { AssessmentOperations, AssessmentWrites, InvitationOperations } from '../skills.operations';

@Injectable({ providedIn: 'root' })
export class AssessmentsProvider {
  private readonly downloads = inject(Downloads);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly session = inject(Session);
  private readonly ask = careerOperations<AssessmentOperations>('postToRead');
  private readonly write = careerOperations<AssessmentWrites>('post');
  private readonly invite = exactOperations<InvitationOperations>('post');

  async getAsesments(): Promise<TechnicalAssessment[]> {
    return (await this.profileinfoProvider.ask('getAsesments', {}))?.assessments ?? [];
  }

  async getAssessmentsBehavioral(): Promise<BehaviouralAssessment[]> {
    return (await this.profileinfoProvider.ask('getAssessmentsBehavioral', {})) || [];
  }

  async getAssesmentHash() {
    const answer = await this.ask('getAssesmentHash', {});
    return { hash: unlessEmpty(answer?.user_hash), apikey: answer.api };
  }

  async getAssesmentInvite(slug: string, reInvitation?: true) {
    const { email: emailID, tenantId } = await this.session.user();
    const systemDate = new Date().toISOString();
    await this.write('getAssesmentInvite', { slug, emailID, tenantId, systemDate, reInvitation });
  }

  /** The mail goes out anyway. Only some answers bring the activation code, too. */
  async getAssessmentsBehavioralSave({ public_access_url, name: title }: BehaviouralAssessment) {
    const { displayName: name, email, tenantUniqueKey, tenantType } = await this.session.user();
    const answer = await this.invite('getAssessmentsBehavioralSave', {
      public_access_url,
      payload: { competencies: [], candidates: [{ name, email }] },
      emailID: email,
      tenantUniqueKey,
      title,
      tenantType,
      assessmentID: public_access_url.split('/').at(-1)!,
    });
    const { activation_code: code, assessment_status: status } = answer?.res_msg?.[0]?.assessment?.[0] ?? {};
    return code ? { code, status } : undefined;
  }

  openPDF(address: string) {
    return this.downloads.open({ docName: 'title', docType: 'pdf' }, () => this.profileinfoProvider.fileAt(address));
  }
}
