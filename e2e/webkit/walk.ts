import { spawn } from 'node:child_process';
import { randomUUID } from 'node:crypto';
import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { localApp } from '../../tools/local-app.ts';
import { sessionOf, startWith } from '../../tools/session.ts';
import { TICK } from '../any-failure.ts';
import { ORDERS } from '../orders/roads.ts';
import { missing, patiently, startDriver, Window } from './webkit.ts';

// npm run webkit [-- part of an errand's name]: iPhones run WebKit. A few errands in this engine, and what
// it complains of

const lacks = missing();
if (lacks.length) {
  console.error(`WebKit is not there. Debian: apt install ${lacks.join(' ')}`);
  process.exit(1);
}

/** A tap in the web page that shows in a frame. */
const FRAMED = '> ';

/** What is done, by whom, and what he reads in the end. The steps are those of `follow`. */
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
    ({ what, customer, road, send, end }) => [what, customer, [...road, send], end] as const,
  ),
];

/** Runs in the page, before everything else of it. */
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

/** Runs in the page: what the customer sees last of this kind and name, once the page has come to rest. */
function find(kinds: string, name: string): Element {
  const busy =
    'app-external-spinner, app-new-loader-support, ion-router-outlet > .ion-page:not(.ion-page-hidden) ~ .ion-page:not(.ion-page-hidden)';
  if (document.querySelector(busy)) throw new Error(`still busy before "${name}"`);
  const words = (element: Element) => {
    const label = (element as HTMLInputElement).labels?.[0] ?? element;
    const button = element.shadowRoot?.querySelector('button') ?? element; // Ionic's own hold their label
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

/** Waits until nothing changes any more: a tap may lead to the next page. */
async function rests(window: Window): Promise<void> {
  const text = () => window.run(() => location.href + document.body.innerText);
  let [before, now] = ['', await text()];
  while (now !== before) {
    await wait(500);
    [before, now] = [now, await text()];
  }
}

/** One step of an errand. */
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
    // the tap may open the terms first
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

/** Goes the whole way, and says what was wrong with it. */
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
