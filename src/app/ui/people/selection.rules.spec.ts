import { choose, chooseAll, chosenOf, isChosen, nobody, type PeopleSource, type Selection, withdraw } from './selection.rules';

const load = () => Promise.reject(new Error('Not asked for'));
const everyone: PeopleSource = { key: 'everyone', label: 'Everyone', load, selectAll: 'flag' };
const team: PeopleSource = { ...everyone, key: 'team', within: 'everyone', everyone: load };
const groups: PeopleSource = { ...everyone, key: 'groups', groups: true };
const apart: PeopleSource = { ...everyone, key: 'apart' };
const sources = [everyone, team, groups];

const [ann, ben, cem, dan] = [1, 2, 3, 4].map(id => ({ id, name: `${id}` }));
const all =
  (on: boolean, source: PeopleSource, rows = [ann, ben]) =>
  (selection: Selection) =>
    chooseAll(selection, source, on, rows, sources);
const tick = (source: PeopleSource, row: typeof ann) => (selection: Selection) =>
  choose(selection, source, [row], !isChosen(selection, source, row));
const after = (...steps: ((selection: Selection) => Selection)[]) => steps.reduce((selection, step) => step(selection), nobody);

/** Ann and Ben are the team; Cem and Dan are everybody else. */
const ticks = (selection: Selection) =>
  [ann, ben, cem, dan].filter(row => isChosen(selection, everyone, row)).map(row => row.id);

it.each([
  ['somebody is chosen in one list and shown in the other', [tick(everyone, ann), tick(everyone, cem)], [1, 3]],
  ['and is taken out in the other', [tick(everyone, ann), tick(everyone, cem), tick(team, ann)], [3]],
  ['everybody', [all(true, everyone)], [1, 2, 3, 4]],
  ['everybody but one', [all(true, everyone), tick(everyone, cem)], [1, 2, 4]],
  ['everybody, the exception back again', [all(true, everyone), tick(everyone, cem), tick(everyone, cem)], [1, 2, 3, 4]],
  ['everybody but the team', [all(true, everyone), all(false, team)], [3, 4]],
  ['everybody but the team, and the team again', [all(true, everyone), all(false, team), all(true, team)], [1, 2, 3, 4]],
  ['nobody any more, whatever was chosen before', [tick(everyone, dan), all(true, everyone), all(false, everyone)], []],
  ['the team shows in the list of everybody', [all(true, team)], [1, 2]],
  ['one of the team, taken out in the list of everybody', [all(true, team), tick(everyone, ann)], [2]],
  ['somebody else beside the team', [tick(everyone, dan), all(true, team), all(false, team)], [4]],
  ['the team, then everybody, then nobody', [all(true, team), all(true, everyone), all(false, everyone)], []],
])('%s', (_, steps, expected) => {
  expect(ticks(after(...steps))).toEqual(expected);
});

it('knows a person again whose id is a text in another list', () => {
  const asText = { ...ann, id: '1' as unknown as number };
  const selection = after(tick(everyone, ann));
  expect(isChosen(selection, team, asText)).toBe(true);
  expect(choose(selection, team, [asText], false).people).toEqual([]);
});

it('keeps people and groups of the same id apart', () => {
  const selection = after(tick(groups, ann), all(true, team), tick(team, ann));
  expect(isChosen(selection, groups, ann)).toBe(true);
  expect(selection.groups).toEqual([ann]);
  expect(isChosen(after(all(true, groups), tick(groups, ann)), everyone, ann)).toBe(false);
});

it('tells two lists apart when neither holds the other', () => {
  const lists = [{ ...team, within: undefined }, apart];
  const both = chooseAll(after(tick(team, ann)), apart, true, [cem, dan], lists);
  expect([isChosen(both, lists[0], ann), isChosen(both, lists[0], ben), isChosen(both, apart, cem)]).toEqual([
    true,
    false,
    true,
  ]);
  expect(chooseAll(both, apart, false, [cem, dan], lists)).toEqual(after(tick(team, ann)));
});

it('chooses the rows that are shown by name', () => {
  const shown: PeopleSource = { ...everyone, selectAll: 'shown' };
  const selection = chooseAll(after(tick(shown, cem)), shown, true, [ann, ben], [shown]);
  expect(selection).toEqual({ ...nobody, people: [cem, ann, ben] });
  expect(chooseAll(selection, shown, false, [ann, ben], [shown]).people).toEqual([cem]);
});

it('tells who is chosen, and takes each of them out again', () => {
  const selection = after(tick(everyone, dan), all(true, team), tick(team, ben), tick(groups, cem));
  const chosen = chosenOf(selection, sources);
  expect(chosen).toEqual([{ whole: team, except: 1 }, { row: dan }, { row: cem, isGroup: true }]);
  expect(chosen.reduce((left, one) => withdraw(left, one, sources), selection)).toEqual(nobody);
  expect(chosenOf(after(all(true, team), tick(team, ann), tick(team, ben)), sources)).toEqual([]);
});
