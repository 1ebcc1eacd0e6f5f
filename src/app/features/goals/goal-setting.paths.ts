import type { CompetencyCategory, Kpi, Scorecard, ScorecardSubordinate } from '@core/records/scorecard';
import { type Done, path, type Something } from '@core/server/path';
import type {
  GroupKpiBody,
  KpiActual,
  KpiBody,
  KpiInfo,
  KpiSkeleton,
  MasterScale,
  Named,
  PeriodKpis,
  PushKpiBody,
  PushProgram,
  ResetQuestion,
  ScaleOption,
  ScorecardHistoryEntry,
  ScorecardMetric,
  SubmitCheck,
  TargetPeriod,
} from './goal.records';

const goals = '/v1/mobileApp/goalSetting';

interface InData<T> {
  data?: T;
}
/** A no tells why. */
interface Confirmed extends Done {
  errorMessage?: string;
}
/** An answer that can say no, and has more to tell then than a message. */
type Verdict<Detail> = Confirmed & InData<Detail[]>;
/** The comment of a decision travels in a field of this name. */
interface Comment {
  id: string;
}

export const goalSettingPaths = {
  scorecardOfTask: path<Scorecard>(`${goals}/getScorecard/threadGroupId/:threadGroupId`),
  scorecard: path<Scorecard>(`${goals}/getScorecardWithScorecardId/scorecardId/:scorecardId`),
  checkBeforeSubmit: path<SubmitCheck>(`${goals}/checkBeforeSubmit/scorecardId/:scorecardId`),
  submit: path<Verdict<{ key: string }> | null>(`${goals}/submitScorecard/scorecardId/:scorecardId`, 'verdict'),

  kpiInfo: path<KpiInfo>(`${goals}/getKpiInfo/kpiId/:kpiId`),
  newKpi: path<KpiSkeleton>(`${goals}/getKpiSkeleton/scorecardId/:scorecardId`),
  createKpi: path<Confirmed, KpiBody>(`${goals}/createKpi`, 'record'),
  kpiForm: path<KpiSkeleton>(`${goals}/updateSkeletonKpi/kpiId/:kpiId`),
  kpiFormOfApprover: path<KpiSkeleton>(`${goals}/getMoreInfo/kpiId/:kpiId`),
  updateKpi: path<Verdict<ResetQuestion> | null, KpiBody>(`${goals}/updateKpi`, 'verdict'),
  checkForDelete: path<InData<number> | null>(`${goals}/checkForDeleteKPI/kpiId/:kpiId`),
  deleteKpi: path<Confirmed>(`${goals}/deleteKpi/kpiId/:kpiId`, 'record', 'removal'),
  rejectedKpiComment: path<InData<string> | null>(`${goals}/rejectedKpiComment/kpiId/:kpiId`),
  editedKpiComments: path<string[] | null>(`${goals}/editedKpiComments/kpiId/:kpiId`),

  groupKpis: path<Named[] | null>(`${goals}/getGroupKpis/scorecardId/:scorecardId`),
  newGroupKpi: path<KpiSkeleton>(`${goals}/getGroupKpiSkeleton/scorecardId/:scorecardId`),
  saveGroupKpi: path<Partial<Confirmed> & InData<string | Pick<Kpi, 'kpiName'>>, GroupKpiBody>(
    `${goals}/saveGroupKpi`,
    'record',
  ),
  groupKpiForm: path<KpiSkeleton>(`${goals}/updateSkeletonGroupKpi/scorecardId/:scorecardId/kpiId/:kpiId`),
  updateGroupKpi: path<Partial<Confirmed> & InData<Pick<Kpi, 'kpiName'>>, GroupKpiBody>(`${goals}/updateGroupKpi`, 'record'),

  supervisorScorecard: path<Scorecard & { scales?: ScaleOption[] }>(`${goals}/getSupervisorScorecard/scorecardId/:scorecardId`),
  cascadeKpi: path<Confirmed, KpiBody>(`${goals}/cascadeKpiFromSupervisor/type/:type`, 'record'),
  scorecardToPush: path<Scorecard>(`${goals}/loadPushKpiWidget/threadGroupId/:threadGroupId`),
  pushRecipients: path<PushProgram[]>(`${goals}/loadSubordinateDetails/scorecardId/:scorecardId/kpiId/:kpiId`),
  subordinateScorecard: path<Scorecard>(`${goals}/getSubordinatScorecard/scorecardId/:scorecardId`),
  pushScale: path(
    `${goals}/pushKpiSubordinateInfoByScale/scorecardId/:scorecardId/kpiId/:kpiId/programId/:programId/masterScaleId/:masterScaleId`,
  ),
  cascadeForm: path<KpiSkeleton>(`${goals}/loadKpiDetails/scorecardId/:scorecardId/kpiId/:kpiId/type/:type`),
  pushKpi: path<Something, PushKpiBody>(`${goals}/pushKpi`, 'answer'),

  scorecardToUpdate: path<Scorecard>(`${goals}/getUpdatePerformanceInfo/threadGroupId/:threadGroupId`),
  periodKpis: path<PeriodKpis>(
    `${goals}/getApplicableKpiList/strategyId/:strategyId/scorecardId/:scorecardId/periodId/:periodId`,
  ),
  updateKpiScore: path<Partial<Confirmed> & { scorecardScore?: number; scorecardColor?: string }, KpiActual>(
    `${goals}/updateKpiScore`,
    'record',
  ),

  goalSheets: path<ScorecardSubordinate[]>(`${goals}/getGoalSheets/threadGroupId/:threadGroupId`),
  scorecardToApprove: path<Scorecard>(`${goals}/getApproveScorecardDetails/scorecardId/:scorecardId`),
  approveKpi: path<Confirmed, Kpi>(`${goals}/approveScorecardKpi`, 'record'),
  rejectKpi: path<Confirmed, Comment>(`${goals}/rejectKpi/scorecardId/:scorecardId/kpiId/:kpiId`, 'record'),
  approve: path<Confirmed, Comment>(`${goals}/approveScorecard/scorecardId/:scorecardId`, 'record'),
  sendBack: path<Confirmed, Comment>(`${goals}/sendBackScorecard/scorecardId/:scorecardId`, 'record'),
  scorecardToVerify: path<Scorecard>(`${goals}/getVerifyScorecardDetails/scorecardId/:scorecardId`),
  verify: path<Confirmed, Comment>(`${goals}/verifyScorecard/scorecardId/:scorecardId`, 'record'),
  sendBackVerification: path<Confirmed, Comment & { sendBackTo: number }>(
    `${goals}/sendBackVerification/scorecardId/:scorecardId`,
    'record',
  ),

  skills: path<InData<CompetencyCategory> | null>(`${goals}/getCompetencyCategory/scorecardId/:scorecardId`),
  addSkill: path(`${goals}/addCompetencySkill/employeeCompetencyId/:employeeCompetencyId`),
  removeSkill: path(`${goals}/removeCompetencySkill/employeeCompetencyId/:employeeCompetencyId`, 'removal'),
  saveSkills: path<unknown, { scorecardId: number; competencySkillIds: number[] }>(`${goals}/saveCompetencySkill`),

  scales: path<ScaleOption[]>(`${goals}/getScalesByProgramId/programId/:programId`),
  scale: path<MasterScale | null>(`${goals}/getScaleDataById/masterScaleId/:masterScaleId`),
  periods: path<TargetPeriod[] | null>(`${goals}/getApplicablePeriods/scorecardId/:scorecardId/frequencyKey/:frequencyKey`),

  metric: path<InData<ScorecardMetric[]>>('/v1/mobileApp/scorecard/getScorecardMetric/scorecardId/:scorecardId'),
  history: path<ScorecardHistoryEntry[]>('/v1/mobileApp/scorecard/getScorecardHistory/scorecardId/:scorecardId'),
} as const;
