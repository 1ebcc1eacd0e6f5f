import { grouped, matching } from './subordinates.rules';

const rows = [
  { displayName: '<b>Ada</b> Berg', empCode: 'E17', program: 'Sales' },
  { displayName: 'Bert Adam', empCode: null, program: null },
  { displayName: 'Cem O&#39;Neil', empCode: 'E20', program: 'Sales' },
];

it.each([
  ['ADA', [0, 1]],
  [' ada', [1]],
  ['e2', [2]],
  ["o'n", [2]],
  ['<b', []],
  ['null', []],
  ['  ', [0, 1, 2]],
])('a search for %j finds %j', (text, places) => {
  expect(matching(rows, ['displayName', 'empCode'], text)).toEqual(places.map(place => rows[place]));
});

it('groups in the order of the list, and loses nobody', () => {
  expect(grouped(rows, 'program')).toEqual([
    { name: 'Sales', rows: [rows[0], rows[2]] },
    { name: '', rows: [rows[1]] },
  ]);
});

it('puts years in order, before all other names', () => {
  const programs = ['Sales', '2026', '007', '2025'].map(program => ({ program }));
  const namesOf = (numbersFirst: boolean) => grouped(programs, 'program', numbersFirst).map(({ name }) => name);
  expect(namesOf(true)).toEqual(['2025', '2026', 'Sales', '007']);
  expect(namesOf(false)).toEqual(['Sales', '2026', '007', '2025']);
});
