import type { Page } from '@playwright/test';
import { expect, hasFetchedAhead, pressBack, tapBack, tapTwice, test } from '../journey.ts';

const type = async (page: Page, password: string) => {
  for (const digit of password)
    await page.getByRole('button', { name: digit, exact: true }).click();
};

const toDocument = async (page: Page, documentNumber: string) => {
  await page.getByRole('button', { name: 'Iniciar Sesión' }).click();
  await page.getByRole('button', { name: 'Todos mis productos' }).click();
  await page.getByLabel('Nº de documento').fill(documentNumber);
  await page.getByRole('button', { name: 'Continuar' }).click();
};

test('a new customer sees the tutorial once, signs in by document, and is greeted @iphone', async ({
  page,
  shows,
}) => {
  await page.goto('/');
  await shows('Todo lo tuyo, en un solo lugar');
  for (let slide = 1; slide < 4; slide++)
    await page.getByRole('button', { name: 'Siguiente' }).click();
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await shows('Mi Zelkoran');

  await page.getByRole('button', { name: 'Iniciar Sesión' }).click();
  await shows('Iniciar sesión');
  await page.getByRole('button', { name: 'Todos mis productos' }).click();
  await shows('¡Genial!');
  await page.getByLabel('Nº de documento').pressSequentially('11-111 111'); // separators are removed
  await page.getByRole('button', { name: 'Continuar' }).click();
  await shows('Ingresa tu contraseña');
  await expect(page.getByRole('heading', { name: 'Ingresa tu contraseña' })).toBeFocused();

  await type(page, '654321');
  await expect(page.getByText('La contraseña no coincide')).toBeVisible();
  await expect(page.getByRole('button', { name: '1', exact: true })).toBeFocused();
  await shows('Ingresa tu contraseña');
  for (let digit = 0; digit < 6; digit++)
    await page.getByRole('button', { name: 'Borrar' }).click();
  await expect(page.getByText('La contraseña no coincide')).toBeHidden();

  await type(page, '123456'); // the sixth digit sends the password
  await shows('¡Hola, Lucía!');
  await expect(page.getByText('18.5 GB')).toBeVisible();

  const stored = await page.evaluate(() => Object.values(localStorage).join());
  // neither a token nor the password is stored unencrypted; encrypted texts have no full stop
  expect(stored).not.toMatch(/eyJ[\w-]+\.|\b123456\b/);
  await page.reload();
  await shows('¡Hola, Lucía!'); // without tutorial or sign-in
});

const start = async (page: Page) => {
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
};

test('an error before the sign-in does not count for the first start after it', async ({
  page,
  shows,
  backEnd,
}) => {
  const understand = async () => {
    await shows('¡Oh no, algo sucedió!');
    await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  };
  await backEnd({ operation: 'settingsapp', status: 500, times: 2 }); // once for the request ahead, once for the start
  await start(page);
  await understand();
  await backEnd({ operation: 'v1/products', status: 500, times: 1 });
  await toDocument(page, '11111111');
  await type(page, '123456');
  await understand();
  await shows('¡Hola, Lucía!'); // without another sign-in
});

test('without the content files both ways in can be used', async ({ page, shows }) => {
  await page.route('**/onboarding/*.json?*', (route) => route.fulfill({ status: 404 }));
  await page.goto('/');
  await shows('Mi Zelkoran');
  await page.getByRole('button', { name: 'Registrarme' }).click();
  await shows('¡Hola!');
  await tapBack(page);
  await page.getByRole('button', { name: 'Iniciar Sesión' }).click();
  await shows('Iniciar sesión');
});

test('a locked account shows the lock at the document, the password and the recovery', async ({
  page,
  shows,
  backEnd,
}) => {
  await start(page);
  await toDocument(page, '99999999');
  await shows('Máximo de intentos permitidos');
  await expect(page.getByText('en 15 minutos.')).toBeVisible();
  await page.getByRole('button', { name: 'Ir al inicio' }).click();
  await shows('Mi Zelkoran');

  await toDocument(page, '11111111'); // the gateway has locked the other account only, not this phone
  await shows('Ingresa tu contraseña');
  await backEnd({ operation: 'logindocument', status: 423, times: 1 });
  await type(page, '123456');
  await shows('Máximo de intentos permitidos');
  await page.getByRole('button', { name: 'Ir al inicio' }).click();

  await toDocument(page, '11111111');
  await page.getByRole('button', { name: '¿Olvidaste tu contraseña?' }).click();
  await backEnd({ operation: 'generatecodeotp', status: 423 });
  await page.getByRole('button', { name: '987 654' }).click();
  await shows('Máximo de intentos permitidos');
});

test('an unknown document can be corrected four times, then the phone is locked for 15 minutes', async ({
  page,
  shows,
  requests,
}) => {
  test.slow();
  const number = page.getByLabel('Nº de documento');
  const tryDocument = async (documentNumber: string) => {
    await number.fill(documentNumber);
    await page.getByRole('button', { name: 'Continuar' }).click();
  };
  await start(page);
  await toDocument(page, '87654321');
  await shows('Te ayudaremos a ingresar');
  await expect(page.getByText('DNI 87654321')).toBeVisible();
  await page.getByRole('button', { name: 'corrígelo aquí' }).click();
  await shows('¡Genial!');
  for (const tries of ['', 'Tienes 2 intentos más', 'Último intento']) {
    await tryDocument('87654321');
    await page.getByRole('button', { name: 'corrígelo aquí' }).click();
    await page.getByLabel('Código de la imagen').fill('1234');
    await page.getByRole('button', { name: 'Validar código' }).click();
    await expect(page.getByText('Solo ingresa tu documento')).toBeVisible();
    if (tries) await expect(page.getByText(tries)).toBeVisible();
  }
  await shows('¡Genial!');
  await tryDocument('87654321');
  await shows('Máximo de intentos permitidos');

  await page.reload();
  await shows('¡Genial!');
  requests.length = 0;
  await tryDocument('11111111'); // the lock is for all documents on this phone
  await shows('Máximo de intentos permitidos');
  expect(requests).toEqual([]);

  await page.clock.setFixedTime(Date.now() + 15 * 60_000);
  await page.getByRole('button', { name: 'Ir al inicio' }).click();
  await toDocument(page, '87654321');
  await page.getByRole('button', { name: 'corrígelo aquí' }).click();
  await shows('¡Genial!'); // counts as the first failure again, so there is no captcha
});

test('without a network the customer sees why, and goes on when it is back', async ({
  page,
  context,
  shows,
}) => {
  await start(page);
  await hasFetchedAhead(page);
  await page.waitForLoadState('networkidle');
  await page.getByRole('button', { name: 'Iniciar Sesión' }).click();
  await page.getByRole('button', { name: 'Todos mis productos' }).click();
  await page.getByLabel('Nº de documento').fill('11111111');
  await context.setOffline(true);
  await page.getByRole('button', { name: 'Continuar' }).click();
  await shows('¡Oh no, parece qué no tienes conexión!');
  await context.setOffline(false);
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await page.goto('/'); // a new start, as after Android has closed the app
  await shows('Mi Zelkoran');
  await toDocument(page, '11111111');
  await shows('Ingresa tu contraseña');
});

test('a failing gateway shows the code that an adviser asks for', async ({
  page,
  shows,
  backEnd,
}) => {
  await backEnd({ operation: 'logindocument', status: 500 });
  await start(page);
  await toDocument(page, '11111111');
  await shows('¡Oh no, algo sucedió!');
  await expect(page.getByText('Código de error: MSLD-500')).toBeVisible();
  await page.getByText('Volver al inicio').click();
  await shows('Mi Zelkoran');
});

test("the phone's back button leads through the steps like the arrow", async ({ page, shows }) => {
  await start(page);
  await toDocument(page, '87654321');
  await shows('Te ayudaremos a ingresar');
  await pressBack(page);
  await shows('¡Genial!');
  await page.getByLabel('Nº de documento').fill('11111111');
  await page.getByRole('button', { name: 'Continuar' }).click();
  await shows('Ingresa tu contraseña');
  await pressBack(page);
  await shows('¡Genial!');
  await pressBack(page);
  await shows('Iniciar sesión');
  await pressBack(page);
  await shows('Mi Zelkoran');
});

test('a second quick tap types nothing into the password', async ({ page, shows }) => {
  await start(page);
  await page.getByRole('button', { name: 'Iniciar Sesión' }).click();
  await page.getByRole('button', { name: 'Todos mis productos' }).click();
  await page.getByLabel('Nº de documento').fill('11111111');
  await tapTwice(page, page.getByRole('button', { name: 'Continuar' }));
  await shows('Ingresa tu contraseña');
  await type(page, '123456');
  await shows('¡Hola, Lucía!');
});

for (const { name, answer } of [
  { name: 'cannot be read', answer: { nonsense: true } },
  { name: 'is empty', answer: { body: null } },
] as const)
  test(`an answer to the password that ${name} shows an error, and the next try works`, async ({
    page,
    shows,
    backEnd,
  }) => {
    await start(page);
    await toDocument(page, '11111111');
    await shows('Ingresa tu contraseña');
    await backEnd({ operation: 'logindocument', times: 1, ...answer });
    await type(page, '123456');
    await shows('¡Oh no, algo sucedió!');
    await page.getByText('Volver al inicio').click();
    await toDocument(page, '11111111');
    await type(page, '123456');
    await shows('¡Hola, Lucía!');
  });

test('an unreadable answer about a document or a number shows an error', async ({
  page,
  shows,
  backEnd,
}) => {
  await backEnd({ operation: 'logindocument', nonsense: true });
  await backEnd({ operation: 'generatecodeotp', nonsense: true });
  await start(page);
  await toDocument(page, '11111111');
  await shows('¡Oh no, algo sucedió!');
  await page.getByText('Volver al inicio').click();
  await page.getByRole('button', { name: 'Iniciar Sesión' }).click();
  await page.getByRole('button', { name: 'Solo con mi móvil' }).click();
  await page.getByLabel('Número de celular Zelkoran').fill('987654321');
  await page.getByRole('button', { name: 'Siguiente' }).click();
  await shows('¡Oh no, algo sucedió!');
});

test('the sign-in goes on without texts that do not load', async ({ page, shows }) => {
  await page.route('**/general-parameter.json*', () => undefined); // never answered
  await start(page);
  await toDocument(page, '11111111');
  await shows('Ingresa tu contraseña');
  await type(page, '123456');
  await shows('¡Hola, Lucía!');
});

test('after a reload the sign-in begins with the document', async ({ page, shows }) => {
  await start(page);
  await toDocument(page, '11111111');
  await shows('Ingresa tu contraseña');
  await page.reload();
  await shows('¡Genial!');
  await expect(page).toHaveURL(/stepOrigin=1$/); // the page to which a captcha would lead back
});

test('the time of a sign-in is reported, but not after the phone has ended the app meanwhile', async ({
  page,
  shows,
  backEnd,
  recorded,
}) => {
  const times = async () =>
    (await recorded()).filter(({ what }) => what === 'view_onb_carga_login_tiempo').length;
  await start(page);
  await toDocument(page, '11111111');
  await type(page, '123456');
  await shows('¡Hola, Lucía!');
  await expect.poll(times).toBe(1);
  await page.getByRole('button', { name: 'Mi perfil' }).click();
  await page.getByRole('button', { name: 'Cerrar sesión' }).click();
  await page.getByRole('button', { name: 'Si, cerrar sesión' }).click();
  await shows('Mi Zelkoran');
  await toDocument(page, '11111111');
  await backEnd({ operation: 'productconvergent-oc/v1/products', delay: 5000, times: 1 });
  const products = page.waitForRequest(/productconvergent-oc\/v1\/products/);
  await type(page, '123456');
  await products;
  await page.goto('/');
  await shows('¡Hola, Lucía!');
  await page.getByRole('button', { name: 'Mi perfil' }).click(); // the home has reported by then
  await expect(page.getByText('Titular')).toBeVisible();
  expect(await times()).toBe(0);
});

test('an unreadable session shows an error', async ({ page, shows, backEnd }) => {
  await start(page);
  await toDocument(page, '11111111');
  await shows('Ingresa tu contraseña');
  await backEnd({ operation: 'logindocument', change: { jwt: 'no token' } });
  await type(page, '123456');
  await shows('¡Oh no, algo sucedió!');
  await expect(page.getByText('Código de error: MSLD-', { exact: true })).toBeVisible();
});

const holder = { document: { documentType: 'DNI', documentNumber: '11111111' } };
const captcha = { accessCount: 2, resumeToStep: { stepLogin: 'step-captcha-validate' } };

for (const { name, access, stored, heading, back } of [
  {
    name: 'the captcha of a document',
    access: 'owner',
    stored: { validateStepsAndDataLoginOwner: { ...captcha, ...holder } },
    heading: 'Ingresa el código',
    back: 'DNI 11111111',
  },
  {
    name: 'the captcha of a number',
    access: 'user',
    stored: { validateStepsAndDataLoginUser: { ...captcha, document: '900000000' } },
    heading: 'Ingresa el código',
    back: '900 000 000',
  },
  {
    name: 'a captcha without a document',
    access: 'owner',
    stored: { validateStepsAndDataLoginOwner: captcha },
    heading: '¡Genial!',
    back: 'Elige tu forma de ingreso',
  },
  {
    name: 'the password after a recovery',
    access: 'owner',
    stored: { returnToLoginPassword: true, dataUserStorage: holder },
    heading: 'Ingresa tu contraseña',
    back: 'Solo ingresa tu documento de identidad',
  },
])
  test(`a customer goes on at ${name}, and can go back`, async ({ page, shows }) => {
    await page.addInitScript((entries) => {
      for (const [key, value] of Object.entries(entries))
        localStorage.setItem(key, JSON.stringify(value));
    }, stored);
    await page.goto(`/auth-tobe/login/${access}?stepOrigin=1`);
    await shows(heading);
    await tapBack(page);
    await expect(page.getByText(back)).toBeVisible();
  });
