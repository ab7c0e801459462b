import { inLima } from '../../core/dates';
import { IF_PAID } from '../../core/debts/overdue-payment';
import { rowOf } from '../../core/row-of';
import { stopperWords } from './stopper-words';
import { hasLineFormTexts, requestKind } from '../request-kinds';

/** Place to which a button of a stopper leads. */
export type StopperTarget = 'home' | 'menu' | 'pay' | 'assistant' | 'requests';

export interface Stopper {
  heading: string;
  lines: readonly string[];
  hasCode: boolean;
  isPlanChange: boolean;
  /** Buttons, the main one first. */
  buttons: readonly { to: StopperTarget; label: string }[];
}

/** Request or offer that was stopped, by its key in the address. */
export interface StopperOrigin {
  title: string;
  /** True for a partner's offer; its key is its title, too. */
  isPartner: boolean;
  isStorePlan: boolean;
  /** True for a request from the menu: its stoppers can have more buttons. */
  isRequest: boolean;
  isLineForm: boolean;
}

const PARTNERS = ['Star+', 'ZEVOD+'];
const TITLES: Readonly<Record<string, string>> = {
  cancel_svas: 'Cancelar servicio adicional',
  days_completes: 'Suspender servicio',
  calls_trafic_sva: 'Tráfico de llamadas',
};

export function stopperOrigin(key: string): StopperOrigin {
  const kind = requestKind(key);
  const isPartner = PARTNERS.includes(key);
  return {
    title: isPartner ? key : (kind?.title ?? rowOf(TITLES, key) ?? 'Cambiar mi plan'),
    isPartner,
    isStorePlan: key === 'capl-mobile',
    isRequest: !isPartner && !['capl-mobile', 'migration2', 'calls_trafic_sva'].includes(key),
    isLineForm: hasLineFormTexts(key),
  };
}

const HOME = { to: 'home', label: 'Volver a mi línea' } as const;
const PAY = { to: 'pay', label: 'Ir a pagar' } as const;
const ASSISTANT = { to: 'assistant', label: 'Continuar con la asistencia' } as const;
const REQUESTS = { to: 'requests', label: 'Ver mis solicitudes' } as const;
const REQUESTS_IN_CAPITALS = { to: 'requests', label: 'VER MIS SOLICITUDES' } as const;

const stopper = (heading: string, more: Partial<Stopper> = {}): Stopper => ({
  heading,
  lines: [],
  hasCode: false,
  isPlanChange: false,
  buttons: [HOME],
  ...more,
});

/**
 * Content of a stopper: the reason, and buttons for what the customer can do. Undefined when this reason never stops
 * the request or offer with this key.
 */
export function stopperOf(reason: string, key: string, code: string): Stopper | undefined {
  const { isPartner, isStorePlan, isRequest, isLineForm } = stopperOrigin(key);
  const isOffer = isPartner || isStorePlan;
  const hasCode = !isPartner;
  switch (reason) {
    case 'pending_process':
      return stopper('Tienes una solicitud en proceso', {
        lines: isOffer
          ? []
          : [`Para poder ${stopperWords(key).wish}, primero debes cancelar tu pedido pendiente`],
        buttons: isRequest ? [ASSISTANT, HOME] : [HOME],
      });
    case 'pending_Historial':
      return stopper(`Tienes una solicitud de ${requestKind(key)?.copyOf ?? ''} en proceso`, {
        hasCode: true,
      });
    case 'pending_device':
      return stopper('Tienes una solicitud de atención de servicio adicional en proceso', {
        hasCode: true,
      });
    case 'pending_suspension':
      return stopper(
        isRequest
          ? 'Ya tienes una solicitud de suspensión en proceso'
          : 'Tienes una solicitud de suspensión en proceso',
        { hasCode, buttons: isRequest && !isLineForm ? [REQUESTS_IN_CAPITALS, HOME] : [HOME] },
      );
    case 'pending_baja':
      return cancellation(key, hasCode);
    case 'pending_baja_traza':
      if (key !== 'cancellation') return undefined;
      return stopper('Tienes una solicitud en proceso', {
        lines: ['Para poder cancelar tu servicio primero debes cancelar tu solicitud pendiente'],
        buttons: [ASSISTANT, HOME],
      });
    case 'pending_migracion':
      return stopper(
        isOffer || isLineForm
          ? 'Tienes un cambio de plan en proceso'
          : 'Ya tienes una solicitud de cambio de plan en proceso',
        {
          isPlanChange: true,
          lines: isPartner ? ['Cuando finalice podrás activar tus beneficios'] : [],
          hasCode,
          buttons: isOffer || isLineForm ? [HOME] : [REQUESTS, HOME],
        },
      );
    case 'pending_debt':
      return stopper('Tienes una deuda pendiente', {
        lines: debtLines(isRequest && key, isStorePlan || key === 'migration2'),
        buttons: [PAY, HOME],
      });
    case 'complete_days_suspension':
      return stopper(
        code === '0'
          ? 'Ya tienes los 60 días de suspensión que puedes tener en el año.'
          : 'Tus días disponibles de suspensión es menor a 15 días, por ese motivo no se podrá guardar tu solicitud.',
        {
          lines: [
            `Puedes tener una nueva suspensión a partir del 01/01/${inLima().getFullYear() + 1}`,
          ],
          buttons: [{ to: 'menu', label: 'Volver' }],
        },
      );
    default:
      return undefined;
  }
}

function cancellation(key: string, hasCode: boolean): Stopper | undefined {
  const heading = 'Tienes una solicitud de baja en proceso';
  const leaving = 'Tu servicio está en proceso de baja';
  switch (key) {
    case 'suspension':
    case 'migration':
      return stopper(heading, { hasCode, buttons: [REQUESTS, HOME] });
    case 'cancellation':
      return stopper(heading, { hasCode, buttons: [REQUESTS_IN_CAPITALS, HOME] });
    case 'suspension2':
    case 'migration2':
    case 'Star+':
    case 'ZEVOD+':
      return stopper(heading, { hasCode });
    case 'cancellation2':
    case 'capl-mobile':
      return stopper(leaving, { hasCode });
    default:
      return requestKind(key) && stopper(heading, { hasCode });
  }
}

function debtLines(request: string | false, isPlanChange: boolean): string[] {
  if (request)
    return [
      `Para poder ${stopperWords(request).wish} primero debes cancelar tu recibo pendiente`,
      IF_PAID,
    ];
  if (isPlanChange)
    return [
      'Para poder realizar un cambio de plan primero debes cancelar tu recibo pendiente',
      IF_PAID,
    ];
  return [
    'Para activar tu beneficio, debes estar al día en tus pagos.',
    'Si ya pagaste, en un plazo máximo de 24&nbsp;horas podrás activarlo.',
  ];
}
