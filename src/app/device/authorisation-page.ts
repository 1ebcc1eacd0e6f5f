import { Capacitor } from '@capacitor/core';

/**
 * The page of somebody else on which the user signs in. It leads back into the app through a link. A phone shows it
 * above the app, a browser in the app's place.
 */
export const authorisationPage = {
  async open(address: string): Promise<void> {
    if (!/^https?:$/.test(new URL(address).protocol)) throw new Error('Not a web address');
    if (!Capacitor.isNativePlatform()) return location.assign(address);
    const { Browser } = await import('@capacitor/browser');
    await Browser.open({ url: address });
  },

  async close(): Promise<void> {
    if (!Capacitor.isNativePlatform()) return;
    const { Browser } = await import('@capacitor/browser');
    // Android closes it by itself and has no way to do so from here.
    await Browser.close().catch(() => undefined);
  },
};
