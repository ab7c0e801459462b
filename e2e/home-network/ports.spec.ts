import type { Page } from '@playwright/test';
import { wait } from '../assistance/steps.ts';
import { expect, followLink, open, tapBack, tapTwice, test } from '../journey.ts';

const CREATE = 'POST api-ne-customer-breakdowns';
/** Seconds until the modem's first answer, with time for a slow ticket; `LAST`: until the second answer. */
const ANSWER = 66;
const LAST = 75;

test.beforeEach(({ page }) => page.clock.install());

/** Waits for the rules. The clock moves only after the page has begun to wait. */
async function waitForRules(page: Page): Promise<void> {
  await expect(page.getByRole('heading', { name: 'Cargando...' })).toBeVisible();
  await wait(page, ANSWER);
}

async function openRules(page: Page): Promise<void> {
  await expect(page.getByRole('button', { name: 'Gestión Hogar' })).toBeVisible();
  await open(page, '/intranet/gestion-hogar/nateo-puertos-inicio');
  await waitForRules(page);
}

async function fill(page: Page, fields: Record<string, string>): Promise<void> {
  for (const [label, text] of Object.entries(fields)) await page.getByLabel(label).fill(text);
}

test('a rule for ports is added, changed and deleted', async ({
  page,
  signIn,
  shows,
  requests,
  phone,
}) => {
  await signIn('silvio');
  await expect(page.getByRole('button', { name: 'Gestión Hogar' })).toBeVisible();
  await open(page, '/intranet/gestion-hogar/gaming');
  await page.getByRole('button', { name: 'Neteo de puertos' }).dblclick();
  await shows('¿Seguro que quieres realizar un nateo de puertos?');
  await page.getByRole('button', { name: 'Continuar' }).dblclick();
  await waitForRules(page);
  await shows('Mi Consola');
  await expect(page.getByRole('button', { name: 'Ver detalles' })).toBeDisabled();

  await page.getByRole('button', { name: 'Agregar nueva regla' }).click();
  await shows('Agregar regla de nateo');
  await page.getByRole('button', { name: 'Crear regla de nateo' }).click();
  await expect(page.getByText('Campo inválido.')).toHaveCount(8);
  await expect(page.getByLabel('Nombre de regla')).toBeFocused();
  await page.getByLabel('Nombre de regla').fill('Camara');
  await expect(page.getByText('Ya existe una regla con este nombre')).toBeVisible();
  await fill(page, {
    'Nombre de regla': 'Regla1564',
    'IP Pública': '200.48.225.130',
    'IP Privada': '192.168.1.33',
    'Puerto público inicial': '8080',
    'Puerto público final': '8081',
    'Puerto privado inicial': '80',
    'Puerto privado final': '81',
  });
  await page.getByLabel('Protocolo').press('Enter');
  // the second tap must not hit "Cancelar", which lies behind the option
  await tapTwice(page, page.getByRole('button', { name: 'TCP/UDP' }));
  await expect(page.getByText('Campo inválido.')).toHaveCount(0);
  await page.getByRole('button', { name: 'Crear regla de nateo' }).dblclick();
  await expect(page.getByText('Espere un momento por favor ...')).toBeVisible();
  await wait(page, 2 * ANSWER);
  await expect(page.getByText('La Regla1564 ha sido agregada')).toBeVisible();
  await expect(page.getByText('Puertos: 8080 / 8081 - 80 / 81')).toBeVisible();
  expect(requests.filter((request) => request === 'POST tickets')).toHaveLength(3);

  // changing a rule is possible although its name is not valid for new ones
  await page.getByRole('button', { name: 'Modificar regla' }).first().click();
  await page.getByLabel('IP Privada').fill('192.168.1.77');
  // without a network, the form keeps what was typed
  await phone.setNetwork('none');
  await page.getByRole('button', { name: 'Guardar cambios' }).click();
  await page.getByRole('button', { name: 'OK ENTENDIDO' }).click();
  await phone.setNetwork('wifi');
  await page.getByRole('button', { name: 'Guardar cambios' }).click();
  await wait(page, 2 * ANSWER);
  await expect(page.getByText('La Mi Consola ha sido modificada')).toBeVisible();
  await expect(page.getByText('192.168.1.77')).toBeVisible();

  await page.getByRole('button', { name: 'Eliminar la regla Regla1564' }).click();
  await shows('¿Seguro que quieres eliminar la regla: Regla1564?');
  await page.getByRole('button', { name: 'Eliminar', exact: true }).click();
  await wait(page, 2 * ANSWER);
  await expect(page.getByText('La Regla1564 ha sido eliminada')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Regla1564' })).toHaveCount(0);
});

test('rules that cannot be read show an error, not an empty list', async ({
  page,
  signIn,
  shows,
  backEnd,
  requests,
}) => {
  await signIn('silvio');
  await expect(page.getByRole('button', { name: 'Gestión Hogar' })).toBeVisible();
  const failed = page.getByText('En este momento no podemos consultar tus reglas de nateo');
  for (const ticketStatus of ['FAULT', null]) {
    const before = requests.length;
    await backEnd({ operation: '/status', change: { ticketStatus, devices: [] }, times: 1 });
    await open(page, '/intranet/gestion-hogar/nateo-puertos-inicio');
    await waitForRules(page);
    await page.getByRole('button', { name: 'VOLVER AL INICIO' }).click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(failed).toBeVisible();
    await expect(page.getByText('Aún no has creado ninguna regla')).toHaveCount(0);
    expect(requests.slice(before)).toContain('POST tickets'); // after a failure a new ticket is needed
    await tapBack(page);
    await expect(page.getByRole('button', { name: 'Nateo de puertos' })).toBeVisible();
  }
  await backEnd({ operation: CREATE, times: 2, body: { ticketStatus: 'ERROR_BACKEND' } });
  await open(page, '/intranet/gestion-hogar/nateo-puertos-inicio');
  await wait(page, 5);
  await expect(page).toHaveURL(/autogestion-whatsapp\/null\/NAT$/);
  await shows('Tu problema no puede ser solucionado en línea');
});

test('on fibre a rule needs two ports and no name', async ({ page, signIn, shows }) => {
  await signIn('carmen');
  await openRules(page);
  await expect(page.getByText('Aún no has creado ninguna regla')).toBeVisible();
  await page.getByRole('button', { name: 'Agregar nueva regla' }).dblclick();
  await page.getByRole('button', { name: 'Cancelar' }).dblclick();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.getByRole('button', { name: 'Agregar nueva regla' }).click();
  await fill(page, {
    'IP Pública': '200.48.225.130',
    'IP Privada': '192.168.1.33',
    'Puerto público inicial': '8080',
    'Puerto público final': '80',
  });
  await page.getByRole('heading', { name: 'Nateo de puertos' }).last().click(); // the title is no button
  await page.getByLabel('Protocolo').click();
  await expect(page.getByRole('button', { name: 'TCP/UDP' })).toHaveCount(0);
  await page.getByRole('button', { name: 'UDP' }).click();
  await page.getByRole('button', { name: 'Crear regla de nateo' }).click();
  await wait(page, 2 * ANSWER);
  await expect(page.getByText('La regla ha sido agregada')).toBeVisible();
  await shows('nat_1');
});

test('after a deletion without an answer the app says that it may have been made, and reads the rules again', async ({
  page,
  signIn,
  shows,
  backEnd,
  requests,
}) => {
  await signIn('silvio');
  await openRules(page);
  const deleteRule = async () => {
    await page.getByRole('button', { name: 'Eliminar la regla Mi Consola' }).click();
    await page.getByRole('button', { name: 'Eliminar', exact: true }).click();
  };

  // the request arrives, but its answer is lost
  await backEnd({ operation: CREATE, lost: true, times: 1 });
  await deleteRule();
  await expect(page.getByText('Tu módem podría tener ya el cambio')).toBeVisible();
  await page.getByRole('button', { name: 'VOLVER AL INICIO' }).click();
  await expect(page).toHaveURL('/intranet/gestion-hogar');
  await open(page, '/intranet/gestion-hogar/nateo-puertos-inicio');
  await waitForRules(page);
  await shows('Camara');
  await expect(page.getByText('Mi Consola')).toHaveCount(0);

  // the rules are read again for a customer who does not wait
  await page.getByRole('button', { name: 'Eliminar la regla Camara' }).click();
  await page.getByRole('button', { name: 'Eliminar', exact: true }).click();
  await page.getByRole('button', { name: 'Cerrar' }).click();
  await expect(page).toHaveURL(/router-decos$/);
  const before = requests.length;
  await open(page, '/intranet/gestion-hogar/nateo-puertos-inicio');
  await waitForRules(page);
  await expect(page.getByText('Aún no has creado ninguna regla')).toBeVisible();
  expect(requests.slice(before)).toContain('POST tickets');
});

test('a change that the modem refuses is handed to an adviser', async ({
  page,
  signIn,
  shows,
  backEnd,
}) => {
  await signIn('silvio');
  await openRules(page);
  await backEnd({ operation: CREATE, times: 2, body: { ticketStatus: 'ERROR_BACKEND' } });
  await page.getByRole('button', { name: 'Modificar regla' }).click();
  await page.getByRole('button', { name: 'Guardar cambios' }).click();
  await wait(page, 5);
  await expect(page).toHaveURL(/assistance-whatsapp\/0\/HTTP_ERROR$/);
  await shows('Tu problema no puede ser solucionado en línea');

  await open(page, '/intranet/gestion-hogar/nateo-puertos-inicio');
  await waitForRules(page);
  await page.getByRole('button', { name: 'Eliminar la regla Camara' }).click();
  await backEnd({ operation: CREATE, status: 400, times: 1 });
  await page.getByRole('button', { name: 'Eliminar', exact: true }).click();
  await expect(page.getByText('no podemos eliminar tus reglas de nateo')).toBeVisible();
  await page.getByRole('button', { name: 'VOLVER AL INICIO' }).click(); // to the question
  const additionalData = [{ key: 'TITLE', value: 'Tu módem no guardó el cambio' }];
  await backEnd({ operation: '/status', change: { ticketStatus: 'GENERIC', additionalData } });
  await page.getByRole('button', { name: 'Eliminar', exact: true }).click();
  await wait(page, LAST);
  await expect(page).toHaveURL(/assistance-fault\/\d+$/);
  await shows('Tu módem no guardó el cambio');
});

test('a suspended home is told so, and its modem is not asked', async ({
  page,
  signIn,
  shows,
  requests,
}) => {
  await signIn('octavio');
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await page.getByRole('button', { name: 'Gestión Hogar' }).click();
  await page.getByRole('button', { name: 'Redes WIFI' }).click();
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await open(page, '/intranet/gestion-hogar/gaming');
  await page.getByRole('button', { name: 'Neteo de puertos' }).click();
  await page.getByRole('button', { name: 'Continuar' }).click();
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await shows('Gamming');
  for (const link of ['gestion-hogar/qpr-dispconectados', 'deeplink/reset-factory']) {
    await followLink(page, `zelkoran://intranet/${link}`);
    await page.getByRole('button', { name: 'ENTENDIDO' }).click();
    await expect(page).toHaveURL(/summary$/);
  }
  expect(requests).not.toContain('POST tickets');
});
