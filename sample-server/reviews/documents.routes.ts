/*
 * Hands out the documents and reports of reviews, and takes in documents for system KPIs and the
 * employee's word on how the review went. Rights differ by route: a document is looked up across
 * the reviews and then checked against its review, reports go through `viewerOf`, and satisfaction
 * is saved through the to-do that asked for it. Uploaded files are kept first and then linked from
 * the review, where `documentsOf` finds them again.
 */
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { escapeMarkup } from '../../src/app/core/display/escape';
import { todoTypes } from '../../src/app/core/records/type-codes';
import { performancePaths as paths } from '../../src/app/features/reviews/performance.paths';
import { kpiUnder, readableSheet } from '../goals/access';
import { achievementOf, actualOf, periodAt } from '../goals/scores';
import { files } from '../shared/files';
import { pdf } from '../shared/pdf';
import { face } from '../shared/people';
import { sendFile, workbook } from '../shared/report';
import { allow, readable } from '../shared/rights';
import { answering, at, numberIn } from '../shared/routes';
import { found, Refusal } from '../shared/world';
import { held, reviewOfSnapshot, starsIn, viewerOf } from './access';
import { questionsTo } from './kpi-feedback';
import { shownSheetOf } from './kpi-views';
import { remarksOn, type Review, reviews } from './reviews.state';
import { reviewCards, reviewNews, sayHowItWas } from './steps';
import { labelOf, overallScoreOf } from './views';

/**
 * Entries without a document leave undefined in the list, so callers have to expect gaps.
 */
const evidenceOf = ({ sheet, remarks, skills }: Review) =>
  [...sheet.kpis.flatMap(({ actuals }) => [...actuals.values()]), ...remarks.values(), ...skills.values()].map(
    ({ document }) => document,
  );

/**
 * Adds what colleagues and the employee have said beside the review. It is kept apart from the
 * evidence because sharing a review does not open these documents.
 */
const documentsOf = (review: Review) => [
  ...evidenceOf(review),
  ...review.kpiFeedback.map(({ document }) => document),
  review.satisfaction?.document,
];

/** For those who may read the review, and for a colleague who is asked about the KPI that it belongs to. */
export function documentOfReview(request: FastifyRequest) {
  const { world, user } = request;
  // Used twice: as a test it picks the review that has the document, then it fetches the document
  // from that review.
  const find = (review: Review) => documentsOf(review).find(one => one?.id === numberIn(request, 'docId'));
  const review = found(reviews(world).all.find(find));
  const document = find(review)!;
  // Compares the object itself and not its id, which works because both lists hold the kept
  // documents.
  const isShared = reviewNews(world).hasReached(user, review) && evidenceOf(review).includes(document);
  const isAskedAbout = questionsTo(world, user).some(({ kpi }) =>
    [...kpi.actuals.values()].some(one => one.document === document),
  );
  // Only when neither exception applies does it depend on whether the asker may read the owner's
  // records.
  if (!isAskedAbout && !isShared) readable(request, review.sheet.owner.id);
  return { docName: document.docName, docType: document.docType, document: files(world).base64(document) };
}

/** What goes with a review: its documents and reports, and what colleagues and the employee have said beside it. */
export function reviewDocumentRoutes(server: FastifyInstance) {
  const { read, post, write } = answering(server);

  read(paths.document, documentOfReview);
  post(paths.systemKpiDocument, (request, { snapshotId, kpiId, docName, kpiDocument }) => {
    const review = held(request, reviewOfSnapshot(request, snapshotId));
    allow(review.stage === 'self', 'Documents are for the employee to attach');
    const kpi = found(review.sheet.kpis.find(({ id, isSystemKpi }) => id === kpiId && isSystemKpi));
    // A request without a name for the document removes the one that was there.
    const file = docName ? files(request.world).keep({ docName, document: kpiDocument ?? undefined }) : undefined;
    remarksOn(review, kpi).document = file;
    // Cuts off only the last ending: 'plan.final.pdf' becomes 'plan.final'.
    return { attachment: file && { docName: file.docName.replace(/\.\w+$/, ''), docType: file.docType } };
  });

  // Registered on the server directly, because a report is sent as a file through the reply. The
  // rights are checked in `sendReport`, for this route and the next.
  server.get(at(paths.report), (request, reply) => {
    const { reportFormat } = request.values;
    return sendReport(request, reply, reviewOfSnapshot(request), reportFormat === 'EXCEL');
  });
  server.get(at(paths.uploadedReview), (request, reply) =>
    sendReport(request, reply, reviewNews(request.world).inPath(request)),
  );

  read(paths.kpiFeedback, request => {
    const { sheet, kpi } = kpiUnder(readableSheet, request);
    // A scorecard that is not under review gives an empty list, not an error.
    return (reviews(request.world).ofSheet(sheet)?.kpiFeedback ?? [])
      .filter(one => one.kpi === kpi)
      .map(({ by, rating, comments, document }) => ({
        ...{ rating, employee: face(by), comments: comments && escapeMarkup(comments) },
        ...{ docId: document?.id, fileName: document?.docName },
      }));
  });
  read(paths.satisfaction, request => {
    // Without a review or an answer, the empty object makes every field undefined.
    const { satisfactionRating, comment, document } =
      reviews(request.world).ofSheet(readableSheet(request))?.satisfaction ?? {};
    return { satisfactionRating, comment, docId: document?.id, docName: document?.docName };
  });
  write(paths.saveSatisfaction, (request, { satisfactionRating, comment, attachment }) => {
    const { world, user } = request;
    const { type, record } = reviewCards(world).behind(user, request.values.threadGroupId);
    allow(type === todoTypes.APPRAISAL_SATISFACTION);
    if (typeof comment !== 'string' || !comment.trim()) throw new Refusal(400, 'A comment is needed');
    const answer = { satisfactionRating: starsIn(satisfactionRating), comment: comment.trim() };
    // The file is kept last, after the to-do, the comment and the stars have passed, so a refused
    // answer leaves no file behind.
    sayHowItWas(world, record, { ...answer, document: attachment ? files(world).keep(attachment) : undefined });
  });
}

async function sendReport(request: FastifyRequest, reply: FastifyReply, review: Review, asWorkbook = false) {
  // Refuses those who may not see the review before anything is put together, and decides whose
  // view of the overall score is printed.
  const viewer = viewerOf(request, review);
  const sheet = shownSheetOf(review);
  const title = `${labelOf(review)} ${sheet.program.programName}`;
  const rows = sheet.kpis.map(kpi => [
    kpi.kpiName,
    actualOf(kpi, periodAt(sheet, kpi, review.month)) ?? '-',
    achievementOf(sheet, kpi, review.month) ?? '-',
  ]);
  // The empty cell stands in the column of actuals, so that the score comes under the
  // achievements. A score of 0 is printed as 0; the dash is for a missing one.
  const overall = ['Overall score', '', overallScoreOf(review, viewer) ?? '-'];
  // Only the workbook has a row of headings. In the PDF each row becomes one line of text, below
  // the title and the owner's name.
  if (asWorkbook) return sendFile(reply, title, 'xlsx', await workbook([['KPI', 'Actual', 'Achievement'], ...rows, overall]));
  return sendFile(
    reply,
    title,
    'pdf',
    pdf([title, sheet.owner.displayName, ...[...rows, overall].map(row => row.join('   '))]),
  );
}
