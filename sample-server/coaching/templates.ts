import type { FormField } from '../../src/app/core/records/form-field';
import { Refusal } from '../shared/world';

const text = (fieldName: string, maxLength: number, isMandatory = true): FormField => ({
  fieldName,
  fieldType: 'text',
  isMandatory,
  maxLength,
});
const options = (...names: string[]) => names.map(name => ({ name, value: name }));

export const coachInFields: FormField[] = [
  { fieldName: 'employeeIds', fieldType: 'text', isMandatory: true },
  text('title', 150),
  text('description', 350),
  ...['coachinDate', 'startTime', 'endTime'].map(fieldName => ({ fieldName, fieldType: 'date', isMandatory: true })),
  text('objective', 350, false),
  text('challenges', 350, false),
  text('nextAction', 350, false),
  { fieldName: 'taskDueDate', fieldType: 'date' },
  { fieldName: 'ccEmployeeIds', fieldType: 'text' },
  { fieldName: 'attachmentList', fieldType: 'file' },
].map((field, index) => ({ ...field, displayOrderId: index + 1 }) as FormField);

export const callLogFields: FormField[] = [
  text('contactName', 100),
  { fieldName: 'contactNumber', fieldType: 'phoneNumber', isMandatory: true, maxLength: 15 },
  { fieldName: 'purposeOfCall', fieldType: 'list', isMandatory: true, menu: options('First contact', 'Offer', 'Support') },
  { fieldName: 'product', fieldType: 'list', menu: options('Harbour', 'Vale') },
  text('description', 2000, false),
  { fieldName: 'calledOn', fieldType: 'date', isMandatory: true },
];

export const meetingLogFields: FormField[] = [
  text('clientName', 100),
  { fieldName: 'contactNumber', fieldType: 'phoneNumber', isMandatory: true, maxLength: 15 },
  { fieldName: 'purposeOfMeeting', fieldType: 'list', isMandatory: true, menu: options('First visit', 'Demo', 'Review') },
  { fieldName: 'logDescription', fieldType: 'textarea', maxLength: 500 },
  { fieldName: 'metOn', fieldType: 'date', isMandatory: true },
  { fieldName: 'metAt', fieldType: 'time', isMandatory: true },
  { fieldName: 'location', fieldType: 'text' },
  { fieldName: 'attachmentList', fieldType: 'file', title: 'attach' },
];

/** Refuses what lacks a mandatory value of its template, or has one that is too long. */
export function check(fields: FormField[], sent: Record<string, unknown>) {
  for (const { fieldName, fieldType, isMandatory, maxLength = Infinity } of fields) {
    const value = sent[fieldName];
    if (isMandatory && !value) throw new Refusal(400, `Please fill in "${fieldName}"`);
    if (fieldType === 'text' && typeof value === 'string' && value.length > maxLength)
      throw new Refusal(400, `"${fieldName}" is too long`);
  }
}
