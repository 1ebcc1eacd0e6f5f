import type { Stage } from '../mission.records';
import { checkStage, rightsTo, stageDraft } from './stage.rules';

it('may end on the day on which it starts, whichever way the server writes that', () => {
  const startDate = '2031-03-04T00:00:00.000+0000';
  const stage: Stage = { id: 1, name: 'Bees', description: 'Find some', startDate, endDate: startDate };
  const draft = stageDraft(stage);
  expect(draft).toEqual({ ...stage, startDate: '2031-03-04', endDate: '2031-03-04' });
  expect(checkStage(draft)).toEqual({});
  expect(checkStage({ ...draft, endDate: '2031-03-03' })).toHaveProperty('endDate');
});

it.each([
  [{}, true, { canEdit: true, canDelete: true }],
  [{}, undefined, { canEdit: false, canDelete: false }],
  [{ canDelete: false }, true, { canEdit: true, canDelete: false }],
  [{ canEdit: true }, false, { canEdit: true, canDelete: false }],
])('lets whoever plans the stages change one, unless it says %o itself', (told, canCreateStage, rights) => {
  const stage: Stage = { id: 1, name: 'Bees', description: '', startDate: '', endDate: '', ...told };
  expect(rightsTo(stage, { id: 1, name: 'Garden', canCreateStage })).toEqual(rights);
});
