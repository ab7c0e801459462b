import type { Page } from '@playwright/test';
import { expect, pressBack, test } from '../journey.ts';

/** Refused, without an answer, markup, null, empty, and a list in place of a record. */
const WAYS = [
  { status: 500 },
  { lost: true },
  { nonsense: true },
  { body: null },
  { body: {} },
  { body: ['list'] },
] as const;

const toBills = ['Pagar', 'Realizar pago'];
const toPackage = ['Paquetes móviles', 'Datos', 'Lo quiero: 1 GB', 'PAGAR'];
const toTopUp = ['Recargar', 'Continuar'];

/** What a customer taps, one after another, as far as the app leads. */
const OPERATIONS: readonly [customer: string, operation: string, ...taps: string[]][] = [
  ['jose', 'widgets'],
  ['jose', '/balances', ...toPackage],
  ['lucia', 'advertises'],
  ['paola', 'getinvoices', ...toBills],
  ['paola', 'debts/v1/generatewebviewtoken', ...toBills],
  ['paola', 'debitoAutomatico', ...toBills],
  ['paola', 'flagSchedulePayment', ...toBills],
  ['paola', 'verolisurl', 'Ver el detalle de mis recibos'],
  ['victor', 'debts/v1/consultdebts', 'Pagar'],
  ['jose', 'benefitrecharge', ...toTopUp],
  ['jose', 'pricelist', ...toTopUp],
  ['jose', 'searchcustomer', ...toTopUp],
  ['jose', 'getuserinfo', ...toTopUp],
  ['jose', 'recharges/v1/generatewebviewtoken', ...toTopUp],
  ['jose', 'packagetypes', ...toPackage],
  ['jose', 'packagemobilecatalog', ...toPackage],
  ['jose', 'provisionconvergent-oc/v1/packagemobile', ...toPackage],
];

/** Nothing is on its way any more: no cover, no page that slides in, no grey bar. */
async function settles(page: Page): Promise<void> {
  const shown = page.locator('ion-router-outlet > .ion-page:not(.ion-page-hidden)');
  await expect(page.locator('app-external-spinner, app-new-loader-support')).toHaveCount(0);
  await expect(shown).toHaveCount(1);
  await expect(shown.locator('[aria-busy="true"], ion-skeleton-text')).toHaveCount(0);
}

for (const [customer, operation, ...taps] of OPERATIONS)
  test(`${customer} gets on, however ${operation} fails`, async ({ page, signIn, backEnd }) => {
    test.slow();
    await signIn(customer);
    for (const way of WAYS) {
      await test.step(JSON.stringify(way), async () => {
        await backEnd({ operation, ...way });
        await page.goto('/');
        await expect(page).toHaveURL('/intranet/summary');
        await settles(page);
        for (const name of taps) {
          const button = page.getByRole('button', { name }).last();
          if (!(await button.isVisible()) || !(await button.isEnabled())) break;
          await button.click();
          await settles(page);
        }
        // the key closes what stands above a page first
        for (let i = 0; i < 6; i++) {
          const isOpen = (await page.locator('ion-modal, ion-alert').count()) > 0;
          if (!isOpen && new URL(page.url()).pathname === '/intranet/summary') break;
          await pressBack(page);
          await page.waitForTimeout(400);
        }
        await expect(page).toHaveURL('/intranet/summary');
        await expect(page.getByRole('heading', { name: '¡Hola' })).toBeVisible();
      });
    }
  });
