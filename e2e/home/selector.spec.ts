import { expect, test } from '../journey.ts';

test('another product can be picked, or none', async ({ page, shows, signIn, requests }) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  const selector = page.locator('app-home-header app-select').getByRole('button');
  const sheet = page.locator('ion-modal');
  const asked = requests.length;
  await selector.click();
  await expect(sheet.getByRole('button')).toHaveCount(3);
  await page.keyboard.press('Escape');
  await expect(sheet).toHaveCount(0);
  await expect(selector).toHaveAttribute('aria-expanded', 'false');
  expect(requests.slice(asked)).toEqual([]);

  await selector.click();
  await sheet.getByRole('button', { name: '955 333 444' }).click();
  await shows('Mi saldo');
  await expect(selector).toHaveText(/955 333 444\s*Prepago/);
  await expect(page.getByText('S/ 3.00')).toBeVisible();
});

test('the selector and the home show a suspension', async ({ page, shows, signIn }) => {
  await signIn('rita');
  await shows('Mi plan Zelkoran');
  const selector = page.locator('app-home-header app-select').getByRole('button');
  await selector.click();
  await page.locator('ion-modal').getByRole('button', { name: '915 151 515' }).click();
  await shows('Tienes una suspensión por deuda');
  await page.keyboard.press('Escape');
  await expect(selector).toHaveText(/915 151 515\s*Postpago \(Suspendida o en baja\)/);
  const alert = page.getByRole('button', {
    name: 'Tu línea se encuentra suspendida por deuda vencida. Paga tu recibo aquí',
  });
  await expect(alert).toBeVisible();

  await selector.click();
  await page.locator('ion-modal').getByRole('button', { name: 'TV' }).click();
  await shows('Mi plan Zelkoran');
  await expect(alert).toHaveCount(0);
});

test('a second quick tap on the selector neither closes its list nor opens it twice', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  const selector = page.locator('app-home-header app-select').getByRole('button');
  const { x, y, width, height } = (await selector.boundingBox())!;
  for (const pause of [20, 100, 250]) {
    await page.waitForTimeout(600); // a page that has just come ignores taps at first
    await selector.click({ trial: true });
    for (let tap = 0; tap < 2; tap++) {
      await page.mouse.click(x + width / 2, y + height / 2);
      await page.waitForTimeout(pause);
    }
    await page.waitForTimeout(800);
    await expect(page.locator('ion-modal')).toHaveCount(1);
    await page.mouse.click(x + width / 2, y + height / 2); // beside the sheet, which closes it
    await expect(page.locator('ion-modal')).toHaveCount(0);
  }
});
