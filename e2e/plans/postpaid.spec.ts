import type { Page } from '@playwright/test';
import { expect, open, test } from '../journey.ts';
import { windowAbove } from '../window-above.ts';

const PLANS = '/intranet/store/store-plan-recomendado';
const FORM = /\/extranet\/assistance-request-main\/form\/migration2/;

const inView = (page: Page) => page.locator('ion-router-outlet > .ion-page:not(.ion-page-hidden)');
const button = (page: Page, name: string | RegExp) => inView(page).getByRole('button', { name });
const back = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
const chosen = (page: Page) =>
  page.evaluate(() => JSON.parse(localStorage.getItem('moreOffer') ?? '{}') as { price?: number });

test('a prepaid customer takes the plan that fits, and finds it again', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('jose');
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Pasarme a postpago' }).last().click();
  await shows('¡Vuela con este plan pensado para ti!');
  await button(page, 'Elegir plan recomendado').click();
  await expect(page).toHaveURL(FORM);
  expect((await chosen(page)).price).toBe(25.9);
  await back(page);
  await shows('¡Vuela con este plan pensado para ti!');
  expect(requests.filter((request) => request === 'POST score')).toHaveLength(1);

  await button(page, 'Ver más planes').click();
  const cards = inView(page).locator('app-prepaid-plan-card');
  await expect(cards).toHaveCount(4);
  await button(page, 'Ver más planes').click();
  const off = cards.filter({ hasText: 'No aplicas para cambiarte a este plan' });
  await expect(button(page, 'Lo quiero')).toBeDisabled();
  await cards.nth(1).locator('.choice').click();
  await expect(button(page, 'Lo quiero')).toBeEnabled();
  await off.first().locator('.choice').click();
  await expect(button(page, 'Lo quiero')).toBeDisabled();
  await cards.nth(1).locator('.choice').click();
  await button(page, 'Lo quiero').click();
  await expect(page).toHaveURL(FORM);
  expect((await chosen(page)).price).toBe(29.9);
});

test('one tap is enough for who has accepted the terms', async ({ page, shows, signIn }) => {
  await signIn('jose');
  await shows('Accesos directos');
  await open(page, `${PLANS}?oneClick=true`);
  await shows('Vive la libertad de ser Postpago con tu mismo chip y número.');
  await expect(button(page, '¡Quiero este plan!')).toBeDisabled();
  const accepts = page.getByRole('checkbox', { name: 'Acepto los' });
  await accepts.click();
  await button(page, 'Cancelar').click();
  await shows('Vive la libertad de ser Postpago con tu mismo chip y número.');
  await expect(accepts).not.toBeChecked();
  await accepts.click();
  await button(page, /^Acept/).click();
  await shows('Vive la libertad de ser Postpago con tu mismo chip y número.');
  await expect(accepts).toBeChecked();
  await button(page, '¡Quiero este plan!').click();
  await shows('Solicitud enviada');
  expect((await chosen(page)).price).toBe(25.9);
});

test('without a score there are a few plans, and more to look at', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('noemi');
  await shows('Accesos directos');
  await open(page, PLANS);
  await expect(inView(page).locator('app-prepaid-plan-card')).toHaveCount(2);
  await shows('Cambiar mi plan');
  await expect(button(page, 'Lo quiero')).toBeDisabled();
  await button(page, 'Ver más ofertas').click();
  await expect(page).toHaveURL(/store-more-plans$/);
  await expect(inView(page).locator('app-prepaid-plan-card')).toHaveCount(4);
  await button(page, 'Volver').click();
  await shows('Accesos directos');
});

test('the plans of another line are not sold', async ({ page, shows, signIn }) => {
  await signIn('jose');
  await shows('Accesos directos');
  await page.evaluate(() => {
    localStorage.setItem('planesCaplCompletos', '[]');
    localStorage.setItem('planesCaplLinea', '999999999');
  });
  await open(page, '/intranet/store/store-more-plans');
  await expect(page).toHaveURL(PLANS);
  await shows('¡Vuela con este plan pensado para ti!');
});

for (const { customer, heading, text } of [
  { customer: 'wendy', heading: 'Lo sentimos', text: 'Solo clientes con más de 60 días' },
  { customer: 'benito', heading: 'Tienes un cambio de plan en proceso', text: 'AMM4300000003' },
])
  test(`${customer} reads why the line stays prepaid`, async ({ page, shows, signIn }) => {
    await signIn(customer);
    await shows('Accesos directos');
    await open(page, PLANS);
    await shows(heading);
    await expect(page.getByText(text)).toBeVisible();
    await page.getByRole('button', { name: 'Volver a mi línea' }).click();
    await shows('Accesos directos');
  });

test('an old bill is paid first', async ({ page, shows, signIn }) => {
  await signIn('fidela');
  await shows('Accesos directos');
  await open(page, PLANS);
  await shows('Tienes una deuda pendiente');
});

test('a line leaves Rodived on the operator page', async ({ page, shows, signIn, backEnd }) => {
  const above = await windowAbove(page, 'android');
  await signIn('valentina');
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Gestionar Rodived' }).last().click();
  await shows('¡Ya eres Rodived!');
  await backEnd({ operation: 'webview', status: 500, times: 1 });
  await button(page, 'DESAFILIARME').click();
  await page.getByRole('heading', { name: '¡Oh no, algo sucedió!' }).waitFor();
  await page.locator('ion-modal').getByRole('button').first().click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await button(page, 'DESAFILIARME').click();
  await above.isOpen(true);
  const redirect = new URL('/redirect', (await above.page())!.url).href;
  await above.tell({ type: 'loadError', url: redirect });
  await shows('Accesos directos');
});

test('a postpaid line looks at other plans, and an adviser before a cheaper one', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('Accesos directos');
  await open(page, '/intranet/store/store-more-plans');
  await shows('¿Cuál es el plan al que quieres cambiar?');
  await button(page, 'Ver detalles').first().click();
  await shows('Detalle de plan');
  await page.getByLabel('Nuevo plan').selectOption({ index: 3 });
  await button(page, 'LO QUIERO').click();
  await expect(page).toHaveURL(FORM);
  expect((await chosen(page)).price).toBe(49.9);
  await back(page);
  await back(page);
  await shows('¿Cuál es el plan al que quieres cambiar?');
  await button(page, 'LO QUIERO').first().click();
  await page.getByRole('button', { name: 'Continuar con el cambio' }).click();
  await expect(page).toHaveURL(FORM);
  expect((await chosen(page)).price).toBe(29.9);
});

test('a home compares another plan with its own', async ({ page, shows, signIn }) => {
  await signIn('andres');
  await shows('Accesos directos');
  await open(page, '/intranet/store/store-more-plans');
  await shows('Cambiar mi plan');
  await expect(button(page, 'Lo quiero')).toBeDisabled();
  await button(page, 'TV').click();
  await shows('Sin coincidencias');
  await button(page, 'Vazu').click();
  await button(page, 'Comparar con mi plan').last().click();
  const comparison = page.locator('app-plan-comparison');
  await expect(comparison.getByRole('heading', { name: 'Comparar plan' })).toBeVisible();
  await comparison.getByRole('button', { name: 'Lo quiero' }).click();
  await expect(page).toHaveURL(FORM);
  expect((await chosen(page)).price).toBe(169.9);
});
