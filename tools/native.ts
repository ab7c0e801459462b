import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { completeAndroid } from './phone/android.ts';
import { completeIos } from './phone/ios.ts';

// npm run android, npm run ios: the first time the platform's project is written, later refreshed. What
// follows "--" are options of the build
const [platform = '', ...options] = process.argv.slice(2);
const run = (command: string, ...args: string[]) => {
  const { status } = spawnSync(command, args, { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
};

/** The operator's file for push messages: without it, whoever registers for them closes the app. */
const push =
  platform === 'android'
    ? 'android/app/google-services.json'
    : 'ios/App/App/GoogleService-Info.plist';

run('node', 'tools/build.mjs', ...options);
if (!existsSync(push)) {
  const page = 'dist/app/browser/index.html';
  writeFileSync(
    page,
    readFileSync(page, 'utf8').replace('</head>', '<meta name="no-push" /></head>'),
  );
  console.log(`Without ${push} the app gets no push messages.`);
}
run('cap', existsSync(platform) ? 'sync' : 'add', platform);
if (platform === 'android') completeAndroid();
else completeIos(push);
