/*
 * Builds the cards that tell an employee how goals and reviews move on: published, approved,
 * verified or commented on. For all but published goals, peopleOf first sorts out who acted and
 * who owns the goals or review, and the head puts both into words. The step is read from the
 * thread type, and texts, ids and the parameter `from` follow it, so they agree with each other.
 * Rows for reviews and KPI feedback share reviewNews and add their own codes and page.
 */
import type { HubThread } from '@core/records/hub';
import { knowTypes as types } from '@core/records/type-codes';
import { isSame } from '@core/values/likeness';
import type { CardIds, CardTools, KnowRow } from '@ui/cards/card-rows';
import { authorOf, dateOf, isShare, programLine, referenceOf } from '@ui/cards/thread.rules';

/**
 * Who took a step with somebody's goals or review, and whose they are. That somebody gets the notice: it may name either
 * of the two first. A share comes from them, and tells of the other in its reference.
 */
function peopleOf(thread: HubThread, tools: CardTools) {
  const { employee, subEmployee } = thread;
  // If the reader has id 7 and employee is 7, the reader is the owner and subEmployee took the
  // step. With Ana as employee, Ben as subEmployee and neither of them the reader, Ana took the
  // step and Ben is the owner.
  const isOwnerFirst = isShare(thread) || isSame(employee?.id, tools.user.employeeId);
  const [by, owner] = isOwnerFirst ? [subEmployee, employee] : [employee, subEmployee];
  // In a share the author comes from authorOf, and `by` is not used. Otherwise sender also gets
  // the HR flag, so that HR can stand in for the person.
  const person = isShare(thread) ? authorOf(thread, tools) : tools.sender(thread.isHRCreated, by);
  return { person, owner: owner?.displayName };
}

/** Whom a notice names besides its author, where it says so. */
const named = (thread: HubThread) => referenceOf<{ employeeName: string }>(thread).employeeName;

/**
 * Whatever does not start with APPROVE counts as VERIFY, so a new code in these rows would be told
 * as a verification. Shares need no case of their own, because their codes start the same way.
 */
const step = ({ type }: HubThread) => (type.startsWith('APPROVE') ? 'APPROVE' : 'VERIFY');

const sharedIds = ({ id }: HubThread): CardIds => ({
  sharer: `scorecardPublishShareImgSrc_${id}`,
  words: 'scorecardPublishThreadData',
});

/** News of a review, by the texts for its head and for what there is to see. */
const reviewNews = (title: (thread: HubThread) => string, action: string): Omit<KnowRow, 'codes'> => ({
  // The name in the reference goes before the owner from the thread, which only fills in where the
  // reference has none.
  head: (thread, tools) => {
    const { person, owner } = peopleOf(thread, tools);
    const names = { supervisorName: person.displayName, employeeName: named(thread) ?? owner };
    return { message: tools.variantText(title(thread), names), person, date: dateOf(thread) };
  },
  tile: ({ id }, { text }) => ({
    picture: 'assets/imgs/btn-imgs/Reviews_scorecard.svg',
    text: text(action),
    id: `scorecardReviewInfoClick_${id}`,
    pictureId: `scorecardReviewInfoImg_${id}`,
    textId: `scorecardReviewInfo_${id}`,
    arrowId: `scorecardReviewInfoArrow_${id}`,
  }),
  report: 'Tap_Widget_ScorecardReviewInfo',
  readOnArrival: true,
  share: { date: 'share' },
  // Shares and originals get the same ids here, unlike in the row for approved and verified goals.
  ids: thread => ({ title: `SubmitscorecardReview_${thread.id}`, ...sharedIds(thread) }),
});

/** Goals and reviews on their way to the employee. */
export const scorecardRows: KnowRow[] = [
  {
    codes: [types.SCORECARD_PUBLISHED],
    shared: [types.SCORECARD_PUBLISHED_SHARE],
    report: 'Tap_Widget_ScorecardPublish',
    // Only the publisher is named, so authorOf is enough and the order of the two people does not
    // matter. The line with the scorecard's name is added after the translated heading, not passed
    // into it.
    head: (thread, tools) => {
      const person = authorOf(thread, tools);
      const supervisor = person.displayName;
      const { scorecardName } = referenceOf<{ scorecardName: string }>(thread);
      return {
        message: tools.variantText('publishedScorecardReviewCardHeading', { supervisor }) + programLine(scorecardName),
        person,
        date: dateOf(thread),
      };
    },
    tile: ({ id }, { variantText }) => ({
      picture: 'assets/imgs/btn-imgs/CreateScorecard.svg',
      text: variantText('PublishScorecardText'),
      textId: `updatePerformanceTxt_${id}`,
    }),
    open: ({ id }) => ({ page: 'ScorecardPublishDetails', params: { threadId: id, from: 'PUBLISH' } }),
    online: true,
    share: { date: 'share' },
    ids: thread => ({
      title: `scorecardPublishTitle_${thread.id}`,
      commented: `scorecardPublishCommentedTitle_${thread.id}`,
      ...sharedIds(thread),
    }),
  },
  {
    codes: [types.APPROVE_SCORECARD_EMPINFO, types.VERIFY_SCORECARD_EMPINFO],
    shared: [types.APPROVE_SCORECARD_EMPINFO_SHARE, types.VERIFY_SCORECARD_EMPINFO_SHARE],
    report: 'Tap_Widget_ScorecardInfo',
    head: (thread, tools) => {
      const { person, owner } = peopleOf(thread, tools);
      const [supervisorName, other] = [person.displayName, named(thread)];
      const isApproval = step(thread) === 'APPROVE';
      // A name in the reference means different things. In a verification it is the
      // immSupervisorName, and the employee is not mentioned: Dan and Cem give
      // 'verify_scorecard_empinfo' with both. In an approval it is the employee, and without it
      // the owner is used: a share by Cem of Ana's goals says employeeName=Ana and
      // supervisorName=Cem.
      const message =
        other && !isApproval
          ? tools.text('verify_scorecard_empinfo', { immSupervisorName: other, supervisorName })
          : tools.text(isApproval ? 'approve_scorecard_info' : 'verifyScorecardInfo', {
              employeeName: other ?? owner,
              supervisorName,
            });
      return { message, person, date: dateOf(thread) };
    },
    tile: (thread, { text }) => {
      // An approval in thread 5 gives 'approveScorecardInfo' and so 'approveScorecardInfoImg_5'
      // for the picture. A share gets no id for the tile itself, only those for its parts.
      const name = `${step(thread).toLowerCase()}ScorecardInfo`;
      return {
        picture: 'assets/imgs/scorecard.svg',
        text: text('PublishScorecardText'),
        id: isShare(thread) ? undefined : `${name}_${thread.id}`,
        pictureId: `${name}Img_${thread.id}`,
        textId: `${name}Msg_${thread.id}`,
        arrowId: `${name}Arrow_${thread.id}`,
      };
    },
    // The same page serves published goals, which pass 'PUBLISH'; here `from` is 'APPROVE' or
    // 'VERIFY'.
    open: thread => ({ page: 'ScorecardPublishDetails', params: { threadId: thread.id, from: step(thread) } }),
    online: true,
    readOnArrival: true,
    share: { date: 'share' },
    // An original is identified by its scorecard and not by its thread: an approval of scorecard 3
    // gets 'approveScorecardInfoTitleToDo_3'. A share uses the thread id and also needs the ids
    // for the sharer and the words.
    ids: thread => {
      const { scorecardId } = referenceOf<{ scorecardId: number }>(thread);
      return isShare(thread)
        ? { title: `SubmitscorecardReview_${thread.id}`, ...sharedIds(thread) }
        : { title: `${step(thread).toLowerCase()}ScorecardInfoTitleToDo_${scorecardId}` };
    },
  },
  {
    codes: [types.APPROVE_REVIEW_EMPINFO, types.VERIFY_REVIEW_EMPINFO],
    shared: [types.APPROVE_REVIEW_EMPINFO_SHARE, types.VERIFY_REVIEW_EMPINFO_SHARE],
    ...reviewNews(thread => (step(thread) === 'APPROVE' ? 'approveReviewInfo' : 'verifyReviewInfo'), 'readReview'),
    // The page parameter is 'hub' wherever the card is shown, whereas a published review passes on
    // the page it is on.
    open: thread => ({
      page: 'PublishedScorecardReviewDetails',
      params: { page: 'hub', threadId: thread.id, from: step(thread), employee: thread.employee },
    }),
  },
  {
    codes: [types.EMPLOYEE_KPI_REVIEW_FEEDBACK],
    ...reviewNews(() => 'kpiFeedbackInfo', 'readKpiFeedback'),
    // The page gets the whole thread and not just its id, so what it receives is the object that
    // the card was built from.
    open: threadData => ({ page: 'KpiFeedbackReview', params: { ThingsToKnow: true, threadData } }),
  },
];
