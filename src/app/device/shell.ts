import { Capacitor } from '@capacitor/core';
import { isIPad } from './platform';

/** Of that font, in px, while the user has set nothing. */
const usualSize = 17;

/** Readies what surrounds the app on a phone: status bar, keyboard, orientation. A browser has none of them. */
export async function prepareShell(): Promise<void> {
  if (!Capacitor.isNativePlatform()) return;
  followTextSize();
  await onResume(followTextSize);
  const [{ StatusBar }, { Keyboard }, { ScreenOrientation }] = await Promise.all([
    import('@capacitor/status-bar'),
    import('@capacitor/keyboard'),
    import('@capacitor/screen-orientation'),
  ]);
  await StatusBar.show();
  const mark = (open: boolean) => {
    document.body.classList.toggle('keyboard-is-open', open);
    if (!open && window.scrollY) window.scrollTo(0, 0);
  };
  await Keyboard.addListener('keyboardDidShow', () => mark(true));
  await Keyboard.addListener('keyboardDidHide', () => mark(false));
  if (Capacitor.getPlatform() === 'ios') await Keyboard.setAccessoryBarVisible({ isVisible: true });
  // iPads keep all four sides up.
  if (!isIPad()) await ScreenOrientation.lock({ orientation: 'portrait' });
}

/** An iPhone tells the size of text that its user has set by one font only. Android's web view grows all text by itself. */
function followTextSize() {
  const font = '-apple-system-body';
  if (!CSS.supports('font', font)) return;
  const { style } = document.documentElement;
  style.font = font;
  const size = parseFloat(getComputedStyle(document.documentElement).fontSize) / usualSize;
  style.font = '';
  style.fontSize = `${100 * Math.min(size, 2)}%`;
}

/** Takes away the picture that a phone shows while the app starts. */
export async function hideSplash(): Promise<void> {
  if (!Capacitor.isNativePlatform()) return;
  const { SplashScreen } = await import('@capacitor/splash-screen');
  await SplashScreen.hide();
}

/** Turns a phone's screen on its side, or upright again. Anywhere else only the class `landscape` says what is wanted. */
export async function turnScreen(orientation: 'landscape' | 'portrait'): Promise<void> {
  document.body.classList.toggle('landscape', orientation === 'landscape');
  if (!Capacitor.isNativePlatform() || isIPad()) return;
  const { ScreenOrientation } = await import('@capacitor/screen-orientation');
  // Of two wishes in a row the later one counts, so that the screen does not swing between two wide pages.
  const wanted = document.body.classList.contains('landscape') ? 'landscape' : 'portrait';
  await ScreenOrientation.lock({ orientation: wanted }).catch(error => console.error('Unable to turn the screen', error));
}

/** Calls the handler each time the app comes back to the front, with the time in ms for which it was away. */
export async function onResume(handler: (away: number) => void): Promise<void> {
  const { App } = await import('@capacitor/app');
  let leftAt = Date.now();
  await App.addListener('pause', () => (leftAt = Date.now()));
  await App.addListener('resume', () => handler(Date.now() - leftAt));
}
