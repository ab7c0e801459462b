import type { Page } from '@playwright/test';
import { bill } from '../../backend/products.ts';
import paola from '../../backend/customers/paola.ts';
import { expect, open, openLink, pressBack, test } from '../journey.ts';
import { choose as chooseWay, enterFlow, pickBundle, tap } from '../extra-lines/road.ts';
import { DATES, follow } from '../requests/road.ts';

type Shows = (heading: string | RegExp) => Promise<void>;

const CANCEL = 'Gestionar la baja de mi servicio';
const SUSPEND = 'Suspender servicio temporalmente';

const inView = (page: Page) =>
  page.locator('ion-router-outlet > .ion-page:not(.ion-page-hidden)').last();

const requests = (page: Page) => open(page, '/intranet/deeplink/asistencia-solicitudes');

/** Everything that is ordered, from the home to the last button. */
const FLOWS: readonly {
  what: string;
  customer: string;
  summary: (page: Page, shows: Shows) => Promise<void>;
  /** The last button, and what its tap sends. */
  send: string | RegExp;
  operation: RegExp;
  /** Another of the customer's products. */
  other: string | RegExp;
  /** The key of a link that loads another catalogue; none where the line has no other. */
  catalogue?: string;
  /** What the order holds; nothing where the other catalogue has begun another sale. */
  ordered: string | null;
}[] = [
  {
    what: 'the suspension of a home',
    customer: 'consuelo',
    summary: async (page, shows) => {
      await shows(/¡Hola/);
      await requests(page);
      await follow(page, [
        SUSPEND,
        DATES,
        'Selecciona un motivo=Me voy de viaje',
        '[x] Acepto los',
        'Continuar',
        '[x] Confirmo que deseo',
      ]);
    },
    send: 'Continuar',
    operation: /\/events$/,
    other: /\(1\)4500200/,
    catalogue: 'cplhogar',
    ordered: '314500100',
  },
  {
    what: 'the cancellation of a home',
    customer: 'consuelo',
    summary: async (page, shows) => {
      await shows(/¡Hola/);
      await requests(page);
      await follow(page, [
        CANCEL,
        'Selecciona un motivo=No deseo indicar',
        'Contrato',
        'Aceptar',
        'Si, dar de baja a mi línea',
        '[x] Confirmo que deseo',
      ]);
    },
    send: 'Continuar',
    operation: /\/events$/,
    other: /\(1\)4500200/,
    catalogue: 'cplhogar',
    ordered: '314500100',
  },
  {
    what: 'a plan for a home',
    customer: 'consuelo',
    summary: async (page, shows) => {
      await shows('Accesos directos');
      await tap(page, /Mejorar mi velocidad de internet/);
      await tap(page, '¡Lo quiero!');
      await page.getByLabel('Número celular').fill('945000001');
      await page.getByRole('checkbox').check();
    },
    send: 'Contratar',
    operation: /\/events$/,
    other: /\(1\)4500200/,
    catalogue: 'cplhogar',
    ordered: null,
  },
  {
    what: 'a block of channels',
    customer: 'amalia',
    summary: async (page, shows) => {
      await shows('Accesos directos');
      await page.getByRole('button', { name: 'Bloques de canales' }).click();
      await page.getByRole('button', { name: 'Lo quiero: Bloque Cine' }).click();
      await shows('Resumen');
    },
    send: 'Contratar',
    operation: /\/events$/,
    other: '941 000 001',
    catalogue: 'decos',
    ordered: null,
  },
  {
    what: 'a plan for calls',
    customer: 'amalia',
    summary: async (page, shows) => {
      await shows(/¡Hola/);
      await open(page, '/intranet/store/store-sva-hogar/sva-multidestino');
      await page
        .getByRole('button', { name: /^La quiero/ })
        .first()
        .click();
      await tap(page, 'Continuar');
      await shows('Resumen');
      await page.getByRole('checkbox').click();
      await tap(page, 'Acepto');
      await shows('Resumen');
    },
    send: 'Contratar',
    operation: /\/events$/,
    other: '941 000 001',
    catalogue: 'decos',
    ordered: null,
  },
  {
    what: 'a plan for a line',
    customer: 'leoncio',
    summary: async (page, shows) => {
      await shows('Accesos directos');
      await open(page, '/intranet/store/store-upselling-mobile');
      await shows('¡Vuela con este plan pensado para ti!');
      await inView(page).getByRole('button', { name: '¡Lo quiero!' }).first().click();
      await shows('Nuevo plan');
    },
    send: 'Solicitar',
    operation: /\/events$/,
    other: '952 200 012',
    ordered: '3952200011',
  },
  {
    what: 'the streaming service',
    customer: 'felisa',
    summary: async (page, shows) => {
      await shows(/¡Hola/);
      await open(page, '/intranet/store/store-streaming');
      await shows('Zelkoran TV App Plus');
      await page.getByRole('button', { name: 'Ver detalle: Zelkoran TV App Plus' }).click();
      await expect(page).toHaveURL('/intranet/zunfo');
    },
    send: 'Comprar S/14.95 x3 meses',
    operation: /\/events$/,
    other: '952 511 118',
    catalogue: 'bcanales',
    ordered: '50817271',
  },
  {
    what: 'an additional line',
    customer: 'ofelia',
    summary: async (page, shows) => {
      await pickBundle(page, shows);
      await enterFlow(page, shows);
      await tap(page, 'Afilia una línea');
      await shows('¿Qué líneas quieres afiliar?');
      await chooseWay(page, 'Tus líneas postpago');
      await tap(page, 'Afiliar 951 000 022');
      await shows('Compara los beneficios');
      await tap(page, 'Continuar');
      await shows('Cambio de plan');
      await page.getByLabel('Correo electrónico').last().fill('ofelia@example.com');
      await tap(page, /^términos y condiciones/);
      await shows('Términos y condiciones');
      await tap(page, 'Aceptar');
      await shows('Cambio de plan');
    },
    send: 'Cambiar plan',
    operation: /acceptCondition$/,
    other: '951 000 021',
    catalogue: 'cplhogar',
    ordered: '951000022',
  },
];

const BILLS = {
  responseCode: '0',
  data: { recibosList: [bill(paola.products[0], 20, 50)], totalAmount: 50 },
};

for (const { what, customer, summary, operation, other } of FLOWS)
  test(`${what}: who has looked at another product's bills meanwhile is at the home`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    const sent: string[] = [];
    page.on('request', (request) => operation.test(request.url()) && sent.push(request.url()));
    await signIn(customer);
    await summary(page, shows);
    await backEnd({ operation: 'getinvoices', body: BILLS });
    await openLink(page, 'pagosmovil');
    await shows('Recibos a pagar');
    await page.locator('app-receipt-list app-select button').last().click();
    await page.locator('ion-modal').getByRole('button', { name: other }).click();
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await shows('Recibos a pagar');
    await pressBack(page);
    await shows(/¡Hola/);
    await expect(page).toHaveURL('/intranet/summary');
    expect(sent).toEqual([]);
  });

for (const { what, customer, summary, send, operation, catalogue, ordered } of FLOWS) {
  if (!catalogue) continue;
  test(`${what}: another catalogue that was loaded meanwhile changes nothing`, async ({
    page,
    shows,
    signIn,
  }) => {
    const sent: string[] = [];
    page.on('request', (one) => operation.test(one.url()) && sent.push(one.postData() ?? ''));
    await signIn(customer);
    await summary(page, shows);
    const at = page.url();
    const loaded = page.waitForResponse(/offercatalogqost/);
    await openLink(page, catalogue);
    await loaded;
    await expect(page.locator('app-external-spinner')).toHaveCount(0);
    await pressBack(page);
    if (!ordered) {
      await expect(page).not.toHaveURL(at); // the other sale has overtaken it
      await expect(inView(page).getByRole('button', { name: send })).toHaveCount(0);
      return expect(sent).toEqual([]);
    }
    await expect(page).toHaveURL(at);
    await inView(page).getByRole('button', { name: send }).click();
    await expect.poll(() => sent).toEqual([expect.stringContaining(ordered)]);
  });
}

test('whoever looks at another product while an order runs still reads how it has ended', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const { customer, summary, send, operation, other } = FLOWS[1];
  await signIn(customer);
  await summary(page, shows);
  await backEnd({ operation: 'v1/events', delay: 4000 });
  await backEnd({ operation: 'getinvoices', body: BILLS });
  const answer = page.waitForResponse(operation);
  await inView(page).getByRole('button', { name: send }).click();
  await openLink(page, 'pagosmovil');
  await shows('Recibos a pagar');
  await page.locator('app-receipt-list app-select button').last().click();
  await page.locator('ion-modal').getByRole('button', { name: other }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await answer;
  await pressBack(page);
  await shows('Tu solicitud se envió con éxito');
  await expect(page.getByText('Dúo (1) 4500100').last()).toBeVisible();
});

test('another block of channels, ordered while the first is on its way, is ordered itself', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const sent: (string | null)[] = [];
  page.on('request', (one) => /\/events$/.test(one.url()) && sent.push(one.postData()));
  const choose = async (block: string) => {
    await page.getByRole('button', { name: `Lo quiero: ${block}` }).click();
    await shows('Resumen');
    await inView(page).getByRole('button', { name: 'Contratar' }).click();
  };
  await signIn('amalia');
  await shows('Accesos directos');
  await page.getByRole('button', { name: 'Bloques de canales' }).click();
  await backEnd({ operation: 'v1/events', replies: [{ delay: 8000 }, { status: 504 }] });
  await choose('Bloque Cine');
  await expect.poll(() => sent).toHaveLength(1);
  await openLink(page, 'bcanales');
  await choose('Bloque Deportes');
  // it never arrived: the one that is under way is another one
  await shows('¡Oh no, algo sucedió!');
  expect(sent).toEqual([
    expect.stringContaining('Bloque Cine'),
    expect.stringContaining('Bloque Deportes'),
  ]);
});
