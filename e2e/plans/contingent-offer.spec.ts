import type { Page } from '@playwright/test';
import { expect, open, pressBack, runAhead, tapBack, test } from '../journey.ts';

type Shows = (heading: string) => Promise<void>;

/** Leads from the home to the offer, for a service on cable whose address cannot be read. */
async function toOffer(page: Page, shows: Shows) {
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Mejorar mi plan' }).first().click();
  await expect(page).toHaveURL(/oferta-contingente$/);
}

async function toSummary(page: Page) {
  const want = page.getByRole('button', { name: 'Lo quiero' });
  await expect(want).toBeDisabled();
  await page.getByRole('article').getByRole('button').first().click();
  await want.click();
  await expect(page.getByRole('heading', { name: 'Resumen del nuevo plan' })).toBeFocused();
  await expect(page.locator('dd').filter({ hasText: '(1) 4567890' })).toBeVisible();
  await page.getByLabel('Teléfono o celular').fill('955111222');
}

test.beforeEach(async ({ backEnd, signIn }) => {
  await backEnd({ operation: 'getAddress', status: 500 });
  await signIn('andres');
});

test('a home whose address and orders cannot be read still gets one plan', async ({
  page,
  shows,
  requests,
  backEnd,
}) => {
  await backEnd({ operation: 'restrictions', status: 500 });
  await toOffer(page, shows);
  await expect(page.getByRole('article')).toHaveCount(1);
  await page.getByRole('button', { name: 'Ver menos' }).click();
  await expect(page.getByRole('button', { name: 'Lo quiero' })).toBeEnabled();
  await page.getByRole('button', { name: 'Ver detalles' }).click();
  await toSummary(page);
  const send = page.getByRole('button', { name: 'Continuar' });
  await page.getByRole('checkbox').check();
  await page.getByRole('button', { name: 'términos y condiciones' }).click();
  await page.getByRole('button', { name: 'Cancelar' }).click();
  await expect(page.getByRole('checkbox')).not.toBeChecked();
  await expect(send).toBeDisabled();
  await expect(page.getByLabel('Teléfono o celular')).toHaveValue('955 111 222');
  await page.getByRole('checkbox').check();
  await send.dblclick();
  await shows('Solicitud enviada');
  await expect(
    page.getByText('Un asesor le llamará en 48 horas para agendar una visita técnica.'),
  ).toBeVisible();
  await expect(page.getByText(/^CON-\d+/)).toBeVisible();
  expect(requests.filter((one) => /POST .*contingent/i.test(one))).toHaveLength(1);
});

for (const [components, name] of [
  [['landline', 'broadband'], 'Ziz Idadavad + Fijo'],
  [['broadband', 'cableTv', 'landline'], 'Vazu Zelkoran'],
  [['mobile'], 'Plan Hogar'],
] as const)
  test(`the plan has a name and a price although its technology is unknown: ${name}`, async ({
    page,
    shows,
    backEnd,
  }) => {
    const offer = { offeringId: '1', productName: 'Plan Hogar', productPriceWithTax: 99.9 };
    const offerList = [{ ...offer, components }];
    await backEnd({ operation: 'offercatalogqost', change: { offerList } });
    await toOffer(page, shows);
    const plan = page.getByRole('article');
    await expect(plan.getByText(name, { exact: true })).toBeVisible();
    await expect(plan.getByText('S/ 99.90')).toBeVisible();
    await expect(plan.getByText('undefined')).toHaveCount(0);
    await toSummary(page);
  });

test('without this plan a button leads to the others, or shows an error', async ({
  page,
  shows,
  backEnd,
}) => {
  await backEnd({ operation: 'offercatalogqost', change: { offerList: [] }, times: 1 });
  await toOffer(page, shows);
  await shows('Por el momento no tenemos ofertas disponibles');
  await page.getByRole('button', { name: 'Ver más planes' }).click();
  await shows('¡Oh no, algo sucedió!');
  await page.getByRole('button', { name: 'Entendido' }).click();
  await shows('Por el momento no tenemos ofertas disponibles');
  await backEnd({ operation: 'getAddress' });
  await page.getByRole('button', { name: 'Ver más planes' }).click();
  await expect(page.getByRole('article').first()).toBeVisible();
});

test('after a failure the form keeps what was filled in', async ({ page, shows, backEnd }) => {
  await toOffer(page, shows);
  await toSummary(page);
  await page.getByRole('checkbox').check();
  await backEnd({ operation: 'contingent', status: 500 });
  await page.getByRole('button', { name: 'Continuar' }).click();
  await shows('¡Oh no, algo sucedió!');
  await pressBack(page); // the back key does not skip the error
  await expect(page.getByText('Inténtalo nuevamente')).toBeVisible();
  await tapBack(page);
  const phone = page.getByLabel('Teléfono o celular');
  await expect(phone).toBeVisible();
  await expect(phone).toHaveValue('955 111 222');
  await expect(page.getByText('Solicitud enviada')).toHaveCount(0);
});

test('a plan that was requested is shown as under way', async ({ page, shows }) => {
  await toOffer(page, shows);
  await toSummary(page);
  await page.getByRole('checkbox').check();
  await page.getByRole('button', { name: 'Continuar' }).click();
  await shows('Solicitud enviada');
  const code = await page.getByText(/^CON-\d+/).textContent();
  await page.getByRole('button', { name: 'Volver al inicio' }).click();
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Mejorar mi plan' }).first().click();
  await shows('Cambio de plan en proceso');
  await expect(page.getByText(code!)).toBeVisible();
});

test('a request that arrives after the error was read is not sent twice', async ({
  page,
  shows,
  backEnd,
  requests,
}) => {
  await shows('Accesos directos'); // a start that gets another clock half-way reports impossible times
  await page.clock.install();
  await page.goto('/');
  await backEnd({ operation: 'contingent', status: 504, times: 1 });
  const request = page.waitForRequest(/contingent$/i);
  for (const end of ['¡Oh no, algo sucedió!', 'Cambio de plan en proceso']) {
    await toOffer(page, shows);
    await toSummary(page);
    await page.getByRole('checkbox').check();
    if (end.includes('proceso')) await page.request.fetch(await request); // only now the operator gets it
    await page.getByRole('button', { name: 'Continuar' }).click();
    await runAhead(page, () => page.getByRole('heading', { name: end }).isVisible());
    await open(page, '/intranet/summary');
  }
  expect(requests.filter((one) => /POST .*contingent/i.test(one))).toHaveLength(1);
});
