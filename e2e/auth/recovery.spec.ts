import type { Page } from '@playwright/test';
import { expect, test } from '../journey.ts';

const LIST = 'Te enviaremos un código de seguridad';
const TO_PHONE = 'Ingresa el código que enviamos a tu celular';
const TO_MAIL = 'Ingresa el código que enviamos a tu correo';
const CREATE = 'Crea tu contraseña de 6 dígitos';
const REPEAT = 'Repetir tu contraseña';

const press = (page: Page, name: string) => page.getByRole('button', { name }).last().click();
const typePassword = async (page: Page, password: string) => {
  const keypad = page.locator('.ion-page:not(.ion-page-hidden) .mz-keypad').last();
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
/** From the start to the recovery of this document's password. */
const recover = async (page: Page, documentNumber: string) => {
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
  await signInAs(page, documentNumber);
  await press(page, '¿Olvidaste tu contraseña?');
};
const stored = (page: Page) => page.evaluate(() => Object.values(localStorage).join());

test('who has forgotten the password gets a code, and chooses a new one', async ({
  page,
  shows,
}) => {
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
  expect(await stored(page)).not.toMatch(/eyJ[\w-]+\.|\b246810\b|\b1234\b/);

  await page.evaluate(() => localStorage.clear());
  await page.goto('/');
  await press(page, 'Entiendo').catch(() => undefined);
  await signInAs(page, '55555555');
  await typePassword(page, '123456');
  await expect(page.getByText('La contraseña no coincide')).toBeVisible(); // the old one
});
