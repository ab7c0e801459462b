import type { Page } from '@playwright/test';
import {
  bodiesOf,
  expect,
  hasFetchedAhead,
  inView,
  open,
  openLink,
  pressBack as back,
  tapTwice,
  test,
} from '../journey.ts';

const UPGRADE = '¡Vuela con este plan pensado para ti!';
const MORE = '/intranet/store/store-upselling-mobile';
const FOR_SMALLER = '/intranet/deeplink/qpr-cplmovil-down';

const button = (page: Page, name: string | RegExp) => inView(page).getByRole('button', { name });
const inSheet = (page: Page, name: string) =>
  page.locator('ion-modal').getByRole('button', { name });
const count = (requests: string[], name: string) =>
  requests.filter((request) => request === name).length;

test('a customer takes the recommended plan, and the next change has to wait @iphone', async ({
  page,
  shows,
  signIn,
  requests,
  recorded,
}) => {
  await signIn('lucia');
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Mejorar mi plan' }).last().click();
  await shows(UPGRADE);
  await button(page, '¡Lo quiero!').first().click();
  await shows('Nuevo plan');
  await expect(page.getByRole('heading', { name: 'Nuevo plan' })).toBeFocused();
  const accepts = page.getByRole('checkbox', { name: 'Acepto los' });
  await expect(accepts).toBeChecked();

  await page.getByRole('button', { name: 'términos y condiciones' }).click();
  await page.getByRole('button', { name: 'Cancelar' }).click();
  await shows('Nuevo plan');
  await expect(accepts).not.toBeChecked();
  await expect(button(page, 'Solicitar')).toBeDisabled();
  await accepts.check();

  const event = page.waitForRequest(/transactionevent/);
  await button(page, 'Solicitar').dblclick();
  await shows('¡Mejora de plan exitosa!');
  for (const text of ['Línea:', 'Plan:', 'Código:'])
    await expect(page.getByText(text, { exact: true })).toBeVisible();
  const { salesId, commercialOperation } = (await event).postDataJSON() as {
    salesId: string;
    commercialOperation: { productOfferings: { name: string }[] }[];
  };
  await expect(page.locator('dd').last()).toHaveText(salesId);
  expect(commercialOperation[0].productOfferings[0].name).toBe('Ilimitado 49.90');
  expect(count(requests, 'POST events')).toBe(1);
  const end = (await recorded()).find(({ what }) => what === 'capl_p3_confirmacion_view');
  expect(end?.with).toMatchObject({
    tipo_producto: 'Ilimitado 39.90 30GB',
    codigo_pedido: salesId,
  });
  await button(page, 'Volver al inicio').click();
  await shows('Accesos directos');

  await page.getByRole('button', { name: 'Mejorar mi plan' }).last().click();
  await shows('Aún no puedes hacer un cambio de plan');
});

for (const { name, balances, count } of [
  { name: 'come late to the home', balances: { status: 500, times: 1 }, count: 1 },
  { name: 'cannot be loaded', balances: { status: 500 }, count: 0 },
  { name: 'take too long', balances: { delay: 60_000 }, count: 0 },
])
  test(`when the balances ${name}, the plans ${count ? 'still show' : 'do not show'} the difference in gigabytes`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await backEnd({ operation: 'balances', ...balances });
    await signIn('fermin');
    await shows('Accesos directos');
    await openLink(page, 'qpr-cplmovil-down');
    await shows(UPGRADE);
    await expect(page.getByText('Por S/25 llévate 40GB más')).toHaveCount(count);
    await expect(page.getByText('llévate')).toHaveCount(count);
    await button(page, 'Ver más planes').first().click();
    await button(page, 'Ver más planes').last().click();
    await inSheet(page, 'Sí, estoy seguro').click();
    await page.locator('.choice', { hasText: '55.90' }).click();
    await button(page, 'Lo quiero').last().click();
    await shows('Comparar plan');
    await expect(page.getByText('perderás 35GB')).toHaveCount(count);
    await expect(page.getByText(/\b0 ?GB/)).toHaveCount(0);
  });

test('a plan with a discount shows the same price from its card to the confirmation', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('fermin');
  await shows('Accesos directos');
  await open(page, MORE);
  await shows(UPGRADE);
  const regular = page.locator('.ion-page:not(.ion-page-hidden) s');
  await expect(page.getByText('s/. 89.9')).toBeVisible();
  await expect(regular).toHaveText('S/ 99.90');
  await button(page, '¡Lo quiero!').click();
  await shows('Nuevo plan');
  await expect(page.getByText('S/ 89.90')).toBeVisible();
  await expect(regular).toHaveText('S/ 99.90');
  await button(page, 'Solicitar').click();
  await shows('¡Mejora de plan exitosa!');
  await expect(page.getByText('S/89.90')).toBeVisible();
  await expect(regular).toHaveText('S/ 99.90');
});

test('the plan chosen in the list is still marked after going back', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('Accesos directos');
  await open(page, MORE);
  await shows(UPGRADE);
  await button(page, 'Ver más planes').first().click();
  const cards = page.locator('app-offer-list section');
  await expect(cards.first()).toContainText('Recomendado');
  await expect(cards.first()).toContainText('Ver menos');
  await expect(button(page, 'Lo quiero')).toBeDisabled();
  const choice = cards.nth(1).locator('.choice');
  await choice.click();
  await button(page, 'Lo quiero').last().click(); // the last one, because the reminder above the list has such a button, too
  await shows('Nuevo plan');
  await back(page);
  await expect(choice).toHaveAttribute('aria-pressed', 'true');
  await button(page, 'Volver').click();
  await shows(UPGRADE);
  await button(page, 'Volver').click();
  await shows('Accesos directos');
});

test('a second quick tap in the list neither chooses another plan nor orders one', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('lucia');
  await shows('Accesos directos');
  await open(page, MORE);
  await shows(UPGRADE);
  await button(page, 'Ver más planes').first().click();
  const choice = page.locator('.choice').nth(1);
  const details = page.locator('.toggle').nth(1);
  await details.click();
  await tapTwice(page, details);
  await expect(choice).toHaveAttribute('aria-pressed', 'true');
  await tapTwice(page, button(page, 'Lo quiero').last());
  await shows('Nuevo plan');
  expect(count(requests, 'POST events')).toBe(0);
});

test('a smaller plan is compared with the present one, and its order shows the penalty', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('fermin');
  await shows('Accesos directos');
  await backEnd({ operation: 'penalties', delay: 30_000, times: 1 });
  await open(page, FOR_SMALLER);
  await shows(UPGRADE);
  await button(page, 'Ver más planes').first().click();
  await page.locator('app-offer-list .more').click();
  await inSheet(page, 'Regresar').click();
  await page.locator('app-offer-list .more').click();
  await inSheet(page, 'Sí, estoy seguro').click();
  await page.locator('.choice').filter({ hasText: 'Ilimitado 55.90' }).click();
  await button(page, 'Lo quiero').last().click();
  await shows('Comparar plan');
  await expect(page.getByText(/perderás 35GB/)).toBeVisible();
  await button(page, 'Continuar').click();
  await inSheet(page, 'Cambiar a un plan menor').click();
  await shows('Nuevo plan');
  await expect(page.getByText('Por S/ 19.00 perderás')).toBeVisible();
  await page.getByRole('button', { name: 'términos y condiciones' }).click();
  await button(page, 'Cancelar').click();
  await expect(page.getByText('Cobro por incumplimiento de plazo de permanencia')).toBeVisible();
  await expect(page.getByLabel('¿Cuál es el motivo de la migración?')).toHaveValue('Económico');
  const accepts = page.getByRole('checkbox', { name: 'Acepto los' });
  await expect(accepts).not.toBeChecked();
  await accepts.check();
  await button(page, 'Solicitar').click();
  await shows('Baja de beneficios exitoso');
  await expect(page.getByText('Cobro por incumplimiento:')).toBeVisible();
  await expect(page.getByText('S/ 120.50')).toBeVisible();
});

test('going back from a smaller plan shows the larger ones again, and chooses none', async ({
  page,
  shows,
  signIn,
  backEnd,
  recorded,
}) => {
  await signIn('fermin');
  await shows('Accesos directos');
  await backEnd({ operation: 'penalties', status: 500 });
  await open(page, FOR_SMALLER);
  await shows(UPGRADE);
  await button(page, 'Ver más planes').first().click();
  await page.locator('app-offer-list .more').click();
  await inSheet(page, 'Sí, estoy seguro').click();
  await page.locator('.choice').filter({ hasText: 'Ilimitado 55.90' }).click();
  await button(page, 'Lo quiero').last().click();
  await expect(page.locator('app-offer-list')).toBeHidden();
  await button(page, 'Continuar').click();
  await inSheet(page, 'Cambiar a un plan menor').click();
  await shows('Nuevo plan');
  await expect(page.getByText(/Recuerda que si tu contrato lo dispone/)).toBeVisible();
  for (const heading of ['Comparar plan', 'Ilimitado 55.90', UPGRADE]) {
    await back(page);
    await expect(page.getByText(heading).first()).toBeVisible();
  }
  const lists = (await recorded()).filter(({ what }) => what === 'capl_lista_elegible_m3_view');
  expect(lists).toHaveLength(1);
  await button(page, 'Ver más planes').first().click();
  await expect(page.locator('app-offer-list section').first()).toContainText('Recomendado');
  await expect(button(page, 'Lo quiero')).toBeDisabled();
});

test('a plan for retention is confirmed twice', async ({
  page,
  shows,
  signIn,
  requests,
  recorded,
}) => {
  await signIn('fermin');
  await shows('Accesos directos');
  await open(page, FOR_SMALLER);
  await shows(UPGRADE);
  await button(page, 'Ver más planes').first().click();
  await page.locator('app-offer-list .more').click();
  await inSheet(page, 'Sí, estoy seguro').click();
  await page.locator('.choice').filter({ hasText: 'Ilimitado 49.90' }).click();
  await button(page, 'Lo quiero').last().click();
  await shows('Comparar plan');
  await button(page, 'Continuar').click();
  await inSheet(page, 'Saber más').click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect
    .poll(recorded)
    .toContainEqual(
      expect.objectContaining({ to: 'browser', with: expect.stringMatching(/planes-moviles$/) }),
    );
  await shows('Comparar plan');
  await button(page, 'Continuar').click();
  await inSheet(page, 'Continuar con el cambio').click();
  await shows('¿Aceptas cambiarte a un plan menor?');
  await button(page, 'Acepto').click();
  await page.getByRole('checkbox', { name: 'Acepto los' }).check();
  await button(page, 'Solicitar').click();
  await shows('¿Estás seguro de perder tus descuentos y beneficios?');
  expect(count(requests, 'POST events')).toBe(0);
  await button(page, 'Sí, perder beneficios').click();
  await shows('Solicitud enviada');
  await expect(page.getByText('Código:')).toHaveCount(0);
});

test('a line goes back to prepaid with one request', async ({ page, shows, signIn, requests }) => {
  const mails = bodiesOf(page, '/messages');
  await signIn('lucia');
  await shows('Accesos directos');
  await open(page, FOR_SMALLER);
  await shows(UPGRADE);
  await button(page, 'Ver más planes').first().click();
  await page.locator('app-offer-list .more').click();
  await inSheet(page, 'Sí, estoy seguro').click();
  await page.locator('.choice').filter({ hasText: 'Diduzu Vudad' }).click();
  await expect(page.getByText('Plan Recomendado')).toBeVisible(); // the page reminds the customer of the larger plan
  await button(page, 'Lo quiero').last().click();
  await expect(page.getByText(/Al migrar a prepago perderás/)).toBeVisible();
  await button(page, 'Continuar').click();
  await inSheet(page, 'Cambiar a un plan menor').click();
  await expect(page.locator('app-order-step').getByText('PREPAGO LIBRE')).toBeVisible();
  await page.getByRole('checkbox', { name: 'Acepto los' }).check();
  await button(page, 'Solicitar').click();
  await shows('Baja de beneficios exitoso');
  await expect(page.getByText('PREPAGO LIBRE', { exact: true })).toBeVisible();
  expect(count(requests, 'POST regulatorytransaction')).toBe(1);
  // the mail promises no plan yet: the operator's people still have to confirm it
  await expect.poll(() => mails).toMatchObject([{ templateID: '426067' }]);
  for (const ofSales of ['GET uniquecode', 'GET productInventoryInfo', 'POST events'])
    expect(count(requests, ofSales)).toBe(0);
});

test('one plan can still be requested when the catalogue fails', async ({
  page,
  shows,
  signIn,
  backEnd,
  recorded,
}) => {
  await signIn('lucia');
  await shows('Accesos directos');
  await backEnd({ operation: 'offercatalogqost', status: 500 });
  await open(page, MORE);
  const choice = page.locator('.choice');
  await expect(choice).toHaveCount(1);
  await choice.click();
  await backEnd({ operation: 'offercatalogqost' });
  await button(page, 'Ver más planes').click();
  await expect(choice.nth(2)).toBeVisible();
  await expect(button(page, 'Lo quiero')).toBeDisabled();
  const told = (await recorded()).map(({ what }) => what);
  for (const view of ['capl_lista_elegible_m2_view', 'pantalla capl p1 elegible'])
    expect(told.filter((what) => what === view)).toHaveLength(1);
});

for (const [operation, code] of [
  ['offercatalogqost', 'MOCM-0001'],
  ['v3/sales', 'RS-001'],
])
  test(`"Ver más planes" shows an error code while ${operation} fails`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn('lucia');
    await shows('Accesos directos');
    await backEnd({ operation, status: 500 });
    await open(page, MORE);
    await expect(page.locator('.choice')).toHaveCount(1);
    await button(page, 'Ver más planes').dblclick();
    await shows('Por ahora no podemos atender tu solicitud');
    await expect(page.getByText(`Cod: ${code}`)).toBeVisible();
  });

test('the plan that shows when the catalogue fails can be requested, also when it is cheaper than the present one', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('fermin');
  await shows('Accesos directos');
  await backEnd({ operation: 'offercatalogqost', status: 500 });
  await open(page, MORE);
  await page.locator('.choice').click();
  await button(page, 'Lo quiero').click();
  await shows('Nuevo plan');
  await page.getByRole('checkbox', { name: 'Acepto los' }).check();
  await button(page, 'Solicitar').click();
  await shows('Baja de beneficios exitoso');
  await expect(page.getByText('Te llegará un correo en 48 horas')).toBeVisible();
});

for (const { name, but, heading } of [
  {
    name: 'a catalogue without plans says so',
    but: { operation: 'offercatalogqost', change: { offerList: [] } },
    heading: 'Por el momento no tenemos planes para ti',
  },
  {
    name: 'without the order of the plans the next larger ones are recommended',
    but: { operation: 'keylist', body: null },
    heading: UPGRADE,
  },
])
  test(name, async ({ page, shows, signIn, backEnd }) => {
    await signIn('lucia');
    await shows('Accesos directos');
    await backEnd(but);
    await open(page, MORE);
    await shows(heading);
  });

test('an error code for an adviser shows when both the catalogue and the single plan fail', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('lucia');
  await shows('Accesos directos');
  await backEnd({ operation: 'offercatalogqost', status: 500 });
  await backEnd({ operation: 'contingent', status: 500 });
  await open(page, MORE);
  await shows('Por ahora no podemos atender tu solicitud');
  await expect(page.getByText('Cod: MOAC-001')).toBeVisible();
});

test('without a network nothing is ordered, and no error covers the page that says so', async ({
  page,
  shows,
  signIn,
  context,
  requests,
}) => {
  await signIn('lucia');
  await shows('Accesos directos');
  await open(page, MORE);
  await shows(UPGRADE);
  await button(page, '¡Lo quiero!').first().click();
  await shows('Nuevo plan');
  await hasFetchedAhead(page);
  await context.setOffline(true);
  await button(page, 'Solicitar').click();
  await shows('¡Oh no, parece qué no tienes conexión!');
  await page.waitForTimeout(500);
  await shows('¡Oh no, parece qué no tienes conexión!');
  await context.setOffline(false);
  expect(count(requests, 'POST events')).toBe(0);
});

for (const { name, operation, code } of [
  { name: 'sales id', operation: 'uniquecode', code: 'PIID-0001' },
  { name: 'inventory', operation: 'productInventoryInfo', code: 'PIID-0001' },
  { name: 'order', operation: 'events', code: 'TEV-0001' },
])
  test(`a failed ${name} shows its code`, async ({ page, shows, signIn, backEnd, recorded }) => {
    await signIn('lucia');
    await shows('Accesos directos');
    await open(page, MORE);
    await shows(UPGRADE);
    await button(page, '¡Lo quiero!').first().click();
    await backEnd({ operation, status: 500 });
    await button(page, 'Solicitar').click();
    await shows('Por ahora no podemos atender tu solicitud');
    await expect(page.getByText(`Cod: ${code}`)).toBeVisible();
    const told = (await recorded()).find(({ what }) => what === 'capl_error_view');
    const sale = expect.stringMatching(name === 'order' ? /^AMM/ : /^$/);
    expect(told?.with).toMatchObject({ codigo_error: code, codigo_pedido: sale });
  });

test('an order whose answer is lost is found, not sent again', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('lucia');
  await shows('Accesos directos');
  await open(page, MORE);
  await shows(UPGRADE);
  await button(page, '¡Lo quiero!').first().click();
  await backEnd({ operation: 'events', lost: true });
  await button(page, 'Solicitar').click();
  await shows('Cambio de plan en proceso');
  await expect(page.getByText(/^AMM/)).toBeVisible();
  expect(count(requests, 'POST events')).toBe(1);
});

test('nothing opens later when the customer leaves while the plans load', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('lucia');
  await shows('Accesos directos');
  await backEnd({ operation: 'offercatalogqost', delay: 1500 });
  await open(page, MORE);
  await expect(page.getByText('Estamos procesando la información')).toBeVisible();
  await button(page, 'Volver').click();
  await shows('Accesos directos');
  await page.waitForTimeout(1800);
  await expect(page).toHaveURL('/intranet/summary');
});

for (const [customer, heading, text] of [
  ['yolanda', '¡Muy pronto lo disfrutarás!', /Dentro de 2 meses podrás ver los nuevos planes/],
  ['fabian', 'Aún no puedes hacer un cambio de plan', 'AMM4200000005'],
  ['paola', 'Tienes una deuda pendiente', 'Pagar deuda'],
  ['olga', 'Cambio de plan en proceso', 'AMM4200000006'],
  ['zoila', 'Eres Zelkoran Total', '942 000 004 forma parte de tu Zelkoran Total'],
  ['ernesto', 'Ya tienes el mejor plan', 'Volver al inicio'],
] as const)
  test(`${customer} cannot change the plan: "${heading}"`, async ({ page, shows, signIn }) => {
    await signIn(customer);
    await shows('Accesos directos');
    await open(page, MORE);
    await shows(heading);
    await expect(page.getByText(text)).toBeVisible();
    await back(page);
    await shows('Accesos directos');
  });

test('a line with a plan change under way is offered no other plan when the catalogue fails late', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('olga');
  await shows('Accesos directos');
  await backEnd({ operation: 'offercatalogqost', status: 500, delay: 3000 });
  await open(page, MORE);
  await shows('Cambio de plan en proceso');
});

test('a change that loses benefits has to be confirmed once more', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  const ask = async (identifierNumber: string) => {
    await page.evaluate((line) => {
      const offer = { simpleName: 'Ilimitado', productPriceWithTax: 29.9, difMegas: 20 };
      const request = {
        transactionType: 'MIGRATION',
        documentNumber: '11111111',
        identifierNumber: line,
        contactEmail: 'yo@example.com',
      };
      localStorage.setItem('infoSelectedOfferCapl', JSON.stringify({ ...offer, typePlan: 'DOWN' }));
      localStorage.setItem('infoRequest', JSON.stringify(request));
    }, identifierNumber);
    await open(page, '/intranet/store/store-reconfirmation/capl-mobile');
  };
  await ask('999999999'); // the number of another line leads home
  await expect(page).toHaveURL(/summary$/);
  await ask('987654321');
  await shows('¿Estás seguro que deseas cambiar de plan y perder tus beneficios actuales?');
  await expect(page.getByText('20 GB menos en alta velocidad')).toBeVisible();
  await page.getByRole('button', { name: 'CAMBIAR MI PLAN' }).dblclick();
  await shows('Tu solicitud se envió con éxito');
  expect(requests.filter((request) => request === 'POST regulatorytransaction')).toHaveLength(1);
  expect(requests).toContain('POST messages');
});
