import { expect, open, tapTwice, test } from '../journey.ts';

for (const { customer, cards, requests = true } of [
  { customer: 'jose', cards: ['Paquetes', 'Mejora tu plan'], requests: false },
  {
    customer: 'andres',
    cards: [
      'Migra a Fibra',
      'Punto adicional y repetidores',
      'Bloques de canales',
      'Cambiar mi plan',
      'Aumenta tu Velocidad',
    ],
  },
])
  test(`the store fits the product of ${customer}, however quickly it is opened`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await backEnd({ operation: 'widget', delay: 1500 });
    await signIn(customer);
    await page.getByRole('tab', { name: 'Tienda' }).click();
    await shows('Selecciona una categoría');
    const shown = page.locator('app-store .mz-tile');
    await expect(shown).toHaveCount(cards.length);
    for (const card of cards) await expect(shown.filter({ hasText: card })).toHaveCount(1);
    const row = page.getByRole('button', { name: 'Mis solicitudes de tienda' });
    await expect(row).toHaveCount(Number(requests));
  });

test('after another product is picked, the store shows only its cards', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const store = page.locator('app-store');
  await signIn('amalia');
  await shows('Accesos directos');
  await page.getByRole('tab', { name: 'Tienda' }).click();
  await expect(store.getByRole('button', { name: 'Bloques de canales' })).toBeVisible();
  await page.getByRole('tab', { name: 'Inicio' }).click();
  await shows('Accesos directos');
  await backEnd({ operation: 'widget', status: 500 });
  await page.locator('app-select').getByRole('button').first().click();
  await page
    .getByRole('button', { name: /941 000 001/ })
    .last()
    .click();
  await expect(page.locator('app-summary app-select')).toContainText('941 000 001');
  await page.getByRole('tab', { name: 'Tienda' }).click();
  const retry = page.getByRole('button', { name: 'Inténtalo nuevamente' });
  await expect(retry).toBeVisible();
  await expect(store.locator('.mz-tile')).toHaveCount(0); // the tiles of the former product are gone
  await backEnd({ operation: 'widget' }); // ends the failure
  await tapTwice(page, retry);
  await shows('Selecciona una categoría'); // the second tap has opened none of the tiles
  await expect(page.getByRole('button', { name: 'Mejora tu plan' })).toBeVisible();
  await expect(store.getByRole('button', { name: 'Bloques de canales' })).toBeHidden();
});

test('a new line has to wait, and a notice shows while the store is closed', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('nadia');
  await shows('Accesos directos');
  await page.getByRole('tab', { name: 'Tienda' }).click();
  await page.getByRole('button', { name: 'Mejora tu plan' }).click();
  await expect(page.getByText('Aún no es posible realizar esta transacción')).toBeVisible();
  await page.getByRole('button', { name: 'Entiendo' }).click();
  let state = true;
  await page.route('**/section-store.json', (route) =>
    route.fulfill({ json: { state, title: 'Volvemos pronto' } }),
  );
  await page.getByRole('tab', { name: 'Inicio' }).click();
  await shows('Accesos directos');
  await page.getByRole('tab', { name: 'Tienda' }).click();
  await shows('Volvemos pronto');
  state = false;
  await open(page, '/intranet/store');
  await shows('Selecciona una categoría');
});

test('an address of the store without "home" has tabs, and shows the one picked last', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await backEnd({ operation: 'serviceAvailability', delay: 2000, times: 1 });
  await signIn('amalia');
  await shows('Accesos directos');
  await open(page, '/intranet/store/store-submenu/ServiceEquipmentComponent');
  const channels = page.getByRole('navigation').getByRole('button', { name: 'Bloques de canales' });
  await channels.click();
  await shows('Bloque Cine');
  await page.waitForTimeout(2500);
  await expect(page.getByRole('button', { name: 'Lo quiero: Bloque Cine' })).toBeVisible();
  await expect(page.getByText('Decodificador HD')).toBeHidden();
});
