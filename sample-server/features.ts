import type { FastifyInstance } from 'fastify';
import { accountRoutes } from './account/account.routes';
import { settingsRoutes } from './account/settings.routes';
import { signInRoutes } from './account/sign-in.routes';
import { analyticsRoutes } from './analytics/analytics.routes';
import { contestRoutes } from './analytics/contests.routes';
import { deckRoutes } from './analytics/decks.routes';
import { exportRoutes } from './analytics/export.routes';
import { insightRoutes } from './analytics/insights.routes';
import { announcementRoutes } from './announcements/announcements.routes';
import { checkInRoutes } from './check-ins/check-ins.routes';
import { coachingRoutes } from './coaching/coaching.routes';
import { feedbackRoutes } from './feedback/feedback.routes';
import { actualsRoutes } from './goals/actuals.routes';
import { approvalRoutes } from './goals/approval.routes';
import { cascadeRoutes } from './goals/cascade.routes';
import { kpiFormRoutes } from './goals/kpi-form.routes';
import { sheetRoutes } from './goals/sheet.routes';
import { commentsRoutes } from './hub/comments.routes';
import { directoryRoutes } from './hub/directory.routes';
import { homeRoutes } from './hub/home.routes';
import { hubRoutes } from './hub/hub.routes';
import { sceneRoutes } from './hub/scenes.routes';
import { sharingRoutes } from './hub/sharing.routes';
import { jobRoutes } from './jobs/jobs.routes';
import { kudosRoutes } from './kudos/kudos.routes';
import { missionRoutes } from './missions/missions.routes';
import { profileRoutes } from './profile/profile.routes';
import { resumeRoutes } from './profile/resume.routes';
import { milestoneRoutes } from './programs/milestones.routes';
import { planRoutes } from './programs/plans.routes';
import { reviewCompetencyRoutes } from './reviews/competencies.routes';
import { reviewDocumentRoutes } from './reviews/documents.routes';
import { kpiFeedbackRoutes } from './reviews/kpi-feedback.routes';
import { reviewRoutes } from './reviews/reviews.routes';
import { wholeQueueRoutes } from './reviews/whole-queue.routes';
import { roleRoutes } from './roles/roles.routes';
import { careerRoutes } from './shared/career/career.routes';
import { fileRoutes } from './shared/files';
import { outsidePages } from './shared/outside-pages';
import { placesRoutes } from './shared/places.routes';
import { assessmentRoutes } from './skills/assessments.routes';
import { skillRoutes } from './skills/skills.routes';
import { surveyRoutes } from './surveys/surveys.routes';
import { taskListRoutes } from './tasks/task-lists.routes';
import { taskRoutes } from './tasks/task.routes';
import { successionRoutes } from './team/succession.routes';
import { talentRoutes } from './team/talent.routes';

/** Each feature brings its routes; what they remember lies beside them. */
export const features: ((server: FastifyInstance) => void)[] = [
  accountRoutes,
  signInRoutes,
  settingsRoutes,
  hubRoutes,
  homeRoutes,
  commentsRoutes,
  directoryRoutes,
  sharingRoutes,
  sceneRoutes,
  fileRoutes,
  sheetRoutes,
  kpiFormRoutes,
  cascadeRoutes,
  approvalRoutes,
  actualsRoutes,
  reviewRoutes,
  reviewCompetencyRoutes,
  reviewDocumentRoutes,
  kpiFeedbackRoutes,
  wholeQueueRoutes,
  feedbackRoutes,
  checkInRoutes,
  announcementRoutes,
  missionRoutes,
  kudosRoutes,
  surveyRoutes,
  coachingRoutes,
  taskListRoutes,
  taskRoutes,
  planRoutes,
  milestoneRoutes,
  careerRoutes,
  skillRoutes,
  assessmentRoutes,
  roleRoutes,
  jobRoutes,
  analyticsRoutes,
  contestRoutes,
  deckRoutes,
  exportRoutes,
  insightRoutes,
  profileRoutes,
  resumeRoutes,
  talentRoutes,
  successionRoutes,
  outsidePages,
  placesRoutes,
];
