import { escapeValues } from '@core/display/escape';
import type { MissionItem } from '../info-modal/info.records';

export type FeedKind = 'announcement' | 'kudos' | 'risk' | 'stage' | 'task';

const types: Partial<Record<string, [kind: FeedKind, key: string]>> = {
  MISSION_ANNOUNCEMENT: ['announcement', 'madeAnnouncement'],
  MISSION_KUDOS: ['kudos', ''],
  MISSION_REPORTED_RISK: ['risk', 'reportedRisk'],
  MISSION_STAGE_CREATED: ['stage', 'missionStageCreated'],
  MISSION_STAGE_DELETED: ['stage', 'missionStageDeleted'],
  MISSION_STAGE_UPDATED: ['stage', 'missionStageUpdated'],
  MISSION_TASK_CREATED: ['task', 'missionTaskCreated'],
  MISSION_TASK_DELETED: ['task', 'missionTaskDeleted'],
  MISSION_TASK_UPDATED: ['task', 'missionTaskUpdated'],
};

/** Nothing for a type that this app does not know. */
export const kindOf = ({ type }: MissionItem) => types[type]?.[0];

/** The first line of a card. Its text holds markup, which the names in it must not. */
export function getHeader({ type, employee, reference }: MissionItem) {
  const { stageName, title: taskName, assignee } = reference ?? {};
  return { key: types[type]?.[1], values: escapeValues({ employee: employee?.displayName, stageName, taskName, assignee }) };
}
