import { expect, open, pressBack, tapBack, test } from '../journey.ts';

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

test('a bundle without a mobile line says so', async ({ page, shows, signIn }) => {
  await signIn('clara');
  await shows('¡Hola, Clara!');
  await open(page, HUB);
  await page.getByRole('button', { name: 'Consumo de datos' }).click();
  await shows('Aún no tienes líneas móviles');
});

test('the holder of a bundle picks a line first', async ({ page, shows, signIn, backEnd }) => {
  await signIn('maruja');
  await shows('¡Hola, Maruja!');
  await open(page, HUB);
  await page.getByRole('button', { name: 'Consumo de datos' }).click();
  await page.getByRole('button', { name: '951 500 004' }).click();
  await shows('Tus consumos mensuales de datos');
  await expect(page.getByRole('img', { name: /: 3 GB/ })).toBeVisible(); // the other line uses far more
  await tapBack(page);
  await expect(page.getByRole('button', { name: '951 500 003' })).toBeVisible();

  // a line without any use may have no report
  await backEnd({ operation: 'usageconsumption', body: {}, times: 1 });
  await page.getByRole('button', { name: '951 500 003' }).click();
  await shows('Aún no hay consumos');
  await pressBack(page);
  await shows('Soporte');

  // the address of somebody else's line leads to the own ones
  await open(page, '/intranet/assistance-traza/assistance-data-consumption/data-chart/987654321');
  await expect(page.getByRole('button', { name: '951 500 003' })).toBeVisible();
});

test('the numbers of a chart do not overlap, and an error shows when there are none', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('eulalia');
  await shows('¡Hola, Eulalia!');
  await open(page, HUB);
  const bucketAggregationCounters = [730, 1204, 1350].map((value, i) => ({
    name: `2026-0${i + 1}`,
    value,
  }));
  const usageHistoricalReports = { bucketsAggregation: { bucketAggregationCounters } };
  await backEnd({ operation: 'usageconsumption', change: { usageHistoricalReports }, times: 1 });
  await page.getByRole('button', { name: 'Consumo de datos' }).click();
  await shows('Tus consumos mensuales de datos');
  const boxes = await page
    .locator('app-month-bars text')
    .evaluateAll((texts) =>
      texts
        .map((text) => (text as SVGTextElement).getBBox())
        .map(({ x, y, width }) => [x, y, width]),
    );
  const [, , ...values] = boxes;
  for (const [x] of boxes) expect(x).toBeGreaterThanOrEqual(0);
  const labels = values.filter((_, i) => i % 3 === 0); // each value has its month and year below
  for (const [i, [x, , width]] of labels.slice(0, -1).entries())
    expect(x + width).toBeLessThan(labels[i + 1][0]);

  // a single month does not fill the screen either
  await pressBack(page);
  const first = { bucketAggregationCounters: bucketAggregationCounters.slice(0, 1) };
  await backEnd({
    operation: 'usageconsumption',
    change: { usageHistoricalReports: { bucketsAggregation: first } },
    times: 1,
  });
  await page.getByRole('button', { name: 'Consumo de datos' }).click();
  const box = await page.getByRole('img', { name: 'Ene 2026: 730 GB' }).boundingBox();
  expect([box!.width, box!.height].map(Math.round)).toEqual([275, 180]);

  // a month without a figure is unknown: it is no month without use
  const unknown = { bucketAggregationCounters: [{ name: '2026-01', value: null }] };
  await open(page, HUB);
  await backEnd({
    operation: 'usageconsumption',
    change: { usageHistoricalReports: { bucketsAggregation: unknown } },
  });
  await page.getByRole('button', { name: 'Consumo de datos' }).click();
  await shows('¡Oh no, algo sucedió!');
});
