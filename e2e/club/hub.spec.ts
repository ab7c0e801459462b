import type { Page } from '@playwright/test';
import { expect, open, test } from '../journey.ts';

const HUB = '/intranet/benefits';
const cards = (page: Page) => page.locator('app-benefits article');

test('a plan with television includes a session of the streaming service', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('selene');
  await shows('¡Hola, Selene!');
  await open(page, HUB);
  await shows('Por ser parte de Zelkoran');
  await expect(cards(page)).toHaveText([
    /1 reproducción en simultaneo\s*Disfruta de ZTV App\s*Por ser cliente Zelkoran/,
    /Descubre tus beneficios/,
  ]);
  await page.getByRole('button', { name: 'Ver detalle' }).click();
  await shows('Zelkoran TV App');
  await page.getByRole('button', { name: 'Activar mi beneficio' }).dblclick();
  await shows('Activación exitosa');
});

for (const { what, operation } of [
  { what: 'offers', operation: 'offercatalogqost' },
  { what: 'sales', operation: 'salesmanagementvisor' },
])
  test(`without an answer about ${what} the hub still leads to the bonuses`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn('selene');
    await shows('¡Hola, Selene!');
    await backEnd({ operation, status: 500 });
    await open(page, HUB);
    await shows('Por ser parte de Zelkoran');
    await expect(cards(page)).toHaveText([/Descubre tus beneficios/]);
  });

test('nothing opens later when the customer leaves the hub while it loads', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('selene');
  await shows('¡Hola, Selene!');
  await backEnd({ operation: 'salesmanagementvisor', status: 500, delay: 1500 });
  await open(page, HUB);
  await expect(page.locator('app-external-spinner')).toBeVisible();
  await page.locator('app-benefits').getByRole('button', { name: 'Volver' }).click();
  await shows('¡Hola, Selene!');
  await page.waitForTimeout(2000);
  await expect(page).toHaveURL('/intranet/summary');
});
