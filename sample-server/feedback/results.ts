/*
 * Turns the submitted answers on a network into chart data and lists of comments. resultsOf picks
 * a person's published networks and resultOf builds one record from each, category by category,
 * while commentsOf gathers the texts on its own. Answers from invitations count only once
 * submitted. Nothing is stored, so each call calculates afresh from the current answers.
 */
import type { CommentGroup, Competency360, FeedbackAnswer, ResultCategory } from '../../src/app/core/records/feedback';
import { average, rounded } from '../shared/numbers';
import type { SamplePerson } from '../shared/people';
import type { World } from '../shared/world';
import { type Invitation, isSubmitted, type Network, networks } from './feedback.state';
import { commentCategories, maxScore, type Question, questions, scoreOf } from './questionnaire';
import { commentIn } from './steps';

/** The average of a single answer would be that answer. */
const fewestForAverage = 2;

/**
 * The set keeps the order of first appearance: Communication, Teamwork, Ownership. The empty list
 * drops a question without scores.
 */
const categoryNames = [...new Set(questions.flatMap(({ scores }) => scores?.category ?? []))];

/**
 * An undefined score vanishes in flatMap instead of counting as 0: 4, 'Cannot say' and 5 give [4,
 * 5], so an average of 4.5.
 */
const scoresIn = (answers: FeedbackAnswer[], asked: Question[]) =>
  answers.filter(({ questionId }) => asked.some(({ id }) => id === questionId)).flatMap(answer => scoreOf(answer) ?? []);

const answersOf = (invitations: Invitation[]) => invitations.flatMap(({ answers }) => answers);

/**
 * Too few scores give null, not 0, so that a gap cannot pass for a bad result: [4] gives null, [4,
 * 5] gives 4.5.
 */
const safeAverage = (scores: number[], fewest = fewestForAverage) =>
  scores.length < fewest ? null : rounded(average(scores), 1);

/**
 * Each question gets two spokes, one per group of reviewers, and the second half is reversed to
 * mirror the first. Communication has the titles Listens, Explains, Explains, Listens. The titles
 * and chartData both come from spokes, which keeps them in step.
 */
function categoryOf({ invitations, ownAnswers, owner }: Network, categoryName: string): ResultCategory {
  const asked = questions.filter(({ scores }) => scores?.category === categoryName);
  const given = invitations.filter(isSubmitted);
  const within = given.filter(({ reviewer }) => reviewer?.department === owner.department);
  const outside = given.filter(one => !within.includes(one));
  // Clockwise from the top, so that the own division has the left half.
  const spokes = [
    ...asked.map(question => ({ question, from: outside })),
    ...asked.map(question => ({ question, from: within })).reverse(),
  ];
  // Without a score the colour is that of anything below 3.5; 3.5 itself already gets the other
  // one. The own score needs just one answer, since it hides nobody.
  const score = safeAverage(scoresIn(answersOf(given), asked));
  return {
    categoryName,
    score,
    scoreColor: (score ?? 0) < 3.5 ? '#F5A623' : '#40C956',
    selfScore: safeAverage(scoresIn(ownAnswers, asked), 1),
    selfScoreColor: '#3A83FF',
    maxScore,
    titles: spokes.map(({ question }) => question.scores!.title),
    chartData: spokes.map(({ question, from }) => safeAverage(scoresIn(answersOf(from), [question]))),
  };
}

export function resultOf(network: Network): Competency360 {
  const { programId, programName, startDate, endDate, shows } = network.round;
  return {
    id: network.id,
    scorecardId: network.id,
    scorecardName: programName,
    startDate,
    endDate,
    programId,
    programID: programId,
    showConfigForScoreCommentChart: shows,
    competencyChartDataList: categoryNames.map(name => categoryOf(network, name)),
  };
}

/** What is published about somebody, newest first: all of it, or that of one year. */
export const resultsOf = (world: World, person: SamplePerson, year?: number): Competency360[] =>
  networks(world)
    .filter(({ owner, round, resultsThread }) => owner === person && resultsThread && (!year || round.year === year))
    .map(resultOf)
    .reverse();

/** In the order of the alphabet, which says nothing about who wrote them. */
export function commentsOf({ invitations, round }: Network): CommentGroup[] {
  // Only SCORE_COMMENT_CHART contains this word; a round that shows SCORE gives no comments at
  // all.
  if (!round.shows.includes('COMMENT')) return [];
  const given = invitations.filter(isSubmitted);
  // The filter makes a new array, so sorting in place leaves the caller's list alone. It also
  // drops null and blank texts.
  const group = (title: string, texts: (string | null | undefined)[]) => ({
    title,
    answerComments: texts
      .filter(text => text?.trim())
      .sort()
      .map(comment => ({ comment })),
  });
  const textsFor = ({ id }: Question) =>
    answersOf(given).flatMap(answer => (answer.questionId === id ? [answer.reasonDescription] : []));
  // Comment categories come before the reasons given per question, and a group without any text is
  // left out.
  return [
    ...commentCategories.map(({ id, title }) =>
      group(
        title,
        given.map(one => commentIn(one, id)),
      ),
    ),
    ...questions.map(question => group(question.heading, textsFor(question))),
  ].filter(({ answerComments }) => answerComments.length);
}
