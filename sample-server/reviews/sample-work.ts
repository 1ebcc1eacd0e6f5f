/*
 * Plays the part of whoever has a review, so that it carries believable content. doTheirPart fills
 * the review in and then passes it on; the stage it stands at decides what is written and which
 * closing words go along. The employee's values land in the KPIs of the sheet, while comments and
 * ratings go to the remarks of the review. Ratings and chosen options are worked out from the
 * owner's id, so the same owner gets the same ones each time.
 */
import dayjs from 'dayjs';
import { files } from '../shared/files';
import type { StoredKpi } from '../goals/goals.state';
import { periodAt } from '../goals/scores';
import { pdf } from '../shared/pdf';
import type { World } from '../shared/world';
import { takesValues } from './kpi-views';
import { categoriesFor, questionsIn } from './questions';
import { remarksOn, type Review, skillRemarks, type Stage } from './reviews.state';
import { answerSheetOf, lastDayOf, passOn } from './steps';
import { ratedSkills } from './views';

const answers: Record<number, string> = {
  511: 'We kept our promises to the other teams, also in the weeks when two of us were away.',
  513: 'To say no earlier, and to explain why.',
  521: 'Steady all year, and the first whom new colleagues turn to.',
  523: 'Leading a piece of work that spans two teams.',
  531: 'Compared with the other leads’ ratings on the calibration day.',
  541: 'A full year with two large projects, both of which arrived.',
  542: 'One project at a time next year, and a deputy for the payroll weeks.',
};

/**
 * Stages without an entry, such as the acknowledgement, are passed on without a comment.
 */
const closingWords: Partial<Record<Stage, string>> = {
  self: 'A good year, with a hard summer.',
  review: 'We have talked it through, and agree.',
  hr: 'In line with the other departments.',
  verification: 'The figures bear the ratings out.',
  lastWord: 'Thank you for this year.',
};

function answerAll(world: World, review: Review) {
  const sheet = answerSheetOf(world, review);
  if (!sheet) return;
  // The owner's id picks the option at index 1 or 2: id 7 gives 1 + 1 = 2, the third one. A list
  // of options therefore needs at least three entries; a question without a list gets no optionId.
  for (const { id, questionOptionCat } of questionsIn(categoriesFor(sheet.asked, review.plan.settings.templateType)))
    sheet.answers.set(id, {
      comments: answers[id],
      optionId: questionOptionCat?.questionOption?.[1 + (review.sheet.owner.id % 2)].id,
    });
}

function missingActual(world: World, review: Review, kpi: StoredKpi) {
  if (kpi.kpiType === 'QUALITATIVE') return { value: 'Done once, with good feedback from those who took part.' };
  if (kpi.kpiType !== 'INITIATIVE') return { value: kpi.isTextKpi ? kpi.target! : 1 };
  // The two days are sorted as text, which puts the earlier one first only while the target is
  // written year first, as lastDayOf does. A target of 2024-09-15 in a review up to 2024-06-30
  // gives 2024-06-30.
  const value = [kpi.target!, lastDayOf(review)].sort()[0];
  const document = pdf([kpi.kpiName, `Done on ${dayjs(value).format('D MMMM YYYY')}.`]);
  return { value, document: files(world).keep({ docName: 'Sign-off.pdf', document }) };
}

/** Everything that the one who has a review is asked for, short of passing it on. */
export function fillIn(world: World, review: Review) {
  const { sheet, stage } = review;
  const kpis = sheet.kpis.filter(takesValues);
  const commented = review.plan.settings.isCommentsMandatory ? kpis : kpis.slice(0, 1);
  const status = review.plan.settings.qualitativeStatus?.at(-1)?.title;
  const skills = ratedSkills(sheet).map(({ employeeCompetencyId }) => skillRemarks(review, employeeCompetencyId));
  // Three to five stars: owner 7 gets 3 + 7 % 3 = 4 at place 0, then 5, then 3. The supervisor's
  // ratings add one to the place, so they differ from the employee's for each skill.
  const stars = (place: number) => 3 + ((sheet.owner.id + place) % 3);
  answerAll(world, review);
  review.isTouched = true;

  if (stage === 'self') {
    // Only gaps are filled: an actual that the period already has stays as it is.
    for (const kpi of kpis) {
      const periodId = periodAt(sheet, kpi, review.month);
      if (!kpi.actuals.has(periodId)) kpi.actuals.set(periodId, { id: world.newId(), ...missingActual(world, review, kpi) });
    }
    for (const kpi of commented)
      Object.assign(remarksOn(review, kpi), { comments: 'Slow in spring, better since.', employeeQualitativeStatus: status });
    skills.forEach((skill, place) =>
      Object.assign(skill, { employeeRating: stars(place), userComments: 'I have worked on this all year.' }),
    );
  }
  if (stage === 'review') {
    for (const kpi of commented)
      Object.assign(remarksOn(review, kpi), { supComments: 'I see it the same way.', supervisorQualitativeStatus: status });
    skills.forEach((skill, place) =>
      Object.assign(skill, { supervisorRating: stars(place + 1), primaryVisorComments: 'Others have noticed it too.' }),
    );
  }
  if (stage === 'verification')
    for (const kpi of commented) remarksOn(review, kpi).verifierComments = 'Checked against the monthly figures.';
}

/** The one who has a review does their part, and passes it on. */
export function doTheirPart(world: World, review: Review) {
  // Comes first because it writes for the present stage and holder, and passOn replaces both.
  fillIn(world, review);
  passOn(world, review, closingWords[review.stage]);
}
