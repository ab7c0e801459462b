import type { Page } from '@playwright/test';
import { stopClock, wait } from '../assistance/steps.ts';
import { bodiesOf, expect, tapTwice, test } from '../journey.ts';

test.beforeEach(({ page }) => stopClock(page));

/** Opens the page of the networks, and waits until the modem has told them. */
async function openNetworks(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Gestión Hogar' }).click();
  await page.getByRole('button', { name: 'Redes WIFI' }).click();
  await expect(page.getByRole('heading', { name: 'Cargando...' })).toBeVisible();
  await wait(page, 61);
}

test('the Wi-Fi password is shown, and changed', async ({
  page,
  signIn,
  shows,
  backEnd,
  requests,
  reported,
}) => {
  await signIn('victor');
  await page.getByRole('button', { name: 'Gestión Hogar' }).click();
  await shows('Gestiona tu hogar');
  await page.getByRole('button', { name: 'Redes WIFI' }).click();
  await shows('Cargando...');
  await wait(page, 25); // besides the time that the steps so far have taken
  await expect(page.getByRole('progressbar')).toHaveAttribute('aria-valuenow', /^[345]\d$/);
  await wait(page, 36);
  await shows('ZELK_3232_5G');
  const fast = page.getByRole('article').filter({ hasText: 'ZELK_3232_5G' });
  await expect(fast.getByText('Es más rápida')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'ZELK_3232' }).first()).toBeFocused();
  await page.getByRole('button', { name: 'Ver o configurar datos de red' }).first().click();
  await expect(page.getByText('clave12323232')).toBeVisible();

  await page.getByRole('button', { name: 'Editar nombre o contraseña' }).click();
  await shows('Cambia el nombre o la contraseña');
  const password = page.getByLabel('Contraseña', { exact: true });
  await password.fill('corta');
  await expect(page.getByText('Mínimo 8 caracteres')).toBeVisible();
  await page.getByRole('button', { name: 'Guardar cambios' }).click();
  await expect(password).toBeFocused();
  await password.fill('nueva#*clave');
  await expect(page.getByText('no deben estar juntos')).toBeVisible();
  await password.fill('nuevaclave');
  await page.getByRole('button', { name: 'Guardar cambios' }).dblclick();
  await wait(page, 122);
  await expect(page.getByText('Datos de red actualizados')).toBeVisible();
  await expect(page.getByText('nuevaclave')).toBeVisible();
  expect(requests.filter((request) => request === 'POST tickets')).toHaveLength(5);
  const line = { numero_cliente: '12323232' };
  await reported(
    ['gestiona_hogar_redes_click', line],
    ['home_redes_wifi', line],
    ['redes_editar_click_24GHz', line],
    ['cambiar_clave_red_view', line],
    ['cambiar_clave_red_guardar_click', line],
  );

  // after the next change fails, the page must not say that it was made
  await page.getByRole('button', { name: 'Editar nombre o contraseña' }).click();
  await password.fill('otraclave');
  await backEnd({ operation: 'POST api-ne-customer-breakdowns', status: 500, times: 1 });
  await page.getByRole('button', { name: 'Guardar cambios' }).click();
  await page.getByRole('button', { name: 'VOLVER AL INICIO' }).click();
  await page.getByRole('button', { name: 'Volver', exact: true }).last().click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByText('Datos de red actualizados')).toHaveCount(0);
});

test('characters that a password may not have are removed, and the customer sees it before it is sent', async ({
  page,
  signIn,
}) => {
  await signIn('victor');
  await openNetworks(page);
  await page.getByRole('button', { name: 'Ver o configurar datos de red' }).first().click();
  await page.getByRole('button', { name: 'Editar nombre o contraseña' }).click();
  const password = page.getByLabel('Contraseña', { exact: true });
  await password.fill('');
  // as the keyboard of a phone: the word stays open until something else is tapped
  const text = 'contraseña2026';
  const keyboard = await page.context().newCDPSession(page);
  const caret = { selectionStart: text.length, selectionEnd: text.length };
  await keyboard.send('Input.imeSetComposition', { text, ...caret });
  const sent = bodiesOf(page, '/tickets');
  const save = page.getByRole('button', { name: 'Guardar cambios' });
  await save.click();
  await expect(password).toHaveValue('contrasea2026');
  await expect(password).toHaveAttribute('type', 'text');
  await expect(page.getByText('Tu módem no acepta')).toBeVisible();
  expect(sent).toEqual([]);
  await wait(page, 2);
  await save.click();
  await expect.poll(() => sent[0]).toMatchObject({ passwordWifi: 'contrasea2026' });
});

test('a new name for a network keeps the password when the modem does not tell it', async ({
  page,
  signIn,
  backEnd,
  phone,
}) => {
  await signIn('victor');
  const devices = [{ ssid: 'ZELK_3232', bandFrecuency: '2.4GHz' }];
  await backEnd({ operation: '/status', change: { devices }, times: 1 });
  await openNetworks(page);
  await page.getByRole('button', { name: 'Ver o configurar datos de red' }).click();
  await page.getByRole('button', { name: 'Editar nombre o contraseña' }).click();
  const password = page.getByLabel('Contraseña', { exact: true });
  await password.fill('otra'); // typed, and removed again
  await password.fill('');
  await page.getByLabel('Nombre de red').fill('CasaDeVictor');
  // without a network, the form keeps what was typed
  await phone.setNetwork('none');
  await page.getByRole('button', { name: 'Guardar cambios' }).click();
  await page.getByRole('button', { name: 'OK ENTENDIDO' }).click();
  await phone.setNetwork('wifi');
  const sent = bodiesOf(page, '/tickets');
  await page.getByRole('button', { name: 'Guardar cambios' }).click();
  await wait(page, 122);
  await expect(page.getByText('Datos de red actualizados')).toBeVisible();
  expect(sent[0]).toMatchObject({ ssidWifi: 'CasaDeVictor' });
  expect(sent[0]).not.toHaveProperty('passwordWifi');
  await page.getByRole('button', { name: 'Ver o configurar datos de red' }).first().click();
  await expect(page.getByText('clave12323232')).toBeVisible();
});

test('a password that the modem refuses is handed to an adviser', async ({
  page,
  signIn,
  shows,
  backEnd,
}) => {
  await signIn('victor');
  await openNetworks(page);
  await page.getByRole('button', { name: 'Ver o configurar datos de red' }).first().click();
  await page.getByRole('button', { name: 'Editar nombre o contraseña' }).click();
  await page.getByLabel('Contraseña', { exact: true }).fill('nuevaclave');
  await backEnd({ operation: '/status', change: { ticketStatus: 'ERROR_BACKEND', devices: null } });
  await page.getByRole('button', { name: 'Guardar cambios' }).click();
  await wait(page, 75);
  await shows('En este momento no podemos actualizar tus credenciales');
  await expect(page).toHaveURL(/autogestion-whatsapp\/null\/UPDATE_CREDENTIAL$/);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('each network shows its own name and password', async ({ page, signIn, backEnd, shows }) => {
  await signIn('victor');
  const devices = [
    { ssid: 'Casa', password: 'clavecasa', bandFrecuency: '5GHz' },
    { ssid: 'Invitados', password: 'claveinvitados', bandFrecuency: '5' },
    { ssid: 'Terraza', password: 'claveterraza' },
  ];
  await backEnd({ operation: '/status', change: { devices }, times: 1 });
  await openNetworks(page);
  const network = (name: string) =>
    page.getByRole('article').filter({ has: page.getByRole('heading', { name }) });
  await network('Invitados').getByRole('button', { name: 'Ver o configurar' }).click();
  await expect(page.getByText('claveinvitados')).toBeVisible();
  await expect(page.getByText('clavecasa')).toHaveCount(0);
  await tapTwice(page, network('Terraza').getByRole('button', { name: 'Ver o configurar' }));
  await expect(page.getByText('claveterraza')).toBeVisible();
  await shows('Terraza');
  await network('Terraza').getByRole('button', { name: 'Editar nombre o contraseña' }).click();
  await expect(page.getByLabel('Nombre de red')).toHaveValue('Terraza');
});

test('the page can be used while the modem restarts', async ({ page, signIn, shows }) => {
  await signIn('victor');
  await page.getByRole('button', { name: 'Gestión Hogar' }).click();
  await page.getByRole('button', { name: 'Reiniciar Módem' }).click();
  await page.getByRole('button', { name: 'Sí, reiniciar' }).click();
  await wait(page, 61);
  await shows('Reiniciando módem...');
  await page.getByRole('button', { name: 'Minimizar' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Tips' })).toBeVisible();
  await wait(page, 361);
  await shows('¡Listo!');
  await page.getByRole('button', { name: 'No, continúa el problema' }).click();
  await page.getByRole('button', { name: 'Realizar un diagnóstico rápido' }).click();
  await expect(page.getByRole('button', { name: 'Mi red está lenta' })).toBeVisible();
});

test('a modem that does not answer is handed to an adviser', async ({
  page,
  signIn,
  shows,
  backEnd,
  requests,
}) => {
  await signIn('victor');
  await backEnd({ operation: '/status', change: { ticketStatus: 'CREATED', devices: [] } });
  await page.getByRole('button', { name: 'Gestión Hogar' }).click();
  await page.getByRole('button', { name: 'Redes WIFI' }).click();
  await shows('Cargando...');
  await wait(page, 85);
  await shows('En este momento no podemos obtener la información de tus redes wifi');
  await page.getByRole('button', { name: 'Chatea con un asesor' }).click();
  await shows('Gestiona tu hogar');
  expect(requests.filter((request) => request.startsWith('PATCH'))).toEqual([
    'PATCH WA_WIFI_DEFAULT',
    'PATCH WA_WIFI_DEFAULT_SOLVED',
  ]);
});

test('a network is hidden, and an adviser helps where that fails', async ({
  page,
  signIn,
  shows,
  backEnd,
  phone,
  requests,
}) => {
  await signIn('victor');
  await openNetworks(page);
  await page.getByRole('button', { name: 'Ver o configurar datos de red' }).first().click();
  await expect(page.getByText('Estamos cargando el estado de tus redes')).toBeVisible();
  await wait(page, 61);
  await page.getByRole('button', { name: 'Ocultar esta red' }).dblclick();
  await shows('¿Quieres hacer ocultar esta red?');
  await page.getByRole('button', { name: 'Sí, ocultar' }).click();
  await wait(page, 61);
  await expect(page.getByText('La red 2.4GHz ya está oculta')).toBeVisible();
  await wait(page, 2 * 61);
  await expect(page.getByText('Oculta', { exact: true })).toBeVisible();

  await backEnd({ operation: '/status', change: { ticketStatus: 'WHATSAPP_WIFI' }, times: 1 });
  await page.getByRole('button', { name: 'Hacer visible esta red' }).click();
  await page.getByRole('button', { name: 'Sí, hacerla visible' }).click();
  await wait(page, 61);
  await shows('Necesitamos indagar un poco más');
  await page.getByRole('button', { name: 'Ir a WhatsApp' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByText('Oculta', { exact: true })).toBeVisible();

  // the modem makes the change, but the answer is lost
  const operation = 'POST api-ne-customer-breakdowns';
  await backEnd({ operation, lost: true, times: 1 });
  await page.getByRole('button', { name: 'Hacer visible esta red' }).click();
  await page.getByRole('button', { name: 'Sí, hacerla visible' }).click();
  await expect(page.getByText('Tu módem podría tener ya el cambio')).toBeVisible();
  await page.getByRole('button', { name: 'IR A WHATSAPP' }).click();
  await shows('Gestiona tu hogar');

  // a short gap in the network does not end the request
  await backEnd({ operation, delay: 2000, times: 1 });
  const before = requests.length;
  await page.getByRole('button', { name: 'Redes WIFI' }).click();
  await expect.poll(() => requests.slice(before)).toContain('POST tickets');
  await phone.setNetwork('none');
  await wait(page, 3);
  await phone.setNetwork('wifi');
  await wait(page, 61);
  await shows('ZELK_3232_5G');
});
