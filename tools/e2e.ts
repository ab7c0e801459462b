import { spawnSync } from 'node:child_process';
import { installChromium } from './chromium.ts';
import { localApp } from './local-app.ts';

// `npm run e2e -- e2e/home` builds the app and runs these journeys. With APP=dist/e2e/browser before it, the
// last build is used again, as for `npm run look`.
await installChromium();
const { status } = spawnSync('playwright', ['test', ...process.argv.slice(2)], {
  stdio: 'inherit',
  env: { ...process.env, APP: localApp() },
});
process.exitCode = status ?? 1;
