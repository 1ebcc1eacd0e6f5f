import type { FastifyRequest } from 'fastify';
import { reviews } from '../reviews/reviews.state';
import { reviewNews } from '../reviews/steps';
import { allow, readable, supervisorOf } from '../shared/rights';
import { goals, isWithApprover, isWithOwner, type Sheet } from './goals.state';
import { sheetNews } from './steps';

type Id = number | string;

/** The sheet that the path names, or that of this id, provided that the asker may see it. */
export function readableSheet(request: FastifyRequest, id: Id = request.values.scorecardId): Sheet {
  const sheet = goals(request.world).sheet(id);
  readable(request, sheet.owner.id);
  return sheet;
}

/** The sheet behind what the page of a published sheet or a review leads to: that is also for those with whom it was shared. */
export function sharedSheet(request: FastifyRequest, id: Id = request.values.scorecardId): Sheet {
  const { world, user } = request;
  const sheet = goals(world).sheet(id);
  const isShared =
    sheetNews(world).hasReached(user, sheet) || reviewNews(world).hasReached(user, reviews(world).ofSheet(sheet));
  return isShared ? sheet : readableSheet(request, id);
}

export function ownSheet(request: FastifyRequest, id?: Id): Sheet {
  const sheet = readableSheet(request, id);
  allow(sheet.owner === request.user, 'This is not your goal sheet');
  return sheet;
}

/** A sheet is changed by whoever has it: its owner, and after that the approver. */
export function editableSheet(request: FastifyRequest, id?: Id): Sheet {
  const sheet = readableSheet(request, id);
  const holder = isWithOwner(sheet) ? sheet.owner : isWithApprover(sheet) && supervisorOf(request.world, sheet.owner);
  allow(holder === request.user, 'This goal sheet cannot be changed now');
  return sheet;
}

/** A KPI and its sheet, under one of the rules above. */
export function kpiUnder(rule: typeof readableSheet, request: FastifyRequest, id: Id = request.values.kpiId) {
  const found = goals(request.world).kpi(id);
  rule(request, found.sheet.id);
  return found;
}
