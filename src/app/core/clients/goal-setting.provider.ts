import { inject, Injectable } from '@angular/core';
import type { Attachment } from '../records/attachment';
import type {
  GroupKpiBody,
  KpiBody,
  KpiInfo,
  KpiSkeleton,
  MasterScale,
  Named,
  PushKpiBody,
  PushProgram,
  ResetQuestion,
  ScaleOption,
  TargetPeriod,
} from '../records/kpi-skeleton';
import {
  notChosen,
  type CascadeAction,
  type CompetencyCategory,
  type Kpi,
  type KpiActual,
  type PeriodKpis,
  type Scorecard,
  type ScorecardHistoryEntry,
  type ScorecardMetric,
  type ScorecardSubordinate,
  type SubmitCheck,
} from '../records/scorecard';
import type { Values } from '../server/address';
import { DataAccess } from '../server/data-access';
import { unlessEmpty, unlessWords } from '../server/failure';
import { goalSettingPaths as paths } from './goal-setting.paths';

/** An answer that can say no, and has more to tell then than a message. */
interface Verdict<Detail> {
  success?: boolean | number;
  errorMessage?: string;
  data?: Detail[];
}

export type ApprovalAction = 'approveAll' | 'sendBackAll' | 'decline';

/** A goal sheet, and the task of the one who decides on it. */
export interface SheetTask {
  scorecardId: number;
  threadId: number;
}

/**
 * Scorecards and their KPIs. Everything here feeds a form or a decision, so nothing comes from a stored copy. A refusal
 * is a failure, except where the answer is a `Verdict`.
 */
@Injectable({ providedIn: 'root' })
export class GoalSettingProvider {
  private readonly dataAccess = inject(DataAccess);

  // The own scorecard

  getScorecard(threadGroupId: number, isPush = false) {
    return this.read<Scorecard>(paths.scorecardOfTask, { threadGroupId, isPush });
  }

  getScorecardWithScorecardId(scorecardId: number) {
    return this.read<Scorecard>(paths.scorecard, { scorecardId });
  }

  /** The scorecard that a piece of news tells of. */
  getPublishedScorecard(threadId: number) {
    return this.read<Scorecard>(paths.scorecardOfNews, { threadId });
  }

  checkBeforeSubmit(scorecardId: number) {
    return this.read<SubmitCheck>(paths.checkBeforeSubmit, { scorecardId });
  }

  submitScorecard(scorecardId: number) {
    return this.dataAccess.postForVerdict<Verdict<{ key: string }>>(paths.submit, {}, { scorecardId });
  }

  /** Takes a published scorecard back to editing. */
  changeScrorecardState(scorecardId: number) {
    return this.dataAccess.post(paths.reopen, {}, { scorecardId });
  }

  getScorecardMetric(scorecardId: number) {
    return this.read<{ data?: ScorecardMetric[] }>(paths.metric, { scorecardId });
  }

  /** Oldest first. */
  getScorecardHistory(scorecardId: number) {
    return this.read<ScorecardHistoryEntry[]>(paths.history, { scorecardId });
  }

  // KPIs

  getKpiInfo(kpiId: number) {
    return this.read<KpiInfo>(paths.kpiInfo, { kpiId });
  }

  getKpiSkeleton(scorecardId: number, groupId?: number) {
    return this.readForm(paths.newKpi, { scorecardId, groupId: groupId === notChosen ? undefined : groupId });
  }

  createKpi(kpi: KpiBody) {
    return this.writeConfirmed(paths.createKpi, kpi);
  }

  updateSkeletonKpi(kpiId: number) {
    return this.readForm(paths.kpiForm, { kpiId });
  }

  /** The same for the approver. */
  getMoreInfo(kpiId: number) {
    return this.readForm(paths.kpiFormOfApprover, { kpiId });
  }

  updateKpi(kpi: KpiBody) {
    return this.dataAccess.postForVerdict<Verdict<ResetQuestion>>(paths.updateKpi, kpi);
  }

  /** How many KPIs of subordinates a deletion would reset. */
  checkForDeleteKPI(kpiId: number) {
    return this.read<{ data?: number }>(paths.checkForDelete, { kpiId });
  }

  deleteKpi(kpiId: number) {
    return this.dataAccess.deleteForRecord(paths.deleteKpi, { kpiId });
  }

  /** Only reads why the KPI was sent back. */
  rejectKpi(kpiId: number) {
    return this.read<{ data?: string }>(paths.rejectedKpiComment, { kpiId });
  }

  editedKpiComments(kpiId: number) {
    return this.read<string[]>(paths.editedKpiComments, { kpiId });
  }

  // Group KPIs

  getGroupKpis(scorecardId: number, strategyId?: number | null) {
    return this.read<Named[]>(paths.groupKpis, { scorecardId, strategyId });
  }

  getGroupKpiSkeleton(scorecardId: number) {
    return this.readForm(paths.newGroupKpi, { scorecardId });
  }

  saveGroupKpi(group: GroupKpiBody) {
    return this.writeConfirmed<{ data?: string }>(paths.saveGroupKpi, group);
  }

  updateSkeletonGroupKpi(scorecardId: number, kpiId: number) {
    return this.readForm(paths.groupKpiForm, { scorecardId, kpiId });
  }

  updateGroupKpi(group: GroupKpiBody) {
    return this.writeConfirmed<{ data?: Pick<Kpi, 'kpiName'> }>(paths.updateGroupKpi, group);
  }

  // From supervisor to subordinate

  getSupervisorScorecard(scorecardId: number) {
    return this.read<Scorecard & { scales?: ScaleOption[] }>(paths.supervisorScorecard, { scorecardId });
  }

  cascadeKpiFromSupervisor(type: CascadeAction, kpi: KpiBody) {
    return this.writeConfirmed(paths.cascadeKpi, kpi, { type });
  }

  loadPushKpiWidget(threadGroupId: number) {
    return this.read<Scorecard>(paths.scorecardToPush, { threadGroupId });
  }

  loadSubordinateDetails(scorecardId: number, kpiId: number) {
    return this.read<PushProgram[]>(paths.pushRecipients, { scorecardId, kpiId });
  }

  getSubordinatScorecard(scorecardId: number) {
    return this.read<Scorecard>(paths.subordinateScorecard, { scorecardId });
  }

  pushKpiSubordinateInfoByScale(scorecardId: number, kpiId: number, programId: number, masterScaleId: number) {
    return this.read(paths.pushScale, { scorecardId, kpiId, programId, masterScaleId });
  }

  /** The supervisor's KPI as it would stand on that scorecard. */
  loadKpiDetails(scorecardId: number, kpiId: number, type: CascadeAction, masterScaleId?: number | null) {
    return this.readForm(paths.cascadeForm, { scorecardId, kpiId, type, masterScaleId });
  }

  pushKpi(push: PushKpiBody) {
    return this.dataAccess.post(paths.pushKpi, push).then(unlessEmpty);
  }

  // Actuals

  getUpdatePerformanceInfo(threadGroupId: number, isPush = false) {
    return this.read<Scorecard>(paths.scorecardToUpdate, { threadGroupId, isPush });
  }

  getApplicableKpiList(strategyId: number, scorecardId: number, periodId: number | string) {
    return this.read<PeriodKpis>(paths.periodKpis, { strategyId, scorecardId, periodId });
  }

  updateKpiScore(actual: KpiActual) {
    return this.writeConfirmed(paths.updateKpiScore, actual);
  }

  downloadFile(docId: number) {
    return this.read<Required<Omit<Attachment, 'id'>>>(paths.document, { docId });
  }

  // Approval and verification

  getGoalSheets(threadGroupId: number) {
    return this.read<ScorecardSubordinate[]>(paths.goalSheets, { threadGroupId });
  }

  getApproveScorecardDetails({ scorecardId, threadId }: SheetTask) {
    return this.read<Scorecard>(paths.scorecardToApprove, { scorecardId, threadId });
  }

  approveScorecardKpi(kpi: Kpi) {
    return this.writeConfirmed(paths.approveKpi, kpi);
  }

  /** The comment of a decision travels in a field named `id`. */
  approveScorecardPostComment(action: ApprovalAction, comment: string, { scorecardId, threadId }: SheetTask, kpi?: Kpi | null) {
    const body = { id: comment };
    if (action === 'decline') return this.writeConfirmed(paths.rejectKpi, body, { scorecardId, kpiId: kpi?.kpiId });
    return this.writeConfirmed(action === 'approveAll' ? paths.approve : paths.sendBack, body, { scorecardId, threadId });
  }

  getVerifyScorecardDetails(scorecardId: number) {
    return this.read<Scorecard>(paths.scorecardToVerify, { scorecardId });
  }

  verifyScorecard({ scorecardId, threadId }: SheetTask, comment: string) {
    return this.writeConfirmed(paths.verify, { id: comment }, { scorecardId, threadId });
  }

  sendBackScorecard({ scorecardId, threadId }: SheetTask, comment: string, sendBackTo: number) {
    return this.writeConfirmed(paths.sendBackVerification, { id: comment, sendBackTo }, { scorecardId, threadId });
  }

  // Competencies

  /** Without an employee they are those of the signed-in user. */
  getCompetencyCategory(scorecardId: number, employeeId?: number) {
    return this.read<{ data?: CompetencyCategory }>(paths.skills, { scorecardId, employeeId });
  }

  loadCompetencyInPushKpi(scorecardId: number) {
    return this.read<{ data?: CompetencyCategory }>(paths.skillsToPush, { scorecardId });
  }

  addCompetencySkill(employeeCompetencyId: number) {
    return this.dataAccess.post(paths.addSkill, {}, { employeeCompetencyId });
  }

  removeCompetencySkill(employeeCompetencyId: number) {
    return this.dataAccess.post(paths.removeSkill, {}, { employeeCompetencyId });
  }

  saveCompetencySkill(chosen: { scorecardId: number; competencySkillIds: number[] }) {
    return this.dataAccess.post(paths.saveSkills, chosen);
  }

  // Scales and periods

  getScalesByProgramId(programId: number) {
    return this.read<ScaleOption[]>(paths.scales, { programId });
  }

  getScaleDataById(masterScaleId: number) {
    return this.read<MasterScale>(paths.scale, { masterScaleId });
  }

  getApplicablePeriods(scorecardId: number, frequencyKey: string) {
    return this.read<TargetPeriod[]>(paths.periods, { scorecardId, frequencyKey });
  }

  private read<T>(path: string, values: Values) {
    return this.dataAccess.noOfflineGet<T>(path, values);
  }

  private async readForm(path: string, values: Values) {
    return unlessEmpty(await this.read<KpiSkeleton>(path, values));
  }

  /** Where the server confirms what it has done, an empty answer means that it has not. */
  private async writeConfirmed<T = unknown>(path: string, body: unknown, values?: Values) {
    return unlessWords(await this.dataAccess.post<T>(path, body, values));
  }
}
