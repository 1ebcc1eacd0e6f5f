/*
 * Answers three lookups about people: a page of groups, a page of the user's team, and the people
 * on a thread. The two lists are filtered by the search text before they are cut, so a page holds
 * only matches. The thread lookup goes through the hub's state, which decides who may see it.
 */
import type { FastifyInstance } from 'fastify';
import { commonPaths } from '../../src/app/core/clients/common.paths';
import { hubPaths } from '../../src/app/core/clients/hub.paths';
import { groups } from '../shared/groups';
import { countedPageOf, mentions, pageOf } from '../shared/lists';
import { byName, card, type SamplePerson } from '../shared/people';
import { answering } from '../shared/routes';
import type { World } from '../shared/world';
import { hub } from './hub.state';

/** The user's team, the groups, and the people of a thread. */
export function directoryRoutes(server: FastifyInstance) {
  const { read, post } = answering(server);
  // This path counts pages from one, so page 1 is passed on as 0; the team list below passes its
  // page on as it comes.
  post(commonPaths.userGroups, ({ world }, { userGrpName, page, pageSize }) => {
    return countedPageOf(
      groupList(world).filter(({ name }) => mentions(name, userGrpName)),
      page - 1,
      pageSize,
    );
  });
  read(commonPaths.mySubordinates, ({ world, user, values }) => {
    const { page, searchKey } = values;
    const { content, last } = pageOf(byNameOrJob(world.teamOf(user), searchKey).map(card), Number(page));
    return { content, last };
  });
  read(hubPaths.participants, ({ world, user, values }) => {
    const feeds = hub(world);
    const id = Number(values.threadId);
    // Whoever got a share may see who is on the thread inside it.
    const isInside = feeds.historyOf(user).some(({ rootParentId }) => rootParentId === id);
    // For somebody who was told of a share, the first of the copies is the original inside it,
    // taken without the check in thread(). Everybody else goes through thread(), which refuses
    // whoever may not open it.
    const { employee, subEmployee } = (isInside && feeds.copies(id)[0]) || feeds.thread(user, id);
    // A kept list of participants wins. Without one the two people on the card are named, and an
    // absent one is left out.
    return feeds.participants.get(id)?.map(card) ?? [employee, subEmployee].filter(person => !!person);
  });
}

const groupList = (world: World) =>
  groups(world)
    .map(({ id, name }) => ({ id, name, imageUrl: null }))
    .sort((a, b) => a.name.localeCompare(b.name));

/**
 * The filter makes a new array, so sorting does not reorder the list that was passed in.
 */
export const byNameOrJob = (people: SamplePerson[], text?: string) =>
  people.filter(({ displayName, designation }) => mentions(displayName, text) || mentions(designation, text)).sort(byName);
