import { sessionOf } from '../../tools/session.ts';
import { expect, test } from '../journey.ts';

test('a returning customer is at home at once, while the products are fresh', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  requests.length = 0;
  await page.goto('/');
  await shows('¡Hola, Lucía!');
  expect(requests).not.toContain('GET products');
  expect(requests).not.toContain('POST refreshtoken');
});

test('an expired session is refreshed once; a refused one ends', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  const expired = sessionOf('lucia', -10)['access_token'];
  const startExpired = async () => {
    await page.evaluate((token) => localStorage.setItem('access_token', token), expired);
    requests.length = 0;
    await page.goto('/');
  };

  await startExpired();
  await shows('¡Hola, Lucía!');
  expect(requests.filter((request) => request === 'POST refreshtoken')).toHaveLength(1);

  await backEnd({ operation: 'refreshtoken', status: 503, times: 1 });
  await startExpired();
  await shows('¡Oh no, algo sucedió!');
  await expect(page.getByText('Código de error: MSRT-503')).toBeVisible();

  await backEnd({ operation: 'refreshtoken', status: 400 });
  await startExpired();
  await shows('Mi Zelkoran');
  const stored = await page.evaluate(() => Object.keys(localStorage));
  expect(stored).not.toContain('refresh_token');
  expect(stored).not.toContain('customerModel');
});

test('a customer without products is told so, and signed out', async ({ page, shows, signIn }) => {
  await signIn('tomas');
  await shows('No cuentas con servicios Zelkoran contratados');
  await page.getByRole('button', { name: 'Salir' }).click();
  await expect(page.getByRole('button', { name: 'Iniciar Sesión' })).toBeVisible();
});

test('failing settings show their code, and a tap tries again', async ({
  page,
  shows,
  backEnd,
}) => {
  await backEnd({ operation: 'settingsapp', status: 500, times: 1 });
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
  await shows('¡Oh no, algo sucedió!');
  await expect(page.getByText('Código de error: MSSA-500')).toBeVisible();
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await shows('Mi Zelkoran');
});

test('the whole app can be closed, and opens again by itself', async ({ page, shows, backEnd }) => {
  await backEnd({ operation: 'settingsapp', change: { statusapp: 0 }, times: 1 });
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
  await shows('Estamos mejorando la app');
  await page.evaluate(() => document.dispatchEvent(new Event('resume')));
  await shows('Mi Zelkoran');
});

test('a newer version in the store can be put off when the settings allow it', async ({
  page,
  shows,
  backEnd,
}) => {
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await backEnd({ operation: 'settingsapp', change: { androidappversion: '1.11.0' } });
  await page.goto('/');
  await shows('Hay una nueva versión de Mi Zelkoran');
  await page.getByRole('button', { name: 'ACTUALIZAR DESPUÉS' }).click();
  await shows('Mi Zelkoran');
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
  await page.waitForResponse(/cat-disconnected-modem/); // the page for this case comes ahead
  await page.waitForLoadState('networkidle');
  await page.getByRole('button', { name: 'Internet' }).click();
  await context.setOffline(true);
  requests.length = 0;
  await page.getByRole('button', { name: 'Prepago' }).click();
  await shows('¡Oh no, parece qué no tienes conexión!');
  expect(requests).toEqual([]);
  await context.setOffline(false);
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await shows('¡Hola, Carmen!');
});
