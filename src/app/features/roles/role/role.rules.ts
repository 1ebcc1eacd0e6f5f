import { isAvailable, sameSkillType } from '@core/career/career.rules';
import { rankedColour } from '@core/career/proficiency';
import { formatDay } from '@core/dates/days';
import type { RoleSkill, RoleTitle } from '@core/records/career';
import { isSame } from '@core/values/likeness';

export type RoleKind = 'current' | 'recommended' | 'aspired' | 'moonshot';

/** Of the roles that may be somebody's current one, the one that fits best. */
export const bestFit = (roles: RoleTitle[]): RoleTitle | undefined =>
  roles.toSorted((a, b) => (b.score || 0) - (a.score || 0))[0];

export const lacksOwnLevels = ({ skills = [] }: RoleTitle) =>
  skills.some(skill => isAvailable(skill) && !Number(skill.rankedScore));

/** The skills of a role that somebody has, and those that they lack, of the chosen types. */
export function splitSkills({ skills = [] }: RoleTitle, types: string[], kind: RoleKind) {
  const isChosen = ({ skillType }: RoleSkill) => !types.length || types.some(type => sameSkillType(type, skillType));
  const isOther = ({ skillType }: RoleSkill) => kind === 'current' && !skillType && types.includes('Others');
  const isLacking = ({ availableStatus }: RoleSkill) => availableStatus === false || isSame(availableStatus, 0);
  const wasAdded = ({ addSkillStatus }: RoleSkill) => !!addSkillStatus && (kind === 'aspired' || kind === 'moonshot');
  const coloured = (skill: RoleSkill): RoleSkill => ({
    ...skill,
    rankedScoreColor: (kind === 'current' && skill.rankedScoreColor) || rankedColour(skill.score, skill.rankedScore),
  });
  return {
    held: skills.filter(skill => isAvailable(skill) && (isChosen(skill) || isOther(skill))).map(coloured),
    expected: skills.filter(skill => isLacking(skill) && isChosen(skill) && !wasAdded(skill)),
  };
}

/** From when to when a role was held. `present` is the word for a role that is held still. */
export function periodOf({ startDate, endDate }: RoleTitle, present: string): string {
  if (!startDate) return '';
  const end = endDate === 'Present' ? present : formatDay(endDate, 'MMM yyyy');
  return [formatDay(startDate, 'MMM yyyy'), end].filter(Boolean).join(' - ');
}
