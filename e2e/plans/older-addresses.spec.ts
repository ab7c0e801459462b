import type { Page } from '@playwright/test';
import { expect, open, test } from '../journey.ts';

// pages that only old links open

async function takePlan(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Mejorar mi plan' }).first().click();
  await page.getByRole('button', { name: 'Internet', exact: true }).click();
  const faster = page.getByRole('article').filter({ hasText: /400 Mbps/ });
  await faster.getByRole('button', { name: 'Zelkoran Internet' }).click();
  await page.getByRole('button', { name: 'Lo quiero' }).click();
  await page.getByLabel('Número celular').fill('955111222');
  await page.getByRole('checkbox').check();
  await page.getByRole('button', { name: 'Contratar' }).click();
}

test('the plan that was compared last has a page of its own', async ({ page, shows, signIn }) => {
  await signIn('carmen');
  await shows('Accesos directos');
  await open(page, '/extranet/store-plan-detail/home');
  await shows('Selecciona una categoría'); // there is no compared plan yet
  await open(page, '/intranet/summary');
  await page.getByRole('button', { name: 'Mejorar mi plan' }).first().click();
  await page.getByRole('button', { name: 'Internet', exact: true }).click();
  const faster = page.getByRole('article').filter({ hasText: /400 Mbps/ });
  await faster.getByRole('button', { name: 'Comparar con mi plan' }).click();
  await page.locator('ion-modal').getByRole('button').first().click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await open(page, '/extranet/store-plan-detail/home');
  await shows('Detalle del Plan');
  await page.getByRole('button', { name: 'Lo quiero' }).last().click();
  await expect(page.getByText('Nuevo plan')).toBeVisible();
});

for (const address of ['store-hogar/confirmation/upselling', 'store-confirmation/upselling'])
  test(`${address} shows what was ordered, once`, async ({ page, shows, signIn }) => {
    await signIn('carmen');
    await shows('Accesos directos');
    await takePlan(page);
    await shows('Solicitud enviada');
    await open(page, `/intranet/store/${address}`);
    await expect(page).toHaveURL(new RegExp(address));
    await shows('Solicitud enviada');
    await expect(page.getByText(/^AMM\d+$/).last()).toBeVisible();
    await page.getByRole('button', { name: 'Volver al inicio' }).last().click();
    await shows('Accesos directos');
    await open(page, `/intranet/store/${address}`);
    await expect(page).toHaveURL(/summary$/);
  });

test('the address for mobile plans shows the order, too', async ({ page, shows, signIn }) => {
  await signIn('lucia');
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Mejorar mi plan' }).last().click();
  await page.getByRole('button', { name: '¡Lo quiero!' }).first().click();
  await shows('Nuevo plan');
  await page.getByRole('button', { name: 'Solicitar' }).last().click();
  await shows('¡Mejora de plan exitosa!');
  await open(page, '/intranet/store/store-confirmation/capl-postpago');
  await shows('Tu solicitud se envió con éxito');
  await expect(page.getByText('AMM')).toBeVisible();
  await page.getByRole('button', { name: 'Volver a mi línea' }).click();
  await shows('Accesos directos');
});
