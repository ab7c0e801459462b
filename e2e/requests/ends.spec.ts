import { assistantHears, expect, open, tap, test } from '../journey.ts';

const stopper = (address: string) => `/extranet/assistance-request-stopper-screen/${address}`;

test('a request that another one stops says so, and offers the assistant', async ({
  page,
  shows,
  signIn,
  recorded,
}) => {
  await signIn('andres');
  await shows('¡Hola, Andrés!');
  await open(page, stopper('pending_process/suspension/0'));
  await shows('Tienes una solicitud en proceso');
  await tap(page, 'Continuar con la asistencia');
  await assistantHears(page, 'me gustaría suspender mi servicio hogar temporalmente');
  await shows('Tienes una solicitud en proceso'); // the page opens again by its address
  await tap(page, 'Volver a mi línea');
  await shows('¡Hola, Andrés!');

  await open(page, stopper('pending_baja/cancellation/AP-77'));
  await shows('Tienes una solicitud de baja en proceso');
  await expect(page.getByText('AP-77')).toBeVisible();
  const told = (await recorded()).map((event) => event.with);
  expect(told).toContainEqual(['pageview', 'view', 'Solicitud de baja en proceso']);
  expect(told).toContainEqual([16, 'AP-77']);
});

test('a suspension without days left leads back to the requests, a debt to its payment', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await open(page, stopper('complete_days_suspension/days_completes/0'));
  await shows('Ya tienes los 60 días de suspensión que puedes tener en el año.');
  await expect(page.getByText(`01/01/${new Date().getFullYear() + 1}`)).toBeVisible();
  await tap(page, 'Volver');
  await expect(page).toHaveURL(/extranet\/assistance-request-options$/);

  await open(page, stopper('pending_debt/migration2/0'));
  await shows('Tienes una deuda pendiente');
  await tap(page, 'Ir a pagar');
  await shows('Recibos a pagar');
});

test('a refused request can be tried later, or is for an adviser', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('sandra');
  await shows('¡Hola, Sandra!');
  await open(page, '/extranet/assistance-request-error/suspension2');
  await shows('¡Oh no, algo sucedió!');
  await expect(page.getByText('Tipo: PAG0001')).toBeVisible();
  await tap(page, 'Volver a mi línea');
  await shows('¡Hola, Sandra!');

  await open(page, '/extranet/assistance-request-old-tech-error/cancellation');
  await shows('Por ahora no podemos atender tu solicitud');
  await tap(page, 'Ir a la asistencia');
  await assistantHears(page, 'app Zelkoran y tengo una consulta');
  await shows('Por ahora no podemos atender tu solicitud');
});

test('terms that were opened by their address lead home', async ({ page, shows, signIn }) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await open(page, '/extranet/assistance-request-contract/cancellation2');
  await shows('Términos y condiciones');
  await expect(page.getByText('te cobraremos en tu próximo recibo')).toBeVisible();
  await expect(page.frameLocator('iframe').getByText('/baja/')).toBeVisible();
  await tap(page, 'Cancelar');
  await shows('¡Hola, Lucía!');
});
