import { expect, open, pressBack, tap, test } from '../journey.ts';

test('the short menu checks a request as the full one does', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('andres');
  await shows('¡Hola, Andrés!');
  await open(page, '/extranet/assistance-request-main');
  await shows('¿Qué solicitud deseas realizar?');
  await backEnd({
    operation: 'restrictions',
    change: { orders: [{ type: 2, origin: 'CC', uniqueCode: 'B-1' }] },
    times: 1,
  });
  await tap(page, 'Dar de baja a mi servicio');
  await shows('Tienes una solicitud en proceso');
  await pressBack(page);
  await shows('¿Qué solicitud deseas realizar?');
  await tap(page, 'Dar de baja a mi servicio');
  await shows('¿Qué tipo de baja deseas hacer?');
  await open(page, '/extranet/assistance-request-suspension-schedule');
  await shows('¿Qué deseas realizar?');
  await tap(page, 'Programar suspensión');
  await shows('¿Cuál es el motivo de la suspensión?');
  await open(page, '/intranet/store/store-resumen/full-security/cancelar');
  await shows('¿Qué servicio quieres cancelar?');
});

test('a service is cancelled once, on the chosen day', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('andres');
  await shows('¡Hola, Andrés!');
  await open(page, '/extranet/assistance-request-resumen/cancellation2');
  await shows('¿Qué deseas hacer con tu servicio?'); // leads to the menu, because there is no request yet
  await page.evaluate(() =>
    localStorage.setItem(
      'dataMainFormCancellation2',
      JSON.stringify({ email: 'yo@example.com', motiveId: '45', contentReason: 'Económico' }),
    ),
  );
  await open(page, '/extranet/assistance-request-resumen/cancellation2');
  await shows('Baja de mi servicio');
  await tap(page, 'Elegir otra fecha');
  const sheet = page.locator('ion-modal');
  await expect(sheet.getByRole('button', { name: 'Continuar' })).toBeDisabled();
  await sheet.locator('calendar-month button:enabled:not([aria-disabled])').first().click();
  await tap(page, 'Continuar');
  await expect(sheet).toHaveCount(0);
  const [year, month, day] = new Date(Date.now() + 7 * 86_400_000)
    .toLocaleDateString('sv', { timeZone: 'America/Lima' })
    .split('-');
  await expect(page.getByText(`${day}/${month}/${year}`)).toBeVisible();
  await page.getByLabel('Confirmo que deseo dar de baja mi servicio').check();
  await page.getByRole('button', { name: 'Continuar' }).last().dblclick();
  await shows('Registramos tu solicitud');
  expect(requests.filter((request) => request === 'POST events')).toHaveLength(1);
  await pressBack(page);
  await shows('¡Hola, Andrés!');
});

test('no address confirms a request that was never sent', async ({ page, shows, signIn }) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  for (const type of ['suspension', 'cancellation2', 'migration2']) {
    await open(page, `/extranet/assistance-request-confirmation/${type}/AMM-1`);
    await shows('¿Qué deseas hacer con tu servicio?');
  }
});
