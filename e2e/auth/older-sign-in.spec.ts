import { expect, tapBack, test } from '../journey.ts';

test('the former sign-in opens by its address, shows its terms, and can be left', async ({
  page,
  shows,
  requests,
}) => {
  await page.addInitScript(() => localStorage.setItem('IS_ONBOARDING_SHOWED', 'true'));
  await page.goto('/');
  await shows('Mi Zelkoran');
  await page.goto('/auth/on-boarding');
  await shows('Mi Zelkoran');
  await page.getByRole('button', { name: 'términos y condiciones' }).click();
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await expect(page).toHaveURL(/\/auth\/on-boarding$/);

  await page.getByRole('button', { name: 'Ingresar' }).click();
  await expect(page.getByText('Iniciar sesión')).toBeVisible();
  await page.getByLabel('Número de documento').fill('11111111');
  await page.getByRole('button', { name: '¿Olvidaste tu contraseña?' }).click();
  await expect(page.locator('app-iframe iframe')).toHaveAttribute('src', /reset-password\?utm/);
  await tapBack(page);
  await expect(page).toHaveURL(/\/auth\/login$/);
  await expect(page.getByLabel('Número de documento')).toHaveValue('11111111');

  // signing in here only remembers the document, as in the released app
  await page.getByLabel('Contraseña de 6 dígitos').fill('123456');
  await page.getByLabel('Recordar mis datos').check();
  await page.getByRole('button', { name: 'Ingresar' }).click();
  const remembered = () => page.evaluate(() => localStorage.getItem('authData'));
  await expect.poll(remembered).toBe('{"documentType":"DNI","documentNumber":"11111111"}');
  expect(requests).not.toContain('POST logindocument');
  await tapBack(page);
  await expect(page).toHaveURL(/\/auth\/on-boarding$/);
});

test('a signed-in customer is led from the former sign-in to the home', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  requests.length = 0;
  await page.goto('/auth/login');
  await shows('¡Hola, Lucía!');
  expect(requests).toContain('GET products'); // the products are loaded again
});
