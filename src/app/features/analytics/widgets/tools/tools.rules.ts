/*
 * Decides from a section's type, chart type and config whether it can be exported and which of its
 * axes can be made logarithmic.
 */
import type { pageSection } from '../../data/section.records';
import { kindOf, readConfig } from '../../data/section.rules';
import type { WidgetKind } from '../widget-kind';

export const isImage = (section: pageSection) => section.type === 'custom' && readConfig(section).type === 'image';

export function enableExport(section: pageSection, { workbook }: WidgetKind): boolean {
  const config = readConfig(section);
  // Only an explicit false forbids the export, a missing setting does not. The 'team' workbook
  // ignores even the false.
  if (config.export?.enable === false && workbook !== 'team') return false;
  return isImage(section) ? !!config.imageUrl : !!workbook;
}

/** The axes of a chart that can be made logarithmic. */
export function scalableAxes(section: pageSection): ('xAxis' | 'yAxis')[] {
  // A bubble chart gets both axes and a line chart its yAxis, while a map gets none even if its
  // chartType is 'column'.
  if (['scatter', 'bubble'].includes(kindOf(section))) return ['xAxis', 'yAxis'];
  const hasValueAxis = ['column', 'bar', 'line', 'spline', 'area'].includes(section.chartType ?? '');
  return hasValueAxis && !['projectManagement', 'map'].includes(kindOf(section)) ? ['yAxis'] : [];
}
