import { expect, followLink, tapBack, test } from '../journey.ts';

test('the header leads back to the home, loads it again, and opens the profile', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  const asked = requests.length;
  await followLink(page, 'zelkoran://intranet/maintenance-intranet/pay-amount-broke-app');
  await expect(page.getByText('Pago de recibos')).toBeVisible();
  await tapBack(page);
  await shows('¡Hola, Lucía!');
  await expect(page.locator('app-maintenance')).toHaveCount(0);
  expect(requests.slice(asked)).toEqual([]); // the home was not loaded again

  await page.getByRole('button', { name: 'Actualizar' }).click();
  await expect.poll(() => requests.slice(asked)).toContain('GET widgets');
  await shows('¡Hola, Lucía!');
  await page.getByRole('button', { name: 'Mi perfil' }).click();
  await expect(page).toHaveURL(/\/auth\/profile$/);
});

test('the profile opens from a scrolled home, and the focus returns to its button', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.getByRole('button', { name: 'Mejorar mi plan' }).last().scrollIntoViewIfNeeded();
  await expect(page.locator('app-home-header')).toHaveCSS('height', '100px');
  await page.getByRole('button', { name: 'Mi perfil' }).click();
  await shows('Lucía Quispe Ñahui');
  await expect(page.getByRole('heading', { name: 'Lucía Quispe Ñahui' })).toBeFocused();
  await tapBack(page);
  await shows('¡Hola, Lucía!');
  await expect(page.getByRole('button', { name: 'Mi perfil' })).toBeFocused();
});

test('a scrolled home that is loaded again greets the customer at its top', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  const header = page.locator('app-home-header');
  await page.getByRole('button', { name: 'Mejorar mi plan' }).last().scrollIntoViewIfNeeded();
  await expect(header).toHaveCSS('height', '100px');
  const cards = page.waitForResponse(/v2\/widgets/);
  await page.getByRole('button', { name: 'Actualizar' }).click();
  await cards;
  await shows('¡Hola, Lucía!');
  await expect(header).toHaveCSS('height', '200px');
});

test('the status bar does not cover the product selector, also when the home has scrolled', async ({
  page,
  context,
  shows,
  signIn,
}) => {
  const phone = await context.newCDPSession(page);
  await phone.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 40 } });
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  const header = page.locator('app-home-header');
  const selector = header.locator('app-select button');
  for (const height of ['240px', '140px']) {
    await expect(header).toHaveCSS('height', height);
    const { y, height: own } = (await selector.boundingBox())!;
    expect(y).toBeGreaterThan(40);
    expect(y + own).toBeLessThan(parseInt(height));
    await page.getByRole('button', { name: 'Mejorar mi plan' }).last().scrollIntoViewIfNeeded();
  }
});

test('the home does not jump when the selector needs more lines in the small header', async ({
  page,
  shows,
  signIn,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn('clara');
  await shows('¡Hola, Clara!');
  const header = page.locator('app-home-header');
  const bills = page.getByRole('heading', { name: 'Mi recibo' });
  await expect(header).toHaveCSS('height', '200px');
  await expect(page.getByText('Ver el detalle de mis recibos')).toBeVisible(); // the home is long enough to scroll
  const { y } = (await bills.boundingBox())!;
  await page
    .locator('app-summary ion-content')
    .evaluate((content: HTMLElement & { scrollToPoint(x: number, y: number): unknown }) =>
      content.scrollToPoint(0, 120),
    );
  await expect(header).toHaveCSS('height', '136px'); // 100 for a selector of two lines
  expect((await bills.boundingBox())!.y).toBe(y - 120);
});
