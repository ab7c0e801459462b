import type { Page } from '@playwright/test';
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
  operation: string;
  /** What the customer reads in the end. */
  end: string | RegExp;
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
    operation: 'v1/events',
    end: 'Tu solicitud se envió con éxito',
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
    operation: 'v1/events',
    end: 'Tu solicitud se envió con éxito',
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
    operation: 'v1/events',
    end: '¡Solicitud exitosa!',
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
    operation: 'v1/events',
    end: 'Pedido exitoso',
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
    operation: 'v1/events',
    end: 'Pedido exitoso',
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
    operation: 'v1/events',
    end: '¡Mejora de plan exitosa!',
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
    operation: 'v1/events',
    end: 'Compra exitosa',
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
    operation: 'acceptCondition',
    end: 'Afiliación exitosa',
  },
  {
    what: 'a package',
    customer: 'lucia',
    summary: async (page, shows) => {
      await shows('¡Hola, Lucía!');
      await page.getByRole('button', { name: 'Comprar paquetes' }).click();
      await page.getByRole('button', { name: 'Lo quiero: 3 GB' }).click();
      await shows('Pago en recibo');
      await page.getByRole('checkbox', { name: 'Acepto los' }).check();
    },
    send: 'PAGAR',
    operation: 'v1/packagemobile',
    end: 'Tu paquete se encuentra activo',
  },
  {
    what: 'a bonus',
    customer: 'lucia',
    summary: async (page, shows) => {
      await shows('¡Hola, Lucía!');
      await open(page, '/intranet/summary/benefits');
      await shows('¡Por ser parte de la familia Zelkoran, te premiamos!');
      await inView(page).getByRole('checkbox').check();
    },
    send: 'Activar mi beneficio',
    operation: 'canjearBono',
    end: 'Beneficio activado',
  },
];

/** To the home, however many pages lie below; what has waited for it opens there. */
const goBackTo = (page: Page, address: string) =>
  expect(async () => {
    await pressBack(page);
    await expect(page).toHaveURL(address, { timeout: 2000 });
  }).toPass();

const sentTo = (page: Page, operation: string) => {
  const sent: string[] = [];
  page.on('request', (request) => request.url().endsWith(operation) && sent.push(request.url()));
  return sent;
};

for (const { what, customer, summary, send, operation, end } of FLOWS) {
  test(`${what}: whoever follows a link before it is sent begins anew`, async ({
    page,
    shows,
    signIn,
  }) => {
    const sent = sentTo(page, operation);
    await signIn(customer);
    await summary(page, shows);
    await openLink(page, 'descubre');
    await shows('Descubre');
    await pressBack(page);
    await shows(/¡Hola/);
    await expect(page).toHaveURL('/intranet/summary');
    expect(sent).toEqual([]);
  });

  test(`${what}: while it is sent, a link waits until its end was read`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    const sent = sentTo(page, operation);
    await signIn(customer);
    await summary(page, shows);
    await backEnd({ operation, delay: 2000 });
    await inView(page).getByRole('button', { name: send }).click();
    await expect.poll(() => sent).toHaveLength(1);
    await openLink(page, 'descubre');
    await pressBack(page); // nor can the page be left
    await shows(end);
    await expect(page).not.toHaveURL('/intranet/discover');
    await goBackTo(page, '/intranet/discover');
    expect(sent).toHaveLength(1);
  });
}

for (const { what, customer, summary, send, end } of FLOWS.filter(({ end }) =>
  ['Pedido exitoso', 'Beneficio activado'].includes(String(end)),
))
  test(`${what}: once its end could be read, a message opens at once`, async ({
    page,
    shows,
    signIn,
  }) => {
    await signIn(customer);
    await summary(page, shows);
    await inView(page).getByRole('button', { name: send }).click();
    await shows(end);
    await page.waitForTimeout(1500);
    await openLink(page, 'descubre');
    await shows('Descubre');
  });
