import { employeeIds } from './employee-ids';

it('takes everybody in a group, from all its pages, and nobody twice', async () => {
  const pages = [[{ id: 1 }, { id: 2 }], [{ id: 3 }]];
  const getEmpInfoByGroup = async (_: number, page: number) => ({
    content: pages[page - 1],
    first: page === 1,
    last: page === 2,
  });
  const chosen = { selectedEmployees: [{ id: 2 }], selectedGroups: [{ id: 9, name: 'Mentors' }] };
  expect(await employeeIds(chosen, { getEmpInfoByGroup })).toEqual([2, 1, 3]);
});
