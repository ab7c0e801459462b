import type { Page, Route } from '@playwright/test';
import paola from '../../backend/customers/paola.ts';
import {
  expect,
  followLink,
  open,
  payUnreported,
  pressBack,
  setNetwork,
  sleep,
  tap,
  tapBack,
  test,
} from '../journey.ts';

const web = (page: Page) => page.frameLocator('app-iframe iframe');
const pick = async (page: Page, line: string) => {
  await page.locator('app-select button').last().click();
  await page.locator('ion-modal').getByRole('button', { name: line }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
};
const total = (page: Page) => page.locator('.total .mz-amount').last();

test('a customer pays two of three bills, and they are gone @iphone', async ({
  page,
  shows,
  signIn,
  backEnd,
  reported,
}) => {
  await backEnd({ operation: 'debitoAutomatico', body: {} }); // does not tell of a debit
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  const bills = page.getByRole('checkbox');
  await expect(bills).toHaveCount(3);
  const states = async (...expected: string[]) => {
    for (const [i, state] of expected.entries()) {
      await expect(bills.nth(i)).toBeChecked({ checked: state === 'chosen' });
      await expect(bills.nth(i)).toBeEnabled({ enabled: state !== 'closed' });
    }
  };
  await states('chosen', 'open', 'closed');
  await expect(total(page)).toHaveText('S/ 55.90');
  await bills.nth(1).click();
  await states('chosen', 'chosen', 'open');
  await expect(total(page)).toHaveText('S/ 117.35');
  await bills.nth(0).click();
  await states('open', 'closed', 'closed');
  await expect(page.getByRole('button', { name: 'Continuar' })).toBeDisabled();
  await bills.nth(0).click();
  await bills.nth(1).click();
  await expect(page.getByText('débito automático')).toHaveCount(0);

  await tap(page, 'Realizar pago');
  await expect(web(page).getByText('Total a pagar: S/ 117.35')).toBeVisible();
  await web(page).getByRole('button', { name: 'Pagar' }).click();
  await expect(page.getByText('Pago exitoso')).toBeVisible();
  await reported(
    ['pagos / click / continuar', { 1: paola.documentNumber, 10: '61.45', 14: 'no' }],
    ['pagos_click_continuar_p1', { precio: '55.90,61.45,' }],
    ['pago_exitoso', { monto: '117.35' }],
  );
  await page.getByRole('button', { name: 'Cerrar' }).click();
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  await expect(bills).toHaveCount(1);
});

test('who has paid does not read that the payment has failed when the bills cannot be loaded', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('paola');
  await tap(page, 'Pagar');
  await tap(page, 'Realizar pago');
  await web(page).getByRole('button', { name: 'Pagar' }).click();
  await expect(page.getByText('Pago exitoso')).toBeVisible();
  await backEnd({ operation: 'getinvoices', status: 500, times: 1 });
  await web(page).getByRole('button', { name: 'Ver mis recibos' }).click();
  await shows('No pudimos mostrar tus recibos');
  await tap(page, 'REINTENTAR');
  await shows('¡Hola, Paola!');
});

test('a paid bill is not offered again, however the customer leaves the payment page', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  const choose = async (...amounts: string[]) => {
    await shows('Recibos a pagar');
    await expect(page.getByRole('checkbox')).toHaveCount(amounts.length);
    await expect(total(page)).toHaveText(amounts[0]);
  };
  await tap(page, 'Pagar');
  await choose('S/ 55.90', 'S/ 61.45', 'S/ 55.90');
  await page.getByRole('button', { name: 'Realizar pago' }).dblclick();
  await payUnreported(page);
  expect(requests.filter((name) => name === 'POST generatewebviewtoken')).toHaveLength(1);
  await tapBack(page);
  await choose('S/ 61.45', 'S/ 55.90');

  await tap(page, 'Realizar pago');
  await web(page).getByRole('button', { name: 'Pagar' }).click();
  await expect(page.getByText('Pago exitoso')).toBeVisible();
  await pressBack(page); // leads to the home, as the cross does
  await shows('¡Hola, Paola!');
  await expect(page.locator('app-iframe')).toHaveCount(0);
  await tap(page, 'Pagar');
  await choose('S/ 55.90');
});

test('every address of the bills shows what is owed', async ({ page, shows, signIn }) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  for (const address of [
    'summary/receipt-list',
    'summary/receipt',
    'summary/receipt/jx',
    'summary/receipt-list/receipt-payment-jx',
    'summary/up-to-date',
    'up-to-date',
  ]) {
    await open(page, `/intranet/${address}`);
    await shows('Recibos a pagar');
    await expect(page.getByRole('checkbox')).toHaveCount(3);
    await tapBack(page);
    await shows('¡Hola, Paola!');
  }
});

test('the payment page leads back to the bills, where the next one is chosen', async ({
  page,
  shows,
  signIn,
  recorded,
}) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  const attributed = (await recorded()).filter(({ to }) => to === 'adjust');
  expect(JSON.stringify(attributed.slice(1))).toMatch(/debt-listed.*bill-list/); // without the event of the home
  await tap(page, 'Realizar pago');
  await web(page).getByRole('button', { name: 'Pagar' }).click();
  await web(page).getByRole('button', { name: 'Ver mis recibos' }).click();
  await shows('Recibos a pagar');
  await expect(total(page)).toHaveText('S/ 61.45');
  await expect(page.locator('app-iframe')).toHaveCount(0);
  const taps = (await recorded()).filter((event) => JSON.stringify(event).includes('Ver deuda'));
  expect(taps).toHaveLength(1); // only the first visit has come by a tap
  await tapBack(page);
  await shows('¡Hola, Paola!');
});

test('no other bill can be paid while a payment is under way', async ({ page, shows, signIn }) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await pick(page, '931 313 132');
  await shows('¡Hola, Paola!');
  const debit = page.waitForRequest(/debitoAutomatico/);
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  expect((await debit).url()).toContain('deudasVencidas=true'); // one of the two is overdue
  await expect(page.getByText('Procesando el pago...')).toBeVisible();
  await expect(page.getByText('Tienes un pago en proceso, cuando finalice')).toBeVisible();
  await expect(total(page)).toHaveText('S/ 39.90'); // without the bill that is being paid
  await expect(page.getByText('Esta línea se encuentra en débito automático.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Realizar pago' })).toBeDisabled();
  await expect(page.getByRole('button', { name: 'Pagos programados' })).toHaveCount(0);
});

test('bills that an automatic debit is paying cannot be paid a second time, unless it was refused', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  const underWay = { showInProcessMessage: true, availableToSchedulePayment: false };
  const refused = { ...underWay, showNormalMessage: true };
  const replies = [{ change: underWay, delay: 2500 }, { change: refused }];
  await backEnd({ operation: 'debitoAutomatico', replies });
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await tap(page, 'Realizar pago'); // before it is known that a debit is under way
  await expect(page.getByText('No realices el pago de tu recibo')).toBeVisible();
  await shows('Recibos a pagar');
  await expect(page.getByRole('button', { name: 'Realizar pago' })).toBeDisabled();
  expect(requests).not.toContain('POST generatewebviewtoken');

  await tapBack(page);
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await expect(page.getByText('pagar tu deuda total con el botón')).toBeVisible();
  await tap(page, 'Realizar pago');
  await expect(web(page).getByText('Total a pagar: S/ 55.90')).toBeVisible();
});

test('bills that an automatic debit is paying cannot be paid a second time, although the answer about it is lost in a lift', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const underWay = { showInProcessMessage: true, availableToSchedulePayment: false };
  await backEnd({ operation: 'debitoAutomatico', change: underWay });
  await signIn('paola');
  await shows('¡Hola, Paola!');
  const enterLift = async (route: Route) => {
    await setNetwork(page, false);
    await route.abort();
  };
  await page.route(/debitoAutomatico/, enterLift, { times: 1 });
  const lost = page.waitForEvent('requestfailed', (request) => /debito/.test(request.url()));
  await tap(page, 'Pagar');
  await lost;
  await page.waitForTimeout(1500); // the app waits for a second before it asks again
  await setNetwork(page, true);
  await expect(page.getByText('No realices el pago de tu recibo')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Realizar pago' })).toBeDisabled();
});

test('who comes back to the bills learns whether an automatic debit has begun or was refused meanwhile', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const pay = page.getByRole('button', { name: 'Realizar pago' });
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await expect(pay).toBeEnabled();
  const underWay = { showInProcessMessage: true, availableToSchedulePayment: false };
  await backEnd({ operation: 'debitoAutomatico', change: underWay });
  await sleep(page, 0.5);
  await expect(page.getByText('No realices el pago de tu recibo')).toBeVisible();
  await expect(pay).toBeDisabled();
  const refused = { ...underWay, showNormalMessage: true };
  await backEnd({ operation: 'debitoAutomatico', change: refused });
  await sleep(page, 0.5);
  await expect(page.getByText('pagar tu deuda total con el botón')).toBeVisible();
  await expect(pay).toBeEnabled();
});

test('a customer who owes nothing is told so', async ({ page, shows, signIn }) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await pick(page, '931 313 133');
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await shows('Estas al día en el pago de tu servicio');
  await expect(page.getByText('Postpago (931 313 133)')).toBeVisible();
  await tap(page, 'Volver a mi línea');
  await shows('¡Hola, Paola!');
});

test('bills that cannot be loaded show an error, which leads home', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  for (const answer of [
    { change: { responseCode: '1' } },
    { change: { responseCode: 0 } },
    { status: 500 },
  ]) {
    await backEnd({ operation: 'getinvoices', times: 1, ...answer });
    await tap(page, 'Pagar');
    await shows('No hemos podido continuar con tu transacción');
    await tap(page, /^reintentar$/i);
    await shows('¡Hola, Paola!');
  }
});

test('a prepaid customer who is told of an old bill pays it, and back leads home', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('fidela');
  await shows('Accesos directos');
  await open(page, '/intranet/store/store-plan-recomendado');
  await shows('Tienes una deuda pendiente');
  await tap(page, 'Pagar deuda');
  await shows('Recibos a pagar');
  await expect(total(page)).toHaveText('S/ 15.00');
  await tap(page, 'Realizar pago');
  await web(page).getByRole('button', { name: 'Pagar' }).click();
  await web(page).getByRole('button', { name: 'Ver mis recibos' }).click();
  await shows('Estas al día en el pago de tu servicio');
  await pressBack(page); // skips the bills, which are all paid
  await shows('Accesos directos');
  await expect(page).toHaveURL('/intranet/summary');
});

test('the payment for a suspended service shows an error when its bills cannot be loaded', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('octavio');
  await backEnd({ operation: 'consultdebts', times: 1, status: 500 });
  await tap(page, 'PAGAR DEUDA');
  await shows('No hemos podido continuar con tu transacción');
});

test('a bill that was paid elsewhere while the app was open is not offered again', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  await tap(page, 'Realizar pago');
  await expect(web(page).getByText('Total a pagar: S/ 55.90')).toBeVisible();
  const payment = (await page.locator('app-iframe iframe').getAttribute('src'))!;
  await tapBack(page);
  await shows('Recibos a pagar');
  await page.request.post(payment);
  await sleep(page, 8);
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  await expect(page.getByRole('checkbox')).toHaveCount(2);
  await expect(total(page)).toHaveText('S/ 61.45');
});

test('a payment page that does not open leaves the bills chosen, and one paid at the bank is not offered again', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  await page.getByRole('checkbox').nth(1).click();
  const fail = async () => {
    await tap(page, 'Realizar pago');
    await shows('¡Oh no, algo sucedió!');
    await tap(page, 'ENTENDIDO');
    await expect(page.locator('ion-modal')).toHaveCount(0);
  };
  for (const answer of [{ status: 500 }, { change: { data: {} } }]) {
    await backEnd({ operation: 'generatewebviewtoken', times: 1, ...answer });
    await fail();
  }
  await tap(page, 'Realizar pago');
  await expect(web(page).getByText('Total a pagar: S/ 117.35')).toBeVisible();
  await tapBack(page);
  await expect(total(page)).toHaveText('S/ 55.90');

  // the bill is paid elsewhere while the payment page is open
  await tap(page, 'Realizar pago');
  await expect(web(page).getByText('Total a pagar: S/ 55.90')).toBeVisible();
  const payment = (await page.locator('app-iframe iframe').getAttribute('src'))!;
  await tapBack(page);
  await expect(total(page)).toHaveText('S/ 55.90');
  await page.request.post(payment);
  await fail();
  await expect(total(page)).toHaveText('S/ 61.45');
});

test('no spinner stays when the network is lost while the payment page loads', async ({
  page,
  context,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  await page.route('**/*.js', (route) => route.abort()); // the code of the payment page does not load
  await backEnd({ operation: 'generatewebviewtoken', times: 1, delay: 500 });
  const answer = page.waitForResponse(/generatewebviewtoken/);
  await tap(page, 'Realizar pago');
  await answer;
  await context.setOffline(true);
  await expect(page.locator('app-external-spinner')).toHaveCount(0);
  await context.setOffline(false);
});

test('a suspended prepaid line that is picked among the bills says why it cannot be topped up', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const [line, second, paid, prepaid] = paola.products;
  const suspended = { ...prepaid, status: 'suspended', suspensionDetail: { typeAction: 'SU' } };
  const mobile = [line, second, paid, suspended];
  await backEnd({ operation: 'v1/products', change: { mobile } });
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  await page.locator('app-select button').last().click();
  await page.locator('ion-modal').getByRole('button', { name: '931 313 134' }).click();
  await shows('Tienes una suspensión a pedido');
  await tap(page, 'ENTENDIDO');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.locator('app-receipt-list [aria-busy=true]')).toHaveCount(0);
  await expect(page).toHaveURL(/receipt-list/);
});

test('after a sign-in with a code, payments send no name', async ({ page, shows, signIn }) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  const sent = async () => {
    const request = page.waitForRequest(/generatewebviewtoken/);
    await tap(page, 'Pagar');
    await shows('Recibos a pagar');
    await tap(page, 'Realizar pago');
    const body = (await request).postDataJSON() as Record<string, unknown>;
    await expect(web(page).getByText('Total a pagar')).toBeVisible();
    await tapBack(page);
    await shows('Recibos a pagar');
    await tapBack(page);
    await shows('¡Hola, Paola!');
    return [body['email'], body['fullName']];
  };
  expect(await sent()).toEqual(['paola.arce@example.com', 'Paola Arce Mendívil']);
  await page.evaluate(() => localStorage.setItem('isLoginOTP', 'true'));
  expect(await sent()).toEqual([undefined, undefined]);
});

test('picking another line among the bills shows its bills, and selects it on the home', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  requests.length = 0;
  await backEnd({ operation: 'getinvoices', times: 1, delay: 1500 });
  await pick(page, '931 313 132');
  await expect(page.getByText('S/ 55.90')).toHaveCount(0); // the bills of the other line are gone at once
  await shows('Recibos a pagar');
  await expect(page.getByText('Procesando el pago...')).toBeVisible();
  expect(requests.filter((name) => name === 'GET debitoAutomatico')).toHaveLength(1);
  await tapBack(page);
  await shows('¡Hola, Paola!');
  await expect(page.getByText('931 313 132')).toBeVisible();
});

test('only the bills of the line picked last show, however fast the customer picks', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  await backEnd({ operation: 'getinvoices', times: 2, delay: 3000 });
  for (const line of ['931 313 133', '931 313 132', '931 313 131']) {
    // an event without a check, because the spinner covers the selector
    await page.locator('app-receipt-list app-select button').last().dispatchEvent('click');
    await page.locator('ion-modal').getByRole('button', { name: line }).click();
    await expect(page.locator('ion-modal')).toHaveCount(0);
  }
  await shows('Recibos a pagar');
  await page.waitForTimeout(3000); // the late answers must change nothing
  await expect(page.locator('app-receipt-list app-select')).toContainText('931 313 131');
  await expect(page.getByRole('checkbox')).toHaveCount(3);
  await expect(total(page)).toHaveText('S/ 55.90');
});

test('picking a prepaid line among the bills opens its top-up', async ({ page, shows, signIn }) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  await pick(page, '931 313 134');
  await expect(page.getByLabel('Ingresa el número a recargar')).toHaveValue('931 313 134');
});

test('a payment page that never loads can be left', async ({ page, shows, signIn }) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  await page.route('**/pago?**', () => undefined);
  await tap(page, 'Realizar pago');
  await expect(page).toHaveURL('/intranet/summary/payment/true');
  await expect(page.locator('app-iframe').getByRole('status')).toBeVisible();
  await page.locator('app-iframe').getByRole('button', { name: 'Volver' }).click();
  await shows('Recibos a pagar');
  await page.unrouteAll();
  await tap(page, 'Realizar pago');
  await expect(web(page).getByText('Total a pagar: S/ 55.90')).toBeVisible();
});

test('the payment page of a home gets the name of its product', async ({ page, shows, signIn }) => {
  await signIn('sandra');
  await shows('¡Hola, Sandra!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  await expect(page.locator('app-receipt-list app-select')).toContainText('(44)556677');
  await page.reload(); // the number of the line is in the address
  await shows('Recibos a pagar');
  await tap(page, 'Realizar pago');
  const frame = page.locator('app-iframe iframe');
  await expect(frame).toHaveAttribute('src', /&selectProductTitle=D%C3%BAo%20TV%20%2B%20Fijo$/);
});

test('the payment page does not open after the customer has left the bills', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  await backEnd({ operation: 'generatewebviewtoken', times: 1, delay: 1500 });
  await tap(page, 'Realizar pago');
  await expect(page.locator('app-external-spinner')).toBeVisible();
  await tapBack(page);
  await shows('¡Hola, Paola!');
  await page.waitForTimeout(1500);
  await expect(page).toHaveURL('/intranet/summary');
});

test('after a line was picked among the bills, a link to the store leaves the home as it was', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('victor');
  await shows('¡Hola, Víctor!');
  const network = page.getByRole('button', { name: 'Gestión Hogar' });
  await expect(network).toBeVisible();
  await tap(page, 'Pagar');
  await expect(page).toHaveURL(/receipt/);
  await page.locator('app-select button:visible').last().click();
  await page.getByRole('button', { name: '938 383 838' }).click();
  await expect(page.getByText('S/ 39.90').last()).toBeVisible();
  await followLink(page, 'zelkoran://intranet/store');
  await expect(page).toHaveURL('/intranet/store');
  await page.waitForLoadState('networkidle');
  await pressBack(page);
  await shows('¡Hola, Víctor!');
  await expect(page.locator('app-home-header')).toContainText('Vazu');
  await expect(network).toBeVisible();
});

test('who reads the bill in detail, and pays it in another app, is not asked to pay it again', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await page.locator('app-intranet').getByRole('tab', { name: 'Recibo' }).click();
  const pay = web(page).getByRole('button', { name: 'Pagar mi recibo' });
  await expect(pay).toBeVisible();
  const recibosList = paola.bills['931313131'].slice(2);
  await backEnd({ operation: 'getinvoices', change: { data: { recibosList } } });
  await sleep(page, 0.2);
  await pay.click();
  await shows('Recibos a pagar');
  await expect(page.getByRole('checkbox')).toHaveCount(1);
  await expect(total(page)).toHaveText('S/ 55.90');
});

test('who pays in another app while the bills load is not asked to pay them again', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await backEnd({ operation: 'getinvoices', delay: 2000, times: 1 });
  const asked = page.waitForRequest(/getinvoices/);
  await tap(page, 'Pagar');
  await asked;
  const recibosList = paola.bills['931313131'].slice(2);
  await backEnd({ operation: 'getinvoices', change: { data: { recibosList } } });
  await sleep(page, 0.1);
  await shows('Recibos a pagar');
  await expect(page.getByRole('checkbox')).toHaveCount(1);

  await tap(page, 'Realizar pago');
  await expect(web(page).getByText('Total a pagar')).toBeVisible();
  await backEnd({ operation: 'getinvoices', delay: 2000, times: 1 });
  const askedAgain = page.waitForRequest(/getinvoices/);
  await page.locator('app-iframe').getByRole('button', { name: 'Volver' }).click();
  await askedAgain;
  await backEnd({ operation: 'getinvoices', body: { responseCode: '2', data: null } });
  await sleep(page, 0.1);
  await shows('Estas al día en el pago de tu servicio');
});

test('who is sent to the bank reads after the payment there that nothing is owed', async ({
  page,
  shows,
  signIn,
  phone,
  backEnd,
}) => {
  await signIn('carmen');
  await tap(page, 'Pagar');
  await expect(page.getByText('paga por tu banco')).toBeVisible();
  await phone.pause();
  await backEnd({ operation: 'consultdebts', body: { codeStatusDebt: 'S' } });
  await phone.resume();
  await shows('Estas al día en el pago de tu servicio');
});

test('bills that were paid in another app are gone when the customer comes back', async ({
  page,
  shows,
  signIn,
  phone,
  backEnd,
}) => {
  await signIn('paola');
  await tap(page, 'Pagar');
  const bills = page.getByRole('checkbox');
  await expect(bills).toHaveCount(3);
  await bills.nth(1).click();
  const comeBack = async () => {
    await phone.pause();
    const loaded = page.waitForResponse(/getinvoices/);
    await phone.resume();
    await loaded;
  };
  await comeBack(); // the customer has only looked up the number of the card
  await page.waitForTimeout(300);
  await expect(total(page)).toHaveText('S/ 117.35');

  const left = { recibosList: paola.bills['931313131'].slice(2) };
  await backEnd({ operation: 'getinvoices', change: { data: left } });
  await backEnd({ operation: 'getinvoices', status: 500, times: 1 }); // the first answer is lost
  await comeBack();
  await expect(bills).toHaveCount(1);
  await backEnd({ operation: 'getinvoices', status: 500, times: 2 });
  await comeBack();
  await expect(bills).toHaveCount(1);
  await backEnd({ operation: 'getinvoices', body: { responseCode: '2', data: null } });
  await phone.pause();
  await setNetwork(page, false);
  await phone.resume(); // in a lift
  await expect(bills).toHaveCount(1);
  await setNetwork(page, true);
  await shows('Estas al día en el pago de tu servicio');
});
