/*
 * Defines the one contest and the dashboard that shows it. The rewards and measures are the common
 * source: the routes compute standings from them, while here they are turned into the contest data
 * that the widgets carry in their config. Adding a measure therefore also adds a rule and a team
 * column.
 */
import dayjs from 'dayjs';
import { type CubeMeasure, measures } from './cube';
import { type Dashboard, periods, type Widget } from './widgets';

const { revenue, orders } = measures;
/**
 * Taken from yesterday, so on 1 January the contest still runs in the year just ended.
 */
const year = dayjs().subtract(1, 'day').year();

/** One contest runs: each reward is won with a share of the personal target in every measure. */
export const contest = {
  id: 1,
  measures: [revenue, orders] as CubeMeasure[],
  rewards: [
    { id: 1, name: 'Bronze', description: 'A dinner for two', share: 0.6 },
    { id: 2, name: 'Silver', description: 'A weekend by the sea', share: 0.9 },
    { id: 3, name: 'Gold', description: 'A week in Lisbon', share: 1.25 },
  ],
};

/**
 * The same list goes to every reward; the shares that tell rewards apart are not part of it.
 */
const rules = contest.measures.map(({ id }) => ({
  measureId: id,
  scope: 'SELF',
  metadata: JSON.stringify({ filter: { range: 'custom' } }),
}));

const contestData = {
  subContestId: contest.id,
  startDate: `${year}-01-01`,
  endDate: `${year}-12-31`,
  detailedContestCategoryList: [
    {
      contestCategoryRewardRuleList: contest.rewards.map(({ id }) => ({
        detailedContestRewardId: id,
        ruleMasterData: { ruleGroupDetList: [{ rules }] },
      })),
    },
  ],
};

/**
 * The given config is spread last, so a view could replace contestData by naming it.
 */
const view = (name: string, config: Widget['config'], chart = 'gauge'): Widget => ({
  name,
  type: 'contest',
  chart,
  measures: contest.measures,
  config: { contestData, ...config },
});

/**
 * Measure columns are named after the measure's id, here m1 and m5, and carry no label of their
 * own.
 */
const teamColumns = [
  { propertyName: 'name', label: 'Name', enable: 1 },
  ...contest.measures.map(({ id }) => ({ propertyName: `m${id}`, enable: 1 })),
  { propertyName: 'reward', label: 'Reward', enable: 1 },
];

export const salesCup: Dashboard = {
  id: 8,
  name: 'Sales cup',
  config: periods(),
  widgets: [
    view('Your reward so far', { contestType: 'text', rewardType: 'current', note: 'Rewards are handed out in January.' }),
    view('Your figures', { contestType: 'scoreCard' }),
    view('On the way to gold', { contestType: 'progress_n_target', chart_summary: { enable: true } }),
    view('Your team', { type: 'teamContest', teamContestHeader: teamColumns, directReport: false }),
    view('Share of your target', { contestType: 'gauge' }),
    view('Actual and target', { contestType: 'bar' }, 'column_sm'),
    view('Rewards within reach', { contestType: 'half_gauge_n_target' }),
  ],
};
