/*
 * Registers the routes through which a goal sheet is read, submitted, reopened and given its
 * skills. Handlers get their sheet or KPI from the access functions, or from the to-do or news
 * that leads to it, and then pass it to the functions that build views or take steps. The choice
 * between ownSheet, readableSheet, sharedSheet and editableSheet is therefore what sets the access
 * rule of a route. Only the choice of skills is changed directly here; stages and KPIs change
 * through submit, reopen and removeKpi.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { scorecardPaths } from '../../src/app/core/clients/scorecard.paths';
import { escapeMarkup } from '../../src/app/core/display/escape';
import { goalSettingPaths as paths } from '../../src/app/features/goals/goal-setting.paths';
import { face } from '../shared/people';
import { allow } from '../shared/rights';
import { answering, at, numberIn } from '../shared/routes';
import { found, Refusal } from '../shared/world';
import { editableSheet, kpiUnder, ownSheet, readableSheet, sharedSheet } from './access';
import { childrenOf, goals, isWithOwner } from './goals.state';
import { kpiInfoOf } from './kpi-views';
import { brokenLimits, checkOf, hasEnoughSkills } from './limits';
import { reopen, sheetCards, sheetNews, submit } from './steps';
import { publishedScorecardOf, scorecardOf, scoredPerspectives, skillsOf } from './views';

/** The own goal sheet until it is submitted, and what anybody concerned may read of one. */
export function sheetRoutes(server: FastifyInstance) {
  const { read, post, write } = answering(server);

  // The sheet comes from the card behind the thread group, so it need not be the asker's own.
  read(paths.scorecardOfTask, request => {
    const { world, user } = request;
    return scorecardOf(world, sheetCards(world).behind(user, request.values.threadGroupId).record);
  });
  read(paths.scorecard, request => scorecardOf(request.world, ownSheet(request)));
  read(scorecardPaths.ofNews, request => publishedScorecardOf(request.world, sheetNews(request.world).inPath(request)));
  read(paths.checkBeforeSubmit, request => checkOf(ownSheet(request)));
  post(paths.submit, request => {
    const sheet = ownSheet(request);
    // Failed checks are answered as data with success false instead of being thrown. All of them
    // come before submit, which checks nothing itself, so a refused sheet stays as it was.
    if (!isWithOwner(sheet)) return { success: false, errorMessage: 'These goals have been submitted already' };
    const data = brokenLimits(sheet).map(key => ({ key }));
    // The data names only the broken limits. It is an empty list when checkOf alone has found
    // something.
    if (data.length || checkOf(sheet).errorMsg.length)
      return { success: false, errorMessage: 'The goals are not complete', data };
    if (!hasEnoughSkills(sheet)) return { success: false, errorMessage: 'Please choose your skills first' };
    submit(request.world, sheet);
    return { success: true };
  });
  write(scorecardPaths.reopen, request => {
    const sheet = ownSheet(request);
    // The stage has to be checked here, because reopen moves a sheet from whatever stage it is in.
    allow(sheet.stage === 'published', 'Only published goals can be opened again');
    reopen(request.world, sheet);
  });

  read(paths.kpiInfo, request => {
    // The access function is handed over, so one lookup of a KPI serves routes with different
    // rules.
    const { sheet, kpi } = kpiUnder(sharedSheet, request);
    return kpiInfoOf(request.world, sheet, kpi);
  });
  read(paths.rejectedKpiComment, request => ({
    data: escapeMarkup(kpiUnder(readableSheet, request).kpi.rejection ?? ''),
  }));
  read(paths.editedKpiComments, request => kpiUnder(readableSheet, request).kpi.edits.map(escapeMarkup));
  read(paths.checkForDelete, request => {
    const { sheet, kpi } = kpiUnder(editableSheet, request);
    // KPIs taken from the children count too, since they belong to the group that would be
    // deleted.
    return { data: [kpi, ...childrenOf(sheet, kpi)].flatMap(one => goals(request.world).takenFrom(one)).length };
  });
  server.delete(at(paths.deleteKpi), request => {
    const { sheet, kpi } = kpiUnder(editableSheet, request);
    if (kpi.isSystemKpi) return { success: false, errorMessage: 'The company has set this KPI for everybody' };
    goals(request.world).removeKpi(sheet, kpi);
    return { success: true };
  });

  read(paths.skills, request => {
    const sheet = sharedSheet(request);
    // Without an employee the asker's own are meant.
    const { employeeId = request.user.id } = request.values;
    // The id may arrive as text, hence the conversion. For anybody but the owner of the sheet,
    // data is left undefined.
    return { data: Number(employeeId) === sheet.owner.id ? skillsOf(sheet) : undefined };
  });
  read(scorecardPaths.skills, request => ({ data: skillsOf(sharedSheet(request)) }));
  write(paths.addSkill, request => chooseSkill(request, true));
  write(paths.removeSkill, request => chooseSkill(request, false));
  // The list replaces the whole choice: a skill that is missing from it is deselected. Skills that
  // cannot be deleted are passed over, so leaving them out does not drop them.
  write(paths.saveSkills, (request, { scorecardId, competencySkillIds }) => {
    for (const skill of editableSheet(request, scorecardId).skills)
      if (skill.canDelete) skill.applicable = competencySkillIds.includes(skill.competencySkillId);
  });

  // Counts the KPIs directly under a perspective and those under its themes. Children of a group
  // are not counted separately, and a perspective without a score reports 0.
  read(paths.metric, request => ({
    data: scoredPerspectives(sharedSheet(request)).map(({ name, score, kpiList = [], themeList = [] }) => ({
      name,
      score: Number(score ?? 0),
      noOfKpis: kpiList.length + themeList.flatMap(theme => theme.kpiList).length,
    })),
  }));
  read(paths.history, request =>
    sharedSheet(request).history.map(({ by, status, on, comments }) => ({
      reviewer: face(by),
      status,
      reviewDate: on,
      comments,
    })),
  );
}

/**
 * The request names a skill but no sheet, so the sheet is looked for among all of them. This works
 * because openSheet gives each skill a fresh employeeCompetencyId, whereas competencySkillId
 * repeats from sheet to sheet. Going through editableSheet afterwards applies the access rule to
 * whatever was found.
 */
function chooseSkill(request: FastifyRequest, applicable: boolean) {
  const isIt = (skill: { employeeCompetencyId: number }) =>
    skill.employeeCompetencyId === numberIn(request, 'employeeCompetencyId');
  const { skills, program } = editableSheet(
    request,
    found(goals(request.world).sheets.find(sheet => sheet.skills.some(isIt))).id,
  );
  const skill = skills.find(isIt)!;
  allow(!!skill.canDelete, 'This skill counts for everybody');
  // A program without a maximum gets Infinity, which the count below never reaches.
  const most = (skill.type === 'TECHNICAL' ? program.technicalMaxCount : program.behaviourMaxCount) ?? Infinity;
  // Only skills of the same type count, fixed ones included: with a maximum of 3 and three
  // applicable, a fourth is refused. Deselecting skips the limit.
  if (applicable && skills.filter(other => other.applicable && other.type === skill.type).length >= most)
    throw new Refusal(400, `No more than ${most} of these skills can be chosen`);
  skill.applicable = applicable;
}
