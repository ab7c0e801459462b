import type { Page } from '@playwright/test';
import type { Exception } from '../../backend/journeys.ts';
import { expect, open, payUnreported, tapBack, tapTwice, test } from '../journey.ts';

const topUp = (page: Page) => open(page, '/intranet/recharge');
const number = (page: Page) => page.getByLabel('Ingresa el número a recargar');
const next = (page: Page) => page.getByRole('button', { name: 'Continuar' });
const web = (page: Page) => page.frameLocator('app-iframe iframe');

test('a paid top-up raises the balance on the home, even if it arrives late @iphone', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('jose');
  await shows('Mi saldo');
  const before = ['911222333', '922333444', '933444555'];
  await page.evaluate(
    (list) => localStorage.setItem('phoneListRecharged', list),
    JSON.stringify(before),
  );
  await expect(page.getByText('S/ 12.50')).toBeVisible();
  const start = page.getByRole('button', { name: 'Recargar', exact: true });
  await start.click();
  await shows('Recarga');
  await expect(number(page)).toHaveValue('912 345 678');
  await expect(page.getByRole('button', { name: 'S/ 10' })).toHaveAttribute('aria-pressed', 'true');

  await next(page).click();
  await expect(web(page).getByText('Total a pagar: S/ 10.00')).toBeVisible();
  await tapBack(page);
  await shows('Recarga'); // with number and amount as before
  await expect(number(page)).toHaveValue('912 345 678');
  await page.getByRole('button', { name: 'S/ 7' }).click();
  await next(page).click();
  await expect(web(page).getByText('Total a pagar: S/ 7.00')).toBeVisible();
  await web(page)
    .locator('body')
    .evaluate(() => {
      top!.postMessage({ cargando: 'si', dcp: 'true' }, '*');
      top!.postMessage({ cargando: 'no' }, '*'); // the first card is refused
    });
  await web(page).getByRole('button', { name: 'Pagar' }).click();
  await expect(page.getByText('Pago exitoso')).toBeVisible();
  const change = { prepaidBalance: { amount: 12.5 } };
  await backEnd({ operation: 'v1/balances', times: 1, change });
  const loaded = page.waitForResponse(/v1\/balances/);
  await page.getByRole('button', { name: 'Cerrar' }).click();
  await loaded;
  await expect(page.getByText('S/ 12.50')).toBeVisible();

  await start.click();
  await shows('Recarga');
  await number(page).click();
  const last = page.getByRole('list', { name: 'Últimos números recargados' });
  await expect(last.getByRole('button')).toHaveText(['922 333 444', '933 444 555', '912 345 678']);
  await shows('Recarga');
  requests.length = 0;
  await tapBack(page);
  await expect(page.getByText('S/ 19.50')).toBeVisible();
  expect(requests).toEqual(['POST balances']); // the cards stay
});

test('a line whose top-ups are closed shows its balance without the button', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('celia');
  await shows('Mi saldo');
  await expect(page.getByText('S/ 3.00')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Recargar', exact: true })).toHaveCount(0);
});

test('a top-up shows on the home although the payment page was closed before it confirmed', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('jose');
  await expect(page.getByText('S/ 12.50')).toBeVisible();
  await page.getByRole('button', { name: 'Recargar', exact: true }).click();
  await shows('Recarga');
  await next(page).click();
  await payUnreported(page);
  await tapBack(page);
  await shows('Recarga');
  await tapBack(page);
  await expect(page.getByText('S/ 22.50')).toBeVisible();
});

test('a top-up shows on the home although its cards cannot be loaded again', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('jose');
  await expect(page.getByText('S/ 12.50')).toBeVisible();
  await page.getByRole('button', { name: 'Recargar', exact: true }).click();
  await shows('Recarga');
  await next(page).click();
  await web(page).getByRole('button', { name: 'Pagar' }).click();
  await expect(page.getByText('Pago exitoso')).toBeVisible();
  await backEnd({ operation: 'widgets', status: 500, times: 1 });
  await page.getByRole('button', { name: 'Cerrar' }).click();
  await expect(page.getByText('S/ 22.50')).toBeVisible();
});

test('a link opens the form, and back leads home', async ({ page, shows, signIn }) => {
  await signIn('jose');
  await shows('Mi saldo');
  for (const back of [() => tapBack(page), () => page.goBack()]) {
    await open(page, '/intranet/deeplink/recarga');
    await shows('Recarga');
    await expect(number(page)).toHaveValue('912 345 678');
    await back();
    await shows('Mi saldo');
  }
});

test('links to top-ups and bills ask for the product when the selected one has none', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  await open(page, '/intranet/deeplink/recarga');
  await shows('Esta opción es para otro de tus servicios');
  await tapTwice(page, page.getByRole('button', { name: '955 333 444' })); // the second tap must not hit the home
  await shows('Recarga');
  await expect(number(page)).toHaveValue('955 333 444');
  await open(page, '/intranet/deeplink/pagosmovil');
  await shows('Esta opción es para otro de tus servicios');
  await page.getByRole('button', { name: 'Postpago' }).dblclick();
  await shows('Estas al día en el pago de tu servicio');
  await expect(page.getByText('Postpago (955 111 222)')).toBeVisible();
});

for (const { who, what } of [
  { who: 'isidora', what: 'a home alone' },
  { who: 'clara', what: 'a bundle without lines' },
])
  test(`with ${what}, links to the top-up and to packages say that they are not for this product`, async ({
    page,
    shows,
    signIn,
  }) => {
    await signIn(who);
    await shows(/¡Hola, /);
    for (const key of ['recarga', 'package']) {
      await open(page, `/intranet/deeplink/${key}`);
      await shows('Esta opción no está disponible para tu servicio');
      await page.getByRole('button', { name: 'Entiendo' }).click();
      await expect(page).toHaveURL('/intranet/summary');
      await shows(/¡Hola, /);
    }
  });

test('a notice shows while top-ups are closed', async ({ page, shows, signIn }) => {
  await signIn('valentina');
  await shows('Mi saldo');
  let state = true;
  await page.route('**/maintenance-8-10.json', (route) =>
    route.fulfill({ json: { state, title: 'Volvemos pronto' } }),
  );
  const start = page.getByRole('button', { name: 'Recargar', exact: true });
  await start.click();
  await shows('Volvemos pronto');
  await expect(page.locator('ion-header').getByText('Recargas')).toBeVisible();
  await page.locator('ion-header').getByRole('button').first().click();
  await shows('Mi saldo');
  state = false;
  await start.click();
  await shows('Recarga');
});

test('the form says why a number cannot be topped up, and refuses wrong amounts', async ({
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
  await expect(page.getByRole('button', { name: '966 111 222' })).toHaveCount(0); // the list has closed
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

const failures: { code: string; when: string; exception?: Exception; phone?: 'ios' }[] = [
  { code: 'REC001', when: 'the amounts fail', exception: { operation: 'pricelist', status: 500 } },
  {
    code: 'REC001',
    when: 'the amounts cannot be read',
    exception: { operation: 'pricelist', nonsense: true },
  },
  {
    code: 'REC002',
    when: 'the check of the number cannot be read',
    exception: { operation: 'searchcustomer', nonsense: true },
  },
  {
    code: 'REC003',
    when: 'the payment page has no address',
    exception: { operation: 'generatewebviewtoken', change: { url: null } },
    phone: 'ios',
  },
  { code: 'REC004', when: 'there are no amounts' },
  {
    code: 'REC005',
    when: 'the account cannot be found',
    exception: { operation: 'getuserinfo', status: 503 },
  },
];
for (const { code, when, exception, phone } of failures)
  test(`when ${when}, a top-up ends with ${code}, and leads home`, async ({
    page,
    shows,
    signIn,
    backEnd,
    isIphone,
  }) => {
    if (phone) await page.addInitScript((kind) => sessionStorage.setItem('phone', kind), phone);
    await signIn('jose');
    await shows('¡Hola, José!');
    if (exception) await backEnd(exception);
    else await page.route('**/pricelist', (route) => route.fulfill({ json: [] }));
    await topUp(page);
    if (code === 'REC003' || code === 'REC005') await next(page).click();
    await shows('¡Ups! Algo salió mal');
    await expect(page.getByText(code)).toBeVisible();
    await page
      .getByRole('button', { name: phone || isIphone ? 'Reintentar' : 'REINTENTAR', exact: true })
      .click();
    await shows('¡Hola, José!');
    await expect(page.locator('app-recharge')).toHaveCount(0);
  });

test('the form can be left while it loads', async ({ page, shows, signIn, backEnd }) => {
  await signIn('jose');
  await shows('¡Hola, José!');
  await backEnd({ operation: 'pricelist', delay: 3000 });
  await topUp(page);
  await expect(page.locator('app-external-spinner')).toBeVisible();
  await page.goBack();
  await shows('¡Hola, José!');
});
