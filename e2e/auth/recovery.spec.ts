import type { Page } from '@playwright/test';
import type { Recorded } from '../../src/app/platform/recorder.ts';
import { expect, open, pressBack, tapBack, test } from '../journey.ts';

const LIST = 'Te enviaremos un código de seguridad';
const TO_PHONE = 'Ingresa el código que enviamos a tu celular';
const TO_MAIL = 'Ingresa el código que enviamos a tu correo';
const CREATE = 'Crea tu contraseña de 6 dígitos';
const REPEAT = 'Repetir tu contraseña';

const press = (page: Page, name: string) => page.getByRole('button', { name }).last().click();
const typePassword = async (page: Page, password: string) => {
  const keypad = page.locator('.ion-page:not(.ion-page-hidden) .keypad').last();
  for (const digit of password) await keypad.getByText(digit, { exact: true }).click();
};
const typeCode = (page: Page, code: string) =>
  page.getByLabel('Código de 4 dígitos').last().pressSequentially(code);
const askForCode = async (page: Page) => {
  await expect(page.getByText('Reenviar código en 00:')).toBeVisible();
  await page.clock.fastForward('00:30');
  await page.getByRole('button', { name: 'Reenviar código', exact: true }).click();
};
const answerCaptcha = async (page: Page, answer: string) => {
  await page.getByLabel('Código de la imagen').fill(answer);
  await press(page, 'Validar código');
};

const signInAs = async (page: Page, documentNumber: string) => {
  await press(page, 'Iniciar Sesión');
  await press(page, 'Todos mis productos');
  await page.getByLabel('Nº de documento').fill(documentNumber);
  await press(page, 'Continuar');
  await expect(page.getByRole('heading', { name: 'Ingresa tu contraseña' })).toBeVisible();
};
/** Leads from the start to the recovery of this document's password. */
const recover = async (page: Page, documentNumber: string) => {
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
  await signInAs(page, documentNumber);
  await press(page, '¿Olvidaste tu contraseña?');
};
const signOut = async (page: Page) => {
  for (const name of ['Mi perfil', 'Cerrar sesión', 'Si, cerrar sesión']) await press(page, name);
};
/** Events of a recovery that analytics have received, step by step. */
const told = (recorded: Recorded[]) =>
  recorded.map(({ what }) => what).filter((event) => event.startsWith('cambio_'));
const stored = (page: Page) => page.evaluate(() => Object.values(localStorage).join());

test('a customer who has forgotten the password gets a code, and chooses a new one', async ({
  page,
  shows,
  recorded,
}) => {
  // left by a mobile number that was typed before
  await page.addInitScript(() => localStorage.setItem('valueDepthValidateProducConvergent', '1'));
  const products = page.waitForRequest(/documentUpdatedType3/);
  await recover(page, '55555555');
  await shows(LIST);
  await expect(page.locator('app-recover-destinations button.mz-card')).toHaveText([
    /955 111 \*\*\*\s*Enviar a este número/,
    /car\*{5}@example.com\s*Enviar a este correo/,
  ]);
  await press(page, '955 111');
  await shows(TO_PHONE);
  await typeCode(page, '4321');
  await expect(page.getByText('Código Incorrecto')).toBeVisible();
  await typeCode(page, '1234');
  await shows(CREATE);
  await typePassword(page, '246810');
  await shows(REPEAT);
  await typePassword(page, '246811');
  await expect(page.getByText('La contraseña no coincide')).toBeVisible();
  await press(page, 'Borrar');
  await typePassword(page, '0');
  await shows('¡Hola, Carmen!');
  await products;
  expect(told(await recorded())).toEqual([
    'cambio_clave_loading_p1_view',
    'cambio_clave_p1_1_seleccionar_view',
    'cambio_clave_p1_1_con_movil_click',
    'cambio_clave_p1_codigo_sms_view',
    'cambio_clave_codigo_incorrecto_sms_error',
    'cambio_clave_p1_codigo_sms_check_ok',
    'cambio_clave_p2_clave_view',
    'cambio_clave_p3_repetir_clave_view',
    'cambio_clave_clave_incorrecta_error',
    'cambio_clave_loading_final_view',
  ]);
  expect(await stored(page)).not.toMatch(/eyJ[\w-]+\.|\b246810\b|\b1234\b/);

  await signOut(page);
  await signInAs(page, '55555555');
  await typePassword(page, '123456');
  await expect(page.getByText('La contraseña no coincide')).toBeVisible(); // the old password is refused
});

test('without a mobile number the code goes straight to the e-mail address', async ({
  page,
  shows,
  requests,
}) => {
  await recover(page, '31313131');
  await shows(TO_MAIL);
  await expect(page.getByText('mir*****@example.com')).toBeVisible();
  await expect(page.getByText('Si no llega, revisa tu bandeja de spam')).toBeVisible();
  expect(requests.filter((name) => name === 'POST generatecodeotp')).toHaveLength(1);
  await tapBack(page);
  await shows('Ingresa tu contraseña');
  await press(page, '¿Olvidaste tu contraseña?');
  await expect(page.getByText('Si no reconoces el correo, no podrás continuar.')).toBeVisible();
  await press(page, 'Ir al inicio');
  await shows('Mi Zelkoran');
  expect(await stored(page)).not.toContain('miriam.gonzales'); // the address is not stored: anybody can type a document
});

for (const { who, documentNumber, change } of [
  { who: 'is not moved to the new gateway', documentNumber: '32323232', change: {} },
  {
    who: 'has neither a line nor an address',
    documentNumber: '31313131',
    change: { mailUser: null },
  },
])
  test(`a customer who ${who} reads that the password cannot be changed yet`, async ({
    page,
    shows,
    backEnd,
  }) => {
    await backEnd({ operation: 'validateuser', change });
    await recover(page, documentNumber);
    await shows('Ups!');
    await expect(page.getByText('Por el momento no puedes cambiar tu contraseña.')).toBeVisible();
    await press(page, 'Volver al inicio');
    await shows('Mi Zelkoran');
  });

test('a recovery works although a line or the e-mail address is null', async ({
  page,
  shows,
  backEnd,
}) => {
  const product = [null, { productType: 'mobile', mobileNumber: 955111222, flagOriginLine: 1 }];
  await backEnd({ operation: 'validateuser', change: { product, mailUser: null } });
  await recover(page, '55555555');
  await shows(LIST);
  await press(page, '955 111');
  await typeCode(page, '1234');
  await shows(CREATE);
});

for (const { name, exception, until } of [
  {
    name: 'the lines are no list',
    exception: { operation: 'validateuser', change: { product: 'none' } },
    until: () => Promise.resolve(),
  },
  {
    name: 'the contacts cannot be read',
    exception: { operation: 'validateuser', status: 500 },
    until: () => Promise.resolve(),
  },
  {
    name: 'the contacts come with another code',
    exception: { operation: 'validateuser', change: { responseCode: '201' } },
    until: () => Promise.resolve(),
  },
  {
    name: 'a code is refused',
    exception: { operation: 'generatecodeotp', status: 400 },
    until: (page: Page) => press(page, '955 111'),
  },
  {
    name: 'the new password brings no session',
    exception: { operation: 'changepassword', change: { jwt: 'nonsense' } },
    until: async (page: Page) => {
      await press(page, '955 111');
      await typeCode(page, '1234');
      await expect(page.getByRole('heading', { name: CREATE })).toBeVisible();
      await typePassword(page, '246810');
      await expect(page.getByRole('heading', { name: REPEAT })).toBeVisible();
      await typePassword(page, '246810');
    },
  },
])
  test(`a recovery starts again when ${name}`, async ({ page, shows, backEnd }) => {
    await backEnd(exception);
    await recover(page, '55555555');
    await until(page);
    await shows('¡Oh no, algo sucedió!');
    await expect(page.getByText('Inténtalo nuevamente en 5 minutos')).toBeVisible();
    await press(page, 'Volver al inicio');
    await shows('Mi Zelkoran');
  });

for (const { documentNumber, line, heading } of [
  { documentNumber: '55555555', line: '955 111', heading: TO_PHONE },
  { documentNumber: '31313131', heading: TO_MAIL },
])
  test(`the second new code to ${line ?? 'the address'} needs a captcha, and is sent once`, async ({
    page,
    shows,
    requests,
    backEnd,
  }) => {
    await page.clock.install();
    await recover(page, documentNumber);
    if (line) await press(page, line);
    await askForCode(page);
    await askForCode(page);
    await shows('Ingresa el código');
    await answerCaptcha(page, '1234');
    await shows(heading);
    expect(requests.filter((name) => name === 'POST generatecodeotp')).toHaveLength(3);
    await backEnd({ operation: 'generatecodeotp', status: 400 });
    await askForCode(page);
    await shows('¡Oh no, algo sucedió!');
  });

test('two quick taps send one new code, and going back does not avoid the captcha', async ({
  page,
  shows,
  requests,
}) => {
  const sent = () => requests.filter((name) => name === 'POST generatecodeotp').length;
  await page.clock.install();
  await recover(page, '55555555');
  await press(page, '955 111');
  await expect(page.getByText('Reenviar código en 00:')).toBeVisible();
  await page.clock.fastForward('00:30');
  await page.getByRole('button', { name: 'Reenviar código', exact: true }).dblclick();
  await expect(page.getByText('Reenviar código en 00:')).toBeVisible();
  expect(sent()).toBe(2);
  await askForCode(page);
  await shows(/^Ingresa el código$/);
  await tapBack(page);
  await shows('Ingresa tu contraseña');
  await press(page, '¿Olvidaste tu contraseña?');
  await shows('Ingresa el código');
  expect(sent()).toBe(3);
  await answerCaptcha(page, '1234');
  await shows(LIST);
  await press(page, '955 111');
  await shows(TO_PHONE);
});

test('without an accepted code no address opens a new password', async ({ page, shows }) => {
  await recover(page, '55555555');
  await press(page, '955 111');
  await shows(TO_PHONE);
  await open(page, '/auth-tobe/password-recover/flow/step-3');
  await shows('Mi Zelkoran');
  await page.goto('/auth/profile'); // the profile does not open either, because nobody is signed in
  await shows('Mi Zelkoran');
});

test('the last code still works while a new one is on its way', async ({
  page,
  shows,
  backEnd,
  isIphone,
}) => {
  await page.clock.install();
  await recover(page, '55555555');
  await press(page, '955 111');
  await askForCode(page);
  await backEnd({ operation: 'generatecodeotp', delay: 2000 });
  await askForCode(page); // the last code without a captcha
  await typeCode(page, '1234');
  await expect(page.getByAltText('Código correcto')).toBeVisible();
  if (!isIphone) await pressBack(page); // does nothing: the customer would have to ask for another code
  await shows(CREATE);
  // there is no arrow back, because the code is used up: Android's back key leaves, and on an iPhone the page
  // has a button
  if (isIphone) await press(page, 'Volver');
  else await pressBack(page);
  await shows('Mi Zelkoran');
});

test('five wrong answers to the captcha lock the sign-in, also after going back to the password', async ({
  page,
  shows,
  reported,
}) => {
  await page.clock.install();
  await recover(page, '55555555');
  await shows(LIST);
  await press(page, 'Volver');
  await shows('Ingresa tu contraseña');
  await press(page, '¿Olvidaste tu contraseña?');
  await press(page, '955 111');
  await askForCode(page);
  await askForCode(page);
  for (let answer = 1; answer < 5; answer++) {
    await answerCaptcha(page, '4321');
    await expect(page.getByText('Código incorrecto, intenta otra vez')).toBeVisible();
  }
  await answerCaptcha(page, '4321');
  await shows('Máximo de intentos permitidos');
  await reported(['cambio_clave_captcha_view', { tipo_registro: 'usuario' }]);
  await expect(page.getByText('en 15 minutos.')).toBeVisible();
  await press(page, 'Ir al inicio');
  await reported(['cambio_clave_bloqueo_p2_view'], ['cambio_clave_bloqueo_inicio_click']);
  await press(page, 'Iniciar Sesión');
  await press(page, 'Todos mis productos');
  await page.getByLabel('Nº de documento').fill('55555555');
  await press(page, 'Continuar');
  await shows('Máximo de intentos permitidos');
});

const toNewAddress = async (page: Page, documentNumber: string, destination?: string) => {
  await recover(page, documentNumber);
  if (destination) await press(page, destination);
  await press(page, 'Cambiar de correo electrónico');
};
const changeTo = async (page: Page, address: string) => {
  await page.getByLabel('Correo electrónico').last().fill(address);
  await press(page, 'Guardar y continuar');
};

test('a customer without access to the e-mail address changes it before the password', async ({
  page,
  shows,
  requests,
}) => {
  await toNewAddress(page, '55555555', 'example.com');
  await shows('Gestiona tu correo');
  await expect(page.getByLabel('Correo electrónico')).toHaveValue('carm****@example.com');
  const sent = requests.length;
  await tapBack(page);
  await shows(TO_MAIL);
  expect(requests).toHaveLength(sent); // the last code still counts
  await press(page, 'Cambiar de correo electrónico');
  await page.getByLabel('Correo electrónico').last().fill('carm****@gmail.com'); // an address with stars is incomplete
  await expect(page.getByRole('button', { name: 'Guardar y continuar' })).toBeDisabled();

  await changeTo(page, 'lucia.quispe@example.com');
  await shows('Correo ya registrado');
  await press(page, 'Intentar con otro correo');
  await shows('Gestiona tu correo');
  await changeTo(page, 'rechazado@example.com');
  await shows('Hay un inconveniente');
  await press(page, 'Intentar con otro correo');
  await shows('Gestiona tu correo');
  await changeTo(page, 'nueva.carmen@example.com');
  await shows(LIST);
  await press(page, '955 111');
  await shows(TO_PHONE);
  await typeCode(page, '1234');
  await shows('¡Listo!');
  await expect(page.getByText('El correo electrónico fue actualizado exitosamente')).toBeVisible();

  await press(page, 'Cambiar la contraseña'); // the recovery begins again, with the new address
  await shows(LIST);
  await press(page, 'nue*****@example.com');
  await shows(TO_MAIL);
  await typeCode(page, '1234');
  await shows(CREATE);
});

test('without a line a code to the old address confirms the new one, and the customer can sign in', async ({
  page,
  shows,
  recorded,
}) => {
  await toNewAddress(page, '31313131');
  await changeTo(page, 'nueva.miriam@example.com');
  await shows(TO_MAIL);
  await expect(page.getByText('mir*****@example.com')).toBeVisible();
  await typeCode(page, '1234');
  await press(page, 'Iniciar sesión');
  await shows('Ingresa tu contraseña');
  await typePassword(page, '123456');
  await shows('¡Hola, Miriam!');
  expect(told(await recorded())).toEqual([
    'cambio_clave_loading_p1_view',
    'cambio_clave_p1_codigo_mail_view',
    'cambio_pass_p1_cod_email_camb_click',
    'cambio_correo_p1_ingresar_view',
    'cambio_correo_p1_guardar_click',
    'cambio_correo_spinner_p1_view',
    'cambio_correo_p2_captcha_view',
    'cambio_correo_p2_codigo_sms_check_ok',
    'cambio_correo_confirmacion_view',
    'cambio_correo_confirmacion_iniciar_click',
  ]);
});

test('a change counts although its answer is lost', async ({ page, shows, backEnd }) => {
  await backEnd({ operation: 'changemail', lost: true });
  await backEnd({ operation: 'changepassword', lost: true });
  await toNewAddress(page, '55555555', 'example.com');
  await changeTo(page, 'nueva.carmen@example.com');
  await press(page, '955 111');
  await typeCode(page, '1234');
  await shows('¡Listo!');
  await press(page, 'Cambiar la contraseña');
  await press(page, 'nue*****@example.com');
  await typeCode(page, '1234');
  for (const heading of [CREATE, REPEAT]) {
    await shows(heading);
    await typePassword(page, '246810');
  }
  await shows('¡Hola, Carmen!');
});

test('a failed change of address shows an error', async ({ page, shows, backEnd }) => {
  await backEnd({ operation: 'changemail', status: 500 });
  await toNewAddress(page, '31313131');
  await changeTo(page, 'nueva.miriam@example.com');
  await typeCode(page, '1234');
  await shows('¡Oh no, algo sucedió!');
});

const OWN = '55555555';
const OTHER = '11111111';
/** Numbers and addresses of other customers, which must never show here. */
const strangers = /955 111|car\*+@/;

for (const { name, before } of [
  {
    name: 'a passed captcha',
    before: async (page: Page) => {
      await press(page, '955 111');
      await askForCode(page);
      await askForCode(page);
      await answerCaptcha(page, '1234');
      await expect(page.getByRole('heading', { name: TO_PHONE })).toBeVisible();
      await page.goBack();
    },
  },
  {
    name: 'a change of address that was given up',
    before: async (page: Page) => {
      await press(page, 'example.com');
      await press(page, 'Cambiar de correo electrónico');
      await expect(page.getByRole('heading', { name: 'Gestiona tu correo' })).toBeVisible();
      await press(page, 'Volver');
      await expect(page.getByRole('heading', { name: TO_MAIL })).toBeVisible();
      await page.goBack();
    },
  },
  {
    name: 'a changed address',
    before: async (page: Page) => {
      await press(page, 'example.com');
      await press(page, 'Cambiar de correo electrónico');
      await changeTo(page, 'nueva.carmen@example.com');
      await press(page, '955 111');
      await typeCode(page, '1234');
      await press(page, 'Iniciar sesión');
      await press(page, 'Volver');
    },
  },
  {
    name: 'a changed password',
    before: async (page: Page) => {
      await press(page, '955 111');
      await typeCode(page, '1234');
      for (const heading of [CREATE, REPEAT]) {
        await expect(page.getByRole('heading', { name: heading })).toBeVisible();
        await typePassword(page, '246810');
      }
      await expect(page.getByRole('heading', { name: '¡Hola, Carmen!' })).toBeVisible();
      await signOut(page);
      await press(page, 'Iniciar Sesión');
      await press(page, 'Todos mis productos');
    },
  },
  {
    name: 'an accepted code',
    before: async (page: Page) => {
      await press(page, '955 111');
      await typeCode(page, '1234');
      await expect(page.getByRole('heading', { name: CREATE })).toBeVisible();
      await page.goBack();
    },
  },
])
  test(`after ${name}, another document gets its own contacts`, async ({ page, shows }) => {
    await page.clock.install();
    const contacts: string[] = [];
    page.on('request', (request) => {
      const { userId, mobilephoneormail } = (request.postDataJSON() ?? {}) as Record<
        string,
        string
      >;
      if (mobilephoneormail) contacts.push(`${userId} ${mobilephoneormail}`);
    });
    await recover(page, OWN);
    await before(page);
    contacts.length = 0;

    await page.getByLabel('Nº de documento').fill(OTHER);
    await press(page, 'Continuar');
    await shows('Ingresa tu contraseña');
    await press(page, '¿Olvidaste tu contraseña?');
    await shows(LIST);
    await expect(page.getByText(strangers)).toHaveCount(0);
    await press(page, '987 654');
    await shows(TO_PHONE);
    expect(contacts).toEqual([' 987654321']);
  });
