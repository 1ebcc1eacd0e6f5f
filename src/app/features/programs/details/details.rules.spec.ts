import { canUpdate, changesOf, editFields } from './details.rules';

const work = { id: 1, name: 'Bees', description: '', plannedStartDate: '', plannedEndDate: '' };
const all = () => true;
const onlyName = (fieldName: string) => fieldName === 'name';

it('asks for what the company asks for', () => {
  const changes = changesOf(work, 'initiative');
  expect([canUpdate(changes, all), canUpdate(changes, onlyName)]).toEqual([false, true]);
  expect(canUpdate({ ...changes, name: ' ' }, onlyName)).toBe(false);
  expect(canUpdate({ ...changes, keyDeliverables: [{ keyDeliverable: '' }] }, onlyName)).toBe(false);
  expect(canUpdate({ ...changes, description: 'Some', strategicObjective: 'Honey' }, all), 'Without a deliverable').toBe(false);

  const mandatory = (weightage?: number) =>
    editFields('initiative', onlyName, { ...changes, weightage }).flatMap(field => (field.isMandatory ? field.fieldName : []));
  expect([mandatory(), mandatory(0)]).toEqual([['name'], ['name', 'weightage']]);
});
