/*
 * Hands out the forms of KPIs and groups and stores what is sent back from them. A write first
 * fetches the sheet or KPI through the editing check, then turns the body into stored fields and
 * asks objectionTo about them. Only when there is no objection does it call addKpi or changeKpi,
 * so a refused body leaves the sheet as it was. A KPI that others have taken over needs one more
 * step, because a new target or unit reaches their copies as well.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { escapeMarkup } from '../../src/app/core/display/escape';
import { isQualitative } from '../../src/app/core/records/scorecard';
import { goalSettingPaths as paths } from '../../src/app/features/goals/goal-setting.paths';
import type { GroupKpiBody, KpiSkeleton } from '../../src/app/features/goals/goal.records';
import { allow } from '../shared/rights';
import { answering, numberIn } from '../shared/routes';
import { found } from '../shared/world';
import { editableSheet, kpiUnder, readableSheet } from './access';
import { linkOf, offeredKpi, resetChoices, resetTaken } from './cascade';
import { periodsOf, scales, strategies } from './catalogue';
import { childrenOf, goals, type KpiFields, type StoredKpi } from './goals.state';
import { asOption, emptyForm, fieldsOf, filledForm, fixedBy, groupsOf, inputsOf, objectionTo, refused } from './kpi-forms';

/** The forms of KPIs and groups, and what is sent from them. */
export function kpiFormRoutes(server: FastifyInstance) {
  const { read, post } = answering(server);

  read(paths.newKpi, request => emptyForm(editableSheet(request)));
  read(paths.groupKpis, request => groupsOf(readableSheet(request), numberAsked(request, 'strategyId')));
  read(paths.periods, request => periodsOf(readableSheet(request).program, request.values.frequencyKey));
  read(paths.scale, request => {
    const { isAbsolute, scaleValues } = found(scales.find(({ id }) => id === numberIn(request, 'masterScaleId')));
    return { isAbsolute, scaleValues };
  });

  post(paths.createKpi, (request, body) => {
    const sheet = editableSheet(request, Number(body.scorecardId));
    const fields = fieldsOf(sheet, body);
    const objection = objectionTo(sheet, fields);
    if (objection) return refused(objection);
    goals(request.world).addKpi(sheet, fields);
    return { success: true };
  });

  for (const path of [paths.kpiForm, paths.kpiFormOfApprover])
    read(path, (request): KpiSkeleton => {
      const { sheet, kpi } = editableKpi(request);
      // Owner and user are compared as objects, not by id. An owned or shared KPI keeps the link
      // it has, so linking is not offered for it.
      const mayLink = sheet.owner === request.user && !isQualitative(sheet.program) && !isTaken(kpi);
      // The order of the spreads matters, since the last editableInputs wins over the one from
      // filledForm. A condition that fails spreads nothing.
      return {
        ...filledForm(sheet, kpi),
        ...(kpi.cascadeType === 'Supporting' && kpi.parentKpiId && linkOf(request.world, kpi.parentKpiId)),
        ...(mayLink && { editableInputs: [...inputsOf(kpi.cascadeType), 'LINK_KPI_TO_SUPERVISOR'] }),
      };
    });

  post(paths.updateKpi, (request, body) => {
    const { world, user } = request;
    const { sheet, kpi } = editableKpi(request, Number(body.kpiId));
    // fixedBy has to come after fieldsOf, so that the stored values of an owned or shared KPI
    // replace whatever the body says. Saving also clears the reset mark.
    const fields: KpiFields = { ...fieldsOf(sheet, body), ...fixedBy(kpi, kpi.cascadeType), isReset: false };
    // Missing and null count as the same "no link". If the KPI hangs on 12 and the body names no
    // linkedKpiId, the link is dropped and the KPI becomes Individual again.
    if (!isTaken(kpi) && (body.linkedKpiId ?? null) !== (kpi.parentKpiId ?? null)) {
      fields.parentKpiId = body.linkedKpiId ? offeredKpi(world, sheet, body.linkedKpiId).id : null;
      fields.cascadeType = fields.parentKpiId ? 'Supporting' : 'Individual';
    }
    // The KPI itself is passed along so that its old weightage does not use up room in its group.
    const objection = objectionTo(sheet, fields, kpi);
    if (objection) return refused(objection);

    // This has to be worked out before changeKpi, which overwrites the target and unit compared
    // here. KPIs that merely support this one have targets of their own and are not concerned.
    const concerned = fields.target === kpi.target && fields.uom === kpi.uom ? [] : goals(world).takenFrom(kpi).filter(isTaken);
    // Nothing is stored yet at this point. The answer says how many KPIs are concerned, and the
    // change goes through once a request brings one of the resetChoices.
    if (concerned.length && !resetChoices.includes(body.resetType ?? ''))
      return { success: false, data: [{ status: 'CONFIRMATION_POPUP', dataList: resetChoices, value: concerned.length }] };
    // The parent changes first, so that resetTaken is given the KPI with its new values.
    goals(world).changeKpi(kpi, fields, user);
    for (const taken of concerned) resetTaken(world, taken, kpi, body.resetType!, user);
    return { success: true };
  });

  read(paths.newGroupKpi, request => {
    // Called for its check alone; the sheet is not needed for the answer.
    editableSheet(request);
    return { perspectiveList: strategies };
  });
  read(paths.groupKpiForm, request => {
    const { sheet, kpi } = editableGroup(request);
    const form = filledForm(sheet, kpi);
    const { kpiName, weightage, perspectiveId, strategyId, themeId, secStrategyList, perspectiveList, editableInputs } = form;
    const description = escapeMarkup(form.description ?? '');
    return {
      kpiName,
      description,
      weightage,
      perspectiveId,
      strategyId,
      themeId,
      secStrategyList,
      perspectiveList,
      editableInputs,
    };
  });
  post(paths.saveGroupKpi, (request, body) => {
    const sheet = editableSheet(request, Number(body.scorecardId));
    const objection = objectionTo(sheet, groupFields(body));
    if (objection) return refused(objection);
    return { success: true, data: asOption(goals(request.world).addKpi(sheet, groupFields(body))).name };
  });
  post(paths.updateGroupKpi, (request, body) => {
    const { sheet, kpi } = editableGroup(request, Number(body.kpiId));
    const objection = objectionTo(sheet, groupFields(body), kpi);
    if (objection) return refused(objection);
    goals(request.world).changeKpi(kpi, groupFields(body), request.user);
    // Children stand where their group stands. This runs after changeKpi because it reads the new
    // strategyId from the group.
    for (const child of childrenOf(sheet, kpi)) child.strategyId = kpi.strategyId;
    return { success: true, data: { kpiName: asOption(kpi).name } };
  });
}

/**
 * Turns 0 and NaN into undefined, which groupsOf takes as "no filter".
 */
const numberAsked = (request: FastifyRequest, name: string) => numberIn(request, name) || undefined;

const isTaken = ({ cascadeType }: StoredKpi) => cascadeType === 'Owned' || cascadeType === 'Shared';

/**
 * The form and its update both come through here, so system KPIs and groups are turned away from
 * both.
 */
function editableKpi(request: FastifyRequest, id?: number) {
  const it = kpiUnder(editableSheet, request, id);
  allow(!it.kpi.isSystemKpi, 'The company has set this KPI for everybody');
  allow(!it.kpi.isGroupKpi, 'A group has a form of its own');
  return it;
}

function editableGroup(request: FastifyRequest, id?: number) {
  const it = kpiUnder(editableSheet, request, id);
  allow(!!it.kpi.isGroupKpi, 'This is no group');
  return it;
}

/**
 * A group carries no unit, target or scale, and objectionTo asks for none once isGroupKpi is set.
 * A missing weightage becomes NaN, which objectionTo refuses.
 */
const groupFields = ({ kpiName, description, weightage, strategyId, secStrategyList }: GroupKpiBody): KpiFields => ({
  ...{ description, strategyId, secStrategyList, kpiType: 'MEASURE', isGroupKpi: true },
  kpiName: String(kpiName ?? '').trim(),
  weightage: Number(weightage),
});
