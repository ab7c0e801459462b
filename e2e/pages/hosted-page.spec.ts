import type { Page } from '@playwright/test';
import {
  expect,
  open,
  openLink,
  payUnreported,
  pressBack,
  setNetwork,
  tapBack,
  test,
} from '../journey.ts';

const BILL = '/intranet/summary/payment/true';

/** Opens a payment as the pages for bills and top-ups do. */
const pay = async (page: Page, address = BILL, record = {}) => {
  const url = new URL('/pago', page.url());
  url.port = String(Number(url.port) + 1);
  const external = { title: 'Pago de recibo', url: url.href, ...record };
  await page.evaluate(
    (json) => localStorage.setItem('externalURL', json),
    JSON.stringify(external),
  );
  await open(page, address);
};

const web = (page: Page) => page.frameLocator('app-iframe iframe');

test('a bill is paid in the operator’s page, and back never returns to it', async ({
  page,
  phone,
  shows,
  signIn,
  recorded,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await pay(page);
  await expect(page.getByText('Pago de recibo')).toBeVisible();
  await web(page).getByRole('button', { name: 'Pagar' }).click();
  await expect(page.getByText('Estamos procesando tu pago')).toBeVisible();
  await expect(page.getByText('Pago exitoso')).toBeVisible();

  await web(page).getByRole('button', { name: 'Descargar comprobante' }).click();
  await expect.poll(() => phone.shown).toContain('recibo.pdf'); // the page has sent the name "../../recibo.pdf"
  await web(page).getByRole('button', { name: 'Compartir' }).click();
  await expect.poll(async () => (await recorded()).map(({ what }) => what)).toContain('share');
  expect((await recorded()).map(({ what }) => what)).toContain('pago_exitoso');

  await page.getByRole('button', { name: 'Cerrar' }).click();
  await shows('¡Hola, Lucía!');
  await expect(page.locator('app-iframe')).toHaveCount(0);
  expect(await page.evaluate(() => localStorage.getItem('phoneListRecharged'))).toBeNull();
  expect(await page.evaluate(() => localStorage.getItem('externalURL'))).toBeNull();
});

for (const [name, leave] of [
  ['the arrow', (page: Page) => tapBack(page)],
  ['the phone’s back button', (page: Page) => pressBack(page)],
] as const)
  test(`${name} leads back from a web page that sends the app no message`, async ({
    page,
    shows,
    signIn,
  }) => {
    await signIn('carmen');
    await shows('¡Hola, Carmen!');
    const offer = page.getByRole('button', { name: 'Únete a Zelkoran Total' });
    await offer.click();
    await expect(web(page).getByText('Zelkoran en la web')).toBeVisible();
    await page.evaluate(() => postMessage({ cargando: 'si' }, '*')); // a message from another window than the frame's
    await leave(page);
    await shows('¡Hola, Carmen!');
    await offer.click();
    await expect(web(page).getByText('Zelkoran en la web')).toBeVisible();
  });

const UNSURE = 'Tu pago podría estar en proceso';

/** Makes the payment page lead to another one that never loads. */
const loseNextPage = async (page: Page) => {
  await setNetwork(page, false);
  await web(page)
    .locator('main#pay')
    .evaluate(() => void setTimeout(() => location.reload()));
};

/** From the home to the page on which a top-up is paid. */
const toTopUp = async (page: Page) => {
  await page.getByRole('button', { name: 'Recargar', exact: true }).click();
  await page.getByRole('button', { name: 'Continuar' }).click();
  await expect(web(page).getByRole('button', { name: 'Pagar' })).toBeVisible();
};

/** Pays, while the payment page waits for an answer that never comes. */
const payUnanswered = async (page: Page) => {
  await page.route('**/pago*', (route) =>
    route.request().method() === 'POST' ? undefined : route.continue(),
  );
  await web(page).getByRole('button', { name: 'Pagar' }).click();
  await expect(page.getByText('Estamos procesando tu pago')).toBeVisible();
};

/** Ends the wait of the payment page, as when the customer has to confirm in the app of the bank. */
const bankAsks = async (page: Page) => {
  await web(page)
    .locator('main#pay')
    .evaluate(() => top!.postMessage({ cargando: 'no' }, '*'));
  await expect(page.getByText('Estamos procesando tu pago')).toHaveCount(0);
};

test('a top-up that may have been paid leads home, and never back to its form', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('jose');
  await shows('Mi saldo');
  const endsAtHome = async () => {
    await shows(UNSURE);
    await page.getByRole('button', { name: 'ENTENDIDO' }).click();
    await shows('Mi saldo');
    await expect(page.locator('app-recharge-new, app-iframe')).toHaveCount(0);
  };
  await toTopUp(page);
  await payUnreported(page);
  await loseNextPage(page);
  await shows(UNSURE);
  await setNetwork(page, true);
  await endsAtHome();
  await expect(page.getByText('S/ 22.50')).toBeVisible();

  const leaves = [
    () => page.getByRole('button', { name: 'Cerrar' }).dblclick(), // the second tap must not close the notice
    () => page.reload(), // as an iPhone does while the bank's app is in front
    () => page.goto('/'), // the phone has ended the app meanwhile
    () => bankAsks(page).then(() => page.reload()),
  ];
  for (const leave of leaves) {
    await toTopUp(page);
    await payUnanswered(page);
    await leave();
    await endsAtHome();
  }
});

test('the notice that a payment may be under way shows at one start only, also when a link has started the app', async ({
  page,
  phone,
  shows,
  signIn,
}) => {
  await signIn('jose');
  await shows('Mi saldo');
  await toTopUp(page);
  await payUnanswered(page);
  phone.endApp();
  await page.goto('/');
  await openLink(page, 'recarga');
  await shows(UNSURE);
  // nobody taps "ENTENDIDO"
  await expect.poll(() => page.evaluate(() => localStorage.getItem('externalURL'))).toBeNull();
  phone.endApp();
  await page.goto('/');
  await shows('Mi saldo');
});

test('a top-up that arrives late shows when the customer returns to the home', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('jose');
  await shows('Mi saldo');
  const close = () => page.getByRole('button', { name: 'Cerrar' }).click();
  const leaves = [
    () => bankAsks(page).then(close),
    async () => {
      await close();
      await shows(UNSURE);
      await page.getByRole('button', { name: 'ENTENDIDO' }).click();
    },
  ];
  for (const [i, leave] of leaves.entries()) {
    await toTopUp(page);
    await payUnanswered(page);
    const payment = (await page.locator('app-iframe iframe').getAttribute('src'))!;
    const asked = page.waitForResponse(/balances$/);
    await leave();
    await asked;
    await expect(page.getByText(`S/ ${i + 1}2.50`)).toBeVisible();

    await page.request.post(payment);
    await page.getByRole('button', { name: 'Recargar', exact: true }).click();
    await shows('Recarga');
    await tapBack(page);
    await expect(page.getByText(`S/ ${i + 2}2.50`)).toBeVisible();
  }
});

test('after a confirmed payment a lost network raises no doubt about it', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await pay(page);
  await web(page).getByRole('button', { name: 'Pagar' }).click();
  await expect(page.getByText('Pago exitoso')).toBeVisible();
  await loseNextPage(page);
  await expect(page.getByText('Tu pago se realizó con éxito')).toBeVisible();
  await expect(page.getByText('podría')).toHaveCount(0);
  await setNetwork(page, true);
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await shows('¡Hola, Lucía!');
});

test('a page inside the payment page can close it, too', async ({ page, shows, signIn }) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await pay(page);
  const bank = web(page).frameLocator('iframe');
  await bank.getByRole('button', { name: 'Cancelar en el banco' }).click();
  await shows('¡Hola, Lucía!');
});

test('a top-up remembers the number, and the home loads the balance again', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.evaluate(() =>
    localStorage.setItem('phoneListRecharged', '["911111111","922222222","933333333"]'),
  );
  for (const line of ['944444444', '933333333']) {
    await pay(page, '/extranet/view-recarga-dcp/true', {
      title: 'Recarga',
      iframe_type: 'recargas',
      phone_recharge: line,
    });
    await web(page).getByRole('button', { name: 'Pagar' }).click();
    await expect(page.getByText('Pago exitoso')).toBeVisible();
    requests.length = 0;
    await web(page).getByRole('button', { name: 'Volver a la app' }).click();
    await shows('¡Hola, Lucía!');
    await expect.poll(() => requests).toContain('POST balances');
  }
  expect(await page.evaluate(() => localStorage.getItem('phoneListRecharged'))).toBe(
    '["922222222","933333333","944444444"]',
  );
});

test('the terms open before signing in, and lead back to the same page', async ({
  page,
  shows,
}) => {
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
  await shows('Mi Zelkoran');
  const toTerms = () => page.getByRole('button', { name: 't&c' }).click();
  await toTerms();
  await expect(page.getByText('Términos y condiciones', { exact: true })).toBeVisible();
  await expect(web(page).getByText('Tu cuenta')).toBeVisible();
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await shows('Mi Zelkoran');

  await toTerms();
  await page.reload(); // after a reload there is no page below
  await expect(web(page).getByText('Tu cuenta')).toBeVisible();
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await shows('Mi Zelkoran');
});

test('after a link to a bill, back restarts the app', async ({ page, shows, signIn }) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.evaluate(() => localStorage.setItem('deeplinkVerolis', 'true'));
  await pay(page);
  await expect(page.getByText('Pago de recibo')).toBeVisible();
  const restart = page.waitForEvent('load');
  await pressBack(page);
  await restart;
  await shows('¡Hola, Lucía!');
  expect(await page.evaluate(() => localStorage.getItem('deeplinkVerolis'))).toBeNull();
});
