import type { Page } from '@playwright/test';
import { expect, open, openLink, pressBack, tapBack, tapTwice, test } from '../journey.ts';

const cards = (page: Page) => page.locator('app-zelkoran-club .mz-tile b').allTextContents();
/** Card of the club; the home below has some of nearly the same name. */
const card = (page: Page, name: string) =>
  page.locator('app-zelkoran-club').getByRole('button', { name });
const club = (page: Page) =>
  page.locator('app-intranet').getByRole('tab', { name: 'Beneficios' }).click();

const forAll = ['Club Zelkoran', 'Bonos por ser Zelkoran', 'Ofertas', 'Sorteos'];

test('a prepaid line sees the roulette, also when the club opens while the home loads', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('flor');
  await club(page); // even while the home is loading
  await shows(/¡Bienvenido a/);
  await expect.poll(() => cards(page)).toEqual(['Ruleta prepaguera', ...forAll]);
});

test('when the benefits do not load after a link has started the app, the customer can try again', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.evaluate(() => {
    const product = JSON.parse(localStorage.getItem('selectedProduct')!) as object;
    localStorage.setItem('selectedProduct', JSON.stringify({ ...product, widgets: null }));
    localStorage.removeItem('zelkoranCludProductCards');
  });
  await backEnd({ operation: 'widgets', status: 500, times: 1 });
  await page.goto('/intranet/zelkoran-club');
  await shows(/¡Bienvenido a/);
  await tapTwice(page, page.getByRole('button', { name: 'Inténtalo nuevamente' }));
  await shows(/¡Bienvenido a/); // the second tap has opened none of the cards
  await expect.poll(() => cards(page)).toEqual(forAll);

  await page.getByRole('button', { name: 'Club Zelkoran' }).click();
  const web = page.frameLocator('iframe');
  await expect(web.getByText('/club/descubre/', { exact: true })).toBeVisible();
  const beside = page.waitForEvent('popup');
  await web.getByRole('link').click();
  await (await beside).close();
  await tapBack(page);
  await page.getByRole('button', { name: 'Ofertas' }).click();
  await expect(page).toHaveURL('/intranet/discover');
});

test('bonuses that are closed for maintenance open again afterwards', async ({
  page,
  shows,
  signIn,
}) => {
  let state = true;
  await page.route('**/maintenance-21-9.json', (route) => route.fulfill({ json: { state } }));
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await club(page);
  await card(page, 'Bonos por ser Zelkoran').click();
  await shows('Beneficios zelkoran');
  await expect(page).toHaveURL(/maintenance-general/);
  state = false;
  await open(page, '/intranet/zelkoran-club');
  await card(page, 'Bonos por ser Zelkoran').click();
  await shows('Por ser parte de Zelkoran');
});

test('a new line has to wait for bonuses and draws', async ({ page, shows, signIn }) => {
  await signIn('nadia');
  await shows('¡Hola, Nadia!');
  await club(page);
  for (const name of ['Bonos por ser Zelkoran', 'Sorteos']) {
    await card(page, name).click();
    await shows(/Aún no es posible realizar esta\stransacción/);
    await page.getByRole('button', { name: 'Entiendo' }).click();
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await expect(page).toHaveURL('/intranet/zelkoran-club');
  }
});

test('a suspended line is told why its bonuses are closed', async ({ page, shows, signIn }) => {
  await signIn('hugo');
  await shows('Tienes una suspensión por deuda');
  await page.keyboard.press('Escape');
  await openLink(page, 'zelkoran-club');
  await shows(/¡Bienvenido a/);
  await card(page, 'Bonos por ser Zelkoran').click();
  await shows('Tienes una suspensión por deuda');
});

test('the draws open from the club, and the arrow leads back to it', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  const games = page.frameLocator('iframe').getByText('/sorteos');
  await club(page);
  await page.getByRole('button', { name: 'Sorteos' }).click();
  await expect(games).toBeVisible();
  await tapBack(page);
  await shows(/¡Bienvenido a/);

  await openLink(page, 'zclub-sorteos');
  await expect(games).toBeVisible();
  await pressBack(page);
  await shows('¡Hola, Lucía!');

  await backEnd({ operation: 'webview', body: {}, times: 1 });
  await openLink(page, 'zclub-sorteos');
  await shows('¡Oh no, algo sucedió!');
  await page.getByRole('button', { name: 'Reintentar' }).click();
  await expect(games).toBeVisible();
});

test('the footer can be used while the draws load', async ({ page, shows, signIn, backEnd }) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await club(page);
  await shows(/¡Bienvenido a/);
  await backEnd({ operation: 'webview', delay: 3000 });
  await page.getByRole('button', { name: 'Sorteos' }).click();
  await expect(page.locator('app-external-spinner')).toBeVisible();
  await page.screenshot({ path: test.info().outputPath('loading.png') });
  await page.getByRole('tab', { name: 'Inicio' }).click();
  await shows('¡Hola, Lucía!');
});

test('the benefits of the plan stand beside the bonuses', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('irene');
  await shows('Mi plan Zelkoran');
  await page.waitForLoadState('networkidle');
  const asked = requests.length;
  await open(page, '/intranet/benefits');
  await shows('Por ser parte de Zelkoran');
  await expect(page.locator('app-benefits article')).toHaveText([
    /Incluido en\s*tu plan zelkoran/,
    /Descubre tus beneficios/,
  ]);
  expect(requests.slice(asked)).toEqual([]);
  await page.getByRole('button', { name: 'Activar' }).click();
  await expect(page).toHaveURL('/intranet/disney');
});
