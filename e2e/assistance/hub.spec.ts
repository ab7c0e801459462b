import { expect, open, openLink, tapBack, test } from '../journey.ts';

const STATUS = '**/assistancewidget/*.json';

test('the support page fits the product, and has default entries when its file fails', async ({
  page,
  signIn,
  shows,
}) => {
  await signIn('lucia');
  await page.getByRole('tab', { name: 'Soporte' }).click();
  await shows('Te atendemos 24x7');
  await expect(page.getByRole('button', { name: 'Consumo de datos' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Medir velocidad de internet' })).toBeHidden();

  await page.getByRole('tab', { name: 'Inicio' }).click();
  await page.route(STATUS, (route) => route.fulfill({ status: 500 }));
  await page.getByRole('tab', { name: 'Soporte' }).click();
  await expect(page.getByRole('button', { name: 'Medir velocidad de internet' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Solicitudes de mi línea' })).toBeHidden();

  await tapBack(page);
  await page.unroute(STATUS);
  await page.route(STATUS, (route) => route.fulfill({ json: [] }));
  await page.getByRole('tab', { name: 'Soporte' }).click();
  await shows('Estamos mejorando la asistencia');
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await expect(page).toHaveURL(/summary$/);
});

test('a notice shows while the support is closed', async ({ page, signIn, shows }) => {
  await page.route('**/section-assistance.json', (route) =>
    route.fulfill({ json: { state: true, title: 'Volvemos pronto' } }),
  );
  await signIn('lucia');
  await page.getByRole('tab', { name: 'Soporte' }).click();
  await shows('Volvemos pronto');
});

test('a new line has to wait for all but the questions', async ({ page, signIn, shows }) => {
  await signIn('nadia');
  await page.getByRole('tab', { name: 'Soporte' }).click();
  await page.getByRole('button', { name: 'Autodiagnóstico de averías' }).click();
  await expect(page.getByText('Aún no es posible realizar esta')).toBeVisible();
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await page.getByRole('button', { name: 'Preguntas frecuentes' }).click();
  await shows('Preguntas Frecuentes');
});

test('a suspended line gets a notice instead of the tracking site, and then the support page', async ({
  page,
  signIn,
}) => {
  await signIn('hugo');
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await open(page, '/intranet/deeplink/seguimiento-pedidos-averias');
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await expect(page.getByRole('button', { name: 'Preguntas frecuentes' })).toBeVisible();
});

test('a link opens the web page that tracks orders', async ({ page, signIn, shows }) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await open(page, '/intranet/deeplink/seguimiento-pedidos-averias');
  await expect(page).toHaveURL('/extranet/assistance-traza/trazabilidad');
  await expect(
    page
      .frameLocator('iframe')
      .getByText(/order-tracking\/login/)
      .first(),
  ).toBeVisible();
});

test('a power cut is announced once a day; a landline is handed to an adviser', async ({
  page,
  signIn,
  shows,
  recorded,
}) => {
  await signIn('amparo');
  await page.getByRole('tab', { name: 'Soporte' }).click();
  // the notice opens by itself, and again from its banner
  await expect(page.getByText('desde las 22:30 hasta las 23:45')).toBeVisible();
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await page.getByRole('button', { name: 'Corte de energia en tu zona' }).click();
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await page.getByRole('button', { name: 'Autodiagnóstico de averías' }).click();
  await page.getByRole('button', { name: 'OK ENTENDIDO' }).click();
  await page.getByRole('button', { name: 'Fija' }).click();
  await shows('Por el momento tu servicio no puede ser solucionado en línea');
  await page.getByRole('button', { name: 'IR A WHATSAPP' }).click();
  expect(JSON.stringify(await recorded())).toContain('servicio%20fijo');
  await tapBack(page);
  await page.getByRole('button', { name: 'OK ENTENDIDO' }).click();
  await tapBack(page);
  await shows('Te atendemos 24x7');
  await expect(page.getByText('Corte de energia en tu zona')).toBeHidden();
});

test('the notice of a power cut does not open after the customer has left the support page', async ({
  page,
  signIn,
  shows,
}) => {
  await signIn('amparo');
  await page.getByRole('tab', { name: 'Soporte' }).click();
  await expect(page.getByRole('button', { name: 'Corte de energia en tu zona' })).toBeVisible();
  await page.getByRole('button', { name: 'Preguntas frecuentes' }).click();
  await page.waitForTimeout(2500);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await shows('Preguntas Frecuentes');
  await tapBack(page);
  // the notice comes back at the next visit, and opens once although the customer is faster
  await page.getByRole('button', { name: 'Corte de energia en tu zona' }).click();
  await page.waitForTimeout(2500);
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await openLink(page, 'autodiagnostico-averias');
  await openLink(page, 'tips-educativos');
  await expect(page).toHaveURL(/assistance-support/);
  await page.waitForTimeout(1500);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('the answers to questions have links, and back leads to the list', async ({
  page,
  signIn,
  shows,
  recorded,
  reported,
}) => {
  await signIn('victor');
  await page.getByRole('tab', { name: 'Soporte' }).click();
  await page.getByRole('button', { name: 'Preguntas frecuentes' }).click();
  await page.getByRole('button', { name: 'Internet y Wi-Fi' }).click();
  await page.getByRole('button', { name: '¿Por qué mi internet está lento?' }).click();
  await shows('¿Por qué mi internet está lento?');
  await page.getByText('consejos para tu Wi-Fi').click();
  expect(JSON.stringify(await recorded())).toContain('/ayuda/internet');
  const back = page.getByRole('button', { name: 'Volver', exact: true });
  await back.click();
  await expect(page.getByRole('button', { name: '¿Dónde debo poner mi módem?' })).toBeVisible();
  await back.click();
  await shows('Preguntas Frecuentes');
  await back.click();
  await shows('Te atendemos 24x7');
  await reported(['header / click / regresar'], ['header / click / regresar']); // none for the arrow of the answer
  await page.getByRole('button', { name: 'Preguntas frecuentes' }).click();
  await page.getByRole('button', { name: 'Internet y Wi-Fi' }).click();
  await page.getByRole('button', { name: '¿Por qué mi internet está lento?' }).click();
  await page.getByText('diagnóstico de tu servicio').click();
  await expect(page).toHaveURL(/assistance-select$/);
});

test('a link opens the questions about a benefit, with its logo', async ({
  page,
  signIn,
  shows,
}) => {
  await signIn('irene');
  await shows(/¡Hola, Irene/);
  await open(page, '/intranet/deeplink/faqcomboplus');
  await expect(page.getByRole('button', { name: '¿Cómo activo mi suscripción?' })).toBeVisible();
  await expect(page.locator('app-question-answer img[src$="disney/combo.svg"]')).toBeVisible();
});
