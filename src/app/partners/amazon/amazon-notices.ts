import { IF_PAID } from '../../core/debts/overdue-payment';

export interface NoticeButton {
  label: string;
  /** Address of the page that replaces the notice; "bills" opens the bills above it. */
  to: 'bills' | `/${string}`;
  /** Label for the tag manager when the button is tapped; `origin` is its "dimension4". */
  tapLabel?: string;
  origin?: string;
}

export interface AmazonNotice {
  picture: string;
  heading: string;
  lines?: readonly string[];
  /** Buttons from top to bottom; the first one is filled. */
  buttons: readonly NoticeButton[];
  /** Label for the tag manager when the notice shows. */
  viewLabel?: string;
  /** Reports the customer type by its plain name. */
  isPlain?: true;
  /** Address to which the back arrow leads; the home when missing. */
  backButton?: string;
  /** Keeps taps on the back arrow out of the reports. */
  isQuiet?: true;
}

const HOME = '/intranet/summary';
export const CAMPAIGN = `${HOME}/view-amazon`;
const WAIT = 'assets/icon/svg/amazon-payments.svg';
const FAILED = 'assets/icon/svg/amazon-ups.svg';
const PERSON = 'assets/icon/svg/amazon_cancel_person.svg';
const SUBSCRIBER = `${HOME}/view-amazon-suscriber`;

/**
 * Notices that say why the campaign does not go on, or how a subscription ends; keys are addresses below the
 * home.
 */
export const AMAZON_NOTICES: Readonly<Record<string, AmazonNotice>> = {
  'view-amazon-no': {
    picture: WAIT,
    heading: 'Tu servicio no aplica a la campaña',
    lines: ['Solo aplican a la campaña los Zelkoran Total y lÍneas postpago de S/35.90 +'],
    buttons: [{ label: 'VOLVER A MI LÍNEA', to: HOME }],
    viewLabel: 'Tu servicio no aplica a la campaña',
  },
  'view-amazon-payments': {
    picture: WAIT,
    heading: 'Para poder activar la campaña, debes estar al día en tus pagos',
    lines: [IF_PAID],
    buttons: [
      {
        label: 'IR A RECIBOS',
        to: 'bills',
        tapLabel: 'Ir a recibos',
      },
    ],
    viewLabel: 'Debes estar al dia en tus pagos',
  },
  'amazon-stopper-mobile': {
    picture: WAIT,
    heading: 'Disfruta de Amazon Prime Video',
    lines: [
      'Para disfrutar de los meses que te invita Zelkoran de Amazon Prime Video ingresa a la app Mi Zelkoran con tu número de documento.',
    ],
    buttons: [{ label: 'VOLVER A MI LÍNEA', to: HOME }],
    viewLabel: 'Debes ingresar con tu documento',
    isPlain: true,
  },
  'view-amazon-ups': {
    picture: FAILED,
    heading: '¡Oh no, algo sucedió!',
    lines: ['Inténtalo nuevamente'],
    buttons: [
      { label: 'REINTENTAR', to: CAMPAIGN, tapLabel: 'Reintentar', origin: 'amazon-prime' },
    ],
    viewLabel: 'Oh no algo sucedió',
    isQuiet: true,
  },
  'view-amazon-unsure': {
    picture: WAIT,
    heading: 'Tu suscripción podría estar en proceso',
    lines: ['Vuelve a entrar en unos minutos para ver cómo va.'],
    buttons: [{ label: 'VOLVER A MI LÍNEA', to: HOME }],
  },
  'amazon-cancel': {
    picture: PERSON,
    heading: '¿Estás seguro de perder este beneficio?',
    lines: [
      'Continúa disfrutando de Amazon prime Video a solo:<br><b>S/16.90</b>',
      '<s>Precio Regular: S/35.90</s>',
      '<small>Recuerda que si cancelas tu subcripción podrás volver a activar tu cuenta pero ya no tendrás esta tarifa especial</small>',
    ],
    buttons: [
      { label: 'CONTINUAR', to: `${HOME}/amazon-cancel-retry` },
      { label: 'CANCELAR', to: SUBSCRIBER },
    ],
    backButton: SUBSCRIBER,
  },
  'amazon-cancel-retry': {
    picture: FAILED,
    heading: '¡Oh no, algo sucedió!',
    lines: ['Vuelve a reintentarlo'],
    buttons: [
      { label: 'REINTENTAR', to: CAMPAIGN },
      { label: 'VOLVER A MI LINEA', to: HOME },
    ],
    viewLabel: 'Oh no algo sucedió-Desafiliar',
    isPlain: true,
    isQuiet: true,
  },
  'amazon-cancel-bye': {
    picture: PERSON,
    heading: 'Es un hasta luego, no un adiós',
    lines: ['Tu suscripción a Amazon Prime Video ha sido cancelada.'],
    buttons: [{ label: 'VOLVER A MI LINEA', to: HOME }],
    viewLabel: 'Confirmacion Cancelacion',
    isPlain: true,
    isQuiet: true,
  },
};
