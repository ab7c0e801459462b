/** Results of a finished diagnosis: the last part of the addresses of the pages that follow. */
export const DiagnosisResultTypes = {
  TUTORIAL: 'TUTORIAL',
  RECONEXION: 'RECONEXION',
  MODEMOFFLINE: 'MODEMOFFLINE',
  FAULT: 'FAULT',
} as const;

/** Kinds of verdict that a diagnosis can end with. */
export const FaultStopperReasons = {
  averia: 'averia',
  deuda: 'deuda',
  masiva: 'masiva',
  pendiente: 'pendiente',
  reconexion: 'reconexion',
  whatsapp: 'whatsapp',
  reporte: 'reporte',
  averia_ind_mas: 'averia_ind_mas',
  modem: 'modem',
  saldo: 'saldo',
  suspendido: 'suspendido',
  apc: 'apc',
  robo: 'robo',
  validacion: 'validacion',
} as const;

/** The service that a fault or a home-network operation concerns. */
export const ServiceKinds = {
  broadband: 'broadband',
  cableTv: 'cableTv',
  landline: 'landline',
  mobile: 'mobile',
} as const;
