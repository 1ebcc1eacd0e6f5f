import type { FastifyInstance, FastifyRequest } from 'fastify';
import { commonPaths } from '../../src/app/core/clients/common.paths';
import { hubPaths } from '../../src/app/core/clients/hub.paths';
import type { HubThread } from '../../src/app/core/records/hub';
import { groups } from '../groups';
import { card, type SamplePerson } from '../people';
import { Refusal, type World } from '../world';
import { hub } from './hub.state';
import { sharing } from './sharing.state';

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
  server.get(at(hubPaths.participants), request => {
    const { id, employee, subEmployee } = threadOf(request, Number((request.params as { threadId: string }).threadId));
    const shared = sharing(request.world).participants.get(id);
    return shared?.map(card) ?? [employee, subEmployee].filter(Boolean);
  });
}

export function threadOf({ world, user }: FastifyRequest, threadId: number): HubThread {
  const thread = hub(world)
    .threadsOf(user)
    .find(({ id }) => id === threadId);
  if (!thread) throw new Refusal(404, 'This is no longer in your hub');
  return thread;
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
