import type { Page } from '@playwright/test';
import { expect, expire, hasFetchedAhead, test } from '../journey.ts';

/** Closes the notice, and waits until it is gone: the next start may show the same one at once. */
const understand = async (page: Page) => {
  const notice = await page.locator('ion-modal').elementHandle();
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await notice.waitForElementState('hidden');
};
const refreshes = (requests: string[]) =>
  requests.filter((request) => request === 'POST refreshtoken');

test('an expired session is refreshed once, at the start and at home', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  await expire(page, 'carmen');
  requests.length = 0;
  await page.goto('/');
  await shows('¡Hola, Carmen!');
  expect(refreshes(requests)).toHaveLength(1);

  await expire(page, 'carmen');
  await page.getByRole('button', { expanded: false, name: 'Internet' }).click();
  requests.length = 0;
  await page.getByRole('button', { name: 'Prepago' }).click();
  await expect(page.getByText('Paquete 7 días')).toBeVisible();
  await shows('¡Hola, Carmen!');
  expect(refreshes(requests)).toHaveLength(1);
});

for (const { phone, isSealed } of [
  { phone: 'keeps the key', isSealed: true },
  { phone: 'keeps no key', isSealed: false }, // encrypted tokens could not be decrypted at the next start
])
  test(`unencrypted tokens of an earlier version still work on a phone that ${phone}`, async ({
    page,
    shows,
    signIn,
    requests,
  }) => {
    if (!isSealed)
      await page.addInitScript(() => {
        IDBFactory.prototype.open = () => {
          throw new Error('no room');
        };
      });
    await signIn('lucia');
    await shows('¡Hola, Lucía!');
    const stored: Record<string, string> = await page.evaluate(() => ({ ...localStorage }));
    for (const secret of ['jwt_login_tobe', 'access_token', 'refresh_token', 'user_data'])
      expect(stored[secret].startsWith('sealed:')).toBe(isSealed);
    await page.goto('/');
    await shows('¡Hola, Lucía!');
    expect(refreshes(requests)).toEqual([]);
  });

for (const { clock, minutes } of [
  { clock: 'ahead', minutes: 16 },
  { clock: 'behind', minutes: -60 },
])
  test(`a phone whose clock is ${clock} can be used like any other`, async ({
    page,
    shows,
    requests,
  }) => {
    await page.clock.install({ time: Date.now() + minutes * 60_000 });
    await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
    await page.goto('/');
    await page.getByRole('button', { name: 'Iniciar Sesión' }).click();
    await page.getByRole('button', { name: 'Todos mis productos' }).click();
    await page.getByLabel('Nº de documento').fill('11111111');
    await page.getByRole('button', { name: 'Continuar' }).click();
    for (const digit of '123456')
      await page.getByRole('button', { name: digit, exact: true }).click();
    await shows('¡Hola, Lucía!');
    await page.reload();
    await shows('¡Hola, Lucía!');
    expect(refreshes(requests)).toEqual([]);
    await page.clock.fastForward('16:00');
    await page.waitForTimeout(1000); // the first requests of the home renew the session, too
    await page.reload();
    await shows('¡Hola, Lucía!');
    expect(refreshes(requests)).toHaveLength(1);
  });

test('a token that the back end no longer takes is refreshed once', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await backEnd({ operation: 'balances', status: 401, times: 1 });
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await expect(page.getByText('18.5 GB')).toBeVisible();
  expect(refreshes(requests)).toHaveLength(1);
});

for (const { refusal, change } of [
  { refusal: 400 },
  { refusal: 500, change: { exceptionDetails: [{ description: 'Error 203' }] } },
])
  test(`a session that the gateway refuses with ${refusal} ends without a trace`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn('lucia');
    await shows('¡Hola, Lucía!');
    await backEnd({ operation: 'refreshtoken', status: refusal, change });
    await expire(page, 'lucia');
    await page.goto('/');
    await shows('Mi Zelkoran');
    const stored = await page.evaluate(() => Object.keys(localStorage));
    expect(stored).not.toContain('refresh_token');
    expect(stored).not.toContain('customerModel');
  });

test('a customer whose phone has lost the tokens can sign in at once', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.evaluate(() => {
    for (const key of ['access_token', 'refresh_token']) localStorage.removeItem(key);
  });
  await page.goto('/');
  await shows('Mi Zelkoran');
  expect(refreshes(requests)).toEqual([]);
});

for (const { name, answer, code } of [
  { name: 'fails', answer: { status: 503 }, code: 'MSRT-503' },
  { name: 'makes no sense', answer: { change: { jwt: 'no token' } }, code: 'MSRT-' },
])
  test(`a refresh that ${name} leaves the customer signed in`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn('lucia');
    await shows('¡Hola, Lucía!');
    await backEnd({ operation: 'refreshtoken', times: 1, ...answer });
    await expire(page, 'lucia');
    await page.goto('/');
    await shows('¡Oh no, algo sucedió!');
    await expect(page.getByText(`Código de error: ${code}`, { exact: true })).toBeVisible();
    await page.getByRole('button', { name: 'ENTENDIDO' }).click();
    await shows('¡Hola, Lucía!');
  });

for (const { code, ...answer } of [
  { code: 'MSSA-503', operation: 'settingsapp', status: 503 },
  { code: 'MSSA-0', operation: 'settingsapp', lost: true },
  { code: 'MSRT-429', operation: 'refreshtoken', status: 429 },
  { code: 'MSRT-503', operation: 'refreshtoken', status: 503 },
  { code: 'MSRT-0', operation: 'refreshtoken', lost: true },
] as const)
  test(`a returning customer stays signed in, however often the start ends with ${code}`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn('lucia');
    await shows('¡Hola, Lucía!');
    await backEnd(answer);
    await expire(page, 'lucia');
    await page.goto('/');
    for (let notice = 1; notice <= 3; notice++) {
      await expect(page.getByText(`Código de error: ${code}`, { exact: true })).toBeVisible();
      if (notice === 3) await page.request.delete('/back-end'); // ends the failures
      await understand(page);
    }
    await shows('¡Hola, Lucía!');
  });

for (const { code, ...answer } of [
  { code: 'MSRT-401', status: 401 },
  { code: 'MSRT-500', status: 500 },
  { code: 'MSRT-', body: null },
  { code: 'MSRT-', body: {} },
])
  test(`a session that is refused twice leads to the sign-in: ${JSON.stringify(answer)}`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn('lucia');
    await shows('¡Hola, Lucía!');
    await backEnd({ operation: 'refreshtoken', ...answer });
    await expire(page, 'lucia');
    await page.goto('/');
    for (let notice = 1; notice <= 2; notice++) {
      await expect(page.getByText(`Código de error: ${code}`, { exact: true })).toBeVisible();
      await understand(page);
    }
    await shows('Mi Zelkoran');
  });

test('no spinner stays when the session expires while the products load', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await backEnd({ operation: 'v1/products', delay: 3000, times: 1 });
  await backEnd({ operation: 'refreshtoken', status: 503, times: 2 });
  const asked = page.waitForRequest(/v1\/products/);
  await signIn('lucia');
  await asked;
  await page.evaluate(() => {
    const later = Date.now() + 3_600_000;
    Date.now = () => later;
  });
  await shows('¡Oh no, algo sucedió!');
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await shows('¡Hola, Lucía!');
});

test('without a network nothing is sent; with it back the customer is still signed in', async ({
  page,
  context,
  shows,
  signIn,
  requests,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  await hasFetchedAhead(page);
  await page.waitForLoadState('networkidle');
  await expire(page, 'carmen'); // the refresh token has expired, too
  await page.getByRole('button', { expanded: false, name: 'Internet' }).click();
  const other = page.getByRole('button', { name: 'Prepago' });
  await expect(other).toBeVisible(); // the code of the list has loaded
  await context.setOffline(true);
  requests.length = 0;
  await other.click();
  await shows('¡Oh no, parece qué no tienes conexión!');
  expect(requests).toEqual([]);
  await context.setOffline(false);
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await page.goto('/'); // a new start, as after Android has closed the app
  await shows('¡Hola, Carmen!');
});

for (const seconds of [0, 11])
  test(`a start without a network goes on when the network comes back after ${seconds} seconds @iphone`, async ({
    page,
    shows,
    signIn,
  }) => {
    await signIn('lucia');
    await shows('¡Hola, Lucía!');
    // only the browser's flag says "offline": on a phone the app's files open without a network
    await page.addInitScript(() => {
      let hasNetwork = false;
      Object.defineProperty(navigator, 'onLine', { get: () => hasNetwork });
      addEventListener('online', () => (hasNetwork = true), { capture: true });
    });
    await page.clock.install();
    await page.goto('/?phone=ios'); // an iPhone, where the notice does not close the app
    await shows('¡Oh no, parece qué no tienes conexión!');
    await page.clock.runFor(seconds * 1000);
    await page.evaluate(() => dispatchEvent(new Event('online')));
    await page.getByRole('button', { name: 'Entiendo' }).click();
    await shows('¡Hola, Lucía!');
  });

test('when the network is lost during the start, no error covers the page that says so', async ({
  page,
  context,
  shows,
  signIn,
  backEnd,
  recorded,
  isIphone,
}) => {
  test.skip(isIphone, 'no app closes itself there');
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await backEnd({ operation: 'settingsapp', delay: 20_000, times: 1 });
  await page.goto('/?phone=android');
  await hasFetchedAhead(page);
  await context.setOffline(true);
  await shows('¡Oh no, parece qué no tienes conexión!');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await page.getByRole('button', { name: 'Entiendo' }).click();
  expect(await recorded()).toContainEqual(expect.objectContaining({ to: 'phone', what: 'exit' }));
  await context.setOffline(false);
});
