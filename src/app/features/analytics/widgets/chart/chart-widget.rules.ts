import type { ChartDescription, MapShapes, TappedPoint } from '@ui/chart/chart-description';

import type { ChartConfig } from '../../charts/chart.records';
import type { ChartFilter } from '../../data/filter.records';
import { extractChartFilter } from '../../data/request.rules';
import type { pageSection } from '../../data/section.records';
import { readConfig, readRecord } from '../../data/section.rules';

const pageHeight = 300;
const cardHeight = 220;

/** In pixels. A small chart keeps its own height, and bars on a page get room for every one of them. */
export function chartAreaHeight(
  section: pageSection,
  chart: ChartDescription | undefined,
  isPage: boolean,
  hasDrilldown: boolean,
): number {
  if (chart?.chart.height) return chart.chart.height;
  if (chart?.navigator || chart?.chart.type === 'map') return pageHeight;
  if (!isPage) return Math.max(150, section.dimension?.chartHeight ?? cardHeight);
  if (chart?.chart.type !== 'bar') return pageHeight;
  const { zones }: ChartConfig = readConfig(section);
  const bars = chart.xAxis?.max === undefined ? (chart.xAxis?.categories?.length ?? 0) : chart.xAxis.max + 1;
  return pageHeight + 15 + 20 * bars + (hasDrilldown ? 20 : 0) + (zones?.length ? 70 : 0);
}

/** What a tapped point stands for, and what the pages are called that it leads to. */
export function selectionOf({ point, series, category }: TappedPoint<ChartFilter[]>, sectionId: number) {
  const members = point.metadata ?? [];
  const filters = members.map(member => extractChartFilter({ ...member, sid: sectionId }));
  // With two dimensions the series is the member that is drilled.
  if (members.length > 1) return { filters, drillTitle: series.name, linkedTitle: `${category} \\ ${series.name}` };
  const title = members[0]?.title || category || series.name;
  return { filters, drillTitle: title, linkedTitle: title };
}

export function shapesOf(answer: { data?: { data?: string } } | undefined): MapShapes | undefined {
  const { features } = readRecord<MapShapes>(answer?.data?.data);
  return Array.isArray(features) && features.length ? { type: 'FeatureCollection', features } : undefined;
}
