import type { Page } from '@playwright/test';
import { expect, open, openLink, pressBack, sleep, test } from '../journey.ts';

const PAGE = '/intranet/zelkoran-club/club-roulette';
const spin = (page: Page) => page.getByRole('button', { name: 'Girar la ruleta' });
const claims = (requests: string[]) => requests.filter((request) => request === 'POST canjearBono');

test('a top-up gives one turn of the wheel, and the customer gets the prize that the wheel shows', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await page.clock.install();
  await signIn('flor');
  await shows('¡Hola, Flor!');
  await page.locator('app-intranet').getByRole('tab', { name: 'Beneficios' }).click();
  await page.getByRole('button', { name: 'Ruleta prepaguera' }).click();
  await shows('¡Felicitaciones!');
  await spin(page).dblclick();
  await page.getByRole('button', { name: 'términos y condiciones' }).click();
  await page.getByRole('button', { name: 'Aceptar' }).click();
  await shows('¡Felicitaciones!'); // the wheel is still turning
  await page.clock.fastForward(13_500);
  await shows('¡Ganaste!');
  await expect(page.getByRole('dialog', { name: 'Tu premio: 1 GB por 1 día' })).toBeFocused();
  for (const text of ['1 GB', 'por 1 día', 'Tu premio está activo'])
    await expect(page.locator('ion-modal').getByText(text, { exact: true })).toBeVisible();
  await page.locator('ion-modal').getByRole('button', { name: 'Cerrar' }).click();
  await shows('¡Recarga y activa la ruleta!');
  expect(claims(requests)).toHaveLength(1);

  await page.locator('app-club-roulette').getByRole('button', { name: 'Volver' }).click();
  await page.getByRole('button', { name: 'Ruleta prepaguera' }).click();
  await shows('¡Recarga y activa la ruleta!');

  const asked = requests.length;
  await open(page, '/intranet/summary');
  await shows('¡Hola, Flor!');
  await expect.poll(() => requests.slice(asked)).toContain('POST balances'); // the prize is among them
});

for (const { how, exception } of [
  { how: 'fails', exception: { status: 500 } },
  { how: 'is refused', exception: { change: { responseCode: '1300' }, status: 200 } },
])
  test(`the wheel does not turn when the claim ${how}, and the customer can try again`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn('flor');
    await shows('¡Hola, Flor!');
    await open(page, PAGE);
    await shows('¡Felicitaciones!');
    await backEnd({ operation: 'canjearBono', times: 1, ...exception });
    await spin(page).click();
    await shows('¡Oh no, algo sucedió!');
    await expect(page.locator('.disc')).toHaveCSS('rotate', '135deg');
    await page.getByRole('button', { name: 'Reintentar' }).click();
    await shows('¡Felicitaciones!');
    const claim = page.waitForResponse(/canjearBono/);
    await spin(page).click();
    await claim;
    await expect(page.locator('.disc')).not.toHaveCSS('rotate', '135deg');
  });

test('the wheel turns although the answer is lost', async ({ page, shows, signIn, backEnd }) => {
  await signIn('flor');
  await shows('¡Hola, Flor!');
  await open(page, PAGE);
  await shows('¡Felicitaciones!');
  await backEnd({ operation: 'canjearBono', lost: true });
  await spin(page).click();
  await expect(page.getByRole('dialog', { name: 'Tu premio: 1 GB por 1 día' })).toBeVisible({
    timeout: 30_000,
  });
});

test('the roulette can be loaded again after a failure, and fits the selected line', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('flor');
  await shows('¡Hola, Flor!');
  await backEnd({ operation: 'getAvailablePromotions', status: 500, times: 1 });
  await open(page, PAGE);
  await shows('¡Oh no, algo sucedió!');
  const asked = requests.length;
  await page.getByRole('button', { name: 'Reintentar' }).click();
  await shows('¡Felicitaciones!');
  expect(requests.slice(asked)).toEqual(Array(2).fill('POST getAvailablePromotions'));

  await open(page, '/intranet/summary');
  await shows('¡Hola, Flor!');
  await page.getByRole('button', { expanded: false, name: 'Prepago' }).click();
  await page.locator('ion-modal').getByRole('button', { name: '953 000 012' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await open(page, PAGE);
  await shows('¡Recarga y activa la ruleta!');
});

test('the roulette can be left while it loads', async ({ page, shows, signIn, backEnd }) => {
  await signIn('flor');
  await shows('¡Hola, Flor!');
  await backEnd({ operation: 'getAvailablePromotions', delay: 5000 });
  await open(page, PAGE);
  await expect(page.locator('app-external-spinner')).toBeVisible();
  await page.locator('app-club-roulette').getByRole('button', { name: 'Volver' }).click();
  await shows(/¡Bienvenido a/);
});

test('after a top-up a link leads to a turn of the wheel', async ({ page, shows, signIn }) => {
  await signIn('jose');
  await shows('¡Hola, José!');
  await page.getByRole('button', { name: 'Recargar', exact: true }).click();
  await shows('Recarga');
  await page.getByRole('button', { name: 'Continuar' }).click();
  const payment = page.frameLocator('app-iframe iframe');
  await payment.getByRole('button', { name: 'Pagar' }).click();
  await expect(page.getByText('Pago exitoso')).toBeVisible();
  await page.getByRole('button', { name: 'Cerrar' }).click();
  await shows('¡Hola, José!');
  await open(page, '/intranet/deeplink/zclub-ruleta');
  await shows('¡Felicitaciones!');
});

test('a customer who leaves while the wheel turns sees the prize on return', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await page.clock.install();
  await signIn('flor');
  await shows('¡Hola, Flor!');
  await open(page, PAGE);
  await shows('¡Felicitaciones!');
  await backEnd({ operation: 'canjearBono', change: { responseCode: 0 }, delay: 1500 });
  const claimed = page.waitForResponse(/canjearBono/);
  await spin(page).click();
  await pressBack(page); // has no effect before the answer
  await (await claimed).finished();
  await page.locator('app-club-roulette').getByRole('button', { name: 'Volver' }).click();
  await shows(/¡Bienvenido a/);
  await page.getByRole('button', { name: 'Ruleta prepaguera' }).click();
  await shows('¡Felicitaciones!'); // the wheel turns to the prize that was claimed before
  await page.clock.runFor(13_500);
  await shows('¡Ganaste!');
});

test('a turn from a new top-up shows when the customer comes back to the roulette', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('flor');
  await shows('¡Hola, Flor!');
  const has = (responseCode: string | number) =>
    backEnd({ operation: 'getAvailablePromotions', change: { responseCode }, times: 2 });
  await has('1209');
  await open(page, PAGE);
  await shows('¡Recarga y activa la ruleta!');
  // a link and a return to the app ask again, too
  const asked = () => requests.filter((request) => request.endsWith('Promotions')).length;
  await has('1209');
  await openLink(page, 'zclub-ruleta');
  await expect.poll(asked).toBe(4);
  await shows('¡Recarga y activa la ruleta!');
  await has('1209');
  await sleep(page, 0);
  await expect.poll(asked).toBe(6);
  await shows('¡Recarga y activa la ruleta!');
  await page.getByRole('button', { name: 'términos y condiciones' }).click();
  await expect(page.getByRole('button', { name: 'Aceptar' })).toBeVisible();
  const beside = page.waitForEvent('popup');
  await page.frameLocator('iframe').getByRole('link').click();
  await (await beside).close();
  await has(0);
  await pressBack(page);
  await shows('¡Felicitaciones!');
});
