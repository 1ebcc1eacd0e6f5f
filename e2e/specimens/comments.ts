/*
 * Puts conversations under the threads that earlier seeds left in `told`, so it has to run after
 * them. The type of a thread picks the remarks, and its id decides how many are said and by whom,
 * so the same ids give the same talk.
 */
import { Conversation } from '../../sample-server/hub/comments.state';
import { hub } from '../../sample-server/hub/hub.state';
import { minute } from '../../sample-server/shared/time';
import type { Specimens } from './specimens';

const congratulations = [
  'Well deserved!',
  'Congratulations, and thank you from all of us.',
  'I was there. Every word is true.',
  'Lunch is on me.',
  'This made my morning.',
  'Wonderful!',
  'Can we do the same in our team?',
  'More of this, please.',
  'So good to work with you.',
  'Hear, hear.',
  'You make it look easy.',
  'Thank you!',
];
const remarks: Record<string, string[]> = {
  ANNOUNCEMENT_NOTIFICATION: ['Thank you for the early notice.', 'Looking forward to it!', 'Count me in.'],
  KUDOS_INFO: congratulations,
  PUBLISHED_SCORECARD_REVIEW: ['A strong half-year. Thank you for all you did!'],
};

/** Some threads have been talked about: those for everybody by anybody, a review by the one who wrote it. */
export function commentSpecimens({ world, told }: Specimens) {
  for (const { id, type, createdOn, employee } of told) {
    const isReview = type === 'PUBLISHED_SCORECARD_REVIEW';
    const authors = isReview ? [world.person(employee!.id!)] : world.people;
    // An id of 15 gives 15 % 13 = 2 comments and a multiple of 13 gives none. The highest
    // remainder, 12, uses the whole list of congratulations.
    const said = (remarks[type] ?? []).slice(0, isReview ? 1 : id % 13).map((comment, index) => ({
      author: authors[(id + index * 5) % authors.length],
      comment,
      commentedOn: createdOn + (index + 1) * minute,
    }));
    // Types without remarks arrive here with an empty list and get no conversation.
    if (said.length) new Conversation(hub(world), world, id).add(...said);
  }
}
