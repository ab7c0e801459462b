import type { Page } from '@playwright/test';
import { REMOVE_BLOCKS } from '../../src/app/home-network/support/speed-test-page.ts';
import { stopClock, wait } from '../assistance/steps.ts';
import { expect, open, openLink, pressBack, tap, test } from '../journey.ts';
import { windowAbove } from '../window-above.ts';

test('a browser opens the speed test in a window of its own', async ({ page, signIn, shows }) => {
  await signIn('victor');
  await page.getByRole('button', { name: 'Gestión Hogar' }).click();
  await page.getByRole('button', { name: 'Medir velocidad' }).click();
  const title = 'Antes de medir la velocidad de tu internet';
  await shows(title);
  await page.getByRole('button', { name: 'Siguiente' }).click();
  await expect(page.getByText(/^Cierra .* programas que estén conectados/)).toBeInViewport();
  await page.getByRole('button', { name: 'Siguiente' }).click();
  const opened = page.context().waitForEvent('page');
  await page.getByRole('button', { name: 'Medir velocidad' }).click();
  const site = await opened;
  await expect(site.getByRole('heading', { name: 'Prueba de velocidad' })).toBeVisible();
  expect(await site.evaluate(REMOVE_BLOCKS)).toBe(true);
  await expect(site.getByText(/Publicidad|Instala|Ayuda/)).toHaveCount(0);
  await expect(site.getByText('Servidor: Lima')).toBeVisible();
  expect(await site.evaluate(REMOVE_BLOCKS)).toBeNull();
  await shows(title);
});

test('an Android phone shows the speed test once it has loaded, and leads back', async ({
  page,
  signIn,
  shows,
}) => {
  await stopClock(page);
  const above = await windowAbove(page, 'android');
  await signIn('victor');
  await page.getByRole('button', { name: 'Gestión Hogar' }).click();
  await page.getByRole('button', { name: 'Medir velocidad' }).click();
  await shows('Antes de medir la velocidad de tu internet');
  await above.isOpen(true);
  expect(await above.page()).toMatchObject({ hidden: true, closeCaption: 'Regresar' });
  await page.getByRole('button', { name: 'Ir a la página 3' }).click();
  await page.getByRole('button', { name: 'Medir velocidad' }).dblclick();
  await expect(page.getByText('Espere un momento por favor')).toBeVisible();
  await wait(page, 3);
  expect(await above.page()).toMatchObject({ hidden: false });
  await above.tell({ type: 'exit' });
  await shows('Gestiona tu hogar');

  // leaving while the page loads closes its window
  await page.getByRole('button', { name: 'Medir velocidad' }).click();
  await above.isOpen(true);
  await pressBack(page);
  await shows('Gestiona tu hogar');
  await above.isOpen(false);
});

test('tips lead back to their menu, and to the store', async ({
  page,
  signIn,
  shows,
  reported,
}) => {
  await signIn('victor');
  await page.getByRole('button', { name: 'Gestión Hogar' }).click();
  await page.getByRole('button', { name: 'Tips' }).click();
  await shows('Tips educativos');
  await page.getByRole('button', { name: 'Equipo Hogar' }).click();
  await shows('Conoce más sobre tu módem');
  await page.getByRole('button', { name: 'Vista Posterior' }).click();
  await expect(page.getByText('Botón Reset Factory')).toBeVisible();
  await page.getByRole('button', { name: 'Atrás' }).click();
  await shows('Tips educativos');
  await reported(['home_tips_educativos']);
  await page.getByRole('button', { name: 'Conexión Wifi' }).click();
  await page.getByRole('button', { name: 'Comprar aquí' }).click();
  await expect(page).toHaveURL(/store-submenu\/ServiceEquipmentComponent\/Asistencia$/);

  await open(page, '/intranet/deeplink/tips-educativos');
  await shows('Tips educativos');
});

/** Follows the link to the tips while a line is selected, which has no modem. */
async function openTips(page: Page, signIn: (who: string) => Promise<void>): Promise<void> {
  await signIn('carmen');
  await page.getByRole('button', { expanded: false, name: 'Internet' }).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Prepago' }).click();
  await expect(page.getByRole('heading', { name: 'Mis paquetes' })).toBeVisible();
  await openLink(page, 'tips-educativos');
}

test('back from the link to the tips, a line is not offered the restart of a modem', async ({
  page,
  signIn,
  shows,
}) => {
  await openTips(page, signIn);
  await shows('Tips educativos');
  await tap(page, 'Volver');
  await shows('Mis paquetes');
});

test('the tips sell a repeater for the home while a line is selected', async ({
  page,
  signIn,
  shows,
}) => {
  await openTips(page, signIn);
  await tap(page, 'Conexión Wifi');
  await tap(page, 'Comprar aquí');
  await shows('Esta opción es para otro de tus servicios');
  await tap(page, 'Internet');
  await shows('Punto adicional y repetidores');
  await expect(page.getByRole('button', { name: /^Lo quiero/ }).first()).toBeVisible();
});
