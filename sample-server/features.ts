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
import { careerRoutes } from './career/career.routes';
import { checkInRoutes } from './check-ins/check-ins.routes';
import { coachingRoutes } from './coaching/coaching.routes';
import { feedbackRoutes } from './feedback/feedback.routes';
import { fileRoutes } from './files';
import { actualsRoutes } from './goals/actuals.routes';
import { approvalRoutes } from './goals/approval.routes';
import { cascadeRoutes } from './goals/cascade.routes';
import { kpiFormRoutes } from './goals/kpi-form.routes';
import { sheetRoutes } from './goals/sheet.routes';
import { commentsRoutes } from './hub/comments.routes';
import { directoryRoutes } from './hub/directory.routes';
import { homeRoutes } from './hub/home.routes';
import { hubRoutes } from './hub/hub.routes';
import { sharingRoutes } from './hub/sharing.routes';
import { sceneRoutes } from './hub/scenes.routes';
import { kudosRoutes } from './kudos/kudos.routes';
import { missionRoutes } from './missions/missions.routes';
import { outsidePages } from './outside-pages';
import { placesRoutes } from './places/places.routes';
import { profileRoutes } from './profile/profile.routes';
import { milestoneRoutes } from './program-management/milestones.routes';
import { planRoutes } from './program-management/plans.routes';
import { reviewCompetencyRoutes } from './reviews/competencies.routes';
import { reviewDocumentRoutes } from './reviews/documents.routes';
import { kpiFeedbackRoutes } from './reviews/kpi-feedback.routes';
import { reviewRoutes } from './reviews/reviews.routes';
import { wholeQueueRoutes } from './reviews/whole-queue.routes';
import { surveyRoutes } from './surveys/surveys.routes';
import { taskListRoutes } from './tasks/task-lists.routes';
import { taskRoutes } from './tasks/task.routes';
import { successionRoutes } from './team/succession.routes';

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
  analyticsRoutes,
  contestRoutes,
  deckRoutes,
  exportRoutes,
  insightRoutes,
  profileRoutes,
  successionRoutes,
  outsidePages,
  placesRoutes,
];
