import type { Page } from '@playwright/test';
import { expect, test } from '../journey.ts';

/** The phone hands a link to the app. */
const open = (page: Page, key: string) =>
  page.evaluate(
    (detail) => document.dispatchEvent(new CustomEvent('appUrlOpen', { detail })),
    `zelkoran://www.zelkoran.example/app-mi-zelkoran?route=${key}`,
  );
const goBack = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
const mobileLines = (page: Page) => new URL(page.url()).searchParams.get('mobileLines');

test('the owner of a bundle gets to further lines, from the home and by link', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('angeles');
  await shows('¡Hola, María de los ángeles!');
  await page.getByRole('button', { expanded: false, name: 'Postpago' }).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Zelkoran Total' }).click();
  await shows('Mis consumos móviles');
  await page.getByRole('button', { name: 'Líneas móviles adicionales' }).click();
  await expect(page).toHaveURL(/\/extranet\/lma\?/);
  expect(mobileLines(page)).toBe('["944111222","944333444"]');
  await goBack(page);
  await shows('Mis consumos móviles');

  await open(page, 'zelkoranlma');
  await expect(page).toHaveURL(/\/extranet\/lma\?/);
  expect(mobileLines(page)).toBe('["944111222","944333444"]');
  await shows('Muy pronto');
  await goBack(page);
  await shows('Mis consumos móviles');
  await expect(page).toHaveURL('/intranet/summary');
});

test('a link to further lines leads to the home where there is no bundle', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('Mis consumos');
  const visited: string[] = [];
  page.on('framenavigated', (frame) => visited.push(new URL(frame.url()).pathname));
  await open(page, 'lma');
  await expect(() => expect(visited).toContain('/intranet/deeplink/lma')).toPass();
  await expect(page).toHaveURL('/intranet/summary');
  await shows('Mis consumos');
});
