/*
 * Sets up two dashboards and the map document with the meeting places. Small builders make the
 * widgets that recur, such as order tables and custom content, and the dashboards list them beside
 * widgets written out in place. All of it is settings: describe turns a widget into a section, and
 * finish reshapes the computed content where a widget needs that. Position matters, because place
 * numbers widgets by it, so one inserted in the middle shifts the ids of those after it.
 */
import type { DataRecord } from '../../src/app/features/analytics/data/section.records';
import { EnableState } from '../../src/app/features/analytics/data/section.records';
import type { TableHeader } from '../../src/app/features/analytics/data/widget-settings.records';
import { type CubeMeasure, type Level, levels, measures } from './cube';
import { choice, type Dashboard, periods, type Widget } from './widgets';

const { region, country, office, team, product, customer, channel, quarter, month, day, order } = levels;
const { revenue, cost, profit, margin, orders, orderValue, hires, leavers, tickets, solvedShare, satisfaction } = measures;

/**
 * describe writes the keys beside measure into the JSON metadata of the component, so a rated
 * measure carries ssc and target there, while a bare one brings nothing extra.
 */
const rated = (measure: CubeMeasure) => ({ measure, ssc: 1, target: { enable: true } });
const trend = { enable: true };
/**
 * Several widgets point to this object, as they do to trend, so neither may be changed in place.
 */
const chart_summary = { enable: true };

/**
 * The d_ and m_ ids have to match the keys in a record's col, since withOrderLinks and the
 * workbook export look cells up by them. settings come last and can replace the title.
 */
const ofLevel = ({ id, name }: Level, settings?: Partial<TableHeader>) => ({ id: `d_${id}`, title: name, ...settings });
const ofMeasure = ({ id, name }: CubeMeasure) => ({ id: `m_${id}`, title: name });

/** Each order leads to its page in the company's order book. */
const withOrderLinks: Widget['finish'] = content => {
  const linked = (record: DataRecord) => {
    // The table must hold the order level: without that column cell is undefined, and reading its
    // name throws.
    const cell = record.col![`d_${order.id}`];
    // HV-2603101 leads to /order-book.html?order=HV-2603101.
    const link = { link: `/order-book.html?order=${encodeURIComponent(cell.name!)}`, log: cell.name };
    // Record, col and cell are each copied, so the incoming content stays as it was and the other
    // columns are carried over.
    return { ...record, col: { ...record.col, [`d_${order.id}`]: { ...cell, ...link } } };
  };
  return Object.assign({}, content, { response: { ...content.response, data: content.response!.data!.map(linked) } });
};

/**
 * table says which levels a record holds, header in which order the columns stand, so a column
 * added to header needs its level or measure listed above it. Product and office carry group_id 1,
 * the id of the group below. config is spread last: callers add paging or sorting with it, and a
 * header or group given there would replace the whole one here. An undefined top sets no limit.
 */
const orderTable = (name: string, top: number | undefined, config: Widget['config']): Widget => ({
  name,
  type: 'transactional',
  chart: 'grid',
  table: [order, customer, day, product, office],
  measures: [revenue, { measure: margin, ssc: 1 }],
  top,
  finish: withOrderLinks,
  config: {
    header: [
      ofLevel(order, { format: { renderType: 'link' } }),
      ofLevel(customer),
      ofMeasure(revenue),
      ofMeasure(margin),
      ofLevel(day),
      ofLevel(product, { group_id: 1, format: { font_format: { bold: true } } }),
      ofLevel(office, { group_id: 1 }),
    ],
    group: [{ id: 1, name: 'Product and office', measureIds: [] }],
    ...config,
  },
});

/**
 * Gives a line over the months and the ten customers with the most of the measure. groupId repeats
 * the measure's id, and the key figure carries the same one, which links the pair to it.
 */
const byMeasure = (measure: CubeMeasure): Widget[] => [
  { name: `${measure.name} by month`, chart: 'line', measures: [measure], by: month, config: { groupId: measure.id } },
  {
    name: `${measure.name} by customer`,
    chart: 'grid',
    measures: [measure],
    by: customer,
    top: 10,
    config: { groupId: measure.id },
  },
];
/**
 * The order counts twice: for the figures themselves and, through flatMap, for their ten linked
 * widgets. On dashboard 6 place numbers these 60101 to 60110, so profit has 60103 and 60104.
 */
const keyFigures = [revenue, profit, orders, solvedShare, satisfaction];

const custom = (name: string, kind: string, config: Widget['config']): Widget => ({
  name,
  type: 'custom',
  kind,
  config,
  // The computed content is ignored: what the widget shows stands in config, which describe writes
  // into the section's metadata.
  finish: () => ({ success: true, response: { success: true } }),
});

/**
 * Key figures is of type "oner", so describe puts region, the first drill level, into the
 * components and leaves only customer in drillDownArray. The conditional spreads add nothing where
 * the comparison is false, so among these figures only satisfaction gets dimRollupList and only
 * orders a target. In the custom text encodeURI writes the % of 95% as %25; left bare, it would
 * make decodeURI throw.
 */
export const businessReview: Dashboard = {
  id: 6,
  name: 'Business review',
  config: periods(choice(region), choice(product)),
  widgets: [
    {
      name: 'Key figures',
      type: 'oner',
      chart: 'grid',
      measures: keyFigures.map(measure => ({
        measure,
        groupId: measure.id,
        dimLimitMap: { [customer.id]: 3 },
        ...(measure === satisfaction && { dimRollupList: [region.id] }),
        ...(measure === orders && { target: { targetId: 0 } }),
      })),
      drill: [region, customer],
      linked: keyFigures.flatMap(byMeasure),
      config: {
        trend,
        group: [
          { name: 'Sales', measureIds: [revenue.id, profit.id, orders.id] },
          { name: 'Service', measureIds: [solvedShare.id, satisfaction.id] },
        ],
        note: `#M${revenue.id} was loaded on @last_updated by @updated_by`,
      },
    },
    {
      name: 'Revenue so far',
      kind: 'period',
      measures: [{ measure: revenue, target: { enable: true } }],
      config: {
        trend: { enable: true, format: '@t_variance on the year before' },
        chart_summary,
        ranges: [
          { key: 'mtd', title: 'This month' },
          { key: 'qtd', title: 'This quarter' },
          { key: 'LYPP', title: 'Against last year' },
        ],
      },
    },
    {
      name: 'Against plan',
      chart: 'scoreCard',
      measures: [revenue, cost, margin, hires, leavers],
      linked: [{ name: 'Plan by quarter', measures: [rated(revenue)], by: quarter }],
    },
    { name: 'Margin', chart: 'gauge_sm', measures: [rated(margin)], config: { chart_summary } },
    { name: 'Hires against plan', chart: 'progressbar', measures: [rated(hires)], config: { chart_summary } },
    { name: 'Average order', chart: 'column_sm', measures: [rated(orderValue)] },
    {
      name: 'From the finance team',
      kind: 'text',
      chart: 'text',
      config: { date_summary: { enable: false } },
      section: { bgColor: '#2346C9' },
      finish: content => {
        const text = `<p>Forecasts are due on the <b>third working day</b> of each month.</p>
          <p>See <a href="/questions.html">how we count</a>, or <a href="mailto:finance@example.com">write to us</a>.</p>`;
        // Encoding the whole text also covers the quotes, slashes and line break of the markup.
        // The content is copied and keeps its other fields.
        return Object.assign({}, content, { textSummary: { en_US: encodeURIComponent(text) } });
      },
    },
    { name: 'Cost by team', measures: [cost], by: team, config: { enableState: EnableState.LOCKED } },
    custom('What we decided', 'customText', {
      content: encodeURI(`<p>At the last review we agreed on three things:</p>
        <ol><li>Answer 95% of all tickets in time, in every region.</li>
        <li>Win more of our orders through partners, without lowering the margin.</li>
        <li>Fill open roles in support before the busy season begins.</li></ol>
        <p>Each region reports on them at the next review.</p>`),
    }),
    custom('Our new office', 'image', { imageUrl: '/epms/noAuth/hub/pictures/office.svg' }),
    custom('The quarter in three minutes', 'video', { videoURL: 'https://www.youtube.com/watch?v=harbourVale' }),
    custom('Where we meet next', 'staticMap', { fileURL: '/meeting-places.kml' }),
    {
      name: 'Strongest region',
      kind: 'text',
      chart: 'text',
      measures: [revenue],
      by: region,
      top: 1,
      config: { isInfoCard: true, bgColor: '#1B6E2D' },
    },
  ],
};

/**
 * The partner table spreads orderTable first, so its own type "drillthrough" wins over
 * "transactional", while the columns, the links and the top of 50 stay. Its filter names the
 * channel by the full member key, not by the plain name Partners. The other order tables differ in
 * how they are cut: all rows paged by 25, the latest 20 linked to a team, and 1000 with sorting.
 * Teams against plan is fifth, so place makes it 705 and its linked table 70501.
 */
export const orderBook: Dashboard = {
  id: 7,
  name: 'Orders',
  config: periods(choice(region), choice(product), choice(channel)),
  widgets: [
    {
      name: 'Customers',
      chart: 'grid',
      measures: [{ measure: revenue, ssc: 1 }, profit, orders],
      by: customer,
      drill: [product, channel],
      turn: [team, country],
      filterBy: [choice(channel)],
      config: { measureFilter: true, trend, pagination: { enable: true, size: 10 }, col_summary: { enable: true } },
    },
    orderTable('All orders', undefined, { pagination: { enable: true, size: 25 } }),
    {
      name: 'Revenue by region and channel',
      chart: 'grid',
      measures: [revenue],
      by: region,
      across: channel,
      drill: [country],
      turn: [team],
      turnAcross: [product, quarter],
      config: { row_summary: { enable: true, position: 'right' }, col_summary: { enable: true, position: 'bottom' } },
    },
    {
      name: 'Tickets by product and quarter',
      type: 'heatmap',
      measures: [{ measure: tickets, ssc: 2, colors: { one: '#E9F9EC', two: '#FEF4E2', three: '#F9A3AD' } }],
      by: product,
      across: quarter,
    },
    {
      name: 'Teams against plan',
      chart: 'grid',
      measures: [rated(revenue)],
      by: team,
      drill: [region],
      linked: [orderTable('Latest orders of the team', 20, {})],
      config: {
        columns: [
          { key: 'name', title: 'Team' },
          { key: 'actual', title: 'Revenue' },
          { key: 'status', title: 'Reached' },
          { key: 'target', title: 'Plan' },
          { key: 'trend', title: 'Trend' },
        ],
      },
    },
    orderTable('The last 1,000 orders', 1000, { columnSorting: { enable: true } }),
    {
      ...orderTable('Orders of our partners', 50, {}),
      type: 'drillthrough',
      only: [{ dimensionLevelId: channel.id, values: ['[Channel].[Channel].[Partners]'] }],
    },
  ],
};

/**
 * KML wants longitude before latitude, the reverse of office in facts.ts, where Hamburg is 53.55,
 * 9.99.
 */
const meetingPlaces = { Hamburg: '9.99,53.55', Lisbon: '-9.14,38.72', Milan: '9.19,45.46' };

/**
 * The XML declaration must open the text, so not even a line break may stand before it. Names go
 * in as they are and must hold no & or <. The polygon's ring ends on the point where it began,
 * -8.9,41.9, because KML asks for closed rings; a changed first point has to be changed at the end
 * too.
 */
export const meetingPlacesKml = `<?xml version="1.0" encoding="UTF-8"?>
<kml xmlns="http://www.opengis.net/kml/2.2"><Document>${Object.entries(meetingPlaces)
  .map(([name, point]) => `<Placemark><name>${name}</name><Point><coordinates>${point}</coordinates></Point></Placemark>`)
  .join('')}
<Placemark><name>By train</name><LineString><coordinates>9.99,53.55 8.68,50.11 7.59,47.56 9.19,45.46</coordinates></LineString></Placemark>
<Placemark><name>Sales area Portugal</name><Polygon><outerBoundaryIs><LinearRing>
<coordinates>-8.9,41.9 -6.3,41.9 -7.4,37.2 -8.9,37 -9.5,38.8 -8.9,41.9</coordinates>
</LinearRing></outerBoundaryIs></Polygon></Placemark></Document></kml>`;
