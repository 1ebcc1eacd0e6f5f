import { inject, Injectable } from '@angular/core';
import { DataAccess } from '@core/server/data-access';
import { placesPaths as paths } from './places.paths';

export interface Point {
  lat: number;
  lng: number;
}

export interface Place extends Point {
  name: string;
  /** Name and address, as lists show it. */
  description: string;
}

/** Where the phone is, and what places are called. */
@Injectable({ providedIn: 'root' })
export class Places {
  private readonly dataAccess = inject(DataAccess);

  /** Nothing when the user or the phone does not tell. */
  position(): Promise<Point | undefined> {
    return new Promise(resolve => {
      if (!navigator.geolocation) return resolve(undefined);
      navigator.geolocation.getCurrentPosition(
        ({ coords: { latitude: lat, longitude: lng } }) => resolve({ lat, lng }),
        () => resolve(undefined),
        { timeout: 10_000, maximumAge: 60_000 },
      );
    });
  }

  async nameOf({ lat, lng }: Point): Promise<string | undefined> {
    return (await this.dataAccess.noOfflineGet<{ name?: string }>(paths.name, { lat, lng })).name;
  }

  /** Places of that name. Without one, those where the company is. */
  search(text: string): Promise<Place[]> {
    return this.dataAccess.noOfflineGet<Place[]>(paths.search, { text });
  }
}
