const ownSheet = () => import('./own-sheet/update-scorecard.page').then(m => m.UpdateScorecardPage);
const history = () => import('./about/scorecard-history.page').then(m => m.ScorecardHistoryPage);
const infoPopover = () => import('./about/scorecard-info.popover').then(m => m.ScorecardInfoPopover);
const actionsPopover = () => import('./about/scorecard-actions.popover').then(m => m.ScorecardActionsPopover);

export const goalPages = {
  UpdateScorecardPage: ownSheet,
  GuidlinesKpiList: ownSheet,
  ConfirmSubmit1: () => import('./own-sheet/confirm-submit.modal').then(m => m.ConfirmSubmit1),

  CreateKPIStep1: () => import('./wizard/create-kpi-step1.page').then(m => m.CreateKPIStep1),
  CreateKPIStep2: () => import('./wizard/create-kpi-step2.page').then(m => m.CreateKPIStep2),
  CreateKPIStep3: () => import('./wizard/create-kpi-step3.page').then(m => m.CreateKPIStep3),
  GroupKPI: () => import('./wizard/group-kpi.page').then(m => m.GroupKPI),
  UpdateKpi: () => import('./update-kpi/update-kpi.page').then(m => m.UpdateKpi),
  ResetShowPopup: () => import('./update-kpi/reset-show.modal').then(m => m.ResetShowPopup),

  PushKpi: () => import('./cascade/push-kpi.page').then(m => m.PushKpi),
  PushKpiStepOne: () => import('./cascade/push-kpi-step-one.page').then(m => m.PushKpiStepOne),
  SelectCascadeModalPage: () => import('./cascade/select-cascade.modal').then(m => m.SelectCascadeModalPage),
  PushKpiStepTwoModal: () => import('./cascade/recipients.modal').then(m => m.PushKpiStepTwoModal),
  PushKpiStepTwo: () => import('./cascade/push-kpi-step-two.page').then(m => m.PushKpiStepTwo),
  SupervisorKPI: () => import('./cascade/supervisor-kpi.page').then(m => m.SupervisorKPI),
  SupervisorKPIItems: () => import('./cascade/supervisor-kpi-items.page').then(m => m.SupervisorKPIItems),

  ApproveScorecardSubordinateList: () => import('./approval/goal-sheets.page').then(m => m.ApproveScorecardSubordinateList),
  ApproveScorecardPage: () => import('./approval/approve-scorecard.page').then(m => m.ApproveScorecardPage),
  VerifyScorecardDetails: () => import('./approval/verify-scorecard.page').then(m => m.VerifyScorecardDetails),
  ApproveAndVerifyScorecardModal: () => import('./approval/decision.modal').then(m => m.ApproveAndVerifyScorecardModal),

  UpdatePerformanceDetails: () => import('./actuals/update-performance.page').then(m => m.UpdatePerformanceDetails),
  UpdatePerformanceDetailsKPIModal: () => import('./actuals/actual.modal').then(m => m.UpdatePerformanceDetailsKPIModal),

  AboutKpi: () => import('./about/about-kpi.page').then(m => m.AboutKpi),
  ScorecardMetricPage: () => import('./about/scorecard-metric.page').then(m => m.ScorecardMetricPage),
  ScorecardHistoryPage: history,
  ScorecardVersionPage: history,
  ScorecardInfoPopover: infoPopover,
  ScorecardOptionsPopover: infoPopover,
  ScorecardActionsPopover: actionsPopover,
  ScorecardMenuPopOver: actionsPopover,
};

type Names = typeof goalPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}
