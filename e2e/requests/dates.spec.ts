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
