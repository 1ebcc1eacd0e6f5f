/*
 * Keeps the rules by which a skill moves from saved to pending to approved or sent back. People
 * save their list with `keepSkills` and submit with `sendForApproval`; the supervisor's answer
 * goes through `decide`. All three check their whole input before they write, so a refusal leaves
 * the profile as it was. They share the career record and close the cards that a change has
 * settled.
 */
import { sameName } from '../../src/app/core/career/career.rules';
import { levelStyle } from '../../src/app/core/career/proficiency';
import type { CareerSkill, ReviewStatus } from '../../src/app/core/records/career';
import { todoTypes } from '../../src/app/core/records/type-codes';
import type { SamplePerson } from '../shared/people';
import { allow, supervisorOf } from '../shared/rights';
import { Refusal, state, type World } from '../shared/world';
import { closeCard, openCards } from '../shared/career/cards';
import { careerOf, preference, skillOf } from '../shared/career/career.state';

/** When each person last sent skills to their supervisor. */
export const sentAt = state(() => new Map<SamplePerson, number>());

export const skillsIn = (world: World, person: SamplePerson, status: ReviewStatus) =>
  careerOf(world, person).professionalQualification.skills.filter(({ userReviewStatus }) => userReviewStatus === status);

export const allowChanges = (world: World) =>
  allow(!preference(world).careerProfileLock?.mySkills, 'Your company has locked the skills');

/**
 * An unset or zero scale counts as 4, which allows levels 2 to 5; a scale of 3 allows 2 to 4.
 */
function checkLevel(world: World, level: number) {
  const top = (preference(world).skillProficiencyScale || 4) + 1;
  if (!Number.isInteger(level) || level < 2 || level > top) throw new Refusal(400, 'There is no such level');
}

/** What a supervisor has said of a skill. Nobody writes that into their own profile. */
function review(skill: Partial<CareerSkill> = {}) {
  const { userReviewStatus, managerStatus, managerReview, managerRating, managerReviewLevel, comments, reason, comment } =
    skill;
  // All eight fields are present even when undefined, so assigning the result over a skill also
  // wipes what an earlier review left.
  return { userReviewStatus, managerStatus, managerReview, managerRating, managerReviewLevel, comments, reason, comment };
}

/** Stores somebody's list of skills as it was sent, but for a status that no supervisor has given. */
export function keepSkills(world: World, person: SamplePerson, sent: CareerSkill[]) {
  allowChanges(world);
  const career = careerOf(world, person);
  // Without a supervisor there is nobody to ask, so a new skill counts as approved at once.
  const unreviewed = review(supervisorOf(world, person) ? {} : { userReviewStatus: 'Approved' });
  const isUnchanged = ({ text, score }: CareerSkill) => skillOf(career, text)?.score === score;
  const kept = sent.map((skill, index) => {
    // The second of two equal names finds the first one's index instead of its own and is refused.
    if (sent.findIndex(({ text }) => sameName(text, skill.text)) !== index)
      throw new Refusal(400, 'Each skill needs a name of its own');
    // An unchanged level is not checked, so a skill can still be saved after the scale has shrunk
    // below it.
    if (!isUnchanged(skill)) checkLevel(world, skill.score);
    const known = skillOf(career, skill.text);
    if (!known) return { ...skill, ...unreviewed };
    // The sender can clear a status but not choose one: "Approved" sent for a pending skill stays
    // "Pending", while an empty status removes it.
    const userReviewStatus = skill.userReviewStatus && known.userReviewStatus;
    const managerStatus = skill.managerStatus && known.managerStatus;
    return { ...skill, ...review(known), userReviewStatus, managerStatus };
  });
  // This has to be worked out before the new list is stored, or no score would differ any more.
  // Rankings of these skills are dropped, except for removals.
  const rated = sent.filter(skill => !isUnchanged(skill));
  career.rankings = career.rankings.filter(one => one.isRemoved || !rated.some(({ text }) => sameName(text, one.skill)));
  career.professionalQualification.skills = kept;

  settleIdentified(world, person);
  // Reads the stored skills, so it must follow the assignment above.
  settleSupervisor(world, person);
}

/** Whoever saves or submits their skills has seen those that the service found. */
function settleIdentified(world: World, person: SamplePerson) {
  for (const done of openCards(world, person, todoTypes.CAREER_MI_REFRESH_TODO)) closeCard(world, done);
}

export function sendForApproval(world: World, person: SamplePerson, names: { text: string }[]) {
  allowChanges(world);
  const skills = names.map(({ text }) => skillOf(careerOf(world, person), text));
  if (skills.includes(undefined)) throw new Refusal(400, 'This skill is not in your profile');
  // Wipes the previous decision along with its comments and rating.
  for (const skill of skills) Object.assign(skill!, review({ userReviewStatus: 'Pending' }));
  sentAt(world).set(person, world.now());
  settleIdentified(world, person);
}

/** Puts the supervisor's word into the profile, and gives the skills decided on. The level they approve is the one that counts. */
export function decide(world: World, person: SamplePerson, decisions: CareerSkill[]): CareerSkill[] {
  const pairs = decisions.map(decision => {
    const { text, managerReview, managerRating } = decision;
    const skill = skillOf(careerOf(world, person), text);
    if (managerReview !== 'Approved' && managerReview !== 'ReferredBack') throw new Refusal(400, `${text} needs a decision`);
    // The same decision may be repeated, but not reversed: approving an approved skill passes,
    // approving one that was sent back gives 409.
    if (!skill || !['Pending', managerReview].includes(skill.userReviewStatus ?? ''))
      throw new Refusal(409, `${text} no longer waits for your decision`);
    if (managerReview === 'ReferredBack' && !decision.reason?.trim()) throw new Refusal(400, 'Please give a reason');
    if (managerRating) checkLevel(world, managerRating);
    return { skill, decision };
  });
  for (const { skill, decision } of pairs) {
    const { managerReview, managerRating } = decision;
    // Just the review fields are taken over, so a changed score or text in the decision has no
    // effect.
    Object.assign(skill, review({ ...decision, userReviewStatus: managerReview, managerStatus: managerReview }));
    // A skill at 3 approved with a rating of 4 gets score 4 and the style of that level. Without a
    // rating the score stays.
    if (managerReview === 'Approved' && managerRating)
      Object.assign(skill, { score: managerRating }, levelStyle(managerRating));
  }
  settleSupervisor(world, person);
  return pairs.map(({ skill }) => skill);
}

/** A supervisor's to-do about somebody goes with the last of their skills that waits. */
function settleSupervisor(world: World, person: SamplePerson) {
  const supervisor = supervisorOf(world, person);
  // While one skill is still pending, the to-do stays open.
  if (!supervisor || skillsIn(world, person, 'Pending').length) return;
  for (const todo of openCards(world, supervisor, todoTypes.CAREER_SKILLS_TODO))
    if (todo.from === person) closeCard(world, todo);
}
