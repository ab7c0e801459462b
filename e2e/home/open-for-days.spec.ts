import type { Page } from '@playwright/test';
import { expect, test } from '../journey.ts';

const PACKAGE = {
  group: 'Paquete',
  name: 'Paquete Redes',
  type: 'data',
  category: 'Limitado',
  maxValue: 2048,
  consumptionPercentage: 50,
  durationTime: 2,
};

/** The phone sleeps with the app open, and wakes up. */
async function sleep(page: Page, hours: number): Promise<void> {
  await page.evaluate((time) => {
    const now = Date.now;
    Date.now = () => now() + time;
    document.dispatchEvent(new Event('resume'));
  }, hours * 3_600_000);
}

test('a phone that wakes up with the app open asks for what is left, and shows what it knew meanwhile', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('lucia');
  await shows('Mis consumos');
  const left = page.getByText('18.5 GB');
  await expect(left).toBeVisible();
  const asked = requests.length;
  await sleep(page, 0.5);
  await page.waitForTimeout(500);
  expect(requests.slice(asked)).toEqual([]);

  // nobody renews the session, then each answer fails once: what was known stands
  await backEnd({ operation: 'refreshtoken', times: 1, status: 500 });
  await sleep(page, 12);
  await expect.poll(() => requests.slice(asked)).toEqual(['POST refreshtoken']);
  await page.waitForTimeout(500);
  await expect(left).toBeVisible();
  await backEnd({ operation: 'widgets', times: 1, status: 500 });
  const balances = [{ ...PACKAGE, consumptionValue: 1024 }];
  await backEnd({
    operation: 'balances',
    replies: [{ status: 500 }, { delay: 1000, change: { balances } }],
  });
  await sleep(page, 12);
  await expect.poll(() => requests.slice(asked)).toContain('GET widgets');
  for (const count of [1, 2]) {
    await page.waitForTimeout(500);
    await expect(left).toBeVisible();
    await page.getByRole('tab', { name: 'Tienda' }).click();
    await expect(page).toHaveURL('/intranet/store');
    await page.getByRole('tab', { name: 'Inicio' }).click();
    await shows('Mis consumos');
    await expect
      .poll(() => requests.slice(asked).filter((name) => name === 'POST balances'))
      .toHaveLength(count);
    await expect(left).toBeVisible();
  }
  await expect(page.getByText('1 GB', { exact: true })).toBeVisible();
  await expect(left).toHaveCount(0);

  await expect(page.getByText(/^Se renuevan el/)).toBeVisible();
  await sleep(page, 20 * 24);
  await expect(page.getByText(/^Se renuevan el/)).toHaveCount(0); // that day is over
});
