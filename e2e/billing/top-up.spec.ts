import type { Page } from '@playwright/test';
import type { Exception } from '../../backend/journeys.ts';
import { expect, test } from '../journey.ts';

const topUp = (page: Page) =>
  page.evaluate(() => {
    history.pushState(null, '', '/intranet/recharge');
    dispatchEvent(new PopStateEvent('popstate'));
  });
const number = (page: Page) => page.getByLabel('Ingresa el número a recargar');
const next = (page: Page) => page.getByRole('button', { name: 'Continuar' });
const web = (page: Page) => page.frameLocator('app-iframe iframe');

test('a customer tops up the own line', async ({ page, shows, signIn }) => {
  await signIn('jose');
  await shows('¡Hola, José!');
  await topUp(page);
  await shows('Recarga');
  await expect(number(page)).toHaveValue('912 345 678');
  await expect(page.getByRole('button', { name: 'S/ 10' })).toHaveAttribute('aria-pressed', 'true');

  await next(page).click();
  await expect(web(page).getByText('Total a pagar: S/ 10.00')).toBeVisible();
  await page.getByRole('button', { name: 'Volver' }).click();
  await shows('Recarga'); // as it was
  await expect(number(page)).toHaveValue('912 345 678');
  await page.getByRole('button', { name: 'S/ 7' }).click();
  await next(page).click();
  await expect(web(page).getByText('Total a pagar: S/ 7.00')).toBeVisible();
  await web(page).getByRole('button', { name: 'Pagar' }).click();
  await expect(page.getByText('Pago exitoso')).toBeVisible();
  await page.getByRole('button', { name: 'Cerrar' }).click();
  await shows('¡Hola, José!');

  await topUp(page);
  await shows('Recarga');
  await number(page).click();
  await expect(page.getByRole('list', { name: 'Últimos números recargados' })).toHaveText(
    '912 345 678',
  );
});

test('a number or an amount that cannot be topped up says why', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await page.addInitScript(() =>
    localStorage.setItem('phoneListRecharged', '["987654321","966111222"]'),
  );
  await signIn('jose');
  await shows('¡Hola, José!');
  await topUp(page);
  await shows('Recarga');
  const checks = () => requests.filter((request) => request === 'POST searchcustomer').length;
  await expect(next(page)).toBeEnabled();
  for (const [typed, message, asked] of [
    ['98765432', 'Ingresar un número de 9 dígitos', 0],
    ['887654321', 'Número no válido', 0],
    ['', 'Campo obligatorio', 0],
    ['977111222', 'Esta linea no se encuentra activa', 1],
    ['912000000', 'Ingresa un número Zelkoran', 1],
  ] as const) {
    const before = checks();
    await number(page).fill(typed);
    await expect(page.getByText(message)).toBeVisible();
    await expect(next(page)).toBeDisabled();
    expect(checks() - before).toBe(asked);
  }
  await number(page).fill('66');
  await page.getByRole('button', { name: '966 111 222' }).click();
  await expect(number(page)).toHaveValue('966 111 222');
  await expect(next(page)).toBeEnabled();

  await page.getByRole('button', { name: 'Otros montos' }).click();
  const amount = page.getByLabel('Monto a recargar');
  await expect(amount).toBeFocused();
  await expect(next(page)).toBeDisabled();
  for (const [typed, isFine] of [
    ['5', true],
    ['4', false],
    ['50', true],
    ['51', false],
    ['05', false],
  ] as const) {
    await amount.fill(typed);
    await expect(next(page)).toBeEnabled({ enabled: isFine });
    await expect(amount).toHaveAttribute('aria-invalid', String(!isFine));
  }
  await amount.fill('12');
  await shows('Recarga');
  await next(page).click();
  await expect(web(page).getByText('Total a pagar: S/ 12.00')).toBeVisible();
});

const failures: [string, Exception, string?][] = [
  ['REC001', { operation: 'pricelist', status: 500 }],
  ['REC002', { operation: 'searchcustomer', nonsense: true }],
  ['REC003', { operation: 'generatewebviewtoken', change: { url: null } }, 'android'],
  ['REC005', { operation: 'getuserinfo', status: 503 }],
];
for (const [code, exception, phone] of failures)
  test(`a top-up that fails says ${code}, and leads home`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    if (phone) await page.addInitScript((kind) => sessionStorage.setItem('phone', kind), phone);
    await signIn('jose');
    await shows('¡Hola, José!');
    await backEnd(exception);
    await topUp(page);
    if (code === 'REC003' || code === 'REC005') await next(page).click();
    await shows('¡Ups! Algo salió mal');
    await expect(page.getByText(code)).toBeVisible();
    await page
      .getByRole('button', { name: phone ? 'REINTENTAR' : 'Reintentar', exact: true })
      .click();
    await shows('¡Hola, José!');
    await expect(page.locator('app-recharge')).toHaveCount(0);
  });

test('leaving the form ends what it waits for', async ({ page, shows, signIn, backEnd }) => {
  await signIn('jose');
  await shows('¡Hola, José!');
  await backEnd({ operation: 'pricelist', delay: 3000 });
  await topUp(page);
  await expect(page.locator('app-external-spinner')).toBeVisible();
  await page.goBack();
  await shows('¡Hola, José!');
});
