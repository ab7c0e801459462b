import type { Page } from '@playwright/test';
import {
  expect,
  hasFetchedAhead,
  inView,
  open,
  openLink,
  pressBack,
  tapBack,
  tapBeside,
  tapTwice,
  test,
} from '../journey.ts';
import { windowAbove } from '../window-above.ts';

const PLANS = '/intranet/store/store-plan-recomendado';
const FORM_PAGE = '/extranet/assistance-request-main/form/migration2';
const FORM = /\/extranet\/assistance-request-main\/form\/migration2/;

const button = (page: Page, name: string | RegExp) => inView(page).getByRole('button', { name });
const count = (requests: readonly string[], name: string) =>
  requests.filter((request) => request === name).length;
const chosen = (page: Page) =>
  page.evaluate(() => JSON.parse(localStorage.getItem('moreOffer') ?? '{}') as { price?: number });

test('a prepaid customer picks the recommended plan, or another one from the list', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('jose');
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Pasarme a postpago' }).last().click();
  await shows('¡Vuela con este plan pensado para ti!');
  await button(page, 'Elegir plan recomendado').click();
  await expect(page).toHaveURL(FORM);
  expect((await chosen(page)).price).toBe(25.9);
  await pressBack(page);
  await shows('¡Vuela con este plan pensado para ti!');
  expect(count(requests, 'POST score')).toBe(1);

  await button(page, 'Ver más planes').click();
  const cards = inView(page).locator('app-prepaid-plan-card');
  await expect(cards).toHaveCount(4);
  await tapTwice(page, button(page, 'Ver más planes')); // the second tap must not choose the plan that shows there now
  await expect(cards).toHaveCount(9);
  const off = cards.filter({ hasText: 'No aplicas para cambiarte a este plan' });
  await expect(button(page, 'Lo quiero')).toBeDisabled();
  await cards.nth(1).locator('.choice').click();
  await expect(button(page, 'Lo quiero')).toBeEnabled();
  await off.first().locator('.choice').click();
  await expect(button(page, 'Lo quiero')).toBeDisabled();
  await cards.nth(1).locator('.choice').click();
  await button(page, 'Lo quiero').click();
  await expect(page).toHaveURL(FORM);
  expect((await chosen(page)).price).toBe(29.9);
});

test('one tap orders the plan once its terms were accepted on this page', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('jose');
  await shows('Accesos directos');
  await backEnd({ operation: 'balances', delay: 4000, times: 1 }); // the balances come while the plan is being ordered
  await open(page, PLANS);
  await shows('¡Vuela con este plan pensado para ti!');
  await button(page, 'Elegir plan recomendado').click();
  await shows('Resumen del nuevo plan');
  await inView(page).getByRole('checkbox').click();
  await button(page, 'Acepto').click();
  await shows('Resumen del nuevo plan');
  await expect(inView(page).getByRole('checkbox')).toBeChecked();

  await openLink(page, 'cplprepost');
  const heading = 'Vive la libertad de ser Postpago con tu mismo chip y número.';
  await shows(heading);
  const accepts = inView(page).getByRole('checkbox', { name: 'Acepto los' });
  const buy = button(page, '¡Quiero este plan!');
  await expect(accepts).not.toBeChecked();
  await expect(buy).toBeDisabled();
  await accepts.click();
  await button(page, 'Cancelar').click();
  await shows(heading);
  await expect(accepts).not.toBeChecked();
  await expect(buy).toBeDisabled();
  await button(page, 'términos y condiciones').click();
  await button(page, 'Acepto').click();
  await shows(heading);
  await expect(accepts).toBeChecked();
  expect(count(requests, 'POST events')).toBe(0);
  await buy.dblclick();
  await shows('Solicitud enviada');
  expect((await chosen(page)).price).toBe(25.9);
  await button(page, 'Volver al inicio').click();
  await shows('Accesos directos');
  await open(page, FORM_PAGE);
  await shows('Resumen del nuevo plan');
  await expect(inView(page).getByRole('checkbox')).not.toBeChecked();
  expect(count(requests, 'POST events')).toBe(1);
});

test('an order by one tap whose answer is lost is found, and not sent again', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('jose');
  await shows('Accesos directos');
  await open(page, `${PLANS}?oneClick=true`);
  await shows(/^Vive la libertad/);
  await inView(page).getByRole('checkbox').click();
  await button(page, 'Acepto').click();
  await backEnd({ operation: '/events', lost: true });
  await button(page, '¡Quiero este plan!').dblclick();
  await shows('Tienes un cambio de plan en proceso');
  await pressBack(page);
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Pasarme a postpago' }).last().click();
  await shows('Tienes un cambio de plan en proceso');
  await expect(page.getByText('Código de atención:')).toBeVisible();
  expect(count(requests, 'POST events')).toBe(1);
});

test('after a link that starts the app, a new line is told how long it has to wait', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('ximena');
  await shows('Accesos directos');
  await page.goto('/intranet/deeplink/cplprepost');
  await shows('Lo sentimos');
  await expect(page.getByText('Solo clientes con más de 90 días')).toBeVisible();
  expect(count(requests, 'POST score')).toBe(0);
});

test('a customer without a score is offered a few plans, and can look at more', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('noemi');
  await shows('Accesos directos');
  await open(page, PLANS);
  const cards = inView(page).locator('app-prepaid-plan-card');
  await expect(cards).toHaveCount(2);
  await shows('Cambiar mi plan');
  await expect(button(page, 'Lo quiero')).toBeDisabled();
  await expect(button(page, 'Ver menos')).toHaveCount(2);
  await button(page, 'Ver menos').first().click();
  await expect(cards.first()).not.toContainText('Mensajes de texto');
  await button(page, 'Ver más ofertas').dblclick();
  await expect(page).toHaveURL(/store-more-plans$/);
  await expect(cards).toHaveCount(4);
  await expect(cards.getByText('Mensajes de texto')).toHaveCount(4);
  await button(page, 'Ver más planes').click();
  await expect(cards).toHaveCount(5);
  await inView(page).locator('main > .mz-link').click();
  await expect(cards).toHaveCount(4);
  await button(page, 'Volver').click();
  await shows('Accesos directos');
});

for (const { score, times, price } of [
  { score: 'that comes later', times: 1, price: 25.9 },
  { score: 'that does not come', times: 2, price: 29.9 },
])
  test(`with a score ${score} the same few plans show, and more to look at`, async ({
    page,
    shows,
    signIn,
    backEnd,
    requests,
  }) => {
    await signIn('jose');
    await shows('Accesos directos');
    await backEnd({ operation: '/score', status: 500, times });
    await open(page, PLANS);
    const cards = inView(page).locator('app-prepaid-plan-card');
    await expect(cards).toHaveCount(2);
    await button(page, 'Ver más ofertas').click();
    await expect(page).toHaveURL(/store-more-plans$/);
    expect(count(requests, 'POST score')).toBe(2);
    await expect(cards).toHaveCount(4);
    await cards.first().locator('.choice').click();
    await button(page, 'Lo quiero').click();
    await expect(page).toHaveURL(FORM);
    expect((await chosen(page)).price).toBe(price);
  });

test('a catalogue without offers leads to the plans that there are, and back leads home', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('jose');
  await shows('Accesos directos');
  await backEnd({ operation: 'offercatalogqost', change: { offerList: null } });
  await open(page, PLANS);
  await expect(page).toHaveURL(/store-more-plans$/);
  const cards = inView(page).locator('app-prepaid-plan-card');
  await expect(cards).toHaveCount(1);
  await cards.first().locator('.choice').click();
  await expect(button(page, 'Lo quiero')).toBeDisabled();
  await pressBack(page);
  await shows('Accesos directos');
});

test('each of two lines has its own plans, also where a link has opened them first', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('flor');
  await shows('Accesos directos');
  await page.goto('/intranet/deeplink/cplprepost');
  await shows(/^Vive la libertad/);
  await button(page, 'Volver').click();
  await shows('Accesos directos');
  await page.getByRole('button', { expanded: false, name: 'Prepago' }).click();
  await page.locator('ion-modal').getByRole('button', { name: '953 000 012' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Pasarme a postpago' }).last().click();
  await shows('¡Vuela con este plan pensado para ti!');
  expect(count(requests, 'POST score')).toBe(2);
  await button(page, 'Ver más planes').click();
  await expect(inView(page).getByText('Prepago 953 000 012')).toBeVisible();
});

test('stored plans of another line are not offered', async ({ page, shows, signIn }) => {
  await signIn('jose');
  await shows('Accesos directos');
  await page.evaluate(() => {
    localStorage.setItem('planesCaplCompletos', '[]');
    localStorage.setItem('planesCaplLinea', '999999999');
  });
  await open(page, '/intranet/store/store-more-plans');
  await expect(page).toHaveURL(PLANS);
  await shows('¡Vuela con este plan pensado para ti!');
});

for (const { customer, heading, text } of [
  { customer: 'wendy', heading: 'Lo sentimos', text: 'Solo clientes con más de 60 días' },
  { customer: 'benito', heading: 'Tienes un cambio de plan en proceso', text: 'AMM4300000003' },
])
  test(`${customer} reads why the line stays prepaid`, async ({
    page,
    shows,
    signIn,
    requests,
  }) => {
    await signIn(customer);
    await shows('Accesos directos');
    await open(page, PLANS);
    await shows(heading);
    await expect(page.getByText(text)).toBeVisible();
    expect(count(requests, 'POST score')).toBe(0);
    await page.getByRole('button', { name: 'Volver a mi línea' }).click();
    await shows('Accesos directos');
  });

test('the notice about a cancellation speaks of no plan change, and without a code it shows none', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('benito');
  await shows('Accesos directos');
  await backEnd({ operation: 'restrictions', change: { orders: [{ type: 2 }] } });
  await open(page, PLANS);
  await shows('Tienes una solicitud en proceso');
  await expect(page.getByText('Código de atención:')).toHaveCount(0);
});

test('a link closes a notice, and its own page stays', async ({ page, shows, signIn }) => {
  await signIn('wendy');
  await shows('Accesos directos');
  await open(page, PLANS);
  await shows('Lo sentimos');
  await openLink(page, 'asistencia');
  await expect(page).toHaveURL(/assistance/);
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await page.waitForTimeout(500);
  await expect(page).toHaveURL(/assistance/);
});

test('an old bill has to be paid first', async ({ page, shows, signIn }) => {
  await signIn('fidela');
  await shows('Accesos directos');
  await open(page, PLANS);
  await shows('Tienes una deuda pendiente');
});

test('a line may change its plan after sixty days; without a billing address this is done by hand', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('hilario');
  await shows('Accesos directos');
  await open(page, `${PLANS}?oneClick=true`);
  await shows(/^Vive la libertad/);
  await inView(page).getByRole('checkbox').click();
  await button(page, 'Acepto').click();
  await button(page, '¡Quiero este plan!').click();
  await shows('Solicitud enviada');
  await expect(inView(page).getByText('En un plazo máximo de 2 días hábiles')).toBeVisible();
  expect([count(requests, 'POST contingent'), count(requests, 'POST events')]).toEqual([1, 0]);
});

for (const [failure, heading] of [
  ['an unknown state of orders', '¡Oh no, algo sucedió!'],
  ['no network', '¡Oh no, parece qué no tienes conexión!'],
])
  test(`${failure} shows one error, and no plan`, async ({
    page,
    shows,
    signIn,
    backEnd,
    context,
  }) => {
    await signIn('jose');
    await shows('Accesos directos');
    await hasFetchedAhead(page);
    if (failure === 'no network') {
      // loads the page's code, so that only the order lacks the network
      await open(page, PLANS);
      await shows('¡Vuela con este plan pensado para ti!');
      await button(page, 'Volver').click();
      await shows('Accesos directos');
      await context.setOffline(true);
    } else await backEnd({ operation: 'restrictions', status: 500 });
    await open(page, PLANS);
    await shows(heading);
    await page.waitForTimeout(500);
    await shows(heading);
    await context.setOffline(false);
  });

test('a line leaves Rodived on the operator page', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  const above = await windowAbove(page, 'android');
  await signIn('valentina');
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Gestionar Rodived' }).last().click();
  await shows('¡Ya eres Rodived!');
  await backEnd({ operation: 'webview', status: 500, times: 1 });
  await button(page, 'DESAFILIARME').click();
  await page.getByRole('heading', { name: '¡Oh no, algo sucedió!' }).waitFor();
  await page.locator('ion-modal').getByRole('button').first().click();
  await expect(page.locator('ion-modal')).toHaveCount(0);

  await button(page, 'DESAFILIARME').click();
  await tapBack(page); // leaves before the window has opened
  await shows('Accesos directos');
  await page.waitForTimeout(1200);
  await above.isOpen(false);

  await page.getByRole('button', { name: 'Gestionar Rodived' }).last().click();
  await shows('¡Ya eres Rodived!');
  await button(page, 'DESAFILIARME').dblclick();
  await above.isOpen(true);
  await above.tell({ type: 'exit' });
  await shows('¡Ya eres Rodived!');
  const asked = () => count(requests, 'GET products');
  const before = asked();
  await button(page, 'DESAFILIARME').click();
  await above.isOpen(true);
  const redirect = new URL('/redirect', (await above.page())!.url).href;
  await above.tell({ type: 'loadError', url: redirect });
  await shows('Accesos directos');
  expect(asked()).toBe(before + 1);
});

test('a postpaid line can pick another plan, and is offered an adviser before a cheaper one', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('Accesos directos');
  await open(page, '/intranet/store/store-more-plans');
  await shows('¿Cuál es el plan al que quieres cambiar?');
  await button(page, 'Ver detalles').first().click();
  await shows('Detalle de plan');
  await page.getByLabel('Nuevo plan').selectOption({ index: 2 });
  await button(page, 'LO QUIERO').click();
  await expect(page).toHaveURL(FORM);
  expect((await chosen(page)).price).toBe(49.9);
  await pressBack(page);
  await pressBack(page);
  await shows('¿Cuál es el plan al que quieres cambiar?');
  const sheet = page.locator('ion-modal');
  await button(page, 'LO QUIERO').first().dblclick();
  await expect(sheet.getByText('perderás tus descuentos y parte de tus gigas.')).toBeVisible();
  await tapBeside(page);
  await button(page, 'LO QUIERO').first().click();
  const chat = page.context().waitForEvent('page');
  await sheet.getByRole('button', { name: 'Saber más' }).click();
  await (await chat).close();
  await shows('¿Cuál es el plan al que quieres cambiar?');
  await button(page, 'LO QUIERO').nth(1).click(); // a plan at the price of the present one
  await expect(page).toHaveURL(FORM);
  expect((await chosen(page)).price).toBe(39.9);
  await pressBack(page);
  await shows('¿Cuál es el plan al que quieres cambiar?');
  await button(page, 'LO QUIERO').first().click();
  await page.getByRole('button', { name: 'Continuar con el cambio' }).click();
  await expect(page).toHaveURL(FORM);
  expect((await chosen(page)).price).toBe(29.9);
});

test('of two plans with one name the second can be ordered, too', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const plan = (correlationId: string) => ({
    name: 'Plan Ilimitado S/49.90',
    correlationId,
    aditionalData: [{ key: 'productID', value: '9' }],
  });
  await signIn('lucia');
  await shows('Accesos directos');
  await backEnd({ operation: 'offercatalogdb', body: ['A', 'B', 'C'].map(plan) });
  await open(page, '/intranet/store/store-more-plans');
  await shows('¿Cuál es el plan al que quieres cambiar?');
  await button(page, 'Ver detalles').first().click();
  await shows('Detalle de plan');
  await page.getByLabel('Nuevo plan').selectOption({ index: 1 });
  await button(page, 'LO QUIERO').click();
  await expect(page).toHaveURL(FORM);
  expect(await chosen(page)).toMatchObject({ correlationId: 'B' });
});

test('a plan without a description is left out, and the others show', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const plan = (name: string, description?: string) => ({
    name,
    description,
    correlationId: name,
    aditionalData: [{ key: 'productID', value: '2' }],
  });
  await signIn('andres');
  await shows('Accesos directos');
  await backEnd({
    operation: 'offercatalogdb',
    body: [plan('Vazu S/99.90'), plan('Vazu S/89.90', 'landline, broadband, cableTv')],
  });
  await open(page, '/intranet/store/store-more-plans');
  await shows('Cambiar mi plan');
  await button(page, 'Todos').click();
  await expect(page.getByRole('article')).toHaveCount(1);
  await expect(page.getByText('S/ 89.90')).toBeVisible();
  await expect(page.getByText(/undefined|Velocidad de subida/)).toHaveCount(0);
});

test('a home compares another plan with its own', async ({ page, shows, signIn }) => {
  await signIn('andres');
  await shows('Accesos directos');
  await open(page, '/intranet/store/store-more-plans');
  await shows('Cambiar mi plan');
  await expect(button(page, 'Lo quiero')).toBeDisabled();
  await button(page, 'TV').click();
  await shows('Sin coincidencias');
  await expect(page.getByText('Pruebe cambiando las opciones del filtro')).toBeVisible();
  const comparison = page.locator('app-plan-comparison');
  await button(page, 'Internet').click();
  await button(page, 'Comparar con mi plan').click();
  await expect(comparison).toContainText('¡200 Mbps x 2 meses!'); // plans without television have gifts, too
  await comparison.getByRole('button', { name: 'Volver' }).click();
  await expect(comparison).toHaveCount(0);
  await button(page, 'Vazu').click();
  await button(page, 'Comparar con mi plan').last().dblclick();
  await expect(comparison.getByRole('heading', { name: 'Comparar plan' })).toBeVisible();
  await comparison.getByRole('button', { name: 'Lo quiero' }).click();
  await expect(page).toHaveURL(FORM);
  expect((await chosen(page)).price).toBe(169.9);
});
