import type { Browser, BrowserContext, Page } from '@playwright/test';
import type { Recorded } from '../../src/app/platform/recorder.ts';
import { streamingLink } from '../../tools/streaming-link.ts';
import { sessionOf, startWith } from '../../tools/session.ts';
import { bodiesOf, expect, followLink, open, pressBack, runAhead, tap, test } from '../journey.ts';

const ZUNFO = 'zelkoran://www.zelkoran.example/app-mi-zelkoran?route=zunfo';

const count = (requests: string[], request: string) =>
  requests.filter((one) => one === request).length;
const says = (page: Page, text: string | RegExp) =>
  expect(page.getByText(text).last()).toBeVisible();

/** Addresses that were opened outside the app, as one text. */
const outside = async (recorded: () => Promise<Recorded[]>) =>
  JSON.stringify((await recorded()).filter(({ what }) => what === 'outside'));

/** Events of the tag manager in their order, each with its dimensions. */
async function events(recorded: () => Promise<Recorded[]>) {
  const heard: { event: string; dimensions: Record<number, unknown> }[] = [];
  for (const { to, what, with: details } of await recorded()) {
    if (to !== 'ga') continue;
    const [first, value] = details as [string | number, unknown];
    if (what === 'event') heard.push({ event: (details as string[]).join(' '), dimensions: {} });
    else heard.at(-1)!.dimensions[Number(first)] = value;
  }
  return heard;
}

/** Number of load times that the reports have received for the search for offers. */
const searches = async (recorded: () => Promise<Recorded[]>) =>
  (await events(recorded)).filter(({ event }) => event.startsWith('tiempo de carga zelkoranapp p0'))
    .length;

type Shows = (heading: string | RegExp) => Promise<void>;

/** Leads from the home to an offer, or to what the customer has of it. */
async function choose(page: Page, shows: Shows, offer: string) {
  await shows(/¡Hola/);
  await tap(page, /Comprar streaming/);
  await shows(offer);
  await tap(page, `Ver detalle: ${offer}`);
  await expect(page).toHaveURL('/intranet/zunfo');
}

async function buy(page: Page, shows: Shows) {
  await choose(page, shows, 'Zelkoran TV App Plus');
  await shows('Zelkoran TV App Plus');
  await tap(page, 'Comprar S/14.95 x3 meses');
}

/** Gives the phone a face scan that everybody passes, without the tutorial. */
const withFaceScan = (page: Page) =>
  page.addInitScript(() => {
    const answer = JSON.stringify({ isSuccess: true, data: '{"traceId":"T1"}' });
    Object.assign(globalThis, {
      pluginDoubles: {
        FaceScan: {
          getVersion: () => Promise.resolve({ version: '9.9.9' }),
          startValidation: () => Promise.resolve({ answer }),
        },
      },
    });
  });

/**
 * Leads to the password for a service that the line holds. The address is the one on file, which needs no code.
 */
async function toPassword(page: Page, shows: Shows) {
  await choose(page, shows, 'Zelkoran TV App Plus');
  await shows(/^Ya cuentas con/);
  await tap(page, 'Continuar');
  await giveAddress(page, shows, 'jacinto');
}

async function giveAddress(page: Page, shows: Shows, who: string) {
  await shows('Crea tu cuenta');
  const email = page.getByLabel('Correo electrónico');
  await expect(email).toBeFocused();
  await email.fill(`${who}.zelkoran@gmail.com`);
  await tap(page, 'Continuar');
  await shows(/Crea tu contraseña/);
}

/** Opens the app on another phone, for the same customer. */
async function anotherPhone(browser: Browser, context: BrowserContext, here: Page, who: string) {
  const other = await browser.newContext();
  await other.addCookies(await context.cookies());
  const page = await other.newPage();
  await page.addInitScript(startWith, sessionOf(who));
  await page.goto(here.url().replace(/\/intranet.*/, '/'));
  const seen: Shows = (heading) =>
    expect(page.getByRole('heading', { name: heading }).last()).toBeVisible();
  return { page, seen };
}

async function givePassword(page: Page) {
  const password = page.getByLabel('Contraseña', { exact: true });
  await expect(password).toBeFocused();
  await password.fill('Zelkoran#1');
  await page.getByLabel('Confirma contraseña', { exact: true }).fill('Zelkoran#1');
  await page.getByRole('button', { name: 'Continuar' }).dblclick();
}

test('a customer buys the service once, in spite of a double tap, and sees it at the next visit', async ({
  page,
  shows,
  signIn,
  requests,
  recorded,
}) => {
  await signIn('selene');
  await shows(/¡Hola/);
  const search = page.waitForRequest(/v3\/sales/);
  await tap(page, /Comprar streaming/);
  const sold = new URL((await search).url()).searchParams.get('startSaleDate')!;
  expect(Date.now() - Date.parse(sold)).toBeGreaterThan(86_400_000); // yesterday's purchases count, too
  await shows('Zelkoran TV App Plus');
  for (const text of ['50% dcto.', 'S/14.95', 'x 3 meses', 'S/29.90', 'Por ser cliente'])
    await says(page, text);
  await expect(page.locator('app-store-streaming s')).toHaveText(['S/29.90']); // the crossed-out price is the one that is not paid
  expect(await searches(recorded)).toBe(1);
  await tap(page, 'Ver detalle: Zelkoran TV App Plus');
  await shows('Zelkoran TV App Plus');
  await says(page, '+90 Canales en VIVO + Canales exclusivos');
  await expect(page.getByRole('checkbox')).toBeChecked();

  const event = page.waitForRequest(/\/events$/);
  await page.getByRole('button', { name: 'Comprar S/14.95 x3 meses' }).dblclick();
  await shows('Compra exitosa');
  await says(page, 'S/14.95 x3 meses');
  await says(page, 'Ahora solo te falta');
  const { additionalData } = (await event).postDataJSON() as { additionalData: object[] };
  expect(additionalData).toContainEqual({
    key: 'APP_TRANSACTION_TYPE',
    value: 'SVA_ADD_ZUNFO_NO_BONIFICADO',
  });

  // neither the back key nor the flow's address buys again
  for (const address of ['/intranet/zunfo', '/intranet/zunfo/zunfo-redirect']) {
    await pressBack(page);
    await shows(/¡Hola/);
    await open(page, address);
    await shows('Compra exitosa');
  }
  await pressBack(page);

  // the purchase is known without the phone's own record, as after a sign-out
  await page.evaluate(() => localStorage.removeItem('salesZTVapp'));
  await choose(page, shows, 'Zelkoran TV App Plus');
  await shows(/^Ya cuentas con/);
  await expect(page.locator('app-zunfo').getByText(/S\/ ?\d/)).toHaveCount(0);
  expect(count(requests, 'POST events')).toBe(1);
});

test('a purchase is not for sale again once its order is done, although the phone has older data of the home', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('selene');
  await buy(page, shows);
  await shows('Compra exitosa');
  await backEnd({ operation: 'v1/restrictions', change: { orders: [] } });
  await page.route(/v3\/sales/, async (route) => {
    const response = await route.fetch();
    const body = (await response.text()).replace('"submitted"', '"accepted"');
    await route.fulfill({ response, body });
  });
  await page.goto('/');
  await choose(page, shows, 'Zelkoran TV App Plus');
  await shows(/^Ya cuentas con/);

  // newer data may lack the purchase, too
  await pressBack(page);
  await shows(/¡Hola/);
  const loaded = page.waitForResponse(/\/products(\?|$)/);
  await tap(page, 'Actualizar');
  await loaded;
  await choose(page, shows, 'Zelkoran TV App Plus');
  await shows(/^Ya cuentas con/);
});

test('a single session with a price is not shown as a free benefit, and is sold once', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('benigna');
  await shows(/¡Hola/);
  await open(page, '/intranet/benefits');
  await says(page, 'Descubre tus beneficios');
  await expect(page.getByText('Disfruta de ZTV App')).toHaveCount(0);

  const link = streamingLink({
    documentNumber: '52588888',
    publicId: '15250008',
    svaName: 'SVA ZELKORAN TV APP TV',
    productName: 'Zelkoran TV App',
    type: '2',
  });
  await followLink(page, link);
  await shows('Zelkoran TV App');
  const event = page.waitForRequest(/\/events$/);
  await tap(page, 'Comprar S/ 19.90 al mes');
  await shows('Compra exitosa');
  await says(page, 'S/ 19.90 al mes');
  expect((await event).postData()).toContain('SVA_ADD_ZUNFO_NO_BONIFICADO');

  await pressBack(page);
  await followLink(page, link);
  await shows(/^Ya cuentas con\s+Zelkoran TV App$/);
  await says(page, 'Podrás tener 1 sesión');
  expect(count(requests, 'POST events')).toBe(1);
});

test('an offer whose first months are free is sold and confirmed as free', async ({
  page,
  shows,
  signIn,
}) => {
  await page.route(/offercatalog/, async (route) => {
    const response = await route.fetch();
    const body = (await response.text()).replace('"value":"50"', '"value":"100"');
    await route.fulfill({ response, body });
  });
  await signIn('selene');
  await choose(page, shows, 'Zelkoran TV App Plus');
  const sale = page.locator('app-zunfo');
  await expect(sale.getByText('Sin costo por 3 meses')).toBeVisible();
  await tap(page, 'Comprar S/ 29.90 al mes');
  await shows('Compra exitosa');
  await expect(sale.getByText('Sin costo por 3 meses')).toBeVisible();
});

test('a home without television still reads the discount of its purchase when the order is done', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await page.route(/offercatalog/, async (route) => {
    const response = await route.fetch();
    const discount =
      '{"key":"discountPercentage","value":"50"},{"key":"discountDuration","value":"3"},';
    const kind = '{"key":"streamingSpecificType"';
    const body = (await response.text()).replace(kind, discount + kind);
    await route.fulfill({ response, body });
  });
  await signIn('ismael');
  await choose(page, shows, 'Zelkoran TV App Max');
  await tap(page, 'Comprar S/17.45 x3 meses');
  await shows('Compra exitosa');
  await tap(page, 'Ir a registro');
  await giveAddress(page, shows, 'ismael');
  await givePassword(page);
  await shows('¡Felicidades!');

  await backEnd({ operation: 'v1/restrictions', change: { orders: [] } });
  await backEnd({ operation: 'v3/sales', body: { exceptionId: 'SVC1006' } });
  await pressBack(page);
  await choose(page, shows, 'Zelkoran TV App Max');
  await shows('Ya disfrutas de Zelkoran TV App Max');
  await says(page, 'S/17.45 x3 meses');
});

test('a purchase that is taken only after the gateway has given up is found, and sold once', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  const asked = bodiesOf(page, '/offercatalogqost');
  await signIn('ismael');
  await backEnd({ operation: '/events', late: 5000 });
  await choose(page, shows, 'Zelkoran TV App Max');
  // the catalogue expects null in the fields that are not used
  expect(asked).toMatchObject([{ product: { mobiles: null }, additionalData: null }]);
  await shows('Zelkoran TV App Max');
  await tap(page, 'Comprar S/ 34.90 al mes');
  await shows('Compra exitosa');
  expect(count(requests, 'POST events')).toBe(1);

  await pressBack(page);
  await choose(page, shows, 'Zelkoran TV App Max');
  await shows(/^Ya cuentas con\s+Zelkoran TV app Max$/);
  await says(page, 'Beneficio sin costo adicional'); // the benefit for a home without television
});

test('beside its free session a home can buy one offer only, although the search does not list the sale yet', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('selene');
  await backEnd({ operation: 'v1/restrictions', change: { orders: [] } });
  await backEnd({ operation: 'v3/sales', body: { exceptionId: 'SVC1006' } });
  for (const [offer, label, end, sales] of [
    ['Zelkoran TV App', 'Activar mi beneficio', 'Activación exitosa', 1],
    ['Zelkoran TV App Plus', 'Comprar S/14.95 x3 meses', 'Compra exitosa', 2],
    ['Zelkoran TV App Max', 'Comprar S/ 39.90 al mes', 'Compra exitosa', 2],
  ] as const) {
    await shows(/¡Hola/);
    await tap(page, /Comprar streaming/);
    await page.getByRole('button', { name: `Ver detalle: ${offer}`, exact: true }).click();
    await tap(page, label);
    await shows(end);
    expect(count(requests, 'POST events')).toBe(sales);
    if (sales === 2) await says(page, 'S/14.95 x3 meses'); // price of the offer that was bought
    await pressBack(page);
  }
});

const hasMax = /^Ya cuentas con\s+Zelkoran TV App Max$/;
for (const [bought, button, tapped, heading] of [
  ['Zelkoran TV App Max', 'Comprar S/ 39.90 al mes', 'Zelkoran TV App Plus', hasMax],
  ['Zelkoran TV App Max', 'Comprar S/ 39.90 al mes', 'Zelkoran TV App', hasMax],
  ['Zelkoran TV App', 'Activar mi beneficio', 'Zelkoran TV App Plus', 'Zelkoran TV App Plus'],
] as const)
  test(`on another phone, the home still has "${bought}" when "${tapped}" is tapped`, async ({
    page,
    shows,
    signIn,
  }) => {
    const pick = async (offer: string) => {
      await shows(/¡Hola/);
      await tap(page, /Comprar streaming/);
      await page.getByRole('button', { name: `Ver detalle: ${offer}`, exact: true }).click();
    };
    await signIn('selene');
    await pick(bought);
    await tap(page, button);
    await shows(/exitosa$/);
    await page.evaluate(() => localStorage.removeItem('salesZTVapp'));
    await pressBack(page);

    await pick(tapped);
    await shows(heading);
    if (button === 'Activar mi beneficio') return says(page, 'Comprar S/14.95 x3 meses');
    await tap(page, 'Continuar');
    await shows('Crea tu cuenta');
    await page.getByLabel('Correo electrónico').fill('selene.zelkoran@gmail.com');
    await tap(page, 'Continuar');
    const brings = page.waitForRequest(/aditionalInfo10=CPS/);
    await givePassword(page);
    await shows('¡Felicidades!');
    await says(page, 'S/ 39.90');
    expect((await brings).url()).toContain(encodeURIComponent('SVA ZELKORAN TV APP TV X2'));
  });

test('a refused purchase says so, and leads home', async ({ page, shows, signIn, backEnd }) => {
  await signIn('selene');
  await backEnd({ operation: '/events', status: 500 });
  await buy(page, shows);
  await shows('¡Oh no, algo sucedió!');
  await says(page, 'Inténtalo nuevamente en 5 minutos');
  await tap(page, 'Volver a mi línea');
  await shows(/¡Hola/);
});

test('when the operator asks for it, a face scan comes before the free session', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await withFaceScan(page);
  await signIn('crispin');
  await shows(/¡Hola/);
  await followLink(page, ZUNFO);
  await shows('Zelkoran TV App');
  await page.getByRole('button', { name: 'Ver detalle: Zelkoran TV App', exact: true }).click();
  await page.getByRole('button', { name: 'Activar mi beneficio' }).dblclick();
  await shows('Para activar tu beneficio necesitamos validar tu identidad');
  expect(requests).not.toContain('POST events');

  const event = page.waitForRequest(/\/events$/);
  for (const button of ['Validar identidad', 'Siguiente', 'Entiendo']) await tap(page, button);
  await shows('Activación exitosa');
  await says(page, '01 sesión en simultaneo');
  const { additionalData } = (await event).postDataJSON() as { additionalData: object[] };
  expect(additionalData).toContainEqual({ key: 'biometricSuccessful', value: true });
  await pressBack(page);
  await shows(/¡Hola/);

  // an identity check that no purchase has asked for buys nothing
  await open(page, '/intranet/biometry/zunfo');
  await tap(page, 'Validar identidad');
  await shows('Activación exitosa');
  expect(count(requests, 'POST events')).toBe(1);
});

for (const { who, but, heading, says: words, button } of [
  {
    who: 'ursula',
    heading: 'Tienes una deuda pendiente',
    says: 'debes estar al día en tus pagos',
    button: 'Ir a pagar',
  },
  {
    who: 'selene',
    but: { operation: 'restrictions', change: { orders: [{ type: 3, uniqueCode: 'M-1' }] } },
    heading: 'Tienes un cambio de plan en proceso',
    says: 'Cuando finalice podrás comprar Zelkoran TV App',
    button: 'Volver al inicio',
  },
  ...['restrictions', 'v3/sales', 'getAddress', 'serviceAvailability', 'offercatalogqost'].map(
    (operation) => ({
      who: 'selene',
      but: { operation, status: 500 },
      heading: '¡Oh no, algo sucedió!',
      says: 'Inténtalo nuevamente',
      button: 'Entendido',
    }),
  ),
  {
    who: 'selene',
    but: { operation: 'offercatalogqost', change: { offerList: [] } },
    heading: 'Por el momento no tenemos ofertas disponibles',
    says: 'disponibles',
    button: 'Volver al inicio',
  },
  {
    who: 'lucia', // she has only mobile lines
    heading: 'Por el momento no tenemos ofertas disponibles',
    says: 'disponibles',
    button: 'Volver al inicio',
  },
])
  test(`${who} cannot buy: ${heading} (${but?.operation ?? 'no failure'})`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn(who);
    await shows(/./);
    if (but) await backEnd(but);
    await followLink(page, ZUNFO);
    await shows(heading);
    await says(page, words);
    await expect(page.getByRole('button', { name: button })).toBeVisible();
    await (button === 'Entendido' ? tap(page, button) : pressBack(page));
    await expect(page).toHaveURL('/intranet/summary');
  });

for (const [what, follow] of [
  ['a link to the offers', (page: Page) => followLink(page, ZUNFO)],
  ['the tile of the offers', (page: Page) => tap(page, /Comprar streaming/)],
] as const)
  test(`${what} asks for the home while a line is selected`, async ({ page, shows, signIn }) => {
    await signIn('felisa');
    await shows(/¡Hola/);
    await page.locator('app-select button').click();
    await page.locator('ion-modal').getByRole('button', { name: 'Postpago' }).click();
    await shows('Accesos directos');
    await follow(page);
    await shows('Esta opción es para otro de tus servicios');
    await page.locator('ion-alert').getByRole('button').first().click();
    await shows('Zelkoran TV App Plus');
  });

test('after a sign-in with the number of a line, the tile and the links of the offers say how the home gets them', async ({
  page,
  shows,
}) => {
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
  await tap(page, 'Iniciar Sesión');
  await tap(page, 'Solo con mi móvil');
  await page.getByLabel('Número de celular Zelkoran').fill('987654321');
  await tap(page, 'Siguiente');
  await page.getByLabel('Código de 4 dígitos').pressSequentially('1234');
  const ofHome = streamingLink({ documentNumber: '11111111', publicId: '12323233', type: '1' });
  for (const follow of [
    () => tap(page, /Comprar streaming/),
    () => followLink(page, ofHome), // from the mail about a purchase
  ]) {
    await shows('¡Hola, Lucía!');
    await follow();
    await shows('Esta opción no está disponible para tu servicio');
    await says(page, 'ingresa por la opción “Todos mis productos”');
    await tap(page, 'Entiendo');
  }
  await shows('¡Hola, Lucía!');
});

test('the offers can be left while they load, and nothing opens later', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('selene');
  await shows(/¡Hola/);
  await backEnd({ operation: 'restrictions', delay: 3000 });
  await followLink(page, ZUNFO);
  await expect(page).toHaveURL('/intranet/store/store-streaming');
  await tap(page, 'Volver');
  await shows(/¡Hola/);
  await page.waitForTimeout(3500);
  await expect(page).toHaveURL('/intranet/summary');
});

test('a customer registers with a new address, and proves it by a code', async ({
  page,
  shows,
  signIn,
  requests,
  recorded,
}) => {
  const mails = bodiesOf(page, '/messages');
  await signIn('selene');
  await buy(page, shows);
  await shows('Compra exitosa');
  await page.getByRole('button', { name: 'Ir a registro' }).dblclick();
  await shows('Crea tu cuenta');
  const email = page.getByLabel('Correo electrónico');
  await email.pressSequentially('selene@');
  await says(page, 'Dominio no válido');
  await email.fill('selene@gmail');
  await expect(page.getByText('Dominio no válido')).toHaveCount(0); // the address is incomplete, but not wrong yet
  await expect(email).toHaveAttribute('aria-invalid', 'false');
  await email.fill('selene.nueva@outlook.com');
  await says(page, /Enviaremos un código de seguridad de 4 dígitos a tu correo/);
  await tap(page, 'Continuar');
  await shows(/Ingresa el código/);
  await expect(page.getByLabel('Código de 4 dígitos')).toBeFocused();
  await page.keyboard.type('9999');
  await says(page, 'El código es incorrecto');

  // another address gets its own code at once
  await pressBack(page);
  await shows('Crea tu cuenta');
  await email.fill('selene.otra@outlook.com');
  await tap(page, 'Continuar');
  await shows(/Ingresa el código/);
  // no new code for the same address: the last one is still good
  await pressBack(page);
  await email.fill('selene.otra@outlook.com');
  await tap(page, 'Continuar');
  await shows(/Ingresa el código/);
  expect(count(requests, 'POST token')).toBe(2);
  const told = await events(recorded);
  expect(told.filter(({ event }) => event.includes('spinner_p5'))).toHaveLength(2);
  expect(told.filter(({ event }) => event.includes('tiempo de carga zelkoranapp p5'))).toHaveLength(
    2,
  );
  expect(told.find(({ event }) => event.includes('dominio no valido'))!.dimensions).toEqual({
    1: '52511111',
    2: expect.any(String),
    3: expect.any(String),
    5: expect.any(String),
  });
  expect((await recorded()).map(({ what }) => what)).not.toContain('time_p3_zelkoranapp');
  await page.locator('app-code-field input').fill('1234');
  await says(page, 'Código correcto');
  await tap(page, 'Continuar');
  await shows(/Crea tu contraseña/);
  const password = page.getByLabel('Contraseña', { exact: true });
  await password.fill('zelkoran');
  await expect(password).toHaveAttribute('type', 'password');
  await says(page, 'Debe tener mayúscula');
  await password.fill('Zelkoran1!'); // has a special character, but none that counts
  await says(page, 'Caracteres especiales válidos: ~ @ _ / + : # $ & %');
  await givePassword(page);
  await shows('¡Felicidades!');
  await says(page, 'selene.otra@outlook.com');
  expect(count(requests, 'POST users')).toBe(1);
  const receiver = [{ email: 'selene.otra@outlook.com' }];
  await expect.poll(() => mails).toMatchObject([{ templateID: '380006', receiver }]);

  await pressBack(page);
  await choose(page, shows, 'Zelkoran TV App Max');
  await shows(/^Ya disfrutas de/);
  await says(page, 'selene.otra@outlook.com');
});

test('a registration that fails half way leaves no account behind, and succeeds the next time', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('selene');
  await buy(page, shows);
  await tap(page, 'Ir a registro');
  await shows('Crea tu cuenta');
  await backEnd({ operation: 'PUT api-ne-portalpublico', status: 500, times: 1 });
  await backEnd({ operation: 'deActivateService', delay: 1500, times: 1 });
  const register = async (begun: string) => {
    await page.getByLabel('Correo electrónico').fill(begun);
    await tap(page, 'selene.zelkoran@gmail.com'); // the address on file needs no code
    await tap(page, 'Continuar');
    await shows(/Crea tu contraseña/);
    await givePassword(page);
  };
  await register('sel');
  await shows('No pudimos concretar tu registro');
  await tap(page, 'Intentar nuevamente');
  await shows('Crea tu cuenta');
  await register('selene');
  await shows('¡Felicidades!');
  const undone = requests.filter((one) => /deActivateService|DELETE|POST users/.test(one));
  expect(undone).toEqual([
    'POST users',
    'POST deActivateService',
    'DELETE DNI-52511111-15250001',
    'POST users',
  ]);
});

test('when nobody knows whether a purchase has arrived, the customer is not asked to repeat it', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await page.clock.install();
  test.slow();
  await signIn('selene');
  await choose(page, shows, 'Zelkoran TV App Plus');
  await backEnd({ operation: '/events', lost: true });
  await backEnd({ operation: 'v1/restrictions', status: 500 });
  await tap(page, 'Comprar S/14.95 x3 meses');
  const end = page.getByText('Estamos procesando tu compra.');
  await runAhead(page, () => end.isVisible());
  await backEnd({ operation: 'v1/restrictions' }); // ends the failure
  await tap(page, 'Volver a mi línea');
  await choose(page, shows, 'Zelkoran TV App Plus');
  await shows(/^Ya cuentas con/);
  expect(count(requests, 'POST events')).toBe(1);
});

test('an account is created although the first answers are lost', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('jacinto');
  await toPassword(page, shows);
  const accounts = 'api-ne-portalpublico-managementgdazentaps-oc/v2';
  await backEnd({ operation: `POST ${accounts}/users`, lost: true, times: 1 });
  await backEnd({ operation: `POST ${accounts}/services`, late: 1000, times: 1 });
  await backEnd({ operation: `PUT ${accounts}/services`, lost: true, times: 1 });
  await givePassword(page);
  await expect(page.getByText('¡Felicidades!')).toBeVisible({ timeout: 20_000 });
  expect(requests.filter((one) => one.startsWith('DELETE'))).toEqual([]);
});

test('a customer is asked before an account is deleted that somebody else of the home has just created', async ({
  browser,
  context,
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('jacinto');
  await toPassword(page, shows);

  const hers = await anotherPhone(browser, context, page, 'jacinto');
  await toPassword(hers.page, hers.seen);
  await givePassword(hers.page);
  await hers.seen('¡Felicidades!');
  await hers.page.context().close();

  await givePassword(page);
  await shows('Ahora tendrás una nueva cuenta');
  await says(page, 'jacinto.zelkoran@gmail.com');
  expect(requests.filter((one) => one.startsWith('DELETE'))).toEqual([]);
  await tap(page, 'Continuar');
  await shows('Crea tu cuenta');
});

test('the page cannot be left while an account is created, and the next visit shows the account', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('selene');
  await buy(page, shows);
  await tap(page, 'Ir a registro');
  await shows('Crea tu cuenta');
  await page.getByLabel('Correo electrónico').fill('selene.zelkoran@gmail.com');
  await tap(page, 'Continuar');
  await backEnd({ operation: 'PUT api-ne-portalpublico', delay: 5000 });
  await givePassword(page);
  await expect.poll(() => count(requests, 'PUT services')).toBe(1);
  await pressBack(page);
  await shows('¡Felicidades!');
  await says(page, 'selene.zelkoran@gmail.com');

  await pressBack(page);
  await choose(page, shows, 'Zelkoran TV App Max');
  await shows(/^Ya disfrutas de/);
  for (const price of ['S/14.95 x3 meses', 'S/ 29.90 al mes']) await says(page, price);
  expect(count(requests, 'POST users')).toBe(1);
});

test('a buyer can register although the announcement of the purchase was missed', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('selene');
  await backEnd({ operation: 'notificationParameters', lost: true, times: 1 });
  await buy(page, shows);
  await tap(page, 'Ir a registro');
  await giveAddress(page, shows, 'selene');
  await givePassword(page);
  await shows('¡Felicidades!');
});

test('an account is not created with half a password when the customer changes it during a slow answer', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('selene');
  await backEnd({ operation: 'notificationParameters', lost: true, times: 1 });
  await buy(page, shows);
  await tap(page, 'Ir a registro');
  await giveAddress(page, shows, 'selene');
  await backEnd({ operation: 'v3/sales', delay: 3000, times: 1 });
  const answered = page.waitForResponse(/v3\/sales/);
  await givePassword(page);
  await page.getByLabel('Contraseña', { exact: true }).fill('Otra');
  await answered;
  await expect(page.locator('[aria-busy=true]')).toHaveCount(0);
  expect(count(requests, 'POST users')).toBe(0);
  await givePassword(page);
  await shows('¡Felicidades!');
});

test('an e-mail address of another account is refused, and the registration waits for the announced purchase', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('selene');
  await backEnd({ operation: 'notificationParameters', status: 500, times: 1 });
  await buy(page, shows);
  await tap(page, 'Ir a registro');
  await shows('Crea tu cuenta');
  await page.getByLabel('Correo electrónico').fill('candela.zelkoran@gmail.com');
  await tap(page, 'Continuar');
  await shows(/Ingresa el código/);
  await page.locator('app-code-field input').fill('1234');
  await tap(page, 'Continuar');
  await backEnd({ operation: 'v3/sales', body: { exceptionId: 'SVC1006' }, times: 1 });
  await givePassword(page);
  await shows('Estamos procesando tu compra.');
  await tap(page, 'Volver a mi línea');

  // by now the sales show the purchase
  await choose(page, shows, 'Zelkoran TV App Plus');
  await shows(/^Ya cuentas con/);
  await tap(page, 'Continuar');
  await shows('Crea tu cuenta');
  await page.getByLabel('Correo electrónico').fill('candela.zelkoran@gmail.com');
  await tap(page, 'Continuar');
  await shows(/Ingresa el código/);
  await page.locator('app-code-field input').fill('1234');
  await tap(page, 'Continuar');
  await givePassword(page);
  await shows('Correo asociado a otra cuenta');
  await tap(page, 'Ir al registro');
  await shows('Crea tu cuenta');
});

test('an older account is deleted first, and three failures lead to the support', async ({
  page,
  shows,
  signIn,
  backEnd,
  recorded,
}) => {
  await signIn('azucena');
  await buy(page, shows);
  await tap(page, 'Ir a registro');
  await shows('Ahora tendrás una nueva cuenta');
  await says(page, 'azucena.antes@gmail.com');
  await backEnd({ operation: 'deActivateService', status: 500, times: 3 });
  await tap(page, 'Continuar');
  for (let time = 0; time < 2; time++) {
    await shows('¡Algo Sucedió!');
    await tap(page, 'Reintentar');
  }
  await shows('¡Algo Sucedió!');
  await expect(page.getByRole('button', { name: 'Reintentar' })).toHaveCount(0);
  await tap(page, 'Ir a soporte WhatsApp');
  await expect.poll(() => outside(recorded)).toContain('/soporte-streaming');

  await tap(page, 'Volver');
  await choose(page, shows, 'Zelkoran TV App Plus');
  await tap(page, 'Continuar');
  await shows('Ahora tendrás una nueva cuenta');
  await tap(page, 'Continuar');
  await shows('Crea tu cuenta');
  // the reports count twice: a page that opens with the question, and a deletion that fails
  const told = (await events(recorded)).map(({ event }) => event);
  expect(told.filter((event) => event === 'pageview view p4_zelkoranapp')).toHaveLength(1 + 2);
  expect(told.filter((event) => /^tiempo de carga zelkoranapp p4/.test(event))).toHaveLength(7);
  expect(told.filter((event) => event === 'pageview view error eliminacion')).toHaveLength(3);
});

test('an account whose deletion was not answered is gone, and is not deleted again', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('azucena');
  await buy(page, shows);
  await tap(page, 'Ir a registro');
  await shows('Ahora tendrás una nueva cuenta');
  await backEnd({ operation: 'DELETE api-ne-portalpublico', lost: true, times: 1 });
  await backEnd({ operation: 'v2/accounts', status: 500, times: 1 });
  await tap(page, 'Continuar');
  await shows('Crea tu cuenta');
});

for (const [who, account, heading, button] of [
  ['severo', 'was suspended', 'Ahora tendrás una nueva cuenta', 'Continuar'],
  ['melina', 'was created only in part', 'Nuestro sistema falló', 'Ir al registro'],
])
  test(`a customer can register although the account ${account}`, async ({
    page,
    shows,
    signIn,
  }) => {
    await signIn(who);
    await choose(page, shows, 'Zelkoran TV App Plus');
    await shows(/^Ya cuentas con/);
    await tap(page, 'Continuar');
    await giveAddress(page, shows, who);
    await givePassword(page);
    await shows(heading);
    await tap(page, button);
    await giveAddress(page, shows, who);
    await givePassword(page);
    await shows('¡Felicidades!');
  });

for (const [state, status, statusChangeReason] of [
  ['is under way', 'submitted', undefined],
  ['was entered an hour ago', 'accepted', 'INGRESADO'],
])
  test(`a buyer without an account can register while the purchase ${state}, although the home's services show it`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn('jacinto');
    const creationDate = new Date(Date.now() - 3_600_000).toISOString();
    const productOffering = { id: '50817265' };
    const sale = { id: 'S1', status, statusChangeReason, creationDate, productOffering };
    await backEnd({ operation: 'v3/sales', body: [sale] });
    await toPassword(page, shows);
    await givePassword(page);
    await shows('¡Felicidades!');
  });

test('a registration begins again after the phone has ended the app', async ({
  page,
  phone,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('jacinto');
  await toPassword(page, shows);
  await backEnd({ operation: 'v2/services', delay: 4000, times: 1 });
  const sent = page.waitForRequest(/v2\/services/);
  await givePassword(page);
  await sent;
  phone.endApp();
  await page.goto('/');
  await toPassword(page, shows);
  await givePassword(page);
  await shows('¡Felicidades!');
});

test('too many wrong codes close the flow for a while', async ({ page, shows, signIn }) => {
  await signIn('jacinto');
  await choose(page, shows, 'Zelkoran TV App Plus');
  await shows(/^Ya cuentas con/);
  await tap(page, 'Continuar');
  await shows('Crea tu cuenta');
  await page.getByLabel('Correo electrónico').fill('jacinto.nuevo@outlook.com');
  await tap(page, 'Continuar');
  await shows(/Ingresa el código/);
  const code = page.locator('app-code-field input');
  for (let left = 4; left >= 0; left--) {
    await code.fill('');
    await code.fill('9999');
    if (left === 2) await says(page, 'Tienes 02 intentos');
    if (left) await says(page, 'El código es incorrecto');
  }
  for (let visit = 0; visit < 2; visit++) {
    await shows('Lo sentimos');
    await tap(page, 'Aceptar');
    await shows(/¡Hola/);
    if (!visit) await choose(page, shows, 'Zelkoran TV App Plus');
  }
});

test('an owner of the service sees its contents', async ({ page, shows, signIn, recorded }) => {
  await signIn('candela');
  await choose(page, shows, 'Zelkoran TV App Max');
  await shows('Ya disfrutas de Zelkoran TV App');
  await says(page, 'candela.zelkoran@gmail.com');
  // two offers bring her service, and nobody knows which one she has bought
  await expect(page.locator('app-zunfo').getByText(/Max|Pago mensual/)).toHaveCount(0);
  await tap(page, 'Preguntas frecuentes');
  await expect(page.locator('app-question-answer img[src*="streaming/logo"]')).toBeVisible();
  await tap(page, '¿Qué es Zelkoran TV App?');
  await says(page, 'Canales en vivo y películas');
  await pressBack(page);
  await pressBack(page);
  await shows(/^Ya disfrutas de/);
  await tap(page, 'Ir a Zelkoran TV app');
  await expect.poll(() => outside(recorded)).toContain('/tv-app');
  expect(await searches(recorded)).toBe(0); // the reports have no load times for lines with add-ons
  await tap(page, 'Dar de baja');
  // not the free session, which she has, too
  await expect(page).toHaveURL(/form\/cancel_additional_service\?name=SVA.*X2$/);
});

test('a further session, picked in the store, is sold by an adviser', async ({
  page,
  shows,
  signIn,
  recorded,
}) => {
  await signIn('porfirio');
  await shows(/¡Hola/);
  await page.getByRole('tab', { name: 'Tienda' }).click();
  await tap(page, 'Servicios de Streaming');
  await shows('Zelkoran TV App Plus');
  await tap(page, 'Ver detalle: Zelkoran TV App Plus');
  await tap(page, 'Comprar S/14.95 x3 meses');
  await shows('Adquiere una reproducción adicional');
  await tap(page, 'Ir a Whatsapp');
  await expect.poll(() => outside(recorded)).toContain('/whatsapp/streaming');
  await pressBack(page);
  await shows(/¡Hola/);
});

test('a link leads to the offer for the home that it names, and nowhere for another customer', async ({
  page,
  shows,
  signIn,
  requests,
  recorded,
}) => {
  const params = {
    documentNumber: '38383838',
    publicId: '12323233',
    svaName: 'SVA ZELKORAN TV APP INTERNET',
    productName: 'TV App',
    type: '2',
  };
  await signIn('victor');
  await shows(/¡Hola/);
  const visited: string[] = [];
  page.on('framenavigated', (frame) => visited.push(frame.url()));
  const mine = streamingLink(params);
  for (const link of [
    streamingLink({ ...params, documentNumber: '1' }),
    streamingLink({ ...params, publicId: '1' }),
    `${mine.slice(0, -9)}AAAAAAAA=`,
  ]) {
    visited.length = 0;
    await followLink(page, link);
    await expect.poll(() => visited.at(-1)).toMatch(/summary$/);
    expect(visited[0]).toContain('zunfo-external');
  }
  expect(requests).not.toContain('GET accounts');

  const before = (await events(recorded)).length;
  await followLink(page, mine);
  await shows('TV App');
  const told = (await events(recorded)).slice(before);
  const waits = told.filter(({ event }) => /spinner_p1|zelkoranapp p1/.test(event));
  // the start counts twice when the link has selected another line
  expect(waits.map(({ event, dimensions }) => [event.split(' ')[0], dimensions[5]])).toEqual([
    ['pageview', 'TV App'],
    ['pageview', 'TV App'],
    ['tiempo', 'TV App'],
  ]);
  await says(page, '+90 Canales en VIVO');
  await says(page, 'Comprar S/ 34.90 al mes');
  await pressBack(page);
  await shows(/¡Hola/);
  await expect(page.getByRole('button', { name: '12323233 Internet' })).toBeVisible();
});

test('a link opens the offer that it names, or else the last offer of its service', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('selene');
  const discounted = ['Precio regular: S/ 29.90 al mes', 'Comprar S/14.95 x3 meses'];
  for (const [productName, shown, ...prices] of [
    ['Zelkoran TV App Plus', 'Zelkoran TV App Plus', ...discounted],
    ['TV App', 'Zelkoran TV App Max', 'Comprar S/ 39.90 al mes'],
  ]) {
    await shows(/¡Hola/);
    const svaName = 'SVA ZELKORAN TV APP TV X2';
    const params = { documentNumber: '52511111', publicId: '15250001', svaName, type: '2' };
    await followLink(page, streamingLink({ ...params, productName }));
    await shows(shown);
    for (const price of prices) await says(page, price);
    await pressBack(page);
  }
});

test('a link leads the buyer of an offer to its registration', async ({ page, shows, signIn }) => {
  await signIn('selene');
  await shows(/¡Hola/);
  const link = streamingLink({
    documentNumber: '52511111',
    publicId: '15250001',
    svaName: 'SVA ZELKORAN TV APP TV X2',
    productName: 'Zelkoran TV App Max',
    price: '39.90',
    type: '1',
  });
  await followLink(page, link);
  await shows(hasMax);
  await tap(page, 'Continuar');
  await giveAddress(page, shows, 'selene');
  await givePassword(page);
  await shows('¡Felicidades!');
  await says(page, 'S/ 39.90');
});

test('a link to another offer shows an owner what she has', async ({ page, shows, signIn }) => {
  const hers = { documentNumber: '52533333', publicId: '15250003' };
  await signIn('candela');
  for (const other of [
    { svaName: 'SVA ZELKORAN TV APP TV', productName: 'TV App', price: '0', type: '1' },
    { svaName: 'SVA ZELKORAN TV APP TV X2', productName: 'TV App Max', price: '39.9', type: '2' },
  ]) {
    await shows(/¡Hola/);
    await followLink(page, streamingLink({ ...hers, ...other }));
    await shows('Ya disfrutas de Zelkoran TV App');
    await says(page, /2 sesiones en\s+simultáneo/);
    // two offers bring her service, and nobody knows which one she has bought
    await expect(page.locator('app-zunfo').getByText(/Max|Pago mensual/)).toHaveCount(0);
    await pressBack(page);
  }
});

test('an old link to the free session registers the customer for the two paid ones', async ({
  page,
  shows,
  signIn,
}) => {
  const old = { svaName: 'SVA ZELKORAN TV APP TV', productName: 'TV App', price: '0', type: '1' };
  await signIn('jacinto');
  await shows(/¡Hola/);
  await followLink(
    page,
    streamingLink({ ...old, documentNumber: '52544444', publicId: '15250004' }),
  );
  await shows(/^Ya cuentas con/);
  await tap(page, 'Continuar');
  await giveAddress(page, shows, 'jacinto');
  const brings = page.waitForRequest(/aditionalInfo10=CPS/);
  await givePassword(page);
  expect((await brings).url()).toContain(encodeURIComponent('SVA ZELKORAN TV APP TV X2'));
});

for (const who of ['jacinto', 'selene', 'isidora'])
  test(`${who} reads at once that the face scan is too old`, async ({ page, shows, signIn }) => {
    await page.setViewportSize({ width: 320, height: 568 });
    await page.addInitScript(() => {
      const getVersion = () => Promise.resolve({ version: '0.0.1' });
      Object.assign(globalThis, { pluginDoubles: { FaceScan: { getVersion } } });
    });
    await signIn(who);
    if (who === 'isidora') {
      await shows(/¡Hola/);
      await open(page, '/intranet/disney');
    } else await choose(page, shows, 'Zelkoran TV App Plus');
    await shows(/Zelkoran TV App Plus|Sin costo adicional/);
    await expect(page.getByText('deberás volver a iniciar la activación')).toBeInViewport();
    await expect(page.getByRole('button', { name: /Actualizar app/i })).toBeInViewport();
  });
