import type { Order } from '../../backend/customer.ts';
import { barriers, open } from '../journey.ts';
import { hidden, type Screen } from './look.ts';
import { HOME, HOUR, isHome, START } from './steps.ts';
import { Walk } from './walk.ts';
import { BUYS } from './world.ts';

/** Checks a walk after each step. Returns what is wrong, in words; nothing when all is well. */
type Rule = (walk: Walk) => string | undefined | Promise<string | undefined>;

const FAILED =
  /int[eé]ntalo (nuevamente|de nuevo|otra vez|m[aá]s tarde)|vuelve a intentar|no tienes conexión/i;
const DONE = /exitos[oa]|con éxito|(?<!ya está )activado/i;

/** There are no uncaught errors, and no requests that the back end does not know. */
const noErrors: Rule = ({ wrong }) => wrong.shift();

/** The page has a text, and does not stay busy for ever. */
const somethingToRead: Rule = ({ now }) =>
  now.busy ? `busy for ever: ${now.busy}` : now.text.length < 3 ? 'an empty page' : undefined;

/** The texts hold no raw values such as "undefined". */
const noRawValues: Rule = ({ now: { text } }) =>
  /.{0,30}(\b(undefined|null|NaN|Infinity|Invalid Date)\b|\[object|\{\{|}}).{0,30}/.exec(text)?.[0];

const HOUR_MS = 3_600_000;
const seen = new Set<string>();

/** Everybody can read and use the page; checked once for each screen. */
const canBeUsed: Rule = async ({ now: { path, headings, isAbove }, page }) => {
  const screen = `${path} ${headings.join()} ${isAbove}`;
  if (seen.has(screen)) return undefined;
  seen.add(screen);
  if ((await page.evaluate(hidden)).length) await page.waitForTimeout(1000); // a new sheet takes no taps yet
  const faults = [...(await page.evaluate(hidden)), ...(await barriers(page, path))];
  return faults.length ? `${path}: ${faults.join('; ')}` : undefined;
};

/** True when the customer was signed out by "Cerrar", as happens to those without a working line. */
const isSignedOut = ({ now, before }: Walk) =>
  now.path === START &&
  before.targets.some(({ isMain, words }) => isMain && words.startsWith('Cerrar'));

/** The back key and the visible buttons lead home. */
const wayHome: Rule = async (walk) => {
  const { path } = walk.now;
  const isStart = path === '/support'; // at the start this page stays only when something has failed
  if (!isStart && (walk.random(40) || !/^\/(in|ex)tranet/.test(path))) return undefined;
  const passed: string[] = [];
  const outage = walk.world.gatewayIsBack - walk.world.now();
  if (outage > 0) await walk.pass(outage, 'runFor'); // nothing leads home while the gateway fails
  for (let i = 0; i < 10; i++) {
    if (isHome(walk) || isSignedOut(walk) || (isStart && walk.now.path === START)) return undefined;
    passed.push(walk.now.path);
    const before = walk.now.text;
    await walk.step(async () => (await walk.back(), 'back (home)'));
    if (walk.now.text !== before) continue;
    const ways = walk.now.targets.findIndex(({ words }) =>
      /^(ir al )?inicio$|entend|entiend|cerrar|cancelar|volver|aceptar|^no|salir/i.test(words),
    );
    if (ways >= 0)
      await walk.step(
        async () => (await walk.tap(ways), `taps "${walk.now.targets[ways].words}" (home)`),
      );
  }
  return `no way home from ${passed.join(' ')}`;
};

/** Runs in the page. Returns the product of the home, and each card with its words. */
function homeNow() {
  const home = [...document.querySelectorAll('app-summary')].find((one) =>
    (one as HTMLElement).checkVisibility(),
  );
  const words = (element?: Element | null) =>
    ((element as HTMLElement)?.innerText ?? '')
      .replace(/\s+/g, ' ')
      .replace('mis recibos', 'mi recibo') // the home says "recibos" until it knows the debts
      .trim();
  return {
    product: words(home?.querySelector('app-select')),
    // without slides, which move by themselves, and lines that the customer has opened
    cards: [...(home?.querySelectorAll('main > *') ?? [])].map((card) =>
      [...card.querySelectorAll('app-slides, [aria-expanded=true] + *')]
        .reduce(
          (text, slides) => text.replace(words(slides), ''),
          `${card.localName}: ${words(card)}`,
        )
        .replace(/ +/g, ' ')
        .trim(),
    ),
  };
}

/** List of the customer's requests, as the app shows it. */
async function requestsOf(walk: Walk): Promise<string> {
  const { journey } = walk.world;
  const { exceptions } = journey;
  journey.exceptions = []; // planned failures are for the customer's own steps
  await walk.step(async () => {
    await open(walk.page, '/extranet/requests-history/regulatorio');
    return 'opens his requests';
  });
  const { text } = walk.now;
  await walk.step(async () => (await walk.back(), 'back'));
  journey.exceptions = exceptions;
  return text;
}

interface Fresh {
  cards: string[];
  requests: string;
}
const fresh = new Map<string, Fresh>();

/** Cards and requests that a new start of the app shows for the same product and the same back end. */
async function freshStart(walk: Walk, product: string): Promise<Fresh> {
  const key = `${walk.who} ${walk.isByNumber} ${product} ${Math.floor(walk.world.now() / HOUR_MS)} ${JSON.stringify(walk.customer)}`;
  const known = fresh.get(key);
  if (known) return known;
  const other = new Walk(walk.browser, walk.who);
  other.world.ahead = walk.world.ahead;
  other.isByNumber = walk.isByNumber;
  other.world.journey.customers = structuredClone(walk.world.journey.customers);
  await other.start();
  const closeNotices = async () => {
    for (let i = 0; i < 3 && other.now.isAbove; i++)
      await other.step(async () => void (await other.back()));
  };
  await closeNotices();
  if ((await other.page.evaluate(homeNow)).product !== product) {
    await other.page.locator('app-home-header app-select button').first().click();
    await other.page.locator('ion-modal').getByRole('button', { name: product }).first().click();
    await other.settle();
    await closeNotices();
  }
  const { cards } = await other.page.evaluate(homeNow);
  const found = { cards, requests: hasOrdered(walk) ? await requestsOf(other) : '' };
  await other.end();
  fresh.set(key, found);
  return found;
}

const hasOrdered = ({ customer: { orders = {} } }: Walk) => Object.keys(orders).length > 0;

/** Present day in Peru and at the back ends, which count some days by another clock. */
const days = (time: number) =>
  [0, 5].map((hours) => Math.floor((time / HOUR_MS - hours) / 24)).join();

/** The home shows the same cards as a new start of the app would. */
const homeOfProduct: Rule = async (walk) => {
  if (!isHome(walk) || (walk.isCalm && walk.random(4))) return undefined; // calm walks are about flows
  const { journey } = walk.world;
  const isSpoilt = journey.exceptions.some(({ times }) => !times);
  journey.exceptions = journey.exceptions.filter(({ times, operation }) => times && operation);
  const isOfYesterday = days(walk.begunAt) !== days(walk.world.now());
  const minutes = Math.max(walk.knowsIn, isSpoilt || isOfYesterday ? HOUR : 0);
  if (minutes)
    await walk.step(async () => (await walk.sleep(minutes), `sleeps for ${minutes} minutes`));
  walk.knowsIn = 0;
  if (!isHome(walk)) return undefined;
  const { product, cards } = await walk.page.evaluate(homeNow);
  if (cards.some((card) => card.startsWith('app-no-cards'))) return undefined; // this card offers to try again
  const { cards: expected, requests } = await freshStart(walk, product);
  const more = cards.filter((card) => !expected.includes(card));
  const less = expected.filter((card) => !cards.includes(card));
  if (more.length || less.length)
    return `the home of "${product}" shows [${more.join(' | ')}], a new start [${less.join(' | ')}]`;
  if (!requests || walk.random(3)) return undefined;
  const listed = await requestsOf(walk);
  return listed === requests
    ? undefined
    : `the list of requests shows "${listed}", after a new start "${requests}"`;
};

const tellsOfSuspension = ({ path, isAbove, headings }: Screen) =>
  path === HOME && isAbove && /suspen[ds]/i.test(headings.join());

/**
 * The home tells of a suspension by itself once, and not again when the customer has paid or asked to end it. It does
 * so after a new start, and when another product is picked.
 */
const toldOnce: Rule = (walk) => {
  const { before, now, trail, begunAt } = walk;
  const visit = `${now.product} ${begunAt}`;
  const hasTold = walk.toldIn === visit && now.path !== START;
  const tells = tellsOfSuspension(now);
  walk.toldIn = hasTold || tells ? visit : '';
  const opensItself = before.path !== HOME && !/link|opens/.test(trail.at(-1) ?? '');
  return hasTold && tells && opensItself ? `"${now.headings.join()}" opens once more` : undefined;
};

/** The home greets the customer who has signed in. */
const ownName: Rule = (walk) => {
  const [, name] = /¡Hola, (.+?)!/.exec(walk.now.headings.join()) ?? [];
  if (!isHome(walk) || !name) return undefined;
  walk.isIn = true;
  const isHis = walk.customer.firstName.toLowerCase().startsWith(name.toLowerCase());
  return isHis ? undefined : `${walk.who} is greeted as ${name}`;
};

interface Mail {
  receiver?: { email: string }[];
}

/** Requests hold no raw values, and e-mails go to an address that the customer has seen. */
const soundRequests: Rule = ({ sent, before, customer, trail }) => {
  for (const request of sent) {
    const body = request.postData() ?? '';
    // the offering of a fibre sale has the text "undefined" in its empty fields, as its back end expects
    const text = `${request.url()} ${body.replaceAll('"undefined"', '')}`;
    const raw = /.{0,30}(\bundefined\b|\bNaN\b|Invalid Date|\[object ).{0,30}/.exec(text);
    if (raw) return `sends ${raw[0]} to ${request.url()}`;
    if (!request.url().endsWith('/v1/messages') || request.method() !== 'POST') continue;
    const [{ email }] = (JSON.parse(body) as Mail).receiver ?? [{ email: '' }];
    const typed = trail.at(-1) ?? '';
    const known = [customer.email, typed, before.text, ...before.targets.map(({ value }) => value)];
    if (!known.some((one) => one.toLowerCase().includes(email.toLowerCase())))
      return `writes to ${email}, which the page did not show`;
  }
  return undefined;
};

/** The app reports success only after an order, and no failure after a success. */
const honestResult: Rule = (walk) => {
  const { deeds, before, now } = walk;
  const { headings, text } = now;
  const end = headings.join(' ');
  // the heading may come a step after the order, and show again when something above it is closed.
  // "blockedorder" only records an order: it is no proof that one was sent
  if (deeds.some(({ operation }) => !operation.endsWith('blockedorder'))) walk.hasTaken = true;
  else if (isHome(walk)) walk.hasTaken = false;
  if (text === before.text) return undefined;
  // on the home, cards may tell of their own failures
  if (deeds.length && !isHome(walk) && FAILED.test(text))
    return `"${FAILED.exec(text)![0]}" under "${end}" after ${deeds.map(({ operation }) => operation).join()}`;
  if (!walk.hasTaken && DONE.test(end) && !DONE.test(before.headings.join(' ')))
    return `"${end}", but the back end has taken nothing`;
  return undefined;
};

/**
 * After an order or a payment a page says how it has ended, or may end. Before that neither the home nor the same
 * button shows.
 */
const endIsRead: Rule = (walk) => {
  const { deeds, before, now, trail } = walk;
  const bought = deeds.find(({ operation }) => BUYS.test(operation));
  if (!bought || now.path.endsWith('/club-roulette')) return undefined; // the wheel turns for seconds first
  const buttons = ({ path, headings, targets }: Screen) =>
    targets
      .filter(({ isMain, words }) => isMain && trail.at(-1)!.includes(`"${words}"`))
      .map(({ words }) => `${path} ${headings.join()} ${words}`);
  const again = buttons(now).find((one) => buttons(before).includes(one));
  if (!isHome(walk) && !again) return undefined;
  return `after ${bought.operation} there is ${again ?? 'the home'}, and nothing to read`;
};

/** One tap orders once, and nothing that is already under way can be ordered again. */
const orderedOnce: Rule = ({ deeds, customer: { orders = {} } }) => {
  for (const [number, all] of Object.entries(orders)) {
    const last = all.at(-1);
    const isNew = deeds.some(({ changes }) =>
      changes.includes(`orders.${number}.${all.length - 1}.uniqueCode=${last?.uniqueCode}`),
    );
    // a home may have several call plans
    const isAlike = ({ of, offerName }: Order) =>
      of === last?.of && (of !== 'MULTIDESTINO' || offerName === last?.offerName);
    if (isNew && last?.of && all.slice(0, -1).some(isAlike))
      return `${last.of} was ordered for ${number}, and is under way`;
  }
  // a GET says by its query what it does
  const names = deeds.map(({ operation }) => operation).filter((name) => !name.startsWith('GET '));
  const twice = names.find((name, i) => names.indexOf(name) !== i);
  return twice && `${twice} was taken twice`;
};

/** An order is for the number that the page showed; for a bundle it may be one of its lines. */
const rightNumber: Rule = ({ deeds, before, customer }) => {
  const text = before.text.replace(/[\s()-]/g, '');
  const numbers = customer.products.flatMap((product): [number: string, names: string[]][] => {
    const phones = (product['phonesList'] ?? []) as { identifier: string }[];
    const lines = phones.map(({ identifier }) => identifier);
    return [
      [product.identifier, [product.identifier, ...lines]],
      ...lines.map((one): [string, string[]] => [one, [one]]),
    ];
  });
  const isShown = ([, names]: (typeof numbers)[0]) => names.some((name) => text.includes(name));
  const changes = deeds.flatMap((deed) => deed.changes);
  const wrong =
    numbers.some(isShown) &&
    numbers.find(
      (one) => !isShown(one) && changes.some((change) => change.includes(`.${one[0]}.`)),
    );
  return wrong ? `ordered for ${wrong[0]}, which the page did not show` : undefined;
};

interface Sale {
  commercialOperation?: {
    productOfferings?: { productOfferingPrice?: { price?: { amount?: number } }[] }[];
  }[];
}

/** An order has a price that the page showed. Offers with another price in the first months are left out. */
const rightPrice: Rule = ({ deeds, before }) => {
  if (/x\s?\d+ mes/.test(before.text)) return undefined;
  const shown = [...before.text.matchAll(/S\/\s?(\d+(\.\d+)?)/g)].map(([, price]) => Number(price));
  for (const { body } of deeds) {
    const price = (body as Sale).commercialOperation?.[0].productOfferings?.[0]
      ?.productOfferingPrice?.[0]?.price?.amount;
    if (price && shown.length && !shown.includes(price))
      return `ordered at ${price}, and the page showed ${shown.join()}`;
  }
  return undefined;
};

/** After a sign-out nothing of the former customer is sent or shown. */
const nothingLeft: Rule = ({ former, sent, now, world }) => {
  for (const name of former) {
    const { documentNumber, firstName, lastName } = world.journey.customers[name];
    if (now.text.includes(documentNumber) || now.text.includes(`${firstName} ${lastName}`))
      return `${name} is still shown`;
    const one = sent.find((request) =>
      `${request.url()} ${request.postData() ?? ''}`.includes(documentNumber),
    );
    if (one) return `${name} is still sent to ${one.url()}`;
  }
  return undefined;
};

/** Words that tell of a failure. The identity cannot be checked, because the simulated phone has no face scan. */
const FAILURE =
  /oh no|algo (sucedi|sali)|no (pudimos(?! verificar tu id)|hemos podido)|(momento|ahora) no podemos|no podemos atender/i;

/**
 * No page tells of a failure when nothing has failed. Cards of the home may: some customers lack data. So may the pages
 * before the sign-in, where customers type wrong codes.
 */
const noFailure: Rule = (walk) => {
  const { headings, text, path } = walk.now;
  if (!walk.isCalm || isHome(walk) || path.startsWith('/auth')) return undefined;
  const words = (FAILURE.exec(text) ?? FAILED.exec(text))?.[0];
  return words && `"${words}" under "${headings.join(' ')}" after ${walk.offer}`;
};

export const RULES: Record<string, Rule> = {
  noErrors,
  somethingToRead,
  canBeUsed,
  noRawValues,
  noFailure,
  honestResult,
  endIsRead,
  orderedOnce,
  rightNumber,
  rightPrice,
  soundRequests,
  ownName,
  nothingLeft,
  toldOnce,
  homeOfProduct,
  wayHome,
};
