import type { Page } from '@playwright/test';
import { bodiesOf, expect, openLink, pressBack, tap, tapAtOnce, test } from '../journey.ts';

async function fillIn(page: Page, shows: (heading: string) => Promise<void>) {
  await tap(page, 'RECONECTAR');
  await shows('Reactivar mi servicio');
  const goOn = page.getByRole('button', { name: 'Continuar' });
  await page.getByLabel('Selecciona una opción').selectOption({ label: 'Económicos' });
  await page.getByLabel('Correo electrónico').fill('yo@example.com');
  await expect(goOn).toBeDisabled();
  const box = page.getByRole('checkbox');
  await box.click();
  await expect(page).toHaveURL(/reconnection-contract$/);
  await tap(page, 'Volver'); // reading the contract does not accept it
  await expect(page).toHaveURL(/reconnection-form$/);
  await expect(box).not.toBeChecked();
  await tap(page, 'contrato');
  await tap(page, 'ACEPTO');
  await expect(box).toBeChecked();
  await expect(page.getByLabel('Correo electrónico')).toHaveValue('yo@example.com');
  await tapAtOnce(goOn);
}

async function chooseRestingLine(page: Page, shows: (heading: string) => Promise<void>) {
  await shows('¡Hola, Leonor!');
  await page.getByRole('button', { expanded: false, name: 'Postpago' }).click();
  await tap(page, '949 000 011');
  await shows('Tienes una suspensión a pedido');
}

test('a suspended line is reactivated while another one works', async ({ page, shows, signIn }) => {
  const sent = bodiesOf(page, '/savetransaction');
  await signIn('leonor');
  await chooseRestingLine(page, shows);
  await fillIn(page, shows);
  await shows('Tu solicitud se envió con éxito');
  await expect(page.getByText('reactivación de servicio')).toBeVisible();
  await expect(page.getByText('TIP-')).toBeVisible();
  const customerEmail = 'yo@example.com';
  expect(sent).toMatchObject([
    { motive: 'Económicos', identifierNumber: '949000011', customerEmail },
  ]);
  await tap(page, 'Volver a mi línea');
  await shows('¡Hola, Leonor!');
  await expect(page.getByText('Línea suspendida')).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveCount(0); // the customer has asked for the line already
});

test('a reactivation whose answer is lost is found, and not sent again', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('leonor');
  await chooseRestingLine(page, shows);
  await openLink(page, 'asistencia-solicitudes');
  await shows('¿Qué deseas hacer con tu servicio?');
  await tap(page, 'Suspender servicio temporalmente');
  await shows('Tienes una suspensión a pedido'); // not suspended a second time
  await backEnd({ operation: 'savetransaction', lost: true });
  await fillIn(page, shows);
  await shows('Tienes una solicitud de reactivación de servicio en proceso');
  expect(requests.filter((one) => one === 'POST savetransaction')).toHaveLength(1);
  await tap(page, 'Volver a mi línea');
  await shows('¡Hola, Leonor!');
});

test('a customer without a working line is signed out at the end, and can try again after a failure', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('pedro');
  await shows('Tienes una suspensión a pedido');
  await backEnd({ operation: 'savetransaction', status: 500, times: 1 });
  await fillIn(page, shows);
  await shows('¡Oh no, algo sucedió!');
  await pressBack(page);
  await expect(page).toHaveURL(/reconnection-form$/);
  await tap(page, 'Continuar');
  await shows('Tu solicitud se envió con éxito');
  await pressBack(page);
  await expect(page.getByRole('button', { name: 'Iniciar Sesión' })).toBeVisible();
  const left = await page.evaluate(() => Object.keys(localStorage));
  expect(left.filter((key) => /token|jwt/.test(key))).toEqual([]);
});
