/*
 * Serves the comments on a thread, the search for people to tag in them, and likes. Handlers start
 * from ownThread, the asker's copy of the thread, and threadFor also requires that its action list
 * permits what is asked. Comments are read and changed through a Conversation for the id of that
 * thread. Tagging and searching share taggable, so the same people can be named as are offered.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { hubPaths } from '../../src/app/core/clients/hub.paths';
import { escapeMarkup } from '../../src/app/core/display/escape';
import type { HubThread, ThreadAction } from '../../src/app/core/records/hub';
import { commentsPaths as paths } from '../../src/app/features/hub/comments/comments.paths';
import { commentsPerPage } from '../../src/app/features/hub/comments/comments.records';
import { authorOf, card, type SamplePerson } from '../shared/people';
import { allow } from '../shared/rights';
import { answering, at, numberIn } from '../shared/routes';
import { Refusal } from '../shared/world';
import { Conversation } from './comments.state';
import { hub, ownThread } from './hub.state';

export function commentsRoutes(server: FastifyInstance) {
  const { read, write } = answering(server);
  read(paths.getAllComments, request => {
    const { comments } = conversation(request);
    // Pages count from 0, so page 2 skips two full pages. A page past the end gives an empty list,
    // while totalCount still covers all comments.
    const first = numberIn(request, 'pageNum') * commentsPerPage;
    return {
      dataList: comments.slice(first, first + commentsPerPage).map(({ id, author, comment, commentedOn }) => ({
        id,
        comment: escapeMarkup(comment),
        commentedBy: authorOf(author),
        commentedOn,
        canDelete: author === request.user,
      })),
      totalCount: comments.length,
    };
  });
  write(paths.postComment, (request, { comment, taggedUsersList }) => {
    const thread = threadFor(request, 'COMMENT');
    if (!comment?.trim()) throw new Refusal(400, 'A comment needs some words');
    // Ids that the asker may not tag are dropped without an error, and the comment is posted all
    // the same. Filtering the people, not the ids, names each person once even if an id is
    // repeated.
    const colleagues = taggable(request, thread).filter(({ id }) => taggedUsersList.includes(id));
    const { user, world } = request;
    // The text is stored as typed and escaped when it is read, so escaping it here as well would
    // do it twice.
    conversation(request).add({ author: user, comment, commentedOn: world.now() });
    colleagues.forEach(person => conversation(request).name(person, user, thread));
  });
  server.delete(at(paths.deleteComment), request => {
    const { commentId } = request.values;
    const comment = conversation(request).comments.find(({ id }) => id === Number(commentId));
    // Deleting the same comment a second time ends here, before its author is asked for.
    if (!comment) throw new Refusal(404, 'This comment is gone already');
    allow(comment.author === request.user, 'Only its author can delete a comment');
    conversation(request).remove(comment);
    return { success: true };
  });

  read(paths.tagUsers, request => {
    const { searchKey = '' } = request.values;
    return taggable(request, ownThread(request)).filter(named(searchKey)).map(card);
  });

  read(hubPaths.like, request => {
    const own = threadFor(request, 'LIKE');
    // The count goes up on each copy of the thread, but only the asker's copy is marked as liked.
    // The mark makes a repeated like succeed without counting again.
    if (!own.isLiked) for (const thread of hub(request.world).copies(own.id)) thread.likeCount = (thread.likeCount ?? 0) + 1;
    own.isLiked = true;
    return { success: true };
  });
}

/**
 * Each call makes a new object, so a handler that calls it twice works with two objects for the
 * same thread.
 */
const conversation = (request: FastifyRequest) => new Conversation(hub(request.world), request.world, ownThread(request).id);

/** The thread as the asker has it, provided they may do this to it. */
function threadFor(request: FastifyRequest, action: ThreadAction): HubThread {
  const thread = ownThread(request);
  allow(!!thread.actionList?.includes(action), 'You cannot do this here');
  return thread;
}

/** Whoever may share a thread may name anybody; others only those who may open it too. */
function taggable({ world, user }: FastifyRequest, { id, actionList }: HubThread): SamplePerson[] {
  // The asker is left out in either case, so nobody can tag themselves.
  return world.people.filter(person => person !== user && (actionList?.includes('SHARE') || hub(world).mayOpen(person, id)));
}

/**
 * NFD separates accents from their letters so that they can be removed: 'José' becomes 'jose'.
 */
const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
/**
 * The key may occur anywhere in the name, and an empty one matches everybody, so a search without
 * a key lists all who can be tagged.
 */
const named = (key: string) => (person: SamplePerson) => plain(person.displayName).includes(plain(key));
