export const programPages = {
  AllProgramsPage: () => import('./lists/all-programs.page').then(m => m.AllProgramsPage),
  ProgramsHistoryPage: () => import('./lists/programs-history.page').then(m => m.ProgramsHistoryPage),
  AllInitiativesPage: () => import('./lists/all-initiatives.page').then(m => m.AllInitiativesPage),
  AllMilestonesPage: () => import('./lists/all-milestones.page').then(m => m.AllMilestonesPage),
  CreateProgramStepOnePage: () => import('./create/create-program.pages').then(m => m.CreateProgramStepOnePage),
  CreateProgramStepTwoPage: () => import('./create/create-program.pages').then(m => m.CreateProgramStepTwoPage),
  CreateInitiativeStepOnePage: () => import('./create/create-initiative.pages').then(m => m.CreateInitiativeStepOnePage),
  CreateInitiativeStepTwoPage: () => import('./create/create-initiative.pages').then(m => m.CreateInitiativeStepTwoPage),
  CreateMilestonePage: () => import('./create/create-milestone.page').then(m => m.CreateMilestonePage),
  ProgramDetailsPage: () => import('./details/program-details.page').then(m => m.ProgramDetailsPage),
  InitiativeDetailsPage: () => import('./details/initiative-details.page').then(m => m.InitiativeDetailsPage),
  ViewAllProgramMembersPage: () => import('./people/view-all-program-members.page').then(m => m.ViewAllProgramMembersPage),
  AddProgramEmployeesPage: () => import('./people/add-program-employees.modal').then(m => m.AddProgramEmployeesPage),
  MilestoneDetailsPage: () => import('./milestone/milestone-details.page').then(m => m.MilestoneDetailsPage),
  StartMilestonePopupPage: () => import('./milestone/start-milestone.modal').then(m => m.StartMilestonePopupPage),
  MilestoneCommentsPage: () => import('./comments/milestone-comments.page').then(m => m.MilestoneCommentsPage),
  PostACommentPage: () => import('./comments/post-a-comment.modal').then(m => m.PostACommentPage),
  AttachFilePage: () => import('./comments/attach-file.modal').then(m => m.AttachFilePage),
};

type Names = typeof programPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}
