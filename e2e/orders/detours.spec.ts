import type { Page } from '@playwright/test';
import { follow } from '../any-failure.ts';
import { expect, inView, openLink, pressBack, test } from '../journey.ts';
import { ORDERS } from './all-orders.ts';

/** Goes back, page by page, until a link that waits has opened this address. On the home at the latest it opens. */
const goBackTo = (page: Page, address: string) =>
  expect(async () => {
    // pressed on the home, the key would stop the link
    if (!page.url().endsWith('/intranet/summary')) await pressBack(page);
    await expect(page).toHaveURL(address, { timeout: 2000 });
  }).toPass();

const sentTo = (page: Page, operation: string) => {
  const sent: string[] = [];
  page.on('request', (request) => request.url().endsWith(operation) && sent.push(request.url()));
  return sent;
};

for (const { order, customer, taps, send, operation, end } of ORDERS) {
  test(`${order}: a link before the order is sent ends the flow, and nothing is sent`, async ({
    page,
    shows,
    signIn,
  }) => {
    const sent = sentTo(page, operation);
    await signIn(customer);
    await shows(/¡Hola/);
    await follow(page, taps);
    await expect(inView(page).getByRole('button', { name: send })).toBeEnabled();
    await openLink(page, 'descubre');
    await shows('Descubre');
    await pressBack(page);
    await shows(/¡Hola/);
    await expect(page).toHaveURL('/intranet/summary');
    expect(sent).toEqual([]);
  });

  test(`${order}: a link that comes while it is sent waits until its end was read`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    const sent = sentTo(page, operation);
    await signIn(customer);
    await shows(/¡Hola/);
    await follow(page, taps);
    await backEnd({ operation, delay: 2000 });
    await inView(page).getByRole('button', { name: send }).click();
    await expect.poll(() => sent).toHaveLength(1);
    await openLink(page, 'descubre');
    await pressBack(page); // the page cannot be left either
    await shows(end);
    await expect(page).not.toHaveURL('/intranet/discover');
    await goBackTo(page, '/intranet/discover');
    expect(sent).toHaveLength(1);
  });
}

for (const { order, customer, taps, send, end } of ORDERS.filter(({ end }) =>
  ['Pedido exitoso', 'Beneficio activado'].includes(String(end)),
))
  test(`${order}: once its end could be read, a link opens at once`, async ({
    page,
    shows,
    signIn,
  }) => {
    await signIn(customer);
    await shows(/¡Hola/);
    await follow(page, taps);
    await inView(page).getByRole('button', { name: send }).click();
    await shows(end);
    await page.waitForTimeout(1500);
    await openLink(page, 'descubre');
    await shows('Descubre');
  });
