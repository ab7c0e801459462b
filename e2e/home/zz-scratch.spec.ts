import hugo from '../../backend/customers/hugo.ts';
import { expect, setNetwork, tap, test } from '../journey.ts';

test('S1 suspended, paid in the bank app while the bills show', async ({ page, shows, signIn, phone, backEnd, requests }) => {
  await signIn('hugo');
  await shows('Tienes una suspensión por deuda');
  await tap(page, 'PAGAR DEUDA');
  await shows('Recibos a pagar');
  await phone.pause();
  const working = { ...hugo.products[0], status: 'active', suspensionDetail: null };
  await backEnd({ operation: 'v1/products', change: { mobile: [working] } });
  await backEnd({ operation: 'getinvoices', body: { responseCode: '2', data: null } });
  await phone.resume();
  await shows('Estas al día en el pago de tu servicio');
  const asked = requests.length;
  await tap(page, 'Volver a mi línea');
  await expect(page.getByText('Mi recibo')).toBeVisible();
  await expect(page.getByText(/suspendida/i)).toHaveCount(0);
  await page.waitForTimeout(1500);
  console.log('S1', requests.slice(asked));
});

test('S2 bundle lines after a return', async ({ page, shows, signIn, phone, requests }) => {
  await signIn('angeles');
  await shows('¡Hola, María de los ángeles!');
  await page.getByRole('button', { expanded: false, name: 'Postpago' }).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Zelkoran Total' }).click();
  await shows('Mis consumos móviles');
  await expect(page.getByText('465 SMS')).toBeVisible();
  const asked = requests.length;
  await phone.pause();
  await setNetwork(page, false);
  await phone.resume();
  await page.waitForTimeout(500);
  await setNetwork(page, true);
  await page.waitForTimeout(1000);
  await setNetwork(page, false);
  await setNetwork(page, true);
  await page.waitForTimeout(1000);
  console.log('S2', requests.slice(asked));
  await page.getByRole('button', { name: `944 333 444 Ver consumos` }).click();
  await expect(page.getByText('de 40 GB')).toBeVisible();
  console.log('S2b', requests.slice(asked));
});

test('S3 return while the home loads', async ({ page, shows, signIn, phone, backEnd, requests }) => {
  await backEnd({ operation: 'v1/balances', delay: 3000, times: 1 });
  await signIn('jose');
  await shows('Mi saldo');
  await phone.pause();
  await page.waitForTimeout(300);
  await phone.resume();
  await expect(page.getByText('S/ 12.50')).toBeVisible({ timeout: 2000 });
  await page.waitForTimeout(3500);
  await expect(page.getByText('S/ 12.50')).toBeVisible();
  console.log('S3', requests);
});
