/*
 * Fills a world with one survey and one poll, both sent to everybody in world.people through
 * invite, which makes the invitations and cards. The questions are built once, so all the
 * invitations to a survey share the same ids for questions and options.
 */
import type { Question } from '../../src/app/features/surveys/survey.records';
import { day, hour } from '../shared/time';
import type { World } from '../shared/world';
import { invite } from './surveys.state';

export function seedSurveys(world: World) {
  // The order of the options matters: when a question is answered, the place of the option becomes
  // the rating, so Mostly is stored as 4.
  const ask = (type: Question['type'], heading: string, options: string[] = [], mandatory = true): Question => ({
    id: world.newId(),
    type,
    heading,
    mandatory,
    questionOptionCat: { questionOption: options.map(option => ({ id: world.newId(), option })) },
  });

  const questions = [
    ask('RADIO', 'I know what is expected of me.', ['Never', 'Seldom', 'Sometimes', 'Mostly', 'Always']),
    ask('MULTIPLE_CHOICE_QUESTIONS', 'Where do you work best?', ['In the office', 'At home', 'A mix of both']),
    ask('MA_MULTIPLE_CHOICE_QUESTIONS', 'What helps you to keep up?', [
      'The hub',
      'Short, regular meetings',
      'Mail',
      'Lunch together',
    ]),
    ask('LIST', 'How long have you been with us?', ['Less than a year', 'One to three years', 'Longer'], false),
    ask('EMPLOYEE_SELECTOR', 'Who helped you most this year?', [], false),
    ask('TEXT', 'What is the one thing that we should change?'),
  ];
  world.earlier(3 * day, () =>
    invite(world, { name: 'How do we work together?', by: world.signIns.hr, questions }, world.people),
  );

  const party = [ask('MULTIPLE_CHOICE_QUESTIONS', 'Where shall we celebrate?', ['On the boat', 'In the barn'])];
  // isPoll decides which type of card invite raises; the survey above leaves it out and gets the
  // other one.
  const poll = { name: 'Summer party: boat or barn?', by: world.who('Bruno Keller'), isPoll: true, questions: party };
  world.earlier(20 * hour, () => invite(world, poll, world.people));
}
