export const skillPages = {
  SkillsAssessPage: () => import('./mine/skills-assess.page').then(m => m.SkillsAssessPage),
  AddSkillPage: () => import('./mine/add-skill.modal').then(m => m.AddSkillPage),
  FilterSkillsModalPage: () => import('./mine/filter-skills.modal').then(m => m.FilterSkillsModalPage),
  SkillSelfAssessPage: () => import('./mine/skill-self-assess.page').then(m => m.SkillSelfAssessPage),
  SkillTrendInfoPage: () => import('./mine/skill-trend-info.modal').then(m => m.SkillTrendInfoPage),

  MyApprovalsPage: () => import('./approval/my-approvals.page').then(m => m.MyApprovalsPage),
  SelfAssessPage: () => import('./approval/self-assess.page').then(m => m.SelfAssessPage),
  SelfAssessViewPage: () => import('./approval/self-assess-view.page').then(m => m.SelfAssessViewPage),
  EditSkillPage: () => import('./approval/edit-skill.modal').then(m => m.EditSkillPage),
  ReferBackModalPage: () => import('./approval/refer-back.modal').then(m => m.ReferBackModalPage),

  SkillsPage: () => import('./of-roles/skills.page').then(m => m.SkillsPage),
  SkillDescriptionPage: () => import('./of-roles/skill-description.modal').then(m => m.SkillDescriptionPage),
  RoleSkillsRankingPage: () => import('./of-roles/role-skills-ranking.page').then(m => m.RoleSkillsRankingPage),
  AddSkillToMySkillPage: () => import('./of-roles/add-skill-to-my-skill.modal').then(m => m.AddSkillToMySkillPage),

  ExplorePage: () => import('./explore/explore.page').then(m => m.ExplorePage),

  AssessmentsPage: () => import('./assessments/assessments.page').then(m => m.AssessmentsPage),
  AssesmentsDetailsPage: () => import('./assessments/assesments-details.page').then(m => m.AssesmentsDetailsPage),
  AssessmentTlPage: () => import('./assessments/assessment-tl.page').then(m => m.AssessmentTlPage),
  AssessmentsEmbedPage: () => import('./assessments/assessments-embed.page').then(m => m.AssessmentsEmbedPage),
};

type Names = typeof skillPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}
