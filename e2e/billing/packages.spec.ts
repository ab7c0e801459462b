import { expect, open, test } from '../journey.ts';

test('a postpaid customer buys a package on the bill, and agrees to its terms each time', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await open(page, '/intranet/summary/package/detail');
  await shows('3 GB + redes sociales ilimitadas');
  await expect(page.getByRole('group', { name: 'Tipos de paquetes' })).toBeHidden();

  const wanted = page.getByRole('button', { name: 'Lo quiero: 3 GB' });
  const pay = page.getByRole('button', { name: 'PAGAR' });
  const accepts = page.getByRole('checkbox', { name: 'Acepto los' });
  const terms = page.getByRole('button', { name: 'términos y condiciones' });
  await wanted.click();
  await shows('Pago en recibo');
  await expect(page.getByText('El monto se cargará a tu próximo recibo')).toBeVisible();
  await expect(pay).toBeDisabled();
  await terms.click();
  await page.getByRole('button', { name: 'Cancelar' }).click();
  await shows('Pago en recibo');
  await expect(accepts).not.toBeChecked();
  await terms.click();
  await page.getByRole('button', { name: 'Aceptar' }).click();
  await shows('Pago en recibo');
  await expect(accepts).toBeChecked();

  const record = page.waitForRequest(/regulatorytransaction/);
  await pay.click();
  await shows('Tu paquete se encuentra activo');
  for (const text of ['3 GB + redes sociales ilimitadas', 'S/ 10.00', 'Recibo', /^PED-/])
    await expect(page.locator('dd').filter({ hasText: text })).toBeVisible();
  const { additionalData } = (await record).postDataJSON() as { additionalData: unknown };
  expect(additionalData).toEqual([{ key: 'consentToShareData', value: 'Y' }]);
  await expect(page.getByRole('button', { name: 'Descarga los términos' })).toBeVisible();

  await page.getByRole('button', { name: 'COMPRAR OTRO PAQUETE' }).click();
  await wanted.click();
  await shows('Pago en recibo');
  await expect(accepts).not.toBeChecked();
  await page.getByRole('button', { name: 'Volver' }).click();
  await page.getByRole('button', { name: 'Volver' }).click();
  await shows('¡Hola, Lucía!');
  expect(requests.filter((request) => request === 'POST packagemobile')).toHaveLength(1);
});

test('a roaming package tells its countries, and a category may be empty', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('jose');
  await page.getByRole('button', { name: 'Comprar paquetes' }).click();
  await shows('Tipos de paquetes');
  await page.getByRole('button', { name: 'Datos' }).click();
  await shows('Roaming Europa 2 GB');
  const europe = page.getByRole('article').filter({ hasText: 'Europa' });
  await europe.getByRole('button', { name: 'Ver detalles' }).click();
  await expect(europe.getByText('Paises Bajos')).toBeVisible();
  await page.getByRole('button', { name: 'SMS' }).click();
  await expect(page.getByText('Actualmente no tenemos paquetes disponibles')).toBeVisible();
  await page.getByRole('button', { name: 'Datos' }).click();
  await expect(europe.getByText('Paises Bajos')).toBeHidden();
});

test('a catalogue that cannot be had says so, and leaves no covered page behind', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await backEnd({ operation: 'packagemobilecatalog', status: 500 });
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await open(page, '/intranet/summary/package/detail');
  await shows('¡Oh no, algo sucedió!');
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await shows('¡Hola, Lucía!');
});
