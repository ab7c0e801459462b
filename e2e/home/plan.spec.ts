import { expect, tapBack, test } from '../journey.ts';

test('a home on cable confirms its address before it gets more', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('andres');
  await shows('Mi Plan Vazu Zelkoran');
  const plan = page.locator('app-plan');
  await expect(plan.getByRole('listitem')).toHaveText([
    /Internet\s*200 Mbs/,
    /Telefonía\s*Ilimitada/,
    /TV\s*2 Decos/,
  ]);
  await page.getByRole('button', { name: 'Mejorar mi velocidad de internet' }).click();
  await shows('Verifica la dirección actual de tu servicio');
  await expect(page).toHaveURL(/store-upselling-validate-address\?filter=internetSpeed/);
  await tapBack(page);
  await page.getByRole('button', { name: 'Ver detalle de mi plan hogar' }).click();
  await shows('Detalle de tu plan');
});

test('a home on fibre gets to the offers at once', async ({ page, shows, signIn }) => {
  await signIn('carmen');
  await shows('Mi plan Zelkoran');
  await page.getByRole('button', { name: 'Agregar TV' }).click();
  await expect(page).toHaveURL(/store-hogar\/completaTV\?filter=completaTV/);
});

test('a home on cable moves to fibre at no cost, where fibre has come', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('andres');
  await shows('Mi Plan Vazu Zelkoran');
  await page.getByRole('button', { name: 'Mejora a fibra sin costo' }).click();
  await expect(page).toHaveURL(/store-upselling-validate-address\?filter=fibra/);
});

for (const answer of [{ status: 500 }, { change: { responseCode: '1280' } }])
  test(`no move to fibre is offered after ${JSON.stringify(answer)}`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await backEnd({ operation: 'getAvailablePromotions', ...answer });
    await signIn('andres');
    const asked = page.waitForResponse(/getAvailablePromotions/);
    await shows('Mi Plan Vazu Zelkoran');
    await asked;
    await expect(page.locator('app-hunter-home ion-skeleton-text')).toHaveCount(0);
    await expect(page.getByText('fibra sin costo')).toHaveCount(0);
  });
