/*
 * Ties each deck address to the types of its answer and its body, so that the compiler checks the
 * calls. Segments such as `:id` are parameters of the path.
 */
import { type Done, path } from '@core/server/path';
import type { AttachmentUpload, Deck, DeckMove, DeckToSave, DeckUserAuth } from './deck.records';

/**
 * The list may be null or missing, and callers must allow for both. Even the request for one deck
 * is typed this way, so its deck has to be taken out of the list.
 */
interface Listed<T> {
  data?: T[] | null;
}
const admin = '/v1/mobileApp/bi/deckAdmin';

export const deckPaths = {
  decks: path<Listed<Deck>>('/v1/mobileApp/bi/deck'),
  deck: path<Listed<Deck>>('/v1/mobileApp/bi/deck/:id'),
  search: path<Listed<Deck>>('/v1/mobileApp/bi/deck/searchDecks'),
  activity: path('/v1/mobileApp/bi/deck/deckActivity/:viewed'),
  create: path<unknown, DeckToSave>(`${admin}/deck`),
  update: path<unknown, DeckToSave>(`${admin}/deck/:id`),
  delete: path(`${admin}/deck/:id/delete`, 'removal'),
  addAttachment: path<Done, AttachmentUpload>(`${admin}/addAttachment`, 'record'),
  updateAttachment: path<unknown, { id: number; name: string; deleted: false; deckId: number }>(`${admin}/attachment/:id`),
  deleteAttachment: path(`${admin}/attachment/:id/delete`, 'removal'),
  auth: path<Listed<DeckUserAuth>>(`${admin}/auth/:id`),
  move: path<unknown, DeckMove>(`${admin}/moveDecks`),
};
