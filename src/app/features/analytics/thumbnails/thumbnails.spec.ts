import { cleanMarkup } from '@ui/text/clean-markup';
import { createOneRDrilldownOrder } from '../data/drill.rules';
import type {
  ComponentConfig,
  DataRecord,
  MeasureValue,
  pageSection,
  pageSectionComponentData,
  SectionConfig,
  SectionResponse,
} from '../data/section.records';
import { parseGrid } from '../export/export.rules';
import { cubeSummary, notesOf } from '../widgets/frame/notes.rules';
import { identifyType } from '../widgets/widget-kinds';
import type { IGrid } from './grid.records';
import { buildGrid } from './grid.rules';
import { createIGridChildren, getDimLimit, onerSummaryGrid, recordsOf } from './oner.rules';
import { changeRow, shownRows, sortColumns, toggleRow } from './rows.rules';
import { fillIn, renderPeriodWidget, summary, summaryLine } from './summary.rules';
import { styleSetterForDimensionValues, tabularGrid } from './tabular.rules';

const words = { name: 'Name', trend: 'Trend', total: 'Total' };

const member = (name: string, ...values: MeasureValue[]): DataRecord => ({
  name,
  key: name,
  metadata: { d_l_id: '7' },
  measures: values.map((value, index) => ({ value, metadata: { msr_id: index + 1 } })),
});
const answer = (response: SectionResponse) => ({ success: true, response });
const section = (config: SectionConfig, response: SectionResponse, measures: ComponentConfig[] = [{}]): pageSection => ({
  id: 5,
  config,
  content: answer(response),
  pageSectionComponentData: measures.map((own, index) => ({
    id: index,
    measureId: index + 1,
    metadata: JSON.stringify({ name: `M${index + 1}`, ...own }),
  })),
});
const texts = ({ columns, rows }: IGrid) => [
  columns.map(({ value }) => value.text).join(),
  ...rows.map(({ cols }) =>
    cols
      .all()
      .map(({ value }) => value.text)
      .join(),
  ),
];

describe('a grid', () => {
  const across = {
    data: [
      { ...member('North', { actual: 30 }), cols: [member('Q1', { actual: 10 }), member('Q2', { actual: 20 })] },
      { ...member('South', { actual: 70 }), cols: [member('Q2', { actual: 30 }), member('Q3', { actual: 40 })] },
    ],
    summary: member('', { actual: 100 }),
    col_summary: [member('Q1', { actual: 10 }), member('Q2', { actual: 50 }), member('Q3', { actual: 40 })],
  };
  const totals = { row_summary: { enable: true, position: 'right' }, col_summary: { enable: true, label: 'All' } };
  const one = {
    data: [member('North', { actual: 5, trend: -2, status: 0, target: 4, text_target: '' }, { actual: 6, trend: 1 })],
  };

  const of2 = (actual: number) => ({ value: { actual }, metadata: { msr_id: 2 } });

  it.each<[string, pageSection, string[]]>([
    ['totals', section(totals, across), ['Name,Q1,Q2,Q3,Total', 'All,10,50,40,100', 'North,10,20,–,30', 'South,–,30,40,70']],
    [
      'no total on a further page',
      section({ col_summary: { enable: true } }, { ...across, pageInfo: { pagination: { index: 2 } } }),
      ['Name,Q1,Q2,Q3', 'North,10,20,–', 'South,–,30,40'],
    ],
    ['the trend of one measure first', section({ trend: { enable: true } }, one), ['Trend,Name,M1', '-2%,North,5']],
    ['no trend column for two', section({ trend: { enable: true } }, one, [{}, {}]), ['Name,M1,M2', 'North,5,6']],
    [
      'the measure that is on',
      section({ measureFilter: true }, { ...one, measures: [{ id: 2 }] }, [{}, {}]),
      ['Name,M2', 'North,6'],
    ],
    [
      'the measure that is on in an answer without a list',
      section({ measureFilter: true }, { data: [{ ...member('May'), cols: [{ ...member('Q1'), measures: [of2(7)] }] }] }, [
        {},
        {},
      ]),
      ['Name,Q1', 'May,7'],
    ],
    [
      'columns and words of the designer',
      section(
        {
          columns: ['name', 'target', 'status'].map(key => ({ key, title: key })),
          noDataConfig: { enable: true, noDataName: 'none' },
        },
        one,
      ),
      ['name,target,status', 'North,4,none'],
    ],
  ])('shows %s', (_, given, expected) => expect(texts(buildGrid(given, { words }))).toEqual(expected));

  it('knows the measure of a figure only where several stand side by side', () => {
    const groups = (given: pageSection) =>
      buildGrid(given, { words })
        .rows.at(-1)!
        .cols.all()
        .map(({ group_id }) => group_id);
    expect(groups(section({}, one, [{}, {}]))).toEqual([undefined, 1, 2]);
    expect(groups(section({}, across))).toEqual([undefined, undefined, undefined, undefined]);
  });

  it('keeps two columns apart that share a name', () => {
    const city = (key: string, actual: number) => ({ ...member('Frankfurt', { actual }), key });
    const data = [
      { ...member('May'), cols: [city('Main', 7), city('Oder', 2)] },
      { ...member('June'), cols: [city('Oder', 3)] },
    ];
    expect(texts(buildGrid(section({}, { data }), { words }))).toEqual(['Name,Frankfurt,Frankfurt', 'May,7,2', 'June,–,3']);
  });

  it('colours a heat map over all its cells, around the upper of the two middle ones', () => {
    const colors = { one: '#000000', two: '#646464', three: '#c8c8c8' };
    const { rows } = buildGrid(section({}, across, [{ ssc: 2, colors }]), { words });
    const bands = rows.flatMap(({ cols }) => cols.all().flatMap(({ style }) => style?.forecolor ?? []));
    expect(bands).toEqual(['#000000', '#323232', '#646464', '#c8c8c8']);
  });

  it('sorts between its totals, with the empty cells last', () => {
    const { rows, columns } = buildGrid(section(totals, across), { words });
    const names = (index: number, order: 'asc' | 'desc') =>
      sortColumns(rows, { column: columns[index], order }).map(({ name }) => name);
    expect(names(2, 'desc')).toEqual(['All', 'South', 'North']);
    expect(names(3, 'asc')).toEqual(['All', 'South', 'North']);
  });

  it('closes everything under a row, and opens one level', () => {
    const data = [{ ...member('A'), children: [{ ...member('B'), children: [member('C')] }] }];
    let { rows } = buildGrid(section({}, { data }), { words });
    const tap = (place: number) => shownRows((rows = changeRow(rows, shownRows(rows)[place].id, toggleRow)));
    tap(0);
    expect(
      tap(1)
        .at(-1)!
        .drill.map(({ key }) => key),
    ).toEqual(['C', 'B', 'A']);
    expect([tap(0).length, tap(0).length]).toEqual([1, 2]);
  });
});

describe('a one-row widget', () => {
  const settings = { dimRollupList: [1], dimTargetRollupList: [2], dimLimitMap: { 1: 25, 2: -1, 3: 0 } };
  const [row] = onerSummaryGrid(section({}, {}, [settings]));

  it.each([
    [1, undefined, 25],
    [2, { actual: 3 }, null],
    [3, { actual: 3, target: 4, status: 75 }, undefined],
  ])('rolls up and limits level %i', (level, value, limit) => {
    expect(createIGridChildren([member('North', { actual: 3, target: 4, status: 75 })], row, level, false)[0].value).toEqual(
      value,
    );
    expect(getDimLimit(row.measure!, level)).toBe(limit);
  });

  it('opens onto the members of its measure, wherever the answer has them', () => {
    const data = [member('North', { actual: 3 })];
    const { content, pageSectionComponentData: [component] = [], ...bare } = section({}, { data }, [settings]);
    const answers = [
      { ...bare, content },
      { ...bare, content, pageSectionComponentData: [component] },
      { ...bare, pageSectionComponentData: [{ ...component, content }] },
    ];
    expect(answers.map(one => recordsOf(one, row.measure!))).toEqual([data, data, data]);
  });
});

describe('the levels under a measure', () => {
  const place = {
    id: 2,
    name: 'Place',
    levels: ['Region', 'Country', 'Office'].map((name, index) => ({ id: 21 + index, name })),
  };
  const level = (dimHierarchyLevelId: number) => ({ drilldownId: 2, dimHierarchyLevelId });
  it.each<[string, Partial<pageSectionComponentData>, SectionConfig, number[]]>([
    ['its own, then those of the designer', { drilldownId: 2, dimHierarchyId: 21 }, { drillDownArray: [level(31)] }, [21, 31]],
    ['those of the designer', {}, { drillDownArray: [level(31), level(32)] }, [31, 32]],
    ['its own, then those below in its dimension', { drilldownId: 2, dimHierarchyId: 22 }, {}, [22, 23]],
    ['all of its dimension', { drilldownId: 2 }, { drillDownArray: [] }, [21, 22, 23]],
    ['none', {}, {}, []],
  ])('are %s', (_, component, config, levels) => {
    const given = section(config, {});
    const one = { ...given, pageSectionComponentData: [{ ...given.pageSectionComponentData![0], ...component }] };
    expect(createOneRDrilldownOrder(one, 1, [place]).map(({ dimHierarchyLevelId }) => dimHierarchyLevelId)).toEqual(levels);
    expect(onerSummaryGrid(one)[0].hasDrilldown).toBe(levels.length > 0);
  });
});

describe('a table of transactions', () => {
  it.each([
    [undefined, '<span> a&lt;b </span>  '],
    [{ renderType: 'email' }, '<span><a style="" href="mailto:a&lt;b" target="_blank">a&lt;b</a></span><br>'],
    [{ font_format: { ol: true, bold: true }, font_color: 'red' }, '<li style="font-weight:bold;  color:red">a&lt;b</li>'],
  ])('writes a value in the format %j', (format, markup) => expect(styleSetterForDimensionValues(format, 'a<b')).toBe(markup));

  it('keeps its colours through the cleaning', () => {
    expect(cleanMarkup(styleSetterForDimensionValues({ font_color: '#c0152b' }, 'late'))).toContain('rgb(192, 21, 43)');
  });

  it('hands every value of a group to a workbook', () => {
    const header = ['d_1', 'm_1', 'm_2'].map(id => ({ id, group_id: 9, width: 0 }));
    const col = { d_1: { name: 'Planner' }, m_1: { value: { actual: 5 } }, m_2: { value: { actual: 7 } } };
    const table = tabularGrid(section({ header }, { data: [{ col }] }, [{}, {}]));
    expect(parseGrid(table, '').map(row => [...row.values()])).toEqual([['Planner, 5, 7']]);
  });

  it('keeps two values of a group together on a card, and cells under their headings', () => {
    const header = [1, 2, 3].map(id => ({ id: `d_${id}`, title: `H${id}`, group_id: 9 }));
    const given = section(
      { header, group: [{ id: 9, name: 'G', measureIds: [] }] },
      { data: [{ col: { d_3: { name: 'x' } } }] },
    );
    expect(texts(tabularGrid(given, true))).toEqual(['G,H3', ',x']);
    expect(tabularGrid(given).columns).toHaveLength(1);
  });
});

describe('a single value', () => {
  const datum = (value: MeasureValue) => summary(section({}, { data: [member('', value)] }, [{ formatString: '#,##0' }]))[0];

  it.each([
    [{ actual: 1200, target: 1200, gap: 0 }, ['actual: 1,200', 'target: 1,200', 'variance: 0']],
    [{ actual: 0, gap: 5 }, ['actual: 0']],
  ])('sums up %j', (value, line) => expect(summaryLine(datum(value), key => key)).toEqual(line));

  it('fills in the sentence of its trend', () => {
    const { value, measure } = datum({ actual: 1200, past: 1000, trend: 20, gap: -5 });
    expect(fillIn('@past @PAST @trend% @t_variance @variance', value, measure)).toBe('1,000 1,000 20% +200 -5');
  });

  it.each([
    [{}, 2],
    [{ strict: true, range: 'ytd' }, 9],
  ])('takes the summary of a period widget by its filter %j', (filter, actual) => {
    const of = (value: number) => answer({ data: [member('', { actual: value, target: 10 })] });
    const ranges = ['mtd', 'LYPP', 'qtd'].map(key => ({ key, isTargetEnabled: false }));
    const period = renderPeriodWidget(
      { ...section({ filter, ranges }, {}), content: { YTD: of(9), MTD: of(2), LYPP: of(8) } },
      'mtd',
    );
    expect(period.summary[0].value.actual).toBe(actual);
    expect(period.ranges.map(range => range.datum?.value)).toEqual([{ actual: 2 }, { actual: 8, target: 10 }, undefined]);
  });
});

describe('notes', () => {
  const noted = (config: SectionConfig) => ({
    ...section(config, {}),
    content: { cubeSummary: { M1: 'Sales', M2: 'Plan' }, updatedBy: { M1: 'Lena' } },
  });

  it.each([
    [{ note: '#M1 by @updated_by|@updated_by | #M8 @last_updated' }, ['M1 by Lena | @updated_by | #M8 @last_updated']],
    [{ note: 'Mine', noteType: 'cubeSummary', description: 'About' }, ['Sales | Plan', 'About']],
    [{ note: 'Mine', noteType: 'none' }, []],
  ])('of %j', (config, notes) => expect(notesOf(noted(config), new Map())).toEqual(notes));

  it('name a source once', () => {
    const components = ['first', 'second'].map((text, id) => ({ id, measureId: id, content: { cubeSummary: { M1: text } } }));
    expect(cubeSummary({ id: 1, pageSectionComponentData: components })).toBe('first');
  });
});

it.each<[Partial<pageSection>, string]>([
  [{}, 'chart'],
  [{ metadata: '{broken' }, 'chart'],
  [{ type: 'heatmap' }, 'grid'],
  [{ type: 'drillthrough' }, 'transactional'],
  [{ type: 'custom', config: { type: 'googleMap' } }, 'custom'],
  [{ type: 'custom', config: { type: 'customText', isInfoCard: true } }, 'custom'],
  [{ type: 'pivot', config: { isInfoCard: true } }, 'text'],
  [{ type: 'pivot', config: { type: 'googleMap' } }, 'map'],
  [{ chartType: 'text', config: { type: 'pivot' } }, 'summary'],
  [{ chartType: 'text', config: { type: 'text' } }, 'text'],
])('%j is drawn as %s', (given, type) => expect(identifyType({ id: 1, ...given })).toBe(type));

it('no field that is null breaks a widget or shows as a word', () => {
  const config: SectionConfig = {
    trend: { enable: true, format: '@past', color: { type: 'custom' } },
    col_summary: { enable: true },
    header: [{ id: 'd_7', group_id: 1, format: { font_format: { bold: true } } }, { id: 'd_8', group_id: 1 }, { id: 'm_1' }],
    group: [{ id: 1, name: 'G', measureIds: [1] }],
    ranges: [{ key: 'ytd' }],
    note: '#M1',
  };
  const value = { actual: 1, past: 2, trend: 3, levelFlag: 'ff0000' };
  const record = { ...member('North', value), children: [member('Kiel', value)], col: { d_7: { name: 'x' }, m_1: { value } } };
  const whole = section(config, { data: [record], measures: [{ id: 1 }], summary: member('', value) }, [{ ssc: 1 }]);

  let fields = 0;
  JSON.stringify(whole, (_, field) => (fields++, field));
  for (let broken = 1; broken < fields; broken++) {
    let place = 0;
    const given: pageSection = JSON.parse(JSON.stringify(whole, (_, field) => (place++ === broken ? null : field)));
    const shown = [
      texts(buildGrid(given, { words })),
      texts(tabularGrid(given)),
      onerSummaryGrid(given).map(({ name }) => name),
      summary(given).map(({ trendCustomText }) => trendCustomText),
      renderPeriodWidget(given, 'ytd').ranges.length,
      notesOf(given, new Map()),
    ];
    expect(shown.join(), JSON.stringify(given)).not.toMatch(/undefined|null|NaN/);
  }
});
