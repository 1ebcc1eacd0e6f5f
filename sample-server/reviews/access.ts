import type { FastifyRequest } from 'fastify';
import { pathOf, readableSheet } from '../goals/access';
import { allow, readable } from '../rights';
import { found, Refusal } from '../world';
import { type Review, reviews } from './reviews.state';
import { reviewCards, reviewNews } from './steps';

/** The review of this snapshot, provided that the asker may see it. */
export function readableReview(request: FastifyRequest, snapshotId: number | string = pathOf(request)['snapshotId']): Review {
  const review = reviews(request.world).by('snapshotId', snapshotId);
  readable(request, review.sheet.owner.id);
  return review;
}

/** The same for the scorecard that the path names. */
export const reviewOfScorecard = (request: FastifyRequest): Review =>
  found(reviews(request.world).ofSheet(readableSheet(request)), 'This scorecard is not under review');

/** A review is changed and moved by the one whose turn it is, and by nobody else. */
export function held({ user }: FastifyRequest, review: Review): Review {
  allow(review.holder === user, 'This review is not with you');
  return review;
}

/** The review that a row of a to-do or a piece of news stands for. */
export function reviewBehind({ world, user }: FastifyRequest, threadId: number | string): Review {
  const row = reviewCards(world)
    .openFor(user)
    .find(one => one.threadId === Number(threadId));
  return row?.record ?? reviewNews(world).behind(user, threadId);
}

export function starsIn(rating: unknown): number {
  const stars = [1, 2, 3, 4, 5].find(one => one === rating);
  if (!stars) throw new Refusal(400, 'A rating is one to five stars');
  return stars;
}
