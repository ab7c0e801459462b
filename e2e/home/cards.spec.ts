import { expect, openLink, pressBack, tap, tapBack, test } from '../journey.ts';

for (const { customer, tile, page: target } of [
  { customer: 'lucia', tile: 'Mejorar mi plan', page: 'store-upselling-mobile' },
  { customer: 'jose', tile: 'Pasarme a postpago', page: 'store-plan-recomendado' },
  { customer: 'carmen', tile: 'Mejorar mi plan', page: 'store-submenu/ServiceMigraPlanComponent' },
  { customer: 'oscar', tile: 'Mejorar mi plan', page: 'store-upselling' },
  { customer: 'andres', tile: 'Mejorar mi plan', page: 'store-upselling-validate-address' },
  { customer: 'rita', tile: 'Mejorar mi plan', page: 'store-upselling-validate-address' },
])
  test(`"${tile}" leads ${customer} to the right plans`, async ({ page, shows, signIn }) => {
    await signIn(customer);
    await shows('Accesos directos');
    await page.getByRole('button', { name: tile }).last().click();
    await expect(page).toHaveURL(`/intranet/store/${target}`);
    await expect(page.getByText('Cargando')).toHaveCount(0); // the back key has no effect below the spinner
    await pressBack(page);
    await shows('Accesos directos');
  });

test('a link opens the plans of a prepaid line in the form with one tap less', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('jose');
  await shows('Accesos directos');
  await openLink(page, 'cplprepost');
  await expect(page).toHaveURL('/intranet/store/store-plan-recomendado?oneClick=true');
  await shows(/^Vive la libertad/); // the back key has no effect below the spinner
  await pressBack(page);
  await shows('Accesos directos');
  await expect(page).toHaveURL('/intranet/summary');
});

test('six services show on the home, and all of them behind "Ver más"', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('Accesos directos');
  const tiles = page.locator(
    'ion-router-outlet > :not(.ion-page-hidden) app-accesos-directos .mz-tile',
  );
  await expect(tiles).toHaveCount(6);
  await expect(tiles.first()).toHaveText(/Comprar paquetes/);
  await page.getByRole('button', { name: 'Ver más' }).click();
  await shows('Más accesos directos');
  await expect(tiles).toHaveCount(8);
  await expect(tiles.last()).toHaveText(/Renovar mi equipo/);
  await tapBack(page);
  await shows('Accesos directos');
  await page.goto('/intranet/access-direct;allWidgets=true'); // leads home: after a new start the cards are unknown
  await expect(page).toHaveURL('/intranet/summary');
  await shows('Accesos directos');
});

for (const [customer, card, name] of [
  ['nadia', 'packages', 'Comprar paquetes'],
  ['jose', 'packages', 'Paquetes móviles'],
  ['jose', 'balances', 'Comprar paquetes'],
  ['carmen', 'the plan', 'Mejorar mi velocidad de internet'],
]) {
  test(`the card for ${card} tells ${customer}, the owner of a new line, to wait`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    const change = { additionalData: [{ key: 'depth', value: '0' }] };
    await backEnd({ operation: 'products', change });
    await signIn(customer);
    await shows('Accesos directos');
    await page.getByRole('button', { name }).click();
    await page.getByRole('button', { name: 'Entiendo' }).click();
    await expect(page).toHaveURL('/intranet/summary');
  });
}

test('the owner of a suspended line is told why nothing can be bought', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('hugo');
  await shows('Tienes una suspensión por deuda');
  await page.getByRole('button', { name: 'PAGAR DEUDA' }).click();
  await tapBack(page);
  await expect(page.getByText('Tu línea se encuentra suspendida por deuda vencida.')).toBeVisible();
  await page.getByRole('button', { name: 'Comprar paquetes' }).click();
  await shows('Tienes una suspensión por deuda');
  await expect(page).toHaveURL('/intranet/summary');
});

test('a notice with the name of the service shows while it is closed', async ({
  page,
  shows,
  signIn,
}) => {
  let state = true;
  await page.route('**/maintenance-4-9.json', (route) =>
    route.fulfill({ json: { state, title: 'Volvemos pronto' } }),
  );
  await signIn('lucia');
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Comprar paquetes' }).click();
  await shows('Volvemos pronto');
  await expect(page.locator('ion-header').getByText('Compra de paquetes')).toBeVisible();
  await page.locator('ion-header').getByRole('button').first().click();
  state = false;
  await page.getByRole('button', { name: 'Comprar paquetes' }).click();
  await shows('3 GB + redes sociales ilimitadas');
});

test('a card opens after some seconds when its maintenance file does not load, and the home stays in use', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('Accesos directos');
  const files: string[] = [];
  await page.route('**/content/**', (route) => void files.push(route.request().url()));
  const cover = page.locator('app-external-spinner');
  await tap(page, 'Mis bonos');
  await expect.poll(() => files.length).toBe(1);
  await expect(cover).toHaveCount(0);
  await page.getByRole('button', { name: 'Comprar paquetes' }).last().dblclick(); // the last card that is tapped counts, and opens once
  await expect(cover).toHaveCount(0);
  const opened: string[] = [];
  page.on('framenavigated', () => opened.push(new URL(page.url()).pathname));
  await expect(page).toHaveURL('/intranet/summary/package/detail', { timeout: 8000 });
  await page.unrouteAll();
  await page.waitForTimeout(3000); // the cards tapped before must not open later
  expect(opened).toEqual(['/intranet/summary/package/detail']);
  await tapBack(page);
  await shows('Accesos directos');
});
