import type { FastifyInstance, FastifyRequest } from 'fastify';
import { hubPaths as paths } from '../../src/app/core/clients/hub.paths';
import type { HubFeedPage, HubThread } from '../../src/app/core/records/hub';
import { Refusal } from '../world';
import './people.seed';
import './todo.seed';
import './work.seed';
import { hub } from './hub.state';

export function hubRoutes(server: FastifyInstance) {
  const at = (path: string) => `/epms${path}`;

  server.get(at(paths.allInfos), request => {
    const { page, pageSize } = request.query as Record<string, string>;
    return feedPage(request, hub(request.world).threadsOf(request.user), Number(page), Number(pageSize) || 10);
  });
  server.get(at(paths.allTasks), request => {
    const { page } = request.query as Record<string, string>;
    return feedPage(request, hub(request.world).tasksOf(request.user), Number(page), 10);
  });
  server.get(at(paths.threadRead), request => {
    ownThread(request).isUnread = false;
    return { success: true };
  });
  server.post(at(paths.groupRead), ({ world, user, body }) => {
    const { threadGroupId } = body as { threadGroupId: number };
    const task = hub(world)
      .tasksOf(user)
      .find(one => one.threadGroupId === threadGroupId);
    if (task) task.unread = false;
    return { success: true };
  });
}

function feedPage<T>({ world, user }: FastifyRequest, items: T[], page: number, pageSize: number): HubFeedPage<T> {
  const threads = hub(world).threadsOf(user);
  const unreadInfoCount = threads.filter(thread => thread.isUnread).length;
  return {
    tasks: items.slice(page * pageSize, (page + 1) * pageSize),
    pageSize,
    hasNextPage: items.length > (page + 1) * pageSize,
    totalCount: items.length,
    unreadInfoCount,
    unreadTaskCount: hub(world)
      .tasksOf(user)
      .filter(task => task.unread).length,
    readInfoCount: threads.length - unreadInfoCount,
  };
}

function ownThread({ world, user, params }: FastifyRequest): HubThread {
  const { threadId } = params as { threadId: string };
  const thread = hub(world)
    .threadsOf(user)
    .find(one => one.id === Number(threadId));
  if (!thread) throw new Refusal(404, 'This is no longer in your hub');
  return thread;
}
