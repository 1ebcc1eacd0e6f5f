/*
 * Finds the mission, stage or task that a request names and refuses those who may not use it. The
 * guards build on each other: seeing a mission comes first, then belonging to it or running it,
 * then that it is still running. Each gives back what it checked, so calls can be nested.
 */
import type { FastifyRequest } from 'fastify';
import { allow } from '../shared/rights';
import { numberIn } from '../shared/routes';
import { found, Refusal } from '../shared/world';
import { isInside, isRunning, type Mission, missions, runs, tasksOf } from './missions.state';

/** The mission that the path names, for whoever may look at it from outside. */
export function visibleMission(request: FastifyRequest): Mission {
  const { world, user } = request;
  const named = missions(world).find(({ id }) => id === numberIn(request, 'missionId'));
  // A deleted mission still opens for its own people; to others it looks as if it did not exist.
  const mission = found(
    named && (!named.deleted || isInside(user, named)) ? named : undefined,
    'This mission is no longer there',
  );
  allow(mission.missionType === 'PUBLIC' || isInside(user, mission), 'This mission is private');
  return mission;
}

/** For its own people. Without a mission given, it is the one that the path names; so in all that follow. */
export function ownMission(request: FastifyRequest, mission = visibleMission(request)): Mission {
  // The default for `mission` is worked out only when none is passed. A caller that hands one over
  // skips `visibleMission`, and with it the id in the path.
  allow(isInside(request.user, mission), 'This is only for the members of the mission');
  return mission;
}

export function stillRunning(mission: Mission): Mission {
  if (!isRunning(mission)) throw new Refusal(409, 'This mission is over');
  return mission;
}

export const missionToPostIn = (request: FastifyRequest, mission?: Mission) => stillRunning(ownMission(request, mission));

export function missionToRun(request: FastifyRequest, mission = visibleMission(request)): Mission {
  allow(runs(request.user, mission), 'Only the owners of the mission can do this');
  return mission;
}

/**
 * The right is checked before the state, so somebody who does not run the mission never gets the
 * 409.
 */
export const missionToChange = (request: FastifyRequest, mission?: Mission) => stillRunning(missionToRun(request, mission));

export function stageIn(request: FastifyRequest) {
  const stages = missions(request.world).flatMap(({ stages }) => stages);
  const stage = found(
    stages.find(({ id }) => id === numberIn(request, 'stageId')),
    'This stage is no longer there',
  );
  // The stage was sought among all missions, so membership is checked on the one it belongs to.
  ownMission(request, stage.mission);
  return stage;
}

export function taskIn(request: FastifyRequest) {
  const tasks = missions(request.world).flatMap(tasksOf);
  const task = found(
    tasks.find(({ id }) => id === numberIn(request, 'missionTaskId')),
    'This task is no longer there',
  );
  ownMission(request, task.stage.mission);
  return task;
}
