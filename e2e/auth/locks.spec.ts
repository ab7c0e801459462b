import type { Page } from '@playwright/test';
import { expect, test } from '../journey.ts';

const LOCKED = 'Máximo de intentos permitidos';
const CODE = 'Ingresa el código que enviamos a tu celular';

const press = (page: Page, name: string) => page.getByRole('button', { name }).last().click();
const type = async (page: Page, heading: string) => {
  await expect(page.getByRole('heading', { name: heading })).toBeVisible();
  for (const digit of '246810') await press(page, digit);
};
const byNumber = (way: string, who: string, number: string) => async (page: Page) => {
  await press(page, way);
  await press(page, who);
  await page.getByLabel('Número de celular Zelkoran').fill(number);
  await press(page, 'Siguiente');
};
const byDocument = (way: string, who: string, documentNumber: string) => async (page: Page) => {
  await press(page, way);
  await press(page, who);
  await page.getByLabel('Nº de documento').fill(documentNumber);
  await press(page, 'Continuar');
};

/** Ways from the start to a code, and so to a session. */
const signIn = (number: string) => byNumber('Iniciar Sesión', 'Solo con mi móvil', number);
const enter = (number: string) => byNumber('Registrarme', 'Soy usuario', number);
const register = (documentNumber: string) => async (page: Page) => {
  await byDocument('Registrarme', 'Soy titular', documentNumber)(page);
  await page.getByLabel('Correo electrónico').fill('rosa@example.com');
  await press(page, 'Continuar');
  await type(page, 'Crea tu contraseña');
  await type(page, 'Repite tu contraseña');
};
const recover = (documentNumber: string, line: string) => async (page: Page) => {
  await byDocument('Iniciar Sesión', 'Todos mis productos', documentNumber)(page);
  await press(page, '¿Olvidaste tu contraseña?');
  await press(page, line);
};

const start = async (page: Page) => {
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
};
const failFourTimes = async (page: Page) => {
  const code = page.getByLabel('Código de 4 dígitos');
  for (let pair = 0; pair < 2; pair++) {
    await code.pressSequentially('4321');
    await expect(page.getByText('Código Incorrecto')).toBeVisible();
    await code.pressSequentially('0202');
    await expect(page.getByText('El código ya caducó')).toBeVisible();
  }
};
const failFiveTimes = async (page: Page) => {
  await failFourTimes(page);
  await page.getByLabel('Código de 4 dígitos').pressSequentially('4321');
  await expect(page.getByRole('heading', { name: LOCKED })).toBeVisible();
  await press(page, 'Ir al inicio');
};

for (const { name, locked, tried } of [
  {
    name: 'the sign-in locks the registration of its holder',
    locked: signIn('955333111'),
    tried: register('50505050'),
  },
  {
    name: 'the sign-in locks the recovery by this line',
    locked: signIn('987654321'),
    tried: recover('11111111', '987 654'),
  },
  {
    name: 'a registration locks the sign-in with its line',
    locked: register('50505050'),
    tried: signIn('955333111'),
  },
  {
    name: 'a registration locks the sign-in with its document',
    locked: register('50505050'),
    tried: byDocument('Iniciar Sesión', 'Todos mis productos', '50505050'),
  },
  {
    name: 'a recovery locks the entry with its line',
    locked: recover('55555555', '955 111'),
    tried: enter('955111222'),
  },
])
  test(`five wrong codes: ${name}`, async ({ page, shows, requests }) => {
    const sent = () => requests.filter((request) => request === 'POST generatecodeotp').length;
    await start(page);
    await locked(page);
    await failFiveTimes(page);
    const before = sent();
    await tried(page);
    await shows(LOCKED);
    expect(sent()).toBe(before);
  });

test('a number stays locked until its time is over, although another customer signs in meanwhile', async ({
  page,
  shows,
}) => {
  await start(page);
  await signIn('987654321')(page);
  await failFiveTimes(page);
  await enter('987654321')(page);
  await shows(LOCKED);
  await press(page, 'Ir al inicio');
  await enter('925252525')(page); // another number is not locked
  await shows(CODE);
  await page.getByLabel('Código de 4 dígitos').pressSequentially('1234');
  await shows('¡Hola, Sofía!');
  for (const name of ['Mi perfil', 'Cerrar sesión', 'Si, cerrar sesión']) await press(page, name);
  await shows('Mi Zelkoran');
  await page.reload();
  await signIn('987654321')(page);
  await shows(LOCKED);
  await page.clock.setFixedTime(Date.now() + 15 * 60_000);
  await page.goto('/');
  await shows('Mi Zelkoran');
  expect(await page.evaluate(() => Object.values(localStorage).join())).not.toContain('987654321');
  await signIn('987654321')(page);
  await shows(CODE);
});

test('wrong codes of one customer do not count for the next, who registers on the same phone', async ({
  page,
  shows,
}) => {
  await start(page);
  await register('50505050')(page);
  await failFourTimes(page);
  await page.goto('/');
  await register('60606060')(page);
  await shows(CODE);
  await page.getByLabel('Código de 4 dígitos').pressSequentially('4321');
  await expect(page.getByText('Código Incorrecto')).toBeVisible();
});

for (const { name, fails, tries } of [
  { name: 'the sign-in', fails: signIn('955333111'), tries: signIn('955333111') },
  { name: 'the registration', fails: signIn('955333111'), tries: register('50505050') },
  { name: 'the recovery', fails: signIn('987654321'), tries: recover('11111111', '987 654') },
])
  test(`five wrong codes count on another phone, too: ${name}`, async ({ page, shows }) => {
    await start(page);
    await fails(page);
    await failFiveTimes(page);
    await page.evaluate(() => localStorage.clear());
    await page.goto('/');
    await tries(page);
    await shows(CODE);
    await page.getByLabel('Código de 4 dígitos').pressSequentially('1234');
    await shows(LOCKED);
  });

test('a lock ends at the gateway, too, and a new code opens the app', async ({ page, shows }) => {
  await start(page);
  await signIn('987654321')(page);
  await failFiveTimes(page);
  await page.request.post('/back-end', { data: { minutes: 15 } });
  await page.clock.setFixedTime(Date.now() + 15 * 60_000);
  await page.goto('/');
  await signIn('987654321')(page);
  await shows(CODE);
  await page.getByLabel('Código de 4 dígitos').pressSequentially('1234');
  await shows('¡Hola, Lucía!');
});

test('a code works once: a second phone cannot sign in with it', async ({
  page,
  context,
  shows,
}) => {
  await start(page);
  const other = await context.newPage();
  await start(other);
  for (const phone of [page, other]) {
    await signIn('987654321')(phone);
    await expect(phone.getByRole('heading', { name: CODE })).toBeVisible();
  }
  await page.getByLabel('Código de 4 dígitos').pressSequentially('1234');
  await shows('¡Hola, Lucía!');
  await other.getByLabel('Código de 4 dígitos').pressSequentially('1234');
  await expect(other.getByText('Código Incorrecto')).toBeVisible();
});
