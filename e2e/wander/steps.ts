import { globSync, readFileSync } from 'node:fs';
import type { Customer, Product } from '../../backend/customer.ts';
import { customers } from '../../backend/journeys.ts';
import { bill } from '../../backend/products.ts';
import { TICK } from '../any-failure.ts';
import { expire, open, openLink } from '../journey.ts';
import { BY_NUMBER, ERRANDS, FAILING, GO_ON, waysIn, WEB } from './errands.ts';
import type { Target } from './look.ts';
import { nameOf, taps } from './offers.ts';
import { RENEWAL, type Walk } from './walk.ts';
import { BUYS, ORDERS, PAYMENT } from './world.ts';

/**
 * Does something as a customer would. Returns what has happened, in words; nothing when the step is not possible
 * here.
 */
type Step = (walk: Walk) => Promise<string | undefined>;

/** Texts that customers type into a field, right and wrong ones. */
const TYPED: [field: RegExp, ...texts: string[]][] = [
  [/c[oó]digo/i, '1234', '1234', ' 12 34'],
  [/documento|dni/i, '12345678', '11111111', '11.111.111'],
  [/correo|email/i, 'rosa.pena@gmail.com', ' Rosa.Pena@Gmail.com ', 'rosa@gmail'],
  [/tel|celular|n[uú]mero|l[ií]nea/i, '987654321', '+51 987 654 321', '987 654 321', '98765'],
  [/monto|number/i, '20', '5', '0'],
  [/contrase/i, 'miclave2026', 'mi clave ñ!'],
  [/./, 'No tengo internet desde ayer', "José O'Higgins Ñahui", 'Av. Perú 123', ' '],
];

/** Keys of the links from outside that the app knows. */
const keys = globSync('src/app/*/*.routes.ts').flatMap((file) => {
  const text = readFileSync(file, 'utf8');
  const key = /(?:card|widget|action)Link\(\s*'([\w-]+)'/g;
  const more = file.includes('deep-links') ? text.matchAll(/^ {2}'?([\w-]+)'?: '/gm) : [];
  return [...text.matchAll(key), ...more].map((found) => found[1]);
});

const indexes = (walk: Walk, fits: (target: Target) => boolean) =>
  walk.now.targets.flatMap((target, index) => (fits(target) ? [index] : []));

export const HOME = '/intranet/summary';
export const START = '/auth-tobe/on-boarding';

export const isHome = ({ now: { path, isAbove } }: Walk): boolean => path === HOME && !isAbove;

/** Text of the page, with the values of its fields. */
const screen = ({ now: { text, targets } }: Walk) =>
  [text, ...targets.map(({ value }) => value)].join();

/** Taps one of these targets, mostly one that was tapped least so far. */
async function tapOneOf(walk: Walk, all: readonly number[], times = 1): Promise<string> {
  const { kind, now } = walk;
  const name = (index: number) => `${kind}, ${nameOf(now.path, now.targets[index].words)}`;
  const tapped = (index: number) => walk.tapped.get(name(index)) ?? 0;
  const least = Math.min(...all.map(tapped));
  const target = walk.one(walk.random(4) ? all.filter((index) => tapped(index) === least) : all);
  walk.tapped.set(name(target), tapped(target) + 1);
  taps.set(name(target), (taps.get(name(target)) ?? 0) + 1);
  await walk.tap(target, times);
  return `taps "${walk.now.targets[target].words}"${times > 1 ? ' twice' : ''}`;
}

const tapOne: Step = async (walk) => {
  const all = indexes(walk, ({ kind }) => kind !== 'field');
  if (!all.length) return undefined;
  const { path } = walk.now;
  const words = await tapOneOf(walk, all);
  const [, label] = /"(.*)"/.exec(words)!;
  if (!/^(volver|cerrar)/i.test(label)) walk.offer = nameOf(path, label);
  return words;
};

/** Types, picks or ticks; by chance when no text is given. */
async function fill(walk: Walk, index: number, given?: string): Promise<string> {
  const { kind, type, words: label } = walk.now.targets[index];
  if (kind === 'list') return `picks "${await walk.pick(index, given)}" as "${label}"`;
  await walk.tap(index);
  if (kind === 'tick') return `ticks "${label}"`;
  const [, ...texts] = TYPED.find(([field]) => field.test(`${label} ${type}`))!;
  const some = walk.isCalm || walk.random(3) ? texts[0] : walk.one(texts);
  // without the right code, by which the customer could sign in as somebody else
  const isOut = walk.now.path.startsWith('/auth');
  const text = given ?? (isOut ? some.replace(/12 ?34/, '4321') : some);
  if (given) await walk.page.keyboard.press('ControlOrMeta+A');
  await walk.page.keyboard.type(text);
  return `types "${text}" as "${label}"`;
}

/** Does the next step of the errand. A customer who cannot find it begins again at the home, once. */
const followErrand: Step = async (walk) => {
  const { targets, isAbove } = walk.now;
  const wanted = walk.errand[walk.done++];
  if (wanted === GO_ON) {
    if (isHome(walk)) return undefined;
    const isStuck = screen(walk) === walk.wentOnFrom;
    if (walk.done === walk.errand.length && !isStuck) walk.done--;
    return goOn(walk);
  }
  if (wanted.startsWith(WEB)) return tapOnWebPage(walk, wanted.slice(WEB.length));
  if (wanted.startsWith('/')) {
    await open(walk.page, wanted);
    return `opens ${wanted}`;
  }
  const [, isTick, label, text] = /^(\[x] )?([^=]*)=?(.*)/.exec(wanted)!;
  const all = indexes(walk, ({ kind, type, words, value }) => {
    if (wanted === TICK) return kind === 'tick' && type !== 'radio' && value === 'false';
    if (text) return words.startsWith(label);
    return (
      kind === (isTick ? 'tick' : 'button') && words.toLowerCase().includes(label.toLowerCase())
    );
  });
  const index = all.findLast((one) => targets[one].words === label) ?? all.at(-1) ?? -1;
  if (index >= 0) {
    if (wanted === TICK || text) return fill(walk, index, text);
    await walk.tap(index);
    return `taps "${targets[index].words}"`;
  }
  if (wanted === TICK || text) return undefined; // the page does not ask for it
  const { text: before } = walk.now;
  if (!isAbove) await walk.pass(3000, 'runFor'); // some pages go on by themselves
  await walk.settle();
  const hasMoved = walk.now.text !== before;
  if (hasMoved || (!isHome(walk) && screen(walk) !== walk.wentOnFrom)) {
    walk.done--;
    return hasMoved ? undefined : goOn(walk); // a question or terms may come first
  }
  if (walk.isLost || isHome(walk)) walk.errand = []; // the errand is not possible for this customer
  walk.isLost = true;
  walk.done = 0;
  return isHome(walk) ? undefined : goHome(walk);
};

/** Fills empty fields, ticks boxes, and taps the button that leads on. */
const goOn: Step = async (walk) => {
  if (isHome(walk)) return tapOne(walk);
  walk.wentOnFrom = screen(walk);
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
  words.push(await tapOneOf(walk, main, walk.random(6) ? 1 : 2));
  return words.join(', ');
};

const goBack: Step = async (walk) => {
  await walk.back();
  return 'back';
};

const goHome: Step = async (walk) => {
  for (let i = 0; i < 6 && !isHome(walk); i++) {
    await walk.back();
    await walk.settle();
  }
  return 'back home';
};

/** Taps a button or box of a web page inside the app. */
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

const followLink: Step = async (walk) => {
  const key = walk.one(keys);
  await openLink(walk.page, key);
  return `follows the link "${key}"`;
};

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
  return Promise.resolve(fail(walk, isOrder ? ORDERS : ['']));
};

/** Cuts the network off during the next order, as in a lift. */
const cutOff: Step = (walk) => {
  const { world } = walk;
  world.nextCut = walk.one([2, 12, 28, 50]);
  for (const operation of ORDERS)
    world.journey.exceptions.push({ operation, delay: 1000, lost: true, times: 1 });
  return Promise.resolve(`(the network goes with the next order's answer, for ${world.nextCut} s)`);
};

/** Lets something happen to the phone when the next order or payment has arrived; an order loses its answer. */
async function during(walk: Walk, happens: () => Promise<unknown>): Promise<void> {
  let isOver = false;
  await walk.page.unroute(BUYS);
  await walk.page.route(BUYS, async (route) => {
    if (isOver || route.request().method() !== 'POST') return route.fallback(); // the payment's page loads
    isOver = true;
    try {
      const response = await route.fetch();
      await happens();
      // the operator's page for payments has its answer
      await (route.request().url().includes(PAYMENT) ? route.fulfill({ response }) : route.abort());
    } catch {
      // the page that has asked is gone by now, or the walk is over
    }
  });
}

/** Ends the app, as phones do while another one is in front. */
const endApp: Step = async (walk) => {
  const { world } = walk;
  world.slow = walk.one([undefined, PAYMENT]);
  await during(walk, () => {
    world.slow = undefined; // an order came before any payment
    return walk.restart();
  });
  return '(the phone ends the app during the next order or payment)';
};

const loseSession: Step = async (walk) => {
  const way = walk.one([{ status: 500 }, { lost: true }] as const);
  await during(walk, async () => {
    await expire(walk.page, walk.who);
    walk.world.journey.exceptions.push({ operation: RENEWAL, ...way });
  });
  return `(the session ends during the next order, and its renewal is answered ${JSON.stringify(way)})`;
};

const beSlow: Step = (walk) => {
  walk.world.slow = '/packagemobile';
  return Promise.resolve('(the next package is answered 504, and taken some minutes later)');
};

const arrive: Step = (walk) => {
  walk.world.arrive!();
  return Promise.resolve('(what was bought some minutes ago arrives)');
};

const failGateway: Step = (walk) => {
  const { world } = walk;
  world.gatewayIsBack = world.now() + 60_000;
  world.gatewayStatus = walk.one([500, 502, 504]);
  walk.knowsIn ||= HOUR;
  return Promise.resolve(`(the gateway answers ${world.gatewayStatus} for a minute)`);
};

/** Makes the next answer of each of these operations fail, in one way for all. */
function fail(walk: Walk, operations: readonly string[]): string {
  const way = walk.one(WAYS);
  for (const operation of operations)
    walk.world.journey.exceptions.push({ operation, ...way, times: 1 });
  const what = { 1: operations[0] || 'question' }[operations.length] ?? 'order';
  return `(the next ${what} is answered ${JSON.stringify(way)})`;
}

const sleep: Step = async (walk) => {
  const minutes = walk.one([1, 61, 600]);
  await walk.sleep(minutes);
  return `sleeps for ${minutes} minutes`;
};

/** Minutes after which the app loads its data again; the products only after a day. */
export const HOUR = 61;
const DAY = 24 * HOUR;

/** Changes that happen to a customer outside the app. */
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

const loseNetwork: Step = async (walk) => {
  await walk.setOnline(false);
  const words = await tapOne(walk);
  await walk.page.waitForTimeout(1000);
  await walk.setOnline(true);
  walk.knowsIn ||= HOUR;
  return `without a network ${words}`;
};

const press = (walk: Walk, name: string) => walk.page.getByRole('button', { name }).first().click();

const signOut: Step = async (walk) => {
  if (!isHome(walk)) return undefined;
  for (const name of ['Mi perfil', 'Cerrar sesión', 'Si, cerrar sesión']) await press(walk, name);
  return 'signs out';
};

/** Signs a customer in, perhaps after another one. */
const signIn: Step = (walk) => {
  if (walk.isIn) walk.former.push(walk.who);
  const all = walk.random(6) ? signingIn : registering;
  const who = walk.one(all.filter((one) => !walk.former.includes(one)));
  const way = walk.one(waysIn(walk.world.journey.customers[who]));
  const isByNumber = way.startsWith(BY_NUMBER);
  const errand = way.split(' > ');
  Object.assign(walk, { who, isIn: false, isByNumber, errand, done: 0, isLost: false });
  return Promise.resolve(`is ${who} now`);
};

/** Customers who can sign in by their document. */
export const signingIn = Object.keys(customers).filter((name) => {
  const { byCode, hasNoAccount, locked, notMigrated, documentType } = customers[name];
  return !byCode && !hasNoAccount && !locked && !notMigrated && documentType === 'DNI';
});
const registering = Object.keys(customers).filter((name) => customers[name].hasNoAccount);

/** Disturbs the next order before its answer comes. */
const comeBetween: Step = (walk) =>
  // the last two need a phone whose storage is not full
  walk.one([cutOff, beSlow, endApp, loseSession].slice(0, walk.isFull ? 2 : 4))(walk);

/** Steps by chance, with their weights. */
const CALM_STEPS: [weight: number, step: Step][] = [
  [30, tapOne],
  [25, goOn],
  [8, goBack],
  [8, useWebPage],
  [12, pickAnother],
  [6, followLink],
];
const STEPS: typeof CALM_STEPS = [
  ...CALM_STEPS,
  [5, spoil],
  [4, comeBetween],
  [1, failGateway],
  [3, sleep],
  [3, sleepThroughNews],
  [2, loseNetwork],
  [1, signOut],
];

/** Begins an errand, mostly an order; perhaps one of its answers fails. */
const beginErrand: Step = (walk) => {
  const all = walk.random(4) ? ERRANDS : FAILING;
  const own = all.filter(({ customer }) => [walk.who, walk.also].includes(customer));
  const next = own.filter((errand) => !walk.errands.has(errand));
  const errand = walk.one([next, own, all].find((list) => list.length && walk.random(4)) ?? all);
  const { taps, operation } = errand;
  walk.errands.add(errand);
  Object.assign(walk, {
    errand: taps,
    done: 0,
    isLost: false,
    offer: taps.slice(0, 2).join(' > '),
  });
  if (walk.isCalm) return Promise.resolve(undefined);
  if (!walk.random(5)) return comeBetween(walk);
  return Promise.resolve(operation && !walk.random(3) ? fail(walk, [operation]) : undefined);
};

export function nextStep(walk: Walk): Step {
  // the customer has seen the home without the late order: now it arrives, and the home has to show it next time
  if (isHome(walk)) walk.sawBefore = walk.world.arrive;
  else if (walk.world.arrive && walk.sawBefore === walk.world.arrive) return arrive;
  const isOnErrand = walk.done < walk.errand.length;
  if (isOnErrand && walk.random(walk.isIn ? 10 : 40)) return followErrand;
  if (walk.now.path === START && !walk.now.isAbove) return signIn;
  // most customers finish what they have begun
  const isInFlow = walk.now.path !== HOME && walk.now.targets.some(({ isMain }) => isMain);
  if (isInFlow && !isOnErrand && walk.random(5) < (walk.isCalm ? 4 : 3)) return goOn;
  const isThere = isHome(walk) || !walk.trail.length; // the errand may begin with the notice that a start has shown
  if (isThere && !isOnErrand && walk.random(4)) return beginErrand;
  const all = walk.isCalm ? CALM_STEPS : STEPS;
  const steps = isOnErrand ? all.slice(2) : all; // without the first two, which would only repeat the errand's own steps
  let dice = walk.random(steps.reduce((sum, [weight]) => sum + weight, 0));
  return steps.find(([weight]) => (dice -= weight) < 0)![1];
}
