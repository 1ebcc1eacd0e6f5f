import type { KnowRow } from '@ui/cards/card-rows';
import { sourceAuthor } from '@ui/cards/shared.rules';

/** News of people: reviews, feedback, coaching, kudos, careers. */
export const peopleRows: KnowRow[] = [
  {
    codes: ['PUBLISHED_SCORECARD_REVIEW'],
    shared: ['PUBLISHED_SCORECARD_REVIEW_SHARE'],
    head: (thread, { variantText, sender }) => {
      const { programName, startDate, endDate, isHRCreated, createdOn } = (thread.reference ?? {}) as Record<string, string>;
      const isShare = thread.type.endsWith('_SHARE');
      const person = sender(isHRCreated, isShare ? sourceAuthor(thread) : thread.subEmployee);
      return {
        message: variantText('supPublishedScorecardReviewTitleInHub', {
          supervisor: person.displayName,
          programName,
          startDate,
          endDate,
        }),
        person,
        date: isShare ? createdOn : thread.createdOn,
      };
    },
    tile: (thread, { variantText }) => ({
      picture: 'assets/imgs/btn-imgs/Reviews_scorecard.svg',
      text: variantText('publishedScorecardReviewCardText'),
      id: `publishedScorecardReviewMsg_${thread.id}`,
    }),
    open: (thread, _, page) => ({
      page: 'PublishedScorecardReviewDetails',
      params: { page, threadId: thread.id, from: 'PUBLISH' },
    }),
    readOnArrival: true,
    id: 'publishedScorecardReviewMessageData_',
  },
];
