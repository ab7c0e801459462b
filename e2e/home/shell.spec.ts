import type { Page } from '@playwright/test';
import { expect, open, tapBack, test } from '../journey.ts';

const tab = (page: Page, name: string) => page.locator('app-intranet').getByRole('tab', { name });
const notice = (page: Page) =>
  page.getByRole('heading', { name: 'Aún no es posible realizar esta\u00a0transacción' });

test('the footer leads into every area, and back to the home without loading it again', async ({
  page,
  shows,
  signIn,
  recorded,
  requests,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  const asked = requests.length;
  // Numbers of the events by which the operator's reports count visits to the home.
  const homes = async () => {
    const told = (await recorded()).map((event) => JSON.stringify(event));
    const count = (words: string) => told.filter((event) => event.includes(words)).length;
    return [
      '"adjust","what":"home"',
      '"homepage"',
      '["pageview","view","home movil postpago"]',
      '"Línea seleccionada"',
      '["tiempo de carga","home movil postpago",',
      'Consulta servicio de widgets',
    ].map(count);
  };
  expect(await homes()).toEqual([1, 0, 1, 1, 1, 1]);
  for (const [name, address] of [
    ['Soporte', '/intranet/assistance-traza'],
    ['Tienda', '/intranet/store'],
    ['Beneficios', '/intranet/zelkoran-club'],
  ]) {
    await tab(page, name).click();
    await expect(page).toHaveURL(address);
    await expect(tab(page, name)).toHaveAttribute('aria-selected', 'true');
  }
  await tab(page, 'Soporte').focus();
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL('/intranet/assistance-traza');
  await tab(page, 'Inicio').click();
  await shows('¡Hola, Lucía!');
  await page.waitForTimeout(300);
  expect(requests.slice(asked)).toEqual([]); // neither widgets nor balances are loaded again
  expect(await homes()).toEqual([2, 1, 2, 2, 2, 2]);
  await page.getByRole('button', { name: 'Comprar paquetes' }).click();
  await shows('1 GB para hoy');
  await tab(page, 'Inicio').click();
  await shows('¡Hola, Lucía!');
  expect(await homes()).toEqual([2, 1, 2, 2, 2, 2]); // coming back from a page of the home is no new visit

  await open(page, '/intranet/summary/package');
  await shows('Tipos de paquetes');
  await tab(page, 'Inicio').click();
  await shows('¡Hola, Lucía!');

  await open(page, '/intranet/discover');
  await expect(tab(page, 'Inicio')).toBeHidden();
  const taps = (await recorded()).filter(({ what }) => what === 'tienda_footer_click');
  expect(taps).toHaveLength(2); // one for the tap, one for opening the page
});

test('a suspended line is told why its bills and benefits are closed', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('hugo');
  for (const name of [null, 'Recibo', 'Beneficios']) {
    if (name) await tab(page, name).click(); // the home shows the notice by itself
    await shows('Tienes una suspensión por deuda');
    await page.keyboard.press('Escape');
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await expect(page).toHaveURL('/intranet/summary');
  }
});

test('the owner of a new line is told at every try that transactions have to wait', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('nadia');
  await shows('¡Hola, Nadia!');
  const refuses = async () => {
    await expect(notice(page)).toBeVisible();
    await page.getByRole('button', { name: 'Entiendo' }).click();
    await expect(notice(page)).toBeHidden();
    await expect(page).toHaveURL('/intranet/summary');
  };
  await tab(page, 'Recibo').click();
  await refuses();
  for (const area of ['discover', 'up-to-date', 'benefits', 'discover', 'summary/receipt']) {
    await open(page, `/intranet/${area}`);
    await refuses();
  }
  await open(page, '/intranet/summary/receipt-list');
  await shows('Recibos a pagar');
});

test('the footer of a line without bills leads to the top-up', async ({ page, shows, signIn }) => {
  await signIn('jose');
  await shows('¡Hola, José!');
  for (const other of [null, 'Tienda', 'Soporte']) {
    if (other) await tab(page, other).click();
    await tab(page, 'Recarga').click();
    await shows('Recarga');
    await expect(page).toHaveURL('/intranet/recharge');
    await tapBack(page);
    await shows('¡Hola, José!');
  }
});

test('a new prepaid line can be topped up from the footer', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const change = { additionalData: [{ key: 'depth', value: '0' }] };
  await backEnd({ operation: 'v1/products', change });
  await signIn('jose');
  await shows('¡Hola, José!');
  await tab(page, 'Recarga').click();
  await shows('Recarga');
  await expect(page).toHaveURL('/intranet/recharge');
});

test('picking a line again does not open its top-up', async ({ page, shows, signIn }) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  const pick = async (line: string, card: string) => {
    await page.locator('app-home-header app-select').getByRole('button').click();
    await page.locator('ion-modal').getByRole('button', { name: line }).click();
    await shows(card);
  };
  await pick('955 333 444', 'Mi saldo');
  await tab(page, 'Recarga').click();
  await shows('Recarga');
  await tapBack(page);
  await pick('Postpago', 'Mis consumos');
  await pick('955 333 444', 'Mi saldo');
  await page.waitForTimeout(1000);
  await expect(page).toHaveURL('/intranet/summary');
});

for (const [name, address] of [
  ['Soporte', '/intranet/assistance-traza'],
  ['Tienda', '/intranet/store'],
  ['Beneficios', '/intranet/zelkoran-club'],
])
  test(`the tab "${name}" opens its area after another line was picked among the bills`, async ({
    page,
    shows,
    signIn,
  }) => {
    await signIn('paola');
    await shows('Mi recibo');
    await tab(page, name).click();
    await expect(page).toHaveURL(address);
    await tab(page, 'Recibo').click();
    await page.frameLocator('app-iframe iframe').getByRole('button', { name: 'Pagar' }).click();
    await shows('Recibos a pagar');
    await page.locator('app-receipt-list app-select button').click();
    await page.locator('ion-modal').getByRole('button', { name: '931 313 132' }).click();
    await expect(page).toHaveURL(/931313132$/);
    await shows('Recibos a pagar');
    // pages of bills have no footer, but a quick finger can still tap it while it slides away
    await page.locator('app-intranet ion-tab-button', { hasText: name }).dispatchEvent('click');
    await expect(page).toHaveURL(address);
    await page.waitForTimeout(1000);
    await expect(page).toHaveURL(address);
    await expect(page.locator('ion-router-outlet > .ion-page')).toHaveCount(1);
    await tab(page, 'Inicio').click();
    await shows('Mi recibo');
    await expect(page.locator('app-summary app-select')).toContainText('931 313 132');
  });
