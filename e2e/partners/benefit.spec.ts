import type { Page } from '@playwright/test';
import type { Recorded } from '../../src/app/platform/recorder.ts';
import { expect, open, pressBack, runAhead, tapBack, test } from '../journey.ts';

const HOME = /¡Hola, \S+!/;
const OFFER = '/intranet/disney';
const wants = (page: Page) => page.getByRole('button', { name: '¡Lo quiero!' });
const accepts = (page: Page) => page.getByRole('checkbox');
const goesOn = (page: Page) => page.getByRole('button', { name: 'Continuar' });
const makesAccount = (page: Page) => page.getByRole('button', { name: 'Crear mi cuenta' });
const code = (page: Page) => page.getByRole('textbox', { name: 'Código de 4 dígitos' });
const count = (requests: string[], operation: RegExp) =>
  requests.filter((request) => operation.test(request)).length;

/** Address that was opened last in the phone's own browser. */
const outside = (recorded: Recorded[]) =>
  recorded.filter(({ to }) => to === 'browser').at(-1)?.with;

/** Leads to the field for the code, which has been sent. */
async function asksForCode(page: Page, shows: (heading: string) => Promise<void>) {
  await shows('Sin costo adicional');
  await accepts(page).check();
  await wants(page).dblclick();
  await shows('Ingresa el código que');
}

test('a home activates its video, from the banner to the page of the partner', async ({
  page,
  shows,
  signIn,
  requests,
  recorded,
}) => {
  const sent: string[] = [];
  page.on('request', (request) => {
    if (/\/(subscribe|token)\b/.test(request.url())) sent.push(request.postData()!);
  });
  await signIn('isidora');
  await shows(HOME);
  await page.getByRole('button', { name: 'Activa Disney+ y Star+ aquí' }).click();
  await shows('Sin costo adicional');
  await expect(accepts(page)).not.toBeChecked();
  await expect(wants(page)).toBeDisabled();
  await page.getByRole('button', { name: '¿Deseas cambiar el correo?' }).click();
  await shows('¿Olvidaste tu correo?');
  await page.getByRole('button', { name: 'Cerrar' }).click();
  await page.getByRole('button', { name: 'términos y condiciones' }).click();
  await page.getByRole('button', { name: 'Entendido' }).click();
  await shows('Sin costo adicional');
  await expect(accepts(page)).toBeChecked();
  await page.getByRole('button', { name: 'Preguntas frecuentes' }).click();
  await expect(page).toHaveURL(/question_section/);
  await pressBack(page);
  await shows('Sin costo adicional');
  await expect(accepts(page)).toBeChecked();

  await wants(page).dblclick();
  await shows('Ingresa el código que');
  await expect(page.getByText('isidora.paredes@example.com')).toBeVisible();
  await expect(goesOn(page)).toBeDisabled();
  await code(page).fill('1234');
  await expect(page.getByText('Código correcto')).toBeVisible();
  await goesOn(page).dblclick();
  await shows('Solo falta un paso');
  expect(sent.map((body) => JSON.parse(body) as unknown)).toEqual([
    expect.objectContaining({
      emailAddress: 'isidora.paredes@example.com',
      additionalData: expect.arrayContaining([{ key: 'templateId', value: '397585' }]),
    }),
    expect.objectContaining({
      msisdn: '52000001-15200001',
      msisdnType: 3,
      productPrice: { id: 0, price: { amount: 118.56 } },
      ottOffer: { serviceProviderId: 'PARTNER-2', productId: '50810002', serviceId: 'VIDEO-2' },
    }),
  ]);
  await makesAccount(page).click();
  expect(outside(await recorded())).toMatch(/cuenta-de-video\/15200001$/);

  // works without the stored link, too, as on another phone
  await page.evaluate(() => localStorage.removeItem('encryptedLink'));
  await pressBack(page);
  await shows(HOME);
  await open(page, OFFER);
  await shows('Solo falta un paso');
  await expect(makesAccount(page)).toBeVisible();
  expect(count(requests, /validationtoken/)).toBe(1);
});

test('a customer without an e-mail address types one', async ({ page, shows, signIn }) => {
  await signIn('eusebio');
  await shows(HOME);
  await page.getByRole('button', { name: 'Activa Star+ aquí' }).click();
  await shows('Sin costo adicional');
  await accepts(page).check();
  await expect(wants(page)).toBeDisabled();
  await page.getByRole('textbox', { name: 'Correo electrónico' }).fill('eusebio@example.com');
  await wants(page).click();
  await shows('Ingresa el código que');
  await expect(page.getByText('eusebio@example.com')).toBeVisible();
  await code(page).fill('1234');
  await goesOn(page).click();
  await shows(/Ahora solo te falta/);
  await expect(page.getByText('al correo eusebio@example.com')).toBeVisible();

  // a later visit does not know the address
  await pressBack(page);
  await shows(HOME);
  await open(page, OFFER);
  await expect(page.getByText('la opción de crear cuenta a tu correo')).toBeVisible();
});

test('each home has the offer of its own plan, and its own way to the partner', async ({
  page,
  shows,
  signIn,
  backEnd,
  recorded,
}) => {
  await signIn('evaristo');
  await shows(HOME);
  await open(page, OFFER);
  await shows('Sin costo adicional');
  await expect(page.getByText('hasta el')).toHaveCount(0); // that day has passed
  await asksForCode(page, shows);
  await code(page).fill('1234');
  await goesOn(page).click();
  await shows(/Ahora solo te falta\s*crear tu cuenta/);
  await expect(page.getByText('evaristo.lujan@example.com')).toBeVisible();

  // the partner no longer tells where the account is made
  const userSubscriptionsData = { subscriptionDate: '2024-03-01T03:30:00Z' };
  await backEnd({
    operation: 'subscribeinfo',
    change: { redirectLink: null, subscriptions: [{ userSubscriptionsData }] },
  });
  await tapBack(page);
  await shows(HOME);
  await open(page, OFFER);
  await makesAccount(page).click();
  expect(outside(await recorded())).toMatch(/cuenta-de-video\/15210001$/);

  await tapBack(page);
  await shows(HOME);
  await page.getByRole('button', { name: '15210001' }).click();
  await page.getByRole('button', { name: '(1)5210002' }).click();
  await page.getByRole('button', { name: 'Activa Disney+ y Star+ aquí' }).click();
  await shows('Solo falta un paso');
  await expect(makesAccount(page)).toHaveCount(0); // the stored link is for the other home

  await backEnd({ operation: 'subscribeinfo' }); // ends the changed answer
  await tapBack(page);
  await shows(HOME);
  await page.getByRole('button', { name: 'Activa Disney+ y Star+ aquí' }).click();
  await shows('Beneficio activado');
  for (const text of ['01/03/2024', '03:30', 'ID-15210002'])
    await expect(page.getByText(text)).toBeVisible();
  await page.getByRole('button', { name: 'Centro de ayuda Disney+' }).click();
  expect(outside(await recorded())).toMatch(/^http/);
});

for (const { what, order, hasLink } of [
  { what: 'without an answer', order: { lost: true as const }, hasLink: true },
  { what: 'after an empty answer', order: { body: null }, hasLink: true },
])
  test(`${what} the subscription is found`, async ({ page, shows, signIn, backEnd }) => {
    await signIn('isidora');
    await shows(HOME);
    await open(page, OFFER);
    await asksForCode(page, shows);
    await backEnd({ operation: '/subscribe/', ...order });
    await code(page).fill('1234');
    await goesOn(page).click();
    await shows('Solo falta un paso');
    await expect(makesAccount(page)).toHaveCount(hasLink ? 1 : 0);
  });

test('when the partner may have subscribed the home, the app does not ask to try again', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await page.clock.install();
  await signIn('isidora');
  await shows(HOME);
  await open(page, OFFER);
  await asksForCode(page, shows);
  await backEnd({ operation: '/subscribe/', lost: true });
  await backEnd({ operation: 'subscribeinfo', status: 500 });
  await code(page).fill('1234');
  await goesOn(page).click();
  const end = page.getByRole('heading', { name: 'Tu beneficio podría estar activado' });
  await runAhead(page, () => end.isVisible());
  await shows('Tu beneficio podría estar activado');
  await page.getByRole('button', { name: 'Entendido' }).click();
  await shows(HOME);
});

for (const { what, order } of [
  { what: 'refuses', order: { status: 500 } },
  { what: 'answers nonsense', order: { nonsense: true as const } },
  { what: 'answers with a list', order: { body: [] } },
])
  test(`an error shows when the partner ${what}`, async ({ page, shows, signIn, backEnd }) => {
    await signIn('isidora');
    await shows(HOME);
    await backEnd({ operation: 'subscribeinfo', ...order });
    await open(page, OFFER);
    await shows('¡Oh no, algo sucedió!');
    await expect(page.getByRole('heading', { name: 'ZEVOD+' })).toBeVisible();
    await page.getByRole('button', { name: 'Entendido' }).click();
    await shows(HOME);
  });

test('wrong codes close the offer for a while', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('isidora');
  await shows(HOME);
  await open(page, OFFER);
  await asksForCode(page, shows);
  await expect(page.getByRole('button', { name: /Reenviar código en 2:5\d/ })).toBeVisible();

  // a code that could not be checked costs no attempt
  await backEnd({ operation: 'validationtoken', status: 500, times: 1 });
  await code(page).fill('9999');
  await expect(page.getByText('No pudimos verificar el código. Inténtalo otra vez.')).toBeVisible();
  for (const left of ['', '', 'Tienes 02 intentos', 'Tienes 01 intento']) {
    await code(page).click();
    await code(page).fill('');
    await code(page).fill('9999');
    await expect(page.getByText('El código es incorrecto')).toBeVisible();
    if (left) await expect(page.getByText(left, { exact: true })).toBeVisible();
  }
  await code(page).click();
  await expect(code(page)).toHaveValue('');
  await code(page).fill('9999');
  await shows('Lo sentimos');
  await expect(page.getByText(/inténtalo nuevamente en 1[45]\sminutos/)).toBeVisible();
  await page.getByRole('button', { name: 'Aceptar' }).click();
  await shows(HOME);

  const asked = count(requests, /POST token/);
  await page.getByRole('button', { name: 'Activa Disney+ y Star+ aquí' }).click();
  await shows('Lo sentimos');
  await page.keyboard.press('Escape');
  await shows(HOME);
  expect(count(requests, /POST token/)).toBe(asked);
});

test('a home that needs the face scan does it first, and going back subscribes nothing', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await page.addInitScript(() => {
    const answer = JSON.stringify({ isSuccess: true, data: '{"traceId":"T1"}' });
    const FaceScan = {
      getVersion: () => Promise.resolve({ version: '9.9.9' }),
      startValidation: () => Promise.resolve({ answer }),
    };
    Object.assign(globalThis, { pluginDoubles: { FaceScan } });
    localStorage.setItem('configComponent', '{"biometryTutorialShowed":true}');
  });
  await signIn('irene');
  await shows(HOME);
  await page.getByRole('button', { name: 'Activa Disney+ y Star+ aquí' }).click();
  await shows('Sin costo adicional');
  await accepts(page).check();
  await wants(page).dblclick();
  await shows('Para activar tu beneficio validaremos tu identidad');
  await page.getByRole('button', { name: 'Validar identidad' }).click();
  await shows('Solo falta un paso');
  const sent = requests.length;
  await pressBack(page);
  await shows(HOME);
  expect(count(requests.slice(sent), /^POST [0-9a-f-]{36}$/)).toBe(0);
  expect(requests).not.toContain('POST token');
});

test('the address of the face scan subscribes nothing, even when the scan was passed', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('isidora');
  await shows(HOME);
  await backEnd({
    operation: 'digitalidentity',
    change: { digitalIdentity: { status: 'completed' } },
  });
  await open(page, '/intranet/biometry/disney');
  await shows('Sin costo adicional');
});
