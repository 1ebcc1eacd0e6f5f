export const placesPaths = {
  search: '/v1/mobileApp/places',
  name: '/v1/mobileApp/places/name',
} as const;
