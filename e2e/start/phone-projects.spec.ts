import { expect, test } from '@playwright/test';
import { execFileSync } from 'node:child_process';
import { cpSync, mkdirSync, readFileSync, symlinkSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';

/** Makes a fresh clone in which `npm run android` and `npm run ios` find the app built already. */
function clone(folder: string) {
  const at = (file: string) => join(folder, file);
  for (const file of [
    '.browserslistrc',
    'capacitor.config.ts',
    'package.json',
    'src/environments',
    'tools/native.ts',
    'tools/oldest-phones.ts',
    'tools/phone',
  ])
    cpSync(file, at(file), { recursive: true });
  symlinkSync(resolve('node_modules'), at('node_modules'));
  const read = (file: string) => readFileSync(at(file), 'utf8');
  const write = (file: string, text: string) => {
    mkdirSync(at(join(file, '..')), { recursive: true });
    writeFileSync(at(file), text);
  };
  write('tools/build.mjs', '');
  write('dist/app/browser/index.html', '<head></head>');
  return {
    read,
    write,
    change: (file: string, from: string, to: string) => {
      expect(read(file)).toContain(from);
      write(file, read(file).replaceAll(from, to));
    },
    run: (platform: string) =>
      execFileSync('node', ['tools/native.ts', platform], { cwd: folder, encoding: 'utf8' }),
  };
}

const times = (text: string, part: string) => text.split(part).length - 1;

test("Android's project takes the push file that was there first, and keeps what the operator adds", ({}, info) => {
  const { read, write, change, run } = clone(info.outputPath('clone'));
  const push = 'android/app/google-services.json';
  const manifest = 'android/app/src/main/AndroidManifest.xml';
  const activity = 'android/app/src/main/java/com/example/mizelkoran/MainActivity.java';
  const icon = 'android/app/src/main/res/mipmap-hdpi/ic_launcher.png';
  write(push, '{ "his": 1 }');
  expect(run('android')).not.toContain('no push messages');
  expect(read(push)).toBe('{ "his": 1 }');
  const first = read(manifest);
  expect(times(first, 'android:scheme="zelkoran"')).toBe(1);

  const his = `
        <activity android:name=".Scan" android:exported="true">
            <intent-filter>
                <action android:name="android.intent.action.VIEW" />
                <data android:scheme="scan" />
            </intent-filter>
        </activity>`;
  change(manifest, '</activity>', `</activity>${his}`);
  change(activity, 'extends PhoneActivity', 'extends OwnActivity');
  write(icon, 'his');
  change('capacitor.config.ts', 'com.example.mizelkoran', 'pe.zelkoran.app');
  run('android');
  expect(read(manifest)).toBe(first.replace('</activity>', `</activity>${his}`));
  expect(read(activity)).toContain('extends OwnActivity');
  expect(read(icon)).toBe('his');
  const gradle = read('android/app/build.gradle');
  expect(gradle).toContain('applicationId "pe.zelkoran.app"');
  expect(gradle).toContain('namespace = "com.example.mizelkoran"'); // the package of the code stays
});

test("the iPhones' project takes a push file that comes later, and keeps the operator's rights and ids", ({}, info) => {
  const { read, write, change, run } = clone(info.outputPath('clone'));
  const rights = 'ios/App/App/App.entitlements';
  const project = 'ios/App/App.xcodeproj/project.pbxproj';
  expect(run('ios')).toContain('no push messages');
  expect(read(project)).not.toContain('GoogleService-Info.plist');

  write('ios/App/App/GoogleService-Info.plist', 'his');
  change(rights, '</dict>', '\t<key>com.apple.developer.nfc</key>\n\t<true/>\n</dict>');
  const before = read(rights);
  expect(before).toContain('applinks:');
  // an id for testers, which is only in the Xcode project
  change(project, 'BUNDLE_IDENTIFIER = com.example.mizelkoran;', 'BUNDLE_IDENTIFIER = pe.tests;');
  change('capacitor.config.ts', 'com.example.mizelkoran', 'pe.zelkoran.app');
  run('ios');
  expect(read(rights)).toBe(before);
  const named = read(project);
  expect(times(named, 'path = "GoogleService-Info.plist"')).toBe(1);
  expect(times(named, 'BUNDLE_IDENTIFIER = pe.tests;')).toBe(2);
  run('ios');
  expect(read(project)).toBe(named);
});
