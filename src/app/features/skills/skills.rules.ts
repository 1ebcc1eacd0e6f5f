import { sameName, sameSkillType } from '@core/career/career.rules';
import { levelStyle } from '@core/career/proficiency';
import type { CareerSkill, SkillManagementEntry, StoredFile } from '@core/records/career';
import { contains } from '@core/values/likeness';

export const byScore = (skills: CareerSkill[]) => [...skills].sort((a, b) => (b.score || 0) - (a.score || 0));

export const ofTypes = (skills: CareerSkill[], types: string[]) =>
  types.length ? skills.filter(({ skillType }) => types.some(type => sameSkillType(type, skillType))) : skills;

export const hasSkill = (skills: CareerSkill[], name: string) => skills.some(({ text }) => sameName(text, name));

export const entryOf = (catalogue: SkillManagementEntry[], name: string | undefined) =>
  catalogue.find(({ skillName }) => sameName(skillName, name));

/** The fields of a skill that follow its slider. */
export const rated = (score: number) => ({ score, ...levelStyle(score) });

export const withEvidence = (attachFiles: StoredFile[]) => ({ attachFiles, attachFilesVal: attachFiles.length > 0 });

export type Edit = Partial<CareerSkill> | 'removed';

/** What the user has done to their skills and not saved yet, by name. */
export type Edits = Readonly<Record<string, Edit>>;

export function withEdit(edits: Edits, name: string, edit: Edit): Edits {
  const before = edits[name];
  return { ...edits, [name]: edit === 'removed' || typeof before !== 'object' ? edit : { ...before, ...edit } };
}

/** Works on any state of the list, so that a save keeps what has happened to it elsewhere. */
export const applyEdits = (skills: CareerSkill[], edits: Edits): CareerSkill[] =>
  skills.flatMap(skill => {
    const edit = edits[skill.text];
    return edit === 'removed' ? [] : { ...skill, ...edit };
  });

export const withOtherLevel = (before: CareerSkill[], now: CareerSkill[]) =>
  now.filter(skill => before.some(({ text, score }) => text === skill.text && Number(score) !== Number(skill.score)));

/** What was approved was another level. */
export const withoutReview = (skills: CareerSkill[], names: string[]): CareerSkill[] =>
  skills.map(skill =>
    names.includes(skill.text) ? { ...skill, userReviewStatus: undefined, managerStatus: undefined } : skill,
  );

/** It is the employee's turn. */
export const canBeSent = ({ userReviewStatus }: CareerSkill) => !userReviewStatus || userReviewStatus === 'ReferredBack';

/** A skill as it enters a profile. Without a supervisor there is nobody to wait for. */
export function newSkill(text: string, score: number, hasSupervisor: boolean, more: Partial<CareerSkill>): CareerSkill {
  const { level, color } = levelStyle(score);
  return {
    text,
    proficiency: level,
    proficiencyScore: more.proficiencyScore ?? score,
    canonical: [],
    canonicalDetails: more.canonicalDetails ?? [],
    relations: [],
    derived: [],
    yearsOfExperience: 0,
    score,
    confidenceScore: 1,
    ontology: true,
    importance: 'High',
    skillType: more.skillType || 'Technical',
    level,
    color,
    userComments: more.userComments,
    userReviewStatus: hasSupervisor ? undefined : 'Approved',
  };
}

/** What to offer for a text, by the tenant's mode: the service's names, the catalogue's, or both. */
export async function suggestions(
  text: string,
  mode: string | undefined,
  catalogue: SkillManagementEntry[],
  askService: () => Promise<string[]>,
): Promise<string[]> {
  const known = catalogue.map(({ skillName }) => skillName).filter(name => contains(name, text));
  if (sameName(mode, 'SkillMasterOnly')) return known;
  const found = (await askService()) || [];
  return mode ? [...new Set([...found, ...known.map(name => name.toLowerCase())])] : found;
}

/** Cards list names with commas between them; a name may hold a comma itself. */
function isNamed(description: string | undefined, name: string): boolean {
  const listed = (text: string) => `,${text.replace(/\s*,\s*/g, ',').trim()},`;
  return listed(description ?? '').includes(listed(name));
}

export const withNames = (description: string | undefined, names: string[], separator: string) =>
  [description, ...names.filter(name => !isNamed(description, name))].filter(Boolean).join(separator);

/** Each skill that a refer-back card names has been sent again, or is gone. One without names speaks of all of them. */
export const isAnswered = (description: string | undefined, skills: CareerSkill[]) =>
  !skills.some(skill =>
    description ? canBeSent(skill) && isNamed(description, skill.text) : skill.userReviewStatus === 'ReferredBack',
  );
