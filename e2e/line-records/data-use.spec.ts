import { expect, open, pressBack, test } from '../journey.ts';

const HUB = '/intranet/deeplink/asistencia';

test('a line shows what it has used in six months', async ({ page, shows, signIn, backEnd }) => {
  await page.clock.setFixedTime('2026-03-31T20:00:00-05:00');
  await signIn('eulalia');
  await shows('¡Hola, Eulalia!');
  await open(page, HUB);
  await page.getByRole('button', { name: 'Consumo de datos' }).click();
  await shows('Tus consumos mensuales de datos');
  const chart = page.getByRole('img', { name: 'Sep 2025: 12 GB' });
  await expect(chart).toBeVisible();
  for (const text of ['Ene', '104 GB', 'Feb']) await expect(chart).toContainText(text);
  await expect(chart).not.toContainText('Mar');

  await pressBack(page);
  await backEnd({ operation: 'usageconsumption', status: 500, times: 1 });
  await page.getByRole('button', { name: 'Consumo de datos' }).click();
  await shows('¡Oh no, algo sucedió!');
  await page.getByRole('button', { name: 'VOLVER A MI LINEA' }).click();
  await shows('¡Hola, Eulalia!');
});

test('the holder of a bundle picks a line first', async ({ page, shows, signIn, backEnd }) => {
  await signIn('maruja');
  await shows('¡Hola, Maruja!');
  await open(page, HUB);
  await page.getByRole('button', { name: 'Consumo de datos' }).click();
  await page.getByRole('button', { name: '951 500 004' }).click();
  await shows('Tus consumos mensuales de datos');
  await page.getByRole('button', { name: 'Volver' }).last().click();
  await expect(page.getByRole('button', { name: '951 500 003' })).toBeVisible();

  // nothing was used
  await backEnd({ operation: 'usageconsumption', body: null, times: 1 });
  await page.getByRole('button', { name: '951 500 003' }).click();
  await shows('Aún no hay consumos');
  await pressBack(page);
  await shows('Soporte');

  // somebody else's line
  await open(page, '/intranet/assistance-traza/assistance-data-consumption/data-chart/987654321');
  await expect(page.getByRole('button', { name: '951 500 003' })).toBeVisible();
});
