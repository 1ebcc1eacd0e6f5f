import type { ReviewKpi } from '../../review.records';
import type { Review } from '../review.rules';
import { entryOf, entryProblem, formOf, ownActualOf, savedKpi, scoreRow } from './entry.rules';
import type { Desk, KpiEntry, Writer } from './writers.rules';

const desk = (role: Writer, kpi: Partial<ReviewKpi> = {}, review: Review = {}, type?: string): Desk => ({
  ...{ role, type },
  kpi: { kpiId: 1, kpiName: 'Sales', kpiType: 'MEASURE', periodId: 3, canEnterActual: true, ...kpi },
  review: { startDate: '2026-01-01', endDate: '2026-12-31', ...review },
});
const entry = (value: string, more: Partial<KpiEntry> = {}): KpiEntry => ({ value, comment: 'Mine', ...more });

const inWords = { programKpiType: 'QUALITATIVE', qualitativeStatus: [{ title: 'Reached' }] };
const goal = { kpiType: 'QUALITATIVE', uom: 'Text' } as const;
const initiative = { kpiType: 'INITIATIVE' } as const;
const words = {
  isTextKpi: true,
  textTargetValues: [
    { textTarget: 'Failed', value: 1 },
    { textTarget: 'Passed', value: 3 },
  ],
};
const total = {
  targetType: 'SUMMATION',
  kpiPeriodDataHolders: [10, '-', 99].map((originalScore, index) => ({ periodId: index + 1, originalScore })),
};
const rated = { allowQualityRating: 'ALLOW_QUALITY_RATING_YES' };

it('the row of the employee: what was typed is their own actual too, and what others have said goes back as it came', () => {
  const kpi: Partial<ReviewKpi> = {
    ...{ scoreId: 7, docId: 5, score: 14, originalScore: 14, supRatingLevel: 2 },
    ...{ comments: 'Before', supComments: 'Theirs', verifierComments: 'Theirs' },
  };
  expect(scoreRow(desk('employee', kpi), entry('77'))).toEqual({
    ...{ periodId: 3, kpiId: 1, scoreId: 7, docId: 5 },
    isDna: false,
    score: 77,
    dateScore: null,
    originalScore: 77,
    comments: 'Mine',
    supComments: 'Theirs',
    verifierComments: 'Theirs',
    supRatingLevel: 2,
    textScoreEmp: null,
    empDateActual: null,
  });
});

it('the row of the supervisor', () => {
  const kpi: Partial<ReviewKpi> = { scoreId: 7, docId: 5, score: 14, originalScore: '14', comments: 'Theirs' };
  expect(scoreRow(desk('reviewer', kpi, rated), entry('15.5', { rating: 2 }))).toEqual({
    ...{ periodId: 3, kpiId: 1, scoreId: 7, docId: 5 },
    isDna: false,
    score: 15.5,
    dateScore: null,
    originalScore: 14,
    comments: 'Theirs',
    supComments: 'Mine',
    verifierComments: undefined,
    supRatingLevel: 2,
  });
});

const notAvailable = { isDna: true, dateScore: null, originalScore: null };
const canEnterDNA = true;

it.each<[string, Desk, KpiEntry, object]>([
  ['a number', desk('reviewer', { originalScore: '-' }), entry('-'), { ...notAvailable, score: -99999 }],
  ['a number of the employee', desk('employee', {}, { canEnterDNA }), entry('-'), { ...notAvailable, score: -99999 }],
  ['a word', desk('reviewer', words), entry('-'), { ...notAvailable, score: -99999 }],
  ['a word of the employee', desk('employee', words, { canEnterDNA }), entry('-'), { ...notAvailable, score: -99999 }],
  ['a word of the verifier', desk('verifier', words), entry('-'), { ...notAvailable, score: null }],
  ['an initiative', desk('reviewer', initiative), entry('-'), { ...notAvailable, score: null, dateScore: '-' }],
  [
    'an initiative with a quality rating',
    desk('reviewer', initiative, rated),
    entry('-', { rating: 2 }),
    { isDna: false, score: null, dateScore: '-', supRatingLevel: 2 },
  ],
  [
    'a number whose quality rating is the text "0"',
    desk('reviewer', { supRatingLevel: '0' }, rated),
    { ...entryOf(desk('reviewer', { supRatingLevel: '0' }, rated)), value: '-' },
    { ...notAvailable, score: -99999 },
  ],
  ['a number with a quality rating', desk('reviewer', {}, rated), entry('-', { rating: 2 }), { isDna: false, score: -99999 }],
  ['a total for the year', desk('verifier', total, { isYTDorMTD: 'YTD' }), entry('-'), { isDna: true, score: '-' }],
  ['a word that was never chosen', desk('reviewer', { ...words, actual: '-' }), entry('-'), { isDna: false, score: null }],
  ['free text', desk('reviewer', goal, inWords), entry('-'), { isDna: true, score: null, textScore: '-' }],
])('"-" for %s', (_, at, typed, row) => expect(scoreRow(at, typed)).toMatchObject(row));

it.each<[Desk, KpiEntry, object]>([
  [desk('reviewer', { score: 33.333333333333336 }), entry('33.333333333333336'), { score: 33.333333333333336 }],
  [
    desk('reviewer', {}, rated),
    entry('5', { rating: entryOf(desk('reviewer', { supRatingLevel: '2' })).rating }),
    { supRatingLevel: 2 },
  ],
  [desk('reviewer'), entry('0'), { score: 0, isDna: false, dateScore: null, supRatingLevel: 0 }],
  [
    desk('verifier', initiative, { allowQualityRating: 'ALLOW_QUALITY_RATING_MEASURE' }),
    entry('2026-05-01', { rating: 2 }),
    { score: null, dateScore: '2026-05-01', supRatingLevel: 0 },
  ],
  [desk('employee', words), entry('Passed'), { score: 3, originalScore: 3 }],
  [desk('verifier', { ...words, originalScore: 'Failed' }), entry('Passed'), { score: 3, originalScore: 1 }],
  [desk('verifier', { isTextKpi: true, textTargetValues: [{ textTarget: 'Passed' }] }), entry('Passed'), { score: 'Passed' }],
  [desk('verifier', { ...goal, ...words }, inWords), entry('Passed'), { score: 3, textScore: 'Passed' }],
  [desk('verifier', { ...goal, ...words }, inWords), entry('Nearly'), { score: null, textScore: 'Nearly' }],
  [
    desk('reviewer', { isTextKpi: true, textTargetValues: [{ textTarget: 'Passed ', value: 3 }] }),
    entry('Passed '),
    { score: 3 },
  ],
  [desk('employee', initiative), entry('2026-05-01'), { dateScore: '2026-05-01', empDateActual: '2026-05-01', score: null }],
  // The employee said that there is no value.
  ...['-', -99999].map((originalScore): [Desk, KpiEntry, object] => [
    desk('verifier', { originalScore }),
    entry('7'),
    { originalScore },
  ]),
  [desk('reviewer', { originalScore: -99999 }), entry('7'), { originalScore: -99999 }],
  [desk('reviewer', { ...initiative, originalScore: '01-05-2026' }), entry('2026-05-02'), { originalScore: '01-05-2026' }],
  [desk('verifier', total, { isYTDorMTD: 'YTD' }), entry('25.3'), { score: 15.3 }],
  [desk('verifier', { ...total, periodId: 1 }, { isYTDorMTD: 'YTD' }), entry('25'), { score: 25 }],
  [
    desk('verifier', { ...total, kpiPeriodDataHolders: [{ periodId: 1, originalScore: -99999 }] }, { isYTDorMTD: 'YTD' }),
    entry('25'),
    { score: 25 },
  ],
  [desk('reviewer', total, { isYTDorMTD: 'YTD' }), entry('25'), { score: 25 }],
  [desk('reviewer', { uom: '%' }, inWords), entry('7'), { score: 7 }],
  [
    desk('employee', { ...goal, textScoreEmp: 'Before', supervisorQualitativeStatus: 'Theirs' }, inWords),
    entry('Two workshops', { status: 'Reached' }),
    {
      ...{ score: null, textScore: 'Two workshops', textScoreEmp: 'Two workshops' },
      ...{ employeeQualitativeStatus: 'Reached', supervisorQualitativeStatus: 'Theirs' },
    },
  ],
  [
    desk('reviewer', { ...goal, textScoreEmp: 'Theirs', comments: 'Theirs', employeeQualitativeStatus: 'Theirs' }, inWords),
    entry('As I saw it', { status: 'Reached' }),
    {
      ...{ score: null, textScore: 'As I saw it', supComments: 'Mine', supervisorQualitativeStatus: 'Reached' },
      ...{ textScoreEmp: 'Theirs', comments: 'Theirs', employeeQualitativeStatus: 'Theirs' },
    },
  ],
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
  [desk('employee'), entry(''), 'value actualNumberMissing'],
  [desk('employee'), entry('-'), 'value actualNumberMissing'],
  [desk('employee', {}, { canEnterDNA: true }), entry('-'), undefined],
  [desk('employee', {}, mandatory), entry('1', { comment: ' ' }), 'comment pleaseEnterComment'],
  [desk('reviewer'), entry('.'), 'value actualNumberMissing'],
  [desk('reviewer'), entry('1', { comment: '' }), 'comment enterDetails'],
  [desk('reviewer', {}, mandatory), entry('1', { comment: '' }), 'comment pleaseEnterComment'],
  [desk('reviewer', {}, mandatory), entry('1', { comment: ' ' }), 'comment enterDetails'],
  [desk('reviewer', system, { requireSystemKpiValues: true }), entry(''), undefined],
  [desk('reviewer', goal, { ...inWords, ...mandatory }), entry('', { comment: '' }), 'status pleaseSelectStatus'],
  [desk('reviewer', { ...goal, isZeroWeightageKpi: true }, inWords), entry('', { comment: '' }), undefined],
  [desk('verifier', initiative), entry('2025-12-31'), 'value actualDayOutside'],
  [desk('verifier', initiative), entry('2026-06-02'), 'value actualDayOutside'],
  [desk('verifier', initiative, { enableFutureDate: true }), entry('2026-06-02'), undefined],
  [desk('verifier', initiative, { enableFutureDate: true, endDate: '2026-05-31' }), entry('2026-06-01'), undefined],
  [desk('verifier', { ...initiative, score: '2025-12-31' }), entry('2025-12-31'), undefined],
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

it.each<[Desk, string]>([
  [desk('reviewer', { uom: 'Date', actual: '31-12-2026' }, inWords), '2026-12-31'],
  [desk('reviewer', { ...goal, actual: 'Margin<plan' }, inWords), 'Margin<plan'],
  [desk('reviewer', { ...goal, actual: 'Margin&lt;plan' }, inWords), 'Margin<plan'],
  [desk('reviewer', { score: -99999 }), '-'],
  [desk('reviewer', { score: null, actual: '-' }), ''],
  [desk('reviewer', { ...words, actual: '-' }), '-'],
  [desk('employee', { score: null, actual: '-' }), ''],
  [desk('reviewer', { ...words, score: 3 }), 'Passed'],
  [desk('reviewer', { ...words, score: 'Passed' }), 'Passed'],
])('starts with what is saved (%#)', (at, value) => expect(entryOf(at).value).toBe(value));

it('once saved, a KPI starts with what was typed also where no answer has brought it back', () => {
  const at = desk('employee', words, { canEnterDNA });
  const typed = [entry('Passed'), entry('-'), entry('Failed', { comment: 'Late' })];
  expect(typed.map(one => entryOf({ ...at, kpi: savedKpi(at, one) }))).toEqual(
    typed.map(({ value, comment }) => expect.objectContaining({ value, comment })),
  );
});

it.each<[Desk, string | undefined]>([
  [desk('reviewer', { originalScore: 14 }), '14'],
  [desk('reviewer', { originalScore: null, actual: '-' }), undefined],
  [desk('reviewer', { ...words, originalScore: 3 }), 'Passed'],
  [desk('reviewer', { ...initiative, originalScore: '31-12-2026' }), '2026-12-31'],
  [desk('reviewer', { ...goal, textScoreEmp: 'Two' }, inWords), 'Two'],
])('shows what the employee has said (%#)', (at, actual) => expect(ownActualOf(at)).toBe(actual));
