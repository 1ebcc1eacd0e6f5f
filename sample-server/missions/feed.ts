/*
 * Puts announcements, kudos and risks into the feed of a mission. They all pass through
 * `putIntoFeed`, which creates the item and marks it unread for the team. Kudos are also announced
 * outside the feed, so one praise has several threads.
 */
import { missionTypes as types } from '../../src/app/core/records/type-codes';
import type { Risk } from '../../src/app/features/missions/mission.records';
import { hub, type NewThread } from '../hub/hub.state';
import { threads } from '../hub/threads';
import { announce, type Praise, praiseThreads } from '../kudos/kudos.state';
import { card, type SamplePerson } from '../shared/people';
import type { World } from '../shared/world';
import { need } from '../shared/world';
import { isInside, isText, type Mission, teamOf } from './missions.state';

/** What has happened inside a mission. It is in nobody's hub. */
export const missionFeed = threads<Mission>();

/** Gives the id of the item, which is new to everybody but its author. */
export function putIntoFeed(world: World, mission: Mission, by: SamplePerson, item: NewThread): number {
  // `item` comes last and can replace the defaults; without an `actionList` of its own, an item
  // offers no actions.
  const thread: NewThread = { employee: card(by), actionList: [], likeCount: 0, commentsCount: 0, ...item };
  // The empty list means that nobody is addressed. The test at the end lets those inside the
  // mission find the item.
  const id = missionFeed(world).tell([], mission, thread, person => isInside(person, mission));
  // The marks need the id, so they follow `tell`. Authors have read their own item, and for the
  // others it is unread only while `isRecent` holds.
  for (const person of teamOf(mission)) hub(world).thread(person, id).isUnread = person !== by && hub(world).isRecent();
  return id;
}

export function postAnnouncement(
  world: World,
  mission: Mission,
  by: SamplePerson,
  reference: { title: string; contentData: object },
) {
  return putIntoFeed(world, mission, by, { type: types.MISSION_ANNOUNCEMENT, reference });
}

/** Giver, recipients and audience find the kudos in their hubs too. */
export function postKudos(world: World, mission: Mission, praise: Praise, audience: SamplePerson[] = []): number {
  // This must come before `announce`, or refused kudos would already be in the hubs.
  need(
    praise.to.every(person => teamOf(mission).includes(person)),
    'Kudos in a mission are for its members',
  );
  announce(world, praise, audience, { reference: { missionId: mission.id, missionName: mission.name } });
  const item: NewThread = { type: types.MISSION_KUDOS, actionList: ['LIKE', 'COMMENT'] };
  const id = putIntoFeed(world, mission, praise.from, item);
  // The praise is filed under the id of the feed item too, so that a path with that id leads to
  // the praise.
  return praiseThreads(world).tell([], praise, { ...item, id });
}

export function postRisk(world: World, mission: Mission, by: SamplePerson, risk: Risk): number {
  // Only these five fields reach the feed; whatever else was sent is dropped.
  const { description, mitigationPlan, generalComments, probability, impact } = risk;
  need(isText(description, 250), 'Please describe the risk in up to 250 characters');
  need(
    [probability, impact].every(level => ['HIGH', 'MEDIUM', 'LOW'].includes(level)),
    'A risk is high, medium or low',
  );
  return putIntoFeed(world, mission, by, {
    type: types.MISSION_REPORTED_RISK,
    actionList: ['LIKE', 'COMMENT'],
    reference: { contentData: { description, mitigationPlan, generalComments, probability, impact } },
  });
}
