/*
 * Serves the feed and the tasks in pages and records what a user does to them: reading, pinning,
 * closing. The hub's state hands out the user's own objects, and handlers change those in place,
 * so a change shows in the next request and stays with that user. Every page is built by feedPage,
 * which adds counts over the user's whole lists.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { hubPaths as paths } from '../../src/app/core/clients/hub.paths';
import type { HubFeedPage, HubQuickFilter, HubThread } from '../../src/app/core/records/hub';
import { pageOf } from '../shared/lists';
import { allow } from '../shared/rights';
import { answering, done } from '../shared/routes';
import { hub, ownThread } from './hub.state';

export function hubRoutes(server: FastifyInstance) {
  const { read, write, post } = answering(server);
  read(paths.allInfos, request => {
    const { page, pageSize } = request.values;
    // A missing pageSize becomes NaN and a zero stays 0; both are falsy, so the page then holds
    // 10.
    return feedPage(request, hub(request.world).threadsOf(request.user), Number(page), Number(pageSize) || 10);
  });
  read(paths.allTasks, request => {
    const { page } = request.values;
    return feedPage(request, hub(request.world).tasksOf(request.user), Number(page), 10);
  });
  // A thread needs the flag for its own state, read or unread, so with both flags off nothing
  // matches. Filtering keeps the order of the feed.
  post(paths.searchInfos, (request, filter) => {
    const threads = hub(request.world).threadsOf(request.user);
    return feedPage(
      request,
      threads.filter(thread => matches(thread, filter)),
      filter.page,
      10,
    );
  });
  read(paths.unreadCounts, request => {
    // Only the counts are wanted, and feedPage takes them from the user's lists and not from its
    // items, so an empty list will do.
    const { unreadInfoCount, unreadTaskCount } = feedPage(request, [], 0, 10);
    return { unreadInfoCount, unreadTaskCount };
  });
  read(paths.threadRead, request => {
    ownThread(request).isUnread = false;
    return done;
  });
  write(paths.groupRead, ({ world, user }, { threadGroupId }) => {
    // tasksOf gives a new array of the same task objects, so the change below reaches the stored
    // task. An unknown id is passed over in silence.
    const task = hub(world)
      .tasksOf(user)
      .find(one => one.threadGroupId === threadGroupId);
    if (task) Object.assign(task, { unread: false, readState: false });
  });

  read(paths.pinThread, ({ world, user, values }) => {
    const { threadId, isPinned } = values;
    // Only the text "true" pins; anything else unpins. The feed is sorted on each reading, so the
    // thread moves by itself.
    hub(world).thread(user, Number(threadId)).isPinned = isPinned === 'true';
    return done;
  });
  read(paths.pinThreadTtd, ({ world, user, values }) => {
    const { threadId, isPinned } = values;
    // Here threadId carries the threadGroupId of a task, which is what task() looks for.
    hub(world).task(user, Number(threadId)).isPinned = isPinned === 'true';
    return done;
  });
  read(paths.closeThread, request => {
    const thread = ownThread(request);
    // A copy made for somebody who merely opened the thread is not removable, as it was never in
    // their feed.
    allow(!!thread.isRemovable, 'This one has to stay in your hub');
    hub(request.world).close(request.user, thread.id);
    return done;
  });

  read(paths.cardInfo, request => ownThread(request));
  read(paths.cardInfoOfLink, request => ownThread(request));
}

/** Important is what HR wrote. */
const matches = (thread: HubThread, { readCards, unReadCards, pinned, important }: HubQuickFilter) =>
  (thread.isUnread ? unReadCards : readCards) &&
  (!pinned || thread.isPinned) &&
  (!important || thread.isHRCreated || thread.reference?.['isHRCreated']);

/**
 * Read and unread counts ignore the items: with 12 threads, 5 of them unread, a search with one
 * hit has totalCount 1 but still unreadInfoCount 5 and readInfoCount 7.
 */
function feedPage<T>({ world, user }: FastifyRequest, items: T[], page: number, pageSize: number): HubFeedPage<T> {
  const threads = hub(world).threadsOf(user);
  const { content, last } = pageOf(items, page, pageSize);
  const unreadInfoCount = threads.filter(thread => thread.isUnread).length;
  return {
    tasks: content,
    pageSize,
    hasNextPage: !last,
    totalCount: items.length,
    unreadInfoCount,
    unreadTaskCount: hub(world)
      .tasksOf(user)
      .filter(task => task.unread).length,
    readInfoCount: threads.length - unreadInfoCount,
  };
}
