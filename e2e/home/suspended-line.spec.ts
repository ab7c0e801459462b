import type { Page } from '@playwright/test';
import carmen from '../../backend/customers/carmen.ts';
import gloria from '../../backend/customers/gloria.ts';
import hugo from '../../backend/customers/hugo.ts';
import jose from '../../backend/customers/jose.ts';
import rita from '../../backend/customers/rita.ts';
import { expect, openLink, pressBack, setNetwork, sleep, tap, test } from '../journey.ts';

const sheet = (page: Page) => page.locator('ion-modal');

test('a stolen line needs a visit to a store', async ({ page, shows, signIn }) => {
  await signIn('elena');
  await shows('Tu línea está suspendida por robo');
  await tap(page, 'ENTENDIDO');
  await expect(page.getByRole('button', { name: 'Iniciar Sesión' })).toBeVisible();
  await expect(sheet(page)).toHaveCount(0);
});

test('the owner of a stolen line stays signed in when another line works', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const [internet, postpaid, prepaid] = carmen.products;
  const stolen = { ...prepaid, status: 'suspended', suspensionDetail: { typeAction: 'LS' } };
  await backEnd({ operation: 'v1/products', change: { mobile: [postpaid, stolen] } });
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  await page.getByRole('button', { expanded: false, name: internet.productName }).click();
  await tap(page, 'Prepago');
  await shows('Tu línea está suspendida por robo');
  await tap(page, 'ENTENDIDO');
  await shows('¡Hola, Carmen!');
  await expect(page.locator('app-home-header')).toContainText('Prepago');
  await expect(sheet(page)).toHaveCount(0);
});

test('the owner of a stolen line can pay for another one that is suspended, too', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const [stolen, unpaid] = gloria.products;
  const mobile = [
    { ...stolen, order: 1 },
    { ...unpaid, order: 2, suspensionDetail: { typeAction: 'SC' } },
  ];
  await backEnd({ operation: 'v1/products', change: { mobile } });
  await signIn('gloria');
  await shows('Tu línea está suspendida por robo');
  await tap(page, 'ENTENDIDO');
  await shows('¡Hola, Gloria!');
  await page.getByRole('button', { expanded: false, name: 'Postpago' }).click();
  await tap(page, '923 232 324');
  await shows('Tienes una suspensión por deuda');
});

test('the notice about a line suspended for debt leads to the payment, and goes once the line works', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('hugo');
  await shows('Tienes una suspensión por deuda');
  await tap(page, 'PAGAR DEUDA');
  await shows('Recibos a pagar');
  await expect(page.getByRole('checkbox', { name: 'S/ 39.90' })).toHaveCount(2);
  await tap(page, 'Volver');
  await shows('¡Hola, Hugo!');
  await expect(sheet(page)).toHaveCount(0);

  await tap(page, 'Pagar');
  await tap(page, 'Realizar pago');
  const web = page.frameLocator('app-iframe iframe');
  await web.getByRole('button', { name: 'Pagar' }).click();
  await expect(page.getByText('Pago exitoso')).toBeVisible();
  const cards = page.waitForResponse(/v2\/widgets/);
  await tap(page, 'Cerrar');
  await cards;
  await shows('¡Hola, Hugo!');
  await expect(sheet(page)).toHaveCount(0); // nobody is asked to pay again

  await backEnd({ operation: 'v1/products', status: 500, times: 1 });
  await page.goto('/');
  await shows('Tienes una suspensión por deuda'); // as the phone has stored it
  const working = { ...hugo.products[0], status: 'active', suspensionDetail: null };
  await backEnd({ operation: 'v1/products', change: { mobile: [working] } });
  await page.goto('/');
  await shows('¡Hola, Hugo!');
  await expect(page.getByText('Mi recibo')).toBeVisible();
  await expect(page.getByText(/suspendida/i)).toHaveCount(0);
});

for (const way of [
  'here',
  'here, although one answer is lost',
  'in another app',
  'in another app, and a link leads home',
])
  test(`a suspended line works again on the home when its bills were paid ${way}`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn('hugo');
    await shows('Tienes una suspensión por deuda');
    const working = { ...hugo.products[0], status: 'active', suspensionDetail: null };
    if (way.startsWith('here')) {
      await tap(page, 'PAGAR DEUDA');
      await tap(page, 'Realizar pago');
      await page.frameLocator('app-iframe iframe').getByRole('button', { name: 'Pagar' }).click();
      await expect(page.getByText('Pago exitoso')).toBeVisible();
      await backEnd({ operation: 'v1/products', change: { mobile: [working] } });
      if (way.endsWith('lost')) await backEnd({ operation: 'v1/products', status: 500, times: 1 });
      await tap(page, 'Cerrar');
    } else {
      await backEnd({ operation: 'v1/products', delay: 500, change: { mobile: [working] } });
      await setNetwork(page, false);
      await sleep(page, 0.1);
      await setNetwork(page, true); // the customer was in a lift
      if (way.endsWith('home')) await openLink(page, 'inicio');
    }
    await shows('¡Hola, Hugo!');
    await expect(page.getByText('Mi recibo')).toBeVisible();
    await expect(page.getByText(/suspendida/i)).toHaveCount(0);
  });

for (const [state, hours] of [
  ['closed', 0],
  ['asleep', 2],
] as const)
  test(`a line that was paid while the app was ${state} works again, although the start gets no answer`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn('hugo');
    await tap(page, 'ENTENDIDO');
    const working = { ...hugo.products[0], status: 'active', suspensionDetail: null };
    await backEnd({ operation: 'v1/products', change: { mobile: [working] } });
    await backEnd({ operation: 'v1/products', status: 500, times: 1 });
    if (hours) await sleep(page, hours);
    else await page.goto('/');
    await shows('¡Hola, Hugo!');
    await expect(page.getByText('Mi recibo')).toBeVisible();
    await expect(page.getByText(/suspendida/i)).toHaveCount(0);
  });

test('a line that is still suspended changes nothing when the customer comes back', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('hugo');
  await shows('Tienes una suspensión por deuda');
  const loaded = page.waitForResponse(/v1\/products/);
  await sleep(page, 0.1);
  await loaded;
  await page.waitForTimeout(500); // the sheet would have closed by now
  await shows('Tienes una suspensión por deuda');
});

test('the owner of a suspended line does not wait for the answer whether it works again', async ({
  page,
  signIn,
  backEnd,
}) => {
  await signIn('hugo');
  await tap(page, 'ENTENDIDO');
  await backEnd({ operation: 'v1/products', delay: 20_000 });
  const notice = page.getByRole('heading', { name: 'Tienes una suspensión por deuda' });
  await sleep(page, 0.1);
  await page.getByRole('tab', { name: 'Beneficios' }).click();
  await expect(notice).toBeVisible({ timeout: 10_000 });
  await page.goto('/');
  await expect(notice).toBeVisible({ timeout: 10_000 });
});

test('a suspended line that was paid works again when the customer picks it on the home', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const [television, line] = rita.products;
  await signIn('rita');
  await shows('¡Hola, Rita!');
  const working = { ...line, status: 'active', suspensionDetail: null };
  const replies = [{ change: { mobile: [working] } }, { status: 500 }]; // one answer is enough
  await backEnd({ operation: 'v1/products', replies });
  await sleep(page, 0.1);
  await page.getByRole('button', { expanded: false, name: television.productName }).click();
  await tap(page, 'Postpago');
  await expect(page.getByText('Mi recibo')).toBeVisible();
  await expect(page.locator('app-home-header')).toContainText('915 151 515');
  await expect(page.getByText(/suspendida|suspensión/i)).toHaveCount(0);
});

test('who has paid for a suspended line in another app, and follows a link, gets the page of the link', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('hugo');
  await tap(page, 'ENTENDIDO');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  const working = { ...hugo.products[0], status: 'active', suspensionDetail: null };
  await backEnd({ operation: 'v1/products', change: { mobile: [working] } });
  await sleep(page, 0.1);
  await openLink(page, 'package');
  await shows('Paquetes');
});

test('who has paid for a suspended line is not told of the suspension again on another page than the home', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('hugo');
  await tap(page, 'ENTENDIDO');
  await page.getByRole('tab', { name: 'Soporte' }).click();
  await tap(page, 'Autodiagnóstico');
  await tap(page, 'PAGAR DEUDA');
  await shows('Recibos a pagar');
  const working = { ...hugo.products[0], status: 'active', suspensionDetail: null };
  await backEnd({ operation: 'v1/products', change: { mobile: [working] } });
  await sleep(page, 0.1); // the customer pays in the bank's app
  await pressBack(page);
  await shows('Te atendemos 24x7');
  await tap(page, 'Autodiagnóstico');
  await shows('¡Hola, Hugo!');
  await expect(page.getByText('Mi recibo')).toBeVisible();
  await expect(page.getByText(/suspendida|suspensión/i)).toHaveCount(0);
});

for (const key of ['zelkbonoamazon', 'zunfo'])
  test(`a customer whom the link ${key} has told of the suspension does not read it again on the home`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await backEnd({ operation: 'widgets', delay: 1500, times: 1 }); // the link comes before the home's cards
    await signIn('hugo');
    await openLink(page, key);
    await shows('Tienes una suspensión por deuda');
    await tap(page, 'ENTENDIDO');
    await shows('¡Hola, Hugo!');
    await expect(page.getByText('Mi recibo')).toBeVisible();
    await page.waitForTimeout(1000); // a sheet would have opened by now
    await expect(sheet(page)).toHaveCount(0);
  });

test("the home's notice about a suspended line does not cover the page of a link that starts the app", async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('hugo');
  await tap(page, 'ENTENDIDO');
  for (let start = 0; start < 3; start++) {
    await page.goto('/');
    await openLink(page, 'descubre');
    await shows('Descubre');
    await page.waitForTimeout(1000); // the notice would have opened by now
    await expect(sheet(page)).toHaveCount(0);
  }
});

test('a customer who follows a link with a suspended line reads why it cannot go on, also on a slow phone', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('rita');
  await shows('¡Hola, Rita!');
  await openLink(page, 'package');
  await shows('Esta opción es para otro de tus servicios');
  await page.route('**/*.js', async (route) => {
    await new Promise((loaded) => setTimeout(loaded, 1000));
    await route.continue();
  });
  await tap(page, 'Postpago 915 151 515');
  await shows('Tienes una suspensión por deuda');
  await tap(page, 'ENTENDIDO');
  await shows('¡Hola, Rita!');
});

test('a line suspended at request can be reactivated from the notice on any card', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const line = { ...jose.products[0], status: 'suspended', suspensionDetail: { typeAction: 'SU' } };
  await backEnd({ operation: 'v1/products', change: { mobile: [line] } });
  await signIn('jose');
  await shows('Tienes una suspensión a pedido');
  await tap(page, 'ENTENDIDO');
  await page.locator('app-balances').getByRole('button').click(); // the buttons of the cards open the same notice
  await shows('Tienes una suspensión a pedido');
  await tap(page, 'RECONECTAR');
  await shows('Reactivar mi servicio');

  await openLink(page, 'recarga'); // and so does a link
  await shows('Tienes una suspensión a pedido');
  await tap(page, 'RECONECTAR');
  await shows('Reactivar mi servicio');
  await tap(page, 'Volver');
  await shows('¡Hola, José!');
});

test('a suspended line that is too new to change its plan gets one notice from a link', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const change = { additionalData: [{ key: 'isNewDischarge', value: '0' }] };
  await backEnd({ operation: 'v1/products', change });
  await signIn('hugo');
  await shows('Tienes una suspensión por deuda');
  await openLink(page, 'qpr-cplmovil-down');
  await shows('Aún no es posible realizar esta transacción');
  await tap(page, 'Entiendo');
  await expect(sheet(page)).toHaveCount(0);
  await shows('¡Hola, Hugo!');
});

test('a line that is being reactivated already shows its attention code', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('martin');
  await shows('Tienes una suspensión a pedido');
  await tap(page, 'RECONECTAR');
  await shows('Tienes una solicitud de reactivación de servicio en proceso');
  await expect(page.getByText('RS-4471902')).toBeVisible();
  await tap(page, 'Cerrar'); // signs out, because there is no working line to go back to
  await expect(page.getByRole('button', { name: 'Iniciar Sesión' })).toBeVisible();
});

test('a reactivation that cannot be checked says so', async ({ page, shows, signIn, backEnd }) => {
  await backEnd({ operation: 'restrictions', status: 500 });
  await signIn('pedro');
  await shows('Tienes una suspensión a pedido');
  await tap(page, 'RECONECTAR');
  await shows('¡Oh no, algo sucedió!');
  await tap(page, 'Salir'); // signs out, because there is no working line to go back to
  await expect(page.getByRole('button', { name: 'Iniciar Sesión' })).toBeVisible();
});
