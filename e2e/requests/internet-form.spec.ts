import type { Page } from '@playwright/test';
import {
  assistantHears,
  bodiesOf,
  expect,
  open,
  pressBack,
  runAhead,
  tap,
  tapAtOnce,
  test,
} from '../journey.ts';

const LINK = '/intranet/deeplink/asistencia-solicitudes';
const choose = (page: Page, reason: string) =>
  page.getByLabel('Selecciona un motivo').last().selectOption({ label: reason });
const confirm = async (page: Page) => {
  await page.getByRole('checkbox', { name: 'Confirmo que deseo' }).check();
  await tap(page, 'Continuar');
};

/** Leads from the menu to the summary, with dates that the calendar offers. */
async function askForSuspension(page: Page, shows: (heading: string) => Promise<void>) {
  await open(page, LINK);
  await tap(page, 'Suspender servicio temporalmente');
  await shows('¿Cuál es el motivo de la suspensión?');
  await expect(page.getByRole('button', { name: 'Continuar' })).toBeDisabled();
  await tap(page, 'Selecciona tus fechas');
  await shows('Selecciona');
  await expect(page.locator('ion-modal').getByText('15 días', { exact: true })).toBeVisible();
  await page.locator('ion-modal').getByRole('button', { name: 'Continuar' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await choose(page, 'Me voy de viaje');
  await page.getByRole('checkbox', { name: 'Acepto los' }).check();
  await tap(page, 'Continuar');
}

test('a home is suspended for fifteen days, once, in spite of a double tap', async ({
  page,
  shows,
  signIn,
}) => {
  const filed = bodiesOf(page, '/regulatorytransaction');
  await signIn('andres');
  await shows('¡Hola, Andrés!');
  await askForSuspension(page, shows);
  await shows('Resumen');
  await expect(page.getByText('15 días', { exact: true })).toBeVisible();
  await expect(page.getByText('Vazu (1) 4567890').last()).toBeVisible();
  await page.getByRole('checkbox', { name: 'Confirmo que deseo' }).check();
  await tapAtOnce(page.getByRole('button', { name: 'Continuar' }).last());
  await shows('Tu solicitud se envió con éxito');
  await expect(page.getByText('REG-')).toBeVisible();
  expect(filed).toHaveLength(1);
  expect(filed[0]).toMatchObject({ transactionType: 'SUSPENSION', motiveId: 37 });
  await pressBack(page);
  await shows('¡Hola, Andrés!');

  // the next request is stopped by this one
  await open(page, LINK);
  await tap(page, 'Suspender servicio temporalmente');
  await shows('Ya tienes una solicitud de suspensión en proceso');
  await tap(page, 'VER MIS SOLICITUDES');
  await shows('Historial de solicitudes');
  const card = page.locator('.mz-card', { hasText: 'Suspensión' }).last();
  await expect(card).toContainText('En Proceso');
});

test('the suspension of a bundle asks for contact data', async ({ page, shows, signIn }) => {
  const filed = bodiesOf(page, '/regulatorytransaction');
  await signIn('lorena');
  await shows('¡Hola, Lorena!');
  await askForSuspension(page, shows);
  await shows('Información de contacto');
  await expect(page.getByLabel('Correo electrónico').last()).toBeFocused();
  const goOn = page.getByRole('button', { name: 'Continuar' }).last();
  await page.getByLabel('Correo electrónico').last().fill('lorena@example.com');
  await page.getByLabel('Numero de contacto').fill('94700000');
  await expect(goOn).toBeDisabled();
  await page.getByLabel('Numero de contacto').fill('947000004');
  await goOn.click();
  await shows('Resumen');
  await confirm(page);
  await shows('Tu solicitud se envió con éxito');
  await expect(page.getByText('Zelkoran Total por 15 días')).toBeVisible();
  expect(filed).toHaveLength(1);
  expect(filed[0]).toMatchObject({
    contactEmail: 'lorena@example.com',
    contactPhone: '947000004',
    mobilesJX: [{ phone: '947000004' }, { phone: '947000014' }],
  });
});

test('the newer back office gets an order, and no second one when its answer is lost', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const orders = bodiesOf(page, '/events');
  await signIn('nestor');
  await shows('¡Hola, Néstor!');
  await askForSuspension(page, shows);
  await shows('Resumen');

  await backEnd({ operation: 'productInventoryInfo', status: 500, times: 1 });
  await confirm(page);
  await expect(page.locator('ion-modal')).toBeVisible();
  await page.locator('ion-modal').getByRole('button').first().click();
  await expect(page.getByRole('checkbox', { name: 'Confirmo que deseo' })).toBeChecked();

  await backEnd({ operation: 'v1/events', lost: true, times: 1 });
  await backEnd({ operation: 'restrictions', change: { orders: [{ type: 1 }] } }); // the order that is found has no code
  await tap(page, 'Continuar');
  await shows('Ya tienes una solicitud de suspensión en proceso');
  expect(orders).toHaveLength(1);
  const [operation] = orders[0]['commercialOperation'] as { action: string }[];
  expect(operation).toMatchObject({ action: 'SUSPEND', reason: null, name: 'LINEA FIJA' });
  await pressBack(page); // skips the form, which was sent
  await shows('¡Hola, Néstor!');
});

test('a request that may have arrived is sent once', async ({ page, shows, signIn, backEnd }) => {
  await page.clock.install();
  const orders = bodiesOf(page, '/events');
  await signIn('nestor');
  await shows('¡Hola, Néstor!');
  await askForSuspension(page, shows);
  await shows('Resumen');
  await backEnd({ operation: 'v1/events', lost: true });
  await backEnd({ operation: 'restrictions', status: 500 }); // nor can the app find out whether the order arrived
  await confirm(page);
  const end = page.getByRole('heading', { name: 'Tu pedido podría estar en proceso' });
  await runAhead(page, () => end.isVisible());
  await pressBack(page);
  await shows('¡Hola, Néstor!');
  expect(orders).toHaveLength(1);
});

test('a cancellation needs its contract accepted, and offers an adviser before it is sent', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const filed = bodiesOf(page, '/regulatorytransaction');
  await signIn('andres');
  await shows('¡Hola, Andrés!');
  await open(page, LINK);
  await tap(page, 'Gestionar la baja de mi servicio');
  await shows('¿Qué tipo de baja deseas hacer?');
  await page.getByText('Todo mi servicio Hogar').click();
  await tap(page, 'Continuar');
  await shows('¿Cuál es el motivo de tu baja?');
  await choose(page, 'No deseo indicar');
  await page.getByLabel('Correo electrónico').fill('andres@example.com');
  const box = page.getByRole('checkbox', { name: 'Acepto los términos del' }).last();
  await box.click();
  await shows('Baja de mi servicio');
  await tap(page, 'Cancelar');
  await expect(box).not.toBeChecked();
  await tap(page, 'Contrato');
  await tap(page, 'Aceptar');
  await expect(box).toBeChecked();
  await expect(page.getByLabel('Correo electrónico')).toHaveValue('andres@example.com');
  await tap(page, 'Si, dar de baja a mi línea');

  await shows('¡No te vayas!');
  await tap(page, 'Saber más');
  await assistantHears(
    page,
    '¡Hola! Vengo del App Mi Zelkoran y quiero conocer la Oferta Especial',
  );
  await shows('¡No te vayas!');

  await backEnd({
    operation: 'regulatorytransaction',
    status: 404,
    change: { exceptionId: 'PI_RESOURCE_NOT_FOUND' },
    times: 1,
  });
  await confirm(page);
  await shows('Por ahora no podemos atender tu solicitud');
  await pressBack(page);
  await shows('¡No te vayas!');
  await tap(page, 'Continuar');
  await shows('Tu solicitud se envió con éxito');
  await expect(page.getByText('solicitud de baja de tu Vazu (1)4567890')).toBeVisible();
  await expect(page.getByText('Tu servicio se dará de baja en 24 horas')).toBeVisible();
  expect(filed.at(-1)).toMatchObject({ transactionType: 'BAJA', bajaType: 'TOTAL' });
  await tap(page, 'Volver a mi línea');
  await shows('¡Hola, Andrés!');
});

test('the contract has to be accepted again in each form', async ({ page, shows, signIn }) => {
  await signIn('ursula');
  await shows('¡Hola, Úrsula!');
  await open(page, LINK);
  await tap(page, 'Gestionar la baja de mi servicio');
  await shows('¿Cuál es el motivo de tu baja?');
  await tap(page, 'Contrato');
  await tap(page, 'Aceptar');
  const box = page.getByRole('checkbox', { name: 'Acepto' }).last();
  await shows('¿Cuál es el motivo de tu baja?');
  await expect(box).toBeChecked();
  await pressBack(page);
  await shows('¿Qué deseas hacer con tu servicio?');
  await tap(page, 'Gestionar la baja de mi servicio');
  await shows('¿Cuál es el motivo de tu baja?');
  await expect(box).not.toBeChecked();
  await expect(page.getByRole('button', { name: 'Si, dar de baja a mi línea' })).toBeDisabled();

  // the summary does not open by its address when nothing was filled in
  await open(page, '/extranet/assistance-request-summary/cancellation/all');
  await expect(page).toHaveURL(/assistance-request-options$/);
});
