import { TestBed } from '@angular/core/testing';
import { Failure } from '@core/server/failure';
import { signedInTestBed } from '../../../test/core';
import { ProgramProvider } from './program.provider';
import type { MilestoneToCreate } from './program.records';

it('sends a whole record back as it came, but for what was changed', async () => {
  const { http } = await signedInTestBed();
  const stored = { id: 7, name: 'Bees', weightage: '040', budgetBreakdown: { overallBudget: '5000.00', budgets: [null] } };
  http.on('ById/', { data: JSON.stringify({ ...stored, status: 'CREATED' }) });
  http.on('/updateProgram', { data: '' });
  http.on('/startMilestone', { data: '' });
  const programs = TestBed.inject(ProgramProvider);

  await programs.updateProgram(7, ({ description }) => ({ name: 'More bees', description }));
  expect(http.sent('/updateProgram')).toMatchObject([{ body: { ...stored, name: 'More bees', status: undefined } }]);
  await programs.startMilestone(7, '2031-03-10');
  expect(http.requests.at(-1)).toMatchObject({ body: { milestone: stored, startDate: '2031-03-10' } });
});

it('finds what was created although the answer got lost, and takes nothing older for it', async () => {
  const { http } = await signedInTestBed();
  http.on('/createMilestone', new Failure(0));
  const plan = { description: 'Bees', plannedStartDate: '2031-03-10', plannedEndDate: '2031-04-10' };
  http.on('/getAllMilestones', { data: JSON.stringify({ content: [{ id: 7, name: 'R&amp;D', ...plan }], last: true }) });
  const programs = TestBed.inject(ProgramProvider);
  const create = (sent: object) => programs.createMilestone({ name: 'R&D', ...plan, ...sent } as MilestoneToCreate, 4);
  await expect(create({})).resolves.toBe(true);
  for (const other of [{ name: 'Honey' }, { plannedEndDate: '2031-05-10' }]) await expect(create(other)).rejects.toThrow();
});
