import type { Page } from '@playwright/test';
import { expect, open, pressBack, test } from '../journey.ts';

const renew = (page: Page) =>
  page.getByRole('button', { name: 'Renovar mi equipo' }).first().click();

for (const { phone, customer, seen, line } of [
  { phone: 'a phone', customer: 'lucia', line: '987654321' },
  {
    phone: "the stolen phone of a bundle's first line",
    customer: 'benilda',
    seen: '/intranet/summary/jx-detail/trio/0', // the home of the bundle has no phone
    line: '961900011',
  },
])
  test(`${phone} is renewed on the page of the partner`, async ({ page, shows, signIn }) => {
    await signIn(customer);
    await shows(/^¡Hola/);
    if (seen) {
      await open(page, seen);
      await shows('Mi plan Trio');
      await pressBack(page);
      await shows(/^¡Hola/);
    }
    await renew(page);
    await shows('Renovar mi equipo');
    await expect(page.frameLocator('iframe').getByText(`linea=${line}`)).toBeVisible();
    await page.getByRole('button', { name: 'Cerrar' }).last().click();
    await shows(/^¡Hola/);
  });

test('a line that the partner does not serve is led to the shop', async ({
  page,
  shows,
  signIn,
  backEnd,
  recorded,
}) => {
  await backEnd({
    operation: 'productinformation',
    status: 404,
    change: { error: { errorCode: '404' } },
  });
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await renew(page);
  await expect.poll(async () => JSON.stringify(await recorded())).toContain('/celulares/liberados');
  await shows('¡Hola, Lucía!');
  await expect(page).toHaveURL(/summary$/);
});

test('a failed renewal leads home, and shows no error after the customer has left', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await backEnd({ operation: 'productinformation', status: 500, times: 1 });
  await open(page, '/extranet/dovrin/Home');
  await expect(page.locator('ion-modal')).toBeVisible();
  await page.locator('ion-modal').getByRole('button').first().click();
  await shows('¡Hola, Lucía!');

  await backEnd({ operation: 'productinformation', delay: 1500, status: 500, times: 1 });
  await renew(page);
  await page.getByRole('button', { name: 'Cerrar' }).last().click();
  await shows('¡Hola, Lucía!');
  await page.waitForTimeout(1700);
  await expect(page.locator('ion-modal')).toHaveCount(0);
});
