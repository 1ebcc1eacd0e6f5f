/*
 * Answers the reads behind the task lists, their counters, the activities and the search for
 * people. A few selectors at the top pick the tasks a user has, gave, watches or is to approve.
 * Lists and counters both start from these and narrow them further, so a change to a selector
 * reaches both. Nothing here changes a task.
 */
import dayjs from 'dayjs';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { escapeMarkup } from '../../src/app/core/display/escape';
import type { Path } from '../../src/app/core/server/path';
import { taskPaths as paths } from '../../src/app/features/tasks/task.paths';
import type { TaskActivity, TaskBuckets, TaskConfig } from '../../src/app/features/tasks/task.records';
import { countedPageOf, pageOf } from '../shared/lists';
import { card, cardOrNull, named, type SamplePerson } from '../shared/people';
import { supervisorOf } from '../shared/rights';
import { answering } from '../shared/routes';
import { mayRate } from './steps';
import { activitiesOf, approverOf, hasOpenSubTasks, isViewer, outsideTeamOf, type StoredTask, tasksWhere } from './tasks.state';
import { fieldList } from './templates';
import { bucketsOf, ratingOf, rowOf } from './views';

const toMe = ({ world, user }: FastifyRequest) => tasksWhere(world, ({ owner }) => owner === user);
const byMe = ({ world, user }: FastifyRequest) => tasksWhere(world, ({ creator }) => creator === user);
const watched = ({ world, user }: FastifyRequest) => tasksWhere(world, task => isViewer(task, user));
/**
 * A task counts as an approval once it is completed, and still does when it is approved; waiting
 * leaves the approved ones out.
 */
const approvals = ({ world, user }: FastifyRequest) =>
  tasksWhere(world, task => task.completion && approverOf(world, task) === user);
const waiting = (request: FastifyRequest) => approvals(request).filter(task => !task.isApproved);
const unread = (tasks: StoredTask[], user: SamplePerson) => tasks.filter(task => !task.readBy.has(user)).length;

/** The pool is asked for "a" when nothing is searched for. */
function inPool(people: SamplePerson[], { searchText, page }: { searchText: string; page: number }) {
  // The total counts all matches, not those on the page: 45 matches give one page of cards and a
  // totalCount of 45.
  const matches = named(people, searchText === 'a' ? '' : searchText);
  return { dataList: pageOf(matches, page).content.map(card), totalCount: matches.length };
}

export function taskListRoutes(server: FastifyInstance) {
  const { read, post } = answering(server);
  const list = (path: Path<TaskBuckets>, tasks: (request: FastifyRequest) => StoredTask[], shows?: 'creator') =>
    read(path, request => bucketsOf(request.world, request.user, tasks(request), shows));

  // Those who lead a team choose from their pools, everybody else from the directory.
  read(paths.getTaskConfig, ({ world, user }): TaskConfig => ({
    taskAccessSet: world.teamOf(user).length ? ['SELF', 'INTERNAL', 'EXTERNAL'] : ['SELF', 'GLOBAL'],
    addSupAsAssignee: false,
    enableApprovalTaskTab: true,
    taskViewerType: 'SUPERVISOR_AS_VIEWER',
  }));
  read(paths.initializeTaskData, () => ({ fieldList }));

  list(paths.assignToMe, request => toMe(request).filter(task => !task.completion), 'creator');
  // A completed task stays among the open ones while the user can still rate it; once it has its
  // stars, it drops out here and remains in the history.
  list(paths.assignByMe, request =>
    byMe(request).filter(task => !task.completion || mayRate(request.world, request.user, task)),
  );
  // This path answers with the tasks the user has, and the next with those the user gave, open and
  // completed alike, whatever the names of the paths suggest.
  list(paths.historyTaskAssignedByMe, toMe, 'creator');
  list(paths.historyTaskAssignedToMe, byMe);
  list(paths.approvalAllTaskDetails, waiting);
  list(paths.getTaskViewData, watched);
  read(paths.approvalTaskDetails, request => {
    const { world, user } = request;
    // approve refuses a task with open sub-tasks, so these are set apart from the ones that can be
    // approved now.
    const held = waiting(request).filter(task => hasOpenSubTasks(world, task));
    const ready = waiting(request).filter(task => !held.includes(task));
    // INPROGRESS comes after the spread, so the held tasks take that place whatever bucketsOf puts
    // there.
    return { ...bucketsOf(world, user, ready), INPROGRESS: held.map(task => rowOf(world, user, task)) };
  });

  read(paths.taskToMe, request => ({ data: ratingOf(toMe(request)) }));
  read(paths.taskByMe, request => ({ data: ratingOf(byMe(request)) }));
  read(paths.approvalTaskSummary, request => ({
    data: { ...ratingOf(approvals(request)), nonApprovedTaskCount: waiting(request).length },
  }));
  read(paths.getTaskCountSummary, request => ({
    to_me: toMe(request).length,
    by_me: byMe(request).length,
    approvalTask: waiting(request).length,
  }));
  read(paths.getMyTaskViewSummary, request => {
    const tasks = watched(request);
    const completedTaskCount = tasks.filter(task => task.completion).length;
    // With 10 watched tasks of which 4 are completed, 6 are pending. The unread count below is
    // about the user's own tasks, not the watched ones.
    const counts = { totalTaskCount: tasks.length, completedTaskCount, pendingTaskCount: tasks.length - completedTaskCount };
    return { data: { ...counts, unreadTaskAssignedToMeCount: unread(toMe(request), request.user) } };
  });
  read(paths.fetchUnreadInfo, request => ({
    data: {
      unreadTaskViewerCount: unread(watched(request), request.user),
      unreadApprovalTaskCount: unread(waiting(request), request.user),
    },
  }));

  read(paths.notificationCount, ({ world, user }) => ({ id: activitiesOf(world, user).filter(one => !one.isRead).length }));
  read(paths.getTaskNotifications, ({ world, user, values }) => {
    // Pages count from zero, and a request without a page gets the first.
    const { content } = pageOf(activitiesOf(world, user), Number(values.page ?? 0));
    // The title goes out with its markup escaped, and a time of 14:05 reads 02:05 PM.
    const activityList = content.map(({ id, type, task, by, at, isRead }): TaskActivity => ({
      ...card(by),
      activityId: id,
      taskId: task.id,
      type,
      reference: escapeMarkup(task.title),
      createdOn: dayjs(at).format('DD MMM YYYY, hh:mm A'),
      isRead,
    }));
    return { activityList };
  });

  read(paths.getPrimarySupervisor, ({ world, user }) => cardOrNull(supervisorOf(world, user)));
  post(paths.getSupervisorByEmpId, ({ world, user }, { employeeIds, selectAllEmployee }) =>
    (selectAllEmployee ? world.people : employeeIds.map(id => world.person(id))).map(person => {
      const supervisor = supervisorOf(world, person);
      // Each person asked about gets an entry; its list is empty when there is no supervisor or
      // when the supervisor is the user.
      return { employeeId: person.id, employeeIdentityData: supervisor && supervisor !== user ? [card(supervisor)] : [] };
    }),
  );
  post(paths.getResourcePoolMyTeam, ({ world, user }, search) => inPool(world.teamOf(user), search).dataList);
  post(paths.getResourcePoolExternalTeam, ({ world, user }, search) => inPool(outsideTeamOf(world, user), search));
  read(paths.searchEmployee, ({ world, values }) => {
    const { searchKey, page = '0' } = values;
    return countedPageOf(named(world.people, searchKey).map(card), Number(page));
  });
}
