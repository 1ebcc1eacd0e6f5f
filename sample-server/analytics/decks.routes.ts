/*
 * Answers the requests about decks, which are folders of files that can be nested and shared. Each
 * route finds its deck or file through the library in decks.state, which refuses what the user may
 * not see, and then changes the stored object directly. Changes to decks and files also pass a
 * check for administrators, while reading, searching and recording activity need no more than
 * sight of the deck. Stored objects refer to each other, so they are turned into flat records
 * before they are sent.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Done, Path } from '../../src/app/core/server/path';
import { deckPaths as paths } from '../../src/app/features/analytics/decks/deck.paths';
import type { Deck, DeckMove, DeckToSave, DeckUserAuth } from '../../src/app/features/analytics/decks/deck.records';
import { deckNameProblem, fileNameProblem, largestFile, validType } from '../../src/app/features/analytics/decks/deck.rules';
import { mentions } from '../shared/lists';
import { card } from '../shared/people';
import { allow } from '../shared/rights';
import { answering, done } from '../shared/routes';
import { Refusal, type World } from '../shared/world';
import { decks, isDeckAdmin, type StoredDeck } from './decks.state';

export function deckRoutes(server: FastifyInstance) {
  const inPath = (request: FastifyRequest) => decks(request.world).deck(request.user, request.values.id);
  // No id means the top level and gives undefined; an id that is given must lead to a deck the
  // user may see.
  const optional = ({ world, user }: FastifyRequest, id: unknown) => (id ? decks(world).deck(user, id) : undefined);
  const { read, write } = answering(server);
  const check = ({ user }: FastifyRequest) => allow(isDeckAdmin(user), 'Only administrators of the decks may do this');
  // Checks the right before anything changes. The result of change is dropped and not awaited, so
  // a change has to finish synchronously and report failure by throwing.
  const administer = <Body, Answer>(
    path: Path<Answer | Done, Body>,
    change: (request: FastifyRequest, body: Body) => unknown,
  ) =>
    write(path, (request, body) => {
      check(request);
      change(request, body);
    });

  read(paths.decks, request => ({
    data: decks(request.world).childrenOf(request.user).map(recordOf),
  }));
  read(paths.deck, request => ({ data: [withContent(request, inPath(request))] }));
  read(paths.search, (request, { searchPattern = '', parentDeckId }) => {
    const below = decks(request.world).below(request.user, optional(request, parentDeckId));
    const hits = below.filter(({ name }) => mentions(name, searchPattern));
    return { data: hits.map(recordOf) };
  });
  // A read that changes the file: 'true' adds the user to the views, again on each visit, and any
  // other value counts as a download.
  read(paths.activity, (request, { viewed, deckAttachmentId }) => {
    const { file } = decks(request.world).file(request.user, deckAttachmentId);
    if (viewed === 'true') file.views.push(request.user);
    else file.downloadCount++;
    return done;
  });

  administer(paths.create, (request, body) => {
    // The name is checked before the deck is created, so a refused one leaves nothing behind.
    const sent = checked(body);
    apply(request.world, decks(request.world).create({ name: sent.name, parent: optional(request, sent.parentDeckId) }), sent);
  });
  // The parent is left as it is, even if another is sent; decks change place through the move
  // route.
  administer(paths.update, (request, body) => apply(request.world, inPath(request), checked(body)));
  administer(paths.delete, request => decks(request.world).remove(inPath(request)));
  read(paths.auth, request => {
    // Reads do not pass through administer, so the check is called here.
    check(request);
    const { id: deckId, users } = inPath(request);
    const data = users.map(({ id, person }): DeckUserAuth => ({
      id,
      userId: person.id,
      userName: person.displayName,
      deckId,
      deleted: false,
      roleId: null,
    }));
    return { data };
  });

  administer(paths.addAttachment, (request, { fileExtension, data }) => {
    const { deckId, attachmentName = '', pushNotification } = request.values;
    // Measures the decoded bytes, not the longer base64 text; a file of exactly largestFile is
    // already too big.
    if (fileNameProblem(attachmentName) || !validType(fileExtension) || Buffer.byteLength(data, 'base64') >= largestFile)
      throw new Refusal(400, 'This file cannot be added');
    const library = decks(request.world);
    library.addFile(
      library.deck(request.user, deckId),
      attachmentName.trim(),
      fileExtension,
      data,
      pushNotification === 'true',
    );
  });
  administer(paths.updateAttachment, (request, { name }) => {
    if (fileNameProblem(name)) throw new Refusal(400, 'A file cannot have this name');
    decks(request.world).file(request.user, request.values.id).file.name = name.trim();
  });
  administer(paths.deleteAttachment, request => {
    const { deck, file } = decks(request.world).file(request.user, request.values.id);
    // Takes the file out of this deck alone; copies elsewhere are entries of their own.
    deck.files = deck.files.filter(one => one !== file);
  });
  administer(paths.move, (request, body) => move(request, body, optional(request, body.targetDeckId)));
}

function move({ world, user }: FastifyRequest, { deckIds, attachmentIds, copy }: DeckMove, target: StoredDeck | undefined) {
  const library = decks(world);
  // Everything is looked up and every refusal made before the first change, so a refused request
  // leaves no half-done move.
  const [folders, documents] = [deckIds.map(id => library.deck(user, id)), attachmentIds.map(id => library.file(user, id))];
  // Needed for copies too: a deck copied into itself would find its own copy among its children
  // and never finish.
  library.refuseLoop(folders, target);
  if (documents.length && !target) throw new Refusal(400, 'A file belongs into a deck');
  allow(copy || !target?.owner, 'Nothing can be moved into the downloads');
  for (const deck of folders) {
    if (copy) library.copy(deck, target);
    else deck.parent = target;
  }
  for (const { deck, file } of documents) {
    if (copy) library.copyFile(file, target!);
    else {
      // Removing comes first: if the target is the same deck, the file just goes to the end,
      // whereas the other order would lose it.
      deck.files = deck.files.filter(one => one !== file);
      target!.files.push(file);
    }
  }
}

function checked(sent: DeckToSave): DeckToSave {
  if (deckNameProblem(sent.name)) throw new Refusal(400, 'A deck cannot have this name');
  return sent;
}

function apply(
  world: World,
  deck: StoredDeck,
  { name, description, metadata, includeAllUsers, deckAuthorization = [] }: DeckToSave,
) {
  // A description or metadata left out is cleared, while a missing includeAllUsers keeps its
  // value.
  Object.assign(deck, { name, description, metadata, includeAllUsers: includeAllUsers ?? deck.includeAllUsers });
  for (const { id, userId, deleted } of deckAuthorization) {
    // People who are not in the list keep their access. The old entry goes first, so sending
    // somebody again replaces it, and one marked deleted is not put back.
    deck.users = deck.users.filter(({ person }) => person.id !== userId);
    if (!deleted) deck.users.push({ id: id ?? world.newId(), person: world.person(userId) });
  }
}

function recordOf({ id, name, description, metadata, includeAllUsers, parent, owner }: StoredDeck): Deck {
  return { id, name, description, metadata, includeAllUsers, parentDeckId: parent?.id ?? null, isMyDownloads: !!owner };
}

function withContent(request: FastifyRequest, deck: StoredDeck): Deck {
  return {
    ...recordOf(deck),
    childDecks: decks(request.world).childrenOf(request.user, deck).map(recordOf),
    deckAttachmentDataList: deck.files.map(({ content, views, ...file }) => ({
      ...file,
      deckId: deck.id,
      attachmentType: content.docType.toUpperCase(),
      fileUrl: `${request.protocol}://${request.host}${content.url}`,
      deckActivityDataList: views.map(person => ({ employee: card(person) })),
    })),
  };
}
