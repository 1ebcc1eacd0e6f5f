/*
 * Serves the owner's page for entering what each KPI has reached, and the documents attached to
 * those entries. The page first loads a sheet with its open months, then asks for the KPIs and
 * score of one month, and posts one actual at a time, which answers with the new score. These
 * routes all go through ownSheet. A document follows the wider rule of sharedSheet, and is left to
 * documentOfReview when no actual holds it.
 */
import dayjs from 'dayjs';
import type { FastifyInstance } from 'fastify';
import { scorecardPaths } from '../../src/app/core/clients/scorecard.paths';
import { goalSettingPaths as paths } from '../../src/app/features/goals/goal-setting.paths';
import type { KpiActual } from '../../src/app/features/goals/goal.records';
import { documentOfReview } from '../reviews/documents.routes';
import { reviews } from '../reviews/reviews.state';
import { files } from '../shared/files';
import { allow } from '../shared/rights';
import { answering, numberIn } from '../shared/routes';
import { Refusal } from '../shared/world';
import { kpiUnder, ownSheet, sharedSheet } from './access';
import { monthId, periodsOf, strategies } from './catalogue';
import { type Actual, goals, type Sheet, type StoredKpi } from './goals.state';
import { refused } from './kpi-forms';
import { colourOf, periodAt, scoreOf } from './scores';
import { presentMonth, recordActual, sheetCards } from './steps';
import { entryOf, scorecardOf, scoredPerspectives } from './views';

const monthsOf = ({ program }: Sheet) => periodsOf(program, 'MONTHLY').map(({ periodId }) => periodId);

export function actualsRoutes(server: FastifyInstance) {
  const { read, post } = answering(server);

  // The page stays open after the last actual has settled its card.
  read(paths.scorecardToUpdate, request => {
    const { world, user } = request;
    const sheet = ownSheet(request, sheetCards(world).rowsOf(user, request.values.threadGroupId)[0].record.id);
    const present = monthId(presentMonth(world, sheet));
    // Month ids are YYYYMM numbers, so comparing them compares dates. Adding 01 makes a day that
    // dayjs can read: 202603 becomes 20260301, shown as March 2026.
    const months = monthsOf(sheet)
      .filter(key => key <= present)
      .map(key => ({ key, value: dayjs(`${key}01`).format('MMMM YYYY'), checked: key === present }));
    return { ...scorecardOf(world, sheet), strategyId: strategies[0].id, months };
  });
  read(paths.periodKpis, request => {
    const [sheet, month] = [ownSheet(request), numberIn(request, 'periodId')];
    const score = scoreOf(sheet, month);
    return {
      perspectiveMobileList: scoredPerspectives(sheet, month, kpi => entryOf(sheet, kpi, month)),
      score,
      scoreColor: colourOf(score),
    };
  });

  post(paths.updateKpiScore, (request, sent) => {
    const { world } = request;
    const { sheet, kpi } = kpiUnder(ownSheet, request, sent.kpiId);
    allow(sheet.stage === 'published' && !kpi.isSystemKpi && !kpi.isGroupKpi, 'This KPI takes no actuals from you');
    const present = monthId(presentMonth(world, sheet));
    const periodId = sent.periodId ?? 0;
    // The id sent is that of the KPI's own period, which can end after the present month: a
    // quarter is known by its last month. So the open months are translated by periodAt first,
    // instead of comparing periodId with the present month.
    if (!monthsOf(sheet).some(month => month <= present && periodAt(sheet, kpi, month) === periodId))
      throw new Refusal(400, 'This period is not open');
    const review = reviews(world).ofSheet(sheet);
    // Once the review has left its self stage, its month and those before it are closed. With a
    // review of 202606, an actual for 202606 is refused, while one for 202607 still goes through.
    if (review && review.stage !== 'self' && periodId <= review.month)
      return refused('This month has been handed in for review');

    const value = valueOf(sheet, kpi, sent);
    const before = kpi.actuals.get(periodId)?.document;
    // The earlier document stays only if its id is sent back. A new docName replaces it, and
    // sending neither drops it.
    const kept = before?.id === sent.docId ? before : undefined;
    const document = sent.docName ? files(world).keep({ docName: sent.docName, document: sent.scoreDocument }) : kept;
    if (kpi.kpiType === 'INITIATIVE' && sheet.program.initiativeAttachmentMandatory && !document)
      return refused('An initiative needs a document');

    if (kpi.targetType && sent.kpiYTDActualType) kpi.targetType = sent.kpiYTDActualType;
    recordActual(world, sheet, kpi, periodId, { value, document });
    const score = scoreOf(sheet);
    return { scorecardScore: score, scorecardColor: colourOf(score) };
  });

  read(scorecardPaths.document, request => {
    const { world } = request;
    // A document id does not tell its sheet, so each document is paired with the id of the sheet
    // it hangs on, which the check of rights below needs.
    const all = goals(world).sheets.flatMap(({ id, kpis }) =>
      kpis.flatMap(({ actuals }) => [...actuals.values()].flatMap(({ document }) => (document ? { id, document } : []))),
    );
    const ofActual = all.find(one => one.document.id === numberIn(request, 'docId'));
    if (!ofActual) return documentOfReview(request);
    const { id, document } = ofActual;
    // Called for its check alone, and before the content is read.
    sharedSheet(request, id);
    return { docName: document.docName, docType: document.docType, document: files(world).base64(document) };
  });
}

function valueOf({ program }: Sheet, kpi: StoredKpi, { isDna, dateScore, score }: KpiActual): Actual['value'] {
  // Null is kept as the value only where the program permits isDna. Elsewhere isDna is refused
  // below, even with a score beside it. A score of 0 is a value and passes.
  if (isDna && program.canEnterDNA) return null;
  const value = dateScore ?? score;
  if (isDna || value === null || value === undefined || value === '') throw new Refusal(400, 'An actual needs a value');
  if (kpi.kpiType === 'MEASURE' && !kpi.isTextKpi && typeof value !== 'number')
    throw new Refusal(400, 'This KPI takes a number');
  if (!!dateScore && !dayjs(dateScore).isValid()) throw new Refusal(400, 'This is not a day');
  return value;
}
