/*
 * Connects the skills pages to the steps that change a profile. Each request is first resolved to
 * a person and checked for the right to act, then handed to the steps, which hold the rules on
 * status and level. Employees send skills and rank them for a role, supervisors decide on them,
 * and cards tell both sides what is waiting. Answers are mostly read from the career afterwards,
 * so they show what was stored.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { sameName } from '../../src/app/core/career/career.rules';
import type { CareerSkill } from '../../src/app/core/records/career';
import {
  type ApprovalOperations,
  type Decisions,
  type SentSkills,
  type SkillChanges,
  type SkillOperations,
  type SkillRemovals,
  type SkillWrites,
  skillPaths,
} from '../../src/app/features/skills/skills.operations';
import { type CareerCard, careerCards, closeCard, rewordCard } from '../shared/career/cards';
import { careerOf, keyOf, profileOf, roleTitle, subject } from '../shared/career/career.state';
import { skillNames, skillType } from '../shared/career/catalogue';
import { answer, type Operations } from '../shared/career/operations';
import { allow, leads } from '../shared/rights';
import { answering } from '../shared/routes';
import { found } from '../shared/world';
import { allowChanges, decide, sendForApproval, sentAt, skillsIn } from './skills.steps';

const withSkills = (skills: CareerSkill[]) => ({ professionalQualification: { skills } });
const shown = ({ id, state, description, to }: CareerCard) => ({
  id,
  state,
  description,
  employee: { empCode: to.employeeCode },
});

/**
 * Serves both the first submission and the resend route, which takes the user key from the
 * request's values instead of the body.
 */
function send(request: FastifyRequest, userID: string, { skillsList }: SentSkills) {
  const { world, user } = request;
  allow(subject(request, userID) === user, 'You can only send your own skills');
  sendForApproval(world, user, skillsList);
  return profileOf(careerOf(world, user));
}

/**
 * Anyone further up the line may decide, not just the direct supervisor. What `all` holds
 * overrides the decision sent with a skill, so one click can settle the whole list.
 */
function decided({ userID, skillsList }: Decisions, request: FastifyRequest, all?: Pick<CareerSkill, 'managerReview'>) {
  const person = subject(request, userID);
  allow(leads(request.world, request.user, person), 'Your supervisor decides on your skills');
  const decisions = skillsList.map(skill => ({ ...skill, ...all }));
  return withSkills(decide(request.world, person, decisions));
}

/**
 * Ranks skills within one role of the user's own profile. A removal is stored as a ranking with
 * `isRemoved`, not deleted, so that it can outlast later changes to the skill's level.
 */
function rank({ world, user }: FastifyRequest, title: string | undefined, { deleteSkills, editSkills }: SkillChanges) {
  allowChanges(world);
  const career = careerOf(world, user);
  const role = found(title, 'This role is not in your profile');
  const changes = [
    ...deleteSkills.map(({ skill }) => ({ title: role, skill, isRemoved: true })),
    ...editSkills.map(({ skill, rankedScore }) => ({ title: role, skill, rankedScore })),
  ];
  // Earlier rankings give way where both role and skill match a change. If B of this role is
  // ranked anew, its old entry goes, while B in another role stays.
  const stays = (one: { title: string; skill: string }) =>
    one.title !== role || !changes.some(({ skill }) => skill === one.skill);
  career.rankings = [...career.rankings.filter(stays), ...changes];
  // The current role holds its own list of skills, so it is worked out again once the new rankings
  // are in place.
  for (const present of career.currentRoleTitles)
    if (sameName(present.title, role)) present.skills = roleTitle(role, career).skills;
  return { success: true };
}

const operations: Operations<SkillOperations & SkillWrites & SkillRemovals & ApprovalOperations> = {
  profileSkillsDuplication: ({ skillName, skills }) => {
    // The type stays undefined for a skill outside the catalogue.
    const known = skillNames.find(name => sameName(name, skillName.trim()));
    return { duplicate: skills.some(({ text }) => sameName(text, skillName.trim())), skillType: known && skillType(known) };
  },
  // The first current role is the one that is ranked; without any, `rank` answers 404.
  updateSkillsCurrentRole: (changes, request) =>
    rank(request, careerOf(request.world, request.user).currentRoleTitles[0]?.title, changes),
  updateSkillsFutureRole: (changes, request) => rank(request, changes.roleName, changes),

  submitForApproval: (fields, request) => send(request, fields.userID, fields),
  // Lists direct reports who are among the requested keys and have skills in the status that the
  // tab names. Somebody who has never sent any gets their joining date as the time of request.
  getManagerReviews: ({ tabName, employeeUniqueKeyList, tenantName, tenantType, tenantUniqueKey }, { world, user }) =>
    world
      .teamOf(user)
      .filter(person => employeeUniqueKeyList.includes(keyOf(person)) && skillsIn(world, person, tabName).length)
      .map(person => ({
        ...withSkills(skillsIn(world, person, tabName)),
        userID: keyOf(person),
        tenantName,
        tenantType,
        tenantUniqueKey,
        employeeCode: person.employeeCode,
        profile: { fullName: person.displayName },
        currentRoleTitle: careerOf(world, person).currentRoleTitles[0]?.title,
        RequestApprovalTime: new Date(sentAt(world).get(person) ?? person.joiningDate).toISOString(),
      })),
  approveAllSkills: (fields, request) => decided(fields, request, { managerReview: 'Approved' }),
  sendBackAllSkills: (fields, request) => decided(fields, request, { managerReview: 'ReferredBack' }),
  // Here each skill must bring its own decision. The answer holds what still waits, whereas the
  // two operations above return the skills just decided.
  managerSubmitSkills: (fields, request) => {
    decided(fields, request);
    return withSkills(skillsIn(request.world, subject(request, fields.userID), 'Pending'));
  },

  // Knowing an employee's id is not enough: the user must be the sender or the receiver of the
  // card.
  getEmployeeCreatedThreads: ({ employeeId, type, actionType }, { world, user }) =>
    careerCards(world)
      .filter(one => one.from.id === employeeId && one.type === type && one.actionType === actionType)
      .filter(({ from, to }) => [from, to].includes(user))
      .map(shown),
  updateToDoCard: ({ id, description }, { world, user }) => {
    // The sender may reword a task while it is active; anything else is answered with 404.
    const isTodo = (one: CareerCard) => one.id === id && one.actionType === 'TASK' && one.state === 'ACTIVE';
    rewordCard(world, found(careerCards(world).find(one => isTodo(one) && one.from === user)), description);
    return { success: true };
  },
  // Here it is the receiver who closes the card, unlike the rewording above.
  deleteInfoCardByThreadId: ({ id }, { world, user }) => {
    closeCard(world, found(careerCards(world).find(one => one.id === id && one.to === user)));
    return 1;
  },
};

/** Skills with their approval, and the hub items that go with them. */
export function skillRoutes(server: FastifyInstance) {
  answer(server, operations);
  answering(server).post(skillPaths.resend, (request, sent) => send(request, request.values.userKey, sent));
}
