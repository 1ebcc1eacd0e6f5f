import type { HubThread } from '@core/records/hub';
import type { CardHead } from './card-rows';

/** Id of the heading of a card: its controls say by it to which card they belong. */
export const headingIdOf = ({ id }: HubThread) => `heading_${id}`;

const ofThread = { picture: 'cardImageIcon_', nobody: 'cardNoImageIcon_', message: 'cardTitle_', date: 'cardTitleDate_' };
const ofShare = { picture: 'cardShareIcon_', nobody: 'cardShareNoIcon_', message: 'cardShareMsg_', date: 'cardShareDate' };

/** Ids of the elements of a head. They end in the id of its title, unless the head brings its own. */
export function headIds({ person, isShareHead, ids }: CardHead, titleId: string) {
  const starts = isShareHead ? ofShare : ofThread;
  const avatar = person?.imageUrl === 'HR' ? 'cardHRIcon_' : person?.imageUrl ? starts.picture : starts.nobody;
  return {
    avatar: avatar + titleId,
    message: starts.message + titleId,
    date: starts.date + titleId,
    others: isShareHead ? `cardShareCount${titleId}` : undefined,
    pin: `cardLocationPin_${titleId}`,
    place: `cardShareLocation_${titleId}`,
    ...ids,
  };
}
