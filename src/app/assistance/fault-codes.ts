/** Status and type of a diagnosis ticket: the back end failed, or the first-contact resolution did. */
export const FaultDiagnosisConstants = {
  ERROR_BACKEND: 'ERROR_BACKEND',
  ERROR_FCR: 'ERROR_FCR',
} as const;

/** Results of a finished diagnosis; they follow `assistance_confirmation` in the address. */
export const DiagnosisResultTypes = {
  TUTORIAL: 'TUTORIAL',
  RECONEXION: 'RECONEXION',
  MODEMOFFLINE: 'MODEMOFFLINE',
  FAULT: 'FAULT',
} as const;

/** Kinds of the fault-status screen. */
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
