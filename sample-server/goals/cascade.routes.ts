/*
 * Connects the pages of both sides to the rules of cascading. A subordinate reads a supervisor's
 * published sheet, opens the form of one KPI and posts it to a sheet they may edit. A supervisor
 * picks a KPI of their own sheet, sees who can get it and posts it to one or more sheets. Both
 * ways end in cascaded, which gives the fields and perhaps an objection, and addKpi follows only
 * when there is none.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { goalSettingPaths as paths } from '../../src/app/features/goals/goal-setting.paths';
import type { CascadeAction } from '../../src/app/features/goals/goal.records';
import { card } from '../shared/people';
import { allow } from '../shared/rights';
import { answering } from '../shared/routes';
import { found } from '../shared/world';
import { editableSheet, kpiUnder, ownSheet, readableSheet } from './access';
import { cascaded, cascadeFormOf, leadsWorkOf, offeredKpi, openKpis, recipientsOf, rightsTo, takersOf } from './cascade';
import { goals } from './goals.state';
import { refused, scaleOptions } from './kpi-forms';
import { sheetCards } from './steps';
import { scorecardOf } from './views';

/** A KPI on its way from a supervisor to subordinates: pushed by the one, or taken by the other. */
export function cascadeRoutes(server: FastifyInstance) {
  const { read, post } = answering(server);
  // cascadeFormOf ignores an absolute scale, so none is offered.
  const relativeScales = scaleOptions.filter(({ isAbsolute }) => !isAbsolute);

  read(paths.supervisorScorecard, request => {
    const { world, user } = request;
    const sheet = goals(world).sheet(request.values.scorecardId);
    // Here somebody looks upwards: the owner of the sheet must be a supervisor of the asker, first
    // or secondary. That is why readableSheet is not the rule.
    allow(sheet.stage === 'published' && leadsWorkOf(world, sheet.owner, user), 'These goals are not on offer');
    const own = found(
      goals(world)
        .sheetsOf(user)
        .find(({ program }) => program.programId === sheet.program.programId),
    );
    // The view is made from a copy that holds only the open KPIs, so private and system KPIs stay
    // out of the answer and the stored sheet keeps them.
    const { perspectiveList } = scorecardOf(world, { ...sheet, kpis: openKpis(sheet) }, kpi => ({
      ...rightsTo(world, kpi, own),
      kpiOwnCount: takersOf(world, kpi, 'Owned'),
      kpiShareCount: takersOf(world, kpi, 'Shared'),
    }));
    return { scorecardId: sheet.id, perspectiveList, scales: relativeScales };
  });
  read(paths.cascadeForm, request => {
    const { world, user, values } = request;
    const sheet = readableSheet(request);
    const kpi = offeredKpi(world, sheet, request.values.kpiId);
    // The form opens for two people: the owner of the receiving sheet and the owner of the KPI.
    // Others who may read the sheet are refused.
    allow([sheet.owner, goals(world).kpi(kpi.id).sheet.owner].includes(user));
    const { masterScaleId } = values;
    return cascadeFormOf(world, sheet, kpi, actionOf(request), Number(masterScaleId));
  });
  post(paths.cascadeKpi, (request, body) => {
    const sheet = editableSheet(request, Number(body.scorecardId));
    const { fields, objection } = cascaded(request.world, sheet, Number(body.parentKpiId), actionOf(request), body);
    if (objection) return refused(objection);
    goals(request.world).addKpi(sheet, fields);
    return { success: true };
  });

  read(paths.scorecardToPush, request => {
    const { record: sheet } = sheetCards(request.world).behind(request.user, request.values.threadGroupId);
    return scorecardOf(request.world, sheet, kpi => ({ canPush: openKpis(sheet).includes(kpi) }));
  });
  read(paths.pushRecipients, request => {
    const { sheet, kpi } = kpiUnder(ownSheet, request);
    const subordinateDetails = recipientsOf(request.world, sheet).map(to => {
      const { id, displayName, imageUrl, designation } = card(to.owner);
      const person = { employeeId: id, employeeName: displayName, imageUrl, designation };
      return { ...person, scorecardId: to.id, ...rightsTo(request.world, kpi, to) };
    });
    const { programId, programName } = sheet.program;
    return subordinateDetails.length ? [{ programId, programName, masterScaleId: kpi.masterScaleId, subordinateDetails }] : [];
  });
  read(paths.scales, () => relativeScales);
  read(paths.subordinateScorecard, request => scorecardOf(request.world, readableSheet(request)));
  read(paths.pushScale, request => ({ success: !!kpiUnder(ownSheet, request) }));

  post(paths.pushKpi, (request, { supervisorKpiId, scorecardIds, type, updatedKpiData }) => {
    const { sheet, kpi } = kpiUnder(ownSheet, request, Number(supervisorKpiId));
    // Fewer sheets than ids means that somebody named is not, or no longer, a recipient, and then
    // nobody gets the KPI: three ids with two sheets found are refused. Without any ids the list
    // is empty, and the next condition stops before it reads their length.
    const sheets = recipientsOf(request.world, sheet).filter(({ id }) => scorecardIds?.includes(id));
    if (!sheets.length || sheets.length < scorecardIds.length)
      return refused('Only those who are still setting their goals can get a KPI');
    // rightsTo cannot catch this, because every copy is checked before the first one is added.
    if (type === 'OWN' && sheets.length > 1) return refused('Only one person can own a KPI. Several can share it.');

    // All copies are built and checked before any is stored, so one objection leaves every sheet
    // untouched. The clone gives each its own nested data.
    const copies = sheets.map(to => ({ to, ...cascaded(request.world, to, kpi.id, type, structuredClone(updatedKpiData)) }));
    const objection = copies.find(copy => copy.objection)?.objection;
    if (objection) return refused(objection);
    for (const { to, fields } of copies) goals(request.world).addKpi(to, { ...fields, isPushed: true });
    return { success: true };
  });
}

const actionOf = (request: FastifyRequest) => request.values.type as CascadeAction;
