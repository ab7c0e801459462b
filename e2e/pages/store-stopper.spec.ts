import { assistantHears, expect, pressBack, tapTwice, test } from '../journey.ts';

test('a plan change that an order or a bill stops offers help or the payment', async ({
  page,
  shows,
  signIn,
  recorded,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.goto('/extranet/store-stopper/cancel_order');
  await shows('¿Estás seguro que deseas cancelar tu pedido en proceso?');
  await page.getByRole('button', { name: 'Necesito ayuda' }).click();
  await assistantHears(page, 'Estoy navegando desde el app');
  await expect(page.locator('app-external-spinner')).toHaveCount(0);
  await expect(page).toHaveURL(/store-stopper\/cancel_order$/); // back on the page that has opened the assistant

  await page.goto('/extranet/store-stopper/deuda_order');
  await shows('Tienes una deuda pendiente');
  const told = (await recorded()).map((event) => event.with);
  expect(told).toContainEqual(['pageview', 'view', 'Tiene deuda pendiente']);
  await page.getByRole('button', { name: 'IR A PAGAR' }).click();
  await shows('Recibos a pagar');
});

test('the page about a debt opens the bills once, or an error when they cannot be loaded', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  await page.goto('/extranet/store-stopper/deuda_order');
  const pay = page.getByRole('button', { name: 'IR A PAGAR' });
  await shows('Tienes una deuda pendiente');
  await tapTwice(page, pay);
  await shows('Recibos a pagar');
  await pressBack(page);
  await shows('¡Hola, Carmen!'); // she may have paid

  await page.goto('/extranet/store-stopper/deuda_order');
  await backEnd({ operation: 'consultdebts', status: 500 });
  await pay.click();
  await shows('No hemos podido continuar con tu transacción');
  await pressBack(page);
  await shows('¡Hola, Carmen!');
});
