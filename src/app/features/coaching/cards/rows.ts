/*
 * Describes the coaching cards of the hub: talks held, answers to coach-ins and invitations that
 * wait for one. Talks and answers load a summary by the id of their thread, and their heads join
 * thread and summary, so they must also work before it is there. Posts and shares keep their
 * people in different places, which postOf evens out for the head of a talk.
 */
import type { CoachInSummary } from '@core/records/coach-in';
import type { HubThread } from '@core/records/hub';
import type { Person } from '@core/records/people';
import { knowTypes as types, todoTypes } from '@core/records/type-codes';
import type { CardTables, CardTools, KnowRow, TodoRow } from '@ui/cards/card-rows';
import { sourceAuthor } from '@ui/cards/shared.rules';
import { coachinPaths } from '../coachin.paths';
import { logRows } from './logs.rows';

interface Post {
  coach?: Person;
  coached?: string;
  /** Everybody on the post, the coach included. */
  people: number;
  /** The viewer only got a copy. */
  isCopy?: boolean;
}

/** Who coached whom: the thread says so itself, and inside a share its reference does. */
function postOf(thread: HubThread): Post {
  if (thread.type === types.COACHIN_NOTIFICATION)
    return {
      coach: thread.employee,
      coached: thread.subEmployee?.displayName,
      people: Number(thread.participantsCount ?? 0),
      isCopy: thread.ccemployee,
    };
  // With never as the type of the values, each can be put into any field without a cast. A missing
  // reference reads as an empty one, which gives 0 people.
  const { createdWith, participantsCount, createdByCCEmployee } = (thread.reference ?? {}) as Record<string, never>;
  return {
    coach: sourceAuthor(thread),
    coached: createdWith,
    people: Number(participantsCount ?? 0),
    isCopy: createdByCCEmployee,
  };
}

const load = ({ id }: HubThread, { read }: CardTools) => read(coachinPaths.ofThread, { threadId: id });

const talk: KnowRow<CoachInSummary> = {
  codes: [types.COACHIN_NOTIFICATION],
  shared: [types.COACHIN_NOTIFICATION_SHARE],
  encodedWords: [types.COACHIN_NOTIFICATION_SHARE],
  load,
  head: (thread, { text }, _, coachIn) => {
    const { coach, coached, people, isCopy } = postOf(thread);
    // Both are undefined until the summary is loaded, so a share has no date before that.
    const { location, createdOn } = coachIn?.data ?? {};
    // Takes off coach and coached: 5 people leave 3. A missing count would give -2 and is held at
    // 0.
    const others = Math.max(0, people - 2);
    // Two choices make four keys, and each needs a text. A copy of a talk with 3 people takes
    // hasCCCoachedInPostWithCount.
    const key = `${isCopy ? 'hasCCCoachedInPost' : 'hasCoachedInPost'}${others ? 'WithCount' : ''}`;
    return {
      message: text(key, { supervisor: coach?.displayName, name: coached, count: others, location }),
      person: coach,
      date: thread.type === types.COACHIN_NOTIFICATION ? thread.createdOn : createdOn,
      others,
      location,
      isShareHead: true,
    };
  },
  body: () => import('./coach-in-notes').then(m => m.CoachInNotes),
  share: { date: 'share' },
  ids: ({ id }) => ({
    title: `coachinHubTitle_${id}`,
    sharer: `coachinHubShareTitle_${id}`,
    commented: `coachinCommentTitle_${id}`,
  }),
};

/** Types of a coach-in in which the other person is the one who answers. */
const asCoach = ['COACH_IN_REQUEST', 'CONDUCTED_AS_COACH'];
/**
 * In these the thread's employee is named, in the ones above its subEmployee.
 */
const asAttendee = ['COACH_IN_INVITATION', 'CONDUCTED_AS_ATTENDEE'];

const answers: KnowRow<CoachInSummary> = {
  codes: [types.COACH_IN_RESPONSE],
  load,
  head: (thread, { text }, _, coachIn) => {
    const { coachInType = '', employee, subEmployee, createdOn } = thread;
    const [invitee, ...others] = coachIn?.coachInEmployeesIdentity ?? [];
    const empName = (asCoach.includes(coachInType) ? subEmployee : employee)?.displayName;
    // An empty form is a valid one, so unknown types are marked by undefined, and the check below
    // must compare with that.
    const form = asCoach.includes(coachInType) ? 'AsCoach' : asAttendee.includes(coachInType) ? '' : undefined;
    // For an unknown type this key makes no sense, but it is not used then.
    const key = `coachinNotificationResponse${form}${others.length ? 'WithCount' : 'WithoutCount'}`;
    const message =
      invitee && form !== undefined
        ? text(key, { empName, inviteeName: invitee.displayName, count: others.length })
        : text('coachInInvitation', { empName: employee?.displayName });
    // Without a summary the invitee is unknown too, and the general wording would show until it
    // arrives; the message stays empty instead.
    return { message: coachIn ? message : '', person: employee, date: createdOn };
  },
  // A missing count becomes NaN, which like 0 gives no badge.
  tile: (_, { text }, coachIn) => ({
    picture: 'assets/imgs/btn-imgs/CoachIn.svg',
    text: text('viewCoachin'),
    badge: Number(coachIn?.responseCount) ? text('answersCounted', { count: coachIn!.responseCount }) : undefined,
  }),
  open: task => ({ page: 'ViewCoachin', params: { task, coachInType: task.coachInType, type: task.type } }),
  small: true,
};

const invitation: TodoRow = {
  codes: [todoTypes.COACH_IN_TODO],
  message: (task, { text }) =>
    text(task.coachInType === 'COACH_IN_REQUEST' ? 'coachInRequestTitle' : 'coachInInvitation', {
      empName: task.employee?.displayName,
    }),
  action: (_, { text }) => text('coachinActionTitle'),
  person: task => task.employee,
  icon: 'assets/imgs/btn-imgs/CoachIn.svg',
  // Unlike the answers, an invitation hands over the task alone, and the page reads the type from
  // it.
  open: task => ({ page: 'ViewCoachin', params: { task } }),
  offline: true,
};

export const coachingCards: CardTables = { know: [talk, answers, ...logRows], todo: [invitation] };
