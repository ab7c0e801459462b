import { FaultEvent } from '../fault-events.service';

type ByService = Readonly<Partial<Record<string, FaultEvent>>>;
type ByWindow = Readonly<Record<string, ByService>>;

/** Row for the verdict "reporte" when many homes have the fault. */
const MASSIVE = 'reporte masiva';

const VIEW: ByWindow = {
  averia: {
    broadband: ['Analisis - Averia Pendiente', 'View_analisis_averia_pendiente'],
    cableTv: [
      'Analisis - Avería pendiente',
      'View_analisis_TV_averia_pendiente',
      'view_iptv_analisis_av_registrada',
    ],
  },
  deuda: {
    broadband: ['Analisis - Deuda Pendiente', 'View_analisis_internet_deuda_pendiente'],
    cableTv: [
      'Analisis - Deuda pendiente',
      'View_analisis_TV_deuda_pendiente',
      'view_iptv_analisis_deuda',
    ],
    mobile: ['Stopper deuda ', 'view_tutorial_movil_stopper_deuda'],
  },
  masiva: {
    broadband: ['Analisis - Problemas en la zona', 'View_analisis_internet_averia_masiva'],
    cableTv: [
      'Analisis - Avería masiva',
      'View_analisis_averia_masiva_TV',
      'view_iptv_analisis_masiva',
    ],
  },
  pendiente: {
    broadband: ['Analisis - Pedido Pendiente', 'View_analisis_internet_pedido_pendiente'],
    cableTv: [
      'Analisis - Pedido pendiente',
      'View_analisis_TV_pedido_pendiente',
      'view_iptv_analisis_pedido_pendiente',
    ],
  },
  reconexion: {
    broadband: ['Analisis - Orden de reconexion', 'View_analisis_internet_orden_reconexion'],
    cableTv: [
      'Analisis - Reconexion pendiente',
      'View_analisis_TV_orden_reconexion',
      'view_iptv_analisis_orden_reconexion',
    ],
  },
  whatsapp: {
    broadband: ['Analisis - Asociado a ticket', "View_analisis_internet_whatsapp_Asociado_ticket'"],
    cableTv: [
      'Analisis - Asociado a ticket',
      'View_PASE3_TV_whatsapp',
      'view_iptv_analisis_orden_whatsapp',
    ],
    mobile: ['stopper contactar asesor', 'view_tutorial_movil_stopper_derivacion_asesor'],
  },
  reporte: {
    broadband: ['Analisis - Averia individual', 'View_analisis_internet_AI'],
    cableTv: ['Analisis - Avería individual', 'View_analisis_AI_TV', 'view_iptv_analisis_reporte'],
  },
  [MASSIVE]: { broadband: ['Analisis - Averia masiva', 'View_analisis_internet_AM'] },
  modem: { broadband: ['Analisis - Modem offline', 'View_analisis_MO'] },
  saldo: { mobile: ['stopper sin saldo', 'view_tutorial_movil_stopper_sin_saldo'] },
  suspendido: {
    mobile: [
      'stopper linea suspendida deuda',
      'view_tutorial_movil_stopper_linea_suspendida_deuda',
    ],
  },
  apc: {
    mobile: ['stopper linea suspendida apc', 'view_tutorial_movil_stopper_linea_suspendida_apc'],
  },
  robo: {
    mobile: ['stopper linea suspendida robo', 'view_tutorial_movil_stopper_linea_suspendida_robo'],
  },
  validacion: { mobile: ['stopper validacion ', 'view_tutorial_movil_stopper_validacion'] },
};

const ACTION: ByWindow = {
  averia: {
    broadband: ['AP - Ver averia', 'internet_AP_ver_averia_click'],
    cableTv: ['AP-Ver averia', 'AP_ver_averia_TV_click', 'view_iptv_analisis_av_registrada_click'],
  },
  deuda: {
    broadband: ['DP - Paga Recibo', 'internet_DP_pagar_click'],
    cableTv: ['DP-Pagar recibo', 'DP_pagar_TV_click', 'view_iptv_analisis_deuda_click'],
    mobile: ['pagar recibo', 'tutorial_movil_stopper_deuda_click_pagar'],
  },
  whatsapp: {
    broadband: ['TA - Llamar a un tecnico', 'PASE1_llamar_click'],
    cableTv: [
      'TA - Llamar a un tecnico',
      'PASE1_asistencia_TV_click',
      'view_iptv_analisis_whatsapp_click',
    ],
    mobile: ['Whatsapp - Chatea con un asesor', 'tutorial_movil_stopper_chatea_con_un_asesor'],
  },
  reporte: {
    broadband: ['AI - Ver reporte', 'ver_reporte_AI_click'],
    cableTv: ['AI-Ver reporte', 'ver_reporte_AI_TV_click', 'view_iptv_analisis_ver_reporte_click'],
  },
  [MASSIVE]: { broadband: ['AM - Ver reporte', 'ver_reporte_AM_click'] },
  saldo: { mobile: ['detalle plan', 'tutorial_movil_stopper_sin_saldo_click_ir'] },
  suspendido: { mobile: ['SD-pagar', 'tutorial_movil_stopper_susp_deuda_click_pagar'] },
};

const BACK = 'Volver a mi linea';

const HOME: ByWindow = {
  averia: {
    broadband: ['AP - Volver', 'internet_AP_volver_click'],
    cableTv: ['AP - Volver', 'AP_volver_TV_click', 'volver_view_iptv_analisis_av_registrada_click'],
  },
  deuda: {
    broadband: ['DP - Volver', 'internet_DP_volver_click'],
    cableTv: ['DP - Volver', 'DP_volver_TV_click', 'volver_view_iptv_analisis_deuda_click'],
    mobile: [BACK, 'tutorial_movil_stopper_susp_deuda_click_volver_linea'],
  },
  pendiente: {
    cableTv: ['PP - Volver', 'PP_volver_TV_click', 'volver_view_iptv_analisis_PP_click'],
  },
  saldo: { mobile: [BACK, 'tutorial_movil_stopper_sin_saldo_click_volver_linea'] },
  suspendido: { mobile: [BACK, 'tutorial_movil_stopper_susp_deuda_click_volver_linea'] },
  apc: { mobile: [BACK, 'tutorial_movil_stopper_apc_click_volver_linea'] },
  robo: { mobile: [BACK, 'tutorial_movil_stopper_susp_robo_click_volver_linea'] },
};

const YES: ByWindow = {
  reconexion: {
    broadband: ['OR-si funciono', 'SI_OR_click'],
    cableTv: ['RP-Si', 'SI_OR_TV_click', 'view_iptv_analisis_OR_SI_click'],
  },
  modem: { broadband: ['MO - Si funciono', 'SI_MO_click'] },
  validacion: {
    mobile: ['confirmacion-si funciono', 'funciono_movil_stopper_validacion_click_si'],
  },
};

const NO: ByWindow = {
  reconexion: {
    broadband: ['OR-no funciono', 'NO_OR_click'],
    cableTv: ['RP-No', 'NO_OR_TV_click', 'view_iptv_analisis_OR_NO_click'],
  },
  modem: { broadband: ['MO - No funciono', 'NO_MO_click'] },
  validacion: {
    mobile: ['confirmacion-no funciono', 'no_movil_stopper_validacion_click_no'],
  },
};

const STEPS = { view: VIEW, action: ACTION, home: HOME, yes: YES, no: NO };
export type VerdictStep = keyof typeof STEPS;

/** Event of a step. Not every kind of verdict has one for each service. */
export function verdictEvent(
  step: VerdictStep,
  window: string,
  service: string,
  isMassive: boolean,
): FaultEvent | undefined {
  const rows: ByWindow = STEPS[step];
  const massive = isMassive ? rows[`${window} masiva`]?.[service] : undefined;
  return massive ?? rows[window]?.[service];
}
