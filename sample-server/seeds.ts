import { seedAnalytics } from './analytics/analytics.seed';
import { seedAnnouncements } from './announcements/announcements.seed';
import { seedCheckIns } from './check-ins/check-ins.seed';
import { seedCoaching } from './coaching/coaching.seed';
import { seedFeedback } from './feedback/feedback.seed';
import { seedGoals } from './goals/goals.seed';
import { seedJobs } from './jobs/jobs.seed';
import { seedKudos } from './kudos/kudos.seed';
import { seedMissions } from './missions/missions.seed';
import { seedProfiles } from './profile/profile.seed';
import { seedPlans } from './programs/plans.seed';
import { seedReviews } from './reviews/reviews.seed';
import { seedRoles } from './roles/roles.seed';
import { seedSkills } from './skills/skills.seed';
import { seedSurveys } from './surveys/surveys.seed';
import { seedTasks } from './tasks/tasks.seed';
import { seedTeam } from './team/team.seed';
import type { Seed } from './shared/world';

/** What has happened in the company so far. A seed may build on those before it, and takes the steps that routes take. */
export const seeds: Seed[] = [
  seedGoals,
  seedReviews,
  seedCheckIns,
  seedFeedback,
  seedCoaching,
  seedMissions,
  seedTasks,
  seedPlans,
  seedAnnouncements,
  seedKudos,
  seedSurveys,
  seedSkills,
  seedJobs,
  seedRoles,
  seedProfiles,
  seedTeam,
  seedAnalytics,
];
