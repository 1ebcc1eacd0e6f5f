import type { FastifyInstance, FastifyRequest } from 'fastify';
import { coachinPaths as paths } from '../../src/app/core/clients/coachin.paths';
import { commonPaths } from '../../src/app/core/clients/common.paths';
import type {
  CoachInDetails,
  CoachInHistoryPage,
  CoachInSummary,
  CoachInToPost,
  InviteeAction,
  InviteeGroup,
  Invitees,
  PointsPage,
} from '../../src/app/core/records/coach-in';
import { logPaths } from '../../src/app/features/coaching/logs/logs.paths';
import { pageOf } from '../shared/lists';
import { card, named } from '../shared/people';
import { needs } from '../shared/rights';
import { at } from '../shared/routes';
import { Refusal } from '../shared/world';
import { answer, peopleOf, record, summaryOf, talkOf, talksOf, talkThreads } from './coaching.state';
import { logCall, logMeeting, type SentLog } from './logs';
import { points } from './points';
import { callLogFields, coachInFields, meetingLogFields } from './templates';

const groups: Record<InviteeAction, InviteeGroup> = { ACCEPT: 'accepted', DECLINED: 'declined', TENTATIVE: 'tentative' };

export function coachingRoutes(server: FastifyInstance) {
  server.get(at(commonPaths.coachInTemplate), () => ({ fields: coachInFields }));
  server.get(at(commonPaths.callLogTemplate), () => ({ fieldData: callLogFields }));
  server.get(at(commonPaths.meetingLogTemplate), () => ({ fieldData: meetingLogFields }));
  server.post(at(logPaths.meeting), ({ world, user, body }) => {
    needs(user, 'MEETING_LOGS');
    logMeeting(world, user, body as SentLog);
    return { success: true };
  });
  server.post(at(logPaths.call), ({ world, user, body }) => {
    needs(user, 'CALL_LOGS');
    logCall(world, user, body as SentLog);
    return { success: true };
  });

  server.post(at(paths.submit), ({ world, user, body }) => {
    needs(user, 'COACH_IN');
    record(world, user, body as CoachInToPost);
    return { success: true };
  });
  server.get(at(paths.employees), ({ world, user, values }) => {
    const { searchKey } = values;
    const usual = world.people.filter(one => one.supervisorId === user.id || one.id === user.supervisorId);
    const people = searchKey.trim() ? world.people.filter(one => one !== user) : usual;
    return named(people, searchKey).map(one => ({ ...card(one), isSupervisor: one.id === user.supervisorId }));
  });

  server.get(at(paths.ofThread), (request): CoachInSummary => summaryOf(talkThreads(request.world).inPath(request)));
  server.get(at(paths.details), (request): CoachInDetails => {
    const { id, times, data, pictures } = talkIn(request);
    return { id, ...times, data, attachmentList: pictures };
  });
  server.get(at(paths.invitees), (request): Invitees => {
    const talk = talkIn(request);
    const invitees: Invitees = { accepted: [], declined: [], tentative: [], unresolved: [] };
    for (const person of talk.with) {
      const { group = 'unresolved', reason = null } = talk.answers.get(person) ?? {};
      invitees[group].push({ ...card(person), comments: reason });
    }
    return invitees;
  });
  server.post(at(paths.response), ({ world, user, values, body }) => {
    const { coachInId, action } = values as { coachInId: string; action: InviteeAction };
    const talk = talkOf(world, user, Number(coachInId));
    if (!groups[action]) throw new Refusal(400, 'This is no answer');
    answer(world, user, talk, { group: groups[action], reason: (body as { id: string | null }).id });
    return { success: true };
  });

  server.post(at(paths.history), ({ world, user, body }): CoachInHistoryPage => {
    const { employeeIds, page, pageSize } = body as { employeeIds: number[]; page: number; pageSize: number };
    const others = employeeIds.filter(id => id !== user.id);
    const talks = talksOf(world, user).filter(
      thread => !others.length || peopleOf(talkThreads(world).behind(user, thread.id)).some(({ id }) => others.includes(id)),
    );
    return { data: pageOf(talks, page, pageSize) };
  });
  server.get(at(paths.points), ({ world, user, values }): PointsPage => {
    const { page, size } = values;
    const entries = points(world, user);
    const totals = {
      pointsEarned: entries.reduce((sum, entry) => sum + entry.points, 0),
      totalCoachIn: entries.filter(({ subEmployee }) => subEmployee).length,
      totalCount: entries.length,
    };
    const rewardsThreadDataPage = pageOf(entries, Number(page), Number(size)).content;
    return { data: { rewardsThreadDataPage, ...(Number(page) ? {} : totals) } };
  });
}

const talkIn = ({ world, user, values }: FastifyRequest) => talkOf(world, user, Number(values.coachInId));
