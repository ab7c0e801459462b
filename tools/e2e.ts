import { spawnSync } from 'node:child_process';
import { chromium, installChromium } from './chromium.ts';

// npm run e2e -- e2e/home: builds the app and runs these journeys. With APP=dist/e2e/browser in front of
// it, the build of the last run serves again.
const run = (command: string, args: string[], env = {}) => {
  const { status } = spawnSync(command, args, {
    stdio: 'inherit',
    env: { ...process.env, ...env },
  });
  if (status !== 0) process.exit(status ?? 1);
};

if (!chromium()) installChromium();
const folder = 'dist/e2e';
if (!process.env['APP'])
  run('node', ['tools/build.mjs', '--configuration=production,local', `--output-path=${folder}`]);
run('playwright', ['test', ...process.argv.slice(2)], {
  APP: process.env['APP'] ?? `${folder}/browser`,
});
