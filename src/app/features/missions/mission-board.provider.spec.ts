import { TestBed } from '@angular/core/testing';
import { Failure } from '@core/server/failure';
import { signedInTestBed } from '../../../test/core';
import { newMission, payloadOf } from './create/create.rules';
import { MissionBoardProvider } from './mission-board.provider';

it('finds stages and tasks that were created although the answer got lost, and takes no older ones for them', async () => {
  const { http } = await signedInTestBed();
  const lostOr = (content: object) => (request: { method: string }) => {
    if (request.method === 'POST') throw new Failure(0);
    return { data: JSON.stringify({ content: [content], last: true }) };
  };
  const days = { startDate: '2031-03-10', endDate: '2031-03-20' };
  const due = { dueDate: '2031-03-10T00:00:00Z', taskOwners: [{ id: '1' }] };
  http.on('/stages', lostOr({ id: 7, name: 'R&amp;D', description: 'Bees', ...days }));
  http.on('/tasks', lostOr({ missionTaskId: 8, task: { title: 'Hives', description: 'Two' }, ...due }));
  const missions = TestBed.inject(MissionBoardProvider);
  const [stage, task] = [
    { name: 'R&D', description: 'Bees', ...days },
    { title: 'Hives', description: 'Two', owners: [1], dueDate: '2031-03-10', attachments: [] },
  ];
  await expect(missions.createStages(4, [stage])).resolves.toBe(true);
  await expect(missions.createStages(4, [stage, { ...stage, endDate: '2031-03-21' }])).rejects.toThrow();
  await expect(missions.createStageTask(7, task)).resolves.toBe(true);
  for (const other of [{ title: 'Honey' }, { dueDate: '2031-03-11' }, { owners: [2] }])
    await expect(missions.createStageTask(7, { ...task, ...other })).rejects.toThrow();
});

it('takes no older mission of the same name for the one whose answer got lost', async () => {
  const { http } = await signedInTestBed();
  const draft = { ...newMission('2031-03-10', true), name: 'Spring clean', description: 'Tea & brooms' };
  const publish = () => TestBed.inject(MissionBoardProvider).publishMission(payloadOf(draft, []));
  const begun = (...days: string[]) => {
    const content = days.map(startDate => ({ id: 1, name: draft.name, description: 'Tea &amp; brooms', startDate }));
    http.on('/missions', ({ method }) => {
      if (method === 'POST') throw new Failure(0);
      return { data: JSON.stringify({ content, last: true }) };
    });
  };
  begun('2030-03-11');
  await expect(publish()).rejects.toThrow();
  begun('2030-03-11', '2031-03-10');
  await expect(publish()).resolves.toBe(true);
});
