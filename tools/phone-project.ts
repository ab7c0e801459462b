import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { shared } from '../src/environments/shared.ts';

const SCHEME = 'zelkoran';
const HOSTS = Object.values(shared.appLinkHosts);

/** Changes a file that the platform's project came with. It may have been changed so before. */
function change(file: string, changes: readonly (readonly [RegExp, string])[]): void {
  let text = readFileSync(file, 'utf8');
  for (const [place, replacement] of changes) {
    if (!place.test(text)) throw new Error(`${file} has nothing like ${String(place)} any more`);
    text = text.replace(place, replacement);
  }
  writeFileSync(file, text);
}

function write(file: string, text: string): void {
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, text);
}

/** Whether the phone can be registered for push messages: without the operator's file Android closes the app. */
export const hasPushSettings = (platform: string): boolean =>
  platform !== 'android' || existsSync('android/app/google-services.json');

/** Both platforms compare versions as whole numbers, too. */
const buildOf = (version: string) =>
  version.split('.').reduce((number, part) => number * 100 + Number(part), 0);

function android(): void {
  const main = 'android/app/src/main';
  const version = shared.versionAppAndroid;
  const filter = (data: string, verify = '') => `
            <intent-filter${verify}>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
                ${data}
            </intent-filter>`;
  // each scheme counts for each host
  const hosts = [
    '<data android:scheme="https" />',
    '<data android:scheme="http" />',
    ...HOSTS.map((host) => `<data android:host="${host}" />`),
  ];
  change(`${main}/AndroidManifest.xml`, [
    [/android:allowBackup="\w+"/, 'android:allowBackup="false"'],
    [
      /(\s+android:dataExtractionRules="[^"]*")?\s+android:icon=/,
      '\n        android:dataExtractionRules="@xml/no_backup"\n        android:icon=',
    ],
    [
      /(\s*<intent-filter[^>]*>\s*<action android:name="android.intent.action.VIEW" \/>[^]*<\/intent-filter>)?\s*<\/activity>/,
      `${filter(`<data android:scheme="${SCHEME}" />`)}${filter(hosts.join('\n                '), ' android:autoVerify="true"')}
        </activity>`,
    ],
    [
      /(\s*<meta-data android:name="com.google.firebase.messaging.default_notification_icon"[^>]*>)?\s*<provider/,
      `
        <meta-data android:name="com.google.firebase.messaging.default_notification_icon" android:resource="@drawable/notification_icon" />
        <provider`,
    ],
  ]);
  change('android/app/build.gradle', [
    [/versionCode \d+/, `versionCode ${buildOf(version)}`],
    [/versionName "[^"]*"/, `versionName "${version}"`],
  ]);
  // since Android 12 a new phone takes the data over unless this says no
  const nothing = ['root', 'file', 'database', 'sharedpref', 'external']
    .map((domain) => `<exclude domain="${domain}" />`)
    .join('');
  write(
    `${main}/res/xml/no_backup.xml`,
    `<data-extraction-rules><cloud-backup>${nothing}</cloud-backup><device-transfer>${nothing}</device-transfer></data-extraction-rules>\n`,
  );
  const line = (path: string, opacity: number) =>
    `<path android:pathData="${path}" android:strokeAlpha="${opacity}" android:strokeColor="#fff" android:strokeWidth="9" android:strokeLineCap="round" android:strokeLineJoin="round" />`;
  write(
    `${main}/res/drawable/notification_icon.xml`,
    `<vector xmlns:android="http://schemas.android.com/apk/res/android" android:width="24dp" android:height="24dp" android:viewportWidth="48" android:viewportHeight="48">${line('M33.5,13.5l-19,21', 0.5)}${line('M13,13.5h20.5m-19,21H35', 1)}</vector>\n`,
  );
}

function ios(): void {
  const app = 'ios/App/App';
  const version = shared.versionAppIos;
  change(`${app}/Info.plist`, [
    [
      /(\s*<key>CFBundleURLTypes<\/key>\s*<array>[^]*?<\/array>\s*<\/dict>\s*<\/array>)?\s*<key>CFBundleVersion<\/key>/,
      `
	<key>CFBundleURLTypes</key>
	<array><dict><key>CFBundleURLSchemes</key><array><string>${SCHEME}</string></array></dict></array>
	<key>CFBundleVersion</key>`,
    ],
  ]);
  const domains = HOSTS.map((host) => `<string>applinks:${host}</string>`).join('');
  write(
    `${app}/App.entitlements`,
    `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0"><dict><key>com.apple.developer.associated-domains</key><array>${domains}</array></dict></plist>
`,
  );
  change('ios/App/App.xcodeproj/project.pbxproj', [
    [/MARKETING_VERSION = [^;]+;/g, `MARKETING_VERSION = ${version};`],
    [/CURRENT_PROJECT_VERSION = [^;]+;/g, `CURRENT_PROJECT_VERSION = ${buildOf(version)};`],
    [
      /(CODE_SIGN_ENTITLEMENTS = [^;]+;\s*)?CODE_SIGN_STYLE/g,
      'CODE_SIGN_ENTITLEMENTS = App/App.entitlements;\n\t\t\t\tCODE_SIGN_STYLE',
    ],
  ]);
  change(`${app}/AppDelegate.swift`, [
    [
      /(didFinishLaunchingWithOptions[^{]*\{)(?:\s*\/\/ no backup[^]*?setResourceValues\(values\))?/,
      `$1
        // no backup holds the customer's data
        var library = FileManager.default.urls(for: .libraryDirectory, in: .userDomainMask)[0]
        var values = URLResourceValues()
        values.isExcludedFromBackup = true
        try? library.setResourceValues(values)`,
    ],
  ]);
}

/** Gives the platform's project what the app expects of it: its links, its version, no backup of its data. */
export function complete(platform: string): void {
  if (platform === 'android') android();
  else ios();
}
