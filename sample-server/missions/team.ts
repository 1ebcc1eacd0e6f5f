/*
 * Handles the life of a mission and the ways into and out of its team. Its lists, the to-do cards
 * of those who have to answer and the news about it must change together, so each function here
 * updates whichever of them it affects. Cards are settled and news is withdrawn by the same record
 * object they were raised with. Checks stand before the first write, so a refused call leaves the
 * mission as it was. Publishing and adding people both go through addMembers, and ending or
 * deleting a mission goes through closeDoors.
 */
import { knowTypes, todoTypes } from '../../src/app/core/records/type-codes';
import type { MissionChange, MissionPayload } from '../../src/app/features/missions/mission.records';
import { threads } from '../hub/threads';
import { todos } from '../hub/todos';
import { files } from '../shared/files';
import { takeOut } from '../shared/lists';
import { card, type SamplePerson } from '../shared/people';
import { allow } from '../shared/rights';
import { dayIn } from '../shared/time';
import { need, Refusal, type World } from '../shared/world';
import {
  type Application,
  inOrder,
  type Invitation,
  isAdmin,
  isFilled,
  isRunning,
  isStatus,
  isText,
  type Mission,
  missions,
  teamOf,
} from './missions.state';

const { ACCEPT_MISSION_APPLICATIONS, JOIN_A_MISSION } = todoTypes;

const invitationCards = todos<Invitation>({
  shows: ({ mission, by }) => ({ missionId: mission.id, missionName: mission.name, userInfoList: [card(by)] }),
});
const applicationCards = todos<Application>({
  shows: ({ mission }) => ({ missionId: mission.id, programName: mission.name }),
  merged: { types: [ACCEPT_MISSION_APPLICATIONS], person: ({ person }) => person, per: ({ mission }) => mission },
});
/**
 * An invitation is a record of its own here, so cancelling it withdraws its news and leaves the
 * news of the mission alone.
 */
const news = threads<Mission | Invitation>();

/** The card names the first of those whom it is about, and counts the others. */
function tell(world: World, type: string, to: SamplePerson[], record: Mission | Invitation, about: SamplePerson[]) {
  // Both kinds of record have an id, but the reference needs that of the mission. Only an
  // invitation has a mission field, which tells them apart.
  const { id, name, imageUrl } = 'mission' in record ? record.mission : record;
  // addMembers may find that nobody is new. Without this line, reading the first person below
  // would fail.
  if (!about.length) return;
  news(world).tell(to, record, {
    type,
    employee: card(about[0]),
    participantsCount: about.length,
    likeCount: 0,
    actionList: type === knowTypes.MISSION_GLOBAL_INFO ? ['LIKE', 'SHARE'] : ['LIKE', 'COMMENT'],
    reference: { missionId: id, missionName: name, missionImage: imageUrl, employeeId: about[0].id },
  });
}

/**
 * Repeated ids count once: 4, 4, 7 gives two people, in that order. A missing list gives nobody.
 */
export const peopleOf = (world: World, ids: number[] = []) => [...new Set(ids)].map(id => world.person(id));

function checkTexts({ name, description }: { name: string; description: string }) {
  need(isText(name, 255) && isText(description, 255), 'A mission needs a name and a description of up to 255 characters');
}

/** A founder who leaves the lead to others is a member. */
export function publish(world: World, by: SamplePerson, payload: MissionPayload, imageUrl?: string): Mission {
  const { name, description, startDate, endDate, image, imageExtension, qualificationCriteria = [], rewards = [] } = payload;
  const isPublic = payload.missionType === 'PUBLIC';
  allow(isAdmin(by) || by.operations.includes('MISSION_USER'));
  allow(!isPublic || isAdmin(by), 'Only an administrator can open a mission to everybody');
  checkTexts(payload);
  need(inOrder(startDate, endDate), 'A mission cannot end before it starts');
  // inOrder refuses a missing day, so a public mission cannot do without a closing date. For a
  // private one the date is not looked at, and is dropped below.
  need(
    !isPublic || inOrder(startDate, payload.applicationDueDate, endDate),
    'Applications have to close while the mission runs',
  );
  const [owners, added, invited] = [payload.employeesToBeOwners, payload.employeesToBeAdded, payload.employeesToBeInvited].map(
    ids => peopleOf(world, ids),
  );
  need(owners.length, 'A mission needs an owner');

  // An image in the payload is kept as a file and wins over the imageUrl passed in.
  const mission: Mission = {
    id: world.newId(),
    name,
    description,
    startDate,
    endDate,
    applicationDueDate: isPublic ? payload.applicationDueDate : undefined,
    missionType: isPublic ? 'PUBLIC' : 'PRIVATE',
    status: 'INPROGRESS',
    deleted: false,
    imageUrl: image ? files(world).keep({ docName: `mission.${imageExtension}`, document: image }).url : imageUrl,
    qualificationCriteria,
    rewards,
    owners,
    members: owners.includes(by) ? [] : [by],
    applications: [],
    invitations: [],
    stages: [],
    discussion: [],
  };
  // In front, because the list runs from newest to oldest.
  missions(world).unshift(mission);
  // Has to come before the news, which goes to the whole team, and before the invitations, which
  // skip the team. Somebody both added and invited thus joins at once and gets no invitation.
  addMembers(world, mission, added);
  tell(world, knowTypes.MISSION_OWNERS_INFO, teamOf(mission), mission, owners);
  // People to be invited are passed over when the mission is private.
  if (isPublic) {
    tell(world, knowTypes.MISSION_GLOBAL_INFO, world.people, mission, [by]);
    invite(world, mission, by, invited);
  }
  return mission;
}

export function update(world: World, mission: Mission, { name, description, status, endDate }: MissionChange) {
  if (mission.deleted) throw new Refusal(409, 'This mission has been deleted');
  checkTexts({ name, description });
  need(isStatus(status), 'A mission is in progress or completed');
  need(inOrder(mission.startDate, endDate), 'A mission cannot end before it starts');
  // Compares the dates as text. A stage that ends on the new last day still fits.
  need(
    mission.stages.every(stage => stage.endDate <= endDate),
    'A mission cannot end before its stages do',
  );
  Object.assign(mission, { name, description, status, endDate });
  // The closing date only ever moves forward to an earlier end: with a closing date on the 20th
  // and a new end on the 10th it becomes the 10th. A later end leaves it alone.
  if (mission.applicationDueDate && mission.applicationDueDate > endDate) mission.applicationDueDate = endDate;
  // What is closed here stays closed when the mission is set back to in progress later.
  if (!isRunning(mission)) closeDoors(world, mission);
}

/** It stays in the history of its people. */
export function deleteMission(world: World, mission: Mission) {
  mission.deleted = true;
  closeDoors(world, mission);
  news(world).withdraw(mission);
}

/**
 * Applicants get neither news nor mail from this. The applications are copied first because close
 * takes each one out of the list, and walking the list itself would skip every second one. The
 * filter makes a new array for the invitations; accepted ones remain.
 */
function closeDoors(world: World, { applications, invitations }: Mission) {
  for (const application of [...applications]) close(world, application);
  for (const invitation of invitations.filter(({ status }) => status === 'INVITED')) cancelInvitation(world, invitation);
}

export function invite(world: World, mission: Mission, by: SamplePerson, people: SamplePerson[]) {
  // Owners and members are left out, so callers may pass people who are already in.
  for (const person of people.filter(one => !teamOf(mission).includes(one))) {
    const invitation: Invitation = { id: world.newId(), mission, person, by, status: 'INVITED' };
    mission.invitations.push(invitation);
    invitationCards(world).raise(JOIN_A_MISSION, person, invitation);
    tell(world, knowTypes.MISSION_INVITATION_INFO, [person], invitation, [by]);
  }
}

export function cancelInvitation(world: World, invitation: Invitation) {
  takeOut(invitation.mission.invitations, invitation);
  invitationCards(world).settle(invitation);
  news(world).withdraw(invitation);
}

/**
 * Without an invitation nothing happens, so callers need not look for one first.
 */
function answerInvitation(world: World, { invitations }: Mission, person: SamplePerson) {
  const invitation = invitations.find(one => one.person === person);
  if (!invitation) return;
  invitation.status = 'ACCEPTED';
  invitationCards(world).settle(invitation);
  // Open ones stand in front.
  takeOut(invitations, invitation);
  invitations.push(invitation);
}

export function apply(world: World, mission: Mission, person: SamplePerson): Application {
  if (teamOf(mission).includes(person)) throw new Refusal(409, 'You are in this mission already');
  if (mission.applications.some(one => one.person === person)) throw new Refusal(409, 'You have applied already');
  // The closing day itself still counts. A mission without a closing date takes no applications,
  // as inOrder refuses a missing day.
  need(inOrder(dayIn(world), mission.applicationDueDate), 'This mission takes no more applications');
  const application = { id: world.newId(), mission, person, date: dayIn(world) };
  mission.applications.push(application);
  // Applying counts as accepting the invitation, though the owners still have to decide on the
  // application.
  answerInvitation(world, mission, person);
  applicationCards(world).raise(ACCEPT_MISSION_APPLICATIONS, mission.owners, application);
  return application;
}

/**
 * Says nothing to the applicant; decline adds the news and the mail.
 */
function close(world: World, application: Application) {
  takeOut(application.mission.applications, application);
  applicationCards(world).settle(application);
}

export function decline(world: World, application: Application, by: SamplePerson, message: string) {
  const { mission, person } = application;
  need(isFilled(message), 'Please tell the applicant why');
  close(world, application);
  tell(world, knowTypes.MISSION_APPLICATION_DECLINED, [person], mission, [by]);
  world.mails.push({ to: person.email, subject: `Your application for ${mission.name}`, text: message });
}

/** Whoever has applied or was invited needs no other answer. */
export function addMembers(world: World, mission: Mission, people: SamplePerson[]) {
  // Worked out before the push, as afterwards nobody would be new. The list must hold nobody
  // twice, which peopleOf ensures: the filter looks only at the team as it was.
  const joining = people.filter(person => !teamOf(mission).includes(person));
  mission.members.push(...joining);
  for (const person of joining) answerInvitation(world, mission, person);
  for (const application of mission.applications.filter(({ person }) => joining.includes(person))) close(world, application);
  // The owners and the new members hear of it, the older members do not.
  tell(world, knowTypes.MISSION_MEMBERS_INFO, [...mission.owners, ...joining], mission, joining);
}

export function removeMember(world: World, mission: Mission, person: SamplePerson) {
  // With owners A and B, A can go because B remains. An ordinary member passes, since the owners
  // are other people.
  need(
    mission.owners.some(owner => owner !== person),
    'A mission needs an owner, and this is its only one',
  );
  // The caller does not say which role the person has, so both lists are tried.
  takeOut(mission.owners, person);
  takeOut(mission.members, person);
  // Only the cards of the one who leaves are meant; the applications stay open for the remaining
  // owners.
  for (const application of mission.applications) applicationCards(world).settle(application, { by: person });
}
