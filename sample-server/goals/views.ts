/*
 * Builds the records that clients receive from a stored sheet, without changing it. A KPI has two
 * forms, onSheet while goals are set and scored once results count; both extend listed and call
 * themselves for the children of a group. byPerspective sorts either form under perspectives and
 * themes. scorecardOf makes the full record, and activeScorecardOf and publishedScorecardOf spread
 * it and replace its perspectives with scored ones. Callers can add fields to each KPI through
 * extra.
 */
import dayjs from 'dayjs';
import { escapeMarkup } from '../../src/app/core/display/escape';
import {
  type CompetencyCategory,
  dna,
  type Kpi,
  type Scorecard,
  type ScorecardPerspective,
  type ScorecardState,
} from '../../src/app/core/records/scorecard';
import { card, type SamplePerson } from '../shared/people';
import { dateText } from '../shared/programs';
import { secondarySupervisorsOf, supervisorOf, verifierOf } from '../shared/rights';
import type { World } from '../shared/world';
import { perspectives, strategies, themes, units } from './catalogue';
import { childrenOf, goals, isWithApprover, type Sheet, type Stage, type StoredKpi, topKpis } from './goals.state';
import { totalsOf } from './limits';
import { achievementOf, actualOf, goodColour, periodAt, scoreOf, weighted } from './scores';

/**
 * Its fields are spread last, so they win over the standard ones, and it is applied to children as
 * well.
 */
type Extra = (kpi: StoredKpi) => Partial<Kpi>;

/**
 * A returned sheet shares 'SUBMITTED' with one that was just submitted; scorecardOf tells them
 * apart in scorecardState.
 */
const states: Record<Stage, ScorecardState> = {
  setting: 'CREATED',
  sentBack: 'REJECTED_SC',
  submitted: 'SUBMITTED',
  returned: 'SUBMITTED',
  approved: 'PENDING_VERIFICATION',
  published: 'PUBLISHED',
};

/**
 * An unknown strategy falls back to the first, so that the KPI still appears under a perspective.
 */
const placeOf = ({ strategyId }: StoredKpi) => strategies.find(({ id }) => id === strategyId) ?? strategies[0];
export const unitOf = ({ uom }: StoredKpi) => units.find(({ id }) => id === uom)?.name;
/**
 * Only undefined stays undefined: a 0 becomes the text '0' and is not lost.
 */
export const shown = (value: string | number | undefined) => (value === undefined ? undefined : escapeMarkup(String(value)));

export function listed(kpi: StoredKpi): Kpi {
  const { id, kpiType, weightage, isZeroWeightageKpi, isSystemKpi, cascadeType, isTextKpi, textTarget } = kpi;
  // The target itself is part of the condition, so an empty one is not turned into 0. As a number,
  // '90.00' is shown as 90.
  const isNumber = kpiType === 'MEASURE' && !isTextKpi && kpi.target;
  const target = shown(isNumber ? Number(kpi.target) : (isTextKpi && textTarget) || kpi.target);
  const kpiName = escapeMarkup(kpi.kpiName);
  return {
    kpiId: id,
    kpiName,
    kpiType,
    uom: unitOf(kpi),
    weightage,
    isZeroWeightageKpi,
    isSystemKpi,
    cascadeType,
    isTextKpi,
    target,
  };
}

/** A KPI while goals are set. */
function onSheet(sheet: Sheet, kpi: StoredKpi, extra?: Extra): Kpi {
  // The parent is named only for a supporting KPI; other KPIs with a parent do not reveal it here.
  return {
    ...listed(kpi),
    state: kpi.decision,
    isEdited: kpi.edits.length > 0,
    isPushed: kpi.isPushed,
    linkedKpiId: kpi.cascadeType === 'Supporting' ? kpi.parentKpiId : undefined,
    canEdit: !kpi.isSystemKpi,
    canDelete: !kpi.isSystemKpi,
    isGroupKpi: kpi.isGroupKpi,
    childKpiList: childrenOf(sheet, kpi).map(child => onSheet(sheet, child, extra)),
    ...extra?.(kpi),
  };
}

/** A KPI with what has been reached by the end of a month. */
function scored(sheet: Sheet, kpi: StoredKpi, month: number, extra?: Extra): Kpi {
  const achievement = achievementOf(sheet, kpi, month);
  // The achievement can also be the marker for not applicable, which has neither a percentage nor
  // a colour.
  const percent = typeof achievement === 'number' ? achievement : undefined;
  // An achievement of 115 stays 115 in currAchievement, while percentage stops at 100. A KPI that
  // is no group and has no actual shows the typed marker instead.
  return {
    ...listed(kpi),
    actual: kpi.isGroupKpi ? undefined : (shown(actualOf(kpi, periodAt(sheet, kpi, month))) ?? dna.typed),
    currAchievement: achievement,
    percentage: percent && Math.min(100, percent),
    color: percent === undefined ? undefined : goodColour(percent),
    groupKpi: kpi.isGroupKpi,
    childKpis: childrenOf(sheet, kpi).map(child => scored(sheet, child, month, extra)),
    ...extra?.(kpi),
  };
}

function byPerspective(sheet: Sheet, view: (kpi: StoredKpi) => Kpi, month?: number): ScorecardPerspective[] {
  return perspectives.map(({ id, name }) => {
    // Only top KPIs are placed; children come along inside their group, wherever their own
    // strategy would put them.
    const kpis = topKpis(sheet).filter(kpi => placeOf(kpi).perspectiveId === id);
    // Called with null for the KPIs that stand directly under the perspective. Themes without KPIs
    // are dropped below, whereas empty perspectives stay in the list.
    const under = (themeId: number | null) => kpis.filter(kpi => placeOf(kpi).themeId === themeId).map(view);
    const themeList = themes
      .map(theme => ({ name: theme.name, kpiList: under(theme.id) }))
      .filter(theme => theme.kpiList.length);
    // While goals are set no month is passed and there is no score. Infinity, for the whole year,
    // is truthy and does get one.
    const score = month && weighted(sheet, kpis, month);
    return { id, name, score, scoreColor: score ? goodColour(score) : undefined, kpiList: under(null), themeList };
  });
}

/** The KPIs of a sheet with their actuals, until the end of a month or of the year. */
export const scoredPerspectives = (sheet: Sheet, month = Infinity, extra?: Extra) =>
  byPerspective(sheet, kpi => scored(sheet, kpi, month, extra), month);

/** What is needed to enter the actual of a month. */
export function entryOf(sheet: Sheet, kpi: StoredKpi, month: number): Partial<Kpi> {
  const periodId = periodAt(sheet, kpi, month);
  const actual = kpi.actuals.get(periodId);
  const isAddedUp = kpi.targetAddsUp && kpi.kpiType === 'MEASURE' && !kpi.isTextKpi;
  // A level with neither a text nor a starting point adds no word to choose.
  const words = (kpi.scaleData ?? []).flatMap(level => level.textTarget ?? level.fromPoint ?? []);
  // For a KPI that adds up, the fields hold running totals: with 10 and 15 recorded earlier and 5
  // in this period, prevScore is 25 and score is 30. A recorded null gives the typed marker, while
  // a period without an entry leaves score undefined.
  return {
    periodId,
    scoreId: actual?.id,
    prevScore: isAddedUp ? (actualOf(kpi, periodId - 1) as number | undefined) : undefined,
    score: actual?.value === null ? dna.typed : actual && isAddedUp ? actualOf(kpi, periodId) : actual?.value,
    docId: actual?.document?.id,
    docName: actual?.document?.docName,
    canEnterActual: !kpi.isSystemKpi,
    textTargetValues: kpi.isTextKpi ? words.map(textTarget => ({ textTarget })) : undefined,
    showAverage: !!kpi.targetType,
    kpiYTDActualType: kpi.targetType,
  };
}

/** A sheet while its goals are set, approved and verified. */
export function scorecardOf(world: World, sheet: Sheet, extra?: Extra): Scorecard {
  const { owner, program, stage } = sheet;
  const totals = totalsOf(sheet);
  // Each move adds one history entry, so in these two stages the last one is the refusal itself.
  const refusal = stage === 'sentBack' || stage === 'returned' ? sheet.history.at(-1) : undefined;
  const cards = (person?: SamplePerson) => (person ? [card(person)] : []);
  // The contribution colour is all or nothing: reaching the minimum passes 100 and falling short
  // passes 0, so the middle colour does not occur. A single rejected KPI blocks approval but not
  // sending back.
  return {
    ...program,
    ...totals,
    scorecardId: sheet.id,
    state: sheet.reviewState ?? states[stage],
    scorecardState: stage === 'returned' ? 'VERIFIER_REJECTED_TO_APPROVER' : states[stage],
    strategyContributionColor: goodColour(totals.strategyContribution >= (program.minStrategyContribution ?? 0) ? 100 : 0),
    perspectiveList: byPerspective(sheet, kpi => onSheet(sheet, kpi, extra)),
    comments: refusal?.comments,
    declinerSupervisorData: refusal && card(refusal.by),
    canApproveScorecard: isWithApprover(sheet) && sheet.kpis.every(({ decision }) => decision !== 'REJECTED'),
    canSendBackScorecard: isWithApprover(sheet),
    reportingHierarchy: {
      USER: cards(owner),
      PRIMARY_SUPERVISOR: cards(supervisorOf(world, owner)),
      VERIFIER: cards(verifierOf(world, owner)),
    },
    supPublishScorecardList: [supervisorOf(world, owner) ?? [], secondarySupervisorsOf(world, owner)]
      .flat()
      .flatMap(supervisor => {
        // Only published sheets of the same program are offered, and a supervisor without one is
        // left out altogether.
        const scorecardDetails = goals(world)
          .sheetsOf(supervisor)
          .filter(other => other.stage === 'published' && other.program.programId === program.programId)
          .map(other => ({ id: other.id, name: other.program.programName }));
        return scorecardDetails.length ? [{ ...card(supervisor), employeeId: supervisor.id, scorecardDetails }] : [];
      }),
  };
}

/** A sheet as a profile shows it. */
export function activeScorecardOf(world: World, sheet: Sheet): Scorecard {
  const score = scoreOf(sheet);
  // The order matters: the scored perspectives must follow the spread, which brings a
  // perspectiveList without results.
  return {
    ...scorecardOf(world, sheet),
    startDate: dateText(sheet.program.startDate),
    endDate: dateText(sheet.program.endDate),
    perspectiveList: scoredPerspectives(sheet),
    threadId: sheet.threadId,
    currAchievement: score,
    overallScore: score,
    overallScoreColor: score === undefined ? undefined : goodColour(score),
  };
}

/** A sheet as its news shows it: beside each KPI, what one of that name reached the year before. */
export function publishedScorecardOf(world: World, sheet: Sheet): Scorecard {
  const yearOf = ({ program }: Sheet) => dayjs(program.startDate).year();
  // Compares the years in which the programs start, so a sheet for 2024 looks to those for 2023.
  const earlier = goals(world)
    .sheetsOf(sheet.owner)
    .filter(other => yearOf(other) === yearOf(sheet) - 1);
  // The name must match exactly, so a renamed KPI has no previous achievement. If several match,
  // the first one found is taken, with its result for the whole of that year.
  const lastYear: Extra = ({ kpiName }) => ({
    previousAchievement: earlier.flatMap(old =>
      old.kpis.filter(kpi => kpi.kpiName === kpiName).map(kpi => achievementOf(old, kpi)),
    )[0],
  });
  return { ...scorecardOf(world, sheet), perspectiveList: scoredPerspectives(sheet, Infinity, lastYear) };
}

/** A sheet as a table to download. */
export const reportOf = (sheet: Sheet) => [
  ['KPI', 'Weightage', 'Target', 'Actual', 'Achievement'],
  ...sheet.kpis.map(kpi => [
    kpi.kpiName,
    kpi.weightage,
    kpi.target ?? '',
    actualOf(kpi) ?? '',
    achievementOf(sheet, kpi) ?? '',
  ]),
  [sheet.owner.displayName, '', '', '', scoreOf(sheet) ?? ''],
];

export const skillsOf = ({ skills }: Sheet): CompetencyCategory => ({
  technical: skills.filter(({ type }) => type === 'TECHNICAL'),
  behaviour: skills.filter(({ type }) => type === 'BEHAVIOUR'),
});
