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

  /** Android does that itself before the link arrives. Asked to close what is just going, it may open the page anew. */
  async close(): Promise<void> {
    if (Capacitor.getPlatform() !== 'ios') return;
    const { Browser } = await import('@capacitor/browser');
    // Mostly there is none: then an iPhone refuses.
    await Browser.close().catch(() => undefined);
  },
};
