/*
 * Decides which changes to a list of aspired roles are allowed, without storing anything. The kind
 * of a role is read from its `moonshot` mark, and each kind has its own limit. The `with...`
 * functions give either a list or the first objection met, and they leave the list they were given
 * unmodified. `Aspirations.change` tells the two results apart with `Array.isArray` and compares
 * lists by identity to see whether anything changed.
 */
import { sameName } from '@core/career/career.rules';
import type { RoleTitle } from '@core/records/career';
import type { TextValues } from '@core/texts/texts';
import { isMarked } from '@core/values/likeness';

export const kinds = {
  aspired: { limit: 3, full: 'addingAspiredRoleLimit', exists: 'aspiredRoleExist', saved: 'saveAspiredRole' },
  moonshot: { limit: 2, full: 'addingMoonshotRoleLimit', exists: 'moonShotRoleExist', saved: 'saveMoonshotRole' },
} as const;

export type Kind = keyof typeof kinds;

/** Why the list stays as it is. */
export interface Objection {
  text: string;
  values?: TextValues;
  /** No role of that kind fits in any more. */
  isFull?: boolean;
}

/** The new list, or why there is none. */
export type Outcome = RoleTitle[] | Objection;

export const kindOf = ({ moonshot }: RoleTitle): Kind => (isMarked(moonshot) ? 'moonshot' : 'aspired');

/**
 * Falls below 0 when a list already exceeds the limit: four aspired roles give -1. Comparisons
 * therefore use 0 as a bound and not as the one sign of a full list.
 */
export const roomFor = (kind: Kind, list: RoleTitle[]) => kinds[kind].limit - list.filter(role => kindOf(role) === kind).length;

/**
 * Gives the stored object itself, which `withMoonshot` needs to find its place by identity.
 */
export const named = (list: RoleTitle[] | undefined, title: string) => list?.find(role => sameName(role.title, title));

const asKind = (role: RoleTitle, kind: Kind): RoleTitle => (kind === 'moonshot' ? { ...role, moonshot: true } : role);

const full = (kind: Kind, list: RoleTitle[]): Objection | undefined =>
  roomFor(kind, list) > 0 ? undefined : { text: kinds[kind].full, isFull: true };

/** What speaks against a role that was searched for. A recommended one is to be ticked instead. */
export function objectionTo(title: string, kind: Kind, list: RoleTitle[], recommended: RoleTitle[]): Objection | undefined {
  const values = { skillVal: title };
  // Room comes before names, because the `isFull` of this objection tells the modal to close.
  if (roomFor(kind, list) <= 0) return full(kind, list);
  if (named(recommended, title)) return { text: 'recommendedRoleolesExistAlertMsg', values };
  return named(list, title) && { text: 'aspiredRoleolesExistAlertMsg', values };
}

export function withSearched(list: RoleTitle[], found: RoleTitle, kind: Kind, recommended: RoleTitle[]): Outcome {
  const { title, score, skills } = found;
  const role = asKind({ title, score, skills, recommendedRoleStrength: 0.1 }, kind);
  // The page has checked the typed title before; here the service's title is checked against the
  // list as stored.
  return objectionTo(title, kind, list, recommended) ?? [...list, role];
}

export function withTicked(list: RoleTitle[], ticked: RoleTitle[], kind: Kind): Outcome {
  const noRoom = full(kind, list);
  if (noRoom) return noRoom;
  // Exact titles are compared first, and the kind of the stored role picks the text. Titles that
  // differ but count as the same name go on to the checks below.
  const [twin] = ticked.flatMap(({ title }) => list.filter(role => role.title === title));
  if (twin) return { text: kinds[kindOf(twin)].exists };
  const added = ticked.filter(({ title }) => !named(list, title));
  // With A stored, the room for aspired roles is 3 - 1 = 2, so ticking B, C and D is refused with
  // a `difference` of 2.
  const difference = roomFor(kind, list);
  if (added.length > difference) return { text: 'remainingRolesCount', values: { difference } };
  // Fewer roles than ticked means that `named` found a duplicate. The whole selection is refused,
  // not just that role.
  if (added.length < ticked.length) return { text: kinds[kind].exists };
  return [...list, ...added.map(role => asKind(role, kind))];
}

export function withRole(list: RoleTitle[], role: RoleTitle, kind: Kind): Outcome {
  if (named(list, role.title)) return { text: 'aspiredRoleExist' };
  return full(kind, list) ?? [...list, asKind(role, kind)];
}

/** An aspired role becomes a moonshot in its place. */
export function withMoonshot(list: RoleTitle[], role: RoleTitle): Outcome {
  const stored = named(list, role.title);
  if (!stored) return withRole(list, role, 'moonshot');
  // The same array goes back, so the caller sees no change and shows no text about saving.
  if (kindOf(stored) === 'moonshot') return list;
  return full('moonshot', list) ?? list.map(one => (one === stored ? asKind(one, 'moonshot') : one));
}

export function mayBecomeMoonshot(list: RoleTitle[], title: string): boolean {
  // The role is left out before counting, so that it does not take up its own place. A may change
  // within the aspired A, B and C, as two others leave room for one; a new D finds three others
  // and is not offered.
  const others = without(list, title);
  return (
    kindOf(named(list, title) ?? { title }) === 'aspired' && roomFor('moonshot', others) > 0 && roomFor('aspired', others) > 0
  );
}

export const without = (list: RoleTitle[], title: string) => list.filter(role => !sameName(role.title, title));
