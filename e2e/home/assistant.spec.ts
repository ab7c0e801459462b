import type { Page } from '@playwright/test';
import { assistantHears, expect, open, test } from '../journey.ts';
import { windowAbove } from '../window-above.ts';

const MESSAGE = '¿Cuánto cuestan Internet & TV + fijo? #hogar';
const WAITS = 'Estamos procesando la comunicación con asistencia';

/** Opens the assistant as a page does that asks for help: with a message. */
const ask = async (page: Page) => {
  await page.evaluate(
    (message) => localStorage.setItem('messageData', JSON.stringify(message)),
    MESSAGE,
  );
  await open(page, '/intranet/chatbot');
};

test('the assistant opens above the app with the unchanged message, and leads back to the home', async ({
  page,
  shows,
  signIn,
}) => {
  const above = await windowAbove(page, 'android');
  await page.clock.install();
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  const late = () => page.clock.runFor(31_000);
  for (const leave of [
    () => above.tell({ type: 'message', data: { callback: '/intranet/summary' } }),
    () => above.tell({ type: 'exit' }),
    () => above.tell({ type: 'loadError' }),
    late, // the page of the assistant never loads
  ]) {
    await ask(page);
    await above.isOpen(true);
    const { url, ...options } = (await above.page())!;
    expect(new URL(url).searchParams.get('description')).toBe(MESSAGE);
    expect(options).toEqual({ keepsTo: 'oriba-app?' }); // the window has no bar
    await expect(page.getByText(WAITS)).toBeVisible();
    if (leave !== late) {
      await above.tell({ type: 'loadStop' });
      await above.tell({ type: 'message', data: 'hello' });
      await late();
      await above.isOpen(true);
    }
    await leave();
    await above.isOpen(false);
    await shows('¡Hola, Lucía!');
    await expect(page.locator('app-chatbot')).toHaveCount(0);
    expect(await page.evaluate(() => localStorage.getItem('messageData'))).toBeNull();
  }
});

test("a phone without the operator's browser shows the assistant in its own browser", async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  const asked = page.waitForRequest(/\/webview\?/);
  await ask(page);
  await assistantHears(page, '¿Cuánto cuestan Internet');
  const { searchParams } = new URL((await asked).url());
  const who = { phone: '987654321', nationalIDType: 'DNI', nationalID: '11111111' };
  expect(Object.fromEntries(searchParams)).toMatchObject(who);
  await shows('¡Hola, Lucía!');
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
