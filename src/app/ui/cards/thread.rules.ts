import { escapeName } from '@core/display/escape';
import type { HubThread } from '@core/records/hub';
import type { Person } from '@core/records/people';
import type { CardTools } from './card-rows';
import { sourceAuthor } from './shared.rules';

export const isShare = ({ type }: HubThread) => type.endsWith('_SHARE');

/** What a type of thread brings with it. Nothing of it is certain to be there. */
export const referenceOf = <T>({ reference }: HubThread) => (reference ?? {}) as Partial<T>;

/** Somebody in two programs gets two cards that would otherwise read alike. */
export const programLine = (name: string | undefined) => (name ? `<br><b>${escapeName(name)}</b>` : '');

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
