import type { ChartDescription, ChartKind } from '../chart-description';

/**
 * Lazy loading: each family brings the parts of the library that it needs, when its first chart is shown. It names them by
 * their own paths: through the library's index, all of them would end up in one script.
 */
const families = {
  axes: () => import('./axes'),
  zoomed: () => import('./zoomed'),
  journey: () => import('./journey'),
  butterfly: () => import('./butterfly'),
  gantt: () => import('./gantt'),
  pie: () => import('./pie'),
  funnel: () => import('./funnel'),
  treemap: () => import('./treemap'),
  polar: () => import('./polar'),
  gauge: () => import('./gauge'),
  bullet: () => import('./bullet'),
  map: () => import('./map'),
};

type Family = keyof typeof families;

const familyOfKind: Record<ChartKind, Family> = {
  column: 'axes',
  bar: 'axes',
  line: 'axes',
  spline: 'axes',
  area: 'axes',
  areaspline: 'axes',
  scatter: 'axes',
  bubble: 'axes',
  waterfall: 'axes',
  candlestick: 'zoomed',
  journey: 'journey',
  butterfly: 'butterfly',
  gantt: 'gantt',
  pie: 'pie',
  funnel: 'funnel',
  pyramid: 'funnel',
  treemap: 'treemap',
  polar: 'polar',
  solidgauge: 'gauge',
  bullet: 'bullet',
  map: 'map',
};

export function familyOf({ chart, xAxis, navigator }: ChartDescription, isLive: boolean): Family {
  const family = familyOfKind[chart.type];
  const moves = navigator || chart.zoomType || xAxis?.max !== undefined;
  return family === 'axes' && isLive && moves ? 'zoomed' : family;
}

let lastTurn: Promise<unknown> = Promise.resolve();

/** Charts that appear together are drawn a frame apart: the first is seen without waiting for the others. */
export async function loadInTurn(family: Family) {
  const library = await loadFamily(family);
  const turn = lastTurn;
  lastTurn = turn.then(() => new Promise(painted => requestAnimationFrame(() => setTimeout(painted))));
  await turn;
  return library;
}

export async function loadFamily(family: Family) {
  const [{ Canvas }, { draw }] = await Promise.all([import('./canvas'), families[family]()]);
  return { family, Canvas, draw };
}
