import type { Page } from '@playwright/test';
import { sessionOf } from '../../tools/session.ts';
import { expect, pressBack, tapBack, test } from '../journey.ts';

const stored = (page: Page) => page.evaluate(() => ({ ...localStorage }));

test('a customer who cancels the sign-out stays signed in', async ({
  page,
  shows,
  asks,
  signIn,
  recorded,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.getByRole('button', { name: 'Mi perfil' }).click();
  await shows('Lucía Quispe Ñahui');
  await expect(page.getByText('Titular')).toBeVisible();
  const before = await stored(page);
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  for (const sayNo of [
    () => press('Cancelar'),
    () => press('Cerrar'),
    () => page.keyboard.press('Escape'),
    () => pressBack(page),
  ]) {
    await page.getByRole('button', { name: 'Cerrar sesión' }).click();
    await asks('¿Seguro que quieres cerrar la sesión?');
    await page.mouse.click(20, 20); // a tap beside the question does not close it
    await page.waitForTimeout(500);
    await sayNo();
    await expect(page.locator('ion-alert')).toHaveCount(0);
  }
  expect(await stored(page)).toEqual(before);
  const asked = ['cerrar_sesion_click', 'cerrar_sesion_cancelar'];
  const events = (await recorded()).map(({ what }) => what);
  expect(events.slice(-8)).toEqual([...asked, ...asked, ...asked, ...asked]);
  await tapBack(page);
  await shows('¡Hola, Lucía!');
});

for (const { token, seconds } of [
  { token: 'valid', seconds: 3600 },
  { token: 'expired', seconds: -10 },
])
  test(`signing out with a ${token} token leaves nothing of the customer behind`, async ({
    context,
    page,
    shows,
    signIn,
    recorded,
  }) => {
    await signIn('sofia');
    await shows('¡Hola, Sofía!');
    // a cookie such as the operator's payment page sets in its frame
    const visitor = { name: 'visitor', value: 'sofia', url: 'https://www.zelkoran.example' };
    await context.addCookies([visitor]);
    await page.evaluate((token) => {
      localStorage.setItem('access_token', token);
      localStorage.setItem('login', 'login');
    }, sessionOf('sofia', seconds)['access_token']);
    await page.getByRole('button', { name: 'Mi perfil' }).click();
    await shows('925 252 525');
    await expect(page.getByText('Línea móvil')).toBeVisible();
    await page.getByRole('button', { name: 'Cerrar sesión' }).click();
    await expect(page.getByText('¿Seguro que quieres cerrar la sesión?')).toBeVisible();
    await page.getByRole('button', { name: 'Si, cerrar sesión' }).click();
    await shows('Mi Zelkoran');

    const left = await stored(page);
    for (const secret of ['jwt_login_tobe', 'access_token', 'refresh_token', 'user_data'])
      expect(left).not.toHaveProperty(secret);
    expect(JSON.stringify(left)).not.toMatch(/Sofía|25252525/);
    await expect.poll(() => context.cookies(visitor.url)).toEqual([]);
    expect(left).toMatchObject({
      IS_ONBOARDING_SHOWED: 'true',
      login: 'login',
      baseUrlLoginToBe: '"/api/gate-dev/"', // kept for the next sign-in: the gateway that the settings name
    });
    const [signedOut] = (await recorded()).filter(({ what }) => what === 'cerrar_sesion_si');
    expect(signedOut?.with).toMatchObject({ documento: '25252525' });
  });

test('the profile in the menu shows a disabled change of password, and can sign out', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.goto('/intranet/menu-burguer/manage-profile');
  await shows('Gestionar mi perfil');
  await expect(page.getByText('Lucía Quispe Ñahui')).toBeVisible();
  await expect(page.getByText('DNI: 11111111')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Cambiar contraseña' })).toBeDisabled();
  await tapBack(page); // there is no page below, after opening this one by its address
  await shows('¿Que quieres hacer hoy?');
  await page.getByRole('button', { name: 'Cerrar' }).click();
  await shows('¡Hola, Lucía!');

  await page.goto('/intranet/menu-burguer/manage-profile');
  await page.getByRole('button', { name: 'Cerrar sesión' }).click();
  await page.getByRole('button', { name: 'Si, cerrar sesión' }).click();
  await shows('Mi Zelkoran');
});

test('after a sign-out the phone gets and shows no more messages @iphone', async ({
  page,
  phone,
  shows,
  signIn,
  requests,
  isIphone,
}) => {
  phone.allowsNotices = true;
  if (isIphone)
    await page.addInitScript(
      "globalThis.Capacitor?.PluginHeaders.push({ name: 'Traces', methods: [{ name: 'remove', rtype: 'promise' }] })",
    );
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await expect.poll(() => requests).toContain('POST user');
  await phone.push('Tu recibo', 'Vence mañana', {});
  if (!isIphone) await expect.poll(() => phone.notices).toHaveLength(1);
  await page.getByRole('button', { name: 'Mi perfil' }).click();
  await page.getByRole('button', { name: 'Cerrar sesión' }).click();
  await page.getByRole('button', { name: 'Si, cerrar sesión' }).click();
  await shows('Mi Zelkoran');
  await expect.poll(() => phone.calls).toContain('PushNotifications.unregister');
  if (isIphone) await expect.poll(() => phone.calls).toContain('Traces.remove');
  expect(phone.notices).toEqual([]);
});

test('after a sign-out without a network, the messages end once there is one @iphone', async ({
  page,
  phone,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.getByRole('button', { name: 'Mi perfil' }).click();
  await phone.setNetwork('none');
  await page.getByRole('button', { name: 'Cerrar sesión' }).click();
  await page.getByRole('button', { name: 'Si, cerrar sesión' }).click();
  await shows('¡Oh no, parece qué no tienes conexión!');
  const told = () => phone.calls.filter((call) => call === 'PushNotifications.unregister').length;
  await expect.poll(told).toBe(1); // without a network this call does not reach the push service
  await phone.setNetwork('wifi');
  await expect.poll(told).toBe(2);
  await page.goto('/'); // the app may have been closed before the network was back: the next start tells it, too
  await shows('Mi Zelkoran');
  await expect.poll(told).toBe(3);
});
