import type {
  CoachInDetails,
  CoachInHistoryPage,
  CoachInSummary,
  CoachInToPost,
  Invitees,
  PointsPage,
} from '@core/records/coach-in';
import type { Person } from '@core/records/people';
import { type Done, path } from '@core/server/path';

export const coachinPaths = {
  submit: path<Done, CoachInToPost>('/v1/mobileApp/coachIn/triggerCoachin', 'record'),
  employees: path<(Person & { isSupervisor?: boolean })[]>('/v1/mobileApp/coachIn/employeeList'),
  ofThread: path<CoachInSummary>('/v1/mobileApp/coachIn/loadCoachIn/:threadId'),
  history: path<CoachInHistoryPage | null, { employeeIds: number[]; page: number; pageSize: number }>(
    '/v1/mobileApp/coachIn/fetchCoachInByEmployeeIds',
  ),
  points: path<PointsPage>('/v1/hub/coachIn/loadCoachInPoints'),
  details: path<CoachInDetails>('/v1/mobileApp/coachIn/loadCoachInById/:coachInId'),
  invitees: path<Invitees>('/v1/mobileApp/coachIn/getInvitees/:coachInId'),
  /** The server reads the reason from a field called `id`. */
  response: path<unknown, { id: string | null }>('/v1/mobileApp/coachIn/saveInviteeResponse/:coachInId/:action/:kind'),
} as const;
