import dayjs from 'dayjs';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { escapeMarkup } from '../../src/app/core/display/escape';
import { taskPaths as paths } from '../../src/app/features/tasks/task.paths';
import type { TaskActivity, TaskConfig } from '../../src/app/features/tasks/task.records';
import { pageOf } from '../shared/lists';
import { card, cardOrNull, named, type SamplePerson } from '../shared/people';
import { supervisorOf } from '../shared/rights';
import { at } from '../shared/routes';
import { mayRate } from './steps';
import { activitiesOf, approverOf, hasOpenSubTasks, isViewer, outsideTeamOf, type StoredTask, tasksWhere } from './tasks.state';
import { bucketsOf, fieldList, ratingOf, rowOf } from './views';

const toMe = ({ world, user }: FastifyRequest) => tasksWhere(world, ({ owner }) => owner === user);
const byMe = ({ world, user }: FastifyRequest) => tasksWhere(world, ({ creator }) => creator === user);
const watched = ({ world, user }: FastifyRequest) => tasksWhere(world, task => isViewer(task, user));
const approvals = ({ world, user }: FastifyRequest) =>
  tasksWhere(world, task => task.completion && approverOf(world, task) === user);
const waiting = (request: FastifyRequest) => approvals(request).filter(task => !task.isApproved);
const unread = (tasks: StoredTask[], user: SamplePerson) => tasks.filter(task => !task.readBy.has(user)).length;

/** The pool is asked for "a" when nothing is searched for. */
function inPool(people: SamplePerson[], body: unknown) {
  const { searchText = 'a', page = 0 } = body as { searchText?: string; page?: number };
  const matches = named(people, searchText === 'a' ? '' : searchText);
  return { dataList: pageOf(matches, page).content.map(card), totalCount: matches.length };
}

export function taskListRoutes(server: FastifyInstance) {
  const get = (path: string, answer: (request: FastifyRequest) => unknown) => server.get(at(path), answer);
  const post = (path: string, answer: (request: FastifyRequest) => unknown) => server.post(at(path), answer);
  const list = (path: string, tasks: (request: FastifyRequest) => StoredTask[], shows?: 'creator') =>
    get(path, request => bucketsOf(request.world, request.user, tasks(request), shows));

  // Those who lead a team choose from their pools, everybody else from the directory.
  get(paths.getTaskConfig, ({ world, user }): TaskConfig => ({
    taskAccessSet: world.teamOf(user).length ? ['SELF', 'INTERNAL', 'EXTERNAL'] : ['SELF', 'GLOBAL'],
    addSupAsAssignee: false,
    enableApprovalTaskTab: true,
    taskViewerType: 'SUPERVISOR_AS_VIEWER',
  }));
  get(paths.initializeTaskData, () => ({ fieldList }));

  list(paths.assignToMe, request => toMe(request).filter(task => !task.completion), 'creator');
  list(paths.assignByMe, request =>
    byMe(request).filter(task => !task.completion || mayRate(request.world, request.user, task)),
  );
  list(paths.historyTaskAssignedByMe, toMe, 'creator');
  list(paths.historyTaskAssignedToMe, byMe);
  list(paths.approvalAllTaskDetails, waiting);
  list(paths.getTaskViewData, watched);
  get(paths.approvalTaskDetails, request => {
    const { world, user } = request;
    const held = waiting(request).filter(task => hasOpenSubTasks(world, task));
    const ready = waiting(request).filter(task => !held.includes(task));
    return { ...bucketsOf(world, user, ready), INPROGRESS: held.map(task => rowOf(world, user, task)) };
  });

  get(paths.taskToMe, request => ({ data: ratingOf(toMe(request)) }));
  get(paths.taskByMe, request => ({ data: ratingOf(byMe(request)) }));
  get(paths.approvalTaskSummary, request => ({
    data: { ...ratingOf(approvals(request)), nonApprovedTaskCount: waiting(request).length },
  }));
  get(paths.getTaskCountSummary, request => ({
    to_me: toMe(request).length,
    by_me: byMe(request).length,
    approvalTask: waiting(request).length,
  }));
  get(paths.getMyTaskViewSummary, request => {
    const tasks = watched(request);
    const completedTaskCount = tasks.filter(task => task.completion).length;
    const counts = { totalTaskCount: tasks.length, completedTaskCount, pendingTaskCount: tasks.length - completedTaskCount };
    return { data: { ...counts, unreadTaskAssignedToMeCount: unread(toMe(request), request.user) } };
  });
  get(paths.fetchUnreadInfo, request => ({
    data: {
      unreadTaskViewerCount: unread(watched(request), request.user),
      unreadApprovalTaskCount: unread(waiting(request), request.user),
    },
  }));

  get(paths.notificationCount, ({ world, user }) => ({ id: activitiesOf(world, user).filter(one => !one.isRead).length }));
  get(paths.getTaskNotifications, ({ world, user, values }) => {
    const { content } = pageOf(activitiesOf(world, user), Number(values.page ?? 0));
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

  get(paths.getPrimarySupervisor, ({ world, user }) => cardOrNull(supervisorOf(world, user)));
  post(paths.getSupervisorByEmpId, ({ world, user, body }) => {
    const { employeeIds = [], selectAllEmployee } = body as { employeeIds?: number[]; selectAllEmployee?: boolean };
    return (selectAllEmployee ? world.people : employeeIds.map(id => world.person(id))).map(person => {
      const supervisor = supervisorOf(world, person);
      return { employeeId: person.id, employeeIdentityData: supervisor && supervisor !== user ? [card(supervisor)] : [] };
    });
  });
  post(paths.getResourcePoolMyTeam, ({ world, user, body }) => inPool(world.teamOf(user), body).dataList);
  post(paths.getResourcePoolExternalTeam, ({ world, user, body }) => inPool(outsideTeamOf(world, user), body));
  get(paths.searchEmployee, ({ world, values }) => {
    const { searchKey, page = '0' } = values;
    return pageOf(named(world.people, searchKey).map(card), Number(page));
  });
}
