import { cpSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { shared } from '../../src/environments/shared.ts';
import { buildNumber, change } from './change.ts';

const { brand, dynamic, shortener } = shared.appLinkHosts;

const MAIN = 'android/app/src/main';

/** Filter for links that open the app. Each scheme counts for each host of the filter, and for each path. */
const filter = (data: readonly string[], verify = '') => `
            <intent-filter${verify}>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
                ${data.map((value) => `<data android:${value} />`).join('\n                ')}
            </intent-filter>`;
const web = (...data: string[]) =>
  filter(['scheme="https"', 'scheme="http"', ...data], ' android:autoVerify="true"');

const FILTERS = [
  filter(['scheme="zelkoran"']),
  web(`host="${dynamic}"`, `host="${shortener}"`),
  // only these paths: the rest of this host is the operator's web site
  web(
    `host="${brand}"`,
    'path="/app-mi-zelkoran"',
    'pathPrefix="/app-mi-zelkoran/"',
    'pathPrefix="/intranet/"',
    'path="/extranet/to-play/iframe/to-play"',
  ),
];

/**
 * Comments around the filters, by which the next run finds them. Other filters of the activity are the
 * operator's.
 */
const [FIRST, LAST] = ['<!-- links into the app: written anew each time -->', '<!-- /links -->'];

const ALARMS = 'android.permission.SCHEDULE_EXACT_ALARM';
const NOTICE_ICON = 'com.google.firebase.messaging.default_notification_icon';

/** Adds to Android's project what the app needs, and leaves what the operator has added. */
export function completeAndroid(isNew: boolean): void {
  change(`${MAIN}/AndroidManifest.xml`, [
    { place: /android:allowBackup="\w+"/, replacement: 'android:allowBackup="false"' },
    {
      place: /\s+android:icon=/,
      replacement: '\n        android:dataExtractionRules="@xml/no_backup"$&',
      unless: 'android:dataExtractionRules=',
    },
    {
      place: new RegExp(`(MainActivity"[^>]*>)(\\s*${FIRST}[^]*?${LAST})?`),
      replacement: `$1\n            ${FIRST}${FILTERS.join('')}\n            ${LAST}`,
    },
    {
      place: '<provider',
      replacement: `<meta-data android:name="${NOTICE_ICON}" android:resource="@drawable/notification_icon" />\n        $&`,
      unless: NOTICE_ICON,
    },
    // the plugin for notices asks for the right to set alarms. The app sets none, and the stores want a reason for it
    {
      place: '</manifest>',
      replacement: `    <uses-permission android:name="${ALARMS}" xmlns:tools="http://schemas.android.com/tools" tools:node="remove" />\n$&`,
      unless: ALARMS,
    },
  ]);
  const version = shared.versionAppAndroid;
  const gradle = 'android/app/build.gradle';
  change(gradle, [
    buildNumber(gradle, 'versionCode ', version),
    { place: /versionName "[^"]*"/, replacement: `versionName "${version}"` },
  ]);

  // name of the package for which the project was written, even when the app's id has changed since
  const [, name = ''] = /namespace = "([^"]+)"/.exec(readFileSync(gradle, 'utf8'))!;
  const code = `${MAIN}/java/${name.replaceAll('.', '/')}`;
  const activity = readFileSync('tools/phone/android/PhoneActivity.java', 'utf8');
  writeFileSync(`${code}/PhoneActivity.java`, activity.replace('package app;', `package ${name};`));
  change(`${code}/MainActivity.java`, [
    {
      place: 'extends BridgeActivity',
      replacement: 'extends PhoneActivity',
      unless: /extends (?!BridgeActivity)/,
    },
  ]);

  // removes the pictures that come with the project, one for each size of screen
  const pictures = /^(drawable|mipmap).*\/(splash|ic_launcher\w*)\.\w+$/;
  for (const file of readdirSync(`${MAIN}/res`, { recursive: true, encoding: 'utf8' }))
    if (isNew && pictures.test(file)) rmSync(`${MAIN}/res/${file}`);
  cpSync('tools/phone/android/res', `${MAIN}/res`, { recursive: true });
  change(`${MAIN}/res/values/styles.xml`, [
    // the app has no dark pages, so its window stays light, too
    { place: 'AppCompat.DayNight', replacement: 'AppCompat.Light', unless: 'AppCompat.Light.No' },
    {
      place: /(parent="Theme.SplashScreen">)[^]*?<\/style>/,
      replacement: `$1
        <item name="windowSplashScreenBackground">@color/ic_launcher_background</item>
        <item name="windowSplashScreenAnimatedIcon">@drawable/splash_icon</item>
        <item name="postSplashScreenTheme">@style/AppTheme.NoActionBar</item>
    </style>`,
      unless: '@drawable/splash_icon',
    },
  ]);
}
