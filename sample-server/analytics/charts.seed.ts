import dayjs from 'dayjs';
import type { DataRecord } from '../../src/app/features/analytics/data/section.records';
import { type CubeMeasure, levels, measures } from './cube';
import { choice, type Dashboard, periods, type ShownMeasure, type Widget } from './widgets';

const { region, country, office, team, product, channel, stage, quarter, month, week } = levels;
const { revenue, cost, profit, margin, orders, leads, applicants, hires, leavers, tickets } = measures;

export const labelled = (measure: CubeMeasure, settings?: Partial<ShownMeasure>): ShownMeasure => ({
  measure,
  data_points: { enable: true },
  ...settings,
});
const onAxes = (...all: CubeMeasure[]) => all.map((measure, index) => ({ measure, axisId: index + 1 }));
const withTarget = { target: { enable: true } };
const rated = { ssc: 1, ...withTarget };
export const shares = { data_label: { show_actual: true, show_perct: true } };

/** Each product's next release takes a quarter, one after the other; the work is as far as the calendar. */
const releasePlan: Widget['finish'] = (content, _, dataDay) => {
  const dayOf = (date: dayjs.Dayjs): DataRecord => ({
    key: `[Time].[Day].[${date.format('YYYYMMDD')}]`,
    name: date.format('D MMM YY'),
  });
  const data = content.response!.data!.map((record, index) => {
    const start = dayjs(dataDay)
      .startOf('month')
      .add(3 * index - 10, 'week');
    const end = start.add(12, 'week');
    const actual = Math.min(1, Math.max(0, dayjs(dataDay).diff(start) / end.diff(start)));
    return {
      ...record,
      children: [{ ...dayOf(start), children: [{ ...dayOf(end), measures: [{ value: { actual }, metadata: {} }] }] }],
    };
  });
  return Object.assign({}, content, { response: { ...content.response, data } });
};

export const markets: Dashboard = {
  id: 4,
  name: 'Markets',
  config: periods(choice(region), choice(country), choice(product)),
  widgets: [
    {
      name: 'Leads and profit',
      measures: [labelled(leads, { color: '#3460FF' }), labelled(profit, { color: '#14a898' })],
      by: month,
      drill: [week],
      turn: [product, region],
      config: { measureFilter: true },
    },
    {
      name: 'Revenue by country',
      kind: 'map',
      chart: 'map',
      measures: [revenue],
      by: country,
      drill: [office],
      config: { mapCode: 'europe', legend: { enable: true, legendType: 'dimension' }, showSummaryTable: true },
    },
    {
      name: 'Orders by region and channel',
      measures: [labelled(orders, { data_points: { enable: true, displayStackValue: true } })],
      by: region,
      across: channel,
      drill: [country],
    },
    {
      name: 'From sales to profit',
      chart: 'waterfall',
      measures: [
        measures.directSales,
        measures.partnerSales,
        measures.onlineSales,
        { measure: cost, operand: '-', color: '#F22B43' },
      ],
      config: { subTotal: [{ position: 3, label: 'Revenue', color: '#5b6b94' }], waterfallConfig: { label: 'Profit' } },
    },
    { name: 'Deals by stage', chart: 'funnel', measures: [labelled(orders)], by: stage, drill: [team], config: shares },
    { name: 'Share of the products', chart: 'donut', measures: [revenue], by: product, drill: [channel] },
    { name: 'Profit by country', chart: 'treemap', measures: [labelled(profit)], by: country, drill: [office] },
    {
      name: 'Size and margin of the countries',
      kind: 'bubble',
      chart: 'bubble',
      measures: onAxes(revenue, margin, leads),
      table: [country],
      config: { xAxis: 'Revenue', yAxis: 'Margin in %' },
    },
    { name: 'Revenue by week', kind: 'timeseries', chart: 'line', measures: [revenue], by: week },
    {
      name: 'Order sizes by week',
      kind: 'candlestick',
      chart: 'candlestick',
      measures: onAxes(measures.firstOrder, measures.lastOrder, measures.largestOrder, measures.smallestOrder),
      by: week,
    },
    {
      name: 'Revenue and cost against plan',
      chart: 'stacked-target-column',
      measures: [labelled(revenue, withTarget), labelled(cost, withTarget)],
      by: channel,
    },
    {
      name: 'Revenue and margin',
      measures: [
        { measure: revenue, axis_name: 'Revenue' },
        { measure: margin, type: 'spline', axis_name: 'Margin in %' },
      ],
      by: quarter,
      config: { axisList: [{ name: 'Revenue' }, { name: 'Margin in %', position: 'right' }] },
    },
    {
      name: 'Offices',
      kind: 'googleMap',
      chart: 'map',
      measures: [{ measure: profit, ssc: 1, type: 'radius' }, orders],
      by: office,
    },
    {
      name: 'Leads by office',
      chart: 'bar',
      measures: [labelled(leads, { color: '#14a898' })],
      by: office,
      config: { col_summary: { enable: true, label: 'All offices', color: '#5b6b94' } },
    },
    { name: 'Regions against plan', chart: 'matrix-column', measures: [{ measure: revenue, ...rated }], by: region },
  ],
};

export const operations: Dashboard = {
  id: 5,
  name: 'Operations',
  config: periods(choice(team), choice(region)),
  widgets: [
    { name: 'Profit against plan', chart: 'half_gauge', measures: [{ measure: profit, ...rated }] },
    { name: 'Hires against plan', chart: 'progress_n_target', measures: [{ measure: hires, ...rated }] },
    { name: 'Applicants against plan', chart: 'half_gauge_n_target', measures: [{ measure: applicants, ...rated }] },
    {
      name: 'Coming and going',
      chart: 'butterfly',
      measures: [
        { measure: hires, axis_name: 'Hires' },
        { measure: leavers, axis_name: 'Leavers' },
      ],
      by: team,
    },
    {
      name: "The customer's way",
      chart: 'journey',
      kind: 'journey',
      measures: [leads, orders, revenue, measures.hoursToAnswer, measures.satisfaction].map(measure => ({ measure, ssc: 1 })),
      config: {
        xbands: ['Interest', 'Order', 'Payment', 'Help', 'Loyalty'].map((label, index) => ({ label, value: index + 0.5 })),
        ybands: [
          { label: 'Behind', value: 90 },
          { label: 'On plan', value: 140 },
        ],
      },
    },
    {
      name: 'Release plan',
      kind: 'projectManagement',
      chart: 'gantt',
      measures: [{ measure: orders, name: 'Done' }],
      by: product,
      finish: releasePlan,
    },
    { name: 'Tickets and leads by product', chart: 'spider-area', measures: [tickets, leads], by: product },
    { name: 'Applicants by team', chart: 'pyramid', measures: [labelled(applicants)], by: team, top: 4 },
    { name: 'Tickets by channel', chart: 'pie', measures: [labelled(tickets)], by: channel, config: shares },
    {
      name: 'Speed and satisfaction',
      kind: 'scatter',
      chart: 'scatter',
      measures: onAxes(measures.hoursToAnswer, measures.satisfaction),
      table: [region, quarter],
      config: { xAxis: 'Hours to the first answer', yAxis: 'Satisfaction' },
    },
    { name: 'Hires by month', chart: 'areaspline', measures: [{ measure: hires, cumulative: true }], by: month },
    { name: 'Leavers by region', chart: 'inline-column', measures: [{ measure: leavers, ssc: 1 }], by: region },
    {
      name: 'Solved in time, by region',
      chart: 'matrix-pie',
      measures: [{ measure: measures.solvedShare, ...rated }],
      by: region,
    },
    {
      name: 'Tickets by office',
      measures: [labelled(tickets, { color: '#8258e0' })],
      by: office,
      config: { scroll: { enable: true, minCol: 8 } },
    },
    { name: 'Tickets by region', chart: 'funnel(inverted)', measures: [labelled(tickets)], by: region, config: shares },
    { name: 'Hires by team', chart: 'pyramid(inverted)', measures: [labelled(hires)], by: team, top: 5 },
    { name: 'Leavers by team', chart: 'spider-column', measures: [leavers], by: team },
    { name: 'Applicants and hires by quarter', chart: 'area', measures: [applicants, hires], by: quarter },
  ],
};
