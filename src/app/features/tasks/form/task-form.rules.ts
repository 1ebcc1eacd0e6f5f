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

/** What is filled in, under the names of the template's fields. Whatever else a new one needs below, the compiler asks for. */
interface TaskValues {
  title?: string;
  description?: string;
  effortEstimate?: number;
  dueDate?: string;
  ownerId: Assignees;
  attachmentList: Attachment[];
}

export interface TaskDraft extends TaskValues {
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

interface TaskField {
  /** For a template that names the field without one. */
  title: string;
  /** Goes by the field's name, whatever the company calls it, and by its place in the form. */
  control: (index: number) => Partial<FormField>;
  /** What is different in the form of the stored task with this id. */
  whenEditing?: (id: number) => Partial<FormField>;
}

const taskFields: Record<keyof TaskValues | 'creatorId', TaskField> = {
  title: {
    title: 'Title',
    control: index => ({ fieldType: 'textarea', controlId: 'taskTitle', labelId: `createTaskNameLbl_${index}` }),
    whenEditing: id => ({ maxLength: 1024, controlId: `editTaskTitleTxt_${id}` }),
  },
  description: {
    title: 'Description',
    control: index => ({ fieldType: 'textarea', controlId: 'taskDescription', labelId: `createTaskDescription_${index}` }),
    whenEditing: id => ({ maxLength: 2000, controlId: `editTaskDescriptionTxt_${id}` }),
  },
  effortEstimate: {
    title: 'Effort in days',
    control: index => ({
      fieldType: 'number',
      controlId: `createTaskNumberOfDaysToComplete_${index}`,
      labelId: `createTaskDaysTakenToComplete+${index}`,
    }),
    whenEditing: id => ({ controlId: `editTaskEffortEstimate_${id}` }),
  },
  dueDate: {
    title: 'Due date',
    // No task is without one, and some calendars can be emptied.
    control: () => ({ fieldType: 'date', isMandatory: true, controlId: 'createTaskDate', labelId: 'createTaskDateLbl' }),
    whenEditing: () => ({ controlId: 'editTaskDate' }),
  },
  // Only shown.
  creatorId: { title: 'Given by', control: () => ({ fieldType: 'text', isMandatory: false }) },
  ownerId: { title: 'Assigned to', control: () => ({}) },
  attachmentList: { title: 'Attachments', control: () => ({ fieldType: 'file' }) },
};
const knownFields = new Map<string, TaskField>(Object.entries(taskFields));

export const formFields = (fieldList?: TemplateField[] | null): FormField[] =>
  inOrder(fieldList?.map(field => ({ placeholder: field?.placeholderText, ...field }))).map((field, index) => {
    const known = knownFields.get(nameOf(field));
    return { ...field, title: field.title || known?.title, ...known?.control(index) };
  });

/** A task without an effort gets no figures later, and a field that the form does not know goes along unseen. */
export const editFields = ({ id, fieldList, effortEstimate }: Task) =>
  formFields(fieldList)
    .filter(field => (field.fieldType === 'number' ? figureOf(effortEstimate) : knownFields.has(nameOf(field))))
    .map(field => ({ ...field, ...knownFields.get(nameOf(field))?.whenEditing?.(id) }));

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
      .filter(field => !knownFields.has(nameOf(field)))
      .map(field => [nameOf(field), shownValue(valueOf(task, field), field)])
      .filter(([, value]) => value),
  );

type User = Pick<EmployeeInfo, 'employeeId' | 'displayName'>;

/** The name on a task is that of the other party: who has it sees who gave it. */
function ownerOf({ ownerId, displayName }: Task, user?: User): Assignees {
  if (!ownerId) return noAssignees;
  return onlyAssignee({ id: ownerId, displayName: isSame(ownerId, user?.employeeId) ? user?.displayName : displayName });
}

export const filesOf = (task?: Task) => (task?.attachmentList ?? []).map(shownFile);

/** A stored task as its form shows it. */
const valuesOf = (task: Task, user?: User) =>
  ({
    title: plainText(task.title),
    description: plainText(task.description),
    effortEstimate: figureOf(task.effortEstimate) ? task.effortEstimate! : undefined,
    dueDate: parseDay(task.dueDate, taskDay),
    ownerId: ownerOf(task, user),
    attachmentList: filesOf(task),
  }) satisfies Record<keyof TaskValues, unknown>;

export function newDraft({ parent, original }: Origin, fields: FormField[], today: string, user?: User): TaskDraft {
  const model = parent ?? original;
  return {
    ...(parent && furtherValues(parent, fields)),
    ...(model && valuesOf(model)),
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
  ...valuesOf(task, user),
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
  const further = Object.entries(draft).filter(([name]) => !knownFields.has(name) && name !== 'viewers');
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
  } satisfies TaskEditPayload & Record<keyof TaskValues, unknown>;
}
