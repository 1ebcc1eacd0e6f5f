import type { FastifyInstance, FastifyRequest } from 'fastify';
import { escapeMarkup } from '../../src/app/core/display/escape';
import type { HubThread } from '../../src/app/core/records/hub';
import { sharePaths as paths } from '../../src/app/features/hub/share/share.paths';
import type { ShareRequest } from '../../src/app/features/hub/share/share.rules';
import { card } from '../people';
import { Refusal } from '../world';
import { found, groupList, threadOf } from './directory.routes';
import { hub } from './hub.state';
import { recipientsOf, sharing } from './sharing.state';

export function sharingRoutes(server: FastifyInstance) {
  const at = (path: string) => `/epms${path}`;

  server.get(at(paths.employees), ({ world, user, query }) =>
    found(
      world.people.filter(({ id }) => id !== user.id),
      (query as { searchKey?: string }).searchKey,
    ).map(card),
  );
  server.get(at(paths.recentEmployees), ({ world, user, query }) => {
    const page = Number((query as { pageNum: string }).pageNum);
    return (sharing(world).recent.get(user.id) ?? []).slice(page * 5, page * 5 + 5).map(card);
  });
  server.get(at(paths.groups), ({ world }) => groupList(world));

  server.post(at(paths.shareThread), request => {
    const share = request.body as ShareRequest;
    const source = threadOf(request, Number(share.threadId));
    if (!source.actionList?.includes('SHARE')) throw new Refusal(403, 'This cannot be shared');
    const isShare = source.type.endsWith('_SHARE');
    post(request, share, {
      type: isShare ? source.type : `${source.type}_SHARE`,
      rootParentId: source.rootParentId ?? source.id,
      actionList: source.actionList,
      canComment: source.canComment,
      reference: isShare ? source.reference : { ...authorOf(source), createdOn: source.createdOn, ...source.reference },
    });
    for (const copy of hub(request.world).copies(source.id)) copy.shareCount = (copy.shareCount ?? 0) + 1;
    return { success: true };
  });
  server.post(at(paths.shareWidget), request => {
    const { user, body } = request;
    const share = body as ShareRequest;
    post(request, share, {
      type: 'BI_WIDGET_SHARE',
      actionList: ['LIKE', 'COMMENT', 'SHARE'],
      canComment: true,
      reference: {
        createdBy: user.displayName,
        createdByImageUrl: card(user).imageUrl,
        employeeId: user.id,
        pageSection: share.pageSection,
      },
    });
    return { success: true };
  });
}

/** Puts what somebody shares into the feeds of everybody whom they chose. */
function post({ world, user }: FastifyRequest, share: ShareRequest, thread: Pick<HubThread, 'type'> & Partial<HubThread>) {
  const people = recipientsOf(world, user, share);
  if (!people.length) throw new Refusal(400, 'Choose at least one person to share with');
  const id = world.newId();
  for (const person of people)
    hub(world).tell([person], {
      ...thread,
      id,
      description: escapeMarkup(share.comment).replaceAll('\n', '<br>'),
      employee: card(user),
      subEmployee: card(person),
      participantsCount: people.length + 1,
    });
  const { participants, recent } = sharing(world);
  participants.set(id, [user, ...people]);
  const before = recent.get(user.id) ?? [];
  const named = people.filter(person => share.employeeIds.includes(person.id));
  recent.set(user.id, [...named, ...before.filter(person => !named.includes(person))]);
}

/** Whom the card of a thread names as its author: of a published review that is the one who published it. */
function authorOf({ type, employee, subEmployee }: HubThread) {
  const [author, other] = type === 'PUBLISHED_SCORECARD_REVIEW' ? [subEmployee, employee] : [employee, subEmployee];
  return {
    createdBy: author?.displayName,
    createdByImageUrl: author?.imageUrl,
    createdWith: other?.displayName,
    employeeId: author?.id,
  };
}
