import type { Kpi, KpiActual } from '@core/records/scorecard';
import { actualPayload, type Entry, valueProblem } from './actual.rules';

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

it.each<[Kpi, Partial<Entry>, Partial<KpiActual>]>([
  [{ ...measure, prevScore: 40 }, { value: '100.1' }, { score: 60.1, dateScore: null, isDna: false }],
  [{ ...measure, prevScore: 40 }, { value: '30' }, { score: -10 }],
  [{ ...measure, prevScore: -5 }, { value: '30' }, { score: 30 }],
  [{ ...measure, prevScore: 40 }, { value: '-' }, { score: -99999, isDna: true }],
  [{ ...measure, isTextKpi: true }, { value: 'Passed' }, { score: null, textScore: 'Passed' }],
  [initiative, { value: '-' }, { score: null, dateScore: '-', isDna: true, docId: 7 }],
  [initiative, { value: '2026-02-01', document: 'removed' }, { dateScore: '2026-02-01', docId: null }],
  [
    initiative,
    { document: { docName: 'a.pdf', docType: 'pdf', document: 'QQ==' } },
    { docName: 'a.pdf', scoreDocument: 'QQ==' },
  ],
])('case %#: what is sent', (kpi, entry, sent) =>
  expect(actualPayload(kpi, { value: '1', document: 'kept', ...entry }, scorecard)).toMatchObject({ periodId: 3, ...sent }),
);
