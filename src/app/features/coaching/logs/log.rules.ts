import dayjs from 'dayjs';
import { edition } from '@core/config/build-config';
import { today } from '@core/dates/days';
import type { Attachment } from '@core/records/attachment';
import type { FormField } from '@core/records/form-field';
import type { ChosenPlace } from '@ui/map/place-field';
import type { SentLog } from './logs.paths';

/** The template's texts and choices stand beside these, under their names. */
export interface LogDraft {
  location?: ChosenPlace;
  attachmentList?: Attachment[];
  [field: string]: unknown;
}

const longText = 2000;
const mostPhotos = 3;
const date: FormField = { fieldName: 'date', fieldType: 'date', isDisabled: true };
const time: FormField = { fieldName: 'time', fieldType: 'time', isDisabled: true };

/** A log is about the moment at which it is written. */
export const momentOf = (now: number) => ({ date: today(now), time: dayjs(now).format('HH:mm') });

/** What both kinds of log show alike. Fields of any other type are not shown. */
function plain(field: FormField): FormField[] {
  const { fieldType, fieldName: title } = field;
  if (fieldType === 'text' || fieldType === 'textarea') return [{ ...field, title, fieldType: 'textarea' }];
  if (fieldType === 'list') return [{ ...field, title, hasOptionIds: true }];
  return fieldType === 'phoneNumber' ? [{ ...field, title }] : [];
}

/** The title that the server gives the field is that of its button. */
const photos = (field: FormField): FormField => ({
  ...field,
  fieldType: 'file',
  title: 'Photo',
  attachments: {
    from: edition('PYLON', 'PYLON_UAE') ? ['camera'] : ['library', 'camera'],
    most: mostPhotos,
    photoType: 'jpg',
    button: { label: field.title ?? 'attach', id: field.title, name: 'Attach_photo_Meet_in' },
    whenFull: { title: 'More Photos', text: 'onlySoManyPhotos' },
    rowIds: (_, index) => ({ remove: `meetInDeteImg_${index}` }),
  },
});

const once = (fields: FormField[]) => [...new Map(fields.map(field => [field.fieldName, field])).values()];
const named = (template?: FormField[]) => (template ?? []).filter(field => field?.fieldName);

export const meetingFields = (template?: FormField[]): FormField[] =>
  once(
    named(template).flatMap(field => {
      if (field.fieldName === 'attachmentList') return photos(field);
      if (field.fieldType === 'date') return date;
      if (field.fieldType === 'time') return time;
      // A number from the phone's contacts comes with its blanks, and may be longer than one that is typed.
      if (field.fieldType === 'phoneNumber') return plain({ ...field, maxLength: undefined });
      // The place has its mark, but a phone that does not know where it is holds up no log.
      if (field.fieldName === 'location') return { ...field, isMandatory: false };
      return plain(field.fieldType === 'textarea' ? { ...field, maxLength: longText } : field);
    }),
  );

export const callFields = (template?: FormField[]): FormField[] =>
  once(
    named(template).flatMap(field => {
      if (field.fieldType === 'date') return [date, time];
      return plain(field.fieldType === 'text' && field.fieldName === 'description' ? { ...field, maxLength: longText } : field);
    }),
  );

/** The moment of the log, under the names that the template has for it. */
const momentsIn = (template: FormField[] | undefined, draft: LogDraft) =>
  named(template).map(({ fieldName, fieldType }) =>
    fieldType === 'date' || fieldType === 'time' ? { [fieldName]: draft[fieldType] } : {},
  );

/** One member for each field, under its own name and under that by which the hub's cards read it. */
export function toLog(template: FormField[] | undefined, fields: FormField[], draft: LogDraft): SentLog {
  const members = fields.map(({ fieldName }) => {
    if (fieldName === 'attachmentList') return { attachmentList: draft.attachmentList ?? [] };
    const value = draft[fieldName] ?? '';
    if (fieldName !== 'location') return { [fieldName]: value, ...(fieldName === 'description' && { logDescription: value }) };
    const { name = '', lat = '', lng = '' } = draft.location ?? {};
    return { location: name, latitude: lat, longitude: lng };
  });
  return Object.assign({}, ...momentsIn(template, draft), ...members);
}
