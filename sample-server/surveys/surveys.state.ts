/*
 * Holds the invitations of a world and the cards that lead to them. Inviting stores one record for
 * each person and raises a card for that person with it; the survey itself is one object that all
 * of them share.
 */
import { todoTypes } from '../../src/app/core/records/type-codes';
import type { Answer, Question } from '../../src/app/features/surveys/survey.records';
import { todos } from '../hub/todos';
import { card, type SamplePerson } from '../shared/people';
import { isHR } from '../shared/rights';
import { state, type World } from '../shared/world';

export interface Survey {
  name: string;
  by: SamplePerson;
  isPoll?: boolean;
  questions: Question[];
}

/** One person's answers to a survey. */
export interface Invitation {
  id: number;
  survey: Survey;
  person: SamplePerson;
  answers: Answer[];
  comment: string;
  isSubmitted: boolean;
}

export const invitations = state((): Invitation[] => []);

export const surveyCards = todos<Invitation>({
  shows: ({ survey: { name, by } }) => ({
    programName: name,
    hrName: by.displayName,
    employee: card(by),
    isHRCreated: isHR(by),
  }),
});

export function invite(world: World, survey: Survey, people: SamplePerson[]) {
  for (const person of people) {
    // Answers are laid down in the order of the questions, one for each, because saving finds the
    // question of an answer by its position.
    const answers = survey.questions.map(({ id }) => ({ id: world.newId(), questionId: id, questionOptionId: null }));
    const invitation = { id: world.newId(), survey, person, answers, comment: '', isSubmitted: false };
    invitations(world).push(invitation);
    surveyCards(world).raise(survey.isPoll ? todoTypes.POLL_FEEDBACK : todoTypes.SUVEY_FEEDBACK, person, invitation);
  }
}
