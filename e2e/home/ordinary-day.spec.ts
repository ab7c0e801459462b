import type { Page } from '@playwright/test';
import { expect, open, tap, test } from '../journey.ts';
import type { Phone } from '../phone.ts';

interface Day {
  /** What the customer does before the home is opened again. */
  after: string;
  customer: string;
  does?: (page: Page, phone: Phone) => Promise<void>;
}

const topUp: Day = {
  after: 'a top-up',
  customer: 'jose',
  does: async (page) => {
    await tap(page, /^Recargar$/);
    await tap(page, 'Continuar');
    await page.frameLocator('app-iframe iframe').getByRole('button', { name: 'Pagar' }).click();
    await expect(page.getByText('Pago exitoso')).toBeVisible();
    await tap(page, 'Cerrar');
  },
};
const buyPackage: Day = {
  after: 'a package',
  customer: 'jose',
  does: async (page) => {
    await page.locator('app-balances').getByRole('button').click();
    for (const name of ['Datos', 'Lo quiero: 3 GB', 'PAGAR']) await tap(page, name);
    await expect(page.getByText('Tu paquete se encuentra activo')).toBeVisible();
    await tap(page, 'Volver');
  },
};
const order: Day = {
  after: 'an order',
  customer: 'leoncio',
  does: async (page) => {
    await open(page, '/intranet/store/store-upselling-mobile');
    await tap(page, '¡Lo quiero!');
    await tap(page, 'Solicitar');
    await expect(page.getByText('¡Mejora de plan exitosa!')).toBeVisible();
    await tap(page, 'Volver al inicio');
  },
};

const home = (page: Page) => page.getByRole('heading', { name: '¡Hola' });

/** Waits until the app has asked the back ends nothing for a second, however slow the machine is. */
const settle = (page: Page, requests: string[]) =>
  expect(async () => {
    const before = requests.length;
    await page.waitForTimeout(1000);
    expect(requests).toHaveLength(before);
  }).toPass();

/** Waits for the home, and then does what the customer does. */
async function live(page: Page, phone: Phone, requests: string[], does: Day['does']) {
  await expect(home(page)).toBeVisible();
  await settle(page, requests);
  await does?.(page, phone);
  await settle(page, requests);
}

/** Opens the support page, and then the home again. */
async function comeBack(page: Page, requests: string[]) {
  await page.getByRole('tab', { name: 'Soporte' }).click();
  await settle(page, requests);
  await page.getByRole('tab', { name: 'Inicio' }).click();
  await expect(home(page)).toBeVisible();
  await settle(page, requests);
}

for (const { after, customer, does, asks } of [
  { after: 'nothing else', customer: 'jose', asks: [] },
  { ...topUp, asks: ['POST balances'] },
  { ...buyPackage, asks: ['POST balances'] },
  { ...order, asks: [] },
  {
    after: 'a look at another app',
    customer: 'jose',
    does: async (page: Page, phone: Phone) => {
      const asked = page.waitForRequest(/balances/);
      await phone.pause();
      await phone.resume();
      await asked;
    },
    asks: [],
  },
])
  test(`after ${after}, a return to the home asks for ${asks.length ? 'the balances alone' : 'nothing'}`, async ({
    page,
    phone,
    signIn,
    requests,
  }) => {
    await signIn(customer);
    await live(page, phone, requests, does);
    await comeBack(page, requests); // the first return may load what has changed
    requests.length = 0;
    await comeBack(page, requests);
    for (const one of asks) await expect.poll(() => requests).toContain(one);
    expect([...new Set(requests)]).toEqual(asks);
  });

for (const { after, customer, does } of [
  { after: 'nothing else', customer: 'jose' },
  { after: 'a suspension', customer: 'hugo' },
  { after: 'the activation of a new line', customer: 'nadia' },
  order,
])
  test(`after ${after}, the app opens the home before it asks for the products`, async ({
    page,
    phone,
    signIn,
    requests,
  }) => {
    await signIn(customer);
    await live(page, phone, requests, does);
    await page.goto('/back-end'); // ends the former start, which may still ask for something
    requests.length = 0;
    await page.goto('/');
    await expect.poll(() => requests).toContain('GET widgets');
    expect(requests.slice(0, requests.indexOf('GET widgets'))).toEqual(['GET settingsapp']);
  });
