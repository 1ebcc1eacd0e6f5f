import type { CompetencyCategory, CompetencySkill, SkillLimits, SkillType } from '@core/records/scorecard';

type Skills = CompetencyCategory | undefined;

const chosen = (skills: CompetencySkill[] | undefined) => (skills ?? []).filter(({ applicable }) => applicable);

/** No further skill of this type can be chosen. */
export const isFull = (skills: Skills, limits: SkillLimits, type: SkillType) =>
  type === 'TECHNICAL'
    ? chosen(skills?.technical).length >= (limits.technicalMaxCount ?? Infinity)
    : chosen(skills?.behaviour).length >= (limits.behaviourMaxCount ?? Infinity);

export const areTooFew = (skills: Skills, limits: SkillLimits) =>
  chosen(skills?.technical).length < (limits.technicalMinCount ?? 0) ||
  chosen(skills?.behaviour).length < (limits.behaviourMinCount ?? 0);

export const areTooMany = (skills: Skills, limits: SkillLimits) =>
  chosen(skills?.technical).length > (limits.technicalMaxCount ?? Infinity) ||
  chosen(skills?.behaviour).length > (limits.behaviourMaxCount ?? Infinity);

export const chosenSkillIds = (skills: Skills) => [
  ...new Set([...chosen(skills?.behaviour), ...chosen(skills?.technical)].map(({ competencySkillId }) => competencySkillId)),
];
