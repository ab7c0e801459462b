import type { Locator } from '@playwright/test';
import { chooseProblem, openPicker, wait } from '../assistance/steps.ts';
import { choose, enterFlow, pickBundle } from '../extra-lines/steps.ts';
import { bodiesOf, expect, open, tap, test } from '../journey.ts';

// Types key by key, as customers do: filling a field at once would miss what happens between two keys.
const byKeys = (field: Locator, text: string) => field.pressSequentially(text, { delay: 30 });

/** Enters the whole text at once, as a suggestion of the keyboard or the clipboard does. */
async function atOnce(field: Locator, text: string): Promise<void> {
  await field.focus();
  await field.page().keyboard.insertText(text);
}

/** Enters a word as Android's keyboards do: it grows, and is complete only at its end. */
async function byWord(field: Locator, word: string): Promise<void> {
  await field.focus();
  const keyboard = await field.page().context().newCDPSession(field.page());
  for (let end = 1; end <= word.length; end++)
    await keyboard.send('Input.imeSetComposition', {
      text: word.slice(0, end),
      selectionStart: end,
      selectionEnd: end,
    });
  await keyboard.send('Input.insertText', { text: word });
}

test('a number with +51 and a code with a blank are accepted', async ({ page, shows }) => {
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
  await tap(page, 'Iniciar Sesión');
  await tap(page, 'Solo con mi móvil');
  const number = page.getByLabel('Número de celular Zelkoran');
  await atOnce(number, '+51 987 654 321');
  await expect(number).toHaveValue('987 654 321');
  await tap(page, 'Siguiente');
  await shows('Ingresa el código que enviamos a tu celular');
  await atOnce(page.getByLabel('Código de 4 dígitos'), ' 12 34');
  await shows('¡Hola, Lucía!');
});

test('a pasted number replaces the own one', async ({ page, shows, signIn }) => {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn('jose');
  await shows('Mi saldo');
  await open(page, '/intranet/recharge');
  const number = page.getByLabel('Ingresa el número a recargar');
  await expect(number).toHaveValue('912 345 678');
  await page.evaluate(() => navigator.clipboard.writeText('+51 941 000 001'));
  await number.press('ControlOrMeta+V');
  await expect(number).toHaveValue('941 000 001');
});

test('a blank in an e-mail address does not move the cursor', async ({ page, shows, signIn }) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await open(page, '/intranet/deeplink/asistencia-solicitudes');
  await tap(page, 'Tráfico de llamadas');
  const email = page.getByLabel('Correo electrónico').last();
  await email.fill('');
  await byKeys(email, ' rosa@gmail.com ');
  await expect(email).toHaveValue('rosa@gmail.com');
  await email.press('Home');
  await email.press('ArrowRight');
  await byKeys(email, ' x y');
  await expect(email).toHaveValue('rxyosa@gmail.com');
});

test('an invitation goes to the number that the field shows', async ({ page, shows, signIn }) => {
  await signIn('angeles');
  await pickBundle(page, shows);
  await enterFlow(page, shows);
  await tap(page, 'Afilia una línea');
  await shows('¿Qué líneas quieres afiliar?');
  await choose(page, 'Línea de otro titular');
  await byKeys(page.getByLabel('Nombre', { exact: true }), ' Sonia');
  const phone = page.getByLabel('Número celular de contacto');
  await atOnce(phone, '+51 951-777-333');
  await expect(phone).toHaveValue('951 777 333');
  await phone.fill('');
  await byKeys(phone, '+51 951 777 333');
  await expect(phone).toHaveValue('951 777 333');
  await phone.press('Home');
  await byKeys(phone, '8'); // ignored, because the field is full
  await expect(phone).toHaveValue('951 777 333');
  const sent = bodiesOf(page, '/validateLineInv');
  await tap(page, 'Invitar Línea');
  await shows('Invitación exitosa');
  expect(JSON.stringify(sent)).toMatch(/"951777333"/);
  expect(JSON.stringify(sent)).toMatch(/"Sonia"/);
});

test('the modem gets the name and the password that the fields show', async ({ page, signIn }) => {
  await page.clock.install();
  await signIn('victor');
  await tap(page, 'Gestión Hogar');
  await tap(page, 'Redes WIFI');
  await expect(page.getByRole('heading', { name: 'Cargando...' })).toBeVisible();
  await wait(page, 61);
  await page.getByRole('button', { name: 'Ver o configurar datos de red' }).first().click();
  await tap(page, 'Editar nombre o contraseña');
  const name = page.getByLabel('Nombre de red');
  const password = page.getByLabel('Contraseña', { exact: true });
  await name.fill('');
  await byKeys(name, '¡Mi Casa 2026!');
  await expect(name).toHaveValue('MiCasa2026');
  await name.fill('');
  await byWord(name, 'Montaña2026');
  await expect(name).toHaveValue('Montaa2026');
  await password.fill('');
  await byKeys(password, 'miclave2026');
  await expect(password).toHaveAttribute('type', 'password');
  await byKeys(password, '?'); // the sign is removed, so the password shows for a moment
  await expect(password).toHaveAttribute('type', 'text');
  await expect(password).toHaveValue('miclave2026');
  await password.press('Home');
  await byKeys(password, 'ñA');
  await expect(password).toHaveValue('Amiclave2026');
  const sent = bodiesOf(page, '/tickets');
  await page.clock.runFor(1000); // until the password is hidden again
  await tap(page, 'Guardar cambios');
  await expect
    .poll(() => sent[0])
    .toMatchObject({ ssidWifi: 'Montaa2026', passwordWifi: 'Amiclave2026' });
});

test('a fault can be described in several lines, and the phone number that the field shows is sent', async ({
  page,
  signIn,
}) => {
  await page.clock.install();
  await signIn('victor');
  await openPicker(page);
  await chooseProblem(page, 'No tengo internet por cable de red');
  await tap(page, 'Diagnosticar ahora');
  const phone = page.getByLabel('Número de celular');
  for (const type of [atOnce, byKeys]) {
    await phone.fill('');
    await type(phone, '+51 941 000 001');
    await expect(phone).toHaveValue('941 000 001');
  }
  const details = page.getByLabel('Detalle del problema');
  await byKeys(details, ' No anda\ndesde ayer\n');
  const sent = bodiesOf(page, '/tickets');
  await tap(page, 'Iniciar diagnóstico');
  await expect
    .poll(() => sent[0]?.['additionalData'])
    .toEqual(
      expect.arrayContaining([
        { key: 'problemDetail', value: 'No anda desde ayer' },
        { key: 'contactTelephoneNumber', value: '941000001' },
      ]),
    );
});
