import { expect, type Page } from '@playwright/test';

const SECOND = 1000;

/** Moves the app's clock; in steps, so that answers can arrive between them. */
export async function wait(page: Page, seconds: number): Promise<void> {
  for (let left = seconds; left > 0; left -= 5) {
    await page.clock.runFor(Math.min(5, left) * SECOND);
    await page.waitForLoadState('networkidle');
  }
}

/** From the home to the list of services, past the notice. */
export async function openPicker(page: Page): Promise<void> {
  await page.getByRole('tab', { name: 'Soporte' }).click();
  await page.getByRole('button', { name: 'Autodiagnóstico de averías' }).click();
  await page.getByRole('button', { name: 'OK ENTENDIDO' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

export async function chooseProblem(page: Page, problem: string): Promise<void> {
  await page.getByRole('button', { name: 'Internet', exact: true }).click();
  await page.getByRole('button', { name: problem }).click();
}

/** Fills the form. `detail` may be a script for the local back end. */
export async function tellDetail(page: Page, detail: string): Promise<void> {
  await page.getByRole('button', { name: 'Diagnosticar ahora' }).click();
  await page.getByLabel('Detalle del problema').fill(detail);
  await page.getByRole('button', { name: 'Iniciar diagnóstico' }).click();
}
