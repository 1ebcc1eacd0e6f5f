import { inject, Injectable } from '@angular/core';
import { BuildConfig } from '@core/config/build-config';
import { address } from '@core/server/address';
import { Failure } from '@core/server/failure';
import { Http } from '@core/server/http';
import { language } from '@core/texts/language';
import { mapsService } from './places.paths';
import type { Place, Point } from './places.records';

interface FoundPlace {
  displayName?: { text: string };
  formattedAddress?: string;
  location: { latitude: number; longitude: number };
}

interface NameAnswer {
  /** Not every refusal has a status of its own. */
  status: string;
  results: { address_components: { long_name: string; types: string[] }[] }[];
}

/** A part of the town says more than the town. Some countries have neither, only the town of the post. */
const nameKinds = ['sublocality', 'locality', 'postal_town'];

const spoken = () => language().split('_')[0];

/** The service that draws the maps also knows what is on them. It is asked with the key of this build. */
@Injectable({ providedIn: 'root' })
export class MapsService {
  private readonly http = inject(Http);

  /** Places of that name, those around `near` first. */
  async search(textQuery: string, near?: Point): Promise<Place[]> {
    const center = near && { latitude: near.lat, longitude: near.lng };
    const { data } = await this.http.send({
      method: 'POST',
      url: mapsService.search,
      headers: {
        'Content-Type': 'application/json',
        'X-Goog-Api-Key': BuildConfig.googleMapKey,
        'X-Goog-FieldMask': 'places.displayName,places.formattedAddress,places.location',
      },
      body: {
        textQuery,
        languageCode: spoken(),
        locationBias: center && { circle: { center, radius: BuildConfig.radius } },
      },
    });
    const { places = [] } = JSON.parse(data) as { places?: FoundPlace[] };
    return places.map(({ displayName, formattedAddress = '', location }) => {
      const name = displayName?.text || formattedAddress;
      const description = formattedAddress.startsWith(name) ? formattedAddress : [name, formattedAddress].join(', ');
      return { lat: location.latitude, lng: location.longitude, name, description };
    });
  }

  async nameOf({ lat, lng }: Point): Promise<string | undefined> {
    const values = { latlng: `${lat},${lng}`, language: spoken(), key: BuildConfig.googleMapKey };
    const { data } = await this.http.send({ method: 'GET', url: address(mapsService.name, values) });
    const { status, results } = JSON.parse(data) as NameAnswer;
    if (status !== 'OK' && status !== 'ZERO_RESULTS') throw new Failure(200, data);
    const parts = results[0]?.address_components ?? [];
    return nameKinds.map(kind => parts.find(({ types }) => types.includes(kind))?.long_name).find(Boolean);
  }
}
