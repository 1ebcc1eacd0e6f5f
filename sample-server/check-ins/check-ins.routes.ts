import type { FastifyInstance, FastifyRequest } from 'fastify';
import { checkInPaths as paths } from '../../src/app/features/check-ins/check-in.paths';
import { hub, stillThere } from '../hub/hub.state';
import { files } from '../shared/files';
import { pageOf } from '../shared/lists';
import { average, rounded } from '../shared/numbers';
import { allow, mayRead, needs, readable, supervisorOf } from '../shared/rights';
import { answering, numberIn } from '../shared/routes';
import { found, Refusal } from '../shared/world';
import {
  type CheckIn,
  checkInCards,
  checkIns,
  isByOwner,
  isOneTooMany,
  openDraft,
  publish,
  reviewTypes,
  sendBack,
  submit,
} from './check-ins.state';
import { daysOf, formOf, historyOf, historyRowOf, memberOf, publishedOf, reviewOf } from './views';
import { checkedRatings, keep } from './writing';

/** Works in shifts, and has its talks there. */
const withoutOpenCheckIns = 'Operations';

const checkInOf = (request: FastifyRequest) =>
  found(checkIns(request.world).find(({ id }) => id === numberIn(request, 'checkinsId')));

function writable(request: FastifyRequest): CheckIn {
  const checkIn = checkInOf(request);
  allow(checkIn.author === request.user, 'This check-in is somebody else’s to write');
  if (!['DRAFT', 'SENT_BACK'].includes(checkIn.state)) throw new Refusal(409, 'This check-in has been sent already');
  return checkIn;
}

/** A draft is its author's alone. What is published can also be read by those with whom it was shared. */
function mayOpen({ world, user }: FastifyRequest, checkIn: CheckIn): boolean {
  if (checkIn.state === 'DRAFT') return user === checkIn.author;
  const threads = hub(world).historyOf(user);
  return mayRead(world, user, checkIn.owner) || threads.some(({ reference }) => reference?.['checkinsId'] === checkIn.id);
}

const waiting = (request: FastifyRequest) =>
  checkInCards(request.world)
    .rowsOf(request.user, numberIn(request, 'threadGroupId'))
    .filter(({ isSettled, type }) => !isSettled && reviewTypes.includes(type));

function toReview({ world, user }: FastifyRequest, threadId = 0): CheckIn {
  const { record, type } = checkInCards(world).behind(user, threadId);
  return stillThere(reviewTypes.includes(type) ? record : undefined);
}

export function checkInRoutes(server: FastifyInstance) {
  const { read, post, write } = answering(server);

  read(paths.activeOpen, ({ world, user }) => {
    needs(user, 'CHECKIN');
    if (user.department === withoutOpenCheckIns) throw new Refusal(400, 'NO_ACTIVE_OPEN_CHECKINS');
    const myTeam = world.teamOf(user).map(member => memberOf(world, member));
    return { checkinDetails: formOf(world, openDraft(world, user)), myTeam };
  });

  read(paths.open, request => {
    const { world, user } = request;
    const owner = world.person(numberIn(request, 'ownerId'));
    allow(supervisorOf(world, owner) === user, 'You can only write check-ins for your own team');
    return formOf(world, openDraft(world, owner, user));
  });

  read(paths.todo, request => {
    const { world, user } = request;
    const { record } = checkInCards(world).behind(user, numberIn(request, 'threadGroupId'));
    return formOf(world, stillThere(record.author === user ? record : undefined));
  });

  write(paths.save, (request, submission) => keep(request.world, writable(request), submission, numberIn(request, 'ratings')));

  post(paths.submit, (request, submission) => {
    const checkIn = writable(request);
    if (isOneTooMany(request.world, checkIn)) return { success: false };
    keep(request.world, checkIn, submission, numberIn(request, 'ratings'));
    submit(request.world, checkIn);
    return { success: true };
  });

  read(paths.history, request => {
    const all = historyOf(request.world, readable(request, numberIn(request, 'employeeId')), numberIn(request, 'year'));
    return pageOf(all.map(historyRowOf), numberIn(request, 'page') || 0, 20);
  });

  read(paths.summary, request => {
    const ratings = waiting(request).flatMap(({ record }) => record.rating ?? []);
    return { teamSelfRating: ratings.length ? rounded(average(ratings), 1) : null };
  });

  read(paths.reviews, request => waiting(request).map(({ record, threadId }) => reviewOf(record, threadId)));

  read(paths.reviewInfo, request => {
    const checkIn = toReview(request, numberIn(request, 'threadId'));
    return { ...daysOf(checkIn), selfRating: isByOwner(checkIn) ? checkIn.rating : null, checkinsCommentsList: [] };
  });

  write(paths.review, (request, { threadId, reject, commentsStr = '', starRating, submitCheckInResponse }) => {
    const checkIn = toReview(request, threadId);
    const needsComment = checkIn.plan.supervisorCommentMandatory || !isByOwner(checkIn);
    if (needsComment && !commentsStr.trim()) throw new Refusal(400, 'This review needs a comment');
    if (!isByOwner(checkIn)) Object.assign(checkIn, checkedRatings(checkIn, starRating, submitCheckInResponse));
    (reject ? sendBack : publish)(request.world, checkIn, commentsStr);
  });

  read(paths.published, request => {
    const checkIn = checkInOf(request);
    allow(checkIn.state === 'PUBLISHED' && mayOpen(request, checkIn), 'This is only for the people concerned');
    return publishedOf(request.world, checkIn, request.user);
  });

  read(paths.attachment, request => {
    const isAsked = ({ id }: { id: number }) => id === numberIn(request, 'id');
    const checkIn = found(checkIns(request.world).find(one => one.files.some(isAsked)));
    allow(mayOpen(request, checkIn), 'This is only for the people concerned');
    const file = checkIn.files.find(isAsked)!;
    return { docName: file.docName, docType: file.docType, document: files(request.world).base64(file) };
  });
}
