import type { FastifyInstance, FastifyRequest } from 'fastify';
import { commonPaths } from '../../src/app/core/clients/common.paths';
import type { InviteeAction, InviteeGroup, Invitees } from '../../src/app/core/records/coach-in';
import { coachinPaths as paths } from '../../src/app/features/coaching/coachin.paths';
import { logPaths } from '../../src/app/features/coaching/logs/logs.paths';
import { pageOf } from '../shared/lists';
import { card, named } from '../shared/people';
import { needs } from '../shared/rights';
import { answering } from '../shared/routes';
import { Refusal } from '../shared/world';
import { answer, peopleOf, record, summaryOf, talkOf, talksOf, talkThreads } from './coaching.state';
import { logCall, logMeeting } from './logs';
import { points } from './points';
import { callLogFields, coachInFields, meetingLogFields } from './templates';

const groups: Record<InviteeAction, InviteeGroup> = { ACCEPT: 'accepted', DECLINED: 'declined', TENTATIVE: 'tentative' };

export function coachingRoutes(server: FastifyInstance) {
  const { read, post, write } = answering(server);

  read(commonPaths.coachInTemplate, () => ({ fields: coachInFields }));
  read(commonPaths.callLogTemplate, () => ({ fieldData: callLogFields }));
  read(commonPaths.meetingLogTemplate, () => ({ fieldData: meetingLogFields }));
  write(logPaths.meeting, ({ world, user }, log) => {
    needs(user, 'MEETING_LOGS');
    logMeeting(world, user, log);
  });
  write(logPaths.call, ({ world, user }, log) => {
    needs(user, 'CALL_LOGS');
    logCall(world, user, log);
  });

  write(paths.submit, ({ world, user }, talk) => {
    needs(user, 'COACH_IN');
    record(world, user, talk);
  });
  read(paths.employees, ({ world, user, values }) => {
    const { searchKey } = values;
    const usual = world.people.filter(one => one.supervisorId === user.id || one.id === user.supervisorId);
    const people = searchKey.trim() ? world.people.filter(one => one !== user) : usual;
    return named(people, searchKey).map(one => ({ ...card(one), isSupervisor: one.id === user.supervisorId }));
  });

  read(paths.ofThread, request => summaryOf(talkThreads(request.world).inPath(request)));
  read(paths.details, request => {
    const { id, times, data, pictures } = talkIn(request);
    return { id, ...times, data, attachmentList: pictures };
  });
  read(paths.invitees, request => {
    const talk = talkIn(request);
    const invitees: Invitees = { accepted: [], declined: [], tentative: [], unresolved: [] };
    for (const person of talk.with) {
      const { group = 'unresolved', reason = null } = talk.answers.get(person) ?? {};
      invitees[group].push({ ...card(person), comments: reason });
    }
    return invitees;
  });
  write(paths.response, ({ world, user, values }, { id: reason }) => {
    const { coachInId, action } = values as { coachInId: string; action: InviteeAction };
    const talk = talkOf(world, user, Number(coachInId));
    if (!groups[action]) throw new Refusal(400, 'This is no answer');
    answer(world, user, talk, { group: groups[action], reason });
  });

  post(paths.history, ({ world, user }, { employeeIds, page, pageSize }) => {
    const others = employeeIds.filter(id => id !== user.id);
    const talks = talksOf(world, user).filter(
      thread => !others.length || peopleOf(talkThreads(world).behind(user, thread.id)).some(({ id }) => others.includes(id)),
    );
    return { data: { content: pageOf(talks, page, pageSize).content, totalElements: talks.length } };
  });
  read(paths.points, ({ world, user, values }) => {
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
