import type { Page } from '@playwright/test';
import {
  expect,
  followLink,
  payOverdue,
  pressBack,
  runAhead,
  tapBack,
  test,
  WHILE_SEARCHING,
} from '../journey.ts';
import { windowAbove } from '../window-above.ts';

const link = (page: Page) =>
  followLink(page, 'zelkoran://www.zelkoran.example/app-mi-zelkoran?route=bonoamazon');
const terms = (page: Page) =>
  page.getByRole('button', { name: 'Términos y condiciones de Zelkoran' });
const accepts = (page: Page) => page.getByRole('checkbox', { name: 'Acepto los' });
const goOn = (page: Page) => page.getByRole('button', { name: 'IR A AMAZON PRIME VIDEO' });
const steps = (requests: string[]) => requests.filter((request) => /paso\d$/.test(request));

test('a postpaid line gets the video, from the tile to the page of the partner', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  const above = await windowAbove(page, 'android');
  await signIn('hanna');
  await shows('¡Hola, Hanna!');
  await page.getByRole('button', { name: 'Amazon Prime Video' }).click();
  await shows(/¡Te premiamos por ser Zelkoran!/);
  await expect(accepts(page)).not.toBeChecked();
  await expect(goOn(page)).toBeDisabled();
  await terms(page).click();
  await shows('Cobro al terminar la promoción');
  await page.getByRole('button', { name: 'Aceptar' }).dblclick();
  await shows(/¡Te premiamos por ser Zelkoran!/);
  await expect(accepts(page)).toBeChecked();
  await goOn(page).dblclick();
  await shows('¡Hola, Hanna!');
  expect((await above.page())?.url).toMatch(/\/video\/activar$/);
  expect(steps(requests)).toEqual(['POST paso1', 'POST paso2', 'POST paso3']);

  await link(page);
  await shows('¡Ya estás suscrito!');
  await expect(page.getByText('pagando S/ 16.90 al mes en tu recibo Zelkoran')).toBeVisible();
  await page.getByRole('button', { name: 'CANCELAR SUSCRIPCIÓN' }).click();
  const text = async () => new URL((await above.page())!.url).searchParams.get('text');
  await expect
    .poll(text)
    .toBe('¡Hola! me gustaria cancelar mi suscripción a Amazon Prime Video. ¿Me ayudas? ');
});

test('who reads the questions comes back to the offer, whose terms stay accepted', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('hanna');
  await shows('¡Hola, Hanna!');
  await page.getByRole('button', { name: 'Amazon Prime Video' }).click();
  await terms(page).click();
  await page.getByRole('button', { name: 'Aceptar' }).click();
  for (const back of [() => tapBack(page), () => pressBack(page)]) {
    await page.getByRole('button', { name: '¿Tienes dudas' }).click();
    await shows('Preguntas Frecuentes');
    await page.getByRole('button', { name: 'Recibos y pagos' }).click();
    await shows('Recibos y pagos');
    await back();
    await shows('Preguntas Frecuentes');
    await back();
    await shows(/¡Te premiamos por ser Zelkoran!/);
    await expect(accepts(page)).toBeChecked();
    await expect(goOn(page)).toBeEnabled();
  }
});

test('while a home is selected, the link offers the video for the line beside it', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  await link(page);
  await shows('Esta opción es para otro de tus servicios');
  await page.getByRole('button', { name: 'Postpago 955 111 222' }).click();
  await shows(/¡Te premiamos por ser Zelkoran!/);
});

test('each line accepts the terms for itself', async ({ page, shows, signIn, requests }) => {
  const above = await windowAbove(page, 'android');
  const tile = page.getByRole('button', { name: 'Amazon Prime Video' });
  const accept = async () => {
    await tile.click();
    await shows(/¡Te premiamos por ser Zelkoran!/);
    await expect(accepts(page)).not.toBeChecked();
    await terms(page).click();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(accepts(page)).toBeChecked();
  };
  const pick = async (from: string, to: string) => {
    await page.getByRole('button', { name: from }).click();
    await page.getByRole('button', { name: to }).click();
    await expect(page.locator('app-summary app-select')).toContainText(to);
  };
  await signIn('leoncio');
  await shows('¡Hola, Leoncio!');
  await accept();
  await tapBack(page);

  // accepted terms count only for the line that was selected then
  await shows('¡Hola, Leoncio!');
  await pick('952 200 011', '952 200 012');
  await accept();
  await goOn(page).click();
  await shows('¡Hola, Leoncio!');
  expect((await above.page())?.url).toMatch(/\/video\/activar$/);
  await tile.click();
  await shows('¡Ya estás suscrito!');

  await tapBack(page);
  await shows('¡Hola, Leoncio!');
  await pick('952 200 012', '952 200 011');
  await accept();
  await goOn(page).click();
  await shows('¡Hola, Leoncio!');
  expect(steps(requests).filter((step) => step === 'POST paso3')).toHaveLength(2);
});

test('terms that did not load cannot be accepted, and after a failure the customer begins again', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  let isGone = true;
  await page.route('**/tac/amazon-prime-video.json', (route) =>
    isGone ? route.fulfill({ status: 500 }) : route.continue(),
  );
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await link(page);
  await shows(/¡Te premiamos por ser Zelkoran!/);
  await terms(page).click();
  await expect(page.getByText('¡Oh no, algo sucedió!')).toBeVisible();
  const accept = page.getByRole('button', { name: 'Aceptar' });
  await expect(accept).toBeDisabled();
  isGone = false;
  await page.getByRole('button', { name: 'Inténtalo nuevamente' }).click();
  await shows('Cobro al terminar la promoción');
  await backEnd({ operation: 'paso2', status: 500, times: 1 });
  await accept.click();
  await shows('¡Oh no, algo sucedió!');
  await page.getByRole('button', { name: 'REINTENTAR' }).click();
  await shows(/¡Te premiamos por ser Zelkoran!/);
  await expect(accepts(page)).not.toBeChecked();
  expect(steps(requests)).toEqual(['POST paso1', 'POST paso2', 'POST paso1']);

  await backEnd({
    operation: 'paso2',
    change: { responseMessage: 'SUBSCRIPTION_ALREADY_PRESENT', responseData: { amazonPromo: {} } },
  });
  await terms(page).click();
  await accept.click();
  await shows('¡Ya estás suscrito!');
  await expect(
    page.getByText('Verás reflejada aquí tu suscripción en máximo 24 horas.'),
  ).toBeVisible();
});

for (const { how, exception } of [
  { how: 'lost', exception: { lost: true as const } },
  { how: 'late', exception: { late: 4000 } },
  { how: 'empty', exception: { body: null } },
])
  test(`a subscription succeeds although its answers are ${how}`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn('lucia');
    await shows('¡Hola, Lucía!');
    await link(page);
    await terms(page).click();
    await backEnd({ operation: 'paso2', times: 1, ...exception });
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(accepts(page)).toBeChecked(WHILE_SEARCHING);
    await backEnd({ operation: 'paso3', delay: 500, ...exception });
    await goOn(page).click();
    await pressBack(page); // has no effect while the request is running
    await expect(page.getByText('¡Ya estás suscrito!')).toBeVisible(WHILE_SEARCHING);
    await shows('¡Ya estás suscrito!');
  });

test('when a subscription may be under way, the app does not ask to try again', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await page.clock.install();
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await link(page);
  await terms(page).click();
  await backEnd({ operation: 'paso2', lost: true });
  await page.getByRole('button', { name: 'Aceptar' }).click();
  const end = page.getByRole('heading', { name: 'Tu suscripción podría estar en proceso' });
  await runAhead(page, () => end.isVisible());
  await shows('Tu suscripción podría estar en proceso');
  await page.getByRole('button', { name: 'VOLVER A MI LÍNEA' }).click();
  await shows('¡Hola, Lucía!');
});

for (const { how, exception } of [
  { how: 'without an offer', exception: { change: { responseData: null } } },
  { how: 'with another code', exception: { change: { responseCode: 500 } } },
  { how: 'with nothing', exception: { body: null } },
  { how: 'with an error', exception: { status: 500 } },
])
  test(`an answer ${how} leads to the error notice`, async ({ page, shows, signIn, backEnd }) => {
    await backEnd({ operation: 'paso1', ...exception });
    await signIn('lucia');
    await shows('¡Hola, Lucía!');
    await link(page);
    await shows('¡Oh no, algo sucedió!');
  });

test('an address of the partner that is no web page is not opened', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await link(page);
  await shows(/¡Te premiamos por ser Zelkoran!/);
  await terms(page).click();
  await page.getByRole('button', { name: 'Aceptar' }).click();
  await expect(accepts(page)).toBeChecked();
  await backEnd({
    operation: 'paso3',
    change: { responseData: { redirectionUrl: 'javascript:alert(1)' } },
  });
  await goOn(page).click();
  await shows('¡Oh no, algo sucedió!');
});

for (const { who, name, heading } of [
  { who: 'jose', name: 'José', heading: 'Tu servicio no aplica a la campaña' },
  { who: 'irene', name: 'Irene', heading: 'Tu servicio no aplica a la campaña' },
  { who: 'sofia', name: 'Sofía', heading: 'Disfruta de Amazon Prime Video' },
])
  test(`${who} is told at once: ${heading}`, async ({ page, shows, signIn, requests }) => {
    await signIn(who);
    await shows(`¡Hola, ${name}!`);
    await link(page);
    await shows(heading);
    expect(steps(requests)).toEqual([]);
    await page.getByRole('button', { name: 'VOLVER A MI LÍNEA' }).click();
    await shows(`¡Hola, ${name}!`);
  });

test('a customer with a debt pays, and goes back to the video', async ({ page, shows, signIn }) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await link(page);
  await shows('Para poder activar la campaña, debes estar al día en tus pagos');
  await page.getByRole('button', { name: 'IR A RECIBOS' }).click();
  await payOverdue(page);
  await shows(/¡Te premiamos por ser Zelkoran!/);
});

test('nothing opens later when the customer goes back while the campaign loads', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await backEnd({ operation: 'paso1', status: 500, delay: 1500 });
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await link(page);
  await expect(page.locator('app-external-spinner')).toBeVisible();
  await page.locator('app-home-amazon').getByRole('button', { name: 'Volver' }).click();
  await shows('¡Hola, Lucía!');
  await page.waitForTimeout(2000);
  await expect(page).toHaveURL('/intranet/summary');
});
