import { MainRoutes } from '../../core/constants/main-routes';
import { hasInternet } from '../../core/products/product-types';
import { FaultPages, QUESTIONS } from '../addresses';

export interface HubEntry {
  label: string;
  /** Code by which the operator shows or hides the entry. */
  code: string;
  icon: string;
  target: string;
  /** Label for the tag manager, also used by the engagement service, and Firebase's name. */
  events: readonly [label: string, firebase: string];
  /** True when a tap is not reported to the engagement service. */
  isUnreported?: true;
}

const ICONS = 'assets/icon/svg/traza/hub_';
const support = `${FaultPages.hub}/assistance-support/detail`;

/** Address of the operator's tracking site, inside the app. */
export const TRACKING = `/${MainRoutes.assistance_extranet}/trazabilidad`;

/** Entries of the support page, in their order. */
export const HUB_ENTRIES: readonly HubEntry[] = [
  {
    label: 'Autodiagnóstico de averías',
    code: 'SERVICE_PROBLEMS',
    icon: `${ICONS}diagnosis.svg`,
    target: FaultPages.picker,
    events: ['¿Problemas con tus servicios?', 'asistencia_autodiagnostico_click'],
  },
  {
    label: 'Medir velocidad de internet',
    code: 'MEASURE_SPEED',
    icon: `${ICONS}speed.svg`,
    target: `${support}/1`,
    events: ['Medir velocidad internet', 'asistencia_medir_velocidad_clic'],
  },
  {
    label: 'Seguimiento de mi pedido y/o avería',
    code: 'FAULT_TRACKING',
    icon: `${ICONS}tracking.svg`,
    target: TRACKING,
    events: ['Seguimiento de mi averia', 'asistencia_click_seguimiento_averia'],
  },
  {
    label: 'Solicitudes de mi línea',
    code: 'LINE_REQUEST',
    icon: `${ICONS}requests.svg`,
    target: '/extranet/assistance-request-options',
    events: ['Solicitudes de mi linea', 'asistencia_click_solicitudes_linea'],
    isUnreported: true,
  },
  {
    label: 'Consumo de datos',
    code: 'DATA_CONSUMPTION',
    icon: `${ICONS}data.svg`,
    target: `${FaultPages.hub}/assistance-data-consumption`,
    events: ['consumo de datos', 'asistencia_consumo_datos_click'],
    isUnreported: true,
  },
  {
    label: 'Tips educativos',
    code: 'TIPS_EDUCATIONAL',
    icon: `${ICONS}tips.svg`,
    target: `${support}/2`,
    events: ['Tips educativos', 'asistencia_click_tips_educativos'],
  },
  {
    label: 'Preguntas frecuentes',
    code: 'FREQUENT_QUESTIONS',
    icon: `${ICONS}questions.svg`,
    target: QUESTIONS,
    events: ['Preguntas frecuentes', 'asistencia_click_preguntas_frecuentes'],
  },
];

/** Code of the chat, which is offered below the list. */
export const CHAT = 'WHATSAPP';
const CODES = [...HUB_ENTRIES.map(({ code }) => code), CHAT];

export interface HubStatus {
  code: string;
  /** "IOS" or "ANDROID"; anything else stands for both. */
  device?: string;
  state?: boolean;
}

/** Codes that are offered on this kind of phone. When two lines are about the same entry, the later one counts. */
export function offeredBy(statuses: readonly HubStatus[], phone: string): string[] {
  const isHere = ({ device = '' }: HubStatus) => {
    const system = String(device).toLowerCase();
    return !['ios', 'android'].includes(system) || system === phone;
  };
  return CODES.filter((code) => {
    const status = statuses.findLast((line) => line.code === code);
    return status?.state === true && isHere(status);
  });
}

/** Codes that are offered without the operator's file: all of them, but "LINE_REQUEST" only to homes with internet. */
export const offeredWithoutFile = (productID: number) =>
  CODES.filter((code) => code !== 'LINE_REQUEST' || hasInternet({ productID }));
