import type { FeedbackAnswer, Outsider } from '../../src/app/core/records/feedback';
import { hub } from '../hub/hub.state';
import type { SamplePerson } from '../shared/people';
import { dateText, feedbackProgram, thisYear } from '../shared/programs';
import { supervisorOf } from '../shared/rights';
import { day, hour } from '../shared/time';
import type { World } from '../shared/world';
import { type Invitation, type Network, type Round } from './feedback.state';
import { commentCategories, questionOf } from './questionnaire';
import { accept, add, begin, chooserOf, emptyAnswers, end, send, store, submit, suggest } from './steps';

const strengths = [
  'Asks the question that everybody else avoids.',
  'Stays calm when a release goes wrong, and so do the rest of us.',
  'Always has time for somebody who is new.',
  'Turns a vague wish into a plan within a day.',
  'Gives credit where it is due.',
];
const advice = ['Write decisions down.', '', 'Show work earlier, while it is still rough.', 'Say no more often.', ''];
const examples = [
  'Challenged the launch date, with good reasons.',
  'Said in the retrospective what nobody else dared to.',
  'Changed my mind about the pricing page.',
];
const customer = { externalName: 'Ruth Adler', externalEmail: 'ruth@bluefin.example', externalType: 'CUSTOMER' };

const anyOf = (texts: string[], number: number) => texts[number % texts.length];

/** Mostly good, and the same in every world. */
const filledIn = (answers: FeedbackAnswer[], number: number) =>
  answers.map(answer => {
    const { type, needsReason, questionOptionCat } = questionOf(answer);
    if (type === 'OPEN_ENDED_QUESTION') return answer;
    const option = questionOptionCat.questionOption[[3, 2, 4, 3, 1, 3, 4][(number + answer.questionId ** 2) % 7]];
    const reasonDescription = needsReason ? anyOf(examples, number) : null;
    return { ...answer, questionOptionId: option.id, marks: option.marks, reasonDescription };
  });

function respond(world: World, invitation: Invitation) {
  const { owner, round, invitations } = invitation.network;
  const number = owner.id + round.programId + invitations.indexOf(invitation);
  accept(world, invitation);
  store(invitation, {
    responseAnswerList: filledIn(invitation.answers, number),
    responseCommentList: [strengths, advice].map((texts, index) => ({
      comment: anyOf(texts, number),
      queResponseCommentCategoryId: commentCategories[index].id,
    })),
  });
  submit(world, invitation);
}

/** The supervisor, three of the same team and two from elsewhere. */
function usualReviewers(world: World, owner: SamplePerson): SamplePerson[] {
  const place = world.people.indexOf(owner);
  const others = [...world.people.slice(place + 1), ...world.people.slice(0, place)].filter(one => !one.accountExpired);
  const peers = others.filter(one => one.supervisorId === owner.supervisorId).slice(0, 3);
  const team = world.teamOf(owner);
  const farther = team.length ? team : others.filter(one => one.department !== owner.department && !world.teamOf(one).length);
  return [supervisorOf(world, owner)!, ...peers, ...farther.slice(0, 2)];
}

function invite(world: World, network: Network, reviewers: (SamplePerson | Outsider)[]): Invitation[] {
  const invitations = reviewers.map(one => add(world, network, chooserOf(world, network), one));
  send(world, network, invitations);
  return invitations;
}

/** A whole round, with nothing left of it in the supervisor's feed. */
function complete(world: World, network: Network, reviewers: (SamplePerson | Outsider)[]) {
  network.ownAnswers = filledIn(emptyAnswers(world), network.owner.id);
  const invitations = invite(world, network, reviewers);
  for (const one of invitations.reverse()) respond(world, one);
  hub(world).close(supervisorOf(world, network.owner)!, network.answersThread!);
}

const settings = {
  revertInvite: false,
  enableModifyNetwork: false,
  employeeLevel: 'ALL',
  limitNetworkFeedbackSuggestion: false,
};

function roundOf(year: number, number: number, more: Partial<Round> = {}): Round {
  const program = feedbackProgram(year);
  const programId = program.programId + 1000 * number;
  return { ...program, programId, year, chosenBy: 'self', settings, shows: 'SCORE_COMMENT_CHART', ...more };
}

function seedResults(world: World, year: number) {
  const { employee, manager, hr } = world.signIns;
  const everybody = world.people.filter(({ supervisorId }) => supervisorId);
  const endedAgo = (days: number) => ({
    startDate: dateText(world.now() - (days + 42) * day),
    endDate: dateText(world.now() - days * day),
  });
  const rounds: [Round, SamplePerson[], ago: number][] = [
    [roundOf(year - 1, 0), [employee, manager, hr], world.now() - new Date(year - 1, 11, 31, 12).getTime()],
    [roundOf(year, 1, { programName: 'Skills pulse', shows: 'SCORE', ...endedAgo(40) }), [employee, manager, hr], 39 * day],
    [roundOf(year, 2, { programName: 'Working together', ...endedAgo(2) }), everybody, 26 * hour],
  ];
  for (const [round, owners, ago] of rounds)
    for (const owner of owners) {
      const reviewers = [...usualReviewers(world, owner), ...(round.year < year ? [customer] : [])];
      world.earlier(ago, () => complete(world, begin(world, round, owner), reviewers));
    }
}

/** People choose for themselves. The three who sign in have yet to, and are asked about others. */
function seedOwnChoice(world: World, year: number) {
  const round = roundOf(year, 0);
  const { employee, manager, hr } = world.signIns;
  for (const owner of [employee, manager, hr]) begin(world, round, owner);

  for (const name of ['Priya Raman', 'Tomasz Wilk', 'Aiko Morita', 'Lena Okafor', 'Mateo Ruiz']) {
    const network = begin(world, round, world.who(name));
    const others = ['Sanna Virtanen', 'Kofi Mensah'].map(one => world.who(one));
    const [own, boss, ...rest] = invite(world, network, [employee, manager, ...others]);
    if (name === 'Priya Raman') for (const one of [boss, ...rest]) respond(world, one);
    if (name === 'Aiko Morita') accept(world, own);
    if (name === 'Mateo Ruiz') respond(world, own);
  }
  const omar = world.who('Omar Khalil');
  respond(world, invite(world, begin(world, round, omar), usualReviewers(world, omar))[1]);
}

/** Supervisors choose, and their teams are at every stage of that. */
function seedSupervisorsChoice(world: World, year: number) {
  const round = roundOf(year, 3, {
    programName: 'Team feedback',
    chosenBy: 'supervisor',
    settings: { ...settings, enableModifyNetwork: true, employeeLevel: 'MYTEAM', limitNetworkFeedbackSuggestion: true },
  });
  const [, sanna, kofi, nurul] = ['Jonas Felber', 'Sanna Virtanen', 'Kofi Mensah', 'Nurul Hassan', 'Wei Zhang'].map(name =>
    begin(world, round, world.who(name)),
  );
  const people = (...names: string[]) => names.map(name => world.who(name));
  const wished = people('Aiko Morita', 'Lena Okafor', 'Fatima Zahra').map(one => add(world, sanna, sanna.owner, one));
  suggest(world, sanna, wished);

  const reviewers = people('Priya Raman', 'Tomasz Wilk', 'Lena Okafor', 'Aiko Morita', 'Ingrid Solheim', 'Maren Oduya');
  const [priya, tomasz, lena] = invite(world, kofi, reviewers);
  respond(world, priya);
  accept(world, tomasz);
  end(world, lena, 'INVITATION_REJECTED');

  complete(world, nurul, people('Maren Oduya', 'Priya Raman', 'Tomasz Wilk', 'Mateo Ruiz'));
}

/** HR asks about the heads of department, and nobody may decline. */
function seedLeadership(world: World, year: number) {
  const round = roundOf(year, 4, { programName: 'Leadership feedback', chosenBy: 'hr' });
  for (const owner of [world.signIns.manager, world.signIns.hr])
    invite(world, begin(world, round, owner), usualReviewers(world, owner));
}

export function seedFeedback(world: World) {
  // Not that of the day on which a round began: on New Year's Day those of the last year are over.
  const year = thisYear(world);
  seedResults(world, year);
  world.earlier(5 * day, () => seedLeadership(world, year));
  world.earlier(3 * day, () => seedSupervisorsChoice(world, year));
  world.earlier(20 * hour, () => seedOwnChoice(world, year));
}
