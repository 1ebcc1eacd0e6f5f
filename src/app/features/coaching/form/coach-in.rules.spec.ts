import type { FormField } from '@core/records/form-field';
import { missing, problemOf } from '@ui/forms/form.rules';
import { freshDraft, lacksPlaceName, talkFields, toCoachIn } from './coach-in.rules';

const at = (time: string) => new Date(`2026-03-10T${time}`).getTime();
const people = { selectedEmployeeDetails: [{ id: 3 }, { id: 5 }, { id: 3 }], selectedCCDetails: [{ id: 8 }] };
const template: FormField[] = [
  { fieldName: 'photos', fieldType: 'file', displayOrderId: 4 },
  { fieldName: ' title ', fieldType: 'text', isMandatory: true, displayOrderId: 1 },
  { fieldName: 'taskDueDate', fieldType: 'date', displayOrderId: 3 },
  { fieldName: 'endTime', fieldType: 'date', displayOrderId: 2 },
];

describe('the form of a coach-in', () => {
  const fields = talkFields(template, at('09:00'));

  it('has the fields of the template in their order, and then what every talk needs', () => {
    expect(fields.map(({ fieldName, fieldType }) => `${fieldName} ${fieldType}`)).toEqual([
      ...['title textarea', 'endTime time', 'taskDueDate date', 'attachmentList file'],
      ...['coachinDate date', 'startTime time', 'location list'],
    ]);
  });

  it('takes blanks for a text, but not nothing', () => {
    expect(problemOf(fields[0], '  ')).toBeUndefined();
    expect(missing(fields, freshDraft(people, at('09:00')))).toBe(fields[0]);
  });

  it('takes a place only with its name, where it has to have one', () => {
    const asked = talkFields([{ fieldName: 'location', fieldType: 'text', isMandatory: true }], at('09:00'));
    const draft = { ...freshDraft(people, at('09:00')), location: { lat: 53.5, lng: 9.9 } };
    expect(lacksPlaceName(asked, draft)).toHaveProperty('location');
    expect(lacksPlaceName(asked, { ...draft, location: { ...draft.location, name: 'Library' } })).toEqual({});
    expect(lacksPlaceName(fields, draft)).toEqual({});
  });

  it.each([
    ['00:30', '01:30'],
    ['22:59', '23:59'],
    ['23:20', '23:59'],
  ])('opened at %s ends at %s of the same day', (startTime, endTime) => {
    expect(freshDraft(people, at(startTime))).toMatchObject({ coachinDate: '2026-03-10', startTime, endTime });
  });

  it('sends local times as instants, each person once, and copies only where the template has them', () => {
    const draft = { ...freshDraft(people, at('09:00')), title: 'Next step', coachinDate: '2026-03-12' };
    const [start, end] = ['09:00', '10:00'].map(time => new Date(`2026-03-12T${time}`).toISOString());
    expect(toCoachIn(fields, draft, 'ATTENDEE')).toEqual({
      coachInConductedAs: 'ATTENDEE',
      employeeIds: [3, 5],
      coachinDate: start,
      startTime: start,
      endTime: end,
      taskDueDate: '2026-03-10',
      data: { title: 'Next step', location: '', lattitude: '', longitude: '' },
      attachmentList: [],
    });
  });
});
