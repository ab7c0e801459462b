import { expect, type Page } from '@playwright/test';

export const DATES = 'Selecciona tus fechas';

/**
 * Follows the steps of a form. "Label=value" fills a field or picks an option, "[x] label" ticks a box;
 * anything else is a button.
 */
export async function follow(page: Page, steps: readonly string[]): Promise<void> {
  for (const step of steps) {
    const [label, value] = step.split('=');
    if (step.startsWith('[x] ')) await page.getByLabel(step.slice(4)).last().click();
    else if (!value) await page.getByRole('button', { name: step }).last().click();
    else {
      const field = page.getByLabel(label).last();
      const isList = await field.evaluate((element) => element.tagName === 'SELECT');
      await (isList ? field.selectOption({ label: value }) : field.fill(value));
    }
    if (step !== DATES) continue;
    const calendar = page.locator('ion-modal');
    await expect(calendar.getByText('15 días', { exact: true })).toBeVisible();
    await calendar.getByRole('button', { name: 'Continuar' }).click();
    await expect(calendar).toHaveCount(0);
  }
}
