/*
 * Gives each sign-in a full list of tasks and remembers their ids. The list is built around the
 * person, from their team, their lead and the program of this year, and its order alone decides
 * how old a task is and whether it is unread. Tasks go to the hub by `ask` and not into `told`, so
 * the seed for comments never meets them. Two answers are registered at the end for questions
 * about these tasks, and they use the ids to leave other requests alone.
 */
import dayjs from 'dayjs';
import { todoTypes as types } from '../../src/app/core/records/type-codes';
import { checkInPaths } from '../../src/app/features/check-ins/check-in.paths';
import { performancePaths } from '../../src/app/features/reviews/performance.paths';
import { hub, type NewTask } from '../../sample-server/hub/hub.state';
import { card, type SamplePerson } from '../../sample-server/shared/people';
import { growthProgram, period, thisYear } from '../../sample-server/shared/programs';
import { hour } from '../../sample-server/shared/time';
import type { World } from '../../sample-server/shared/world';
import type { Specimens } from './specimens';

/** One of everything that the hub can ask, newest first. Whoever leads nobody is asked about colleagues. */
function everyTask(world: World, me: SamplePerson): NewTask[] {
  // Two people whose `supervisorId` is undefined compare as equal, so those at the top count as
  // colleagues of each other.
  const colleagues = world.people.filter(one => one.supervisorId === me.supervisorId && one.id !== me.id);
  const team = (world.teamOf(me).length ? world.teamOf(me) : colleagues).map(card);
  // Whoever has no supervisor is their own boss here, so the tasks below still have a card to
  // show.
  const boss = card(world.person(me.supervisorId ?? me.id));
  // `period` is spread last, so its fields win where both have the same name.
  const program = { ...growthProgram(thisYear(world)), ...period(world, 'halfYear') };
  const week = period(world, 'week');
  const byHR = { isHRCreated: true };
  // Tasks below name these three one by one, so the team needs at least three people. With fewer,
  // some of the names would be undefined.
  const [first, second, third] = team;
  // The place in the list is the age, so a task put in between makes all that follow 7 hours
  // older. Totals are written out and not counted: a slice of five needs a team of five to agree
  // with its `totalUserCount`. A total may also exceed the people listed, as with 3 for the two
  // mission applicants.
  return [
    { type: types.SUBMIT_SCORECARD_REVIEW, ...byHR, ...program },
    { type: types.TASK_ASSIGNED, employee: boss, taskId: 501, taskName: 'Prepare the customer day' },
    { type: types.CHECKINS_REQUEST, employee: boss, programName: 'How are we doing?', frequency: 'weekly', ...week },
    { type: types.SUVEY_FEEDBACK, ...byHR, hrName: 'Helena Brandt', programName: 'How do we work together?', readState: true },
    { type: types.JOIN_A_MISSION, userInfoList: [second], missionId: 301, missionName: 'Paperless office' },
    { type: types.COACH_IN_TODO, employee: first, coachInType: 'COACH_IN_REQUEST', coachInId: 401 },
    { type: types.PROVIDE_FEEDBACK, ...byHR, ...program, employee: first, userInfoList: team.slice(0, 2), totalUserCount: 2 },
    {
      type: types.POLL_FEEDBACK,
      employee: boss,
      hrName: 'Omar Khalil',
      programName: 'Summer party: boat or barn?',
      readState: true,
    },
    {
      type: types.APPROVE_SCORECARD_REVIEW,
      ...program,
      programCount: 1,
      userInfoList: team.slice(0, 4),
      totalUserCount: 4,
    },
    { type: types.UPDATE_PERFORMANCE, ...program, employee: boss, currentMonth: dayjs(world.now()).format('MMMM YYYY') },
    { type: types.CHECKINS_REVIEW, programName: 'How are we doing?', frequency: 'weekly', ...week, userInfoList: team },
    { type: types.UPDATE_SCORECARD, ...byHR, ...program, scorecardId: 601 },
    { type: types.INVITE_FEEDBACK_SELF, ...byHR, ...program, programId: 701, scorecardId: 601 },
    {
      type: types.ACCEPT_MISSION_APPLICATIONS,
      userInfoList: [third, first],
      totalUserCount: 3,
      missionId: 302,
      programName: 'Faster first answers',
    },
    { type: types.CAREER_SKILLS_TODO, subEmployee: third },
    { type: types.SCORECARD_ACKNOWLEDGEMENT, ...program, employee: boss },
    { type: types.APPRAISAL_SATISFACTION, ...program, employee: card(me) },
    { type: types.VERIFY_SCORECARD, ...program, programCount: 1, userInfoList: team.slice(0, 3), totalUserCount: 3 },
    { type: types.APPROVE_SCORECARD, ...program, programCount: 1, userInfoList: team.slice(1, 3), totalUserCount: 2 },
    {
      type: types.KPI_REVIEW_FEEDBACK,
      ...program,
      subEmployee: boss,
      userInfoList: [second, second, third],
      totalUserCount: 3,
    },
    { type: types.VERIFY_SCORECARD_REVIEW, ...program, programCount: 3, userInfoList: team.slice(0, 5), totalUserCount: 5 },
    { type: types.PROVIDE_FEEDBACK_MANDATORY, ...byHR, ...program, userInfoList: [boss], totalUserCount: 1 },
    { type: types.CHECKINS_REVIEW_BY_EMP, employee: boss, programName: 'How are we doing?', ...week },
    { type: types.INVITE_FEEDBACK, ...byHR, ...program, employee: first, userInfoList: team.slice(0, 3), totalUserCount: 3 },
    { type: types.INVITE_FEEDBACK_PARTIAL, ...byHR, ...program, programId: 701, scorecardId: 601 },
    { type: types.PUSH_KPI_WIDGET, ...program, employee: boss },
    { type: types.SP_INVITE, employee: boss, description: me.designation },
    { type: types.HR_VERIFY_SCORECARD_REVIEW, ...program, employee: second },
    { type: types.THIRD_LEVEL_APPROVAL_SCORECARD_REVIEW, ...program, employee: boss },
    { type: types.REJECT_SCORECARD_REVIEW, ...program, subEmployee: boss },
    {
      type: types.REJECT_APPROVE_SCORECARD_REVIEW,
      ...program,
      isFinal: true,
      programCount: 2,
      userInfoList: [first],
      totalUserCount: 1,
    },
    { type: types.CHECKINS_REVERTED, employee: boss, programName: 'How are we doing?', frequency: 'weekly', ...week },
    { type: types.CHECK_IN_REJECTED_EVENT, employee: boss, programName: 'How are we doing?', frequency: 'weekly', ...week },
    {
      type: types.CHECK_IN_REJECTED_BY_USER_EVENT,
      employee: first,
      programName: 'How are we doing?',
      frequency: 'weekly',
      ...week,
    },
    { type: types.UPDATE_REJECTED_SCORECARD, ...program, employee: boss, scorecardId: 601 },
    { type: types.HR_REVERT_UPDATE_SCORECARD, ...byHR, ...program, scorecardId: 601 },
    { type: types.HR_REVERT_VERIFY_SCORECARD, ...byHR, ...program, userInfoList: [second], totalUserCount: 1 },
    { type: types.HR_REVERT_APPROVE_SCORECARD, ...byHR, ...program, userInfoList: [third], totalUserCount: 1 },
    {
      type: types.VERIFIER_REJECTED_TO_APPROVER,
      ...program,
      subEmployee: boss,
      userInfoList: [first, third],
      totalUserCount: 2,
    },
    { type: types.CAREER_SKILLS_REFER_BACK, subEmployee: boss },
    { type: types.CAREER_MI_REFRESH_TODO, subEmployee: card(me) },
  ];
}

export function todoSpecimens(specimens: Specimens) {
  const { world } = specimens;
  // Holds the ids of all sign-ins together. The answers below look into it when a request comes
  // in.
  const ids = new Set<number>();
  for (const person of Object.values(world.signIns))
    for (const [index, task] of everyTask(world, person).entries()) {
      // The first task is 1 hour old, the second 1 + 7 = 8 hours and the seventh 1 + 42 = 43,
      // which keeps the list newest first.
      const createdOn = world.now() - (1 + index * 7) * hour;
      // Places 0 to 5 are unread. `unread` and `createdOn` come after the spread, so a task cannot
      // set them itself.
      ids.add(hub(world).ask([person], { ...task, unread: index < 6, createdOn }));
    }

  // For an id outside the set this is false, and the request goes on to its route.
  specimens.answer(checkInPaths.summary, id => ids.has(id) && { teamSelfRating: 4.2 });
  // Replies with two reviews that both show the person who asks. For the id 90 they carry the
  // thread ids 91 and 90, and only the second takes its name from the task. The set is checked
  // before the task is looked up.
  specimens.answer(performancePaths.subordinates, (id, { user }) => {
    if (!ids.has(id)) return undefined;
    const review = { ...card(user), valueUpdated: true };
    return [
      { ...review, scorecardName: 'Onboarding', threadId: id + 1 },
      { ...review, scorecardName: hub(world).task(user, id).programName, threadId: id },
    ];
  });
}
