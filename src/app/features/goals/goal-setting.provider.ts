import { inject, Injectable } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { allKpis, kpiIn } from '@core/records/kpis';
import type { CompetencyCategory, Kpi, Scorecard } from '@core/records/scorecard';
import { changeStored } from '@core/records/stored-record';
import { DataAccess } from '@core/server/data-access';
import { unlessArrived, unlessEmpty } from '@core/server/failure';
import { goalSettingPaths as paths } from './goal-setting.paths';
import {
  type CascadeAction,
  type GroupKpiBody,
  type KpiActual,
  type KpiBody,
  type KpiSkeleton,
  notChosen,
  type PushKpiBody,
} from './goal.records';

export type ApprovalAction = 'approveAll' | 'sendBackAll' | 'decline';

/** A goal sheet, and the task of the one who decides on it. */
export interface SheetTask {
  scorecardId: number;
  threadId: number;
}

/** One period of a goal sheet, in which actuals are entered. */
export interface ScorecardPeriod {
  strategyId: number;
  scorecardId: number;
  periodId: number | string;
}

/**
 * Scorecards and their KPIs. Everything here feeds a form or a decision, so nothing comes from a stored copy. A refusal
 * is a failure, except where the answer is a verdict.
 */
@Injectable({ providedIn: 'root' })
export class GoalSettingProvider {
  private readonly dataAccess = inject(DataAccess);

  // The own scorecard

  getScorecard(threadGroupId: number, isPush = false) {
    return this.dataAccess.noOfflineGet(paths.scorecardOfTask, { threadGroupId, isPush });
  }

  getScorecardWithScorecardId(scorecardId: number) {
    return this.dataAccess.getRecord(paths.scorecard, { scorecardId });
  }

  checkBeforeSubmit(scorecardId: number) {
    return this.dataAccess.noOfflineGet(paths.checkBeforeSubmit, { scorecardId });
  }

  submitScorecard(scorecardId: number) {
    return this.dataAccess.post(paths.submit, {}, { scorecardId });
  }

  getScorecardMetric(scorecardId: number) {
    return this.dataAccess.noOfflineGet(paths.metric, { scorecardId });
  }

  /** Oldest first. */
  getScorecardHistory(scorecardId: number) {
    return this.dataAccess.noOfflineGet(paths.history, { scorecardId });
  }

  // KPIs

  getKpiInfo(kpiId: number) {
    return this.dataAccess.noOfflineGet(paths.kpiInfo, { kpiId });
  }

  getKpiSkeleton(scorecardId: number, groupId?: number) {
    return this.dataAccess.getRecord(paths.newKpi, { scorecardId, groupId: groupId === notChosen ? undefined : groupId });
  }

  /** `sheet` is what it comes to, as that stood before. */
  createKpi(kpi: KpiBody, sheet: Scorecard) {
    return this.dataAccess.post(paths.createKpi, kpi).catch(this.unlessOnSheet(kpi, sheet));
  }

  updateSkeletonKpi(kpiId: number) {
    return this.dataAccess.getRecord(paths.kpiForm, { kpiId });
  }

  /** A KPI as the approver's form edits it. */
  getMoreInfo(kpiId: number) {
    return this.dataAccess.getRecord(paths.kpiFormOfApprover, { kpiId });
  }

  /** The answer may be a question. */
  updateKpi(kpiId: number, change: (stored: KpiSkeleton) => KpiBody, isApprover = false) {
    const stored = isApprover ? this.getMoreInfo(kpiId) : this.updateSkeletonKpi(kpiId);
    return changeStored(stored, change, kpi => this.dataAccess.post(paths.updateKpi, kpi));
  }

  /** How many KPIs of subordinates a deletion would reset. */
  checkForDeleteKPI(kpiId: number) {
    return this.dataAccess.noOfflineGet(paths.checkForDelete, { kpiId });
  }

  deleteKpi(kpiId: number) {
    return this.dataAccess.delete(paths.deleteKpi, { kpiId });
  }

  /** Only reads why the KPI was sent back. */
  rejectKpi(kpiId: number) {
    return this.dataAccess.noOfflineGet(paths.rejectedKpiComment, { kpiId });
  }

  editedKpiComments(kpiId: number) {
    return this.dataAccess.noOfflineGet(paths.editedKpiComments, { kpiId });
  }

  // Group KPIs

  getGroupKpis(scorecardId: number, strategyId?: number | null) {
    return this.dataAccess.noOfflineGet(paths.groupKpis, { scorecardId, strategyId });
  }

  getGroupKpiSkeleton(scorecardId: number) {
    return this.dataAccess.getRecord(paths.newGroupKpi, { scorecardId });
  }

  /** Gives the name under which the server knows it, unless the answer got lost. */
  async saveGroupKpi(group: GroupKpiBody, sheet: Scorecard) {
    const answer = await this.dataAccess.post(paths.saveGroupKpi, group).catch(this.unlessOnSheet(group, sheet));
    const saved = answer === true ? undefined : answer.data;
    return typeof saved === 'string' ? saved : saved?.kpiName;
  }

  updateSkeletonGroupKpi(scorecardId: number, kpiId: number) {
    return this.dataAccess.getRecord(paths.groupKpiForm, { scorecardId, kpiId });
  }

  updateGroupKpi(scorecardId: number, kpiId: number, change: (stored: KpiSkeleton) => GroupKpiBody) {
    return changeStored(this.updateSkeletonGroupKpi(scorecardId, kpiId), change, group =>
      this.dataAccess.post(paths.updateGroupKpi, { ...group, kpiId }),
    );
  }

  // From supervisor to subordinate

  getSupervisorScorecard(scorecardId: number) {
    return this.dataAccess.noOfflineGet(paths.supervisorScorecard, { scorecardId });
  }

  cascadeKpiFromSupervisor(type: CascadeAction, kpi: KpiBody, sheet: Scorecard) {
    return this.dataAccess.post(paths.cascadeKpi, kpi, { type }).catch(this.unlessOnSheet(kpi, sheet));
  }

  loadPushKpiWidget(threadGroupId: number) {
    return this.dataAccess.noOfflineGet(paths.scorecardToPush, { threadGroupId });
  }

  loadSubordinateDetails(scorecardId: number, kpiId: number) {
    return this.dataAccess.noOfflineGet(paths.pushRecipients, { scorecardId, kpiId });
  }

  getSubordinatScorecard(scorecardId: number) {
    return this.dataAccess.noOfflineGet(paths.subordinateScorecard, { scorecardId });
  }

  pushKpiSubordinateInfoByScale(scorecardId: number, kpiId: number, programId: number, masterScaleId: number) {
    return this.dataAccess.noOfflineGet(paths.pushScale, { scorecardId, kpiId, programId, masterScaleId });
  }

  /** The supervisor's KPI as it would stand on that scorecard. */
  loadKpiDetails(scorecardId: number, kpiId: number, type: CascadeAction, masterScaleId?: number | null) {
    return this.dataAccess.getRecord(paths.cascadeForm, { scorecardId, kpiId, type, masterScaleId });
  }

  pushKpi(push: PushKpiBody) {
    return this.dataAccess.post(paths.pushKpi, push);
  }

  // Actuals

  getUpdatePerformanceInfo(threadGroupId: number, isPush = false) {
    return this.dataAccess.noOfflineGet(paths.scorecardToUpdate, { threadGroupId, isPush });
  }

  getApplicableKpiList(period: ScorecardPeriod) {
    return this.dataAccess.noOfflineGet(paths.periodKpis, { ...period });
  }

  /** One of them. */
  async getApplicableKpi(period: ScorecardPeriod, kpiId: number) {
    const { perspectiveMobileList } = await this.dataAccess.getRecord(paths.periodKpis, { ...period });
    return unlessEmpty(kpiIn(perspectiveMobileList, kpiId));
  }

  updateKpiScore(period: ScorecardPeriod, kpiId: number, change: (stored: Kpi) => KpiActual) {
    return changeStored(this.getApplicableKpi(period, kpiId), change, actual =>
      this.dataAccess.post(paths.updateKpiScore, actual),
    );
  }

  // Approval and verification

  getGoalSheets(threadGroupId: number) {
    return this.dataAccess.noOfflineGet(paths.goalSheets, { threadGroupId });
  }

  getApproveScorecardDetails({ scorecardId, threadId }: SheetTask) {
    return this.dataAccess.getRecord(paths.scorecardToApprove, { scorecardId, threadId });
  }

  approveScorecardKpi(task: SheetTask, kpiId: number) {
    const stored = this.getApproveScorecardDetails(task).then(({ perspectiveList }) => kpiIn(perspectiveList, kpiId));
    return changeStored(
      stored,
      (kpi): Kpi => ({ ...kpi, state: 'APPROVED' }),
      kpi => this.dataAccess.post(paths.approveKpi, kpi),
    );
  }

  /** The comment of a decision travels in a field named `id`. */
  approveScorecardPostComment(action: ApprovalAction, comment: string, { scorecardId, threadId }: SheetTask, kpi?: Kpi | null) {
    const body = { id: comment };
    if (action === 'decline') return this.dataAccess.post(paths.rejectKpi, body, { scorecardId, kpiId: kpi?.kpiId });
    return this.dataAccess.post(action === 'approveAll' ? paths.approve : paths.sendBack, body, {
      scorecardId,
      threadId,
    });
  }

  getVerifyScorecardDetails(scorecardId: number) {
    return this.dataAccess.noOfflineGet(paths.scorecardToVerify, { scorecardId });
  }

  verifyScorecard({ scorecardId, threadId }: SheetTask, comment: string) {
    return this.dataAccess.post(paths.verify, { id: comment }, { scorecardId, threadId });
  }

  sendBackScorecard({ scorecardId, threadId }: SheetTask, comment: string, sendBackTo: number) {
    return this.dataAccess.post(paths.sendBackVerification, { id: comment, sendBackTo }, { scorecardId, threadId });
  }

  // Competencies

  /** Without an employee they are those of the signed-in user. */
  getCompetencyCategory(scorecardId: number, employeeId?: number) {
    return this.dataAccess.noOfflineGet(paths.skills, { scorecardId, employeeId });
  }

  addCompetencySkill(employeeCompetencyId: number) {
    return this.dataAccess.post(paths.addSkill, {}, { employeeCompetencyId });
  }

  removeCompetencySkill(employeeCompetencyId: number) {
    return this.dataAccess.post(paths.removeSkill, {}, { employeeCompetencyId });
  }

  saveCompetencySkill(scorecardId: number, choose: (stored: CompetencyCategory | undefined) => number[]) {
    return changeStored(
      this.getCompetencyCategory(scorecardId),
      ({ data }) => ({ scorecardId, competencySkillIds: choose(data) }),
      chosen => this.dataAccess.post(paths.saveSkills, chosen),
    );
  }

  // Scales and periods

  getScalesByProgramId(programId: number) {
    return this.dataAccess.noOfflineGet(paths.scales, { programId });
  }

  getScaleDataById(masterScaleId: number) {
    return this.dataAccess.noOfflineGet(paths.scale, { masterScaleId });
  }

  getApplicablePeriods(scorecardId: number, frequencyKey: string) {
    return this.dataAccess.noOfflineGet(paths.periods, { scorecardId, frequencyKey });
  }

  /** A KPI of the same name and weightage that was there before is another one. */
  private unlessOnSheet({ kpiName, weightage }: KpiBody | GroupKpiBody, { scorecardId, perspectiveList }: Scorecard) {
    return unlessArrived(async () =>
      allKpis((await this.getScorecardWithScorecardId(scorecardId)).perspectiveList).some(
        kpi =>
          plainText(kpi.kpiName) === kpiName?.trim() &&
          Number(kpi.weightage) === Number(weightage) &&
          !kpiIn(perspectiveList, kpi.kpiId),
      ),
    );
  }
}
