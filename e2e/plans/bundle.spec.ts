import type { Locator, Page } from '@playwright/test';
import { expect, inView, pressBack, test } from '../journey.ts';

const ERROR = 'Por ahora no podemos atender tu solicitud';
const button = (page: Page, name: string | RegExp) => inView(page).getByRole('button', { name });
const faster = (page: Page) =>
  page.locator('app-home-plan-card').filter({ hasText: '300 Mbps' }).first().locator('.choice');

/** Leads from the home to the offers. */
async function toOffers(page: Page, shows: (heading: string) => Promise<void>) {
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Mejorar mi plan' }).last().click();
}

for (const { customer, question, picked, named, stays } of [
  {
    customer: 'dalia',
    question: /elige qué línea móvil dejará de formar parte/,
    picked: '942 000 010',
    named: '942 000 010',
    stays: 2,
  },
  {
    customer: 'dante',
    question: /podras cambiar de plan asociando solo 1 de ellas/,
    picked: '942 000 020',
    named: '942 000 021',
    stays: 1,
  },
])
  test(`${customer} picks which of two lines stays in the bundle`, async ({
    page,
    shows,
    signIn,
    recorded,
  }) => {
    await signIn(customer);
    await toOffers(page, shows);
    await faster(page).click();
    await button(page, 'Lo quiero').click();
    await shows('Tus líneas móviles');
    await expect(page.getByText(question)).toBeVisible();
    await expect(inView(page).getByLabel('Plan Actual')).toContainText(
      /Zelkoran Total.*200 Mbps.*\/mes/,
    );
    await expect(button(page, 'Continuar')).toBeDisabled();
    await button(page, picked).click();
    await button(page, 'Continuar').click();
    await expect(page).toHaveURL(new RegExp(`${named.replaceAll(' ', '')}$`));
    await shows('Tus líneas móviles');
    await expect(inView(page).getByText('tendrá su propio plan y recibo')).toBeVisible();
    const kept = await page.evaluate(
      () =>
        JSON.parse(localStorage.getItem('selectedOfferUpselling') ?? '{}') as {
          mantenerElMovil?: number;
        },
    );
    expect(kept.mantenerElMovil).toBe(stays);
    await button(page, 'Continuar').click();
    await expect(page).toHaveURL('/intranet/store/store-hogar/resume/upselling');
    // the dimension with the plan's name is never empty
    expect(await recorded()).not.toContainEqual({ to: 'ga', what: 'dimension', with: [9, null] });
    await page.getByLabel('Número celular').fill('955111222');
    await page.getByRole('checkbox').check();
    const event = page.waitForRequest(/\/events$/);
    await button(page, 'Contratar').click();
    await shows('Solicitud enviada');
    const { commercialOperation } = (await event).postDataJSON() as {
      commercialOperation: { productOfferings: { name: string }[] }[];
    };
    const plans = commercialOperation.map(({ productOfferings }) => productOfferings[0].name);
    const [bundle, alone] = ['Zelkoran Total Vazu 300 Mbps Fibra', 'Ilimitado 29.90'];
    expect(plans).toEqual([bundle, ...(stays === 1 ? [bundle, alone] : [alone, bundle])]);
    await pressBack(page); // must not lead to the choice of a line again
    await shows('Accesos directos');
  });

test('a campaign asks which of two lines stays, too', async ({ page, shows, signIn }) => {
  await signIn('dalia');
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Mejorar mi velocidad de internet' }).click();
  await button(page, '¡Lo quiero!').click();
  await shows('Tus líneas móviles');
  await button(page, '942 000 010').click();
  await button(page, 'Continuar').click();
  await expect(page).toHaveURL(/942000010\?filter=internetSpeed$/);
  await button(page, 'Volver').click();
  await expect(page).toHaveURL(/line-chooser-jx\?filter=internetSpeed$/);
  await button(page, 'Continuar').click();
  await shows('Tus líneas móviles');
  await expect(page).toHaveURL(/942000010\?filter=internetSpeed$/);
  await button(page, 'Continuar').click();
  await expect(page).toHaveURL('/intranet/store/store-hogar/resume/internetSpeed');
  await page.getByLabel('Número celular').fill('955111222');
  await page.getByRole('checkbox').check();
  const event = page.waitForRequest(/\/events$/);
  await button(page, 'Contratar').click();
  await shows('¡Solicitud exitosa!');
  const { commercialOperation } = (await event).postDataJSON() as {
    commercialOperation: { productOfferings: { name: string }[] }[];
  };
  const [home, leaves, stays] = commercialOperation.map(
    ({ productOfferings }) => productOfferings[0].name,
  );
  expect([leaves, stays]).toEqual(['Ilimitado 29.90', home]);
});

test('a bundle with five lines is told of all that leave it', async ({ page, shows, signIn }) => {
  await signIn('benilda');
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Mejorar mi velocidad de internet' }).click();
  await button(page, '¡Lo quiero!').click();
  await shows('Tus líneas móviles');
  await button(page, '961 900 012').click();
  await button(page, 'Continuar').click();
  await shows('Ilimitado 29.90');
  const told = await inView(page).getByText('961 900 012').innerText();
  await button(page, 'Continuar').click();
  await page.getByLabel('Número celular').fill('955111222');
  await page.getByRole('checkbox').check();
  const event = page.waitForRequest(/\/events$/);
  await button(page, 'Contratar').click();
  await shows('¡Solicitud exitosa!');
  const { commercialOperation } = (await event).postDataJSON() as {
    commercialOperation: { product: { publicId: string }; productOfferings: { name: string }[] }[];
  };
  const leaving = commercialOperation
    .filter(({ productOfferings }) => productOfferings[0].name === 'Ilimitado 29.90')
    .map(({ product }) => product.publicId);
  expect(leaving).toHaveLength(4);
  expect(told.replace(/\s/g, '').split(',')).toEqual(leaving);
});

test('after going back the customer can pick the other line', async ({ page, shows, signIn }) => {
  await signIn('dalia');
  await toOffers(page, shows);
  await faster(page).click();
  await button(page, 'Lo quiero').click();
  const continueWith = async (line: string) => {
    await shows('Tus líneas móviles');
    await button(page, line).click();
    await button(page, 'Continuar').click();
    await expect(page).toHaveURL(new RegExp(`${line.replaceAll(' ', '')}$`));
    await shows('Tus líneas móviles');
    await expect(button(page, 'Continuar')).toBeEnabled();
  };
  await continueWith('942 000 010');
  await button(page, 'Volver').click();
  await expect(page).toHaveURL(/line-chooser-jx$/);
  await continueWith('942 000 011');
  await expect(inView(page).getByText('942 000 011')).toBeVisible();
  await button(page, 'Continuar').click();
  await page.getByLabel('Número celular').fill('955111222');
  await page.getByRole('checkbox').check();
  const event = page.waitForRequest(/\/events$/);
  await button(page, 'Contratar').click();
  const { commercialOperation } = (await event).postDataJSON() as {
    commercialOperation: { product: { id: string }; productOfferings: { name: string }[] }[];
  };
  const alone = commercialOperation.find(
    ({ productOfferings: [{ name }] }) => name === 'Ilimitado 29.90',
  );
  expect(alone?.product.id).toBe('3942000011');
  await shows('Solicitud enviada');
});

test('a category says that it has no plans when it has only some that the app cannot show', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const offer = {
    offeringId: '1',
    productName: 'Zelkoran Total Internet',
    productPriceWithTax: 99.9,
    gradeType: 'UP',
    components: ['broadband', 'mobile'],
    moreDetails: { internetTechnology: 'FTTH', internetDownloadSpeed: '300' },
  };
  await backEnd({ operation: 'offercatalogqost', change: { offerList: [offer] } });
  await signIn('dante');
  await toOffers(page, shows);
  await button(page, 'Duo').click();
  await shows('Sin coincidencias');
});

test('an error shows when there is no plan for the line that leaves the bundle', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('dante');
  await toOffers(page, shows);
  await faster(page).click();
  await button(page, 'Lo quiero').click();
  await shows('Tus líneas móviles');
  await backEnd({ operation: 'offermotortobe', status: 500 });
  await button(page, '942 000 020').click();
  await button(page, 'Continuar').click();
  await expect(page).toHaveURL('/intranet/store/store-error/upselling');
});

test('a bundle with one line has nothing to pick, and a late failure of its address opens no error', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('oscar');
  await shows('Accesos directos');
  await backEnd({ operation: 'serviceAvailability', change: { id: 'VRL-1' } });
  await backEnd({ operation: '/sites', status: 500, delay: 8000 });
  const refused = page.waitForResponse(/\/sites\//);
  await toOffers(page, shows);
  await expect(
    page.getByText('Estamos seleccionando los mejores planes para ti.').first(),
  ).toBeVisible();
  await shows('Tienda');
  await inView(page).locator('app-home-plan-card .choice').first().click();
  await button(page, 'Lo quiero').click();
  await expect(page).toHaveURL(/resume\/upselling$/);
  await refused;
  await page.waitForTimeout(500);
  await expect(page).toHaveURL(/resume\/upselling$/);
  expect(requests.filter((one) => one.startsWith('PUT'))).toHaveLength(1);
  await pressBack(page);
  await shows('Tienda');
  await button(page, 'Volver').click();
  await expect(page).toHaveURL('/intranet/store');
});

test('a bundle without a telephone is not told that it gets three services', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('gumersinda');
  await toOffers(page, shows);
  await faster(page).click();
  await expect(inView(page).getByLabel('Plan Actual')).toContainText('200 Mbps');
  await button(page, 'Lo quiero').click();
  await expect(inView(page).locator('dt b')).toHaveText(/^Zelkoran Total .*Internet \+ TV/);
});

test('a discount shows on the card of a bundle, in the comparison, in the summary and at the end', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('dante');
  await toOffers(page, shows);
  const plan = inView(page).getByRole('article').filter({ hasText: 'Dcto. S/ 15.00' }).first();
  const costs = async (place: Locator) => {
    await expect(place).toContainText(/S\/\s244\.90\s*x 6 meses/);
    await expect(place.locator('s')).toHaveText('S/ 259.90');
  };
  await costs(plan);
  await plan.getByRole('button', { name: 'Comparar con mi plan' }).click();
  const comparison = page.locator('app-plan-comparison');
  await costs(comparison);
  await comparison.getByRole('button', { name: 'Lo quiero' }).click();
  await button(page, '942 000 020').click();
  await button(page, 'Continuar').click();
  await expect(page).toHaveURL(/942000021$/);
  await shows('Tus líneas móviles');
  await button(page, 'Continuar').click();
  await expect(page).toHaveURL(/resume\/upselling$/);
  await shows('Resumen');
  await costs(inView(page));
  await page.getByLabel('Número celular').fill('955111222');
  await page.getByRole('checkbox').check();
  await button(page, 'Contratar').click();
  await shows('Solicitud enviada');
  await costs(inView(page));
});

test('offers can be read, but not ordered, while an order is under way', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('oscar');
  await shows('Accesos directos');
  await backEnd({
    operation: 'restrictions',
    change: { orders: [{ type: 3, uniqueCode: 'AMM7' }] },
  });
  await toOffers(page, shows);
  await inView(page).locator('app-home-plan-card .choice').first().click();
  await expect(inView(page).getByText('AMM7')).toBeVisible();
  await expect(button(page, 'Lo quiero')).toBeDisabled();
});

for (const operation of ['uniquecode', 'serviceAvailability', 'offercatalogqost'])
  test(`a bundle whose ${operation} fails can try again later`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn('oscar');
    await shows('Accesos directos');
    await backEnd({ operation, status: 500 });
    await toOffers(page, shows);
    await shows(ERROR);
    await expect(inView(page).getByText('Puedes volver a intentar.')).toBeVisible();
    await expect(inView(page).getByText('Cod:')).toHaveCount(0);
    await button(page, 'Volver al inicio').click();
    await shows('Accesos directos');
  });

test('the plan that can be requested when the offers fail names the line with its area code', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('renato');
  await shows('Accesos directos');
  await backEnd({ operation: 'getAddress', status: 500 });
  await backEnd({ operation: 'consultdebts', status: 500 }); // he owes a bill, which would stop him
  await page.getByRole('button', { name: 'Mejorar mi plan' }).last().click();
  await inView(page).getByRole('article').getByRole('button').first().click();
  await button(page, 'Lo quiero').click();
  await expect(inView(page).locator('dd').filter({ hasText: '(54) 353535' })).toBeVisible();
});
