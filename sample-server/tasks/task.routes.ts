/*
 * Opens single tasks and passes changes on to the steps. A request that names its task by taskId
 * goes through take, which looks the task up for the signed-in user before a step sees it. show
 * wraps this for reading; change wraps it for writing and runs it inside settled, so that an
 * invalid request comes back as an answer with success false.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { escapeMarkup } from '../../src/app/core/display/escape';
import type { Done, Nothing, Path } from '../../src/app/core/server/path';
import { taskPaths as paths } from '../../src/app/features/tasks/task.paths';
import type { Reply } from '../../src/app/features/tasks/task.records';
import { files } from '../shared/files';
import { card, type SamplePerson } from '../shared/people';
import { allow } from '../shared/rights';
import { answering, numberIn, type Only } from '../shared/routes';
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

/** What is invalid is refused with a status of 200. */
function reply<T>(work: () => T): Reply<T> {
  try {
    return { success: true, data: work() };
  } catch (refusal) {
    // Refusals with another status and unexpected errors are thrown on unchanged.
    if (refusal instanceof Refusal && refusal.statusCode === 400) return { success: false, message: refusal.message };
    throw refusal;
  }
}

/** Says whether it was done, and no more. */
function settled(work: () => unknown): Done {
  // The result of the work is dropped, so create can return stored tasks without these reaching
  // the client.
  const { success, message } = reply(work);
  return { success, message };
}

type Step<Answer, Body> = (world: World, user: SamplePerson, task: StoredTask, body: Body, request: FastifyRequest) => Answer;

export function taskRoutes(server: FastifyInstance) {
  const { read, write, post } = answering(server);
  const take = <Answer, Body>(step: Step<Answer, Body>, request: FastifyRequest, body: Body) =>
    step(request.world, request.user, taskOf(request.world, request.user, request.values.taskId), body, request);
  const show = <Answer, Given extends Answer>(path: Path<Answer>, step: Step<Only<Answer, Given>, Nothing>) =>
    read<Answer, Given>(path, request => take(step, request, {}));
  // The task is looked up inside settled too, so a refusal with status 400 from the lookup also
  // becomes an answer.
  const change = <Body>(path: Path<Done, Body>, step: Step<void, Body>) =>
    post(path, (request, body) => settled(() => take(step, request, body)));

  show(paths.getTaskData, (world, user, task) => {
    markSeen(world, user, task);
    return { success: true, data: detailsOf(world, user, task) };
  });
  show(paths.hubsSubTaskData, (world, user, task) => subTasksOf(world, task).map(one => rowOf(world, user, one)));
  show(paths.subtaskCount, (world, _, task) => ({ data: ratingOf(subTasksOf(world, task)) }));
  show(paths.getAllConversations, (world, _, task) => conversationOf(world, task));
  // A viewer without addedBy is shown under the task's creator but is not editable for anybody.
  show(paths.getTaskViewers, (_, user, task) =>
    task.viewers.map(({ id, person, addedBy }) => ({
      id,
      taskViewer: card(person),
      creator: card(addedBy ?? task.creator),
      deleted: false,
      isEditable: !!addedBy,
      isEditableForCurrentUser: mayRemove(task, user, addedBy),
    })),
  );

  // This runs outside settled, so a refusal is not turned into an answer with success false.
  write(paths.updateReadTask, request => take(markRead, request, {}));
  change(paths.approveTask, approve);
  change(paths.deleteTask, remove);
  // The remarks arrive in the field id, as does the text of a message below.
  change(paths.taskComplete, (world, user, task, { id }) => complete(world, user, task, id));
  change(paths.rateTask, (world, user, task, { starRating }) => rate(world, user, task, starRating));
  change(paths.sendAttachedFiles, attach);
  change(paths.removeAttachment, (_, user, task, __, request) => detach(user, task, numberIn(request, 'docId')));
  post(paths.postNewConversation, (request, { id: text }) =>
    reply(() => {
      // A blank text is refused here, before it is escaped and sent back. The task stores the text
      // as it came; the escaped form is for the answer.
      take((world, user, task) => say(world, user, task, text), request, {});
      return { comments: escapeMarkup(text), commentedOn: request.world.now() };
    }),
  );

  post(paths.submitTaskDetails, ({ world, user }, task) => settled(() => create(world, user, task)));
  post(paths.saveEditTask, ({ world, user }, task) => settled(() => edit(world, user, task)));
  post(paths.uploadFile, ({ world }, sent) => reply(() => files(world).keepAll(sent).map(fileOf)));
  post(paths.addViewers, ({ world, user }, { taskId, taskViewerUpdateDataList: lines }) =>
    reply(() => {
      const task = taskOf(world, user, taskId);
      // Lines come in three kinds: an id with deleted removes that viewer, a line with neither
      // adds a person, and an id alone changes nothing.
      const leaving = task.viewers.filter(({ id }) => lines.some(line => line.id === id && line.deleted));
      allow(
        leaving.every(({ addedBy }) => mayRemove(task, user, addedBy)),
        'You cannot remove this viewer',
      );
      const coming = lines.filter(line => !line.id && !line.deleted).map(({ empId }) => world.person(Number(empId)));
      // Removal comes before adding: addViewer passes over who is a viewer already, so somebody
      // removed and added in one request would otherwise end up gone.
      task.viewers = task.viewers.filter(viewer => !leaving.includes(viewer));
      for (const person of coming) addViewer(world, task, person, user);
    }),
  );

  read(paths.downloadFile, request => {
    const { world, user } = request;
    // The file is searched for among the tasks this user may see, so the id of a file elsewhere
    // finds nothing.
    const visible = tasksWhere(world, task => maySee(world, user, task)).flatMap(task => task.files);
    const { file } = found(visible.find(one => one.file.id === numberIn(request, 'docId')));
    return { ...fileOf(file), document: files(world).base64(file) };
  });
}
