/*
 * Plays two rounds of sample reviews by letting people do their part day by day in the past. For
 * each person with a supervisor, the older round ends as done unless they are listed as overdue,
 * and the current one stops where their course says. Old cards and news are then mostly cleared
 * away. Opinions are seeded last, as they hang on reviews that must exist by then.
 */
import dayjs from 'dayjs';
import { isQualitative } from '../../src/app/core/records/scorecard';
import { knowTypes, todoTypes } from '../../src/app/core/records/type-codes';
import { monthId } from '../goals/catalogue';
import { goals, type Sheet } from '../goals/goals.state';
import { colourOf } from '../goals/scores';
import { card, type SamplePerson } from '../shared/people';
import { dateText } from '../shared/programs';
import { hrOf, supervisorOf } from '../shared/rights';
import { day, hour } from '../shared/time';
import type { World } from '../shared/world';
import { seedOpinions } from './opinions.seed';
import type { Review, Stage } from './reviews.state';
import { doTheirPart, fillIn } from './sample-work';
import { lastDayOf, openReview, reviewCards, reviewNews, sendBack } from './steps';
import { overallScoreOf } from './views';

/** Where a review gets to, and what happens to it there. */
type Course = [stage: Stage, then?: (world: World, review: Review) => void];

const backToEmployee = (world: World, review: Review) =>
  sendBack(world, review, review.sheet.owner, 'Please say more about the summer. The figures alone do not explain it.');
const backToSupervisor = (world: World, review: Review) =>
  sendBack(
    world,
    review,
    supervisorOf(world, review.sheet.owner)!,
    'The stars are higher than the figures. Please have another look.',
  );

/** The round that is under way. Those who are not named have not begun. */
const running: Record<string, Course> = {
  'Maren Oduya': ['review', backToEmployee],
  'Priya Raman': ['review'],
  'Tomasz Wilk': ['review', fillIn],
  'Lena Okafor': ['review'],
  'Aiko Morita': ['verification', backToSupervisor],
  'Mateo Ruiz': ['verification'],
  'Sanna Virtanen': ['lastWord'],
  'Kofi Mensah': ['done'],
  'Omar Khalil': ['review'],
  'Grace Lindqvist': ['verification'],
  'Rafael Costa': ['verification'],
  'Ines Moreau': ['verification'],
  'Daniel Kim': ['verification'],
  'Marko Jović': ['lastWord'],
  'Siti Rahayu': ['acknowledgement'],
  'Arjun Mehta': ['hr'],
  'Fatima Zahra': ['hr', fillIn],
  'Chanya Suk': ['lastWord'],
  'Elif Demir': ['lastWord'],
};

/** The round before is over, but for these. */
const overdue: Record<string, Course> = {
  'Jonas Felber': ['acknowledgement'],
  'Helena Brandt': ['acknowledgement'],
  'Lena Okafor': ['review'],
  'Bruno Keller': ['hr'],
};

/**
 * The farthest course takes five steps to done, and one more day is set aside for what happens
 * there. So no step falls in the future.
 */
const longestWay = 6;

/** Opens a review that long ago, and takes a step every day. */
function play(world: World, sheet: Sheet, month: number, [stage, then]: Course, ago: number): Review {
  const review = world.earlier(ago, () => openReview(world, sheet, month));
  let step = 1;
  // The loop ends only at the named stage, so that stage has to be on the plan's way. Those with
  // 'hr' need a plan that has it.
  while (review.stage !== stage) world.earlier(ago - step++ * day, () => doTheirPart(world, review));
  // This comes a day after the last step. A review that reached its stage in two steps has it on
  // the third day.
  world.earlier(ago - step * day, () => then?.(world, review));
  // Nobody has anything left to do in a finished review, so its cards are closed.
  if (review.stage === 'done') reviewCards(world).settle(review);
  return review;
}

function sheetsIn(world: World, person: SamplePerson, year: number) {
  return goals(world)
    .sheetsOf(person)
    .filter(({ program }) => dayjs(program.startDate).year() === year);
}

/** HR has filed the signed report. */
function fileReport(world: World, review: Review) {
  const { owner, program } = review.sheet;
  // Seen as the owner, since the report is addressed to them.
  const reviewScore = overallScoreOf(review, owner);
  const reference = {
    ...{ programName: program.programName, startDate: dateText(program.startDate), endDate: dateText(lastDayOf(review)) },
    ...{ reviewScore, reviewScoreColor: colourOf(reviewScore), empCodeProgram: `${owner.displayName}, ${owner.employeeCode}` },
  };
  const news = { type: knowTypes.REVIEW_PDF_THREAD_INFO, programId: program.programId, employee: card(hrOf(world, owner)) };
  reviewNews(world).tell([owner], review, { ...news, reference });
}

/** A round that looks back on the months that are over, and the one of the year before. */
export function seedReviews(world: World) {
  const lastMonth = dayjs(world.now()).subtract(1, 'month');
  // The year is counted from last month and not from today. In January last month is still
  // December, so the older round moves back one more year.
  const yearBefore = lastMonth.subtract(1, 'year').endOf('year');

  for (const person of world.people.filter(({ supervisorId }) => supervisorId)) {
    // Just the first sheet of that year is played, and there must be one.
    const [past] = sheetsIn(world, person, yearBefore.year());
    // The older round opened eight days after its year ended, which is the time that this reaches
    // back to.
    const since = world.now() - yearBefore.add(8, 'day').valueOf();
    const old = play(world, past, monthId(yearBefore), overdue[person.displayName] ?? ['done'], since);
    for (const type of [knowTypes.APPROVE_REVIEW_EMPINFO, knowTypes.SCORECARD_ACKNOWLEDGED_INFO])
      reviewNews(world).withdraw(old, type);
    // Twenty days after the opening a completed round is long over, as its steps take one day
    // each.
    if (person === world.signIns.manager) world.earlier(since - 20 * day, () => fileReport(world, old));
    if (person !== world.signIns.employee) reviewCards(world).settle(old, { type: todoTypes.APPRAISAL_SATISFACTION });

    for (const sheet of sheetsIn(world, person, lastMonth.year())) {
      // Goals in words stay with the employee, whatever is listed for the person. Their plan has
      // no 'lastWord' or 'hr', so a course to one of these would never arrive.
      const course = (!isQualitative(sheet.program) && running[person.displayName]) || ['self'];
      // The hours keep the reviews from opening at the same moment. An id of 13 gives 1 + 4, so
      // that review opened six days and five hours ago.
      play(world, sheet, monthId(lastMonth), course, longestWay * day + (1 + (person.id % 9)) * hour);
    }
  }

  seedOpinions(world);
}
