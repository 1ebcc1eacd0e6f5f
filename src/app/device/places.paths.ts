export const placesPaths = {
  search: '/v1/mobileApp/places',
  name: '/v1/mobileApp/places/name',
} as const;

export const mapsService = {
  search: 'https://places.googleapis.com/v1/places:searchText',
  name: 'https://maps.googleapis.com/maps/api/geocode/json',
} as const;
