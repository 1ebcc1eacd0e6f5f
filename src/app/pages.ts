import { accountPages } from './features/account/pages';
import { analyticsPages } from './features/analytics/pages';
import { checkInPages } from './features/check-ins/pages';
import { coachingPages } from './features/coaching/pages';
import { feedbackPages } from './features/feedback/pages';
import { announcementPages } from './features/announcements/pages';
import { goalPages } from './features/goals/pages';
import { hubPages } from './features/hub/pages';
import { jobPages } from './features/jobs/pages';
import { kudosPages } from './features/kudos/pages';
import { missionPages } from './features/missions/pages';
import { taskPages } from './features/tasks/pages';
import { reviewPages } from './features/reviews/pages';
import { programPages } from './features/programs/pages';
import { rolePages } from './features/roles/pages';
import { surveyPages } from './features/surveys/pages';
import { skillPages } from './features/skills/pages';
import { profilePages } from './features/profile/pages';
import { teamPages } from './features/team/pages';
import { notYetPages } from './ui/not-yet/pages';
import { uiPages } from './ui/pages';

/** Every page of the app, by name. Each feature lists its own. */
export const pages = {
  ...notYetPages,
  ...uiPages,
  ...accountPages,
  ...analyticsPages,
  ...checkInPages,
  ...announcementPages,
  ...kudosPages,
  ...surveyPages,
  ...rolePages,
  ...coachingPages,
  ...feedbackPages,
  ...goalPages,
  ...hubPages,
  ...jobPages,
  ...missionPages,
  ...programPages,
  ...taskPages,
  ...reviewPages,
  ...skillPages,
  ...profilePages,
  ...teamPages,
};
