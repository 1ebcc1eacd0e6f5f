/*
 * Checks chart descriptions from end to end: small factories build sections, the functions under
 * test turn them into descriptions, and the tests compare kinds, points, labels and axes. The
 * factories number measures from 1 and give the figures the same numbers, so a figure and its
 * measure line up by position. Figures are kept small so that an expected sum, share or cut can be
 * worked out by hand. Page and card are two views of the same section, and differ in whether long
 * data is shortened.
 */
import type { DataRecord, MeasureValue, pageSection } from '../data/section.records';
import { selectionOf } from '../widgets/chart/chart-widget.rules';
import { sourceOf } from './chart-source';
import type { ChartComponent, ChartConfig, WidgetDescription } from './chart.records';
import { getCompareName } from './compare-name';
import { describeChart, describeMatrix, needsLandscape } from './describe';
import { pageSizeListGenerator } from './map-chart';
import { placesOf } from './places';
import { tinyChart } from './tiny-chart';

type Figure = number | MeasureValue;

/**
 * The id is the place plus one, as is the measureId that section() hands out. Changing one without
 * the other would part the figures from their measures.
 */
const cell = (figure: Figure, index = 0) => ({
  value: typeof figure === 'number' ? { actual: figure } : figure,
  metadata: { msr_id: index + 1 },
});
/**
 * The map passes the index along as the second argument of cell, so the second figure of a row
 * gets the id 2.
 */
const row = (name: string, ...figures: Figure[]): DataRecord => ({
  name,
  key: `[Place].[${name}]`,
  metadata: { d_l_id: '7' },
  measures: figures.map(cell),
});
/**
 * Member R3 has the figure 3, so the figures that are left show which members were kept.
 */
const rows = (count: number) => Array.from({ length: count }, (_, index) => row(`R${index + 1}`, index + 1));
/**
 * The d_tim_g mark makes these members periods, and a card then keeps the end of the list instead
 * of its start.
 */
const months = (count: number) => rows(count).map(record => ({ ...record, metadata: { d_l_id: '3', d_tim_g: 'month' } }));

function section(
  chartType: string,
  data: DataRecord[],
  config: ChartConfig = {},
  measures: ChartComponent[] = [{}],
): pageSection {
  // Metadata travels as JSON text. The measure's own settings are spread last, so a name given
  // there replaces 'Sales' or 'Cost'; from the fifth measure on there is no default name.
  const pageSectionComponentData = measures.map((metadata, index) => ({
    id: index,
    measureId: index + 1,
    axisId: index + 1,
    metadata: JSON.stringify({ name: ['Sales', 'Cost', 'Leads', 'Hires'][index], ...metadata }),
  }));
  // 45 is the sum of 1 to 9, so the total is true for rows(9) only. Elsewhere it just has to be
  // present.
  const response = { data, summary: row('All', 45) };
  return { id: 1, chartType, config, pageSectionComponentData, content: { response } };
}

/** Each measure with an answer of its own. */
function apart(chartType: string, figures: Figure[], config: ChartConfig, measures: ChartComponent[]): pageSection {
  // The section itself gets no records. Content on the components is what sends dataOf down the
  // path that makes one category out of each measure.
  const { pageSectionComponentData, ...rest } = section(chartType, [], config, measures);
  const answered = pageSectionComponentData!.map((one, index) => ({
    ...one,
    content: { response: { data: [{ measures: [cell(figures[index], index)] }] } },
  }));
  return { ...rest, pageSectionComponentData: answered };
}

const labels = {};
const page = (one: pageSection) => describeChart(one, { labels, isPage: true });
const card = (one: pageSection) => describeChart(one, { labels });
/**
 * One list for each series, whereas pointLabels below looks at the first series alone.
 */
const values = ({ series }: WidgetDescription) => series.map(({ data }) => data.map(({ y }) => y));
const pointLabels = ({ series }: WidgetDescription) => series[0].data.map(({ label }) => label);
const labelled = { data_points: { enable: true } };

describe('the kind of a chart', () => {
  // Only the listed properties are compared. A funnel and a pyramid have opposite values of
  // reversed, and 'Spider' with a capital ends as a column because the check for 'spider' minds
  // the case.
  const kinds: [string, Partial<WidgetDescription['chart']>][] = [
    ['areaspline', { type: 'areaspline' }],
    ['donut', { type: 'pie', innerSize: 0.7 }],
    ['funnel', { type: 'funnel', reversed: false }],
    ['funnel(inverted)', { type: 'funnel', reversed: true, neck: { width: 0.3, height: 0.35 } }],
    ['pyramid', { type: 'pyramid', reversed: true }],
    ['pyramid(inverted)', { type: 'pyramid', reversed: false }],
    ['treemap', { type: 'treemap' }],
    ['spider-area', { type: 'polar' }],
    ['Spider', { type: 'column' }],
    ['waterfall', { type: 'waterfall' }],
    ['journey', { type: 'journey' }],
    ['butterfly', { type: 'butterfly' }],
    ['half_gauge', { type: 'solidgauge' }],
    ['progress_n_target', { type: 'bullet' }],
    ['stacked-target-bar', { type: 'bar' }],
  ];

  it.each(kinds)('follows the code %s', (code, chart) => {
    expect(page(section(code, rows(2))).chart).toMatchObject(chart);
  });

  it.each(kinds.map(([code]) => code))('reads figures that came as texts as numbers: %s', code => {
    const data = [
      row('R1', { actual: 0, target: 8, trend: 0 }, 5),
      row('R2', { actual: 12, target: 10, status: 120, trend: -2 }, 3),
    ];
    // The reviver turns each number into text but spares msr_id, which has to go on matching the
    // numeric measureId.
    const written = JSON.parse(JSON.stringify(data), (name, value) =>
      typeof value === 'number' && name !== 'msr_id' ? String(value) : value,
    );
    const measures = [{ target: { enable: true } }, {}];
    // The whole descriptions are compared, so a figure that is joined as text instead of added
    // shows up in labels, sums and axis limits too. The data has a 0, a negative trend and a
    // status above 100 for the same reason.
    expect(page(section(code, written, {}, measures))).toEqual(page(section(code, data, {}, measures)));
  });

  const holes = [
    null,
    {},
    { name: null, measures: [null, {}, { value: null, metadata: { msr_id: 1 } }], cols: null, children: [{}] },
  ];
  // These kinds are chosen by config.type and not by the chart type, so they run with the plain
  // code 'line'.
  const own = ['scatter', 'bubble', 'candlestick', 'projectManagement', 'map', 'timeseries'];
  it.each([...kinds.map(([code]) => [code, undefined]), ...own.map(type => ['line', type])])(
    'survives holes in the answer: %s %s',
    (code, type) => {
      // Three sorts of damage: records with nulls at several depths, a section with neither
      // records nor measures, and one whose metadata is not valid JSON and which has no config at
      // all.
      const broken = [
        section(code!, holes as DataRecord[], { type }),
        section(code!, [], { type }, []),
        { id: 1, chartType: code, metadata: '{' },
      ];
      for (const one of broken) {
        const points = page(one).series.flatMap(({ data }) => data);
        // JSON writes a bare NaN or undefined in a list as null, which would hide it, so y is made
        // a string first. A label may be undefined, but y has to be a number or null.
        expect(JSON.stringify(points.map(({ label, tooltip, y }) => [label, tooltip, String(y)]))).not.toMatch(/NaN|undefined/);
      }
    },
  );
});

describe('a card', () => {
  // The cut comes before the total: nine columns become six, and the total of 45 is added as a
  // seventh. A pie is neither cut nor given a total, since the total would be a slice as large as
  // all the others together.
  it.each<[string, pageSection, string, number[]]>([
    [
      'the first columns and the total',
      section('column', rows(9), { col_summary: { enable: true } }),
      'R1 R2 R3 R4 R5 R6 Total',
      [1, 2, 3, 4, 5, 6, 45],
    ],
    ['the newest columns of a time axis', section('column', months(8)), 'R3 R4 R5 R6 R7 R8', [3, 4, 5, 6, 7, 8]],
    ['the end of a trend', section('line', rows(7), { type: 'trend' }), 'R2 R3 R4 R5 R6 R7', [2, 3, 4, 5, 6, 7]],
    [
      'a whole pie, without its total',
      section('pie', rows(7), { col_summary: { enable: true } }),
      'R1 R2 R3 R4 R5 R6 R7',
      [1, 2, 3, 4, 5, 6, 7],
    ],
  ])('shows %s', (_, one, categories, shown) => {
    expect([card(one).xAxis?.categories?.join(' '), values(card(one))]).toEqual([categories, [shown]]);
  });

  it('turns the screen for more than ten columns', () => {
    // Ten columns still fit upright and eleven don't. Bars run down the screen, so their number
    // doesn't matter.
    expect([section('column', rows(10)), section('column', rows(11)), section('bar', rows(11))].map(needsLandscape)).toEqual([
      false,
      true,
      false,
    ]);
  });
});

describe('charts with axes', () => {
  it.each([
    [5, 4],
    [12, undefined],
    [0, undefined],
  ])('scroll from %s of twelve columns', (minCol, max) => {
    // The axis counts from 0, so five visible columns end at index 4. A window of all twelve, or
    // of none, sets no limit.
    expect(page(section('column', rows(12), { scroll: { enable: true, minCol } })).xAxis?.max).toBe(max);
  });

  it.each([
    [undefined, '1,200, 96 %'],
    ['|', '1,200 | 96 %'],
    ['<br />', '1,200\n96 %'],
  ])('write value and status with %s between, and nothing at 0', (separator, label) => {
    // The zero of the second row hides its status of 4 as well, which is why its whole label is
    // empty.
    const data = [row('North', { actual: 1200, status: 96 }), row('South', { actual: 0, status: 4 })];
    const one = section('column', data, { data_label: { show_status: true } }, [{ data_points: { enable: true, separator } }]);
    expect(pointLabels(page(one))).toEqual([label, '']);
  });

  it('colour a line like its last rated point, and explain the colours', () => {
    const data = [
      row('A', { actual: 1, levelFlag: 'ff0000', level: 'Low' }),
      row('B', 2),
      row('C', { actual: 3, levelFlag: '00ff00', level: 'High' }),
    ];
    // B has no level, so it neither colours the line nor adds an entry to the explanation. The
    // flags arrive without '#' and leave with it.
    const line = page(section('line', data, {}, [{ ssc: 1 }]));
    expect(line.series[0].color).toBe('#00ff00');
    expect(line.scaleColor).toEqual([
      {
        name: 'Sales',
        levels: [
          ['Low', '#ff0000'],
          ['High', '#00ff00'],
        ],
      },
    ]);
  });

  // Columns and bars write their figures unless told otherwise, by enable false or by a target
  // shown beside them. A line writes none by default.
  it.each<[string, ChartComponent, (string | undefined)[]]>([
    ['column', {}, ['1', '2']],
    ['bar', {}, ['1', '2']],
    ['column', { data_points: { enable: false } }, [undefined, undefined]],
    ['column', { target: { enable: true } }, [undefined, undefined]],
    ['line', {}, [undefined, undefined]],
  ])('write the figures of a %s with the settings %j as %j', (chartType, settings, shown) => {
    const data = [row('A', { actual: 1, target: 2 }), row('B', { actual: 2, target: 2 })];
    expect(pointLabels(page(section(chartType, data, {}, [settings])))).toEqual(shown);
  });

  it('tell the status of a figure, but not of its target', () => {
    // B has a level but no levelFlag, and its expected meaning is undefined: the word alone isn't
    // enough. The second list belongs to the series of targets.
    const data = [row('A', { actual: 1, target: 2, levelFlag: 'ff0000', level: 'Low' }), row('B', { actual: 1, level: 'Low' })];
    const chart = page(section('column', data, {}, [{ ssc: 1, target: { enable: true } }]));
    expect(chart.series.map(one => one.data.map(({ meaning }) => meaning))).toEqual([
      ['Low', undefined],
      [undefined, undefined],
    ]);
  });

  it("take the user's scale before the designer's", () => {
    const one = section('column', rows(2), { scaleType: 'logarithmic' });
    expect(page(one).yAxis?.[0].type).toBe('logarithmic');
    expect(describeChart(one, { labels, scale: { yAxis: 'linear' } }).yAxis?.[0].type).toBe('linear');
  });

  // The labels hold only the quarter, so the other names come from the built-in texts. The last
  // filter has no range, and LYPP then counts for nothing.
  it.each([
    [{ range: 'qtd', compare: 'CYPP' }, 'Quarter before'],
    [{ range: 'htd', compare: 'CYPP' }, 'Last Half Year'],
    [{ range: 'qtd', compare: 'LYPP' }, 'Last Year'],
    [{ range: 'qtd', compare: 'CSPP', tsd: 20260101, ted: 20260131 }, 'Jan 01, 2026 - Jan 31, 2026'],
    [{ compare: 'LYPP' }, 'Target'],
  ] as const)('name the comparison %o', (filter, name) => {
    expect(getCompareName(filter, { dashboardLastQuarter: 'Quarter before' })).toBe(name);
  });

  it('stack rows on their columns, with a gap where a row has none, and know both members of a point', () => {
    const data = [
      { ...row(' North '), cols: [row('Q2', 30)] },
      { ...row('South'), cols: [row('Q1', 5), row('Q2', 10)] },
    ];
    // Columns stand in the order in which they are first met, so Q2 comes before Q1. North has no
    // Q1 and gets null, not 0. The stack of Q2 is 30 + 10 = 40, of which North's 30 is 75%.
    const chart = page(section('column', data, {}, [{ ...labelled, uom: '€' }]));
    expect([chart.xAxis?.categories, values(chart), chart.stackLabels]).toEqual([
      ['Q2', 'Q1'],
      [
        [30, null],
        [10, 5],
      ],
      ['40', '5'],
    ]);
    expect(chart.series[0].data[0].tooltip).toEqual({ heading: 'Q2\\North', lines: ['30€', '75%'] });

    // The second point of the second series is South in Q1. Its selection needs both keys, one
    // from the row and one from the column, or the drill would cover all of South.
    const { filters, ...titles } = selectionOf({ series: chart.series[1], point: chart.series[1].data[1], category: 'Q1' }, 9);
    expect(titles).toEqual({ drillTitle: 'South', linkedTitle: 'Q1 \\ South' });
    expect(filters).toMatchObject([{ sectionId: 9, measureId: 1, key: '[Place].[South]' }, { key: '[Place].[Q1]' }]);
  });

  it('lighten each member of a stack of actuals and of targets', () => {
    const data = ['A', 'B', 'C', 'D'].map(name => row(name, { actual: 1, target: 2 }));
    const chart = page(section('stacked-target-column', data, {}, [{ color: '#000000', target: { enable: true } }]));
    expect(chart.xAxis?.categories).toEqual(['Sales', 'Sales Target']);
    // Four members part the way from black to white in quarters: 255 × 0.25 is about 64, or 40 in
    // hex, then 80 and bf. White itself isn't reached.
    expect(chart.series.map(({ data: [actual] }) => actual.color)).toEqual(['#000000', '#404040', '#808080', '#bfbfbf']);
    expect(values(chart)[0]).toEqual([1, 2]);
  });

  it('give a single measure its target as the second wing of a butterfly', () => {
    const one = section('butterfly', [row('A', { actual: 4, target: 9 })], { type: 'analysis' }, [{ axis_name: 'Sold' }]);
    // On a page the two wings have an axis each, with the maxima 4 and 9. On a card both series
    // share axis 0 and the chart is a plain bar.
    expect(page(one)).toMatchObject({ series: [{ yAxis: 0 }, { yAxis: 1 }], yAxis: [{ title: 'Sold', max: 4 }, { max: 9 }] });
    expect(card(one)).toMatchObject({ chart: { type: 'bar' }, series: [{ yAxis: 0 }, { yAxis: 0 }] });
  });
});

it.each([
  [undefined, 'North 1,200'],
  [{ show_actual: true, show_perct: true }, 'North, 1,200, 75%'],
  [{ show_perct: true }, 'North:75%'],
])('labels a slice by the settings %o', (data_label, label) => {
  // The share is 1200 of 1600, hence 75%. With the share alone a colon follows the name, with both
  // figures there are commas.
  expect(pointLabels(page(section('pie', [row('North', 1200), row('South', 400)], { data_label }, [labelled])))[0]).toBe(label);
});

it('lets each step of a waterfall begin where the last ended, and does not count a sum twice', () => {
  const config = { subTotal: [{ position: 2, label: 'First half' }], waterfallConfig: { color: '#ffffff' } };
  // The steps run 0 to 100, down 30 to 70, then up 50 to 120. The subtotal after two steps shows
  // 70 from the floor 0 and must not raise the running sum, or the total would be 190. The floor
  // of the falling step is 100, where it begins.
  const chart = page(apart('waterfall', [100, 30, 50], config, [{}, { operand: '-' }, {}]));
  expect(chart.xAxis?.categories).toEqual(['Sales', 'Cost', 'First half', 'Leads', 'Total']);
  expect([values(chart)[0], chart.stackFloors]).toEqual([
    [100, -30, 70, 50, 120],
    [0, 100, 0, 70, 0],
  ]);
  expect(chart.series[0].data.at(-1)).toMatchObject({ color: '#0d233a', gradient: true });
});

it("takes the colour of a waterfall's total from the sum of the section", () => {
  const one = apart('waterfall', [100, 30], { waterfallConfig: { showStatusColor: true } }, [{}, {}]);
  const sum = (levelFlag: string) => row('All', { actual: 130, levelFlag });
  // Two sums with different flags are given, and the red one on the section has to win over the
  // green one in the response.
  const chart = page({ ...one, summary: sum('ff0000'), content: { response: { summary: sum('00ff00') } } });
  expect(chart.series[0].data.at(-1)?.color).toBe('#ff0000');
});

// Weeks lie 7, 21 and 7 days apart; the middle distance is 7, so 21 / 7 - 1 = 2 are missing.
// Months lie 30 and 62 days apart; the lower middle is 30, and 62 / 30 rounds to 2, so one is
// missing. At the turn of the year 7, 2 and 5 days give a usual 5, and no distance rounds to 2.
// Names that aren't dates leave the list as it is.
it.each([
  [
    ['20250505', '20250512', '20250602', '20250609'],
    [1, 2, null, null, 3, 4],
  ],
  [
    ['202411', '202412', '202502'],
    [1, 2, null, 3],
  ],
  [
    ['2024-12-23', '2024-12-30', '2025-01-01', '2025-01-06'],
    [1, 2, 3, 4],
  ],
  [
    ['first', 'second', 'third'],
    [1, 2, 3],
  ],
])('leaves its gap for what is missing between %j', (periods, shown) => {
  const data = periods.map((key, index) => ({ ...row(key, index + 1), key: `[Time].[${key}]` }));
  expect(values(page(section('line', data, { type: 'timeseries' })))[0]).toEqual(shown);
});

it('writes figures in the format that came with them', () => {
  const one = section('column', [row('North', 1200)], {}, [{ ...labelled, formatString: '#,##0' }]);
  // The answer carries its own format for measure 1, and it wins over the '#,##0' in the
  // component's metadata.
  const measures = [{ id: 1, formatString: '#,##0.0 kg' }];
  expect(pointLabels(page({ ...one, content: { response: { ...one.content!.response, measures } } }))).toEqual(['1,200.0 kg']);
});

it('draws a journey by its statuses only when every stage has one', () => {
  // The second stage decides: with a status of 110 both are drawn by status, without one both go
  // back to their actual values, so that one chart doesn't mix two units.
  const journey = (second: Figure) => page(apart('journey', [{ actual: 1200, status: 80 }, second], {}, [{}, {}]));
  expect([journey({ actual: 5, status: 110 }), journey(5)].map(chart => values(chart)[0])).toEqual([
    [80, 110],
    [1200, 5],
  ]);
  expect(journey(5).series[0].data[0].tooltip?.lines).toEqual(['Actual: 1,200', 'P: 80%']);
});

describe('small charts', () => {
  // The section has no records, because tinyChart takes its one cell directly.
  const tiny = (type: string, figure: Figure, config: ChartConfig = {}) =>
    tinyChart(section(type, [], config, [{ uom: 'kg' }]), cell(figure), { labels });

  it.each([
    [{ actual: 40, target: 55 }, 66],
    [{ actual: 0, target: 0 }, 100],
  ])('leave room above the columns of %o', (figure, max) => {
    // The limit lies a fifth above the larger of actual and target: 55 × 1.2 = 66. With nothing
    // but zeros it is 100, so the axis still has a length.
    expect(tiny('column_sm', figure).yAxis?.[0].max).toBe(max);
  });

  it.each([
    [150, 15, 10],
    [300, 22, 15],
  ])('size a gauge of %s px', (height, fontSize, ringWidth) => {
    const gauge = tiny('gauge_sm', { actual: 1200, target: 1600 }, { dimension: { height } });
    // The ring is filled to 1200 / 1600 = 75%, while the text in the middle keeps the actual
    // figure.
    expect(gauge).toMatchObject({ pane: { fontSize, ringWidth, text: '1,200', unit: 'kg' }, series: [{ data: [{ y: 75 }] }] });
  });

  it('name the actual among its targets, in the order of their values', () => {
    const targets = [
      { name: 'Silver', value: 10, color: 'grey' },
      { name: 'Gold', value: 50, color: 'gold' },
    ];
    const [axis] = tiny('progress_n_target', 30, { targets }).yAxis!;
    // The actual of 30 is sorted in between 10 and 50 as a line, but it doesn't split the band,
    // which still runs from one target to the next.
    expect(axis.plotLines?.map(({ name, text }) => `${name} ${text}`)).toEqual([
      'Silver (10 kg)',
      'Actual (30 kg)',
      'Gold (50 kg)',
    ]);
    expect(axis.plotBands?.[1]).toEqual({ from: 10, to: 50, color: 'gold' });
  });

  it('share one scale in a matrix', () => {
    // The largest figure is the target of B, 50, and with a fifth added both charts end at 60,
    // though A has only 10.
    const items = describeMatrix(section('matrix-column', [row('A', 10), row('B', { actual: 20, target: 50 })]), { labels });
    expect(items.map(({ name, data }) => [name, data.yAxis?.[0].max])).toEqual([
      ['A', 60],
      ['B', 60],
    ]);
  });
});

it('reads a candle by the axes of its measures, and tells only what it has', () => {
  const chart = page(
    section('candlestick', [{ name: 'W1', cols: [row('', 1200, 900)] }], { type: 'candlestick' }, [{}, {}, {}, {}]),
  );
  // The four measures have the axes 1 to 4, but only the first two have figures. They become open
  // and close, and the tooltip has no line for the other two.
  expect(chart.series[0].data[0]).toMatchObject({
    candle: { open: 1200, close: 900 },
    tooltip: { lines: ['Sales 1,200', 'Cost 900'] },
  });
});

it('counts the months of a plan as the calendar does, and leaves out a task without an end', () => {
  // The start is the key of the child and the end is the key of the grandchild, here in two ways
  // of writing a date. Without a grandchild there is no end.
  const task = (name: string, end?: string): DataRecord => ({
    name,
    children: [{ key: '[Time].[20260301]', children: end ? [{ key: `[Time].[${end}]`, measures: [cell(40)] }] : [] }],
  });
  const { series } = page(section('gantt', [task('Build', '2026-04-15'), task('Open')], { type: 'projectManagement' }));
  // Date.UTC counts months from 0, so 2 is March and 3 is April. The progress of 40 is drawn as
  // the fraction 0.4.
  expect(series[0].data).toMatchObject([
    { name: 'Build', y: 0.4, task: { start: Date.UTC(2026, 2, 1), end: Date.UTC(2026, 3, 15) } },
  ]);
});

describe('maps', () => {
  it('give areas of one legend entry one colour, and add them up', () => {
    const data = [
      ['no', 'A', 1000],
      ['de', 'B', 5],
      ['se', 'A', 200],
    ] as const;
    const records = data.map(([code, dimNote, value]) => ({ ...row(code, value), metadata: { dimNote } }));
    // Entry A is met first and takes red, B takes blue, and the third area finds A again. The sum
    // of A is 1000 + 200.
    const map = page(section('map', records, { type: 'map', colors: ['red', 'blue'] }));
    expect(map.series[0].data.map(point => `${point['hc-key']} ${point.color}`)).toEqual(['no red', 'de blue', 'se red']);
    expect([...map.legendMap!].map(([name, { value }]) => `${name} ${value}`)).toEqual(['A 1,200', 'B 5']);
  });

  it('offer no page larger than needed', () => {
    // A size is offered when the one before it is too small: 75 for 60 members, since 50 < 60, but
    // not 100, since 75 isn't below 60. The first size is there even for 3.
    expect([3, 25, 60, 400].map(pageSizeListGenerator)).toEqual([[25], [25], [25, 50, 75], [25, 50, 75, 100]]);
  });

  it('place the members that have a position', () => {
    // The key of Oslo holds its latitude and longitude. Remote has no such key and is left out,
    // not placed at 0.
    const data = [
      { ...row('Oslo', { actual: 5000, levelFlag: '00ff00' }, 3), key: '[Office].[59.9|-10.7]' },
      row('Remote', 1, 1),
    ];
    const one = section('map', data, {}, [{ type: 'radius', ssc: 1 }, {}]);
    expect(placesOf(sourceOf(one, { labels }))).toEqual([
      { name: 'Oslo', lat: 59.9, lng: -10.7, radius: 5000, color: '#00ff00', lines: ['Name: Oslo', 'Sales: 5,000', 'Cost: 3'] },
    ]);
  });
});
