import { spawnSync } from 'node:child_process';
import { cpSync, existsSync, rmSync } from 'node:fs';
import { completeAndroid } from './phone/android.ts';
import { carryId } from './phone/change.ts';
import { completeIos } from './phone/ios.ts';

// `npm run android` and `npm run ios` write the platform's project the first time, and refresh it later.
// Options after "--" go to the build.
const [platform = '', ...options] = process.argv.slice(2);
const run = (command: string, ...args: string[]) => {
  const { status } = spawnSync(command, args, { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
};

const isAndroid = platform === 'android';
const project = isAndroid ? 'android/app/build.gradle' : 'ios/App/App.xcodeproj';
/** Path of the operator's file for push messages. */
const push = isAndroid
  ? 'android/app/google-services.json'
  : 'ios/App/App/GoogleService-Info.plist';

run('node', 'tools/build.mjs', ...options);

const isNew = !existsSync(project);
// Capacitor writes a project only into a new folder: files that the operator has put there are moved away
// meanwhile
const waiting = `${platform}-before`;
if (isNew && existsSync(platform)) {
  cpSync(platform, waiting, { recursive: true }); // beside what an interrupted run has left there
  rmSync(platform, { recursive: true });
}
if (!isNew) carryId(platform);
run('cap', isNew ? 'add' : 'sync', platform);
if (existsSync(waiting)) {
  cpSync(waiting, platform, { recursive: true });
  rmSync(waiting, { recursive: true });
}

if (isAndroid) completeAndroid(isNew);
else completeIos(isNew, push);
if (!existsSync(push))
  console.log(
    `Without ${push} the app gets no push messages. ` +
      (isAndroid ? 'The next build takes it.' : 'Once it is there, run this again.'),
  );
