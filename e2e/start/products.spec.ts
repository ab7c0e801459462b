import type { Page } from '@playwright/test';
import { expect, openLink, test } from '../journey.ts';

test('a customer without products is told so, signed out, and can sign in again', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('tomas');
  await shows('No cuentas con servicios Zelkoran contratados');
  await page.getByRole('button', { name: 'Salir' }).dblclick();
  await expect(page.getByRole('button', { name: 'Iniciar Sesión' })).toBeVisible();
  const stored = await page.evaluate(() => Object.keys(localStorage));
  expect(stored).not.toContain('access_token');
  expect(stored).not.toContain('MSALdocumentNumber');

  requests.length = 0;
  await page.getByRole('button', { name: 'Iniciar Sesión' }).click();
  await page.getByRole('button', { name: 'Todos mis productos' }).click();
  await page.getByLabel('Nº de documento').fill('11111111');
  const asked = page.waitForRequest(/logindocument/);
  await page.getByRole('button', { name: 'Continuar' }).click();
  expect((await asked).url()).toContain('/gate-dev/'); // the gateway from the settings
  for (const digit of '123456')
    await page.getByRole('button', { name: digit, exact: true }).click();
  await shows('¡Hola, Lucía!');
  expect(requests).not.toContain('GET settingsapp'); // the start has loaded the settings already
});

for (const { who, case: of, answer = {}, heading } of [
  { who: 'diego', case: 'holds a video subscription only', heading: /No cuentas con servicios/ },
  { who: 'sofia', case: 'signs in by mobile number', heading: '¡Hola, Sofía!' },
  { who: 'gloria', case: 'has all lines suspended', heading: 'Tienes una suspensión a pedido' },
  { who: 'ignacio', case: 'is inactive', heading: '¡Hola, Ignacio!' },
  { who: 'norma', case: 'has null in place of what is missing', heading: '¡Hola, Norma!' },
  {
    who: 'sofia',
    case: 'signs in with a number that has no products',
    answer: { operation: 'products', status: 404 },
    heading: /No cuentas con servicios/,
  },
])
  test(`a customer who ${of} lands on the right page`, async ({
    shows,
    signIn,
    backEnd,
    recorded,
  }) => {
    if (answer.operation) await backEnd(answer);
    await signIn(who);
    await shows(heading);
    // for a number without products no loading time is reported
    const told = (await recorded()).filter(({ what }) => what === 'view_loading_horizontal');
    expect(told).toHaveLength(answer.operation ? 0 : 1);
  });

for (const { who, operation, code } of [
  { who: 'lucia', operation: 'products', code: 'MSPCH-500' },
  { who: 'sofia', operation: 'names', code: 'MSIC-500' },
  { who: 'sofia', operation: 'products', code: 'MSPCM-500' },
])
  test(`a new customer is signed out when the products fail twice: ${code}`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await backEnd({ operation, status: 500 });
    await signIn(who);
    for (let attempt = 0; attempt < 2; attempt++) {
      await shows('¡Oh no, algo sucedió!');
      await expect(page.getByText(`Código de error: ${code}`)).toBeVisible();
      await page.getByRole('button', { name: 'ENTENDIDO' }).click();
    }
    await shows('Mi Zelkoran');
  });

const OLD = '2026-01-02 03:04:05';
const startAgain = async (page: Page, loaded?: string) => {
  if (loaded) await page.evaluate((time) => localStorage.setItem('loginTime', time), loaded);
  await page.goto('/');
};

test('a returning customer is at home at once, and old products are loaded again', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  for (const { loaded, inventories } of [
    { inventories: 0 },
    { loaded: OLD, inventories: 1 },
    { inventories: 0 },
  ]) {
    requests.length = 0;
    await startAgain(page, loaded);
    await shows('¡Hola, Lucía!');
    expect(requests.filter((request) => request === 'GET products')).toHaveLength(inventories);
    expect(requests).not.toContain('POST refreshtoken');
  }
});

test('the owner of a new line can change its plan at the next start after the operator has set the line up', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('nadia');
  await shows('¡Hola, Nadia!');
  await openLink(page, 'cplmovil');
  await shows('Aún no es posible realizar esta transacción');
  await backEnd({ operation: 'v1/products', change: { additionalData: [] } });
  await startAgain(page);
  await shows('¡Hola, Nadia!');
  await openLink(page, 'cplmovil');
  await expect(page).toHaveURL(/\/store-upselling-mobile$/);
});

test('the owner of a new line does not wait for the answer whether the line is ready', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('nadia');
  await shows('¡Hola, Nadia!');
  await backEnd({ operation: 'v1/products', delay: 60_000, times: 1 });
  await startAgain(page);
  await expect(page.getByRole('heading', { name: '¡Hola, Nadia!' })).toBeVisible({
    timeout: 10_000,
  });
});

test('old products are used when new ones cannot be loaded', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('jose');
  await shows('¡Hola, José!');
  await backEnd({ operation: 'products', status: 500, times: 2 });
  await startAgain(page, OLD);
  for (let attempt = 0; attempt < 2; attempt++) {
    await shows('¡Oh no, algo sucedió!');
    await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  }
  await shows('¡Hola, José!');
});

for (const { who, name } of [
  { who: 'lucia', name: 'Lucía' },
  { who: 'sofia', name: 'Sofía' },
])
  test(`the home keeps its products when "Actualizar" fails: ${who}`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn(who);
    await shows(`¡Hola, ${name}!`);
    await backEnd({ operation: 'products', status: 500 });
    await page.getByRole('button', { name: 'Actualizar' }).click();
    for (let attempt = 0; attempt < 2; attempt++) {
      await shows('¡Oh no, algo sucedió!');
      await page.getByRole('button', { name: 'ENTENDIDO' }).click();
    }
    await shows(`¡Hola, ${name}!`);
    await startAgain(page);
    await shows(`¡Hola, ${name}!`);
  });
