export const missionPages = {
  MissionMenuPage: () => import('./board/mission-menu.page').then(m => m.MissionMenuPage),
  CreateMissionStepOnePage: () => import('./create/step-one.page').then(m => m.CreateMissionStepOnePage),
  CreateMissionStepTwoPage: () => import('./create/step-two.page').then(m => m.CreateMissionStepTwoPage),
  MissionAddEmployeesPage: () => import('./shared/add-employees.modal').then(m => m.MissionAddEmployeesPage),
  ShowMoreOwnerModalPage: () => import('./shared/owners.modal').then(m => m.ShowMoreOwnerModalPage),

  AvailableMissionPage: () => import('./join/available-mission.page').then(m => m.AvailableMissionPage),
  JoinMissionDetailPage: () => import('./join/join-mission-detail.page').then(m => m.JoinMissionDetailPage),
  ContactOwnerPage: () => import('./join/contact-owner.page').then(m => m.ContactOwnerPage),

  MissionPage: () => import('./mission/mission.page').then(m => m.MissionPage),
  ReportRiskPage: () => import('./feed/report-risk.page').then(m => m.ReportRiskPage),
  infoModalPage: () => import('./info-modal/info.modal').then(m => m.InfoModalPage),

  MissionDetailPage: () => import('./details/mission-detail.page').then(m => m.MissionDetailPage),
  EditMissionDetailPage: () => import('./details/edit-mission-detail.page').then(m => m.EditMissionDetailPage),
  ViewAllMissionMembersPage: () => import('./details/view-all-members.page').then(m => m.ViewAllMissionMembersPage),
  SendFeedbackPage: () => import('./details/send-feedback.page').then(m => m.SendFeedbackPage),

  MissionStagePage: () => import('./stages/mission-stage.page').then(m => m.MissionStagePage),
  CreateStagePage: () => import('./stages/create-stage.page').then(m => m.CreateStagePage),
  EditStagePage: () => import('./stages/edit-stage.page').then(m => m.EditStagePage),

  StageTaskViewPage: () => import('./stage-tasks/stage-task-view.page').then(m => m.StageTaskViewPage),
  CreateStageTaskPage: () => import('./stage-tasks/create-stage-task.page').then(m => m.CreateStageTaskPage),
  EditTaskPage: () => import('./stage-tasks/edit-task.page').then(m => m.EditTaskPage),
  StageTaskFilterPage: () => import('./stage-tasks/filter.modal').then(m => m.StageTaskFilterPage),
  StageTaskSearchAssigneePage: () => import('./stage-tasks/search-assignee.modal').then(m => m.StageTaskSearchAssigneePage),
};

type Names = typeof missionPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}
