import jose from '../../backend/customers/jose.ts';
import { expect, open, openLink, pressBack, sleep, test } from '../journey.ts';

const PACKAGE = {
  group: 'Paquete',
  name: 'Paquete Redes',
  type: 'data',
  category: 'Limitado',
  maxValue: 2048,
  consumptionPercentage: 50,
  consumptionValue: 1024,
  durationTime: 2,
};

test('after more than an hour in the background the app loads everything again', async ({
  page,
  context,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('lucia');
  await shows('Mis consumos');
  const left = page.getByText('18.5 GB');
  await expect(left).toBeVisible();
  await open(page, '/intranet/store');
  await shows('Selecciona una categoría');
  const asked = requests.length;
  await sleep(page, 0.5);
  await page.waitForTimeout(500);
  expect(requests.slice(asked)).toEqual([]);
  await expect(page).toHaveURL('/intranet/store');

  // the home keeps its content when there is no network after the sleep
  await backEnd({ operation: 'balances', change: { balances: [PACKAGE] } });
  await context.setOffline(true);
  await sleep(page, 12);
  await page.waitForTimeout(500);
  await expect(page).toHaveURL('/intranet/store');
  await context.setOffline(false);
  await shows('Mis consumos');
  await expect(page.getByText('1 GB', { exact: true })).toBeVisible();
  await expect(left).toHaveCount(0);

  // the sleep closes an open question, and a push message opens its page above the new home
  await pressBack(page);
  await expect(page.getByRole('alertdialog', { name: 'Cerrar la aplicación' })).toBeVisible();
  await backEnd({ operation: 'widgets', delay: 1000, times: 1 });
  await sleep(page, 12);
  await openLink(page, 'descubre');
  await shows('Descubre');
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await pressBack(page);
  await shows('Mis consumos');
});

test('the app starts although the network is lost for a moment while the phone wakes up', async ({
  page,
  context,
  shows,
  signIn,
  backEnd,
}) => {
  const ready = page.waitForResponse(/cat-disconnected-modem/); // the page about a missing network is loaded ahead
  await signIn('lucia');
  await shows('Mis consumos');
  await ready;
  await page.waitForLoadState('networkidle');
  await backEnd({ operation: 'settingsapp', delay: 5000, times: 1 });
  await sleep(page, 12);
  await expect(page).toHaveURL('/support');
  await context.setOffline(true);
  await expect(page).toHaveURL('/offline');
  await context.setOffline(false);
  await shows('Mis consumos');
});

test('an offer that could not be loaded shows after the next start', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await backEnd({ operation: 'getAvailablePromotions', status: 500, times: 1 });
  await signIn('andres');
  await shows('Accesos directos');
  const offer = page.getByText('Mejora a fibra sin costo');
  await page.waitForLoadState('networkidle');
  await expect(offer).toHaveCount(0);
  await sleep(page, 12);
  await expect(offer).toBeVisible();
});

test('"Actualizar" shows that a line works again, and keeps it selected', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const [line] = jose.products;
  const suspended = { ...line, status: 'suspended', suspensionDetail: { typeAction: 'SU' } };
  const other = { ...line, identifier: '987000999', order: 0 };
  await backEnd({ operation: 'v1/products', times: 1, change: { mobile: [suspended] } });
  await signIn('jose');
  await shows('Tienes una suspensión a pedido');
  await pressBack(page);
  await expect(page.getByText('Línea suspendida')).toBeVisible();
  await backEnd({ operation: 'v1/products', change: { mobile: [other, line] } });
  await page.getByRole('button', { name: 'Actualizar' }).click();
  await expect(page.getByText('Línea suspendida')).toHaveCount(0);
  await shows('¡Hola, José!');
  await expect(page.locator('app-home-header')).toContainText(
    line.identifier.replace(/(...)(...)/, '$1 $2 '),
  );
});
