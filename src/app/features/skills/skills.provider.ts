import { inject, Injectable } from '@angular/core';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { sameName } from '@core/career/career.rules';
import { sectionOf } from '@core/career/sections';
import { careerOperations, exactOperations, ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import type { Teammate } from '@core/clients/profileinfo.operations';
import type { CareerProfile, CareerSkill } from '@core/records/career';
import { DataAccess } from '@core/server/data-access';
import { unlessArrived, unlessEmpty, unlessWords } from '@core/server/failure';
import { Session } from '@core/server/session';
import { isSame } from '@core/values/likeness';
import {
  type ApprovalOperations,
  type ApprovalTab,
  type SentSkills,
  type SkillApprovalRequest,
  type SkillOperations,
  type SkillWrites,
  skillPaths,
} from './skills.operations';
import { canBeSent } from './skills.rules';

export type Verdict = 'approveAllSkills' | 'sendBackAllSkills' | 'managerSubmitSkills';

@Injectable({ providedIn: 'root' })
export class SkillsProvider {
  private readonly dataAccess = inject(DataAccess);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly session = inject(Session);
  private readonly store = inject(CareerProfileStore);

  readonly ask = careerOperations<SkillOperations>('postToRead');
  readonly change = careerOperations<SkillWrites>('post');
  private readonly send = exactOperations<ApprovalOperations>('post');

  /** Gives all the user's skills as they are afterwards. */
  async submitForApproval(skills: CareerSkill[]): Promise<CareerSkill[]> {
    const answer = this.send('submitForApproval', await this.approvalBody(skills));
    return this.sentSkillsIn(await answer.catch(this.unlessSent(skills)));
  }

  /** Sends those whose level has changed, also when the answer does not bring them, and gives all the skills as they are then. */
  async sendUserRequestSkillBySkill(skills: CareerSkill[]): Promise<CareerSkill[] | undefined> {
    const body = await this.approvalBody(skills);
    const answer = await this.dataAccess.post(skillPaths.resend, body, { userKey: body.userID }).catch(this.unlessSent(skills));
    this.store.touch();
    return skillsIn(answer);
  }

  /** Gives nothing, or 0, when it was not closed. */
  async deleteInfoCardByThreadId(id: number) {
    return this.dataAccess.post(skillPaths.deleteInfoCardByThreadId, { ...(await this.profileinfoProvider.user()), id });
  }

  /** The user's team, and what its members have sent. A list that did not come is missing, and the other one stands. */
  async getApprovals() {
    const team = (await this.profileinfoProvider.ask('getMyTeam', {})) || [];
    const [Pending, Approved] = await Promise.all(
      (['Pending', 'Approved'] as const).map(tab => this.requestsOf(team, tab).catch(() => undefined)),
    );
    return { team, Pending, Approved };
  }

  /** Those of one employee that wait by now. */
  async getWaiting({ userID }: SkillApprovalRequest, team: Teammate[]): Promise<CareerSkill[]> {
    const request = (await this.requestsOf(team, 'Pending')).find(one => isSame(one.userID, userID));
    return sectionOf(request, 'skills');
  }

  /** Gives the skills that the answer holds, if it holds any: the decisions are stored all the same. */
  async decide(verdict: Verdict, request: SkillApprovalRequest, skillsList: CareerSkill[]): Promise<CareerSkill[] | undefined> {
    const { userID, tenantName, tenantType, employeeCode, tenantUniqueKey } = request;
    const owner = { userID, tenantName, tenantType, employeeCode, tenantUniqueKey };
    return skillsIn(await this.send(verdict, { ...owner, tabName: 'Pending', skillsList }));
  }

  private async requestsOf(team: Teammate[], tabName: ApprovalTab): Promise<SkillApprovalRequest[]> {
    const members = team.filter(({ employeeId }) => employeeId);
    const requests = await this.ask('getManagerReviews', {
      tabName,
      userIDsList: members.map(({ employeeId }) => employeeId!),
      employeeCodeList: members.map(({ employeeCode }) => employeeCode),
      employeeUniqueKeyList: members.map(({ employeeUniqueKey }) => employeeUniqueKey),
    });
    return (requests || []).filter(request => sectionOf(request, 'skills').length);
  }

  private async approvalBody(skills: CareerSkill[]): Promise<SentSkills> {
    const { employeeUniqueKey: userID, tenantName, tenantType, employeeCode, primarySupervisor } = await this.session.user();
    const skillsList = skills.map(({ text }) => ({ text }));
    return { userID, tenantName, tenantType, tabName: 'Pending', employeeCode, skillsList, primarySupervisor };
  }

  /** What is sent waits for the supervisor, who would else never hear of it. Gives the skills in place of a lost answer. */
  private unlessSent(sent: CareerSkill[]) {
    return async (failure: unknown): Promise<CareerProfile> => {
      let skills: CareerSkill[] = [];
      const areThere = async () => {
        skills = await this.store.read('skills');
        return sent.every(({ text }) => skills.some(one => sameName(one.text, text) && !canBeSent(one)));
      };
      await unlessArrived(areThere)(failure);
      return { professionalQualification: { skills } };
    };
  }

  private sentSkillsIn(answer: CareerProfile): CareerSkill[] {
    unlessEmpty(answer?.professionalQualification?.skills);
    this.store.touch();
    return sectionOf(answer, 'skills');
  }
}

/** An answer may confirm and bring no list, which is not the same as an empty one. */
const skillsIn = (answer: CareerProfile | '' | null) =>
  answer && unlessWords(answer).professionalQualification?.skills ? sectionOf(answer, 'skills') : undefined;
