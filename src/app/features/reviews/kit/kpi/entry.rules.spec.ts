import type { ReviewKpi } from '../../review.records';
import type { Review } from '../review.rules';
import { type Desk, entryOf, entryProblem, formOf, type KpiEntry, scoreRow, type Writer } from './entry.rules';

const desk = (role: Writer, kpi: Partial<ReviewKpi> = {}, review: Review = {}, type?: string): Desk => ({
  ...{ role, type },
  kpi: { kpiId: 1, kpiName: 'Sales', kpiType: 'MEASURE', periodId: 3, canEnterActual: true, ...kpi },
  review: { startDate: '2026-01-01', endDate: '2026-12-31', ...review },
});
const entry = (value: string, more: Partial<KpiEntry> = {}): KpiEntry => ({ value, comment: 'Mine', ...more });

const inWords = { programKpiType: 'QUALITATIVE', qualitativeStatus: [{ title: 'Reached' }] };
const goal = { kpiType: 'QUALITATIVE', uom: 'Text' } as const;
const initiative = { kpiType: 'INITIATIVE' } as const;
const words = { isTextKpi: true, textTargetValues: [{ textTarget: 'Passed', value: 3 }] };
const total = {
  targetType: 'SUMMATION',
  kpiPeriodDataHolders: [10, '-', 99].map((originalScore, index) => ({ periodId: index + 1, originalScore })),
};
const rated = { allowQualityRating: 'ALLOW_QUALITY_RATING_MEASURE' };

it.each<[Desk, KpiEntry, object]>([
  [desk('reviewer'), entry('0'), { score: 0, isDna: false, dateScore: null, supRatingLevel: 0 }],
  [desk('reviewer'), entry('-'), { score: -99999, isDna: true }],
  [desk('reviewer', {}, rated), entry('-', { rating: 2 }), { score: -99999, isDna: false, supRatingLevel: 2 }],
  [
    desk('verifier', initiative, rated),
    entry('2026-05-01', { rating: 2 }),
    { score: null, dateScore: '2026-05-01', supRatingLevel: 0 },
  ],
  [desk('verifier', words), entry('Passed'), { score: 3 }],
  [desk('verifier', words), entry('-'), { score: null, isDna: true }],
  [desk('verifier', total, { isYTDorMTD: 'YTD' }), entry('25.3'), { score: 15.3 }],
  [desk('verifier', total, { isYTDorMTD: 'YTD' }), entry('-'), { score: '-', isDna: true }],
  [desk('verifier', { ...total, periodId: 1 }, { isYTDorMTD: 'YTD' }), entry('25'), { score: 25 }],
  [desk('reviewer', total, { isYTDorMTD: 'YTD' }), entry('25'), { score: 25 }],
  [desk('reviewer', { uom: '%' }, inWords), entry('7'), { score: 7 }],
  [
    desk('reviewer', { ...goal, textScoreEmp: 'Theirs', comments: 'Theirs', employeeQualitativeStatus: 'Theirs' }, inWords),
    entry('As I saw it', { status: 'Reached' }),
    {
      ...{ score: null, textScore: 'As I saw it', supComments: 'Mine', supervisorQualitativeStatus: 'Reached' },
      ...{ textScoreEmp: 'Theirs', comments: 'Theirs', employeeQualitativeStatus: 'Theirs' },
    },
  ],
  [desk('verifier', { supComments: 'Theirs' }), entry('1'), { supComments: 'Theirs', verifierComments: 'Mine' }],
  [
    desk('employee', { docId: 5 }),
    entry('1', { document: 'removed' }),
    { docId: null, deleteAttachment: true, comments: 'Mine' },
  ],
])('the row that is saved (%#)', (at, typed, row) => expect(scoreRow(at, typed)).toMatchObject(row));

const mandatory = { isCommentsMandatory: true };
const system = { isSystemKpi: true, canEnterActual: false };

it.each<[Desk, KpiEntry, string | undefined]>([
  [desk('employee'), entry('0', { comment: '' }), undefined],
  [desk('employee'), entry(''), 'value enterDetails'],
  [desk('employee'), entry('-'), 'value enterDetails'],
  [desk('employee', {}, { canEnterDNA: true }), entry('-'), undefined],
  [desk('employee', {}, mandatory), entry('1', { comment: ' ' }), 'comment pleaseEnterComment'],
  [desk('reviewer'), entry('.'), 'value enterDetails'],
  [desk('reviewer'), entry('1', { comment: '' }), 'comment enterDetails'],
  [desk('reviewer', {}, mandatory), entry('1', { comment: '' }), 'comment pleaseEnterComment'],
  [desk('reviewer', {}, mandatory), entry('1', { comment: ' ' }), 'comment enterDetails'],
  [desk('reviewer', system, { requireSystemKpiValues: true }), entry(''), undefined],
  [desk('reviewer', goal, { ...inWords, ...mandatory }), entry('', { comment: '' }), 'status pleaseSelectStatus'],
  [desk('reviewer', { ...goal, isZeroWeightageKpi: true }, inWords), entry('', { comment: '' }), undefined],
  [desk('verifier', initiative), entry('2025-12-31'), 'value enterDetails'],
  [desk('verifier', initiative), entry('2026-06-02'), 'value enterDetails'],
  [desk('verifier', initiative, { enableFutureDate: true }), entry('2026-06-02'), undefined],
  [desk('verifier', {}, mandatory), entry('1', { comment: ' ' }), undefined],
  [desk('verifier', goal, inWords), entry('Done', { comment: ' ' }), 'comment enterDetails'],
  [desk('verifier', {}, mandatory, 'THIRD_LEVEL_APPROVAL_SCORECARD_REVIEW'), entry('1', { comment: '' }), undefined],
])('what is wrong with an entry (%#)', (at, typed, wanted) => {
  const problem = entryProblem(at, typed, '2026-06-01');
  expect(problem && `${problem.field} ${problem.text}`).toBe(wanted);
});

it.each<[Desk, object]>([
  [desk('verifier', goal, inWords, 'SCORECARD_ACKNOWLEDGEMENT'), { canEnter: false, canComment: false, hasSave: false }],
  [desk('verifier', goal, inWords, 'THIRD_LEVEL_REVIEW_EMPINFO'), { canEnter: true, canComment: true, hasSave: false }],
  [desk('verifier', {}, {}, 'THIRD_LEVEL_APPROVAL_SCORECARD_REVIEW'), { canEnter: true, canComment: false, hasSave: true }],
  [desk('reviewer', system, { requireSystemKpiValues: true }), { canEnter: false, canComment: true }],
  [desk('employee', system), { hasSave: false }],
])('what can be changed (%#)', (at, form) => expect(formOf(at)).toMatchObject(form));

it('starts with what is saved: a day the right way round, and "not available" as it is typed', () => {
  expect(entryOf(desk('reviewer', { uom: 'Date', actual: '31-12-2026' }, inWords)).value).toBe('2026-12-31');
  expect(entryOf(desk('reviewer', { score: -99999 })).value).toBe('-');
});
