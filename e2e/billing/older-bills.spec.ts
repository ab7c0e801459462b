import type { Page } from '@playwright/test';
import { expect, open, tapBack, test } from '../journey.ts';

const pay = (page: Page) => page.getByRole('button', { name: 'Pagar', exact: true }).click();
const REFUSED = 'No hemos podido continuar con tu transacción';
const bills = (page: Page) => page.locator('app-bill-list li');
/** Picks another product in the list below the present one, which two quick taps open. */
const pick = async (page: Page, name: RegExp) => {
  const selector = page.locator('app-receipt-all app-select button');
  await expect(selector).toHaveAttribute('aria-expanded', 'false');
  await selector.dblclick({ delay: 100 });
  await expect(selector).toHaveAttribute('aria-expanded', 'true');
  await page.locator('app-select-list').getByRole('button', { name }).click();
};

test('the bills of a home show, and those of another home once it is picked', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('victor');
  await shows('¡Hola, Víctor!');
  await pay(page);
  await shows('Recibos a pagar');
  await expect(page).toHaveURL('/receipt-mobile/receipt-all');
  await expect(bills(page)).toHaveCount(1);
  await expect(bills(page)).toContainText(/Vence el \d\d [a-z]{3} ?S\/ 169.90/);
  await expect(page.getByRole('checkbox')).toHaveCount(0);
  await expect(page.getByText('Pronto podrás pagar tus recibos por aquí.')).toBeVisible();
  await expect(page.getByRole('button', { name: /Continuar|Realizar/ })).toHaveCount(0);

  await backEnd({ operation: 'consultdebts', times: 1, delay: 1500 });
  const debit = { showInProcessMessage: true, availableToSchedulePayment: false };
  await backEnd({ operation: 'debitoAutomatico', change: debit, times: 1 });
  requests.length = 0;
  await pick(page, /Fibra|Internet/);
  await expect(page.getByText('S/ 169.90')).toHaveCount(0); // the old bills are gone before the new ones have come
  await shows('Recibos a pagar');
  await expect(bills(page)).toHaveCount(2);
  await expect(bills(page).first()).toContainText(/Venció el \d\d [a-z]{3} ?S\/ 99.90/);
  await expect(page.getByText('No realices el pago de tu recibo')).toBeVisible();
  await expect(page.getByText('paga por tu banco')).toHaveCount(0);
  expect(requests.filter((name) => name === 'GET debitoAutomatico')).toHaveLength(1);

  await tapBack(page);
  await shows('¡Hola, Víctor!');
  await expect(page.locator('app-summary app-select')).toContainText('(1)2323232'); // the home keeps the product that was picked there
});

test('a mobile line of an older back office shows its bills', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('victor');
  await shows('¡Hola, Víctor!');
  await pay(page);
  await shows('Recibos a pagar');
  // this debit cannot pay the bill, and the app cannot either
  const debit = { showNormalMessage: true, showInProcessMessage: true };
  const change = { ...debit, availableToSchedulePayment: false };
  await backEnd({ operation: 'debitoAutomatico', change });
  await pick(page, /938 383 838/);
  await expect(page).toHaveURL('/receipt-mobile');
  await shows('Recibos a pagar');
  await expect(bills(page)).toHaveCount(1);
  await expect(bills(page)).toContainText(/Venció el \d\d [a-z]{3} ?S\/ 39.90/);
  await expect(page.getByRole('checkbox')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Continuar' })).toHaveCount(0);
  await expect(page.getByText('Mientras tanto, paga por tu banco')).toBeVisible();
  await expect(page.getByText('con el botón continuar')).toHaveCount(0);
});

test('a home whose payments are closed says so, and nothing covers the notice', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('victor');
  await shows('¡Hola, Víctor!');
  await pay(page);
  await shows('Recibos a pagar');
  await page.route('**/maintenance-6-14.json', (route) =>
    route.fulfill({ json: { state: true, title: 'Volvemos pronto', description: 'Mañana' } }),
  );
  await pick(page, /Internet/);
  await shows('Volvemos pronto');
  await expect(page.getByText('Pago de recibos')).toBeVisible();
});

test('bills that cannot be loaded show an error', async ({ page, shows, signIn, backEnd }) => {
  await signIn('victor');
  await shows('¡Hola, Víctor!');
  await backEnd({ operation: 'consultdebts', times: 1, status: 500 });
  await pay(page);
  await shows(REFUSED);
  for (const [product, answer] of [
    [/Internet/, { status: 500 }],
    [/938 383 838/, { body: {} }], // does not say that nothing is owed
  ] as const) {
    await page.getByRole('button', { name: 'Reintentar' }).click();
    await shows('¡Hola, Víctor!');
    await pay(page);
    await shows('Recibos a pagar');
    await backEnd({ operation: 'consultdebts', times: 1, ...answer });
    await pick(page, product);
    await shows(REFUSED);
  }
});

test('bills that load late do not open after the customer has gone to the profile', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('victor');
  await shows('¡Hola, Víctor!');
  await backEnd({ operation: 'consultdebts', times: 1, delay: 1500 });
  const answer = page.waitForResponse(/consultdebts/).catch(() => null);
  await pay(page);
  await expect(page.locator('app-external-spinner')).toBeVisible();
  await page.getByRole('button', { name: 'Mi perfil' }).click();
  await expect(page).toHaveURL('/auth/profile');
  await expect(page.locator('app-external-spinner')).toHaveCount(0);
  await Promise.race([answer, page.waitForTimeout(2000)]);
  await expect(page).toHaveURL('/auth/profile');
});

test('picking another home while bills load shows that home, not the bills', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('victor');
  await shows('¡Hola, Víctor!');
  await backEnd({ operation: 'consultdebts', times: 1, delay: 3000 });
  await backEnd({ operation: 'widgets', times: 1, delay: 4000 });
  await pay(page);
  // at once, before the spinner covers the home
  await page.locator('app-summary app-select button').dispatchEvent('click');
  await page.locator('ion-modal').getByRole('button', { name: '12323233' }).click();
  await expect(page.locator('app-summary app-select')).toContainText('12323233');
  await shows('¡Hola, Víctor!');
});

test('the footer shows the bill in detail, or an error', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('victor');
  await shows('¡Hola, Víctor!');
  const tab = page.locator('app-intranet').getByRole('tab', { name: 'Recibo' });
  await backEnd({ operation: 'verolisurl', times: 1, status: 500 });
  await tab.click();
  await shows('No pudimos mostrar tus recibos');
  await page.getByRole('button', { name: 'Reintentar' }).click();
  await shows('¡Hola, Víctor!');
  await tab.click();
  await expect(page.getByText('Mi recibo').last()).toBeVisible();
  await expect(page).toHaveURL('/intranet/summary/receipt/detail');
  await expect(page.frameLocator('app-iframe iframe').getByText('/recibo')).toBeVisible();
});

test('a bundle shows the bill of its home and lines', async ({ page, shows, signIn }) => {
  await signIn('angeles');
  await shows(/¡Hola/);
  await page.locator('app-summary app-select button').click();
  await page.locator('ion-modal').getByRole('button', { name: '944 111 222' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await shows(/¡Hola/);
  await pay(page);
  await shows('Recibos a pagar');
  await expect(page).toHaveURL('/receipt-mobile/receipt-all');
  await expect(page.locator('app-receipt-all app-select')).toContainText('944 111 222');
  await expect(bills(page)).toHaveCount(1);
  await expect(page.getByText('Pronto podrás pagar tus recibos por aquí.')).toBeVisible();
});

test('a bundle with other services than the trio pays on the page of all products', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('oscar');
  await shows('¡Hola, Óscar!');
  await pay(page);
  await shows('Recibos a pagar');
  const toPay = page.getByRole('button', { name: 'Realizar pago' });
  await expect(page.getByText('Pronto podrás pagar tus recibos por aquí.')).toBeVisible();
  await expect(toPay).toHaveCount(0);
  await open(page, '/receipt-mobile/receipt-all');
  await expect(page.locator('app-receipt-all')).toContainText('Recibos a pagar');
  await toPay.click();
  await expect(page.getByText('Pago de recibo', { exact: true }).last()).toBeVisible();
  const frame = page.locator('app-iframe iframe');
  await expect(frame.contentFrame().getByText('Total a pagar: S/ 159.90')).toBeVisible();
  expect(await frame.getAttribute('src')).not.toContain('selectProductTitle');
});
