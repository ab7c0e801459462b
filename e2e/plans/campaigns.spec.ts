import type { Page, Request } from '@playwright/test';
import type { Recorded } from '../../src/app/platform/recorder.ts';
import { bodiesOf, expect, open, openLink, pressBack, tapBack, test } from '../journey.ts';
import type { Report } from '../reports.ts';

type Shows = (heading: string) => Promise<void>;
interface Availability {
  address: { streetName: string };
}

async function start(page: Page, shows: Shows, banner: string) {
  await shows('Accesos directos');
  await page.getByRole('button', { name: banner }).click();
}

async function fillIn(page: Page) {
  await page.getByLabel('Número celular').fill('945000001');
  await page.getByRole('checkbox').check();
}

/** Picks another home in the header, by its number after the area code (1). */
async function pick(page: Page, number: string) {
  await page.getByRole('button', { name: /\(1\)/ }).first().click();
  await page
    .getByRole('button', { name: `(1)${number}` })
    .last()
    .click();
}

const bodies = (requests: Request[], end: string) =>
  requests.filter((one) => one.url().endsWith(end)).map((one) => one.postDataJSON() as unknown);

test('a home on fibre orders more speed', async ({ page, shows, signIn, reported }) => {
  await signIn('consuelo');
  await start(page, shows, 'Mejorar mi velocidad de internet');
  await shows('¡Aumenta tu velocidad y únete a la nueva Fibra Zelkoran!');
  await expect(page).toHaveURL('/intranet/store/store-hogar/internetSpeed?filter=internetSpeed');
  await expect(page.getByText('Tu plan actual 200Mbps')).toBeVisible();
  await expect(page.getByText('Por S/21 llévate 100Mbps más')).toBeVisible();
  await page.getByRole('button', { name: '¡Lo quiero!' }).click();
  await reported(['p1_migra_up_lo_quiero']);
  await fillIn(page);
  await page.getByRole('button', { name: 'Contratar' }).click();
  await shows('¡Solicitud exitosa!');
});

for (const { step, operation, house, banner, code } of [
  {
    step: 'inventory',
    operation: 'productInventoryInfo',
    house: '4500100',
    banner: 'Mejorar mi velocidad de internet',
    code: 'PI-001',
  },
  {
    step: 'work order',
    operation: 'createWO',
    house: '4500200',
    banner: 'Agregar TV',
    code: 'WKO-001',
  },
  {
    step: 'sale',
    operation: '/events',
    house: '4500100',
    banner: 'Mejorar mi velocidad de internet',
    code: 'TEV-001',
  },
])
  test(`an order that fails at its ${step} says ${code}, and nothing was sold`, async ({
    page,
    shows,
    signIn,
    backEnd,
    requests,
  }) => {
    await signIn('consuelo');
    await shows('Accesos directos');
    if (house !== '4500100') await pick(page, house);
    await start(page, shows, banner);
    const address = page.getByRole('button', { name: 'Confirmar dirección' });
    if (house !== '4500100') await address.click();
    await page.getByRole('button', { name: '¡Lo quiero!' }).click();
    await fillIn(page);
    await backEnd({ operation, status: 500 });
    await page.getByRole('button', { name: /Contratar|Agendar instalación/ }).click();
    if (house !== '4500100') {
      await page.locator('[data-mark=free]:enabled').last().click();
      await page.getByRole('radio', { name: 'Turno mañana - De 9am a 2pm' }).check();
      await page.getByRole('button', { name: 'Confirmar' }).click();
    }
    await shows('Por ahora no podemos atender tu solicitud');
    await expect(page.getByText(`Cod: ${code}`)).toBeVisible();
    if (step !== 'sale') expect(requests).not.toContain('POST events');
    await page.getByRole('button', { name: 'Volver al inicio' }).click();
    await shows('Accesos directos');
  });

/** Details that the reports have received with an event. */
const toldWith = async (recorded: () => Promise<Recorded[]>, event: string) =>
  (await recorded()).find(({ what }) => what === event)?.with;

test('the technician and the next order go to the right house', async ({
  page,
  shows,
  signIn,
  recorded,
}) => {
  const sent: Request[] = [];
  page.on('request', (request) => sent.push(request));
  await signIn('consuelo');
  await shows('Accesos directos');
  await pick(page, '4500200');
  await start(page, shows, 'Agregar TV');
  await shows('Verifica la dirección actual de tu servicio');
  await expect(page.getByText('JR HUARAZ 1480, Bloque A, Piso 2, Interior B, Breña')).toBeVisible();
  await page.getByRole('button', { name: 'Confirmar dirección' }).click();
  await shows('¡Súmale Zelkoran TV a tu plan!');
  await page.getByRole('button', { name: '¡Lo quiero!' }).click();
  await fillIn(page);
  await page.getByRole('button', { name: 'Agendar instalación' }).click();
  await shows('Selecciona la fecha de instalación:');
  await page.locator('[data-mark=free]:enabled').last().click();
  await page.getByRole('radio', { name: 'Turno mañana - De 9am a 2pm' }).check();
  await page.getByRole('button', { name: 'Confirmar' }).click();
  await shows('¡Instalación de TV agendada!');
  await expect(page.getByText('De 09am a 02pm')).toBeVisible();
  expect(await toldWith(recorded, 'agendamiento_confirmar_click')).toMatchObject({
    tipo_migracion: 'Upsell',
  });
  await page.getByRole('button', { name: 'Volver al inicio' }).click();

  await shows('Accesos directos');
  await pick(page, '4500100');
  await start(page, shows, 'Mejorar mi velocidad de internet');
  await shows('¡Aumenta tu velocidad y únete a la nueva Fibra Zelkoran!');
  const streets = bodies(sent, 'serviceAvailability').map(
    (body) => (body as Availability).address.streetName,
  );
  expect(streets).toEqual(['HUARAZ', 'LOS OLIVOS']);
});

const sold = {
  id: 'AMM77',
  status: 'submitted',
  creationDate: new Date().toISOString(),
  commercialOperation: [{ name: 'CAMBIO DE OFERTA' }],
  additionalData: [{ key: 'Observaciones de suspension', value: '14500100' }],
};
const order = (type: number) => ({
  operation: 'restrictions',
  change: { orders: [{ type, uniqueCode: 'REQ-1', requestDate: '05/03/2026 07:08' }] },
});
const debt = {
  operation: 'getinvoices',
  change: { responseCode: '0', data: { recibosList: [{ expiration: 1, dueDate: '2026-01-15' }] } },
};
for (const { name, answer, heading, text, owes = false } of [
  {
    name: 'a plan change of this cycle',
    answer: { operation: 'v3/sales', body: [sold] },
    heading: 'Aún no puedes hacer un cambio de plan',
    text: 'AMM77',
  },
  { name: 'a cancellation', answer: order(2), heading: 'Solicitud en proceso', text: 'REQ-1' },
  { name: 'a plan change', answer: order(3), heading: 'Cambio de plan en proceso', text: 'REQ-1' },
  { name: 'another order', answer: order(7), heading: 'Solicitud en proceso', text: 'REQ-1' },
  {
    name: 'an overdue bill',
    answer: debt,
    heading: 'Tienes una deuda pendiente',
    text: 'Pagar deuda',
  },
  {
    name: 'a cancellation beside an overdue bill',
    answer: order(2),
    heading: 'Solicitud en proceso',
    text: 'REQ-1',
    owes: true,
  },
  {
    name: 'a search for earlier sales that fails',
    answer: { operation: 'v3/sales', status: 500 },
    heading: 'Por ahora no podemos atender tu solicitud',
    text: 'Cod: RTS-001',
  },
  {
    name: 'a search for debts that fails',
    answer: { operation: 'getinvoices', status: 500 },
    heading: 'Por ahora no podemos atender tu solicitud',
    text: 'Cod: VCOM-001',
  },
])
  test(`${name} stops the offer for a home`, async ({ page, shows, signIn, backEnd }) => {
    await signIn('consuelo');
    await shows('Accesos directos');
    await backEnd(answer);
    if (owes) await backEnd(debt);
    const search = page.waitForRequest(/v3\/sales/);
    await page.getByRole('button', { name: 'Mejorar mi velocidad de internet' }).click();
    await shows(heading);
    // earlier plan changes are searched for since the first day of the billing cycle
    expect((await search).url()).toMatch(/startSaleDate=[\d-]+-15T/);
    await expect(page.getByText(text)).toBeVisible();
    await page.getByRole('button', { name: 'Volver al inicio' }).click();
    await shows('Accesos directos');
  });

test('a home that was activated today has to wait for its offers', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await backEnd({
    operation: 'v1/products',
    change: { additionalData: [{ key: 'depth', value: '0' }] },
  });
  await signIn('consuelo');
  await start(page, shows, 'Mejorar mi velocidad de internet');
  await shows('Aún no es posible realizar esta transacción');
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await openLink(page, 'aumenta-velocidad');
  await shows('Aún no es posible realizar esta transacción');
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await shows('Accesos directos');
});

test('a home moves its plan to fibre', async ({ page, shows, signIn, requests, recorded }) => {
  const events = bodiesOf(page, '/events');
  await signIn('andres');
  await start(page, shows, 'Mejora a fibra sin costo');
  await page.getByRole('button', { name: 'Confirmar dirección' }).click();
  await shows('Disfruta de la Fibra Zelkoran');
  await tapBack(page);
  await page.locator('app-bono-hogar').getByRole('button', { name: '¡Lo quiero!' }).click();
  await expect(page.getByText('Mismo plan')).toBeVisible();
  await fillIn(page);
  await page.getByRole('button', { name: 'Agendar instalación' }).click();
  await shows('Selecciona la fecha de instalación:');
  await page.getByRole('button', { name: 'Quiero solicitar otra fecha' }).click();
  await shows('Te contactaremos para agendar');
  await page.getByRole('button', { name: 'Confirmar' }).click();
  await shows('Solicitud enviada');
  await expect(page.getByText('Por agendar')).toBeVisible();
  expect(await toldWith(recorded, 'agendamiento_view_migra')).toMatchObject({
    tipo_migracion: 'Upsell',
    tecnologia_destino: 'FTTH',
  });
  expect(requests.filter((one) => one === 'GET productInventoryInfo')).toHaveLength(1);
  const productOfferingPrice = [{ priceWithTax: { amount: 169.9 } }, {}]; // the price stays
  expect(events).toMatchObject([
    { commercialOperation: [{ productOfferings: [{ productOfferingPrice }] }] },
  ]);
  await open(page, '/intranet/store/migra-fibra/confirmation'); // an older address
  await expect(page.getByText('Vazu Zelkoran S/ 169.90')).toBeVisible();
  await pressBack(page);
  await shows('Accesos directos');
});

for (const { texts, answer } of [
  { texts: 'empty', answer: { json: null } },
  { texts: 'missing', answer: { status: 500 } },
])
  test(`a home moves to fibre although the texts about it are ${texts}`, async ({
    page,
    shows,
    signIn,
  }) => {
    await signIn('andres');
    await page.route('**/salto-cero-info.json', (route) => route.fulfill(answer));
    await start(page, shows, 'Mejora a fibra sin costo');
    await page.getByRole('button', { name: 'Confirmar dirección' }).click();
    await page.getByRole('button', { name: '¡Lo quiero!' }).click();
    await expect(page.getByText('Mismo plan')).toBeVisible();
  });

test('going back from fibre shows its bonus once, and the next back key leads home', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('andres');
  await start(page, shows, 'Mejora a fibra sin costo');
  await page.getByRole('button', { name: 'Confirmar dirección' }).click();
  await shows('Disfruta de la Fibra Zelkoran');
  await pressBack(page);
  await expect(page.getByRole('img', { name: 'Un bono por pasar tu hogar a fibra' })).toBeVisible();
  await pressBack(page);
  await shows('Accesos directos');
});

test('a notice says that the zone has no fibre yet, and back leads home', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('andres');
  await start(page, shows, 'Mejora a fibra sin costo');
  const services = [
    { '@type': 'broadband', serviceTechnology: 'DOCSIS', networkAccessTechnology: 'HFC' },
  ];
  await backEnd({
    operation: 'serviceAvailability',
    change: { offers: [{ priority: 1, services }] },
  });
  await page.getByRole('button', { name: 'Confirmar dirección' }).click();
  await shows('Pronto Fibra Óptica en tu zona');
  await tapBack(page);
  await shows('Accesos directos');
});

test('television comes with a list of its channels', async ({ page, shows, signIn }) => {
  await signIn('consuelo');
  await shows('Accesos directos');
  await pick(page, '4500200');
  await start(page, shows, 'Agregar TV');
  await page.getByRole('button', { name: 'Confirmar dirección' }).click();
  await page.getByRole('button', { name: 'Ver lista de canales' }).click();
  await shows('Tus nuevos canales');
  const more = page.getByRole('button', { name: 'Ver todos los canales' });
  await more.first().click();
  await expect(more).toHaveCount(1);
  await more.click(); // the other group; the first one stays open
  await expect(page.getByRole('img', { name: 'Deportes' })).toHaveCount(2);
  await pressBack(page);
  await shows('¡Súmale Zelkoran TV a tu plan!');
});

test('a link opens its campaign, unless an order stands in its way', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('consuelo');
  await shows('Accesos directos');
  await open(page, '/intranet/deeplink/aumenta-velocidad');
  await shows('¡Aumenta tu velocidad y únete a la nueva Fibra Zelkoran!');
  await backEnd(order(2));
  await open(page, '/intranet/deeplink/aumenta-velocidad');
  await shows('Solicitud en proceso');
});

test('with a mobile line selected, a link asks for the home only when its campaign is for that home', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('carmen');
  await shows('Accesos directos');
  await page.getByRole('button', { expanded: false, name: 'Internet' }).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Postpago' }).click();
  await shows('Mis consumos');
  await openLink(page, 'migra-salto-0'); // her home is on fibre already
  await shows('Esta opción no está disponible para tus servicios');
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await openLink(page, 'completa-tv');
  await shows('Esta opción es para otro de tus servicios');
  await page.getByRole('button', { name: 'Internet' }).last().click();
  await shows('¡Súmale Zelkoran TV a tu plan!');
});

test('a campaign without offers is not called a failure, and a failure shows no code of an earlier one', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('consuelo');
  await shows('Accesos directos');
  await backEnd({ operation: 'offercatalogqost', change: { offerList: [] }, times: 1 });
  await page.getByRole('button', { name: 'Mejorar mi velocidad de internet' }).click();
  await shows('Sin coincidencias');
  await page.getByRole('button', { name: 'Volver a mi linea' }).click();
  await shows('Accesos directos');
  await backEnd({ operation: 'serviceAvailability', status: 500 });
  await page.getByRole('button', { name: 'Mejorar mi velocidad de internet' }).click();
  await shows('Por ahora no podemos atender tu solicitud');
  await expect(page.getByText('Cod:')).toHaveCount(0);
});

test('a customer corrects the address, and goes on with the same campaign', async ({
  page,
  shows,
  signIn,
  backEnd,
  reported,
}) => {
  await signIn('consuelo');
  await shows('Accesos directos');
  await pick(page, '4500200');
  await start(page, shows, 'Agregar TV');
  await page.getByRole('button', { name: 'Modificar dirección' }).click();
  const search = page.getByLabel('Busque su dirección actual:');
  const find = page.getByRole('button', { name: 'Buscar' });
  await search.fill('Av. Arica 500 Miraflores');
  await find.click();
  await shows('Dirección no válida');
  await page.getByRole('button', { name: 'Reintentar' }).click();
  await search.fill('Av. Arica');
  await find.click();
  await shows('Encontramos más de una dirección.');
  await expect(page.getByRole('heading', { name: 'Encontramos' })).toBeFocused();
  await page.getByRole('button', { name: 'AV ARICA 245' }).click();
  await expect(page.getByRole('heading', { name: 'Modifica tu Dirección' })).toBeFocused();
  await expect(page.getByLabel('Manzana')).toHaveCount(0);

  const cover = page.getByRole('button', { name: 'Consultar cobertura' });
  await page.getByLabel('Interior').pressSequentially('B2');
  await expect(page.getByText('No aplica poner NA')).toBeVisible();
  const missing = 'migra_tv_verifica_campo_oblig'; // reported after each letter
  const each: Report[] = [
    [missing, { campo: 'bloque' }],
    [missing, { campo: 'floor' }],
  ];
  await reported(...each, ...each);
  await expect(cover).toBeDisabled();
  await page.getByLabel('Piso').fill('3');
  await page.getByLabel('Bloque', { exact: true }).fill('NA');
  await backEnd({ operation: '/sites/', status: 400, times: 1 });
  await cover.click();
  await shows('Dirección no válida');
  await page.getByRole('button', { name: 'Reintentar' }).click();
  await shows('Verifica la dirección actual de tu servicio');
  // the new check leads to all plans, and what is confirmed there no longer counts after a correction
  await page.getByRole('button', { name: 'Confirmar dirección' }).click();
  await expect(page).toHaveURL(/ServiceMigraPlanComponent/);
  await open(page, '/intranet/summary');
  await start(page, shows, 'Agregar TV');
  await page.getByRole('button', { name: 'Modificar dirección' }).click();
  await search.fill('Av. Arica 245');
  await find.click();
  await cover.click();
  await shows('Dirección modificada');
  const availability = page.waitForRequest(/serviceAvailability$/);
  await page.getByRole('button', { name: 'Continuar' }).click();
  await shows('¡Súmale Zelkoran TV a tu plan!');
  expect(((await availability).postDataJSON() as Availability).address.streetName).toBe('ARICA');
});
