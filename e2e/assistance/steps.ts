import { expect, type Page, type Request } from '@playwright/test';

const SECOND = 1000;

const STEP = 5;
const unanswered = new WeakMap<Page, Set<Request>>();

/** Installs the app's clock: it runs at its usual speed, and `wait` moves it ahead. */
export async function stopClock(page: Page): Promise<void> {
  const open = new Set<Request>();
  unanswered.set(page, open);
  page.on('request', (request) => request.url().includes('/api/') && open.add(request));
  page.on('requestfinished', (request) => open.delete(request));
  page.on('requestfailed', (request) => open.delete(request));
  await page.clock.install();
}

/** Moves the app's clock ahead, in steps between which its requests are answered. */
export async function wait(page: Page, seconds: number): Promise<void> {
  for (let left = seconds; left > 0; left -= STEP) {
    await page.clock.runFor(Math.min(STEP, left) * SECOND);
    await page.waitForLoadState('networkidle');
    await expect.poll(() => unanswered.get(page)?.size ?? 0).toBe(0);
  }
}

/** Leads from the home to the list of services, past the notice. */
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
