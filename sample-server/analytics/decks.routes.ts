import type { FastifyInstance, FastifyRequest } from 'fastify';
import { deckPaths as paths } from '../../src/app/features/analytics/decks/deck.paths';
import type {
  AttachmentUpload,
  Deck,
  DeckMove,
  DeckToSave,
  DeckUserAuth,
} from '../../src/app/features/analytics/decks/deck.records';
import { deckNameProblem, fileNameProblem, largestFile, validType } from '../../src/app/features/analytics/decks/deck.rules';
import { holds } from '../shared/lists';
import { card } from '../shared/people';
import { allow } from '../shared/rights';
import { at, done } from '../shared/routes';
import { Refusal, type World } from '../shared/world';
import { decks, isDeckAdmin, type StoredDeck } from './decks.state';

export function deckRoutes(server: FastifyInstance) {
  const inPath = (request: FastifyRequest) => decks(request.world).deck(request.user, request.values.id);
  const optional = ({ world, user }: FastifyRequest, id: unknown) => (id ? decks(world).deck(user, id) : undefined);
  const administer = (method: 'GET' | 'POST', path: string, answer: (request: FastifyRequest) => unknown) =>
    server.route({
      method,
      url: at(path),
      handler(request) {
        allow(isDeckAdmin(request.user), 'Only administrators of the decks may do this');
        return answer(request) ?? done;
      },
    });

  server.get(at(paths.decks), request => ({
    data: decks(request.world)
      .childrenOf(request.user)
      .map(deck => recordOf(request, deck)),
  }));
  server.get(at(paths.deck), request => ({ data: [recordOf(request, inPath(request))] }));
  server.get(at(paths.search), request => {
    const { searchPattern = '', parentDeckId } = request.values;
    const below = decks(request.world).below(request.user, optional(request, parentDeckId));
    const hits = below.filter(({ name }) => holds(name, searchPattern));
    return { data: hits.map(deck => recordOf(request, deck)) };
  });
  server.get(at(paths.activity), request => {
    const { viewed, deckAttachmentId } = request.values;
    const { file } = decks(request.world).file(request.user, deckAttachmentId);
    if (viewed === 'true') file.views.push(request.user);
    else file.downloadCount++;
    return done;
  });

  administer('POST', paths.create, request => {
    const sent = checked(request.body as DeckToSave);
    apply(request.world, decks(request.world).create({ name: sent.name, parent: optional(request, sent.parentDeckId) }), sent);
  });
  administer('POST', paths.update, request => apply(request.world, inPath(request), checked(request.body as DeckToSave)));
  administer('POST', paths.delete, request => decks(request.world).remove(inPath(request)));
  administer('GET', paths.auth, request => {
    const { id: deckId, users } = inPath(request);
    const data = users.map(({ id, person }): DeckUserAuth => ({
      id,
      userId: person.id,
      userName: person.displayName,
      deckId,
      deleted: false,
      roleId: null,
    }));
    return { ...done, data };
  });

  administer('POST', paths.addAttachment, request => {
    const { deckId, attachmentName = '', pushNotification } = request.values;
    const { fileExtension = '', data = '' } = request.body as Partial<AttachmentUpload>;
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
  administer('POST', paths.updateAttachment, request => {
    const { name = '' } = request.body as { name?: string };
    if (fileNameProblem(name)) throw new Refusal(400, 'A file cannot have this name');
    decks(request.world).file(request.user, request.values.id).file.name = name.trim();
  });
  administer('POST', paths.deleteAttachment, request => {
    const { deck, file } = decks(request.world).file(request.user, request.values.id);
    deck.files = deck.files.filter(one => one !== file);
  });
  administer('POST', paths.move, request => move(request, optional(request, (request.body as DeckMove).targetDeckId)));
}

function move({ world, user, body }: FastifyRequest, target: StoredDeck | undefined) {
  const { deckIds = [], attachmentIds = [], copy } = body as DeckMove;
  const library = decks(world);
  const [folders, documents] = [deckIds.map(id => library.deck(user, id)), attachmentIds.map(id => library.file(user, id))];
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
      deck.files = deck.files.filter(one => one !== file);
      target!.files.push(file);
    }
  }
}

function checked(sent: DeckToSave): DeckToSave {
  if (deckNameProblem(sent.name ?? '')) throw new Refusal(400, 'A deck cannot have this name');
  return sent;
}

function apply(
  world: World,
  deck: StoredDeck,
  { name, description, metadata, includeAllUsers, deckAuthorization = [] }: DeckToSave,
) {
  Object.assign(deck, { name, description, metadata, includeAllUsers: includeAllUsers ?? deck.includeAllUsers });
  for (const { id, userId, deleted } of deckAuthorization) {
    deck.users = deck.users.filter(({ person }) => person.id !== userId);
    if (!deleted) deck.users.push({ id: id ?? world.newId(), person: world.person(userId) });
  }
}

function recordOf(request: FastifyRequest, deck: StoredDeck): Deck {
  const { id, name, description, metadata, includeAllUsers } = deck;
  return {
    ...{ id, name, description, metadata, includeAllUsers },
    parentDeckId: deck.parent?.id ?? null,
    isMyDownloads: !!deck.owner,
    childDecks: decks(request.world)
      .childrenOf(request.user, deck)
      .map(child => recordOf(request, child)),
    deckAttachmentDataList: deck.files.map(({ content, views, ...file }) => ({
      ...file,
      deckId: id,
      attachmentType: content.docType.toUpperCase(),
      fileUrl: `${request.protocol}://${request.host}${content.url}`,
      deckActivityDataList: views.map(person => ({ employee: card(person) })),
    })),
  };
}
