import { inLima } from '../../core/dates';
import { IF_PAID } from '../../core/debts/overdue-payment';

/** Bonus that was redeemed. */
export interface RedeemedBonus {
  name: string;
  duration: string;
  /** Name in analytics. */
  description: string;
}

export interface BonusResult {
  picture: string;
  heading: string;
  lines?: (bonus: RedeemedBonus) => string[];
  /** Button for the sheet that explains the bonuses, and its event. */
  more?: { label: string; event?: string; isReported?: true };
  /** Second button, beside the one that leads home. */
  next?: 'pay' | 'retry';
  home?: string;
  /** Label of its view for the tag manager. Without it the heading is the label; "" reports no view. */
  viewLabel?: string;
  event?: string;
  extras?: Readonly<Record<string, string>>;
}

const CONFIRMED = 'assets/img/ico_confirm_benefits.png';
const GIFT = 'assets/img/ico_regalo_benefits.png';
const WAIT = 'assets/img/icon_stopper_exclamation.png';
const FOLLOW = () => ['Sigue atento a nuestras novedades'];
const NEWS = () => ['Pronto tendremos nuevas novedades<br/>para tu servicio.'];

const validity = (start: string, duration: string) =>
  duration ? `${start} <b>vigencia de ${duration}</b>` : '';

const redeemed = (name: string) => `¡Has canjeado tu regalo${name && ` de ${name}`} con éxito!`;

const confirmed: BonusResult = {
  picture: CONFIRMED,
  heading: 'Beneficio activado',
  viewLabel: 'beneficios zelkoran confirmacion',
  event: 'view_confirmacion_canje_beneficios',
};
const error = (origin: string): BonusResult => ({
  picture: 'assets/icon/svg/amazon-ups.svg',
  heading: '¡Oh no, algo sucedió!',
  lines: () => ['Inténtalo nuevamente'],
  next: 'retry',
  viewLabel: 'oh no algo sucedió - beneficios',
  event: 'view_error_generico_beneficios',
  extras: { error_origen: origin },
});
const offerError = error('view_paso1_beneficios');
const redemptionError = error('beneficios_activar_p1_click');
const active = {
  event: 'view_beneficio_activado',
  extras: { tipo_beneficio: 'no_tiene_campañas_activas' },
};

/** Month of the next bonus, "Enero": prepaid lines get one a month. */
function nextMonth(): string {
  const today = inLima();
  const next = new Date(today.getFullYear(), today.getMonth() + 1);
  const name = next.toLocaleDateString('es', { month: 'long' });
  return name[0].toUpperCase() + name.slice(1);
}

/** Results of a request for a bonus, by their address below the bonuses. */
export const BONUS_RESULTS = {
  'confirm/mail': {
    ...confirmed,
    lines: ({ duration }) => [
      'En máximo 5 días te enviaremos un correo confirmando la activación de tu regalo',
      validity('Estos beneficios tienen una', duration),
    ],
  },
  'confirm/line': {
    ...confirmed,
    lines: ({ name, duration }) => [
      redeemed(name),
      'Recuerda se activará en tu <b>próximo ciclo de facturación.</b><br><br>Mientras tanto, disfruta de datos adicionales gratis en máximo 24 horas.',
      validity('Estos beneficios tienen una', duration),
    ],
  },
  'stp/soon': {
    picture: 'assets/icon/svg/iconStop.svg',
    heading: 'Pronto tendremos<br>nuevos regalos para ti',
    lines: FOLLOW,
  },
  'stp/later': {
    picture: 'assets/icon/svg/icon_stopper_exclamation.svg',
    heading: 'Pronto tendremos<br>nuevos regalos para ti',
    lines: FOLLOW,
  },
  'stp/none': {
    picture: 'assets/icon/svg/no-benefits.svg',
    heading: 'Por el momento no tenemos<br/>beneficios disponibles',
    lines: FOLLOW,
    event: 'view_stopper_sin_beneficios',
  },
  'stp/debt': {
    picture: WAIT,
    heading: 'Para activar tu regalo, debes<br>estar al día en tus pagos',
    lines: () => [IF_PAID],
    next: 'pay',
    event: 'view_stopper_deuda_pendiente',
  },
  'stp/top-speed': {
    picture: CONFIRMED,
    heading: '¡Ya cuentas con la mayor<br>velocidad de internet!',
    lines: NEWS,
    event: 'view_stopper_mayor_velocidad',
  },
  'stp/not-included': {
    picture: WAIT,
    heading: 'Tu servicio no aplica a la<br/>campaña',
    lines: NEWS,
    event: 'view_stopper_servicio_no_aplica',
  },
  'stp/order': {
    picture: WAIT,
    heading: 'Tienes una solicitud pendiente',
    lines: () => ['Una vez que la solicitud sea atendida,<br/>tendremos beneficios para ti.'],
    event: 'view_stopper_solicitud_pendiente',
  },
  'stp/unsure': {
    picture: WAIT,
    heading: 'Tu beneficio podría estar activado',
    lines: () => ['Vuelve a entrar en unos minutos<br/>para ver si ya lo tienes.'],
  },
  active: {
    picture: GIFT,
    heading: '¡Tu Regalo ya está<br/>activado!',
    lines: () => ['¡Por estar al día en tus pagos!<br/>sigue disfrutando de tu beneficio'],
    viewLabel: 'beneficio activado',
    ...active,
  },
  'error/offer': offerError,
  'error/redemption': redemptionError,
  'prepago-resumen': {
    ...confirmed,
    lines: ({ name, duration }) => [
      redeemed(name),
      validity('Estos beneficios tienen una', duration),
      'Recuerda <b>seguir recargando</b> para tener mejores<br/>beneficios <b>¡gratis!</b>',
    ],
    more: { label: 'Conoce más sobre los bonos', event: 'beneficios_conoce_p2_click' },
  },
  'prepago-active': {
    picture: GIFT,
    heading: 'Tu próximo regalo estará<br>disponible el siguiente mes.',
    more: {
      label: 'Conoce más sobre los bonos',
      event: 'beneficios_conoce_activado_click',
      isReported: true,
    },
    viewLabel: '',
    ...active,
  },
  'prepago-stopper/first': {
    picture: 'assets/icon/svg/ico_regalo_prepago2.svg',
    heading: '¡Premiamos tu tiempo con<br>nosotros!',
    lines: () => ['Canjea tu primer bono en Octubre'], // always this month: the reply names no date
    more: { label: 'Conoce más sobre tus bonos' },
    home: 'VOLVER A MI LÍNEA',
  },
  'prepago-stopper/redeemed': {
    picture: 'assets/icon/svg/icon_callbonus_benefits.svg',
    heading: '¡Ya canjeaste tu bono del mes!',
    lines: () => [`Canjea tu siguiente bono en ${nextMonth()}`],
    more: { label: 'Conoce más sobre tus bonos' },
    home: 'VOLVER A MI LÍNEA',
  },
  'prepago-error/offer': offerError,
  'prepago-error/redemption': redemptionError,
} as const satisfies Readonly<Record<string, BonusResult>>;

export type BonusResultName = keyof typeof BONUS_RESULTS;

/** True for results that confirm a redeemed bonus. */
export const isConfirmation = (result: BonusResultName) =>
  BONUS_RESULTS[result].heading === confirmed.heading;
