import type { ScoreGauge } from '@core/clients/profile.rules';
import type { ChartDescription } from './chart-description';

/** The reviewers' scores of one category around a circle, with the employee's own score in the middle. */
export function getPolarGraphData(
  kind: string,
  scores: (number | null)[],
  selfScore: number | null | undefined,
  selfColor: string | undefined,
  title: string,
  categories: string[],
  max: number,
): ChartDescription {
  if (kind !== 'polar') return { chart: { type: 'column' }, series: [] };
  return {
    chart: { type: 'polar', height: 400 },
    title,
    legend: { enabled: false },
    xAxis: { categories },
    yAxis: [{ min: 0, max, tickInterval: max / 2 }],
    series: [
      { name: 'score', type: 'column', data: scores.map(y => ({ y })) },
      { name: 'score', type: 'pie', data: [{ name: 'self', y: selfScore ?? null, color: selfColor }] },
    ],
  };
}

/** The small ring of a profile, with the score inside. */
export function getProgressChart({ status, color, title }: ScoreGauge): ChartDescription {
  return {
    chart: { type: 'solidgauge', height: 90 },
    tooltip: { enabled: false },
    yAxis: [{ min: 0, max: 100 }],
    pane: { startAngle: 0, endAngle: 360, background: '#DCDCDC', ringWidth: 8, text: title, fontSize: 20 },
    series: [{ name: '', data: [{ y: status, color, tooltip: { lines: [title] } }] }],
  };
}
