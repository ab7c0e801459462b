import sofia from '../../backend/customers/sofia.ts';
import { expect, openLink, pressBack, test } from '../journey.ts';

test('the owner of a bundle gets to further lines, from the home and by link', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('angeles');
  await shows('¡Hola, María de los ángeles!');
  await page.getByRole('button', { expanded: false, name: 'Postpago' }).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Zelkoran Total' }).click();
  await shows('Mis consumos móviles');
  await page.getByRole('button', { name: 'Líneas móviles adicionales' }).click();
  await expect(page).toHaveURL('/extranet/lma'); // the address has no data of the customer
  await shows('PLAN CON DESCUENTO EXCLUSIVO');
  await pressBack(page);
  await shows('Mis consumos móviles');

  await openLink(page, 'zelkoranlma');
  await expect(page).toHaveURL('/extranet/lma');
  await shows('PLAN CON DESCUENTO EXCLUSIVO');
  await pressBack(page);
  await shows('Mis consumos móviles');
  await expect(page).toHaveURL('/intranet/summary');

  await openLink(page, 'quib'); // for a line of the bundle, not for its home
  await expect(page.frameLocator('iframe').getByText('/promociones-quib')).toBeVisible();
});

test('a link that is not for the selected product asks for another, or says that there is none', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('angeles');
  await shows('¡Hola, María de los ángeles!');
  await openLink(page, 'lma');
  await shows('Esta opción es para otro de tus servicios');
  await page.getByRole('button', { name: 'Zelkoran Total' }).click();
  await shows('PLAN CON DESCUENTO EXCLUSIVO');
  await openLink(page, 'qpr-cplmovil-down');
  await shows('Esta opción es para otro de tus servicios');
  await page.getByRole('button', { name: 'Ahora no' }).click();
  await shows('Mis consumos móviles');
  for (const key of ['afirodived', 'bonocomboplus', 'zclub-ruleta']) {
    await openLink(page, key);
    await shows('Esta opción no está disponible para tus servicios');
    await page.getByRole('button', { name: 'Entiendo' }).click();
    await shows('Mis consumos móviles');
  }
  await expect(page).toHaveURL('/intranet/summary');
});

for (const [line, key] of [
  [sofia.products[0], 'completa-tv'],
  [sofia.products[0], 'cplhogar'],
  [{ ...sofia.products[0], productID: 12 }, 'cplmovil'], // a line of a bundle
  [{ ...sofia.products[0], productID: 12 }, 'cambioplan'],
  [sofia.products[1], 'pagosmovil'],
] as const)
  test(`who has signed in with the number of a line (${String(line.productName)}) reads how to follow the link ${key} for another service`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await backEnd({ operation: 'v1/products', change: { mobile: [line] } });
    await signIn('sofia');
    await shows('¡Hola, Sofía!');
    await openLink(page, key);
    await shows('Esta opción no está disponible para tu servicio');
    await expect(page.getByText('ingresa por la opción “Todos mis productos”')).toBeVisible();
  });

test('a prepaid line joins Rodived on a web page of the operator, and an error shows when it cannot open', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('jose');
  await shows('Mis paquetes');
  const join = page.getByRole('button', { name: 'Conoce Rodived aquí' });
  await backEnd({ operation: 'webview', status: 500, times: 1 });
  await join.click();
  await shows('¡Oh no, algo sucedió!');
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await expect(page).toHaveURL('/intranet/summary');
  await join.click();
  await expect(page).toHaveURL(/view_afiliacion_desafiliacion$/);
  await expect(page.locator('ion-header').getByText('Afiliarme')).toBeVisible();
  await expect(page.frameLocator('iframe').getByText('/afiliarme')).toBeVisible();
  await pressBack(page);
  await shows('Mis paquetes');

  requests.length = 0;
  await page.goto('/');
  await shows('Mis paquetes');
  expect(requests).toContain('GET products'); // the line may be on Rodived by now
});

test('a page does not open after the customer has gone elsewhere', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('jose');
  await shows('Mis paquetes');
  await backEnd({ operation: 'webview', delay: 500 });
  await page.getByRole('button', { name: 'Promociones Quib' }).click();
  await openLink(page, 'descubre');
  await expect(page).toHaveURL('/intranet/discover');
  await page.waitForTimeout(2000);
  await expect(page).toHaveURL('/intranet/discover');

  await openLink(page, 'quib');
  await expect(page).toHaveURL('/intranet/summary/view-quib');
  await expect(page.frameLocator('iframe').getByText('/promociones-quib')).toBeVisible();
});

test('a link that a suspended line cannot follow leads to the home', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('hugo');
  const closed = async () => {
    await shows('Tienes una suspensión por deuda');
    await page.keyboard.press('Escape');
    await expect(page.locator('ion-modal')).toHaveCount(0);
  };
  await closed(); // the home shows the notice by itself
  await openLink(page, 'bonoamazon');
  await expect(page).toHaveURL('/intranet/deeplink/zelkbonoamazon');
  await closed();
  await expect(page).toHaveURL('/intranet/summary');
  for (const key of ['qpr-cplmovil-down', 'zunfo']) {
    await openLink(page, key);
    await closed();
    await expect(page).toHaveURL('/intranet/summary');
  }
  await shows('¡Hola, Hugo!');
});

test('the tile of a partner opens its video, or says why not', async ({ page, shows, signIn }) => {
  await signIn('irene');
  await shows('Mi plan Zelkoran');
  await page.getByRole('button', { name: 'Activa Disney+ y Star+ aquí' }).click();
  await expect(page).toHaveURL('/intranet/disney');
  await shows('Sin costo adicional');
  await pressBack(page);
  await shows('Mi plan Zelkoran');
  await page.getByRole('button', { name: 'Amazon Prime Video' }).click();
  await shows('Tu servicio no aplica a la campaña');
});

test('a bundle with one line can get a second', async ({ page, shows, signIn }) => {
  await signIn('oscar');
  await shows('Mi consumo móvil');
  await page.getByRole('button', { name: 'Agrega otro móvil a Zelkoran Total' }).click();
  await expect(page.frameLocator('iframe').getByText('/segunda-linea-jx/')).toBeVisible();
});
