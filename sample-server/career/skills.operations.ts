/*
 * Runs the approval of skills between a person and their supervisor, summarises teams by role and
 * skill, and keeps the cards that go with this in the hub. A skill becomes Pending in
 * sendForApproval, shows up in getManagerReviews and gets its outcome in decide, which changes the
 * skill inside the profile. Cards live in a list for each world and share their id with the hub
 * entry, so updates and deletions have to reach both places.
 */
import type { FastifyRequest } from 'fastify';
import type { CareerSkill, ReviewStatus } from '../../src/app/core/records/career';
import { hub } from '../hub/hub.state';
import { card, type SamplePerson } from '../people';
import { allow, leads, readable } from '../rights';
import { Refusal, state } from '../world';
import { skillManagement, skillNames, skillType, skillTypes } from './catalogue';
import { byKey, careerOf, keyOf, type Operations, subject } from './career.state';

/**
 * Remembers who sent a hub entry to whom. Its id is the one the hub gave out, and from and to hold
 * the person objects themselves, which cardOf compares by identity.
 */
interface CareerCard {
  id: number;
  type: string;
  actionType: 'INFO' | 'TASK';
  state: 'ACTIVE' | 'CLOSED';
  description: string;
  from: SamplePerson;
  to: SamplePerson;
}

/** Hub items that the career pages have made. */
const cards = state((): CareerCard[] => []);

/**
 * The form in which cards leave the server: employee is the recipient, while sender and actionType
 * stay out.
 */
const shown = ({ id, type, state, description, to }: CareerCard) => ({ id, type, state, description, employee: card(to) });

/**
 * Finds a card only for its sender or recipient. An unknown id and somebody else's card give the
 * same 404.
 */
function cardOf({ world, user }: FastifyRequest, id: number): CareerCard {
  const found = cards(world).find(one => one.id === id && (one.from === user || one.to === user));
  if (!found) throw new Refusal(404, 'This is no longer there');
  return found;
}

/** Sends skills to the supervisor. */
export function sendForApproval(request: FastifyRequest, userID: string, names: { text: string }[]) {
  const person = subject(request, userID);
  const career = careerOf(request.world, person);
  // Matches on the exact text. Names that the profile lacks are ignored, and a skill already
  // decided on goes back to Pending. The time in sentAt is what getManagerReviews later reports as
  // the moment of the request.
  for (const skill of career.professionalQualification.skills)
    if (names.some(({ text }) => text === skill.text))
      Object.assign(skill, { userReviewStatus: 'Pending', managerStatus: 'Pending', sentAt: request.world.now() });
  return career;
}

/** Puts the supervisor's word into the profile; gives the skills decided on. */
function decide(request: FastifyRequest, userID: string, decisions: CareerSkill[], status?: ReviewStatus): CareerSkill[] {
  const person = subject(request, userID);
  // Has to stand before the loop, which writes to the profile straight away.
  allow(leads(request.world, request.user, person), 'Your supervisor decides on your skills');
  return decisions.flatMap(decision => {
    const skill = careerOf(request.world, person).professionalQualification.skills.find(({ text }) => text === decision.text);
    // A status given by the caller overrides the one in each decision; without it, each decision
    // brings its own.
    const managerReview = status ?? decision.managerReview;
    // An empty list makes flatMap drop the entry, so unknown skills and decisions without an
    // outcome are skipped quietly.
    if (!skill || !managerReview) return [];
    // The statuses come last so that they win over older ones copied from the decision. The stored
    // skill itself is changed and returned.
    return Object.assign(skill, decision, { managerReview, userReviewStatus: managerReview, managerStatus: managerReview });
  });
}

const withSkills = (skills: CareerSkill[]) => ({ professionalQualification: { skills } });

/** Skills with their approval, the team, and the hub items that go with them. */
export const skillOperations: Operations = {
  getAllSkillType: () => ({ skillType: skillTypes }),
  getAllSkillManagement: () => skillManagement,
  // Ignores case, and blanks around the requested name. Duplicate refers to the skills sent along,
  // while skillType is looked up in the catalogue and stays undefined for a name not found there.
  profileSkillsDuplication: ({ skillName, skills }) => {
    const same = (name: string) => name.toLowerCase() === skillName.trim().toLowerCase();
    const known = skillNames.find(same);
    return { duplicate: skills.some(({ text }) => same(text)), skillType: known && skillType(known) };
  },
  submitForApproval: ({ userID, skillsList }, request) => sendForApproval(request, userID, skillsList),
  approveAllSkills: ({ userID, skillsList }, request) => withSkills(decide(request, userID, skillsList, 'Approved')),
  sendBackAllSkills: ({ userID, skillsList }, request) => withSkills(decide(request, userID, skillsList, 'ReferredBack')),
  // Passes no common status, so skills may be approved and sent back in one go. The answer holds
  // what is still Pending afterwards, not what was decided.
  managerSubmitSkills: ({ userID, skillsList }, request) => {
    decide(request, userID, skillsList);
    const { skills } = careerOf(request.world, byKey(request.world, userID)).professionalQualification;
    return withSkills(skills.filter(({ userReviewStatus }) => userReviewStatus === 'Pending'));
  },
  getManagerReviews: ({ tabName }, { world, user }) =>
    world.teamOf(user).flatMap(person => {
      const career = careerOf(world, person);
      const skills = career.professionalQualification.skills.filter(({ userReviewStatus }) => userReviewStatus === tabName);
      // Takes the latest submission among the person's matching skills. The leading 0 covers an
      // empty list and skills never sent; a result of 0 is later replaced by the current time.
      const sentAt = Math.max(0, ...skills.map(skill => Number(skill['sentAt'] ?? 0)));
      // Team members with nothing under this tab drop out of the list.
      if (!skills.length) return [];
      // The order of the spreads matters: withSkills replaces the whole professionalQualification,
      // so the answer carries only the matching skills and no education or certificates.
      return {
        ...career,
        ...withSkills(skills),
        userID: keyOf(person),
        employeeCode: person.employeeCode,
        RequestApprovalTime: new Date(sentAt || world.now()).toISOString(),
      };
    }),

  getMyTeam: ({ employeeId }, request) => {
    return request.world
      .teamOf(readable(request, employeeId))
      .map(person => ({ ...card(person), employeeUniqueKey: keyOf(person), currentRole: person.designation }));
  },
  getTeamRoleDetails: ({ userIDs }, request) =>
    userIDs.map(userID => {
      const person = subject(request, userID);
      return { ...careerOf(request.world, person), userID, employeeCode: person.employeeCode };
    }),
  // Groups people by designation, in order of first appearance. Each role comes from at least one
  // person, so the average never divides by zero. Somebody without a strength counts as 0: 0.9 and
  // a missing one average 0.45.
  getTalentTeamRoleList: ({ userIDs }, request) => {
    const people = userIDs.map(userID => subject(request, userID));
    return [...new Set(people.map(({ designation }) => designation))].map(role => {
      const careers = people.filter(({ designation }) => designation === role).map(person => careerOf(request.world, person));
      const fits = careers.map(({ currentRoleTitles }) => currentRoleTitles[0]?.currentRoleStrength ?? 0);
      return { role, teamRoleScore: fits.reduce((sum, fit) => sum + fit, 0) / fits.length, currentRoleTitles: careers };
    });
  },
  // Flattens the team into pairs of person and skill, then groups them by exact skill text.
  // Despite its name, skillPercentage is a fraction: three holders among four people give 0.75.
  getTalentTeamSkillList: ({ userIDs }, request) => {
    const holders = userIDs.flatMap(userID => {
      const person = subject(request, userID);
      return careerOf(request.world, person).professionalQualification.skills.map(skill => ({ person, ...skill }));
    });
    return [...new Set(holders.map(({ text }) => text))].map(text => {
      const people = holders.filter(holder => holder.text === text);
      return {
        text,
        skillPercentage: people.length / userIDs.length,
        userDetails: people.map(({ person, score }) => ({ ...card(person), score })),
      };
    });
  },

  // Makes a separate hub entry and card for each recipient, so each can be changed or closed
  // without the others.
  createToDoCard: (fields, { world, user }) => {
    const { type, description, actionType, threadEmpRelationship, subEmployee } = fields;
    const about = card(byKey(world, subEmployee.employeeUniqueKey));
    for (const { employeeUniqueKey } of threadEmpRelationship) {
      const to = byKey(world, employeeUniqueKey);
      const item = { type, description, employee: card(user), subEmployee: about };
      // INFO becomes a message through tell, a TASK a request through ask; the returned id ties
      // the card to either.
      const id = actionType === 'INFO' ? hub(world).tell([to], item) : hub(world).ask([to], item);
      cards(world).push({ id, type, actionType, state: 'ACTIVE', description, from: user, to });
    }
    return { success: true };
  },
  createToDoThread: (fields, request) => skillOperations.createToDoCard!(fields, request),
  updateToDoCard: ({ id, description }, request) => {
    const found = cardOf(request, id);
    found.description = description;
    // Looks in the recipient's lists even when the sender is updating, since the entry was
    // addressed to the recipient.
    const { threads, tasks } = { threads: hub(request.world).threadsOf(found.to), tasks: hub(request.world).tasksOf(found.to) };
    // Threads carry the card's id as id, tasks carry it as threadGroupId. If neither list has it,
    // only the card's own text changes.
    const item = threads.find(thread => thread.id === id) ?? tasks.find(task => task.threadGroupId === id);
    if (item) item.description = description;
    return { success: true };
  },
  // The card stays in the list as CLOSED. Both close and done are called, whichever kind of entry
  // it was.
  deleteInfoCardByThreadId: ({ id }, request) => {
    const found = cardOf(request, id);
    found.state = 'CLOSED';
    hub(request.world).close(found.to, id);
    hub(request.world).done(found.to, id);
    return 1;
  },
  // Does not filter by state, so closed cards are included.
  getThreadById: ({ employeeId }, { world }) =>
    cards(world)
      .filter(({ to }) => to.id === employeeId)
      .map(shown),
  getEmployeeCreatedThreads: ({ employeeId, type, actionType }, { world }) =>
    cards(world)
      .filter(one => one.from.id === employeeId && one.type === type && one.actionType === actionType)
      .map(shown),
};
