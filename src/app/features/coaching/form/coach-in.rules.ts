import dayjs from 'dayjs';
import { latestDay, today, wireDay } from '@core/dates/days';
import type { Attachment, AttachmentOptions } from '@core/records/attachment';
import type { CoachInToPost } from '@core/records/coach-in';
import type { FormField } from '@core/records/form-field';
import type { Person } from '@core/records/people';
import { idsOf } from '@core/values/lists';
import { inOrder, nameOf, type Problems } from '@ui/forms/form.rules';
import type { ChosenPlace } from '@ui/map/place-field';
import { type CoachInRole, fieldLabels, type SelectedDetails } from '../coaching.records';

/** The template's own texts and days stand beside these, under their names. */
export interface TalkDraft {
  employeeIds: Person[];
  ccEmployeeIds: Person[];
  coachinDate: string;
  /** "HH:mm" on the user's own clock. */
  startTime: string;
  endTime: string;
  location?: ChosenPlace;
  attachmentList: Attachment[];
  [field: string]: unknown;
}

const clock = 'HH:mm';
/** A talk has these, whether the template names them or not. */
const always = ['coachinDate', 'startTime', 'endTime', 'location'];
/** Shown by a block of their own, whatever their type. */
const special = [...always, 'employeeIds', 'ccEmployeeIds'];

const photos: AttachmentOptions = {
  from: ['library', 'camera'],
  most: 3,
  photoType: 'jpg',
  pictureName: () => Math.random().toString(36).slice(7),
  button: { label: 'attach', id: 'coachinEditDetailsPhotoBtn', name: 'Attach_photo_Coach_in' },
  rowIds: (_, index) => ({ icon: `coachinEditDetailsPhotos_${index}`, remove: `coachinEditDetailsPhotosRemoveBtn_${index}` }),
};

export function talkFields(template: FormField[] | undefined, now: number): FormField[] {
  const named = inOrder(template).map(field => ({ ...field, fieldName: nameOf(field) }));
  const lacking = always.filter(name => !named.some(({ fieldName }) => fieldName === name));
  return [...named, ...lacking.map((fieldName): FormField => ({ fieldName, fieldType: 'text' }))].map(field =>
    shaped({ ...field, title: fieldLabels[field.fieldName] ?? field.fieldName }, today(now)),
  );
}

function shaped(field: FormField, day: string): FormField {
  const { fieldName, fieldType } = field;
  const ids = (name: string) => ({ rowId: `coachinEditDetails${name}`, labelId: `coachinEditDetails${name}Lbl` });
  if (fieldName === 'coachinDate') {
    const days = { min: dayjs(day).subtract(1, 'year').format(wireDay), max: latestDay(day) };
    return { ...field, fieldType: 'date', isMandatory: true, days, ...ids('Date') };
  }
  if (fieldName === 'startTime' || fieldName === 'endTime')
    return { ...field, fieldType: 'time', isMandatory: true, maxLength: undefined, ...ids('Time') };
  if (special.includes(fieldName)) return { ...field, fieldType: 'list' };
  if (fieldType === 'file')
    return {
      ...field,
      fieldName: 'attachmentList',
      title: 'Photo',
      labelId: 'coachinEditDetailsPhotoLbl',
      attachments: photos,
    };
  if (fieldType === 'date') return { ...field, days: { min: day, max: latestDay(day) }, ...ids('Date') };
  return { ...field, fieldType: 'textarea', takesBlanks: true, rowId: 'coachinEditDetailsSessionTitleInput' };
}

/** An hour from now on, or what is left of the day. */
export function freshDraft({ selectedEmployeeDetails, selectedCCDetails }: SelectedDetails, now: number): TalkDraft {
  const end = dayjs(now).add(1, 'hour');
  return {
    employeeIds: selectedEmployeeDetails,
    ccEmployeeIds: selectedCCDetails,
    coachinDate: today(now),
    startTime: dayjs(now).format(clock),
    endTime: end.isSame(now, 'day') ? end.format(clock) : '23:59',
    taskDueDate: today(now),
    attachmentList: [],
  };
}

/** The server asks for the name of the place. The phone can know where it is without knowing what that is called. */
export const lacksPlaceName = (fields: FormField[], { location }: TalkDraft): Problems<TalkDraft> =>
  fields.some(({ fieldName, isMandatory }) => fieldName === 'location' && isMandatory) && !location?.name
    ? { location: { text: 'fieldMissing' } }
    : {};

export const endsAfterStart = ({ startTime, endTime }: TalkDraft) => startTime < endTime;

export function toCoachIn(fields: FormField[], draft: TalkDraft, role: CoachInRole): CoachInToPost {
  const once = (people: Person[]) => [...new Set(idsOf(people))];
  const at = (time: string) => dayjs(`${draft.coachinDate}T${time}`).toISOString();
  const valuesOf = (type: FormField['fieldType']) =>
    Object.fromEntries(
      fields
        .filter(({ fieldName, fieldType }) => fieldType === type && draft[fieldName])
        .map(({ fieldName }) => [fieldName, draft[fieldName]]),
    );
  const { name = '', lat = '', lng = '' } = draft.location ?? {};
  return {
    ...valuesOf('date'),
    coachInConductedAs: role,
    employeeIds: once(draft.employeeIds),
    ...(fields.some(({ fieldName }) => fieldName === 'ccEmployeeIds') && { ccEmployeeIds: once(draft.ccEmployeeIds) }),
    coachinDate: at(draft.startTime),
    startTime: at(draft.startTime),
    endTime: at(draft.endTime),
    data: { ...valuesOf('textarea'), location: name, lattitude: lat, longitude: lng },
    attachmentList: draft.attachmentList,
  };
}
