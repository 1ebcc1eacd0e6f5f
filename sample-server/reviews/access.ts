import type { FastifyRequest } from 'fastify';
import { sharedSheet } from '../goals/access';
import type { SamplePerson } from '../shared/people';
import { allow, mayRead } from '../shared/rights';
import { found, need } from '../shared/world';
import { type Review, reviews } from './reviews.state';
import { reviewCards, reviewNews } from './steps';

/** Through whose eyes the asker sees a review. One that was shared with them shows no more than its owner is shown. */
export function viewerOf({ world, user }: FastifyRequest, review: Review): SamplePerson {
  const { owner } = review.sheet;
  if (mayRead(world, user, owner)) return user;
  allow(reviewNews(world).hasReached(user, review), 'This is only for the people concerned');
  return owner;
}

export const reviewOfSnapshot = (request: FastifyRequest, snapshotId: number | string = request.values.snapshotId): Review =>
  reviews(request.world).by('snapshotId', snapshotId);

/** The review of the scorecard that the path names. */
export const reviewOfScorecard = (request: FastifyRequest): Review =>
  found(reviews(request.world).ofSheet(sharedSheet(request)), 'This scorecard is not under review');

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
  need(stars, 'A rating is one to five stars');
  return stars;
}
