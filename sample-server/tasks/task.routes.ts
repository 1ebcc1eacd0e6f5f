import type { FastifyInstance, FastifyRequest } from 'fastify';
import { escapeMarkup } from '../../src/app/core/display/escape';
import { taskPaths as paths } from '../../src/app/features/tasks/task.paths';
import type {
  TaskAttachment,
  TaskEditPayload,
  TaskPayload,
  TaskViewerEntry,
  TaskViewerUpdate,
} from '../../src/app/features/tasks/task.records';
import { files } from '../shared/files';
import { card } from '../shared/people';
import { allow } from '../shared/rights';
import { at, numberIn } from '../shared/routes';
import { found, Refusal, type World } from '../shared/world';
import {
  addViewer,
  approve,
  attach,
  complete,
  create,
  detach,
  edit,
  markRead,
  markSeen,
  mayRemove,
  rate,
  remove,
  say,
} from './steps';
import { maySee, type StoredTask, subTasksOf, taskOf, tasksWhere } from './tasks.state';
import { conversationOf, detailsOf, fileOf, ratingOf, rowOf } from './views';

const textOf = ({ body }: FastifyRequest) => (body as { id?: string }).id;

/** What is invalid is refused with a status of 200. */
function reply(work: () => unknown) {
  try {
    return { success: true, data: work() };
  } catch (refusal) {
    if (refusal instanceof Refusal && refusal.statusCode === 400) return { success: false, message: refusal.message };
    throw refusal;
  }
}

type Step = (world: World, user: FastifyRequest['user'], task: StoredTask, request: FastifyRequest) => unknown;

export function taskRoutes(server: FastifyInstance) {
  const take = (step: Step, request: FastifyRequest) =>
    step(request.world, request.user, taskOf(request.world, request.user, request.values.taskId), request);
  const read = (path: string, step: Step) => server.get(at(path), request => take(step, request));
  const post = (path: string, work: (request: FastifyRequest) => unknown) =>
    server.post(at(path), request => reply(() => work(request)));
  const change = (path: string, step: Step) => post(path, request => take(step, request));

  read(paths.getTaskData, (world, user, task) => {
    markSeen(world, user, task);
    return { success: true, data: detailsOf(world, user, task) };
  });
  read(paths.hubsSubTaskData, (world, user, task) => subTasksOf(world, task).map(one => rowOf(world, user, one)));
  read(paths.subtaskCount, (world, _, task) => ({ data: ratingOf(subTasksOf(world, task)) }));
  read(paths.getAllConversations, (world, _, task) => conversationOf(world, task));
  read(paths.getTaskViewers, (_, user, task) =>
    task.viewers.map(({ id, person, addedBy }): TaskViewerEntry => ({
      id,
      taskViewer: card(person),
      creator: card(addedBy ?? task.creator),
      deleted: false,
      isEditable: !!addedBy,
      isEditableForCurrentUser: mayRemove(task, user, addedBy),
    })),
  );

  change(paths.updateReadTask, markRead);
  change(paths.approveTask, approve);
  change(paths.deleteTask, remove);
  change(paths.taskComplete, (world, user, task, request) => complete(world, user, task, textOf(request)));
  change(paths.rateTask, (world, user, task, { body }) => rate(world, user, task, (body as { starRating: number }).starRating));
  change(paths.sendAttachedFiles, (world, user, task, { body }) => attach(world, user, task, body as TaskAttachment[]));
  change(paths.removeAttachment, (_, user, task, request) => detach(user, task, numberIn(request, 'docId')));
  change(paths.postNewConversation, (world, user, task, request) => {
    say(world, user, task, textOf(request));
    return { comments: escapeMarkup(textOf(request)!), commentedOn: world.now() };
  });

  post(paths.submitTaskDetails, ({ world, user, body }) => create(world, user, body as TaskPayload).map(({ id }) => id));
  post(paths.saveEditTask, ({ world, user, body }) => edit(world, user, body as TaskEditPayload));
  post(paths.uploadFile, ({ world, body }) =>
    files(world)
      .keepAll(body as TaskAttachment[])
      .map(fileOf),
  );
  post(paths.addViewers, ({ world, user, body }) => {
    const { taskId, taskViewerUpdateDataList: lines } = body as {
      taskId: number;
      taskViewerUpdateDataList: TaskViewerUpdate[];
    };
    const task = taskOf(world, user, taskId);
    const leaving = task.viewers.filter(({ id }) => lines.some(line => line.id === id && line.deleted));
    allow(
      leaving.every(({ addedBy }) => mayRemove(task, user, addedBy)),
      'You cannot remove this viewer',
    );
    const coming = lines.filter(line => !line.id && !line.deleted).map(({ empId }) => world.person(Number(empId)));
    task.viewers = task.viewers.filter(viewer => !leaving.includes(viewer));
    for (const person of coming) addViewer(world, task, person, user);
  });

  server.get(at(paths.downloadFile), request => {
    const { world, user } = request;
    const visible = tasksWhere(world, task => maySee(world, user, task)).flatMap(task => task.files);
    const { file } = found(visible.find(one => one.file.id === numberIn(request, 'docId')));
    return { ...fileOf(file), document: files(world).base64(file) };
  });
}
