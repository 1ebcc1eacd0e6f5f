import { describe, expect, it } from 'vitest';
import { missing } from '@ui/forms/form.rules';
import { nobody, type Selection } from '@ui/people/selection.rules';
import { daysOf } from './conversation/conversation.rules';
import {
  draftOf,
  dueDays,
  editFields,
  formFields,
  newDraft,
  type TaskDraft,
  taskEditPayload,
  taskPayload,
} from './form/task-form.rules';
import { onlyAssignee, ownersOf } from './people/assignees.rules';
import type { Task, TaskRow } from './task.records';
import { isUnread, joined, withStatus } from './task.rules';
import { factsOf, viewerUpdate } from './task/view-task.rules';

const me = 1;
/** Figures come as texts, too. */
const zero = '0' as unknown as number;
const people = (...ids: number[]) => ids.map(id => ({ id }));

describe('who gets a task', () => {
  it.each<[string, Partial<Selection>, object]>([
    ['the user alone stays', { people: people(me) }, { ownerIds: [me] }],
    ['the user beside others is left out', { people: people(me, 2) }, { ownerIds: [2] }],
    [
      'a whole pool, and one from the other',
      { all: { extTeam: true }, people: people(2), excluded: people(10, 9) },
      { ownerIds: [2], excludedEmpIds: ['9', '10'], selectedAllEmployee: true, selectAllForTeam: false, selectAll: false },
    ],
    [
      'a whole team, which also goes out by name',
      { all: { myTeam: people(3, 4, 5) }, people: people(2), excluded: people(4) },
      { ownerIds: [2, 3, 5], excludedEmpIds: ['4'], selectAllForTeam: true, selectedAllEmployee: false, selectAll: false },
    ],
    ['exceptions go with what they were exceptions to', { people: people(2), excluded: people(3) }, { excludedEmpIds: [] }],
  ])('%s', (_, chosen, owners) =>
    expect(ownersOf({ self: false, chosen: { ...nobody, ...chosen } }, me)).toMatchObject(owners),
  );
});

describe('the form', () => {
  const task: Task = {
    id: 7,
    parentId: 3,
    title: 'R&amp;D',
    description: 'Old',
    ownerId: 2,
    dueDate: '05-03-2031',
    attachmentList: [{ docId: 9, docName: 'plan', docType: 'pdf' }],
  };
  /** A template that names its fields, and no more. */
  const named = (...names: string[]) => names.map(fieldName => ({ fieldName, fieldType: 'text' as const }));
  const template = named('title', 'description', 'effortEstimate', 'dueDate', 'creatorId', 'ownerId', 'attachmentList');
  const noPool = { excludedEmpIds: [], selectAll: false, selectAllForTeam: false, selectedAllEmployee: false };
  const photo = { docName: '1.png', docType: 'png', document: 'QQ==' };

  it('gives every field its title and its control', () => {
    expect(formFields(template)).toEqual([
      {
        fieldName: 'title',
        title: 'Title',
        fieldType: 'textarea',
        controlId: 'taskTitle',
        labelId: 'createTaskNameLbl_0',
      },
      {
        fieldName: 'description',
        title: 'Description',
        fieldType: 'textarea',
        controlId: 'taskDescription',
        labelId: 'createTaskDescription_1',
      },
      {
        fieldName: 'effortEstimate',
        title: 'Effort in days',
        fieldType: 'number',
        controlId: 'createTaskNumberOfDaysToComplete_2',
        labelId: 'createTaskDaysTakenToComplete+2',
      },
      {
        fieldName: 'dueDate',
        title: 'Due date',
        fieldType: 'date',
        isMandatory: true,
        controlId: 'createTaskDate',
        labelId: 'createTaskDateLbl',
      },
      { fieldName: 'creatorId', title: 'Given by', fieldType: 'text', isMandatory: false },
      { fieldName: 'ownerId', title: 'Assigned to', fieldType: 'text' },
      { fieldName: 'attachmentList', title: 'Attachments', fieldType: 'file' },
    ]);
  });

  it('shows what a company calls a field, and the same fields of a stored task', () => {
    const fieldList = [...template, ...named('priority')].map(field => ({ ...field, title: 'Own' }));
    expect(formFields(fieldList).map(({ title }) => title)).toEqual(fieldList.map(() => 'Own'));
    const shown = editFields({ ...task, effortEstimate: 2, fieldList });
    expect(shown.map(({ fieldName, controlId, maxLength }) => [fieldName, controlId, maxLength])).toEqual([
      ['title', 'editTaskTitleTxt_7', 1024],
      ['description', 'editTaskDescriptionTxt_7', 2000],
      ['effortEstimate', 'editTaskEffortEstimate_7', undefined],
      ['dueDate', 'editTaskDate', undefined],
      ['creatorId', undefined, undefined],
      ['ownerId', undefined, undefined],
      ['attachmentList', undefined, undefined],
    ]);
  });

  it('sends a new task for a whole team with just these fields', () => {
    const chosen = { ...nobody, all: { myTeam: people(3, 4) }, excluded: people(4) };
    const draft = { ...newDraft({}, [], '2031-03-01'), title: 'Plan', description: 'All of it', effortEstimate: 2 };
    const body = taskPayload({ ...draft, ownerId: { self: false, chosen }, viewers: people(8, 8) }, {}, [], me);
    expect(body).toEqual({
      title: 'Plan',
      description: 'All of it',
      effortEstimate: 2,
      dueDate: '2031-03-01',
      ownerIds: [3],
      excludedEmpIds: ['4'],
      selectAll: false,
      selectAllForTeam: true,
      selectedAllEmployee: false,
      taskViewerIds: [8],
      parentId: null,
      cloneTaskId: null,
      attachmentList: [],
      attachmentIds: [],
    });
  });

  it('sends a clone with the files of the task by their ids, and new ones whole', () => {
    const original = { ...task, creatorId: 5, effortEstimate: 3 };
    const draft = newDraft({ original }, template, '2031-03-01');
    draft.attachmentList.push({ docName: 'a.b.pdf', docType: 'pdf', document: 'QQ==' });
    expect(taskPayload(draft, { original }, template, me)).toEqual({
      title: 'R&D',
      description: 'Old',
      effortEstimate: 3,
      dueDate: '2031-03-01',
      ownerIds: [],
      ...noPool,
      taskViewerIds: [],
      parentId: 3,
      cloneTaskId: 7,
      attachmentIds: [9],
      attachmentList: [{ docName: 'a.b', docType: 'pdf', document: 'QQ==' }],
    });
  });

  it('sends a sub-task for the owner of its parent, without its files', () => {
    const parent = { ...task, creatorId: 5, effortEstimate: 3 };
    const body = taskPayload(newDraft({ parent }, template, '2031-03-01'), { parent }, template, me);
    expect(body).toEqual({
      title: 'R&D',
      description: 'Old',
      effortEstimate: 3,
      dueDate: '2031-03-01',
      creatorId: 5,
      ownerIds: [2],
      ...noPool,
      taskViewerIds: [],
      parentId: 7,
      cloneTaskId: null,
      attachmentIds: [],
      attachmentList: [],
    });
  });

  it('saves what was changed in every field', () => {
    const stored = { ...task, creatorId: 5, effortEstimate: 3, fieldList: template };
    const changed = {
      title: 'New',
      description: 'Newer',
      effortEstimate: 4,
      dueDate: '2031-03-06',
      ownerId: onlyAssignee({ id: 4 }),
      attachmentList: [...draftOf(stored).attachmentList, photo],
    };
    expect(taskEditPayload({ ...draftOf(stored), ...changed }, stored, me)).toEqual({
      id: 7,
      parentId: 3,
      title: 'New',
      description: 'Newer',
      effortEstimate: 4,
      dueDate: '2031-03-06',
      ownerId: 4,
      attachmentList: [{ ...photo, docName: '1' }],
      selectAll: false,
      excludedEmpIds: [],
    });
    expect(taskEditPayload({ ...draftOf(stored), effortEstimate: undefined }, stored, me).effortEstimate).toBe(0);
  });

  it('saves an emptied description as empty', () => {
    expect(taskEditPayload({ ...draftOf(task), description: '' }, task, me)).toMatchObject({
      description: '',
      ownerId: 2,
      dueDate: '2031-03-05',
      attachmentList: [],
    });
  });

  it.each([
    ['Check that a&lt;b holds', 'Check that a<b holds'],
    ['Check that a<b holds', 'Check that a<b holds'],
    ['<p>Write &amp;amp; send</p>', 'Write &amp; send'],
  ])('saves %s as it was shown', (title, shown) => {
    expect(taskEditPayload(draftOf({ ...task, title }), task, me).title).toBe(shown);
  });

  it('saves a task that nobody has touched as it was', () => {
    const fieldList = [...template, ...named('priority', 'note', 'link')];
    const own = { priority: 'R&amp;D', note: 'Set in <b>\n', link: 'https://a.b/?id=7&region=EU' };
    const stored = { ...task, title: 'Plan', creatorId: 5, effortEstimate: null, ...own, fieldList };
    expect(taskEditPayload(draftOf(stored), stored, me)).toEqual({
      id: 7,
      parentId: 3,
      dueDate: '2031-03-05',
      title: 'Plan',
      description: 'Old',
      ownerId: 2,
      effortEstimate: null,
      attachmentList: [],
      selectAll: false,
      excludedEmpIds: [],
      priority: 'R&D',
      note: 'Set in <b>\n',
      link: 'https://a.b/?id=7&region=EU',
    });
  });

  it('has the figures that only this company asks for', () => {
    const fieldList = [
      { fieldName: 'effortEstimate', fieldType: 'number' as const },
      { fieldName: ' budget ', fieldType: 'number' as const },
    ];
    const stored = { ...task, effortEstimate: 3, budget: '250', fieldList };
    expect(editFields(stored).map(({ title, fieldType }) => [title, fieldType])).toEqual([
      ['Effort in days', 'number'],
      [undefined, 'number'],
    ]);
    expect(editFields({ ...stored, effortEstimate: zero })).toEqual([]);
    expect(taskEditPayload({ ...draftOf(stored), budget: 300 }, stored, me)).toMatchObject({ effortEstimate: 3, budget: 300 });
    expect(taskEditPayload({ ...draftOf(stored), budget: undefined }, stored, me)).toMatchObject({ budget: null });
  });

  it('hands what only this company asks for to a sub-task, also from a task that brings no form of its own', () => {
    const fields = [
      { fieldName: 'title', fieldType: 'textarea' as const },
      { fieldName: ' budget ', fieldType: 'number' as const },
      { fieldName: 'costCentre', fieldType: 'text' as const },
    ];
    const parent = { ...task, budget: '250', costCentre: 'R&amp;D' };
    const draft = newDraft({ parent }, fields, '2031-03-01');
    expect(draft).toMatchObject({ title: 'R&D', budget: 250, costCentre: 'R&D' });
    expect(taskPayload({ ...draft, costCentre: '' }, { parent }, fields, me)).toMatchObject({ budget: 250, costCentre: '' });
  });

  it.each<[string, (task: Task, user: { employeeId: number; displayName: string }) => TaskDraft]>([
    ['a task', draftOf],
    ['a sub-task', (parent, user) => newDraft({ parent }, [], '2031-03-01', user)],
  ])('names the assignee of %s, who may be the user', (_, draft) => {
    const ownerOf = (employeeId: number) =>
      draft({ ...task, displayName: 'Who gave it' }, { employeeId, displayName: 'Ada' }).ownerId.chosen.people;
    expect([ownerOf(2), ownerOf(3)]).toEqual([[{ id: 2, displayName: 'Ada' }], [{ id: 2, displayName: 'Who gave it' }]]);
  });

  it('keeps a due date that has passed, and ends with that of the parent', () => {
    expect(dueDays('2031-03-10', '20-03-2031', '05-03-2031')).toMatchObject({ min: '2031-03-05', max: '2031-03-20' });
  });

  it('takes no task without a due date, whatever the company says', () => {
    const fields = formFields([{ fieldName: 'dueDate', fieldType: 'date', isMandatory: false }]);
    expect(missing(fields, { dueDate: '' })).toBe(fields[0]);
  });

  it('leaves days to choose when the limit has passed', () => {
    expect(dueDays('2031-03-10', '05-03-2031').max! > '2031-03-10').toBe(true);
  });
});

it('lists today first, and filters status by status', () => {
  const [a, b, c]: TaskRow[] = [
    { id: 1, status: 'INPROGRESS' },
    { id: 2, status: 'TODO' },
    { id: 3, status: 'COMPLETED' },
  ];
  const rows = joined({ UPCOMING: [c], PAST_DUE: null, DUE_TODAY: [a, b] });
  expect(rows).toEqual([a, b, c]);
  expect(withStatus(rows, ['INPROGRESS', 'INCOMPLETE', 'COMPLETED'])).toEqual([c, a]);
});

it('shows the status of an open task to its creator, not to its owner', () => {
  const labels = (user: number) =>
    factsOf({ id: 1, status: 'TODO', creatorId: 2, effortEstimate: zero }, user).map(({ label }) => label);
  expect([labels(2), labels(me)]).toEqual([['taskstatus'], []]);
});

it('marks what a viewer has not read, and what others have not', () => {
  const unread = (row: Partial<TaskRow>) =>
    (['viewer', 'party', undefined] as const).map(as => isUnread({ id: 1, ...row }, as));
  expect([unread({ viewerUnRead: true, unRead: true }), unread({})]).toEqual([
    [false, true, false],
    [true, false, false],
  ]);
});

it('sends a viewer who is listed already once, with the id of the entry', () => {
  const listed = {
    id: 50,
    taskViewer: { id: 4 },
    creator: { id: 2 },
    deleted: false,
    isEditable: false,
    isEditableForCurrentUser: false,
  };
  expect(viewerUpdate([listed], me, { added: [4, 5] })).toEqual([
    { id: 50, creatorId: 2, empId: 4, deleted: false, isEditable: false },
    { creatorId: me, empId: 5, deleted: false, isEditable: true },
  ]);
  const removed = (added: number[]) => viewerUpdate([{ ...listed, deleted: true }], me, { added })[0].deleted;
  expect([removed([5]), removed([4])]).toEqual([true, false]);
});

it('turns a conversation round, and opens today for a new message', () => {
  const [a, b, c] = ['a', 'b', 'c'].map(comments => ({ comments }));
  expect(daysOf({ Monday: [b, a] }, [c])).toEqual([
    { date: 'Monday', commentsArray: [a, b] },
    { date: 'Today', commentsArray: [c] },
  ]);
});
