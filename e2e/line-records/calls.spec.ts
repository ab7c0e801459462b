import type { Page } from '@playwright/test';
import { expect, open, pressBack, tap, test } from '../journey.ts';

const MENU = '/intranet/deeplink/asistencia-solicitudes';
const SUBSCRIPTION = 'Afiliación al detalle de llamadas salientes';
const LAST_BILL = 'Detalle de llamadas salientes de 1 recibo pasado';
const box = (page: Page) => page.getByRole('checkbox').last();

async function openForm(page: Page): Promise<void> {
  await open(page, MENU);
  await tap(page, 'Tráfico de llamadas');
}

async function accept(page: Page): Promise<void> {
  await box(page).click();
  await expect(page.locator('app-framed-terms iframe')).toBeVisible();
  await tap(page, 'Acepto');
  await expect(box(page)).toBeChecked();
}

test('the call records of a line are requested once', async ({
  page,
  shows,
  signIn,
  requests,
  reported,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await openForm(page);
  await shows('¿Qué deseas solicitar?');
  await expect(box(page)).toBeDisabled();
  await page.getByText(LAST_BILL).click();

  // after the back key on the terms the form is as before, and nothing is accepted
  await page.getByLabel('Correo electrónico').last().fill('otra@example.com');
  await box(page).click();
  await shows('Tráfico de llamadas');
  await pressBack(page);
  await shows('¿Qué deseas solicitar?');
  await expect(box(page)).not.toBeChecked();
  await expect(page.getByLabel('Correo electrónico')).toHaveValue('otra@example.com');
  await expect(page.getByRole('radio', { name: LAST_BILL })).toBeChecked();

  // the box is cleared, because another option has other terms
  await accept(page);
  await page.getByText(SUBSCRIPTION).click();
  await expect(box(page)).not.toBeChecked();
  await accept(page);
  await page.getByRole('button', { name: 'Continuar' }).dblclick();
  await shows('Tu solicitud se envió con éxito');
  await expect(page.getByText('Móvil 987 654 321')).toBeVisible();
  await expect(page.getByText('TIP-')).toBeVisible();
  expect(requests.filter((request) => request === 'POST savetransaction')).toHaveLength(1);
  const code = await page.getByText('TIP-').innerText();
  await reported(
    ['trafico de llamadas / click / continuar', { 3: '987654321', 5: SUBSCRIPTION }],
    ['pageview / view / confirmacion trafico de llamadas', { 5: SUBSCRIPTION, 16: code }],
    ['trafico_llamadas_p2_view', { codigo_pedido: code }],
  );

  await tap(page, 'VOLVER A MI LÍNEA');
  await shows('¡Hola, Lucía!');
  await openForm(page);
  await page.getByText(SUBSCRIPTION).click();
  await accept(page);
  await tap(page, 'Continuar');
  await shows('Tienes una solicitud de afiliación al detalle de llamadas en proceso');
});

test('a request whose answer is lost is found, and a refused one can be sent again', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('jose');
  await shows('¡Hola, José!');
  for (const failure of [
    { operation: 'savetransaction', status: 500 },
    { operation: 'restrictions', body: [] },
    { operation: 'restrictions', body: null },
  ]) {
    await openForm(page);
    await shows('¿Qué deseas solicitar?');
    await page.getByRole('radio').click(); // a prepaid line has only one option
    await accept(page);
    await backEnd({ ...failure, times: 1 });
    await tap(page, 'Continuar');
    await shows('¡Oh no, algo sucedió!');
    await tap(page, 'Volver a mi línea');
  }
  await openForm(page);
  await page.getByRole('radio').click();
  await accept(page);
  await backEnd({ operation: 'savetransaction', lost: true });
  await tap(page, 'Continuar');
  await shows('Tienes una solicitud de detalle de llamadas en proceso');
  await expect(page.getByText('TIP-')).toBeVisible();
});

test('a home service is subscribed by one order, although the steps after it fail', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('saturnino');
  await shows('¡Hola, Saturnino!');
  await openForm(page);
  await page.getByText(SUBSCRIPTION).click();
  await accept(page);
  await backEnd({ operation: 'blockedorder', status: 500 });
  await backEnd({ operation: 'savetransaction', status: 500, times: 1 });
  await tap(page, 'Continuar');
  await shows('Tu solicitud se envió con éxito');
  await expect(page.getByText('Hogar (1)5150002')).toBeVisible();
  await expect(page.getByText('AMM')).toBeVisible();
  const sent = (name: string) => requests.filter((request) => request === `POST ${name}`).length;
  await expect.poll(() => sent('savetransaction')).toBe(2);
  expect([sent('getinvoices'), sent('events'), sent('messages')]).toEqual([1, 1, 1]);

  await tap(page, 'VOLVER A MI LÍNEA');
  await openForm(page);
  await page.getByText(SUBSCRIPTION).click();
  await accept(page);
  await tap(page, 'Continuar');
  await shows('Tienes una solicitud de afiliación al detalle de llamadas en proceso');
});

test('nothing is ordered when a step before the order fails', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('saturnino');
  await shows('¡Hola, Saturnino!');
  for (const failure of [
    { operation: 'getinvoices', change: { responseCode: '9' } },
    { operation: 'getinvoices', status: 500 },
    { operation: 'productInventoryInfo', body: null },
    { operation: 'productInventoryInfo', body: { piJsonResp: '[]' } },
    { operation: 'uniquecode', body: null },
    { operation: 'customer/v3', body: null },
    { operation: 'serviceAvailability', body: [] },
    { operation: 'offercatalogqost', body: { offerList: [] } },
    { operation: 'offercatalogqost', change: { offeringsApiResponse: '[]' } },
  ]) {
    await openForm(page);
    await page.getByText(SUBSCRIPTION).click();
    await accept(page);
    await backEnd({ ...failure, times: 1 });
    await tap(page, 'Continuar');
    await shows('¡Oh no, algo sucedió!');
    await tap(page, 'Volver a mi línea');
    await shows('¡Hola, Saturnino!');
  }
  expect(requests).not.toContain('POST events');
});

test('the home of a bundle is subscribed, and a lost answer causes no second order', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('maruja');
  await shows('¡Hola, Maruja!');
  await openForm(page);
  await shows('¿Sobre qué producto es tu pedido?');
  await tap(page, /Hogar/);
  await tap(page, 'Continuar');
  await shows('¿Qué deseas solicitar?');
  await page.getByText(SUBSCRIPTION).click();
  await box(page).click();
  await expect(page.locator('app-framed-terms iframe')).toBeVisible();
  await pressBack(page); // leads from the terms to the form, and no further
  await shows('¿Qué deseas solicitar?');

  await accept(page);
  await backEnd({ operation: 'uniquecode', delay: 1500, times: 1 });
  await backEnd({ operation: 'transactionevent', lost: true });
  await tap(page, 'Continuar');
  await pressBack(page); // has no effect once the order has begun
  await shows('Tienes una solicitud de afiliación al detalle de llamadas en proceso');
  await expect(page.getByText('AMM')).toBeVisible();
  expect(requests.filter((request) => request === 'POST events')).toHaveLength(1);
});

test('an overdue bill has to be paid first', async ({ page, shows, signIn }) => {
  await signIn('ursula');
  await shows('¡Hola, Úrsula!');
  await openForm(page);
  await page.getByText(SUBSCRIPTION).click();
  await accept(page);
  await tap(page, 'Continuar');
  await shows('Tienes una deuda pendiente');
  await expect(page.getByRole('button', { name: 'Ir a pagar' })).toBeVisible();
});
