import { globSync, readFileSync } from 'node:fs';
import type { Customer, Product } from '../../backend/customer.ts';
import { customers } from '../../backend/journeys.ts';
import { bill } from '../../backend/products.ts';
import { openLink as follow } from '../journey.ts';
import type { Target } from './look.ts';
import type { Walk } from './walk.ts';
import { ORDERS } from './world.ts';

/** What happened in words; nothing where it cannot be done here. */
type Step = (walk: Walk) => Promise<string | undefined>;

/** What people type, right and wrong. */
const TYPED: [field: RegExp, ...texts: string[]][] = [
  [/c[oó]digo/i, '1234', '1234', ' 12 34'],
  [/documento|dni/i, '12345678', '11111111', '11.111.111'],
  [/correo|email/i, 'rosa.pena@gmail.com', ' Rosa.Pena@Gmail.com ', 'rosa@gmail'],
  [/tel|celular|n[uú]mero|l[ií]nea/i, '987654321', '+51 987 654 321', '987 654 321', '98765'],
  [/monto|number/i, '20', '5', '0'],
  [/contrase/i, 'miclave2026', 'mi clave ñ!'],
  [/./, 'No tengo internet desde ayer', "José O'Higgins Ñahui", 'Av. Perú 123', ' '],
];

/** The keys of links from outside. */
const keys = globSync('src/app/*/*.routes.ts').flatMap((file) => {
  const text = readFileSync(file, 'utf8');
  const key = /(?:cardLink|actionLink)\(\s*'([\w-]+)'/g;
  const more = file.includes('deep-links') ? text.matchAll(/^ {2}'?([\w-]+)'?: '/gm) : [];
  return [...text.matchAll(key), ...more].map((found) => found[1]);
});

const indexes = (walk: Walk, fits: (target: Target) => boolean) =>
  walk.now.targets.flatMap((target, index) => (fits(target) ? [index] : []));

export const HOME = '/intranet/summary';

/** People are curious: what they have tapped before comes last. */
const tapOne: Step = async (walk) => {
  const name = (index: number) => `${walk.now.path} ${walk.now.targets[index].words}`;
  const times = (index: number) => walk.tapped.get(name(index)) ?? 0;
  const all = indexes(walk, ({ kind }) => kind !== 'field');
  if (!all.length) return undefined;
  const least = Math.min(...all.map(times));
  const target = walk.one(walk.random(4) ? all.filter((index) => times(index) === least) : all);
  walk.tapped.set(name(target), times(target) + 1);
  await walk.tap(target);
  return `taps "${walk.now.targets[target].words}"`;
};

/** Types, picks or ticks; by chance where no text is given. */
async function fill(walk: Walk, index: number, given?: string): Promise<string> {
  const { kind, type, words: label } = walk.now.targets[index];
  if (kind === 'list') return `picks "${await walk.pick(index, given)}" as "${label}"`;
  await walk.tap(index);
  if (kind === 'tick') return `ticks "${label}"`;
  const [, ...texts] = TYPED.find(([field]) => field.test(`${label} ${type}`))!;
  const text = given ?? (walk.random(3) ? texts[0] : walk.one(texts));
  await walk.page.keyboard.type(text);
  return `types "${text}" as "${label}"`;
}

/** The next thing on the way of his errand. Whoever has lost his way begins anew at the home. */
const followErrand: Step = async (walk) => {
  const wanted = walk.errand[walk.done++];
  const [, kind, name = ''] = /^(link|web):(.*)/.exec(wanted) ?? [];
  if (kind) return kind === 'link' ? openLink(walk, name) : tapOnWebPage(walk, name);
  if (wanted === '...') return goOn(walk);

  const { targets, path, isAbove } = walk.now;
  const [label = '', text] = wanted.split('=');
  const isTick = label === '[x]';
  const index = targets.findIndex(({ kind, type, words, value }) =>
    isTick ? kind === 'tick' && type !== 'radio' && value === 'false' : words.includes(label),
  );
  if (index >= 0) {
    if (isTick || text) return fill(walk, index, text);
    await walk.tap(index);
    return `taps "${targets[index].words}"`;
  }
  if (isTick) return undefined; // it is ticked
  if (walk.done === 1 && path === HOME && !isAbove) walk.errand = []; // nothing for him
  walk.done = 0;
  return path === HOME && !isAbove ? undefined : goBack(walk);
};

/** Fills what is empty, ticks, and taps the button that leads on. */
const goOn: Step = async (walk) => {
  if (walk.now.path === HOME) return tapOne(walk);
  const words: string[] = [];
  for (const index of indexes(
    walk,
    ({ kind, value }) => kind !== 'button' && (!value || value === 'false'),
  )) {
    words.push(await fill(walk, index));
    if (!walk.random(12)) await walk.page.keyboard.press('Enter');
  }
  if (words.length) await walk.settle();
  const main = indexes(
    walk,
    ({ isMain, words: name }) => isMain && !/^(cancelar|volver|cerrar)/i.test(name),
  );
  if (!main.length) return words.join(', ') || undefined;
  const target = walk.random(4) ? main[0] : walk.one(main);
  const times = walk.random(6) ? 1 : 2;
  words.push(`taps "${walk.now.targets[target].words}"${times > 1 ? ' twice' : ''}`);
  await walk.tap(target, times);
  return words.join(', ');
};

const goBack: Step = async (walk) => {
  await walk.back();
  return 'back';
};

/** Buttons and boxes of a web page inside the app. */
async function tapOnWebPage(walk: Walk, label?: string): Promise<string | undefined> {
  const frame = walk.page
    .frames()
    .find((one) => one !== walk.page.mainFrame() && /^http/.test(one.url()));
  const buttons = frame
    ?.locator('button:visible, a:visible, input[type=checkbox]:visible')
    .filter({ hasText: label ?? '' });
  const count = (await buttons?.count().catch(() => 0)) ?? 0;
  if (!count) return undefined;
  const button = buttons!.nth(walk.random(count));
  const name = await button.innerText().catch(() => '');
  await button.click({ timeout: 1000 }).catch(() => undefined);
  return `taps "${name}" on the web page`;
}

const useWebPage: Step = (walk) => tapOnWebPage(walk);

const pickAnother: Step = async (walk) => {
  const selector = walk.page
    .locator('.ion-page:not(.ion-page-hidden) app-select button:visible')
    .last();
  if (walk.now.isAbove || !(await selector.count())) return undefined;
  await selector.click({ timeout: 1000 }).catch(() => undefined);
  await walk.settle();
  const options = indexes(walk, ({ kind }) => kind === 'button');
  if (!walk.now.isAbove || !options.length) return 'opens the list of products';
  const target = walk.one(options);
  await walk.tap(target);
  return `picks "${walk.now.targets[target].words}"`;
};

async function openLink(walk: Walk, key: string): Promise<string> {
  await follow(walk.page, key);
  return `follows the link "${key}"`;
}

const followLink: Step = (walk) => openLink(walk, walk.one(keys));

const WAYS = [
  { delay: 3000 },
  { lost: true },
  { status: 504 },
  { status: 500 },
  { body: null },
] as const;

const spoil: Step = (walk) => {
  const isOrder = walk.random(3);
  if (isOrder && !walk.random(4)) {
    walk.world.isNextLate = true;
    return Promise.resolve('(the next order is answered 504, and taken some seconds later)');
  }
  const way = walk.one(WAYS);
  for (const operation of isOrder ? ORDERS : [''])
    walk.world.journey.exceptions.push({ operation, ...way, times: 1 });
  return Promise.resolve(
    `(the next ${isOrder ? 'order' : 'question'} is answered ${JSON.stringify(way)})`,
  );
};

const sleep: Step = async (walk) => {
  const minutes = walk.one([1, 61, 600]);
  await walk.sleep(minutes);
  return `sleeps for ${minutes} minutes`;
};

/** After more than an hour the app asks anew, for the products after more than a day. */
export const HOUR = 61;
const DAY = 24 * HOUR;

/** What happens to a customer without the app. */
const NEWS: Record<string, (customer: Customer, product: Product) => unknown> = {
  'all bills were paid': (customer, { identifier }) => delete customer.bills[identifier],
  'a bill has come': (customer, product) =>
    (customer.bills[product.identifier] ??= []).push(bill(product, 12, 55.5)),
  'the plan costs more': (_, product) => {
    const name = 'Plan 88.80';
    Object.assign(product, { totalPriceWithTax: 88.8 });
    Object.assign(product['values'] as object, { productPrice: 88.8, name, description: name });
  },
  'the suspension was lifted, or has come': (_, product) => {
    const isActive = product.status === 'active';
    product.status = isActive ? 'suspended' : 'active';
    product['suspensionDetail'] = isActive ? { typeAction: 'SC' } : null;
  },
};

const sleepThroughNews: Step = async (walk) => {
  const news = walk.one(Object.keys(NEWS));
  const product = walk.one(walk.customer.products);
  const minutes = walk.one([90, 600, 3000]);
  await walk.sleep(minutes, () => NEWS[news](walk.customer, product));
  walk.knowsIn = DAY;
  return `sleeps for ${minutes} minutes, and ${news} (${product.identifier})`;
};

/** The app's own files are on the phone. */
const loseNetwork: Step = async (walk) => {
  const isOnline = (is: boolean) =>
    walk.page.evaluate((value) => {
      Object.defineProperty(navigator, 'onLine', { configurable: true, value });
      dispatchEvent(new Event(value ? 'online' : 'offline'));
    }, is);
  const calls = /\/api\//;
  await walk.page.route(calls, (route) => route.abort());
  await isOnline(false);
  const words = await tapOne(walk);
  await walk.page.waitForTimeout(1000);
  await walk.page.unroute(calls);
  await isOnline(true);
  walk.knowsIn ||= HOUR;
  return `without a network ${words}`;
};

const press = (walk: Walk, name: string) => walk.page.getByRole('button', { name }).first().click();

const signOut: Step = async (walk) => {
  if (walk.now.path !== HOME || walk.now.isAbove) return undefined;
  for (const name of ['Mi perfil', 'Cerrar sesión', 'Si, cerrar sesión']) await press(walk, name);
  return 'signs out';
};

/** Somebody else, on the same phone. */
const signIn: Step = async (walk) => {
  walk.former.push(walk.who);
  walk.who = walk.one(signingIn.filter((name) => !walk.former.includes(name)));
  const { documentNumber, password } = walk.customer;
  for (const name of ['Iniciar Sesión', 'Todos mis productos']) await press(walk, name);
  await walk.page.getByLabel('Nº de documento').fill(documentNumber);
  for (const name of ['Continuar', ...password]) await press(walk, name);
  return `${walk.who} signs in`;
};

/** Those who can sign in by their document. */
export const signingIn = Object.keys(customers).filter((name) => {
  const { byCode, hasNoAccount, locked, notMigrated, documentType } = customers[name];
  return !byCode && !hasNoAccount && !locked && !notMigrated && documentType === 'DNI';
});

/** How often people do it. */
const STEPS: [weight: number, step: Step][] = [
  [30, tapOne],
  [25, goOn],
  [8, goBack],
  [8, useWebPage],
  [12, pickAnother],
  [6, followLink],
  [5, spoil],
  [3, sleep],
  [3, sleepThroughNews],
  [2, loseNetwork],
  [1, signOut],
];

export function nextStep(walk: Walk): Step {
  if (walk.now.path === '/auth-tobe/on-boarding' && !walk.now.isAbove) return signIn;
  const isOnErrand = walk.done < walk.errand.length;
  if (isOnErrand && walk.random(6)) return followErrand;
  // most people finish what they have begun
  const isInFlow = walk.now.path !== HOME && walk.now.targets.some(({ isMain }) => isMain);
  if (isInFlow && !isOnErrand && walk.random(5) < 3) return goOn;
  const steps = isOnErrand ? STEPS.slice(2) : STEPS; // something comes between
  let dice = walk.random(steps.reduce((sum, [weight]) => sum + weight, 0));
  return steps.find(([weight]) => (dice -= weight) < 0)![1];
}
