import { setTimeout as wait } from 'node:timers/promises';
import type { Browser, Page, Request } from '@playwright/test';
import { Chance } from '../../backend/chance.ts';
import type { Customer } from '../../backend/customer.ts';
import { customerNamed, customers } from '../../backend/journeys.ts';
import { productOf } from '../../backend/offers.ts';
import config from '../../playwright.config.ts';
import { sessionOf } from '../../tools/session.ts';
import { pressBack, setNetwork } from '../journey.ts';
import { Phone, playsIphone } from '../phone.ts';
import type { Errand } from './errands.ts';
import { look, NOTHING } from './look.ts';
import { kindOf, taps } from './offers.ts';
import { type Deed, takeOver, World } from './world.ts';

const MINUTE = 60_000;
const CALLS = /\/api\//;
/** Operation that renews the session. A planned failure of it ends with the step. */
export const RENEWAL = 'refreshtoken';
const phone = config.use!;
const home = phone.baseURL!;

/** Runs in the page. Returns a target that `look` has found last. */
const target = (index: number) =>
  (globalThis as unknown as { targets: HTMLSelectElement[] }).targets[index];

/** Runs in the page. */
const refuseToStore = () => {
  Storage.prototype.setItem = () => {
    throw new DOMException('no room', 'QuotaExceededError');
  };
};

/**
 * Walk of one customer through the app. Random numbers decide each step, and the same seed gives the same walk.
 */
export class Walk {
  readonly world = new World();
  readonly trail: string[] = [];
  /** Errors of the browser, which no customer should be able to cause. */
  readonly wrong: string[] = [];
  readonly sent: Request[] = [];
  private readonly unanswered = new Set<Request>();
  page!: Page;
  private phone!: Phone;
  before = NOTHING;
  now = NOTHING;
  /** Changes that the back end has made since the last step. */
  deeds: Deed[] = [];
  /** Minutes after which the home has to show a change that has happened outside the app. */
  knowsIn = 0;
  /** Number of taps on each offer, by kind of product, page and words. It begins with those of earlier walks. */
  readonly tapped: Map<string, number>;
  readonly tappedBefore: readonly [string, number][];
  /** Last thing that the customer has chosen. What follows was only going on from there. */
  offer = '';
  /** Errands that the customer has begun so far. */
  readonly errands = new Set<Errand>();
  /** Steps of the present errand, and the number of those done. */
  errand: readonly string[] = [];
  done = 0;
  /** Screen on which the customer has last tapped the main button (`goOn`). */
  wentOnFrom = '';
  /** Time at which the app has started, or last loaded everything again. */
  begunAt = 0;
  /** True when the back end has taken something since the last visit to the home. */
  hasTaken = false;
  /** `World.arrive` at the last visit to the home: work that had not arrived yet. */
  sawBefore?: () => void;
  /** Product and start for which the home has told of a suspension. */
  toldIn = '';
  /** True when the customer has begun the errand a second time. */
  isLost = false;
  /** Name of another customer whose products this one has, too. */
  also = '';
  /** True when the phone's storage refuses whatever is written. */
  isFull = false;
  /** True when nothing fails: neither answers nor network, and the customer makes no mistakes. */
  isCalm = false;
  /** True when the customer has reached the home. */
  isIn = false;
  /** True after signing in with the number of a line: then only that line shows. */
  isByNumber = false;
  /** Names of the customers who were signed in before. */
  readonly former: string[] = [];

  readonly browser: Browser;
  who: string;
  private readonly chance: Chance;
  /** Called after each step. */
  private readonly tell?: (walk: Walk, words: string) => void;

  constructor(browser: Browser, who: string, seed = 0, tell?: (walk: Walk, words: string) => void) {
    this.browser = browser;
    this.who = who;
    this.world.journey.customers[who] ??= customerNamed(who);
    this.tappedBefore = [...taps];
    this.tapped = new Map(taps);
    this.chance = new Chance(seed);
    this.tell = tell;
  }

  /** Random whole number below n. */
  random = (n: number): number => this.chance.below(n);

  one = <T>(list: readonly T[]): T => this.chance.pick(...list);

  get customer(): Customer {
    return this.world.journey.customers[this.who];
  }

  /** Kind of the selected product. */
  get kind(): string {
    return kindOf(productOf(this.customer, this.now.product));
  }

  takeOver(other: string): void {
    this.also = other;
    takeOver(this.customer, customers[other]);
  }

  /** Opens the app on a phone, signed in or not. The cookie names this walk's state in the back end. */
  async start(isSignedIn = true): Promise<void> {
    const session = this.world.atItsTime(() => sessionOf(this.who, undefined, this.isByNumber));
    const localStorage = Object.entries(session)
      .map(([name, value]) => ({ name, value }))
      .filter(({ name }) => isSignedIn || name === 'IS_ONBOARDING_SHOWED');
    const context = await this.browser.newContext({
      ...phone,
      ...phone.contextOptions,
      storageState: { cookies: [], origins: [{ origin: home, localStorage }] },
    });
    await context.addCookies([{ name: 'journey', value: this.world.name, url: home }]);
    await context.clock.install({ time: this.world.now() });
    if (this.isFull) await context.addInitScript(refuseToStore);
    this.page = await context.newPage();
    this.phone = await Phone.of(this.page, playsIphone);
    context.on('page', (page) => void page.close().catch(() => undefined)); // as when the page opens in another app
    this.page.setDefaultTimeout(5000);
    this.page.setDefaultNavigationTimeout(30_000);
    this.page.on('pageerror', ({ message }) => this.wrong.push(`uncaught: ${message}`));
    this.page.on('console', (line) => {
      // without refused requests, and without the logs of errors that the app has handled, which the installed
      // clock causes
      if (line.type() === 'error' && !/^(Failed to load resource|HandledError)/.test(line.text()))
        this.wrong.push(`console: ${line.text()}`);
    });
    this.page.on('response', (reply) => {
      if (reply.status() === 501) this.wrong.push(`not answered: ${reply.url()}`);
    });
    this.page.on('request', (request) => {
      this.sent.push(request);
      this.world.hear(request.url());
      this.unanswered.add(request);
    });
    this.page.on('requestfinished', (request) => this.unanswered.delete(request));
    this.page.on('requestfailed', (request) => this.unanswered.delete(request));
    this.begunAt = this.world.now();
    await this.page.goto('/');
    await this.settle();
    this.before = this.now;
  }

  /** Ends the walk, and frees its customers: the back end would keep them as long as it runs. */
  async end(): Promise<void> {
    await this.page.context().close();
    this.world.journey.customers = {};
  }

  /**
   * Waits until all answers have come and the screen does not change. Long waits of the app are shortened by
   * its clock.
   */
  async settle(): Promise<void> {
    let still = 0;
    let last = '';
    let quiet = 0;
    const begin = performance.now();
    for (let ran = 0; still < 4 && ran < 30 * MINUTE;) {
      await wait(150);
      this.now = await this.page.evaluate(look).catch(() => this.now);
      const { busy, text, path } = this.now;
      const isCutOff = this.world.now() < this.world.networkIsBack;
      if (isCutOff === this.isOnline) await this.setOnline(!isCutOff);
      const isAsked = this.unanswered.size + this.world.waiting > 0; // the back end answers late orders in real time
      // a page without words may still be waiting for an animation
      const hasWords = text.length > 2 || performance.now() - begin > 5000;
      const isStill = hasWords && !isAsked && !isCutOff && !busy && `${path}${text}` === last;
      still = isStill ? still + 1 : 0;
      last = `${path}${text}`;
      quiet = isAsked ? 0 : quiet + 1;
      if (isStill || quiet < 2 || performance.now() - begin < 5000) continue;
      quiet = 0; // new requests may follow a moment later, with their own time limit
      const time = ran < MINUTE ? 5000 : 10_000;
      await this.pass(time, 'runFor');
      ran += time;
      if (!busy && !isCutOff && ran > MINUTE) return; // only a countdown is still changing
    }
  }

  /** Moves the clocks of phone and back end ahead together. */
  async pass(ms: number, how: 'runFor' | 'fastForward' = 'fastForward'): Promise<void> {
    this.world.ahead += ms;
    await this.page.clock[how](ms).catch((error: unknown) => {
      // another app's page has the same clock, and may close meanwhile
      if (this.page.isClosed() || !String(error).includes('has been closed')) throw error;
    });
  }

  async sleep(minutes: number, meanwhile?: () => void): Promise<void> {
    await this.phone.pause();
    meanwhile?.();
    if (minutes > 10) this.world.arrive?.();
    await this.pass(minutes * MINUTE);
    if (minutes > 60) this.begunAt = this.world.now();
    await this.phone.resume();
  }

  /** The phone has ended the app, and the customer opens it again. */
  async restart(): Promise<void> {
    this.phone.endApp();
    this.unanswered.clear();
    this.begunAt = this.world.now();
    await this.page.goto('/', { waitUntil: 'commit' });
  }

  /** Sets the network for requests to the back ends; the app's own files are on the phone. */
  async setOnline(isOnline: boolean): Promise<void> {
    this.isOnline = isOnline;
    if (isOnline) await this.page.unroute(CALLS);
    else await this.page.route(CALLS, (route) => route.abort());
    await setNetwork(this.page, isOnline);
  }
  private isOnline = true;

  /** Presses the phone's back key; on an iPhone taps the button that leads back, or closes or minimises a sheet. */
  async back(): Promise<void> {
    if (!this.phone.isIphone) return pressBack(this.page);
    const way = this.now.targets.findIndex(({ words }) =>
      /^(volver|cerrar|minimizar)$/i.test(words),
    );
    if (way >= 0) await this.tap(way);
    else if (this.now.isAbove) await this.page.mouse.click(10, 10); // beside a sheet without a button
  }

  /** Taps a target that `look` has found, at its place on the screen, as a finger does. */
  async tap(index: number, times = 1): Promise<void> {
    const element = await this.page.evaluateHandle(target, index);
    await element.evaluate((one) => one.scrollIntoView({ block: 'center' }));
    await wait(50);
    const at = await element.evaluate((one) => {
      const { x, y, width, height } = one.getBoundingClientRect();
      return { x: x + width / 2, y: y + height / 2 };
    });
    for (; times; times--) {
      await this.page.mouse.click(at.x, at.y);
      if (times > 1) await wait(120);
    }
  }

  /** Picks an option of a list, by its text or by chance. */
  async pick(index: number, option?: string): Promise<string> {
    const list = await this.page.evaluateHandle(target, index);
    const [, ...all] = await list.evaluate((one) => [...one.options].map(({ label }) => label));
    const label = all.find((one) => one === option) ?? this.one(all);
    await list.selectOption({ label });
    return label;
  }

  /** Does a step, waits until the app has settled, and notes what has happened. */
  async step(what: () => Promise<string | undefined>): Promise<void> {
    this.before = this.now;
    this.world.deeds = [];
    this.sent.length = 0;
    const words = await what();
    if (words) this.trail.push(words);
    await this.settle();
    const { journey } = this.world;
    journey.exceptions = journey.exceptions.filter(({ operation }) => operation !== RENEWAL);
    this.deeds = this.world.deeds;
    if (words) this.tell?.(this, words);
  }
}
