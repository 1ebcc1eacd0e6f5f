/*
 * A supervisor's request for feedback on single KPIs passes through here to colleagues, and their
 * answers pass on to the employee. The first two routes start from a review that is held by the
 * caller and open for asking. The next two work from the caller's open questions, which asking
 * creates and answering removes. The last one finds a given answer by its id and shows it beside
 * the KPI row that the colleague saw, built by the same helper.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Kpi } from '../../src/app/core/records/scorecard';
import { performancePaths as paths } from '../../src/app/features/reviews/performance.paths';
import type { StoredKpi } from '../goals/goals.state';
import { entryOf, scoredPerspectives } from '../goals/views';
import { files } from '../shared/files';
import { card, named } from '../shared/people';
import { allow, readable } from '../shared/rights';
import { answering, numberIn } from '../shared/routes';
import { found, Refusal } from '../shared/world';
import { held, starsIn } from './access';
import { askColleagues, giveFeedback, questionsTo } from './kpi-feedback';
import { ownSheetOf, type Review, reviews } from './reviews.state';

/** A supervisor asks colleagues about single KPIs, they answer, and the employee reads it. */
export function kpiFeedbackRoutes(server: FastifyInstance) {
  const { read, post, write } = answering(server);

  post(paths.reviewers, (request, { reviewHistoryId }) =>
    named(colleaguesFor(request, reviewToAskAbout(request, reviewHistoryId)), request.values.searchText).map(card),
  );
  write(paths.askForFeedback, (request, { reviewHistoryId, kpiIdList, employeeIdList }) => {
    const review = reviewToAskAbout(request, reviewHistoryId);
    // Without this an empty KPI list would still raise a card for the colleagues, with no question
    // behind it.
    if (!kpiIdList?.length || !employeeIdList?.length) throw new Refusal(400, 'Please choose KPIs and colleagues');
    const kpis = kpiIdList.map(id => found(review.sheet.kpis.find(kpi => kpi.id === id)));
    // The search runs over the people who may be asked, so the id of the asker or of the owner
    // fails like an unknown one.
    const colleagues = employeeIdList.map(id => found(colleaguesFor(request, review).find(person => person.id === id)));
    askColleagues(request.world, review, request.user, kpis, colleagues);
  });

  read(paths.kpisForFeedback, request => {
    const { employeeId, programId } = request.values;
    // The request's values may be text, so both ids are turned into numbers before the strict
    // comparison.
    const open = questionsTo(request.world, request.user).filter(
      ({ review: { sheet } }) => sheet.owner.id === Number(employeeId) && sheet.program.programId === Number(programId),
    );
    return {
      kpiDataList: open.map(({ review, kpi }) => rowOf(review, kpi)),
      startDate: open[0]?.review.sheet.program.startDate,
    };
  });
  write(paths.saveKpiFeedback, (request, { kpiId, starRating, actual, comments, attachment }) => {
    const question = questionsTo(request.world, request.user).find(({ kpi }) => kpi.id === kpiId);
    // This comes before the attachment is kept, so a refused answer leaves no file behind. A
    // second answer is refused too, as the first removes the question.
    allow(!!question, 'You are not asked about this KPI');
    giveFeedback(request.world, question, {
      rating: starsIn(starRating),
      actual: actual || undefined,
      comments: comments ?? undefined,
      document: attachment ? files(request.world).keep(attachment) : undefined,
    });
  });
  read(paths.submittedKpiFeedback, request => {
    // It serves twice: as a test for the review that has this feedback, and then to take the
    // feedback out of it. That is why the second call cannot come back empty.
    const find = ({ kpiFeedback }: Review) => kpiFeedback.find(({ id }) => id === numberIn(request, 'referenceId'));
    const review = found(reviews(request.world).all.find(find));
    readable(request, review.sheet.owner.id);
    const { kpi, rating, actual, comments, document } = find(review)!;
    return {
      ...{ kpiDataList: [rowOf(review, kpi)], startDate: review.sheet.program.startDate },
      ...{ rating, actual, comments, docId: document?.id, fileName: document?.docName },
    };
  });
}

function reviewToAskAbout(request: FastifyRequest, reviewHistoryId: number): Review {
  const review = held(request, reviews(request.world).by('id', reviewHistoryId));
  allow(review.stage === 'review' && !!review.plan.settings.kpiFeedbackEnabled, 'Colleagues cannot be asked about this review');
  return review;
}

const colleaguesFor = ({ world, user }: FastifyRequest, { sheet }: Review) =>
  world.people.filter(person => person !== user && person !== sheet.owner);

/** A KPI as the employee has reported it. What reviewers have said of it is not for colleagues. */
function rowOf(review: Review, { id }: StoredKpi): Kpi {
  // After publication the review's sheet contains the corrections, so the row is taken from the
  // employee's own version.
  const sheet = ownSheetOf(review);
  const documentOf = (kpi: StoredKpi) => {
    const { docId, docName } = kpi.isGroupKpi ? ({} as Partial<Kpi>) : entryOf(sheet, kpi, review.month);
    return { docId, docName };
  };
  // KPIs stand directly in a perspective, in its themes or one level down as children. They are
  // laid out flat so that one search by id reaches them.
  const rows = scoredPerspectives(sheet, review.month, documentOf)
    .flatMap(({ kpiList = [], themeList = [] }) => [...kpiList, ...themeList.flatMap(theme => theme.kpiList ?? [])])
    .flatMap(kpi => [kpi, ...(kpi.childKpis ?? [])]);
  return found(rows.find(({ kpiId }) => kpiId === id));
}
