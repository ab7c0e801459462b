import { expect, test } from '../journey.ts';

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
  test(`of two lines, ${customer} says which one the new plan takes`, async ({
    page,
    shows,
    signIn,
  }) => {
    const button = (name: string) =>
      page
        .locator('ion-router-outlet > .ion-page:not(.ion-page-hidden)')
        .getByRole('button', { name });
    await signIn(customer);
    await shows('Accesos directos');
    await page.getByRole('button', { name: 'Mejorar mi plan' }).last().click();
    const faster = page.locator('app-home-plan-card').filter({ hasText: '300 Mbps' });
    await faster.first().locator('.choice').click();
    await button('Lo quiero').click();
    await shows('Tus líneas móviles');
    await expect(page.getByText(question)).toBeVisible();
    await expect(button('Continuar')).toBeDisabled();
    await button(picked).click();
    await button('Continuar').click();
    await expect(page).toHaveURL(new RegExp(`${named.replaceAll(' ', '')}$`));
    await shows('Tus líneas móviles');
    const kept = await page.evaluate(
      () =>
        JSON.parse(localStorage.getItem('selectedOfferUpselling') ?? '{}') as {
          mantenerElMovil?: number;
        },
    );
    expect(kept.mantenerElMovil).toBe(stays);
    await button('Continuar').click();
    await expect(page).toHaveURL('/intranet/store/store-hogar/resume/upselling');
    await page.getByLabel('Número celular').fill('955111222');
    await page.getByRole('checkbox').check();
    const event = page.waitForRequest(/\/events$/);
    await button('Contratar').click();
    await shows('Solicitud enviada');
    const { commercialOperation } = (await event).postDataJSON() as {
      commercialOperation: { productOfferings: { name: string }[] }[];
    };
    const plans = commercialOperation.map(({ productOfferings }) => productOfferings[0].name);
    const [bundle, alone] = ['Zelkoran Total Vazu 300 Mbps Fibra', 'Ilimitado 29.90'];
    expect(plans).toEqual([bundle, ...(stays === 1 ? [bundle, alone] : [alone, bundle])]);
  });
