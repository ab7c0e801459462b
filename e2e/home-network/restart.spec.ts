import type { Page } from '@playwright/test';
import { stopClock, wait } from '../assistance/steps.ts';
import { expect, open, openLink, pressBack, tap, tapBack, test } from '../journey.ts';

test.beforeEach(({ page }) => stopClock(page));

const openMenu = async (page: Page, entry: string) => {
  await page.getByRole('button', { name: 'Gestión Hogar' }).click();
  await expect(page.getByText('Gestiona tu hogar')).toBeVisible();
  await page.getByRole('button', { name: entry }).last().click();
};

/** Waits for the list of decoders. */
async function listDecoders(page: Page): Promise<void> {
  await expect(page.getByText('Estamos procesando tus datos')).toBeVisible();
  await wait(page, 75);
}

/** Bodies of the requests that create tickets. */
function sent(page: Page): { additionalData: { key: string; value: string }[] }[] {
  const bodies: ReturnType<typeof sent> = [];
  page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().endsWith('/tickets'))
      bodies.push(request.postDataJSON() as (typeof bodies)[0]);
  });
  return bodies;
}

test('decoders restart in the order in which they were picked', async ({ page, signIn, shows }) => {
  const bodies = sent(page);
  await signIn('leocadia');
  await openMenu(page, 'Módem y decos');
  await page.getByRole('button', { name: 'Reiniciar decodificadores' }).click();
  await listDecoders(page);
  await shows('Selecciona el decodificador que quieres reiniciar');
  await page.getByRole('checkbox', { name: 'Deco 1' }).uncheck();
  const restart = page.getByRole('button', { name: 'Reiniciar', exact: true });
  await expect(restart).toBeDisabled();
  await page.getByRole('checkbox', { name: 'Deco 3' }).check();
  await page.getByRole('checkbox', { name: 'Deco 1' }).check();
  await restart.dblclick();
  await wait(page, 75);
  await shows('Reiniciando decodificador...');
  await expect(page.getByRole('heading', { name: 'Reiniciando' })).toBeFocused();
  expect(bodies).toHaveLength(2);
  expect(bodies[1]?.additionalData.at(-1)).toEqual({
    key: 'decoderlist',
    value: '192.168.1.202,192.168.1.200',
  });
  await pressBack(page); // minimises the sheet
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Reiniciar módem' })).toBeVisible();
  await wait(page, 241);
  await shows('¡Listo!');
  await page.getByRole('button', { name: 'Sí, funciona' }).click();

  await page.getByRole('button', { name: 'Reiniciar decodificadores' }).click();
  await shows('Selecciona el decodificador que quieres reiniciar'); // without a wait: the ticket of today answers at once
  expect(bodies).toHaveLength(2);
});

test('a restart of decoders that stays in progress is not called done', async ({
  page,
  signIn,
  shows,
  backEnd,
  requests,
}) => {
  await signIn('leocadia');
  await openMenu(page, 'Módem y decos');
  await page.getByRole('button', { name: 'Reiniciar decodificadores' }).click();
  await listDecoders(page);
  await backEnd({ operation: '/status', change: { ticketStatus: 'IN_PROGRESS', preStatus: 'NO' } });
  await page.getByRole('button', { name: 'Reiniciar', exact: true }).click();
  await wait(page, 100);
  await shows('Necesitamos indagar un poco más');
  await page.getByRole('button', { name: 'Ir a WhatsApp' }).click();
  await expect.poll(() => requests).toContain('PATCH WA_DEFAULT_SOLVED');
});

test('a home with television alone sees no modem, and is told when no decoders are found', async ({
  page,
  signIn,
  shows,
  backEnd,
  recorded,
}) => {
  await signIn('eudora');
  await openMenu(page, 'Decos');
  await expect(page.getByRole('button', { name: 'Reiniciar decodificadores' })).toBeVisible();
  await expect(page.getByText('Módem de Internet')).toBeHidden();
  await backEnd({ operation: '/status', change: { devices: [] }, times: 2 });
  await page.getByRole('button', { name: 'Reiniciar decodificadores' }).click();
  await listDecoders(page);
  await expect(
    page.getByText('En este momento no podemos obtener la lista de tus decos'),
  ).toBeVisible();
  await page.getByRole('button', { name: 'VOLVER AL INICIO' }).click();

  // after a failed restart an adviser helps
  await page.getByRole('button', { name: 'Reiniciar decodificadores' }).click();
  await listDecoders(page);
  await shows('Selecciona el decodificador que quieres reiniciar');
  await backEnd({ operation: 'POST api-ne-customer-breakdowns', status: 500 });
  await page.getByRole('button', { name: 'Reiniciar', exact: true }).click();
  await shows('Necesitamos indagar un poco más');
  await page.getByRole('button', { name: 'Ir a WhatsApp' }).evaluate((chat: HTMLElement) => {
    chat.click();
    chat.click();
  });
  await shows('Gestiona tu hogar');
  expect((await recorded()).filter(({ what }) => what === 'outside')).toHaveLength(1);
});

test('a restart shows its present state on return, and is sent once @iphone', async ({
  page,
  signIn,
  shows,
}) => {
  const bodies = sent(page);
  await signIn('victor');
  await openMenu(page, 'Módem y decos');
  await page.getByRole('button', { name: 'Reiniciar módem', exact: true }).click();
  await page.getByRole('button', { name: 'Sí, reiniciar' }).click();
  await wait(page, 75);
  await shows('Reiniciando módem...');
  await openLink(page, 'descubre');
  await shows('Descubre');
  await tap(page, 'Volver');
  await page.getByRole('tab', { name: 'Inicio' }).click();
  await openMenu(page, 'Módem y decos');
  await shows('Módem y decos'); // the page that slides away has a strip, too
  const running = /^Re(iniciando módem|conectando internet)\.\.\.$/;
  await page
    .getByRole('button', { name: /^Re.*Tiempo restante/ })
    .last()
    .click(); // the strip that shows the time left
  await shows(running);
  await openLink(page, 'reset-modem');
  await shows(running);
  await wait(page, 241);
  await shows('Reconectando internet...');
  await wait(page, 120);
  await shows('¡Listo!');
  expect(bodies).toHaveLength(1);
});

test('a sheet that a link has opened opens only once', async ({ page, signIn, shows }) => {
  await signIn('victor');
  await page.getByRole('button', { name: 'Gestión Hogar' }).waitFor();
  await open(page, '/intranet/deeplink/refresh-decos');
  await listDecoders(page);
  await shows('Selecciona el decodificador que quieres reiniciar');
  await page.getByRole('button', { name: 'Cancelar' }).click();
  await page.getByRole('button', { name: 'Tips' }).click();
  await shows('Tips educativos');
  await tapBack(page);
  await shows('Gestiona tu hogar');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a link to a device that the customer lacks says so', async ({ page, signIn, shows }) => {
  await signIn('amparo'); // has a telephone alone
  for (const key of [
    'reset-modem',
    'refresh-decos',
    'qpr-reiniciorouter-gestionhogar',
    'reset-factory',
    'nateo-puertos',
  ]) {
    await openLink(page, 'descubre');
    await shows('Descubre');
    await openLink(page, key);
    await shows('Esta opción no está disponible para tu servicio');
    await page.getByRole('button', { name: 'Entiendo' }).click();
    await shows(/^¡Hola, /);
    await expect(page).toHaveURL('/intranet/summary');
  }
});

test('a link to the modem asks for the home while a line is selected', async ({
  page,
  signIn,
  shows,
}) => {
  await signIn('carmen');
  await page.getByRole('button', { expanded: false, name: 'Internet' }).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Prepago' }).click();
  await shows('Mis paquetes');
  await openLink(page, 'reset-modem');
  await shows('Esta opción es para otro de tus servicios');
  await page.getByRole('button', { name: 'Internet' }).dblclick();
  await expect(page.getByText('¿Quieres reiniciar el módem?')).toBeVisible();
});

test('a link opens its sheet again while its page shows', async ({ page, signIn, shows }) => {
  await signIn('victor');
  await page.getByRole('button', { name: 'Gestión Hogar' }).waitFor();
  const restart = '¿Quieres reiniciar el módem?';
  await openLink(page, 'reset-modem');
  await shows(restart);
  await openLink(page, 'reset-modem'); // the same link again, while its sheet is open
  await shows(restart);
  await page.getByRole('button', { name: 'No, volver' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await openLink(page, 'reset-modem');
  await shows(restart);

  const warning = page.getByRole('dialog', { name: 'Nateo de puertos' });
  await openLink(page, 'nateo-puertos');
  await page.getByRole('button', { name: 'Cancelar' }).click();
  await expect(warning).toHaveCount(0);
  await openLink(page, 'nateo-puertos');
  await expect(warning).toBeVisible();
});

test('on a small phone the whole text about a reset fits above its button', async ({
  page,
  signIn,
  shows,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn('victor');
  await page.getByRole('button', { name: 'Gestión Hogar' }).waitFor();
  await open(page, '/intranet/gestion-hogar/reset-factory');
  await shows('¿Seguro que quieres restaurar');
  const last = await page.getByText('Esto puede ser útil si').boundingBox();
  const button = await page.getByRole('button', { name: 'Restaurar módem' }).boundingBox();
  expect(last!.y + last!.height).toBeLessThanOrEqual(button!.y);
});

test('a factory reset brings back the first names and passwords', async ({
  page,
  signIn,
  shows,
  backEnd,
  requests,
}) => {
  const created = () => requests.filter((request) => request === 'POST tickets');
  await signIn('victor');
  await openMenu(page, 'Redes WIFI');
  await shows('Cargando...');
  await wait(page, 75);
  await shows('ZELK_3232_5G');
  await tapBack(page);
  await page.getByRole('button', { name: 'Módem y decos' }).click();
  await page.getByRole('button', { name: 'Restaurar ajustes de fábrica' }).click();
  await shows('¿Seguro que quieres restaurar el módem a sus ajustes de fábrica?');
  const before = created().length;
  // the first answer says "in progress", so the app asks again after the wait
  await backEnd({ operation: '/status', change: { ticketStatus: 'IN_PROGRESS' }, times: 1 });
  await page.getByRole('button', { name: 'Restaurar módem' }).dblclick();
  await shows('Cargando...');
  await wait(page, 75);
  await shows('Restauración en proceso...');
  await openLink(page, 'descubre');
  await shows('Descubre');
  await openLink(page, 'reset-factory');
  await shows('Restauración en proceso...');
  await openLink(page, 'descubre');
  await wait(page, 242);
  await openLink(page, 'reset-factory');
  await shows('¡Módem restaurado!');
  expect(created()).toHaveLength(before + 1);
  await page.getByRole('button', { name: 'Configurar mis redes Wifi' }).click();
  await shows('Cargando...');
  await wait(page, 75);
  await shows('ZELK_3232_5G');
  expect(created().length).toBeGreaterThan(before + 1);
});

test('a refused reset leads back to the question, and a failed one to an adviser', async ({
  page,
  signIn,
  shows,
  backEnd,
}) => {
  await signIn('victor');
  await page.getByRole('button', { name: 'Gestión Hogar' }).waitFor();
  await open(page, '/intranet/deeplink/reset-factory');
  const question = '¿Seguro que quieres restaurar el módem a sus ajustes de fábrica?';
  await shows(question);
  const operation = 'POST api-ne-customer-breakdowns';
  await backEnd({ operation, change: { ticketStatus: 'ERROR_BACKEND' }, times: 2 });
  await page.getByRole('button', { name: 'Restaurar módem' }).click();
  await wait(page, 3);
  await expect(page.getByText('En este momento no podemos resetear tu módem')).toBeVisible();
  await page.getByRole('button', { name: 'VOLVER AL INICIO' }).click();
  await shows(question);

  for (const change of [{ ticketStatus: 'OK', preStatus: 'NO' }, { ticketStatus: 'FAULT' }]) {
    await backEnd({ operation: '/status', change });
    await open(page, '/intranet/gestion-hogar/reset-factory');
    await page.getByRole('button', { name: 'Restaurar módem' }).click();
    await shows('Cargando...');
    await wait(page, 100);
    await shows('En este momento no podemos restaurar a modo de fábrica tu módem');
  }
});

test('a network can be shared by a QR code and by a message', async ({ page, signIn, shows }) => {
  await signIn('victor');
  await page.getByRole('button', { name: 'Gestión Hogar' }).waitFor();
  await open(page, '/intranet/gestion-hogar/sharing-wifi');
  await shows('Cargando...'); // the networks are not known yet
  await wait(page, 75);
  await shows('ZELK_3232_5G');
  await open(page, '/intranet/gestion-hogar/sharing-wifi');
  await expect(page.getByRole('img', { name: 'Código QR de tu red' })).toBeVisible();
  await shows('ZELK_3232');
  await page.getByRole('button', { name: 'Compartir por chat' }).click();
  await shows('Compartir mi contraseña por');
  const opened = page.context().waitForEvent('page');
  await page.getByRole('button', { name: 'Whatsapp' }).click();
  await expect(
    (await opened).getByText('Usuario: ZELK_3232 Contraseña: clave12323232'),
  ).toBeVisible();
  await page.getByRole('button', { name: 'Cerrar' }).click();
  await tap(page, 'Volver');
  await shows('ZELK_3232_5G');
});
