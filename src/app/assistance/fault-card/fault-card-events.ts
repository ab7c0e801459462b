import { TicketUseCase } from '../tickets/use-cases';
import { FaultModalScreen as S } from './fault-texts';

/** How a card was left: by its main button, by the button to the adviser's chat, or closed in another way. */
export type FaultCardExit = 'main' | 'whatsapp' | 'closed';

interface CardEvents {
  view?: string;
  exits: Readonly<Partial<Record<FaultCardExit, string>>>;
  /** Flow that the events belong to. Events without a flow do not name the fault. */
  flow?: 'averias' | 'gestion_hogar';
  /** True when the adviser's chat is offered. */
  hasWhatsapp?: true;
}

const failed = (flow: CardEvents['flow']): CardEvents => ({
  view: 'modal_fail_view',
  exits: {
    main: 'volver_click_modal_fail',
    whatsapp: 'ir_wapp_click_modal_fail',
    closed: 'cerrar_click_modal_fail',
  },
  flow,
  hasWhatsapp: true,
});

const usual: CardEvents = {
  exits: {
    main: 'click_asistencia_movil_popup_ok',
    closed: 'click_asistencia_movil_popup_cerrar',
  },
};

const FAULTS: readonly string[] = [
  S.MOVIL_BANDEJA,
  S.IPTV_BANDEJA,
  S.IPTV_CREAR,
  S.CABLETV_CREAR,
  S.NO_NAVEGA_CREAR,
  S.LENTITUD_CREAR,
  S.WIFI_CREAR,
];
const HOME_NETWORK: readonly string[] = [
  S.CREDENCIALES_CREAR,
  S.DISPOSITIVOS_CREAR,
  S.REFRESH_DECOS,
  S.RESET_FACTORY_CREAR,
  S.REBOOT_MODEM,
  S.NATEO_CREAR,
  S.UPDATE_CREDENTIAL_CREAR,
];
const OTHERS: Readonly<Record<string, CardEvents>> = {
  [S.DIAGNOSTIC_SCREEN_COMPLETED]: {
    view: 'modal_diag_completo_view',
    exits: { main: 'modal_diag_completo_ver_click', closed: 'modal_diag_completo_cerrar_click' },
    flow: 'averias',
  },
  [S.MOVIL_RED_MSJ]: { ...usual, view: 'Averias_Popup_Red_Wifi' },
  [S.PANTALLA_DINAMICA]: {
    view: 'popup_view_fault',
    exits: { main: 'popup_fault_continuar_click', closed: 'popup_cerrar_click' },
    flow: 'averias',
  },
};

export function cardEvents(pantalla: string): CardEvents {
  if (FAULTS.includes(pantalla)) return failed('averias');
  if (HOME_NETWORK.includes(pantalla)) return failed('gestion_hogar');
  return OTHERS[pantalla] ?? usual;
}

/** Faults by the card's name. The reports name them instead of the stored fault. */
export const useCaseOfCard: Readonly<Record<string, string>> = {
  [S.IPTV_BANDEJA]: TicketUseCase.CABLEIPTV,
  [S.MOVIL_BANDEJA]: TicketUseCase.MOBILE,
};
