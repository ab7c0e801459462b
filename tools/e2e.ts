import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { installChromium } from './chromium.ts';
import { localApp } from './local-app.ts';

// `npm run e2e -- e2e/home` builds the app and runs these journeys. With APP=dist/e2e/browser before it, the
// last build is used again, as for `npm run look`.
await installChromium();
const env = { ...process.env, APP: localApp() };
const journeys = spawn('playwright', ['test', ...process.argv.slice(2)], { stdio: 'inherit', env });
// Playwright gets this signal, too, and needs a moment to end browsers and back end
process.on('SIGINT', () => undefined);
const [code] = (await once(journeys, 'exit')) as [number | null];
process.exitCode = code ?? 1;
