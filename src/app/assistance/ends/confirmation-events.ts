import { FaultEvent } from '../fault-events.service';

type ByService = Readonly<Partial<Record<string, FaultEvent>>>;
/** Events by the way in which the fault was solved, and by service; "default" is for all other ways. */
type ByKind = Readonly<Record<string, ByService>>;

const OPENED: ByKind = {
  TUTORIAL: {
    broadband: ['Confirmacion Tutorial', 'View_tutorial_internet_confirmacion'],
    cableTv: ['Confirmacion Tutorial', 'View_confirmacion_tv', 'view_confirmacion_reinicio_iptv'],
    mobile: ['Confirmacion Tutorial', 'view_tutorial_movil_confirmacion_exitosa'],
  },
  RECONEXION: {
    broadband: ['Reconexion pendiente-confirmacion', 'View_analisis_internet_OR_exitosa'],
    cableTv: ['Reconexion pendiente-confirmacion', 'View_analisis_TV_OR_exitosa'],
  },
  MODEMOFFLINE: {
    broadband: ['MO - Confirmacion', 'View_analisis_internet_MO_confirmacion '],
  },
  FAULT: { mobile: ['Confirmacion fault', 'View_confirmacion_fault'] },
  default: {
    broadband: ['Confirmacion Reinicio', 'View_confirmacion_internet'],
    cableTv: ['Confirmacion Reinicio', 'View_confirmacion_reinicio_tv'],
    mobile: ['Confirmacion Reinicio', 'View_confirmacion_reinicio_movil'],
  },
};

const AGAIN: ByKind = {
  TUTORIAL: {
    broadband: ['Tutorial - Hacer otra consulta', 'hacer_otra_consulta_tutorial_internet_click'],
    cableTv: [
      'Tutorial - Hacer otra consulta',
      'hacer_otra_consulta_tv_click',
      'confimacion_tutorial_iptv_otro_click',
    ],
    mobile: ['Tutorial - Hacer otra consulta', 'hacer_otra_consulta_tutorial_movil_click'],
  },
  RECONEXION: {
    broadband: ['RP-Hacer otra consulta', 'hacer_otra_consulta_OR_click'],
    cableTv: [
      'RP-Hacer otra consulta',
      'OR_hacer_consulta_TV_click',
      'OR_confimacion_reinicio_iptv_otro_click',
    ],
  },
  MODEMOFFLINE: { broadband: ['MO - hacer otra consulta', 'hacer_otra_consulta_MO_click'] },
  default: {
    broadband: ['Reinicio - Hacer otra consulta', 'hacer_otra_consulta_reinicio_internet_click'],
    cableTv: [
      'Reinicio - Hacer otra consulta',
      'hacer_otra_consulta_reinicio_tv_click',
      'confimacion_reinicio_iptv_otro_click',
    ],
    mobile: ['Tutorial - Hacer otra consulta', 'hacer_otra_consulta_reinicio_movil_click'],
  },
};

const HOME: ByKind = {
  TUTORIAL: {
    broadband: ['Tutorial - Volver a mi linea', 'volver_tutorial_internet_click'],
    cableTv: [
      'Tutorial - Volver a mi linea',
      'volver_tutorial_tv_click',
      'volver_inicio_tutorial_iptv_click',
    ],
    mobile: ['Tutorial - Volver a mi linea', 'volver_tutorial_movil_click'],
  },
  RECONEXION: {
    broadband: ['RP - Volver a mi linea', 'volver_OR_internet_click'],
    cableTv: ['RP - Volver a mi linea', 'OR_volver_TV_click', 'OR_volver_inicio_iptv_click'],
  },
  MODEMOFFLINE: { broadband: ['MO - volver', 'volver_MO_click'] },
  default: {
    broadband: ['Reinicio - Volver a mi linea', 'volver_reinicio_internet_click'],
    cableTv: [
      'Reinicio - Volver a mi linea',
      'volver_reinicio_tv_click',
      'volver_inicio_reinicio_iptv_click',
    ],
    mobile: ['Reinicio - Volver a mi linea', 'volver_reinicio_movil_click'],
  },
};

const CONFIRMATIONS = { opened: OPENED, again: AGAIN, home: HOME };

export const confirmationEvent = (
  step: keyof typeof CONFIRMATIONS,
  kind: string,
  service: string,
): FaultEvent | undefined => (CONFIRMATIONS[step][kind] ?? CONFIRMATIONS[step]['default'])[service];

/** Category of an event. The reports have more than one spelling for the mobile line. */
export function confirmationCategory(
  step: keyof typeof CONFIRMATIONS,
  kind: string,
  service: string,
): string {
  if (service === 'cableTv') return 'Analisis TV';
  return step === 'opened' && kind !== 'TUTORIAL' ? 'Asistecia Movil' : 'asistencia Movil';
}
