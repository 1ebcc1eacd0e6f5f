import type { HubThread } from '@core/records/hub';
import type { Person } from '@core/records/people';
import type { CardTools } from '@ui/cards/card-rows';
import { sourceAuthor } from '@ui/cards/shared.rules';
import { isShare, referenceOf } from '../thread.rules';

/** The texts in what should be a list of them. */
export const textsIn = (list: unknown): string[] => [list].flat().filter(item => typeof item === 'string');

/** Who is behind the thread itself, also when somebody else shared it. */
export function authorOf(thread: HubThread, { sender }: CardTools): Person {
  return isShare(thread)
    ? sender(thread.reference?.['isHRCreated'], sourceAuthor(thread))
    : sender(thread.isHRCreated, thread.employee ?? {});
}

/** When the thread itself was written. A share may tell it, or only say when it was shared. */
export function dateOf(thread: HubThread): number {
  const { createdOn } = referenceOf<{ createdOn: number }>(thread);
  return (isShare(thread) && createdOn) || thread.createdOn;
}
