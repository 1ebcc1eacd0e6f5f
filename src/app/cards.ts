import { analyticsCards } from './features/analytics/insights/insight.rows';
import { announcementCards } from './features/announcements/cards/rows';
import { checkInCards } from './features/check-ins/cards/rows';
import { coachingCards } from './features/coaching/cards/rows';
import { feedbackCards } from './features/feedback/cards/rows';
import { goalCards } from './features/goals/cards/rows';
import { jobCards } from './features/jobs/cards/rows';
import { kudosCards } from './features/kudos/cards/rows';
import { missionCards } from './features/missions/cards/rows';
import { reviewCards } from './features/reviews/cards/rows';
import { skillCards } from './features/skills/cards/rows';
import { surveyCards } from './features/surveys/cards/rows';
import { taskCards } from './features/tasks/cards/rows';
import { teamCards } from './features/team/cards/rows';
import type { CardTables } from './ui/cards/card-rows';

const features: CardTables[] = [
  analyticsCards,
  announcementCards,
  checkInCards,
  coachingCards,
  feedbackCards,
  goalCards,
  jobCards,
  kudosCards,
  missionCards,
  reviewCards,
  skillCards,
  surveyCards,
  taskCards,
  teamCards,
];

/** The hub's cards. Each feature that has some brings its own rows. */
export const cards: CardTables = {
  know: features.flatMap(({ know }) => know),
  todo: features.flatMap(({ todo }) => todo),
};
