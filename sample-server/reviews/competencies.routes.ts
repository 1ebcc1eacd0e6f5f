import dayjs from 'dayjs';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { performancePaths as paths } from '../../src/app/features/reviews/performance.paths';
import type { CompetencyComment, RatingChange } from '../../src/app/features/reviews/review.records';
import { resultsOf } from '../feedback/results';
import { readableSheet, sharedSheet } from '../goals/access';
import { files, type Upload } from '../shared/files';
import { allow, supervisorOf } from '../shared/rights';
import { at } from '../shared/routes';
import { found } from '../shared/world';
import { held, starsIn, viewerOf } from './access';
import { reviews, skillRemarks } from './reviews.state';
import { competenciesOf, ratedSkills } from './views';

export function reviewCompetencyRoutes(server: FastifyInstance) {
  server.get(at(paths.competencies), request => {
    const sheet = sharedSheet(request);
    const review = reviews(request.world).ofSheet(sheet);
    const viewer = review ? viewerOf(request, review) : request.user;
    return { data: sheet.program.competencyEnabled ? competenciesOf(sheet, review, viewer) : undefined };
  });
  server.post(at(paths.rate), request => {
    const rating = starsIn((request.body as RatingChange).rating);
    const { remarks, isOwn } = skillIn(request);
    remarks[isOwn ? 'employeeRating' : 'supervisorRating'] = rating;
    return { success: true };
  });
  server.post(at(paths.competencyComment), request => {
    const { remarks, isOwn, owner } = skillIn(request);
    const isPrimary = supervisorOf(request.world, owner) === request.user;
    const field = isOwn ? 'userComments' : isPrimary ? 'primaryVisorComments' : 'superVisorComments';
    const comment = (request.body as CompetencyComment)[field];
    allow(typeof comment === 'string', 'This comment is not yours to write');
    remarks[field] = comment;
    return { success: true };
  });
  for (const path of [paths.attachToCompetency, paths.detachFromCompetency])
    server.post(at(path), request => {
      const { remarks, isOwn } = skillIn(request);
      allow(isOwn, 'Documents are for the employee to attach');
      remarks.document = path === paths.attachToCompetency ? files(request.world).keep(request.body as Upload) : undefined;
      return { success: true, docId: remarks.document?.id, docName: remarks.document?.docName };
    });

  server.get(at(paths.results360), request => {
    const { owner, program } = readableSheet(request);
    return resultsOf(request.world, owner).filter(({ startDate }) => !dayjs(startDate).isAfter(program.endDate));
  });
}

/** The competency that a request is about, in a review that is the asker's to rate. */
function skillIn(request: FastifyRequest) {
  const { employeeCompetencyId } = request.body as { employeeCompetencyId: number };
  const review = found(
    reviews(request.world).all.find(({ sheet }) =>
      ratedSkills(sheet).some(skill => skill.employeeCompetencyId === employeeCompetencyId),
    ),
  );
  allow(['self', 'review', 'hr'].includes(held(request, review).stage), 'The ratings of this review stand');
  review.isTouched = true;
  return { remarks: skillRemarks(review, employeeCompetencyId), isOwn: review.stage === 'self', owner: review.sheet.owner };
}
