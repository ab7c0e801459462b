import { TicketUseCase } from '../tickets/use-cases';

/** Sources of a failure, in the words of analytics. */
export const FailOrigin = {
  FAIL_HTTP_CREAR: 'http(fail_crear)',
  FAIL_HTTP_STATUS: 'http(fail_status)',
  FAIL_HTTP_RETRIEVE: 'http(fail_retrieve)',
  FAIL_BACKEND_CREAR: 'backend(fail_crear)',
  FAIL_BACKEND_STATUS: 'backend(fail_status)',
  /** Automatic diagnosis that has not answered in time. */
  FAIL_FCR: 'fcr(fail)',
  FAIL_OTHER: 'other(fail)',
} as const;

export const FaultMessages = {
  BAD_REQ: 'En este momento no podemos diagnosticar tu avería, sigue tu atencion por whatsapp',
  AVERIAS_CONTENCION: 'En este momento no podemos diagnosticar tu avería.',
  UNSURE:
    'Tu diagnóstico podría estar en proceso. Antes de pedir otro, mira en unos minutos si ya aparece',
  BAD_REQ_GESTION_REDES: 'En este momento no podemos obtener información de tus redes wifi',
  BAD_REQ_GESTION_DEVICES:
    'En este momento no podemos obtener tus dispositivos, sigue tu atención por whatsapp',
  BAD_REQ_GESTION_LISTAR_DECOS: 'En este momento no podemos obtener la lista de tus decos',
  BAD_REQ_GESTION_REBOOT_MODEM: 'En este momento no podemos reiniciar tu módem',
  BAD_REQ_GESTION_NATEO: 'En este momento no podemos consultar tus reglas de nateo',
  BAD_REQ_GESTION_NATEO_ADD: 'En este momento no podemos agregar tus reglas de nateo',
  BAD_REQ_GESTION_NATEO_DELETE: 'En este momento no podemos eliminar tus reglas de nateo',
  BAD_REQ_GESTION_RESET_FACTORY: 'En este momento no podemos resetear tu módem',
  BAD_REQ_GESTION_UPDATE_CREDENTIAL: 'En este momento no podemos actualizar tus credenciales wifi',
  UNSURE_UPDATE_CREDENTIAL:
    'Tu red podría tener ya los nuevos datos. Antes de cambiarlos otra vez, mira en unos minutos si ya aparecen',
  UNSURE_CHANGE:
    'Tu módem podría tener ya el cambio. Antes de pedirlo otra vez, mira en unos minutos si ya aparece',
  UNSURE_RESET_FACTORY:
    'Tu módem podría estar volviendo a sus valores de fábrica. Antes de pedirlo otra vez, mira en unos minutos si tu red ya cambió',
  /** End of a sentence, for one of the texts above. */
  BAD_REQ_ATENTION_WHATSAPP: ', sigue tu atención por whatsapp',
  MOVIL_RED:
    'Antes de iniciar asegúrate de estar conectado a una <strong>red Wifi</strong> o a tu <strong>red móvil</strong>',
  URL_IMG_MODAL: 'assets/img/assistance/modal_img_whatsapp.svg',
} as const;

const FaultButtonTexts = {
  TXT_BAD_REQ: 'VOLVER AL INICIO',
  TXT_RED_MOVIL: 'OK ENTENDIDO',
} as const;

/** Names of the cards, from which their events and buttons follow. */
export const FaultModalScreen = {
  MOVIL_RED_MSJ: 'MOVIL-NO-NAVEGA',
  DIAGNOSTIC_SCREEN_COMPLETED: 'Pantalla seleccion servicios',
  PANTALLA_DINAMICA: 'Pantalla Dinamica',
  MOVIL_CREAR: 'MOVIL - Crear Ticket',
  MOVIL_BANDEJA: 'Movil - Consultar Bandeja',
  IPTV_BANDEJA: 'IPTV - Consultar Bandeja',
  CABLETV_CREAR: 'CableTV - Crear Ticket',
  IPTV_CREAR: 'IPTV - Crear Ticket',
  // the reports have this spelling
  NO_NAVEGA_CREAR: 'No naevga - Crear Ticket',
  LENTITUD_CREAR: 'Lentitud - Crear Ticket',
  WIFI_CREAR: 'Wifi - Crear Ticket',
  CREDENCIALES_CREAR: 'Credenciales - Crear Ticket',
  DISPOSITIVOS_CREAR: 'Dispositivos conectados - Crear Ticket',
  REFRESH_DECOS: 'Action Sheet Lista de decos',
  REBOOT_MODEM: 'Action Sheet Reboot Modem',
  RESET_FACTORY_CREAR: 'Reset Factory - Crear Ticket',
  UPDATE_CREDENTIAL_CREAR: 'Update Credential - Crear Ticket',
  NATEO_CREAR: 'Nateo - Crear Ticket',
} as const;

const S = FaultModalScreen;

const SCREENS: Readonly<Record<string, string>> = {
  [TicketUseCase.RESET_FACTORY]: S.RESET_FACTORY_CREAR,
  [TicketUseCase.UPDATE_CREDENTIAL]: S.UPDATE_CREDENTIAL_CREAR,
  [TicketUseCase.TOGGLE_BAND]: S.UPDATE_CREDENTIAL_CREAR,
  [TicketUseCase.CREDENCIALES]: S.CREDENCIALES_CREAR,
  [TicketUseCase.DISPOSITIVOS]: S.DISPOSITIVOS_CREAR,
  [TicketUseCase.REBOOT]: S.REBOOT_MODEM,
  [TicketUseCase.REFRESH]: S.REFRESH_DECOS,
  [TicketUseCase.NATEO]: S.NATEO_CREAR,
  [TicketUseCase.WIFI]: S.WIFI_CREAR,
  [TicketUseCase.NO_NAVEGA]: S.NO_NAVEGA_CREAR,
  [TicketUseCase.LENTITUD]: S.LENTITUD_CREAR,
  [TicketUseCase.CABLETV]: S.CABLETV_CREAR,
  [TicketUseCase.CABLEIPTV]: S.IPTV_BANDEJA,
  [TicketUseCase.MOVIL_RED]: S.MOVIL_RED_MSJ,
  [TicketUseCase.MOBILE]: S.MOVIL_BANDEJA,
};

/** Name and main button of the card for a use case. */
export function getFaultScreenForUseCase(useCase: string | null | undefined) {
  const pantalla = SCREENS[useCase ?? ''];
  if (!pantalla) return null;
  const isNotice = pantalla === S.MOVIL_RED_MSJ;
  return {
    pantalla,
    txtBoton: isNotice ? FaultButtonTexts.TXT_RED_MOVIL : FaultButtonTexts.TXT_BAD_REQ,
  };
}
