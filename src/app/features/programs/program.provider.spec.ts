import { TestBed } from '@angular/core/testing';
import { signedInTestBed } from '../../../test/core';
import { ProgramProvider } from './program.provider';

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
