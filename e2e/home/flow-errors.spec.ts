import { expect, pressBack, test } from '../journey.ts';

test('an error page leads home, and the back key does not return to it', async ({
  page,
  shows,
  signIn,
  recorded,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.goto('/intranet/error-page/erroresAverias/error-reporte-averia');
  await shows('¡Algo sucedió!');
  await expect(page.getByText('En este momento no te podemos mostrar el reporte. ')).toBeVisible();
  await expect(page.getByRole('tab')).toHaveCount(0);
  const errors = (await recorded()).filter(({ what }) => what === 'errores');
  expect(errors).toHaveLength(1);
  expect(errors[0].with).toMatchObject({ origin: 'reporte_averias', codigo_error: '500' });

  await page.getByRole('button', { name: 'Volver al inicio' }).click();
  await shows('¡Hola, Lucía!');
  await pressBack(page);
  await expect(page.getByText('¿Seguro que quieres cerrar la aplicación?')).toBeVisible();
});

test('the back key leads home from an error that was opened by its address', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.goto('/intranet/error-page/erroresAverias/error-reporte-averia');
  await shows('¡Algo sucedió!');
  await pressBack(page);
  await shows('¡Hola, Lucía!');
});

test('an error before an offer shows above the home', async ({ page, shows, signIn, backEnd }) => {
  await backEnd({ operation: 'restrictions', status: 500 });
  await signIn('irene');
  await shows('¡Hola, Irene!');
  await page.getByRole('button', { name: 'Activa Disney+ y Star+ aquí' }).click();
  await shows('¡Oh no, algo sucedió!');
  await pressBack(page); // the back key does not close the notice
  await page.getByRole('button', { name: 'Entendido' }).click();
  await shows('¡Hola, Irene!');
  await expect(page.locator('app-summary')).toHaveCount(1);
});
