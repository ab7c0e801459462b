import type { Page } from '@playwright/test';
import { expect, pressBack, test } from '../journey.ts';
import { chooseProblem, openPicker, tellDetail, wait } from './steps.ts';

test.beforeEach(({ page }) => page.clock.install());

async function hear(page: Page, script: string) {
  await openPicker(page);
  await chooseProblem(page, 'No tengo internet por cable de red');
  await tellDetail(page, script);
  await expect(page.getByText(/^\d%$/)).toBeVisible();
  await wait(page, 43);
}
const patches = (requests: string[]) => requests.filter((one) => one.startsWith('PATCH'));

test('a diagnosis that finds a debt leads to its payment, and does not claim it afterwards', async ({
  page,
  signIn,
  shows,
  requests,
  backEnd,
}) => {
  await signIn('victor');
  // the page of the result asks again after an empty answer, but needs no status
  const replies = [{}, { body: null }, { change: { ticketStatus: null } }];
  await backEnd({ operation: '/status', replies });
  await hear(page, 'FAULT deuda');
  await shows('Tienes un recibo pendiente de pago');
  await page.getByRole('button', { name: 'PAGAR RECIBO' }).click();
  await shows('Recibos a pagar');
  expect(patches(requests)).toEqual(['PATCH GENERIC_SOLVED']);
  await pressBack(page);
  await shows('¡Hola, Víctor!'); // the customer may have paid
});

const DEBT = 'Tienes un recibo pendiente de pago';
for (const [found, heading, way, isKept] of [
  ['deuda', DEBT, 'VOLVER A MI LÍNEA', false], // the customer may have paid
  ['deuda', DEBT, 'Volver', false],
  ['averia', 'Ya tienes una avería registrada', 'VOLVER A MI LÍNEA', true], // the customer can follow the repair
] as const)
  test(`after the result "${found}" and "${way}", the next diagnosis ${isKept ? 'shows it again' : 'starts anew'}`, async ({
    page,
    signIn,
    shows,
  }) => {
    await signIn('victor');
    await hear(page, `FAULT ${found}`);
    await shows(heading);
    await page.getByRole('button', { name: way, exact: true }).click();
    if (way === 'Volver') await page.getByRole('button', { name: 'OK ENTENDIDO' }).click();
    else await openPicker(page);
    await chooseProblem(page, 'No tengo internet por cable de red');
    if (isKept) await page.getByRole('button', { name: 'VER RESULTADO' }).click();
    await shows(isKept ? heading : 'Realiza los siguientes pasos');
  });

for (const way of ['PAGAR RECIBO', 'VOLVER A MI LÍNEA'])
  test(`after "${way}", the next diagnosis starts anew, although the request that closes the result was lost`, async ({
    page,
    signIn,
    shows,
    backEnd,
  }) => {
    await signIn('victor');
    await backEnd({ operation: 'PATCH', status: 504, times: 1 });
    await hear(page, 'FAULT deuda');
    await shows(DEBT);
    await page.getByRole('button', { name: way }).click();
    if (way === 'PAGAR RECIBO') {
      await shows('Recibos a pagar');
      await pressBack(page);
    }
    await shows('¡Hola, Víctor!');
    await wait(page, 5);
    await openPicker(page);
    await chooseProblem(page, 'No tengo internet por cable de red');
    await shows('Realiza los siguientes pasos');
  });

test('a debt that was paid in another app, while the phone ended this one, does not show in the next diagnosis', async ({
  page,
  signIn,
  shows,
}) => {
  await signIn('victor');
  await hear(page, 'FAULT deuda');
  await shows(DEBT);
  await page.goto('/'); // a new start, as after the phone has ended the app
  await openPicker(page);
  await chooseProblem(page, 'No tengo internet por cable de red');
  await shows('Realiza los siguientes pasos');
});

test('the result shows although the network is lost while it loads', async ({
  page,
  context,
  signIn,
  shows,
  backEnd,
}) => {
  await signIn('victor');
  await openPicker(page);
  await chooseProblem(page, 'No tengo internet por cable de red');
  await tellDetail(page, 'FAULT deuda');
  await expect(page.getByText(/^\d%$/)).toBeVisible();
  await wait(page, 35);
  await backEnd({ operation: '/status', delay: 3000 });
  await page.clock.runFor(8000);
  await expect(page).toHaveURL(/fault/);
  await context.setOffline(true);
  await page.clock.runFor(10_000);
  await context.setOffline(false);
  await page.clock.runFor(10_000);
  await shows('Tienes un recibo pendiente de pago');
});

test('before the chat with a technician, a card explains the code to send', async ({
  page,
  signIn,
  shows,
  requests,
  recorded,
}) => {
  await signIn('victor');
  await hear(page, 'WHATSAPP');
  await shows('Un técnico revisará tu caso');
  const chat = page.getByRole('button', { name: 'IR A WHATSAPP' });
  await chat.click();
  const card = page.getByText('Envía el mensaje y código de atención');
  await expect(card).toBeVisible();
  await page.getByRole('button', { name: 'Cerrar' }).click();
  await expect(card).toBeHidden();
  expect(patches(requests)).toEqual([]);
  await chat.click();
  await page.getByRole('button', { name: 'CONTINUAR' }).click();
  await expect(page).toHaveURL(/intranet\/summary$/);
  expect(patches(requests)).toEqual(['PATCH WA_SOLVED']);
  expect(JSON.stringify(await recorded())).toContain('/whatsapp/averias');
});

test('the report of a registered fault says what happens next', async ({
  page,
  signIn,
  shows,
  backEnd,
}) => {
  await signIn('victor');
  await hear(page, 'FAULT reporte');
  await shows('Registramos tu avería');
  await page.getByRole('button', { name: 'VER REPORTE' }).click();
  await shows('Avería registrada');
  await expect(page.getByText('AV-204815')).toBeVisible();
  await expect(page.getByText('Fecha de reporte')).toBeVisible();
  const next = page.locator('app-assistance-fault-report');
  await expect(next.getByText('Un técnico especializado le dará solución')).toBeVisible();
  await expect(next.getByText('en un máximo de 48 horas')).toBeVisible();
  const report = page.url();
  await page.getByRole('button', { name: 'VOLVER A MI LÍNEA' }).click();
  await shows('¡Hola, Víctor!');

  const bare = { additionalData: [{ key: 'COD_AVERIA', value: null }], creationDate: 'soon' };
  await backEnd({ operation: '/status', change: bare, times: 1 });
  await page.goto(report);
  await shows('Avería registrada');
  await expect(page.getByText(/Código de atención|Fecha de reporte|NaN|undefined/)).toHaveCount(0);

  await backEnd({ operation: '/status', status: 500 });
  await page.goto(report);
  await shows('¡Algo sucedió!');
});

for (const [found, ticket, heading] of [
  ['was closed meanwhile', { ticketStatus: 'SOLVED', additionalData: [] }, '¡Listo!'],
  [
    'has no texts',
    { ticketStatus: 'GENERIC', additionalData: [{ key: 'TITLE', value: null }] },
    'Tu problema no puede ser solucionado en línea',
  ],
  [
    'lacks some of its texts',
    {
      ticketStatus: 'WHATSAPP',
      additionalData: [
        { key: 'WINDOW', value: 'whatsapp' },
        { key: 'TITLE', value: 'Un técnico revisará tu caso' },
        { key: 'BODY', value: null },
        { key: 'BUTTON2', value: 'LLAMAR' },
        { key: 'ACTION_BUTTON2', value: null },
      ],
    },
    'Un técnico revisará tu caso',
  ],
] as const)
  test(`a result shows for a ticket that ${found}`, async ({ page, signIn, shows, backEnd }) => {
    await signIn('victor');
    await openPicker(page);
    await chooseProblem(page, 'No tengo internet por cable de red');
    await backEnd({ operation: '/status', change: ticket });
    await tellDetail(page, 'no anda');
    await expect(page.getByText(/^\d%$/)).toBeVisible();
    await wait(page, 43);
    await shows(heading);
    await expect(page.getByText(/undefined|null|LLAMAR/)).toHaveCount(0);
    await page.getByRole('button', { name: /volver a mi línea|ir a whatsapp/i }).click();
    await shows('¡Hola, Víctor!');
  });

test('an adviser helps when the modem stays off', async ({ page, signIn, shows, requests }) => {
  await signIn('victor');
  await hear(page, 'GENERIC modem');
  await shows('Tu módem está apagado');
  await page.getByRole('button', { name: 'NO', exact: true }).click();
  await shows('Tu problema no puede ser solucionado en línea');
  expect(patches(requests)).toEqual([]);
});
