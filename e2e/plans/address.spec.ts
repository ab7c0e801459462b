import { bodiesOf, expect, test } from '../journey.ts';

const FIRST = '(84)500300';

for (const { home, area, region } of [
  { home: FIRST, area: ['Cusco', 'Cusco', 'San Jerónimo'], region: 'CUSCO' },
  { home: '(65)500400', area: ['Loreto', 'Maynas', 'Iquitos'], region: 'LORETO' },
])
  test(`a home in ${area[2]} corrects its address, confirms it, and gets its technician`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn('nilda');
    await shows('Accesos directos');
    if (home !== FIRST) {
      await page.getByRole('button', { name: FIRST }).click();
      await page.getByRole('button', { name: home }).click();
    }
    await page.getByRole('button', { name: 'Agregar TV' }).click();
    await shows('Verifica la dirección actual de tu servicio');
    await expect(page.getByRole('definition')).toHaveText([...area, new RegExp(`, ${area[2]}$`)]);

    await page.getByRole('button', { name: 'Modificar dirección' }).click();
    await page.getByLabel('Busque su dirección actual:').fill('Av. Arica 245');
    await page.getByRole('button', { name: 'Buscar' }).click();
    const checks = bodiesOf(page, '/serviceAvailability');
    await backEnd({ operation: '/sites/', status: 504, times: 1 }); // the update is sent again
    await page.getByRole('button', { name: 'Consultar cobertura' }).click();
    await shows('Dirección modificada');
    // the search does not know the kind of place, the former address does
    expect(checks).toMatchObject([{ siteDescription: 'URBANO' }]);
    await page.goBack();
    await shows('Verifica la dirección actual de tu servicio');
    await expect(page.getByText(`AV ARICA 245, ${area[2]}`)).toBeVisible();
    await page.getByRole('button', { name: 'Confirmar dirección' }).click();
    await shows('¡Súmale Zelkoran TV a tu plan!');
    await page.getByRole('button', { name: '¡Lo quiero!' }).click();
    await page.getByLabel('Número celular').fill('945000002');
    await page.getByRole('checkbox').check();
    await page.getByRole('button', { name: 'Agendar instalación' }).click();
    await page.getByText('Quiero solicitar otra fecha').click();
    const work = page.waitForRequest(/createWO$/);
    await page.getByRole('button', { name: 'Confirmar' }).click();
    expect((await work).postData()).toContain(`"region":"${region}"`);
    await shows('Solicitud enviada');
  });
