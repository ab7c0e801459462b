import type { Page } from '@playwright/test';
import { tap, tapAtOnce } from '../journey.ts';

export const doubleTap = (page: Page, name: string) =>
  tapAtOnce(page.getByRole('button', { name, exact: true }).last());

type Shows = (heading: string | RegExp) => Promise<void>;

/** Picks the bundle in the header of the home, which shows another line first. */
export async function pickBundle(page: Page, shows: Shows): Promise<void> {
  await shows(/^¡Hola/);
  await page.getByRole('button', { expanded: false, name: 'Postpago' }).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Zelkoran Total' }).click();
  await shows(/Mis? consumos? móvil/);
}

export async function enterFlow(page: Page, shows: Shows): Promise<void> {
  await tap(page, 'Líneas móviles adicionales');
  await shows('PLAN CON DESCUENTO EXCLUSIVO');
}

/** Picks the way in which a line is added. */
export async function choose(page: Page, way: string): Promise<void> {
  await page.locator('app-select').last().getByRole('button').first().dblclick({ delay: 100 }); // does not close it again
  await page.locator('app-select-panel').getByRole('button', { name: way }).click();
}
