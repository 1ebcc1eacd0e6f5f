import type { Paged } from '../mission.records';
import type { Person } from '@core/records/people';
import { employeeIds } from './employee-ids';

it.each([
  ['a last page', (page: number) => ({ last: page === 2 })],
  ['a number of pages', () => ({ totalPages: 2 })],
  ['a number of people', () => ({ totalElements: 3 })],
  ['an empty page', () => ({})],
])('takes everybody in a group whose end is told by %s, and nobody twice', async (_, end) => {
  const pages = [[{ id: 1 }, { id: '2' }], [{ id: 3 }]];
  const getEmpInfoByGroup = async (_: number, page: number) =>
    ({ content: pages[page - 1] ?? [], ...end(page) }) as unknown as Paged<Person>;
  const chosen = { selectedEmployees: [{ id: 2 }], selectedGroups: [{ id: 9, name: 'Mentors' }] };
  expect(await employeeIds(chosen, { getEmpInfoByGroup })).toEqual([2, 1, 3]);
});
