import { type BrowserContext, type Disposable, type Page, test as base } from '@playwright/test';
import { setTimeout } from 'node:timers/promises';

// Makes the journeys faster by using one page for many of them. This file relies on internal parts of Playwright.
// When a journey fails for no clear reason, or after an update of Playwright, try "PAGE=fresh npm run e2e": then each
// journey gets its own page, without these parts.

const IS_FRESH = process.env['PAGE'] === 'fresh';

/** Contexts that the next journey can use, by time zone. */
const kept = new Map<string | undefined, BrowserContext>();

type Method = (...args: unknown[]) => unknown;

/**
 * Calls `seen` with the arguments and the result of each call to these methods. Returns a function that stops
 * this.
 */
function watch<T extends object>(
  one: T,
  names: readonly (keyof T & string)[],
  seen: (args: unknown[], result: unknown) => void,
): () => void {
  for (const name of names) {
    const method = one[name] as Method;
    const value: Method = (...args) => {
      const result = method.apply(one, args);
      seen(args, result);
      return result;
    };
    Object.defineProperty(one, name, { value, configurable: true });
  }
  return () => names.forEach((name) => delete one[name]); // brings back the method of the class
}

/**
 * Playwright's internal object behind a public one. Some functions that this file needs exist only there. Another
 * version of Playwright may lack them, so `package.json` names an exact one.
 */
function innerOf<T>(outer: BrowserContext | Page): Partial<T> {
  const { _connection: inner } = outer as unknown as {
    _connection?: { toImpl?: (outer: unknown) => Partial<T> };
  };
  return inner?.toImpl?.(outer) ?? {};
}

interface Clocked {
  clock: { uninstall(progress: { race<T>(step: T): T }): Promise<void> };
}

/** Removes the clock that a journey has installed; false when that is not possible. */
async function takeClock(context: BrowserContext): Promise<boolean> {
  const { clock } = innerOf<Clocked>(context);
  await clock?.uninstall({ race: (step) => step });
  return !!clock;
}

interface Opening {
  possiblyUninitializedPages(): unknown[];
}

/**
 * Closes all pages but this one, also those that are still opening. A page that opens while the next journey installs its
 * clock would get none, and `clock.install` or `clock.runFor` would fail.
 */
async function closeOthers(page: Page): Promise<void> {
  const context = page.context();
  while (innerOf<Opening>(context).possiblyUninitializedPages!().length > 1) {
    for (const other of context.pages()) if (other !== page) await other.close();
    await setTimeout(20);
  }
}

interface Looking {
  retryWithProgressAndTimeouts?: (progress: unknown, pauses: number[], look: unknown) => unknown;
  retryWithProgressAndBackoff?: (progress: unknown, look: unknown) => unknown;
}

/**
 * Makes Playwright look every 100 ms for what a journey waits for, and not every 500: a journey waits dozens of
 * times.
 */
function lookOften(page: Page): void {
  const frame = innerOf<{ mainFrame(): Looking }>(page).mainFrame?.();
  if (frame?.retryWithProgressAndTimeouts)
    frame.retryWithProgressAndBackoff = (progress, look) =>
      frame.retryWithProgressAndTimeouts?.(progress, [20, 50, 100], look);
}

/**
 * Runs a worker's journeys one after another on the same page, one for each time zone. The browser keeps the
 * app's files and compiled scripts, which saves half of each start. Everything else of a journey is removed.
 */
export const test = base.extend({
  context: async ({ browser, timezoneId }, use) => {
    const former = kept.get(timezoneId);
    const context = former ?? (await browser.newContext());
    if (former) kept.delete(timezoneId);
    await use(context);
    if (!context.pages().length || IS_FRESH) return context.close();
    await context.unrouteAll();
    await context.clearCookies();
    kept.set(timezoneId, context);
  },
  page: async ({ context, baseURL }, use) => {
    const page = context.pages()[0] ?? (await context.newPage());
    if (IS_FRESH) return use(page);
    lookOften(page);
    const storage = await context.newCDPSession(page);
    await storage.send('Storage.clearDataForOrigin', { origin: '*', storageTypes: 'all' });
    await storage.send('Page.resetNavigationHistory');
    await storage.detach();

    const undo: (() => unknown)[] = [];
    let isChanged = false;
    const ends = [
      watch(page, ['addInitScript', 'exposeFunction'], (_, added) =>
        undo.push(async () => (await (added as Promise<Disposable>)).dispose()),
      ),
      watch(page, ['on'], ([event, listener]) =>
        undo.push(() => page.off(event as 'close', listener as () => void)),
      ),
      watch(page, ['setViewportSize', 'emulateMedia'], () => (isChanged = true)),
      watch(context, ['newCDPSession', 'grantPermissions'], () => (isChanged = true)),
    ];
    await use(page);
    for (const end of ends) end();
    const isInApp = !page.isClosed() && page.url().startsWith(baseURL!);
    const isKept = isInApp && !isChanged && (await takeClock(context));
    const giveBack = async () => {
      await page.evaluate(() => sessionStorage.clear());
      for (const one of undo) await one();
      await page.unrouteAll();
      await page.goto('about:blank');
      await closeOthers(page); // from here on the app opens no more
      return true;
    };
    // a page that is just opening something may fail to do this, or never answer. Then its context is closed
    const isBack =
      isKept &&
      (await Promise.race([
        giveBack().catch(() => false),
        setTimeout(3000, false, { ref: false }),
      ]));
    if (!isBack) await context.close();
  },
});
