import type { Page } from '@playwright/test';
import { expect, open, pressBack, test } from '../journey.ts';
import { DATES, follow } from './road.ts';

const MENU = 'Solicitudes';
const HISTORY = 'Ver mi historial de solicitudes';
const SUSPEND = 'Suspender servicio temporalmente';
const CANCEL = 'Gestionar la baja de mi servicio';
const inView = (page: Page) => page.locator('ion-router-outlet > .ion-page:not(.ion-page-hidden)');

const EMAIL = 'Correo electrónico=yo@example.com';
const TERMS = ['términos y condiciones', 'Acepto'];

/** Every road by which a request goes out: who takes it, how it is sent, and what stops the next one. */
const ROADS: readonly {
  request: string;
  customer: string;
  from?: string;
  steps: readonly string[];
  send: string;
  operation: string;
  stopper: string | RegExp;
  /** In a question above the form. */
  isAsked?: true;
  /** Its summary, which an address could open again. */
  summary?: string;
}[] = [
  {
    request: 'the suspension of a line',
    customer: 'lucia',
    steps: [SUSPEND, DATES, ...TERMS, 'Continuar', '[x] Confirmo que deseo'],
    send: 'Continuar',
    operation: 'v1/events',
    stopper: 'Ya tienes una solicitud de suspensión en proceso',
    summary: 'suspension2',
  },
  {
    request: 'the suspension of a home',
    customer: 'andres',
    steps: [
      SUSPEND,
      DATES,
      'Selecciona un motivo=Me voy de viaje',
      '[x] Acepto los',
      'Continuar',
      '[x] Confirmo que deseo',
    ],
    send: 'Continuar',
    operation: 'regulatorytransaction',
    stopper: 'Ya tienes una solicitud de suspensión en proceso',
    summary: 'suspension/all',
  },
  {
    request: 'the cancellation of a bundle',
    customer: 'dalia',
    steps: [
      CANCEL,
      '[x] Todo mi servicio',
      'Continuar',
      'Selecciona un motivo=No deseo indicar',
      EMAIL,
      'Número celular=942000010',
      'Contrato',
      'Aceptar',
      'Si, dar de baja a mi línea',
      '[x] Confirmo que deseo',
    ],
    send: 'Continuar',
    operation: 'v1/events',
    stopper: 'Tienes una solicitud de baja en proceso',
    summary: 'cancellation/all',
  },
  {
    request: 'the cancellation of a line',
    customer: 'lucia',
    steps: [CANCEL, ...TERMS, 'Sí, quiero dar de baja'],
    send: 'Dar de baja',
    isAsked: true,
    operation: 'regulatorytransaction',
    stopper: 'Tu servicio está en proceso de baja',
  },
  {
    request: 'the wish for a copy of records',
    customer: 'andres',
    steps: [HISTORY, 'Suspensiones temporales', EMAIL, ...TERMS],
    send: 'Continuar',
    operation: 'savetransaction',
    stopper: /en proceso/,
  },
  {
    request: 'the move to a postpaid plan',
    customer: 'jose',
    from: '/intranet/store/store-plan-recomendado',
    steps: ['Elegir plan recomendado', ...TERMS],
    send: 'Solicitar',
    operation: 'v1/events',
    stopper: 'Tienes un cambio de plan en proceso',
  },
  {
    request: 'the same without an address for bills',
    customer: 'hilaria',
    from: '/intranet/store/store-plan-recomendado',
    steps: ['Elegir plan recomendado', ...TERMS],
    send: 'Solicitar',
    operation: 'contingent',
    stopper: 'Tienes un cambio de plan en proceso',
  },
];

for (const road of ROADS)
  test(`${road.request} goes out once, whatever is tapped, lost, reloaded or opened again`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    const sent: string[] = [];
    page.on('request', (request) => {
      if (request.method() === 'POST' && request.url().endsWith(road.operation))
        sent.push(request.url());
    });
    await signIn(road.customer);
    await shows('¡Hola');
    await open(page, road.from ?? '/intranet/deeplink/asistencia-solicitudes');
    await follow(page, road.steps);
    await backEnd({ operation: road.operation, lost: true });
    const button = (road.isAsked ? page.locator('ion-modal') : inView(page).last()).getByRole(
      'button',
      { name: road.send },
    );
    await expect(button).toBeEnabled();
    await button.evaluate((element: HTMLElement) => [0, 1].forEach(() => element.click()));
    await shows(road.stopper);

    const [, address = ''] = /^\/(.*)$/.exec(new URL(page.url()).pathname) ?? [];
    await pressBack(page); // not into what was sent
    await expect(page).not.toHaveURL(new RegExp(address));
    await expect(inView(page).getByRole('button', { name: road.send })).toHaveCount(0);
    if (road.summary) {
      await open(page, `/extranet/assistance-request-summary/${road.summary}`);
      await expect(page).toHaveURL(/assistance-request-options$/);
      await page.goto(`/extranet/assistance-request-summary/${road.summary}`);
      await shows(MENU);
    }
    expect(sent).toHaveLength(1);
  });
