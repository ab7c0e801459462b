import { expect, pressBack, tapBack, test } from '../journey.ts';

for (const operation of ['widgets', 'balances'])
  test(`the product picked last shows, however late the ${operation} of another come`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn('carmen');
    await shows('¡Hola, Carmen!');
    const pick = async (name: string) => {
      await page
        .getByRole('button', { expanded: false, name: /Postpago|Prepago|Internet/ })
        .click();
      await page.locator('ion-modal').getByRole('button', { name }).click();
    };
    await backEnd({ operation, delay: 1500, times: 1 });
    await pick('Prepago');
    await pick('Postpago');
    await expect(page.getByRole('heading', { name: 'Mis consumos' })).toBeVisible();
    await page.waitForTimeout(2000); // until the late answer has come
    await shows('Mis consumos');
    await expect(page.getByRole('tab', { name: 'Recibo' })).toBeVisible();
    const selected = await page.evaluate(() => localStorage.getItem('selectedProduct'));
    expect(selected).toContain('"productID":9');
  });

test('after a purchase the home loads its cards and balances again', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('lucia');
  await shows('Mis consumos');
  await page.getByRole('tab', { name: 'Tienda' }).click();
  await expect(page).toHaveURL('/intranet/store');
  // clears the cached answers, as a purchase does
  await page.evaluate(() => {
    localStorage.removeItem('infoServiceProductWidget');
    localStorage.removeItem('infoServiceProductBalance');
  });
  const asked = requests.length;
  await page.getByRole('tab', { name: 'Inicio' }).click();
  await shows('Mis consumos');
  await expect(page.getByText('Vence en 3 días')).toBeVisible();
  expect(requests.slice(asked).sort()).toEqual(['GET widgets', 'POST balances']);
});

test('the footer opens the bill of the line just picked, although its cards still load', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await backEnd({ operation: 'widgets', delay: 2000, times: 1 });
  await page.locator('app-summary app-select button').click();
  await page.locator('ion-modal').getByRole('button', { name: '931 313 132' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  const bill = page.waitForRequest(/verolisurl$/);
  await page.getByRole('tab', { name: 'Recibo' }).click();
  expect((await bill).postDataJSON()).toMatchObject({ codPayment: '931313132' });
  await expect(page).toHaveURL('/intranet/summary/receipt/detail');
  await pressBack(page);
  await shows('Mi recibo');
  await expect(page.locator('app-summary app-select')).toContainText('931 313 132');
});

test('a home without cards can load them again', async ({ page, shows, signIn, backEnd }) => {
  await signIn('paola');
  await shows('Mi recibo');
  for (const answer of [{ status: 500 }, { body: null }, { body: ['no', 'widgets'] }]) {
    await backEnd({ operation: 'widgets', times: 1, ...answer });
    await page.locator('app-summary app-select button').click();
    const other = page.locator('ion-modal .mz-row:not([aria-current])').first();
    await other.click();
    await expect(page.getByText('No pudimos mostrar este servicio')).toBeVisible();
    await page.getByRole('button', { name: 'Reintentar' }).click();
    await shows('Mi recibo');
  }
});

test('a slow balance does not delay the next product, and a failed one is asked for again', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  const pick = async (name: string) => {
    await page.getByRole('button', { expanded: false, name: /Postpago|Prepago|Internet/ }).click();
    await page.locator('ion-modal').getByRole('button', { name }).click();
  };
  await backEnd({ operation: 'balances', replies: [{ delay: 3000 }, { status: 500 }] });
  await pick('Prepago');
  await expect(page.getByLabel('Cargando tu saldo')).toBeVisible();
  await pick('Postpago');
  await expect(page.getByRole('button', { name: 'Ver el detalle de mis recibos' })).toBeVisible();
  await expect(page.getByText('La información de tu saldo no está disponible.')).toBeVisible();
  await page.getByRole('tab', { name: 'Tienda' }).click();
  await expect(page).toHaveURL('/intranet/store');
  await page.getByRole('tab', { name: 'Inicio' }).click();
  await expect(page.getByText('La información de tu saldo no está disponible.')).toHaveCount(0);
});

test('the back key asks before it closes the app, and each answer works', async ({
  page,
  shows,
  asks,
  signIn,
  recorded,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  const alert = page.locator('ion-alert');
  for (const close of [
    () => page.getByRole('button', { name: 'CANCELAR' }).click(),
    () => page.keyboard.press('Escape'),
    () => pressBack(page),
  ]) {
    await pressBack(page);
    await asks('Cerrar la aplicación');
    await close();
    await expect(alert).toHaveCount(0);
  }
  await pressBack(page);
  await page.getByRole('button', { name: 'SALIR' }).click();
  expect((await recorded()).map(({ what }) => what)).toContain('exit');
});

test('a message says that the balances cannot be loaded, and the rest of the home works', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await backEnd({ operation: 'balances', status: 500 });
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await expect(page.getByText('La información de tu saldo no está disponible.')).toBeVisible();
});

test('the back key leads from the main pages to the home, and does nothing while the app is busy', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  for (const [tab, address] of [
    ['Soporte', /assistance-traza$/],
    ['Tienda', /store$/],
  ] as const) {
    await page.getByRole('tab', { name: tab }).click();
    await expect(page).toHaveURL(address);
    await pressBack(page);
    await expect(page).toHaveURL(/summary$/);
  }
  await backEnd({ operation: 'widgets', delay: 1500 });
  await page.getByRole('button', { expanded: false, name: 'Internet' }).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Prepago' }).click();
  await expect(page.locator('app-external-spinner')).toBeVisible();
  await pressBack(page);
  await expect(page.locator('app-external-spinner')).toHaveCount(0);
  await expect(page.locator('ion-alert')).toHaveCount(0);
});

test('cards show although the back end sends null in place of their elements', async ({
  shows,
  signIn,
}) => {
  await signIn('norma');
  await shows('Mi recibo');
});

test('after another line was picked among the bills, no card of the former one is left, even when the new ones fail', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('paola');
  await shows('Mi recibo');
  await page.getByRole('button', { name: 'Pagar', exact: true }).click();
  await shows('Recibos a pagar');
  await page.locator('app-receipt-list app-select button').click();
  await page.locator('ion-modal').getByRole('button', { name: '931 313 132' }).click();
  await expect(page).toHaveURL(/931313132$/);
  await shows('Recibos a pagar');
  await backEnd({ operation: 'widgets', times: 1, status: 500 });
  await tapBack(page);
  await expect(page.getByText('No pudimos mostrar este servicio')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Mi recibo' })).toHaveCount(0);
  await page.getByRole('button', { name: 'Reintentar' }).click();
  await shows('Mi recibo');
});

test('the focus goes to the greeting when the home replaces the card that had it', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('lucia');
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Solución en línea' }).press('Enter');
  await expect(page).toHaveURL('/intranet/assistance-traza');
  await page.evaluate(() => localStorage.removeItem('infoServiceProductWidget')); // as a purchase does
  await backEnd({ operation: 'widgets', times: 1, delay: 1500 });
  await page.getByRole('tab', { name: 'Inicio' }).click();
  await shows('Accesos directos');
  await expect(page.getByRole('heading', { name: '¡Hola, Lucía!' })).toBeFocused();
});
