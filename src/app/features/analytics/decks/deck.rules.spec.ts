/*
 * Pins down the rules for decks and their files with small literal records, so no service or
 * server takes part. Tables cover names, covers, viewer addresses and titles; two longer tests
 * cover saving a deck and changing its people.
 */
import { expect, it } from 'vitest';
import { coverOf, deckNameProblem, deckToSave, titleOf, viewAddress, withoutUser, withUser } from './deck.rules';

// The limit is inclusive: 50 characters pass and 51 do not. A name of blanks counts as empty.
it.each([
  ['  ', 'DeckNameEmptyError'],
  ['a/b', 'invalidDeckName'],
  ['x'.repeat(50), undefined],
  ['x'.repeat(51), 'deckNameCharLimit'],
])('the deck name "%s" gives %s', (name, problem) => expect(deckNameProblem(name)).toBe(problem));

// When the metadata is JSON, the thumbnail's address goes before the picture inside it. When the
// metadata is itself the picture, it wins over the address, and `noImage` is true all the same.
it.each([
  ['', 'https://host/cover.png', 'assets/img/NoImages.svg', true],
  ['{"thumbnailImage":"iVBOR"}', 'https://host/cover.png', 'https://host/cover.png', false],
  ['{"thumbnailImage":"iVBOR"}', '', 'data:image/png;base64,iVBOR', false],
  ['iVBOR', 'https://host/cover.png', 'data:image/png;base64,iVBOR', true],
])('the metadata "%s" and the address "%s" give the cover %s', (metadata, thumbnail, imgSrc, noImage) => {
  expect(coverOf({ id: 1, name: '', metadata }, thumbnail)).toEqual({ imgSrc, noImage });
});

// A PDF opens directly, whatever the case of its type. For a DOCX the whole address becomes a
// query value of the viewer, so it must be percent-encoded.
it.each([
  ['PDF', '', 'https://host/a b'],
  ['pdf', 'https://view/?src=', 'https://host/a b'],
  ['DOCX', '', undefined],
  ['DOCX', 'https://view/?src=', 'https://view/?src=https%3A%2F%2Fhost%2Fa%20b'],
  [null, '', undefined],
])('a file of type %s, with the viewer "%s", is shown at %s', (attachmentType, viewer, address) => {
  expect(viewAddress({ id: 1, name: '', hashKey: '', attachmentType, fileUrl: 'https://host/a b' }, viewer)).toBe(address);
});

// An ending that is already there is not doubled, and a slash becomes a hyphen. Without a type the
// ending comes from the address, leaving out its query, and is "pdf" if there is none.
it.each([
  ['Plan', 'PDF', 'https://host/1', 'Plan.pdf'],
  ['Sales / cost.xlsx', 'XLSX', 'https://host/1', 'Sales - cost.xlsx'],
  ['Plan', null, 'https://host/1.docx?key=2', 'Plan.docx'],
  ['Plan', null, 'https://host/1', 'Plan.pdf'],
])('the file %s of type %s at %s is opened as %s', (name, attachmentType, fileUrl, title) => {
  expect(titleOf({ id: 1, name, hashKey: '', attachmentType, fileUrl })).toBe(title);
});

// Comparing the whole record shows that entries the form does not know, such as `kind` in the
// metadata, survive an edit.
it('an edited deck goes back as it came, with what was changed', () => {
  const deck = {
    id: 1,
    name: 'Salary',
    description: 'old',
    metadata: '{"kind":2,"thumbnailImage":"old"}',
    thumbnailImageUrl: 'https://host/cover.png',
    parentDeckId: 4,
    childDecks: [{ id: 2, name: 'Bonus' }],
    deckAttachmentDataList: [{ id: 3, name: 'Days', hashKey: 'k', fileUrl: 'https://host/days.txt' }],
    includeAllUsers: true,
  };
  const saved = deckToSave(deck, { name: ' Pay ', description: ' new ', thumbnailImage: 'new' }, { users: [] });
  expect(saved).toEqual({
    ...deck,
    name: 'Pay',
    description: 'new',
    metadata: '{"kind":2,"thumbnailImage":"new"}',
    deckAuthorization: [],
    includeAllUsers: undefined,
  });
});

// The id decides: an entry without one can simply be dropped, while a saved one must stay in the
// list marked as deleted. Adding the person again revives the entry with id 3 and makes no second
// one.
it('a saved person is marked as removed and can come back; a new one just goes', () => {
  const ada = { id: 7, displayName: 'Ada' };
  const [fresh] = withUser([], ada);
  const saved = { ...fresh, id: 3 };
  expect(withoutUser([fresh], 7)).toEqual([]);
  expect(withoutUser([saved], 7)).toEqual([{ ...saved, deleted: true }]);
  expect(withUser(withoutUser([saved], 7), ada)).toEqual([saved]);
});
