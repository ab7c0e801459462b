import { expect, open, tapBack, test } from '../journey.ts';

for (const { customer, tile, operation } of [
  { customer: 'jose', tile: 'Pasarme a postpago', operation: 'restrictions' },
  { customer: 'jose', tile: 'Pasarme a postpago', operation: 'offercatalogqost' },
  { customer: 'oscar', tile: 'Mejorar mi plan', operation: 'serviceAvailability' },
  { customer: 'oscar', tile: 'Mejorar mi plan', operation: 'offercatalogqost' },
])
  for (const way of ['a link', 'the arrow'])
    test(`${customer} leaves by ${way} while ${operation} loads, and nothing opens later`, async ({
      page,
      shows,
      signIn,
      backEnd,
    }) => {
      await signIn(customer);
      await shows('Accesos directos');
      await backEnd({ operation, delay: 2000, status: 500 });
      const asked = page.waitForRequest(new RegExp(operation));
      await page.getByRole('button', { name: tile }).last().click();
      await expect(
        page.getByText(/^\s*Estamos seleccionando los mejores planes para ti/).first(),
      ).toBeVisible();
      await asked;
      if (way === 'a link') await open(page, '/intranet/deeplink/asistencia');
      else await tapBack(page);
      const target = way === 'a link' ? /assistance/ : customer === 'jose' ? /summary$/ : /store$/;
      await expect(page).toHaveURL(target);
      await expect(page.locator('app-external-spinner')).toHaveCount(0);
      const address = page.url();
      await page.waitForTimeout(2200);
      expect(page.url()).toBe(address);
      await expect(page.locator('app-external-spinner, ion-modal')).toHaveCount(0);
    });
