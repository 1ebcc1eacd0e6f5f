// npm run phone android | ios: makes the phone's project anew and opens it. What the app needs there stands in
// `native/needs.json`; the folder of each phone goes into its project as it is.
import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { tsImport } from 'tsx/esm/api';
import { build, install, root, run } from './setup.mjs';

const platform = process.argv[2];
if (!['android', 'ios'].includes(platform)) stop('Which phone? npm run phone android, or npm run phone ios');
if (parseInt(process.versions.node) < 22) stop(`The phone's tools need Node 22 or later. This is ${process.versions.node}.`);
process.chdir(root);
install();
const { settings } = await tsImport('../src/app/core/config/settings.ts', import.meta.url);
if (!/^https?:\/\/[^/]+$/.test(settings.server))
  stop('A phone has no server of its own. Set `server` in src/app/core/config/settings.ts to scheme and host of yours.');

const { version } = read('package.json');
const { least, linkScheme, androidPermissions, iosReasons } = read('native/needs.json');

const xcode = 'ios/App/App.xcodeproj/project.pbxproj';
/** Who signs the app was chosen in Xcode, and is to be chosen only once. */
const team = existsSync(xcode) && /DEVELOPMENT_TEAM = \w+;/.exec(readFileSync(xcode, 'utf8'))?.[0];
const keys = filesIn(platform).filter(file => /\.(jks|keystore)$/.test(file));
if (keys.length) stop(`This folder is made anew. Please keep your keys elsewhere: ${keys}`);

build();
run('npm ci --prefix native --no-audit --no-fund --loglevel error');
rmSync(platform, { recursive: true, force: true });
capacitor('add');
if (platform === 'android') prepareAndroid();
else prepareIos();
cpSync(`native/${platform}`, platform, { recursive: true });
if (!process.env.CI) capacitor('open');

function prepareAndroid() {
  const manifest = 'android/app/src/main/AndroidManifest.xml';
  edit(manifest, {
    // Android 10 keeps apps out of the downloads without the last one.
    'android:allowBackup="true"': `android:allowBackup="false"
        android:dataExtractionRules="@xml/nothing_leaves"
        android:requestLegacyExternalStorage="true"`,
    '            </intent-filter>': `            </intent-filter>

            <intent-filter>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
                <data android:scheme="${linkScheme}" />
            </intent-filter>`,
    '        <activity': `        <meta-data
            android:name="com.google.firebase.messaging.default_notification_icon"
            android:resource="@drawable/notification" />

        <activity`,
    '</manifest>': `${androidPermissions.map(permission).join('')}</manifest>`,
  });
  // It stands in the package that is named after the app's id.
  const activity = filesIn('android/app/src/main/java').find(file => file.endsWith('MainActivity.java'));
  edit(activity, {
    'import com.getcapacitor.BridgeActivity;\n\npublic class MainActivity extends BridgeActivity {}\n': readFileSync(
      'native/MainActivity.java',
      'utf8',
    ),
  });
  edit('android/variables.gradle', { 'minSdkVersion = 24': `minSdkVersion = ${least.android}` });
  edit('android/app/build.gradle', {
    'versionCode 1\n': `versionCode ${buildNumber()}\n`,
    'versionName "1.0"': `versionName "${version}"`,
  });
  edit('android/app/src/main/res/values/styles.xml', {
    // The pages are light, whatever the phone's theme.
    'Theme.AppCompat.DayNight.NoActionBar': 'Theme.AppCompat.Light.NoActionBar',
    '<item name="android:background">@drawable/splash</item>': '<item name="windowSplashScreenBackground">#FFFFFF</item>',
  });
  const pictures = filesIn('android/app/src/main/res').filter(file => /\b(splash|ic_launcher\w*)\.png$/.test(file));
  for (const file of pictures) rmSync(file);
}

function permission({ name, maxSdkVersion }) {
  const last = maxSdkVersion ? ` android:maxSdkVersion="${maxSdkVersion}"` : '';
  return `    <uses-permission android:name="android.permission.${name}"${last} />\n`;
}

/** The store takes an update only under a higher number. */
function buildNumber() {
  const [major, minor, patch] = version.split('.').map(Number);
  return major * 10_000 + minor * 100 + patch;
}

function prepareIos() {
  const app = 'ios/App/App';
  const hasFirebase = existsSync('native/ios/App/App/GoogleService-Info.plist');
  const reasons = Object.entries(iosReasons).map(([key, { en }]) => `	<key>${key}</key>\n	<string>${en}</string>\n`);
  const languages = Object.keys(Object.values(iosReasons)[0]);
  edit(`${app}/Info.plist`, {
    // The phone's own parts, such as its date picker, speak no language that is not among them.
    '</dict>\n</plist>': `${reasons.join('')}	<key>CFBundleLocalizations</key>
	<array>
${languages.map(language => `		<string>${language}</string>\n`).join('')}	</array>
	<key>CFBundleURLTypes</key>
	<array>
		<dict>
			<key>CFBundleURLName</key>
			<string>$(PRODUCT_BUNDLE_IDENTIFIER)</string>
			<key>CFBundleURLSchemes</key>
			<array>
				<string>${linkScheme}</string>
			</array>
		</dict>
	</array>
	<key>ITSAppUsesNonExemptEncryption</key>
	<false/>
	<key>LSSupportsOpeningDocumentsInPlace</key>
	<true/>
	<key>NSAppTransportSecurity</key>
	<dict>
		<key>NSAllowsLocalNetworking</key>
		<true/>
	</dict>
	<key>UIFileSharingEnabled</key>
	<true/>
	<key>UIUserInterfaceStyle</key>
	<string>Light</string>
</dict>
</plist>`,
  });
  const signing = [hasFirebase && 'CODE_SIGN_ENTITLEMENTS = App/App.entitlements;', 'CODE_SIGN_STYLE = Automatic;', team];
  edit(xcode, {
    'CODE_SIGN_STYLE = Automatic;': signing.filter(Boolean).join('\n				'),
    'CURRENT_PROJECT_VERSION = 1;': `CURRENT_PROJECT_VERSION = ${version};`,
    'IPHONEOS_DEPLOYMENT_TARGET = 15.0;': `IPHONEOS_DEPLOYMENT_TARGET = ${least.ios};`,
    'knownRegions = (\n				en,': `knownRegions = (\n${languages.map(language => `				"${language}",`).join('\n')}`,
    'MARKETING_VERSION = 1.0;': `MARKETING_VERSION = ${version};`,
  });
  addToApp('PrivacyInfo.xcprivacy', 'AA', 'text.xml');
  if (hasFirebase) addToApp('GoogleService-Info.plist', 'AB', 'text.plist.xml');
  addToApp('InfoPlist.xcstrings', 'AC', 'text.json.xcstrings');
  writeFileSync(`${app}/InfoPlist.xcstrings`, JSON.stringify(catalogue(iosReasons)));
  edit(`${app}/AppDelegate.swift`, {
    // The phone would keep every answer in a file, with the tokens of whoever asked.
    '        // Override point for customization after application launch.': `        URLCache.shared.removeAllCachedResponses()
        URLCache.shared = URLCache(memoryCapacity: 0, diskCapacity: 0, directory: nil)`,
    // The token of Apple's notifications reaches the plug-ins only this way.
    '    func applicationWillResignActive(': `    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)
    }

    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }

    func applicationWillResignActive(`,
  });
  rmSync(`${app}/Assets.xcassets/Splash.imageset`, { recursive: true });
  // Xcode takes no plug-in that lacks a folder, and some name the one of their tests without bringing it.
  const plugins = foldersIn('ios/App/CapApp-SPM/Package.swift').map(plugin => `${plugin}/Package.swift`);
  for (const folder of plugins.flatMap(foldersIn)) mkdirSync(folder, { recursive: true });
}

/** Those that a Swift package names. */
function foldersIn(file) {
  return [...readFileSync(file, 'utf8').matchAll(/\bpath: "([^"]+)"/g)].map(([, path]) => join(dirname(file), path));
}

/** The reasons for permissions in every language, as Xcode keeps texts. */
function catalogue(texts) {
  const each = (record, change) => Object.fromEntries(Object.entries(record).map(([key, value]) => [key, change(value)]));
  const written = value => ({ stringUnit: { state: 'translated', value } });
  const strings = each(texts, translations => ({
    extractionState: 'manual',
    localizations: each(translations, written),
  }));
  return { sourceLanguage: 'en', strings, version: '1.0' };
}

/** Names a file in the app's list of resources, wherever that names `config.xml`; its ids begin with letters of its own. */
function addToApp(name, letters, type) {
  const copy = line =>
    line
      .replaceAll('config.xml', name)
      .replace('text.xml', type)
      .replace(/\b[0-9A-F]{2}([0-9A-F]{22})\b/g, `${letters}$1`);
  const lines = readFileSync(xcode, 'utf8').split('\n');
  if (lines.filter(line => line.includes('config.xml')).length !== 4) stop(`${xcode} no longer lists config.xml as it did.`);
  writeFileSync(xcode, lines.flatMap(line => (line.includes('config.xml') ? [line, copy(line)] : line)).join('\n'));
}

/** Replaces texts of a template, and stops when a new version of it no longer has them. */
function edit(file, changes) {
  let text = readFileSync(file, 'utf8');
  for (const [old, fresh] of Object.entries(changes)) {
    if (!text.includes(old)) stop(`${file} no longer has: ${old.trim()}`);
    text = text.replaceAll(old, fresh);
  }
  writeFileSync(file, text);
}

function capacitor(task) {
  run(`node native/node_modules/@capacitor/cli/bin/capacitor ${task} ${platform}`);
}

function read(file) {
  return JSON.parse(readFileSync(file, 'utf8'));
}

function filesIn(folder) {
  return existsSync(folder) ? readdirSync(folder, { recursive: true }).map(file => `${folder}/${file}`) : [];
}

function stop(text) {
  console.error(text);
  process.exit(1);
}
