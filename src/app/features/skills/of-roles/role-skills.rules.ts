import { isAvailable, sameName } from '@core/career/career.rules';
import { barClass, type LevelColor, levelNumber, levelStyle, lowestLevel, rankedColour } from '@core/career/proficiency';
import type { CareerSkill, LearningSkill, RoleSkill, RoleTitle } from '@core/records/career';
import { isMarked } from '@core/values/likeness';

/** Colour of a level by the quarter of the scale in which it lies. */
export function bandColour(value = 0): LevelColor {
  const percent = 20 * value;
  if (percent < 25 || percent > 100) return 'danger';
  return percent >= 75 ? 'primary' : percent >= 50 ? 'success' : 'warning';
}

/** Colour of a required level: that of the next whole one above it. */
export const intervalColour = (value: number): LevelColor => levelStyle(value > 5 ? lowestLevel : Math.ceil(value)).color;

/** The skills of a role as they are listed: coloured as the role has them, at the level that the profile has now. */
export const listedSkills = (skills: RoleSkill[], own: CareerSkill[], learnings: LearningSkill[]) =>
  skills.map(asked => ({
    ...asked,
    scoreColor: asked.scoreColor || bandColour(asked.score),
    rankedScoreColor: asked.rankedScoreColor || bandColour(asked.rankedScore),
    rankedScore: own.find(({ text }) => sameName(text, asked.skill))?.score ?? asked.rankedScore,
    learnSkill: learnings.find(({ skillName, addedToLearn }) => isMarked(addedToLearn) && sameName(skillName, asked.skill)),
  }));

export type RankedSkill = RoleSkill & { rankedScore: number };

/** Highest first. A skill that was never ranked starts at the lowest level. */
export const toRank = (skills: RoleSkill[]): RankedSkill[] =>
  skills
    .map(skill => ({
      ...skill,
      score: levelNumber(skill.score) ?? 0,
      rankedScore: Math.max(lowestLevel, levelNumber(skill.rankedScore) ?? 0),
      rankedScoreColor: undefined,
    }))
    .sort((a, b) => b.rankedScore - a.rankedScore);

export const rankingChanges = (kept: RankedSkill[], deleteSkills: RankedSkill[]) => ({
  deleteSkills,
  editSkills: kept.map(skill => ({ ...skill, rankedlevelScore: skill.rankedScore, ...levelStyle(skill.rankedScore) })),
  addSkills: [],
});

/** The ranking laid over the role as it is stored by now: only levels that were moved here change, and no skill comes back. */
export function rankedOver(stored: RoleSkill[], opened: RankedSkill[], edited: RankedSkill[]): RankedSkill[] {
  return edited.flatMap(skill => {
    const now = stored.find(one => sameName(one.skill, skill.skill));
    const isMoved = !opened.some(one => one.skill === skill.skill && one.rankedScore === skill.rankedScore);
    const level = levelNumber(now?.rankedScore);
    return now ? { ...skill, rankedScore: level && !isMoved ? Math.max(lowestLevel, level) : skill.rankedScore } : [];
  });
}

const withSkill = (role: RoleTitle, name: string, change: (skill: RoleSkill) => Partial<RoleSkill>): RoleTitle => ({
  ...role,
  skills: role.skills?.map(skill => (sameName(skill.skill, name) ? { ...skill, ...change(skill) } : skill)),
});

/** The employee has a skill that the role expects, at this level. */
export const withGained = (role: RoleTitle, name: string, level: number) =>
  withSkill(role, name, ({ score }) => ({
    rankedScore: level,
    rankedScoreColor: barClass(rankedColour(score, level)),
    availableStatus: 1,
  }));

/** Of the stored current roles the one that a page shows. Where none has its title, that is the first. */
export const currentOf = (roles: RoleTitle[], title: string | undefined): RoleTitle | undefined =>
  roles.find(role => sameName(role.title, title)) ?? roles[0];

/** That one changed, and the others as they are. */
export function withCurrent(roles: RoleTitle[], title: string | undefined, change: (role: RoleTitle) => RoleTitle) {
  const shown = currentOf(roles, title);
  return shown ? roles.map(role => (role === shown ? change(role) : role)) : roles;
}

/** The first role has that skill now. Gives the very list when it did not wait for it. */
export function withAvailable(roles: RoleTitle[], name: string): RoleTitle[] {
  const [first, ...others] = roles;
  const isExpected = first?.skills?.some(skill => sameName(skill.skill, name) && !isAvailable(skill));
  return isExpected ? [withSkill(first, name, () => ({ availableStatus: 1 })), ...others] : roles;
}

/** The current role as the service describes it now, with the dates and the ranked levels that the stored one has. */
export function refreshedRole(fresh: RoleTitle, stored: RoleTitle): RoleTitle {
  const { title, preferredYearsOfExperience, score } = fresh;
  const lowest = { rankedScore: lowestLevel, rankedScoreColor: barClass('danger') };
  const skills = fresh.skills?.map(
    asked =>
      stored.skills?.find(({ skill }) => sameName(skill, asked.skill)) ??
      (asked.rankedScore || isAvailable(asked) ? asked : { ...asked, ...lowest }),
  );
  return {
    startDate: stored.startDate,
    endDate: stored.endDate || 'Present',
    skills,
    title,
    preferredYearsOfExperience,
    score,
  };
}
