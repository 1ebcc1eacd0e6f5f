/*
 * Puts together the dashboards the sample server starts with. Some are written out here, others
 * come ready from neighbouring seeds, and one list at the end brings them into the order of their
 * tabs. A widget names measures and levels of the cube instead of holding figures: it is grouped
 * by one level and may list further ones to drill into. Pieces that several dashboards need are
 * defined once at the top.
 */
import { labelled, markets, operations, shares } from './charts.seed';
import { salesCup } from './contests.seed';
import { levels, measures } from './cube';
import { choice, type Dashboard, periods } from './widgets';
import { businessReview, orderBook } from './widgets.seed';

const { region, country, office, team, product, customer, channel, month, quarter, day } = levels;
const { revenue, profit, margin, orders, applicants, hires, leavers, tickets, solvedShare, hoursToAnswer, satisfaction } =
  measures;

/**
 * Runs from the widest place to the narrowest. The three dashboards written with it share these
 * very objects, so changing one in place would change it for all of them.
 */
const places = [choice(region), choice(country), choice(office)];
/**
 * Meant to be spread into an entry beside its measure; the target object inside stays shared
 * between the copies.
 */
const againstTarget = { ssc: 1, target: { enable: true } };
/**
 * Used as a whole config, so a widget that needs another setting as well must spread it into its
 * own object.
 */
const withTrend = { trend: { enable: true } };

/**
 * The channel filter differs from the rest in allowing a single choice. Drill lists go from coarse
 * to fine, as from region to country to office, and linked widgets bring their own measures and
 * level.
 */
const sales: Dashboard = {
  id: 1,
  name: 'Sales',
  config: {
    ...periods(...places, choice(product), choice(customer), choice(channel, { multiSelect: false })),
    scale: { label: 'Share of target', type: 'Interval', scaleUOM: { UOM: '%', enabled: true } },
  },
  widgets: [
    {
      name: 'Revenue by region',
      measures: [{ measure: revenue, ssc: 1 }],
      by: region,
      drill: [country, office],
      filterBy: [choice(product)],
    },
    { name: 'Revenue', chart: 'text', measures: [{ measure: revenue, ...againstTarget }], config: withTrend },
    {
      name: 'Revenue by month',
      chart: 'line',
      measures: [{ measure: revenue, target: { enable: true } }],
      by: month,
      drill: [day],
      config: { enableComparision: true, description: 'Invoiced revenue without tax, by the day of the order.' },
    },
    {
      name: 'Profit by product',
      chart: 'bar',
      measures: [profit],
      by: product,
      linked: [
        { name: 'Profit by quarter', measures: [profit], by: quarter },
        { name: 'Best customers', chart: 'grid', measures: [profit, orders], by: customer, top: 5 },
      ],
    },
    { name: 'Revenue by channel', chart: 'pie', measures: [labelled(revenue)], by: channel, drill: [product], config: shares },
    {
      name: 'Countries',
      chart: 'grid',
      measures: [{ measure: revenue, ssc: 1 }, margin],
      by: country,
      drill: [office],
      config: { col_summary: { enable: true } },
    },
  ],
};

/**
 * The description is markup passed through encodeURI, so <p> is stored as %3Cp%3E and has to be
 * decoded before it is shown.
 */
const people: Dashboard = {
  id: 2,
  name: 'People',
  // Accepts whoever it is asked about; the other dashboards written here leave this out.
  isFor: () => true,
  config: {
    ...periods(choice(team), ...places),
    headerCard: {
      enabled: true,
      header: 'Growing with care',
      description: encodeURI('<p>Who joined us and who left. Figures are loaded <b>every night</b>.</p>'),
    },
  },
  widgets: [
    { name: 'Hires', chart: 'text', measures: [{ measure: hires, ...againstTarget }], config: withTrend },
    { name: 'Hires and leavers', measures: [hires, leavers], by: quarter, drill: [month] },
    { name: 'Applicants by team', chart: 'bar', measures: [applicants], by: team, drill: [region, country] },
  ],
};

/**
 * Unlike the scale of the sales dashboard, this one is of type Bar and names no unit.
 */
const support: Dashboard = {
  id: 3,
  name: 'Support',
  config: { ...periods(...places, choice(product)), scale: { type: 'Bar', scaleUOM: { enabled: true } } },
  widgets: [
    { name: 'Solved in time', chart: 'text', measures: [{ measure: solvedShare, ...againstTarget }], config: withTrend },
    { name: 'Tickets by month', chart: 'area', measures: [tickets], by: month, drill: [day] },
    {
      name: 'Service by region',
      chart: 'grid',
      measures: [{ measure: hoursToAnswer, ssc: 1 }, satisfaction],
      by: region,
      drill: [country, office],
    },
  ],
};

/** A page for the hub, which is no tab of the dashboards. */
const weeklyInsight: Dashboard = {
  id: 9,
  name: 'This week in sales',
  pageType: 'INSIGHT',
  widgets: [{ name: 'Revenue this week', measures: [revenue], by: region, config: { filter: { strict: true, range: 'wtd' } } }],
};

/** In the order of their tabs. */
export const seededDashboards: Dashboard[] = [
  sales,
  people,
  support,
  markets,
  operations,
  businessReview,
  orderBook,
  salesCup,
  weeklyInsight,
];
