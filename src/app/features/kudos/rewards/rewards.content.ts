import { sum } from '@core/values/numbers';

/** The rewards have no server behind them: this is all that their pages show. Words are text keys. */
export interface Reward {
  badge: string;
  title: string;
  note: string;
  points: number;
}

export const earned: Reward[] = [
  { badge: 'CUSTOMER_HERO', title: 'rewards.customers', note: 'rewards.customersNote', points: 500 },
  { badge: 'TEAM_PLAYER', title: 'rewards.together', note: 'rewards.togetherNote', points: 350 },
  { badge: 'BRIGHT_IDEA', title: 'rewards.ideas', note: 'rewards.ideasNote', points: 250 },
  { badge: 'FAST_LEARNER', title: 'rewards.learning', note: 'rewards.learningNote', points: 150 },
];

const balance = sum(earned.map(({ points }) => points));

export const offers: Reward[] = [
  { badge: 'THANK_YOU', title: 'rewards.lunch', note: 'rewards.lunchNote', points: 400 },
  { badge: 'FAST_LEARNER', title: 'rewards.course', note: 'rewards.courseNote', points: 900 },
  { badge: 'EXTRA_MILE', title: 'rewards.dayOff', note: 'rewards.dayOffNote', points: 2000 },
];

export const reviews = [
  { displayName: 'Priya Raman', words: 'rewards.firstReview' },
  { displayName: 'Rafael Costa', words: 'rewards.secondReview' },
  { displayName: 'Wei Zhang', words: 'rewards.thirdReview' },
];

export const wallet: Reward = { badge: 'badge', title: 'rewards.balance', note: 'rewards.balanceNote', points: balance };
