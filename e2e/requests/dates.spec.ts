import type { Page } from '@playwright/test';
import { inDays } from '../../backend/days.ts';
import { bodiesOf, expect, open, test } from '../journey.ts';
import { DATES, follow } from './form-steps.ts';

const slashed = (days: number) => inDays(days).split('-').reverse().join('/');
const SUSPENSION = [
  'Suspender servicio temporalmente',
  DATES,
  'Selecciona un motivo=Me voy de viaje',
  '[x] Acepto los',
  'Continuar',
];
const CONFIRM = ['[x] Confirmo que deseo', 'Continuar'];

const valueOf = (sale: Record<string, unknown>, name: string) => {
  const [{ additionalData }] = sale['commercialOperation'] as {
    additionalData: { key: string; value: unknown }[];
  }[];
  return additionalData.find(({ key }) => key === name)?.value;
};
const row = (page: Page, label: string) =>
  page.locator('app-assistance-request-summary .mz-facts > div', { hasText: label });

test.describe('on a phone in Madrid', () => {
  test.use({ timezoneId: 'Europe/Madrid' });

  for (const hour of ['09', '21'])
    test(`a suspension begins on the chosen day in Lima when it is ${hour}:00 there`, async ({
      page,
      shows,
      signIn,
    }) => {
      const orders = bodiesOf(page, '/events');
      await page.clock.install();
      await signIn('nestor');
      await shows('¡Hola, Néstor!');
      await page.clock.setFixedTime(`${inDays(0)}T${hour}:00:00-05:00`); // at 21:00 in Peru it is already tomorrow in Madrid
      await open(page, '/intranet/deeplink/asistencia-solicitudes');
      await follow(page, SUSPENSION);
      await shows('Resumen');
      await expect(row(page, 'Fecha de solicitud')).toContainText(slashed(0));
      await expect(row(page, 'Fecha de suspensión')).toContainText(slashed(1));
      await follow(page, CONFIRM);
      await shows('Tu solicitud se envió con éxito');
      const [sale] = orders;
      expect(sale['saleCreationDate']).toBe(`${inDays(0)}T${hour}:00:00.000-05:00`);
      const days = ['initialDateForSuspension', 'autoResumeDate'].map((name) =>
        valueOf(sale, name),
      );
      expect(days).toEqual([1, 16].map((from) => `${inDays(from)}T00:00:00.000-05:00`));
    });
});

test('a suspension whose days have passed is not sent, and the customer picks new ones', async ({
  page,
  shows,
  signIn,
}) => {
  const filed = bodiesOf(page, '/regulatorytransaction');
  await page.clock.install();
  await signIn('andres');
  await shows('¡Hola, Andrés!');
  await open(page, '/intranet/deeplink/asistencia-solicitudes');
  await follow(page, SUSPENSION);
  await shows('Resumen');
  await page.clock.setFixedTime(`${inDays(3)}T00:01:00-05:00`);
  await follow(page, CONFIRM);
  const calendar = page.locator('ion-modal');
  await expect(calendar.getByText('15 días', { exact: true })).toBeVisible();
  await calendar.getByRole('button', { name: 'Cerrar' }).click();
  await shows('Resumen');
  await follow(page, ['Elegir otras fechas']);
  await calendar.getByRole('button', { name: 'Continuar' }).click();
  await expect(calendar).toHaveCount(0);
  await expect(row(page, 'Fecha de solicitud')).toContainText(slashed(3));
  await expect(row(page, 'Fecha de suspensión')).toContainText(slashed(4));
  expect(filed).toHaveLength(0);
  await follow(page, CONFIRM);
  await shows('Tu solicitud se envió con éxito');
  expect(filed).toEqual([
    expect.objectContaining({
      initSuspensionDate: `${inDays(4)} 12:00:00.000`,
      reconnectionDate: slashed(19),
    }),
  ]);
});

test('after midnight a cancellation gets new dates, and has to be confirmed again', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await page.clock.install();
  await signIn('ursula');
  await shows('¡Hola, Úrsula!');
  await open(page, '/intranet/deeplink/asistencia-solicitudes');
  await follow(page, [
    'Gestionar la baja de mi servicio',
    'Selecciona un motivo=No deseo indicar',
    'Correo electrónico=ursula@example.com',
    'Contrato',
    'Aceptar',
    'Si, dar de baja a mi línea',
  ]);
  await shows('Resumen');
  await expect(row(page, 'Fecha de baja')).toContainText(slashed(1));
  await page.clock.setFixedTime(`${inDays(1)}T00:01:00-05:00`);
  await follow(page, CONFIRM);
  await expect(page.getByText('Las fechas de tu solicitud cambiaron')).toBeVisible();
  await expect(row(page, 'Fecha de baja')).toContainText(slashed(2));
  await shows('Resumen');
  const sent = () => requests.filter((request) => /POST (events|regulatory)/.test(request));
  expect(sent()).toHaveLength(0);
  await follow(page, CONFIRM);
  await shows('Tu solicitud se envió con éxito');
  expect(sent()).toHaveLength(1);
});

test('a cancellation for a day that has passed asks for another day', async ({
  page,
  shows,
  signIn,
}) => {
  const orders = bodiesOf(page, '/events');
  await signIn('andres');
  await shows('¡Hola, Andrés!');
  await page.evaluate(
    (wanted) => localStorage.setItem('dataMainFormCancellation2', wanted),
    JSON.stringify({
      selectDate: slashed(-1),
      initialDateForSuspension: `${inDays(-1)}T00:00:00.000-05:00`,
      email: 'yo@example.com',
      motiveId: '45',
      contentReason: 'Económico',
    }),
  );
  await open(page, '/extranet/assistance-request-resumen/cancellation2');
  await shows('Baja de mi servicio');
  await follow(page, CONFIRM);
  const calendar = page.locator('ion-modal');
  await calendar.locator('calendar-month button:enabled:not([aria-disabled])').first().click();
  await calendar.getByRole('button', { name: 'Continuar' }).click();
  await expect(calendar).toHaveCount(0);
  await expect(page.getByText('La fecha de baja ya no está disponible')).toBeVisible();
  await shows('Baja de mi servicio');
  await expect(page.getByText(slashed(7))).toBeVisible();
  expect(orders).toHaveLength(0);
  await follow(page, CONFIRM);
  await shows('Registramos tu solicitud');
  expect(valueOf(orders[0], 'initialDateForSuspension')).toBe(`${inDays(7)}T00:00:00.000-05:00`);
});
