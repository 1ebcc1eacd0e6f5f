import type { FastifyInstance, FastifyRequest } from 'fastify';
import { goalSettingPaths as paths } from '../../src/app/core/clients/goal-setting.paths';
import type { Kpi, ScorecardSubordinate } from '../../src/app/core/records/scorecard';
import { card } from '../shared/people';
import { allow, supervisorOf } from '../shared/rights';
import { at } from '../shared/routes';
import { need } from '../shared/world';
import { kpiUnder, readableSheet } from './access';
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
const toApprove = waitingFor(approvalTypes);
const toVerify = waitingFor(verificationTypes);

function commentOf({ body }: FastifyRequest): string {
  const comment = (body as { id?: string }).id?.trim();
  need(comment, 'A decision needs a comment');
  return comment;
}

export function approvalRoutes(server: FastifyInstance) {
  const decision = (path: string, decide: (request: FastifyRequest) => string | void) =>
    server.post(at(path), request => {
      const errorMessage = decide(request);
      return errorMessage ? { success: false, errorMessage } : { success: true };
    });

  server.get(at(paths.goalSheets), (request): ScorecardSubordinate[] =>
    sheetCards(request.world)
      .rowsOf(request.user, request.values.threadGroupId)
      .filter(({ isSettled }) => !isSettled)
      .map(({ threadId, record: sheet }) => ({
        ...card(sheet.owner),
        employeeId: sheet.owner.id,
        threadId,
        scorecardId: sheet.id,
        scorecardName: sheet.program.programName,
        submissionDate: sheet.submittedOn,
        valueUpdated: sheet.kpis.some(({ edits }) => edits.length),
      })),
  );

  server.get(at(paths.scorecardToApprove), request => scorecardOf(request.world, toApprove(request)));
  decision(paths.approveKpi, request => {
    const { kpi } = kpiUnder(toApprove, request, (request.body as Kpi).kpiId);
    Object.assign(kpi, { decision: 'APPROVED', rejection: undefined });
  });
  decision(paths.rejectKpi, request => {
    const { kpi } = kpiUnder(toApprove, request);
    if (kpi.isSystemKpi) return 'The company has set this KPI for everybody';
    return void Object.assign(kpi, { rejection: commentOf(request), decision: 'REJECTED' });
  });
  decision(paths.approve, request => {
    const sheet = toApprove(request);
    if (brokenLimits(sheet).length || !hasEnoughSkills(sheet)) return 'These goals do not keep to the limits of the program';
    return approve(request.world, sheet, commentOf(request));
  });
  decision(paths.sendBack, request => sendBackToOwner(request.world, toApprove(request), request.user, commentOf(request)));

  server.get(at(paths.scorecardToVerify), request => scorecardOf(request.world, toVerify(request)));
  decision(paths.verify, request => verify(request.world, toVerify(request), commentOf(request)));
  decision(paths.sendBackVerification, request => {
    const { world, user, body } = request;
    const [sheet, { sendBackTo }] = [toVerify(request), body as { sendBackTo: number }];
    if (sendBackTo === sheet.owner.id) return sendBackToOwner(world, sheet, user, commentOf(request));
    if (sendBackTo === supervisorOf(world, sheet.owner)?.id) return sendBackToApprover(world, sheet, user, commentOf(request));
    return 'Goals go back to their owner or to the supervisor';
  });
}
