import type { Attachment, AttachmentOptions } from '@core/records/attachment';
import type { FormField } from '@core/records/form-field';
import type { Person } from '@core/records/people';
import { idsOf } from '@core/values/lists';
import type { Criterion, MissionPayload, Reward } from '../mission.records';
import type { ChosenEmployees } from '../shared/add-employees.modal';

/** What both steps ask. */
export interface MissionDraft {
  privateKpi: boolean;
  name: string;
  description: string;
  startDate: string;
  endDate: string;
  applicationDueDate: string;
  attachments: Attachment[];
  employeesToBeOwners: Person[];
  /** Invited to a public mission, and added to a private one. */
  joining: ChosenEmployees;
  /** Rows of the form that fill in `joining`. */
  employeesToBeInvited?: never;
  employeesToBeAdded?: never;
  qualCriteria: Criterion[];
  rewards: Reward[];
}

export const newMission = (today: string, privateKpi: boolean): MissionDraft => ({
  privateKpi,
  name: '',
  description: '',
  startDate: today,
  endDate: today,
  applicationDueDate: today,
  attachments: [],
  employeesToBeOwners: [],
  joining: { selectedEmployees: [], selectedGroups: [] },
  qualCriteria: [],
  rewards: [],
});

const text = {
  fieldType: 'textarea',
  maxLength: 255,
  isMandatory: true,
  rowId: 'createMissionTemplateItemTitleInput',
} as const;
const date = {
  fieldType: 'date',
  isMandatory: true,
  labelId: 'createMissionTemplateDateLbl',
  rowId: 'createMissionTemplateDate',
} as const;
const picture: AttachmentOptions = {
  from: ['library', 'camera'],
  most: 1,
  button: { label: 'attach', id: 'createMissionPhotoBtn', name: 'Attach_photo_Coach_in' },
  whenFull: 'disabled',
  rowIds: () => ({ icon: 'createMissionDocIcon0', remove: 'createMissionRemoveAttachment0' }),
  asksToRemove: 'all',
};

export type MissionTemplate = FormField<keyof MissionDraft>[];

/** The fields of both steps; the lists are those of the second. */
export const getCreateMissionTemplete = (): MissionTemplate => [
  { fieldName: 'name', title: 'missionName', ...text },
  { fieldName: 'description', title: 'missionDesc', ...text },
  { fieldName: 'startDate', ...date },
  { fieldName: 'endDate', title: 'enddate', ...date },
  { fieldName: 'applicationDueDate', ...date },
  {
    fieldName: 'attachments',
    title: 'missionPicture',
    fieldType: 'file',
    labelId: 'createMissionPhotoLbl',
    attachments: picture,
  },
  { fieldName: 'employeesToBeOwners', fieldType: 'list', isMandatory: true },
  { fieldName: 'employeesToBeInvited', fieldType: 'list' },
  { fieldName: 'employeesToBeAdded', fieldType: 'list' },
  { fieldName: 'qualCriteria', fieldType: 'list' },
  { fieldName: 'rewards', fieldType: 'list' },
];

/** Nobody applies for a private mission: its members are simply added. */
export function fieldsOfStep(step: 1 | 2, template: MissionTemplate, isPrivate: boolean): MissionTemplate {
  const without = isPrivate
    ? ['applicationDueDate', 'employeesToBeInvited', 'qualCriteria', 'rewards']
    : ['employeesToBeAdded'];
  return template.filter(({ fieldName, fieldType }) => !without.includes(fieldName) && (fieldType === 'list') === (step === 2));
}

type Dates = Pick<MissionDraft, 'startDate' | 'endDate' | 'applicationDueDate'>;

/** What is wrong with the date that was just changed, if anything: a text key. */
export function changedDateProblem(before: Dates, after: Dates, isPrivate: boolean): string | undefined {
  const { startDate: start, endDate: end } = after;
  const due = isPrivate ? '' : after.applicationDueDate;
  const late = (first: string, second: string) => !!first && !!second && first > second;
  const tests: [changed: keyof Dates, isWrong: boolean, text: string][] = [
    ['startDate', late(start, end), 'startDateErrMsg1'],
    ['startDate', late(start, due), 'startDateErrMsg2'],
    ['endDate', late(start, end), 'endDateErrMsg1'],
    ['endDate', late(due, end), 'endDateErrMsg2'],
    ['applicationDueDate', late(start, due), 'dueDateErrMsg1'],
    ['applicationDueDate', late(due, end), 'dueDateErrMsg2'],
  ];
  return tests.find(([name, isWrong]) => isWrong && before[name] !== after[name])?.[2];
}

/** Why the dates will not do for going on. */
export function datesProblem({ startDate, endDate, applicationDueDate: due }: Dates, isPrivate: boolean): string | undefined {
  if (endDate < startDate) return 'endDateErrMsg';
  return isPrivate || (startDate <= due && due <= endDate) ? undefined : 'dueDateErrMsg';
}

/** What was filled in for a public mission is no part of one that has become private. */
export function payloadOf(draft: MissionDraft, joining: number[]): MissionPayload {
  const { privateKpi, name, description, startDate, endDate, applicationDueDate, attachments } = draft;
  return {
    ...{ name, description, startDate, endDate },
    ...(privateKpi ? {} : { applicationDueDate }),
    employeesToBeOwners: idsOf(draft.employeesToBeOwners),
    employeesToBeInvited: privateKpi ? [] : joining,
    employeesToBeAdded: privateKpi ? joining : [],
    members: [],
    image: attachments[0]?.document ?? '',
    imageExtension: attachments[0]?.docType ?? '',
    qualificationCriteria: privateKpi ? [] : draft.qualCriteria,
    rewards: privateKpi ? [] : draft.rewards,
    missionType: privateKpi ? 'PRIVATE' : 'PUBLIC',
  };
}

export const criteriaProblem = (criteria: Criterion[]) =>
  criteria.some(({ key }) => !key.trim()) ? 'criterionIncomplete' : undefined;

export function rewardsProblem(rewards: Reward[]): string | undefined {
  if (rewards.some(({ name, min, max }) => !name.trim() || !min || !max)) return 'rewardIncomplete';
  return rewards.some(({ min, max }) => Number(min) > Number(max)) ? 'rewardMinAboveMax' : undefined;
}
