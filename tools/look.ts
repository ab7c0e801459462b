import { spawn } from 'node:child_process';
import { mkdirSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';
import { parseArgs } from 'node:util';
import { chromium as browsers } from '@playwright/test';
import { chromium, installChromium } from './chromium.ts';
import { localApp } from './local-app.ts';
import { sessionOf, startWith } from './session.ts';

const HELP = `npm run look -- ROUTE… [--as CUSTOMER] [--size 390x844] [--phone android|ios] [--text 130] [--full]
Photographs screens, signed in as a made-up customer, into ./look. --as 4711 makes a customer by chance. --text is the phone's text
size in percent; --full takes the whole height. --but '{"operation": "balances", "status": 500}' makes an operation fail.
With APP=dist/e2e/browser in front, the last build is used again.`;

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    as: { type: 'string' },
    size: { type: 'string', default: '390x844' },
    phone: { type: 'string' },
    text: { type: 'string', default: '100' },
    full: { type: 'boolean', default: false },
    but: { type: 'string' },
  },
});
if (!positionals.length) {
  console.log(HELP);
  process.exit(1);
}

await installChromium();
const port = 20_000 + 2 * (process.pid % 6_000);
const env = { ...process.env, PORT: String(port), APP: localApp() };
const backEnd = spawn('node', ['backend/start.ts'], { env, stdio: 'inherit' });
const address = `http://127.0.0.1:${port}`;
const [width = 390, height = 844] = values.size.split('x').map(Number);
const tellBackEnd = (body: string) => fetch(`${address}/back-end`, { method: 'POST', body });
mkdirSync('look', { recursive: true });

const browser = await browsers.launch({
  executablePath: chromium(),
  args: ['--disable-gpu', '--disable-background-networking', '--disable-component-update'],
});
try {
  while (!(await fetch(`${address}/back-end`).catch(() => null))) await wait(100);
  const context = await browser.newContext({
    viewport: { width, height },
    deviceScaleFactor: 2,
    isMobile: width < 600,
    hasTouch: true,
    locale: 'es-PE',
    timezoneId: 'America/Lima',
  });
  const page = await context.newPage();
  await page.addInitScript((size) => {
    addEventListener('DOMContentLoaded', () => (document.documentElement.style.fontSize = size));
  }, `${values.text}%`);
  page.on('console', (line) => line.type() === 'error' && console.error(line.text()));
  page.on('pageerror', (error) => console.error(error.message));
  const session = values.as ? sessionOf(values.as) : { IS_ONBOARDING_SHOWED: 'true' };
  await page.addInitScript(startWith, session);
  if (values.as) {
    if (/^\d+$/.test(values.as)) await tellBackEnd(JSON.stringify({ add: values.as }));
    await page.goto(`${address}/?phone=${values.phone ?? ''}`);
    await page.waitForURL(/summary/, { timeout: 10_000 }).catch(() => console.log('no home'));
  }
  if (values.but) await tellBackEnd(values.but);
  for (const route of positionals) {
    await page.goto(new URL(route, address).href);
    await page.waitForLoadState('networkidle');
    await wait(700); // until the page has slid in
    const path = `look/${route.replace(/\W+/g, '-').replace(/^-|-$/g, '') || 'start'}.png`;
    await page.screenshot({ path, fullPage: values.full });
    console.log(`${path}  ${page.url().replace(address, '')}`);
  }
} finally {
  await browser.close();
  backEnd.kill();
}
