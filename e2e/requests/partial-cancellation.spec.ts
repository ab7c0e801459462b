import type { Page } from '@playwright/test';
import { expect, open, test } from '../journey.ts';

const LINK = '/intranet/deeplink/asistencia-solicitudes';
const tap = (page: Page, name: string) => page.getByRole('button', { name }).last().click();

async function dropInternet(page: Page, shows: (heading: string) => Promise<void>) {
  await open(page, LINK);
  await tap(page, 'Gestionar la baja de mi servicio');
  await shows('¿Qué tipo de baja deseas hacer?');
  await page.getByText('Solo mi servicio de internet').click();
  await tap(page, 'Continuar');
}

test('a bundle without internet keeps the plans that were shown', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const orders: { salesId: string; commercialOperation: { productOfferings: object[] }[] }[] = [];
  page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().endsWith('/events'))
      orders.push(request.postDataJSON() as (typeof orders)[0]);
  });
  await signIn('oscar');
  await shows('¡Hola, Óscar!');
  await open(page, LINK);
  await tap(page, 'Gestionar la baja de mi servicio');
  await shows('Ten en cuenta lo siguiente:');
  await expect(page.getByText('Todo mi servicio Zelkoran Total')).toBeVisible();
  await dropInternet(page, shows);
  await shows('Tu nuevo plan hogar');
  const home = await page.locator('app-remaining-plan h2').textContent();
  await tap(page, 'Continuar');
  await shows('Tu línea móvil migrará al siguiente plan');
  await tap(page, 'Continuar');
  await shows('¿Cuál es el motivo de tu baja?');
  await page.getByLabel('Selecciona un motivo').selectOption({ label: 'Quiero pagar menos' });
  await page.getByLabel('Correo electrónico').fill('oscar@example.com');
  await page.getByLabel('Número celular').fill('927272727');
  await tap(page, 'Contrato');
  await tap(page, 'Aceptar');
  await tap(page, 'Si, dar de baja a mi línea');
  await shows('Resumen');
  await expect(page.getByText(home!.trim()).last()).toBeVisible();

  // a refused order has used up its sale id
  await backEnd({ operation: 'v1/events', status: 500, times: 1 });
  await page.getByRole('checkbox', { name: 'Confirmo que deseo' }).check();
  await tap(page, 'Continuar');
  await shows('¡Oh no, algo sucedió!');
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await shows('Resumen');
  await tap(page, 'Continuar');
  await shows('Tu solicitud se envió con éxito');
  expect(orders).toHaveLength(2);
  expect(orders[0].salesId).not.toBe(orders[1].salesId);
  for (const operation of orders[1].commercialOperation)
    expect(operation.productOfferings.length).toBeGreaterThan(0);
});

test('a trio keeps its television and telephone', async ({ page, shows, signIn }) => {
  const filed: unknown[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/regulatorytransaction')) filed.push(request.postDataJSON());
  });
  await signIn('andres');
  await shows('¡Hola, Andrés!');
  await dropInternet(page, shows);
  await shows('Tu nuevo plan hogar');
  await expect(page.getByText('Plan de televisión y telefonía fija')).toBeVisible();
  await tap(page, 'Continuar');
  await shows('¿Cuál es el motivo de tu baja?');
  await expect(page.getByText('Internet', { exact: true })).toBeVisible();
  await page.getByLabel('Selecciona un motivo').selectOption({ label: 'No deseo indicar' });
  await page.getByRole('checkbox', { name: 'Acepto los términos del' }).click();
  await tap(page, 'Aceptar');
  await tap(page, 'Si, dar de baja a mi línea');
  await shows('Resumen');
  await page.getByRole('checkbox', { name: 'Confirmo que deseo' }).check();
  await tap(page, 'Continuar');
  await shows('Tu solicitud se envió con éxito');
  expect(filed).toEqual([
    expect.objectContaining({ transactionType: 'BAJA', bajaType: 'PARTIAL' }),
  ]);
});

test('what is left cannot be found: no order, and whoever leaves hears no more of it', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('nestor');
  await shows('¡Hola, Néstor!');
  await backEnd({ operation: 'offermotortobe', status: 500, times: 1 });
  await dropInternet(page, shows);
  await shows('¡Oh no, algo sucedió!');
  await tap(page, 'Volver a mi línea');
  await shows('¡Hola, Néstor!');

  await backEnd({ operation: 'offermotortobe', delay: 2500, status: 500, times: 1 });
  await dropInternet(page, shows);
  await expect(page.locator('app-external-spinner')).toBeVisible();
  await tap(page, 'Volver');
  await shows('¿Qué tipo de baja deseas hacer?');
  await page.waitForTimeout(2700);
  await shows('¿Qué tipo de baja deseas hacer?');
});
