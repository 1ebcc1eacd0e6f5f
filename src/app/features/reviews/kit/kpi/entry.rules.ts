import { formatDay } from '@core/dates/days';
import { htmlEntitiesDecode } from '@core/display/display.rules';
import { dna, isQualitative } from '@core/records/scorecard';
import type { TextValues } from '@core/texts/texts';
import { asDay, entryKind, wordOf } from '@ui/kpi/kpi.rules';
import type { MobileKpiScoreHolder, ReviewKpi } from '../../review.records';
import { isMissing, type Review } from '../review.rules';
import { type Desk, isNotAvailable, type KpiEntry, writers } from './writers.rules';

export const commentFields = {
  employee: 'comments',
  reviewer: 'supComments',
  hr: 'supComments',
  verifier: 'verifierComments',
} as const;

export interface EntryProblem {
  field: 'value' | 'status' | 'comment';
  /** Text key. */
  text: string;
  values?: TextValues;
}

/** Whether this person can say that there is no value. */
export const takesDna = ({ review, role }: Desk) => writers[role].takesDna(review);

/** Nobody has chosen a word yet: "no update" is marked, and says nothing. */
const isUnsaid = ({ kpi, review }: Desk) =>
  entryKind(kpi, review) === 'choice' && isMissing(kpi.score) && kpi.actual === dna.typed;

function savedValue(desk: Desk): string {
  const { kpi, review } = desk;
  const saved = isQualitative(review) ? htmlEntitiesDecode(String(kpi.actual ?? '')) : kpi.score;
  if (isNotAvailable(saved) || isUnsaid(desk)) return takesDna(desk) ? dna.typed : '';
  return String(wordOf(kpi, saved) ?? '');
}

function saidValue(desk: Desk, entry: KpiEntry): string {
  // A word is one of a list: trimmed, it would be another one.
  const value = entryKind(desk.kpi, desk.review) === 'choice' ? entry.value : entry.value.trim();
  return value === dna.typed && isUnsaid(desk) ? '' : value;
}

export function entryOf(desk: Desk): KpiEntry {
  const { kpi, review, role } = desk;
  const value = savedValue(desk);
  return {
    value: entryKind(kpi, review) === 'date' ? asDay(value) : value,
    comment: kpi[commentFields[role]] ?? '',
    status: kpi[writers[role].statusField],
    rating: Number(kpi.supRatingLevel) || undefined,
    document: 'kept',
  };
}

/** What the employee has said was reached. */
export function ownActualOf({ kpi, review }: Desk): string | undefined {
  const kind = entryKind(kpi, review);
  const actual = (kind === 'date' && kpi.empDateActual) || (kind === 'text' ? kpi.textScoreEmp : kpi.originalScore);
  return isMissing(actual) || isNotAvailable(actual) ? undefined : asDay(String(wordOf(kpi, actual)));
}

/** Which fields there are, and which of them can be changed. */
export const formOf = (desk: Desk) => ({
  ...writers[desk.role].form(desk),
  hasStatus: desk.kpi.kpiType === 'QUALITATIVE' && !!desk.review.qualitativeStatus?.length,
});

/** Reviews often begin when their period is over: what was done since then can be told in any case. */
export const latestDayOf = ({ enableFutureDate, endDate }: Review, today: string) =>
  enableFutureDate && (!endDate || endDate > today) ? endDate : today;

/** What is wrong with a value, in words that fit its field. */
function valueProblem(desk: Desk, value: string, today: string): Omit<EntryProblem, 'field'> | undefined {
  const { kpi, review, role } = desk;
  const kind = entryKind(kpi, review);
  const missing = {
    number: 'actualNumberMissing',
    choice: 'actualWordMissing',
    text: 'actualTextMissing',
    date: 'actualDayMissing',
  };
  if (!value) return writers[role].needsValue(kpi) ? { text: missing[kind] } : undefined;
  if (value === dna.typed) return takesDna(desk) ? undefined : { text: missing[kind] };
  if (kind === 'number') return Number.isFinite(Number(value)) ? undefined : { text: missing.number };
  // Whoever only comments leaves the day as it was stored.
  if (kind !== 'date' || value === entryOf(desk).value) return undefined;
  const [from, until] = [(review.startDate ?? '').slice(0, 10), latestDayOf(review, today) ?? value];
  return value >= from && value <= until
    ? undefined
    : { text: 'actualDayOutside', values: { from: formatDay(from), until: formatDay(until) } };
}

/** The first thing that is wrong with an entry. One edition has messages that name the KPI. */
export function entryProblem(desk: Desk, entry: KpiEntry, today: string, namesKpi = false): EntryProblem | undefined {
  const { kpi, review, role } = desk;
  const [rules, form] = [writers[role], formOf(desk)];
  const lacksStatus = form.hasStatus && form.canChooseStatus && rules.needsStatus(kpi) && !entry.status;
  const comment = form.needsComment ? rules.commentProblem(entry.comment, review) : undefined;
  const problems = {
    value: form.canEnter ? valueProblem(desk, entry.value.trim(), today) : undefined,
    status: lacksStatus ? { text: 'pleaseSelectStatus' } : undefined,
    comment: comment ? { text: comment } : undefined,
  };
  const field = rules.checks(review).find(name => problems[name]);
  if (!field) return undefined;
  const problem = problems[field]!;
  return { field, ...problem, text: (namesKpi && rules.namedProblems?.[problem.text]) || problem.text };
}

/** What is saved for a KPI. Whatever is somebody else's to say goes back as it came. */
export function scoreRow(desk: Desk, entry: KpiEntry): MobileKpiScoreHolder {
  const { kpi, review, role } = desk;
  const { periodId, kpiId, scoreId, docId, comments, supComments, verifierComments } = kpi;
  const { employeeQualitativeStatus, supervisorQualitativeStatus } = kpi;
  const value = saidValue(desk, entry);
  const statuses = { employeeQualitativeStatus, supervisorQualitativeStatus, [writers[role].statusField]: entry.status };
  return {
    ...{ periodId, kpiId, scoreId, docId, comments, supComments, verifierComments },
    [commentFields[role]]: entry.comment,
    isDna: value === dna.typed,
    score: writers[role].score(desk, value),
    dateScore: entryKind(kpi, review) === 'date' ? value || null : null,
    ...(isQualitative(review) && { textScore: value }),
    ...(kpi.kpiType === 'QUALITATIVE' && entry.status && statuses),
    ...writers[role].row(desk, entry, value),
  };
}

/** How the KPI stands after that, until the server tells it. */
export function savedKpi(desk: Desk, entry: KpiEntry): ReviewKpi {
  const [{ kpi }, value] = [desk, saidValue(desk, entry)];
  return { ...kpi, ...scoreRow(desk, entry), docName: kpi.docName, score: value, actual: value || kpi.actual };
}
