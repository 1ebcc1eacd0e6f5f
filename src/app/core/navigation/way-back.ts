import type { PageName } from './page-register';

/** How far a page leads back when it leaves. Without any of this the page alone goes. */
export interface Way {
  /** Back to the nearest page of that name, or to the first of the stack. */
  to?: PageName | 'first';
  /** Where there is no page of the wanted name, this one stays. */
  orStay?: boolean;
  /** Those right below go along, whichever of these they are: the steps of a flow. */
  with?: readonly PageName[];
  /** So many pages go, this one among them. */
  pages?: number;
  /** This tab is shown then, unless the person has gone elsewhere. */
  tab?: string;
}

/**
 * The place of the lowest page that goes with the one at `leaving`. `ground` is how many stay in any case. Where there is no
 * page of the wanted name, the one that was opened from the ground stays.
 */
export function lowestToGo(
  leaving: number,
  { to, orStay, with: steps = [], pages = 1 }: Way,
  ground: number,
  isAt: (place: number, page: PageName) => boolean,
): number {
  let lowest = Math.max(leaving + 1 - pages, Math.min(leaving, ground));
  if (to === 'first') return Math.min(leaving, ground);
  if (!to) {
    while (lowest > ground && steps.some(step => isAt(lowest - 1, step))) lowest--;
    return lowest;
  }
  while (lowest > 0 && !isAt(lowest - 1, to)) lowest--;
  return lowest || (orStay ? leaving + 1 : Math.min(leaving, ground + 1));
}
