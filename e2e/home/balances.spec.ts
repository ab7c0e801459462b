import type { Route } from '@playwright/test';
import { expect, setNetwork, tapBack, test } from '../journey.ts';

const balanceRequests = (requests: string[]) =>
  requests.filter((request) => request === 'POST balances').length;

test('a postpaid line sees what is left, and nothing is asked for again on return', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('lucia');
  await shows('Mis consumos');
  await expect(page.getByText(/^Se renuevan el \d+ \w{3}\. - 14 dias$/)).toBeVisible();
  await expect(page.getByText('Vence en 3 días')).toBeVisible();
  const asked = requests.length;
  await page.getByRole('button', { name: 'Ver mi plan' }).click();
  await expect(page).toHaveURL('/intranet/details-plan');
  await tapBack(page);
  await shows('Mis consumos');
  await page.waitForTimeout(300);
  expect(requests.slice(asked)).toEqual([]);
});

test('a prepaid line without packages can buy one, except during maintenance', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('jose');
  await shows('Mis paquetes');
  await expect(page.getByText('Puedes recargar desde S/1')).toBeVisible();
  const buy = page.locator('app-balances').getByRole('button');

  let state = true;
  await page.route('**/maintenance-8-11.json', (route) =>
    route.fulfill({ json: { state, title: 'Volvemos pronto' } }),
  );
  await buy.click();
  await shows('Volvemos pronto');
  await expect(page.locator('ion-header').getByText('Comprar paquetes')).toBeVisible();
  await page.locator('ion-header').getByRole('button').first().click();

  state = false;
  await buy.click();
  await expect(page).toHaveURL('/intranet/summary/package');
});

test('the balance and the top-up show on the home a moment after one lost answer', async ({
  page,
  signIn,
  backEnd,
}) => {
  await backEnd({ operation: 'v1/balances', lost: true, times: 1 });
  await signIn('jose');
  await expect(page.getByText('La información de tu saldo no está disponible.')).toBeVisible();
  await expect(page.getByText('S/ 12.50')).toBeVisible();
  await page.locator('app-pay-amount-to-up').getByRole('button', { name: 'Recargar' }).click();
  await expect(page).toHaveURL('/intranet/recharge');
});

test('a top-up in a shop shows when the customer comes back to the app', async ({
  page,
  signIn,
  phone,
  backEnd,
}) => {
  await signIn('jose');
  await expect(page.getByText('S/ 12.50')).toBeVisible();
  await phone.pause();
  await backEnd({ operation: 'v1/balances', change: { prepaidBalance: { amount: 32.5 } } });
  await phone.resume();
  await expect(page.getByText('S/ 32.50')).toBeVisible();

  await phone.pause();
  await backEnd({ operation: 'v1/balances', status: 500 });
  const failed = page.waitForResponse(/v1\/balances/);
  await phone.resume();
  await failed;
  await expect(page.getByText('S/ 32.50')).toBeVisible();

  await phone.pause();
  const loseNetwork = async (route: Route) => {
    await setNetwork(page, false);
    await route.abort();
  };
  await page.route(/v1\/balances/, loseNetwork, { times: 1 });
  const cut = page.waitForEvent('requestfailed');
  await phone.resume(); // in a lift
  await cut;
  await page.waitForTimeout(300); // another page would have opened by now
  await expect(page.getByText('S/ 32.50')).toBeVisible();
  await backEnd({ operation: 'v1/balances', change: { prepaidBalance: { amount: 52.5 } } });
  await setNetwork(page, true);
  await expect(page.getByText('S/ 52.50')).toBeVisible();
});

test('a top-up in a shop shows on the home when the customer comes back to another page', async ({
  page,
  shows,
  signIn,
  phone,
  backEnd,
}) => {
  await signIn('jose');
  await expect(page.getByText('S/ 12.50')).toBeVisible();
  await page.getByRole('button', { name: 'Recargar', exact: true }).click();
  await shows('Recarga');
  await phone.pause();
  await backEnd({ operation: 'v1/balances', change: { prepaidBalance: { amount: 32.5 } } });
  await phone.resume();
  await tapBack(page);
  await expect(page.getByText('S/ 32.50')).toBeVisible();
});

test('a promotion that was bought on a web page of the operator shows in the balance on the home', async ({
  page,
  signIn,
  backEnd,
}) => {
  await signIn('jose');
  await expect(page.getByText('S/ 12.50')).toBeVisible();
  await page.getByRole('button', { name: 'Promociones Quib' }).click();
  await expect(page.frameLocator('iframe').getByText('/promociones-quib')).toBeVisible();
  await backEnd({ operation: 'v1/balances', change: { prepaidBalance: { amount: 7.5 } } });
  await tapBack(page);
  await expect(page.getByText('S/ 7.50')).toBeVisible();
});

test('the lines of a bundle open one at a time, and each asks once', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('angeles');
  await shows('¡Hola, María de los ángeles!');
  await page.getByRole('button', { expanded: false, name: 'Postpago' }).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Zelkoran Total' }).click();
  await shows('Mis consumos móviles');
  const line = (name: string) => page.getByRole('button', { name: `${name} Ver consumos` });
  const first = line('944 111 222');
  const second = line('944 333 444');
  await expect(first).toHaveAttribute('aria-expanded', 'true');
  await expect(page.getByText('465 SMS')).toBeVisible();

  const asked = balanceRequests(requests);
  await second.click();
  await expect(first).toHaveAttribute('aria-expanded', 'false');
  await expect(page.getByText('de 40 GB')).toBeVisible();
  await expect(page.getByText('465 SMS')).toBeHidden();
  expect(balanceRequests(requests)).toBe(asked + 1);
  await second.click();
  await expect(page.getByText('de 40 GB')).toBeHidden();
  await second.click();
  await expect(page.getByText('de 40 GB')).toBeVisible();
  expect(balanceRequests(requests)).toBe(asked + 1);
  await first.click();
  await expect(page.getByText('465 SMS')).toBeVisible();
  expect(balanceRequests(requests)).toBe(asked + 2);
});

test('the heading for a bundle with one line is in the singular', async ({ shows, signIn }) => {
  await signIn('oscar');
  await shows('Mi consumo móvil');
});
