import { existsSync } from 'node:fs';
import { least } from './native/needs.json';
import { dependencies } from './package.json';

/** Without Firebase's file, the plug-ins for notifications end the app as soon as they are asked for anything. */
const pluginsWith = (firebaseFile: string) =>
  Object.keys(dependencies).filter(name => existsSync(firebaseFile) || !/\/(fcm|push-notifications)$/.test(name));

const config = {
  appId: 'app.talent.phone',
  appName: 'Zorma',
  webDir: 'dist/app',
  android: {
    includePlugins: pluginsWith('native/android/app/google-services.json'),
    minWebViewVersion: least.webView,
  },
  ios: { includePlugins: pluginsWith('native/ios/App/App/GoogleService-Info.plist') },
  plugins: {
    // Requests leave through the phone's own client: no limits of a browser on servers or headers.
    CapacitorHttp: { enabled: true },
    // What the app seals needs no second lock. The folder is made outside the user's documents and out of the backup.
    CapacitorSQLite: { androidIsEncryption: false, iosIsEncryption: false, iosDatabaseLocation: 'Library/Database' },
    SplashScreen: { launchAutoHide: false },
    PushNotifications: { presentationOptions: [] },
    // Dark signs on the light pages, whatever the phone's theme.
    StatusBar: { style: 'LIGHT' },
    SystemBars: { style: 'LIGHT' },
  },
};

export default config;
