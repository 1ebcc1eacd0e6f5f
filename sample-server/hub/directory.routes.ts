import type { FastifyInstance } from 'fastify';
import { commonPaths } from '../../src/app/core/clients/common.paths';
import { hubPaths } from '../../src/app/core/clients/hub.paths';
import { groups } from '../shared/groups';
import { card, type SamplePerson } from '../shared/people';
import type { World } from '../shared/world';
import { hub } from './hub.state';

/** The user's team, the groups, and the people of a thread. */
export function directoryRoutes(server: FastifyInstance) {
  const at = (path: string) => `/epms${path}`;

  server.post(at(commonPaths.userGroups), ({ world, body }) => {
    const { userGrpName, page, pageSize } = body as { userGrpName: string; page: number; pageSize: number };
    return pageOf(
      groupList(world).filter(({ name }) => holds(name, userGrpName)),
      page - 1,
      pageSize,
    );
  });
  server.get(at(commonPaths.mySubordinates), ({ world, user, query }) => {
    const { page, searchKey } = query as Record<string, string>;
    return pageOf(found(world.teamOf(user), searchKey).map(card), Number(page), 10);
  });
  server.get(at(hubPaths.participants), ({ world, user, params }) => {
    const feeds = hub(world);
    const id = Number((params as { threadId: string }).threadId);
    // Whoever got a share may see who is on the thread inside it.
    const isInside = feeds.historyOf(user).some(({ rootParentId }) => rootParentId === id);
    const { employee, subEmployee } = (isInside && feeds.copies(id)[0]) || feeds.thread(user, id);
    return feeds.participants.get(id)?.map(card) ?? [employee, subEmployee].filter(Boolean);
  });
}

const holds = (text: string, part = '') => text.toLowerCase().includes(part.trim().toLowerCase());

export const groupList = (world: World) =>
  groups(world)
    .map(({ id, name }) => ({ id, name, imageUrl: null }))
    .sort((a, b) => a.name.localeCompare(b.name));

export const found = (people: SamplePerson[], text?: string) =>
  people
    .filter(({ displayName, designation }) => holds(displayName, text) || holds(designation, text))
    .sort((a, b) => a.displayName.localeCompare(b.displayName));

function pageOf<T>(rows: T[], page: number, pageSize: number) {
  const totalPages = Math.max(1, Math.ceil(rows.length / pageSize));
  return {
    content: rows.slice(page * pageSize, (page + 1) * pageSize),
    totalPages,
    totalElements: rows.length,
    last: page + 1 >= totalPages,
  };
}
