import type { Kpi, Scorecard } from '@core/records/scorecard';
import type { KpiActual } from '../goal.records';
import { actualPayload, type Entry, savedValue, valueProblem } from './actual.rules';

const measure: Kpi = { kpiId: 1, kpiName: 'Sales', kpiType: 'MEASURE', periodId: 3 };
const initiative: Kpi = { ...measure, kpiType: 'INITIATIVE', docId: 7 };
const scorecard = { canEnterDNA: true, decimalPref: 2, startDate: '2026-01-01' };

it.each<[Kpi, string, string | undefined]>([
  [measure, '0', undefined],
  [measure, ' 12. ', undefined],
  [measure, '', 'enterTheScore'],
  [measure, '.', 'enterDetails'],
  [measure, '1,000', 'enterDetails'],
  [{ ...measure, isTextKpi: true }, 'Passed', undefined],
  [initiative, '2026-03-10', undefined],
  [initiative, '2026-03-11', 'actualDayOutOfRange'],
  [initiative, '2025-12-31', 'actualDayOutOfRange'],
])('case %#: the value is checked', (kpi, value, problem) =>
  expect(valueProblem(kpi, value, scorecard, '2026-03-10')).toBe(problem),
);

describe('what is sent', () => {
  const words: Kpi = {
    ...measure,
    scoreId: 9,
    docId: 4,
    isTextKpi: true,
    textTargetValues: [{ textTarget: 'Passed', value: 3 }],
  };
  const inWords = { programKpiType: 'QUALITATIVE' };
  const goal: Kpi = { ...measure, kpiType: 'QUALITATIVE', uom: 'Text' };
  const common = { periodId: 3, kpiId: 1, scoreId: 9, isDna: false, docId: 4, dateScore: null };

  it.each<[string, Kpi, string, Partial<Scorecard>, KpiActual]>([
    ['a number', { ...measure, scoreId: 9, docId: 4 }, '12.5', scorecard, { ...common, score: 12.5 }],
    ['a word by its value', words, 'Passed', scorecard, { ...common, score: 3 }],
    [
      'a word with its blanks',
      { ...words, textTargetValues: [{ textTarget: 'Passed ' }] },
      'Passed ',
      scorecard,
      { ...common, score: 'Passed ' },
    ],
    [
      'a word without one',
      { ...words, textTargetValues: [{ textTarget: 'Passed' }] },
      'Passed',
      scorecard,
      { ...common, score: 'Passed' },
    ],
    [
      'a word with an empty one',
      { ...words, textTargetValues: [{ textTarget: 'Passed', value: '' }] },
      'Passed',
      scorecard,
      { ...common, score: 'Passed' },
    ],
    ['no word', words, '-', scorecard, { ...common, isDna: true, score: -99999 }],
    ['free text', { ...goal, scoreId: 9, docId: 4 }, 'Two < three', inWords, { ...common, score: 'Two < three' }],
    [
      'a day',
      { ...initiative, scoreId: 9, docId: 4 },
      '2026-02-01',
      scorecard,
      { ...common, dateScore: '2026-02-01', score: null },
    ],
    [
      'no day',
      { ...initiative, scoreId: 9, docId: 4 },
      '-',
      scorecard,
      { ...common, isDna: true, dateScore: '-', score: null },
    ],
  ])('%s', (_, kpi, value, program, body) => expect(actualPayload(kpi, { value, document: 'kept' }, program)).toEqual(body));

  it.each([
    [40, '100.1', { decimalPref: 2 }, 60.1],
    [10, '12.35', { tdp: 2, decimalPref: 0 }, 2.35],
    [40, '30', {}, -10],
    [-5, '30', {}, 30],
  ])('over %d, %s with %j is a step of %d', (prevScore, value, places, score) =>
    expect(actualPayload({ ...measure, prevScore }, { value, document: 'kept' }, places).score).toBe(score),
  );

  it('a document that was removed or replaced', () => {
    const picked = { docName: 'a.pdf', docType: 'pdf', document: 'QQ==' };
    const sent = (document: Entry['document']) => actualPayload(initiative, { value: '2026-02-01', document }, scorecard);
    expect(sent('removed').docId).toBeNull();
    expect(sent(picked)).toMatchObject({ docId: 7, docName: 'a.pdf', docType: 'pdf', scoreDocument: 'QQ==' });
  });
});

it.each<[string, Partial<Kpi>, Partial<Scorecard>, string]>([
  [
    'the word that is stored',
    { isTextKpi: true, score: 3, textTargetValues: [{ textTarget: 'Passed', value: 3 }] },
    {},
    'Passed',
  ],
  ['a word without one', { isTextKpi: true, score: null, actual: '-' }, {}, ''],
  ['a word that is not available', { isTextKpi: true, score: -99999, actual: '-' }, {}, '-'],
  ['a number without one', { actual: '-' }, {}, ''],
  ['a number that is not available', { score: '-99999' }, {}, '-'],
  ['a day of a goal', { uom: 'Date', actual: '31-12-2026' }, { programKpiType: 'QUALITATIVE' }, '2026-12-31'],
  ['free text, as it was typed', { uom: 'Text', actual: 'Margin&lt;plan' }, { programKpiType: 'QUALITATIVE' }, 'Margin<plan'],
])('starts with %s', (_, kpi, program, value) => expect(savedValue({ ...measure, ...kpi }, program)).toBe(value));
