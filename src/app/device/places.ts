import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { BuildConfig } from '@core/config/build-config';
import { DataAccess } from '@core/server/data-access';
import { MapsService } from './maps-service';
import { placesPaths as paths } from './places.paths';
import type { Place, Point } from './places.records';

/** After "never" the phone does not ask the user again: only its settings help. */
type NoPosition = 'denied' | 'never' | 'off' | 'unknown';

const reasons: Record<string, NoPosition> = {
  1: 'denied',
  'OS-PLUG-GLOC-0003': 'denied',
  'OS-PLUG-GLOC-0007': 'off',
  'OS-PLUG-GLOC-0008': 'never',
  'OS-PLUG-GLOC-0009': 'off',
};

/** Where the phone is, and what places are called. Without a maps key the sample server stands in for the maps service. */
@Injectable({ providedIn: 'root' })
export class Places {
  private readonly dataAccess = inject(DataAccess);
  private readonly mapsService = inject(MapsService);

  /** Why the last position was not to be had. */
  refusal?: NoPosition;

  /** Nothing when the user or the phone does not tell. `exact` takes longer. */
  async position({ exact = false } = {}): Promise<Point | undefined> {
    const { Geolocation } = await import('@capacitor/geolocation');
    this.refusal = undefined;
    try {
      const options = { enableHighAccuracy: exact, timeout: 10_000, maximumAge: exact ? 3600 : 60_000 };
      const { latitude: lat, longitude: lng } = (await Geolocation.getCurrentPosition(options)).coords;
      return { lat, lng };
    } catch (error) {
      this.refusal = reasons[(error as { code?: string }).code ?? ''] ?? 'unknown';
      const permission = await Geolocation.checkPermissions().catch(() => undefined);
      if (this.refusal === 'denied' && permission?.location === 'denied') this.refusal = 'never';
      return undefined;
    }
  }

  /** A page in a browser cannot lead to the browser's settings. */
  readonly hasSettings = Capacitor.isNativePlatform();

  /** Opens the place in the phone's settings where the last refusal can be undone. */
  async openSettings() {
    const { NativeSettings, AndroidSettings, IOSSettings } = await import('capacitor-native-settings');
    const optionAndroid = this.refusal === 'off' ? AndroidSettings.Location : AndroidSettings.ApplicationDetails;
    await NativeSettings.open({ optionAndroid, optionIOS: IOSSettings.App });
  }

  async nameOf({ lat, lng }: Point): Promise<string | undefined> {
    if (BuildConfig.googleMapKey) return this.mapsService.nameOf({ lat, lng });
    return (await this.dataAccess.noOfflineGet(paths.name, { lat, lng })).name;
  }

  /** Places of that name, those around `near` first. Without a name, those where the company is, if that is known. */
  async search(text: string, near?: Point): Promise<Place[]> {
    if (BuildConfig.googleMapKey) return text ? this.mapsService.search(text, near) : [];
    return this.dataAccess.noOfflineGet(paths.search, { text });
  }
}
