/*
 * Keeps the invitations of a world together with the rules for making, sorting and filling them.
 * Each invitation between two people starts with one blank answer for every question, and store()
 * later fills these blanks by their ids. The starting list is derived from departments and ids, so
 * that reviewers begin with work in different states. Other modules get the live objects and set
 * the status themselves; nothing here checks the order of states.
 */
import type {
  FeedbackAnswer,
  FeedbackComment,
  FeedbackInvitee,
  FeedbackQuestion,
  QuestionnaireResponse,
} from '../../src/app/core/records/feedback';
import { card, type SamplePerson } from '../people';
import { state, type World } from '../world';

/** Senior, junior, peer, other stakeholder, or from outside. */
export type Cohort = 'SI' | 'JI' | 'PI' | 'OS' | 'EXTERNAL';

/** One person asked for feedback about another. */
export interface Invitation {
  id: number;
  about: SamplePerson;
  /**
   * Invitations are made with either a reviewer or an outsider, so code that reads one has to
   * allow for its absence.
   */
  reviewer?: SamplePerson;
  outsider?: { displayName: string; email: string };
  cohort: Cohort;
  status: string;
  answers: FeedbackAnswer[];
  comments: FeedbackComment[];
}

export const programId = 360;

const scale = ['Not yet', 'Sometimes', 'Often', 'Nearly always', 'Always'];
/**
 * Option ids are the question's id times ten plus the position, while marks count from 1: the
 * third option of question 2 has id 22 and marks 3. An eleventh option would run into the ids of
 * the next question.
 */
const question = (id: number, heading: string, type: FeedbackQuestion['type'], options: string[]): FeedbackQuestion => ({
  id,
  heading,
  type,
  reasonLabel: type === 'OPEN_ENDED_QUESTION' ? null : 'What makes you say so?',
  questionOptionCat: {
    questionOption: options.map((option, index) => ({
      id: id * 10 + index,
      option,
      marks: index + 1,
      toPoint: index + 1,
      isNA: option === 'Cannot say',
    })),
  },
});

export const questions: FeedbackQuestion[] = [
  {
    ...question(1, 'Listens before deciding', 'RANGE_SCORING', [...scale, 'Cannot say']),
    instructions: 'Think of the last six months.',
  },
  question(2, 'Explains things so that everybody can follow', 'STAR_RATING', scale),
  question(3, 'How does the team work when this person leads?', 'MULTIPLE_CHOICE_QUESTIONS', ['Worse', 'The same', 'Better']),
  question(4, 'What should this person never stop doing?', 'OPEN_ENDED_QUESTION', []),
];

export const commentCategories = [
  { id: 1, title: 'Strengths', default: true, responseCommentId: 0 },
  { id: 2, title: 'What to try next', default: false, responseCommentId: 0 },
];

/**
 * The number of entries has to match the % 5 below. Repeated entries make a state more frequent.
 */
const statuses = ['INVITATION_SENT', 'INVITATION_SENT', 'RESPONSE_CREATED', 'RESPONSE_CREATED', 'RESPONSE_SUBMITTED'];

/** Everybody is asked about five colleagues, and by them in turn. */
export const invitations = state(world =>
  world.people.flatMap(reviewer => {
    // A small department yields fewer than five colleagues, and somebody alone in one is asked
    // about nobody.
    const closest = world.people.filter(one => one !== reviewer && one.department === reviewer.department);
    // Adding the reviewer's id shifts the start: reviewer 7 begins at 7 % 5 = 2, a draft, and his
    // third colleague gets (2 + 7) % 5 = 4, a submitted one.
    return closest.slice(0, 5).map((about, index) => invitation(world, about, reviewer, statuses[(index + reviewer.id) % 5]));
  }),
);

/**
 * Direct lines come first, then a shared supervisor; whoever fits none of these is another
 * stakeholder. EXTERNAL is not decided here but set when an outsider is added.
 */
export function cohortOf(reviewer: SamplePerson, about: SamplePerson): Cohort {
  if (reviewer.id === about.supervisorId) return 'SI';
  if (reviewer.supervisorId === about.id) return 'JI';
  return reviewer.supervisorId === about.supervisorId ? 'PI' : 'OS';
}

export function invitation(
  world: World,
  about: SamplePerson,
  reviewer: SamplePerson,
  status = 'INVITATION_PENDING',
): Invitation {
  // Every answer gets an id of its own, since the same question appears in many invitations and
  // store() tells answers apart by that id.
  const answers = questions.map(({ id, type }) => ({
    id: world.newId(),
    questionId: id,
    type,
    questionOptionId: null,
    reasonDescription: '',
  }));
  return { id: world.newId(), about, reviewer, cohort: cohortOf(reviewer, about), status, answers, comments: [] };
}

/** The reviewer as lists show one, with the state of the invitation. */
export const inviteeOf = ({ id, reviewer, outsider, cohort, status }: Invitation): FeedbackInvitee => ({
  ...(reviewer ? card(reviewer) : { employeeId: id, ...outsider }),
  programId,
  status,
  invitationId: id,
  inviteeType: cohort,
});

/** Marks are only sent with a draft: without them the stored ones stay. */
export function store(sent: Invitation, { responseAnswerList = [], responseCommentList }: QuestionnaireResponse) {
  // Marks are taken out first because Object.assign would also copy an undefined value over the
  // stored one.
  for (const { marks, ...answer } of responseAnswerList) {
    // The search stays within this invitation, so an answer id from elsewhere is ignored.
    const own = sent.answers.find(({ id }) => id === answer.id);
    if (own) Object.assign(own, answer, marks === undefined ? {} : { marks });
  }
  // The list is replaced as a whole: an empty one clears the comments, a missing one keeps them.
  if (responseCommentList) sent.comments = responseCommentList;
}
