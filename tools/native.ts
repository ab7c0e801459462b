import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { complete, hasPushSettings } from './phone-project.ts';

// npm run android, npm run ios: the first time the platform's project is written, later refreshed. What
// follows "--" are options of the build
const [platform = '', ...options] = process.argv.slice(2);
const run = (command: string, ...args: string[]) => {
  const { status } = spawnSync(command, args, { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
};

run('node', 'tools/build.mjs', ...options);
if (!hasPushSettings(platform)) {
  const page = 'dist/app/browser/index.html';
  writeFileSync(
    page,
    readFileSync(page, 'utf8').replace('</head>', '<meta name="no-push" /></head>'),
  );
  console.log('Without android/app/google-services.json the app gets no push messages.');
}
run('cap', existsSync(platform) ? 'sync' : 'add', platform);
complete(platform);
