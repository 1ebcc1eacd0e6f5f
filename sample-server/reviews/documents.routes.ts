import type { FastifyInstance, FastifyReply } from 'fastify';
import { escapeMarkup } from '../../src/app/core/display/escape';
import { peoplePaths } from '../../src/app/features/hub/cards/people/people.paths';
import { performancePaths as paths } from '../../src/app/features/reviews/performance.paths';
import type {
  AppraisalSatisfaction,
  KpiFeedbackEntry,
  SystemKpiAttachment,
} from '../../src/app/features/reviews/review.records';
import { files } from '../files';
import { kpiUnder, pathOf, readableSheet } from '../goals/access';
import { achievementOf, actualOf, periodAt } from '../goals/scores';
import { pdf } from '../pdf';
import { card, type SamplePerson } from '../people';
import { allow, readable } from '../rights';
import { sheet as workbook } from '../sheet';
import { found } from '../world';
import { held, readableReview, reviewOfScorecard } from './access';
import { shownSheetOf } from './kpi-views';
import { remarksOn, type Review, reviews } from './reviews.state';
import { reviewNews } from './steps';
import { labelOf, overallScoreOf } from './views';

const documentsOf = ({ sheet, remarks, skills, kpiFeedback, satisfaction }: Review) =>
  [...sheet.kpis.flatMap(({ actuals }) => [...actuals.values()]), ...remarks.values(), ...skills.values(), ...kpiFeedback]
    .map(({ document }) => document)
    .concat(satisfaction?.document);

/** What goes with a review: its documents and reports, and what colleagues and the employee have said beside it. */
export function reviewDocumentRoutes(server: FastifyInstance) {
  const at = (path: string) => `/epms${path}`;

  server.get(at(paths.document), request => {
    const find = (review: Review) => documentsOf(review).find(one => one?.id === Number(pathOf(request)['docId']));
    const review = found(reviews(request.world).all.find(find));
    readable(request, review.sheet.owner.id);
    const document = find(review)!;
    return { docName: document.docName, docType: document.docType, document: files(request.world).base64(document) };
  });
  server.post(at(paths.systemKpiDocument), request => {
    const { snapshotId, kpiId, docName, kpiDocument } = request.body as SystemKpiAttachment;
    const review = held(request, readableReview(request, snapshotId));
    allow(review.stage === 'self', 'Documents are for the employee to attach');
    const kpi = found(review.sheet.kpis.find(({ id, isSystemKpi }) => id === kpiId && isSystemKpi));
    const file = docName ? files(request.world).keep({ docName, document: kpiDocument ?? undefined }) : undefined;
    remarksOn(review, kpi).document = file;
    return { attachment: file && { docId: file.id, docName: file.docName.replace(/\.\w+$/, ''), docType: file.docType } };
  });

  server.get(at(paths.report), (request, reply) => {
    const { reportFormat } = request.query as { reportFormat?: string };
    return sendReport(reply, readableReview(request), request.user, reportFormat === 'EXCEL');
  });
  server.get(at(peoplePaths.reviewDocument), (request, reply) =>
    sendReport(reply, reviewNews(request.world).inPath(request), request.user),
  );

  server.get(at(paths.kpiFeedback), (request): KpiFeedbackEntry[] => {
    const { sheet, kpi } = kpiUnder(readableSheet, request);
    return (reviews(request.world).ofSheet(sheet)?.kpiFeedback ?? [])
      .filter(one => one.kpi === kpi)
      .map(({ by, rating, comments, document }) => ({
        ...{ rating, employee: card(by), comments: comments && escapeMarkup(comments) },
        ...{ docId: document?.id, fileName: document?.docName },
      }));
  });
  server.get(at(paths.satisfaction), (request): AppraisalSatisfaction => {
    const { satisfactionRating, comment, document } = reviewOfScorecard(request).satisfaction ?? {};
    return { satisfactionRating, comment, docId: document?.id, docName: document?.docName };
  });
}

function sendReport(reply: FastifyReply, review: Review, user: SamplePerson, asWorkbook = false) {
  const sheet = shownSheetOf(review);
  const title = `${labelOf(review)} ${sheet.program.programName}`;
  const rows = sheet.kpis.map(kpi => [
    kpi.kpiName,
    actualOf(kpi, periodAt(sheet, kpi, review.month)) ?? '-',
    achievementOf(sheet, kpi, review.month) ?? '-',
  ]);
  const overall = ['Overall score', '', overallScoreOf(review, user) ?? '-'];
  reply.header('content-disposition', `attachment; filename="${title}.${asWorkbook ? 'xlsx' : 'pdf'}"`);
  if (asWorkbook)
    return reply
      .type('application/vnd.openxmlformats-officedocument.spreadsheetml.sheet')
      .send(workbook([['KPI', 'Actual', 'Achievement'], ...rows, overall]));
  return reply
    .type('application/pdf')
    .send(pdf([title, sheet.owner.displayName, ...[...rows, overall].map(row => row.join('   '))]));
}
