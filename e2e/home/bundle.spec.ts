import type { Page } from '@playwright/test';
import { assistantHears, expect, open, openLink, test } from '../journey.ts';

const PAGE = '/intranet/summary/jx-detail';
/** Element on the visible page of a bundle's part. */
const on = (page: Page, selector: string) =>
  page.locator(`app-jx-detail:not(.ion-page-hidden) ${selector}`);

/** Picks the bundle, which has two mobile lines and a trio at home. */
async function pickBundle(page: Page, shows: (heading: string) => Promise<void>) {
  await shows('¡Hola, María de los ángeles!');
  await page.getByRole('button', { expanded: false, name: 'Postpago' }).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Zelkoran Total' }).click();
  await shows('Mis consumos móviles');
}

test('a gift of the bundle goes to the home or to one of its lines', async ({
  page,
  shows,
  signIn,
  recorded,
}) => {
  const choose = '/intranet/summary/view-jx-plan-blindaje';
  await signIn('angeles');
  await open(page, choose); // leads home, because the bundle is not selected
  await pickBundle(page, shows);
  for (const { gift, bonus } of [
    { gift: 'Regalo Hogar', bonus: '12345678' },
    { gift: 'Regalo Móvil 944 333 444', bonus: '944333444' },
  ]) {
    await open(page, choose);
    await shows('Beneficios Zelkoran');
    await page.getByRole('button', { name: gift }).click();
    await expect(page).toHaveURL(`/intranet/summary/benefits?mobile=${bonus}`);
  }

  await open(page, choose);
  await page.getByRole('button', { name: 'Más velocidad para tu hogar' }).click();
  expect((await recorded()).map((event) => JSON.stringify(event))).toContainEqual(
    expect.stringMatching(/outside.*beneficios\/hogar/),
  );
});

test('a default picture shows without the file of gifts', async ({ page, shows, signIn }) => {
  await page.route('**/benefit-product-1.json', (route) => route.fulfill({ status: 500 }));
  await signIn('oscar');
  await shows('Mi consumo móvil');
  await open(page, '/intranet/summary/view-jx-plan-blindaje');
  await shows('Beneficios Zelkoran');
  await expect(page.locator('app-jx-blindaje app-slides img')).toHaveAttribute(
    'src',
    /blindaje-jx\.jpg$/,
  );
  await expect(page.getByRole('button', { name: 'Regalo Móvil', exact: true })).toBeVisible();
});

test('each part of a bundle has a page of its own', async ({ page, shows, signIn, backEnd }) => {
  await signIn('angeles');
  await pickBundle(page, shows);
  await expect(page.locator('app-service-another-mobile')).toBeAttached();
  const third = page.getByRole('button', { name: 'Agrega otro móvil a Zelkoran Total' });
  await expect(third).toHaveCount(0); // a bundle has two lines at most

  // the answer for the first line comes when the second is already in view
  await backEnd({ operation: 'widgets', delay: 1500, times: 1 });
  await open(page, `${PAGE}/mobile/0`);
  await expect(on(page, 'app-select')).toHaveText(/944 111 222/);
  await open(page, `${PAGE}/mobile/1`);
  await shows('Mis consumos');
  await expect(on(page, 'app-select')).toHaveText(/944 333 444/);
  await expect(on(page, 'app-balances').getByText('de 40 GB')).toBeVisible();
  await page.waitForTimeout(1500);
  await expect(on(page, 'app-select')).toHaveText(/944 333 444/);

  await open(page, `${PAGE}/trio/0`);
  await shows('Mi plan Trio Zelkoran');
  await expect(page.getByText('2 Decos').last()).toBeVisible();
  await on(page, 'ion-header').getByRole('button', { name: 'Volver' }).click();
  await shows('Mis consumos móviles');
  await expect(page).toHaveURL('/intranet/summary');

  await open(page, `${PAGE}/trio/0`);
  await page.getByRole('button', { name: 'Necesito ayuda' }).click();
  await assistantHears(page, 'conocer mis promociones activas');
  await shows('Mi plan Trio Zelkoran');
});

test('a package goes to the line of the bundle whose page sold it', async ({
  page,
  shows,
  signIn,
}) => {
  const widgets = (...names: string[]) =>
    names.map((name, i) => ({ name, widgetID: i, order: i, status: true }));
  await page.route('**/widgets?productID=1&*', (route) =>
    route.fulfill({
      json: widgets('ConsumptionMobileLinesJxComponent', 'PayAmountPackageComponent'),
    }),
  );
  await page.route('**/widgets?productID=12*', (route) =>
    route.fulfill({ json: widgets('AccesosDirectosComponent') }),
  );
  await signIn('angeles');
  await pickBundle(page, shows);
  await open(page, `${PAGE}/mobile/1`);
  await on(page, 'app-accesos-directos').getByRole('button', { name: 'Comprar paquetes' }).click();
  await page.getByRole('button', { name: 'Lo quiero: 1 GB' }).click();
  await shows('Pago en recibo');
  await page.getByRole('checkbox', { name: 'Acepto los' }).check();
  const order = page.waitForRequest(/packagemobile$/);
  await page.getByRole('button', { name: 'PAGAR' }).click();
  expect((await order).postDataJSON()).toMatchObject({ phone: '944333444' });
  await shows('Tu paquete se encuentra activo');
  await page.getByRole('button', { name: 'COMPRAR OTRO PAQUETE' }).click();
  await page.getByRole('button', { name: 'Lo quiero: 1 GB' }).click();
  await shows('Pago en recibo');
  await page.getByRole('checkbox', { name: 'Acepto los' }).check();
  const another = page.waitForRequest(/packagemobile$/);
  await page.getByRole('button', { name: 'PAGAR' }).click();
  expect((await another).postDataJSON()).toMatchObject({ phone: '944333444' });
  await shows('Tu paquete se encuentra activo');

  // the store sells to the bundle's first line
  await open(page, '/intranet/store');
  const catalogue = page.waitForRequest(/packagemobilecatalog/);
  await page.getByRole('button', { name: 'Paquetes' }).click();
  expect((await catalogue).url()).toContain('phone=944111222');
});

test('a link leads a bundle to the kinds of packages, and each shows its own', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('oscar');
  await shows('Mi consumo móvil');
  await openLink(page, 'package');
  await shows('Tipos de paquetes');
  await page.getByRole('button', { name: 'Llamadas' }).click();
  await expect(page.getByText('Actualmente no tenemos paquetes disponibles')).toBeVisible();
});

test('a part of the bundle that does not load can be tried again', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('oscar');
  await shows('Mi consumo móvil');
  await backEnd({ operation: 'widgets', status: 500, times: 1 });
  await open(page, `${PAGE}/mobile/0`);
  await shows('¡Oh no, algo sucedió!');
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await expect(on(page, 'app-select')).toHaveText(/927 272 727/);
  await page.getByRole('button', { name: 'Reintentar' }).click();
  await shows('Mis consumos');
});

test('the cards of a part stand in the order of the answer, without its shortcuts', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('oscar');
  await shows('Mi consumo móvil');
  const names = [
    'PromotionalFeaturesComponent',
    'ServiceMigraPlanComponent',
    'ServiceExchangePlanComponent',
    'PayAmountPackageComponent',
    'BalanceComponent',
  ];
  await page.route('**/widgets?productID=12*', (route) =>
    route.fulfill({
      json: names.map((name, i) => ({ name, widgetID: i, order: 9 - i, status: true })),
    }),
  );
  await open(page, `${PAGE}/mobile/0`);
  await shows('Mis consumos');
  const cards = on(page, 'main > *');
  expect(await cards.evaluateAll((all) => all.map((one) => one.localName))).toEqual([
    'app-select',
    'app-promotional-features',
    'app-balances',
  ]);
  const stored = (key: string) => page.evaluate((name) => localStorage.getItem(name), key);
  expect(JSON.parse((await stored('jxComponentsCreated')) ?? '')).toEqual([
    'app-promotional-features',
    'app-service-change-plan',
    'app-service-pay-amount-package',
    'app-balances',
  ]);
  expect(await stored('positionPayAmountPackage')).toBe('6');
});
