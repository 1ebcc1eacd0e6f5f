/*
 * Offers the badges and banners and turns a request for kudos into a checked `Praise`. `give`
 * checks the right, lets `praiseOf` build the praise and hands it to `announce`, which stores it
 * and tells the people concerned. `praiseOf` stores nothing itself, so kudos inside a mission can
 * use it too and announce the result in their own way.
 */
import type { KudosToPost } from '../../src/app/core/records/kudos';
import { groups } from '../shared/groups';
import { asMarkup } from '../shared/markup';
import type { SamplePerson } from '../shared/people';
import { needs } from '../shared/rights';
import { need, Refusal, type World } from '../shared/world';
import { announce, type Praise } from './kudos.state';

const badges = {
  INDIVIDUAL: [
    ['TEAM_PLAYER', 'Team player'],
    ['BRIGHT_IDEA', 'Bright idea'],
    ['EXTRA_MILE', 'The extra mile'],
    ['CUSTOMER_HERO', 'Customer hero'],
    ['FAST_LEARNER', 'Fast learner'],
    ['GREAT_LEADER', 'Great leader'],
    ['PROBLEM_SOLVER', 'Problem solver'],
    ['THANK_YOU', 'Thank you'],
  ],
  TEAM: [
    ['TEAM_PLAYER', 'Team players'],
    ['EXTRA_MILE', 'The extra mile'],
    ['CUSTOMER_HERO', 'Customer heroes'],
    ['THANK_YOU', 'Thank you'],
  ],
};
/**
 * The ids follow from the place in the list: 1 to 8 for one person, 50 to 53 for a team. A new
 * badge belongs at the end, or the ids behind it shift.
 */
export const badgesFor = (type: KudosToPost['type']) =>
  badges[type].map(([code, description], index) => ({ id: (type === 'TEAM' ? 50 : 1) + index, code, description }));
export const banners = [1, 2, 3, 4].map(id => ({ id, code: `KUDOS_BANNER${id}` }));

export function give(world: World, from: SamplePerson, kudos: KudosToPost) {
  needs(from, 'KUDOS');
  const praise = praiseOf(world, from, kudos);
  announce(
    world,
    praise,
    kudos.audienceIds.map(id => world.person(id)),
  );
  // This is the id of the praise, not that of the thread, which `announce` returns.
  return { success: true, id: praise.id };
}

export function praiseOf(world: World, from: SamplePerson, kudos: KudosToPost): Praise {
  const { type, content, reason, employeeIds, userGroupIds, competencyTitle } = kudos;
  // Only badges of the given type are searched, so id 50 with INDIVIDUAL finds nothing and is
  // refused below.
  const badge = badgesFor(type).find(({ id }) => id === kudos.badgeId);
  const banner = banners.find(({ id }) => id === kudos.bannerId);
  const members = groups(world).flatMap(group => (userGroupIds.includes(group.id) ? group.members : []));
  // The Set keeps a person once who is both named and in a chosen group. Givers are taken out, so
  // kudos to oneself alone end up empty and are refused.
  const to = [...new Set([...employeeIds.map(id => world.person(id)), ...members])].filter(person => person !== from);
  if (!badge || !banner) throw new Refusal(400, 'Please choose a badge and a banner');
  need(to.length, 'Kudos need somebody who gets them, and that cannot be you');
  // The limit applies to the text as typed, before `asMarkup` changes it: 500 characters pass, 501
  // do not.
  if (!content.trim() || content.length > 500) throw new Refusal(400, 'Please say it in up to 500 characters');
  if (reason.length > 250) throw new Refusal(400, 'Please give the reason in up to 250 characters');

  const { code, description } = badge;
  const words = asMarkup(content);
  return { id: world.newId(), from, to, badge: { code, description }, banner, content: words, reason, competencyTitle };
}
