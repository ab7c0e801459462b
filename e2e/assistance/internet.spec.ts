import { expect, openLink, pressBack, setNetwork, tapBack, tapBeside, test } from '../journey.ts';
import { chooseProblem, openPicker, tellDetail, wait } from './steps.ts';

test.beforeEach(({ page }) => page.clock.install());

test('a modem reset cures the internet', async ({ page, signIn, shows, requests, reported }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await signIn('victor');
  await openPicker(page);
  await chooseProblem(page, 'No tengo internet por cable de red');
  await shows('Realiza los siguientes pasos');
  await page.getByRole('button', { name: 'Diagnosticar ahora' }).click();

  await shows('Antes de continuar, valida tus datos');
  const phone = page.getByLabel('Número de celular');
  await expect(phone).toHaveValue('938 383 838');
  const send = page.getByRole('button', { name: 'Iniciar diagnóstico' });
  await send.click();
  const details = page.getByLabel('Detalle del problema');
  await expect(details).toBeFocused();
  await expect(page.getByText('Campo obligatorio')).toBeInViewport();
  await details.fill('¿no anda?');
  await phone.fill('8765432');
  await phone.press('Enter');
  await expect(phone).toBeFocused();
  await expect(page.getByText('Teléfono inválido')).toBeInViewport();
  await page.getByLabel('Correo electrónico').fill('a@b_c.pe');
  await send.click();
  for (const wrong of ['Teléfono inválido', 'Texto inválido', 'Email Inválido'])
    await expect(page.getByText(wrong)).toBeVisible();
  await expect(phone).toHaveValue('876 543 2');
  await phone.fill('976543210');
  await details.fill('Últimamente no anda');
  await page.getByLabel('Correo electrónico').fill('');
  await send.dblclick();

  await shows('Estamos evaluando el estado de tu servicio.');
  expect(requests.filter((request) => request === 'POST tickets')).toHaveLength(1);
  await wait(page, 43);
  await shows('¡Problema detectado!');
  await expect(page.getByText('Reiniciando...')).toBeVisible();
  await wait(page, 180);
  await shows('¡Ya terminamos! Reinicio de módem exitoso.');
  await expect(page.getByText(/Espera .* minutos para confirmarnos/)).toBeVisible();
  await wait(page, 180);
  await expect(page.getByRole('heading', { name: '¿Funcionó?' })).toBeVisible();
  await page.getByRole('button', { name: 'SÍ' }).click();
  await shows('¡Listo!');
  await expect(page.getByText('Sigue disfrutando con los que más quieres.')).toBeVisible();
  expect(requests).toContain('PATCH SOLVED');
  const about = { 3: '12323232', 5: 'Vazu', 14: 'no navega' };
  await reported(
    ['iniciar_diagnostico_click', { tipo_averia: 'no navega' }],
    ['Asistencia Internet / view / Analisis Internet', about],
    ['Analisis Internet / view / Reinicio sistema', about],
    ['Analisis Internet / Reinicio ¿Funcionó? / Si', about],
    ['Analisis Internet / view / Confirmacion Reinicio', about],
  );
});

test('the customer cannot leave while a diagnosis is created, but later can leave it and find it again', async ({
  page,
  signIn,
  shows,
  backEnd,
  requests,
}) => {
  await signIn('victor');
  await openPicker(page);
  await chooseProblem(page, 'Mi red está lenta');
  await backEnd({ operation: 'v1/tickets', delay: 2000, times: 1 });
  await tellDetail(page, 'CREATED');
  await pressBack(page);
  await shows('Estamos evaluando el estado de tu servicio.');
  await tapBack(page);
  await page.getByRole('button', { name: 'OK ENTENDIDO' }).click();
  await chooseProblem(page, 'Mi red está lenta');
  await shows('Estamos evaluando el estado de tu servicio.'); // the same diagnosis, and no new one
  expect(requests.filter((request) => request === 'POST tickets')).toHaveLength(1);
});

test('a diagnosis that was left sends no more requests, and two can be made a day', async ({
  page,
  signIn,
  shows,
  requests,
}) => {
  await signIn('victor');
  await openPicker(page);
  await chooseProblem(page, 'Mi red está lenta');
  await tellDetail(page, 'CREATED');
  await shows('Estamos evaluando el estado de tu servicio.');
  await wait(page, 20);
  await tapBack(page);
  await page.getByRole('button', { name: 'OK ENTENDIDO' }).click();
  const asked = requests.length;
  await wait(page, 100);
  expect(requests).toHaveLength(asked);

  // the second diagnosis of the day
  await chooseProblem(page, 'No tengo internet por cable de red');
  await tellDetail(page, 'FAULT deuda');
  await expect(page.getByText(/^\d%$/)).toBeVisible();
  await wait(page, 43);
  await shows('Tienes un recibo pendiente de pago');

  await tapBack(page);
  await page.getByRole('button', { name: 'OK ENTENDIDO' }).click();
  await chooseProblem(page, 'Tengo inconvenientes con el Wifi');
  await expect(page.getByText('Solo puedes realizar 2 diagnósticos por día.')).toBeVisible();
  await wait(page, 3);
  await expect(page.getByText('Solo puedes realizar 2 diagnósticos por día.')).toBeHidden();

  // a diagnosis that is still open can be continued; its time is over
  await page.getByRole('button', { name: 'Mi red está lenta' }).click();
  await shows('Estamos evaluando el estado de tu servicio.');
  await wait(page, 2);
  await shows('Tu problema no puede ser solucionado en línea');
});

test('a diagnosis goes on while the customer is on another page, and shows its present step on return', async ({
  page,
  signIn,
  shows,
  requests,
}) => {
  const problem = 'No tengo internet por cable de red';
  const lookElsewhere = async (seconds: number) => {
    await openLink(page, 'pagosmovil');
    await shows('Recibos a pagar');
    await page.clock.runFor(seconds * 1000);
    await pressBack(page);
    await shows('¡Hola');
    await openPicker(page);
    await chooseProblem(page, problem);
  };
  await signIn('victor');
  await openPicker(page);
  await chooseProblem(page, problem);
  await tellDetail(page, 'CREATED RESET RESET RESET RESET_SOLVED');
  await shows('Estamos evaluando el estado de tu servicio.');
  await wait(page, 10);
  await lookElsewhere(10);
  await shows('Estamos evaluando el estado de tu servicio.');
  await wait(page, 30);
  await shows('¡Problema detectado!');
  await wait(page, 60);
  await lookElsewhere(60);
  await expect(page.getByText('Reiniciando...')).toBeVisible();
  await wait(page, 65);
  await shows('¡Ya terminamos! Reinicio de módem exitoso.');

  await lookElsewhere(180);
  await page.getByRole('button', { name: 'VER RESULTADO' }).click();
  await wait(page, 60);
  await expect(page.getByRole('heading', { name: '¿Funcionó?' })).toBeVisible();
  expect(requests.filter((request) => request === 'POST tickets')).toHaveLength(1);
});

test('a diagnosis goes on after the app was ended, and without a network during the reset', async ({
  page,
  context,
  signIn,
  shows,
  requests,
}) => {
  const problem = 'No tengo internet por cable de red';
  const comeBack = async () => {
    await page.goto('/'); // a new start, as after the phone has ended the app
    await shows('¡Hola');
    await openPicker(page);
    await chooseProblem(page, problem);
  };
  await signIn('victor');
  await openPicker(page);
  await chooseProblem(page, problem);
  await tellDetail(page, 'CREATED CREATED RESET RESET RESET_SOLVED');
  await shows('Estamos evaluando el estado de tu servicio.');
  await wait(page, 30);
  await comeBack();
  await shows('Estamos evaluando el estado de tu servicio.');
  await wait(page, 80);
  await shows('¡Problema detectado!');
  await context.setOffline(true);
  await wait(page, 180 + 200);
  await shows('¡Problema detectado!');
  await context.setOffline(false);
  await wait(page, 5);
  await shows('¡Ya terminamos! Reinicio de módem exitoso.');
  expect(requests.filter((request) => request === 'POST tickets')).toHaveLength(1);
});

test('a diagnosis whose creation got no answer is found after a new start, and goes on', async ({
  page,
  signIn,
  shows,
  backEnd,
  requests,
}) => {
  const problem = 'No tengo internet por cable de red';
  await signIn('victor');
  await openPicker(page);
  await chooseProblem(page, problem);
  await backEnd({ operation: 'POST api-ne-customer-breakdowns', lost: true, times: 1 });
  await backEnd({ operation: 'GET api-ne-customer-breakdowns', delay: 5000, times: 1 });
  await tellDetail(page, 'CREATED RESET');
  await expect.poll(() => requests.filter((one) => one === 'GET tickets')).toHaveLength(2);
  await page.goto('/'); // a new start, as after the phone has ended the app
  await shows('¡Hola');
  await openPicker(page);
  await chooseProblem(page, problem);
  await shows('Estamos evaluando el estado de tu servicio.');
  await wait(page, 115);
  await shows('¡Problema detectado!');
  expect(requests).not.toContain('PATCH WA_DEFAULT');
});

test('what was typed stays when there is no network at the start of a diagnosis', async ({
  page,
  signIn,
  shows,
}) => {
  await signIn('victor');
  await openPicker(page);
  await chooseProblem(page, 'Mi red está lenta');
  await page.getByRole('button', { name: 'Diagnosticar ahora' }).click();
  await page.getByLabel('Detalle del problema').fill('no anda');
  await setNetwork(page, false);
  const start = page.getByRole('button', { name: 'Iniciar diagnóstico' });
  await start.click();
  await page.getByRole('button', { name: 'OK ENTENDIDO' }).click();
  await setNetwork(page, true);
  await start.click();
  await shows('Estamos evaluando el estado de tu servicio.');
});

test('after a link, the form for the next fault is empty', async ({ page, signIn }) => {
  const toForm = async () => {
    await chooseProblem(page, 'Mi red está lenta');
    await page.getByRole('button', { name: 'Diagnosticar ahora' }).click();
  };
  const details = page.getByLabel('Detalle del problema');
  await signIn('victor');
  await openPicker(page);
  await toForm();
  await details.fill('no anda');
  await openLink(page, 'autodiagnostico-averias');
  await page.getByRole('button', { name: 'OK ENTENDIDO' }).click();
  await toForm();
  await expect(details).toHaveValue('');
});

test('an adviser takes over when a fault cannot be solved online', async ({
  page,
  signIn,
  shows,
  requests,
  recorded,
}) => {
  await signIn('victor');
  await openPicker(page);
  await chooseProblem(page, 'No tengo internet por cable de red');
  await tellDetail(page, 'CREATED');
  await shows('Estamos evaluando el estado de tu servicio.');
  await wait(page, 80);
  await page.context().setOffline(true); // as while the modem is being reset
  await page.clock.runFor(60_000);
  await expect(page.getByText('99%')).toBeVisible();
  await page.context().setOffline(false);
  await wait(page, 20);
  await shows('Tu problema no puede ser solucionado en línea');
  await page.getByRole('button', { name: 'IR A WHATSAPP' }).click();
  await expect(page).toHaveURL(/intranet\/summary$/);
  expect(requests.filter((request) => request.startsWith('PATCH'))).toEqual([
    'PATCH WA_DEFAULT',
    'PATCH WA_DEFAULT_SOLVED',
  ]);
  expect(JSON.stringify(await recorded())).toContain('/whatsapp/averias-internet');
});

test('a card says that the diagnosis could not be created', async ({
  page,
  signIn,
  requests,
  recorded,
  backEnd,
}) => {
  await signIn('victor');
  await openPicker(page);
  await chooseProblem(page, 'No tengo internet por cable de red');
  await tellDetail(page, 'ERROR_BACKEND ERROR_BACKEND RESET');
  const failed = 'En este momento no podemos diagnosticar tu avería';
  await expect(page.getByText(`${failed}.`)).toBeVisible();
  expect(requests.filter((request) => request === 'POST tickets')).toHaveLength(2);
  const loads = (await recorded()).filter(({ what }) => what === 'load');
  expect(loads.at(-1)!.with).toHaveProperty(['load.error.type'], ''); // only the report of a failure has this field
  await page.getByRole('button', { name: 'VOLVER AL INICIO' }).click();

  await backEnd({ operation: 'POST api-ne-customer-breakdowns', status: 500, times: 1 });
  await page.getByRole('button', { name: 'No tengo internet por cable de red' }).click();
  await tellDetail(page, 'no anda');
  await expect(page.getByText(`${failed}, sigue tu atencion por whatsapp`)).toBeVisible();
  await tapBeside(page);

  // the gateway gives up, and the ticket is created later
  await backEnd({ operation: 'POST api-ne-customer-breakdowns', late: 4000, times: 1 });
  await page.getByRole('button', { name: 'No tengo internet por cable de red' }).click();
  await tellDetail(page, 'no anda');
  await expect(page.getByText('Estamos evaluando el estado de tu servicio.')).toBeVisible();
  expect(requests.filter((request) => request === 'POST tickets')).toHaveLength(4);
});

test('the tips can solve a fault by themselves', async ({ page, signIn, shows, requests }) => {
  await signIn('carmen'); // has fibre
  await openPicker(page);
  await page.getByRole('button', { name: 'Internet', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Mi red está lenta' })).toBeVisible();
  await expect(page.getByText('Tengo inconvenientes con el Wifi')).toBeHidden();
  await page.getByRole('button', { name: 'Mi red está lenta' }).click();
  await page.getByRole('button', { name: 'Ir a la página 3' }).click();
  await expect(page.locator('app-tutorial-slides [aria-live]')).toHaveText(
    /^Paso 3\. Revisa la conexión de tu módem\./,
  );
  await page.getByRole('button', { name: 'Si', exact: true }).click();
  await shows('¡Listo!');
  await expect(page.getByText('Hemos solucionado tu problema.')).toBeVisible();
  expect(requests).not.toContain('POST tickets');
  await page.getByRole('button', { name: 'Volver a mi línea' }).click();
  await expect(page).toHaveURL(/intranet\/summary$/);
});
