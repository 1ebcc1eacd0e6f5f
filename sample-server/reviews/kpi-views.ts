/*
 * Builds the KPI rows of a review for one person and one month. Two sheets feed each row: the
 * employee's own, for what they reported, and the shown one, which has the reviewers' corrections
 * once the self-review is over. Remarks, the team's figures and the right to enter an actual are
 * then laid over the entry from the shown sheet.
 */
import { dna, type ScorecardPerspective } from '../../src/app/core/records/scorecard';
import type { ReviewKpi } from '../../src/app/features/reviews/review.records';
import { periodsOf } from '../goals/catalogue';
import { goals, type Sheet, type StoredKpi } from '../goals/goals.state';
import { periodAt, sum } from '../goals/scores';
import { entryOf, scoredPerspectives, shown as shownValue } from '../goals/views';
import type { SamplePerson } from '../shared/people';
import type { World } from '../shared/world';
import { ownSheetOf, remarksOn, type Review, reviewedSheetOf } from './reviews.state';

export const addsUp = (kpi: StoredKpi) => !!kpi.targetAddsUp && kpi.kpiType === 'MEASURE' && !kpi.isTextKpi;

/** The words that a KPI can reach. Each is sent as its place, from 1. */
export const wordsOf = (kpi: StoredKpi) => (kpi.scaleData ?? []).flatMap(level => level.textTarget ?? level.fromPoint ?? []);

export const takesValues = (kpi: StoredKpi) => !kpi.isSystemKpi && !kpi.isGroupKpi;

/** While a review is with the employee, they see their own actuals and no corrections. */
export const shownSheetOf = (review: Review) => (review.stage === 'self' ? review.sheet : reviewedSheetOf(review));

/** What those who report to the owner have reached in a KPI of the same name. */
function teamActuals(world: World, { owner, program }: Sheet, kpi: StoredKpi, month: number): ReviewKpi['aggregateTeamScore'] {
  const values = world
    .teamOf(owner)
    .flatMap(person => goals(world).sheetsOf(person))
    .filter(sheet => sheet.program.programId === program.programId)
    .flatMap(sheet => sheet.kpis.filter(({ kpiName }) => kpiName === kpi.kpiName).map(one => entryOf(sheet, one, month).score))
    .filter(value => typeof value === 'number');
  // With no values the average would be NaN and the extremes infinite, so nothing is sent.
  if (!values.length || kpi.isSystemKpi) return undefined;
  // Rounded to two places and turned back into a number: 3, 4 and 4 add up to 11 and give 3.67.
  const average = Number((sum(values) / values.length).toFixed(2));
  return { sum: sum(values), average, max: Math.max(...values), min: Math.min(...values) };
}

/** In figures, in words or as a day. What is not available has none of them. */
function ownActual(kpi: StoredKpi, value: ReviewKpi['score']): Partial<ReviewKpi> {
  if (value === dna.typed) return { originalScore: null };
  if (kpi.kpiType === 'QUALITATIVE') return { textScoreEmp: value?.toString() };
  // A word is sent as its place. Of Low, Mid and High, Mid becomes 2, and a word that is not on
  // the scale becomes 0. An empty value goes through as it is.
  return { originalScore: kpi.isTextKpi && value ? wordsOf(kpi).indexOf(String(value)) + 1 : value };
}

/** The KPIs of a review in one month, as this person may see and change them. */
export function reviewedKpis(world: World, review: Review, user: SamplePerson, month = review.month) {
  const [own, shown] = [ownSheetOf(review), shownSheetOf(review)];
  // At acknowledgement the holder still has the review but can no longer enter actuals.
  const mayChange = review.holder === user && review.stage !== 'acknowledgement';

  const row = (kpi: StoredKpi): Partial<ReviewKpi> => {
    // Leaving here also spares a group KPI the empty remarks that remarksOn would create for it.
    if (kpi.isGroupKpi) return { canEnterActual: false };
    const { corrected, said, document, ...remarks } = remarksOn(review, kpi);
    // The reviewed sheet has copies of the KPIs, so the employee's own is found by id and not by
    // identity.
    const ownKpi = own.kpis.find(({ id }) => id === kpi.id)!;
    const periodId = periodAt(shown, kpi, month);
    // Corrections are stored by period and not by month. They survive a return to the employee but
    // are not flagged while it is there.
    const isCorrected = review.stage !== 'self' && corrected.has(periodId);
    const entry = entryOf(shown, kpi, month);
    // Later spreads win, so the order counts. The remarks cover the entry, and a value that the
    // employee has sent covers the one read from their sheet.
    return {
      ...entry,
      ...(entry.score === dna.typed && { score: dna.sent }),
      prevScore: undefined,
      ...remarks,
      actual: shownValue(entry.score ?? undefined),
      ...(kpi.isSystemKpi && { docId: document?.id, docName: document?.docName }),
      ...ownActual(kpi, entryOf(own, ownKpi, month).score),
      ...(kpi.kpiType !== 'INITIATIVE' && said.get(periodId)),
      canEnterActual: mayChange && takesValues(kpi),
      actualUpdateType: isCorrected ? 'changedByReviewer' : undefined,
      textTargetValues: kpi.isTextKpi ? wordsOf(kpi).map((textTarget, index) => ({ textTarget, value: index + 1 })) : undefined,
      qualityRating: review.plan.settings.qualityRating,
      aggregateTeamScore: teamActuals(world, shown, kpi, month),
      ...(addsUp(kpi) && {
        targetType: 'SUMMATION',
        kpiPeriodDataHolders: periodsOf(own.program, kpi.frequencyKey).map(period => ({
          periodId: period.periodId,
          originalScore: entryOf(own, ownKpi, period.periodId).score ?? dna.typed,
        })),
      }),
    };
  };
  return scoredPerspectives(shown, month, row) as ScorecardPerspective<ReviewKpi>[];
}
