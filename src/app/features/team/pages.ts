export const teamPages = {
  MyTeamPage: () => import('./members/my-team.page').then(m => m.MyTeamPage),
  TeamSearchPage: () => import('./members/team-search.page').then(m => m.TeamSearchPage),
  TeamList: () => import('./members/team-list.page').then(m => m.TeamList),

  TeamTalentViewPage: () => import('./talent/team-talent-view.page').then(m => m.TeamTalentViewPage),
  TeamRoleHealthIndexPage: () => import('./talent/team-role-health-index.page').then(m => m.TeamRoleHealthIndexPage),
  TeamSkillHealthIndexPage: () => import('./talent/team-skill-health-index.page').then(m => m.TeamSkillHealthIndexPage),
  TeamChartViewPage: () => import('./talent/team-chart-view.page').then(m => m.TeamChartViewPage),
  TeamProfileViewPage: () => import('./talent/team-profile-view.page').then(m => m.TeamProfileViewPage),

  CriticalPositionsPage: () => import('./succession/critical-positions.page').then(m => m.CriticalPositionsPage),
  NominationsPage: () => import('./succession/nominations.page').then(m => m.NominationsPage),
  SpNomineeDetailsPage: () => import('./succession/nominee-details.page').then(m => m.SpNomineeDetailsPage),
  SuccessionPlanningMyListPage: () => import('./succession/my-list.page').then(m => m.SuccessionPlanningMyListPage),
  SuccessionPlanningNomminationHistoryPage: () =>
    import('./succession/nomination-history.page').then(m => m.SuccessionPlanningNomminationHistoryPage),
};

type Names = typeof teamPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}
