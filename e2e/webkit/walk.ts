import { spawn } from 'node:child_process';
import { randomUUID } from 'node:crypto';
import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { localApp } from '../../tools/local-app.ts';
import { sessionOf, startWith } from '../../tools/session.ts';
import { TICK } from '../any-failure.ts';
import { ORDERS } from '../orders/all-orders.ts';
import { missing, patiently, startDriver, Window } from './webkit.ts';

// `npm run webkit [-- part of an errand's name]` runs a few errands in WebKit, the engine of iPhones, and prints
// its errors and warnings.

const lacks = missing();
if (lacks.length) {
  console.error(`WebKit is not there. Debian: apt install ${lacks.join(' ')}`);
  process.exit(1);
}

/** Start of a step that taps in the web page inside a frame. */
const FRAMED = '> ';

/** Errands: their name, the customer, the steps as in `follow`, and a text that shows at the end. */
const ERRANDS: readonly (readonly [
  what: string,
  customer: string,
  taps: readonly string[],
  end: string,
])[] = [
  [
    'the sign-in',
    '',
    [
      ...['Omitir', 'Iniciar Sesión', 'Todos mis productos', 'Nº de documento=11111111'],
      ...['Continuar', ...'123456'],
    ],
    '¡Hola, Lucía!',
  ],
  ['a payment', 'paola', ['Pagar', 'Realizar pago', `${FRAMED}Pagar`], 'Pago exitoso'],
  ['a top-up', 'jose', ['Recargar', 'Continuar', `${FRAMED}Pagar`], 'Pago exitoso'],
  [
    'a contract',
    'eulalia',
    ['/intranet/deeplink/contract-download', 'Ver Cartilla de información'],
    '951500001',
  ],
  ...ORDERS.map(
    ({ order, customer, taps, send, end }) => [order, customer, [...taps, send], end] as const,
  ),
];

/** Runs in the page before all its scripts. Collects errors and warnings. */
function collect(): void {
  const complaints: string[] = [];
  Object.assign(globalThis, { complaints });
  const { error, warn } = console;
  console.error = (...words) => (complaints.push(words.join(' ')), error(...words));
  console.warn = (...words) => (complaints.push(words.join(' ')), warn(...words));
  addEventListener('unhandledrejection', ({ reason }) => complaints.push(String(reason)));
  const failed = ({ message, target }: ErrorEvent) =>
    complaints.push(message || `does not load: ${(target as HTMLImageElement).src}`);
  addEventListener('error', failed, true);
}

/** Runs in the page. Returns the last visible element of this kind and name, once the page has come to rest. */
function find(kinds: string, name: string): Element {
  const busy =
    'app-external-spinner, app-new-loader-support, ion-router-outlet > .ion-page:not(.ion-page-hidden) ~ .ion-page:not(.ion-page-hidden)';
  if (document.querySelector(busy)) throw new Error(`still busy before "${name}"`);
  const words = (element: Element) => {
    const label = (element as HTMLInputElement).labels?.[0] ?? element;
    const button = element.shadowRoot?.querySelector('button') ?? element; // Ionic's buttons have their label on an inner one
    return (button.ariaLabel ?? label.textContent).replace(/\s+/g, ' ').trim();
  };
  const seen = [...document.querySelectorAll(kinds)].filter(
    (element) =>
      element.checkVisibility({ visibilityProperty: true }) &&
      !element.matches(':disabled, [aria-disabled="true"]'),
  );
  const found =
    seen.findLast((element) => words(element) === name) ??
    seen.findLast((element) => words(element).includes(name));
  if (!found) throw new Error(`nobody finds "${name}"`);
  return found;
}

const BUTTONS = 'button, ion-button, a, [role="button"], [role="tab"]';

/** Waits until the page no longer changes: a tap may lead to the next one. */
async function rests(window: Window): Promise<void> {
  const text = () => window.run(() => location.href + document.body.innerText);
  let [before, now] = ['', await text()];
  while (now !== before) {
    await wait(500);
    [before, now] = [now, await text()];
  }
}

/** Does one step of an errand. */
async function take(window: Window, step: string): Promise<void> {
  const seen = (kinds: string, name: string) => window.run(find, kinds, name);
  if (step.startsWith('/')) {
    await window.run((address) => {
      history.pushState(null, '', address);
      dispatchEvent(new PopStateEvent('popstate'));
    }, step);
  } else if (step.startsWith(FRAMED)) {
    await window.enter(await seen('iframe', ''));
    try {
      await window.tap(await seen(BUTTONS, step.slice(FRAMED.length)));
    } finally {
      await window.enter(null);
    }
  } else if (step === TICK) {
    const box = await seen('[type="checkbox"]', '');
    // the tap on the label may have opened the terms, which tick the box
    if (!(await window.run((element) => element.matches(':checked'), box))) await window.tap(box);
  } else if (step.includes('=')) {
    const [label = '', value = ''] = step.split('=');
    const field = await seen('input, select, textarea', label);
    const choice = await window.run(
      (element, name) =>
        [...((element as HTMLSelectElement).options ?? [])].find((option) => option.label === name),
      field,
      value,
    );
    if (choice) await window.tap(choice);
    else await window.type(field, value);
  } else await window.tap(await seen(BUTTONS, step));
}

const port = 20_000 + 2 * (process.pid % 6_000);
const home = `http://127.0.0.1:${port}`;
const folder = mkdtempSync(join(tmpdir(), 'webkit-'));
cpSync(localApp(), folder, { recursive: true });
const page = join(folder, 'index.html');
const script = `<head><script>(${String(collect)})()</script>`;
writeFileSync(page, readFileSync(page, 'utf8').replace('<head>', script));
mkdirSync('look', { recursive: true });

const env = { ...process.env, PORT: String(port), APP: folder };
const backEnd = spawn('node', ['backend/start.ts'], { env, stdio: 'inherit' });
const driver = port - 5_000;
const stopDriver = startDriver(driver);

/** Runs a whole errand, and returns what was wrong. */
async function run([what, customer, taps, end]: (typeof ERRANDS)[number]): Promise<string[]> {
  const window = new Window(driver);
  await patiently(() => window.open());
  try {
    await patiently(() => window.goto(`${home}/back-end`));
    await window.run((id) => (document.cookie = `journey=${id}`), randomUUID());
    if (customer) await window.run(startWith, sessionOf(customer));
    await window.goto(`${home}/?phone=ios`);
    const wrong: string[] = [];
    try {
      if (customer) await patiently(() => window.run(find, 'h1', '¡Hola'));
      await rests(window);
      for (const step of taps) {
        await patiently(() => take(window, step));
        await rests(window);
      }
      await patiently(() => window.run(find, 'body', end));
    } catch (error) {
      const picture = `look/webkit ${what}.png`;
      writeFileSync(picture, await window.photograph());
      wrong.push(`${(error as Error).message}: ${picture}`);
    }
    const complaints = () => (globalThis as unknown as { complaints: string[] }).complaints;
    return [...wrong, ...(await window.run(complaints))];
  } finally {
    await window.close();
  }
}

try {
  for (const errand of ERRANDS.filter(([what]) => what.includes(process.argv[2] ?? ''))) {
    const wrong = await run(errand);
    console.log([`${wrong.length ? '✗' : '✓'} ${errand[0]}`, ...wrong].join('\n    '));
    if (wrong.length) process.exitCode = 1;
  }
} finally {
  stopDriver();
  backEnd.kill();
  rmSync(folder, { recursive: true });
}
