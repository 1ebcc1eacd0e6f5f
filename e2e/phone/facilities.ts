/*
 * Plays the native side of the plug-ins in Node, as a table of functions by "Plugin.method".
 * `Phone.handle` looks a call up there and sends the page what the function returns as a success,
 * or what it throws as a failure. What has to last between calls is kept in the `Phone` passed in,
 * and some answers depend on the calls recorded there. Functions given to `page.evaluate` run in
 * the browser, so they can use their argument and what the page offers, but no other name of this
 * module.
 */
import { extname } from 'node:path';
import type { DatabaseOptions } from '../../src/test/native-sqlite';
import { type NativeSide, type Options, Refusal } from './bridge';
import type { Phone } from './phone';
import { origin } from './web-view';

/**
 * First the name to display, then any count of numbers: the second entry becomes one contact with
 * two phones.
 */
const people = [
  ['Beatriz Nunes', '+351 21 555 0148'],
  ['Carl Østergaard', '+45 32 55 01 77', '+45 20 55 01 78'],
  ['Harbour Café', '040 555 0199'],
  ['Mina Tanaka', '+81 3 5550 0112', '+81 90 5550 0113', '+81 3 5550 0114'],
  ['Viktor Hahn', '+49 30 555 0121'],
];

/** Makes a picture one of a kind that the phone can read, and its web view cannot. */
export const heicHead = Buffer.from('\0\0\0\x18ftypheic');

/**
 * Each name is also that of the method called on `phone.sqlite`; `as const` keeps the literal
 * names, which that lookup needs for its types.
 */
const databaseCalls = [
  ...(['isDatabase', 'createConnection', 'closeConnection', 'open', 'getUrl'] as const),
  ...(['execute', 'executeSet', 'query'] as const),
];

const unimplemented = () => {
  throw new Refusal('UNIMPLEMENTED');
};

/** What the app uses of a phone. Pictures, files that the user gets and the position are those of the browser. */
export function facilities(phone: Phone): NativeSide {
  // These can be taken once, since `forget` empties the maps but keeps them. `phone.sqlite` must
  // be read at each call: it is set only after this function has run, and `forget` replaces it.
  const { page, platform, preferences, files } = phone;
  const isIPhone = platform === 'ios';

  const existing = (path: string) => {
    if (!files.has(path)) throw new Refusal('OS-PLUG-FILE-0008', 'File does not exist');
    return path;
  };
  // The count of calls keeps a picture from replacing an earlier one of the same name, and the
  // index separates those of one choice: the second `a.png` at call 7 becomes `/CACHE/7-1-a.png`.
  const picture = ({ name, data }: PickedPicture, index = 0) => {
    const path = `/CACHE/${phone.calls.length}-${index}-${name}`;
    const bytes = Buffer.from(data, 'base64');
    files.set(path, bytes);
    // The stored file keeps the 12 bytes of the head, so the web view fails on `webPath`, while
    // the thumbnail leaves them out and can be shown.
    const readable = bytes.subarray(bytes.indexOf(heicHead) === 0 ? heicHead.length : 0);
    const thumbnail = readable.toString('base64');
    return { type: 0, saved: false, thumbnail, uri: `file://${path}`, webPath: `${origin}/_capacitor_file_${path}` };
  };

  return {
    'App.getInfo': () => ({ name: 'Zorma', id: 'app.talent.phone', build: '1', version: '1.0.0' }),
    'App.getLaunchUrl': () => undefined,
    'App.minimizeApp': () => (isIPhone ? unimplemented() : undefined),
    'Browser.close': () => {
      // `handle` records a call before it is played, so an open is found here even if its work is
      // still going on.
      const isOpen = phone.calls.some(({ pluginId, methodName }) => pluginId === 'Browser' && methodName === 'open');
      if (isIPhone && !isOpen) throw new Refusal('', 'No active window to close!');
    },
    'Browser.open': ({ url }) => page.evaluate(address => void open(address), url),
    'Camera.chooseFromGallery': async ({ limit }) => {
      // A file field knows only one or many: a limit of 1 allows one picture, any other value or
      // none allows several. `map` hands `picture` the index too.
      const results = (await page.evaluate(choosePictures, limit !== 1)).map(picture);
      if (!results.length) throw new Refusal('OS-PLUG-CAMR-0020');
      return { results };
    },
    // Only of this one does Android tell the next start, when it has ended the app meanwhile.
    'Camera.getPhoto': async () => {
      const [taken] = await page.evaluate(choosePictures, false);
      if (!taken) throw new Refusal('', 'User cancelled photos app');
      return { format: 'jpeg', saved: false, dataUrl: `data:image/jpeg;base64,${taken.data}` };
    },
    'Camera.takePhoto': async () => {
      const [taken] = await page.evaluate(choosePictures, false);
      if (!taken) throw new Refusal('OS-PLUG-CAMR-0006');
      return picture(taken);
    },
    ...Object.fromEntries(
      databaseCalls.map(name => [
        `CapacitorSQLite.${name}`,
        async (options: Options) => (await phone.sqlite)[name](options as DatabaseOptions),
      ]),
    ),
    'Contacts.getContacts': () => ({
      contacts: people.map(([display, ...numbers]) => ({ name: { display }, phones: numbers.map(number => ({ number })) })),
    }),
    'Contacts.requestPermissions': () => ({ contacts: 'granted' }),
    'Device.getId': () => ({ identifier: 'phone-1' }),
    'Device.getInfo': () => ({ platform, model: 'Phone', osVersion: '18', operatingSystem: platform }),
    'FCM.getToken': () => ({ token: 'fcm-token' }),
    'FCM.subscribeTo': () => ({ message: 'Subscribed' }),
    'FCM.unsubscribeFrom': () => ({ message: 'Unsubscribed' }),
    'FileViewer.openDocumentFromLocalPath': ({ path }) => {
      // By its ending alone Android finds an app, and an iPhone wants one too.
      if (!extname(existing(path))) throw new Refusal(`OS-PLUG-FLVW-${isIPhone ? '0013' : '0010'}`);
    },
    'Filesystem.copy': ({ from, directory, to, toDirectory }) => {
      const [source, path] = [pathOf({ path: from, directory }), pathOf({ path: to, directory: toDirectory })];
      // Checked before the source, so a copy onto itself is refused as well.
      if (files.has(path)) throw new Refusal('OS-PLUG-FILE-0010', 'File exists already');
      files.set(path, files.get(existing(source))!);
      return { uri: encodeURI(`file://${path}`) };
    },
    'Filesystem.deleteFile': async options => {
      // What is not among the files is left to the database side, which gets the path as the app
      // wrote it.
      if (!files.delete(pathOf(options))) (await phone.sqlite).deleteFile(options['path']);
    },
    'Filesystem.readdir': options => {
      // An empty path in CACHE gives `/CACHE//`, hence the replacement. The slash at the end keeps
      // `/CACHE/ab` out of the folder `/CACHE/a`.
      const folder = `${pathOf(options)}/`.replace('//', '/');
      // Folders exist only as parts of paths, so a file further down is listed as `sub/a.txt`, and
      // an empty folder cannot be told from a missing one.
      const names = [...files.keys()].filter(path => path.startsWith(folder)).map(path => path.slice(folder.length));
      if (!names.length) throw new Refusal('OS-PLUG-FILE-0008');
      return { files: names.map(name => ({ name, type: 'file' })) };
    },
    'Filesystem.readFile': async options => {
      if (options['path'].endsWith('SQLite.db')) return { data: (await phone.sqlite).readFile(options['path']) };
      return { data: files.get(existing(pathOf(options)))!.toString('base64') };
    },
    'Filesystem.stat': options => {
      const path = existing(pathOf(options));
      phone.backedUp.delete(options['directory']);
      return { type: 'file', uri: `file://${path}` };
    },
    'Filesystem.writeFile': async options => {
      const path = pathOf(options);
      // Must be asked before the file is stored, which would itself count as known. The empty path
      // leaves just the folder, such as `/LIBRARY_NO_CLOUD/`.
      const isNew = ![...files.keys()].some(known => known.startsWith(pathOf({ ...options, path: '' })));
      // A folder is taken out of the backup when a path in it is made, if it is there by then.
      if (isNew && options['directory'] === 'LIBRARY_NO_CLOUD') phone.backedUp.add(options['directory']);
      files.set(path, Buffer.from(options['data'], 'base64'));
      // Files for any other directory go to the user, so the browser downloads them too, under the
      // last part of the path.
      if (!['CACHE', 'LIBRARY', 'LIBRARY_NO_CLOUD'].includes(options['directory']))
        await page.evaluate(download, { name: path.split('/').pop()!, data: options['data'] });
      return { uri: `file://${path}` };
    },
    'Geolocation.checkPermissions': async () => ({ location: await page.evaluate(mayLocate) }),
    'Geolocation.getCurrentPosition': async () => {
      const coords = await page.evaluate(locate);
      if (!coords) throw new Refusal('OS-PLUG-GLOC-0003');
      return { timestamp: Date.now(), coords };
    },
    'Keyboard.setAccessoryBarVisible': () => (isIPhone ? undefined : unimplemented()),
    'Media.savePhoto': () => ({ filePath: 'ph://1' }),
    'NativeSettings.open': () => ({ status: true }),
    'Network.changed': (_, { isOnline }) => phone.tell('Network.networkStatusChange', networkStatus(isOnline)),
    'Network.getStatus': (_, { isOnline }) => networkStatus(isOnline),
    'Preferences.clear': () => preferences.clear(),
    'Preferences.get': ({ key }) => ({ value: preferences.get(key) ?? null }),
    'Preferences.keys': () => ({ keys: [...preferences.keys()] }),
    'Preferences.remove': ({ key }) => void preferences.delete(key),
    'Preferences.set': ({ key, value }) => void preferences.set(key, value),
    'PushNotifications.register': () => {
      // An iPhone tells the token of Apple's service, not the one that the server can use.
      const value = isIPhone ? 'apns-token' : 'fcm-token';
      // The delay lets `register` be answered first. Only Android keeps the event for a listener
      // that comes later; on an iPhone it is lost without one.
      setTimeout(() => void phone.tell('PushNotifications.registration', { value }, !isIPhone), 50);
    },
    'PushNotifications.removeAllDeliveredNotifications': () => {
      const isRegistered = phone.calls.some(({ methodName }) => methodName === 'register');
      if (isIPhone && !isRegistered) throw new Refusal('event capacitorDidRegisterForRemoteNotifications not called');
    },
    'PushNotifications.requestPermissions': () => ({ receive: 'granted' }),
    'PushNotifications.unregister': () => undefined,
    'ScreenOrientation.lock': () => undefined,
    'SplashScreen.hide': () => undefined,
    'StatusBar.show': () => undefined,
  };
}

const networkStatus = (isOnline: boolean) => ({ connected: isOnline, connectionType: isOnline ? 'wifi' : 'none' });

const pathOf = ({ path, directory }: Options): string => (directory ? `/${directory}/${path}` : path.replace('file://', ''));

interface PickedPicture {
  name: string;
  /** Base64. */
  data: string;
}

// From here on everything runs in the page.

function download({ name, data }: PickedPicture) {
  const link = document.createElement('a');
  link.href = `data:application/octet-stream;base64,${data}`;
  link.download = name;
  link.click();
}

const mayLocate = async () => (await navigator.permissions.query({ name: 'geolocation' })).state;

/**
 * A failure resolves to undefined instead of rejecting, so that the caller can answer with the
 * plug-in's own code.
 */
const locate = () =>
  new Promise<{ latitude: number; longitude: number } | undefined>(resolve =>
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
      () => resolve(undefined),
    ),
  );

async function choosePictures(multiple: boolean): Promise<PickedPicture[]> {
  const field = Object.assign(document.createElement('input'), { type: 'file', multiple });
  await new Promise(done => {
    // Without `oncancel` a cancelled choice would never end; with it the list is simply empty,
    // which the callers turn into a refusal.
    field.onchange = field.oncancel = done;
    field.click();
  });
  return Promise.all(
    [...field.files!].map(async file => {
      // `btoa` takes only characters up to 255, so each byte becomes one character first.
      const letters = Array.from(new Uint8Array(await file.arrayBuffer()), byte => String.fromCharCode(byte));
      return { name: file.name, data: btoa(letters.join('')) };
    }),
  );
}
