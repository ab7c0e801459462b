import type { Page } from '@playwright/test';
import { expect, pressBack, test } from '../journey.ts';

const MESSAGE = '¿Cuánto cuestan Internet & TV + fijo? #hogar';

/** A page that asks for help leaves its message, and opens the assistant. */
const ask = (page: Page) =>
  page.evaluate((message) => {
    localStorage.setItem('messageData', JSON.stringify(message));
    history.pushState(null, '', '/intranet/chatbot');
    dispatchEvent(new PopStateEvent('popstate'));
  }, MESSAGE);
const assistant = (page: Page) => page.frameLocator('app-chatbot iframe');

test('the assistant gets the message as it is, and leads back to the home', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await ask(page);
  await expect(assistant(page).getByText(MESSAGE, { exact: true })).toBeVisible();
  await page.evaluate(() => postMessage({ callback: '/intranet/summary' }, '*')); // another window
  const web = page.waitForEvent('popup');
  await assistant(page).getByRole('link', { name: 'Ver la web' }).click();
  await (await web).close();
  await assistant(page).getByRole('link', { name: 'Hacer otra consulta' }).click();
  await expect(assistant(page).getByText('Otra consulta', { exact: true })).toBeVisible();
  await assistant(page).getByRole('button', { name: 'Volver a la app' }).click();
  await shows('¡Hola, Lucía!');
  await expect(page.locator('app-chatbot')).toHaveCount(0);
  expect(await page.evaluate(() => localStorage.getItem('messageData'))).toBeNull();

  await ask(page);
  await expect(assistant(page).getByText(MESSAGE, { exact: true })).toBeVisible();
  await expect(page.locator('app-external-spinner')).toHaveCount(0);
  await pressBack(page);
  await shows('¡Hola, Lucía!');
});

test('an assistant that never comes gives the customer back to the page before', async ({
  page,
  shows,
  signIn,
  backEnd,
  baseURL,
}) => {
  const silence = new URL('/silencio', baseURL);
  silence.port = String(Number(silence.port) + 1);
  await backEnd({ operation: 'webview', change: { url: silence.href } });
  await page.clock.install();
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await ask(page);
  await expect(page.getByText('Estamos procesando la comunicación con asistencia')).toBeVisible();
  await expect(page.locator('app-chatbot iframe')).toBeAttached();
  await page.clock.runFor(31_000);
  await expect(page).toHaveURL('/intranet/summary');
});

for (const exception of [{ status: 500 }, { change: { url: '' } }])
  test(`without an address (${JSON.stringify(exception)}) the support page says so`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await backEnd({ operation: 'webview', ...exception });
    await signIn('lucia');
    await shows('¡Hola, Lucía!');
    await ask(page);
    await expect(page).toHaveURL('/extranet/assistance-traza/assistance-error-service');
  });
