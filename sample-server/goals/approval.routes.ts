/*
 * Serves the decisions on a goal sheet that has been handed in: single KPIs are approved or
 * rejected, then the whole sheet is approved, verified or sent back. Each post runs through
 * decision, which turns a returned message into a refusal and no message into success, while a
 * missing right or comment throws. The right to decide is read from the open cards about the
 * sheet, not from the asker's role.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Done, Path } from '../../src/app/core/server/path';
import { goalSettingPaths as paths } from '../../src/app/features/goals/goal-setting.paths';
import { face } from '../shared/people';
import { allow, supervisorOf } from '../shared/rights';
import { answering, done } from '../shared/routes';
import { need } from '../shared/world';
import { kpiUnder, readableSheet } from './access';
import { refused } from './kpi-forms';
import { brokenLimits, hasEnoughSkills } from './limits';
import { approvalTypes, approve, sendBackToApprover, sendBackToOwner, sheetCards, verificationTypes, verify } from './steps';
import { scorecardOf } from './views';

/** Only somebody who is asked to decide on a sheet may do so. */
const waitingFor = (types: string[]) => (request: FastifyRequest, id?: number | string) => {
  const sheet = readableSheet(request, id);
  const isAsked = sheetCards(request.world)
    .openAbout(sheet)
    .some(({ of, type }) => of === request.user && types.includes(type));
  allow(isAsked, 'This goal sheet is not waiting for you');
  return sheet;
};
/**
 * Both rules have the shape of readableSheet, so kpiUnder can take them as its rule.
 */
const toApprove = waitingFor(approvalTypes);
const toVerify = waitingFor(verificationTypes);

/**
 * The text of the comment arrives in the field called id. One of spaces only is trimmed to nothing
 * and refused.
 */
function commentOf({ id }: { id?: string }): string {
  const comment = id?.trim();
  need(comment, 'A decision needs a comment');
  return comment;
}

export function approvalRoutes(server: FastifyInstance) {
  const { read, post } = answering(server);
  const decision = <Body>(
    path: Path<Done & { errorMessage?: string }, Body>,
    decide: (request: FastifyRequest, body: Body) => string | void,
  ) =>
    post(path, (request, body) => {
      const errorMessage = decide(request, body);
      return errorMessage ? refused(errorMessage) : done;
    });

  read(paths.goalSheets, request =>
    sheetCards(request.world)
      .rowsOf(request.user, request.values.threadGroupId)
      .filter(({ isSettled }) => !isSettled)
      .map(({ threadId, record: sheet }) => ({
        ...face(sheet.owner),
        designation: sheet.owner.designation,
        employeeId: sheet.owner.id,
        threadId,
        scorecardId: sheet.id,
        scorecardName: sheet.program.programName,
        submissionDate: sheet.submittedOn,
        valueUpdated: sheet.kpis.some(({ edits }) => edits.length),
      })),
  );

  read(paths.scorecardToApprove, request => scorecardOf(request.world, toApprove(request)));
  decision(paths.approveKpi, (request, { kpiId }) => {
    const { kpi } = kpiUnder(toApprove, request, kpiId);
    // Clearing the rejection keeps the reason of an earlier refusal from staying on an approved
    // KPI.
    Object.assign(kpi, { decision: 'APPROVED', rejection: undefined });
  });
  decision(paths.rejectKpi, (request, body) => {
    const { kpi } = kpiUnder(toApprove, request);
    if (kpi.isSystemKpi) return 'The company has set this KPI for everybody';
    // commentOf runs before anything is assigned, so a rejection without a comment leaves the KPI
    // as it was. Without void the KPI itself would be returned, and decision would take it for an
    // error message.
    return void Object.assign(kpi, { rejection: commentOf(body), decision: 'REJECTED' });
  });
  decision(paths.approve, (request, body) => {
    const sheet = toApprove(request);
    // The approver can change the sheet too, as editableSheet allows, so the limits are checked on
    // what stands at this moment.
    if (brokenLimits(sheet).length || !hasEnoughSkills(sheet)) return 'These goals do not keep to the limits of the program';
    return approve(request.world, sheet, commentOf(body));
  });
  decision(paths.sendBack, (request, body) =>
    sendBackToOwner(request.world, toApprove(request), request.user, commentOf(body)),
  );

  read(paths.scorecardToVerify, request => scorecardOf(request.world, toVerify(request)));
  decision(paths.verify, (request, body) => verify(request.world, toVerify(request), commentOf(body)));
  decision(paths.sendBackVerification, (request, body) => {
    const { world, user } = request;
    // The verifier names the receiver by person id. An id that is neither the owner's nor the
    // supervisor's gets the message at the end, and the sheet stays where it is.
    const [sheet, { sendBackTo }] = [toVerify(request), body];
    if (sendBackTo === sheet.owner.id) return sendBackToOwner(world, sheet, user, commentOf(body));
    if (sendBackTo === supervisorOf(world, sheet.owner)?.id) return sendBackToApprover(world, sheet, user, commentOf(body));
    return 'Goals go back to their owner or to the supervisor';
  });
}
