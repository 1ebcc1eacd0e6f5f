import type { Point } from '@device/places.records';
import type { MapOutline, MapPlace } from '@ui/map/places.rules';

const within = (parent: Document | Element, tag: string) => Array.from(parent.getElementsByTagName(tag));

/** KML writes "longitude,latitude,height", with white space between the points. */
const pointsOf = (shape: Element): Point[] =>
  (within(shape, 'coordinates')[0]?.textContent ?? '')
    .split(/\s+/)
    .map(point => point.split(',').map(parseFloat))
    .filter(([lng, lat]) => Number.isFinite(lng) && Number.isFinite(lat))
    .map(([lng, lat]) => ({ lat, lng }));

function placesOf(mark: Element): MapPlace[] {
  const [name, description] = ['name', 'description'].map(tag => within(mark, tag)[0]?.textContent?.trim());
  const lines = [name, description].flatMap(line => line || []);
  return within(mark, 'Point')
    .flatMap(pointsOf)
    .map(point => ({ ...point, name, lines }));
}

/** The places, routes and areas of a KML file. */
export function readKml(kml: string): { places: MapPlace[]; outlines: MapOutline[] } {
  const file = new DOMParser().parseFromString(kml, 'application/xml');
  const routes = within(file, 'LineString').map(line => ({ paths: [pointsOf(line)], isArea: false }));
  const areas = within(file, 'Polygon').map(area => ({ paths: within(area, 'LinearRing').map(pointsOf), isArea: true }));
  return { places: within(file, 'Placemark').flatMap(placesOf), outlines: [...areas, ...routes] };
}
