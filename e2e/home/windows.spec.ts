import flor from '../../backend/customers/flor.ts';
import { expect, test } from '../journey.ts';
import { windowAbove } from '../window-above.ts';

test('the page for passing on gigabytes opens in a window that leads back to the home', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  const { given, tell, isOpen } = await windowAbove(page, 'android');
  await signIn('lucia');
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Pasar Gigas' }).click();
  await isOpen(true);
  const home = new URL('/intranet/summary', page.url()).href;
  expect(await given()).toEqual([
    ['origen', '1'],
    ['callback', home],
  ]);
  await tell({ type: 'loadStart', url: 'https://gigas.example/hecho' });
  await isOpen(true);
  const asked = requests.length;
  await tell({ type: 'loadStart', url: `${home}?estado=ok` });
  await isOpen(false);
  await shows('Accesos directos');
  await expect.poll(() => requests.slice(asked)).toContain('POST balances');
});

test('a suspended line cannot pass on gigabytes', async ({ page, shows, signIn }) => {
  const { isOpen } = await windowAbove(page, 'android');
  await signIn('hugo');
  await shows('Tienes una suspensión por deuda');
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Pasar Gigas' }).click();
  await shows('Tienes una suspensión por deuda');
  await isOpen(false);
});

test('the app restarts after a line has joined Rodived, and the line stays selected', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const above = await windowAbove(page, 'android');
  await signIn('flor');
  await shows('Accesos directos');
  await page.getByRole('button', { expanded: false, name: 'Prepago' }).click();
  await page.locator('ion-modal').getByRole('button', { name: '953 000 012' }).click();
  await expect(page.getByText('S/ 2.00')).toBeVisible();
  await page.getByRole('button', { name: 'Afiliarme a Rodived' }).click();
  await above.isOpen(true);
  expect((await above.page())?.closeCaption).toMatch(/^X {28}Prepago$/);
  await above.tell({ type: 'loadError', url: 'https://rodived.example/foto.png' });
  await above.isOpen(true);
  const [other, line] = flor.products;
  const joined = { ...line, productID: 10, productName: 'Rodived' };
  await backEnd({ operation: 'v1/products', change: { mobile: [other, joined] } });
  const redirect = `http://127.0.0.1:${Number(new URL(page.url()).port) + 1}/redirect`;
  await above.tell({ type: 'loadError', url: `${redirect}?estado=ok` });
  await above.isOpen(false);
  await shows('Mis beneficios Rodived');
  await expect(page.getByText('S/ 2.00')).toBeVisible();
});

test('a home without internet can order it', async ({ page, shows, signIn }) => {
  const above = await windowAbove(page, 'android');
  await signIn('rita');
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Contratar internet' }).click();
  await above.isOpen(true);
  const window = await above.page();
  expect(window?.url).toMatch(/\/contratar\/internet$/);
  expect(window?.closeCaption).toBe('Regresar');
  await above.tell({ type: 'exit' });
  await shows('Accesos directos');
});
