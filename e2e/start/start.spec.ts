import type { Page } from '@playwright/test';
import { expect, sleep, tap, tapBack, test } from '../journey.ts';

const seenTutorial = (page: Page) =>
  page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));

test('the first start says that it loads, and leads to the on-boarding', async ({
  page,
  shows,
  backEnd,
}) => {
  await seenTutorial(page);
  await backEnd({ operation: 'settingsapp', delay: 3000, times: 1 });
  await page.goto('/');
  await expect(page.getByText('Estamos cargando tu información.')).toBeVisible();
  await shows('Mi Zelkoran');
  await expect(page).toHaveURL(/auth-tobe.on-boarding$/);
});

test('failing settings show their code, and a tap tries again', async ({
  page,
  shows,
  backEnd,
}) => {
  await backEnd({ operation: 'settingsapp', status: 500, times: 2 }); // once for the request ahead, once for the start
  await seenTutorial(page);
  await page.goto('/');
  await shows('¡Oh no, algo sucedió!');
  await expect(page.getByText('Código de error: MSSA-500')).toBeVisible();
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await shows('Mi Zelkoran');
});

test('an app that was closed for all opens again by itself', async ({ page, shows, backEnd }) => {
  let answer!: () => void;
  const isReady = new Promise<void>((go) => (answer = go));
  await page.route('**/general-maintenance.json', async (route) => {
    await isReady;
    const notice = (await (await route.fetch()).json()) as object;
    await route.fulfill({ json: { ...notice, title: '' } });
  });
  await backEnd({ operation: 'settingsapp', change: { statusapp: 0 }, times: 1 });
  await seenTutorial(page);
  await page.goto('/');
  await shows('Estamos mejorando la app');
  await expect(page.getByText('Mi Zelkoran', { exact: true })).toBeVisible();
  await expect(page.locator('ion-button')).toHaveCount(0); // there is nothing that the customer can do
  answer();
  await expect(page.getByText('Volvemos en unas horas')).toBeVisible();
  await sleep(page, 0);
  await expect(page.getByRole('button', { name: 'Iniciar Sesión' })).toBeVisible();
});

test('the notice that top-ups are closed has its own title, and leads home', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('jose');
  await shows('¡Hola, José!');
  await page.goto('/intranet/maintenance-intranet/pay-amounttoup-broke-all');
  await shows('Estamos mejorando la app');
  await expect(page.getByText('Recargas', { exact: true })).toBeVisible();
  await tapBack(page);
  await shows('¡Hola, José!');
});

for (const phone of ['android', 'ios'])
  test(`a newer version in the store can be put off on ${phone}`, async ({
    page,
    shows,
    backEnd,
    recorded,
  }) => {
    await seenTutorial(page);
    await backEnd({
      operation: 'settingsapp',
      change: { androidappversion: '1.11.0', iosappversion: '2.0.0' },
    });
    await page.goto(`/?phone=${phone}`);
    await shows('Hay una nueva versión de Mi Zelkoran');
    await page.getByRole('button', { name: 'ACTUALIZA TU APP' }).click();
    const store = phone === 'ios' ? '/app-store' : '/play-store';
    expect(await recorded()).toContainEqual(
      expect.objectContaining({ to: 'browser', with: expect.stringContaining(store) }),
    );
    await page.getByRole('button', { name: 'ACTUALIZAR DESPUÉS' }).click();
    await shows('Mi Zelkoran');
  });

test('an update that the settings insist on cannot be put off @iphone', async ({
  page,
  shows,
  backEnd,
}) => {
  await page.route('**/general-update.json', () => undefined); // never answered
  await backEnd({
    operation: 'settingsapp',
    change: { androidappversion: '7.0.0', updateandroid: 0, iosappversion: '7.0.0', updateios: 0 },
  });
  await page.goto('/');
  await shows(/¡Tu app se renovó.*para darte lo mejor!/);
  await expect(page.locator('ion-title')).toHaveText('Actualización');
  await expect(page.locator('ion-button')).toHaveText(['ACTUALIZA TU APP']);
});

test('a customer at home may put the update off until the next start', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('jose');
  await shows('¡Hola, José!');
  await backEnd({
    operation: 'settingsapp',
    change: { androidappversion: '1.11.0', iosappversion: '1.11.0' },
  });
  for (const start of [() => page.goto('/'), () => tap(page, 'Actualizar')]) {
    requests.length = 0;
    await start();
    await shows('Hay una nueva versión de Mi Zelkoran');
    await page.getByRole('button', { name: 'ACTUALIZAR DESPUÉS' }).click();
    await shows('¡Hola, José!');
  }
  expect(requests).toContain('GET products'); // "Actualizar" asks for them
});

test('a start asks for its settings and its products under one id', async ({
  page,
  shows,
  signIn,
}) => {
  const ids: string[] = [];
  page.on('request', (request) => {
    if (/settingsapp|v1.products/.test(request.url()))
      ids.push(request.headers()['zenta-serviceid']);
  });
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  const [id] = ids;
  expect(id).toBeTruthy();
  expect(ids).toEqual([id, id]);
});

test('the app starts although its stored data are damaged', async ({ page, shows, signIn }) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  for (const damage of ['{"half', '"a text"', '["a list"]', '7']) {
    await page.evaluate((text) => {
      const keys = ['selectedProduct', 'customerModel', 'hunterBody', 'getJsonGeneralParameter'];
      for (const key of keys) localStorage.setItem(key, text);
    }, damage);
    await page.goto('/');
    await shows(/¡Hola/);
    await expect(page.getByRole('button', { name: 'Comprar paquetes' })).toBeVisible();
  }
});
