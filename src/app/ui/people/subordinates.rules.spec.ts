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
