import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Device } from '@capacitor/device';
import { BuildConfig } from '@core/config/build-config';
import { Connection } from '@core/server/connection';
import type { DeviceDetails } from '@core/server/session.records';

/** The phone that the app runs on. */
@Injectable({ providedIn: 'root' })
export class DeviceInfo {
  private readonly connection = inject(Connection);

  readonly platform = Capacitor.getPlatform();
  readonly isAndroid = this.platform === 'android';

  /** As the server wants to know a device. Fails when the phone gives no id. */
  async details(): Promise<DeviceDetails> {
    const [deviceId, { platform, model, osVersion }] = await Promise.all([this.connection.getDeviceId(), Device.getInfo()]);
    return {
      deviceId,
      devicePlatform: platform,
      deviceModel: model,
      deviceVersion: osVersion,
      appName: BuildConfig.appName,
    };
  }

  async appVersion(): Promise<string> {
    if (!Capacitor.isNativePlatform()) return BuildConfig.version;
    const { App } = await import('@capacitor/app');
    return (await App.getInfo()).version;
  }
}
