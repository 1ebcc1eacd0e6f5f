import type { ReviewKpi } from '../review.records';
import { supervisorField } from './competencies/competencies.rules';
import {
  missingActual,
  missingEvidence,
  missingOwnRating,
  missingSupComments,
  missingVerifierComments,
} from './obstacles.rules';
import type { Review } from './review.rules';

const kpi = (kpiName: string, more: Partial<ReviewKpi> = {}): ReviewKpi => ({
  kpiId: 1,
  kpiName,
  canEnterActual: true,
  ...more,
});
const group = (...childKpis: ReviewKpi[]) => kpi('Group', { canEnterActual: false, groupKpi: true, childKpis });
const system = kpi('System', { canEnterActual: false, isSystemKpi: true });
const openSystem = { ...system, canEnterActual: true };
const emptyGroup = { ...group(), canEnterActual: true };
const noGroup = kpi('No group', { childKpis: [kpi('Out of reach')] });

const review = (kpiList: ReviewKpi[], inTheme: ReviewKpi[] = [], more: Review = {}): Review => ({
  isCommentsMandatory: true,
  perspectiveList: [{ id: 1, name: 'Core', kpiList, themeList: [{ name: 'Theme', kpiList: inTheme }] }],
  ...more,
});

it('wants an actual only where the employee can enter one, and takes 0 for one', () => {
  const kpis = [kpi('Zero', { actual: 0 as never }), system, openSystem, group(kpi('Child')), emptyGroup, noGroup];
  expect(missingActual(review(kpis, [kpi('Themed', { actual: '' })]))?.values?.['kpis']).toBe('Child, No group, Themed');
});

it.each<[Review, string | undefined]>([
  [review([kpi('A', { comments: ' ' })]), 'performaceReviewCommentError'],
  [review([kpi('A', { isZeroWeightageKpi: true }), system]), undefined],
  [review([openSystem]), undefined],
  [review([system], [], { systemKpiAttachmentMandatory: true }), 'kpiNeedsDocument'],
  [
    review([kpi('A', { comments: 'a', kpiType: 'INITIATIVE', docId: 'null' as never })], [], {
      initiativeAttachmentMandatory: true,
    }),
    'kpiNeedsDocument',
  ],
])('comments and documents of the employee (%#)', (it, text) => expect(missingEvidence(it).find(Boolean)?.text).toBe(text));

it.each([undefined, 0, '0' as never])('stars of %j are no rating of oneself', employeeRating => {
  const items = [4, employeeRating].map((stars, id) => ({
    employeeCompetencyId: id,
    competencyName: `Skill ${id}`,
    employeeRating: stars,
  }));
  const rated = missingOwnRating({ selfReviewRequiredForCompetency: true }, { behaviour: items, technical: [] });
  expect(rated?.values).toEqual({ name: 'Skill 1' });
});

const inWords = (name: string, more = {}) => kpi(name, { kpiType: 'QUALITATIVE', ...more });
const qualitativeStatus = [{ title: 'Reached' }];

it.each<[Review, boolean, string | undefined, string?]>([
  [review([kpi('A', { supComments: ' ' }), kpi('B', { isZeroWeightageKpi: true }), system]), false, undefined],
  [review([kpi('A')], [], { isCommentsMandatory: false }), false, undefined],
  [review([system], [], { requireSystemKpiValues: true }), false, 'superVisorKPIComment', 'System'],
  [review([], [system], { requireSystemKpiValues: true }), false, undefined],
  [review([group(kpi('Child'))]), false, 'superVisorKPIComment', 'Group'],
  [review([group(kpi('Child'))]), true, 'performaceReviewCommentError', 'Child'],
  [review([{ ...group(), canEnterActual: true }]), false, undefined],
  [review([{ ...group(kpi('Child', { supComments: 'Seen' })), canEnterActual: true }]), false, undefined],
  [review([inWords('A'), kpi('Measure')], [inWords('B')], { qualitativeStatus }), true, 'selectStatusListError', 'A, B'],
  [review([inWords('A', { supComments: 'Seen' })]), true, undefined],
  [review([inWords('A', { canEnterActual: false })], [], { qualitativeStatus }), true, undefined],
])('comments of the supervisor (%#)', (it, namesAll, text, kpis) => {
  const obstacle = missingSupComments(it, namesAll).find(Boolean);
  expect([obstacle?.text, obstacle?.values?.['kpis']]).toEqual([text, kpis]);
});

it.each<[Review, string | undefined, string?]>([
  [review([system, kpi('A', { isZeroWeightageKpi: true })]), 'A'],
  [review([], [kpi('A', { isZeroWeightageKpi: true })]), undefined],
  [review([kpi('A')], [system]), undefined],
  [review([{ ...group(kpi('Child')), verifierComments: 'All of them' }]), undefined],
  [review([], [group(kpi('Child'))]), 'Child'],
  [review([kpi('A')]), undefined, 'THIRD_LEVEL_APPROVAL_SCORECARD_REVIEW'],
  [review([kpi('A')], [], { programKpiType: 'QUALITATIVE' }), undefined, 'THIRD_LEVEL_REVIEW_EMPINFO'],
])('comments of the verifier (%#)', (it, kpis, type) => expect(missingVerifierComments(it, type)?.values?.['kpis']).toBe(kpis));

it('does not take a supervisor for their namesake', () => {
  const hierarchy = {
    PRIMARY_SUPERVISOR: [{ id: 1, displayName: 'Kim' }],
    SECONDARY_SUPERVISOR: [{ id: 2, displayName: 'Kim' }],
  };
  const fields = [1, '2', 3, undefined].map(employeeId => supervisorField(hierarchy, { employeeId, displayName: 'Kim' }));
  expect(fields).toEqual(['primaryVisorComments', 'superVisorComments', undefined, 'primaryVisorComments']);
});
