import type { Page, Request } from '@playwright/test';
import { expect, followLink, open, pressBack, tapBack, test } from '../journey.ts';

test('a postpaid customer buys a package on the bill, and agrees to its terms each time', async ({
  page,
  shows,
  signIn,
  recorded,
  requests,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.getByRole('button', { name: 'Comprar paquetes' }).click();
  await shows('3 GB + redes sociales ilimitadas');
  await expect(page.getByRole('group', { name: 'Tipos de paquetes' })).toBeHidden();

  const wanted = page.getByRole('button', { name: 'Lo quiero: 3 GB' });
  const pay = page.getByRole('button', { name: 'PAGAR' });
  const accepts = page.getByRole('checkbox', { name: 'Acepto los términos y condiciones' });
  const terms = page.getByRole('button', { name: 'términos y condiciones' });
  await wanted.click();
  await shows('Pago en recibo');
  await expect(page.getByText('El monto se cargará a tu próximo recibo')).toBeVisible();
  await expect(pay).toBeDisabled();
  await terms.click();
  await page.getByRole('button', { name: 'Cancelar' }).click();
  await shows('Pago en recibo');
  await expect(accepts).not.toBeChecked();
  await terms.click();
  await page.getByRole('button', { name: 'Aceptar' }).click();
  await shows('Pago en recibo');
  await expect(accepts).toBeChecked();

  const record = page.waitForRequest(/regulatorytransaction/);
  await pay.click();
  await shows('Tu paquete se encuentra activo');
  for (const text of ['3 GB + redes sociales ilimitadas', 'S/ 10.00', 'Recibo', /^PED-/])
    await expect(page.locator('dd').filter({ hasText: text })).toBeVisible();
  expect((await record).postDataJSON()).toMatchObject({
    piValues: { publicId: '987654321' },
    destiny: { offerCodePS: 'PAQ-1000002', totalPriceWithTax: '10' },
    additionalData: [{ key: 'consentToShareData', value: 'Y' }],
  });
  await expect(page.getByRole('button', { name: 'Descarga los términos' })).toBeVisible();

  await page.getByRole('button', { name: 'COMPRAR OTRO PAQUETE' }).click();
  await wanted.click();
  await shows('Pago en recibo');
  await expect(accepts).not.toBeChecked();
  await tapBack(page);
  await expect(page.locator('app-package-payment')).toHaveCount(0);
  await tapBack(page);
  await shows('¡Hola, Lucía!');
  await expect(page.getByText('de 3 GB')).toBeVisible();
  expect(requests.filter((request) => request === 'POST packagemobile')).toHaveLength(1);
  const told = async (event: string) =>
    (await recorded()).filter(({ what }) => what === event).map((one) => one.with);
  expect(await told('view_paso2_paquetes')).toHaveLength(2); // one for each purchase
  const plan = { numero_cliente: '987654321', tipo_producto: expect.stringMatching(/ 30GB$/) };
  for (const event of ['view_paso4_paquetes', 'ok_save_bd_package'])
    expect(await told(event)).toEqual([expect.objectContaining(plan)]);
});

test('the keyboard cannot leave the page while a package is bought', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.getByRole('button', { name: 'Comprar paquetes' }).click();
  await page.getByRole('button', { name: 'Lo quiero: 3 GB' }).click();
  await page.getByRole('checkbox', { name: 'Acepto los' }).click();
  await shows('Pago en recibo');
  await backEnd({ operation: 'packagemobile', delay: 1500 });
  await page.getByRole('button', { name: 'PAGAR' }).click();
  await expect(page.locator('app-external-spinner')).toBeVisible();
  await page.getByRole('tab', { name: 'Inicio' }).press('Enter');
  await page.waitForTimeout(500);
  await expect(page).toHaveURL(/\/package\/payment/);
  await shows('Tu paquete se encuentra activo');
});

test('a roaming package lists its countries, and an empty category says so', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('jose');
  await page.locator('app-balances').getByRole('button').click();
  await shows('Tipos de paquetes');
  await page.getByRole('button', { name: 'Datos' }).click();
  await shows('Roaming Europa 2 GB');
  const europe = page.getByRole('article').filter({ hasText: 'Europa' });
  await europe.getByRole('button', { name: 'Ver detalles' }).click();
  const america = page.getByRole('article').filter({ hasText: 'Roaming América' });
  await america.getByRole('button', { name: 'Ver detalles' }).click();
  await expect(america.getByRole('button', { name: 'Ver menos' })).toBeVisible();
  await expect(europe.getByText('Paises Bajos')).toBeVisible();
  await page.getByRole('button', { name: 'Llamadas', exact: true }).click();
  await shows('Llamadas ilimitadas');
  await page.getByRole('button', { name: 'SMS' }).click();
  await expect(page.getByText('Actualmente no tenemos paquetes disponibles')).toBeVisible();
  await page.getByRole('button', { name: 'Datos' }).click();
  await expect(europe.getByText('Paises Bajos')).toBeHidden();
});

test('a catalogue that cannot be loaded shows an error, and no spinner stays', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await backEnd({ operation: 'packagemobilecatalog', status: 500 });
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.getByRole('button', { name: 'Comprar paquetes' }).click();
  await shows('¡Oh no, algo sucedió!');
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await shows('¡Hola, Lucía!');
});

/** Leads to the page that sells the package. */
async function choosePackage(
  page: Page,
  shows: (heading: string) => Promise<void>,
  name: string,
  entry = 'Paquetes móviles',
) {
  await page.getByRole('button', { name: entry }).click();
  await shows('Tipos de paquetes');
  await page.getByRole('button', { name: 'Datos' }).click();
  await page.getByRole('button', { name: `Lo quiero: ${name}` }).click();
  await shows('Pago con recarga');
}

test('a prepaid customer buys from the balance, down to its last sol, and tops up to go on', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  const pay = page.getByRole('button', { name: 'PAGAR' });
  const orders = () => requests.filter((request) => request === 'POST packagemobile').length;
  await signIn('jose');
  await shows('Mi saldo');
  await expect(page.getByText('S/ 12.50')).toBeVisible();
  await choosePackage(page, shows, '2 GB + 60 minutos');
  await expect(page.getByText('El monto se descontará de tu saldo de recarga')).toBeVisible();
  await pay.click();
  await shows('Tu paquete se encuentra activo');
  for (const text of ['S/ 12.50', 'Saldo de Recarga'])
    await expect(page.locator('dd').filter({ hasText: text })).toBeVisible();

  await page.getByRole('button', { name: 'COMPRAR OTRO PAQUETE' }).click();
  await page.getByRole('button', { name: 'Lo quiero: 3 GB' }).click();
  await shows('Pago con recarga');
  await pay.click();
  await shows('No cuentas con saldo suficiente');
  await expect(page.getByText('Costo del paquete: S/ 10.00')).toBeVisible();
  await expect(page.getByText('Tu saldo actual es: S/ 0.00')).toBeVisible();
  await expect(page.getByRole('button', { name: 'VOLVER A MI LINEA' })).toBeVisible();
  expect(orders()).toBe(1);

  await page.getByRole('button', { name: 'RECARGAR' }).click();
  await shows('Recarga');
  await page.getByRole('button', { name: 'Continuar' }).click();
  await page.frameLocator('app-iframe iframe').getByRole('button', { name: 'Pagar' }).click();
  await expect(page.getByText('Pago exitoso')).toBeVisible();
  await page.getByRole('button', { name: 'Cerrar' }).click();
  await expect(page.getByText('S/ 10.00')).toBeVisible();
  await choosePackage(page, shows, '3 GB');
  await pay.click();
  await shows('Tu paquete se encuentra activo');
  await page.getByRole('button', { name: 'VOLVER A MI LINEA' }).click();
  await shows('Mi saldo');
  await expect(page.getByText('S/ 0.00')).toBeVisible();
  expect(orders()).toBe(2);
});

test('the home shows a balance that was too small', async ({ page, shows, signIn, backEnd }) => {
  await signIn('jose');
  await shows('Mi saldo');
  await expect(page.getByText('S/ 12.50')).toBeVisible();
  const prepaidBalance = { amount: 1.2, expirationDays: '2099-01-01 00:00:00' };
  await backEnd({ operation: 'balances', change: { prepaidBalance } }); // as after a purchase on another phone
  await choosePackage(page, shows, 'Roaming América');
  await page.getByRole('button', { name: 'PAGAR' }).click();
  await shows('No cuentas con saldo suficiente');
  await expect(page.getByText('Tu saldo actual es: S/ 1.20')).toBeVisible();
  await page.getByRole('button', { name: 'VOLVER A MI LINEA' }).click();
  await shows('Mi saldo');
  await expect(page.getByText('S/ 1.20')).toBeVisible();
});

test('a link that opens while the balance is checked ends the purchase and its spinner', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('jose');
  await shows('Mi saldo');
  await choosePackage(page, shows, 'Roaming América');
  await page.getByRole('button', { name: 'PAGAR' }).click();
  await expect(page.getByText('Estamos procesando tu compra')).toBeVisible();
  await open(page, '/intranet/deeplink/recarga');
  await shows('Recarga');
  await expect(page.getByLabel('Ingresa el número a recargar')).toHaveValue('912 345 678');
  await page.waitForTimeout(5000); // longer than the purchase would have waited
  await shows('Recarga');
  expect(requests).not.toContain('POST packagemobile');
});

const ORDER = 'provisionconvergent-oc/v1/packagemobile';
const ordersIn = (requests: readonly string[]) =>
  requests.filter((request) => request === 'POST packagemobile').length;

test('an order that is refused can be sent again', async ({ page, shows, signIn, backEnd }) => {
  const pay = page.getByRole('button', { name: 'PAGAR' });
  await signIn('jose');
  await shows('Mi saldo');
  await choosePackage(page, shows, '1 GB para hoy');
  for (const answer of [{ change: { responseCode: '7' } }, { status: 400 }, { status: 500 }]) {
    await backEnd({ operation: ORDER, times: 1, ...answer });
    await pay.click();
    await shows('¡Oh no, algo sucedió!');
    await page.getByRole('button', { name: 'ENTENDIDO' }).click();
    await shows('Pago con recarga');
    await expect(page.getByRole('heading', { name: '1 GB para hoy' })).toBeVisible();
  }
  await pay.click();
  await shows('Tu paquete se encuentra activo');
});

const UNSURE = 'Tu paquete podría estar activo';

test('a customer whose purchase may have arrived is told so, and led home, which shows it', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('jose');
  await shows('Mi saldo');
  for (const { answer, balance, leave } of [
    {
      answer: { lost: true as const },
      balance: 'S/ 9.50',
      leave: () => page.getByRole('button', { name: 'ENTENDIDO' }).click(),
    },
    {
      answer: { body: null },
      balance: 'S/ 6.50',
      leave: () => tapBack(page),
    },
    { answer: { nonsense: true as const }, balance: 'S/ 6.50', leave: () => pressBack(page) }, // not bought
  ]) {
    await choosePackage(page, shows, '1 GB para hoy');
    await backEnd({ operation: ORDER, times: 1, ...answer });
    await page.getByRole('button', { name: 'PAGAR' }).click();
    await shows(UNSURE);
    await leave();
    await shows('Mi saldo');
    await expect(page.locator('app-package-payment')).toHaveCount(0);
    await expect(page.getByText(balance)).toBeVisible();
  }
  expect(ordersIn(requests)).toBe(3);
});

test('a package that arrives late is not bought again until the customer has seen it', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('jose');
  await shows('Mi saldo');
  const buy = async (end: string, late?: Promise<Request>) => {
    await choosePackage(page, shows, '1 GB para hoy');
    if (late) await page.request.fetch(await late); // only now the order reaches the operator
    await page.getByRole('button', { name: 'PAGAR' }).click();
    await shows(end);
  };
  const understood = page.getByRole('button', { name: 'ENTENDIDO' });
  const balance = page.locator('app-pay-amount-to-up');
  await backEnd({ operation: ORDER, status: 504, times: 1 });
  const sent = page.waitForRequest(/packagemobile$/);
  await buy(UNSURE);
  await understood.click();
  await expect(balance).toContainText('S/ 12.50');
  await buy(UNSURE, sent);
  expect(ordersIn(requests)).toBe(1);
  await understood.click();
  await expect(balance).toContainText('S/ 9.50');
  await buy('Tu paquete se encuentra activo'); // the customer wants one more
  expect(ordersIn(requests)).toBe(2);
});

test('a package that may have arrived can be bought again once the home shows the balances', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await backEnd({ operation: 'balances', status: 500 });
  await backEnd({ operation: ORDER, lost: true, times: 1 });
  await signIn('lucia');
  for (const { end, orders } of [
    { end: UNSURE, orders: 1 },
    { end: UNSURE, orders: 1 },
    { end: 'Tu paquete se encuentra activo', orders: 2 },
  ]) {
    await shows('¡Hola, Lucía!');
    if (orders > 1) await expect(page.getByText('de 3 GB')).toBeVisible();
    await page.getByRole('button', { name: 'Comprar paquetes' }).click();
    await page.getByRole('button', { name: 'Lo quiero: 3 GB' }).click();
    await page.getByRole('checkbox', { name: 'Acepto los' }).check();
    if (ordersIn(requests)) await backEnd({ operation: 'balances' }); // ends the failure
    await page.getByRole('button', { name: 'PAGAR' }).click();
    await shows(end);
    expect(ordersIn(requests)).toBe(orders);
    if (orders === 1) await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  }
});

test('a customer who has topped up in a shop meanwhile can buy', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await backEnd({ operation: 'balances', times: 1, change: { prepaidBalance: { amount: 1 } } });
  await signIn('jose');
  await shows('Mi saldo');
  await expect(page.getByText('S/ 1.00')).toBeVisible();
  await choosePackage(page, shows, '3 GB');
  await page.getByRole('button', { name: 'PAGAR' }).click();
  await shows('Tu paquete se encuentra activo');
});

test('who tops up in another app, because the balance was too small, can buy', async ({
  page,
  shows,
  signIn,
  phone,
  backEnd,
}) => {
  const balanceIs = (amount: number) =>
    backEnd({ operation: 'balances', change: { prepaidBalance: { amount } } });
  const comeBack = async () => {
    await phone.pause();
    const loaded = page.waitForResponse(/v1\/balances/);
    await phone.resume();
    await loaded;
  };
  await balanceIs(1);
  await signIn('jose');
  await shows('Mi saldo');
  await choosePackage(page, shows, '3 GB');
  await page.getByRole('button', { name: 'PAGAR' }).click();
  await expect(page.getByText('Tu saldo actual es: S/ 1.00')).toBeVisible();
  await backEnd({ operation: 'balances', status: 500, times: 1 });
  await comeBack();
  await expect(page.getByText('Tu saldo actual es: S/ 1.00')).toBeVisible();
  await balanceIs(6);
  await comeBack();
  await expect(page.getByText('Tu saldo actual es: S/ 6.00')).toBeVisible();
  await balanceIs(11);
  await comeBack();
  await shows('Pago con recarga');
  await page.getByRole('button', { name: 'PAGAR' }).click();
  await shows('Tu paquete se encuentra activo');
});

test('a top-up that arrives late shows while the customer waits for it, on the home or before a package', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const balanceIs = (amount: number) =>
    backEnd({ operation: 'v1/balances', change: { prepaidBalance: { amount } } });
  await page.clock.install();
  await balanceIs(1);
  await signIn('jose');
  await page.getByRole('button', { name: 'Recargar', exact: true }).click();
  await page.getByRole('button', { name: 'Continuar' }).click();
  await page.frameLocator('app-iframe iframe').getByRole('button', { name: 'Pagar' }).click();
  await expect(page.getByText('Pago exitoso')).toBeVisible();
  await page.getByRole('button', { name: 'Cerrar' }).click();
  await expect(page.getByText('S/ 1.00')).toBeVisible();
  await balanceIs(6);
  await page.clock.runFor(20_000);
  await expect(page.getByText('S/ 6.00')).toBeVisible();

  await choosePackage(page, shows, '3 GB');
  await page.clock.runFor(60_000); // the customer reads for a while
  await page.getByRole('button', { name: 'PAGAR' }).click();
  await expect(page.getByText('Tu saldo actual es: S/ 6.00')).toBeVisible();
  await balanceIs(11);
  await page.clock.runFor(20_000);
  await expect(page.getByRole('button', { name: 'PAGAR' })).toBeVisible();
});

test('a package for a bundle says which line gets it, and is bought once', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('bruno');
  await shows('¡Hola, Bruno!');
  await open(page, '/intranet/summary/package/detail');
  await page.getByRole('button', { name: 'Lo quiero: 3 GB' }).click();
  await shows('Pago en recibo');
  await expect(page.getByText('953 000 031').last()).toBeVisible();
  await page.getByRole('checkbox', { name: 'Acepto los' }).check();
  await page.getByRole('button', { name: 'PAGAR' }).click();
  await shows('Tu paquete se encuentra activo');
  await expect(page.locator('dd').filter({ hasText: '953 000 031' })).toBeVisible();
  expect(ordersIn(requests)).toBe(1);
});

test('a line of a bundle, signed in with its number, reads that it pays on the bill', async ({
  page,
  shows,
}) => {
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
  await page.getByRole('button', { name: 'Iniciar Sesión' }).click();
  await page.getByRole('button', { name: 'Solo con mi móvil' }).click();
  await page.getByLabel('Número de celular Zelkoran').fill('953000031');
  await page.getByRole('button', { name: 'Siguiente' }).click();
  await page.getByLabel('Código de 4 dígitos').pressSequentially('1234');
  await shows('¡Hola, Bruno!');
  await open(page, '/intranet/summary/package');
  await page.getByRole('button', { name: 'Datos' }).click();
  await page.getByRole('button', { name: 'Lo quiero: 1 GB' }).click();
  await shows('Pago en recibo');
  await page.getByRole('checkbox', { name: 'Acepto los' }).check();
  await page.getByRole('button', { name: 'PAGAR' }).click();
  await shows('Tu paquete se encuentra activo');
  await expect(page.locator('dd').filter({ hasText: 'Recibo' })).toBeVisible();
});

test('two quick taps buy once', async ({ page, shows, signIn, requests }) => {
  await signIn('jose');
  await shows('Mi saldo');
  await choosePackage(page, shows, '1 GB para hoy');
  await page.getByRole('button', { name: 'PAGAR' }).dblclick();
  await shows('Tu paquete se encuentra activo');
  await page.getByRole('button', { name: 'VOLVER A MI LINEA' }).click();
  await expect(page.getByText('S/ 9.50')).toBeVisible();
  expect(ordersIn(requests)).toBe(1);
});

test('an address neither sells nor confirms a package', async ({ page, shows, signIn }) => {
  await signIn('jose');
  await shows('Mi saldo');
  const gift = 'paqueteId=PAQ-1000002;name=Regalo;amount=0;billingMethod=prepaid';
  for (const address of [
    'detail',
    `payment;${gift}`,
    `payment?${gift.replaceAll(';', '&')}`,
    'confirmacion?package={"name":"Regalo"}&order={}&product=11',
  ]) {
    await open(page, `/intranet/summary/package/${address}`);
    await shows('Tipos de paquetes');
    await expect(page.getByText('Regalo')).toHaveCount(0);
    await tapBack(page);
    await shows('Mi saldo');
  }
  await followLink(page, `zelkoran://intranet/summary/package/payment;${gift}`);
  await shows('Tipos de paquetes');
  await expect(page).toHaveURL('/intranet/summary/package');
});

test('a package goes to the line whose catalogue shows', async ({ page, shows, signIn }) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await page.getByRole('button', { name: 'Comprar paquetes' }).click();
  await page.getByRole('button', { name: 'Lo quiero: 1 GB' }).click();
  await shows('Pago en recibo');
  await open(page, '/intranet/deeplink/pagosmovil');
  await shows('Recibos a pagar');
  await page.locator('app-receipt-list app-select button').click();
  await page.locator('ion-modal').getByRole('button', { name: '931 313 132' }).click();
  await expect(page.getByText('Procesando el pago...')).toBeVisible();

  await page.goBack(); // the home offers the packages of the line that is selected now
  await shows('¡Hola, Paola!');
  const catalogue = page.waitForRequest(/packagemobilecatalog/);
  await page.getByRole('button', { name: 'Comprar paquetes' }).click();
  expect((await catalogue).url()).toContain('phone=931313132');
  await page.getByRole('button', { name: 'Lo quiero: 1 GB' }).click();
  await shows('Pago en recibo');
  await page.getByRole('checkbox', { name: 'Acepto los' }).check();
  const order = page.waitForRequest(/packagemobile$/);
  await page.getByRole('button', { name: 'PAGAR' }).click();
  expect((await order).postDataJSON()).toMatchObject({ phone: '931313132' });
  await shows('Tu paquete se encuentra activo');
});

test('a balance that the home could not load is asked for again before a purchase', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await backEnd({ operation: 'balances', status: 500 });
  await signIn('jose');
  await shows('¡Hola, José!');
  await choosePackage(page, shows, '3 GB');
  const pay = page.getByRole('button', { name: 'PAGAR' });
  await pay.click();
  await shows('¡Oh no, algo sucedió!');
  await expect(page.getByText('S/ 0.00')).toHaveCount(0);
  await page.locator('ion-modal').getByRole('button', { name: 'ENTENDIDO' }).click();
  await backEnd({ operation: 'balances' }); // ends the failure
  await pay.click();
  await shows('Tu paquete se encuentra activo');
});

test('the page cannot be left during a purchase, and the home then shows the new balance, even if it comes late', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('jose');
  await shows('Mi saldo');
  await choosePackage(page, shows, '1 GB para hoy');
  await backEnd({ operation: 'provisionconvergent-oc/v1/packagemobile', delay: 2000 });
  const order = page.waitForRequest(/packagemobile$/);
  await page.getByRole('button', { name: 'PAGAR' }).click();
  await order;
  await pressBack(page);
  await shows('Tu paquete se encuentra activo');
  const change = { prepaidBalance: { amount: 12.5 } };
  await backEnd({ operation: 'v1/balances', times: 1, change });
  const loaded = page.waitForResponse(/v1\/balances/);
  await open(page, '/intranet/summary');
  await loaded;
  const balance = page.locator('app-summary app-pay-amount-to-up .mz-amount');
  await expect(balance).toHaveText('S/ 12.50');
  await open(page, '/intranet/discover');
  await shows('Descubre');
  await pressBack(page);
  await expect(balance).toHaveText('S/ 9.50');
});
