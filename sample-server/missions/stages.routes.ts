/*
 * Connects the paths of stages, tasks and task files with the functions that do the work. A
 * handler finds its record from the request, passes it on together with the user, and for reading
 * turns the result into the shape for the client. Changes to a stage are checked here through its
 * mission, while updating, rating and deleting a task are checked inside the functions called.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { missionPaths as paths } from '../../src/app/features/missions/mission.paths';
import { takeOut } from '../shared/lists';
import { allow } from '../shared/rights';
import { answering, askedPage, numberIn } from '../shared/routes';
import { found } from '../shared/world';
import { missionToChange, ownMission, stageIn, taskIn } from './access';
import { documentOf, stageFor, taskFor } from './views';
import {
  createStages,
  createTask,
  deleteStage,
  deleteTask,
  keepFiles,
  rateTask,
  rightsTo,
  updateStage,
  updateTask,
} from './work';

export function stageRoutes(server: FastifyInstance) {
  const { read, write } = answering(server);

  read(paths.stages, request => askedPage(request, ownMission(request).stages.map(stageFor)));
  read(paths.stage, request => stageFor(stageIn(request)));
  write(paths.createStages, (request, stages) => createStages(request.world, missionToChange(request), request.user, stages));
  write(paths.updateStage, (request, change) => updateStage(request.world, stageToChange(request), request.user, change));
  write(paths.deleteStage, request => deleteStage(request.world, stageToChange(request), request.user));

  read(paths.tasks, (request, { statuses }) => {
    // "INPROGRESS,COMPLETED" keeps both kinds; without statuses all tasks stay. The filter runs
    // before the paging, so a page is cut from matching tasks only.
    const tasks = stageIn(request).tasks.filter(({ status }) => !statuses || statuses.split(',').includes(status));
    return askedPage(
      request,
      tasks.map(task => taskFor(request.user, task)),
    );
  });
  read(paths.task, request => taskFor(request.user, taskIn(request)));
  write(paths.createTask, (request, task) => createTask(request.world, stageIn(request), request.user, task));
  write(paths.updateTask, (request, change) => updateTask(request.world, taskIn(request), request.user, change));
  write(paths.rateTask, (request, { starRating }) => rateTask(taskIn(request), request.user, starRating));
  write(paths.deleteTask, request => deleteTask(request.world, taskIn(request), request.user));

  read(paths.taskFile, request => documentOf(request.world, fileIn(request)));
  write(paths.taskFiles, (request, sent) => {
    const files = filesToChange(request);
    // This is the task's own array, so the push changes the task. Its length goes along because
    // the limit counts the files already there.
    files.push(...keepFiles(request.world, sent, files.length));
  });
  // The right to change the task is checked first, as arguments are worked out from left to right;
  // the file is looked up after that.
  write(paths.deleteTaskFile, request => takeOut(filesToChange(request), fileIn(request)));
}

/**
 * The result of missionToChange is dropped: the call stands here for its check, on the mission
 * that the stage belongs to.
 */
function stageToChange(request: FastifyRequest) {
  const stage = stageIn(request);
  missionToChange(request, stage.mission);
  return stage;
}

/**
 * Hands out the live list, not a copy. A completed task gives nobody canEdit, so its files can no
 * longer change.
 */
function filesToChange(request: FastifyRequest) {
  const task = taskIn(request);
  allow(rightsTo(request.user, task).canEdit, 'You cannot change this task');
  return task.files;
}

/**
 * Searches the files of this one task, so the id of a file from another task is not found.
 */
const fileIn = (request: FastifyRequest) => found(taskIn(request).files.find(({ id }) => id === numberIn(request, 'id')));
