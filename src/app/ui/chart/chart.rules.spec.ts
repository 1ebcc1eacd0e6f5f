/*
 * Checks the rules for legends, colours, hiding and spoken lines on plain descriptions, without
 * drawing anything. The two builders of ready-made charts are tested through the same spoken
 * lines. Variants are spread from the shared fixtures, which stay unchanged.
 */
import type { ChartDescription } from './chart-description';
import { completed, legendOf, spokenPoints, without } from './chart.rules';
import { getPolarGraphData, getProgressChart } from './graph-config';

const series = (name: string, ...values: (number | null)[]) => ({ name, data: values.map(y => ({ y })) });
const columns: ChartDescription = {
  chart: { type: 'column' },
  colors: ['red', 'green'],
  xAxis: { categories: ['North', 'South'] },
  stackLabels: ['4', '2'],
  series: [series('Hires', 1200.5, 2), series('Leavers', 3, null)],
};
const pie: ChartDescription = { ...columns, chart: { type: 'pie' }, legend: { enabled: true }, series: [columns.series[0]] };

// Without a setting it takes two named series to get a legend. The pie has its legend switched on
// and lists its categories instead of its one series.
it.each<[string, ChartDescription, string[]]>([
  ['several series', columns, ['Hires', 'Leavers']],
  ['one series', { ...columns, series: [columns.series[0]] }, []],
  ['a legend that is switched off', { ...columns, legend: { enabled: false } }, []],
  ['a pie', pie, ['North', 'South']],
])('lists what there is to tell apart in %s', (_, description, names) => {
  expect(legendOf(completed(description)).map(({ name }) => name)).toEqual(names);
});

// Colours go by position, so completing has to come before hiding: the other way round, Leavers
// would be first and turn red.
it('keeps the colours of what is left when something is hidden, and drops totals that are no longer true', () => {
  expect(without(completed(columns), ['Hires'])).toMatchObject({
    series: [{ name: 'Leavers', color: 'green' }],
    stackLabels: undefined,
  });
  expect(without(completed(pie), ['North']).series[0].data).toEqual([{ name: 'South', y: 2, color: 'green' }]);
});

it('tells every value in words, and nothing of a gap', () => {
  expect(spokenPoints(columns).map(({ text }) => text)).toEqual([
    'North, Hires: 1,200.5',
    'South, Hires: 2',
    'North, Leavers: 3',
  ]);
});

it('says what the colour of a figure means', () => {
  const rated = { ...columns, series: [{ name: 'Hires', data: [{ y: 5, meaning: 'Behind' }] }] };
  expect(spokenPoints(rated)[0].text).toBe('North, Hires: 5, Behind');
});

// The own score is the first point of its series, yet it is called self and not Peers, because the
// name of a point goes before the category.
it('puts the scores around the own score, and draws nothing for another kind', () => {
  const draw = (kind: string) => getPolarGraphData(kind, [4, 3], 3.5, '#40c956', 'Leading', ['Peers', 'Seniors'], 5);
  expect(draw('polar').yAxis).toEqual([{ min: 0, max: 5, tickInterval: 2.5 }]);
  expect(spokenPoints(draw('polar')).map(({ text }) => text)).toEqual([
    'Peers, score: 4',
    'Seniors, score: 3',
    'self, score: 3.5',
  ]);
  expect(draw('pie').series).toEqual([]);
});

// The gauge has neither series name nor category, so its tooltip line alone is spoken and the 84
// is not.
it('fills the small gauge by the percentage and tells the score', () => {
  const gauge = getProgressChart({ status: 84, title: '4.2' });
  expect([gauge.chart.height, gauge.series[0].data[0].y, spokenPoints(gauge)[0].text]).toEqual([90, 84, '4.2']);
});
