/** Pairs for gradients, from light to full. The full one is the plain colour of a series. */
export const defaultColor = [
  ['#7b97ff', '#3460ff'],
  ['#5fd3c4', '#14a898'],
  ['#ffc773', '#f5a623'],
  ['#b79bf5', '#8258e0'],
  ['#f79ac0', '#e2548f'],
  ['#8fd4f7', '#38a9e6'],
  ['#b9d977', '#86b32e'],
  ['#f9a585', '#ec6a3a'],
  ['#9aa6c4', '#5b6b94'],
  ['#d2b48f', '#a67c48'],
];

export const defaultComparisionColumnColor = '#5C6662';
export const defaultTargetColor = '#555555';

/** The designer's colours come first. */
export const paletteOf = (own: string[] | undefined) => [
  ...(Array.isArray(own) ? own : []),
  ...defaultColor.map(([, full]) => full),
];
