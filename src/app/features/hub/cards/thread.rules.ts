import { escapeMarkup } from '@core/display/escape';
import type { HubThread } from '@core/records/hub';

export const isShare = ({ type }: HubThread) => type.endsWith('_SHARE');

/** What a type of thread brings with it. Nothing of it is certain to be there. */
export const referenceOf = <T>({ reference }: HubThread) => (reference ?? {}) as Partial<T>;

/** Somebody in two programs gets two cards that would otherwise read alike. */
export const programLine = (name: string | undefined) => (name ? `<br><b>${escapeMarkup(name)}</b>` : '');
