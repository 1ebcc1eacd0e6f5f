import type { FormField } from '@core/records/form-field';
import { missing } from '@ui/forms/form.rules';
import { callFields, meetingFields, toLog } from './log.rules';

const field = (fieldName: string, fieldType: FormField['fieldType']): FormField => ({
  fieldName,
  fieldType,
  maxLength: 20,
  isMandatory: true,
});
const template = [
  ...[field('description', 'text'), field('notes', 'textarea'), field('contactNumber', 'phoneNumber')],
  ...[field('at', 'time'), field('on', 'date'), field('location', 'text'), field('attachmentList', 'file')],
];
const lengths = (fields: FormField[]) => fields.map(({ fieldName, maxLength }) => `${fieldName} ${maxLength ?? ''}`.trim());

describe('logs', () => {
  it('show one template each in their own way', () => {
    expect(lengths(meetingFields(template))).toEqual([
      ...['description 20', 'notes 2000', 'contactNumber', 'time', 'date', 'location 20', 'attachmentList 20'],
    ]);
    expect(lengths(callFields(template))).toEqual([
      ...['description 2000', 'notes 20', 'contactNumber 20', 'date', 'time', 'location 20'],
    ]);
  });

  it('are never held up by a day or a place', () => {
    expect(missing(meetingFields([field('on', 'date'), field('location', 'text')]), {})).toBeUndefined();
  });

  it('send what the template asks for and nothing else', () => {
    const attachmentList = [
      { docName: '1700_0', docType: 'jpeg', document: 'a' },
      { docName: 2, docType: 'jpg', document: 'b' },
    ];
    const draft = { clientName: 'Not asked', location: { name: 'Library', lat: 0, lng: 9 }, attachmentList };
    const asked = template.slice(5);
    expect(toLog(asked, meetingFields(asked), draft)).toEqual({
      location: 'Library',
      latitude: 0,
      longitude: 9,
      attachmentList,
    });
    expect(toLog([], [], draft)).toEqual({});
  });

  it('go out under the names of the template and those that the cards read', () => {
    const draft = { description: 'Called back', date: '2031-03-04', time: '09:30' };
    const asked = [field('description', 'text'), field('calledOn', 'date'), field('calledAt', 'time')];
    const sent = {
      ...{ description: 'Called back', logDescription: 'Called back' },
      ...{ date: '2031-03-04', calledOn: '2031-03-04', time: '09:30', calledAt: '09:30' },
    };
    expect(toLog(asked, callFields(asked), draft)).toEqual(sent);
    expect(toLog(asked, meetingFields(asked), draft)).toEqual(sent);
  });
});
