import type { Page } from '@playwright/test';
import { expect, test } from '../journey.ts';

const PARTS = 6;

interface Told {
  addresses?: () => Promise<string[]>;
  openAddress: (address: string) => Promise<boolean>;
  pageShows?: () => boolean;
}

/** Elements of which a page needs one: a heading, a web page of the operator, a notice or a question. */
const CONTENT = ['h1', '[role=heading]', 'iframe', 'ion-modal', 'ion-alert']
  .map((element) => `${element}:visible`)
  .join();

/** Opens a part of all addresses, one after another, and returns those that stay blank. */
async function blankOnes(page: Page, part: number, isFine: (url: string) => boolean) {
  await page.waitForFunction(() => (globalThis as unknown as Told).addresses);
  const known = await page.evaluate(() => (globalThis as unknown as Told).addresses!());
  expect(known.length).toBeGreaterThan(150);
  // as a parameter, "constructor" is unknown to the app, but every JavaScript object has it
  const all = known.map((address) => address.replaceAll('nowhere', 'constructor'));
  const blank: string[] = [];
  for (const address of all.filter((_, i) => i % PARTS === part)) {
    await page
      .evaluate((to) => (globalThis as unknown as Told).openAddress(to), address)
      .catch(() => undefined); // some pages restart the app
    try {
      await expect(async () => {
        const isPage = await page.evaluate(() => (globalThis as unknown as Told).pageShows?.());
        expect(isPage).toBe(true);
        expect(isFine(new URL(page.url()).pathname)).toBe(true);
      }).toPass({ timeout: 10_000 });
      await expect(page.locator('app-external-spinner, app-new-loader-support')).toHaveCount(0, {
        timeout: 30_000,
      });
      await expect(page.locator(CONTENT).first()).toBeVisible();
    } catch {
      blank.push(`${address} → ${page.url()}`);
    }
  }
  return blank;
}

for (let part = 0; part < PARTS; part++) {
  test(`every address shows a page when signed in: ${part + 1}`, async ({
    page,
    shows,
    signIn,
  }) => {
    test.setTimeout(300_000);
    await signIn('lucia');
    await shows('¡Hola, Lucía!');
    expect(await blankOnes(page, part, () => true)).toEqual([]);
  });

  test(`every address shows a page when signed out: ${part + 1}`, async ({ page, shows }) => {
    test.setTimeout(300_000);
    await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
    await page.goto('/');
    await shows('Mi Zelkoran');
    const isOpen = (url: string) => !/^\/(intranet|extranet|lma|receipt|schedule)/.test(url);
    expect(await blankOnes(page, part, isOpen)).toEqual([]);
  });
}

test('an unknown or incomplete address leads home', async ({ page, shows, signIn }) => {
  await signIn('lucia');
  for (const address of [
    '/nothing-here',
    '/intranet/nothing-here',
    '/intranet/store/store-resumen',
    '/intranet/assistance-traza/assistance-support/tips',
    '/extranet/assistance-request-link',
  ]) {
    await page.goto(address);
    await shows('¡Hola, Lucía!');
    await expect(page).toHaveURL(/\/intranet\/summary$/);
  }
});

test('pages that need data of another one lead home', async ({ page, shows, signIn }) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  for (const address of ['/schedule-payment-iframe', '/maintenance/maintenance-general']) {
    await page.goto(address);
    await expect(page).toHaveURL('/intranet/summary');
    await shows('¡Hola, Lucía!');
  }
});

test('without a stored product, the address of a page leads to the start and the home', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  for (const stored of [undefined, '{}', '{"identifier":"somebody else\u2019s"}'])
    await test.step(String(stored), async () => {
      await page.evaluate((value) => {
        if (value) localStorage.setItem('selectedProduct', value);
        else localStorage.removeItem('selectedProduct');
      }, stored);
      await page.goto('/intranet/gestion-hogar');
      await shows('¡Hola, Carmen!');
    });
});
