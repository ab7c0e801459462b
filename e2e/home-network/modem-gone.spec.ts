import type { Page } from '@playwright/test';
import { stopClock, wait } from '../assistance/steps.ts';
import { expect, expire, openLink, pressBack, tapBack, tapBeside, test } from '../journey.ts';

test.beforeEach(({ page }) => stopClock(page));

const CREATION = 'POST api-ne-customer-breakdowns';
const RESET = 'Restaurar módem';
const SAVE = 'Guardar cambios';
const NOBODY_KNOWS = 'Necesitamos indagar un poco más';

async function openMenu(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Gestión Hogar' }).click();
  await page.getByRole('button', { name: 'Módem y decos' }).click();
}

async function restart(page: Page): Promise<void> {
  await openMenu(page);
  await page.getByRole('button', { name: 'Reiniciar módem', exact: true }).click();
  await page.getByRole('button', { name: 'Sí, reiniciar' }).click();
}

async function openReset(page: Page): Promise<void> {
  await openMenu(page);
  await page.getByRole('button', { name: 'Restaurar ajustes de fábrica' }).click();
}

async function reset(page: Page): Promise<void> {
  await openReset(page);
  await page.getByRole('button', { name: RESET }).click();
}

async function typeNewPassword(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Gestión Hogar' }).click();
  await page.getByRole('button', { name: 'Redes WIFI' }).click();
  await wait(page, 65);
  await page.getByRole('button', { name: 'Ver o configurar datos de red' }).first().click();
  await page.getByRole('button', { name: 'Editar nombre o contraseña' }).click();
  await page.getByLabel('Contraseña', { exact: true }).fill('nuevaclave');
}

/** Checks that no picture is missing: a browser without a network shows a torn one in its place. */
const noneTorn = (page: Page) =>
  expect
    .poll(() =>
      page
        .locator('img:visible')
        .evaluateAll((all: HTMLImageElement[]) =>
          all.filter((one) => one.complete && !one.naturalWidth).map((one) => one.src),
        ),
    )
    .toEqual([]);

const created = (requests: string[]) => requests.filter((request) => request === 'POST tickets');

test('the app waits for a restart although the phone has lost the network of the modem', async ({
  page,
  context,
  signIn,
  shows,
  requests,
}) => {
  await signIn('victor');
  await restart(page);
  await expect.poll(() => created(requests)).toHaveLength(1);
  await wait(page, 1);
  await context.setOffline(true);
  await wait(page, 65);
  await shows('Reiniciando módem...');
  await noneTorn(page);
  await wait(page, 240);
  await shows('Reconectando internet...');
  await noneTorn(page);
  await wait(page, 240);
  await shows('Reconectando internet...');
  await context.setOffline(false);
  await wait(page, 5);
  await shows('¡Listo!');
  expect(created(requests)).toHaveLength(1);
});

test('the app waits for a reset, and the customer reads how to join the network of the modem again', async ({
  page,
  context,
  signIn,
  shows,
  requests,
}) => {
  await signIn('victor');
  await reset(page);
  await expect.poll(() => created(requests)).toHaveLength(1);
  await wait(page, 1);
  await context.setOffline(true);
  await wait(page, 65);
  await shows('Restauración en proceso...');
  await noneTorn(page);
  await wait(page, 700); // the phone does not know the new password of the modem
  await expect(page.getByText('conecta tu celular a la red Wifi')).toBeVisible();
  await shows('Restauración en proceso...');
  await context.setOffline(false);
  await wait(page, 5);
  await shows('¡Módem restaurado!');
  expect(created(requests)).toHaveLength(1);
});

test('while the modem restarts, no reset can be sent', async ({
  page,
  signIn,
  shows,
  requests,
}) => {
  await signIn('victor');
  await restart(page);
  await wait(page, 65);
  await shows('Reiniciando módem...');
  await page.getByRole('button', { name: 'Minimizar' }).click();
  await expect(page.getByRole('button', { name: /^Reiniciando módem/ })).toBeVisible();
  await page.getByRole('button', { name: 'Restaurar ajustes de fábrica' }).click();
  await page.getByRole('button', { name: RESET }).click();
  await shows('Reiniciando módem...');
  await wait(page, 365);
  await shows('¡Listo!');
  await page.getByRole('button', { name: 'Sí, funciona' }).click();
  expect(created(requests)).toHaveLength(1);
});

test('a reset is sent although the customer has not seen how an earlier restart has ended', async ({
  page,
  signIn,
  shows,
  requests,
}) => {
  await signIn('victor');
  await restart(page);
  await wait(page, 65);
  await shows('Reiniciando módem...');
  await page.getByRole('button', { name: 'Minimizar' }).click();
  await page.getByRole('button', { name: 'Restaurar ajustes de fábrica' }).click();
  await wait(page, 365);
  await page.getByRole('button', { name: RESET }).click();
  await wait(page, 65);
  await shows('Restauración en proceso...');
  expect(created(requests)).toHaveLength(2);
});

test('while the modem is reset, no restart can be sent', async ({
  page,
  signIn,
  shows,
  requests,
}) => {
  await signIn('victor');
  await reset(page);
  await wait(page, 65);
  await shows('Restauración en proceso...');
  await tapBack(page);
  await page.getByRole('button', { name: 'Reiniciar módem', exact: true }).click();
  await shows('Restauración en proceso...');
  await wait(page, 245);
  await shows('¡Módem restaurado!');
  expect(created(requests)).toHaveLength(1);
});

test('after a reset whose end nobody has seen, the modem can restart', async ({
  page,
  signIn,
  shows,
}) => {
  await signIn('victor');
  await reset(page);
  await wait(page, 65);
  await shows('Restauración en proceso...');
  await tapBack(page);
  await shows('Módem y decos');
  await wait(page, 245);
  await page.getByRole('button', { name: 'Reiniciar módem', exact: true }).click();
  await shows('¿Quieres reiniciar el módem?');
});

test('a restart that failed while the customer was elsewhere says so on return, and can be closed', async ({
  page,
  signIn,
  shows,
  backEnd,
}) => {
  await signIn('victor');
  await backEnd({ operation: '/status', change: { preStatus: 'NO' } });
  await restart(page);
  await wait(page, 1);
  await openLink(page, 'descubre');
  await shows('Descubre');
  await wait(page, 65);
  await openLink(page, 'reset-modem');
  await expect(page.getByText('En este momento no podemos reiniciar tu módem')).toBeVisible();
  await page.getByRole('button', { name: 'VOLVER AL INICIO' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await page.getByRole('button', { name: 'Tips' }).click();
  await shows('Tips educativos');
});

test('a customer whose decoders cannot be listed is told so, and can go on', async ({
  page,
  signIn,
  backEnd,
}) => {
  await signIn('victor');
  await page.getByRole('button', { name: 'Gestión Hogar' }).waitFor();
  await backEnd({ operation: CREATION, status: 400 });
  await openLink(page, 'refresh-decos');
  await expect(page.getByText('En este momento no podemos obtener la lista')).toBeVisible();
  await tapBeside(page);
  await pressBack(page);
  await expect(page).toHaveURL(/summary$/);
});

test('the sheet of restarting decoders can be closed at once, and opened again', async ({
  page,
  signIn,
  shows,
}) => {
  await signIn('leocadia');
  await openMenu(page);
  await page.getByRole('button', { name: 'Reiniciar decodificadores' }).click();
  await wait(page, 75);
  await page.getByRole('button', { name: 'Reiniciar', exact: true }).click();
  await page.getByRole('button', { name: 'Cerrar' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await wait(page, 65);
  await page.getByRole('button', { name: /^Reiniciando decodificador/ }).click();
  await shows('Reiniciando decodificador...');
  await wait(page, 245);
  await shows('¡Listo!');
});

test('a customer who changes the Wi-Fi of the phone is told how to connect again, and then that it is done', async ({
  page,
  context,
  signIn,
  shows,
}) => {
  await signIn('victor');
  await typeNewPassword(page);
  await page.getByRole('button', { name: SAVE }).click();
  await wait(page, 5);
  await context.setOffline(true);
  await wait(page, 240);
  await expect(page.getByText('conéctalo con el nombre y la contraseña nuevos')).toBeVisible();
  await context.setOffline(false);
  await wait(page, 5);
  await expect(page.getByText('Datos de red actualizados')).toBeVisible();
  await wait(page, 65);
  await shows('ZELK_3232_5G');
});

test('a restart without an answer is not called failed', async ({
  page,
  context,
  signIn,
  shows,
  backEnd,
}) => {
  await signIn('victor');
  await backEnd({ operation: CREATION, lost: true, times: 1 });
  await restart(page);
  await wait(page, 15);
  await shows(NOBODY_KNOWS);
  await page.getByRole('button', { name: 'Cerrar' }).click();

  await page.getByRole('button', { name: 'Reiniciar módem', exact: true }).click();
  await page.getByRole('button', { name: 'Sí, reiniciar' }).click();
  await wait(page, 1);
  await context.setOffline(true); // the modem never comes back
  await wait(page, 900);
  await shows('Reconectando internet...');
  await wait(page, 80);
  await shows(NOBODY_KNOWS);
  await context.setOffline(false);
});

for (const [what, customer] of [
  ['the modem', 'victor'],
  ['decoders', 'leocadia'],
])
  test(`a restart of ${what} is not called done when its request was lost with the network`, async ({
    page,
    phone,
    signIn,
    shows,
  }) => {
    const isOfDecoders = what === 'decoders';
    await signIn(customer);
    await openMenu(page);
    const device = isOfDecoders ? 'Reiniciar decodificadores' : 'Reiniciar módem';
    await page.getByRole('button', { name: device, exact: true }).click();
    if (isOfDecoders) await wait(page, 75);
    const isGone = page.waitForFunction(() => !navigator.onLine, undefined, { polling: 50 });
    await page.route(/\/api\//, (route) => isGone.then(() => route.abort()));
    await page
      .getByRole('button', { name: isOfDecoders ? /^Reiniciar$/ : 'Sí, reiniciar' })
      .click();
    await page.clock.runFor(1500); // the phone does not know yet that the request is lost
    await phone.setNetwork('none');
    await wait(page, 40);
    await page.unrouteAll({ behavior: 'wait' });
    await phone.setNetwork('wifi');
    await wait(page, 20);
    await shows(NOBODY_KNOWS);
  });

const aReset = { what: 'a reset', open: openReset, send: RESET, words: 'Tu módem podría estar' };
const aPassword = {
  what: 'a new password',
  open: typeNewPassword,
  send: SAVE,
  words: 'Tu red podría tener ya',
};
for (const { what, open, send, words, way } of [
  { ...aReset, way: 'the back key' },
  { ...aReset, way: 'the chat' },
  { ...aPassword, way: 'the chat' },
])
  test(`${what} without an answer may have been made, and ${way} does not lead back to its button`, async ({
    page,
    signIn,
    backEnd,
    requests,
  }) => {
    await signIn('victor');
    await open(page);
    await backEnd({ operation: CREATION, lost: true, times: 1 });
    await page.getByRole('button', { name: send }).click();
    await wait(page, 15);
    await expect(page.getByText(words)).toBeVisible();
    const sent = created(requests).length;
    if (way === 'the chat') await page.getByRole('button', { name: 'IR A WHATSAPP' }).click();
    else await pressBack(page);
    await expect(page).toHaveURL('/intranet/gestion-hogar');
    expect(created(requests)).toHaveLength(sent);
  });

for (const isCut of [false, true])
  test(`a restart goes on although the session cannot be renewed meanwhile: ${isCut ? 'the network has gone' : 'the answer is lost'}`, async ({
    page,
    signIn,
    shows,
    backEnd,
    requests,
    phone,
  }) => {
    await signIn('victor');
    await restart(page);
    await wait(page, 5);
    await expire(page, 'victor');
    if (isCut) {
      const isGone = page.waitForFunction(() => !navigator.onLine, undefined, { polling: 50 });
      await page.route(/refreshtoken/, (route) => isGone.then(() => route.abort()));
      await page.clock.runFor(60_000);
      await expect.poll(() => requests).toContain('POST refreshtoken');
      await phone.setNetwork('none');
      await page.clock.runFor(5000);
      await page.unrouteAll({ behavior: 'wait' });
      await phone.setNetwork('wifi');
    } else await backEnd({ operation: 'refreshtoken', lost: true, times: 1 });
    await wait(page, 65);
    await shows('Reiniciando módem...');
    await wait(page, 480);
    await shows('¡Listo!');
  });
