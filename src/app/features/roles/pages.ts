export const rolePages = {
  FutureRolePage: () => import('./future/future-role.page').then(m => m.FutureRolePage),
  AddingAspiredRolePage: () => import('./future/adding-aspired-role.modal').then(m => m.AddingAspiredRolePage),
  FutureRoleFilterModalPage: () => import('./future/future-role-filter.modal').then(m => m.FutureRoleFilterModalPage),
  RoleCardsPage: () => import('./future/role-cards.page').then(m => m.RoleCardsPage),
  RoleDetailsPage: () => import('./future/role-details.page').then(m => m.RoleDetailsPage),

  CurrentRolePage: () => import('./role/current-role.page').then(m => m.CurrentRolePage),
  FutureRoleTwoPage: () => import('./role/future-role-two.page').then(m => m.FutureRoleTwoPage),
  AspirationalRolePage: () => import('./role/aspirational-role.page').then(m => m.AspirationalRolePage),
  MoonshotRolePage: () => import('./role/moonshot-role.page').then(m => m.MoonshotRolePage),

  LearningPlanPage: () => import('./learning/learning-plan.page').then(m => m.LearningPlanPage),
  ActiveLearningPage: () => import('./learning/active-learning.page').then(m => m.ActiveLearningPage),
  LearningHistoryPage: () => import('./learning/learning-history.page').then(m => m.LearningHistoryPage),
  LearnSkillPage: () => import('./learning/learn-skill.page').then(m => m.LearnSkillPage),
  CourseDetailsPage: () => import('./learning/course-details.page').then(m => m.CourseDetailsPage),
  CompletedCoursesPage: () => import('./learning/completed-courses.modal').then(m => m.CompletedCoursesPage),
};

type Names = typeof rolePages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}
