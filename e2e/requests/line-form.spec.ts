import type { Page } from '@playwright/test';
import { bodiesOf, expect, open, pressBack, tap, test } from '../journey.ts';

const LINK = '/intranet/deeplink/asistencia-solicitudes';
const accept = async (page: Page) => {
  await page.getByRole('checkbox', { name: 'Acepto los' }).click();
  await tap(page, 'Acepto');
  await expect(page.getByRole('checkbox', { name: 'Acepto los' })).toBeChecked();
};

test('a line can be suspended for its remaining days only', async ({ page, shows, signIn }) => {
  const orders = bodiesOf(page, '/events');
  await signIn('gabino');
  await shows('¡Hola, Gabino!');
  await open(page, LINK);
  await tap(page, 'Suspender servicio temporalmente');
  await shows('¿Cuál es el motivo de la suspensión?');
  await expect(page.getByText('máximo 40 días')).toBeVisible();
  await page.getByLabel('Correo electrónico').fill('gabino@example.com');
  await accept(page);
  await expect(page.getByRole('button', { name: 'Continuar' })).toBeDisabled(); // the dates are missing

  await tap(page, 'Selecciona tus fechas');
  const calendar = page.locator('ion-modal');
  await shows('Selecciona tus fechas');
  const day = calendar.locator('calendar-month button:not([aria-disabled])');
  await day.first().click(); // tomorrow
  await expect(calendar.getByRole('button', { name: 'Continuar' })).toBeDisabled();
  await calendar.getByRole('button', { name: 'Mes siguiente' }).click();
  await calendar.getByRole('button', { name: 'Mes siguiente' }).click();
  await day.last().click();
  await expect(calendar.getByText('40 días máximo')).toBeVisible();
  await expect(calendar.getByRole('button', { name: 'Continuar' })).toBeDisabled();
  await calendar.getByRole('button', { name: 'Cerrar' }).click();
  await tap(page, 'Selecciona tus fechas'); // the dates were not kept
  await expect(calendar.getByText('15 días', { exact: true })).toBeVisible();
  await calendar.getByRole('button', { name: 'Continuar' }).click();
  await expect(calendar).toHaveCount(0);
  const dates = page.getByRole('button', { name: 'Selecciona tus fechas' }).last();
  await expect(dates).toContainText(' de ');
  await dates.click();
  await calendar.getByRole('button', { name: 'Cerrar' }).click();
  await expect(calendar).toHaveCount(0);
  await expect(dates).toContainText(' de '); // closing the calendar changes nothing

  // the next request begins without dates, and with its own terms
  await pressBack(page);
  await shows('¿Qué deseas hacer con tu servicio?');
  await tap(page, 'Suspender servicio temporalmente');
  await shows('¿Cuál es el motivo de la suspensión?');
  await expect(dates).not.toContainText(' de ');
  await expect(page.getByRole('checkbox', { name: 'Acepto los' })).not.toBeChecked();
  await page.getByLabel('Correo electrónico').fill('gabino@example.com');
  await accept(page);
  await dates.click();
  await calendar.getByRole('button', { name: 'Continuar' }).click();
  await expect(calendar).toHaveCount(0);
  await tap(page, 'Continuar');

  await shows('Resumen');
  await page.getByRole('checkbox', { name: 'Confirmo que deseo suspender' }).check();
  await tap(page, 'Continuar');
  await shows('Tu solicitud se envió con éxito');
  await expect(page.getByText('móvil 947 000 005').last()).toBeVisible();
  expect(orders).toHaveLength(1);
  expect(orders[0]).toMatchObject({
    productType: 'WIRELESS',
    prospectContact: ['', 'gabino@example.com'].map((phoneNumber) => ({
      characteristic: { phoneNumber },
    })),
  });
  await pressBack(page);
  await shows('¡Hola, Gabino!');
});

/** Fills the form for a suspension of fifteen days, except for the terms. */
async function askForRest(page: Page, shows: (heading: string) => Promise<void>) {
  await open(page, LINK);
  await tap(page, 'Suspender servicio temporalmente');
  await shows('¿Cuál es el motivo de la suspensión?');
  await page.getByLabel('Correo electrónico').fill('yo@example.com');
  await tap(page, 'Selecciona tus fechas');
  await page.locator('ion-modal').getByRole('button', { name: 'Continuar' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
}

test('a suspended line works again on the day after the last one', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const orders = bodiesOf(page, '/events');
  const blocked = bodiesOf(page, '/blockedorder');
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await askForRest(page, shows);

  // reading the terms clears no field, and only their button ticks the box
  const box = page.getByRole('checkbox', { name: 'Acepto los' });
  for (const answer of ['Volver', 'Cancelar', 'Acepto']) {
    await box.click();
    await shows('Suspender servicio');
    await tap(page, answer);
    await shows('¿Cuál es el motivo de la suspensión?');
    await expect(box).toBeChecked({ checked: answer === 'Acepto' });
    await expect(page.getByLabel('Correo electrónico')).toHaveValue('yo@example.com');
  }
  await tap(page, 'Continuar');
  await shows('Resumen');
  await expect(page.getByText('15 días', { exact: true })).toBeVisible();
  const told = page.locator('dl div', { hasText: 'Fecha de reconexión' }).locator('dd');
  const [day, month, year] = (await told.innerText()).split('/').map(Number);
  const comesBack = [year, month, day].map((part) => String(part).padStart(2, '0')).join('-');
  const last = new Date(Date.UTC(year, month - 1, day - 1)).toISOString().slice(0, 10);
  await page.getByRole('checkbox', { name: 'Confirmo que deseo suspender' }).check();

  await backEnd({ operation: 'v1/events', status: 500, times: 1 });
  await tap(page, 'Continuar');
  await shows('¡Oh no, algo sucedió!');
  await pressBack(page);
  await shows('Resumen');
  await tap(page, 'Continuar');
  await shows('Tu solicitud se envió con éxito');
  await expect(page.getByText('Hemos registrado tu solicitud de Suspensión')).toBeVisible();
  await expect(page.getByText('Tu código de atención es')).toBeVisible();
  expect(orders).toHaveLength(2);
  expect(JSON.stringify(orders[1])).toContain(`{"key":"autoResumeDate","value":"${comesBack}T`);
  await expect.poll(() => blocked).toHaveLength(1);
  expect(String(blocked[0]['endSuspensionDate'])).toContain(last);
});

test('without a network nothing is sent, and one page says so', async ({
  page,
  context,
  shows,
  signIn,
}) => {
  const orders = bodiesOf(page, '/events');
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await askForRest(page, shows);
  await accept(page);
  await tap(page, 'Continuar');
  await shows('Resumen');
  await page.getByRole('checkbox', { name: 'Confirmo que deseo suspender' }).check();
  await context.setOffline(true);
  await tap(page, 'Continuar');
  await shows('¡Oh no, parece qué no tienes conexión!');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await context.setOffline(false);
  expect(orders).toHaveLength(0);
});

test('a line is cancelled once, after a second confirmation', async ({
  page,
  shows,
  signIn,
  recorded,
  reported,
}) => {
  const filed = bodiesOf(page, '/regulatorytransaction');
  await signIn('norma');
  await shows('¡Hola, Norma!');
  await open(page, LINK);
  await tap(page, 'Gestionar la baja de mi servicio');
  await shows('¿Cuál es el motivo de la baja de tu servicio?');
  await expect(page.getByLabel('Selecciona un motivo').locator('option:checked')).toHaveText(
    'Económico',
  );
  await page.getByLabel('Correo electrónico').fill('');
  await expect(page.getByText('Correo electrónico es obligatorio')).toBeVisible();
  await page.getByLabel('Correo electrónico').fill('norma@example.com');
  await accept(page);
  await reported(['bajas_click_acepto']);
  const cancel = page.getByRole('button', { name: 'Sí, quiero dar de baja' });
  const twice = (button: HTMLElement) => [0, 1].forEach(() => button.click());
  await cancel.evaluate(twice);
  await shows('¿Estas seguro de perder todos los beneficios?');
  await expect(page.locator('ion-modal')).toHaveCount(1);
  await page.locator('ion-modal').getByRole('button', { name: 'Cerrar' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await cancel.click();
  await shows('¿Estas seguro de perder todos los beneficios?');
  await pressBack(page);
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await cancel.click();
  await tap(page, 'Quiero más beneficios');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect.poll(async () => JSON.stringify(await recorded())).toContain('/beneficios');
  expect(filed).toHaveLength(0);
  await cancel.click();
  await page.locator('ion-modal').getByRole('button', { name: 'Dar de baja' }).evaluate(twice);
  await shows('Registramos tu solicitud');
  expect(filed).toHaveLength(1);
  expect(filed[0]).toMatchObject({
    transactionType: 'BAJA',
    motiveId: 45,
    productPS: '',
    contactEmail: 'norma@example.com',
  });
  await tap(page, 'Volver al inicio');
  await shows('¡Hola, Norma!');
});

for (const { customer, copy, line, isChosen, filed } of [
  {
    customer: 'lorena',
    copy: 'Suspensiones y bloqueos por robo',
    line: '947 000 014',
    isChosen: true,
    filed: 'historial de suspensión y bloqueo por robo',
  },
  {
    customer: 'oscar', // the bundle has no other line
    copy: 'Reposiciones de chip',
    line: '927 272 727',
    filed: 'historial de reposición de simcard',
  },
  {
    customer: 'oscar',
    copy: 'Traslados de mis servicios',
    line: '(1) 7272727',
    filed: 'historial de traslado de tus servicios', // not a request to move them
  },
])
  test(`a copy of records is about the line that it names: ${copy}`, async ({
    page,
    shows,
    signIn,
  }) => {
    const sent = bodiesOf(page, '/savetransaction');
    await signIn(customer);
    await shows('¡Hola');
    await open(page, LINK);
    await tap(page, 'Ver mi historial de solicitudes');
    await tap(page, copy);
    if (isChosen) {
      await page.getByText(line).click();
      await tap(page, 'AFILIAR');
    }
    await expect(page.locator('app-line-form').getByText(line)).toBeVisible();
    await page.getByLabel('Correo electrónico').fill('yo@example.com');
    await accept(page);
    await tap(page, 'Continuar');
    await shows('Tu solicitud se envió con éxito');
    await expect(page.getByText(`solicitud de ${filed} para tu línea`)).toContainText(line);
    const identifierNumber = line.replaceAll(/\D/g, '');
    expect(sent).toMatchObject([{ identifierNumber, customerEmail: 'yo@example.com' }]);
  });

test('the chosen add-on is cancelled, and one that the customer has twice is listed once', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const filed = bodiesOf(page, '/savetransaction');
  await signIn('lorena');
  await shows('¡Hola, Lorena!');
  await open(page, LINK);
  await tap(page, 'Cancelar mis servicios adicionales');
  await shows('¿Qué servicio quieres cancelar?');
  const addOns = page.getByLabel('Selecciona un servicio adicional');
  await expect(addOns.locator('option:not([hidden])')).toHaveCount(1);
  await page.getByLabel('Correo electrónico').fill('lorena@example.com');
  await accept(page);
  await expect(page.getByRole('button', { name: 'Continuar' })).toBeDisabled();
  await addOns.selectOption({ index: 1 });
  await backEnd({ operation: 'savetransaction', lost: true, times: 1 });
  await tap(page, 'Continuar');
  await shows('Tienes una solicitud de atención de servicio adicional en proceso');
  expect(filed).toMatchObject([
    {
      svaDescription: 'Decodificador HD',
      motive: 'Económico',
      customerEmail: 'lorena@example.com',
    },
  ]);
  await pressBack(page);
  await shows('¡Hola, Lorena!');
});

test('the store and the streaming service lead to the form that cancels an add-on', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('amalia');
  await shows('¡Hola, Amalia!');
  await open(page, '/intranet/store/store-sva2');
  await tap(page, 'aquí.');
  await shows('¿Qué servicio quieres cancelar?');
  // the streaming service names its add-on
  await open(page, '/extranet/assistance-request-main/form/cancel_additional_service?name=Zunfo');
  await expect(page.getByLabel('Selecciona un servicio adicional')).toHaveValue('Zunfo');
});

test('an add-on that only the assistant sells is picked in the form, and requested there', async ({
  page,
  shows,
  signIn,
  reported,
}) => {
  await signIn('andres');
  await shows('¡Hola, Andrés!');
  await open(page, '/extranet/assistance-request-main/form/bloque-de-canales');
  await shows('¿Qué servicio adicional deseas solicitar?');
  const channels = 'Bloque HBO+ S/. 35.00 mensual';
  await page.getByLabel('Selecciona un servicio adicional').selectOption({ label: channels });
  await expect(page.getByRole('button', { name: 'Continuar' })).toBeDisabled();
  await accept(page);
  await reported(['Contratar SVA / click / checkbox', { 9: channels }]);
  await tap(page, 'Continuar');
  await shows('Adquiere bloques de canales');
});
