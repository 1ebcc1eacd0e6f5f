/*
 * Turns records into places on a map and picks the picture for a figure's level. Each answered
 * measure adds a line of text to the place, and may also set its radius, colour and icon; where
 * several measures do, the last one wins.
 */
import type { MapPlace } from '@ui/map/places.rules';
import type { MeasureValue } from '../data/section.records';
import { getActuasUomPosIfOnlyConfigured, autoFormat } from '../numbers.rules';
import { answeredMeasures, cellOf, type ChartSource, positionOf, statusOf } from './chart-source';

/** The level of a figure is a name, or the address of a picture. */
export const iconOf = ({ level }: MeasureValue, { imagePath }: ChartSource) =>
  (level?.includes('/') && imagePath?.(level)) || undefined;

/** The members that have a position: circles where a measure gives their radius, else markers. */
export function placesOf(source: ChartSource): MapPlace[] {
  const { records, measures: all, labels } = source;
  const measures = answeredMeasures(all, records);
  return records.flatMap(record => {
    const position = positionOf(record);
    if (!position) return [];
    const name = String(record.name ?? '');
    const place: MapPlace = { ...position, name, color: '#3460FF', lines: [`${labels.name ?? 'Name'}: ${name}`] };
    for (const measure of measures) {
      const value = cellOf(record, measure.id)?.value ?? {};
      const text = getActuasUomPosIfOnlyConfigured(
        autoFormat(value.actual, measure.formatString),
        measure.uomConfig,
        measure.uom,
      );
      place.lines.push(`${measure.name}: ${text || '-'}`);
      // Without text the line reads "-", and radius, colour and icon stay as earlier measures left
      // them.
      if (!text) continue;
      if (measure.type === 'radius') place.radius = Number(value.actual);
      // Status colours a place only when `ssc` is 1. The icon is replaced along with the colour,
      // even by undefined, so both come from the same measure.
      const color = Number(measure.ssc) === 1 && statusOf(measure, value).color;
      if (color) Object.assign(place, { color, icon: iconOf(value, source) });
    }
    return [place];
  });
}
