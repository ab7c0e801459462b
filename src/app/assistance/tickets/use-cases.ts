/** Problems and operations that a ticket can be about. */
export const TicketUseCase = {
  WIFI: 'WIFI',
  NO_NAVEGA: 'NO_NAVEGA',
  LENTITUD: 'LENTITUD',
  CABLETV: 'cableTv',
  CABLEIPTV: 'IPTV',
  MOBILE: 'mobile',
  MOVIL_RED: 'MOVIL_RED',
  // use cases of the home network
  REBOOT: 'REBOOT',
  CREDENCIALES: 'CREDENTIAL',
  DISPOSITIVOS: 'DEVICES',
  RESET_FACTORY: 'RESET',
  BAND_STATUS: 'BAND_STATUS',
  TOGGLE_BAND: 'TOGGLE_BAND',
  NATEO: 'NAT',
  REFRESH: 'REFRESH',
  GESTION_HOGAR: 'GESTION_HOGAR',
  UPDATE_CREDENTIAL: 'UPDATE_CREDENTIAL',
  LIST_DECOS: 'LIST_DECOS',
} as const;

/** Names of the problems in analytics. */
export const FaultTypeLabels: Readonly<Record<string, string>> = {
  [TicketUseCase.LENTITUD]: 'red lenta',
  [TicketUseCase.NO_NAVEGA]: 'no navega',
  [TicketUseCase.WIFI]: 'problemas wifi',
  [TicketUseCase.CABLETV]: 'problemas cable tv',
  [TicketUseCase.CABLEIPTV]: 'problemas cable iptv',
  [TicketUseCase.MOBILE]: 'problemas móvil',
  [TicketUseCase.CREDENCIALES]: 'redes wifi',
  [TicketUseCase.DISPOSITIVOS]: 'dispositivos',
  [TicketUseCase.REFRESH]: 'reiniciar decos',
  [TicketUseCase.LIST_DECOS]: 'listar decos',
  [TicketUseCase.REBOOT]: 'reiniciar módem',
  [TicketUseCase.RESET_FACTORY]: 'resetear módem',
  [TicketUseCase.UPDATE_CREDENTIAL]: 'cambio clave wifi',
  [TicketUseCase.NATEO]: 'nateo de puertos',
};
