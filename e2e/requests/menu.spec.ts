import {
  assistantHears,
  expect,
  followLink,
  open,
  payOverdue,
  pressBack,
  tap,
  test,
} from '../journey.ts';

const LINK = '/intranet/deeplink/asistencia-solicitudes';

test('the menu offers what the line allows', async ({ page, shows, signIn }) => {
  await signIn('jose');
  await shows('¡Hola, José!');
  await open(page, LINK);
  await shows('¿Qué deseas hacer con tu servicio?');
  const entries = page.locator('app-request-list button');
  await expect(entries).toHaveCount(7);
  await expect(page.getByText('Tráfico de llamadas')).toBeVisible();
  await page.evaluate(() => localStorage.setItem('isLoginOTP', 'true'));
  await page.reload();
  await expect(entries).toHaveCount(6);
});

test('a suspension that cannot begin says why, and the back key leads to the menu', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('andres');
  await shows('¡Hola, Andrés!');
  await open(page, LINK);
  await shows('¿Qué deseas hacer con tu servicio?');

  await backEnd({
    operation: 'restrictions',
    change: { orders: [{ type: 3, uniqueCode: 'CP-1' }] },
    times: 1,
  });
  await tap(page, 'Suspender servicio temporalmente');
  await shows('Ya tienes una solicitud de cambio de plan en proceso');
  await expect(page.getByText('CP-1')).toBeVisible();
  await pressBack(page);
  await shows('¿Qué deseas hacer con tu servicio?');

  await backEnd({ operation: 'restrictions', body: null, times: 1 });
  await tap(page, 'Suspender servicio temporalmente');
  await shows('¡Oh no, algo sucedió!');
  await pressBack(page);

  await backEnd({ operation: 'restrictions', change: { orders: [{ type: 1 }] }, times: 1 });
  await tap(page, 'Gestionar la baja de mi servicio'); // a suspension under way does not stop a cancellation
  await shows('¿Qué tipo de baja deseas hacer?');
  await pressBack(page);

  // the header's arrow ends the check, and no page opens later
  await backEnd({ operation: 'restrictions', delay: 1500, times: 1 });
  const asked = requests.length;
  await tap(page, 'Suspender servicio temporalmente');
  await expect(page.locator('app-external-spinner')).toBeVisible();
  await expect.poll(() => requests.length).toBeGreaterThan(asked);
  await tap(page, 'Volver');
  await expect(page).toHaveURL(/assistance-traza$/);
  await page.waitForTimeout(1700);
  await expect(page).toHaveURL(/assistance-traza$/);
});

test('the back key leads from each page that stops a request to the menu, also after the assistant', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('andres');
  await shows('¡Hola, Andrés!');
  await open(page, LINK);
  await shows('¿Qué deseas hacer con tu servicio?');
  const [pause, leave] = ['Suspender servicio temporalmente', 'Gestionar la baja de mi servicio'];
  const addOn = 'Cancelar mis servicios adicionales';
  for (const { entry, type, says, isHelped } of [
    { entry: pause, type: 4, says: 'Tienes una solicitud en proceso', isHelped: true },
    { entry: pause, type: 2, says: 'Tienes una solicitud de baja en proceso' },
    { entry: leave, type: 2, says: 'Tienes una solicitud de baja en proceso' },
    { entry: addOn, type: 99, says: 'Tienes una solicitud de atención de servicio adicional' },
    { entry: addOn, status: 500, says: '¡Oh no, algo sucedió!' },
  ]) {
    const answer = type ? { change: { orders: [{ type }] } } : { status: 500 };
    await backEnd({ operation: 'restrictions', ...answer, times: 1 });
    await tap(page, entry);
    await shows(says);
    if (isHelped) {
      await tap(page, 'Continuar con la asistencia');
      await assistantHears(page, 'suspender');
      await shows(says);
    }
    await pressBack(page);
    await shows('¿Qué deseas hacer con tu servicio?');
  }
});

test('a link that comes during a check wins, and without a network only that page shows', async ({
  page,
  context,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('andres');
  await shows('¡Hola, Andrés!');
  await open(page, LINK);
  await shows('¿Qué deseas hacer con tu servicio?');
  await backEnd({
    operation: 'restrictions',
    delay: 1500,
    change: { orders: [{ type: 1 }] },
    times: 1,
  });
  const answer = page.waitForResponse(/restrictions/).catch(() => null); // the request may be cancelled
  await tap(page, 'Suspender servicio temporalmente');
  await expect(page.locator('app-external-spinner')).toBeVisible();
  await followLink(page, 'zelkoran://www.zelkoran.example/app-mi-zelkoran?route=descubre');
  await shows('Descubre');
  await Promise.race([answer, page.waitForTimeout(2000)]);
  await shows('Descubre');

  await open(page, LINK);
  await shows('¿Qué deseas hacer con tu servicio?');
  await context.setOffline(true);
  await tap(page, 'Gestionar la baja de mi servicio');
  await shows('¡Oh no, parece qué no tienes conexión!');
  await expect(page).not.toHaveURL(/assistance-request/);
  await context.setOffline(false);
});

test('an overdue bill stops a suspension until it is paid', async ({ page, shows, signIn }) => {
  await signIn('ursula');
  await shows('¡Hola, Úrsula!');
  await open(page, LINK);
  await tap(page, 'Suspender servicio temporalmente');
  await shows('Tienes una deuda pendiente');
  await tap(page, 'Ir a pagar');
  await shows('Recibos a pagar');
  await payOverdue(page);
  await shows('¡Hola, Úrsula!');
});

test('a line can be suspended for the days that are left', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('gabino');
  await shows('¡Hola, Gabino!');
  await open(page, LINK);
  await backEnd({
    operation: 'restrictions',
    change: { body: { suspensionAvailableDays: 14 } },
    times: 1,
  });
  await tap(page, 'Suspender servicio temporalmente');
  await shows('Tus días disponibles de suspensión es menor a 15 días');
  await tap(page, 'Volver');
  await shows('¿Qué deseas hacer con tu servicio?');
  await tap(page, 'Suspender servicio temporalmente');
  await expect(page).toHaveURL(/form\/suspension2$/);
  expect(await page.evaluate(() => localStorage.getItem('daysRemainingSuspension'))).toBe('40');
});

test('a line that was activated today is told to wait', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('nadia');
  await shows('¡Hola, Nadia!');
  await open(page, LINK);
  await backEnd({ operation: 'restrictions', change: { orders: [{ type: 1 }] } });
  await tap(page, 'Suspender servicio temporalmente');
  await shows('Aún no es posible realizar esta transacción');
  await expect(page).toHaveURL(/assistance-request-options$/);
});

test('a copy of records is for one line of the bundle', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('lorena');
  await shows('¡Hola, Lorena!');
  await open(page, LINK);
  await tap(page, 'Ver mi historial de solicitudes');
  await shows('¿Qué historial deseas revisar?');
  await backEnd({ operation: 'restrictions', change: { orders: [{ type: 99 }] }, times: 1 });
  await tap(page, 'Suspensiones y bloqueos por robo');
  await shows('historial de suspensión y bloqueo por robo en proceso');
  await pressBack(page);
  await shows('¿Qué historial deseas revisar?');
  await tap(page, 'Suspensiones y bloqueos por robo');
  await shows('Línea');
  await expect(page.getByRole('button', { name: 'AFILIAR' })).toBeDisabled();
  await page.getByText('947 000 014').click();
  await tap(page, 'AFILIAR');
  await expect(page).toHaveURL(/form\/robbery_suspensions;phoneNumber=947000014$/);
});

test('the plan of a line is changed on a web page of the operator', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await open(page, '/extranet/assistance-request-link/change-mobile-plan');
  const orders = [{ type: 3, uniqueCode: 'CP-1' }];
  await backEnd({ operation: 'restrictions', change: { orders }, times: 1 });
  await tap(page, 'aquí'); // the list of plans, where no change is under way
  await shows('Tienes un cambio de plan en proceso');
  await pressBack(page);
  await page.getByRole('button', { name: 'CAMBIAR MI PLAN' }).click();
  await expect(page).toHaveURL('/intranet/summary/view-plan-change');
  await expect(page.locator('iframe')).toHaveAttribute('src', /cambiar-plan/);
});

test('registered requests show their state; a failure is not called an empty list', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('nestor');
  await shows('¡Hola, Néstor!');
  await open(page, LINK);
  await tap(page, 'Mis solicitudes registradas');
  await shows('Historial de solicitudes');
  const card = page.locator('.mz-card', { hasText: 'Suspensión' }).first();
  await expect(card).toContainText('Ejecutado');
  await expect(card).toContainText('25/03/2026');
  await open(page, '/extranet/store-requests-history/regulatorio');
  await shows('Solicitudes de tienda');
  await expect(page.getByRole('heading', { name: 'Cambio de plan' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Baja de servicio' }).last()).toBeHidden();

  await backEnd({ operation: 'clientorders', change: { orders: [] }, times: 1 });
  await open(page, '/extranet/requests-history/ninguna');
  await shows('No tienes solicitudes pendientes');

  await backEnd({ operation: 'clientorders', status: 500, times: 1 });
  await open(page, '/extranet/requests-history/otra');
  await expect(page.locator('ion-modal')).toBeVisible();
  await page.locator('ion-modal').getByRole('button').first().click();
  await shows('¡Oh no, algo sucedió!');
  await expect(page.getByText('No tienes solicitudes')).toHaveCount(0);
});

test('requests that the app cannot send open the assistant with the right words', async ({
  page,
  shows,
  signIn,
  recorded,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await open(page, LINK);
  await tap(page, 'Cambiar mi número actual');
  await shows('Obtén un nuevo número');
  await tap(page, 'Continuar con la asistencia');
  await assistantHears(page, 'cambiar mi número actual asociado a mi servicio móvil');
  await shows('Obtén un nuevo número');
  await pressBack(page);
  await shows('¿Qué deseas hacer con tu servicio?');

  await tap(page, 'Realizar queja, reclamo o apelación');
  await shows('Registrar una disconformidad');
  await tap(page, 'REGISTRA TU DISCONFORMIDAD');
  await shows('¿Qué deseas hacer con tu servicio?');
  const opened = (await recorded()).filter((event) => event.to === 'browser');
  expect(JSON.stringify(opened)).toContain('registro-de-reclamos');
});

test('equipment that only the assistant sells is requested there, also when a link starts the app', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('delia');
  await shows('¡Hola, Delia!');
  await tap(page, 'Bloques de canales');
  await shows('Adquiere bloques de canales');
  await tap(page, 'Continuar con la asistencia');
  await assistantHears(page, 'quiero contratar nuevos bloques de canales');
  await shows('Adquiere bloques de canales');

  // the page opens before the home has its cards
  await page.evaluate(() => localStorage.removeItem('configComponent'));
  await backEnd({ operation: 'widgets', delay: 1000 });
  await page.goto('/intranet/deeplink/decos');
  await shows('Adquiere puntos adicionales y/o repetidores');
});
