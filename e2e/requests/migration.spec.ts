import { bodiesOf, expect, inView, open, pressBack, tap, test } from '../journey.ts';

const PLANS = '/intranet/store/store-plan-recomendado';
const FORM = '/extranet/assistance-request-main/form/migration2';
const orders = (requests: readonly string[]) =>
  requests.filter((request) => request === 'POST events');

test('a prepaid line gets a postpaid plan', async ({ page, shows, signIn, requests, backEnd }) => {
  const mails = bodiesOf(page, '/messages');
  const blocked = bodiesOf(page, '/blockedorder');
  await signIn('jose');
  await shows('Accesos directos');
  await open(page, FORM);
  await expect(page).toHaveURL(new RegExp(`${PLANS}$`)); // leads to the plans, because none was chosen
  await shows('¡Vuela con este plan pensado para ti!');
  await tap(page, 'Elegir plan recomendado');
  await shows('Resumen del nuevo plan');
  await expect(inView(page).getByText('Prepago Zelkoran')).toBeVisible();
  await expect(inView(page).getByText('25.90')).toBeVisible();
  const send = inView(page).getByRole('button', { name: 'Solicitar' });
  const field = inView(page).getByLabel('Correo electrónico');
  await field.fill('yo@');
  await tap(page, 'términos y condiciones');
  await tap(page, 'Acepto');
  await shows('Resumen del nuevo plan');
  await expect(inView(page).getByRole('checkbox')).toBeChecked();
  await expect(send).toBeDisabled();
  await field.fill('yo@example.com');
  await backEnd({ operation: 'events', status: 500, times: 1 });
  await send.click();
  await shows('¡Oh no, algo sucedió!');
  await pressBack(page);
  await shows('Resumen del nuevo plan');
  await send.click();
  await shows('Solicitud enviada');
  await expect(inView(page).getByText('Te llegará un correo en 48 horas')).toBeVisible();
  await expect(inView(page).getByText('Ilimitado 25.90')).toBeVisible();
  await expect(inView(page).getByText('yo@example.com')).toBeVisible();
  await expect(inView(page).getByText('Código de atención:')).toBeVisible();
  expect(orders(requests)).toHaveLength(2);
  const email = 'yo@example.com';
  await expect.poll(() => mails).toMatchObject([{ templateID: '400973', receiver: [{ email }] }]);
  expect(blocked).toMatchObject([{ transactionType: 'MIGRATION', email }]);
  await tap(page, 'Volver al inicio');
  await shows('Accesos directos');
});

test('one tap orders once, although the home loads its balances meanwhile', async ({
  page,
  shows,
  signIn,
  requests,
  backEnd,
}) => {
  // the balances come during the order, and make the home publish its product again
  let answer: () => void = () => undefined;
  const isOrdering = new Promise<void>((resolve) => (answer = resolve));
  await page.route(/\/balances$/, async (route) => {
    await isOrdering;
    await route.continue();
  });
  const balances = page.waitForResponse(/\/balances$/);
  const title = 'Pásate a postpago';
  const link = 'zelkoran://www.zelkoran.example/app-mi-zelkoran?route=cplprepost';
  const reel = { title: 'Para ti', contentReel: [{ image: '', title, link }] };
  const templateBody = JSON.stringify(reel);
  await backEnd({
    operation: 'advertises',
    body: [{ advertisingId: 'plan', templateType: 'CARRUSEL_HOME', templateBody }],
  });
  await signIn('jose');
  await shows('Accesos directos');
  await tap(page, title); // slide among the home's offers
  await shows('Vive la libertad de ser Postpago con tu mismo chip y número.');
  await inView(page).getByRole('checkbox').click();
  await tap(page, 'Acepto');
  await backEnd({ operation: 'v1/events', delay: 1500 });
  const order = page.waitForRequest(/\/events$/);
  await tap(page, '¡Quiero este plan!');
  await order;
  answer();
  await balances;
  await shows('Solicitud enviada');
  expect(orders(requests)).toHaveLength(1);

  // opening the form by its address orders nothing
  const send = inView(page).getByRole('button', { name: 'Solicitar' });
  await open(page, `${FORM}?oneClick=true`);
  await shows('Resumen del nuevo plan');
  await expect(send).toBeDisabled();
  await page.reload();
  await shows('Resumen del nuevo plan');
  await expect(send).toBeDisabled();
  expect(orders(requests)).toHaveLength(1);
});

test('a line without a billing address gets its plan by hand', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  const asked = bodiesOf(page, '/contingent');
  await signIn('hilaria');
  await shows('Accesos directos');
  await open(page, PLANS);
  await tap(page, 'Elegir plan recomendado');
  await shows('Resumen del nuevo plan');
  await inView(page).getByLabel('Correo electrónico').fill('yo@example.com');
  await inView(page).getByRole('checkbox').click();
  await tap(page, 'Acepto');
  await tap(page, 'Solicitar');
  await shows('Solicitud enviada');
  await expect(inView(page).getByText('En un plazo máximo de 2 días hábiles')).toBeVisible();
  expect(asked).toMatchObject([
    {
      customer: { email: 'yo@example.com', phone: '949000002' },
      productOffering: { name: 'Ilimitado 25.90', amount: 25.9 },
    },
  ]);
  expect(orders(requests)).toHaveLength(0);
});

test('a plan that anybody can have is set up by hand', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('noemi');
  await shows('Accesos directos');
  await open(page, PLANS);
  await inView(page).locator('app-prepaid-plan-card .choice').first().click();
  await tap(page, 'Lo quiero');
  await shows('Resumen del nuevo plan');
  await inView(page).getByRole('checkbox').click();
  await tap(page, 'Acepto');
  await tap(page, 'Solicitar');
  await shows('Solicitud enviada');
  await expect(inView(page).getByText('En un plazo máximo de 2 días hábiles')).toBeVisible();
  expect(orders(requests)).toHaveLength(0);
});

test('a postpaid line requests another plan once, and gets the one that was chosen last', async ({
  page,
  shows,
  signIn,
  requests,
  backEnd,
}) => {
  await signIn('lucia');
  await shows('Accesos directos');
  await open(page, FORM);
  await shows('¿Cuál es el plan al que quieres cambiar?'); // leads to the plans, because none was chosen
  await tap(page, 'LO QUIERO');
  await shows('¿Cuál es el motivo de la migración?');
  await expect(inView(page).getByText('Ilimitado 39.90')).toBeVisible();
  await expect(inView(page).getByText('S/ 49.90')).toBeVisible();
  await inView(page).getByRole('checkbox').click();
  await tap(page, 'Acepto');
  await expect(inView(page).getByRole('button', { name: 'Cambiar mi plan' })).toBeEnabled();

  // a link opens the plans, while the form stays below
  await open(page, '/intranet/store/store-more-plans');
  await inView(page).getByRole('button', { name: 'LO QUIERO' }).first().click();
  await page.getByRole('button', { name: 'Continuar con el cambio' }).click();
  await shows('¿Cuál es el motivo de la migración?');
  await expect(inView(page).getByText('S/ 29.90')).toBeVisible();
  await expect(inView(page).getByText('Recuerda que si tu contrato')).toBeHidden();
  await expect(inView(page).getByRole('checkbox')).not.toBeChecked();
  await inView(page).getByRole('checkbox').click();
  await tap(page, 'Acepto');

  await backEnd({ operation: 'regulatorytransaction', lost: true });
  await inView(page).getByRole('button', { name: 'Cambiar mi plan' }).dblclick();
  await shows('Tienes un cambio de plan en proceso');
  expect(requests.filter((one) => one === 'POST regulatorytransaction')).toHaveLength(1);
  await pressBack(page);
  await shows('Accesos directos');
});

test('a home requests a slower plan, after the offer to ask an adviser', async ({
  page,
  shows,
  signIn,
}) => {
  const filed = bodiesOf(page, '/regulatorytransaction');
  await signIn('andres');
  await shows('Accesos directos');
  await open(page, '/intranet/store/store-more-plans');
  await shows('Cambiar mi plan');
  await tap(page, 'Internet');
  await inView(page).getByRole('button', { name: 'Internet 100 Mbps' }).click();
  await tap(page, 'Lo quiero');
  await page.getByRole('button', { name: 'Continuar con el cambio' }).click();
  await shows('Resumen');
  await expect(inView(page).getByText('Vazu (1) 4567890')).toBeVisible();
  await expect(inView(page).getByText('Internet 100 Mbps')).toBeVisible();
  await tap(page, 'Ver detalles');
  await expect(inView(page).getByText('100 Mbps menos de tu plan')).toBeVisible();
  await inView(page).getByRole('checkbox').click();
  await tap(page, 'Acepto');
  await tap(page, 'Contratar');
  await shows('Solicitud enviada');
  await expect(inView(page).getByText('requiere una visita técnica')).toBeVisible();
  await expect(inView(page).getByText('Zelkoran Internet')).toBeVisible();
  await expect(inView(page).getByText('(1)4567890')).toBeVisible();
  await expect(inView(page).getByText('Código de atención:')).toBeVisible();
  expect(filed).toMatchObject([
    {
      piValues: { name: 'Vazu 200 Mbps TV Estándar' },
      destiny: { name: 'Internet 100 Mbps S/69.90' },
    },
  ]);
  await tap(page, 'Volver al inicio');
  await shows('Accesos directos');
});
