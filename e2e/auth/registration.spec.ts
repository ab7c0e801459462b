import type { Page } from '@playwright/test';
import { bodiesOf, expect, pressBack, runAhead, tapTwice, test } from '../journey.ts';

const CODE = 'Ingresa el código que enviamos a tu celular';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

const toRegistration = async (page: Page, who: 'Soy titular' | 'Soy usuario') => {
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
  await press(page, 'Registrarme');
  await press(page, who);
};
const giveDocument = async (page: Page, documentNumber: string) => {
  await page.getByLabel('Nº de documento').fill(documentNumber);
  await press(page, 'Continuar');
};
const giveMail = async (page: Page, address: string) => {
  await page.getByLabel('Correo electrónico').fill(address);
  await press(page, 'Continuar');
};
const type = async (page: Page, password: string) => {
  for (const digit of password) await press(page, digit);
};
const createPassword = async (page: Page, password: string, repeated = password) => {
  await expect(page.getByRole('heading', { name: 'Crea tu contraseña' })).toBeFocused();
  await type(page, password);
  await expect(page.getByRole('heading', { name: 'Repite tu contraseña' })).toBeFocused();
  await type(page, repeated);
};
const typeCode = (page: Page, code: string) =>
  page.getByLabel('Código de 4 dígitos').pressSequentially(code);
const askForCode = async (page: Page) => {
  await page.clock.fastForward('00:30');
  await press(page, 'Reenviar código');
};
const passCaptcha = async (page: Page) => {
  await page.getByLabel('Código de la imagen').fill('1234');
  await press(page, 'Validar código');
};
const stored = (page: Page) => page.evaluate(() => Object.values(localStorage).join());

test('a holder opens an account with a code to the line of her choice', async ({ page, shows }) => {
  const accounts = bodiesOf(page, '/register');
  await toRegistration(page, 'Soy titular');
  await shows('¡Genial!');
  await page.getByLabel('Nº de documento').fill('43215678');
  const terms = page.getByRole('checkbox', { name: 'política de privacidad' });
  await terms.uncheck();
  await expect(page.getByRole('button', { name: 'Continuar' })).toBeDisabled();
  await press(page, 'política de privacidad');
  await expect(page.getByText('Datos que tratamos')).toBeVisible();
  await press(page, 'Aceptar');
  await expect(terms).toBeChecked();
  await page.getByRole('checkbox', { name: 'promociones y novedades' }).uncheck();
  await press(page, 'Continuar');
  await shows('Ingresa tu correo electrónico');
  await press(page, 'Volver');
  await shows('¡Genial!');
  await giveDocument(page, '43215678'); // offers stay refused
  await giveMail(page, 'alex@example.com');
  await createPassword(page, '246810');
  await shows('Te enviaremos un código de seguridad por SMS');
  const line = page.getByRole('button', { name: '932 156 ***' });
  await line.click();
  await shows(CODE);
  await press(page, 'Volver');
  // the password is not stored, nor the lines of a document that somebody has only typed
  expect(await stored(page)).not.toMatch(/246810|943215678|932156780/);
  await line.click();
  await typeCode(page, '1234');
  await shows('¡Hola, Alex!');
  expect(accounts).toEqual([
    {
      userId: '43215678',
      documentType: 'DNI',
      documentNumber: '43215678',
      email: 'alex@example.com',
      phoneNumber: '932156780',
      password: '246810',
      validationMethod: 'SMS',
      fullName: 'Alex Nuevo Rojas',
      firstName: 'Alex',
      lastName: 'Nuevo Rojas',
      consentValue: '0',
      changeRegister: '0',
    },
  ]);
  expect(await stored(page)).not.toMatch(/246810|eyJ[\w-]+\./);
});

test('a holder with one line gets the code there, and may choose the password again', async ({
  page,
  shows,
  backEnd,
}) => {
  await backEnd({ operation: 'userregister', delay: 1000 });
  await toRegistration(page, 'Soy titular');
  await giveDocument(page, '50505050');
  await giveMail(page, 'rosa@example.com');
  await createPassword(page, '246810', '246811');
  for (let again = 0; again < 2; again++) {
    await expect(page.getByText('La contraseña no coincide')).toBeVisible();
    await press(page, 'Borrar');
    await type(page, again ? '111111' : '1');
  }
  await shows('Ups!');
  await press(page, 'Crear contraseña');
  await createPassword(page, '135791');
  await shows(CODE);
  await press(page, 'Volver');
  await expect(page.getByText('Crea tu contraseña')).toBeVisible();
  expect(await stored(page)).not.toMatch(/135791|955333111/);
  await createPassword(page, '246810');
  await typeCode(page, '1234');
  await expect(page.getByLabel('Cargando')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Volver' })).toHaveCount(0);
  await shows('¡Hola, Rosa!');
});

test('a holder whose last name is missing can open an account', async ({
  page,
  shows,
  backEnd,
}) => {
  await backEnd({ operation: 'validateuser', change: { lastName: null } });
  await toRegistration(page, 'Soy titular');
  await giveDocument(page, '50505050');
  await giveMail(page, 'rosa@example.com');
  await createPassword(page, '246810');
  await typeCode(page, '1234');
  await shows('¡Hola, Rosa!');
});

for (const { how, ...answer } of [
  { how: 'lost', lost: true as const },
  { how: 'late', late: 2000 },
  { how: 'empty', body: null },
])
  test(`a registration signs the customer in although its answer is ${how}`, async ({
    page,
    shows,
    backEnd,
  }) => {
    await page.clock.install();
    await backEnd({ operation: 'userregister', ...answer });
    await toRegistration(page, 'Soy titular');
    await giveDocument(page, '50505050');
    await giveMail(page, 'rosa@example.com');
    await createPassword(page, '246810');
    await typeCode(page, '1234');
    await runAhead(page, () => page.getByText('¡Hola, Rosa!').isVisible());
    await shows('¡Hola, Rosa!');
  });

test('a second quick tap types nothing into the password', async ({ page, shows }) => {
  await toRegistration(page, 'Soy titular');
  await giveDocument(page, '50505050');
  await page.getByLabel('Correo electrónico').fill('rosa@example.com');
  await tapTwice(page, page.getByRole('button', { name: 'Continuar', exact: true }));
  await expect(page.getByText('0 de 6 dígitos')).toBeAttached();
  await type(page, '246810');
  for (const step of ['Repite tu contraseña', 'Crea tu contraseña']) {
    await shows(step);
    await tapTwice(page, page.getByRole('button', { name: 'Volver' }));
  }
  await shows('Ingresa tu correo electrónico');
});

/** Steps of a registration, each with the operation that has to accept it. */
const STEPS = [
  ['validateuser', (page: Page) => giveDocument(page, '43215678')],
  ['validateuser', (page: Page) => giveMail(page, 'alex@example.com')],
  [
    'generatecodeotp',
    async (page: Page) => {
      await createPassword(page, '246810');
      await page.getByRole('button', { name: '932 156 ***' }).click();
    },
  ],
  ['loginotp', (page: Page) => typeCode(page, '9999')],
] as const;

test('an unreadable answer stops the registration at every step', async ({
  page,
  shows,
  backEnd,
  requests,
}) => {
  test.slow();
  await toRegistration(page, 'Soy titular');
  for (const [last, [operation]] of STEPS.entries()) {
    for (const [, take] of STEPS.slice(0, last)) await take(page);
    await backEnd({ operation, nonsense: true, times: 1 });
    await STEPS[last][1](page);
    await shows('¡Oh no, algo sucedió!');
    await page.getByText('Volver al inicio').click();
    await press(page, 'Registrarme');
    await press(page, 'Soy titular');
  }
  expect(requests).not.toContain('POST register');
});

test('a holder of home services gets the code on the contact number, or writes to an adviser', async ({
  page,
  shows,
  recorded,
  isIphone,
}) => {
  await toRegistration(page, 'Soy titular');
  await giveDocument(page, '70707070');
  await giveMail(page, 'teresa@example.com');
  await createPassword(page, '246810');
  await shows('No encontramos un celular a tu nombre');
  await press(page, 'Escríbenos por WhatsApp');
  expect(await recorded()).toContainEqual(
    expect.objectContaining({ to: 'browser', with: expect.stringMatching(/whatsapp$/) }),
  );
  await press(page, 'Volver');
  await page.route(/general-parameter/, (route) => route.fulfill({ json: [null] }));
  await createPassword(page, '246810');
  await shows('Ups!'); // the app has its own text when there is none in the parameters
  await press(page, 'Volver al inicio');
  await shows('Mi Zelkoran');

  await press(page, 'Registrarme');
  await press(page, 'Soy titular');
  await giveDocument(page, '60606060');
  await giveMail(page, 'julio@example.com');
  await createPassword(page, '246810');
  await expect(page.getByText('El que registraste al momento')).toBeVisible();
  await typeCode(page, '1234');
  await shows('¡Listo!');
  if (!isIphone) await pressBack(page); // must not lead to the start: the sign-in follows in a moment
  await shows('¡Hola, Julio!');
  const starts = (await recorded()).filter(({ what }) => what === 'View_Home_Inicio');
  expect(starts).toHaveLength(2);
});

test('a document with an account can be tried five times', async ({ page, shows, requests }) => {
  test.slow();
  await toRegistration(page, 'Soy titular');
  await giveDocument(page, '11111111');
  await shows('Documento ya registrado');
  await expect(page.getByText('DNI: 11111111')).toBeVisible();
  await press(page, 'Volver al intentar');
  for (const tries of ['', 'Tienes 2 intentos más', 'Último intento']) {
    await giveDocument(page, '11111111');
    await press(page, 'Volver al intentar');
    await page.getByRole('heading', { name: 'Ingresa el código' }).waitFor();
    await press(page, 'Volver');
    await expect(page.getByText('Documento ya registrado')).toBeVisible();
    await press(page, 'Volver al intentar');
    await passCaptcha(page);
    await expect(page.getByText('Solo ingresa tu documento')).toBeVisible();
    if (tries) await expect(page.getByText(tries)).toBeVisible();
  }
  await giveDocument(page, '11111111');
  await shows('Máximo de intentos permitidos');
  await expect(page.getByText('en 15 minutos.')).toBeVisible();

  // the help of the sign-in is locked, too, and sends no request
  await press(page, 'Ir al inicio');
  await press(page, 'Iniciar Sesión');
  await page.getByRole('button', { name: 'Todos mis productos' }).click();
  await giveDocument(page, '50505050');
  await shows('Te ayudaremos a ingresar');
  requests.length = 0;
  await press(page, 'Crear mi cuenta (será rápido)');
  await shows('Máximo de intentos permitidos');
  expect(requests).toEqual([]);
});

test('without an account the sign-in leads to the registration', async ({ page, shows }) => {
  const accounts = bodiesOf(page, '/register');
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
  await press(page, 'Iniciar Sesión');
  await page.getByRole('button', { name: 'Todos mis productos' }).click();
  await giveDocument(page, '50505050');
  await press(page, 'Crear mi cuenta (será rápido)');
  await shows('Ingresa tu correo electrónico');
  await page.getByRole('checkbox', { name: 'promociones y novedades' }).uncheck();
  await giveMail(page, 'lucia.quispe@example.com');
  await shows('Correo ya registrado');
  await press(page, 'Intentar con otro correo');
  await giveMail(page, 'rechazado@example.com');
  await shows('Hay un inconveniente');
  await press(page, 'Intentar con otro correo');
  await giveMail(page, 'rosa@example.com');
  await createPassword(page, '246810');
  await typeCode(page, '1234');
  await shows('¡Hola, Rosa!');
  expect(accounts).toMatchObject([{ email: 'rosa@example.com', consentValue: '0' }]);
});

test('a refused document says why, and leaves a way on', async ({ page, shows }) => {
  await toRegistration(page, 'Soy titular');
  await giveDocument(page, '12345206');
  await shows('Hay un inconveniente');
  await press(page, 'Corregir el documento');
  await giveDocument(page, '12345203');
  await shows('Ups!');
  await expect(page.getByText('DNI: 12345203')).toBeVisible();
  await press(page, 'Volver a intentar');
  await giveDocument(page, '12345203');
  await press(page, 'Volver a intentar');
  await page.getByRole('heading', { name: 'Ingresa el código' }).waitFor();
  await press(page, 'Volver');
  await press(page, 'Soy usuario de una línea móvil');
  await shows('Ingresa tu número Zelkoran');
});

test('the user of a line enters with its number and a code', async ({ page, shows, requests }) => {
  await toRegistration(page, 'Soy usuario');
  const send = async (number: string) => {
    await page.getByLabel('Número de celular Zelkoran').fill(number);
    await press(page, 'Siguiente');
  };
  await send('900000000');
  await expect(page.getByText('El número ingresado 900 000 000 no existe.')).toBeVisible();
  await shows('Ups!');
  await press(page, 'Volver a intentar');
  await send('900000000');
  await press(page, 'Volver a intentar');
  await page.getByRole('heading', { name: 'Ingresa el código' }).waitFor();
  await press(page, 'Volver');
  await expect(page.getByText('El número ingresado 900 000 000 no existe.')).toBeVisible();
  await press(page, 'Volver a intentar');
  await passCaptcha(page);
  await send('987654321');
  await shows(CODE);
  await press(page, 'Volver');
  await send('987654321');
  await typeCode(page, '1234');
  await shows('¡Hola, Lucía!');
  expect(requests).not.toContain('POST register');
});

test('a captcha comes before the second new code, also after going back to the start', async ({
  page,
  shows,
  requests,
}) => {
  await page.clock.install();
  await toRegistration(page, 'Soy titular');
  await giveDocument(page, '43215678');
  await giveMail(page, 'alex@example.com');
  await createPassword(page, '246810');
  await page.getByRole('button', { name: '943 215 ***' }).click();
  await askForCode(page);
  await expect(page.getByText('Reenviar código en 00:')).toBeVisible();
  await askForCode(page);
  await shows('Ingresa el código');
  requests.length = 0;
  await press(page, 'Volver');
  await shows('¡Genial!'); // the arrow leads back to the document, from where the captcha comes first
  await giveDocument(page, '43215678');
  await passCaptcha(page);
  await giveMail(page, 'alex@example.com');
  await createPassword(page, '246810');
  expect(requests.filter((request) => request.endsWith('generatecodeotp'))).toEqual([]);
  await page.getByRole('button', { name: '943 215 ***' }).click();
  await askForCode(page);
  await passCaptcha(page);
  await expect(page.getByText(CODE)).toBeVisible();
  expect(requests.filter((request) => request.endsWith('generatecodeotp'))).toHaveLength(2);
  await typeCode(page, '1234');
  await shows('¡Hola, Alex!');
});

test("the phone's back button leads through the steps like the arrow", async ({ page, shows }) => {
  await toRegistration(page, 'Soy titular');
  await giveDocument(page, '43215678');
  await giveMail(page, 'alex@example.com');
  await createPassword(page, '246810');
  await page.getByRole('button', { name: '943 215 ***' }).click();
  await shows(CODE);
  for (const step of [
    'Te enviaremos un código de seguridad por SMS',
    'Crea tu contraseña de 6 dígitos',
    'Ingresa tu correo electrónico',
    '¡Genial!',
    '¡Hola!',
    'Mi Zelkoran',
  ]) {
    await pressBack(page);
    await shows(step);
  }
});

test('a refused new code shows an error', async ({ page, shows, backEnd }) => {
  await page.clock.install();
  await toRegistration(page, 'Soy usuario');
  await page.getByLabel('Número de celular Zelkoran').fill('987654321');
  await press(page, 'Siguiente');
  await page.getByText(CODE).waitFor();
  await backEnd({ operation: 'generatecodeotp', status: 400 });
  await askForCode(page);
  await shows('¡Oh no, algo sucedió!');
  await expect(page.getByText('Código de error: MSGO-400')).toBeVisible();
});

for (const { name, fault, code } of [
  {
    name: 'the account cannot be created',
    fault: { operation: 'userregister', status: 500 },
    code: 'MSRU-500',
  },
  {
    name: 'the new account has no valid token',
    fault: { operation: 'userregister', change: { jwt: 'unreadable' } },
    code: 'MSRU-',
  },
  {
    name: 'the code cannot be sent',
    fault: { operation: 'generatecodeotp', status: 500 },
    code: 'MSGO-500',
  },
  {
    name: 'the document cannot be checked',
    fault: { operation: 'validateuser', status: 500 },
    code: 'MSVU-500',
  },
  {
    name: 'the check of the document says nothing',
    fault: { operation: 'validateuser', body: null },
    code: 'MSVU-',
  },
])
  test(`when ${name}, the customer reads a code for an adviser`, async ({
    page,
    shows,
    backEnd,
  }) => {
    await backEnd(fault);
    await toRegistration(page, 'Soy titular');
    await giveDocument(page, '50505050');
    if (!code.startsWith('MSVU')) {
      await giveMail(page, 'rosa@example.com');
      await createPassword(page, '246810');
    }
    if (code.startsWith('MSRU')) await typeCode(page, '1234');
    await shows('¡Oh no, algo sucedió!');
    await expect(page.getByText(`Código de error: ${code}`, { exact: true })).toBeVisible();
    await page.getByText('Volver al inicio').click();
    await shows('Mi Zelkoran');
  });
