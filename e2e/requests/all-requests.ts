import { DATES } from './form-steps.ts';

const HISTORY = 'Ver mi historial de solicitudes';
const SUSPEND = 'Suspender servicio temporalmente';
const CANCEL = 'Gestionar la baja de mi servicio';
const EMAIL = 'Correo electrónico=yo@example.com';
const TERMS = ['términos y condiciones', 'Acepto'];

/** All ways to send a request: the customer, the steps, and the page that stops the next request. */
export const REQUESTS: readonly {
  request: string;
  customer: string;
  from?: string;
  steps: readonly string[];
  send: string;
  operation: string;
  stopper: string | RegExp;
  /** True when the last button is in a question above the form. */
  isAsked?: true;
  /** Address of the summary, which must not open again. */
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
    request: 'the request for a copy of records',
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
    request: 'the move to a postpaid plan without a billing address',
    customer: 'hilaria',
    from: '/intranet/store/store-plan-recomendado',
    steps: ['Elegir plan recomendado', ...TERMS],
    send: 'Solicitar',
    operation: 'contingent',
    stopper: 'Tienes un cambio de plan en proceso',
  },
];
