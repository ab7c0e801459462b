import { cpSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import config from '../../capacitor.config.ts';
import { shared } from '../../src/environments/shared.ts';
import { buildOf, change } from './change.ts';

const { brand, dynamic, shortener } = shared.appLinkHosts;

const MAIN = 'android/app/src/main';

/** What lets a link open the app. Each scheme counts for each host of its filter, and for each path. */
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
  // all else of this host is the operator's web site
  web(
    `host="${brand}"`,
    'path="/app-mi-zelkoran"',
    'pathPrefix="/app-mi-zelkoran/"',
    'pathPrefix="/intranet/"',
    'path="/extranet/to-play/iframe/to-play"',
  ),
];

const NOTICE_ICON =
  '<meta-data android:name="com.google.firebase.messaging.default_notification_icon" android:resource="@drawable/notification_icon" />';

/** Gives Android's project what the app expects of it. */
export function completeAndroid(): void {
  change(`${MAIN}/AndroidManifest.xml`, [
    { place: /android:allowBackup="\w+"/, replacement: 'android:allowBackup="false"' },
    {
      place: /(\s+android:dataExtractionRules="[^"]*")?\s+android:icon=/,
      replacement: '\n        android:dataExtractionRules="@xml/no_backup"\n        android:icon=',
    },
    {
      place:
        /(\s*<intent-filter[^>]*>\s*<action android:name="android.intent.action.VIEW" \/>[^]*<\/intent-filter>)?\s*<\/activity>/,
      replacement: `${FILTERS.join('')}\n        </activity>`,
    },
    { place: '<provider', replacement: `${NOTICE_ICON}\n        <provider`, unless: NOTICE_ICON },
  ]);
  const version = shared.versionAppAndroid;
  change('android/app/build.gradle', [
    { place: /versionCode \d+/, replacement: `versionCode ${buildOf(version)}` },
    { place: /versionName "[^"]*"/, replacement: `versionName "${version}"` },
  ]);

  const code = `${MAIN}/java/${config.appId!.replaceAll('.', '/')}`;
  const activity = readFileSync('tools/phone/android/PhoneActivity.java', 'utf8');
  writeFileSync(
    `${code}/PhoneActivity.java`,
    activity.replace('package app;', `package ${config.appId};`),
  );
  change(`${code}/MainActivity.java`, [
    { place: /MainActivity extends \w+/, replacement: 'MainActivity extends PhoneActivity' },
  ]);

  // the project comes with pictures of its own, for each size of screen
  const pictures = /^(drawable|mipmap).*\/(splash|ic_launcher\w*)\.\w+$/;
  for (const file of readdirSync(`${MAIN}/res`, { recursive: true, encoding: 'utf8' }))
    if (pictures.test(file)) rmSync(`${MAIN}/res/${file}`);
  cpSync('tools/phone/android/res', `${MAIN}/res`, { recursive: true });
  change(`${MAIN}/res/values/styles.xml`, [
    {
      place: /(parent="Theme.SplashScreen">)[^]*?<\/style>/,
      replacement: `$1
        <item name="windowSplashScreenBackground">@color/ic_launcher_background</item>
        <item name="windowSplashScreenAnimatedIcon">@drawable/splash_icon</item>
        <item name="postSplashScreenTheme">@style/AppTheme.NoActionBar</item>
    </style>`,
    },
  ]);
}
