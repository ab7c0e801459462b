import type { Page } from '@playwright/test';
import { inDays } from '../../backend/days.ts';
import { expect, open, openLink, pressBack, tap, tapBack, test } from '../journey.ts';
import { windowAbove } from '../window-above.ts';

const MISSING = 'No pudimos mostrar tus recibos';
const web = (page: Page) => page.frameLocator('iframe');
const footerBill = (page: Page) =>
  page.locator('app-intranet').getByRole('tab', { name: 'Recibo' }).click();
const stored = (page: Page, key: string) =>
  page.evaluate((name) => localStorage.getItem(name), key);

test('a customer sees the bill in detail and saves it @iphone', async ({
  page,
  phone,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('victor');
  await shows('¡Hola, Víctor!');
  const row = page.getByRole('button', { name: /mis? recibos?$|saldo a favor/ });
  await expect(row).toHaveText('Ver el detalle de mis recibos');
  await footerBill(page);
  await expect(page.getByText('Mi recibo', { exact: true }).last()).toBeVisible();
  await web(page).getByRole('button', { name: 'Descargar PDF' }).click();
  await expect.poll(() => phone.shown).toContain('a.pdf'); // the page has sent the name "../../a.pdf"
  await page.locator('app-iframe').getByRole('button', { name: 'Volver' }).click();
  await shows('¡Hola, Víctor!');
  await expect(row).toHaveText('Ver el detalle de mi recibo'); // by now the home knows that there is one bill

  await backEnd({ operation: 'verolisurl', times: 1, change: { verolisURL: '' } });
  await backEnd({
    operation: 'consultdebts',
    times: 1,
    change: { positiveAmount: { amount: 15.5 } },
  });
  await row.click();
  await shows(MISSING); // the answer has no address
  await tap(page, /^reintentar$/i);
  await expect(row).toHaveText('Tienes un saldo a favor revísalo aquí');
  await row.click();
  await web(page).getByRole('button', { name: 'Pagar mi recibo' }).click();
  await shows('Recibos a pagar');
  await tapBack(page);
  await shows('¡Hola, Víctor!');
});

test('links open the bill and its payment, or the home where there are none', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  await openLink(page, 'qpr-verolishogar');
  await expect(web(page).getByText('Tu recibo en detalle')).toBeVisible();
  const restarted = page.waitForEvent('load');
  await page.locator('app-iframe').getByRole('button', { name: 'Volver' }).click();
  await restarted;
  await shows('¡Hola, Carmen!');
  expect(await stored(page, 'deeplinkVerolis')).toBeNull();

  await openLink(page, 'zelpagosmovil');
  await shows('Recibos a pagar');
  await pressBack(page);
  await shows('¡Hola, Carmen!');

  for (const key of ['verolis', 'pagosmovil']) {
    await backEnd({ operation: 'consultdebts', times: 1, status: 500 });
    await backEnd({ operation: 'getinvoices', times: 1, status: 500 });
    await openLink(page, key);
    await expect(page).toHaveURL(/\/(intranet\/summary|receipt-mobile\/error-(stop|list))$/);
  }
});

test('after a link to a bill, a tap on the title above a payment does nothing', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  let starts = 0;
  page.on('load', () => starts++);
  const tapTitle = async () => {
    await tap(page, 'Realizar pago');
    await expect(web(page).getByText('Total a pagar')).toBeVisible();
    await page.locator('app-iframe ion-title').click();
    await page.waitForTimeout(500);
    await expect(page).toHaveURL('/intranet/summary/payment/true');
    expect(starts).toBe(0);
  };
  await openLink(page, 'verolis');
  await web(page).getByRole('button', { name: 'Pagar mi recibo' }).click();
  await shows('Recibos a pagar');
  await tapTitle();

  await backEnd({ operation: 'getinvoices', times: 1, delay: 1500 });
  await page.locator('app-iframe').getByRole('button', { name: 'Volver' }).click();
  await shows('Recibos a pagar');
  await tapBack(page);
  await shows('¡Hola, Paola!');
  await backEnd({ operation: 'getinvoices', times: 1, delay: 1500 });
  await openLink(page, 'verolis');
  await expect(page.locator('app-deep-link').getByRole('status')).toBeVisible();
  await tapBack(page); // leaves before the bill has come
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  await tapTitle();

  await page.goto('/');
  await shows('¡Hola, Paola!');
  await backEnd({ operation: 'getinvoices', times: 1, delay: 1500 });
  await openLink(page, 'verolis');
  await expect(page.locator('app-deep-link').getByRole('status')).toBeVisible();
  await page.goto('/'); // closes the app before the bill has come
  await shows('¡Hola, Paola!');
  starts = 0;
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  await tapTitle();
});

test('links to bills lead home for a line without bills', async ({ page, shows, signIn }) => {
  await signIn('jose');
  await shows('Mis paquetes');
  for (const key of ['verolis', 'pagosmovil']) {
    await openLink(page, 'descubre');
    await shows('Descubre');
    await openLink(page, key);
    await shows('Mis paquetes');
    await page.waitForTimeout(500); // a question would have opened by now
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
  }
  expect(await stored(page, 'deeplinkVerolis')).toBeNull();
});

test('on an iPhone the bill has a window of its own, which leads back into the app', async ({
  page,
  shows,
  signIn,
  recorded,
}) => {
  const { given, tell, isOpen } = await windowAbove(page, 'ios');
  await signIn('victor');
  await shows('¡Hola, Víctor!');
  const origin = new URL(page.url()).origin;
  await footerBill(page);
  await isOpen(true);
  expect(await given()).toEqual([
    ['origen', '1'],
    ['callback', `${origin}/intranet/summary`],
    ['callbackPayment', `${origin}/`],
  ]);
  const data = { base64: 'data:application/pdf;base64,JVBE\nRi0=', fileName: '../../a.pdf' };
  await tell({ type: 'message', data: { event_id: 'DescargaPdf', data } });
  await expect
    .poll(async () => (await recorded()).find(({ what }) => what === 'save')?.with)
    .toMatchObject({ path: 'a.pdf', data: 'JVBERi0=' });
  await tell({ type: 'loadStart', url: `${origin}/intranet/summary?x=1` });
  await isOpen(true); // this is not the address at which the window closes
  await tell({ type: 'loadStart', url: `${origin}/` });
  await isOpen(false);
  await shows('Recibos a pagar');
  await tapBack(page);
  await shows('¡Hola, Víctor!');

  await footerBill(page);
  await isOpen(true);
  const restarted = page.waitForEvent('load');
  await tell({ type: 'loadStart', url: `${origin}/intranet/summary` });
  await restarted;
  await shows('¡Hola, Víctor!');

  await openLink(page, 'verolis');
  await isOpen(true);
  await expect(page).toHaveURL('/intranet/summary'); // there is no empty page below the window
});

test('on an iPhone the bills of a bundle lead to their payment', async ({
  page,
  shows,
  signIn,
}) => {
  const { given, tell, isOpen } = await windowAbove(page, 'ios');
  await signIn('renato');
  await shows('¡Hola, Renato!');
  const origin = new URL(page.url()).origin;
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  const payment = '/intranet/summary/receipt-list/receipt-payment-jx';
  for (const [part, address] of [
    ['Ver detalle hogar', `https://bills.example${payment}?paid=1`],
    ['Ver detalle móvil', origin + payment],
  ] as const) {
    await open(page, '/intranet/summary/receipt/jx');
    await shows('Selecciona el producto que deseas ver');
    await tap(page, part);
    await isOpen(true);
    const callback = `${origin}/intranet/summary/receipt/jx`;
    expect(await given()).toEqual([
      ['origen', '1'],
      ['callback', callback],
      ['callbackPayment', ''],
    ]);
    await tell({ type: 'loadStart', url: callback });
    await isOpen(false);
    await shows('Selecciona el producto que deseas ver');
    await tap(page, part);
    await isOpen(true);
    await tell({ type: 'loadStart', url: address });
    await isOpen(false);
    await shows('Selecciona el monto a pagar');
  }
});

test('a customer sets up scheduled payments', async ({ page, shows, signIn, backEnd }) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  const calendar = page.getByRole('button', { name: 'Pagos programados' });
  await backEnd({ operation: 'schedulePaymentIframe', times: 1, status: 500 });
  await calendar.click();
  await shows('¡Oh no, algo sucedió!');
  await tap(page, 'ENTENDIDO'); // the page stays, so that the customer can try again
  await shows('Recibos a pagar');
  const request = page.waitForRequest(/schedulePaymentIframe/);
  await calendar.click();
  const { dueDate } = (await request).postDataJSON() as { dueDate: string };
  await expect(page.getByText('Pago Programado', { exact: true })).toBeVisible();
  await expect(web(page).getByText(`/programado?dia=${dueDate}`)).toBeVisible();
  expect(dueDate).toBe(inDays(-38).slice(8)); // the day of the first bill

  await page.evaluate(() => postMessage({ back: true, screen: 'confirmation' }, '*')); // a message that does not come from the frame
  await web(page).getByRole('button', { name: 'Programar' }).click(); // a message that does not ask to leave
  await page.waitForTimeout(300);
  await expect(page).toHaveURL('/schedule-payment-iframe');
  await web(page).getByRole('button', { name: 'Volver a la app' }).click();
  await shows('¡Hola, Paola!');
  await expect(calendar).toHaveCount(0);

  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  await backEnd({ operation: 'schedulePaymentIframe', times: 1, delay: 1000 });
  await calendar.click();
  await tapBack(page);
  await shows('¡Hola, Paola!');
  await page.waitForTimeout(1500); // the late answer must not open a page
  await expect(page).toHaveURL('/intranet/summary');
});

test('scheduled payments that never load show an error', async ({ page, shows, signIn }) => {
  await page.clock.install();
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  await page.route('**/programado?*', () => undefined);
  await page.getByRole('button', { name: 'Pagos programados' }).click();
  await expect(page.getByText('Pago Programado', { exact: true })).toBeVisible();
  await page.clock.runFor(31_000);
  await shows('¡Oh no, algo sucedió!');
  await tap(page, /^reintentar$/i);
  await shows('¡Hola, Paola!');
});

test('a bundle whose services have their own bills pays the oldest month first', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('renato');
  await shows('¡Hola, Renato!');
  await tap(page, 'Pagar');
  await shows('Recibos a pagar');
  await open(page, '/intranet/summary/receipt-list/receipt-payment-jx');
  await shows('Selecciona el monto a pagar');
  await expect(page.getByRole('group')).toContainText(['Venció el', 'Vence el']);
  const bills = page.getByRole('radio');
  await expect(bills).toHaveCount(4);
  for (const [i, isOpen] of [true, true, false, false].entries())
    await expect(bills.nth(i)).toBeEnabled({ enabled: isOpen });
  await expect(bills.nth(0)).toBeChecked();
  await bills.nth(1).click();

  for (const answer of [{ status: 500 }, { change: { responseData: {} } }]) {
    await backEnd({ operation: 'generatewebviewtokenpaychk', times: 1, ...answer });
    await tap(page, 'CONTINUAR');
    await shows('¡Oh no, algo sucedió!');
    await expect(page.getByText('Inténtalo nuevamente')).toBeVisible();
    await tap(page, 'ENTENDIDO');
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await expect(bills.nth(0)).toBeChecked(); // the bills are loaded again, so the first is chosen again
    await bills.nth(1).click();
  }
  await tap(page, 'CONTINUAR');
  await expect(web(page).getByText('Total a pagar: S/ 49.90')).toBeVisible();
  await web(page).getByRole('button', { name: 'Pagar' }).click();
  await expect(page.getByText('Pago exitoso')).toBeVisible();
  await page.getByRole('button', { name: 'Cerrar' }).click();
  await shows('¡Hola, Renato!');
});

test('a bundle has a bill for its home and one for its lines', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('renato');
  await shows('¡Hola, Renato!');
  await open(page, '/intranet/summary/receipt/jx');
  await shows('Selecciona el producto que deseas ver');
  await backEnd({ operation: 'verolisurlhogar', times: 1, status: 500 });
  await tap(page, 'Ver detalle hogar');
  await shows(MISSING);
  await page.goBack();
  await shows('Selecciona el producto que deseas ver');
  for (const [part, path] of [
    ['Ver detalle hogar', 'verolisurlhogar'],
    ['Ver detalle móvil', 'verolisurlmovil'],
  ] as const) {
    await tap(page, part);
    await expect(web(page).getByText(`/recibo?de=${path}`)).toBeVisible();
    await page.locator('app-iframe').getByRole('button', { name: 'Volver' }).click();
    await shows('Selecciona el producto que deseas ver');
  }
});

test('a bundle without a mobile line has the bill of its home in detail', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('clara');
  await shows('¡Hola, Clara!');
  await footerBill(page);
  await expect(web(page).getByText('/recibo?de=verolisurlhogar')).toBeVisible();
  await open(page, '/intranet/summary/receipt/jx');
  await shows('Selecciona el producto que deseas ver');
  await expect(page.getByRole('button', { name: /^Ver detalle/ })).toHaveText('Ver detalle hogar');
});
