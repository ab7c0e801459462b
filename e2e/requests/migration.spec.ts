import type { Page } from '@playwright/test';
import { expect, open, test } from '../journey.ts';

const PLANS = '/intranet/store/store-plan-recomendado';
const inView = (page: Page) => page.locator('ion-router-outlet > .ion-page:not(.ion-page-hidden)');
const tap = (page: Page, name: string) => inView(page).getByRole('button', { name }).last().click();
const orders = (requests: readonly string[]) =>
  requests.filter((request) => request === 'POST events');

test('a prepaid line gets a postpaid plan', async ({ page, shows, signIn, requests, backEnd }) => {
  await signIn('jose');
  await shows('Accesos directos');
  await open(page, '/extranet/assistance-request-main/form/migration2');
  await expect(page).toHaveURL(new RegExp(`${PLANS}$`)); // no plan was chosen
  await shows('¡Vuela con este plan pensado para ti!');
  await tap(page, 'Elegir plan recomendado');
  await shows('Resumen del nuevo plan');
  await expect(inView(page).getByText('Prepago Zelkoran')).toBeVisible();
  await expect(inView(page).getByText('25.90')).toBeVisible();
  const send = inView(page).getByRole('button', { name: 'Solicitar' });
  const email = inView(page).getByLabel('Correo electrónico');
  await email.fill('yo@');
  await tap(page, 'términos y condiciones');
  await tap(page, 'Acepto');
  await shows('Resumen del nuevo plan');
  await expect(inView(page).getByRole('checkbox')).toBeChecked();
  await expect(send).toBeDisabled();
  await email.fill('yo@example.com');
  await backEnd({ operation: 'events', status: 500, times: 1 });
  await send.click();
  await shows('¡Oh no, algo sucedió!');
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await shows('Resumen del nuevo plan');
  await send.click();
  await shows('Solicitud enviada');
  await expect(inView(page).getByText('yo@example.com')).toBeVisible();
  await expect(inView(page).getByText('Código de atención:')).toBeVisible();
  expect(orders(requests)).toHaveLength(2);
  await tap(page, 'Volver al inicio');
  await shows('Accesos directos');
});

test('one tap orders once', async ({ page, shows, signIn, requests }) => {
  await signIn('jose');
  await shows('Accesos directos');
  await open(page, `${PLANS}?oneClick=true`);
  await shows('Vive la libertad de ser Postpago con tu mismo chip y número.');
  await inView(page).getByRole('checkbox').click();
  await tap(page, 'Acepto');
  await tap(page, '¡Quiero este plan!');
  await shows('Solicitud enviada');
  expect(orders(requests)).toHaveLength(1);
  await open(page, '/extranet/assistance-request-main/form/migration2?oneClick=true');
  await shows('Resumen del nuevo plan');
  await expect(inView(page).getByRole('button', { name: 'Solicitar' })).toBeDisabled();
  expect(orders(requests)).toHaveLength(1);
});

test('one of the plans for everybody is moved to by hand', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('noemi');
  await shows('Accesos directos');
  await open(page, PLANS);
  await inView(page).locator('app-prepaid-plan-card .choice').first().click();
  await tap(page, 'Lo quiero');
  await shows('Resumen del nuevo plan');
  await inView(page).getByRole('checkbox').click();
  await tap(page, 'Acepto');
  await tap(page, 'Solicitar');
  await shows('Solicitud enviada');
  await expect(inView(page).getByText('En un plazo máximo de 2 días hábiles')).toBeVisible();
  expect(orders(requests)).toHaveLength(0);
});
