import type { ReviewStatus, SkillManagementEntry } from '../records/career';

export type LevelColor = 'danger' | 'warning' | 'success' | 'primary' | 'master';

/** The levels of a skill, from the lowest. Their names are text keys too, for `tv`. */
export const levels = [
  { score: 2, level: 'Beginner', color: 'danger', description: 'basicLevelDesc' },
  { score: 3, level: 'Intermediate', color: 'warning', description: 'proficientLevelDesc' },
  { score: 4, level: 'Advanced', color: 'success', description: 'advanceLevelDesc' },
  { score: 5, level: 'Expert', color: 'primary', description: 'expertLevelDesc' },
  { score: 6, level: 'Master', color: 'master', description: 'masterLevelDesc' },
] as const;

export const lowestLevel = 2;

/** The service may write a level as a text. */
const levelOf = (value: number | undefined) => levels.find(({ score }) => score === Number(value)) ?? levels[0];

/** Name and colour of a position of the slider. */
export function levelStyle(position: number | undefined): { level: string; color: LevelColor } {
  const { level, color } = levelOf(position);
  return { level, color };
}

/** Name of a stored value on a scale that ends at `rangeLength`. What the scale does not have counts as its lowest. */
export function levelName(value: number | undefined, rangeLength: number): string {
  const top = [4, 6].includes(rangeLength) ? rangeLength : 5;
  return levelOf(value && value <= top ? value : undefined).level;
}

/**
 * How much of its bar a level fills, in per cent. It is a fifth for each, so that one level is equally long wherever it is
 * read or changed; where a tenant has more levels than fit in, they are all a little shorter.
 */
export const barLength = (value: number | null | undefined, rangeLength = 0) => (100 * (value || 0)) / Math.max(5, rangeLength);

export const toPercent = (value: number | null | undefined) => `${Math.round(20 * (value || 0))}%`;

/** The level in a number or in a text such as "80%". Nothing when there is none. */
export function levelNumber(value: number | string | null | undefined): number | undefined {
  const level = typeof value === 'string' ? parseFloat(value) / (value.includes('%') ? 20 : 1) : value;
  return Number.isFinite(level) ? level! : undefined;
}

export const levelDescription = (entry: SkillManagementEntry | undefined, value: number | undefined) =>
  entry?.[levelOf(value).description] || undefined;

/** How somebody's own level stands to the one that a role asks for. */
export function rankedColour(required: number | undefined, own: number | undefined): LevelColor {
  const missing = (required ?? NaN) - (own ?? NaN);
  if (missing < 0) return 'primary';
  if (missing === 0) return 'success';
  return missing === 1 ? 'warning' : 'danger';
}

/** A colour as role records keep it. */
export const barClass = (color: string) => `bg-${color} progress-bar`;

const statusColours = { ReferredBack: 'bad', Approved: 'good', Pending: 'warning', Submitted: '' };

/** The kind of `chip` for a status. */
export const statusColour = (status: ReviewStatus) => statusColours[status] ?? 'plain';
