/*
 * Puts a two hours old review into the feed of each person, with their supervisor, if any, as the
 * second person on the card.
 */
import { card } from '../people';
import { seedHub } from './hub.state';

const hour = 60 * 60 * 1000;

seedHub((hub, world) => {
  for (const person of world.people) {
    // One call for each person makes separate threads with ids of their own.
    hub.tell([person], {
      type: 'PUBLISHED_SCORECARD_REVIEW',
      createdOn: world.now() - 2 * hour,
      employee: card(person),
      subEmployee: person.supervisorId ? card(world.person(person.supervisorId)) : undefined,
      actionList: ['LIKE', 'COMMENT', 'SHARE'],
      canComment: true,
      likeCount: 3,
      reference: { programName: 'Growth 2026', startDate: '01-Jan-2026', endDate: '30-Jun-2026' },
    });
  }
});
