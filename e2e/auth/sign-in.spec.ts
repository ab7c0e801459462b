import type { Page } from '@playwright/test';
import { expect, test } from '../journey.ts';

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

test('a new customer sees the tutorial once, signs in by document, and is greeted', async ({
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
  await page.getByLabel('Nº de documento').pressSequentially('11-111 111'); // separators vanish
  await page.getByRole('button', { name: 'Continuar' }).click();
  await shows('Ingresa tu contraseña');

  await type(page, '654321');
  await expect(page.getByText('La contraseña no coincide')).toBeVisible();
  await shows('Ingresa tu contraseña');
  for (let digit = 0; digit < 6; digit++)
    await page.getByRole('button', { name: 'Borrar' }).click();
  await expect(page.getByText('La contraseña no coincide')).toBeHidden();

  await type(page, '123456'); // the sixth digit sends
  await shows('¡Hola, Lucía!');
  await expect(page.getByText('18.5 GB')).toBeVisible();

  const stored = await page.evaluate(() => Object.values(localStorage).join());
  expect(stored).not.toMatch(/eyJ[\w-]+\./); // no token lies there as it is
  await page.reload();
  await shows('¡Hola, Lucía!'); // at once: no tutorial, no sign-in
});

for (const { name, documentNumber, heading, back } of [
  {
    name: 'an unknown document',
    documentNumber: '87654321',
    heading: 'Te ayudaremos a ingresar',
    back: 'corrígelo aquí',
  },
  {
    name: 'a locked account',
    documentNumber: '99999999',
    heading: 'Máximo de intentos permitidos',
    back: 'Ir al inicio',
  },
])
  test(`${name} leads to a way out`, async ({ page, shows }) => {
    await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
    await page.goto('/');
    await toDocument(page, documentNumber);
    await shows(heading);
    await page.getByText(back).click();
    await shows(back === 'Ir al inicio' ? 'Mi Zelkoran' : '¡Genial!');
  });

test('a failing gateway shows the code that an adviser asks for', async ({
  page,
  shows,
  backEnd,
}) => {
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await backEnd({ operation: 'logindocument', status: 500 });
  await page.goto('/');
  await toDocument(page, '11111111');
  await shows('¡Oh no, algo sucedió!');
  await expect(page.getByText('Código de error: MSLD-500')).toBeVisible();
  await page.getByText('Volver al inicio').click();
  await shows('Mi Zelkoran');
});
