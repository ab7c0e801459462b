import { chooseProblem, tellDetail, wait } from '../assistance/steps.ts';
import { bodiesOf, expect, followLink, openLink, tapBack, test } from '../journey.ts';

test.beforeEach(({ page }) => page.clock.install());

test('the devices on the modem show, and the second time that day without a wait', async ({
  page,
  signIn,
  shows,
  requests,
}) => {
  await signIn('carmen');
  await page.getByRole('button', { name: 'Gestión Hogar' }).click();
  await page.getByRole('button', { name: 'Mis dispositivos' }).click();
  await shows('Cargando...');
  await wait(page, 61);
  await expect(page.getByText('Inactivo')).toBeVisible();
  await page.getByRole('button', { name: 'Celular de Ana' }).click();
  await shows('Edita el dispositivo');
  await expect(page.getByText('-42 dBm - Nivel: Óptimo')).toBeVisible();
  await page.locator('ion-modal').getByRole('button', { name: 'Volver' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await tapBack(page);
  await shows('Gestiona tu hogar');
  await expect(page.getByRole('button', { name: 'Reiniciar Módem' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Reinicio Deco' })).toHaveCount(0); // without television

  await page.getByRole('button', { name: 'Mis dispositivos' }).click();
  await expect(page.getByRole('button', { name: 'Celular de Ana' })).toBeVisible();
  expect(requests.filter((request) => request === 'POST tickets')).toHaveLength(1);

  // a new password has disconnected them all
  await tapBack(page);
  await page.getByRole('button', { name: 'Redes WIFI' }).click();
  await shows('Cargando...');
  await wait(page, 61);
  await page.getByRole('button', { name: 'Ver o configurar datos de red' }).first().click();
  await page.getByRole('button', { name: 'Editar nombre o contraseña' }).click();
  await page.getByLabel('Contraseña', { exact: true }).fill('nuevaclave');
  await page.getByRole('button', { name: 'Guardar cambios' }).click();
  await wait(page, 122);
  await expect(page.getByText('Datos de red actualizados')).toBeVisible();
  await tapBack(page);
  const sent = bodiesOf(page, '/tickets');
  await page.getByRole('button', { name: 'Mis dispositivos' }).click();
  await expect.poll(() => JSON.stringify(sent)).toContain('DEVICES');
});

test('after a restart of the modem, the customer sees which devices have joined it again', async ({
  page,
  signIn,
  shows,
}) => {
  await signIn('carmen');
  await page.getByRole('button', { name: 'Gestión Hogar' }).click();
  await page.getByRole('button', { name: 'Mis dispositivos' }).click();
  await shows('Cargando...');
  await wait(page, 61);
  await expect(page.getByRole('button', { name: 'Celular de Ana' })).toBeVisible();
  await tapBack(page);
  await page.getByRole('button', { name: 'Reiniciar Módem' }).click();
  await page.getByRole('button', { name: 'Sí, reiniciar' }).click();
  await wait(page, 430);
  await page.getByRole('button', { name: 'Sí, funciona' }).click();
  const sent = bodiesOf(page, '/tickets');
  await page.getByRole('button', { name: 'Mis dispositivos' }).click();
  await expect.poll(() => JSON.stringify(sent)).toContain('DEVICES');
});

test('after a diagnosis has reset the modem, the customer sees which devices have joined it again', async ({
  page,
  signIn,
  shows,
}) => {
  const openDevices = () => followLink(page, 'zelkoran://intranet/gestion-hogar/dispositivos-wifi');
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  await openDevices();
  await shows('Cargando...');
  await wait(page, 61);
  await expect(page.getByRole('button', { name: 'Celular de Ana' })).toBeVisible();
  await openLink(page, 'autodiagnostico-averias');
  await page.getByRole('button', { name: 'OK ENTENDIDO' }).click();
  await chooseProblem(page, 'Mi red está lenta');
  await tellDetail(page, 'RESET_SOLVED');
  await expect(page.getByText(/^\d%$/)).toBeVisible();
  await wait(page, 45);
  await expect(page.getByText(/para confirmarnos/)).toBeVisible();
  const sent = bodiesOf(page, '/tickets');
  await openDevices();
  await expect.poll(() => JSON.stringify(sent)).toContain('DEVICES');
});

test('a device shows only the details that are known', async ({ page, signIn, shows, backEnd }) => {
  await signIn('carmen');
  await page.getByRole('button', { name: 'Gestión Hogar' }).click();
  const devices = [{ hostName: 'Tablet', bandFrecuency: '5GHz', deviceIp: null }];
  await backEnd({ operation: '/status', change: { devices } });
  await page.getByRole('button', { name: 'Mis dispositivos' }).click();
  await shows('Cargando...');
  await wait(page, 61);
  await page.getByRole('button', { name: 'Tablet' }).click();
  await shows('Edita el dispositivo');
  await expect(page.getByText(/Estado|Dirección/)).toHaveCount(0);
});

test('an error shows when the devices cannot be read', async ({ page, signIn, shows, backEnd }) => {
  await signIn('carmen');
  await page.getByRole('button', { name: 'Gestión Hogar' }).click();
  await backEnd({
    operation: '/status',
    replies: [
      { change: { devices: [] } },
      { change: { devices: 'none' } },
      { change: { ticketStatus: 'IN_PROGRESS', devices: null } },
      { change: { ticketStatus: 'IN_PROGRESS', devices: null } },
    ],
  });
  const look = async (seconds: number) => {
    await page.getByRole('button', { name: 'Mis dispositivos' }).click();
    await expect(page.getByRole('heading', { name: 'Mis dispositivos' })).toBeVisible();
    await wait(page, seconds);
  };
  await look(61);
  await expect(page.getByText('No tienes dispositivos contectados a tu red.')).toBeVisible();
  await tapBack(page);

  await look(1); // the ticket of today is used again, and its answer cannot be read
  await expect(page.getByText('En este momento no podemos obtener tus dispositivos')).toBeVisible();
  await page.getByRole('button', { name: 'VOLVER AL INICIO' }).click();

  await look(75);
  await shows('En este momento no podemos obtener la información de tus dispositivos conectados');
});
