import type { Page } from '@playwright/test';
import { bodiesOf, expect, open, openLink, pressBack, tap, test } from '../journey.ts';
import { follow } from './form-steps.ts';

const LINK = '/intranet/deeplink/asistencia-solicitudes';

async function dropInternet(page: Page, shows: (heading: string) => Promise<void>) {
  await open(page, LINK);
  await tap(page, 'Gestionar la baja de mi servicio');
  await shows('¿Qué tipo de baja deseas hacer?');
  await page.getByText('Solo mi servicio de internet').click();
  await tap(page, 'Continuar');
}

test('a bundle that gives up its internet gets the plans that were shown', async ({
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
  await signIn('dalia');
  await shows('¡Hola, Dalia!');
  await open(page, LINK);
  await tap(page, 'Gestionar la baja de mi servicio');
  await shows('Ten en cuenta lo siguiente:');
  await expect(page.getByText('Todo mi servicio Zelkoran Total')).toBeVisible();
  await dropInternet(page, shows);
  await shows('Tu nuevo plan hogar');
  const shown = (part: string) => page.locator(`app-remaining-plan ${part}`).last().textContent();
  const home = await shown('h2');
  const sale = page.waitForResponse(/uniquecode/);
  await tap(page, 'Continuar');
  const { uniqueCode } = (await (await sale).json()) as { uniqueCode: string };
  await shows('Tus líneas móviles');
  await expect(page.getByText('Las dos líneas móviles de tu Zelkoran Total')).toBeVisible();
  const [line, price] = [await shown('h2'), await shown('.mz-amount')];
  await tap(page, 'Continuar');
  await shows('¿Cuál es el motivo de tu baja?');
  await page.getByLabel('Selecciona un motivo').selectOption({ label: 'Quiero pagar menos' });
  await page.getByLabel('Correo electrónico').fill('dalia@example.com');
  await page.getByLabel('Número celular').fill('942000010');
  await tap(page, 'Contrato');
  await tap(page, 'Aceptar');
  await tap(page, 'Si, dar de baja a mi línea');
  await shows('Resumen');
  await expect(page.getByText(home!.trim()).last()).toBeVisible();
  const plan = `${line!.trim()} ${price!.trim().replace(/\s/, '')}`;
  await expect(page.getByText(plan)).toHaveCount(2); // once for each line

  // after a refusal the next try needs a new sale id, also with another reason
  await backEnd({ operation: 'v1/events', status: 500, times: 1 });
  await page.getByRole('checkbox', { name: 'Confirmo que deseo' }).check();
  await tap(page, 'Continuar');
  await shows('¡Oh no, algo sucedió!');
  await pressBack(page);
  await shows('Resumen');
  await pressBack(page);
  await shows('¿Cuál es el motivo de tu baja?');
  await follow(page, [
    'Selecciona un motivo=No deseo indicar',
    'Si, dar de baja a mi línea',
    '[x] Confirmo que deseo',
    'Continuar',
  ]);
  await shows('Tu solicitud se envió con éxito');
  expect(orders).toHaveLength(2);
  expect(orders[0].salesId).toBe(uniqueCode);
  expect(orders[1].salesId).not.toBe(uniqueCode);
  expect(orders[1].commercialOperation).toHaveLength(3);
  for (const operation of orders[1].commercialOperation)
    expect(operation.productOfferings.length).toBeGreaterThan(0);
});

test('a trio without internet keeps the other services', async ({ page, shows, signIn }) => {
  const filed: unknown[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/regulatorytransaction')) filed.push(request.postDataJSON());
  });
  await signIn('andres');
  await shows('¡Hola, Andrés!');
  await dropInternet(page, shows);
  await shows('Tu nuevo plan hogar');
  await expect(page.getByText('Dúo TV + Línea fija')).toBeVisible();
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
  await expect(page.getByText('solicitud de baja de tu Internet')).toBeVisible();
  expect(filed).toEqual([
    expect.objectContaining({ transactionType: 'BAJA', bajaType: 'PARTIAL' }),
  ]);
});

test('a bundle without a mobile line can give up its internet, too', async ({
  page,
  shows,
  signIn,
}) => {
  const orders = bodiesOf(page, '/events');
  await signIn('clara');
  await shows('¡Hola, Clara!');
  await dropInternet(page, shows);
  await shows('Tu nuevo plan hogar');
  await expect(page.getByText('S/ 74.95')).toBeVisible();
  await tap(page, 'Continuar');
  await shows('¿Cuál es el motivo de tu baja?'); // there are no lines to get a plan
  await follow(page, [
    'Selecciona un motivo=No deseo indicar',
    'Correo electrónico=clara@example.com',
    'Número celular=936363636',
    'Contrato',
    'Aceptar',
    'Si, dar de baja a mi línea',
    '[x] Confirmo que deseo',
    'Continuar',
  ]);
  await shows('Tu solicitud se envió con éxito');
  expect(orders).toMatchObject([{ commercialOperation: [{ reason: 'REPLACEOFFER' }] }]);
});

test('the cancellation does not go on without the remaining plan, whichever answer fails', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  test.slow();
  await signIn('nestor');
  await shows('¡Hola, Néstor!');
  await open(page, '/extranet/assistance-request-main/form/cancellation/partial');
  await shows('¿Qué deseas hacer con tu servicio?'); // leads to the menu, because the remaining plan is unknown
  const fails = { status: 500, times: 1 };
  for (const exception of [
    { operation: 'uniquecode', ...fails },
    { operation: 'getAddress', ...fails },
    { operation: 'searchCustomer', ...fails },
    { operation: 'v3/score', ...fails },
    { operation: 'v3/score', change: { scoring: null }, times: 1 },
    { operation: 'serviceAvailability', ...fails },
    { operation: 'offermotortobe', ...fails },
    { operation: 'offermotortobe', change: { offer: { productName: 'Plan' } }, times: 1 },
  ])
    await test.step(JSON.stringify(exception), async () => {
      await backEnd(exception);
      await dropInternet(page, shows);
      await shows('¡Oh no, algo sucedió!');
      await tap(page, 'Volver a mi línea');
      await shows('¡Hola, Néstor!');
    });
});

test('nothing opens later when the customer leaves while a plan loads', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const isLate = { operation: 'offermotortobe', delay: 2500, status: 500, times: 1 };
  const cover = page.locator('app-external-spinner');
  await signIn('dalia');
  await shows('¡Hola, Dalia!');
  await backEnd(isLate);
  await dropInternet(page, shows);
  await expect(cover).toBeVisible();
  await tap(page, 'Volver');
  await shows('¿Qué tipo de baja deseas hacer?');
  await page.waitForTimeout(2700);
  await shows('¿Qué tipo de baja deseas hacer?');

  // the same from the second page
  await page.getByText('Solo mi servicio de internet').click();
  await tap(page, 'Continuar');
  await shows('Tu nuevo plan hogar');
  await backEnd(isLate);
  await tap(page, 'Continuar');
  await expect(page.getByRole('heading', { name: 'Tus líneas móviles' })).toBeVisible();
  await expect(cover).toBeVisible();
  await tap(page, 'Volver');
  await shows('Tu nuevo plan hogar');
  await expect(page.getByRole('button', { name: 'Continuar' }).last()).toBeEnabled(); // the plan is still known
  await backEnd(isLate);
  await tap(page, 'Continuar');
  await expect(page.getByRole('heading', { name: 'Tus líneas móviles' })).toBeVisible();
  await expect(cover).toBeVisible();
  await openLink(page, 'descubre');
  await shows('Descubre');
  await page.waitForTimeout(2700);
  await shows('Descubre');
});
