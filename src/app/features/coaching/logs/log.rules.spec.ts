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
    expect(toLog(meetingFields(template.slice(5)), draft)).toEqual({
      location: 'Library',
      latitude: 0,
      longitude: 9,
      attachmentList,
    });
    expect(toLog([], draft)).toEqual({});
  });
});
