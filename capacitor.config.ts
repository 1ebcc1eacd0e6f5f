import { existsSync } from 'node:fs';
import { least } from './native/needs.json';
import { dependencies } from './package.json';
import { settings } from './src/app/core/config/settings';

/** Without Firebase's file, the plug-ins for notifications end the app as soon as they are asked for anything. */
const pluginsWith = (firebaseFile: string) =>
  Object.keys(dependencies).filter(name => existsSync(firebaseFile) || !/\/(fcm|push-notifications)$/.test(name));

const config = {
  appId: 'app.talent.phone',
  appName: 'Zorma',
  webDir: 'dist/app',
  zoomEnabled: true,
  android: {
    // The pictures of a server without a certificate, in a build for trying things.
    allowMixedContent: settings.server.startsWith('http:'),
    includePlugins: pluginsWith('native/android/app/google-services.json'),
    minWebViewVersion: least.webView,
  },
  ios: { includePlugins: pluginsWith('native/ios/App/App/GoogleService-Info.plist') },
  // What a web view older than the least one shows. An iPhone would show it after each link that leads to another app.
  server: process.argv.includes('android') ? { errorPath: 'assets/old-phone.html' } : {},
  plugins: {
    // What the app seals needs no second lock. The folder is made outside the user's documents and out of the backup.
    CapacitorSQLite: { androidIsEncryption: false, iosIsEncryption: false, iosDatabaseLocation: 'Library/Database' },
    // The app takes it away as soon as its first page is there. One that cannot start must not stay behind it.
    SplashScreen: { launchShowDuration: 8000 },
    PushNotifications: { presentationOptions: [] },
    // Dark signs on the light pages, whatever the phone's theme.
    StatusBar: { style: 'LIGHT' },
    SystemBars: { style: 'LIGHT' },
  },
};

export default config;
