import type { Page } from '@playwright/test';
import { expect, open, pressBack, test } from '../journey.ts';

/** The phone hands a link to the app. */
const link = (page: Page, route: string) =>
  page.evaluate(
    (detail) => document.dispatchEvent(new CustomEvent('appUrlOpen', { detail })),
    `zelkoran://www.zelkoran.example/app-mi-zelkoran?route=${route}`,
  );
const count = (requests: string[], request: string) =>
  requests.filter((one) => one === request).length;
const tap = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();

type Shows = (heading: string | RegExp) => Promise<void>;

/** From the home to what an offer includes. */
async function choose(page: Page, shows: Shows, offer: string) {
  await shows(/¡Hola/);
  await tap(page, /Comprar streaming/);
  await shows(offer);
  await tap(page, `Ver detalle: ${offer}`);
}

test('a customer buys the service once, however he taps, and has it the next time', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('selene');
  await shows(/¡Hola/);
  await tap(page, /Comprar streaming/);
  await shows('Zelkoran TV App Plus');
  for (const text of ['50% dcto.', 'S/14.95 x 3 meses', 'Precio regular: S/29.90', 'Sin costo'])
    await expect(page.getByText(text).first()).toBeVisible();
  await tap(page, 'Ver detalle: Zelkoran TV App Plus');
  await shows('Zelkoran TV App Plus');
  await expect(page.getByText('+90 Canales en VIVO + Canales exclusivos')).toBeVisible();
  await expect(page.getByRole('checkbox')).toBeChecked();

  const event = page.waitForRequest(/\/events$/);
  await page.getByRole('button', { name: 'Comprar S/14.95 x3 meses' }).dblclick();
  await shows('Compra exitosa');
  await expect(page.getByText('Ahora solo te falta')).toBeVisible();
  const { additionalData } = (await event).postDataJSON() as { additionalData: object[] };
  expect(additionalData).toContainEqual({
    key: 'APP_TRANSACTION_TYPE',
    value: 'SVA_ADD_ZUNFO_NO_BONIFICADO',
  });

  await pressBack(page);
  await shows(/¡Hola/);
  await open(page, '/intranet/zunfo');
  await shows('Compra exitosa');
  await pressBack(page);
  await shows(/¡Hola/);
  await open(page, '/intranet/zunfo/zunfo-redirect');
  await shows('Ya cuentas con');
  expect(count(requests, 'POST events')).toBe(1);

  // on another phone nothing is stored of it
  await page.evaluate(() => localStorage.removeItem('salesZTVapp'));
  await pressBack(page);
  await choose(page, shows, 'Zelkoran TV App Plus');
  await shows('Ya cuentas con');
  await expect(page.getByText(/S\/ ?\d/)).toHaveCount(0);
  expect(count(requests, 'POST events')).toBe(1);
});
