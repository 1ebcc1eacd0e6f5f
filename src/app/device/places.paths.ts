import { path } from '@core/server/path';
import type { Place } from './places.records';

export const placesPaths = {
  search: path<Place[]>('/v1/mobileApp/places'),
  name: path<{ name?: string }>('/v1/mobileApp/places/name'),
} as const;

export const mapsService = {
  search: 'https://places.googleapis.com/v1/places:searchText',
  name: 'https://maps.googleapis.com/maps/api/geocode/json',
} as const;
