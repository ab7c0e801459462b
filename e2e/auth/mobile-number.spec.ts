import type { Page } from '@playwright/test';
import { expect, tapBack, test } from '../journey.ts';

const CODE = 'Ingresa el código que enviamos a tu celular';
const CAPTCHA = 'Ingresa el código';

const toNumber = async (page: Page) => {
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
  await page.getByRole('button', { name: 'Iniciar Sesión' }).click();
  await page.getByRole('button', { name: 'Solo con mi móvil' }).click();
};
const send = async (page: Page, number: string) => {
  await page.getByLabel('Número de celular Zelkoran').fill(number);
  await page.getByRole('button', { name: 'Siguiente' }).click();
};
const typeCode = (page: Page, code: string) =>
  page.getByLabel('Código de 4 dígitos').pressSequentially(code);
const askForCode = async (page: Page) => {
  await page.clock.fastForward('00:30');
  await page.getByRole('button', { name: 'Reenviar código', exact: true }).click();
};
const answerCaptcha = async (page: Page, answer: string) => {
  await page.getByLabel('Código de la imagen').fill(answer);
  await page.getByRole('button', { name: 'Validar código' }).click();
};

test('the user of a line signs in with its number and a code', async ({ page, shows }) => {
  await toNumber(page);
  await shows('Ingresa tu número Zelkoran');
  const number = page.getByLabel('Número de celular Zelkoran');
  await number.pressSequentially('98765432');
  await number.blur();
  await expect(page.getByText('El número tiene 9 dígitos')).toBeVisible();
  await number.press('End');
  await number.pressSequentially('1');
  await expect(number).toHaveValue('987 654 321');
  await number.pressSequentially('0');
  await expect(page.getByText('Son solo 9 dígitos')).toBeVisible();
  await page.getByRole('button', { name: 'Siguiente' }).click();

  await shows(CODE);
  await expect(page.getByText('987 654 321')).toBeVisible();
  await typeCode(page, '4321');
  await expect(page.getByText('Código Incorrecto')).toBeVisible();
  await typeCode(page, '0202'); // the next digit clears the wrong code
  await expect(page.getByText('El código ya caducó')).toBeVisible();
  await typeCode(page, '1234');
  await shows('¡Hola, Lucía!');

  const stored = await page.evaluate(() => Object.values(localStorage).join());
  expect(stored).not.toMatch(/eyJ[\w-]+\.eyJ/); // no token is stored unencrypted
  expect(stored).not.toMatch(/\b1234\b/);
});

test('an Android phone reads the code out of the message, also after a late message with an older code', async ({
  page,
  shows,
  backEnd,
  isIphone,
}) => {
  test.skip(isIphone, 'no app reads messages there');
  await page.addInitScript(() => {
    const done = () => Promise.resolve();
    const checkPermissions = () => Promise.resolve({ receive: 'granted' });
    const SmsWatch = { checkPermissions, requestPermissions: done, start: done, stop: done };
    Object.assign(globalThis, { pluginDoubles: { SmsWatch } });
  });
  await page.goto('/auth-tobe/login/user');
  await send(page, '987654321');
  await shows(CODE);
  await backEnd({ operation: 'loginotp', delay: 1000 });
  for (const body of [
    'Mi Zelkoran: tu código 4321, no lo compartas',
    'Otro remitente: código 9999',
    'Mi Zelkoran: tu código 1234, no lo compartas',
  ]) {
    await page.evaluate((body) => {
      document.dispatchEvent(Object.assign(new Event('onSMSArrive'), { body }));
    }, body);
    await expect(page.getByLabel('Verificando')).toBeVisible();
  }
  await shows('¡Hola, Lucía!');
});

test('business customers are sent to their own app', async ({
  page,
  shows,
  recorded,
  reported,
}) => {
  await toNumber(page);
  await send(page, '944777888');
  await expect(page.getByText('Tu línea es corporativa')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Siguiente' })).toBeDisabled();
  await shows('Ingresa tu número Zelkoran');
  await page.getByRole('button', { name: 'ingresa aquí' }).click();
  const opened = (await recorded()).filter(({ to }) => to === 'browser');
  expect(opened).toEqual([
    { to: 'browser', what: 'inside', with: expect.stringMatching(/empresas/) },
  ]);
  const tiempo_carga: unknown = expect.any(Number);
  await reported(
    ['login_usuario_loading_p1_view', { tiempo_carga }],
    ['login_usuario_p1_lin_corpo_error', { tiempo_carga }],
  );
});

test('an unknown number can be corrected', async ({ page, shows }) => {
  await toNumber(page);
  await send(page, '900000000');
  await shows('Ups!');
  await expect(page.getByText('no existe')).toBeVisible();
  await page.getByRole('button', { name: 'Volver a intentar' }).click();
  await shows('Ingresa tu número Zelkoran');
});

test('after two codes each new one needs a captcha, and the fifth is the last', async ({
  page,
  shows,
  requests,
}) => {
  await page.clock.install();
  await toNumber(page);
  await send(page, '987654321');
  await expect(page.getByText('Reenviar código en 00:')).toBeVisible();
  await askForCode(page);
  await expect(page.getByText('Reenviar código en 00:')).toBeVisible(); // the first new code needs no captcha
  for (const tries of ['', 'Tienes 2 intentos más', 'Último intento']) {
    await askForCode(page);
    await answerCaptcha(page, '1234');
    await expect(page.getByRole('heading', { name: CODE })).toBeVisible();
    if (tries) await expect(page.getByText(tries)).toBeVisible();
  }
  await typeCode(page, '4321');
  await shows('Máximo de intentos permitidos');

  await page.getByRole('button', { name: 'Ir al inicio' }).click();
  await page.getByRole('button', { name: 'Iniciar Sesión' }).click();
  await page.getByRole('button', { name: 'Solo con mi móvil' }).click();
  const before = requests.length;
  await send(page, '987654321');
  await shows('Máximo de intentos permitidos');
  expect(requests).toHaveLength(before);

  await page.clock.fastForward('15:00');
  await page.getByRole('button', { name: 'Ir al inicio' }).click();
  await page.getByRole('button', { name: 'Iniciar Sesión' }).click();
  await page.getByRole('button', { name: 'Solo con mi móvil' }).click();
  await send(page, '987654321');
  await shows(CODE);
  await typeCode(page, '4321');
  await expect(page.getByText('Código Incorrecto')).toBeVisible(); // the attempts begin again after the lock
});

test('going back or reloading does not avoid the captcha', async ({ page, shows, requests }) => {
  const sent = () => requests.filter((request) => request === 'POST generatecodeotp').length;
  const back = () => tapBack(page);
  await page.clock.install();
  await toNumber(page);
  await send(page, '987654321');
  await expect(page.getByText('Reenviar código en 00:')).toBeVisible();
  await askForCode(page);
  await expect(page.getByText('Reenviar código en 00:')).toBeVisible();
  await askForCode(page);
  await shows(CAPTCHA);
  await back();
  await shows('Ingresa tu número Zelkoran');
  await send(page, '987654321');
  await shows(CAPTCHA);
  await back();
  await page.reload();
  await send(page, '987654321');
  await shows(CAPTCHA);
  expect(sent()).toBe(3);
  await answerCaptcha(page, '1234');
  await shows(CODE); // the captcha leads straight to a new code
  expect(sent()).toBe(4);
  await back(); // leaves the code unanswered
  await send(page, '987654321');
  await shows(CAPTCHA);
  await back();
  await send(page, '955111222'); // another number needs no captcha yet
  await shows(CODE);
});

test('a locked number is refused on every way in, as soon as it is entered', async ({
  page,
  shows,
  requests,
}) => {
  await page.clock.install();
  await toNumber(page);
  await send(page, '987654321');
  await expect(page.getByText('Reenviar código en 00:')).toBeVisible();
  await askForCode(page);
  await expect(page.getByText('Reenviar código en 00:')).toBeVisible();
  await askForCode(page);
  for (let answer = 1; answer < 5; answer++) {
    await answerCaptcha(page, '4321');
    await expect(page.getByText('Código incorrecto, intenta otra vez')).toBeVisible();
  }
  await answerCaptcha(page, '4321');
  await shows('Máximo de intentos permitidos');
  await page.getByRole('button', { name: 'Ir al inicio' }).click();
  await page.getByRole('button', { name: 'Iniciar Sesión' }).click();
  await page.getByRole('button', { name: 'Todos mis productos' }).click();
  const document = page.getByLabel('Nº de documento');
  await document.fill('11111111'); // typing a known document does not unlock the number
  await page.getByRole('button', { name: 'Continuar' }).click();
  await shows('Ingresa tu contraseña');
  await tapBack(page);
  await document.fill('87654321');
  await page.getByRole('button', { name: 'Continuar' }).click();
  await page.getByRole('button', { name: 'Entrar solo con mi línea móvil' }).click();
  await shows('Ingresa tu número Zelkoran');
  const before = requests.length;
  await send(page, '987654321');
  await shows('Máximo de intentos permitidos');
  expect(requests).toHaveLength(before);
});

test('a captcha without a picture is an error, not a lock', async ({ page, shows, backEnd }) => {
  await backEnd({ operation: 'usercaptcha', status: 400 });
  await toNumber(page);
  for (const unknown of ['900000000', '900000001']) {
    await send(page, unknown);
    await page.getByRole('button', { name: 'Volver a intentar' }).click();
  }
  await shows('¡Oh no, algo sucedió!');
  await expect(page.getByText('Código de error: MSGC-400')).toBeVisible();
});

test('one code is sent, however often somebody presses Enter', async ({
  page,
  shows,
  requests,
  backEnd,
}) => {
  await backEnd({ operation: 'generatecodeotp', delay: 500 });
  await toNumber(page);
  const number = page.getByLabel('Número de celular Zelkoran');
  await number.fill('987654321');
  await number.press('Enter');
  await number.press('Enter');
  await shows(CODE);
  expect(requests.filter((request) => request === 'POST generatecodeotp')).toHaveLength(1);
});

test('five wrong answers to the captcha lock the sign-in', async ({ page, shows }) => {
  await toNumber(page);
  for (const unknown of ['900000000', '900000001']) {
    await send(page, unknown);
    await page.getByRole('button', { name: 'Volver a intentar' }).click();
  }
  await shows(CAPTCHA);
  const picture = page.getByAltText('Números que debes ingresar');
  await expect(picture).toHaveAttribute('src', /^data:image/);
  await page.getByRole('button', { name: 'Cambiar imagen' }).click();
  for (const tries of ['', '', 'Tienes 2 intento más', 'Último intento']) {
    await answerCaptcha(page, '4321');
    await expect(page.getByText('Código incorrecto, intenta otra vez')).toBeVisible();
    await expect(page.getByText(tries || 'intento más')).toBeVisible({ visible: !!tries });
  }
  await answerCaptcha(page, '4321');
  await shows('Máximo de intentos permitidos');
});
