/*
 * Finds people to share with and passes threads and widgets on to them. A share is a new thread
 * that holds the shared one as a reference; a thread whose type has no share form is itself
 * brought to the recipients. In both cases address() turns the choices of the request into people
 * before any feed changes.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { HubThread } from '../../src/app/core/records/hub';
import { sharePaths as paths } from '../../src/app/features/hub/share/share.paths';
import type { ShareRequest } from '../../src/app/features/hub/share/share.rules';
import { card, type SamplePerson } from '../shared/people';
import { answering } from '../shared/routes';
import { need, Refusal } from '../shared/world';
import { byNameOrJob } from './directory.routes';
import { hub } from './hub.state';
import { asShare, recipientsOf, wordsOf } from './sharing.state';

export function sharingRoutes(server: FastifyInstance) {
  const { read, write } = answering(server);
  read(paths.employees, ({ world, user, values }) =>
    byNameOrJob(
      world.people.filter(({ id }) => id !== user.id),
      values.searchKey,
    ).map(card),
  );

  write(paths.shareThread, (request, share) => {
    const { world, user } = request;
    const feeds = hub(world);
    // thread() refuses what the user may not open, so nobody passes on a thread that is closed to
    // them.
    const source = feeds.thread(user, Number(share.threadId));
    if (!source.actionList?.includes('SHARE')) throw new Refusal(403, 'This cannot be shared');
    // Sharing a share keeps its type and its first rootParentId, so shares do not nest.
    const inside = asShare(source);
    if (inside) post(request, share, inside);
    else for (const person of address(request, share)) feeds.bring(person, source);
    // This comes after the sharing, so a refused choice of people leaves the count alone. The
    // original is among the copies, and thread() makes later readers' copies from it, so they
    // start with the new count.
    for (const copy of feeds.copies(source.id)) copy.shareCount = (copy.shareCount ?? 0) + 1;
  });
  write(paths.shareWidget, (request, share) => {
    const { user } = request;
    // A widget has no thread behind it, so this share has no rootParentId. Its snapshotId is drawn
    // once and is the same for all recipients.
    post(request, share, {
      type: 'BI_WIDGET_SHARE',
      actionList: ['LIKE', 'COMMENT', 'SHARE'],
      canComment: true,
      reference: {
        createdBy: user.displayName,
        createdByImageUrl: card(user).imageUrl,
        employeeId: user.id,
        snapshotId: request.world.newId(),
        pageSection: share.pageSection,
      },
    });
  });
}

/** Puts what somebody shares into the feeds of everybody whom they chose. */
function post(request: FastifyRequest, share: ShareRequest, thread: Omit<HubThread, 'id' | 'createdOn'>) {
  const { world, user } = request;
  const people = address(request, share);
  // One id for all: the first call of tell() creates the thread and the others join it. They are
  // separate calls because each recipient is named on their own card.
  const id = world.newId();
  for (const person of people)
    hub(world).tell([person], {
      ...thread,
      id,
      description: wordsOf(thread.type, share.comment),
      employee: card(user),
      subEmployee: card(person),
      participantsCount: people.length + 1,
    });
  // A card names two people, so the whole list is kept here, the sharer in front. Three recipients
  // make four participants.
  hub(world).participants.set(id, [user, ...people]);
}

/** Whom a share goes to. */
function address({ world, user }: FastifyRequest, share: ShareRequest): SamplePerson[] {
  // The user is never among the recipients, so choosing only oneself counts as choosing nobody.
  const people = recipientsOf(world, user, share);
  need(people.length, 'Choose at least one person to share with');
  return people;
}
