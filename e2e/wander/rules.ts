import { customers } from '../../backend/journeys.ts';
import { barriers, open } from '../journey.ts';
import { hidden } from './look.ts';
import { HOUR, isHome, START } from './steps.ts';
import { Walk } from './walk.ts';

/** What is wrong now, in words; nothing where all is well. */
type Rule = (walk: Walk) => string | undefined | Promise<string | undefined>;

const FAILED =
  /int[eé]ntalo (nuevamente|de nuevo|otra vez|m[aá]s tarde)|vuelve a intentar|no tienes conexión/i;
const DONE = /exitos[oa]|con éxito|(?<!ya está )activado/i;

/** No uncaught error, and no operation that the back end does not know. */
const noErrors: Rule = ({ wrong }) => wrong.shift();

/** Something to read, and nothing busy for ever. */
const somethingToRead: Rule = ({ now }) =>
  now.busy ? `busy for ever: ${now.busy}` : now.text.length < 3 ? 'an empty page' : undefined;

/** Words are for people. */
const noRawValues: Rule = ({ now: { text } }) =>
  /.{0,30}(\b(undefined|null|NaN|Infinity|Invalid Date)\b|\[object|\{\{|}}).{0,30}/.exec(text)?.[0];

const HOUR_MS = 3_600_000;
const seen = new Set<string>();

/** Everybody can read it and use it; once for each screen. */
const canBeUsed: Rule = async ({ now: { path, headings, isAbove }, page }) => {
  const screen = `${path} ${headings.join()} ${isAbove}`;
  if (seen.has(screen)) return undefined;
  seen.add(screen);
  const faults = [...(await page.evaluate(hidden)), ...(await barriers(page, path))];
  return faults.length ? `${path}: ${faults.join('; ')}` : undefined;
};

/** Whoever has no other line that works is signed out at the end, and reads "Cerrar" before. */
const isSignedOut = ({ now, before }: Walk) =>
  now.path === START &&
  before.targets.some(({ isMain, words }) => isMain && words.startsWith('Cerrar'));

/** The back key and what shows lead home. */
const wayHome: Rule = async (walk) => {
  const { path } = walk.now;
  const isStart = path === '/support'; // it stays there only where something has failed
  if (!isStart && (walk.random(40) || !/^\/(in|ex)tranet/.test(path))) return undefined;
  const passed: string[] = [];
  const outage = walk.world.gatewayIsBack - walk.world.now();
  if (outage > 0) await walk.pass(outage, 'runFor'); // until then nothing leads home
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

/** Runs in the page: the home's product, and each card with its words. */
function homeNow() {
  const home = [...document.querySelectorAll('app-summary')].find((one) =>
    (one as HTMLElement).checkVisibility(),
  );
  const words = (element?: Element | null) =>
    ((element as HTMLElement)?.innerText ?? '')
      .replace(/\s+/g, ' ')
      .replace('mis recibos', 'mi recibo') // until the debts are known
      .trim();
  return {
    product: words(home?.querySelector('app-select')),
    // slides move by themselves, and the customer opens lines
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

/** What he has asked for, as the app lists it. */
async function requestsOf(walk: Walk): Promise<string> {
  const { journey } = walk.world;
  const { exceptions } = journey;
  journey.exceptions = []; // what is to go wrong does so on his own way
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

/** What a new start of the app shows for the same product and world. */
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

/** Some days are counted in Peru, some by the back ends' clock. */
const days = (time: number) =>
  [0, 5].map((hours) => Math.floor((time / HOUR_MS - hours) / 24)).join();

/** The home is about the product that its header names, as it is now. */
const homeOfProduct: Rule = async (walk) => {
  if (!isHome(walk)) return undefined;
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
  if (cards.some((card) => card.startsWith('app-no-cards'))) return undefined; // it offers to try again
  const { cards: expected, requests } = await freshStart(walk, product);
  const more = cards.filter((card) => !expected.includes(card));
  const less = expected.filter((card) => !cards.includes(card));
  if (more.length || less.length)
    return `the home of "${product}" shows [${more.join(' | ')}], a new start [${less.join(' | ')}]`;
  if (!requests || walk.random(3)) return undefined;
  const listed = await requestsOf(walk);
  return listed === requests ? undefined : `he has asked for "${listed}", and not "${requests}"`;
};

/** Whoever has signed in is greeted. */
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

/** What is sent means something, and mails go where the customer has read. */
const soundWords: Rule = ({ sent, before, customer, trail }) => {
  for (const request of sent) {
    const body = request.postData() ?? '';
    // a fibre offering says "undefined" where it has nothing to say, as its back end expects
    const text = `${request.url()} ${body.replaceAll('"undefined"', '')}`;
    const raw = /.{0,30}(\bundefined\b|\bNaN\b|Invalid Date|\[object ).{0,30}/.exec(text);
    if (raw) return `sends ${raw[0]} to ${request.url()}`;
    if (!request.url().endsWith('/v1/messages') || request.method() !== 'POST') continue;
    const [{ email }] = (JSON.parse(body) as Mail).receiver ?? [{ email: '' }];
    const typed = trail.at(-1) ?? '';
    const known = [customer.email, typed, before.text, ...before.targets.map(({ value }) => value)];
    if (!known.some((one) => one.toLowerCase().includes(email.toLowerCase())))
      return `writes to ${email}, which did not stand there`;
  }
  return undefined;
};

/** Words and deeds agree. */
const wordsAndDeeds: Rule = (walk) => {
  const { deeds, before, now } = walk;
  const { headings, text } = now;
  const end = headings.join(' ');
  // the end may show a step later, and once more below something else
  if (deeds.length) walk.hasTaken = true;
  else if (isHome(walk)) walk.hasTaken = false;
  if (text === before.text) return undefined;
  // cards of the home tell of themselves
  if (deeds.length && !isHome(walk) && FAILED.test(text))
    return `"${FAILED.exec(text)![0]}" under "${end}" after ${deeds.map(({ operation }) => operation).join()}`;
  if (!walk.hasTaken && DONE.test(end) && !DONE.test(before.headings.join(' ')))
    return `"${end}", and nothing was taken`;
  return undefined;
};

/** One tap orders once, and nothing is ordered that is under way. */
const orderedOnce: Rule = ({ deeds, customer: { orders = {} } }) => {
  for (const [number, all] of Object.entries(orders)) {
    const last = all.at(-1);
    const isNew = deeds.some(({ changes }) =>
      changes.includes(`orders.${number}.${all.length - 1}.uniqueCode=${last?.uniqueCode}`),
    );
    if (isNew && last?.of && all.slice(0, -1).some(({ of }) => of === last.of))
      return `${last.of} was ordered for ${number}, and is under way`;
  }
  // a GET says by its query what it does
  const names = deeds.map(({ operation }) => operation).filter((name) => !name.startsWith('GET '));
  const twice = names.find((name, i) => names.indexOf(name) !== i);
  return twice && `${twice} was taken twice`;
};

/** What was ordered is for the number that stood there; one of its lines stands for a bundle. */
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
  return wrong ? `ordered for ${wrong[0]}, which did not stand there` : undefined;
};

interface Sale {
  commercialOperation?: {
    productOfferings?: { productOfferingPrice?: { price?: { amount?: number } }[] }[];
  }[];
}

/** What was sold costs what stood there; an offer for the first months is sold at its later price. */
const rightPrice: Rule = ({ deeds, before }) => {
  if (/x\s?\d+ mes/.test(before.text)) return undefined;
  const shown = [...before.text.matchAll(/S\/\s?(\d+(\.\d+)?)/g)].map(([, price]) => Number(price));
  for (const { body } of deeds) {
    const price = (body as Sale).commercialOperation?.[0].productOfferings?.[0]
      ?.productOfferingPrice?.[0]?.price?.amount;
    if (price && shown.length && !shown.includes(price))
      return `ordered at ${price}, and ${shown.join()} stood there`;
  }
  return undefined;
};

/** After the sign-out nothing of the former customer is sent or shown. */
const nothingLeft: Rule = ({ former, sent, now }) => {
  for (const name of former) {
    const { documentNumber, firstName, lastName } = customers[name];
    if (now.text.includes(documentNumber) || now.text.includes(`${firstName} ${lastName}`))
      return `${name} is still shown`;
    const one = sent.find((request) =>
      `${request.url()} ${request.postData() ?? ''}`.includes(documentNumber),
    );
    if (one) return `${name} is still sent to ${one.url()}`;
  }
  return undefined;
};

export const RULES: Record<string, Rule> = {
  noErrors,
  somethingToRead,
  canBeUsed,
  noRawValues,
  wordsAndDeeds,
  orderedOnce,
  rightNumber,
  rightPrice,
  soundWords,
  ownName,
  nothingLeft,
  homeOfProduct,
  wayHome,
};
