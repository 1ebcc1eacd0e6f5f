/*
 * Pins down how dates are read and labelled, how a section is judged, named and completed, and how
 * sections are packed into rows. Most cases are tables in which each line differs from its
 * neighbours in the one thing that decides the result. Sections are built by `section`, with
 * settings as JSON text, so the reading of that text is tested along with the rules.
 */
import { describe, expect, it } from 'vitest';
import { chartMeasures } from '../charts/chart-source';
import { dateLabel, getDataInMilliSec, toDay } from './date-utils';
import { parseWidgetDataByWidget, setWidgetRow } from './layout.rules';
import type { pageSection, SectionConfig } from './section.records';
import { dateFilter, execHeader, kindOf, lacksData, withMeasures } from './section.rules';

/**
 * Both `success` flags are needed, since `lacksData` checks the answer and the response inside it.
 */
const filled = { success: true, response: { success: true, timeFilter: { end_date: '20240331' } } };
const section = (config: SectionConfig, rest: Partial<pageSection> = {}) => ({
  id: 1,
  metadata: JSON.stringify(config),
  ...rest,
});

describe('dates', () => {
  // The last value is eleven at night by the local clock. Read in UTC it would already be April 1
  // in zones west of Greenwich.
  it.each([20240331, '20240331', '2024-03-31T12:00:00.000Z', new Date(2024, 2, 31, 23).getTime()])('%s is a day', value =>
    expect(toDay(value)).toEqual({ year: 2024, month: 3, day: 31 }),
  );

  it('versions of two forms are one instant', () =>
    expect(getDataInMilliSec(20240331)).toBe(getDataInMilliSec('2024-03-31T12:00:00Z')));

  it('a label names the period and its end, or both ends', () => {
    expect(dateLabel({ labels: { '-M3': 'Last 3' }, range: '-M3', dv: 20240331 })).toBe('Last 3 · Mar 31, 2024');
    expect(dateLabel({ labels: { L3M: 'Last 3' }, range: 'ytd', cd_summary: 'L3M' })).toBe('Last 3');
    expect(dateLabel({ range: 'ytd', cd_summary: 'THIS SEASON' })).toBe('THIS SEASON');
    expect(dateLabel({ range: 'custom', sd: 20240102, ed: 20240331 })).toBe('Jan 02, 2024 – Mar 31, 2024');
    expect(dateLabel({ dv: 'soon' })).toBe('');
  });
});

describe('a section', () => {
  // A period widget is judged by its first answer, so an empty MTD before a filled YTD counts as a
  // lack. A "oner" is judged by its first component, so filled content on the section itself does
  // not help.
  it.each<[string, Partial<pageSection>, boolean]>([
    ['trend', { content: filled }, false],
    ['trend', { content: { success: true, response: {} } }, true],
    ['period', { content: { YTD: filled } }, false],
    ['period', { content: { MTD: {}, YTD: filled } }, true],
    ['oner', { pageSectionComponentData: [{ id: 1, measureId: 1, content: filled }] }, false],
    ['oner', { content: filled }, true],
    ['contest', {}, false],
  ])('of kind %s with %j lacks data: %s', (widgetType, rest, lacks) =>
    expect(lacksData(section({ widgetType }, rest))).toBe(lacks),
  );

  it.each([{ type: '', widgetType: 'trend' }, { type: 'trend' }, { type: '', widgetType: null }])(
    'with %j is a trend',
    config => expect(kindOf(section(config as SectionConfig, { type: 'trend' }))).toBe('trend'),
  );

  it('tells its period, also in its title', () => {
    // The answer in `filled` names no range, so "qtd" can only come from the strict filter. The
    // month comes from the answer's end date.
    const strict = section({ filter: { strict: true, range: 'qtd' } }, { content: filled });
    expect(dateFilter(strict)?.range).toBe('qtd');
    expect(execHeader(strict, 'Sales in @MONTH_NAME')).toBe('Sales in March');
    expect(execHeader(section({}), 'Sales@month_name')).toBe('Sales');
  });

  it('calls a measure as its designer, else as the list, else as the answer', () => {
    // Measure 0 is named in all three places, 1 in the list and the answer, 2 in the answer only,
    // and 3 nowhere.
    const names = [{ name: 'Mine' }, {}, {}, {}];
    const pageSectionComponentData = names.map((metadata, index) => ({ id: index, measureId: index, metadata }));
    const listed = new Map([0, 1].map(id => [id, { id, measureDisplayName: 'Listed' }]));
    const answered = [0, 1, 2].map(id => ({ id, name: 'Answered' }));
    const named = withMeasures({ id: 1, pageSectionComponentData, content: { response: { measures: answered } } }, listed);
    expect(chartMeasures(named).map(({ name }) => name)).toEqual(['Mine', 'Listed', 'Answered', 'N/A']);
  });

  it('is completed, whatever its settings are like', () => {
    // With equal `displayOrder` the ids must decide, so 3 and 2 change places.
    const pageSectionComponentData = [3, 2].map(id => ({ id, measureId: id, displayOrder: 1, metadata: '{}' }));
    const completed = parseWidgetDataByWidget(7, { id: 1, metadata: '{broken', pageSectionComponentData });
    expect(completed).toMatchObject({ pageId: 7, chartType: 'column', config: {}, dimension: { width: 6 } });
    expect(completed.pageSectionComponentData?.map(({ id }) => id)).toEqual([2, 3]);
    expect(parseWidgetDataByWidget(7, section({ template: '50%' })).config?.template).toBe('50%');
  });

  // First 300 - 91 = 209, less 21 + 17 + 12 = 50, gives 159. Then 100 - 91 = 9, less 21, would be
  // negative, so the 21 taken by the title is the result.
  it.each<[SectionConfig, number]>([
    [{ dimension: { height: 300 }, note: 'n', date_summary: { enable: true } }, 159],
    [{ dimension: { height: 100 } }, 21],
  ])('with %j leaves the chart %d px', (config, height) =>
    expect(parseWidgetDataByWidget(1, section(config, { name: 'Title' })).dimension?.chartHeight).toBe(height),
  );
});

describe('rows of twelve columns', () => {
  const ids = (part: unknown): unknown => (Array.isArray(part) ? part.map(ids) : (part as pageSection).id);
  // Sections are 200 high unless "x" says otherwise. Beside one of 400 the last section leaves a
  // gap of 200, just enough for the next: a width of 3 goes under section 2, and a width of 6 goes
  // under 1 and 2 together. In "6 12 6" the 12 does not fit beside the first 6, and the last 6
  // ends in a row that is not full.
  it.each([
    ['6 6 4 4 4', '[[0,1],[2,3,4]]'],
    ['8 6', '[[0],[1]]'],
    ['6 12 6', '[[0],[1],[2]]'],
    ['6x400 3 3 3', '[[0,1,[2,3]]]'],
    ['6x400 3 3 6', '[[0,[[1,2],3]]]'],
  ])('%s', (sizes, rows) => {
    const sections = sizes.split(' ').map((size, id) => {
      const [width, height = 200] = size.split('x').map(Number);
      return { id, dimension: { width, height } };
    });
    expect(JSON.stringify(ids(setWidgetRow(sections)))).toBe(rows);
  });
});
