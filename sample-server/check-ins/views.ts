import dayjs from 'dayjs';
import { parseDay, today } from '../../src/app/core/dates/days';
import type {
  CheckInFormField,
  CheckInHistoryRow,
  CheckInOptions,
  CheckInReviewOwner,
  CheckInTeamMember,
  PublishedCheckIn,
} from '../../src/app/features/check-ins/check-in.records';
import { card, type SamplePerson } from '../shared/people';
import { isHR } from '../shared/rights';
import type { World } from '../shared/world';
import { type CheckIn, checkIns, isByOwner, isOpen, programOf, reviewerOf } from './check-ins.state';

const responseDate = (checkIn?: CheckIn) => (checkIn?.submittedOn ? today(checkIn.submittedOn) : null);

export const daysOf = (checkIn: CheckIn) => ({
  startDate: parseDay(checkIn.period?.startDate, 'DD-MMM-YYYY') ?? responseDate(checkIn),
  endDate: parseDay(checkIn.period?.endDate, 'DD-MMM-YYYY') ?? null,
});

const attachmentsOf = ({ files }: CheckIn) =>
  files.map(({ id, docName, docType }) => ({ attachment: { id, docName, docType } }));

function withDetails({ plan, answers }: CheckIn) {
  const answered = (field: CheckInFormField): CheckInFormField => ({
    ...field,
    checkInDetailsData: answers.find(({ formId }) => formId === field.id) ?? null,
    menu: field.menu?.map(option => ({ ...option, childField: option.childField?.map(answered) })),
  });
  return { fields: plan.fields.map(answered) };
}

function contentOf(checkIn: CheckIn) {
  const { fields, ...rules } = checkIn.plan;
  return {
    ...rules,
    checkinsId: checkIn.id,
    customFormData: { fields },
    checkInDetailsData: checkIn.answers,
    checkInAttachments: attachmentsOf(checkIn),
    location: checkIn.location,
    starRating: checkIn.rating,
    userComment: checkIn.comment,
  };
}

export function formOf(world: World, checkIn: CheckIn): CheckInOptions {
  const { comment, reviewComment, usefulness, state } = checkIn;
  const form = { ...contentOf(checkIn), ...programOf(world), ...daysOf(checkIn) };
  if (isByOwner(checkIn)) return { ...form, ...usefulness, supervisorComment: reviewComment };
  return state === 'SENT_BACK' ? { ...form, supervisorComment: comment, userComment: reviewComment } : form;
}

export const reviewOf = (checkIn: CheckIn, threadId: number): CheckInReviewOwner => ({
  ...card(checkIn.author),
  ...contentOf(checkIn),
  threadId,
  responseDate: responseDate(checkIn),
  customFormDataWithDetails: withDetails(checkIn),
});

/** How useful somebody found the talk is not for the supervisor whom it is about. */
export function publishedOf(world: World, checkIn: CheckIn, reader: SamplePerson): PublishedCheckIn {
  const canView = reader === checkIn.owner || (isHR(reader) && reader !== checkIn.supervisor);
  return {
    ownerData: card(checkIn.owner),
    programName: programOf(world).programName,
    responseDate: responseDate(checkIn),
    customFormDataWithDetails: withDetails(checkIn),
    isFeedbackQstForSubEnabled: checkIn.plan.isFeedbackQstForSubEnabled,
    canViewFeedbackRatingAndResponse: canView,
    ...(canView && checkIn.usefulness),
    selfRating: checkIn.rating,
    checkInAttachments: attachmentsOf(checkIn),
    comments: isByOwner(checkIn) ? checkIn.reviewComment : checkIn.comment,
    supervisorInfo: card(checkIn.supervisor),
  };
}

/** The open check-ins about somebody that were sent, the last one first. */
export const historyOf = (world: World, owner: SamplePerson, year?: number) =>
  checkIns(world)
    .filter(one => isOpen(one) && one.owner === owner && one.submittedOn && (!year || dayjs(one.submittedOn).year() === year))
    .sort((a, b) => b.submittedOn! - a.submittedOn!);

export const historyRowOf = (checkIn: CheckIn): CheckInHistoryRow => ({
  checkinsId: checkIn.id,
  ownerData: card(checkIn.owner),
  reviewerData: card(checkIn.supervisor),
  state: checkIn.state as CheckInHistoryRow['state'],
  actor: reviewerOf(checkIn) === checkIn.owner ? 'OWNER' : 'REVIEWER',
  responseDate: responseDate(checkIn),
});

export const memberOf = (world: World, person: SamplePerson): CheckInTeamMember => ({
  ...card(person),
  designation: { name: person.designation },
  responseDate: responseDate(historyOf(world, person)[0]),
});
