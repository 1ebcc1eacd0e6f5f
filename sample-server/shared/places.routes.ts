import type { FastifyInstance } from 'fastify';
import type { Place, Point } from '../../src/app/device/places.records';
import { placesPaths as paths } from '../../src/app/device/places.paths';
import { mentions } from './lists';
import { answering } from './routes';

const town = 'Harbourtown';
const places: Place[] = (
  [
    ['Harbour & Vale, head office', 'Pier Street 4', 53.5436, 9.9666],
    ['Harbour & Vale, studio', 'Mill Lane 11', 53.5471, 9.9702],
    ['Café Anker', 'Pier Street 12', 53.5441, 9.9689],
    ['Central Station', 'Station Square 1', 53.5528, 10.0067],
    ['Conference Centre', 'Fair Avenue 1', 53.5617, 9.9858],
    ['Library', 'Old Market 3', 53.5503, 9.9936],
    ['Town Hall', 'Old Market 1', 53.5505, 9.9925],
    ['Vale Park Pavilion', 'Park Road', 53.5588, 9.9811],
  ] as const
).map(([name, street, lat, lng]) => ({ name, description: `${name}, ${street}, ${town}`, lat, lng }));

/** About 70 m. */
const near = 0.0008;

const distance = (a: Point, b: Point) => Math.hypot(a.lat - b.lat, (a.lng - b.lng) * 0.6);

export function placesRoutes(server: FastifyInstance) {
  const { read } = answering(server);
  read(paths.search, ({ values }) => {
    const text = values.text.trim();
    return text ? places.filter(({ description }) => mentions(description, text)) : places.slice(0, 2);
  });
  read(paths.name, ({ values }) => {
    const { lat, lng } = values;
    const point = { lat: Number(lat), lng: Number(lng) };
    const [closest] = [...places].sort((a, b) => distance(a, point) - distance(b, point));
    if (distance(closest, point) < near) return { name: closest.name };
    const number = 1 + (Math.abs(Math.round((point.lat + point.lng) * 10_000)) % 80);
    const street = ['Rope Walk', 'Lantern Street', 'Tide Lane', 'Anchor Row', 'Gull Street'][number % 5];
    return { name: `${street} ${number}` };
  });
}
