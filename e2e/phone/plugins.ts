/*
 * Learns from the native sources in `node_modules` which plug-ins and methods a platform has.
 * `pluginsOf` applies the platform's patterns to each Capacitor library in `package.json`, and
 * `asWebView` passes the result on to the page, where it becomes the plug-in headers. Paths are
 * relative to the working directory.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

export type Platform = 'android' | 'ios';

const sources = {
  android: {
    files: /\.(java|kt)$/,
    name: /@CapacitorPlugin\([^{]*?name\s*=\s*"(\w+)"/,
    method: /@PluginMethod(?:\([^)]*\))?\s+(?:override )?(?:public void|fun) (\w+)/g,
  },
  ios: {
    files: /\.(swift|m)$/,
    name: /jsName = "(\w+)"|CAP_PLUGIN\(\w+, "(\w+)"/,
    method: /(?:CAPPluginMethod|\.init)\(name: "(\w+)"|CAP_PLUGIN_METHOD\((\w+)/g,
  },
};

/** The plug-ins that the app brings, with the methods that their native sources have. */
export function pluginsOf(platform: Platform): Record<string, string[]> {
  const { files, name, method } = sources[platform];
  const { dependencies } = JSON.parse(readFileSync('package.json', 'utf8'));
  const found: Record<string, string[]> = { CapacitorHttp: ['request'] };
  for (const library of Object.keys(dependencies).filter(one => one.includes('capacitor') && one !== '@capacitor/core')) {
    const folder = `node_modules/${library}/${platform}`;
    const texts = readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter(file => files.test(file) && !/test/i.test(file))
      .map(file => readFileSync(join(folder, file), 'utf8'));
    // The iOS patterns have a group for either way of declaring, of which one stays undefined, so
    // the filled one is taken.
    const methods = texts.flatMap(text => [...text.matchAll(method)].map(match => match.slice(1).find(Boolean)!));
    const plugin = texts.map(text => name.exec(text)?.slice(1).find(Boolean)).find(Boolean)!;
    // The set drops a common method that the source declares again.
    found[plugin] = [...new Set(['checkPermissions', 'requestPermissions', 'removeAllListeners', ...methods])];
  }
  return found;
}
