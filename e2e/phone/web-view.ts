import { existsSync, readFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import type { Page } from '@playwright/test';
import type { Call } from './bridge';
import type { Phone } from './phone';
import { type Platform, pluginsOf } from './plugins';

/** Where Android shows the app. An iPhone has a scheme of its own, which no other browser takes. */
export const origin = 'https://localhost';

const bridges = {
  android: 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js',
  ios: 'node_modules/@capacitor/ios/Capacitor/Capacitor/assets/native-bridge.js',
};

const types: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html',
  '.jpeg': 'image/jpeg',
  '.jpg': 'image/jpeg',
  '.js': 'application/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.wasm': 'application/wasm',
  '.woff2': 'font/woff2',
};

/** Most iPhones do not know the first yet, and none keeps a reader's place. */
const asOnIPhone = (styles: string) => `${styles.replaceAll('field-sizing:content', '')} * { overflow-anchor: none }`;

/** Makes the page a web view that shows the built app, on the library's own bridge to the phone. */
export async function asWebView(page: Page, phone: Phone, server: string, app: string) {
  await page.context().route(`${origin}/**`, route => {
    const path = decodeURIComponent(new URL(route.request().url()).pathname);
    const kept = path.split('/_capacitor_file_')[1];
    // Whatever has no ending is a page of the app.
    const file = join(app, extname(path) ? path : 'index.html');
    const body = kept ? phone.files.get(kept) : existsSync(file) && readFileSync(file);
    if (!body) return route.fulfill({ status: 404, body: '' });
    const unknown = phone.platform === 'ios' ? (extname(path) ? 'application/octet-stream' : 'text/html') : '';
    const contentType = types[extname(kept ?? file).toLowerCase()] ?? unknown;
    const isStyle = phone.platform === 'ios' && contentType === 'text/css';
    return route.fulfill({ contentType, body: isStyle ? asOnIPhone(String(body)) : body });
  });
  await page.exposeBinding('callPhone', (_, call: Call) => phone.handle(call));
  const { platform } = phone;
  await page.addInitScript(prepareBridge, { platform, plugins: pluginsOf(platform), server, origin });
  await page.addInitScript(`if (window === top) { ${readFileSync(bridges[platform], 'utf8')} }`);
}

interface Preparation {
  platform: Platform;
  plugins: Record<string, string[]>;
  server: string;
  origin: string;
}

/** Runs in the page before the bridge, with what `JSExport` of both platforms puts there. */
function prepareBridge({ platform, plugins, server, origin }: Preparation) {
  const page = window as unknown as Record<string, unknown> & { callPhone(call: object): void };
  const call = (call: object) => page.callPhone({ ...call, isOnline: navigator.onLine });
  // An iPhone hears every frame, wherever its page comes from. What cannot be cloned throws, as there.
  if (platform === 'ios')
    page['webkit'] = { messageHandlers: { bridge: { postMessage: (message: object) => call(structuredClone(message)) } } };
  if (location.origin !== origin || window !== top) return;
  // A journey may set more of them, before or after.
  let settings = page['buildSettings'] as object;
  Object.defineProperty(page, 'buildSettings', { get: () => ({ server, ...settings }), set: more => (settings = more) });

  if (platform === 'android') page['androidBridge'] = { postMessage: (text: string) => call(JSON.parse(text)) };
  if (platform === 'ios') {
    const { supports } = CSS;
    CSS.supports = (...asked: [string]) => !/^(field-sizing|overflow-anchor)$/.test(asked[0]) && supports.apply(CSS, asked);
  }
  page['WEBVIEW_SERVER_URL'] = origin;

  const listening = ['addListener', 'removeListener'].map(name => ({ name }));
  page['Capacitor'] = {
    DEBUG: false,
    isLoggingEnabled: false,
    Plugins: Object.fromEntries(
      Object.keys(plugins).map(name => {
        const addListener = (...args: unknown[]) =>
          (page['Capacitor'] as { addListener(...args: unknown[]): void }).addListener(name, ...args);
        return [name, { addListener }];
      }),
    ),
    PluginHeaders: Object.entries(plugins).map(([name, methods]) => ({
      name,
      methods: [...listening, ...methods.map(method => ({ name: method, rtype: 'promise' }))],
    })),
  };

  const tellNetwork = () => call({ pluginId: 'Network', methodName: 'changed', options: {} });
  addEventListener('online', tellNetwork);
  addEventListener('offline', tellNetwork);
}
