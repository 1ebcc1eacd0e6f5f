/*
 * Serves the competencies of a scorecard and takes the ratings, comments and documents that are
 * given to them during its review. Reading works without a review and then shows the sheet to the
 * asker directly. The writing routes go through `skillIn`, which finds the review, checks whose
 * turn it is and marks it as touched. The remarks it returns are the kept ones, so setting a field
 * on them is the saving.
 */
import dayjs from 'dayjs';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { performancePaths as paths } from '../../src/app/features/reviews/performance.paths';
import { resultsOf } from '../feedback/results';
import { readableSheet, sharedSheet } from '../goals/access';
import { files } from '../shared/files';
import { allow, supervisorOf } from '../shared/rights';
import { answering } from '../shared/routes';
import { found } from '../shared/world';
import { held, starsIn, viewerOf } from './access';
import { reviews, skillRemarks } from './reviews.state';
import { competenciesOf, ratedSkills } from './views';

export function reviewCompetencyRoutes(server: FastifyInstance) {
  const { read, write } = answering(server);

  read(paths.competencies, request => {
    const sheet = sharedSheet(request);
    const review = reviews(request.world).ofSheet(sheet);
    const viewer = review ? viewerOf(request, review) : request.user;
    const { employeeId = sheet.owner.id } = request.values;
    // The id may come as text, hence `Number`. If it is not that of the sheet's owner, the answer
    // has no data instead of being a refusal.
    const hasSkills = sheet.program.competencyEnabled && Number(employeeId) === sheet.owner.id;
    return { data: hasSkills ? competenciesOf(sheet, review, viewer) : undefined };
  });
  write(paths.rate, (request, { employeeCompetencyId, rating }) => {
    // Comes before `skillIn`, which marks the review as touched: a rating of 6 must not do that.
    const stars = starsIn(rating);
    const { remarks, isOwn } = skillIn(request, employeeCompetencyId);
    remarks[isOwn ? 'employeeRating' : 'supervisorRating'] = stars;
  });
  write(paths.competencyComment, (request, said) => {
    const { remarks, isOwn, owner } = skillIn(request, said.employeeCompetencyId);
    const isPrimary = supervisorOf(request.world, owner) === request.user;
    // In the employee's own stage the comment is theirs. Later it depends on whether the asker is
    // the owner's supervisor or somebody else. Only this one field is read from what was sent.
    const field = isOwn ? 'userComments' : isPrimary ? 'primaryVisorComments' : 'superVisorComments';
    const comment = said[field];
    allow(typeof comment === 'string', 'This comment is not yours to write');
    remarks[field] = comment;
  });
  const evidenceIn = (request: FastifyRequest, employeeCompetencyId: number) => {
    const { remarks, isOwn } = skillIn(request, employeeCompetencyId);
    allow(isOwn, 'Documents are for the employee to attach');
    return remarks;
  };
  write(paths.attachToCompetency, (request, { employeeCompetencyId, ...file }) => {
    // The left side is evaluated first, so the right to attach is checked before the file is kept.
    evidenceIn(request, employeeCompetencyId).document = files(request.world).keep(file);
  });
  write(paths.detachFromCompetency, (request, { employeeCompetencyId }) => {
    evidenceIn(request, employeeCompetencyId).document = undefined;
  });

  read(paths.results360, request => {
    const { owner, program } = readableSheet(request);
    // A round that starts on the last day of the program still counts.
    return resultsOf(request.world, owner).filter(({ startDate }) => !dayjs(startDate).isAfter(program.endDate));
  });
}

/** The competency that a request is about, in a review that is the asker's to rate. */
function skillIn(request: FastifyRequest, employeeCompetencyId: number) {
  const review = found(
    reviews(request.world).all.find(({ sheet }) =>
      ratedSkills(sheet).some(skill => skill.employeeCompetencyId === employeeCompetencyId),
    ),
  );
  // `held` comes first and lets only the one through whose turn it is. `isOwn` can therefore go by
  // the stage alone.
  allow(['self', 'review', 'hr'].includes(held(request, review).stage), 'The ratings of this review stand');
  review.isTouched = true;
  return { remarks: skillRemarks(review, employeeCompetencyId), isOwn: review.stage === 'self', owner: review.sheet.owner };
}
