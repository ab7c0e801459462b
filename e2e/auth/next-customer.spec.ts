import type { Page } from '@playwright/test';
import { expect, open, pressBack, test } from '../journey.ts';

const enter = async (page: Page, documentNumber: string) => {
  await page.getByRole('button', { name: 'Iniciar Sesión' }).click();
  await page.getByRole('button', { name: 'Todos mis productos' }).click();
  await page.getByLabel('Nº de documento').fill(documentNumber);
  await page.getByRole('button', { name: 'Continuar' }).click();
  for (const digit of '123456')
    await page.getByRole('button', { name: digit, exact: true }).click();
};

test('a sign-in during the session of another customer leaves nothing of that customer', async ({
  page,
  shows,
}) => {
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
  await enter(page, '11111111');
  await shows('¡Hola, Lucía!');
  await open(page, '/auth-tobe/on-boarding'); // as by the back button of a browser
  await shows('Mi Zelkoran');
  await enter(page, '22222222');
  await shows('¡Hola, José!');
  const stored = await page.evaluate(() => Object.values(localStorage).join());
  expect(stored).not.toMatch(/11111111|987654321|Luc[ií]a/);
  await page.reload();
  await shows('¡Hola, José!');
});

test('after a sign-out the next customer sees nothing of the former one', async ({
  page,
  shows,
}) => {
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
  await enter(page, '28282828');
  await page.locator('app-hunter-popup').getByRole('button', { name: 'Cerrar' }).first().click();
  await shows('¡Hola, Paula!');
  const offer = page.getByRole('button', { name: 'Un mes de canales premium' });
  await expect(offer).toBeVisible();
  await open(page, '/intranet/discover');
  await shows('Descubre');
  await open(page, '/intranet/summary');
  await page.getByRole('button', { name: 'Mi perfil' }).click();
  await page.getByRole('button', { name: 'Cerrar sesión' }).click();
  await page.getByRole('button', { name: 'Si, cerrar sesión' }).click();

  await shows('Mi Zelkoran');
  await enter(page, '30303030'); // a customer whose line is new
  await shows('¡Hola, Nadia!');
  await expect(page.getByText('933 444 555')).toBeVisible();
  await expect(page.getByText('30 GB', { exact: true })).toBeVisible();
  await expect(offer).toHaveCount(0);
  await expect(page.locator('app-summary')).toHaveCount(1);
  await open(page, '/intranet/discover');
  await shows('Aún no es posible realizar esta\u00a0transacción');
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page).toHaveURL('/intranet/summary');
  await pressBack(page);
  await expect(page.getByText('¿Seguro que quieres cerrar la aplicación?')).toBeVisible();
});

test('the form for call records keeps nothing of the former customer', async ({ page, shows }) => {
  const openForm = async () => {
    await open(page, '/extranet/calls-traffic');
    await shows('¿Qué deseas solicitar?');
  };
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
  await enter(page, '11111111');
  await shows('¡Hola, Lucía!');
  await openForm();
  await page.getByText('Detalle de llamadas entrantes').click();
  await page.getByRole('checkbox').click();
  await page.getByRole('button', { name: 'Acepto' }).click();
  await expect(page.getByRole('checkbox').last()).toBeChecked();
  await open(page, '/auth-tobe/on-boarding');
  await shows('Mi Zelkoran');
  await enter(page, '22222222');
  await shows('¡Hola, José!');
  await openForm();
  await expect(page.getByLabel('Correo electrónico').last()).not.toHaveValue(/lucia/);
  await expect(page.getByRole('checkbox').last()).not.toBeChecked();
});

test('monitoring knows neither number nor document of a customer who has signed out', async ({
  page,
  shows,
  recorded,
}) => {
  /** The latest value of each attribute. */
  const watched = async () =>
    Object.fromEntries(
      (await recorded())
        .filter(({ what }) => what === 'setCustomAttribute')
        .map((line) => line.with as { name: string; value: unknown })
        .map(({ name, value }) => [name, value]),
    );
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
  await page.getByRole('button', { name: 'Iniciar Sesión' }).click();
  await page.getByRole('button', { name: 'Solo con mi móvil' }).click();
  await page.getByLabel('Número de celular Zelkoran').fill('987654321');
  await page.getByRole('button', { name: 'Siguiente' }).click();
  await page.getByLabel('Código de 4 dígitos').pressSequentially('1234');
  await shows('¡Hola, Lucía!');
  await expect.poll(watched).toMatchObject({
    'global.user.phoneNumber': '987654321',
    'global.user.idCardNumber': '11111111',
  });
  await page.getByRole('button', { name: 'Mi perfil' }).click();
  await page.getByRole('button', { name: 'Cerrar sesión' }).click();
  await page.getByRole('button', { name: 'Si, cerrar sesión' }).click();
  await shows('Mi Zelkoran');
  expect(Object.values(await watched()).join()).not.toMatch(/987654321|11111111/);
  await enter(page, '22222222'); // a sign-in by document sets no phone number
  await shows('¡Hola, José!');
  await expect.poll(watched).toMatchObject({ 'global.user.idCardNumber': '22222222' });
  expect(Object.values(await watched()).join()).not.toContain('987654321');
});
