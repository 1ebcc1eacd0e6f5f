import { accountPages } from './features/account/pages';
import { analyticsPages } from './features/analytics/pages';
import { announcementPages } from './features/announcements/pages';
import { checkInPages } from './features/check-ins/pages';
import { coachingPages } from './features/coaching/pages';
import { feedbackPages } from './features/feedback/pages';
import { goalPages } from './features/goals/pages';
import { hubPages } from './features/hub/pages';
import { jobPages } from './features/jobs/pages';
import { kudosPages } from './features/kudos/pages';
import { missionPages } from './features/missions/pages';
import { profilePages } from './features/profile/pages';
import { programPages } from './features/programs/pages';
import { reviewPages } from './features/reviews/pages';
import { rolePages } from './features/roles/pages';
import { skillPages } from './features/skills/pages';
import { surveyPages } from './features/surveys/pages';
import { taskPages } from './features/tasks/pages';
import { teamPages } from './features/team/pages';
import { uiPages } from './ui/pages';

/** Every page of the app, by name. Each feature lists its own. */
export const pages = {
  ...uiPages,
  ...accountPages,
  ...analyticsPages,
  ...announcementPages,
  ...checkInPages,
  ...coachingPages,
  ...feedbackPages,
  ...goalPages,
  ...hubPages,
  ...jobPages,
  ...kudosPages,
  ...missionPages,
  ...profilePages,
  ...programPages,
  ...reviewPages,
  ...rolePages,
  ...skillPages,
  ...surveyPages,
  ...taskPages,
  ...teamPages,
};
