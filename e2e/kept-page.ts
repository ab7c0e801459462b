import { type BrowserContext, type Disposable, type Page, test as base } from '@playwright/test';
import { setTimeout } from 'node:timers/promises';

// What makes journeys fast, and nothing else: each could begin on a page of its own. "PAGE=fresh npm run e2e" does
// so, with nothing but what Playwright promises: where a journey or a new version of Playwright behaves oddly,
// it tells whether this file is to blame.

/** By their time zones. */
const kept = new Map<string | undefined, BrowserContext>();

type Method = (...args: unknown[]) => unknown;

/** Calls `seen` with what these methods were given and have returned, until it is taken back. */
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
  return () => names.forEach((name) => delete one[name]); // its class has it
}

/**
 * The inner side of what Playwright hands out: a few things can be had there alone. Another version may lack it,
 * which is why `package.json` names one.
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

/** Takes away what a journey has set of the clock; false where that cannot be done. */
async function takeClock(context: BrowserContext): Promise<boolean> {
  const { clock } = innerOf<Clocked>(context);
  await clock?.uninstall({ race: (step) => step });
  return !!clock;
}

interface Looking {
  retryWithProgressAndTimeouts?: (progress: unknown, pauses: number[], look: unknown) => unknown;
  retryWithProgressAndBackoff?: (progress: unknown, look: unknown) => unknown;
}

/** What a journey waits for is looked for every 100 ms, and not every 500: it waits dozens of times. */
function lookOften(page: Page): void {
  const frame = innerOf<{ mainFrame(): Looking }>(page).mainFrame?.();
  if (frame?.retryWithProgressAndTimeouts)
    frame.retryWithProgressAndBackoff = (progress, look) =>
      frame.retryWithProgressAndTimeouts?.(progress, [20, 50, 100], look);
}

/**
 * A worker's journeys follow each other on one page, in each time zone: its browser has the app's files, and has
 * read its scripts. That is half of a start. Nothing else of a journey stays.
 */
export const test = base.extend<{ hasFiles: boolean }>({
  /** The browser may have files of the app; without, it asks for all that the app opens. */
  hasFiles: [process.env['PAGE'] !== 'fresh', { option: true }],
  context: async ({ browser, timezoneId, hasFiles }, use) => {
    const former = hasFiles ? kept.get(timezoneId) : undefined;
    const context = former ?? (await browser.newContext());
    if (former) kept.delete(timezoneId);
    await use(context);
    if (!context.pages().length || !hasFiles) return context.close();
    await context.unrouteAll();
    await context.clearCookies();
    kept.set(timezoneId, context);
  },
  page: async ({ context, baseURL, hasFiles }, use) => {
    const page = context.pages()[0] ?? (await context.newPage());
    if (!hasFiles) return use(page);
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
      for (const other of context.pages()) if (other !== page) await other.close();
      for (const one of undo) await one();
      await page.unrouteAll();
      await page.goto('about:blank');
      return true;
    };
    // one that is opening something just now may refuse, or never answer
    const isBack =
      isKept &&
      (await Promise.race([
        giveBack().catch(() => false),
        setTimeout(3000, false, { ref: false }),
      ]));
    if (!isBack) await context.close();
  },
});
