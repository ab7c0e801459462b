import type { Page } from '@playwright/test';
import { expect, open, payOverdue, test } from '../journey.ts';

const CHANGE = '/intranet/store/store-upselling-mobile';
const rows = (page: Page) => page.locator('app-plan-change-stopper dl > div');

// cases in which the plan change of a postpaid line has to wait, with the texts for the customer
for (const { customer, heading, texts } of [
  {
    customer: 'olga',
    heading: 'Cambio de plan en proceso',
    texts: [/^Línea:\s*942\s000\s006$/, /^Fecha y hora:/, /^Código de atención:\s*AMM4200000006$/],
  },
  { customer: 'tadeo', heading: 'Solicitud en proceso', texts: [/^Línea:\s*943\s000\s007$/] },
  {
    customer: 'fabian',
    heading: 'Aún no puedes hacer un cambio de plan',
    texts: [
      /^Línea:/,
      /^Fecha y hora:/,
      /^Plan:/,
      /^Tu plan se renueva el:\s*\d+ de cada mes$/,
      /^Código de atención:/,
    ],
  },
])
  test(`${customer} reads what is under way`, async ({ page, shows, signIn }) => {
    await signIn(customer);
    await shows('Accesos directos');
    await open(page, CHANGE);
    await shows(heading);
    await expect(rows(page)).toHaveText(texts);
    await page.getByRole('button', { name: 'Volver al inicio' }).click();
    await shows('Accesos directos');
  });

test('a debt has to be paid first, and is not claimed any longer afterwards', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('paola');
  await shows('Accesos directos');
  await open(page, CHANGE);
  await shows('Tienes una deuda pendiente');
  await expect(rows(page)).toHaveCount(0);
  await page.getByRole('button', { name: 'Pagar deuda' }).click();
  await shows('Recibos a pagar');
  await payOverdue(page);
  await shows('Accesos directos');
});

test('who tries again right after the payment of an overdue bill reads how long it takes to count', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const bills = ['consultdebts', 'getinvoices'];
  const beingPaid = { expiration: 1, dueDate: '2026-01-15', status: 'process' };
  const toSpeed = page.getByRole('button', { name: 'Mejorar mi velocidad de internet' });
  const told = page.getByText('Si ya pagaste, en un plazo máximo de 24 horas podrás hacerlo.');
  await signIn('ursula');
  await toSpeed.click();
  await page.getByRole('button', { name: 'Pagar deuda' }).click();
  await shows('Recibos a pagar');
  await payOverdue(page);
  await shows('¡Hola, Úrsula!');
  for (const operation of bills)
    await backEnd({ operation, change: { data: { recibosList: [beingPaid] } } });
  await toSpeed.click();
  await shows('Tienes una deuda pendiente');
  await expect(told).toBeVisible();
  await page.getByRole('button', { name: 'Volver al inicio' }).click();
  await page.getByRole('button', { name: 'Mejorar mi plan' }).last().click();
  await expect(page.getByText('No puedes realizar un cambio de plan')).toBeVisible();
  await expect(told).toBeVisible();
});

test('without any plan an error code shows', async ({ page, shows, signIn, backEnd }) => {
  await signIn('lucia');
  await shows('Accesos directos');
  await backEnd({ operation: 'offercatalogqost', status: 500 });
  await backEnd({ operation: 'contingent', body: { offers: [] } });
  await open(page, CHANGE);
  await shows('Por ahora no podemos atender tu solicitud');
  await expect(page.getByText('Cod: MOAC-0002')).toBeVisible();
});

for (const type of ['constructor', 'nada'])
  test(`an address with the unknown reason "${type}" shows a general error`, async ({
    page,
    shows,
    signIn,
  }) => {
    await signIn('lucia');
    await shows('Accesos directos');
    await open(page, `/intranet/store/stopper-segment-capl-mobile/${type}`);
    await shows('Por ahora no podemos atender tu solicitud');
    await expect(page.getByText('Cod:')).toHaveCount(0);
  });
