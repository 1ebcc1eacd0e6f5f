/*
 * Works out how future roles are shown: which ones pass the filters, which icon they get, and how
 * the user's skills compare with those asked for. Filters and icons both rest on the `source` of a
 * role, while learnings are matched to skills by name.
 */
import { isAvailable, sameName } from '@core/career/career.rules';
import { rankedColour } from '@core/career/proficiency';
import type { LearningSkill, RoleTitle } from '@core/records/career';
import { isMarked } from '@core/values/likeness';

export interface RoleFilter {
  /** Text key. */
  name: string;
  value: NonNullable<RoleTitle['source']>;
  checked: boolean;
}

export const noFilters: RoleFilter[] = [
  { name: 'parallelRole', value: 'similar_title', checked: false },
  { name: 'stepUpRole', value: 'promoted_title', checked: false },
];

export function passes({ source }: RoleTitle, filters: RoleFilter[]): boolean {
  // No tick means no restriction, and several ticks are alternatives. A role without a `source`
  // passes only while nothing is ticked.
  const chosen = filters.filter(({ checked }) => checked);
  return !chosen.length || chosen.some(({ value }) => value === source);
}

export function roleIcon({ moonshot, source }: RoleTitle): string {
  // The moonshot mark outranks the source. Any source other than 'promoted_title', even a missing
  // one, gets the parallel icon.
  const name = isMarked(moonshot) ? 'moon' : source === 'promoted_title' ? 'stair' : 'is-parallel-to';
  return `assets/imgs/profile/${name}.svg`;
}

/** Each skill that a role asks for, and where the user stands in it. */
export const requiredSkills = ({ skills }: RoleTitle, learnings: LearningSkill[]) =>
  (skills ?? []).map(asked => {
    // A skill that is not held counts as 0, whatever `rankedScore` says. A held one with 3 where 4
    // is asked gives 'skillLevelBelow' and 60 percent.
    const isHeld = isAvailable(asked);
    const own = isHeld ? asked.rankedScore || 0 : 0;
    const learnSkill = learnings.find(({ skillName }) => sameName(skillName, asked.skill));
    return {
      skill: asked.skill,
      isHeld,
      textValue: !isHeld ? 'skillIsLacking' : own >= asked.score ? 'skillLevelMet' : 'skillLevelBelow',
      color: rankedColour(asked.score, own),
      percent: 20 * own,
      learnSkill,
      isLearned: isMarked(learnSkill?.addedToLearn),
    };
  });
