import type { Locator, Page, Request } from '@playwright/test';
import { expect, inView, open, pressBack, runAhead, sleep, test } from './journey.ts';

/** Ways in which an answer fails: refused, lost, markup, null, empty, and a list in place of a record. */
const WAYS = [
  { status: 500 },
  { lost: true },
  { nonsense: true },
  { body: null },
  { body: {} },
  { body: ['list'] },
] as const;

type Way = (typeof WAYS)[number];

/**
 * Makes the files of the content store fail. They are no operations of the back end, so the browser changes the
 * answers.
 */
async function failFiles(page: Page, way: Way): Promise<void> {
  await page.unrouteAll();
  await page.route('**/api/content/**/*.json*', (route) =>
    'lost' in way
      ? route.abort()
      : route.fulfill({
          status: 'status' in way ? way.status : 200,
          body: 'body' in way ? JSON.stringify(way.body) : '<html>',
        }),
  );
}

const isThere = (element: Locator) =>
  element.waitFor({ timeout: 2000 }).then(
    () => true,
    () => false,
  );

/** Requests of the page that still wait for their answer, from now on. */
function requestsOf(page: Page): Set<Request> {
  const unanswered = new Set<Request>();
  page.on('request', (request) => unanswered.add(request));
  page.on('requestfinished', (request) => unanswered.delete(request));
  page.on('requestfailed', (request) => unanswered.delete(request));
  return unanswered;
}

/** Waits until the page is at rest: no open request, no loader, no page that slides in, no grey bar. */
async function settles(page: Page, unanswered: Set<Request>): Promise<void> {
  await page.waitForTimeout(100); // time for the requests of a tap to begin
  await page.evaluate(() => scheduler.postTask(() => undefined, { priority: 'background' })); // also on a busy machine
  await expect.poll(() => unanswered.size, { intervals: [100] }).toBe(0);
  const shown = inView(page);
  const cover = page.locator('app-external-spinner, app-new-loader-support');
  const isOver = async () => !unanswered.size && !(await cover.count());
  const hasOwnClock = await page.evaluate(() => !String(setTimeout).includes('[native code]'));
  const timeout = hasOwnClock ? 4000 : 45_000;
  await expect
    .poll(isOver, { timeout, intervals: [100] })
    .toBe(true)
    .catch((error: unknown) => {
      if (!hasOwnClock) throw error;
    });
  if (hasOwnClock && !(await isOver())) await runAhead(page, isOver);
  await expect(shown).toHaveCount(1);
  await expect(shown.locator('[aria-busy="true"], ion-skeleton-text')).toHaveCount(0);
}

/** Operations whose answer the app looks for when it is lost. */
const SENT =
  /events|packagemobile|transaction|contingent|canjearBono|subscribe|paso[23]|v2\/(users|services)|acceptCondition|validateLineInv|createInv|Disenroll|Resend|Cancel/;

/** Step of a flow: ticks the box of the page. */
export const TICK = 'ticks the box';

/** Stands for all files of the content store, in the place of an operation. */
export const CONTENT = '/content/';

/**
 * Customer, operation that fails, and the taps that lead to it, as far as the app lets them. "Contraseña=abc"
 * fills a field or picks from a list, and "/…" opens an address.
 */
export type Flow = readonly [customer: string, operation: string, ...taps: string[]];

/** Flows of all journeys, which `npm run wander` uses, too. */
export const flows: Flow[] = [];

/** Follows the taps of a flow. With `mayEnd` only as far as the app leads, because an answer may have failed. */
export async function follow(
  page: Page,
  taps: readonly string[],
  { unanswered = requestsOf(page), mayEnd = false } = {},
): Promise<void> {
  const settled = () => settles(page, unanswered);
  for (const name of taps) {
    if (name.startsWith('/')) {
      await open(page, name);
      await settled();
      continue;
    }
    if (name === TICK) {
      const box = page.getByRole('checkbox').last();
      if (mayEnd && !(await isThere(box))) return;
      if (!(await box.isChecked())) await box.click(); // the tap may open the terms first
      continue;
    }
    const [label, value] = name.split('=');
    if (value) {
      const list = page.getByRole('combobox', { name: label }); // the label of a list holds its options, too
      const field = page.getByLabel(label, { exact: true }).or(list).last();
      if (mayEnd && !(await isThere(field))) continue;
      const isList = await field.evaluate(({ localName }) => localName === 'select');
      await (isList ? field.selectOption(value) : field.fill(value));
      continue;
    }
    const tab = page.getByRole('tab', { name });
    const button = page.getByRole('button', { name }).or(tab).last();
    // the button may vanish when the page goes on by itself
    const isEnabled = () =>
      expect(button)
        .toBeEnabled({ timeout: 1000 })
        .then(
          () => true,
          () => false,
        );
    if (mayEnd && !((await isThere(button)) && (await isEnabled()))) return;
    await button.click();
    await settled();
  }
}

/** Leads home by the back key, from wherever the flow has ended. */
async function goHome(page: Page): Promise<void> {
  // several times, because the key closes a window above the page first
  for (let i = 0; i < 6; i++) {
    const isOpen = (await page.locator('ion-modal, ion-alert').count()) > 0;
    if (!isOpen && new URL(page.url()).pathname === '/intranet/summary') break;
    // the back key does nothing on the store's error page
    const isStoreError = page.url().includes('/store-error/');
    await (isStoreError
      ? page.getByRole('button', { name: 'Entendido' }).click()
      : pressBack(page));
    await page.waitForTimeout(400);
  }
  await expect(page).toHaveURL('/intranet/summary');
  await expect(page.getByRole('heading', { name: '¡Hola' })).toBeVisible();
}

/** Tests that the customer can go on, and home, however the answer of an operation fails. */
export function anyFailure(these: readonly Flow[]): void {
  flows.push(...these);
  if (process.env['WANDERS']) return;
  for (const [customer, operation, ...taps] of these)
    test(`${customer} gets on, however ${operation} fails`, async ({ page, signIn, backEnd }) => {
      test.slow();
      const [path, method] = operation.split(' ').reverse();
      let asked = 0;
      page.on('request', (request) => {
        const isIt = !method || request.method() === method;
        if (isIt && new URL(request.url()).pathname.includes(path)) asked++;
      });
      const unanswered = requestsOf(page);
      const settled = () => settles(page, unanswered);
      const start = async () => {
        await page.goto('/');
        await expect(page).toHaveURL('/intranet/summary');
        await settled();
      };
      const runFlow = async () => {
        await follow(page, taps, { unanswered, mayEnd: true });
        await goHome(page);
      };
      if (SENT.test(operation)) await page.clock.install();
      await signIn(customer);
      // true while only a new start of the app sends the request again; otherwise the flow alone is enough
      let needsStart = true;
      for (const way of WAYS) {
        await test.step(JSON.stringify(way), async () => {
          await (operation === CONTENT ? failFiles(page, way) : backEnd({ operation, ...way }));
          const before = asked;
          if (!needsStart) {
            await runFlow();
            if (asked > before) return;
          }
          const isRemembered = !needsStart; // no new request: the app still knows the last answer
          await start();
          needsStart = isRemembered || asked > before;
          await runFlow();
          needsStart ||= asked === before;
        });
      }
      // fails when the flow never asks the operation
      await expect.poll(() => asked).toBeGreaterThan(0);
    });
}

/** Tests that a new customer can go on, and start again, however an answer fails that the start waits for. */
export function anyFailureAtStart(
  starts: readonly (readonly [customer: string, operation: string])[],
): void {
  for (const [customer, operation] of starts)
    test(`${customer} gets in, however ${operation} fails at the start`, async ({
      page,
      signIn,
      backEnd,
    }) => {
      test.slow();
      const home = page.getByRole('heading', { name: '¡Hola' });
      const understood = page.getByRole('button', { name: 'ENTENDIDO' });
      const leave = page.getByRole('button', { name: 'Salir' });
      const closed = page.getByRole('heading', { name: 'Estamos mejorando la app' });
      await signIn(customer);
      await expect(home).toBeVisible();
      for (const way of WAYS) {
        await test.step(JSON.stringify(way), async () => {
          await backEnd({ operation, ...way });
          await page.evaluate(() => [localStorage, sessionStorage].forEach((s) => s.clear()));
          await page.goto('/');
          await expect(home.or(understood).or(leave).or(closed)).toBeVisible();
          await page.request.delete('/back-end'); // ends the failures
          if (await leave.isVisible()) {
            await leave.click();
            await expect(page.getByRole('heading', { name: 'Mi Zelkoran' })).toBeVisible();
            return;
          }
          if (await understood.isVisible()) await understood.click();
          if (await closed.isVisible()) await sleep(page, 0);
          await expect(home).toBeVisible();
        });
      }
    });
}
