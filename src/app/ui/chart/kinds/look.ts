import { computed } from '@angular/core';
import { createGradientColor } from '@core/display/colors';
import { fromStart, numberFormat } from '@core/texts/language';
import { color as colors, type EChartsCoreOption, format } from 'echarts/core';
import type { ChartDescription, ChartPoint } from '../chart-description';

/** The room that a chart has, and what the user has chosen to see of it. */
export interface View {
  width: number;
  height: number;
  isLive: boolean;
  /** First category of the chosen stretch. */
  from: number;
  zoom: number;
}

export type Draw = (description: ChartDescription, view: View) => EChartsCoreOption;

/** The tokens of the theme once more: the library computes with colours, and so cannot take variables. */
export const ink = { text: '#1c2333', soft: '#5a6478', line: '#e3e7ef', shade: '#edf0f6', paper: '#ffffff' };
export const fontFamily = "'Nunito Sans Variable', system-ui, sans-serif";
export const lineHeight = 14;

export const axisText = { color: ink.soft, fontSize: 11, lineHeight };
export const labelText = { color: ink.text, fontSize: 11, fontWeight: 700, lineHeight };

export const textWidth = (text: string, size = 11) => format.getTextRect(text, `700 ${size}px ${fontFamily}`).width;
const mostMeasured = 100;
/** The widest of thousands of texts is one of the longest, and to measure them all would take seconds. */
export function widest(texts: string[]) {
  const measured = texts.length > mostMeasured ? texts.toSorted((a, b) => b.length - a.length).slice(0, mostMeasured) : texts;
  return measured.reduce((most, text) => Math.max(most, textWidth(text)), 0);
}

const compact = computed(() => numberFormat({ notation: 'compact', maximumSignificantDigits: 4 }));
/** Only axes shorten their numbers: K, M, B, T. An "M" stands for a thousand millions in Indonesian. */
export const shortened = (value: number) => fromStart(compact().format(value));

/** How much light a colour gives off, as eyes weigh it: from 0 to 1. */
function luminance(color: string): number {
  const [red, green, blue] = (colors.parse(color) ?? [255, 255, 255]).map(channel =>
    channel > 10 ? ((channel / 255 + 0.055) / 1.055) ** 2.4 : channel / 255 / 12.92,
  );
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** Black or white: on any colour one of them has a contrast of 4.5 to 1. */
export const inkOn = (color = ink.paper) => (luminance(color) > 0.179 ? '#000000' : ink.paper);

export function gradientOf(plain: string | undefined) {
  const colorStops = createGradientColor(plain || ink.soft)!.stops.map(([offset, color]) => ({ offset, color }));
  return { type: 'linear', x: 0, y: 0, x2: 0, y2: 1, colorStops };
}

/** A label that begins with the name of its point, as two lines: "North," and "1,200, 30%". */
export function labelLines({ name = '', label = '' }: ChartPoint): [string, string] {
  if (!label.startsWith(name)) return ['', label];
  const [, mark, rest] = /^([,:]?)\s*(.*)$/s.exec(label.slice(name.length))!;
  return [name + mark, rest];
}

/** Names under an axis stand upright while their words fit, then aslant; only of very many are some left out. */
export function categoryLabels(categories: string[], room: number) {
  const slot = room / Math.max(1, categories.length) - 2;
  const words = categories.flatMap(name => name.split(' '));
  if (widest(words) <= slot) return { ...axisText, interval: 0, width: slot, overflow: 'break' };
  if (slot >= 16)
    return { ...axisText, interval: 0, rotate: 45, width: Math.ceil(Math.min(110, widest(categories))), overflow: 'truncate' };
  return { ...axisText, hideOverlap: true };
}

/** Names beside an axis take what they need, up to a third of the chart. */
export function sideLabels(categories: string[], chartWidth: number) {
  const width = Math.ceil(Math.min(widest(categories), chartWidth / 3));
  const wraps = widest(categories.flatMap(name => name.split(' '))) <= width;
  return { ...axisText, lineHeight: 12, width, overflow: wraps ? 'break' : 'truncate' };
}

export const slider = {
  type: 'slider',
  brushSelect: false,
  showDetail: false,
  borderColor: 'transparent',
  backgroundColor: ink.shade,
  fillerColor: 'rgba(52, 96, 255, 0.16)',
  moveHandleSize: 0,
};
