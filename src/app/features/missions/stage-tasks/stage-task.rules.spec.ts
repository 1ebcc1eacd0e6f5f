// @vitest-environment jsdom
import type { StageTask } from '../mission.records';
import { filesOf, unchanged } from './stage-task.rules';

const stored: StageTask = {
  missionTaskId: 4,
  task: { id: 9, title: 'Check that a&lt;b', description: 'R&amp;D', status: 'INPROGRESS' },
  taskOwners: [{ id: 2 }, { id: 3 }],
};
const sent = { title: 'Check that a<b', description: 'R&D', owners: [2, 3], status: 'INPROGRESS' };

it.each([
  [undefined, undefined],
  ['2031-03-05T00:00:00Z', '2031-03-05'],
])('sends a task that is due %s back as it reads', (dueDate, day) => {
  expect(unchanged({ ...stored, dueDate })).toEqual({ ...sent, dueDate: day });
});

it('lists a picture that has a number for its name', () => {
  const task = { id: 9, taskAttachments: [{ id: 1, docId: 5, attachment: { docName: 1 } }] };
  expect(filesOf({ ...stored, task })).toEqual([{ id: 1, docId: 5, docName: '1', docType: '' }]);
});
