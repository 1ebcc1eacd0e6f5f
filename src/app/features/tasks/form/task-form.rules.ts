import { latestDay, parseDay } from '@core/dates/days';
import { htmlEntitiesDecode, plainText } from '@core/display/display.rules';
import type { Attachment } from '@core/records/attachment';
import type { EmployeeInfo } from '@core/records/employee';
import type { DayLimits, FormField } from '@core/records/form-field';
import type { Person } from '@core/records/people';
import { idsOf, uniqueBy } from '@core/values/lists';
import { isSame } from '@core/values/likeness';
import { inOrder, nameOf, type Problems, valueOf } from '@ui/forms/form.rules';
import { type Assignees, hasAssignee, noAssignees, onlyAssignee, ownersOf } from '../people/assignees.rules';
import { type Task, taskDay, type TaskEditPayload, type TaskPayload, type TemplateField } from '../task.records';
import { figureOf, sentFile, shownFile } from '../task.rules';

/** Its names are those of the template's fields. */
export interface TaskDraft {
  title?: string;
  description?: string;
  effortEstimate?: number;
  dueDate?: string;
  ownerId: Assignees;
  attachmentList: Attachment[];
  /** Those added by hand. */
  viewers: Person[];
  /** Those that only this company has. */
  [further: string]: unknown;
}

interface Origin {
  /** The task that gets a sub-task. */
  parent?: Task;
  /** The task that is cloned. */
  original?: Task;
}

/** For a template that names its fields without titles. */
const titles: Record<string, string> = {
  title: 'Title',
  description: 'Description',
  effortEstimate: 'Effort in days',
  dueDate: 'Due date',
  creatorId: 'Given by',
  ownerId: 'Assigned to',
  attachmentList: 'Attachments',
};

const kinds = (index: number): Record<string, Partial<FormField>> => ({
  title: { fieldType: 'textarea', controlId: 'taskTitle', labelId: `createTaskNameLbl_${index}` },
  description: { fieldType: 'textarea', controlId: 'taskDescription', labelId: `createTaskDescription_${index}` },
  effortEstimate: {
    fieldType: 'number',
    controlId: `createTaskNumberOfDaysToComplete_${index}`,
    labelId: `createTaskDaysTakenToComplete+${index}`,
  },
  // No task is without one, and some calendars can be emptied.
  dueDate: { fieldType: 'date', isMandatory: true, controlId: 'createTaskDate', labelId: 'createTaskDateLbl' },
  creatorId: { fieldType: 'text', isMandatory: false },
  attachmentList: { fieldType: 'file' },
});

/** Which control a field gets goes by its name, whatever the company calls it. */
export const formFields = (fieldList?: TemplateField[] | null): FormField[] =>
  inOrder(fieldList?.map(field => ({ placeholder: field?.placeholderText, ...field }))).map((field, index) => ({
    ...field,
    title: field.title || titles[nameOf(field)],
    ...kinds(index)[nameOf(field)],
  }));

const whenEditing = (id: number): Record<string, Partial<FormField>> => ({
  title: { maxLength: 1024, controlId: `editTaskTitleTxt_${id}` },
  description: { maxLength: 2000, controlId: `editTaskDescriptionTxt_${id}` },
  effortEstimate: { controlId: `editTaskEffortEstimate_${id}` },
  dueDate: { controlId: 'editTaskDate' },
});

const editable = ['title', 'description', 'dueDate', 'creatorId', 'ownerId', 'attachmentList'];
const known = [...editable, 'effortEstimate'];

/** A task without an effort gets no figures later, and a field that the form does not know goes along unseen. */
export const editFields = ({ id, fieldList, effortEstimate }: Task) =>
  formFields(fieldList)
    .filter(field => (field.fieldType === 'number' ? figureOf(effortEstimate) : editable.includes(nameOf(field))))
    .map(field => ({ ...field, ...whenEditing(id)[nameOf(field)] }));

/** From today, or from a due date that has passed, up to that of the parent task. A limit that leaves no day is none. */
export function dueDays(today: string, parentDue?: string, ownDue?: string): DayLimits {
  const own = parseDay(ownDue, taskDay) ?? today;
  const [min, limit] = [own < today ? own : today, parseDay(parentDue, taskDay)];
  return { pattern: 'YYYY-MM-DD', min, max: limit && limit >= min ? limit : latestDay(own) };
}

function shownValue(value: unknown, { fieldType }: FormField) {
  if (fieldType === 'number') return Number(value || undefined);
  return typeof value === 'string' ? plainText(value) : value;
}

/** What a task holds in those of these fields that only this company has. */
const furtherValues = (task: Task, fields: FormField[]): Record<string, unknown> =>
  Object.fromEntries(
    fields
      .filter(field => !known.includes(nameOf(field)))
      .map(field => [nameOf(field), shownValue(valueOf(task, field), field)])
      .filter(([, value]) => value),
  );

const textsOf = ({ title, description, effortEstimate }: Task) => ({
  title: plainText(title),
  description: plainText(description),
  effortEstimate: figureOf(effortEstimate) ? effortEstimate! : undefined,
});

type User = Pick<EmployeeInfo, 'employeeId' | 'displayName'>;

/** The name on a task is that of the other party: who has it sees who gave it. */
function ownerOf({ ownerId, displayName }: Task, user?: User): Assignees {
  if (!ownerId) return noAssignees;
  return onlyAssignee({ id: ownerId, displayName: isSame(ownerId, user?.employeeId) ? user?.displayName : displayName });
}

export const filesOf = (task?: Task) => (task?.attachmentList ?? []).map(shownFile);

export function newDraft({ parent, original }: Origin, fields: FormField[], today: string, user?: User): TaskDraft {
  const model = parent ?? original;
  return {
    ...(parent && furtherValues(parent, fields)),
    ...(model && textsOf(model)),
    dueDate: today,
    ownerId: parent ? ownerOf(parent, user) : noAssignees,
    attachmentList: filesOf(original),
    viewers: [],
  };
}

export const draftOf = (task: Task, user?: User): TaskDraft => ({
  ...furtherValues(
    task,
    inOrder(task.fieldList).filter(({ fieldType }) => fieldType === 'number'),
  ),
  ...textsOf(task),
  dueDate: parseDay(task.dueDate, taskDay),
  ownerId: ownerOf(task, user),
  attachmentList: filesOf(task),
  viewers: [],
});

/** Somebody has to get the task, whatever the template says, and a mandatory effort of 0 is none. */
export function problemsOf(draft: TaskDraft, fields: FormField[]): Problems {
  const needsEffort = fields.some(field => nameOf(field) === 'effortEstimate' && field.isMandatory);
  return {
    ownerId: hasAssignee(draft.ownerId) ? undefined : { text: 'fieldMissing' },
    effortEstimate: needsEffort && !draft.effortEstimate ? { text: 'fieldMissing' } : undefined,
  };
}

const newFiles = (files: Attachment[]) => files.filter(file => file.document).map(sentFile);

/** Fields of the template that the form has no value for go along as the task holds them: texts come encoded. */
function otherFields(task: Task | undefined, fields: FormField[], except: string[]) {
  const names = fields.map(nameOf).filter(name => !except.includes(name));
  const held = Object.entries(task ?? {}).filter(([name]) => names.includes(name));
  return Object.fromEntries(held.map(([name, value]) => [name, typeof value === 'string' ? htmlEntitiesDecode(value) : value]));
}

export function taskPayload(draft: TaskDraft, { parent, original }: Origin, fields: FormField[], userId: number): TaskPayload {
  const { ownerId, attachmentList, viewers, ...values } = draft;
  return {
    ...otherFields(parent, fields, ['ownerId']),
    ...values,
    ...ownersOf(ownerId, userId),
    taskViewerIds: uniqueBy(idsOf(viewers), String),
    parentId: parent?.id ?? original?.parentId ?? null,
    cloneTaskId: original?.id ?? null,
    attachmentList: newFiles(attachmentList),
    attachmentIds: attachmentList.filter(file => !file.document).map(({ id }) => id!),
  };
}

export function taskEditPayload(draft: TaskDraft, task: Task, userId: number): TaskEditPayload {
  const { ownerId, attachmentList, title, description, dueDate, effortEstimate = 0 } = draft;
  const further = Object.entries(draft).filter(([name]) => ![...known, 'viewers'].includes(name));
  return {
    ...otherFields(task, inOrder(task.fieldList), ['creatorId']),
    ...Object.fromEntries(further.map(([name, figure]) => [name, figure ?? null])),
    title,
    description,
    dueDate,
    // Without one there was no row for it.
    effortEstimate: figureOf(task.effortEstimate) ? effortEstimate : task.effortEstimate,
    id: task.id,
    parentId: task.parentId ?? null,
    ownerId: ownersOf(ownerId, userId).ownerIds[0],
    selectAll: false,
    excludedEmpIds: [],
    attachmentList: newFiles(attachmentList),
  };
}
