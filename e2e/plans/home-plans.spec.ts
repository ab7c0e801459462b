import type { Page } from '@playwright/test';
import { expect, open, pressBack, runAhead, tapAtOnce, test } from '../journey.ts';

interface Sale {
  salesId: string;
  commercialOperation: {
    product: { id: string };
    productOfferings: { id: string }[];
    workOrDeliveryType: { workOrder?: { workforceTeams: { id: string }[] } };
  }[];
}

type Shows = (heading: string) => Promise<void>;

/** Leads from the home to the list of plans. */
async function toPlans(page: Page, shows: Shows) {
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Mejorar mi plan' }).first().click();
}

const card = (page: Page, name: RegExp) => page.getByRole('article').filter({ hasText: name });
const want = (page: Page) => page.getByRole('button', { name: 'Lo quiero' });

async function fillIn(page: Page, phone = '955111222') {
  await page.getByLabel('Número celular').fill(phone);
  await page.getByRole('checkbox').check();
}

test('a customer orders a faster plan once, in spite of a double tap, and sees the order at the next visit', async ({
  page,
  shows,
  signIn,
  requests,
  reported,
}) => {
  await signIn('carmen');
  await toPlans(page, shows);
  await page.getByRole('button', { name: 'Internet', exact: true }).click();
  const faster = card(page, /400 Mbps/);
  await expect(want(page)).toBeDisabled();
  await faster.getByRole('button', { name: 'Zelkoran Internet' }).click();
  await reported(['Migracion / click / oferta', { 6: 'Si incluye Fibra' }]);
  await want(page).click();
  await expect(page.getByText('Nuevo plan')).toBeVisible();
  await page.getByRole('button', { name: 'Volver' }).last().dblclick(); // one page back, not two
  await want(page).click();

  await expect(page.getByText('Nuevo plan')).toBeVisible();
  const order = page.getByRole('button', { name: 'Contratar' });
  const phone = page.getByLabel('Número celular');
  await phone.fill('855111222');
  await phone.blur();
  await expect(page.getByText('Ingresa un número de celular válido.')).toBeVisible();
  await expect(page.getByRole('checkbox')).toBeDisabled();
  await fillIn(page);
  await page.getByRole('button', { name: 'términos del contrato.' }).click();
  await page.getByRole('button', { name: 'Cancelar' }).click();
  await expect(page.getByRole('checkbox')).not.toBeChecked();
  await expect(order).toBeDisabled();
  await page.getByRole('checkbox').check();

  const event = page.waitForRequest(/\/events$/);
  await order.dblclick();
  await shows('Solicitud enviada');
  const { salesId, commercialOperation } = (await event).postDataJSON() as Sale;
  await expect(page.getByText(salesId)).toBeVisible();
  await expect(page.locator('dd', { hasText: 'S/ 119.90' })).toBeVisible();
  expect(commercialOperation).toHaveLength(1);
  expect(commercialOperation[0].product.id).toBe('310458823');
  await expect
    .poll(() => requests.filter((one) => /events|createWO|blockedorder/.test(one)))
    .toEqual(['POST events', 'POST blockedorder']);

  await page.getByRole('button', { name: 'Volver al inicio' }).click();
  await toPlans(page, shows);
  await expect(page.getByText('Tienes un pedido de cambio de plan en proceso,')).toBeVisible();
  await expect(page.getByText(`Código de atención: ${salesId}`)).toBeVisible();
  await card(page, /Mbps/).first().getByRole('button').first().click();
  await expect(want(page)).toBeDisabled();
});

for (const who of ['carmen', 'amador'])
  test(`television comes with a technician, on the day that ${who} picks`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    const visits = new Set<unknown>();
    page.on('request', (request) => {
      if (!request.url().endsWith('createWO')) return;
      visits.add((request.postDataJSON() as { correlationId: string }).correlationId);
    });
    // a lost answer must not order a second technician
    if (who === 'amador') await backEnd({ operation: 'createWO', lost: true, times: 1 });
    await signIn(who);
    await toPlans(page, shows);
    await card(page, /Ziz Idadavad \+ TV/)
      .getByRole('button')
      .first()
      .click();
    await expect(page.getByText('Un técnico te estará visitando')).toBeVisible();
    await want(page).click();
    await expect(page.getByText('Este plan requiere agendar visita técnica')).toBeVisible();
    await fillIn(page);
    await page.getByRole('button', { name: 'Agendar instalación' }).click();
    await shows('Selecciona la fecha de instalación:');
    await page.locator('[data-mark=free]:enabled').last().click();
    await page.getByRole('radio', { name: 'Turno tarde - De 2pm a 6pm' }).check();
    const [work, sale] = ['createWO', 'events'].map((end) =>
      page.waitForRequest(new RegExp(`${end}$`)),
    );
    await page.getByRole('button', { name: 'Confirmar' }).click();
    await shows('Solicitud enviada');
    await expect(page.getByText('De 02pm a 06pm')).toBeVisible();
    await expect(page.getByText('Avenida Los Olivos')).toBeVisible();
    const { correlationId, details } = (await work).postDataJSON() as {
      correlationId: string;
      details: { work: { appointment: Record<string, unknown> } }[];
    };
    expect(details[0].work.appointment).toMatchObject({ scheduler: 'CLI', timeSlots: ['PM'] });
    const { commercialOperation } = (await sale).postDataJSON() as Sale;
    expect(commercialOperation[0].workOrDeliveryType.workOrder?.workforceTeams[0].id).toBe(
      `WO-${correlationId}`,
    );
    expect([...visits]).toEqual([correlationId]);
  });

test('the days for a visit are loaded again when another page has interrupted them', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  const days = (count: number) =>
    expect.poll(() => requests.filter((one) => one === 'GET timeSlots')).toHaveLength(count);
  await backEnd({ operation: 'timeSlots', delay: 1500, times: 1 });
  await signIn('carmen');
  await toPlans(page, shows);
  await card(page, /Ziz Idadavad \+ TV/)
    .getByRole('button')
    .first()
    .click();
  await want(page).click();
  await fillIn(page);
  await page.getByRole('button', { name: 'Agendar instalación' }).click();
  await days(1);
  // as if another page had covered this one for a moment
  const summary = page.locator('app-resumen-nuevo-plan');
  for (const event of ['ionViewWillLeave', 'ionViewWillEnter']) await summary.dispatchEvent(event);

  const title = 'Selecciona la fecha de instalación:';
  await shows(title);
  await expect(page.getByRole('heading', { name: title })).toBeFocused();
  await days(2);
  await page.locator('[data-mark=free]:enabled').first().click();
  await page.getByRole('radio', { name: 'Turno tarde - De 2pm a 6pm' }).check();
  await page.getByRole('button', { name: 'Confirmar' }).click();
  await shows('Solicitud enviada');
});

test('the list opens on the first category that has plans, and marks this category', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const offer = (name: string, components: string[]) => ({
    offeringId: name,
    productName: name,
    productPriceWithTax: 149.9,
    gradeType: 'UP',
    components,
    moreDetails: { internetTechnology: 'FTTH', internetDownloadSpeed: '400' },
  });
  const offerList = [
    offer('Internet 400 Mbps', ['broadband']),
    offer('Dúo 400 Mbps', ['broadband', 'cableTv']),
  ];
  await backEnd({ operation: 'offercatalogqost', change: { offerList } });
  await signIn('delia'); // on fibre, with television: neither can be offered to her
  await toPlans(page, shows);
  const categories = page.getByLabel('Tipos de plan').getByRole('button');
  await expect(categories).toHaveText(['Trio', 'Duo', 'Internet', 'TV']);
  await expect(categories.and(page.locator('[aria-pressed=true]'))).toHaveText(['Duo']);
  await expect(page.getByRole('article')).toHaveText([/Ziz Idadavad \+ TV/]);
  await page.getByRole('button', { name: 'Trio' }).click();
  await shows('Sin coincidencias');
});

test('the list opens on plans that the customer can order, not on those for information', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('delia');
  await toPlans(page, shows);
  await expect(page.getByRole('article').first()).toContainText('Ziz Idadavad + TV');
  await expect(page.getByRole('button', { name: 'Duo' })).toHaveAttribute('aria-pressed', 'true');
  await page.getByRole('button', { name: 'Trio' }).click();
  await expect(page.getByText('No aplicas para cambiarte a este plan').first()).toBeVisible();
});

test('who reads the plans keeps them when the update of the address gets no answer', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('carmen');
  await shows('Accesos directos');
  await backEnd({ operation: 'serviceAvailability', change: { id: 'VRL-1' } });
  await backEnd({ operation: '/sites/', lost: true, delay: 2000 });
  const lost = page.waitForEvent('requestfailed', (request) => request.url().includes('/sites/'));
  await toPlans(page, shows);
  await page.getByRole('button', { name: 'Internet', exact: true }).click();
  await lost;
  await page.waitForTimeout(500);
  await card(page, /400 Mbps/)
    .getByRole('button', { name: 'Zelkoran Internet' })
    .click();
  await want(page).click();
  await expect(page.getByText('Nuevo plan')).toBeVisible();
});

test('a smaller plan shows the loss and asks why', async ({ page, shows, signIn, requests }) => {
  await signIn('carmen');
  await toPlans(page, shows);
  await page.getByRole('button', { name: 'Internet', exact: true }).click();
  const slower = card(page, /100 Mbps menos de tu plan/);
  await slower.getByRole('button').first().click();
  await tapAtOnce(want(page));
  await expect(page.getByRole('heading', { name: 'Plan actual' })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await page.getByRole('button', { name: 'Lo quiero' }).last().click();

  await shows('¿Estás seguro que quieres cambiar de plan?');
  await page.getByRole('button', { name: 'Continuar con el cambio' }).click();
  await page.getByLabel('Número celular').fill('955111222');
  await expect(page.getByRole('checkbox')).toBeDisabled();
  await page.getByLabel('¿Cual es el motivo de la migración?').selectOption('Económico');
  await page.getByRole('checkbox').check();
  await page.getByRole('button', { name: 'Contratar' }).click();
  await page.getByRole('button', { name: 'Cancelar' }).click();
  expect(requests).not.toContain('POST events');
  await page.getByRole('button', { name: 'Contratar' }).click();
  await page.getByRole('button', { name: 'Estoy seguro' }).click();
  await shows('Solicitud enviada');
});

test('the question about a smaller plan does not open after the customer has gone back', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('carmen');
  await toPlans(page, shows);
  await page.getByRole('button', { name: 'Internet', exact: true }).click();
  await card(page, /100 Mbps menos de tu plan/)
    .getByRole('button')
    .first()
    .click();
  await want(page).click();
  await expect(page.getByRole('heading', { name: 'Plan actual' })).toBeVisible();
  // with a slow network the code of the question comes late
  await page.route('**/*.js', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 1000));
    await route.continue();
  });
  await page.getByRole('button', { name: 'Lo quiero' }).last().click();
  await expect(page).toHaveURL(/resume\/upselling$/);
  await pressBack(page);
  await page.waitForTimeout(2000);
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(want(page)).toBeEnabled();
});

test('a plan that the operator takes late is ordered once, and the day of the visit is confirmed', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('carmen');
  await toPlans(page, shows);
  await card(page, /Ziz Idadavad \+ TV/)
    .getByRole('button')
    .first()
    .click();
  await want(page).click();
  await fillIn(page);
  await page.getByRole('button', { name: 'Agendar instalación' }).click();
  await shows('Selecciona la fecha de instalación:');
  await page.locator('[data-mark=free]:enabled').last().click();
  await page.getByRole('radio', { name: 'Turno tarde - De 2pm a 6pm' }).check();
  await backEnd({ operation: '/events', late: 4000 });
  await page.getByRole('button', { name: 'Confirmar' }).click();
  await shows('Solicitud enviada');
  await expect(page.getByText('De 02pm a 06pm')).toBeVisible();
  await expect(page.getByText('AMM')).toBeVisible();
  expect(requests.filter((one) => one === 'POST events')).toHaveLength(1);
});

test('when the first order has arrived meanwhile, a second one with another day is not sent', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await page.clock.install();
  await signIn('carmen');
  const toVisit = async () => {
    await toPlans(page, shows);
    await card(page, /Ziz Idadavad \+ TV/)
      .getByRole('button')
      .first()
      .click();
    await want(page).click();
    await fillIn(page);
    await page.getByRole('button', { name: 'Agendar instalación' }).click();
    await shows('Selecciona la fecha de instalación:');
  };
  const confirm = page.getByRole('button', { name: 'Confirmar' });
  await toVisit();
  await page.locator('[data-mark=free]:enabled').last().click();
  await page.getByRole('radio', { name: 'Turno tarde' }).check();
  await backEnd({ operation: '/events', status: 504, times: 1 });
  const sent = page.waitForRequest(/events$/);
  await confirm.click();
  const home = page.getByRole('button', { name: 'Volver al inicio' });
  await runAhead(page, () => home.isVisible());
  await home.click();
  await toVisit();
  await page.locator('[data-mark=free]:enabled').first().click();
  await page.getByRole('radio', { name: 'Turno tarde' }).check();
  await page.request.fetch(await sent); // only now the order reaches the operator
  await confirm.click();
  await shows('Cambio de plan en proceso');
  await expect(page.getByText('AMM')).toBeVisible();
  expect(requests.filter((one) => one === 'POST events')).toHaveLength(1);
});

test('who cancels the order that stops a plan change can pick a plan on the way back', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('amador');
  await shows('Accesos directos');
  const order = { type: 1, uniqueCode: 'REQ-1', origin: 'APP' };
  await backEnd({ operation: 'restrictions', change: { orders: [order] }, times: 1 });
  await toPlans(page, shows);
  await card(page, /Ziz Idadavad \+ TV/)
    .getByRole('button')
    .first()
    .click();
  await expect(want(page)).toBeDisabled();
  await page.getByRole('button', { name: '¿Deseas cancelarlo?' }).click();
  await shows('¿Estás seguro que deseas cancelar tu pedido en proceso?');
  await pressBack(page);
  await card(page, /Ziz Idadavad \+ TV/)
    .getByRole('button')
    .first()
    .click();
  await expect(want(page)).toBeEnabled();
  await expect(page.getByText('Has solicitado una suspensión')).toHaveCount(0);
});

test('a notice shows while plan changes are closed, also on the way from the store', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await page.route('**/maintenance-13-*.json', (route) =>
    route.fulfill({ json: { state: true, title: 'Volvemos pronto' } }),
  );
  await signIn('carmen');
  await shows('Accesos directos');
  await open(page, '/intranet/store/store-submenu/ServiceMigraPlanComponent');
  await shows('Volvemos pronto');
  expect(requests.filter((one) => /serviceAvailability/.test(one))).toHaveLength(0);
});

test.describe('when the offers cannot be loaded', () => {
  for (const [operation, page_] of [
    ['uniquecode', 'oferta-contingente'],
    ['serviceAvailability', 'oferta-contingente'],
    ['offercatalogqost', 'store-error/upselling'],
  ])
    test(`without ${operation} ${page_} opens`, async ({ page, shows, signIn, backEnd }) => {
      await signIn('carmen');
      await shows('Accesos directos');
      await backEnd({ operation, status: 500 });
      await page.getByRole('button', { name: 'Mejorar mi plan' }).first().click();
      await expect(page).toHaveURL(new RegExp(`${page_}$`));
    });

  test('an empty availability is not reported as a failure', async ({
    page,
    shows,
    signIn,
    backEnd,
    recorded,
  }) => {
    await signIn('carmen');
    await shows('Accesos directos');
    await backEnd({ operation: 'serviceAvailability', body: { id: 'X' } });
    await page.getByRole('button', { name: 'Mejorar mi plan' }).first().click();
    await expect(page).toHaveURL(/oferta-contingente$/);
    const told = JSON.stringify(await recorded());
    expect(told).toContain('Preparacion de datos servicio offer');
    expect(told).not.toMatch(/view_error_|error migras hogar/);
  });
});
