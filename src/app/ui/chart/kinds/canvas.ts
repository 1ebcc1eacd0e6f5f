/*
 * Keeps one chart drawn as SVG in an element and ties its taps and tooltips to the description.
 * `show` can be called again for each new state: it fits the size, lets the given `draw` make the
 * options and hands them over whole. Items of a drawing carry `at`, a row and an index into the
 * description, and both taps and tooltips find their point by it.
 */
import { escapeMarkup } from '@core/display/escape';
import 'echarts/lib/component/tooltip';
import { type ECharts, init, use } from 'echarts/core';
import { LabelLayout } from 'echarts/features';
import { SVGRenderer } from 'echarts/renderers';
import type { ChartDescription, Tooltip } from '../chart-description';
import { pointAt, tooltipOf } from '../chart.rules';
import { type Draw, fontFamily, ink, type View } from './look';

use([SVGRenderer, LabelLayout]);

/** Which point of the description an item of the drawing stands for. Helpers and ornaments stand for none. */
const placeOf = (event: unknown) => (event as { data?: { at?: [number, number] } }).data?.at;

/**
 * The library puts the string of a formatter into the page as HTML, so the texts are escaped
 * before the tags go round them.
 */
function toMarkup({ heading, lines }: Tooltip): string {
  const head = heading ? `<div style="font-size:17px;margin-bottom:8px">${escapeMarkup(heading)}</div>` : '';
  return head + lines.map(line => `<div>${escapeMarkup(line)}</div>`).join('');
}

/** One living chart of the library. */
export class Canvas {
  private readonly chart: ECharts;

  constructor(element: HTMLElement, { width, height }: View, tapped: (row: number, index: number) => void) {
    this.chart = init(element, undefined, { renderer: 'svg', width, height });
    this.chart.on('click', event => {
      const place = placeOf(event);
      if (place) tapped(...place);
    });
  }

  show(description: ChartDescription, view: View, draw: Draw) {
    const { width, height } = view;
    if (this.chart.getWidth() !== width || this.chart.getHeight() !== height) this.chart.resize({ width, height });
    const tooltip = {
      show: view.isLive && description.tooltip?.enabled !== false,
      confine: true,
      borderWidth: 0,
      transitionDuration: 0,
      textStyle: { color: ink.text, fontFamily, fontSize: 13, fontWeight: 700 },
      extraCssText: `max-width:${width - 16}px;white-space:normal;border-radius:8px`,
      formatter: (event: unknown) => {
        const place = placeOf(event);
        return place ? toMarkup(tooltipOf(pointAt(description, ...place))) : '';
      },
    };
    // What `draw` returns is spread last and wins over the defaults before it. Without `notMerge`,
    // axes or series of the previous description could stay in the drawing.
    this.chart.setOption(
      { animation: false, textStyle: { fontFamily }, tooltip, ...draw(description, view) },
      { notMerge: true },
    );
  }

  dispose() {
    this.chart.dispose();
  }
}
