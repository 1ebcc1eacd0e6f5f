import type { Attachment } from '@core/records/attachment';
import type { HubTask } from '@core/records/hub';
import { todoTypes } from '@core/records/type-codes';
import type { TextValues } from '@core/texts/texts';
import type { ChosenPlace } from '@ui/map/place-field';
import {
  chosenOptions,
  fieldsOf,
  filesOf,
  followUpsOf,
  idOf,
  idOfAnswer,
  needsRating,
  optionsOf,
  padDate,
} from '../answers/answers.rules';
import type {
  CheckInAnswer,
  CheckInFormField,
  CheckInOptions,
  CheckInSubmission,
  CheckInTeamMember,
  WrittenCheckIn,
} from '../check-in.records';
import { readUsefulness, type Usefulness, validateFeedBackRating, writeUsefulness } from '../usefulness/usefulness.rules';

export const maxCharLimit = 2000;

let lastName = 0;
/** A member's form lies above the supervisor's own, with the same questions: their controls must not share names. */
export const newFieldName = () => `checkInField${++lastName}`;

/** What is written, as the page is told: one's own open check-in, that of a team member, or one that the hub asks for. */
export type Mode = Correction &
  (
    | { openCheckin: true; teamOpenCheckin?: undefined; taskData?: undefined }
    | { teamOpenCheckin: true; ownerData: CheckInTeamMember; programId?: number; openCheckin?: undefined; taskData?: undefined }
    | { taskData: HubTask; isPush?: boolean; openCheckin?: undefined; teamOpenCheckin?: undefined }
  );

/** The supervisor corrects what the employee wrote. */
interface Correction {
  fromSupervisor?: boolean;
  resubmitCheckIn?: boolean;
  ownerData?: Partial<CheckInTeamMember> & Pick<CheckInOptions, 'userComment' | 'starRating'>;
}

/**
 * Each answer is a field of its own, follow-ups included, so that one from another phone takes none of the others along.
 * Those of an option that is chosen no more stay unsent.
 */
export interface CheckInDraft {
  [answer: `answer ${string}`]: string | undefined;
  ratings: number;
  usefulness: Usefulness;
  comments: string;
  attachments: Attachment[];
  place?: ChosenPlace;
}

export const answerKey = (field: CheckInFormField) => `answer ${idOf(field)}` as const;

export const answerIn = (draft: CheckInDraft, field: CheckInFormField) => draft[answerKey(field)] ?? '';

/** Why a check-in cannot go out yet. */
interface Gap {
  text: string;
  values?: TextValues;
  /** What stands at its place, where the text speaks of all of them. */
  mark?: string;
  /** The id of a question, or another part of the form. */
  at: string;
}

export const isRewrite = (mode: Mode) => mode.taskData?.type === todoTypes.CHECK_IN_REJECTED_BY_USER_EVENT;

/** What the form asks besides the template's questions. Ratings are the employee's to give. */
export function asked(record: CheckInOptions, mode: Mode) {
  const isBySupervisor = !!mode.teamOpenCheckin || isRewrite(mode);
  const isOwnOpen = !!mode.openCheckin || mode.taskData?.type === todoTypes.CHECK_IN_REJECTED_EVENT;
  return {
    usefulness: !!record.isFeedbackQstForSubEnabled && isOwnOpen,
    progress: needsRating(record) && !isBySupervisor,
    mustComment: !!record.supervisorCommentMandatory && isBySupervisor && !mode.fromSupervisor,
  };
}

export function readPlace(location?: string | null): ChosenPlace | undefined {
  if (!location) return undefined;
  const [name, ...numbers] = location.split('|');
  const [lat, lng] = numbers.map(parseFloat).map(number => (Number.isFinite(number) ? number : undefined));
  return { name: name === 'NIL' ? undefined : name, lat, lng };
}

export const writePlace = ({ name, lat, lng }: ChosenPlace = {}) =>
  name ? `${name.replaceAll('|', '/')}|${lat ?? null}|${lng ?? null}` : 'NIL';

export function draftOf(record: CheckInOptions, mode: Mode): CheckInDraft {
  const saved = new Map((record.checkInDetailsData ?? []).filter(Boolean).map(one => [idOfAnswer(one), one.supValue]));
  const all = fieldsOf(record.customFormData).flatMap(field => [field, ...optionsOf(field).flatMap(followUpsOf)]);
  const answerTo = (field: CheckInFormField) => {
    const text = String(saved.get(idOf(field)) ?? '');
    return field.fieldType === 'date' ? padDate(text) : text;
  };
  return {
    ...Object.fromEntries(all.map(field => [answerKey(field), answerTo(field)])),
    ratings: Number(record.starRating ?? 0),
    usefulness: readUsefulness(record),
    comments: (isRewrite(mode) ? record.supervisorComment : record.userComment) ?? '',
    attachments: filesOf(record.checkInAttachments),
    place: readPlace(record.location),
  };
}

/** Each chosen option asks its first follow-up. */
export function askedFollowUps(field: CheckInFormField, draft: CheckInDraft) {
  return chosenOptions(field, answerIn(draft, field)).flatMap(option => {
    const [child] = followUpsOf(option);
    return child ? [{ field: child, optionIndex: optionsOf(field).indexOf(option) }] : [];
  });
}

/** All that keeps a check-in from going out; the first is what the user is told. A draft has to pass too. */
export function gapsOf(record: CheckInOptions, draft: CheckInDraft, mode: Mode): Gap[] {
  const fields = fieldsOf(record.customFormData);
  const followUps = fields.flatMap(field => askedFollowUps(field, draft).map(followUp => followUp.field));
  const asks = asked(record, mode);
  const charLimit = record.charLimit ?? 0;
  const lengthOf = (field: CheckInFormField) => answerIn(draft, field).trim().length;
  const isMissing = (field: CheckInFormField) => field.isMandatory && !lengthOf(field);
  const isShort = (field: CheckInFormField) => field.fieldType === 'text' && lengthOf(field) && lengthOf(field) < charLimit;
  const isBlank = !fields.some(field => lengthOf(field) || field.isMandatory);

  const useless = asks.usefulness && validateFeedBackRating(draft.usefulness);
  return [
    ...fields.filter(isMissing).map(field => ({ text: 'checkinMandatoryFieldsError', mark: 'fieldMissing', at: idOf(field) })),
    ...fields.filter(isShort).map(field => ({ text: 'minCharLimit', values: { charLimit }, at: idOf(field) })),
    ...followUps.filter(isMissing).map(field => ({ text: 'answerFollowUp', at: idOf(field) })),
    ...(isBlank ? fields.slice(0, 1).map(field => ({ text: 'checkinFieldsError', at: idOf(field) })) : []),
    ...(asks.progress && !draft.ratings ? [{ text: 'checkinRatingsError', at: 'progress' }] : []),
    ...(useless ? [{ text: useless, at: 'usefulness' }] : []),
    ...(asks.mustComment && !draft.comments.trim() ? [{ text: 'pleaseEnterComment', at: 'comment' }] : []),
  ];
}

function constructCheckInTodoSubmit(record: CheckInOptions, draft: CheckInDraft, mode: Mode): CheckInAnswer[] {
  const fields = fieldsOf(record.customFormData);
  const followUps = fields.flatMap(field => chosenOptions(field, answerIn(draft, field)).flatMap(followUpsOf));
  const keepsOwnWords = mode.fromSupervisor && !mode.resubmitCheckIn;
  return [...fields, ...followUps].flatMap(field => {
    const text = answerIn(draft, field);
    if (!text.trim()) return [];
    // The server has the dates of follow-ups without leading zeros.
    const supValue = field.fieldType === 'date' && followUps.includes(field) ? text.replaceAll('-0', '-') : text;
    const before = record.checkInDetailsData?.find(one => one && idOfAnswer(one) === idOf(field));
    const empValue = keepsOwnWords ? (before?.empValue ?? '') : supValue;
    return [{ formId: field.id ?? field.title, title: field.title, empValue, supValue }];
  });
}

export function submissionOf(record: CheckInOptions, draft: CheckInDraft, mode: Mode): CheckInSubmission {
  const added = draft.attachments.filter(({ id }) => id === undefined);
  const removed = filesOf(record.checkInAttachments).filter(file => !draft.attachments.some(({ id }) => id === file.id));
  return {
    checkInDetailsDataList: constructCheckInTodoSubmit(record, draft, mode),
    checkInAttachments: [...added, ...removed.map(({ id }) => ({ docId: id!, deleted: true as const }))],
    location: record.locateMe ? writePlace(draft.place) : null,
    ...(draft.comments && !mode.fromSupervisor && { userComment: draft.comments }),
    ...(asked(record, mode).usefulness && writeUsefulness(draft.usefulness)),
  };
}

export const writtenOf = (record: CheckInOptions, draft: CheckInDraft, mode: Mode): WrittenCheckIn => ({
  checkinsId: record.checkinsId,
  ratings: draft.ratings,
  submission: submissionOf(record, draft, mode),
});
