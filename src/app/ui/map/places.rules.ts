import { between } from '@core/values/numbers';
import type { Point } from '@device/places.records';
import { type Spot, toSpot, zoom as spotZoom } from './map.rules';

export interface MapPlace extends Point {
  name?: string;
  color?: string;
  /** In metres. With one the place is a circle, else a marker. */
  radius?: number;
  icon?: string;
  /** What its window says. */
  lines: string[];
}

/** A route, or an area: its edge, then the edges of its holes. */
export interface MapOutline {
  paths: Point[][];
  isArea: boolean;
}

interface Size {
  width: number;
  height: number;
}

/** What lies in the middle of a map, and how near it is. */
interface Sight {
  middle: Spot;
  zoom: number;
}

export const nearest = 14;
const margin = 44;
const equator = 40_075_017;

export const scaleOf = (zoom: number) => 2 ** (zoom - spotZoom);

/** The nearest sight that holds them all. */
export function sightOf(places: Point[], { width, height }: Size): Sight {
  const spots = (places.length ? places : [{ lat: 0, lng: 0 }]).map(toSpot);
  const [left, right] = [Math.min(...spots.map(({ x }) => x)), Math.max(...spots.map(({ x }) => x))];
  const [top, bottom] = [Math.min(...spots.map(({ y }) => y)), Math.max(...spots.map(({ y }) => y))];
  const scale = Math.min(Math.max(1, width - 2 * margin) / (right - left), Math.max(1, height - 2 * margin) / (bottom - top));
  return {
    middle: { x: (left + right) / 2, y: (top + bottom) / 2 },
    zoom: between(spotZoom + Math.log2(scale), 0, nearest),
  };
}

interface DrawnPlace extends Spot {
  place: MapPlace;
  /** Of a circle, in points of the screen. */
  diameter?: number;
  /** A name that would lie on another place or name is left out. */
  isNamed: boolean;
  /** How far below the place it begins: inside a circle that has room for it, else under it. */
  nameTop: number;
}

function onScreen(point: Point, { middle, zoom }: Sight, { width, height }: Size): Spot {
  const { x, y } = toSpot(point);
  return { x: width / 2 + (x - middle.x) * scaleOf(zoom), y: height / 2 + (y - middle.y) * scaleOf(zoom) };
}

/** An outline as the path of a drawing. */
export function pathOf({ paths, isArea }: MapOutline, sight: Sight, size: Size): string {
  const corners = (path: Point[]) => path.map(point => onScreen(point, sight, size)).map(({ x, y }) => `${x},${y}`);
  return paths.flatMap(path => (path.length ? `M${corners(path).join(' ')}${isArea ? 'Z' : ''}` : [])).join('');
}

const halfName = ({ name }: MapPlace) => 3.2 * (name?.length ?? 0);

export function drawnPlaces(places: MapPlace[], sight: Sight, size: Size): DrawnPlace[] {
  const drawn = places.map((place): DrawnPlace => {
    const metresPerPoint = (equator * Math.cos((place.lat * Math.PI) / 180)) / (256 * 2 ** sight.zoom);
    const diameter = place.radius === undefined ? undefined : Math.max(12, (2 * place.radius) / metresPerPoint);
    const radius = (diameter ?? 0) / 2;
    const nameTop = radius > halfName(place) + 4 ? -7 : radius + 2;
    return { place, diameter, isNamed: false, nameTop, ...onScreen(place, sight, size) };
  });
  for (const one of drawn) {
    const covers = (other: DrawnPlace) => {
      const [across, down] = [Math.abs(other.x - one.x), other.y - one.y - one.nameTop];
      const isNear = across < halfName(one.place) + halfName(other.place);
      const onName = other.isNamed && isNear && Math.abs(down + other.nameTop) < 14;
      return onName || (other.diameter === undefined && across < halfName(one.place) + 6 && down > 0 && down < 34);
    };
    one.isNamed = !!one.place.name && !drawn.some(covers);
  }
  // What is small lies on top, where it can be tapped.
  return drawn.toSorted((a, b) => (b.diameter ?? 0) - (a.diameter ?? 0));
}
