import { expect, test } from '../journey.ts';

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
    await page.waitForTimeout(2000); // the late answer has come
    await shows('Mis consumos');
    await expect(page.getByRole('tab', { name: 'Recibo' })).toBeVisible();
    const selected = await page.evaluate(() => localStorage.getItem('selectedProduct'));
    expect(selected).toContain('"productID":9');
  });

test('what a purchase has changed is asked for again on the way back', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('lucia');
  await shows('Mis consumos');
  await page.getByRole('tab', { name: 'Tienda' }).click();
  await expect(page).toHaveURL('/intranet/store');
  // as purchases do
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

test('back on the home asks before the app closes', async ({ page, shows, signIn, recorded }) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  const back = () => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await back();
  await expect(page.getByText('¿Seguro que quieres cerrar la aplicación?')).toBeVisible();
  await page.getByRole('button', { name: 'CANCELAR' }).click();
  await back();
  await page.getByRole('button', { name: 'SALIR' }).click();
  expect((await recorded()).map(({ what }) => what)).toContain('exit');
});

test('balances that cannot be had say so, and the rest of the home works', async ({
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

test('back leads from the top pages to the home, and nowhere while the app is busy', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  const back = () => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  for (const [tab, address] of [
    ['Soporte', /assistance-traza$/],
    ['Tienda', /store$/],
  ] as const) {
    await page.getByRole('tab', { name: tab }).click();
    await expect(page).toHaveURL(address);
    await back();
    await expect(page).toHaveURL(/summary$/);
  }
  await backEnd({ operation: 'widgets', delay: 1500 });
  await page.getByRole('button', { expanded: false, name: 'Internet' }).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Prepago' }).click();
  await expect(page.locator('app-external-spinner')).toBeVisible();
  await back();
  await expect(page.locator('app-external-spinner')).toHaveCount(0);
  await expect(page.locator('ion-alert')).toHaveCount(0);
});
