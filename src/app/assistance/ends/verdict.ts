import { DiagnosisResultTypes, FaultStopperReasons as W } from '../fault-codes';
import { TicketEntry } from '../tickets/ticket-records';
import { TicketStatus as T } from '../tickets/ticket-status';

const EMPTY = {
  TITLE: '',
  BODY: '',
  FOOTER: '',
  ICON: '',
  IMAGE: '',
  BUTTON: '',
  /** Target of the main button: a link, "home" or "confirmacion". */
  ACTION_BUTTON: '',
  BUTTON2: '',
  /** Phone number behind the second button. */
  ACTION_BUTTON2: '',
  /** Kind of the verdict. */
  WINDOW: '',
  /** "averia_ind_mas" where many homes have the fault. */
  WINDOW2: '',
};

/** Result of a diagnosis, with the texts and buttons that the back end gives it. */
export type Verdict = typeof EMPTY;

/** Reads a ticket's entries. The later of two with the same key counts; those without a value are skipped. */
export const readVerdict = (entries: readonly TicketEntry[]): Verdict =>
  Object.assign(
    { ...EMPTY },
    Object.fromEntries(
      entries
        .filter(({ key, value }) => key in EMPTY && value !== undefined)
        .map(({ key, value }) => [key, String(value)]),
    ),
  );

export const hasNoText = ({ TITLE, BODY, FOOTER }: Verdict) => !TITLE && !BODY && !FOOTER;

const ICONS = ['alerta', 'arreglar', 'error', 'masiva', 'ok', 'suspendido'];
const IMAGES = [
  'averia',
  'averiaCable',
  'deuda',
  'masiva',
  'modem',
  'pendiente',
  'reconexion',
  'reconexionCable',
  'reporte',
  'saldo',
  'suspendido',
  'validacion',
  'whastapp', // the back end also sends this spelling
  'whatsapp',
];

/** Picture of an icon; null where the back end names one that the app does not have. */
export const verdictIcon = (name: string) =>
  ICONS.includes(name) ? `assets/icon/pantallas_dinamicas/${name}.svg` : null;
/** Picture of a verdict; the adviser's picture when the back end names one that the app does not have. */
export const verdictImage = (name: string) =>
  `assets/img/pantallas_dinamicas/${IMAGES.includes(name) ? name : 'whatsapp'}.svg`;

/** Verdicts that ask whether the service works now. The value is the last part of the next page's address. */
export const ASKING_VERDICTS: Readonly<Record<string, string | undefined>> = {
  [W.reconexion]: DiagnosisResultTypes.RECONEXION,
  [W.modem]: DiagnosisResultTypes.MODEMOFFLINE,
  [W.validacion]: DiagnosisResultTypes.FAULT,
};

/** Verdicts that show a button to the home beside their own. */
export const WITH_HOME: readonly string[] = [W.averia, W.deuda, W.saldo, W.suspendido];
/** Verdicts that are out of date once the customer has paid. */
export const TO_PAY: readonly string[] = [W.deuda, W.saldo, W.suspendido];

const CLOSING: Readonly<Record<string, string>> = {
  [W.whatsapp]: T.WA_SOLVED,
  [W.reporte]: T.FAULT_SOLVED,
  [W.validacion]: T.SOLVED,
};

/** Status that the ticket gets when the customer goes on. */
export const closingStatus = (window: string, type: string | undefined) =>
  type === 'HOME' ? T.WA_WIFI_SOLVED : (CLOSING[window] ?? T.GENERIC_SOLVED);

/** Step after a verdict: a page of the diagnosis, the button's link, this link with the home behind it, or the home. */
export type NextStep = 'confirmation' | 'report' | 'link' | 'linkAndHome' | 'home';

export function nextStep(window: string, service: string, link: string): NextStep {
  if (ASKING_VERDICTS[window]) return 'confirmation';
  switch (window) {
    case W.reporte:
      return 'report';
    case W.deuda:
    case W.saldo:
    case W.suspendido:
      return 'link';
    case W.averia:
    case W.whatsapp:
      return 'linkAndHome';
    case W.masiva:
      return service === 'broadband' && link !== 'home' ? 'linkAndHome' : 'home';
    default:
      return 'home';
  }
}
