import { Capacitor } from '@capacitor/core';

/** Opens a web page above the app, or hands mail and telephone addresses to the phone. Nothing else opens. */
export async function openOutside(address: string): Promise<void> {
  if (!URL.canParse(address, location.href)) return;
  const { protocol } = new URL(address, location.href);
  if (protocol === 'mailto:' || protocol === 'tel:') {
    location.href = address;
  } else if (protocol === 'https:' || protocol === 'http:') {
    if (!Capacitor.isNativePlatform()) return void window.open(address, '_blank', 'noopener');
    const { Browser } = await import('@capacitor/browser');
    await Browser.open({ url: address });
  }
}
