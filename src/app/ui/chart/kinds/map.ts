/*
 * Draws a map in one of two ways: areas coloured by their points, or markers set on a plain
 * ground. Both share `ground`, which refers to the shapes by a name that `nameOf` registers before
 * the options reach the library. Each point receives its `at` first, so taps and tooltips work
 * alike in both.
 */
import 'echarts/lib/chart/map';
import 'echarts/lib/chart/scatter';
import 'echarts/lib/component/geo';
import { registerMap } from 'echarts/core';
import type { MapShapes } from '../chart-description';
import { type Draw, ink, inkOn, labelText } from './look';

/** The library knows shapes by a name only. */
const names = new WeakMap<MapShapes, string>();
let count = 0;

/**
 * Names go by the identity of the object: the same shapes are registered once, however often they
 * are drawn, while an equal copy gets a name of its own.
 */
function nameOf(shapes: MapShapes): string {
  if (!names.has(shapes)) {
    names.set(shapes, `shapes-${++count}`);
    registerMap(names.get(shapes)!, shapes as Parameters<typeof registerMap>[1]);
  }
  return names.get(shapes)!;
}

/** Areas in the colours of their points, or markers on the places of their points. */
export const draw: Draw = ({ shapes, series }, { zoom, isLive }) => {
  const points = (series[0]?.data ?? []).map((point, index) => ({ ...point, at: [0, index] }));
  const ground = {
    map: nameOf(shapes!),
    nameProperty: 'hc-key',
    zoom,
    // A whole map leaves the finger to the page.
    roam: isLive && zoom > 1 && 'move',
    left: 4,
    top: 4,
    right: 4,
    bottom: 4,
    preserveAspect: true,
    selectedMode: false,
    emphasis: { disabled: true },
    itemStyle: { areaColor: ink.line, borderColor: ink.paper, borderWidth: 1.5 },
  };
  // A single point with a place turns the whole chart into markers. Otherwise each point finds its
  // area by `hc-key`, the property that `nameProperty` tells the library to compare.
  if (!points.some(({ place }) => place)) {
    const data = points.map(point => ({
      at: point.at,
      name: point['hc-key'],
      value: point.y,
      itemStyle: { areaColor: point.color },
      label: { ...labelText, show: !!point.label, color: inkOn(point.color), formatter: () => point.label },
    }));
    return { series: { ...ground, type: 'map', data, labelLayout: { hideOverlap: true } } };
  }
  const data = points.map(({ at, place, color, label }) => ({
    at,
    value: [place?.lng, place?.lat],
    symbol: place?.icon ? `image://${place.icon}` : 'circle',
    itemStyle: { color, opacity: 1, borderColor: ink.paper },
    label: { ...labelText, show: !!label, position: 'top', formatter: () => label },
  }));
  return {
    geo: { ...ground, tooltip: { show: false } },
    series: { type: 'scatter', coordinateSystem: 'geo', symbolSize: 16, data, labelLayout: { hideOverlap: true } },
  };
};
