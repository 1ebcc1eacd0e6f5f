/*
 * Describes the cube that the analytics answers are computed from: levels that sort facts into
 * members, and measures that turn a list of facts into a number. A level maps one fact to a member
 * whose key names its dimension and level, so facts can be grouped by that key. A measure's
 * formulas then run on the facts of a group, for the actual figure and, where there is one, the
 * target. Formulas are small functions put together from one another and keep no state; only the
 * levels of time remember members they have already worked out.
 */
import dayjs from 'dayjs';
import type { Dimension } from '../../src/app/features/analytics/data/filter.records';
import { type Fact, stages } from './facts';

export interface Member {
  /**
   * Includes dimension and level, such as [Place].[Region].[North], so equal names on two levels
   * stay apart.
   */
  key: string;
  name: string;
  /** What members are sorted by. */
  rank: string;
  /** A country's code on maps. */
  code?: string;
}

export interface Level {
  id: number;
  dimensionId: number;
  name: string;
  /** Only for the levels of time. */
  grain?: string;
  member(fact: Fact): Member;
}

const dimensionNames = ['Time', 'Place', 'Team', 'Product', 'Customer', 'Channel', 'Stage', 'Order'] as const;
type DimensionName = (typeof dimensionNames)[number];

/**
 * Wraps a function that picks a value from a fact. A plain string serves as key, name and rank at
 * once; a level that needs them to differ returns a member instead. The dimension's id is its
 * place in dimensionNames plus one, so reordering that list would change the ids.
 */
function level(id: number, dimension: DimensionName, name: string, of: (fact: Fact) => string | Member): Level {
  const member = (fact: Fact): Member => {
    const found = of(fact);
    const own = typeof found === 'string' ? { key: found, name: found, rank: found } : found;
    // The full key comes after the spread, as it must replace the short one.
    return { ...own, key: `[${dimension}].[${name}].[${own.key}]` };
  };
  return { id, dimensionId: dimensionNames.indexOf(dimension) + 1, name, member };
}

/**
 * Months count from 0, so for May and quarters 4 % 3 = 1 month is taken off, which gives 1 April.
 * Going to the start of the month first keeps a 31st from causing trouble.
 */
export const startOfMonths = (date: dayjs.Dayjs, months: number) =>
  date.startOf('month').subtract(date.month() % months, 'month');
/**
 * Weeks begin on Monday: a Sunday is day 0 and goes back (0 + 6) % 7 = 6 days, a Monday none.
 */
export const startOfWeek = (date: dayjs.Dayjs) => date.subtract((date.day() + 6) % 7, 'day');

/** The key of a period ends in its first day, as yyyymmdd. */
function period(id: number, name: string, start: (date: dayjs.Dayjs) => dayjs.Dayjs, label: (start: dayjs.Dayjs) => string) {
  // Many facts share a day, so each day is parsed and formatted once per level. For 2024-05-15 the
  // quarter level keeps key 20240401 and name Q2 24. The rank is the same yyyymmdd text, which
  // sorts by time.
  const known = new Map<string, Member>();
  const of = ({ day }: Fact) => {
    if (!known.has(day)) {
      const first = start(dayjs(day));
      known.set(day, { key: first.format('YYYYMMDD'), rank: first.format('YYYYMMDD'), name: label(first) });
    }
    return known.get(day)!;
  };
  return { ...level(id, 'Time', name, of), grain: name.toLowerCase() };
}

const written = (pattern: string) => (date: dayjs.Dayjs) => date.format(pattern);
/**
 * Needs the first month of a quarter: April is 3, and 3 / 3 + 1 = 2. Another month would give a
 * fraction.
 */
const quarterName = (date: dayjs.Dayjs) => `Q${date.month() / 3 + 1} ${date.format('YY')}`;

/**
 * Offices are keyed by their coordinates, so two with one name do not merge. Stages are ranked by
 * their place in the stages list rather than by the alphabet. Other code finds levels by id, and
 * satisfies checks each entry while keeping the property names known to the compiler.
 */
export const levels = {
  year: period(101, 'Year', date => date.startOf('year'), written('YYYY')),
  quarter: period(102, 'Quarter', date => startOfMonths(date, 3), quarterName),
  month: period(103, 'Month', date => date.startOf('month'), written('MMM YY')),
  week: period(104, 'Week', startOfWeek, written('D MMM YY')),
  day: period(105, 'Day', date => date, written('D MMM YY')),
  region: level(201, 'Place', 'Region', ({ office }) => office.region),
  country: level(202, 'Place', 'Country', ({ office: { country, code } }) => ({
    key: country,
    name: country,
    rank: country,
    code,
  })),
  office: level(203, 'Place', 'Office', ({ office: { name, lat, lng } }) => ({ key: `${lat}|${lng}`, name, rank: name })),
  team: level(301, 'Team', 'Team', ({ team }) => team),
  product: level(401, 'Product', 'Product', ({ product }) => product),
  customer: level(501, 'Customer', 'Customer', ({ customer }) => customer),
  channel: level(601, 'Channel', 'Channel', ({ channel }) => channel),
  stage: level(701, 'Stage', 'Stage', ({ stage }) => ({
    key: stage,
    name: stage,
    rank: String(stages.findIndex(([name]) => name === stage)),
  })),
  order: level(801, 'Order', 'Order', ({ order }) => order),
} satisfies Record<string, Level>;

/**
 * Takes an id as number or text, so '201' finds the region; what is no number matches nothing and
 * gives undefined.
 */
export const levelById = (id: unknown): Level | undefined => Object.values<Level>(levels).find(one => one.id === Number(id));

export const dimensions: Dimension[] = dimensionNames.map((name, index) => ({
  id: index + 1,
  name,
  levels: Object.values<Level>(levels)
    .filter(({ dimensionId }) => dimensionId === index + 1)
    .map(one => ({ id: one.id, name: one.name, dimLevelType: one.grain && `TIME${one.grain.toUpperCase()}S` })),
}));

type Formula = (facts: Fact[]) => number;
/**
 * The names of those fields of a fact that hold numbers, so sum cannot be asked to add up text.
 */
type Figure = { [K in keyof Fact]: Fact[K] extends number ? K : never }[keyof Fact];

export interface CubeMeasure {
  id: number;
  name: string;
  uom?: string;
  formatString: string;
  actual: Formula;
  target?: Formula;
  lowerIsBetter?: boolean;
}

const sum =
  (figure: Figure): Formula =>
  facts =>
    facts.reduce((total, fact) => total + fact[figure], 0);
const count: Formula = facts => facts.length;
/**
 * An empty or zero whole is replaced by 1, so a group without facts gives 0 instead of NaN.
 */
const ratio =
  (part: Formula, whole: Formula, factor = 1): Formula =>
  facts =>
    (factor * part(facts)) / (whole(facts) || 1);
/**
 * Rounds to a whole number after multiplying: 10 orders at 0.96 are 9.6 and become 10.
 */
const times =
  (formula: Formula, factor: number): Formula =>
  facts =>
    Math.round(formula(facts) * factor);
const profit: Formula = facts => sum('revenue')(facts) - sum('cost')(facts);
const revenueThrough =
  (channel: string): Formula =>
  facts =>
    sum('revenue')(facts.filter(fact => fact.channel === channel));
const orderValues = (facts: Fact[]) => facts.map(({ revenue }) => revenue);

const whole = { formatString: '-###,###,##0' };
const euros = { ...whole, uom: '€' };
const percent = { formatString: '-##0.0', uom: '%' };

/**
 * Targets are computed from the same facts as the actual figure, so they shrink and grow with the
 * filter. The cost and profit factors, 0.58 and 0.42, add up to the planned revenue, and the
 * margin's fixed 42 agrees with them. First and last order go by the order of the list handed in,
 * and these two, like the largest and smallest order, need at least one fact.
 */
export const measures = {
  revenue: { id: 1, name: 'Revenue', ...euros, actual: sum('revenue'), target: sum('plannedRevenue') },
  cost: { id: 2, name: 'Cost', ...euros, actual: sum('cost'), target: times(sum('plannedRevenue'), 0.58), lowerIsBetter: true },
  profit: { id: 3, name: 'Profit', ...euros, actual: profit, target: times(sum('plannedRevenue'), 0.42) },
  margin: { id: 4, name: 'Margin', ...percent, actual: ratio(profit, sum('revenue'), 100), target: () => 42 },
  orders: { id: 5, name: 'Orders', ...whole, actual: count, target: times(count, 0.96) },
  orderValue: {
    id: 6,
    name: 'Average order',
    ...euros,
    actual: ratio(sum('revenue'), count),
    target: ratio(sum('plannedRevenue'), count),
  },
  leads: { id: 7, name: 'Leads', ...whole, actual: sum('leads'), target: times(count, 3.4) },
  applicants: { id: 8, name: 'Applicants', ...whole, actual: sum('applicants'), target: times(count, 0.48) },
  hires: { id: 9, name: 'Hires', ...whole, actual: sum('hires'), target: times(count, 0.024) },
  leavers: { id: 10, name: 'Leavers', ...whole, actual: sum('leavers'), target: times(count, 0.018), lowerIsBetter: true },
  tickets: { id: 11, name: 'Tickets', ...whole, actual: sum('tickets'), target: times(count, 3), lowerIsBetter: true },
  solved: { id: 12, name: 'Solved', ...whole, actual: sum('solved'), target: times(sum('tickets'), 0.94) },
  solvedShare: {
    id: 13,
    name: 'Solved in time',
    ...percent,
    actual: ratio(sum('solved'), sum('tickets'), 100),
    // A fixed target holds for any group, even an empty one; a share must not be scaled by the
    // number of facts.
    target: () => 94,
  },
  hoursToAnswer: {
    id: 14,
    name: 'First answer',
    formatString: '-##0.0',
    uom: 'h',
    actual: ratio(sum('hoursToAnswer'), count),
    target: () => 3.5,
    lowerIsBetter: true,
  },
  satisfaction: { id: 15, name: 'Satisfaction', formatString: '-0.00', actual: ratio(sum('rating'), count), target: () => 4.2 },
  firstOrder: { id: 16, name: 'First order', ...euros, actual: facts => facts[0].revenue },
  lastOrder: { id: 17, name: 'Last order', ...euros, actual: facts => facts.at(-1)!.revenue },
  largestOrder: { id: 18, name: 'Largest order', ...euros, actual: facts => Math.max(...orderValues(facts)) },
  smallestOrder: { id: 19, name: 'Smallest order', ...euros, actual: facts => Math.min(...orderValues(facts)) },
  directSales: { id: 30, name: 'Direct', ...euros, actual: revenueThrough('Direct') },
  partnerSales: { id: 31, name: 'Partners', ...euros, actual: revenueThrough('Partners') },
  onlineSales: { id: 32, name: 'Online', ...euros, actual: revenueThrough('Online') },
} satisfies Record<string, CubeMeasure>;

/** The company's rating scale, in percent of the target. */
export const ratingScale = [
  { name: 'Behind', color: '#F22B43', from: 0, to: 90 },
  { name: 'Close', color: '#F5A623', from: 90, to: 100 },
  { name: 'On target', color: '#40C956', from: 100, to: 110 },
  { name: 'Ahead', color: '#3A83FF', from: 110 },
];
