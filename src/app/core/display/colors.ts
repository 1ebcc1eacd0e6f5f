interface Rgb {
  r: number;
  g: number;
  b: number;
}

/** A fill from top to bottom. */
interface Gradient {
  linearGradient: { x1: number; y1: number; x2: number; y2: number };
  stops: [position: number, color: string][];
}

/** A figure as the server rates it. Its flags are colours without "#". */
interface Rated {
  value?: { levelFlag?: string; trendFlag?: string; trend?: number | null };
}

const white = '#ffffff';

export const backgroundColor = ({ value }: Rated) => (value?.levelFlag ? `#${value.levelFlag}` : undefined);
export const trendForeColor = ({ value }: Rated) => (value?.trendFlag ? `#${value.trendFlag}` : undefined);
export const trendDirection = ({ value }: Rated) => ((value?.trend ?? 0) >= 0 ? 'up' : 'down');

export function hexToRgb(color: string): Rgb | null {
  const digits = /^#?([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i.exec(color);
  if (!digits) return null;
  const [r, g, b] = digits.slice(1).map(pair => parseInt(pair, 16));
  return { r, g, b };
}

const rgbToHex = (...channels: [r: number, g: number, b: number]) =>
  `#${channels.map(channel => channel.toString(16).padStart(2, '0')).join('')}`;

/** A colour that cannot be read stays as it is. */
function blend(from: string, to: string, share: number, round: (channel: number) => number): string {
  const [start, end] = [hexToRgb(from), hexToRgb(to)];
  if (!start || !end) return from;
  const channel = (name: keyof Rgb) => round(start[name] + (end[name] - start[name]) * share);
  return rgbToHex(channel('r'), channel('g'), channel('b'));
}

/** Lighter for an amount up to 1, darker for one down to -1. */
export function opacity<C extends string | undefined>(color: C, amount: number): C | string {
  return color && blend(color, amount > 0 ? white : '#000000', Math.abs(amount), Math.round);
}

const gradient = (top: string, bottom: string): Gradient => ({
  linearGradient: { x1: 0, y1: 0, x2: 0, y2: 1 },
  stops: [
    [0, top],
    [1, bottom],
  ],
});

export function createGradientColor(color: string | undefined, second?: string): Gradient | undefined {
  if (!color) return undefined;
  return second ? gradient(second, color) : gradient(opacity(color, 0.25), opacity(color, -0.08));
}

/** The colour of a value on a scale of one, two or three colours. With three, `middle` lies at `median`. */
export function colorGradient(
  value: number,
  min: number,
  max: number,
  low = white,
  middle?: string,
  high?: string,
  median = (min + max) / 2,
): string {
  const between = (from: string, to: string, start: number, end: number) =>
    blend(from, to, end === start ? 0 : Math.min(1, Math.max(0, (value - start) / (end - start))), Math.floor);
  const [first, second] = middle ? [low, middle] : [white, low];
  if (!high) return between(first, second, min, max);
  if (value === median) return second;
  return value > median ? between(second, high, median, max) : between(first, second, min, median);
}
