import { type Done, path } from '../server/path';

const goals = '/v1/mobileApp/goalSetting';

export const goalSettingPaths = {
  scorecardOfTask: `${goals}/getScorecard/threadGroupId/:threadGroupId`,
  scorecard: `${goals}/getScorecardWithScorecardId/scorecardId/:scorecardId`,
  scorecardOfNews: `${goals}/getPublishedScorecard/threadId/:threadId`,
  checkBeforeSubmit: `${goals}/checkBeforeSubmit/scorecardId/:scorecardId`,
  submit: `${goals}/submitScorecard/scorecardId/:scorecardId`,
  reopen: `${goals}/changeScrorecardState/scorecardId/:scorecardId`,

  kpiInfo: `${goals}/getKpiInfo/kpiId/:kpiId`,
  newKpi: `${goals}/getKpiSkeleton/scorecardId/:scorecardId`,
  createKpi: `${goals}/createKpi`,
  kpiForm: `${goals}/updateSkeletonKpi/kpiId/:kpiId`,
  kpiFormOfApprover: `${goals}/getMoreInfo/kpiId/:kpiId`,
  updateKpi: `${goals}/updateKpi`,
  checkForDelete: `${goals}/checkForDeleteKPI/kpiId/:kpiId`,
  deleteKpi: path<Done>(`${goals}/deleteKpi/kpiId/:kpiId`),
  rejectedKpiComment: `${goals}/rejectedKpiComment/kpiId/:kpiId`,
  editedKpiComments: `${goals}/editedKpiComments/kpiId/:kpiId`,

  groupKpis: `${goals}/getGroupKpis/scorecardId/:scorecardId`,
  newGroupKpi: `${goals}/getGroupKpiSkeleton/scorecardId/:scorecardId`,
  saveGroupKpi: `${goals}/saveGroupKpi`,
  groupKpiForm: `${goals}/updateSkeletonGroupKpi/scorecardId/:scorecardId/kpiId/:kpiId`,
  updateGroupKpi: `${goals}/updateGroupKpi`,

  supervisorScorecard: `${goals}/getSupervisorScorecard/scorecardId/:scorecardId`,
  cascadeKpi: `${goals}/cascadeKpiFromSupervisor/type/:type`,
  scorecardToPush: `${goals}/loadPushKpiWidget/threadGroupId/:threadGroupId`,
  pushRecipients: `${goals}/loadSubordinateDetails/scorecardId/:scorecardId/kpiId/:kpiId`,
  subordinateScorecard: `${goals}/getSubordinatScorecard/scorecardId/:scorecardId`,
  pushScale: `${goals}/pushKpiSubordinateInfoByScale/scorecardId/:scorecardId/kpiId/:kpiId/programId/:programId/masterScaleId/:masterScaleId`,
  cascadeForm: `${goals}/loadKpiDetails/scorecardId/:scorecardId/kpiId/:kpiId/type/:type`,
  pushKpi: `${goals}/pushKpi`,

  scorecardToUpdate: `${goals}/getUpdatePerformanceInfo/threadGroupId/:threadGroupId`,
  periodKpis: `${goals}/getApplicableKpiList/strategyId/:strategyId/scorecardId/:scorecardId/periodId/:periodId`,
  updateKpiScore: `${goals}/updateKpiScore`,
  document: `${goals}/downloadFile/docId/:docId`,

  goalSheets: `${goals}/getGoalSheets/threadGroupId/:threadGroupId`,
  scorecardToApprove: `${goals}/getApproveScorecardDetails/scorecardId/:scorecardId`,
  approveKpi: `${goals}/approveScorecardKpi`,
  rejectKpi: `${goals}/rejectKpi/scorecardId/:scorecardId/kpiId/:kpiId`,
  approve: `${goals}/approveScorecard/scorecardId/:scorecardId`,
  sendBack: `${goals}/sendBackScorecard/scorecardId/:scorecardId`,
  scorecardToVerify: `${goals}/getVerifyScorecardDetails/scorecardId/:scorecardId`,
  verify: `${goals}/verifyScorecard/scorecardId/:scorecardId`,
  sendBackVerification: `${goals}/sendBackVerification/scorecardId/:scorecardId`,

  skills: `${goals}/getCompetencyCategory/scorecardId/:scorecardId`,
  skillsToPush: `${goals}/loadCompetencyInPushKpi/scorecardId/:scorecardId`,
  addSkill: `${goals}/addCompetencySkill/employeeCompetencyId/:employeeCompetencyId`,
  removeSkill: `${goals}/removeCompetencySkill/employeeCompetencyId/:employeeCompetencyId`,
  saveSkills: `${goals}/saveCompetencySkill`,

  scales: `${goals}/getScalesByProgramId/programId/:programId`,
  scale: `${goals}/getScaleDataById/masterScaleId/:masterScaleId`,
  periods: `${goals}/getApplicablePeriods/scorecardId/:scorecardId/frequencyKey/:frequencyKey`,

  metric: '/v1/mobileApp/scorecard/getScorecardMetric/scorecardId/:scorecardId',
  history: '/v1/mobileApp/scorecard/getScorecardHistory/scorecardId/:scorecardId',
} as const;
