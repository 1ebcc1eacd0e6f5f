import { inject, Injectable } from '@angular/core';
import { HubProvider } from '@core/clients/hub.provider';
import { BuildConfig } from '@core/config/build-config';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { storeAddress } from '@device/app-store';
import { DeviceInfo } from '@device/device-info';
import { openOutside } from '@device/open-outside';

/** Tells the user when the installed app is too old for the server. */
@Injectable({ providedIn: 'root' })
export class UpdateCheck {
  private readonly deviceInfo = inject(DeviceInfo);
  private readonly hubProvider = inject(HubProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  async checkForForceAppUpdates(): Promise<void> {
    const { isAndroid } = this.deviceInfo;
    const openStore = () => void openOutside(isAndroid ? storeAddress(BuildConfig.playstoreLink) : BuildConfig.appstoreLink);
    try {
      const version = await this.deviceInfo.appVersion();
      const { forceUpgrade, recommendUpgrade } = await this.hubProvider.checkForUpdate(version, isAndroid ? 'android' : 'iOS');
      if (forceUpgrade) this.reusableUtils.insist('forceUpdateTitle', 'forceUpdateText', 'update', openStore);
      else if (recommendUpgrade && (await this.recommend())) openStore();
    } catch (error) {
      console.error('Update check:', error);
    }
  }

  private recommend() {
    return this.reusableUtils.confirm({
      title: 'recommendUpdateTitle',
      message: 'recommendUpdateText',
      yes: 'update',
      no: 'Cancel',
    });
  }
}
