import { expect, test } from '../journey.ts';

test('another product is picked, or none', async ({ page, shows, signIn, requests }) => {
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
