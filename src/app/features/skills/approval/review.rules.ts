import { defaultRangeLength } from '@core/career/career-settings';
import { levelName, levelNumber } from '@core/career/proficiency';
import type { Teammate } from '@core/clients/profileinfo.operations';
import { plainText } from '@core/display/display.rules';
import type { CareerSkill } from '@core/records/career';
import type { Person } from '@core/records/people';
import { isSame } from '@core/values/likeness';
import type { SkillApprovalRequest } from '../skills.operations';
import { rated } from '../skills.rules';

/** What the two pages of one request are opened with. */
export interface ReviewParams {
  employee: SkillApprovalRequest;
  myTeamList: Teammate[];
  skillProficiencyScale?: number;
}

export interface ReferBack {
  reason: string;
  comment: string;
}

export type Decision = { managerReview: 'Approved' } | ({ managerReview: 'ReferredBack' } & ReferBack);

/** What a supervisor has begun, by skill: another level or a comment, and the decision. */
export type Begun = Readonly<Record<string, { edit?: Partial<CareerSkill>; decision?: Decision }>>;

export const rangeLengthOf = ({ skillProficiencyScale }: ReviewParams) =>
  skillProficiencyScale ? skillProficiencyScale + 1 : defaultRangeLength;

export function personOf({ employee, myTeamList }: ReviewParams): Person {
  const member = myTeamList.find(({ employeeCode }) => isSame(employeeCode, employee.employeeCode));
  return {
    displayName: plainText(employee.profile?.fullName) || member?.displayName,
    designation: plainText(employee.currentRoleTitle),
    imageUrl: member?.imageUrl,
  };
}

/** A skill as it is sent with a decision. The reason of an earlier one does not go along with an approval. */
export const decided = (skill: CareerSkill, decision: Decision): CareerSkill => ({
  ...skill,
  score: levelNumber(skill.score)!,
  managerRating: levelNumber(skill.managerRating),
  reason: undefined,
  comment: undefined,
  ...decision,
  userReviewStatus: decision.managerReview,
});

/** The skills decided one by one, in the order of the decisions. Without a level of the supervisor's, the employee's stands. */
export const selectionOf = (skills: CareerSkill[], begun: Begun): CareerSkill[] =>
  Object.entries(begun).flatMap(([name, { decision }]) =>
    skills.flatMap(skill =>
      decision && skill.text === name
        ? decided({ ...skill, managerRating: levelNumber(skill.managerRating) || skill.score }, decision)
        : [],
    ),
  );

/** The fields of a skill that follow the level which its supervisor gives it. */
export function managersLevel(score: number, rangeLength: number): Partial<CareerSkill> {
  const level = levelName(score, rangeLength);
  return { ...rated(score), managerRating: score, managerLevel: level, managerReviewLevel: level };
}

/** Those that have the level which the supervisor has seen. On any other there is to be decided anew. */
export const asSeen = (waiting: CareerSkill[], seen: CareerSkill[]): CareerSkill[] =>
  waiting.filter(({ text, score }) => seen.some(one => one.text === text && levelNumber(one.score) === levelNumber(score)));
