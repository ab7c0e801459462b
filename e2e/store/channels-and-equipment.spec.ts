import type { Page } from '@playwright/test';
import { expect, open, runAhead, setNetwork, sleep, tapBack, test } from '../journey.ts';

const order = (page: Page) => page.getByRole('button', { name: 'Contratar' });
const sent = (requests: string[], name: string) =>
  requests.filter((request) => request === `POST ${name}`).length;

/** Leads from the home to the summary of an offer. */
async function choose(
  page: Page,
  shows: (heading: string) => Promise<void>,
  tile: string,
  offer: string,
) {
  await shows('Accesos directos');
  await page.getByRole('button', { name: tile }).click();
  await shows(offer);
  await page.getByRole('button', { name: `Lo quiero: ${offer}` }).click();
  await shows('Resumen');
}

test('a customer buys channels once, in spite of a double tap, and sees the order at the next visit', async ({
  page,
  shows,
  signIn,
  requests,
  reported,
}) => {
  await signIn('amalia');
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Bloques de canales' }).click();
  await shows('Bloque Cine');
  await expect(page.getByRole('button', { name: 'Ya lo tienes: Bloque HD' })).toBeDisabled();
  await page.getByRole('button', { name: 'Lo quiero: Bloque Cine' }).click();
  await shows('Resumen');
  await expect(page.locator('app-store-summary').getByText('(1)4100200')).toBeVisible();
  await expect(page.getByText('Este monto adicional se verá reflejado')).toBeVisible();
  await expect(page.getByRole('checkbox')).toBeChecked();
  await expect(page.getByLabel('Correo electrónico')).toHaveValue('amalia.chumpitaz@example.com');

  const event = page.waitForRequest(/\/events$/);
  const record = page.waitForRequest(/blockedorder$/);
  const mail = page.waitForRequest(/messages-oc/);
  await order(page).dblclick();
  await shows('Pedido exitoso');
  const { salesId } = (await event).postDataJSON() as { salesId: string };
  for (const text of ['Bloque Cine', 'S/ 35.00 mensual', salesId])
    await expect(page.locator('dd').filter({ hasText: text })).toBeVisible();
  expect((await record).postDataJSON()).toMatchObject({
    transactionType: 'ADDITIONAL',
    orderCode: salesId,
  });
  await expect(page.getByText('Tu Bloque Cine se activirá en máximo 24 horas.')).toBeVisible();
  const { templateID, characteristic } = (await mail).postDataJSON() as Record<string, unknown>;
  expect(templateID).toBe('355798');
  const today = new Date().toLocaleDateString('es-PE', {
    timeZone: 'America/Lima',
    day: '2-digit',
    month: '2-digit',
    year: 'numeric',
  });
  expect(characteristic).toEqual(
    expect.arrayContaining([
      { name: 'productName', value: 'Bloque Cine' },
      { name: 'orderDate', value: today },
      { name: 'amount', value: 'S/35' },
      { name: 'code', value: salesId },
    ]),
  );
  const steps = ['productInventoryInfo', 'createWO', 'events', 'blockedorder', 'messages'];
  expect(steps.map((step) => requests.filter((one) => one.endsWith(` ${step}`)).length)).toEqual([
    1, 0, 1, 1, 1,
  ]);
  const block = { 3: '14100200', 9: 'Bloque Cine', 10: '35' };
  await reported(
    ['bloques_p1_click_lo_quiero', { nombre_producto: 'Bloque Cine', precio_producto: '35' }],
    ['Bloque de Canales / click / contratar', block],
    ['view_p3_compra_bloques', { nombre_producto: 'Bloque Cine', codigo: salesId }],
    ['pageview / view / Bloques Hogar P3', { ...block, 16: salesId }],
  );

  await page.getByRole('button', { name: 'Volver a mi línea' }).click();
  await shows('Accesos directos');
  expect(await page.evaluate(() => localStorage.getItem('selectedOfferSva'))).toBeNull();
  await page.getByRole('button', { name: 'Bloques de canales' }).click();
  await expect(page.getByText('Solicitud en proceso Bloque Cine.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Lo quiero: Bloque Deportes' })).toBeDisabled();
  await open(page, '/intranet/store');
  await page.getByRole('button', { name: 'Mis solicitudes de tienda' }).click();
  await shows('Historial de solicitudes');
  await expect(page.getByText('En Proceso', { exact: true })).toBeVisible();
});

test('channels are not sold again two days after the order, although the products do not show them yet', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('amalia');
  await choose(page, shows, 'Bloques de canales', 'Bloque Cine');
  await order(page).click();
  await shows('Pedido exitoso');
  await page.getByRole('button', { name: 'Volver a mi línea' }).click();
  await shows('Accesos directos');

  await backEnd({ operation: 'restrictions', body: { orders: [] } }); // the order is done
  await sleep(page, 50);
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Bloques de canales' }).click();
  await expect(page.getByRole('button', { name: 'Ya lo tienes: Bloque Cine' })).toBeDisabled();
  await expect(page.getByRole('button', { name: 'Lo quiero: Bloque Deportes' })).toBeEnabled();
});

test('terms that were refused stay refused, and a purchase needs an e-mail address', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('rita');
  await choose(page, shows, 'Bloques de canales', 'Bloque Cine');
  const email = page.getByLabel('Correo electrónico');
  await email.fill('');
  await expect(page.getByText('Campo obligatorio')).toBeVisible();
  await email.fill('rita@');
  await expect(page.getByText('Correo incorrecto')).toBeVisible();
  await expect(order(page)).toBeDisabled();
  await email.fill('rita@example.com');
  await expect(order(page)).toBeEnabled();

  const terms = page.getByRole('button', { name: 'términos del contrato.' });
  await terms.click();
  await page.getByRole('button', { name: 'Cancelar' }).click();
  await shows('Resumen');
  await expect(page.getByRole('checkbox')).not.toBeChecked();
  await expect(order(page)).toBeDisabled();
  await expect(email).toHaveValue('rita@example.com');
  await terms.click();
  await page.getByRole('button', { name: 'Aceptar' }).click();
  await shows('Resumen');
  await expect(order(page)).toBeEnabled();
  await page.getByRole('checkbox').uncheck();
  await expect(order(page)).toBeDisabled();
  await tapBack(page);
  await shows('Bloque Cine'); // the offer is as before
  await tapBack(page);
  await shows('Accesos directos');
});

test('a repeater comes with a technician', async ({ page, shows, signIn, requests, reported }) => {
  await signIn('amalia');
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Comprar decos' }).click();
  await shows('Repetidor Ultra Wi-Fi');
  await page.getByRole('button', { name: 'Ver más' }).click();
  for (const benefit of ['Mayor cobertura Wifi', 'Más dispositivos', 'Menor interferencia'])
    await expect(page.getByText(benefit)).toBeVisible();
  await page.getByRole('button', { name: 'Lo quiero: Repetidor' }).click();
  await shows('Resumen');
  await expect(page.getByText('por 12 meses', { exact: true })).toBeVisible();
  const phone = page.getByLabel('Número celular');
  await phone.fill('94100000');
  await phone.blur();
  await expect(page.getByText('El número no es correcto')).toBeVisible();
  await phone.fill('941000001');
  await expect(order(page)).toBeDisabled();
  await page.getByLabel('Elige tu horario:').selectOption('Turno mañana - De 9am a 2pm');
  await page.getByRole('button', { name: 'términos del contrato.' }).click();
  const terms = page.locator('app-framed-terms iframe').contentFrame();
  await expect(terms.getByText('terminos-y-condiciones-3')).toBeVisible(); // the terms for equipment
  await page.getByRole('button', { name: 'Aceptar' }).click();
  await shows('Resumen');

  const event = page.waitForRequest(/\/events$/);
  const visit = page.waitForRequest(/createWO$/);
  await order(page).click();
  await shows('Pedido exitoso');
  expect((await visit).postData()).toContain('"Nuevo Repetidor"');
  await expect(page.getByText('El periodo de agendamiento es de 5 días hábiles.')).toBeVisible();
  const sale = (await event).postDataJSON() as {
    salesId: string;
    commercialOperation: { workOrDeliveryType: object }[];
  };
  expect(sale.commercialOperation[0].workOrDeliveryType).toMatchObject({
    workOrder: { workforceTeams: [{ id: `WO-${sale.salesId}` }] },
    contact: { phoneNumber: '941000001' },
  });
  const steps = ['GET productInventoryInfo', 'POST createWO', 'POST events'];
  expect(requests.filter((request) => steps.includes(request))).toEqual(steps);

  await page.getByRole('button', { name: 'Volver a mi línea' }).click();
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Comprar decos' }).click();
  await expect(page.getByText('Solicitud en proceso de Repetidor Ultra Wi-Fi.')).toBeVisible();
  await reported(['view_stopper_equipos_repetidor_proceso_b']);
});

test('an order for equipment that the operator takes late is sent once, confirmed, recorded and mailed', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await backEnd({ operation: '/events', late: 4000 });
  await signIn('amalia');
  await choose(page, shows, 'Comprar decos', 'Repetidor Ultra Wi-Fi');
  await page.getByLabel('Número celular').fill('941000001');
  await page.getByLabel('Elige tu horario:').selectOption('Turno mañana - De 9am a 2pm');
  const event = page.waitForRequest(/\/events$/);
  const record = page.waitForRequest(/blockedorder$/);
  const mail = page.waitForRequest(/messages-oc/);
  await order(page).click();
  await shows('Pedido exitoso');
  const { salesId: orderCode } = (await event).postDataJSON() as { salesId: string };
  expect((await record).postDataJSON()).toMatchObject({ orderCode });
  expect((await mail).postData()).toContain(orderCode);
  expect([sent(requests, 'createWO'), sent(requests, 'events')]).toEqual([1, 1]);
});

test('terms accepted for channels do not count elsewhere', async ({ page, shows, signIn }) => {
  await signIn('amalia');
  await choose(page, shows, 'Bloques de canales', 'Bloque Cine');
  await expect(page.getByRole('checkbox')).toBeChecked();
  await tapBack(page);
  await shows('Bloque Cine');
  await tapBack(page);
  await shows('Accesos directos');
  await page.locator('app-home-header app-select').getByRole('button').click();
  await page.locator('ion-modal').getByRole('button', { name: '941 000 001' }).click();
  await page.getByRole('button', { name: 'Comprar paquetes' }).click();
  await page.getByRole('button', { name: 'Lo quiero: 3 GB' }).click();
  await shows('Pago en recibo');
  await expect(page.getByRole('checkbox', { name: 'Acepto los' })).not.toBeChecked();
});

test('no technician is booked when the inventory fails, and one at the next try', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('andres');
  await backEnd({ operation: 'productInventoryInfo', status: 500, times: 1 });
  for (const heading of ['¡Oh no, algo sucedió!', 'Pedido exitoso']) {
    await shows('Accesos directos');
    await open(page, '/intranet/store/store-submenu/ServiceEquipmentComponent/home');
    await page.getByRole('button', { name: 'Lo quiero: Repetidor' }).click();
    await shows('Resumen');
    await page.getByLabel('Número celular').fill('934567812');
    await page.getByLabel('Elige tu horario:').selectOption('Turno tarde - De 2pm a 6pm');
    expect(sent(requests, 'createWO')).toBe(0);
    await order(page).click();
    await shows(heading);
    if (heading === 'Pedido exitoso') break;
    await page.getByRole('button', { name: 'Entendido' }).click();
  }
  await expect(page.getByText('Producto:')).toBeVisible();
  await expect(page.getByText('Pronto te contactaremos para coordinar la entrega')).toBeVisible();
  expect([sent(requests, 'createWO'), sent(requests, 'events')]).toEqual([1, 1]);
});

for (const { name, but, heading, order: orders = 0 } of [
  {
    name: 'without its inventory',
    but: { operation: 'productInventoryInfo', status: 500 },
    heading: '¡Oh no, algo sucedió!',
  },
  {
    name: 'that was refused',
    but: { operation: '/events', status: 500 },
    heading: '¡Oh no, algo sucedió!',
    order: 1,
  },
  {
    name: 'that was noted, not taken',
    but: { operation: '/events', status: 201 },
    heading: '¡Oh no, algo sucedió!',
    order: 1,
  },
  {
    name: 'whose answer is lost',
    but: { operation: '/events', lost: true as const },
    heading: 'Pedido exitoso',
    order: 1,
  },
  {
    name: 'whose record and mail fail',
    but: [
      { operation: 'blockedorder', status: 500 },
      { operation: 'messages', status: 500 },
    ],
    heading: 'Pedido exitoso',
    order: 1,
  },
])
  test(`an order ${name} ends on "${heading}"`, async ({
    page,
    shows,
    signIn,
    backEnd,
    requests,
  }) => {
    await page.clock.install();
    for (const exception of [but].flat()) await backEnd(exception);
    await signIn('rita');
    await choose(page, shows, 'Bloques de canales', 'Bloque Cine');
    await order(page).click();
    // after a lost answer the app looks for the order
    const end = page.getByRole('heading', { name: heading });
    await runAhead(page, () => end.isVisible());
    await shows(heading);
    expect(sent(requests, 'events')).toBe(orders);
    await page.getByRole('button', { name: /Entendido|Volver a mi línea/ }).click();
    await shows('Accesos directos');
  });

test('without a network nothing is ordered, and one page says so', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('rita');
  await choose(page, shows, 'Bloques de canales', 'Bloque Cine');
  await setNetwork(page, false);
  await order(page).click();
  await shows('¡Oh no, parece qué no tienes conexión!');
  await setNetwork(page, true);
  expect(sent(requests, 'events')).toBe(0);
});

test('an order goes on, though the network is gone for a moment', async ({
  page,
  shows,
  signIn,
  backEnd,
  context,
  requests,
}) => {
  await signIn('rita');
  await choose(page, shows, 'Bloques de canales', 'Bloque Cine');
  await backEnd({ operation: '/events', delay: 1500 });
  const event = page.waitForRequest(/\/events$/);
  const mail = page.waitForRequest(/messages-oc/);
  await order(page).click();
  await event;
  await context.setOffline(true);
  await page.waitForTimeout(3000);
  await context.setOffline(false);
  await shows('Pedido exitoso');
  await mail;
  expect(sent(requests, 'events')).toBe(1);
});

test('a notice says that a service is too old', async ({ page, shows, signIn, backEnd }) => {
  const change = { exceptionId: 'PI_RESOURCE_NOT_FOUND' };
  await backEnd({ operation: '/events', status: 404, change });
  await signIn('rita');
  await choose(page, shows, 'Bloques de canales', 'Bloque Cine');
  await order(page).click();
  await shows('Por ahora no podemos atender tu solicitud');
  await expect(page).toHaveURL('/extranet/store-old-tech-error/store');
});

test('another back office confirms in its own words', async ({ page, shows, signIn }) => {
  await signIn('andres');
  await shows('Accesos directos');
  await page.getByRole('tab', { name: 'Tienda' }).click();
  await shows('Selecciona una categoría');
  await page.getByRole('button', { name: 'Bloques de canales' }).click();
  await page.getByRole('button', { name: 'Lo quiero: Bloque Deportes' }).click();
  await shows('Resumen');
  await expect(page.getByText('El resumen de tu pedido será enviado a:')).toBeVisible();
  await order(page).click();
  await shows('Pedido exitoso');
  await expect(page.getByText('Tu Bloque Deportes se activará en 48 horas.')).toBeVisible();
});

test('offers that are still loading can be left, and fail on their own page only', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await backEnd({ operation: 'serviceAvailability', status: 500, delay: 1500, times: 1 });
  await signIn('rita');
  await shows('Accesos directos');
  const tile = page.getByRole('button', { name: 'Bloques de canales' });
  await tile.click();
  await expect(page).toHaveURL(/ServiceChannelBlockComponent\/home$/);
  await tapBack(page);
  await shows('Accesos directos');
  await page.waitForTimeout(2000);
  await expect(page).toHaveURL('/intranet/summary');
  await backEnd({ operation: 'scoring', status: 500 });
  await backEnd({ operation: 'v3/score', status: 500 });
  await backEnd({ operation: 'v1/score', status: 500 });
  await tile.click();
  await shows('¡Oh no, algo sucedió!');
  await page.getByRole('button', { name: 'Entendido' }).click();
  await shows('Accesos directos');
});

test('the customer sees the blocks of channels that the home has, and the way to cancel them', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('amalia');
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Bloques de canales' }).click();
  await page.getByRole('button', { name: 'aquí' }).click();
  await expect(page.getByText('Fecha de activación:')).toBeVisible();
  await expect(page.locator('app-store-sva2').getByText('Bloque HD')).toBeVisible();
  await page.getByRole('button', { name: 'aquí.' }).click();
  await expect(page).toHaveURL(/form\/cancel_additional_service$/);
});

test('a mobile line cannot buy channels, also not by their address', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('lucia');
  await shows('Accesos directos');
  await open(page, '/intranet/store/store-submenu/ServiceChannelBlockComponent/home');
  await shows(/Actualmente no tenemos/);
  expect(requests).not.toContain('GET uniquecode');
  await open(page, '/intranet/store/store-summary/sva');
  await expect(page).toHaveURL(/ServiceChannelBlockComponent\/home$/);
  await open(page, '/intranet/store/store-confirmation/sva');
  await expect(page).toHaveURL('/intranet/summary');
});

test('a home for which nothing can be ordered reads so before it chooses', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('rita');
  await shows('Accesos directos');
  await page.evaluate(() => {
    const product = JSON.parse(localStorage.getItem('selectedProduct')!) as object;
    localStorage.setItem('selectedProduct', JSON.stringify({ ...product, parkType: 'CMS' }));
  });
  await page.goto('/intranet/store/store-submenu/ServiceChannelBlockComponent/home');
  await shows(/Actualmente no tenemos/);
});

test('offers without a price are not sold', async ({ page, shows, signIn, backEnd }) => {
  const offerList = [{ offeringId: '63000010', productName: 'Bloque Cine' }];
  await backEnd({ operation: 'offercatalogqost', change: { offerList } });
  await signIn('amalia');
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Bloques de canales' }).click();
  await shows(/Actualmente no tenemos/);
  await open(page, '/intranet/store/store-sva-hogar/sva-multidestino');
  await expect(page).toHaveURL(/store-error\/sva$/);
});
