import { Capacitor } from '@capacitor/core';

const storePages: Record<string, string | undefined> = {
  android: 'market://details?id=',
  ios: 'itms-apps://itunes.apple.com/app/',
};

/** Shows another app in the phone's store. A browser has none. */
export function openStorePage(appId: string) {
  const page = storePages[Capacitor.getPlatform()];
  if (page) location.href = page + encodeURIComponent(appId);
}

/** A build names the app's page in the store, or only the app. */
export const storeAddress = (link: string) =>
  /^https?:/.test(link) ? link : `https://play.google.com/store/apps/details?id=${encodeURIComponent(link)}`;
